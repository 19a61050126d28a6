/*
 * Drives the client's stress-test robots against the server of a TestGame. Orders builds the text
 * command, a fixed prefix followed by JSON, and AppBridge.DoAndirLog takes it in; the tests then
 * read the outcome from StressTestMgr.Instance. One test follows five robots from registration to
 * play until Remove sends them away, the other spoils a single setting and expects no robot and a
 * single error.
 */
using System.Collections.Concurrent;
using System.Text.Json;
using SeverStressTest;

namespace Client.Tests;

public sealed class RobotTests
{
    /// <summary>
    /// Pairs in others replace defaults of the same name. Values are boxed and serialized by their
    /// runtime type, so a JsonElement goes out as the very JSON it holds.
    /// </summary>
    static string Orders(TestGame game, params (string Name, object Value)[] others)
    {
        var all = new Dictionary<string, object>
        {
            ["PassportHost"] = "127.0.0.1",
            ["PassportPort"] = game.Server.PassportPort,
            ["Host"] = "127.0.0.1",
            ["Port"] = game.Server.Port,
            ["AccountPrefix"] = "robot",
            ["Password"] = "quietword5",
            ["RobotMax"] = 5,
            ["TimeDetla"] = 200,
            ["RepeatStepStartIndex"] = 5,
            ["StepList"] = (StressTestStepType[])
                [
                    StressTestStepType.PassportRegister,
                    StressTestStepType.PassportLogin,
                    StressTestStepType.LoginFormPassport,
                    StressTestStepType.CreateRole,
                    StressTestStepType.EnterGame,
                    StressTestStepType.EnterPVE,
                    StressTestStepType.PullInfoServerTest,
                ],
        };
        foreach (var (name, value) in others)
            all[name] = value;
        return "stressTesta" + JsonSerializer.Serialize(all);
    }

    [Fact]
    public void Robots_log_in_and_play_until_they_are_told_to_stop()
    {
        using var game = new TestGame();
        game.UntilLogin();
        var said = new ConcurrentQueue<string>();
        // Subscribed before the orders are given, so that the check for the password also covers
        // what is logged at the start.
        Basics.Log.Entry += Hear;
        AppBridge.DoAndirLog(Orders(game));
        var robots = StressTestMgr.Instance!;
        // The text has no closing bracket, so a count that has already run on from 5 to 51 matches
        // as well.
        game.Until(() => robots.Statistics().Contains($"[{nameof(NetCode_C.EnterPVE)},5"), "all fight");
        // Only what follows the heading for received messages is searched, because the same
        // statistics also list what was sent.
        game.Until(
            () => robots.Statistics().Split("各协议已接收数")[1].Contains($"[{nameof(NetCode_S.PullInfo)},5"),
            "all have been answered after it"
        );
        game.Until(() => game.Server.Do(() => game.Server.Online.Count()) == 5);
        // Nothing may follow the heading for server warnings.
        Assert.EndsWith("服务器警告数：\r\n\r\n", robots.Statistics());
        Assert.Contains("机器人数：    5", game.Read("StressTestMgr Text"));
        Assert.Contains("线程异常数：0", robots.Statistics());
        robots.Remove();
        game.Until(() => game.Server.Do(() => !game.Server.Online.Any()), "they have left");
        // The event is static and would otherwise keep the queue alive and filling after this
        // test.
        Basics.Log.Entry -= Hear;
        Assert.DoesNotContain(said, line => line.Contains("quietword5"));

        void Hear(Basics.LogEntry entry) => said.Enqueue(entry.Text);
    }

    /// <summary>
    /// The cases are a list without steps, a repeat from index 7 where the seven steps have indices
    /// 0 to 6, and text in place of a number.
    /// </summary>
    [Theory]
    [InlineData("StepList", "[]")]
    [InlineData("RepeatStepStartIndex", "7")]
    [InlineData("TimeDetla", "\"soon\"")]
    public void Orders_that_lead_nowhere_start_nobody(string name, string value)
    {
        using var game = new TestGame();
        game.UntilLogin();
        AppBridge.DoAndirLog(Orders(game, (name, JsonSerializer.Deserialize<JsonElement>(value))));
        Assert.Empty(StressTestMgr.Instance!.ThreadList);
        Assert.StartsWith("这不是压力测试的配置", game.TakeErrors().Single());
    }
}
