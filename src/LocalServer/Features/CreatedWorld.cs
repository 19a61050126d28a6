/*
 * Lets a player spend three materials on lands and buildings, and turns what the gathering
 * buildings yield into sage points, which open level rewards and a place in a ranking. The state
 * is the player's WorldCreatorAccessor, reached through Of, which makes it on the first look and
 * brings its exchange counts up to date. Handlers that change it check the request first, then
 * pay, then write, and end with Tell, which sends the whole world to the client. A refusal is
 * thrown, so a check or payment that came after a write would leave the world half changed.
 */
using FuncEnum = Shared.CreateBuilding.FuncEnum;

namespace LocalServer;

/// <summary>
/// 开天圣域: the sites that a player lays with land and builds on, their materials, and the sage power that the altar
/// gathers.
/// </summary>
public static class CreatedWorld
{
    /// <summary>Of five times five sites.</summary>
    const int Middle = 12;
    const int FirstLand = 1315000001;

    // how much of a material: of each at first, of one that chance draws, of one that the player chooses
    const int Given = 200;
    const int Drawn = 60;
    const int Chosen = 100;

    /// <summary>
    /// The player's world as it is now. The first look makes it: one land in the middle, without which no other could
    /// be laid.
    /// </summary>
    public static WorldCreatorAccessor Of(Player player)
    {
        // Stands before anything is made, so a player below the level gets no world at all,
        // whichever handler asked.
        player.NeedsLevel(GameConstUtils.world_creator_open_level);
        var world = player.Of<WorldCreatorAccessor>();
        var now = player.Server.Now;
        if (!world.IsInit)
        {
            // Set on the first look only. Without this flag the gifts below would be handed out,
            // and the middle site overwritten, on each call.
            world.IsInit = true;
            world.FreeExchangeNum = GameConstUtils.world_creator_exchange_free_max;
            world.LastFreeExchangeFreshTime = now;
            world.CurMapItemDic[Middle] = new() { Land = FirstLand };
            foreach (var material in Materials)
                world.RescoureDic[material] = Given;
        }
        // The stored time is the next midnight in UTC+8, so the counts of paid exchanges are
        // emptied by the first look after it, however many days have passed. Nothing has to run at
        // midnight itself.
        if (world.DailyFreshTime <= now)
        {
            world.DailyFreshTime = Days.NextMidnight(now);
            world.ExchangeNumDic = [];
        }
        (world.FreeExchangeNum, world.LastFreeExchangeFreshTime) = world.FreeExchanges(player.IsVip).Settled(now);
        return world;
    }

    /// <summary>
    /// The order matters: Pay matches costs to materials by their place in this array, so the first
    /// number of a cost is for the first material here. Exchange also draws from it and takes no
    /// other material as a choice.
    /// </summary>
    static readonly CreateResourceEnum[] Materials = [CreateResourceEnum.XuanBing, CreateResourceEnum.YangLei, CreateResourceEnum.BiHuo];

    /// <summary>
    /// Goes through Of, so what is sent already has the day's counts and the free exchanges
    /// settled.
    /// </summary>
    public static void Tell(Player player) => player.Send(new S2C_SnapshotWorldCreator { WorldCreatorAccessor = Of(player) });

    /// <summary>
    /// Asks IsInit itself and does not begin with Of, which would make a world for a player who has
    /// never looked at it, or refuse one below the level.
    /// </summary>
    [At(Moment.Entry), At(Moment.Day)]
    static void Remind(Player player)
    {
        if (player.Of<WorldCreatorAccessor>().IsInit)
            Tell(player);
    }

    [Answers]
    static S2C_PullWorldCreator Enter(Player player, C2S_PullWorldCreator request)
    {
        var world = Of(player);
        // Read before the flag is set in the next step; the other way round no visit would be the
        // first.
        var isFirst = !world.IsOpened;
        world.IsOpened = true;
        Tell(player);
        return new() { IsFirstOpen = isFirst };
    }

    // ---- materials

    [Answers]
    static S2C_WorldCreatorExchange Exchange(Player player, C2S_WorldCreatorExchange request)
    {
        var world = Of(player);
        // Drawn for all kinds of exchange; only the two currencies that let the player choose
        // replace it, together with the amount.
        var material = Materials[Random.Shared.Next(Materials.Length)];
        var num = Drawn;
        switch (request.Type)
        {
            case WealthType.None:
                // Of has just settled the free exchanges against the clock, so this number is the
                // current one.
                if (world.FreeExchangeNum < 1)
                    throw new Refusal(GLOBAL_WARN_CODE_MIAN_FEI_CI_SHU_YONG_WAN);
                world.FreeExchangeNum--;
                break;
            case WealthType.Gold:
                player.Pay(WealthType.Gold, GameConstUtils.world_creator_need_gold);
                break;
            case WealthType.Potentail:
                player.Pay(WealthType.Potentail, GameConstUtils.world_creator_need_potential);
                break;
            // The condition holds for both currencies. A choice outside Materials therefore falls
            // through to the default case and is refused before anything is paid.
            case WealthType.Diamond or WealthType.CrossGold when Materials.Contains(request.CreateResourceEnum):
                material = request.CreateResourceEnum;
                num = Chosen;
                // The list of prices is also the daily limit: with four prices, counts 0 to 3 find
                // one and a count of 4 is refused. Each currency has its own count, and VIP
                // players have their own lists.
                if (world.GetExchangeNum(request.Type) >= Prices(request.Type, player.IsVip).Length)
                    throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
                var isJade = request.Type == WealthType.Diamond;
                player.Pay(
                    request.Type,
                    isJade ? world.GetDiamondExchangeCost(player.IsVip) : world.GetCrossGoldExchangeCost(player.IsVip)
                );
                // Raised only after the payment, since the cost above is looked up by the count of
                // exchanges already made.
                world.ExchangeNumDic[request.Type] = world.GetExchangeNum(request.Type) + 1;
                break;
            default:
                throw Refusal.Wrong;
        }
        world.RescoureDic[material] = world.GetCreateResourceNum(material) + num;
        Tell(player);
        return new() { CreateResourceEnum = material, Num = num };
    }

    /// <summary>Of a day's first exchange, its second, and so on.</summary>
    static int[] Prices(WealthType currency, bool isVip) =>
        (currency, isVip) switch
        {
            (WealthType.Diamond, true) => GameConstUtils.array_world_creator_need_diamond_vip,
            (WealthType.Diamond, false) => GameConstUtils.array_world_creator_need_diamond,
            (_, true) => GameConstUtils.array_world_creator_need_cross_gold_vip,
            (_, false) => GameConstUtils.array_world_creator_need_cross_gold,
        };

    /// <summary>
    /// Takes one cost for each material, in the order of Materials. Zip stops at the shorter list,
    /// so a material without a cost is left alone.
    /// </summary>
    static void Pay(WorldCreatorAccessor world, params int[] costs)
    {
        var all = Materials.Zip(costs).ToList();
        // All materials are checked before any is taken. With 200 of each and costs of 50, 50 and
        // 300, the third fails and the first two keep their 200.
        if (all.Exists(cost => world.GetCreateResourceNum(cost.First) < cost.Second))
            throw new Refusal(GLOBAL_WARN_CODE_DAO_JU_BU_ZU);
        foreach (var (material, cost) in all)
            world.RescoureDic[material] = world.GetCreateResourceNum(material) - cost;
    }

    // ---- sites

    [Answers]
    static S2C_WorldCreatorNewLand Lay(Player player, C2S_WorldCreatorNewLand request)
    {
        var world = Of(player);
        // The land must exist in the table, the site must be free, and it must be among those that
        // the lands laid so far unlock. That last rule is why Of has to lay the middle one.
        if (
            Table<CreateLand>.Get(request.LandIdx) is not { } land
            || world.CurMapItemDic.ContainsKey(request.Pos)
            || !WorldCreatorAccessor.GetUnlockPos(world.CurMapItemDic, GameConstUtils.world_creator_map_grid_max).Contains(request.Pos)
        )
            throw Refusal.Wrong;
        Pay(world, land.Resource);
        world.CurMapItemDic[request.Pos] = new() { Land = land.Idx };
        Tell(player);
        return new();
    }

    [Answers]
    static S2C_WorldCreatorNewBuilding Build(Player player, C2S_WorldCreatorNewBuilding request)
    {
        var world = Of(player);
        // The pattern fails both for a site without land and for one that already has a building.
        // The building must also be among those that this site allows now, not merely exist in the
        // table.
        if (
            world.CurMapItemDic.GetValueOrDefault(request.Pos) is not { Building: < 1 } site
            || world.GetCanCreateBuilding(request.Pos).Find(row => row.Idx == request.BuildingIdx) is not { } building
        )
            throw Refusal.Wrong;
        Pay(world, building.Resource);
        site.Building = building.Idx;
        // Levels count from 0, and Yield and Raise use them as indexes into the row's arrays.
        site.BuildingLevel = 0;
        // Gathering starts with the altar. If the time stayed at 0, the first Collect would at
        // once be paid for the longest span allowed.
        if (building.Type == FuncEnum.JingYanShouHuo)
            world.LastSageRewardTime = player.Server.Now;
        // The counterpart, with false, is in TearDown; both have to name the same row.
        Companions.Work(player, building, true);
        Tell(player);
        return new();
    }

    /// <summary>What stands on a site, or a refusal.</summary>
    public static (CreatorSiteData Site, CreateBuilding Row) Building(Player player, int pos) =>
        Of(player).CurMapItemDic.GetValueOrDefault(pos) is { Building: > 0 } site && Table<CreateBuilding>.Get(site.Building) is { } row
            ? (site, row)
            : throw Refusal.Wrong;

    [Answers]
    static S2C_WorldCreatorBuildingLevelUp Raise(Player player, C2S_WorldCreatorBuildingLevelUp request)
    {
        var (site, row) = Building(player, request.Pos);
        var level = site.BuildingLevel;
        // Levels run from 0 to row.Level - 1. With a Level of 5, a building at 3 can still rise to
        // 4, and one at 4 is refused. The second bound keeps the index within the costs of the
        // first material; the other two arrays are read at the same index and must be as long.
        if (level >= row.Level - 1 || level >= row.LevelResourceA.Length)
            throw new Refusal(GLOBAL_WARN_CODE_DENG_JI_YI_MAN);
        Pay(Of(player), row.LevelResourceA[level], row.LevelResourceB[level], row.LevelResourceC[level]);
        site.BuildingLevel++;
        Tell(player);
        return new();
    }

    /// <summary>Takes land and building away. The altar stays: every other building needs it.</summary>
    [Answers]
    static S2C_WorldCreatorDelete TearDown(Player player, C2S_WorldCreatorDelete request)
    {
        // Refuses a site that has only land, so bare land cannot be removed. No materials are
        // given back.
        var (_, row) = Building(player, request.Pos);
        if (row.Type == FuncEnum.JingYanShouHuo)
            throw Refusal.Wrong;
        Of(player).CurMapItemDic.Remove(request.Pos);
        Companions.Work(player, row, false);
        Tell(player);
        return new();
    }

    // ---- sage power

    /// <summary>What a building yields in an hour at its level.</summary>
    public static int Yield(CreatorSiteData site, CreateBuilding row) =>
        row.Prom.Length == 0 ? 0 : row.Prom[Math.Clamp(site.BuildingLevel, 0, row.Prom.Length - 1)];

    /// <summary>
    /// A site without a building, or whose building has no row, gives null here, and the type
    /// pattern drops it. What remains are altars and the buildings that add to them.
    /// </summary>
    static IEnumerable<(CreatorSiteData Site, CreateBuilding Row)> Gathering(Player player) =>
        Of(player)
            .CurMapItemDic.Values.Select(site => (site, Row: Table<CreateBuilding>.Rows.GetValueOrDefault(site.Building)!))
            .Where(b => b.Row is { Type: FuncEnum.JingYanShouHuo or FuncEnum.JingYanJiaCheng });

    /// <summary>What all of them yield together.</summary>
    public static int PerHour(Player player) => Gathering(player).Sum(b => Yield(b.Site, b.Row));

    [Answers]
    static S2C_CreatorSageReward Collect(Player player, C2S_CreatorSageReward request)
    {
        var world = Of(player);
        var now = player.Server.Now;
        // Time beyond the maximum is lost, because Collect sets the mark to now and not to the end
        // of the paid span.
        var time = Math.Min(now - world.LastSageRewardTime, GameConstUtils.sage_reward_max_time);
        // The altar has to stand; the adding buildings alone yield nothing that could be
        // collected. Too short a time is refused and leaves the mark alone, so it goes on growing.
        if (!Gathering(player).Any(b => b.Row.Type == FuncEnum.JingYanShouHuo) || time < GameConstUtils.sage_reward_min_time)
            throw Refusal.Wrong;
        // the reply has two bytes for it
        var power = (int)Math.Min(short.MaxValue, Math.Round(PerHour(player) * (double)time / Days.Hour));
        // Moved together with the gain. The whole span was paid at the yield of this moment: 120
        // an hour over 90 minutes gives 180.
        world.LastSageRewardTime = now;
        player.Gain(WealthType.SagePoint, power);
        Tell(player);
        return new() { SagePoint = power };
    }

    /// <summary>The rewards of the levels come in their order.</summary>
    [Answers]
    static S2C_CreatorSageLevelReward Reward(Player player, C2S_CreatorSageLevelReward request)
    {
        var world = Of(player);
        // Null when the points reach no level yet; it then counts as 0 in the search for the next
        // reward.
        var reached = ConfigHelper.Instance.GetSageLevelByCopy(player.Has(WealthType.SagePoint));
        if (
            ConfigHelper.Instance.GetCanRewarderSageLevelNoCopy(world.SageLevelRewardedLevel, reached?.Sort ?? 0) is not { } level
            || level.Sort != request.Sort
        )
            throw Refusal.Wrong;
        // Checked before the level is marked as rewarded, so a player without a sect can still
        // take this reward after joining one.
        if (level.GetLootId(player.Sect) is not (> 0 and var loot))
            throw new Refusal(LOBBY_WARN_MEI_YOU_ZONG_MEN);
        world.SageLevelRewardedLevel = level.Sort;
        Tell(player);
        return new() { Drops = player.GiveLoot(loot) };
    }

    /// <summary>The best ten of all realms.</summary>
    [Answers]
    static S2C_PullSagePointRank Rank(Player player, C2S_PullSagePointRank request)
    {
        const int shown = 10;
        var server = player.Server;
        // Joins real players with the simulated people as they are at this moment. The sort is
        // stable, so with equal points the players, who come first in the list, stay ahead.
        var ranked = server
            .Players.Select(p => (Who: (Somebody)p, Num: p.Has(WealthType.SagePoint)))
            .Concat(server.People.At(server.Now).Select(p => (Who: (Somebody)p, Num: p.SagePower)))
            .Where(r => r.Num > 0)
            .OrderByDescending(r => r.Num)
            .ToList();
        // SelfRank counts from 0 over the whole list, not just the ten shown, and is -1 for a
        // player without points, since those were filtered out.
        return new()
        {
            SelfRank = ranked.FindIndex(r => r.Who == player),
            RankItems = [.. ranked.Take(shown).Select(r => RankItem(r.Who, r.Num))],
        };
    }

    public static WorldCreatorRankItem RankItem(Somebody who, int num) =>
        new()
        {
            PlayerName = who.Name,
            ServerIdx = who.Realm,
            Sex = who.Sex,
            PlayerUid = who.Uid,
            PlayerIcon = who.ShownHead,
            VipTime = who.VipTime,
            Num = num,
        };

    /// <summary>
    /// Adds to what is there, so a negative number takes away. Of applies here too: the player must
    /// have the level for the world, which is made if need be.
    /// </summary>
    [Command("materials PLAYER NUMBER   gives so much of each material of the created world")]
    static void Supply(Server server, string[] words)
    {
        var player = server.Named(words[0]);
        var world = Of(player);
        foreach (var material in Materials)
            world.RescoureDic[material] = world.GetCreateResourceNum(material) + int.Parse(words[1]);
        Tell(player);
    }
}
