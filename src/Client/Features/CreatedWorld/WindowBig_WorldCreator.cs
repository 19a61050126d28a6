/*
 * Hub of the created world: it opens one of four pages and keeps a log window for the two sage
 * pages. OpenWindow hides the lobby's lower bar and starts on the map. ShowTab decides whether a
 * page can open at once or must first ask the server, and Show does the opening for both ways.
 * Other windows write to the log through AppendTextNewLine, and BtnEvt_Exit brings the lower bar
 * back.
 */
using Engine;

namespace Client;

/// <summary>The world that the player has created, the sages in its depth, and how others' worlds compare.</summary>
public sealed class WindowBig_WorldCreator : HubWindow<WindowBig_WorldCreator.ChildTab>
{
    /// <summary>
    /// Tabs lists the buttons in this same order, so a new page needs its place in both.
    /// </summary>
    public enum ChildTab
    {
        WorldCreate,
        SageReward,
        SagePVE,
        Rank,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button ButtonExit;
        public TextButton ButtonTab0;
        public TextButton ButtonTab1;
        public TextButton ButtonTab2;
        public TextButton ButtonTab3;
        public SceneObject MsgWindow;
        public TextScroller TextScrollView;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    protected override TextButton[] Tabs => [mViewObj.ButtonTab0, mViewObj.ButtonTab1, mViewObj.ButtonTab2, mViewObj.ButtonTab3];

    public void OpenWindow()
    {
        OpenWin();
        LobbySceneMainUIMgr.Instance?.SetDownRoot(false);
        mViewObj.ButtonExit.SetOnAduioClick(BtnEvt_Exit);
        OpenTabs(ChildTab.WorldCreate);
    }

    /// <summary>
    /// The result is true only if the page has opened now. It is false while an answer is awaited,
    /// in which case ShowLate opens the page later, and also when the page is refused.
    /// </summary>
    protected override bool ShowTab(ChildTab tab)
    {
        switch (tab)
        {
            // Asked only until the first answer has set the flag; from then on this case no longer
            // matches and the default opens the page with the rank held in State.
            case ChildTab.SageReward when !State.WorldCreatorAccessor.IsPullSagePointRank:
                Ask<S2C_PullSagePointRank>(MessageBridge.Instance.C2S_PullSagePointRank(), reply =>
                {
                    State.WorldCreatorAccessor.SagePointRank = reply.SelfRank;
                    State.WorldCreatorAccessor.IsPullSagePointRank = true;
                    ShowLate(tab, () => Show(tab));
                });
                return false;
            // Has to stand before the plain SagePVE case, which would otherwise take servers
            // without a cross group too and send the request for them.
            case ChildTab.SagePVE when CrossGroup.CrossGroupFetcher.GetCurServerCrossGroup(Player.CurServerId) == null:
                Refuse("暂未开放");
                return false;
            // No flag is kept here, so the sage info is asked for again on each visit.
            case ChildTab.SagePVE:
                Ask<S2C_PullCrossSageInfo>(MessageBridge.Instance.C2S_PullCrossSageInfo(), _ => ShowLate(tab, () => Show(tab)));
                return false;
            default:
                return Show(tab);
        }
    }

    bool Show(ChildTab tab)
    {
        var isShown = tab switch
        {
            ChildTab.WorldCreate => OpenTab<Window_WorldCreatorMap>(w => w.OpenWindow()),
            ChildTab.SageReward => OpenTab<Window_WorldSageReward>(w => w.OpenWindow()),
            ChildTab.SagePVE => OpenTab<Window_WorldSagePVE>(w => w.OpenWindow()),
            _ => OpenTab<Window_WorldCreatorRank>(w => w.OpenWindow()),
        };
        // The log changes its visibility only if the page did open; after a failed attempt it
        // still fits the page that was there.
        if (isShown)
            mViewObj.MsgWindow.SetActive(tab is ChildTab.SageReward or ChildTab.SagePVE);
        return isShown;
    }

    /// <summary>Tells in the log what has happened in this world; it is read below the pages of the sages.</summary>
    public void AppendTextNewLine(string str, bool isClear)
    {
        // Clearing is a separate call with an empty text, made before the new line is added, so
        // that line is not cleared along with the old ones.
        if (isClear)
            mViewObj.TextScrollView.AddNewTextLine("", true);
        mViewObj.TextScrollView.AddNewTextLine(str, false);
        mViewObj.TextScrollView.MoveBottom();
    }

    void BtnEvt_Exit()
    {
        // Undoes the SetDownRoot(false) of OpenWindow; leaving without it would keep the lobby's
        // lower bar hidden.
        LobbySceneMainUIMgr.Instance?.SetDownRoot(true);
        Root.Open<WindowBig_CaveChoose>(CloseUIEvent.CloseAll)?.OpenWindow(WindowBig_CaveChoose.ChildTab.CaveInfo, false);
    }
}
