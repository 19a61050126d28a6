using System.Diagnostics;
using Client;
using LocalServer;
using static ClientBench;

/// <summary>A thousand players are online while the elite race goes on: how long its longest step keeps the server from answering.</summary>
public static class ContestBench
{
    const int Players = 1000, Steps = 37, Most = 1000;   // all moments of an edition

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        using (var server = Server.Start(folder, Server.PackedContent, port: 0))
        {
            var lines = Enumerable.Range(0, Players).Chunk(100).SelectMany(some => Task.WhenAll(some.Select(i => ServerBench.LogIn(server, $"player{i:0000}"))).Result).ToList();
            server.Do(() => { foreach (var (i, hero) in server.Players.Index()) (hero.Level, hero.Sect) = (50 + i % 50, (Sect.SectType)(1 + i % 6)); });
            foreach (var line in lines) _ = line.GetStream().CopyToAsync(Stream.Null);   // they listen
            Tell("a step of a contest of 1000", Enumerable.Range(0, Steps).Max(_ =>
            {
                var begun = Stopwatch.GetTimestamp();
                server.Command("next elite");
                return Stopwatch.GetElapsedTime(begun).TotalMilliseconds;
            }), Most);
            foreach (var line in lines) line.Dispose();
        }
        Directory.Delete(folder, true);
    }
}
