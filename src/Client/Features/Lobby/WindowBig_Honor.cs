using Engine;

namespace Client;

/// <summary>Rankings and achievements.</summary>
public sealed class WindowBig_Honor : WindowBase
{
    public enum ChildTab { None = -1, Ranking0, Ranking1, Achieve, Max }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnExit;
        public TextButton BtnRanking0, BtnRanking1, BtnAchieve;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    ChildTab m_CurTab = ChildTab.None;

    public void OpenWindow(ChildTab child, Window_Ranking.RankEnum rank, bool refresh)
    {
        OpenWin();
        mViewObj.BtnExit.SetOnAduioClick(BtnEvt_Exit);
        mViewObj.BtnRanking0.SetOnAduioClick(() => OpenChildWindow(ChildTab.Ranking0, rank, refresh));
        mViewObj.BtnRanking1.SetOnAduioClick(() => OpenChildWindow(ChildTab.Ranking1, rank, refresh));
        mViewObj.BtnAchieve.SetOnAduioClick(() => OpenChildWindow(ChildTab.Achieve, rank, refresh));
        m_CurTab = ChildTab.None;
        OpenChildWindow(child, rank, refresh);
    }

    public override void FreshInfo()
    {
        base.FreshInfo();
        FreshBadge();
    }

    void OpenChildWindow(ChildTab toTab, Window_Ranking.RankEnum rank, bool refresh)
    {
        if (toTab == m_CurTab) return;
        m_CurTab = toTab;
        TAppUtility.Instance.SelectTabBtn([mViewObj.BtnRanking0, mViewObj.BtnRanking1, mViewObj.BtnAchieve], (int)toTab);
        LobbySceneMainUIMgr.Instance?.SetDownRoot(toTab == ChildTab.Achieve);
        if (toTab == ChildTab.Achieve) OpenChildTabWindow<Window_Achieve>(WinName.Window_Achieve)?.OpenWindow();
        else OpenChildTabWindow<Window_Ranking>(WinName.Window_Ranking)?.OpenWindow(toTab, rank, refresh);
    }

    public override void FreshBadge()
    {
        base.FreshBadge();
        BadgeTips.SetBadgeViewFalse(mViewObj.BtnAchieve.Node);
        if (PlayerPrefsBridge.Instance.CanGetAchieveReward()) BadgeTips.SetBadgeView(mViewObj.BtnAchieve.Node, -15, -25);
    }

    void BtnEvt_Exit()
    {
        base.CloseWindow(CloseActionType.None);
        LobbySceneMainUIMgr.Instance?.SetDownRoot(true);
    }

    /// <summary>A player's card hides the hub and its ranking and brings both back, so the tab stays.</summary>
    public override void CloseWindow(CloseActionType actionType) => base.CloseWindow(CloseActionType.NotCloseChild);
}
