using LocalServer;

namespace Client.Tests;

/// <summary>What many tests do with heroes, contests and the time.</summary>
static class ServerSteps
{
    /// <summary>A hero with a name and a sect, whom others can meet.</summary>
    public static void BecomeKnown(this Player hero, int level) =>
        (hero.Name, hero.IsNamed, hero.Level, hero.Sect) = ("沈听松", true, level, Sect.SectType.QingYun);

    /// <summary>Nobody stands a chance against this one.</summary>
    /// <param name="level">by itself one at which every contest is open</param>
    public static void BecomeChampion(this Player hero, int level = 200)
    {
        hero.BecomeKnown(level);
        hero.Strengthen(1_000_000);
    }

    /// <summary>With the role in the war of the realms that somebody gets who does not choose.</summary>
    public static void JoinWar(this Player hero) => War.Save(hero, War.RoleOf(hero));

    /// <summary>As if pills had given so much attack and life.</summary>
    public static void Strengthen(this Player hero, int by)
    {
        foreach (var pill in Table<Item>.Rows.Values.Where(item => item.EffectType == Item.ItemEffectType.AddProm))
            if ((PromType)pill.EffectMisc[0] is PromType.Attack or PromType.Hp)
                hero.Eaten[pill.Idx] = by / pill.EffectMisc[1];
    }

    /// <summary>In a battle that runs by itself.</summary>
    public static bool Beats(this Fighter one, Fighter other, Random dice)
    {
        var match = new Match(0, BattleType.My_Auto_Fight, PVESceneType.NpcToNpc, one, other, dice: dice);
        while (!match.IsOver)
            match.Fight();
        return match.Won;
    }

    /// <summary>0:00 on the Monday of that week of the world, the first of which is 1.</summary>
    public static long Monday(this Server server, int week) => server.Do(() => server.Clock(Contest.War).EditionOf(week).Begins);

    /// <summary>Moves a contest on until it stands at that stage, and in that edition if one is named.</summary>
    public static void LeadTo(this Server server, Contest contest, int stage, int? edition = null)
    {
        for (var moves = 0; !IsThere(); moves++)
        {
            Assert.True(moves < 200, $"{contest} does not come to stage {stage}");
            server.Command($"next {contest}");
        }

        bool IsThere() =>
            server.Do(() =>
                server.Clock(contest) is var clock && clock.Stage == stage && clock.Edition.Number == (edition ?? clock.Edition.Number)
            );
    }

    /// <summary>Noon, so many days from now.</summary>
    public static void TurnToNoon(this Server server, int days) =>
        server.Command(
            $"clock {DateTimeOffset.FromUnixTimeMilliseconds(server.Now).ToOffset(TimeSpan.FromHours(8)).AddDays(days):yyyy-MM-dd}T12:00"
        );
}
