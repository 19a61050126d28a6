/*
 * Checks how the server's clock behaves when it is turned forward, put back or carried over a
 * restart, and what that does to counts kept per day. Times are in milliseconds, and Restart
 * brings up the server again in the middle of a test, so heroes are looked up after it.
 */
using LocalServer;

namespace Client.Tests;

public class WorldTimeTests : ServerBench
{
    const long Day = 86_400_000;

    void Later(double days) => Server.TurnTo(Server.Now, 24 * days);

    [Fact]
    public void A_clock_that_was_ahead_and_is_right_again_keeps_nobody_waiting()
    {
        using var player = RawPlayer.New(Server);
        Later(days: 30);
        var begun = Server.Now;
        Restart(); // forgets what has been turned
        Assert.InRange(Server.Now, begun, begun + Day);
        var hero = Server.Find(player.Uid)!;
        Assert.True(Server.Do(hero.MayTell));
        // Even 20 hours back, the hero may tell at once and need not wait for the clock to catch
        // up.
        Server.TurnTo(Server.Now, hours: -20);
        Assert.True(Server.Do(hero.MayTell));
    }

    [Fact]
    public void A_day_begins_once_though_the_clock_is_put_back_over_midnight()
    {
        Server.Command("clock 2030-01-02T01:00");
        using var player = RawPlayer.New(Server);
        var hero = Server.Find(player.Uid)!;
        Server.Do(() => hero.Today<DayCounts>().Pauses = 1);
        // Back on the day before, a new login must not clear the count; only 3 January, a day not
        // yet begun, does.
        Server.Command("clock 2030-01-01T20:00");
        using (player.Again(Server))
            Assert.Equal(1, Server.Do(() => hero.Today<DayCounts>().Pauses));
        Server.Command("clock 2030-01-03T01:00");
        using (player.Again(Server))
            Assert.Equal(0, Server.Do(() => hero.Today<DayCounts>().Pauses));
    }

    [Fact]
    public void The_time_that_was_set_last_holds_after_a_restart()
    {
        // The second time lies before the first, so the one set last must win and not the latest
        // one reached.
        foreach (var days in (int[])[30, -20])
        {
            Later(days);
            var set = Server.Now;
            Restart();
            Assert.InRange(Server.Now, set, set + Day);
        }
    }

    [Fact]
    public void A_world_that_is_ahead_never_goes_back()
    {
        Later(days: 2);
        Restart();
        var before = Server.Now;
        Server.Dispose();
        var away = TimeSpan.FromHours(36);
        Basics.Clock.Ahead += away;
        Restart();
        var after = Server.Now;
        // Put back before the assertion, so that a failure does not leave the shared clock 36
        // hours ahead.
        Basics.Clock.Ahead -= away;
        Assert.InRange(after, before, before + 2 * Day);
    }

    [Fact]
    public void Midnight_gives_the_days_counts_back_to_players_who_are_online()
    {
        using var player = RawPlayer.New(Server);
        var hero = Server.Find(player.Uid)!;
        Server.Do(() => hero.Today<DayCounts>().GoldExchanges = 3);
        Later(days: 1);
        var told = player.Wait<S2C_SnapshotPlayerAttributeLong>();
        // Attributes[1] is the count of gold exchanges, back at 0, and Attributes[0] a time within
        // the coming day.
        Assert.Equal((PlayerAttribute.DailyRefreshNum, 0), (told.Type, told.Attributes[1]));
        Assert.InRange(told.Attributes[0], Server.Now, Server.Now + Day);
    }
}
