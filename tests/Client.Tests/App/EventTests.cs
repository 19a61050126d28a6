/*
 * Checks who is told by AppEvtMgr, and how often. Listeners register for an event and are told
 * either by SendNotice or, if they asked for it with needRequest, by Fresh, which looks at the
 * present state. Being told ends a registration.
 */
namespace Client.Tests;

public sealed class EventTests : IDisposable
{
    readonly TestBench bench = new();
    readonly AppEvtMgr events = new();
    readonly List<string> heard = [];

    public EventTests() => bench.Add<GameClient>().Init();

    public void Dispose() => bench.Dispose();

    void Wait(EvtType type, string val, EvtListenerType who, bool needRequest = false) =>
        events.Register(new(type, val), who, payload => heard.Add($"{who} {payload}".Trim()), needRequest);

    [Fact]
    public void An_event_reaches_those_who_wait_for_it_and_for_its_kind_once()
    {
        Wait(EvtType.LevelUp, "12", EvtListenerType.CanRetreat);
        // An empty value waits for any level, while "13" below must stay silent.
        Wait(EvtType.LevelUp, "", EvtListenerType.FreshBadge);
        Wait(EvtType.LevelUp, "13", EvtListenerType.ProductFinish);
        events.SendNotice(new(EvtType.LevelUp, "12"), 12);
        events.SendNotice(new(EvtType.LevelUp, "12"), 12);
        Assert.Equal(["CanRetreat 12", "FreshBadge 12"], heard);
    }

    [Fact]
    public void Who_waits_for_a_level_hears_when_the_player_has_it()
    {
        var player = PlayerPrefsBridge.Instance.PlayerData;
        player.Level = 29;
        Wait(EvtType.CurLevel, "30", EvtListenerType.GuideModuleOpen, needRequest: true);
        events.Fresh();
        Assert.Empty(heard);
        // The level jumps past 30, so reaching or passing it must count; the second Fresh adds
        // nothing.
        player.Level = 31;
        events.Fresh();
        events.Fresh();
        Assert.Equal(["GuideModuleOpen 31"], heard);
    }

    [Fact]
    public void Who_waits_again_while_it_is_told_hears_the_next_time()
    {
        void Again(object? payload)
        {
            heard.Add("again");
            events.Register(new(EvtType.EnterLobby), EvtListenerType.ShowOfflineTime, Again, true);
        }
        // This direct call logs the first entry and registers. The notice logs the second, and
        // registering from within it must not be answered by the same notice.
        Again(null);
        events.SendNotice(new(EvtType.EnterLobby), null);
        Assert.Equal(["again", "again"], heard);
        events.RemoveByListenerType(new(EvtType.EnterLobby), EvtListenerType.ShowOfflineTime);
        events.SendNotice(new(EvtType.EnterLobby), null);
        Assert.Equal(2, heard.Count);
    }
}
