/*
 * Checks which reminders are waiting for a player who leaves while meditation or a retreat is
 * running. The constructor sets the client's time and makes the player known, whose level decides
 * how long a retreat takes. Each case then sets start times, registers the reminders and cancels
 * them again by the player's id.
 */
namespace Client.Tests;

public sealed class ReminderTests : IDisposable
{
    readonly TestPlayer game = new();

    public ReminderTests()
    {
        AppTimer.SetCurStamp(TimeUtils.CurrentTimeMillis);
        LocalNotificationMgr.CreateInstance();
        game.Tell(
            new S2C_SnapshotRole
            {
                Uid = 71,
                Level = 9,
                Name = "沈砚",
            }
        );
    }

    public void Dispose() => game.Dispose();

    /// <param name="zazen">what is left, in milliseconds; below 0 without one</param>
    [Theory]
    [InlineData(-1, -1)]
    [InlineData(999, 999)]
    [InlineData(5500, -1, "5 打坐已毕: 沈砚，蒲团凉了，该起身了。")]
    [InlineData(999, 1000, "1 闭关已毕: 沈砚，石门外有人敲了三下，等你自己来开。")] // a finished one hides no other
    [InlineData(2000, 9000, "2 打坐已毕: 沈砚，蒲团凉了，该起身了。", "9 闭关已毕: 沈砚，石门外有人敲了三下，等你自己来开。")]
    public void What_runs_while_the_player_is_away_is_announced_when_it_ends(int zazen, int retreat, params string[] expected)
    {
        var now = AppTimer.CurTimeStampMsSecond;
        // The start is set back by the full duration, so that exactly the wanted rest remains; 0
        // means that nothing was started.
        game.State.ExerciseAccessor.ZazenStartTime = zazen < 0 ? 0 : now + zazen - GameConstUtils.max_zazen_time;
        game.State.ExerciseAccessor.RetreatStartTime = retreat < 0 ? 0 : now + retreat - Table<HeroLevelUp>.Get(9)!.RetreatTime;
        LocalNotificationMgr.Instance!.RegisterMsgNotify();
        // Rounding absorbs the moments that pass between registering and reading, so the rest of
        // 5500 reads as 5.
        Assert.Equal(expected, Reminders.Waiting.Select(r => $"{Math.Round(r.Due - Clock.RealSeconds)} {r.Title}: {r.Text}"));
        LocalNotificationMgr.CancelNotify(71);
        Assert.Empty(Reminders.Waiting);
    }
}
