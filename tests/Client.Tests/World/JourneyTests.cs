/*
 * Follows a journey in the lobby client: one test shows the waiting time for a returning event,
 * the other repeats a failed step until it succeeds. Both open the site by its button and then
 * bring about the situation from the server's side.
 */
namespace Client.Tests;

public sealed class JourneyTests
{
    [Fact]
    public void When_all_events_of_a_place_are_over_one_that_comes_again_is_waited_for()
    {
        using var game = new LobbyGame();
        var site = Table<Travel>.Rows.Values.First();
        game.Press("LobbySceneMainUIMgr BtnWorldChoose");
        game.Press("Window_SiteHang ButtonStartRisk");
        game.Until(() => game.Shows("Window_HangUpDetial Part_ItemHangEvent"));
        var next = Table<TravelEvent>.Get(site.RepeatList[0])!;
        // Sends the client a snapshot in which each event has reached its full number of steps, so
        // only the returning one is left to wait for.
        game.Server.Do(() =>
            game.Hero.Send(
                new S2C_SnapshotTravelBotting
                {
                    TravelIdx = site.Idx,
                    TravelEventProgress = new(
                        site.EventList.Select(id => KeyValuePair.Create(id, Table<TravelEvent>.Get(id)!.EventList.Length))
                    ),
                    NextFreshEvent = next.Idx,
                    NextFreshTime = game.Server.Now + 630_000,
                }
            )
        );
        game.Until(() => game.Read("Window_HangUpDetial Part_ItemHangEvent TextEventName") == next.Name);
        var due = game.Host.Find("Window_HangUpDetial Part_ItemHangEvent ProScroll").Get<ProgressScrollFilled>()!;
        // 630,000 ms are ten and a half minutes; only the start is compared, which leaves half a
        // minute for the test to run.
        Assert.StartsWith("00:10", due.m_NumText!.Value);
    }

    [Fact]
    public void A_step_that_failed_is_offered_again()
    {
        using var game = new LobbyGame();
        // Index 2 in the table belongs to button #2 in the window, so both must be changed
        // together.
        var site = Table<Travel>.Rows.Values.ElementAt(2);
        game.Rise(site.Level);
        game.Press("LobbySceneMainUIMgr BtnWorldChoose");
        game.Press("Window_SiteHang ButtonStartRisk#2");
        game.Until(() => game.Shows("Window_HangUpDetial Part_ItemHangEvent"));
        // An event is there to be opened only after the site's EventTime has passed.
        game.TurnTo(game.Server.Now + site.EventTime);
        game.Press("Window_HangUpDetial Part_ItemHangEvent ButtonDetial");
        game.Press("Window_HangEventDetial BtnStart");
        var step = Table<TravelSmallEvent>.Get(Table<TravelEvent>.Get(site.EventList[0])!.EventList[0])!;

        Assert.Equal("失败", Try()); // it asks for a higher level
        game.Rise(step.EventTypeMisc[0]);
        Assert.Equal("成功", Try());

        // Plays the step once and returns the title of the result. The check at the start makes
        // the second call prove that the failed step is on offer again.
        string Try()
        {
            Assert.Equal(step.Name, game.Read("Window_HangEventDetial TextEventName"));
            game.Press("Window_HangEventDetial ButtonEnter");
            game.Until(() => game.Shows("Window_HangEventDetial ButtonOK"));
            var end = game.Read("Window_HangEventDetial TextEventName");
            game.Press("Window_HangEventDetial ButtonOK");
            return end;
        }
    }
}
