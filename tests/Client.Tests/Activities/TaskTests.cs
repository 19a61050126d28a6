/*
 * Feeds a TaskMgr with notices sent through the shared AppEvtMgr and checks which conditions they
 * meet, and which errors bad task lists cause. The test class is made anew for each test, so each
 * has its own bench, with GameClient set up before the test body runs and the bench disposed after
 * it.
 */
namespace Client.Tests;

public sealed class TaskTests : IDisposable
{
    readonly TestBench bench = new();

    public TaskTests() => bench.Add<GameClient>().Init();

    public void Dispose() => bench.Dispose();

    static void Happens(EvtType what, int much) => AppEvtMgr.Instance.SendNotice(new(what), much);

    [Fact]
    public void A_task_ends_once_when_all_its_conditions_are_met()
    {
        var tasks = new TaskMgr();
        tasks.Init(
            [7, 8],
            [(int)TaskStateType.Completing, (int)TaskStateType.Acceptable],
            [
                [],
                [],
            ]
        );
        var task = tasks.m_TaskData.GetTask(7)!;
        var over = 0;
        task.Register(id =>
        {
            over++;
            tasks.m_TaskData.TrySwitchState(TaskStateType.Finished, (int)id!);
        });
        var end = task.GetAskDataByState(TaskStateType.Finished)!;
        var gold = end.Add(new(EvtType.GetGold), 10);
        end.Add(new(EvtType.CurGold), 50);
        Happens(EvtType.GetGold, 4);
        Happens(EvtType.GetGold, 4);
        Happens(EvtType.CurGold, 49);
        Happens(EvtType.GetGold, 4);
        // GetGold adds up, 4 + 4 + 4 = 12, and isn't cut off at the 10 asked for. CurGold stands
        // at 49 of 50, so the task isn't over yet.
        Assert.Equal((12, true, 0), (gold.m_CurValue, gold.m_IsTrue, over));
        Happens(EvtType.CurGold, 60);
        Happens(EvtType.GetGold, 4);
        Happens(EvtType.CurGold, 60);
        // The first CurGold of 60 meets the last condition. The two notices after it must not call
        // the handler again.
        Assert.Equal(1, over);
        Assert.Null(tasks.m_TaskData.GetTask(8)!.GetAskDataByState(TaskStateType.Finished));
    }

    [Fact]
    public void Tasks_that_are_not_there_or_there_twice_are_told()
    {
        var tasks = new TaskMgr();
        tasks.Init(
            [7, 7, 9],
            [0, 0],
            [
                [],
                [],
            ]
        );
        Assert.Null(tasks.m_TaskData.GetTask(9));
        tasks.m_TaskData.TrySwitchState(TaskStateType.Finished, 9);
        // Three ids meet two states and two lists, hence 3 2 2. The second 7 is refused as a
        // duplicate, and 9 has no state, so it is never added: GetTask and TrySwitchState each
        // complain of it once.
        Assert.Equal(
            ["任务参数错误:3   2   2", "已存在此任务7    Inactive", "m_TaskDic不存在此任务   9", "m_TaskDic不存在此任务   9"],
            bench.TakeErrors()
        );
    }
}
