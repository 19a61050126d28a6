/*
 * Sells goods under several purchase limits, exchanges jade for gold, and pays out the card's
 * daily jade, the first purchase's reward and the pauses. Handlers check first, then take payment,
 * then grant and report. Purchase counts that outlast the day are read through Of, which empties
 * those of a past festival or season, while daily ones come from player.Today. Begin and End pair
 * up through the number in Pause, and both End and Sign pay through Rest.
 */
namespace LocalServer;

/// <summary>Shops, gold for jade, the monthly card's jade, and the pauses that pay.</summary>
static class Stores
{
    /// <summary>How often each commodity was bought.</summary>
    [KeptAs("Stores.Bought")]
    sealed class Bought
    {
        /// <summary>
        /// All these counts are keyed by commodity id and hold pieces, not purchases.
        /// </summary>
        public Dictionary<int, int> Ever = [];
        public Dictionary<int, int> Festival = [];
        public Dictionary<int, int> Season = [];

        /// <summary>The festival that is meant.</summary>
        public int Of;

        /// <summary>The week of the realm war that is the season.</summary>
        public int War;
    }

    [KeptAs("Stores.BoughtToday")]
    sealed class BoughtToday
    {
        public Dictionary<int, int> Times = [];
    }

    /// <summary>
    /// Keeps the moment from which jade may be taken again; 0 lets the first request through.
    /// </summary>
    [KeptAs("Stores.Card")]
    sealed class Card
    {
        public long NextJade;
    }

    /// <summary>The pause that has begun, 0 for none.</summary>
    [KeptAs("Stores.Pause")]
    sealed class Pause
    {
        public int Number;
    }

    /// <summary>
    /// Counts are reset on access rather than by a timer, so they must be read through here;
    /// player.Of&lt;Bought&gt;() alone could still show those of a past festival or war.
    /// </summary>
    static Bought Of(Player player)
    {
        var bought = player.Of<Bought>();
        var festival = Entrance.Festival(player.Server);
        var war = player.Server.Clock(Contest.War).Edition.Number;
        // Any difference resets, also a change to no festival.
        if (bought.Of != festival)
        {
            bought.Of = festival;
            bought.Festival = [];
        }
        if (bought.War != war)
        {
            bought.War = war;
            bought.Season = [];
        }
        return bought;
    }

    [Pulls(PullInfoType.ShopBuyInfo)]
    static void Tell(Player player, int idx)
    {
        var bought = Of(player);
        // The counts are copied into the message, and Of has already dropped outdated ones.
        player.Send(
            new S2C_SnapshotShopInfo
            {
                NextFreshTime = Days.NextMidnight(player.Server.Now),
                EveryDayList = new(player.Today<BoughtToday>().Times),
                HistoryList = new(bought.Ever),
                FestivityHisList = new(bought.Festival),
                CrossHisList = new(bought.Season),
            }
        );
    }

    [Answers]
    static S2C_StoreInfo Enter(Player player, C2S_StoreInfo request)
    {
        if (Table<Shop>.Get(request.ShopId) is not { } shop)
            throw Refusal.Wrong;
        // The shop's own condition is tested before its counts are sent.
        NeedsOpen(player, (Commodity.ConditionType)shop.MConditionType, shop.ConditionValue);
        if (request.NeedInit)
            Tell(player, 0);
        return new() { ShopId = shop.Idx };
    }

    [Answers]
    static S2C_BuyProduct Buy(Player player, C2S_BuyProduct request)
    {
        var id = request.GoodsId;
        var num = request.Num;
        // A number below 1 would turn prices and counts around. The commodity must also belong to
        // this shop, or the conditions of another shop could be passed by.
        if (
            num < 1
            || Table<Shop>.Get(request.StoreId) is not { } shop
            || Table<Commodity>.Get(id) is not { } commodity
            || !Sells(shop, id)
        )
            throw Refusal.Wrong;
        NeedsOpen(player, (Commodity.ConditionType)shop.MConditionType, shop.ConditionValue);
        NeedsOpen(player, commodity.MConditionType, commodity.ConditionValue);
        if (shop.Type == Shop.ShopType.FestivityShop && !Festivals.Trades(player, shop.Idx))
            throw Refusal.Wrong;
        if (!commodity.IsFor(player.Sect))
            throw Refusal.Wrong;

        var bought = Of(player);
        var today = player.Today<BoughtToday>().Times;
        // All four limits are tested before any payment, so a refusal here costs nothing.
        NeedsLeft(commodity.DayNumber, today);
        NeedsLeft(commodity.HisNumber, bought.Ever);
        NeedsLeft(commodity.ActivityNumber, bought.Festival);
        NeedsLeft(commodity.CrossCycleNumber, bought.Season);

        // SellType, SellId and Number are parallel arrays, each index being one part of the price;
        // Total gives that part for all pieces.
        var prices = commodity
            .SellType.Select((type, i) => (Type: type, Id: commodity.SellId[i], Amount: Player.Total(commodity.Number[i], num)))
            .ToList();
        // Every part is checked before the second loop takes the first one, so a missing item is
        // found before money is spent.
        foreach (var (type, price, amount) in prices)
            if (type == LootType.Money)
                player.Needs((WealthType)price, amount);
            else
                player.NeedsItem(price, amount);
        foreach (var (type, price, amount) in prices)
            if (type == LootType.Money)
                player.Pay((WealthType)price, amount);
            else
                player.TakeItem(price, amount);

        // All four counts rise even where the commodity has no such limit, and the message below
        // relies on each having an entry for the id.
        foreach (var times in (Dictionary<int, int>[])[today, bought.Ever, bought.Festival, bought.Season])
            times[id] = times.GetValueOrDefault(id) + num;
        player.Send(
            new S2C_SnapshotBuyShopInfo
            {
                CommodityId = id,
                DayNum = today[id],
                HisNum = bought.Ever[id],
                FesNum = bought.Festival[id],
                CrosNum = bought.Season[id],
            }
        );
        // Only the gold part counts as spending here: a price of 300 gold and 2 diamonds passes on
        // 300.
        if (shop.PrestigeType == PrestigeLevel.PrestigeType.ZhenBao)
            Prestiges.Spend(player, prices.Where(p => (p.Type, p.Id) == (LootType.Money, (int)WealthType.Gold)).Sum(p => p.Amount));
        if (shop.Type == Shop.ShopType.Mark)
            player.Count(ConType.MarketPurchase, num);
        // The loot is listed once for each piece, so 3 pieces give three entries of ComId.
        return new() { TranslateList = player.GiveLoot([.. Enumerable.Repeat(commodity.ComId, num)]) };

        // A limit of 0 means none. With a limit of 5 and 3 bought, 2 more pass, as 5 is not above
        // 5, and 3 more are refused.
        void NeedsLeft(int limit, Dictionary<int, int> times)
        {
            if (limit > 0 && times.GetValueOrDefault(id) + num > limit)
                throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
        }
    }

    /// <summary>
    /// Looks one level down into the partial shops and no deeper; a shop that lists itself there is
    /// skipped, since its goods have been searched already.
    /// </summary>
    static bool Sells(Shop shop, int commodity) =>
        shop.Commodity.Contains(commodity)
        || shop.SubShop.Any(id => id != shop.Idx && Table<Shop>.Get(id) is { } part && part.Commodity.Contains(commodity));

    /// <summary>
    /// The meaning of needs depends on the condition: for Level and Age the first entry is the
    /// least value, for Fame the first is the faction and the second its least level. Other
    /// conditions let everyone through.
    /// </summary>
    static void NeedsOpen(Player player, Commodity.ConditionType condition, int[] needs)
    {
        if (condition == Commodity.ConditionType.Level)
            player.NeedsLevel(needs[0]);
        else if (
            condition == Commodity.ConditionType.Age && player.Age < needs[0]
            || condition == Commodity.ConditionType.Fame && player.Factions[needs[0]].Level < needs[1]
        )
            throw Refusal.Wrong;
    }

    [Answers]
    static S2C_ExchangeGold Exchange(Player player, C2S_ExchangeGold request)
    {
        var today = player.Today<DayCounts>();
        var prices = GameConstUtils.array_exchange_gold;
        // The price list doubles as the daily limit: with 3 prices, a fourth exchange is refused.
        if (today.GoldExchanges >= prices.Length)
            throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
        var price = prices[today.GoldExchanges];
        player.Pay(WealthType.Diamond, price);
        player.Changed(PlayerAttribute.ExchangeGold, ++today.GoldExchanges);
        // Gold grows with the price paid: a rate of 100 at the player's level and a price of 20
        // bring 2000.
        var gold = Table<HeroLevelUp>.Get(player.Level)!.GoldExchange * price;
        player.Gain(WealthType.Gold, gold);
        return new() { GetGold = gold };
    }

    // ---- the monthly card and the first purchase

    [Answers]
    static S2C_GetVIPAward Jade(Player player, C2S_GetVIPAward request)
    {
        var card = player.Of<Card>();
        if (!player.IsVip || card.NextJade > player.Server.Now)
            throw new Refusal(GLOBAL_WARN_CODE_CHONG_FU_CAO_ZUO);
        // Counted to midnight, not for 24 hours, so jade taken late in the evening is due again
        // soon after.
        card.NextJade = Days.NextMidnight(player.Server.Now);
        player.Changed(PlayerAttribute.NextVipDailyDiamond, card.NextJade);
        player.Gain(WealthType.Diamond, GameConstUtils.num_vip_daily_diamond);
        return new() { AddDaimond = GameConstUtils.num_vip_daily_diamond };
    }

    [Fills]
    static void Role(Player player, S2C_SnapshotRole role) => role.NextVipDailyDiamond = player.Of<Card>().NextJade;

    [Answers]
    static S2C_GetFirstChargeReward First(Player player, C2S_GetFirstChargeReward request)
    {
        const int waits = 1;
        const int taken = 2;
        var bought = player.Of<Payments.Purchases>();
        // Only the waiting state passes; both no purchase yet and a reward already taken are
        // refused. The state is changed before the loot is given.
        if (bought.FirstCharge != waits)
            throw new Refusal(GLOBAL_WARN_CODE_CHONG_FU_CAO_ZUO);
        player.Changed(PlayerAttribute.FirstCharge, bought.FirstCharge = taken);
        return new() { Drops = player.GiveLoot(GameConstUtils.id_first_charge_reward) };
    }

    // ---- pauses

    const int JadeOfPause = 5;

    /// <summary>A spirit's first levels take twice as much each.</summary>
    const int NimbusOfPause = 10;

    /// <summary>
    /// Called when a pause begins and again when it pays, because the day's count may have filled
    /// up in between.
    /// </summary>
    static void NeedsPauseLeft(Player player)
    {
        player.NeedsLevel(GameConstUtils.GetNewModuleUnlockLevel(ModuleType.module_shop));
        if (player.Today<DayCounts>().Pauses >= GameConstUtils.max_play_ads_num)
            throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
    }

    static void Rest(Player player)
    {
        NeedsPauseLeft(player);
        var today = player.Today<DayCounts>();
        // Counted first, since the next line sends the new total along with the day's number.
        player.Count(ConType.AdvertNum);
        player.Changed(PlayerAttribute.PlayAdsNum, ++today.Pauses, player.Counted(ConType.AdvertNum));
        player.Gain(WealthType.Diamond, JadeOfPause);
        player.Gain(WealthType.Nimbus, NimbusOfPause);
    }

    /// <summary>Numbers from 1 on, as far as a signed byte goes.</summary>
    [Answers]
    static S2C_AdsPlayVetify Begin(Player player, C2S_AdsPlayVetify request)
    {
        NeedsPauseLeft(player); // or the player would wait for nothing
        // The remainder brings the number back to 1 after 127: 0 gives 1, 126 gives 127, and 127
        // gives 1. A new beginning replaces an unfinished pause, whose number then no longer fits.
        return new() { Seq = player.Of<Pause>().Number = player.Of<Pause>().Number % sbyte.MaxValue + 1 };
    }

    [Answers]
    static S2C_AdsPlaySuccess End(Player player, C2S_AdsPlaySuccess request)
    {
        // Zero is refused by itself, or it would match the state in which no pause has begun.
        if (request.Seq == 0 || request.Seq != player.Of<Pause>().Number)
            throw Refusal.Wrong;
        // Cleared before the reward, so one number cannot pay twice.
        player.Of<Pause>().Number = 0;
        Rest(player);
        return new() { AddDiamond = JadeOfPause, AddNimbus = NimbusOfPause };
    }

    /// <summary>
    /// Needs no number from Begin, but draws on the same daily count as End.
    /// </summary>
    [Answers]
    static S2C_GetDailySignReward Sign(Player player, C2S_GetDailySignReward request)
    {
        Rest(player);
        return new() { Diamond = JadeOfPause, Nimbus = NimbusOfPause };
    }
}
