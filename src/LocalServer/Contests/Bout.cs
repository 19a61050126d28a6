using BreakoutHistory = Shared.RaceBreakoutGroup.BreakoutHistory;

namespace LocalServer;

/// <summary>
/// A battle at a contest's hour, whoever meets in it: players, the others, or chairs that nobody fills.
/// <see cref="Won"/> always gives the same answer; ask only once its time has come.
/// </summary>
/// <param name="Key">as the field counts its battles; the last digit is that of the battle within its match</param>
/// <param name="One">a uid, below 0 an empty chair</param>
readonly record struct Bout(Field Field, int Edition, int Key, PVESceneType Scene, int One, int Other, long Time)
{
    public int Number => ContestBattles.Number(Field, Edition, Key);

    /// <summary>Whether the first one wins. A player's battle is fought the first time that somebody asks.</summary>
    /// <param name="arm">what a player has prepared for it</param>
    public bool Won(ContestClock clock, Func<Fighter, Fighter>? arm = null)
    {
        if (ContestBattles.Result(clock.Server, Number) is { } known)
            return known; // also when somebody has left the world since
        var one = clock.Who(One, Time, Edition);
        var other = clock.Who(Other, Time, Edition);
        if (one == null || other == null)
            return other == null; // an empty chair loses
        if (one is Person first && other is Person second)
            return ContestBattles.Wins(
                ContestBattles.Lead(first, second, Field, Edition, Days.Of(Time)),
                Field,
                Edition,
                Key / 10,
                Key % 10
            );
        return ContestBattles.Fight(clock.Server, Number, Scene, () =>
        {
            var (a, b) = ContestBattles.Meet(one, other);
            return arm == null ? (a, b) : (arm(a), arm(b));
        });
    }

    /// <summary>The battles of one match between the same two.</summary>
    /// <param name="key">of the first one</param>
    /// <param name="times">when each is fought</param>
    public static Bout[] Match(Field field, int edition, int key, PVESceneType scene, int one, int other, IEnumerable<long> times) =>
        [.. times.Select((time, battle) => new Bout(field, edition, key + battle, scene, one, other, time))];

    /// <summary>As it can be watched, when there was no player in it.</summary>
    public Meeting Told(ContestClock clock)
    {
        var one = clock.Who(One, Time, Edition);
        var other = clock.Who(Other, Time, Edition);
        var (a, b) = one != null && other != null ? ContestBattles.Meet(one, other) : (Or(one), Or(other));
        return new(Scene, a, b, Won(clock));
        static Fighter Or(Somebody? who) => who != null ? Fighter.Of(who) : Fighter.Of(GameConstUtils.id_sect_race_default_hero);
    }

    /// <summary>The battles of one match that have been fought.</summary>
    public static BreakoutHistory History(ContestClock clock, IReadOnlyList<Bout> match, Func<Fighter, Fighter>? arm = null) =>
        new()
        {
            PlayerUid0 = match[0].One,
            PlayerUid1 = match[0].Other,
            ResultList =
            [
                .. match
                    .Where(b => b.Time <= clock.Now)
                    .Select(b => new RaceBreakoutGroup.BreakoutResultElement
                    {
                        BattleIdx = b.Number,
                        WinUid = b.Won(clock, arm) ? b.One : b.Other,
                    }),
            ],
        };
}

/// <summary>Challenges whose battles are only told as won or lost.</summary>
static class Challenges
{
    const int Battles = 3;

    /// <summary>All battles of a match through the low door, none of which is shown.</summary>
    /// <param name="other">null where nobody stands: then the way is free</param>
    /// <param name="arm">what a player has prepared for it</param>
    /// <param name="begins">whether the player has the first move of a battle, counted from 0; always without it</param>
    public static bool[] Challenge(this Player player, Somebody? other, Func<Fighter, Fighter>? arm = null, Func<int, bool>? begins = null)
    {
        var battles = new bool[Battles];
        if (other == null)
        {
            Array.Fill(battles, true);
            return battles;
        }
        for (var battle = 0; battle < Battles; battle++)
        {
            var (own, foe) = ContestBattles.Meet(player, other);
            if (arm != null)
                (own, foe) = (arm(own), arm(foe));
            var type = begins?.Invoke(battle) == false ? BattleType.Enemy_Auto_Fight : BattleType.My_Auto_Fight;
            var match = new Match(0, type, PVESceneType.RaceSectActivity, own, foe, battle, true);
            while (!match.IsOver)
                match.Fight();
            battles[battle] = match.Won;
        }
        if (other is Person)
            Talk.Fought(player, battles.IsWon());
        return battles;
    }

    public static bool IsWon(this bool[] battles) => battles.Count(won => won) > battles.Length / 2;

    /// <summary>As clients are told: a bit for each battle that was won.</summary>
    public static int Bits(this bool[] battles) => battles.Select((won, battle) => won ? 1 << battle : 0).Sum();
}
