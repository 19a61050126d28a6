namespace Shared;

/// <summary>The machine's own clock, counted like the servers' times: in milliseconds since 1970, UTC.</summary>
public static class TimeUtils
{
    public const long TIME_UTC_OFFSET_TICKS = 8 * TimeSpan.TicksPerHour;
    public static readonly DateTime timeStampStart = DateTime.UnixEpoch;
    public static readonly long timeStampStartTicks = timeStampStart.Ticks;

    public static long CurrentTimeMillis => Clock.UtcMs;
    public static long timeStampStartMillis => timeStampStartTicks / TimeSpan.TicksPerMillisecond;

    /// <summary>How far the machine's zone lies ahead of the game's calendar.</summary>
    public static long LocalWithBeiJingOffset =>
        (TimeZoneInfo.Local.GetUtcOffset(Clock.Utc).Ticks - TIME_UTC_OFFSET_TICKS) / TimeSpan.TicksPerMillisecond;
}
