namespace Shared;

/// <summary>A game server as players see it.</summary>
public sealed class ServerSetting : DescObject
{
    public static ConfigHelper ServerSettingFetcher => ConfigHelper.Instance;
    public string ServerId = "";
    public List<int> FestivityList = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.Str(ref ServerId).Ints(ref FestivityList);
    }

    public static string GetServerName(int serverId) => Table<ServerSetting>.Get(serverId)?.Name ?? "无阵营";
}

/// <summary>A festival. Times are milliseconds since 1970.</summary>
public sealed class Festivity : DescObject
{
    public static ConfigHelper FestivityFetcher => ConfigHelper.Instance;
    public long StartTime;
    public long EndTime;
    public int[] MSubFestivity = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.I64(ref StartTime).I64(ref EndTime).Ints(ref MSubFestivity);
    }

    public List<SubFestivity> GetSubFestivityList() => [.. MSubFestivity.Select(id => Table<SubFestivity>.Get(id)).OfType<SubFestivity>()];

    /// <summary>The festival that starts next on that server.</summary>
    public static Festivity? GetRecentFestivity(long curTime, int serverId) =>
        Table<ServerSetting>
            .Get(serverId)
            ?.FestivityList.Select(id => Table<Festivity>.Get(id))
            .OfType<Festivity>()
            .Where(festivity => festivity.StartTime > curTime)
            .MinBy(festivity => festivity.StartTime);
}

/// <summary>One activity of a festival.</summary>
public sealed class SubFestivity : DescObject
{
    public enum SubFestivityType
    {
        None,
        DailyLogin,
        SearchMap,
        ChildWorldBoss,
        ChallengeSelf,
    }

    public static ConfigHelper SubFestivityFetcher => ConfigHelper.Instance;
    public SubFestivityType Type;
    public int Map;

    /// <summary>The store of the activity.</summary>
    public int CommodityId;
    public long StartTime;
    public long EndTime;
    public long RewardEnd;

    /// <summary>For the world boss the damage that completes each stage; else numbers of the activity.</summary>
    public long[] Condition = [];
    public int[] SubCondition = [];
    public string[] HeroName = [];
    public int[] HeroId = [];

    /// <summary>A loot for each day or stage.</summary>
    public int[] Reward = [];

    /// <summary>Those for the leaders.</summary>
    public int[] SubReward = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Type)
            .I32(ref Map)
            .I32(ref CommodityId)
            .I64(ref StartTime)
            .I64(ref EndTime)
            .I64(ref RewardEnd)
            .Longs(ref Condition)
            .Ints(ref SubCondition)
            .Strs(ref HeroName)
            .Ints(ref HeroId)
            .Ints(ref Reward)
            .Ints(ref SubReward);
    }

    /// <summary>How many stages of the world boss the damage has completed.</summary>
    public int GetWorldBossStage(long totalDamage)
    {
        if (Type != SubFestivityType.ChildWorldBoss)
            return 0;
        var stage = Array.FindIndex(Condition, needed => totalDamage < needed);
        return stage < 0 ? Condition.Length : stage;
    }

    public long TryGetCondition(int index)
    {
        if (index < Condition.Length)
            return Condition[index];
        Log.Error($"condition长度错误,length:{Condition.Length},index:{index}");
        return 0;
    }

    public int TryGetSubCondition(int index)
    {
        if (index < SubCondition.Length)
            return SubCondition[index];
        Log.Error($"subCondition长度错误,length:{SubCondition.Length},index:{index}");
        return 0;
    }
}
