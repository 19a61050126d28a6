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
        game.Server.Do(() =>
            game.Hero.Send(
                new S2C_SnapshotTravelBotting
                {
                    TravelIdx = site.Idx,
                    TravelEventProgress = new(
                        site.EventList.Select(id => KeyValuePair.Create(id, Table<TravelEvent>.Get(id)!.EventList.Length))
                    ),
                    NextFreshEvent = next.Idx,
                    NextFreshTime = game.Server.Now + 600_000,
                }
            )
        );
        game.Until(() => game.Read("Window_HangUpDetial Part_ItemHangEvent TextEventName") == next.Name);
        var due = game.Host.Find("Window_HangUpDetial Part_ItemHangEvent ProScroll").Get<ProgressScrollFilled>()!;
        Assert.StartsWith("00:09", due.m_NumText!.Value);
    }
}
