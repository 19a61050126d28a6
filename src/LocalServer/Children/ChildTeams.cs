using Team = System.Collections.Generic.OrderedDictionary<int, Shared.ChildTowerData>;

namespace LocalServer;

/// <summary>Children who fight one after the other, by their places: each as hurt as the battle before has left it.</summary>
static class ChildTeams
{
    /// <summary>Whom children of that level meet; there is somebody for each ten.</summary>
    public static Fighter Opponent(int level) => Fighter.Of(1201020000 + level / 10 * 10);

    /// <summary>Nobody stands in two places.</summary>
    public static void Place(this Team team, int place, ChildData child)
    {
        if (team.Values.Any(member => member.Id == child.Idx))
            throw Refusal.Wrong;
        team[place] = new()
        {
            Id = child.Idx,
            Hp = Fighter.Rested,
            Mp = Fighter.Rested,
        };
    }

    public static void Rest(this Team team)
    {
        foreach (var member in team.Values)
        {
            member.Hp = Fighter.Rested;
            member.Mp = Fighter.Rested;
        }
    }

    /// <summary>All of them rested, the vanguard first.</summary>
    public static Fighter[] Fighters(this Player player, Team team) => [.. player.LineUp(team).Select(child => child.Fighter)];

    static IEnumerable<(ChildTowerData Member, Fighter Fighter)> LineUp(this Player player, Team team) =>
        team.OrderBy(place => place.Key).Select(place => (place.Value, player.Fighter(player.Child(place.Value.Id))));

    /// <summary>Those who can still fight, as they are. After the battle <see cref="Keep"/> what it has done to them.</summary>
    public static (ChildTowerData Member, Fighter Fighter)[] Standing(this Player player, Team team)
    {
        var standing = player.LineUp(team).Where(child => child.Member.Hp > 0).ToArray();
        if (standing.Length == 0)
            throw Refusal.Wrong;
        foreach (var (member, fighter) in standing)
        {
            fighter.Hp = member.Hp;
            fighter.Mp = member.Mp;
        }
        return standing;
    }

    public static void Keep(this (ChildTowerData Member, Fighter Fighter)[] standing)
    {
        foreach (var (member, fighter) in standing)
        {
            member.Hp = fighter.Hp;
            member.Mp = fighter.Mp;
        }
    }
}
