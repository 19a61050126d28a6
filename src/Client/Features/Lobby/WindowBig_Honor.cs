/*
 * Hosts two ranking tabs and the achievements tab in one hub window. OpenWindow keeps the rank and
 * the refresh flag, and ShowTab hands both on to whichever ranking tab is opened. Achievements
 * switch the lobby's down root on, rankings switch it off, and the exit button switches it on
 * again.
 */
using Engine;

namespace Client;

/// <summary>Rankings and achievements.</summary>
public sealed class WindowBig_Honor : HubWindow<WindowBig_Honor.ChildTab>
{
    public enum ChildTab
    {
        None = -1,
        Ranking0,
        Ranking1,
        Achieve,
        Max,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnExit;
        public TextButton BtnRanking0;
        public TextButton BtnRanking1;
        public TextButton BtnAchieve;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    Window_Ranking.RankEnum mRank;
    bool mRefresh;

    protected override TextButton[] Tabs => [mViewObj.BtnRanking0, mViewObj.BtnRanking1, mViewObj.BtnAchieve];

    public void OpenWindow(ChildTab child, Window_Ranking.RankEnum rank, bool refresh)
    {
        OpenWin();
        mViewObj.BtnExit.SetOnAduioClick(BtnEvt_Exit);
        // ShowTab reads both fields, so they are set before OpenTabs; set later, a ranking could
        // open with the values of the previous call.
        mRank = rank;
        mRefresh = refresh;
        OpenTabs(child);
    }

    public override void FreshInfo()
    {
        base.FreshInfo();
        FreshBadge();
    }

    protected override bool ShowTab(ChildTab tab)
    {
        LobbySceneMainUIMgr.Instance?.SetDownRoot(tab == ChildTab.Achieve);
        return tab == ChildTab.Achieve
            ? OpenTab<Window_Achieve>(win => win.OpenWindow())
            : OpenTab<Window_Ranking>(win => win.OpenWindow(tab, mRank, mRefresh));
    }

    public override void FreshBadge()
    {
        base.FreshBadge();
        BadgeTips.Show(mViewObj.BtnAchieve.Node, State.CanGetAchieveReward());
    }

    /// <summary>
    /// Goes to the base directly, because this class's own CloseWindow turns any action type into
    /// NotCloseChild and None would be lost.
    /// </summary>
    void BtnEvt_Exit()
    {
        base.CloseWindow(CloseActionType.None);
        LobbySceneMainUIMgr.Instance?.SetDownRoot(true);
    }

    /// <summary>A player's card hides the hub and its ranking and brings both back, so the tab stays.</summary>
    public override void CloseWindow(CloseActionType actionType) => base.CloseWindow(CloseActionType.NotCloseChild);
}
