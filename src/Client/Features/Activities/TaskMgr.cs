/*
 * Keeps client-side tasks grouped by state and reports when the conditions for another state are
 * met. TaskMgr.Init builds a TaskDataMgr, which files each task under its state and also indexes
 * the state by id. News travels upward: the event bus calls a DemandHandler, which wakes its
 * DemandData on first becoming true; once that whole list holds, TaskDataBase hands its id to the
 * registered callbacks. Nothing switches the state by itself, so a callback has to call
 * TrySwitchState. Register it before adding conditions, since one may be answered while it is
 * being added.
 */
namespace Client;

/// <summary>
/// Init casts plain integers to these values, so their order matters: 3 means Completing and 4
/// means Finished.
/// </summary>
public enum TaskStateType
{
    Inactive,
    Unacceptable,
    Acceptable,
    Completing,
    Finished,
    Rewarded,
    Rejected,
}

public enum TaskType
{
    Newer,
    Daily,
    MainLine,
    Branch,
}

/// <summary>
/// Tasks of the client's own, for logic that brings some: the state of each, and the conditions that lead to another one.
/// <code>
/// var tasks = new TaskMgr();
/// tasks.Init([7], [(int)TaskStateType.Completing], [[]]);
/// var task = tasks.m_TaskData.GetTask(7)!;
/// task.Register(_ => tasks.m_TaskData.TrySwitchState(TaskStateType.Finished, 7));
/// task.GetAskDataByState(TaskStateType.Finished)!.Add(new(EvtType.OpenWin, nameof(WinName.Window_Mail)), 1);
/// </code>
/// </summary>
public sealed class TaskMgr
{
    public TaskDataMgr m_TaskData { get; private set; } = null!;

    public void Init(int[]? taskIDs, int[] taskStates, List<int[]> askParam) => m_TaskData = new(taskIDs, taskStates, askParam);
}

/// <summary>Callbacks with one argument, called in the order in which they came.</summary>
public abstract class TrueHandler
{
    protected Action<object?>? m_TrueDeleg;

    /// <summary>
    /// On a DemandData this also drops the link to its task, which the constructor registered as
    /// the first callback.
    /// </summary>
    public virtual void Clear() => m_TrueDeleg = null;

    public virtual void Register(Action<object?> callback) => m_TrueDeleg += callback;

    public abstract void Handle(object? val);
}

/// <summary>The tasks by their states.</summary>
public sealed class TaskDataMgr
{
    readonly Dictionary<TaskStateType, Dictionary<int, TaskDataBase>> m_TaskDataDict = Enum.GetValues<TaskStateType>()
        .ToDictionary(s => s, _ => new Dictionary<int, TaskDataBase>());
    readonly Dictionary<int, TaskStateType> m_TaskDict = [];

    /// <param name="askParam">one for each task, read by nobody</param>
    public TaskDataMgr(int[]? ids, int[] states, List<int[]> askParam)
    {
        if (ids == null)
            return;
        // A mismatch is only logged. Zip then stops at the shortest list, so three ids with two
        // states give two tasks, and a short askParam cuts the tasks off too.
        if (ids.Length != states.Length || ids.Length != askParam.Count)
            TDebug.LogErrorFormat("任务参数错误:{0}   {1}   {2}", ids.Length, states.Length, askParam.Count);
        foreach (var (id, state, _) in ids.Zip(states, askParam))
            AddTaskInDic(new(id, (TaskStateType)state), (TaskStateType)state);
    }

    public void AddTaskInDic(TaskDataBase task, TaskStateType state)
    {
        if (!m_TaskDataDict[state].TryAdd(task.m_Id, task) || !m_TaskDict.TryAdd(task.m_Id, state))
            TDebug.LogErrorFormat("已存在此任务{0}    {1}", task.m_Id, state);
    }

    public void RemoveTaskInDic(int id, TaskStateType state)
    {
        if (!m_TaskDataDict[state].Remove(id))
            TDebug.LogErrorFormat("m_TaskDataDic不存在此任务{0}    {1}", state, id);
        if (!m_TaskDict.Remove(id))
            TDebug.LogErrorFormat("m_TaskDict不存在此任务{0}    {1}", state, id);
    }

    public TaskDataBase? GetTask(int id)
    {
        if (m_TaskDict.TryGetValue(id, out var state))
            return m_TaskDataDict[state].GetValueOrDefault(id);
        TDebug.LogErrorFormat("m_TaskDic不存在此任务   {0}", id);
        return null;
    }

    public void TrySwitchState(TaskStateType toState, int id)
    {
        // GetTask has already found the id in m_TaskDict, so the indexer cannot throw here.
        // Switching to the present state does nothing.
        if (GetTask(id) is not { } task || m_TaskDict[id] is var state && state == toState)
            return;
        // Removal comes first because AddTaskInDic refuses an id that m_TaskDict still holds.
        RemoveTaskInDic(id, state);
        AddTaskInDic(task, toState);
    }
}

/// <summary>A task. Its callbacks hear its id when all that leads to another state is true.</summary>
public sealed class TaskDataBase : TrueHandler
{
    public readonly int m_Id;
    public readonly string m_Name;
    public readonly TaskType m_Type = TaskType.Branch;

    /// <summary>In which it began.</summary>
    public readonly TaskStateType m_State;
    readonly Dictionary<TaskStateType, DemandData> m_DemandDict = [];

    public TaskDataBase(int id, TaskStateType state)
    {
        m_Id = id;
        m_Name = $"任务名字{id}";
        m_State = state;
        InitDemand(state);
    }

    public void InitDemand(TaskStateType curState)
    {
        m_DemandDict.Clear();
        TaskStateType[] aims = curState switch
        {
            TaskStateType.Inactive => [TaskStateType.Unacceptable],
            TaskStateType.Completing => [TaskStateType.Finished, TaskStateType.Rejected],
            TaskStateType.Finished => [TaskStateType.Finished],
            _ => [],
        };
        foreach (var aim in aims)
            m_DemandDict[aim] = new(Handle);
    }

    /// <summary>
    /// Null when the state given to the last InitDemand has no such aim; Acceptable, for example,
    /// leads nowhere and has no conditions.
    /// </summary>
    public DemandData? GetAskDataByState(TaskStateType state) => m_DemandDict.GetValueOrDefault(state);

    public override void Handle(object? val)
    {
        // The demand is compared by reference, so one left over from before another InitDemand is
        // logged instead of being passed on to the callbacks.
        if (val is DemandData demand && m_DemandDict.ContainsValue(demand))
            m_TrueDeleg?.Invoke(m_Id);
        else
            TDebug.LogErrorFormat("{0}task's demand is error", m_Id);
    }
}

/// <summary>The conditions of one other state.</summary>
public sealed class DemandData : TrueHandler
{
    public readonly List<DemandHandler> m_DemandList = [];

    public DemandData(Action<object?> callback) => Register(callback);

    public DemandHandler Add(EvtItemData evt, int aim, int current = 0)
    {
        var demand = new DemandHandler(evt, aim, () => Handle(null), current);
        // The condition joins the list before it listens. If the bus answers during Register,
        // Handle then judges a list that includes it.
        m_DemandList.Add(demand);
        demand.Register();
        return demand;
    }

    public override void Handle(object? val)
    {
        if (m_DemandList.TrueForAll(d => d.m_IsTrue))
            m_TrueDeleg?.Invoke(this);
    }
}

/// <summary>One condition: it listens until it is met.</summary>
public sealed class DemandHandler(EvtItemData evt, int aimValue, Action? callback, int curValue) : EvtHandler(evt)
{
    public int m_CurValue { get; private set; } = curValue;
    /// <summary>
    /// Starts false even when the initial value already reaches the aim, because only an event
    /// triggers the check.
    /// </summary>
    public bool m_IsTrue { get; private set; }

    public override void Register() => AppEvtMgr.Instance.Register(m_EvtType, this, Hear, needRequest: true);

    public override void Remove() => AppEvtMgr.Instance.RemoveByListenerType(m_EvtType, this);

    /// <summary>The bus tells of an event once; asked again at once it would answer for ever.</summary>
    void Hear(object? payload)
    {
        Handle(payload);
        if (!m_IsTrue)
            AppEvtMgr.Instance.Register(m_EvtType, this, Hear, needRequest: false);
    }

    public override void Handle(object? payload)
    {
        // Only the change from false to true calls back. A payload that is not an int counts as 0.
        var before = m_IsTrue;
        if (FreshAndCheckTrue(payload as int? ?? 0) && !before)
            callback?.Invoke();
    }

    public bool FreshAndCheckTrue(int val)
    {
        var type = m_EvtType.EventType.GetTrueType();
        // Number replaces the value and Delta adds to it: with an aim of 3, Delta events of 1 and
        // 2 give 1, then 3, which meets it. Other types set 1, and Once is met whatever the aim.
        m_CurValue = type switch
        {
            DemandTrueType.Number => val,
            DemandTrueType.Delta => m_CurValue + val,
            _ => 1,
        };
        return m_IsTrue = type == DemandTrueType.Once || m_CurValue >= aimValue;
    }
}
