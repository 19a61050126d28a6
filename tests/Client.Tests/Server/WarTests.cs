using LocalServer;

namespace Client.Tests;

public class WarTests : ServerBench
{
    /// <summary>A cross role is worth about the same at any level, so that everybody can be of use to the realm.</summary>
    [Fact]
    public void A_newcomer_to_the_war_can_beat_a_veteran_and_a_role_outlives_a_restart()
    {
        using var player = RawPlayer.New(Server);
        Server.Command($"level {player.Uid} 71");
        Server.Command($"dress {player.Uid}");
        var wins = Server.Do(() =>
        {
            var hero = Server.Find(player.Uid)!;
            War.Save(hero, War.RoleOf(hero));
            var veteran = Server.People.At(Server.Now + 200 * 86_400_000L).MinBy(p => Math.Abs(p.Level - 320))!;
            return Enumerable.Range(0, 200).Count(i =>
            {
                var match = new Match(0, BattleType.My_Auto_Fight, PVESceneType.NpcToNpc, War.Fighter(hero), War.Fighter(veteran), dice: new(i));
                while (!match.IsOver) match.Fight();
                return match.Won;
            });
        });
        Assert.InRange(wins, 40, 160);

        var saved = Server.Do(() => War.Role(Server.Find(player.Uid)!)!.PromDic.ToArray());
        Restart();
        Assert.Equal(saved, Server.Do(() => War.Role(Server.Find(player.Uid)!)!.PromDic.ToArray()));
    }
}
