/*
 * Times the request for a ranking over a real connection, from sending it to having read the
 * reply. One player logs in, a first series is thrown away, and two more are printed: one with the
 * clock left alone, one with the server's clock moved before each request.
 */
using System.Diagnostics;
using LocalServer;
using static ClientBench;

/// <summary>How long a player waits for a ranking of everybody, the way there and back included.</summary>
public static class PeopleBench
{
    const int Times = 200;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        using (var server = Server.Start(folder, Server.PackedContent, port: 0))
        {
            using var player = ServerBench.LogIn(server, "player001").Result;
            var day = DateTime.Today.AddDays(30);
            double Ask(RankType type)
            {
                var asked = Stopwatch.GetTimestamp();
                ServerBench.Ask<S2C_PullRank>(player, new C2S_PullRank { Type = (int)type }).Wait();
                return Stopwatch.GetElapsedTime(asked).TotalMilliseconds;
            }
            double Middle(Action before) =>
                Enumerable
                    .Range(0, Times)
                    .Select(i =>
                    {
                        // Runs before Ask starts its clock, so the command is not in the time.
                        before();
                        return Ask(i % 2 == 0 ? RankType.Level0 : RankType.Gold1);
                    })
                    .Order()
                    .ElementAt(Times / 2);
            Middle(() => { }); // until it is compiled
            Tell("a whole ranking", Middle(() => { }), 2);
            // The day variable keeps its value between calls, so each of the 200 requests falls an
            // hour after the last.
            Tell("the first one of an hour", Middle(() => server.Command($"clock {day = day.AddHours(1):yyyy-MM-ddTHH:mm}")), 2);
        }
        Directory.Delete(folder, true);
    }
}
