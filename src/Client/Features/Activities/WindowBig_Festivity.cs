/*
 * Shows the running festival as tabs and opens the page of the chosen activity. OpenWindow reads
 * the festival's activities, binds one button to each and picks the first page; later clicks go
 * through OpenChildWindow. ShowTab tells whether a page was opened, and only then does Mark move
 * the highlight and CurTab. The beast's page may need data from the server first, in which case
 * its callback does the marking.
 */
using Engine;
using SubFestivityType = Shared.SubFestivity.SubFestivityType;

namespace Client;

/// <summary>The running festival, a tab for each of its activities.</summary>
public sealed class WindowBig_Festivity : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnExit;
        public Text TextTitle;
        public TextButton BtnFestivity0;
        public TextButton BtnFestivity1;
        public TextButton BtnFestivity2;
        public TextButton BtnFestivity3;
        internal TextButton[] Tabs => [BtnFestivity0, BtnFestivity1, BtnFestivity2, BtnFestivity3];
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    SubFestivityType CurTab;
    List<SubFestivity> mSubFestivitys = [];

    static FestivityAccessor Festival => State.FestivityAccessor;

    /// <param name="subFestivityType">None for the first one</param>
    public void OpenWindow(SubFestivityType subFestivityType)
    {
        var v = mViewObj;
        OpenWin();
        v.BtnExit.SetOnAduioClick(CloseWindow);
        // Without this reset, reopening the window on the tab shown last would fail the CurTab
        // test in OpenChildWindow and no page would open.
        CurTab = SubFestivityType.None;
        var festivity = Table<Festivity>.Get(Festival.FestivityId);
        mSubFestivitys = festivity?.GetSubFestivityList() ?? [];
        v.TextTitle.Value = festivity?.Name.Replace("\\n", "") ?? "";
        foreach (var (i, button) in v.Tabs.Index())
        {
            button.Object.SetActive(i < mSubFestivitys.Count);
            if (i >= mSubFestivitys.Count)
                continue;
            var activity = mSubFestivitys[i];
            button.TextBtn!.Value = activity.Name;
            button.SetOnAduioClick(() => OpenChildWindow(activity.Type));
        }
        if (festivity == null)
            Tell("本地数据丢失，请重新更新客户端");
        else if (subFestivityType != SubFestivityType.None)
            OpenChildWindow(subFestivityType);
        else if (mSubFestivitys.Count > 0)
            OpenChildWindow(mSubFestivitys[0].Type);

        // the last page stays after the festival, until the next one begins
        var shown = Festival.FestivityId;
        // With the festival over the id drops below 1 and the first function goes on returning the
        // id captured at opening. Opened at 3, it gives 3, still 3 when the id is 0, and 4 once
        // the next festival runs. CurTab is read when the second function runs, so it names the
        // tab in use then.
        FollowStage(
            () => Festival.FestivityId > 0 ? Festival.FestivityId : shown,
            () => Root.Open<WindowBig_Festivity>(CloseUIEvent.CloseAll)?.OpenWindow(CurTab)
        );
    }

    public void OpenChildWindow(SubFestivityType toTab)
    {
        if (Festival.FestivityId < 1)
            Tell("活动已结束");
        else if (CurTab != toTab && ShowTab(toTab))
            Mark(toTab);
    }

    void Mark(SubFestivityType tab)
    {
        // FindIndex gives -1 for a type that the festival lacks; Max turns it into 0, the first
        // button.
        TAppUtility.Instance.SelectTabBtn(mViewObj.Tabs, Math.Max(0, mSubFestivitys.FindIndex(activity => activity.Type == tab)));
        CurTab = tab;
    }

    /// <summary>
    /// A type without a page gives false, so the old mark stays.
    /// </summary>
    bool ShowTab(SubFestivityType tab) =>
        tab switch
        {
            SubFestivityType.DailyLogin => OpenTab<Window_DailyLogin>(win => win.OpenWindow()),
            SubFestivityType.SearchMap => OpenTab<Window_SearchMap>(win => win.OpenWindow()),
            SubFestivityType.ChildWorldBoss => ShowBeast(),
            SubFestivityType.ChallengeSelf => OpenTab<Window_ChallengeSelf>(win => win.OpenWindow()),
            _ => false,
        };

    /// <summary>Its wounds are everybody's, so they are asked for whenever they may be old. Until they come the tab before stays.</summary>
    bool ShowBeast()
    {
        if (Festival.IsWorldBossInit && Festival.NextWorldBossFreshTime >= Now)
            return Open();
        // Only the first request, before anything is initialised, sends 1.
        var withOwnPart = Festival.IsWorldBossInit ? 0 : 1;
        Pull(PullInfoType.FestivityWorldBoss, withOwnPart, () =>
        {
            if (Open())
                Mark(SubFestivityType.ChildWorldBoss);
        });
        // Nothing has been opened yet, so OpenChildWindow must not mark the tab; the callback does
        // it after the data has come.
        return false;

        bool Open() => OpenTab<Window_ChildWorldBoss>(win => win.OpenWindow());
    }
}
