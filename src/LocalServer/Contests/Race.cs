namespace LocalServer;

/// <summary>
/// One edition of a race, as far as its time has gone: <c>var race = Open(player)</c>. Players' deeds are kept;
/// whatever the others do follows from the edition and the time, so that it is reckoned once and then known.
/// </summary>
abstract class Race<TRace, TChampion>
    where TRace : Race<TRace, TChampion>, new()
    where TChampion : class
{
    /// <summary>Of whoever has asked last.</summary>
    protected ContestClock Clock { get; private set; } = null!;
    protected Edition Edition { get; private set; } = null!;
    public int Number => Edition.Number;
    protected Server Server => Clock.Server;
    protected long Now => Clock.Now;

    /// <summary>That edition; without a number the one that runs.</summary>
    protected static TRace Of(ContestClock clock, int? number = null)
    {
        const int most = 12;
        var edition = number is { } other ? clock.EditionOf(other) : clock.Edition;
        var known = clock.Server.Races;
        var race = known.GetValueOrDefault((clock.Contest, edition.Number)) as TRace;
        if (race == null || race.Now > clock.Now) // a command has turned the time back
        {
            if (known.Count >= most)
                known.Clear();
            known[(clock.Contest, edition.Number)] = race = new();
        }
        race.Clock = clock;
        race.Edition = edition;
        return race;
    }

    // ---- who takes part

    protected static Hero StandIn => Table<Hero>.Get(GameConstUtils.id_sect_race_default_hero)!;

    /// <summary>Null for a place that nobody fills, and for who has left the world: somebody stands in for both.</summary>
    protected virtual Somebody? Who(int uid) => Clock.Who(uid, Now, Number);

    protected string NameOf(int uid) => Who(uid)?.Name ?? StandIn.Name;

    // ---- who has won

    protected virtual bool IsDecided => Number > 0 && Now >= Edition.Battles[^1];
    protected int LastDecided => IsDecided ? Number : Math.Max(0, Number - 1);

    /// <summary>The winners of all editions from the first one on, as they are kept.</summary>
    protected abstract List<TChampion> Champions { get; }

    /// <summary>The winner of this one, as he is kept.</summary>
    protected abstract TChampion Crown();

    /// <summary>Notes who has won since somebody last looked.</summary>
    /// <returns>all up to this edition</returns>
    protected List<TChampion> Decide()
    {
        while (Champions.Count < LastDecided)
            Champions.Add(Of(Clock, Champions.Count + 1).Crown());
        return Champions[..LastDecided];
    }

    public TChampion? Champion => IsDecided ? Decide()[^1] : null;

    // ---- what players are told

    protected long NextBattle => Clock.OnWire(Edition.Battles.Where(b => b > Now).DefaultIfEmpty(Edition.Ends).First());
    protected long NextMidnight => Clock.OnWire(Days.NextMidnight(Now));

    /// <summary>The summary, and what the running stage's window shows.</summary>
    protected abstract void Tell(Player player);

    protected void TellAll(int level)
    {
        foreach (var player in Server.Online.Where(p => p.Level >= level).ToList())
            Tell(player);
    }
}

/// <summary>What has been reckoned for a round or a minute, until the next one.</summary>
sealed class Reckoned<T>
    where T : class
{
    long time;
    T? value;

    public T At(long time, Func<T> reckon)
    {
        if (value != null && this.time == time)
            return value;
        value = reckon();
        this.time = time;
        return value;
    }

    public void Forget() => value = null;
}

partial class Server
{
    /// <summary>Editions of races that somebody has asked for. All that they know can be reckoned again.</summary>
    internal readonly Dictionary<(Contest, int), object> Races = [];
}
