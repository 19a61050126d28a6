namespace LocalServer;

/// <summary>What has a calendar of its own.</summary>
public enum Contest
{
    Elite,
    Avatar,
    King,
    War,
    Tower,
    Sage,
}

/// <summary>
/// One edition of a contest and everything in it that happens at a fixed time, in the contest's own time. A stage lasts until the next one;
/// the last one until the next edition begins.
/// </summary>
/// <param name="Stages">numbered as the client knows them</param>
/// <param name="Battles">when rounds of battles are fought, and whatever else is decided</param>
public sealed record Edition(int Number, long Begins, long Ends, (int Stage, long From)[] Stages, long[] Battles)
{
    public int StageAt(long time) => Stages.LastOrDefault(s => s.From <= time).Stage;

    /// <summary>When that stage begins.</summary>
    public long From(int stage) => Stages.First(s => s.Stage == stage).From;

    /// <summary>How many rounds have been fought by then.</summary>
    public int BattlesBy(long time) => Battles.Count(b => b <= time);

    public IEnumerable<long> Moments => Stages.Select(s => s.From).Concat(Battles).Append(Ends);
}

/// <summary>The editions of all contests, as functions of their number.</summary>
public static class Calendar
{
    const long Minute = Days.Minute;
    const long Hour = Days.Hour;
    const long Day = Days.Day;
    const long Week = 7 * Day;

    /// <param name="monday">of the week in which the world began, 0:00</param>
    public static Edition Of(Contest contest, int number, long monday)
    {
        var before = number - 1;
        return contest switch
        {
            Contest.Elite => Elite(number, monday + 12 * Day + before * 2 * Week),
            Contest.Avatar => Avatar(number, monday + GameConstUtils.time_avatar_race_min_start + before * 4 * Week),
            Contest.King => King(number, KingsFirst(monday) + before * 4 * Week),
            Contest.War => War(number, monday + before * Week),
            Contest.Tower => Tower(number, monday + before * Week),
            _ => Sage(number, monday + before * Week),
        };
    }

    static long At(long begin, int day, double hour) => begin + day * Day + (long)(hour * Hour);

    static IEnumerable<int> Evenings(int first, int last) => Enumerable.Range(first, last - first + 1);

    /// <summary>So many rounds each of these days, every few minutes from that hour on.</summary>
    static long[] Each(long begin, IEnumerable<int> days, double hour, int rounds = 1, int minutes = 5) =>
        [.. days.SelectMany(day => Enumerable.Range(0, rounds).Select(round => At(begin, day, hour) + round * minutes * Minute))];

    /// <param name="begin">the Saturday of the selection; the very first one begins on the Monday before</param>
    static Edition Elite(int number, long begin)
    {
        var opens = number == 1 ? begin - 5 * Day : begin;
        return new(
            number,
            opens,
            begin + 2 * Week,
            [
                (1, opens),
                (2, At(begin, 2, 22)),
                (3, At(begin, 3, 0)),
                (4, At(begin, 6, 20) + 21 * Minute),
                (5, At(begin, 7, 0)),
                (6, At(begin, 13, 20) + 11 * Minute),
            ],
            [.. Each(begin, Evenings(3, 6), 20, rounds: 5), .. Each(begin, Evenings(10, 13), 20, rounds: 3)]
        );
    }

    static Edition Avatar(int number, long begin) =>
        new(
            number,
            begin,
            begin + 4 * Week,
            [
                (1, begin),
                (2, At(begin, 6, 0)),
                (3, At(begin, 7, 10)),
                (4, At(begin, 13, 22)),
                (5, At(begin, 14, 0)),
                (6, At(begin, 20, 20) + 51 * Minute),
            ],
            [.. Evenings(14, 20).Zip(AvatarRounds).SelectMany(d => Each(begin, [d.First], 20 + 50 / 60.0, d.Second))]
        );

    /// <summary>Rounds of each evening: four, two and one for the last eight.</summary>
    static readonly int[] AvatarRounds = [1, 1, 1, 1, 4, 2, 1];

    static Edition King(int number, long begin) =>
        new(
            number,
            At(begin, 0, 10),
            At(begin, 28, 10),
            [(1, At(begin, 0, 10)), (2, At(begin, 7, 0)), (3, At(begin, 10, 0)), (4, At(begin, 11, 0))],
            [.. Each(begin, [10], 20, rounds: 3), .. Each(begin, [11], 20, rounds: 9)]
        );

    /// <summary>The edition that ran when the world began is the first.</summary>
    static long KingsFirst(long monday)
    {
        var opened = Table<CrossGroup>.Rows.Values.First().KingOpenTime;
        return opened + Math.Max(0, (monday - opened) / (4 * Week)) * 4 * Week;
    }

    /// <summary>Rings close on Thursday; beasts leave at 22:00; then champions, cities, and at last the children.</summary>
    static Edition War(int number, long begin) =>
        new(
            number,
            begin,
            begin + Week,
            [(1, begin), (2, At(begin, 0, 10)), (3, At(begin, 5, 22))],
            [
                .. Each(begin, Evenings(0, 4), 20.5, rounds: 3)
                    .Concat(Each(begin, Evenings(0, 5), 21))
                    .Concat(Each(begin, Evenings(0, 5), 22))
                    .Concat(Each(begin, [5], 19, rounds: 6, minutes: 10))
                    .Order(),
            ]
        );

    /// <summary>Opens each morning and closes each night.</summary>
    static Edition Tower(int number, long begin) =>
        new(
            number,
            begin,
            begin + Week,
            [.. Evenings(0, 6).SelectMany(day => new[] { (1, At(begin, day, 6)), (2, At(begin, day, 23)) })],
            []
        );

    static Edition Sage(int number, long begin) =>
        new(number, At(begin, 0, 12), At(begin, 7, 12), [(1, At(begin, 0, 12)), (2, At(begin, 6, 22))], Each(begin, Evenings(1, 6), 20));
}
