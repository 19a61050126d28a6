namespace Client;

/// <summary>
/// What the player may still collect on the story maps. The statuses of a map's events arrive when its window first
/// asks.
/// </summary>
public sealed class MapEventAccessor
{
    /// <summary>The finished maps have been pulled.</summary>
    public bool IsInitFinishedMap;
    public List<int> FinishedMapList = [];

    /// <summary>Maps whose event statuses have arrived.</summary>
    public List<int> MapList = [];
    public OrderedDictionary<int, MapEvent.MapEventStatus> EventStatusPool = [];

    public MapEventAccessor() { }

    /// <summary>A copy that shares only the list of finished maps.</summary>
    public MapEventAccessor(MapEventAccessor origin)
    {
        IsInitFinishedMap = origin.IsInitFinishedMap;
        FinishedMapList = origin.FinishedMapList;
        MapList = [.. origin.MapList];
        EventStatusPool = new(origin.EventStatusPool);
    }

    /// <summary>The known statuses of a map's quests and endings.</summary>
    public OrderedDictionary<int, MapEvent.MapEventStatus> GetStatusByMapId(int mapId)
    {
        var statuses = new OrderedDictionary<int, MapEvent.MapEventStatus>();
        if (Table<MapData>.Get(mapId) is { } map)
            foreach (var id in map.Quest.Concat(map.Ending))
                if (EventStatusPool.TryGetValue(id, out var status))
                    statuses[id] = status;
        return statuses;
    }

    /// <summary>Repeatable events are collected on the map itself.</summary>
    public List<int> GetCanRewardEvents() =>
        [
            .. from e in EventStatusPool
            where
                e.Value == MapEvent.MapEventStatus.CanReaward
                && Table<MapEvent>.Get(e.Key) is { MyEventType: not MapEvent.MapEventType.Repeat }
            select e.Key,
        ];

    public bool IsMapExsit(int mapId) => MapList.Contains(mapId);
}
