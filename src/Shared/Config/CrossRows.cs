namespace Shared;

/// <summary>The two choices, each from 1, that make a bonus in the realm war.</summary>
public sealed class CrossProm : DescObject
{
    public static ConfigHelper CrossPromFetcher => ConfigHelper.Instance;
    public int[] Choice = new int[2];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.Ints(ref Choice, 1, false);
        if (Choice.Length != 2)
            Array.Resize(ref Choice, 2);
    }

    public int GetCrossPromKey() => Choice[0] * 10 + Choice[1];

    /// <summary>The key by places in the two lists, which count from 0.</summary>
    public static int GetCrossPromKey(int firstIndex, int secondIndex) => firstIndex * 10 + secondIndex + 11;
}

/// <summary>A map of the realm war. All lists have one entry for each cell.</summary>
public sealed class CrossMap : DescObject
{
    public enum CrossCityEnum
    {
        None,
        PlayerMain,
        NpcCity,
        ChampionCity,
        PVPCity,
        BOSS1,
        BOSS2,
        CrossChild,
    }

    public static ConfigHelper CrossMapFetcher => ConfigHelper.Instance;

    /// <summary>Width and height.</summary>
    public int[] Size = [];
    public CrossCityEnum[] Type = [];
    public int[] DefTeam = [];
    public int[] AtkTeam = [];
    public int[] Score = [];
    public string[] TerrainType = [];
    public string[] TerrainName = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.Ints(ref Size, 1, false)
            .Members(ref Type)
            .Ints(ref DefTeam, 1, false)
            .Ints(ref AtkTeam, 1, false)
            .Ints(ref Score, 2)
            .Strs(ref TerrainType)
            .Strs(ref TerrainName);
    }
}

/// <summary>Servers that meet in the realm war.</summary>
public sealed class CrossGroup : DescObject
{
    public static ConfigHelper CrossGroupFetcher => ConfigHelper.Instance;
    public int MapId;

    /// <summary>When the realm war starts, in UTC milliseconds.</summary>
    public long OpenTime;

    /// <summary>When the war of the kings starts.</summary>
    public long KingOpenTime;
    public int[] ServerList = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.I32(ref MapId).I64(ref OpenTime).I64(ref KingOpenTime).Ints(ref ServerList);
    }

    /// <summary>-1 for a server without a group. One server keeps a start of its own, 14 January 2019, whatever its group.</summary>
    public static long GetCurCrossOpenTime(int serverId) => serverId == 13003 ? 1547395200000 : Of(serverId)?.OpenTime ?? -1;

    public static long GetCurKingOpenTime(int serverId) => Of(serverId)?.KingOpenTime ?? -1;

    public static int GetCurCrossMapId(int serverId) => Of(serverId)?.MapId ?? 0;

    static CrossGroup? Of(int serverId) => CrossGroupFetcher.GetCurServerCrossGroup(serverId);
}
