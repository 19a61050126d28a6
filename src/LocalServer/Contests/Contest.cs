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
/// <param name="Stages">numbered as the client knows them; where it knows only open and closed, by those two constants</param>
/// <param name="Battles">when rounds of battles are fought, and whatever else is decided</param>
public sealed record Edition(int Number, long Begins, long Ends, (int Stage, long From)[] Stages, long[] Battles)
{
    public const int Open = 1;
    public const int Closed = 2;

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
            Contest.Elite => Elite(number, monday + GameConstUtils.time_race_min_start + 12 * Day + before * 2 * Week),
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
        var groups = Each(
            begin + GameConstUtils.time_breakout_race_battle_start,
            Evenings(3, 6),
            0,
            GameConstUtils.num_breakout_race_daily_battle
        );
        var finals = Each(begin, Evenings(10, 13), 20, GameConstUtils.num_eight_race_daily_battle);
        return new(
            number,
            opens,
            begin + 2 * Week,
            [
                ((int)RaceStage.RaceSect, opens),
                ((int)RaceStage.RaceSectEnd, At(begin, 2, 22)),
                ((int)RaceStage.RaceBreakout, At(begin, 3, 0)),
                ((int)RaceStage.RaceBreakoutEnd, groups[^1] + Minute),
                ((int)RaceStage.EightRace, At(begin, 7, 0)),
                ((int)RaceStage.EightRaceEnd, finals[^1] + Minute),
            ],
            [.. groups, .. finals]
        );
    }

    static Edition Avatar(int number, long begin) =>
        new(
            number,
            begin,
            begin + 4 * Week,
            [
                ((int)AvatarRaceStage.Develop, begin),
                ((int)AvatarRaceStage.DevelopEnd, At(begin, 6, 0)),
                ((int)AvatarRaceStage.RacePoint, At(begin, 7, 10)),
                ((int)AvatarRaceStage.RacePointEnd, At(begin, 13, 22)),
                ((int)AvatarRaceStage.RaceMatch, At(begin, 14, 0)),
                ((int)AvatarRaceStage.RaceMatchEnd, At(begin, 20, 20) + 51 * Minute),
            ],
            [
                .. Evenings(14, 20)
                    .Zip(GameConstUtils.max_avatar_race_group_together_round)
                    .SelectMany(d => Each(begin, [d.First], 20 + 50 / 60.0, d.Second)),
            ]
        );

    static Edition King(int number, long begin) =>
        new(
            number,
            At(begin, 0, 10),
            At(begin, 28, 10),
            [
                ((int)KingRaceStage.Entry, At(begin, 0, 10)),
                ((int)KingRaceStage.Grade, At(begin, 7, 0)),
                ((int)KingRaceStage.Group, At(begin, 10, 0)),
                ((int)KingRaceStage.Knockout, At(begin, 11, 0)),
            ],
            [
                .. GameConstUtils.time_double_race_group_battle.Select(time => At(begin, 10, 0) + time),
                .. GameConstUtils.time_double_race_knockout_battle.Select(time => At(begin, 11, 0) + time),
            ]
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
            [
                ((int)CrossAccessor.RaceStageStep.CompeteWaitStart, begin),
                ((int)CrossAccessor.RaceStageStep.CompeteDoing, At(begin, 0, 10)),
                ((int)CrossAccessor.RaceStageStep.CompeteEnd, At(begin, 5, 22)),
            ],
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
            [.. Evenings(0, 6).SelectMany(day => new[] { (Edition.Open, At(begin, day, 6)), (Edition.Closed, At(begin, day, 23)) })],
            []
        );

    static Edition Sage(int number, long begin) =>
        new(
            number,
            At(begin, 0, 12),
            At(begin, 7, 12),
            [(Edition.Open, At(begin, 0, 12)), (Edition.Closed, At(begin, 6, 22))],
            Each(begin, Evenings(1, 6), 20)
        );
}
