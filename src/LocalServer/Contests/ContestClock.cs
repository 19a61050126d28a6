using System.Collections.Frozen;
using System.Reflection;

namespace LocalServer;

/// <summary>
/// Called when a stage, a round of battles or a midnight of that contest has passed, and once after the server's start:
/// <c>static void Name(Server server)</c>.
/// Fights what is due, and sends the contest's summary with the running stage's pages to those online to whom it is
/// open: a client asks only when its own times run out.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
sealed class TurnsAttribute(Contest contest) : Attribute
{
    public Contest Contest => contest;
}

/// <summary>
/// Where a contest stands: all of it follows from the time and a shift that commands make. Ask <see cref="Server.Clock"/> for it each time.
/// Times are the contest's own unless they are <see cref="OnWire"/>.
/// </summary>
public sealed class ContestClock
{
    [KeptAs("Contests.Clocks")]
    internal sealed class Clocks
    {
        public Dictionary<Contest, Clock> All = [];
    }

    internal sealed class Clock
    {
        public long Shift;

        /// <summary>How many players there were when an edition began; the oldest are forgotten.</summary>
        public Dictionary<int, int> Crowds = [];

        /// <summary>Up to when everything has been told since this start.</summary>
        internal long Turned;

        /// <summary>When the next thing happens.</summary>
        internal long Due;

        internal bool IsDue(long now) => now + Shift < Turned || now + Shift >= Due;
    }

    readonly Server server;
    readonly Clock kept;

    internal ContestClock(Server server, Contest contest)
    {
        var all = server.Of<Clocks>().All;
        if (!all.TryGetValue(contest, out var known))
            all[contest] = known = new();
        this.server = server;
        Contest = contest;
        kept = known;
        Now = server.Now + kept.Shift;
        Edition = Running(Now);
        if (!kept.Crowds.ContainsKey(Edition.Number))
            Count();
    }

    /// <summary>With the first who asks in an edition: it goes on with that number of players.</summary>
    void Count()
    {
        kept.Crowds[Edition.Number] = server.People.Crowd;
        foreach (var old in kept.Crowds.Keys.Where(number => number < Edition.Number - 2).ToList())
            kept.Crowds.Remove(old);
    }

    public Contest Contest { get; }
    public long Now { get; }

    /// <summary>The one that runs; before the first one a number 0 without stages.</summary>
    public Edition Edition { get; }
    public int Stage => Edition.StageAt(Now);
    public long NextMoment => Edition.Moments.Where(m => m > Now).Min();

    /// <summary>Of the week in which the world began, 0:00.</summary>
    public long Monday => Days.Monday(server.Of<Entrance.World>().Origin);

    public Edition EditionOf(int number) => Calendar.Of(Contest, number, Monday);

    Edition Running(long time)
    {
        var first = EditionOf(1);
        if (time < first.Begins)
            return new(0, Monday, first.Begins, [], []);
        var number = (int)((time - first.Begins) / (EditionOf(3).Begins - EditionOf(2).Begins)) + 1;
        // the very first one may be longer than the others
        while (EditionOf(number).Begins > time)
            number--;
        while (EditionOf(number).Ends <= time)
            number++;
        return EditionOf(number);
    }

    /// <summary>As clients are told it.</summary>
    public long OnWire(long time) => time - kept.Shift;

    /// <summary>The others at a time of this edition, all realms: as many as there were when it began.</summary>
    public IReadOnlyList<Person> People(long time) => People(time, Edition.Number);

    public IReadOnlyList<Person> People(long time, int edition) => server.People.At(time, kept.Crowds.GetValueOrDefault(edition));

    public Server Server => server;

    /// <summary>
    /// A player as he is now, or one of the others as of that time; null for an empty chair, and for who has left the
    /// world.
    /// </summary>
    public Somebody? Who(int uid, long time, int edition) =>
        uid > Person.FirstUid ? People(time, edition).FirstOrDefault(p => p.Uid == uid) : server.Find(uid);

    // ---- time goes on

    static readonly FrozenDictionary<Contest, Action<Server>[]> turns = Requests
        .Methods.SelectMany(m => m.GetCustomAttributes<TurnsAttribute>().Select(a => (a.Contest, Call: m.CreateDelegate<Action<Server>>())))
        .GroupBy(t => t.Contest, t => t.Call)
        .ToFrozenDictionary(g => g.Key, g => g.ToArray());

    /// <summary>Tells the features when something has passed since the last time.</summary>
    internal void Turn()
    {
        if (!kept.IsDue(server.Now))
            return;
        kept.Turned = Now;
        kept.Due = Math.Min(NextMoment, Days.NextMidnight(Now));
        foreach (var turn in turns.GetValueOrDefault(Contest) ?? [])
            turn(server);
    }

    // ---- commands

    static ContestClock Named(Server server, string name) =>
        server.Clock(
            Enum.TryParse(name, ignoreCase: true, out Contest contest) && Enum.IsDefined(contest)
                ? contest
                : throw new ArgumentException($"contests: {string.Join(' ', Enum.GetNames<Contest>()).ToLowerInvariant()}")
        );

    [Command("next CONTEST [TIMES]   moves it on to its next stage or round of battles")]
    static string Next(Server server, string[] words)
    {
        for (var times = words.Length > 1 ? int.Parse(words[1]) : 1; times > 0; times--)
        {
            var clock = Named(server, words[0]);
            clock.kept.Shift += clock.NextMoment - clock.Now;
            server.Clock(clock.Contest).Turn();
        }
        return Named(server, words[0]).ToString();
    }

    [Command("calendar CONTEST   takes it back to the server's time")]
    static string Unshift(Server server, string[] words)
    {
        var clock = Named(server, words[0]);
        clock.kept.Shift = 0;
        server.Clock(clock.Contest).Turn();
        return server.Clock(clock.Contest).ToString();
    }

    [Command("contests   where each one stands")]
    static string Tell(Server server, string[] words) => string.Join('\n', Enum.GetValues<Contest>().Select(server.Clock));

    public override string ToString() =>
        $"{Contest.ToString().ToLowerInvariant(), -7} edition {Edition.Number}, stage {Stage}, next {Days.Text(NextMoment)}{(kept.Shift == 0 ? "" : $", {TimeSpan.FromMilliseconds(kept.Shift):d\\.hh\\:mm} ahead")}";
}

partial class Server
{
    public ContestClock Clock(Contest contest) => new(this, contest);

    void TurnContests()
    {
        var clocks = Of<ContestClock.Clocks>().All;
        foreach (var contest in Enum.GetValues<Contest>())
            try
            {
                if (clocks.GetValueOrDefault(contest)?.IsDue(Now) != false)
                    Clock(contest).Turn();
            }
            catch (Exception e)
            {
                Log.Failure(e); // the others go on
            }
    }
}
