/*
 * Measures how long single steps of two contests take on a server with a thousand logged-in
 * players. Run spreads the players over levels and sects for the first contest, then gives all of
 * them the same level, enters them for the second and lets them fight in between its steps.
 * Longest moves a contest on by commands, so its calls must come in this order: each goes on where
 * the one before stopped.
 */
using System.Diagnostics;
using LocalServer;
using static ClientBench;

/// <summary>A thousand players are online while contests go on: how long the longest step keeps the server from answering.</summary>
public static class ContestBench
{
    const int Players = 1000;
    const int Most = 1000;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        using (var server = Server.Start(folder, Server.PackedContent, port: 0))
        {
            var lines = ServerBench.LogIn(server, Players);
            server.Do(() =>
            {
                foreach (var (i, hero) in server.Players.Index())
                {
                    // Levels run from 50 to 99 and sects from 1 to 6: player 57 gets level 57 and
                    // sect 4.
                    hero.Level = 50 + i % 50;
                    hero.Sect = (Sect.SectType)(1 + i % 6);
                }
            });
            foreach (var line in lines)
                _ = line.GetStream().CopyToAsync(Stream.Null); // they listen
            Tell("a step of a contest of 1000", Longest(server, "elite", 37), Most); // all moments of an edition

            server.Do(() =>
            {
                foreach (var hero in server.Players)
                    hero.Level = GameConstUtils.module_avatar_race;
            });
            server.Command("next avatar");
            foreach (var hero in server.Players.ToList())
                server.Command($"avatar {hero.Uid}");
            var slowest = Longest(server, "avatar", 2); // up to the fights for points
            foreach (var line in lines)
                line.GetStream()
                    .Write(
                        Framing.Request(
                            new C2S_EnterPVE { BattleType = BattleType.My_Auto_Battle, SceneType = PVESceneType.AvatarRacePoint }
                        )
                    );
            Thread.Sleep(3000); // until all have fought for points
            Tell("a step of 1000 avatars", Math.Max(slowest, Longest(server, "avatar", 14)), Most); // the rest of the edition
            foreach (var line in lines)
                line.Dispose();
        }
        Directory.Delete(folder, true);
    }

    static double Longest(Server server, string contest, int steps) =>
        Enumerable
            .Range(0, steps)
            .Max(_ =>
            {
                // Counts until Command returns, and the slowest of the steps is kept.
                var begun = Stopwatch.GetTimestamp();
                server.Command($"next {contest}");
                return Stopwatch.GetElapsedTime(begun).TotalMilliseconds;
            });
}
