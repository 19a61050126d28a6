using EventType = Shared.TravelSmallEvent.EventType;

namespace LocalServer;

/// <summary>Places to travel to, and what happens on the way.</summary>
static class Journeys
{
    /// <summary>How far the player has come with the events of one place.</summary>
    public sealed class Place
    {
        /// <summary>For each event that has come, how many of its steps are over.</summary>
        public Dictionary<int, int> Events = [];
        public int Next;
        public long Due;
    }

    [KeptAs("Journeys.Road")]
    public sealed class Road
    {
        public Dictionary<int, Place> Places = [];

        /// <summary>Places whose events have all been seen once.</summary>
        public List<int> Finished = [];
    }

    const int MostWaiting = 3;
    const int FirstEvent = 1006010001;
    const int QuickEvents = 2;

    static int Current(Player player) => player.Of<Incomes.Running>().Place;

    static bool IsOver(int id, int steps) => Table<TravelEvent>.Get(id) is not { } row || steps >= row.EventList.Length;

    [Answers]
    static S2C_StartTravel SetOut(Player player, C2S_StartTravel request)
    {
        player.NeedsLevel(GameConstUtils.module_travel);
        if (Table<Travel>.Rows.GetValueOrDefault(request.travelId) is not { } site || site.Idx == Current(player))
            throw Refusal.Wrong;
        player.NeedsLevel(site.Level);
        Incomes.Travel(player, site.Idx);
        var places = player.Of<Road>().Places;
        if (!places.TryGetValue(site.Idx, out var place))
            places[site.Idx] = place = new();
        if (site.EventList[0] == FirstEvent)
            place.Events.TryAdd(FirstEvent, 0); // the guide waits for it
        Plan(site, place, player.Server.Now);
        Tell(player);
        return new() { TravelId = site.Idx };
    }

    [At(Moment.Entry)]
    static void Tell(Player player)
    {
        if (player.Of<Road>().Places.GetValueOrDefault(Current(player)) is not { } place)
            return;
        player.Send(
            new S2C_SnapshotTravelBotting
            {
                TravelIdx = Current(player),
                StartTime = player.Of<Incomes.Running>().JourneySince,
                TravelEventProgress = new(place.Events),
                NextFreshEvent = place.Next,
                NextFreshTime = place.Due,
            }
        );
    }

    // ---- events come

    /// <summary>First each event of the place once, in their order, then those that come again.</summary>
    static void Plan(Travel site, Place place, long from)
    {
        int[] again = [.. site.RepeatList.Where(id => !place.Events.TryGetValue(id, out var steps) || IsOver(id, steps))];
        place.Next = site.EventList.Find(id => !place.Events.ContainsKey(id));
        if (place.Next == 0 && again.Length > 0)
            place.Next = again[Random.Shared.Next(again.Length)];
        // a newcomer's first ones come after one and two minutes, the next after the first breakthrough, when its experience is not lost
        var isQuick = site.EventList[0] == FirstEvent && place.Events.Count <= QuickEvents;
        place.Due = from + (isQuick ? place.Events.Count * Days.Minute : site.EventTime);
    }

    /// <summary>Also those of the time away, as many as can wait.</summary>
    [At(Moment.Second)]
    static void Meet(Player player)
    {
        var now = player.Server.Now;
        if (
            player.Of<Road>().Places.GetValueOrDefault(Current(player)) is not { } place
            || Table<Travel>.Get(Current(player)) is not { } site
        )
            return;
        while (now >= place.Due && place.Events.Count(e => !IsOver(e.Key, e.Value)) < MostWaiting)
        {
            var came = place.Next;
            if (came != 0)
                place.Events[came] = 0;
            // none comes when all that come again were still waiting as it was planned
            Plan(site, place, came == 0 ? now : place.Due);
            player.Send(
                new S2C_SnapshotTravelEventRefresh
                {
                    EnvetIdx = came,
                    NextEvent = place.Next,
                    NextFreshTime = place.Due,
                }
            );
        }
        place.Due = Math.Max(place.Due, now); // while three wait no time gathers
    }

    [Answers]
    static S2C_PullTravelUpdate Update(Player player, C2S_PullTravelUpdate request)
    {
        Meet(player);
        return new();
    }

    [Pulls(PullInfoType.TravelEventHistory)]
    static void History(Player player, int site) =>
        player.Send(
            new S2C_SnapshotTravelHistory
            {
                TravelId = site,
                TravelEventProgressList =
                [
                    .. (player.Of<Road>().Places.GetValueOrDefault(site)?.Events ?? []).Select(e => new TravelEventProgress
                    {
                        TravelEventID = e.Key,
                        FinishSmallEventNum = e.Value,
                    }),
                ],
            }
        );

    [Pulls(PullInfoType.FinishedTravelMap)]
    static void Finished(Player player, int idx) =>
        player.Changed(PlayerAttribute.FinishedTravelMap, [.. player.Of<Road>().Finished.Select(site => (long)site)]);

    // ---- and are played

    [Answers]
    static S2C_FinishTravelEvent Act(Player player, C2S_FinishTravelEvent request)
    {
        if (
            player.Of<Road>().Places.GetValueOrDefault(Current(player)) is not { } place
            || !place.Events.TryGetValue(request.EventId, out var at)
            || IsOver(request.EventId, at)
        )
            throw new Refusal(LOBBY_WARN_WAN_CHENG_SHI_JIAN_SHI_BAI);
        var steps = Table<TravelEvent>.Get(request.EventId)!.EventList;
        var step = Table<TravelSmallEvent>.Get(steps[at])!;
        if (!Manages(player, step))
            return new() { EventIndex = at }; // the step waits for another try
        place.Events[request.EventId] = ++at;
        var goods = player.GiveLoot(step.LootId);
        player.Send(new S2C_SnapshotTravelEvent { TravelIdx = request.EventId, SmallEventIndex = at });
        if (at == steps.Length)
        {
            if (place.Next == 0) // all that come again were waiting: now there is one to plan
                place.Due = player.Server.Now;
            Finish(player, request.EventId);
        }
        return new()
        {
            EventIndex = at,
            IsSucessed = true,
            GoodsDrops = goods,
        };
    }

    static void Finish(Player player, int id)
    {
        player.Finished(ConType.FinishTravelEvent, id);
        var road = player.Of<Road>();
        var site = Table<Travel>.Get(Current(player))!;
        var events = road.Places[site.Idx].Events;
        if (
            road.Finished.Contains(site.Idx)
            || !site.EventList.Except(site.RepeatList).All(e => events.TryGetValue(e, out var steps) && IsOver(e, steps))
        )
            return;
        road.Finished.Add(site.Idx);
        player.Changed(PlayerAttribute.FinishedTravelMap, site.Idx);
    }

    /// <summary>Whether the player meets the step's condition. Goods are used up; money is only shown.</summary>
    static bool Manages(Player player, TravelSmallEvent step)
    {
        switch (step.eventType, step.EventTypeMisc)
        {
            case (EventType.Level, [var level, ..]):
                return player.Level >= level;
            case (EventType.Time, [var from, var to, ..]):
                var hour = Days.Local(player.Server.Now).Hour;
                return from <= hour && hour < to;
            case (EventType.Money, [var currency, var amount, ..]):
                return player.Has((WealthType)currency) >= amount;
            case (EventType.Goods, [var item, var number, ..]):
                if (player.CountOf(item) < number)
                    return false;
                player.TakeItem(item, number);
                return true;
            case (EventType.Attribute, [var attribute, var value, ..]):
                return player.WithEverything().GetProm((PromType)attribute) >= value;
            case (EventType.Rand, [var chance, ..]):
                return Random.Shared.Next(10_000) < chance;
            case (EventType.AuxSkill, [var skill, var rank, ..]):
                return player.Skills[skill].Level >= rank;
            case (EventType.PVE, [var opponent, ..]):
                return player.Fight(BattleType.My_Auto_Fight, PVESceneType.Travel, null, Fighter.Of(opponent));
            case (EventType.Event, [var before, ..]):
                return player
                    .Of<Road>()
                    .Places.Values.SelectMany(place => place.Events)
                    .Any(e => Table<TravelEvent>.Get(e.Key)?.EventList.Take(e.Value).Contains(before) == true);
            default:
                return true;
        }
    }
}
