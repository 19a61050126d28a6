namespace Shared;

/// <summary>What lands and buildings are made of. Lists of costs hold them in this order, without the first.</summary>
public enum CreateResourceEnum
{
    None,
    XuanBing,
    YangLei,
    BiHuo,
}

/// <summary>The lines of the hub's log.</summary>
public enum CreatroSystemMsg
{
    NewBuilding,
    RewardedSagePoint,
    CompanionScoreUp,
    SageBossBattle,
    SageBossEnd,
    SageBossEndMVP,
}

/// <summary>One site of the created world.</summary>
public sealed class CreatorSiteData : IWired
{
    // rows, below 1 for none
    public int Building;
    public int Land;

    /// <summary>Counted from 0.</summary>
    public int BuildingLevel;

    /// <summary>No neighbour has a land yet.</summary>
    public bool IsLock;

    public void Body(Wire w) => w.I16(ref BuildingLevel).I32(ref Land).I32(ref Building);
}

/// <summary>The world that the player creates: a grid of sites, three resources and the power that its altar gathers.</summary>
public sealed class WorldCreatorAccessor : IWired
{
    /// <summary>The sites that are not empty, by position, row by row.</summary>
    public OrderedDictionary<int, CreatorSiteData> CurMapItemDic = [];

    /// <summary>The free exchanges held at that time. More have grown since.</summary>
    public int FreeExchangeNum;
    public long LastFreeExchangeFreshTime;
    public long DailyFreshTime;

    /// <summary>Exchanges paid for today, by currency.</summary>
    public OrderedDictionary<GamePlayer.WealthType, int> ExchangeNumDic = [];
    public OrderedDictionary<CreateResourceEnum, int> RescoureDic = [];
    public long LastSageRewardTime;

    /// <summary>The last level whose reward was taken.</summary>
    public int SageLevelRewardedLevel;
    public bool IsOpened;
    public bool IsInit;

    /// <summary>The player's rank by sage points, counted from 0. It comes with the ranking.</summary>
    public int SagePointRank;
    public bool IsPullSagePointRank;

    public void Body(Wire w) =>
        w.Bool(ref IsOpened)
            .Bool(ref IsInit)
            .U8(ref FreeExchangeNum)
            .I16(ref SageLevelRewardedLevel)
            .I64(ref LastSageRewardTime)
            .I64(ref LastFreeExchangeFreshTime)
            .I64(ref DailyFreshTime)
            .Map(ref ExchangeNumDic, (Wire w, ref GamePlayer.WealthType wealth, ref int times) => w.U8(ref wealth).U8(ref times))
            .Map(ref RescoureDic, (Wire w, ref CreateResourceEnum resource, ref int amount) => w.U8(ref resource).I32(ref amount))
            .Map(ref CurMapItemDic, (Wire w, ref int pos, ref CreatorSiteData site) => w.U8(ref pos).Record(ref site));

    /// <summary>Takes over what a snapshot brought. The own rank stays.</summary>
    public void FreshValue(WorldCreatorAccessor origin)
    {
        IsOpened = origin.IsOpened;
        IsInit = origin.IsInit;
        FreeExchangeNum = origin.FreeExchangeNum;
        LastFreeExchangeFreshTime = origin.LastFreeExchangeFreshTime;
        DailyFreshTime = origin.DailyFreshTime;
        SageLevelRewardedLevel = origin.SageLevelRewardedLevel;
        LastSageRewardTime = origin.LastSageRewardTime;
        ExchangeNumDic = origin.ExchangeNumDic;
        RescoureDic = origin.RescoureDic;
        CurMapItemDic = origin.CurMapItemDic;
    }

    public GrowingCount FreeExchanges(bool isVip) =>
        new(
            FreeExchangeNum,
            LastFreeExchangeFreshTime,
            isVip ? GameConstUtils.time_world_creator_exchange_free_vip : GameConstUtils.time_world_creator_exchange_free,
            GameConstUtils.world_creator_exchange_free_max
        );

    public bool HaveBuilding(int building) => CurMapItemDic.Values.Any(site => site.Building == building);

    public int GetCreateResourceNum(CreateResourceEnum resource) => RescoureDic.GetValueOrDefault(resource);

    public int GetExchangeNum(GamePlayer.WealthType wealth) => ExchangeNumDic.GetValueOrDefault(wealth);

    public int GetDiamondExchangeCost(bool isVip) =>
        NextCost(
            GamePlayer.WealthType.Diamond,
            isVip ? GameConstUtils.array_world_creator_need_diamond_vip : GameConstUtils.array_world_creator_need_diamond
        );

    public int GetCrossGoldExchangeCost(bool isVip) =>
        NextCost(
            GamePlayer.WealthType.CrossGold,
            isVip ? GameConstUtils.array_world_creator_need_cross_gold_vip : GameConstUtils.array_world_creator_need_cross_gold
        );

    int NextCost(GamePlayer.WealthType wealth, int[] costs) => costs.ElementAtOrDefault(Math.Min(costs.Length - 1, GetExchangeNum(wealth)));

    /// <summary>The whole grid with its locks.</summary>
    public OrderedDictionary<int, CreatorSiteData> GetMapItems()
    {
        var size = GameConstUtils.world_creator_map_grid_max;
        var unlocked = GetUnlockPos(CurMapItemDic, size);
        var sites = new OrderedDictionary<int, CreatorSiteData>();
        for (var pos = 0; pos < size; pos++)
        {
            var site = CurMapItemDic.GetValueOrDefault(pos) ?? new();
            site.IsLock = !unlocked.Contains(pos);
            sites.Add(pos, site);
        }
        return sites;
    }

    /// <summary>A land opens the four sites beside it, not its own.</summary>
    public static HashSet<int> GetUnlockPos(OrderedDictionary<int, CreatorSiteData> sites, int size)
    {
        var line = GameConstUtils.world_creator_map_line;
        var unlocked = new HashSet<int>();
        if (line < 1)
            return unlocked;
        foreach (var (pos, site) in sites)
        {
            if (site.Land < 1)
                continue;
            if (pos >= line)
                unlocked.Add(pos - line);
            if (pos + line < size)
                unlocked.Add(pos + line);
            if (pos % line > 0)
                unlocked.Add(pos - 1);
            if (pos % line < line - 1)
                unlocked.Add(pos + 1);
        }
        return unlocked;
    }

    /// <summary>What may be built on a site now. Of buildings with the same sort only one may stand.</summary>
    public List<CreateBuilding> GetCanCreateBuilding(int pos)
    {
        var land = CurMapItemDic.GetValueOrDefault(pos) is { Land: > 0, Building: 0 } site
            ? Table<CreateLand>.Get(site.Land)?.Type ?? -1
            : -1;
        var built = CurMapItemDic.Values.Select(other => other.Building).Where(building => building > 0).ToHashSet();
        var sorts = built.Select(building => Table<CreateBuilding>.Get(building)?.Sort).ToHashSet();
        return CreateBuilding
            .CreateBuildingFetcher.GetCreateBuildingAllNoCopy()
            .FindAll(building =>
                (building.NeedLand < 1 || building.NeedLand == land)
                && (building.NeedBuild < 1 || built.Contains(building.NeedBuild))
                && (building.Sort < 1 || !sorts.Contains(building.Sort))
            );
    }

    public static string GetSystemMsg(CreatroSystemMsg type, params string[] args) =>
        LobbyDialogue.GetDescStr(
            type switch
            {
                CreatroSystemMsg.NewBuilding => "desc_creator_new_building",
                CreatroSystemMsg.RewardedSagePoint => "desc_creator_get_sage_point",
                CreatroSystemMsg.CompanionScoreUp => "desc_companion_score_upgrade",
                CreatroSystemMsg.SageBossBattle => "desc_sage_boss_battle",
                CreatroSystemMsg.SageBossEnd => "desc_sage_boss_end",
                CreatroSystemMsg.SageBossEndMVP => "desc_sage_boss_end_mvp",
                _ => "",
            },
            args
        );
}
