/*
 * Lists the players held in State.FairyMapPlayerList and offers two actions for the one that is
 * clicked: view the role's information or start a battle. OpenWindow passes the list to Init,
 * which fills the rows and ties each to its player's uid. All rows share a single choice panel,
 * RootBtn, so opening it for a row moves it there and sets its two buttons anew.
 */
using Engine;

namespace Client;

/// <summary>Who else is about in heaven's main street.</summary>
public sealed class Window_FairyMapPlayer : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_FairyMapPlayer;
        public SceneObject RootBtn;
        public SceneNode Content;
        public SceneNode Choice;
        public Button BtnEndOk;
        public Button BtnRoleInfo;
        public Button BtnPK;
        public Button BtnRootMask;
        public Button MaskBtn;
    }

    public sealed class SmallObj : SmallViewObj
    {
        public Button BgBtn;
        public Text TextName;
        public Text TextState;
        public Text TextAge;
        public Text TextSect;
        public Image IconSect;
    }

    static readonly WinName[] hidden = [WinName.Window_DungeonMap, WinName.Window_FairyMapPlayer];
    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<SmallObj> mEnemyObjList = [];

    public void OpenWindow()
    {
        OpenWin();
        Init(State.FairyMapPlayerList ?? []);
    }

    void Init(IReadOnlyList<NetRankBotting.RankItem> rankList)
    {
        var v = mViewObj;
        // The panel may still be open for a row of the last visit, whose place in the list can now
        // belong to somebody else.
        BtnEvt_CloseBtnList();
        v.BtnEndOk.SetOnAduioClick(CloseWindow);
        v.MaskBtn.SetOnAduioClick(CloseWindow);
        v.BtnRootMask.SetOnClick(BtnEvt_CloseBtnList);
        Fill(mEnemyObjList, v.Part_FairyMapPlayer, v.Content, rankList, (row, player) =>
        {
            var name = player.playerUid == Player.PlayerUid ? $"[幻]{player.playerName}" : player.playerName;
            // An entry with a uid below 1 has name and level replaced just below by those of the
            // default hero, or by an empty name and level 1 if that hero has no row. Sect and age
            // still come from the entry.
            var level = player.level;
            // nobody's figure
            if (player.playerUid < 1)
                (name, level) = Table<Hero>.Rows.GetValueOrDefault(GameConstUtils.id_sect_race_default_hero) is { } hero
                    ? (hero.Name, hero.Level)
                    : ("", 1);
            row.TextName.Value = name;
            row.IconSect.Sprite = player.sectType == Sect.SectType.None ? "ic-cave" : Sect.GetSectMiniIcon(player.sectType);
            row.TextState.Value = HeroLevelUp.GetStateName(level);
            row.TextSect.Value = Sect.GetSectName(player.sectType);
            row.TextAge.Value = $"{player.num}岁";
            row.BgBtn.SetOnAduioClick(() => BtnEvt_OpenBtnList(row, player.playerUid));
        });
    }

    // ---- what one can do about a player

    void BtnEvt_CloseBtnList() => mViewObj.RootBtn.SetActive(false);

    void BtnEvt_OpenBtnList(SmallObj row, int playerId)
    {
        var v = mViewObj;
        v.RootBtn.SetActive(true);
        // Only Y changes: the panel keeps its column and moves to the height of the clicked row.
        v.Choice.WorldPosition = v.Choice.WorldPosition with { Y = row.BgBtn.Node.WorldPosition.Y };
        // Set on each opening, because the handlers capture the player id; otherwise they would
        // act on the player chosen before.
        v.BtnRoleInfo.SetOnAduioClick(() => BtnEvt_PullOtherRoleInfo(playerId));
        v.BtnPK.SetOnAduioClick(() => BtnEvt_BattlePlayer(playerId));
    }

    void BtnEvt_PullOtherRoleInfo(int playerID)
    {
        BtnEvt_CloseBtnList();
        Window_OtherRoleInfo.Pull(this, playerID, hidden, activeLobbyDownWhenClose: true);
    }

    void BtnEvt_BattlePlayer(int playerId)
    {
        BtnEvt_CloseBtnList();
        BattleMgr.Instance.EnterPVE(BattleType.My_Auto_Battle, playerId, PVESceneType.RankWithPlayer, 0, null);
    }
}
