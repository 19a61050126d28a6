/*
 * Shows a row for each faction with the player's rank, the progress to the next and the running
 * task, which can be sped up, finished or followed by a rise in rank. Fresh fills the rows and
 * draws each through FreshPrestige, FreshTask and FreshTime; Step repeats FreshTime each second
 * and calls PullNewDay. A row's button opens Panel_PrestigeTaskList over the window, and
 * CloseTaskListPanel takes control back. FinishTask and Finished take their texts and callbacks as
 * parameters, so that other callers can use them too.
 */
using Engine;
using PrestigeType = Shared.PrestigeLevel.PrestigeType;

namespace Client;

/// <summary>The factions that give tasks: the player's standing with each, and what is being done for it.</summary>
public sealed class Window_PrestigeTask : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_PrestigeTypeItem;
        public SceneObject Panel_TaskRoot;
        public SceneNode RootItem;
        public Text TextPrestigeFinish;
        public Button BtnQA;
    }

    public sealed class TypeItemObj : SmallViewObj
    {
        public SceneObject MarkIdle;
        public SceneObject Runing;
        public Text TextSectName;
        public Text TextLevel;
        public Text TextTask;
        public Text TextLastTime;
        public ProgressScrollFilled ProScrollRoot;
        public Image IconSect;
        public Button BtnOpenTask;
        public Button BtnUpSpeed;
        public Button BtnGetAward;
        public Button BtnLvUp;
        /// <summary>
        /// The key by which FreshPrestige finds the row again.
        /// </summary>
        internal PrestigeType Type;

        /// <summary>When the running task is done, 0 for none or once it is.</summary>
        internal long FinishTime;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<TypeItemObj> mTypeItemList = [];

    internal static string TodayTaken =>
        $"今日已接取数量：{State.ActivityData.PrestigeTaskNum}/{VipAddition.MAX_PRESTIGE_TASK_NUM.getValueByVip(Player.IsVip())}";

    public void OpenWindow()
    {
        var v = mViewObj;
        OpenWin();
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_prestige_task"));
        // Also serves as the first draw: it subscribes Fresh to prestige changes and runs it once.
        CloseTaskListPanel();
        Root.SetRootInTopLobby(WinName.Window_PrestigeTask, v.Panel_TaskRoot.Node);
        PullNewDay();
    }

    void PullNewDay() => PullNewDay(PullInfoType.PrestigeTaskDailyFresh, State.ActivityData.TaskNextRefreshTime);

    /// <summary>The list of one faction is done with: this window hears of changes again.</summary>
    public void CloseTaskListPanel()
    {
        Follow(PrefsSnapShotEventType.SnapshotPrestigeInfo, Fresh);
        Fresh();
    }

    void Fresh()
    {
        var v = mViewObj;
        var ranks = Player.GetPrestigeLevelOnTask();
        // Each redraw hides the task list, so Fresh must not run while that list is meant to stay
        // open.
        v.Panel_TaskRoot.SetActive(false);
        Fill(mTypeItemList, v.Part_PrestigeTypeItem, v.RootItem, ranks, (row, rank) =>
        {
            // Has to be set before FreshPrestige is called below, which searches the rows by this
            // value.
            row.Type = rank.Type;
            row.TextSectName.Value = rank.Type.GetDesc(Player.MySect);
            row.IconSect.Sprite = Emblem(rank.Type);
            row.BtnOpenTask.SetOnAduioClick(() => v.Panel_TaskRoot.GetOrAdd<Panel_PrestigeTaskList>().Init(this, rank.Type));
            FreshPrestige(rank.Type);
        });
        v.TextPrestigeFinish.Value = TodayTaken;
    }

    /// <summary>
    /// A player without a sect gets the cave for Self; a faction not named here gets the treasury.
    /// </summary>
    static string Emblem(PrestigeType type) =>
        type switch
        {
            PrestigeType.Self => Player.MySect == Sect.SectType.None ? "ic-cave" : Sect.GetSectMiniIcon(Player.MySect),
            PrestigeType.TianGong => "ic-sect-forge",
            PrestigeType.BaiCao => "ic-sect-medicine",
            PrestigeType.TianJi => "ic-mirror",
            _ => "ic-sect-treasury",
        };

    void FreshPrestige(PrestigeType type)
    {
        // Does nothing when the player has no rank there or no row shows that faction, which may
        // happen when a reply names one that is not listed.
        if (Player.GetPrestige(type) is not { } rank || mTypeItemList.Find(r => r.Type == type) is not { } row)
            return;
        row.TextLevel.Value = rank.Name;
        var offset = rank.GetCurLevelPrestigeOffset();
        var span = rank.GetCurLevelPrestigeMax();
        // State is the player level the next rank asks for, and 0 marks the top rank, so that is
        // tested first. Below the demand the bar shows the share within this rank: 30 of 120 gives
        // 0.25 and "30/120". Once the demand is met the bar is full, and the text names either the
        // missing level or the click.
        var (fill, text) =
            rank.State == 0 ? (1, "满  级")
            : rank.CurPrestige < rank.Demand ? ((float)offset / span, $"{offset}/{span}")
            : Player.Level < rank.State ? (1, $"{HeroLevelUp.GetStateName(rank.State)}可升级")
            : (1, "点击升级");
        row.ProScrollRoot.Fresh(fill, text);
        // On only in the last of the four cases above; a change to one condition has to be made in
        // both places.
        row.BtnLvUp.On = rank.State != 0 && rank.CurPrestige >= rank.Demand && Player.Level >= rank.State;
        row.BtnLvUp.SetOnClick(() => BtnEvt_PrestigeLevelUp(rank));
        FreshTask(row);
    }

    void FreshTask(TypeItemObj row)
    {
        var item = State.GetPrestigeItem(row.Type);
        var task = item?.CurTaskIdx > 0 ? Table<PrestigeTask>.Get(item.CurTaskIdx) : null;
        // A task that belongs to another faction is treated like one that is not in the table.
        if (task?.Type != row.Type)
            task = null;
        // The server names a task that cannot be shown: this is logged, and the row looks idle.
        if (task == null && item?.CurTaskIdx > 0)
            TDebug.LogErrorFormat("声望任务数据异常Type:{0},Id:{1}", row.Type, item.CurTaskIdx);
        row.Runing.SetActive(task != null);
        row.MarkIdle.SetActive(task == null);
        // Start plus duration in milliseconds, while 0 keeps FreshTime from touching an idle row.
        // A task exists only if the item does, so item! holds.
        row.FinishTime = task == null ? 0 : item!.TaskStartTime + task.Time;
        if (task == null)
            return;
        row.TextTask.Value = TUtility.GetTextByQuality(task.Name, task.Quality);
        row.BtnUpSpeed.SetOnAduioClick(() => BtnEvt_FinishTask(true, task));
        row.BtnGetAward.SetOnAduioClick(() => BtnEvt_FinishTask(false, task));
        FreshTime(row);
    }

    static void FreshTime(TypeItemObj row)
    {
        if (row.FinishTime == 0)
            return;
        // Never below 0. The seconds are rounded down, so with 900 ms left the clock already shows
        // zero while the speed-up button stays; the award button takes over at exactly 0.
        var left = Math.Max(0, row.FinishTime - Now);
        row.TextLastTime.Value = TUtility.TimeSecondsToDayStr_LCD((int)(left / 1000));
        row.BtnUpSpeed.Object.SetActive(left > 0);
        row.BtnGetAward.Object.SetActive(left == 0);
        if (left > 0)
            return;
        // From now on the row is skipped each second, so the badge is set once and not again until
        // FreshTask gives a new time.
        row.FinishTime = 0;
        BadgeTips.SetBadgeView(row.BtnGetAward.Node);
    }

    protected override void Step()
    {
        if (!Clock.EachSecond || !IsOpened)
            return;
        foreach (var row in mTypeItemList)
            FreshTime(row);
        PullNewDay();
    }

    // ---- the end of a task

    void BtnEvt_FinishTask(bool useDiamond, PrestigeTask task) =>
        FinishTask(useDiamond, task, "灵石已满，无法继续获得，是否继续完成任务？", reply => Finished(reply, Player.GetLuck(), Fresh));

    /// <param name="goldIsFull">asked first when the gold would be lost</param>
    internal void FinishTask(bool useDiamond, PrestigeTask task, string goldIsFull, Action<S2C_FinishPrestigeTask> finished)
    {
        // With full gold the player confirms first. If diamonds are used too, the question about
        // the price follows as a second box.
        if (Player.IsFull(WealthType.Gold))
            Root.MessageBox.ShowInfo_HaveCancel(goldIsFull, Finish);
        else
            Finish();

        void Finish()
        {
            // Looked up only after the question was answered, since the item may have changed
            // while the box was open.
            if (State.GetPrestigeItem(task.Type) is not { } item)
                return;
            if (!useDiamond)
            {
                Send(item);
                return;
            }
            // Reckoned from the time left when the box opens; the same number is shown and then
            // checked against the purse.
            var cost = GameUtils.GetAccelerateCost(item.TaskStartTime + task.Time - Now);
            Root.MessageBox.ShowInfo_HaveCancel($"确定花费{cost}仙玉加速吗?", () =>
            {
                if (CanPay(WealthType.Diamond, cost))
                    Send(item);
            });
        }

        // The server is told the faction and the position of the task, not its table id.
        void Send(PrestigeItem item) =>
            Ask(MessageBridge.Instance.C2S_FinishPrestigeTask(useDiamond, task.Type, item.CurTaskPos), finished);
    }

    internal static void Finished(S2C_FinishPrestigeTask reply, int luck, Action fresh)
    {
        // The translated goods come from the reply, but gold and prestige are worked out here from
        // the task's table entry, with the luck the caller passes in. If the task is not in the
        // table no drops are shown, yet the redraw and the badges still follow.
        if (Table<PrestigeTask>.Get(reply.FinishTask) is { } task)
            LobbySceneMainUIMgr.Instance?.ShowDropInfo(
                [
                    .. reply.TranslateList,
                    GoodsDrop.CreateWealth(
                        WealthType.Gold,
                        GameUtils.GetPrestigeMoneyReward(task.Money, Player.Level, Player.IsVip(), luck)
                    ),
                    GoodsDrop.CreatePrestige(task.Type, task.Reward),
                ],
                "你完成了声望任务"
            );
        fresh();
        BadgeTips.FreshWindow(WinName.WindowBig_Activity);
        BadgeTips.FreshWindow(WinName.Window_PrestigeTask);
    }

    // ---- the next rank

    void BtnEvt_PrestigeLevelUp(PrestigeLevel rank)
    {
        // A faction without an item compares as false here and passes.
        if (State.GetPrestigeItem(rank.Type)?.CurTaskIdx > 0)
        {
            Tell("请先完成该宗门进行中的声望任务");
            return;
        }
        // the rank that is reached says whose tasks follow
        var next = PrestigeLevel.PrestigeLevelFetcher.GetPrestigeLevelByCopy(rank.Level + 1, rank.Type)?.NextSect ?? PrestigeType.Self;
        // A next rank that is missing counts as Self, like one that names no other faction, and
        // the request goes out at once. Any other faction replaces all the tasks, so the player is
        // asked first.
        if (next == PrestigeType.Self)
            CallBack_PrestigeLevelUp();
        else
            Root.MessageBox.ShowInfo_HaveCancel(
                $"升级后将会全部更换为{next.GetDesc(Player.MySect)}宗门任务，是否升级？",
                CallBack_PrestigeLevelUp
            );

        // The reply redraws just the row of the faction it names, not the whole window.
        void CallBack_PrestigeLevelUp() =>
            Ask<S2C_PrestigeLevelUp>(MessageBridge.Instance.C2S_PrestigeLevelUp(rank.Type), reply => FreshPrestige(reply.Type));
    }
}
