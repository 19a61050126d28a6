/*
 * Measures two costs of a battle and prints each beside its limit through Tell. Run starts a
 * server in a temporary folder, points a headless client at it, waits for the Playing state and
 * enters the lobby. In that one client Read times the parsing of a report built from sample data,
 * then Play runs the sample battle and counts the frames that work longer than a thirtieth of a
 * second. Server and client are disposed before the folder is deleted.
 */
using System.Diagnostics;
using Client;
using Engine;
using LocalServer;
using static ClientBench;

/// <summary>A whole battle at normal speed on one core, and how long its report takes to read.</summary>
public static class BattleBench
{
    const int Actions = 500;
    const double Frame = 1000 / 30.0;

    /// <summary>A part of what is left of each frame: for the threads beside the game.</summary>
    const int Pause = 4;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        Log.Printed = false;
        App.Start("bench", folder, Server.PackedContent);
        using (var server = Server.Start(Path.Combine(folder, "server"), Server.PackedContent, port: 0))
        using (var host = new Headless { Pause = null })
        {
            AssetsLoader.ContentHost = server.Address;
            MainLauncher.Begin();
            host.Until(() => GameLauncher.CurLauncherState == GameLauncher.LauncherState.Playing, 1_000_000);
            Showcase.EnterLobby(host);
            Read();
            Play(host);
        }
        Directory.Delete(folder, true);
    }

    [System.Runtime.InteropServices.DllImport("libc")]
    static extern int clock_gettime(int clock, long[] time);

    /// <summary>What this thread has worked: a busy machine does not count.</summary>
    static double ThreadMs()
    {
        const int threadCpuTime = 3;
        var time = new long[2]; // seconds and nanoseconds
        // The platform test comes first, so libc is not called elsewhere. 2 seconds and
        // 500,000,000 nanoseconds give 2500 ms. Without the thread clock the wall clock is read,
        // and then waiting counts too.
        return OperatingSystem.IsLinux() && clock_gettime(threadCpuTime, time) == 0
            ? time[0] * 1e3 + time[1] / 1e6
            : Stopwatch.GetTimestamp() * 1e3 / Stopwatch.Frequency;
    }

    static void Read()
    {
        var battle = BattleMgr.Read(SampleBattle.Report())[0];
        var all = new BattleRecordStr { BattleIdx = battle.BattleIdx };
        // Whole copies are added, so the list may pass 500 and Take cuts it below; chunks of 200
        // then give entries of 200, 200 and 100 actions. The sample must hold at least one action
        // for the loop to end.
        while (all.ActionList.Count < Actions)
            all.ActionList.AddRange(battle.ActionList);
        byte[] report = [.. Entry(NetCode_S.EnterPVE, battle, BattleRecordStr.RecordType.ConstainStart)];
        foreach (var part in all.ActionList.Take(Actions).Chunk(200))
            report =
            [
                .. report,
                .. Entry(
                    NetCode_S.BattleLog,
                    new() { BattleIdx = battle.BattleIdx, ActionList = [.. part] },
                    BattleRecordStr.RecordType.OnlyAction
                ),
            ];
        report = [.. report, .. Entry(NetCode_S.BattleReport, battle, BattleRecordStr.RecordType.ContainEnd)];
        Tell(
            $"report of {Actions} actions is read",
            Enumerable.Range(0, 40).Select(_ => Time(() => BattleMgr.Read(report))).Order().ElementAt(20),
            5,
            more: $"{report.Length} bytes"
        );
    }

    static byte[] Entry(NetCode_S code, BattleRecordStr record, BattleRecordStr.RecordType type)
    {
        var w = new WireWriter();
        var number = (int)code;
        w.I16(ref number);
        record.Body(w, type);
        return w.ToArray();
    }

    static void Play(Headless host)
    {
        if (OperatingSystem.IsLinux() || OperatingSystem.IsWindows())
            Process.GetCurrentProcess().ProcessorAffinity = 1; // a bit for each core
        SampleBattle.Show();
        host.Frame(); // the window opens
        var frames = new List<double>();
        while (!host.Shows("EndTBtn"))
        {
            // Only the frame lies between the two readings; the sleep after it leaves the one core
            // to other threads and is not counted.
            var before = ThreadMs();
            host.Frame();
            frames.Add(ThreadMs() - before);
            Thread.Sleep(Pause);
        }
        // Gives the cores back, one bit for each: four cores make (1 << 4) - 1 = 15. The cap of 30
        // keeps the shift clear of the sign bit.
        if (OperatingSystem.IsLinux() || OperatingSystem.IsWindows())
            Process.GetCurrentProcess().ProcessorAffinity = (1 << Math.Min(30, Environment.ProcessorCount)) - 1;
        Tell(
            "dropped frames of a battle",
            frames.Count(ms => ms > Frame),
            0,
            "  ",
            $"{frames.Count} in all, the slowest {frames.Max():0.0} ms, the middle one {frames.Order().ElementAt(frames.Count / 2):0.0}, on average {frames.Average():0.0}"
        );
    }
}
