/*
 * Measures how long answers take when a thousand connections ask at the same time. Run starts a
 * server on a temporary folder, logs the players in and prepares their heroes by commands; Play
 * then sends one request a second on its connection. The waits of all connections are merged and
 * sorted, and the figures are read from that one array.
 */
using System.Diagnostics;
using System.Net.Sockets;
using LocalServer;
using static ClientBench;

/// <summary>
/// A thousand players, each of whom asks for something once a second: how long they wait while time goes on and all is
/// saved.
/// </summary>
public static class ThousandBench
{
    const int Players = 1000;
    const int Seconds = 20;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        using (var server = Server.Start(folder, Server.PackedContent, port: 0))
        {
            var lines = ServerBench.LogIn(server, Players);
            foreach (var hero in server.Players.ToList())
            foreach (var command in (string[])["settle {0}", "level {0} 50", "dress {0}"])
                server.Command(string.Format(command, hero.Uid));
            var waits = Task.WhenAll(lines.Select(Play)).Result.SelectMany(w => w).Order().ToArray();
            // 1000 players with 20 waits each give 20000 entries, so this reads index 10000 and
            // the next figure index 19800.
            Tell("a thousand players wait", waits[waits.Length / 2], 5);
            Tell("one time in a hundred", waits[waits.Length * 99 / 100], 100, more: $"the longest {waits[^1]:0}");
            foreach (var line in lines)
                line.Dispose();
        }
        Directory.Delete(folder, true);
    }

    static async Task<List<double>> Play(TcpClient line, int number)
    {
        var waits = new List<double>();
        await Task.Delay(number); // not all at once
        using var second = new PeriodicTimer(TimeSpan.FromSeconds(1));
        // Ticks missed during a slow answer merge into one, so the next request then follows
        // without a pause.
        for (var i = 0; i < Seconds && await second.WaitForNextTickAsync(); i++)
        {
            var asked = Stopwatch.GetTimestamp();
            if (i % 5 == 4)
                await ServerBench.Ask<S2C_PullRank>(line, new C2S_PullRank { Type = (int)RankType.Level0 });
            else
                await ServerBench.Ask<S2C_PullInfo>(line, ServerBench.Pull(i));
            waits.Add(Stopwatch.GetElapsedTime(asked).TotalMilliseconds);
        }
        return waits;
    }
}
