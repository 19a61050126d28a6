/*
 * Checks how durations are written and how time stamps turn into dates. Stamps are milliseconds
 * since 1970 in UTC, while the game's week follows Beijing. The tests name their moments in UTC,
 * so the result does not depend on the machine's time zone.
 */
namespace Client.Tests;

public class TimeTests
{
    /// <summary>
    /// The added Z makes the text UTC; without it the machine's own zone would be used.
    /// </summary>
    static long Stamp(string utc) => DateTimeOffset.Parse(utc + "Z").ToUnixTimeMilliseconds();

    /// <summary>
    /// The third way is empty below an hour. Below a day it gives one hour more than the full ones,
    /// so 7300 seconds read as 3小时; from a day on it counts full days and hours. The clock has no
    /// days: 90061 seconds are 25:01:01.
    /// </summary>
    [Theory]
    [InlineData(0, "0秒", "0秒", "", "00:00:00")]
    [InlineData(59, "59秒", "59秒", "", "00:00:59")]
    [InlineData(60, "1分0秒", "1分", "", "00:01:00")]
    [InlineData(3599, "59分59秒", "59分", "", "00:59:59")]
    [InlineData(3600, "1小时0秒", "1小时", "2小时", "01:00:00")]
    [InlineData(7300, "2小时1分40秒", "2小时", "3小时", "02:01:40")]
    [InlineData(86399, "23小时59分59秒", "23小时", "24小时", "23:59:59")]
    [InlineData(86400, "1天0秒", "1天", "1天", "24:00:00")]
    [InlineData(90061, "1天1小时1分1秒", "1天", "1天1小时", "25:01:01")]
    public void A_duration_is_written_in_four_ways(int seconds, string all, string largest, string days, string clock) =>
        Assert.Equal(
            (all, largest, days, clock),
            (
                TUtility.GetStringTime(seconds),
                TUtility.GetStringTime2(seconds),
                TUtility.GetDayHourTime(seconds),
                TUtility.TimeSecondsToDayStr_LCD(seconds)
            )
        );

    /// <summary>
    /// Beijing is eight hours ahead, so its Monday begins at 16:00 UTC on Sunday. One second
    /// earlier still belongs to the week before.
    /// </summary>
    [Theory]
    [InlineData("2024-05-13 15:59:59", "2024-05-12 16:00:00")] // Monday night in Beijing
    [InlineData("2024-05-12 16:00:00", "2024-05-12 16:00:00")] // its first moment
    [InlineData("2024-05-12 15:59:59", "2024-05-05 16:00:00")] // still Sunday there
    [InlineData("2024-05-11 03:00:00", "2024-05-05 16:00:00")]
    public void A_week_begins_at_midnight_in_Beijing_wherever_the_machine_stands(string now, string monday) =>
        Assert.Equal(Stamp(monday), TUtility.GetCurrWeekOfDay(Stamp(now), 1));

    /// <summary>
    /// DateTime cannot hold that many milliseconds; the method then gives the epoch and does not
    /// throw.
    /// </summary>
    [Fact]
    public void A_stamp_beyond_all_dates_is_1970() => Assert.Equal(DateTime.UnixEpoch, TUtility.stampToDateTime(long.MaxValue));
}
