namespace Shared;

public sealed class PrestigeTaskItem : IWired
{
    public enum TaskState
    {
        None,
        Doing,
        Done,
    }

    /// <summary>The task's row.</summary>
    public int Idx;
    public TaskState State;

    public void Body(Wire w) => w.U8(ref State).I32(ref Idx);
}

/// <summary>The tasks that one faction offers.</summary>
public sealed class PrestigeItem : IWired
{
    public PrestigeLevel.PrestigeType prestigeType = PrestigeLevel.PrestigeType.Max;
    public int TaskNum;
    public int TaskFreeFreshNum;
    public PrestigeTaskItem[] TaskList = [];

    /// <summary>The running task: its start, its row, and its place in the list or -1.</summary>
    public long TaskStartTime;
    public int CurTaskIdx;
    public int CurTaskPos = -1;

    public void Body(Wire w)
    {
        w.U8(ref TaskNum).U8(ref prestigeType).U8(ref TaskFreeFreshNum).I64(ref TaskStartTime).Records(ref TaskList);
        if (!w.Reading)
            return;
        CurTaskPos = Array.FindLastIndex(TaskList, task => task.State == PrestigeTaskItem.TaskState.Doing);
        CurTaskIdx = CurTaskPos < 0 ? 0 : TaskList[CurTaskPos].Idx;
    }

    /// <summary>Below 0 when the player was entitled to more before.</summary>
    public int GetRemainFreeFresh(bool isVip) =>
        VipAdditionExt.getValueByVip(VipAddition.MAX_PRESTIGE_TASK_FREE_FRESH, isVip) - TaskFreeFreshNum;

    /// <summary>A running task whose time is up. Tasks that this client has no row for never are.</summary>
    public bool HasFinishedTask(long now) =>
        TaskList.Any(task =>
            task.State == PrestigeTaskItem.TaskState.Doing
            && Table<PrestigeTask>.Get(task.Idx) is { } row
            && now - TaskStartTime >= row.Time
        );
}
