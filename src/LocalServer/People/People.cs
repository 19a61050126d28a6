namespace LocalServer;

/// <summary>
/// The others, who share the world with the players: computed when somebody looks, the same whenever the same is asked,
/// and grown a little the next day.
/// Players come first; the more of them there are, the fewer of the others are about.
/// </summary>
public sealed class People
{
    /// <summary>So many players do not matter yet.</summary>
    const int Few = 8;

    /// <summary>With so many more the own realm has none of the others left.</summary>
    const int Enough = 160;
    const int MostKept = 16;

    /// <summary>How many players there were when the week began.</summary>
    [KeptAs("People.Census")]
    sealed class Census
    {
        public long Week;
        public int Players;
    }

    readonly Server server;
    readonly Dictionary<(long Hour, int Crowd), Person[]> kept = [];

    public PersonRow[] Rows { get; }
    public SayingRow[] Sayings { get; }

    /// <exception cref="IOException">a file is damaged</exception>
    public People(Server server, string folder)
    {
        this.server = server;
        (Rows, Sayings) = PeopleFiles.Read(folder, line => throw new IOException(line));
    }

    /// <summary>
    /// Players above the first levels who came in the seven days before this week: a contest goes by the number with
    /// which its edition began.
    /// </summary>
    public int Crowd
    {
        get
        {
            const int newcomers = 10;
            var census = server.Of<Census>();
            var now = server.Now;
            if (census.Week != Days.WeekOf(now))
            {
                census.Week = Days.WeekOf(now);
                census.Players = server.Players.Count(p => p.Level > newcomers && (p.Line != null || p.LastSeen > now - 7 * Days.Day));
            }
            return census.Players;
        }
    }

    /// <summary>Who is about in the hour of this time, in all realms.</summary>
    public IReadOnlyList<Person> At(long time) => At(time, Crowd);

    public IReadOnlyList<Person> At(long time, int crowd)
    {
        var hour = time / Days.Hour;
        if (kept.TryGetValue((hour, crowd), out var known))
            return known;
        if (kept.Count == MostKept)
            kept.Clear();
        var day = (hour * Days.Hour - server.Of<Entrance.World>().Origin) / (double)Days.Day;
        var weekday = Days.OfWeek(hour * Days.Hour);
        return kept[(hour, crowd)] = [
            .. Rows.Where(row => IsAbout(row, crowd)).Select(row => Person.At(row, day, weekday)).OfType<Person>(),
        ];
    }

    static bool IsAbout(PersonRow row, int crowd) =>
        row.Realm != Somebody.OwnRealm || Draw.Unit(row.Id, 77) >= (crowd - Few) / (double)Enough;

    [Command("people [DAY]   who is about, now or on that day of the world")]
    static string Tell(Server server, string[] words)
    {
        var time = words.Length > 0 ? server.Of<Entrance.World>().Origin + int.Parse(words[0]) * Days.Day : server.Now;
        return string.Join(
            '\n',
            server
                .People.At(time)
                .OrderBy(p => p.Realm)
                .ThenByDescending(p => p.Level)
                .GroupBy(p => p.Realm)
                .Select(realm =>
                    $"{Table<ServerSetting>.Get(realm.Key)?.Name}: {string.Join(' ', realm.Select(p => $"{p.Name} {p.Level}"))}"
                )
        );
    }

    /// <summary>One of those who are about now, in any realm.</summary>
    public Person? Find(int uid) => uid <= Person.FirstUid ? null : At(server.Now).FirstOrDefault(p => p.Uid == uid);
}

partial class Server
{
    public People People { get; }

    /// <summary>A player or one of the others, wherever a client names somebody by uid; none for who does not exist.</summary>
    public Somebody? Who(int uid) => (Somebody?)Find(uid) ?? People.Find(uid);

    /// <summary>
    /// All of this realm: players, then the others as they are at this time. A sort that keeps the order of equals has
    /// the players first.
    /// </summary>
    public IEnumerable<Somebody> Everybody(long? time = null) =>
        Players.Concat<Somebody>(People.At(time ?? Now).Where(p => p.Realm == Somebody.OwnRealm));
}
