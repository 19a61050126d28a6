namespace LocalServer;

/// <summary>What is counted anew each day and bears on the whole role.</summary>
[KeptAs("DayCounts")]
public sealed class DayCounts
{
    public int WorldChats;
    public int GoldExchanges;
    public int Pauses;
    public int GodChallenges;
    public bool Compensated;
}

/// <summary>Days begin at 00:00 in UTC+8, weeks on Monday.</summary>
static class Days
{
    public const long Minute = 60_000;
    public const long Hour = 60 * Minute;
    public const long Day = 24 * Hour;
    const long Zone = 8 * Hour;

    /// <summary>Days since 1970.</summary>
    public static long Of(long time) => (time + Zone) / Day;

    /// <summary>Weeks since 1970, which began on a Thursday.</summary>
    public static long WeekOf(long time) => WeekOfDay(Of(time));

    public static long WeekOfDay(long day) => (day + 3) / 7;

    /// <summary>Days since Monday 0:00, with the fraction.</summary>
    public static double OfWeek(long time) => (time + Zone + 3 * Day) % (7 * Day) / (double)Day;

    /// <summary>Days since the world began.</summary>
    public static long Since(Server server) => Of(server.Now) - Of(server.Of<Entrance.World>().Origin);

    /// <summary>When the week of that time began.</summary>
    public static long Monday(long time) => Midnight(time) - (Of(time) + 3) % 7 * Day;

    /// <summary>As clocks in UTC+8 show it.</summary>
    public static DateTimeOffset Local(long time) =>
        DateTimeOffset.FromUnixTimeMilliseconds(time).ToOffset(TimeSpan.FromMilliseconds(Zone));

    public static string Text(long time) => $"{Local(time):yyyy-MM-ddTHH:mm}";

    public static long NextMidnight(long time) => (Of(time) + 1) * Day - Zone;

    public static long Midnight(long time) => NextMidnight(time) - Day;

    /// <summary>Begins the new day for a player who has not seen it.</summary>
    public static void Catch(Player player)
    {
        var now = player.Server.Now;
        // a clock that is put back by some hours brings no day a second time
        if (player.Day == Of(now) || player.Day == Of(now) + 1)
            return;
        var first = player.Day == 0;
        player.Day = Of(now);
        if (!first)
            player.Happens(Moment.Evening);
        player.DayKept = new();
        if (player.Week != WeekOf(now))
        {
            player.Week = WeekOf(now);
            player.WeekKept = new();
        }
        if (first)
            return;
        player.Happens(Moment.Day);
        Counts(player, 0);
    }

    [Pulls(PullInfoType.DailyRefreshNum)]
    static void Counts(Player player, int idx)
    {
        var today = player.Today<DayCounts>();
        player.Changed(
            PlayerAttribute.DailyRefreshNum,
            NextMidnight(player.Server.Now),
            today.GoldExchanges,
            today.Pauses,
            today.GodChallenges,
            today.Compensated ? 1 : 0
        );
    }
}
