using System.Diagnostics;

namespace Shared;

// The game's calendar is Beijing's: UTC+8 the whole year, wherever the machine stands.
public static partial class TUtility
{
    public const int ONE_DAY = 86_400_000;
    public const int ONE_HOUR = 3_600_000;
    public const int ONE_MINUTE = 60_000;
    public const int HALF_MINUTE = 30_000;
    public const int ONE_SECOND = 1000;
    public const int ONE_WEEK = 7 * ONE_DAY;
    const int DaySeconds = ONE_DAY / 1000;

    /// <summary>Its fields are the Beijing wall clock.</summary>
    public static DateTime ConvertToDateTime(long ms) =>
        TimeUtils.timeStampStart.AddMilliseconds(ms).AddTicks(TimeUtils.TIME_UTC_OFFSET_TICKS);

    public static DateTime ConvertToLocalDateTime(long ms) => TimeUtils.timeStampStart.AddMilliseconds(ms).ToLocalTime();

    /// <summary>1970 when the seconds lie beyond what a date can say.</summary>
    public static DateTime stampToDateTime(long seconds)
    {
        try
        {
            return TimeUtils.timeStampStart.AddSeconds(seconds);
        }
        catch (ArgumentOutOfRangeException)
        {
            return TimeUtils.timeStampStart;
        }
    }

    /// <summary>Counted from 1970 on the same wall clock.</summary>
    public static long DateTimeToStamp(DateTime local) => (local.Ticks - TimeUtils.timeStampStartTicks) / TimeSpan.TicksPerMillisecond;

    /// <summary>
    /// Midnight of a weekday (1 = Monday) in the week of that time. A Sunday still belongs to the week that ends with it when
    /// Monday is asked for, and to the next one for all other days.
    /// </summary>
    public static long GetCurrWeekOfDay(long startTime, int day)
    {
        var now = ConvertToDateTime(startTime);
        var midnight = now.Date.AddDays(day - (int)now.DayOfWeek);
        var stamp = DateTimeToStamp(midnight.AddTicks(-TimeUtils.TIME_UTC_OFFSET_TICKS));
        return startTime < stamp && day < 2 ? stamp - ONE_WEEK : stamp;
    }

    /// <summary>01:02:05; the hours go on beyond 24.</summary>
    public static string TimeSecondsToDayStr_LCD(int total) => $"{total / 3600:00}:{total / 60 % 60:00}:{total % 60:00}";

    /// <summary>1天1小时1分1秒, without the units that are 0 except for the seconds.</summary>
    public static string GetStringTime(long second)
    {
        long hours = second / 3600 % 24;
        long minutes = second / 60 % 60;
        return (second >= DaySeconds ? $"{second / DaySeconds}天" : "")
            + (hours > 0 ? $"{hours}小时" : "")
            + (minutes > 0 ? $"{minutes}分" : "")
            + $"{Math.Max(0, second % 60)}秒";
    }

    /// <summary>The largest unit alone.</summary>
    public static string GetStringTime2(long second) =>
        second switch
        {
            >= DaySeconds => $"{second / DaySeconds}天",
            >= 3600 => $"{second / 3600}小时",
            >= 60 => $"{second / 60}分",
            _ => $"{Math.Max(0, second)}秒",
        };

    /// <summary>Days and hours. Below a day a begun hour counts whole; below an hour there is nothing to say.</summary>
    public static string GetDayHourTime(long second)
    {
        var hours = second / 3600 % 24;
        if (second >= DaySeconds)
            return $"{second / DaySeconds}天" + (hours > 0 ? $"{hours}小时" : "");
        return hours > 0 ? $"{hours + 1}小时" : "";
    }

    /// <summary>A day of ours is a year of a reincarnated life.</summary>
    public static string GetYearDayStr(long millisecond) => millisecond < 1 ? "无" : $"{Math.Max(1, millisecond / ONE_DAY)}年";

    public static void WatchPerformanceUseTime(Action? del)
    {
        var started = Stopwatch.GetTimestamp();
        del?.Invoke();
        Remark.Info?.Invoke($"{Stopwatch.GetElapsedTime(started).TotalSeconds}");
    }
}
