/*
 * An event goes from open to CanReaward and, once paid, to Finish, and the Book holds this state.
 * Leave records what a walk has reached, FinishAll buys what is still open on a map, and Take pays
 * for one event on request. Tell announces what Leave and FinishAll have booked, and notes the map
 * as finished once none of its events is open. Welcome skips the waiting state and pays at once.
 */
using Status = Shared.MapEvent.MapEventStatus;

namespace LocalServer;

/// <summary>Tasks and endings of the secret realms: which are reached, and what they pay.</summary>
static class RealmRewards
{
    const int FirstStory = 1002010001;

    /// <summary>By event. What is not here is still open.</summary>
    [KeptAs("RealmRewards.Book")]
    sealed class Book
    {
        public Dictionary<int, Status> Events = [];
        /// <summary>
        /// Maps whose quests and endings all have an entry in Events, paid or not. Tell adds each
        /// map once.
        /// </summary>
        public List<int> Finished = [];
    }

    /// <summary>Settles a walk that is over.</summary>
    /// <param name="end">the ending that was reached, 0 for none</param>
    /// <returns>what was finished on it</returns>
    public static List<MapEvent> Leave(Player player, DungeonMapAccessor walk, int end)
    {
        // A second call for the same walk finds IsEntered false and settles nothing.
        if (!walk.IsEntered || Table<MapData>.Rows.GetValueOrDefault(walk.MapIdx) is not { } map)
            return [];
        walk.IsEntered = false;
        var book = player.Of<Book>();
        // Must come before the events are booked, because it asks whether any ending of this map
        // was known until now.
        if (
            map.Idx == FirstStory
            && player.Level < GameConstUtils.module_tower
            && map.Ending.Contains(end)
            && !map.Ending.Any(book.Events.ContainsKey)
        )
            TellAhead(player);
        // Only quests of this map count, and the ending only if it is one of the map's own. Copies
        // are used because IsFirstFinish is written to them below, and OfType drops nulls.
        var finished = walk.GetFinishEvent()
            .Intersect(map.Quest)
            .Union(map.Ending.Where(id => id == end))
            .Select(Table<MapEvent>.Copy)
            .OfType<MapEvent>()
            .ToList();
        foreach (var happened in finished)
        {
            happened.IsFirstFinish = !book.Events.ContainsKey(happened.Idx);
            // each pays once in a life, unless it is made to be repeated
            if (happened.IsFirstFinish || happened.MyEventType == MapEvent.MapEventType.Repeat)
                book.Events[happened.Idx] = Status.CanReaward;
        }
        if (finished.Count > 0)
            Tell(player, map.Idx);
        return finished;
    }

    static void TellAhead(Player player) =>
        Mails.Write(
            player,
            "衬衫记下了",
            "那件衬衫占了半页。另外半页先空着：同一件事，有人去过两趟，回来说的不一样。"
                + "\n　　你的下一页在后期。修为再满一回，照旧关门闭关，出来就有一部书可以走进去，还有一处斗场，对手是昨天的你。"
                + "\n　　没满以前，路上总有人拦你，“活动”里也挂着各家的差事。伞还在柜上，它问起过你。",
            "许迟"
        );

    [Pulls(PullInfoType.MapEvent)]
    static void Tell(Player player, int mapIdx)
    {
        var book = player.Of<Book>();
        int[] events = Table<MapData>.Rows.GetValueOrDefault(mapIdx) is { } map ? [.. map.Quest, .. map.Ending] : [];
        int[] over = [.. events.Where(book.Events.ContainsKey)];
        foreach (var id in over) // also what was settled with jade
            player.Finished(ConType.FinishPlotEvent, id);
        player.Send(
            new S2C_SnapshotMapEvent { MapId = mapIdx, EventStatusPool = new(over.Select(id => KeyValuePair.Create(id, book.Events[id]))) }
        );
        // An empty list would pass the All test, so an unknown map has to be stopped by its
        // length. The look into Finished keeps a map from being added and announced here twice.
        if (events.Length == 0 || book.Finished.Contains(mapIdx) || !events.All(book.Events.ContainsKey))
            return;
        book.Finished.Add(mapIdx);
        player.Changed(PlayerAttribute.FinishedDungeonMap, mapIdx);
    }

    [Pulls(PullInfoType.FinishedDungeonMap)]
    static void Finished(Player player, int idx) =>
        player.Changed(PlayerAttribute.FinishedDungeonMap, [.. player.Of<Book>().Finished.Select(map => (long)map)]);

    [Fills]
    static void Waiting(Player player, S2C_SnapshotEnterBotting message) =>
        message.CanRewardEventList = [.. from e in player.Of<Book>().Events where e.Value == Status.CanReaward select e.Key];

    [Answers]
    static S2C_MapEventReward Take(Player player, C2S_MapEventReward request)
    {
        var status = player.Of<Book>().Events.GetValueOrDefault(request.EventId);
        if (status != Status.CanReaward)
            throw new Refusal(status == Status.Finish ? GLOBAL_WARN_CODE_YI_JING_LING_QU : GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
        return Pay(player, request.EventId);
    }

    /// <summary>The first ending of all pays at once, and its map is never entered again.</summary>
    public static S2C_MapEventReward Welcome(Player player, int end)
    {
        player.HasLeftNewcomerMap = true;
        player.Changed(PlayerAttribute.IsFinishNewerMap, 1);
        Talk.Arrived(player);
        return Pay(player, end);
    }

    /// <summary>
    /// Doesn't look at the status itself: Take has checked it before, and Welcome books its ending
    /// straight to Finish, so that Take refuses it later.
    /// </summary>
    static S2C_MapEventReward Pay(Player player, int id)
    {
        player.Of<Book>().Events[id] = Status.Finish;
        player.Send(new S2C_SnapshotMapEvent { EventStatusPool = new([KeyValuePair.Create(id, Status.Finish)]) });
        return new() { MapEventId = id, GoodsList = player.GiveLoot(Table<MapEvent>.Get(id)!.LootId) };
    }

    /// <summary>Settles what is still open on a map of which one ending is known. Who lives a second time knows them all.</summary>
    [Answers]
    static S2C_FinishMapEventAll FinishAll(Player player, C2S_FinishMapEventAll request)
    {
        var events = player.Of<Book>().Events;
        var knowsAll = SecondLives.Is(player) && player.HasLeftNewcomerMap;
        // Refused if the map is unknown, or if none of its endings is known and the player isn't
        // in a second life past the newcomer map.
        if (Table<MapData>.Rows.GetValueOrDefault(request.MapId) is not { } map || !knowsAll && !map.Ending.Any(events.ContainsKey))
            throw Refusal.Wrong;
        player.NeedsLevel(map.OpenLevel);
        // Listed before the booking, as its count sets the price: with 3 quests and 2 endings, 2
        // of these five known, 3 are paid for.
        var open = map.Quest.Concat(map.Ending).Where(id => !events.ContainsKey(id)).ToList();
        player.Pay(WealthType.Diamond, open.Count * GameConstUtils.num_fast_finish_map_event_cost_diamond);
        // Nothing is handed out yet: each event waits for Take. As none is open any more, Tell
        // then marks the map as finished.
        foreach (var id in open)
            events[id] = Status.CanReaward;
        Tell(player, map.Idx);
        return new();
    }
}
