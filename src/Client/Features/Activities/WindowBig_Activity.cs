/*
 * Shows the daily contests and the faction tasks as two tabs of one hub window and keeps their
 * badges current. OpenWindow prepares the buttons and opens a tab, ShowTab opens the matching
 * child window, and FreshBadge works out both badges from the guide status, a task event and the
 * arena reward.
 */
using Engine;

namespace Client;

/// <summary>The daily contests and the tasks of the factions.</summary>
public sealed class WindowBig_Activity : HubWindow<WindowBig_Activity.ChildTab>
{
    public enum ChildTab
    {
        None = -1,
        DailyActivity,
        PrestigeTask,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnExit;
        public TextButton BtnDayActivity;
        public TextButton BtnPrestigeTask;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    protected override TextButton[] Tabs => [mViewObj.BtnDayActivity, mViewObj.BtnPrestigeTask];

    public void OpenWindow(ChildTab childTab)
    {
        var v = mViewObj;
        OpenWin();
        v.BtnExit.SetOnAduioClick(CloseWindow);
        v.BtnPrestigeTask.Object.SetActive(Player.Level >= GameConstUtils.module_prestige_task);
        OpenTabs(childTab);
        FreshBadge();
    }

    protected override bool ShowTab(ChildTab tab)
    {
        if (tab == ChildTab.DailyActivity)
            return OpenTab<Window_DailyActivity>(win => win.OpenWindow());
        if (tab != ChildTab.PrestigeTask)
            return false;
        // The status is reset before FreshBadge runs, which would otherwise read ShowBadge and
        // mark the tab again.
        GuideMgr.Instance.SetUIStatus(GuidePointUI.Activity_PrestigeTaskTab, BadgeStatus.Normal);
        if (GuideMgr.Instance.RemoveOnceBadge(OnceBadgeType.OpenPrestigeTask, 0, true))
            FreshBadge();
        return OpenTab<Window_PrestigeTask>(win => win.OpenWindow());
    }

    public override void FreshBadge()
    {
        base.FreshBadge();
        var v = mViewObj;
        // Starts from no badge, so that it returns only through ShowTasks.
        BadgeTips.SetBadgeViewFalse(v.BtnPrestigeTask.Node);
        if (GuideMgr.Instance.GetUIStatus(GuidePointUI.Activity_PrestigeTaskTab) == BadgeStatus.ShowBadge)
            ShowTasks();
        AppEvtMgr.Instance.Register(new(EvtType.PrestigeTaskFinish), WindowName, _ => ShowTasks(), true);
        BadgeTips.Show(v.BtnDayActivity.Node, State.CanGetPVPReward());

        void ShowTasks()
        {
            // The event may arrive after the window was closed. IsTaskFinish then stays set, as it
            // is cleared only once the badge is really shown.
            if (!this.IsAlive() || !IsOpened)
                return;
            BadgeTips.SetBadgeView(v.BtnPrestigeTask.Node);
            State.ActivityData.IsTaskFinish = false;
        }
    }
}
