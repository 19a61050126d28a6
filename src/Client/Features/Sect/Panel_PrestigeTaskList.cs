/*
 * Shows one faction's tasks for the day inside a Window_PrestigeTask, and sends its requests
 * through that window. Init keeps the window and the faction, has Fresh run on prestige snapshots,
 * and draws for the first time. Fresh redraws everything from State and Player and hands the rows
 * to FreshTask, which also notes which row is running and when it ends. Step counts that row down
 * and calls Fresh when its time is up. The button handlers check what can be checked here, send,
 * and come back to Fresh with the answer, so Fresh is the one place where the sheet is brought up
 * to date.
 */
using Engine;
using PrestigeType = Shared.PrestigeLevel.PrestigeType;
using TaskState = Shared.PrestigeTaskItem.TaskState;

namespace Client;

/// <summary>What one faction wants done today.</summary>
public sealed class Panel_PrestigeTaskList : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_PrestigeTaskItem;
        public SceneObject Box;
        public SceneNode RootItem;
        public Text TextTitle;
        public Text TextPrestigeFinish;
        public Text TextPrestigeLevel;
        public Text TextPrestigeNum;
        public Text TextTips;
        public TextButton BtnFreshTask;
        public Button BtnExit;
    }

    public sealed class TaskItemObj : SmallViewObj
    {
        public Text TextName;
        public Text TextUseTime;
        public Text TextReward;
        public TextButton BtnStartTask;
        public SceneObject FinishMark;
    }

    /// <summary>
    /// The box grows by this for each task: three tasks make it 390 + 3 * 202 = 996 high.
    /// </summary>
    const float RowHeight = 202;

    /// <summary>What stands on the sheet above and below the rows.</summary>
    const float Frame = 390;

    ViewObj? mViewObj;
    readonly List<TaskItemObj> mTaskItemList = [];
    Window_PrestigeTask mParentWin = null!;
    PrestigeType mCurType;

    /// <summary>The running task and when it ends, 0 once it is over.</summary>
    TaskItemObj? mCurDoingTaskObj;
    /// <summary>
    /// In milliseconds, on the same clock as Now; Step leaves the row alone while this is 0.
    /// </summary>
    long mCurFinishTime;

    /// <summary>As it was when the list was opened.</summary>
    int mCurPlayerLuk;

    static Window_MessageBox Box => Root.MessageBox;

    public void Init(Window_PrestigeTask win, PrestigeType ty)
    {
        mViewObj ??= new(Object.Get<UIViewBase>()!);
        mParentWin = win;
        mCurType = ty;
        // Read once, so the rewards written in the rows and the number handed to
        // Window_PrestigeTask.Finished rest on the same luck until Init runs again.
        mCurPlayerLuk = Player.GetLuck();
        mViewObj.BtnExit.SetOnAduioClick(CloseWindow);
        mViewObj.TextTitle.Value = ty.GetDesc(Player.MySect);
        win.Follow(PrefsSnapShotEventType.SnapshotPrestigeInfo, Fresh);
        Fresh();
    }

    public void CloseWindow() => mParentWin.CloseTaskListPanel();

    void Fresh()
    {
        var v = mViewObj!;
        Object.SetActive(true);
        // Cleared before the rows are drawn, because FreshTask gives the countdown to a running
        // row only while this is null. If the method returns early just below, Step has nothing to
        // count either.
        mCurDoingTaskObj = null;
        if (State.GetPrestigeItem(mCurType) is not { } item || Player.GetPrestige(mCurType) is not { } rank)
            return;
        // A rank whose State is 0 is written as full below, so this hint stays hidden there,
        // however much prestige there is.
        v.TextTips.Object.SetActive(rank.State != 0 && rank.CurPrestige >= rank.Demand);
        v.TextPrestigeFinish.Value = Window_PrestigeTask.TodayTaken;
        v.TextPrestigeLevel.Value = $"声望等级：{rank.Name}";
        v.TextPrestigeNum.Value =
            rank.State != 0 ? $"声望：{rank.GetCurLevelPrestigeOffset()}/{rank.GetCurLevelPrestigeMax()}" : "声望：已满";

        // The row list is kept between redraws and may be longer than today's tasks, hence the
        // Take below. A task that is missing from the table gets its row hidden.
        TAppUtility.Instance.AddViewInstantiate(mTaskItemList, v.Part_PrestigeTaskItem, v.RootItem, item.TaskList.Length);
        v.Box.Node.Height = Frame + RowHeight * item.TaskList.Length;
        foreach (var (i, row) in mTaskItemList.Take(item.TaskList.Length).Index())
            if (Table<PrestigeTask>.Get(item.TaskList[i].Idx) is { } task)
                FreshTask(row, task, item, i);
            else
                row.View.Object.SetActive(false);

        // The same test, free < 1, chooses the label and whether the request will cost diamonds,
        // so the two agree. A refresh also needs a task still to be taken today and at least one
        // that has not been started.
        var free = item.GetRemainFreeFresh(Player.IsVip());
        v.BtnFreshTask.TextBtn!.Value = free < 1 ? "仙玉刷新" : $"免费刷新({free})";
        v.BtnFreshTask.Enable(State.ActivityData.GetReaminGetTaskNum() > 0 && item.TaskList.Any(task => task.State == TaskState.None));
        v.BtnFreshTask.SetOnAduioClick(() => BtnEvt_FreshPrestigeTask(free < 1));
    }

    /// <summary>
    /// Draws one row in one of two ways. The first row found Doing gets the countdown, or the
    /// reward once it is over; the others get the start button, which a Done row hides behind its
    /// finish mark.
    /// </summary>
    void FreshTask(TaskItemObj row, PrestigeTask task, PrestigeItem item, int at)
    {
        var state = item.TaskList[at].State;
        BadgeTips.SetBadgeViewFalse(row.BtnStartTask.Node);
        row.TextName.Value = $"<color=#{TUtility.GetColorStringByQuality(task.Quality)}>{task.Name}</color>";
        row.TextReward.Value =
            $"任务奖励：{task.Reward}声望\n　　　　　{GameUtils.GetPrestigeMoneyReward(task.Money, Player.Level, Player.IsVip(), mCurPlayerLuk)}灵石";
        row.BtnStartTask.Object.SetActive(state != TaskState.Done);
        row.FinishMark.SetActive(state == TaskState.Done);
        row.TextUseTime.Value = state == TaskState.Done ? "" : $"任务耗时：{Time(task.Time / 1000)}";
        if (state != TaskState.Doing || mCurDoingTaskObj != null)
        {
            // The day's remaining count matters only to a task not yet begun.
            row.BtnStartTask.Enable(state != TaskState.None || State.ActivityData.GetReaminGetTaskNum() > 0);
            row.BtnStartTask.TextBtn!.Value = "开始任务";
            row.BtnStartTask.SetOnAduioClick(() => BtnEvt_StartTask(at));
            return;
        }

        // A task of 600000 ms begun 540000 ms ago has 60000 left and is shown as 60 seconds; once
        // the end has passed, Max holds it at 0.
        var left = Math.Max(0, item.TaskStartTime + task.Time - Now);
        mCurDoingTaskObj = row;
        mCurFinishTime = left > 0 ? Now + left : 0;
        row.BtnStartTask.Enable(true);
        row.BtnStartTask.TextBtn!.Value = left > 0 ? "加速" : "领取奖励";
        row.TextUseTime.Value = left > 0 ? $"正在进行：{Time((int)(left / 1000))}" : "已经完成";
        // The handler keeps the choice made at this drawing. When the time runs out, the redraw
        // replaces it with one that collects the reward without paying.
        row.BtnStartTask.SetOnAduioClick(() => BtnEvt_FinishTask(left > 0, task, item));
        if (left == 0)
            BadgeTips.SetBadgeView(row.BtnStartTask.Node);
    }

    static string Time(int seconds) => TUtility.TimeSecondsToDayStr_LCD(seconds);

    protected override void Step()
    {
        // The text changes once a second at the most, and only while a task is under way.
        if (mCurDoingTaskObj == null || mCurFinishTime == 0 || !Clock.EachSecond)
            return;
        // The redraw finds no time left and sets mCurFinishTime to 0, so this branch is not taken
        // again for the same task.
        if (mCurFinishTime <= Now)
            Fresh();
        else
            mCurDoingTaskObj.TextUseTime.Value = $"正在进行：{Time((int)((mCurFinishTime - Now) / 1000))}";
    }

    // ---- what the player does

    void BtnEvt_StartTask(int taskPos)
    {
        if (State.GetPrestigeItem(mCurType) is not { } item)
        {
            Box.ShowInfo_OnlyOk("声望任务异常，请重新登录后尝试操作", Color.Black);
            return;
        }
        // Refuse stands inside the condition, so the handler ends here only if it returns true.
        if (item.CurTaskIdx > 0 && Refuse(ServerStatusCode.LOBBY_WARN_YOU_ZHENG_ZAI_JIN_XING))
            return;
        if (State.ActivityData.GetReaminGetTaskNum() < 1 && Refuse(ServerStatusCode.LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN))
            return;
        // What is sent is the task's position in the faction's list, not its Idx in the table.
        mParentWin.Ask<S2C_StartPrestigeTask>(MessageBridge.Instance.C2S_StartPrestigeTask(mCurType, taskPos), _ => Fresh());
    }

    void BtnEvt_FinishTask(bool useDiamond, PrestigeTask task, PrestigeItem item)
    {
        // Reckoned from the time left at the click, not at the last drawing. A finished task costs
        // 0.
        var cost = useDiamond ? GameUtils.GetAccelerateCost(item.TaskStartTime + task.Time - Now) : 0;
        if (!CanPay(WealthType.Diamond, cost))
            return;
        mParentWin.FinishTask(useDiamond, task, "灵石已达上限，无法继续获取，是否继续领取？", reply =>
            Window_PrestigeTask.Finished(reply, mCurPlayerLuk, Fresh)
        );
    }

    /// <summary>
    /// A free refresh is sent at once; a paid one is first checked against the player's diamonds
    /// and then has to be confirmed.
    /// </summary>
    void BtnEvt_FreshPrestigeTask(bool useDiamond)
    {
        var price = GameConstUtils.num_cost_prestige_fresh;
        if (State.ActivityData.GetReaminGetTaskNum() < 1 && Refuse(ServerStatusCode.GLOBAL_WARN_CODE_MIAN_FEI_CI_SHU_YONG_WAN))
            return;
        if (!useDiamond)
            Send();
        else if (CanPay(WealthType.Diamond, price))
            Box.ShowInfo_HaveCancel($"确定花费{price}仙玉刷新吗?", Send);

        void Send() =>
            mParentWin.Ask<S2C_FreshPrestigeTask>(MessageBridge.Instance.C2S_FreshPrestigeTask(useDiamond, mCurType), _ => Fresh());
    }
}
