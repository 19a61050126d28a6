using System.Globalization;
using System.Numerics;

namespace Shared;

/// <summary>A map: its cells, where one starts, what can be done there and who may enter.</summary>
public class MapData : DescObject
{
    public enum MapType
    {
        None,
        SingleMap,
        MutiMap,
        SectMap,
        NewerMap,
        ResMap,
        PVPResMap,
        FairyMainMap,
        FairySingleMap,
        FestivitySearchMap,
    }

    public enum LimitType
    {
        None,
        Level,
        Item,
        Times,
    }

    public enum ConditionType
    {
        None,
    }

    public static ConfigHelper MapDataFetcher => ConfigHelper.Instance;
    public MapType Type;

    /// <summary>What entry takes, and the level, item or number of times.</summary>
    public LimitType MyLimitType;
    public int LimitMisc;

    /// <summary>The cell where one starts.</summary>
    public int Entry;
    public int Order;

    /// <summary>The map's script.</summary>
    public int MapId;

    /// <summary>The sect that owns a holy land, or the guard of a contested one.</summary>
    public int TypeValue;

    /// <summary>Bit x + y × width is set for each cell that can be entered.</summary>
    public BigInteger Walkable;
    public string Desc = "";
    public string Icon = "";
    int[] openLevels = [];

    /// <summary>Width and height.</summary>
    public int[] Size = [];

    // picture and name of each cell, or of each building
    public string[] TerrainType = [];
    public string[] TerrainName = [];

    /// <summary>The map's events that count as tasks.</summary>
    public int[] Quest = [];

    /// <summary>Those that end the map.</summary>
    public int[] Ending = [];

    /// <summary>The cells of a path.</summary>
    public int[] WalkList = [];

    /// <summary>What lies on each of them.</summary>
    public int[] Reward = [];

    public MapData() { }

    /// <summary>A copy whose lists are shared; empty without a row.</summary>
    protected MapData(MapData? row)
    {
        if (row == null)
            return;
        Idx = row.Idx;
        Name = row.Name;
        Type = row.Type;
        MyLimitType = row.MyLimitType;
        LimitMisc = row.LimitMisc;
        Entry = row.Entry;
        Order = row.Order;
        MapId = row.MapId;
        TypeValue = row.TypeValue;
        Walkable = row.Walkable;
        Desc = row.Desc;
        Icon = row.Icon;
        openLevels = row.openLevels;
        Size = row.Size;
        TerrainType = row.TerrainType;
        TerrainName = row.TerrainName;
        Quest = row.Quest;
        Ending = row.Ending;
        WalkList = row.WalkList;
        Reward = row.Reward;
    }

    /// <summary>A map of the realm war, to be shown as a grid.</summary>
    public MapData(CrossMap? map)
    {
        if (map != null)
        {
            Idx = map.Idx;
            Name = map.Name;
            Size = map.Size;
            TerrainType = map.TerrainType;
            TerrainName = map.TerrainName;
        }
    }

    public int OpenLevel => openLevels.FirstOrDefault();

    public override void Body(Wire w)
    {
        base.Body(w);
        var walkable = Walkable.ToString();
        w.U8(ref Type)
            .U8(ref MyLimitType)
            .I16(ref Entry)
            .I16(ref Order)
            .I32(ref MapId)
            .I32(ref LimitMisc)
            .I32(ref TypeValue)
            .Str(ref walkable, nameof(Walkable))
            .Str(ref Desc)
            .Str(ref Icon)
            .Ints(ref openLevels, 2, true, nameof(OpenLevel))
            .Ints(ref Size, 1, false)
            .Strs(ref TerrainType)
            .Strs(ref TerrainName)
            .Ints(ref Quest)
            .Ints(ref Ending)
            .Ints(ref WalkList, 2)
            .Ints(ref Reward);
        if (!w.Reading)
            return;
        if (!BigInteger.TryParse(walkable == "" ? "0" : walkable, NumberStyles.None, null, out Walkable))
            throw new WireException($"Walkable: '{walkable}' is no whole number");

        var cells = Size is [var width, var height] ? width * height : 0;
        if (Size.Length != 2 || TerrainName.Length != TerrainType.Length || (Type.IsDungeonMap() && TerrainName.Length != cells))
            Remark.Info?.Invoke($"[{Idx}]地图配置有错误，length[{cells}] ,name[{TerrainName.Length}] ,type[{TerrainType.Length}]");
    }

    public string GetTerrainName(int nodeIndex) => (uint)nodeIndex < TerrainName.Length ? TerrainName[nodeIndex] : "";
}

/// <summary>A task or an ending of a map.</summary>
public sealed class MapEvent : DescObject
{
    public enum MapEventType
    {
        None,
        Quest,
        Repeat,
        End,
        FailEvent,
    }

    public enum MapEventStatus
    {
        None,
        CanReaward,
        Finish,
    }

    public static ConfigHelper MapEventFetcher => ConfigHelper.Instance;
    public MapEventType MyEventType;
    public int LootId;
    public string Desc = "";
    public string EndDesc = "";

    public bool IsFirstFinish;
    public MapEventStatus EventStatus;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref MyEventType).I32(ref LootId).Str(ref Desc).Str(ref EndDesc);
    }

    /// <summary>The maps of these types that have one of the events, in the order of the types.</summary>
    public static OrderedDictionary<int, MapData.MapType> GetMapsByEvents(List<int> eventList, MapData.MapType[] mapTypes)
    {
        var events = eventList.ToHashSet();
        var maps = new OrderedDictionary<int, MapData.MapType>();
        foreach (var map in mapTypes.SelectMany(MapData.MapDataFetcher.GetMapDataListNoCopy))
            if (map.Ending.Any(events.Contains) || map.Quest.Any(events.Contains))
                maps.TryAdd(map.Idx, map.Type);
        return maps;
    }
}
