/*
 * Lists the sects a player could join and carries a choice through to membership. OpenWindow shows
 * the window, then Init rebuilds the rows; a row's button fills the detail panel, whose buttons
 * start a fight or go on to joining. Joining passes from SetSect through the loot check to the
 * request, and Answered opens the sect's own window. The chosen sect is held in no field: the
 * click handlers carry it along.
 */
using Engine;
using SectType = Shared.Sect.SectType;

namespace Client;

/// <summary>The sects that take people in: one can read about each, watch two of its people fight, and join one.</summary>
public sealed class Window_SectList : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemSectHang;
        public SceneObject SectDetailRoot;
        public SceneNode SectItemRoot;
        public SceneNode RootPanel;
        public Text SectNameText;
        public Text SectDescText;
        public Image IconSect;
        public Button SetSectBtn;
        public Button CancelBtn;
        public Button NpcToNpcBtn;
    }

    public sealed class SectHangItemObj : SmallViewObj
    {
        public Button BtnSect;
        public Image IconSect;
        public Text TextSectName;
        public Text TextSectDesc;
        public Text TextOpenDemand;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<SectHangItemObj> mSectHangList = [];

    public void OpenWindow()
    {
        OpenWin();
        Init();
    }

    void Init()
    {
        var v = mViewObj;
        v.SectDetailRoot.SetActive(false);
        // Sorting comes before the cut, so when more than num_sect rows remain, the ones with the
        // highest Type drop out.
        var sects = Table<Sect>
            .Rows.Values.Where(sect => sect.LimitMap != 0 && sect.Type != Player.MySect)
            .OrderBy(sect => sect.Type)
            .Take(GameConstUtils.num_sect)
            .ToList();
        Fill(mSectHangList, v.Part_ItemSectHang, v.SectItemRoot, sects, (row, sect) =>
        {
            // A sect whose map has no row counts as opening at level 0.
            var opens = Table<MapData>.Get(sect.LimitMap)?.OpenLevel ?? 0;
            var isOpen = Player.Level >= opens;
            row.TextSectName.Value = sect.Name;
            row.TextSectDesc.Value = sect.Desc;
            // Show sets the tint as well as the sprite, so the mist for a closed sect must be laid
            // on after it.
            Show(row.IconSect, sect);
            if (!isOpen)
                row.IconSect.Tint = Style.Current.Color("mist").With(.4f);
            row.TextOpenDemand.Object.SetActive(!isOpen);
            row.TextOpenDemand.Value = $"{HeroLevelUp.GetStateName(opens)}开启";
            // A closed sect gets null in place of a handler, so its row does not lead to the
            // detail panel.
            row.BtnSect.SetOnAduioClick(isOpen ? () => BtnEvt_SetSect(sect) : null);
        });
        if (!Window_Guide.IsStepFinished(GuideTo.SectChoice) && Player.Level >= GameConstUtils.module_sect)
            Window_Guide.CheckGuide(GuideTo.SectChoice, v.RootPanel, null, null, .1f);
    }

    internal static void Show(Image icon, Sect sect) => (icon.Sprite, icon.Tint) = (sect.Icon, TUtility.Switch16ToColor(sect.Color));

    void BtnEvt_SetSect(Sect sect)
    {
        // One panel serves all rows, so its texts and handlers are set anew for the sect at each
        // click.
        var v = mViewObj;
        if (!Window_Guide.IsStepFinished(GuideTo.SectChoice))
            Window_Guide.FinishGuideByOut(GuideTo.SectChoice, null);
        Root.SetRootInTopLobby(WinName.Window_SectList, v.SectDetailRoot.Node);
        v.SectDetailRoot.SetActive(true);
        Show(v.IconSect, sect);
        v.SectNameText.Value = sect.Name;
        v.SectDescText.Value = $"　　{sect.Desc}";
        v.CancelBtn.SetOnAduioClick(() => v.SectDetailRoot.SetActive(false));
        v.SetSectBtn.SetOnAduioClick(() => SetSect(sect));
        v.NpcToNpcBtn.SetOnAduioClick(() =>
        {
            // Needs at least two entries and uses the first two; with fewer the click does
            // nothing.
            if (sect.BattleNPC is [var one, var other, ..])
                BattleMgr.Instance.EnterPVE(BattleType.My_Auto_Fight, one, PVESceneType.NpcToNpc, other, null);
        });
    }

    // ---- joining

    void SetSect(Sect sect)
    {
        // Refuse is called only once the level has reached module_fairy_map, and its result
        // decides whether joining stops here.
        if (Player.Level >= GameConstUtils.module_fairy_map && Refuse("成仙后不能加入宗门"))
            return;
        if (State.ViceReinAccessor.GetSectReinIsMax(sect.Type))
            Root.MessageBox.ShowInfo_HaveCancel("当前宗门转世任务已全部完成，是否继续加入该宗门？", Join);
        else
            Join();

        // The request is sent from the callback, so nothing goes to the server until
        // EnsureGetGoodsDrop, which is given the join gift, calls back.
        void Join() => Loot.EnsureGetGoodsDrop(() => CallBack_SetSect(sect.Type), [sect.JoinGift]);
    }

    void CallBack_SetSect(SectType sectType)
    {
        Ask<S2C_SetSect>(MessageBridge.Instance.C2S_SetSect(sectType), Answered);
    }

    void Answered(S2C_SetSect reply)
    {
        // Reads Player.MySect rather than the sect that was clicked, so the membership must be up
        // to date by now; if no sect is found, neither messages nor window follow.
        if (Sect.SectFetcher.GetSectByCopy(Player.MySect) is not { } sect)
            return;
        LobbySceneMainUIMgr.Instance?.ShowSystemMsg($"你加入了{sect.Name}", LobbyUIMsgType.System, false);
        LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.GoodsList, "");
        Root.Open<WindowBig_Sect>(CloseUIEvent.CloseAll)?.OpenWindow();
    }
}
