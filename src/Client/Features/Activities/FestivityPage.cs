using Engine;

namespace Client;

/// <summary>An activity of the running festival: counts down its time, and asks once for newer figures when a day has passed.</summary>
public abstract class FestivityPage : WindowBase
{
    bool mNeedPull;

    /// <summary>Each festival snapshot brings a new one.</summary>
    protected static FestivityAccessor Festival => State.FestivityAccessor;

    protected abstract SubFestivity.SubFestivityType Kind { get; }
    protected SubFestivity? Activity { get; private set; }

    /// <summary>Fills the page from the activity's row.</summary>
    protected abstract void Show(SubFestivity activity);

    /// <summary>Called each second while the page is open.</summary>
    protected virtual void FreshTime(SubFestivity activity) { }

    protected void OpenPage()
    {
        OpenWin();
        mNeedPull = true;
        Init();
    }

    void Init()
    {
        Activity = SubFestivity.SubFestivityFetcher.GetSubFestivityCopyByType(Kind, Festival.FestivityId);
        if (Activity == null)
        {
            TDebug.LogError("子活动不存在");
            return;
        }
        Show(Activity);
        FreshTime(Activity);
    }

    protected override void Step()
    {
        if (!IsOpened || Activity == null || !Clock.EachSecond)
            return;
        FreshTime(Activity);
        if (!mNeedPull || Now <= Festival.NextRefreshTime)
            return;
        mNeedPull = false;
        Pull(PullInfoType.Festivity, 0, () =>
        {
            if (Festival.FestivityId > 0) // the last day's page stays when the festival is over
                Init();
        });
    }

    protected static string TimeLeft(SubFestivity activity) =>
        Now < activity.StartTime ? "活动未开始"
        : Now > activity.EndTime ? "活动已结束"
        : $"活动剩余时间：{TUtility.GetStringTime((activity.EndTime - Now) / 1000)}";

    protected static bool IsRunning(SubFestivity activity) => activity.StartTime <= Now && Now <= activity.EndTime;
}
