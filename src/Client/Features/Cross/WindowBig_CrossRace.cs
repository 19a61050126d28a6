using Engine;

namespace Client;

/// <summary>The realm war: its map, the fighter that the player has prepared for it, and what the week has brought.</summary>
public sealed class WindowBig_CrossRace : HubWindow<WindowBig_CrossRace.ChildTab>
{
    public enum ChildTab : byte
    {
        Main,
        Prom,
        Assem,
        Rank,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button ButtonExit;
        public TextButton ButtonMain;
        public TextButton ButtonProm;
        public TextButton ButtonAssem;
        public TextButton BtnRank;
        public Panel_MyServerInfo PanelMyServerInfo;
        public SceneObject BgMap;
        public SceneObject BgPage;
    }

    /// <summary>Where the last tab stands, beside the others and alone.</summary>
    const int Beside = 390;
    const int Alone = -221;
    const int TabHeight = -144;

    ViewObj mViewObj => field ??= new(mViewBase);
    protected override TextButton[] Tabs => [mViewObj.ButtonMain, mViewObj.ButtonProm, mViewObj.ButtonAssem, mViewObj.BtnRank];
    static CrossAccessor Cross => State.CrossAccessor;

    /// <summary>Nobody fights any more; the week's results stand.</summary>
    static bool IsOver => Cross.CurStep == CrossAccessor.RaceStageStep.CompeteEnd || Cross.CompeteEndTime < Now && Now < Cross.EndTime;

    /// <param name="child">not read: the map opens, or the results once the war is over</param>
    public void OpenWindow(ChildTab child)
    {
        var v = mViewObj;
        OpenWin();
        LobbySceneMainUIMgr.Instance?.SetDownRoot(false);
        v.ButtonExit.SetOnAduioClick(BtnEvt_Exit);
        foreach (var tab in Tabs[..^1])
            tab.Object.SetActive(!IsOver);
        v.BtnRank.Node.MoveTo(IsOver ? Alone : Beside, TabHeight);
        OpenTabs(IsOver ? ChildTab.Rank : ChildTab.Main);
        FreshServerInfo();
        Follow(PrefsSnapShotEventType.SnapshotCrossGold, FreshServerInfo);
        FollowStage(() => (IsOver, Cross.EndTime < Now), () => Window_DailyActivity.EnterCrossRace(this));
    }

    public void FreshServerInfo() => mViewObj.PanelMyServerInfo.InitPanel();

    protected override bool ShowTab(ChildTab tab)
    {
        switch (tab)
        {
            case ChildTab.Prom or ChildTab.Assem when !Cross.IsRoleInfoInit:
                State.Pull(PullInfoType.CrossRoleInfo, 0, () => ShowLate(tab, () => Cross.IsRoleInfoInit && Show(tab)));
                return false;
            case ChildTab.Rank when !Cross.IsStatisInit || Cross.NextPullCrossStatisTime < Now:
                if (CurTab == null)
                    ShowCountry(false);
                Ask<S2C_PullCrossStatis>(MessageBridge.Instance.C2S_PullCrossStatis(), _ => ShowLate(tab, () => Show(tab)));
                return false;
            default:
                return Show(tab);
        }
    }

    bool Show(ChildTab tab)
    {
        var isShown = tab switch
        {
            ChildTab.Main => OpenTab<Window_CrossMap>(w => w.OpenWindow()),
            ChildTab.Prom => OpenTab<Window_CrossRoleInfo>(w => w.OpenWindow()),
            ChildTab.Assem => OpenTab<Window_CrossAssem>(w => w.OpenWindow()),
            _ => OpenTab<Window_CrossStatis>(w => w.OpenWindow()),
        };
        if (isShown)
            ShowCountry(tab == ChildTab.Main);
        return isShown;
    }

    /// <summary>Behind the map; never both grounds, since each takes its time to open.</summary>
    void ShowCountry(bool shows)
    {
        mViewObj.BgMap.SetActive(shows);
        mViewObj.BgPage.SetActive(!shows);
    }

    void BtnEvt_Exit()
    {
        CloseWindow();
        AudioMgr.Instance?.SwitchBgAudio(BgName.AudioBg_Main); // the map has music of its own
        RacePage.BackToDailyActivity();
    }
}

/// <summary>A place of the war in a layout; it does nothing by itself.</summary>
public sealed class Window_CrossRace : Component;
