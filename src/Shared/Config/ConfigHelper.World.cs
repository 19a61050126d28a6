/*
 * Answers lookups of maps, travels, towers, ranks, festivals, server groups and the created world.
 * Lookups by number go through Table, either as a clone or as the row that everybody shares;
 * shared rows must be treated as read-only. The rest scan a table by another column, and some of
 * these pass over gaps without logging. Ranks are found by Sort or by Score, and a festival leads
 * to its parts through the ids it holds.
 */
namespace Shared;

/// <summary>Maps, journeys, contests, festivals and the realms of other servers.</summary>
partial class ConfigHelper
{
    public MapData? GetMapDataByCopy(int idx) => Table<MapData>.Copy(idx);

    /// <summary>
    /// Gives an empty list, and no report of an empty table, when no map has this type.
    /// </summary>
    public List<MapData> GetMapDataListNoCopy(MapData.MapType mapType) => [.. Table<MapData>.Rows.Values.Where(m => m.Type == mapType)];

    public MapEvent? GetMapEventByCopy(int id) => Table<MapEvent>.Copy(id);

    public MapEvent? GetMapEventByNoCopy(int id) => Table<MapEvent>.Get(id);

    public MindTreeMap? GetMindTreeMapByCopy(int id) => Table<MindTreeMap>.Copy(id);

    public ResourceMapEvent? GetResourceMapEventByCopy(int idx) => Table<ResourceMapEvent>.Copy(idx);

    public Travel? GetTravelByCopy(int idx) => Table<Travel>.Copy(idx);

    public List<Travel>? GetTravelList()
    {
        // Clones are made before the check, so the caller may reorder the list and set plain
        // fields. An empty table is logged with each call and gives null.
        var travels = Needed<Travel>().Copies();
        if (travels.Count == 0)
            Log.Error("Travel表为空");
        return travels.OrNone();
    }

    public TravelEvent? GetTravelEventByCopy(int id) => Table<TravelEvent>.Copy(id);

    public TravelSmallEvent? GetTravelSmallEventByCopy(int id) => Table<TravelSmallEvent>.Copy(id);

    /// <summary>
    /// Floors are matched against Order, not Idx.
    /// </summary>
    public Tower? GetTowerByCopy(int floorNum) => Table<Tower>.Copy(floorNum);

    public List<Tower> GetSpeRewardTowersNoCopy() => [.. Needed<Tower>().Where(t => t.SpeReward > 0)];

    public EndlessRoad? GetEndlessRoadNoCopy(int idx) => Table<EndlessRoad>.Get(idx);

    public List<EndlessRoad> GetEndlessRoadAllNoCopy() => [.. Table<EndlessRoad>.Rows.Values];

    public EndlessMod? GetEndlessModNoCopy(int idx) => Table<EndlessMod>.Get(idx);

    public AvatarResult? GetAvatarResultByCopy(int order) => Table<AvatarResult>.Copy(order);

    public SageBoss? GetSageBossByNoCopy(int idx) => Table<SageBoss>.Get(idx);

    public List<SageBoss> GetSageBossAllNoCopy() => [.. Table<SageBoss>.Rows.Values];

    /// <summary>
    /// Keyed by Sort; isCopy decides between a clone and the shared row.
    /// </summary>
    public SageLevel? GetSageLevelBySortCopy(int sort, bool isCopy) => One<SageLevel>(sort, isCopy);

    /// <summary>The highest rank that this score reaches.</summary>
    public SageLevel? GetSageLevelByCopy(int socre) => Table<SageLevel>.Rows.Values.Where(l => l.Score <= socre).MaxBy(l => l.Score);

    /// <summary>
    /// Ranks without loot are left out, and the rest run from the lowest score to the highest.
    /// </summary>
    public List<SageLevel> GetSageLevelRewardAllNoCopy() =>
        [.. Table<SageLevel>.Rows.Values.Where(l => l.Loot.Length > 0).OrderBy(l => l.Score)];

    /// <summary>The first rank with a reward above the last rewarded one, up to the current.</summary>
    public SageLevel? GetCanRewarderSageLevelNoCopy(int rewardSort, int curSort)
    {
        // With rewardSort 2 and curSort 5 it tries 3, 4 and 5; if 3 has no loot and 4 has, 4 is
        // returned. A Sort that no row has is skipped without a log entry, and nothing is tried
        // once rewardSort has reached curSort.
        for (var sort = rewardSort + 1; sort <= curSort; sort++)
            if (Table<SageLevel>.Rows.TryGetValue(sort, out var level) && level.Loot.Length > 0)
                return level;
        return null;
    }

    public Festivity? GetFestivityByCopy(int idx) => Table<Festivity>.Copy(idx);

    public List<Festivity>? GetFestivityByCopyAll() => Needed<Festivity>().Copies().OrNone();

    public SubFestivity? GetSubFestivityByCopy(int idx) => Table<SubFestivity>.Copy(idx);

    public SubFestivity? GetSubFestivityCopyByType(SubFestivity.SubFestivityType type, int festivityId)
    {
        // Get has already logged a missing positive id, so null is enough here.
        if (Table<Festivity>.Get(festivityId) is not { } festivity)
            return null;
        // Ids are tried in the festival's own order and the first part of the type wins. An id
        // without a row is logged by Get and passed over.
        foreach (var id in festivity.MSubFestivity)
            if (Table<SubFestivity>.Get(id) is { } part && part.Type == type)
                return (SubFestivity)part.Clone();
        Log.Error($"Festivity没有该类型子活动,FestivityID:{festivityId},SubFestivityType:{type}");
        return null;
    }

    public ServerSetting? GetServerSettingByNoCopy(int serverId) => Table<ServerSetting>.Get(serverId);

    /// <summary>
    /// The key joins both choices: list places 1 and 2 give 1 * 10 + 2 + 11 = 23, the same as
    /// choices 2 and 3 in the row.
    /// </summary>
    public CrossProm? GetCrossPromByNoCopy(int key) => Table<CrossProm>.Get(key);

    public CrossMap? GetCrossMapByNoCopy(int key) => Table<CrossMap>.Get(key);

    public CrossGroup? GetCrossGroupByNoCopy(int idx) => Table<CrossGroup>.Get(idx);

    /// <summary>A server without a group is nothing unusual.</summary>
    public CrossGroup? GetCurServerCrossGroup(int serverIdx)
    {
        // If several groups list the server, the first in the file counts. The result is the
        // shared row, from which CrossGroup reads its start times and map id.
        var group = Needed<CrossGroup>().FirstOrDefault(g => g.ServerList.Contains(serverIdx));
        // Written with each miss, and only as information; CrossGroup turns the null into -1 for a
        // time and 0 for a map.
        if (group == null)
            Remark.Info?.Invoke($"CrossGroup没有此serverIdx:{serverIdx},{Table<CrossGroup>.Rows.Count},{ConfigCount}");
        return group;
    }

    public CreateBuilding? GetCreateBuildingByCopy(int idx, bool isCopy) => One<CreateBuilding>(idx, isCopy);

    public List<CreateBuilding> GetCreateBuildingAllNoCopy() => [.. Table<CreateBuilding>.Rows.Values];

    public CreateLand? GetCreateLandByCopy(int idx, bool isCopy) => One<CreateLand>(idx, isCopy);

    /// <summary>
    /// A new list of shared rows, so sorting it leaves the table alone but changing a row does not.
    /// </summary>
    public List<CreateLand> GetCreateLandAllNoCopy() => [.. Table<CreateLand>.Rows.Values];
}
