using System.Reflection;

namespace LocalServer;

/// <summary>Where contests are fought. It stands in the number of a battle.</summary>
public enum Field
{
    Elite = 1,
    Avatar,
    King,
    Cities,
    Champions,
    Children,
}

/// <summary>Two who fought without any player, and who of them has won: told as a battle when somebody wants to watch.</summary>
/// <param name="Won">the first one has</param>
public sealed record Meeting(PVESceneType Scene, Fighter One, Fighter Other, bool Won)
{
    /// <summary>What there is to tell, when it is known already.</summary>
    public IEnumerable<Packet>? Told { get; init; }
}

/// <summary>
/// Says who met in a battle of that field, null when it has not been fought: <c>static Meeting? Name(Server server, int
/// edition, int key)</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class MeetsAttribute(Field of) : Attribute
{
    public Field Field => of;
}

/// <summary>
/// Battles at a contest's hours, which nobody has to watch: <see cref="Fight"/> those with a player, <see cref="Wins"/>
/// for two of the others.
/// </summary>
public static class ContestBattles
{
    // 1, a digit for the field, three for the edition, five for the key
    const int First = 1_000_000_000;
    const int Fields = 100_000_000;
    const int Editions = 100_000;
    const int EditionsCounted = 1000;

    /// <summary>A number that says which battle it is.</summary>
    /// <param name="key">below 100000, as the field counts its battles</param>
    public static int Number(Field field, int edition, int key) => First + (int)field * Fields + edition % EditionsCounted * Editions + key;

    public static bool IsContest(int number) => number > First;

    // ---- who meets whom

    /// <summary>Who is so many levels ahead comes through the door with a lead of one.</summary>
    const int LevelsToLead = 30;

    /// <summary>The hall has a low door: somebody much stronger comes through it with a lead of at most two levels.</summary>
    public static (Fighter One, Fighter Other) Meet(Somebody one, Somebody other)
    {
        var lead = Math.Clamp((other.Level - one.Level) / LevelsToLead, -2, 2);
        // one of the others bends to a player; of two players, or two others, the higher one does
        var otherBends = (one is Player, other is Player) switch
        {
            (true, false) => true,
            (false, true) => false,
            _ => other.Level > one.Level,
        };
        return otherBends
            ? (Fighter.Of(one), Fighter.Of(other, Level(one.Level + lead)))
            : (Fighter.Of(one, Level(other.Level - lead)), Fighter.Of(other));
        static int Level(int level) => Math.Clamp(level, 1, GameConstUtils.max_level);
    }

    /// <summary>How far one of the others is ahead of another: for <see cref="Wins"/>. The door counts for them as well.</summary>
    public static double Lead(Person one, Person other, Field field, int edition, long day) =>
        ByLevel(one.Level - other.Level)
        + 2 * (one.Care - other.Care)
        + one.Form((long)field, edition, day)
        - other.Form((long)field, edition, day);

    /// <summary>What a lead in levels is worth among the others.</summary>
    public static double ByLevel(double ahead) => .35 * Math.Clamp(ahead / LevelsToLead, -2, 2);

    /// <summary>Whether the one who leads by so much wins this battle: always the same answer.</summary>
    public static bool Wins(double lead, Field field, int edition, int match, int battle = 0) =>
        Draw.Unit((long)field, edition, match, battle) < 1 / (1 + Math.Exp(-lead));

    // ---- with a player

    /// <summary>Battles of players, until the edition after theirs is over.</summary>
    [KeptAs("Contests.Records")]
    sealed class Records
    {
        public Dictionary<int, Record> Kept = [];
    }

    sealed class Record
    {
        public bool Won;
        public byte[] Report = [];
    }

    /// <summary>Whether the first one has won; null when no player was in it, or it has not been fought yet.</summary>
    public static bool? Result(Server server, int number) => server.Of<Records>().Kept.GetValueOrDefault(number)?.Won;

    /// <summary>Fought the first time that somebody asks; afterwards the result stands.</summary>
    /// <returns>whether the first one has won</returns>
    public static bool Fight(Server server, int number, PVESceneType scene, Func<(Fighter One, Fighter Other)> fighters)
    {
        if (Result(server, number) is { } known)
            return known;
        var (one, other) = fighters();
        var match = new Match(number, BattleType.My_Auto_Fight, scene, one, other);
        var told = match.Whole().ToList();
        Keep(server, number, match.Won, told);
        return match.Won;
    }

    /// <summary>One that has been fought, to be watched.</summary>
    public static void Keep(Server server, int number, bool won, IEnumerable<Packet> told)
    {
        var kept = server.Of<Records>().Kept;
        Forget(kept, number);
        kept[number] = new() { Report = Duels.Report(told), Won = won };
    }

    static void Forget(Dictionary<int, Record> kept, int newest)
    {
        foreach (var old in kept.Keys.Where(IsOld).ToList())
            kept.Remove(old);

        bool IsOld(int number)
        {
            var editionsAgo = (Edition(newest) - Edition(number) + EditionsCounted) % EditionsCounted;
            return number / Fields == newest / Fields && editionsAgo is > 1 and < EditionsCounted / 2;
        }
    }

    static int Edition(int number) => number % Fields / Editions;

    // ---- watched again

    static readonly Dictionary<Field, Func<Server, int, int, Meeting?>> meetings = Requests
        .Methods.Where(m => m.IsDefined(typeof(MeetsAttribute)))
        .ToDictionary(m => m.GetCustomAttribute<MeetsAttribute>()!.Field, m => m.CreateDelegate<Func<Server, int, int, Meeting?>>());

    static Contest CalendarOf(Field field) =>
        field switch
        {
            Field.Elite => Contest.Elite,
            Field.Avatar => Contest.Avatar,
            Field.King => Contest.King,
            _ => Contest.War,
        };

    /// <summary>The report of this battle; null when there was none.</summary>
    public static byte[]? Report(Server server, int number)
    {
        if (server.Of<Records>().Kept.TryGetValue(number, out var record))
            return record.Report;
        var field = (Field)(number % First / Fields);
        if (!meetings.TryGetValue(field, out var who))
            return null;
        var current = server.Clock(CalendarOf(field)).Edition.Number;
        var edition = current - (current - Edition(number) + EditionsCounted) % EditionsCounted;
        return edition > 0 && who(server, edition, number % Editions) is { } met
            ? Duels.Report(met.Told ?? Match.Decided(met.Won, number, BattleType.My_Auto_Fight, met.Scene, met.One, met.Other))
            : null;
    }
}
