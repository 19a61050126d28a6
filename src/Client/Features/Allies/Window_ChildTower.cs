/*
 * Leads a team of three through the waves of the tower. Enter is the way in: it pulls the state if
 * it is missing or out of date, then opens this window or, after the last wave, the ladder. Init
 * redraws everything from ChildTowerAccessor and shows the preparation or the current wave,
 * depending on IsStartChallenge. It runs again after a change of team, the start of the challenge,
 * a battle and the turn of the day, so progress is kept in the accessor and not here.
 */
using Engine;

namespace Client;

/// <summary>出征灵界: three children set out together and go from wave to wave with what is left of their strength.</summary>
public sealed class Window_ChildTower : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ChildTowerState;
        public SceneObject Panel_Start;
        public SceneObject Panel_Battle;
        public SceneNode RootItem;
        public Button BtnQA;
        public Button BtnExit;
        public TextButton BtnTab;
        public TextButton BtnStart;
        public TextButton BtnBattle;
        public Text TextTitle;
        public Text TextReward;
        public Text TextWay;
        public Image Way;
    }

    public sealed class StateItem : SmallViewObj
    {
        public Text TextTitle;
        public Text TextName;
        public Text TextLevel;
        public Text TextHP;
        public Text TextMP;
        public Text TextState;
        public Text TextRest;
        public SceneObject ChildIfo;
        public SceneObject TextNull;
        public TextButton BtnSet;
        public Image Figure;
    }

    /// <summary>
    /// Positions run from 0 to 2 and are the keys of ChildTeamDic.
    /// </summary>
    internal const int Places = 3;
    static readonly Color fallen = Color.FromHex("5C5C5C");
    static readonly Color fighting = Color.FromHex("287E3A");

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<StateItem> mStateItemList = [];
    static ChildTowerAccessor Tower => State.ChildTowerAccessor;

    /// <summary>Opens the waves or, once they are done, the ladder, and asks before for what has grown old.</summary>
    public static void Enter()
    {
        // While waves remain, the ladder need not be loaded, but if it is, it must not be past its
        // pull time. Once the waves are done it has to be there. One failed test is enough for a
        // new pull.
        var isKnown =
            Tower.IsInit
            && (Tower.IsRankInit || !IsThrough)
            && Tower.NextFreshTime >= Now
            && (!Tower.IsRankInit || Tower.NextPullRankTime >= Now);
        if (isKnown)
            Open();
        else
            State.Pull(PullInfoType.ChildTowerInfo, 0, Open);
        // IsThrough is read here, after a possible pull, so the choice of window rests on the new
        // state.
        static void Open()
        {
            if (IsThrough)
                Root.Open<Window_ChildTowerRank>(CloseUIEvent.CloseAll)?.OpenWindow();
            else
                Root.Open<Window_ChildTower>(CloseUIEvent.CloseAll)?.OpenWindow();
        }
    }

    /// <summary>
    /// Waves count from 0, so the highest index is still a wave to fight: with a maximum of 9,
    /// index 9 is the last wave and 10 means through.
    /// </summary>
    internal static bool IsThrough => Tower.CurTowerIndex > GameConstUtils.max_child_tower_index;

    public void OpenWindow()
    {
        OpenWin();
        var v = mViewObj;
        v.BtnBattle.SetOnAduioClick(BtnEvt_EnterBattle);
        v.BtnExit.SetOnAduioClick(CloseWin);
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_child_tower_pve"));
        v.BtnTab.TextBtn!.Value = "出征灵界";
        // Window_ChildTowerList only closes itself after setting a member; the rows here are
        // redrawn through this event.
        Follow(PrefsSnapShotEventType.SnapshotChildTowerEquip, Init);
        Init();
    }

    public void CloseWin()
    {
        Root.Open<WindowBig_Activity>()?.OpenWindow(WindowBig_Activity.ChildTab.DailyActivity);
        CloseWindow();
    }

    /// <summary>The beginning of the day that the window shows.</summary>
    long mDay;

    /// <summary>In the morning the children have rested and set out anew, also for whoever has waited here.</summary>
    protected override void Step()
    {
        PullNewDay(PullInfoType.ChildTowerInfo, Tower.NextFreshTime);
        // A new start time shows that a new day's state has arrived. Init stores it in mDay, so
        // the redraw happens once per change and not at every step.
        if (IsOpened && Tower.TowerStartTime != mDay)
            Init();
    }

    void Init()
    {
        mDay = Tower.TowerStartTime;
        var v = mViewObj;
        Fill(mStateItemList, v.Part_ChildTowerState, v.RootItem, [.. Enumerable.Range(0, Places)], Show);
        // A battle needs a team that has set out and at least one member with strength left; the
        // fallen may stay in the team.
        v.BtnBattle.Enable(Tower.IsStartChallenge && Tower.ChildTeamDic.Values.Any(child => child.Hp > 0));
        v.Panel_Start.SetActive(!Tower.IsStartChallenge);
        v.Panel_Battle.SetActive(Tower.IsStartChallenge);
        // The added 1f turns this into a float division and lets the bar fill only after the last
        // wave: with a maximum of 9, index 5 gives 0.5 and index 10 gives 1.
        v.Way.Fill = Tower.CurTowerIndex / (GameConstUtils.max_child_tower_index + 1f);
        if (Tower.IsStartChallenge)
            InitWave();
        else
            InitStart();
    }

    void InitStart()
    {
        var v = mViewObj;
        // An incomplete team gets a disabled button and no handler at all.
        var isFull = Tower.ChildTeamDic.Count >= Places;
        v.TextTitle.Value = "出征准备";
        v.TextWay.Value = "出门、过桥、岔路、借宿……第十站是到家";
        v.BtnStart.Enable(isFull);
        v.BtnStart.SetOnAduioClick(isFull ? BtnEvt_StartChallenge : null);
    }

    void InitWave()
    {
        var v = mViewObj;
        // After the last wave the index lies one past the table, so it is held at the last wave.
        // The number shown is one higher, as index 0 is the first wave.
        var index = Math.Min(Tower.CurTowerIndex, GameConstUtils.max_child_tower_index);
        var number = TUtility.GetRankNumStrLower(index + 1);
        var wave = Table<ChildTower>.Get(index);
        v.TextTitle.Value = $"第{number}波";
        v.TextWay.Value = $"第{number}站 · {wave?.Name}";
        v.TextReward.Value =
            IsThrough ? "已通关"
            : wave != null ? GetTowerRewardStr(wave.Reward)
            : "获取失败";
    }

    static string GetTowerRewardStr(int lootId) => string.Join('\n', Loot.GetGoodsListString([lootId]));

    static void Show(StateItem row, int position)
    {
        var member = Tower.ChildTeamDic.GetValueOrDefault(position);
        // An empty place counts as not alive too, but its state text is hidden below, so 已阵亡 is
        // not seen there.
        var isAlive = member is { Hp: > 0 };
        row.TextTitle.Value = ChildTowerAccessor.TitleDesc(position);
        row.ChildIfo.SetActive(member != null);
        row.TextNull.SetActive(member == null);
        row.BtnSet.TextBtn!.Value = member != null ? "更换" : "上阵";
        row.BtnSet.Object.SetActive(!Tower.IsStartChallenge);
        row.BtnSet.SetOnAduioClick(() => Root.Open<Window_ChildTowerList>()?.OpenWindow(position));
        row.TextState.Object.SetActive(Tower.IsStartChallenge && member != null);
        row.TextRest.Object.SetActive(Tower.IsStartChallenge && member is { Hp: < 1 });
        (row.TextState.Value, row.TextState.Color) = isAlive ? ("出战中", fighting) : ("已阵亡", fallen);
        if (member == null)
            return;
        (row.TextName.Value, row.TextLevel.Value, _) = Named(member);
        // Hp and Mp are kept in hundredths of a percent: 7350 is shown as 73.5%, 10000 as 100%.
        row.TextHP.Value = $"生命：{member.Hp / 100f}%";
        row.TextMP.Value = $"灵力：{member.Mp / 100f}%";
        row.Figure.Sprite = Table<Child>.Get(member.Id)?.Tex;
        // The figure turns grey only once the team is on its way; during preparation it keeps its
        // colours.
        row.Figure.Effect = isAlive || !Tower.IsStartChallenge ? null : "grey";
    }

    /// <summary>How a member is called and how far it has come.</summary>
    internal static (string Name, string Level, ChildData? Child) Named(ChildTowerData member) =>
        State.ChildAccessor.ChildDic.GetValueOrDefault(member.Id) is { } child
            ? (child.Name, child.ChildLevelUp?.Name ?? "", child)
            : ("获取失败", "获取失败", null);

    // ---- on the way

    static bool IsTooLate()
    {
        // True means the player has already been told, so callers just stop.
        if (Tower.IsCanChallenge)
            return false;
        Tell(LobbyDialogue.GetDescStr("warn_child_tower_time_out"));
        return true;
    }

    void BtnEvt_StartChallenge()
    {
        if (!IsTooLate())
            Root.MessageBox.ShowInfo_HaveCancel("出征后不能更换阵容，是否出征？", () =>
                Ask<S2C_ChildTowerStartChallenge>(MessageBridge.Instance.C2S_ChildTowerStartChallenge(), _ => Init())
            );
    }

    void BtnEvt_EnterBattle()
    {
        if (!IsTooLate())
            BattleMgr.Instance.EnterPVE(BattleType.My_Auto_Battle, 0, PVESceneType.ChildTowerPVE, 0, BattleOver);
    }

    void BattleOver(int result)
    {
        // The window may have been closed during the battle. The result itself is not read,
        // because the accessor tells how far the team has come.
        if (!this.IsAlive() || !IsOpened)
            return;
        // With the last wave won the ladder takes over, and its state is pulled first so that
        // Window_ChildTowerRank opens on current ranks.
        if (!IsThrough)
            Init();
        else
            State.Pull(PullInfoType.ChildTowerInfo, 0, () => Root.Open<Window_ChildTowerRank>(CloseUIEvent.CloseAll)?.OpenWindow());
    }
}
