/*
 * Tests what happens to goods, wealth and standing on the server, and whether the client is told
 * the same. Most tests give a hero something by command or directly through Server.Do, then send a
 * client's request and compare its answer, the snapshots and the server's state. Items and
 * treasures follow different rules: the item list closes up when an entry runs out, while a
 * treasure's place stays empty until another fills it. Later tests deal with mail, experience,
 * factions and the merit store.
 */
using LocalServer;
using WealthType = Shared.GamePlayer.WealthType;

namespace Client.Tests;

public class GoodsOnServerTests : ServerBench
{
    const int Ore = 1203022011;
    const int Paper = 1203023011;
    const int Soap = 1202001001;
    const int Fan = 1202001101;

    /// <summary>The client's own list, moved by the server's snapshots.</summary>
    static void Follow(RawPlayer player, List<(int Id, int Num)> bag)
    {
        foreach (var change in player.All<S2C_SnapshotItem>().SelectMany(told => told.ItemList))
        {
            if (change.Num < 1)
                bag.RemoveAt(change.Pos);
            else if (change.Pos == bag.Count)
                bag.Add((change.Idx, change.Num));
            else
                bag[change.Pos] = (change.Idx, change.Num);
        }
    }

    [Fact]
    public void The_bag_moves_on_both_sides_alike()
    {
        using var player = RawPlayer.New(Server);
        List<(int, int)> bag = [];
        foreach (var id in new[] { Tables.Herb, Ore, Paper })
            Server.Command($"give {player.Uid} {id} 5");
        // Commands are not requests of this player, so their snapshots must be read in before the
        // list can follow them.
        player.CatchUp();
        Follow(player, bag);
        player.Ask<S2C_SellItem>(new C2S_SellItem { Idx = Tables.Herb, Num = 5 });
        Follow(player, bag);
        player.Ask<S2C_SellItem>(new C2S_SellItem { Idx = Paper, Num = 2 });
        Follow(player, bag);
        // Checked against fixed values first and then against the server, so that both sides being
        // wrong alike would not pass.
        Assert.Equal([(Ore, 5), (Paper, 3)], bag);
        Assert.Equal(bag, Server.Do(() => Server.Find(player.Uid)!.Items.Select(i => (i.Id, i.Num)).ToList()));
        Assert.Equal(
            ServerStatusCode.GLOBAL_WARN_CODE_DAO_JU_BU_ZU,
            player.Refused<S2C_SellItem>(new C2S_SellItem { Idx = Paper, Num = 4 })
        );
        // A refused sale must not move the bag, so no snapshot may have come ahead of the refusal.
        Assert.Empty(player.Before);
    }

    [Fact]
    public void A_sold_treasure_leaves_its_place_to_the_next_and_a_worn_one_stays()
    {
        using var player = RawPlayer.New(Server);
        foreach (var id in new[] { Soap, Fan, Soap })
            Server.Command($"give {player.Uid} {id}");
        // Wears the soap at place 2. The sale of places 0 and 2 is then refused because of that
        // one.
        player.Ask<S2C_EquipEquip>(new C2S_EquipEquip { EquipPos = 0, InventoryPos = 2 });
        Assert.Equal(
            ServerStatusCode.LOBBY_WARN_ZHUANG_BEI_BU_NENG_CHU_SHOU,
            player.Refused<S2C_SellEquip>(new C2S_SellEquip { SellEquipList = [0, 2] })
        );
        Assert.Equal(Table<Equip>.Get(Fan)!.Sell, player.Ask<S2C_SellEquip>(new C2S_SellEquip { SellEquipList = [1] }).Gold);
        // Place 1 is reported with 0, meaning empty, and place 2 keeps its number, so the worn
        // treasure is still found there.
        Assert.Equal([(1, 0)], player.Got<S2C_SnapshotAddEquip>().EquipDict.Select(e => (e.Key, e.Value)));
        Server.Command($"give {player.Uid} {Fan}");
        // The next treasure goes into the gap at 1 and not behind the last one at 3.
        Assert.Equal([(1, Fan)], player.Wait<S2C_SnapshotAddEquip>().EquipDict.Select(e => (e.Key, e.Value)));
    }

    [Fact]
    public void Whoever_is_dressed_wears_one_treasure_of_each_kind_and_has_nothing_in_two_forms()
    {
        using var player = RawPlayer.New(Server);
        Server.Command($"give {player.Uid} 1202001001 2");
        // Leaves a gap at place 0 with the second soap at 1, so dressing has to cope with a bag
        // that has both a hole and a treasure of its own.
        player.Ask<S2C_SellEquip>(new C2S_SellEquip { SellEquipList = [0] });
        Server.Command($"level {player.Uid} 60");
        Server.Command($"dress {player.Uid}");
        var hero = Server.Find(player.Uid)!;
        // The slots hold places in the bag, which EquipAt resolves to treasures; their kinds must
        // be 0 to 5, one each and in slot order.
        Assert.Equal([0, 1, 2, 3, 4, 5], Server.Do(() => hero.EquipSlots.Select(at => (int)hero.EquipAt(at)!.EquipPos).ToList()));
        Server.Command($"level {player.Uid} 120");
        Server.Command($"dress {player.Uid}");
        // Dropping the last digit of the id makes two forms of the same thing equal, so a form
        // left over from the dressing at level 60 would show up as a duplicate.
        Assert.Distinct(Server.Do(() => hero.Spells.Concat(hero.Pets).Select(held => held.Id / 10).ToList()));
    }

    [Fact]
    public void Many_treasures_at_once_fill_the_bag_and_a_dear_sale_pays()
    {
        using var player = RawPlayer.New(Server);
        Server.Command($"give {player.Uid} {Soap} 300");
        player.CatchUp(); // the line stands
        // Places holding 0 are empty and not counted; of the 300 treasures only as many as the
        // bag's limit may lie in it.
        Assert.Equal(GameConstUtils.max_inventory_num, Server.Do(() => Server.Find(player.Uid)!.Equips.Count(e => e != 0)));
        var dearest = Table<Item>.Rows.Values.Where(item => item.CanSell).MaxBy(item => item.SellPrice)!;
        Server.Do(() => Server.Find(player.Uid)!.AddItem(dearest.Idx, 30_000));
        // At a price of 71,583 or more, 30,000 pieces come to more than an int can hold, and a
        // total wrapped to a negative number would fail here.
        Assert.True(player.Ask<S2C_SellItem>(new C2S_SellItem { Idx = dearest.Idx, Num = 30_000 }).Gold > 0);
    }

    [Fact]
    public void What_the_bag_cannot_hold_comes_by_mail()
    {
        using var player = RawPlayer.New(Server);
        // The loop includes the limit itself and so gives one treasure more than fits; that last
        // one becomes the letter.
        for (var i = 0; i <= GameConstUtils.max_inventory_num; i++)
            Server.Command($"give {player.Uid} {Soap}");
        var letter = player.Pull<S2C_SnapshotMail>(PullInfoType.MailList).MailList[0];
        Assert.Equal(
            ServerStatusCode.LOBBY_WARN_BEI_BAO_YI_MAN,
            player.Refused<S2C_ReceiveMail>(new C2S_ReceiveMail { MailIdx = letter.Idx })
        );
        player.Ask<S2C_SellEquip>(new C2S_SellEquip { SellEquipList = [7] });
        // The earlier refusal must have left the letter unclaimed. Now that place 7 is free, the
        // same request succeeds and fills exactly that place.
        Assert.Equal(Soap, player.Ask<S2C_ReceiveMail>(new C2S_ReceiveMail { MailIdx = letter.Idx }).GoodsList.Single().GoodsIdx);
        Assert.Equal([(7, Soap)], player.Got<S2C_SnapshotAddEquip>().EquipDict.Select(e => (e.Key, e.Value)));
    }

    [Fact]
    public void Of_two_equal_books_in_one_letter_the_second_is_worth_potential()
    {
        using var player = RawPlayer.New(Server);
        const int sweep = 1101020110;
        var book = new GoodsDrop(sweep, 1, Loot.LootType.spell);
        // Both books travel in one letter, so the second counts as a duplicate only if the first
        // has already been handed over when it is checked.
        Server.Do(() => Mails.SendGoods(Server.Find(player.Uid)!, "", "", "", book, book));
        var letter = player.Pull<S2C_SnapshotMail>(PullInfoType.MailList).MailList[0];
        var goods = player.Ask<S2C_ReceiveMail>(new C2S_ReceiveMail { MailIdx = letter.Idx }).GoodsList;
        Assert.Equal([Loot.LootType.spell, Loot.LootType.Money], goods.Select(drop => drop.MyType));
    }

    [Fact]
    public void A_month_card_lasts_a_month_however_long_the_last_ones_still_run()
    {
        const int month = 1501020001;
        using var player = RawPlayer.New(Server);
        var hero = Server.Find(player.Uid)!;
        Server.Command($"coins {player.Uid} 300");
        // Fills up the card time first, so the purchase is tested with the longest stretch of days
        // still running.
        Server.Do(() => hero.AddCardDays(GameConstUtils.max_can_buy_vip));
        var before = hero.VipTime;
        player.Ask<S2C_VerifyPayOrder>(new C2S_CreatePayOrder { RechargeId = month, Channel = PurchaserChannel.AndroidYingYongBao_QQ });
        // Milliseconds divided by those of a day, rounded down: the purchase must add 30 days to
        // the former end and not count them from today.
        Assert.Equal(30, (hero.VipTime - before) / 86_400_000);
    }

    [Fact]
    public void Experience_raises_levels_up_to_the_first_retreat_and_gathers_there()
    {
        using var player = RawPlayer.New(Server);
        var hero = Server.Find(player.Uid)!;
        Server.Do(() => hero.Gain(WealthType.Exp, 1_000_000_000));
        // The billion would reach far beyond level 10. The level stops there, and experience is
        // kept only up to the total for level 10 plus that level's own share.
        Assert.Equal((10, HeroLevelUp.GetMaxExp(10) + HeroLevelUp.GetCurLevelExp(10)), (hero.Level, hero.Exp));
        var told = player.Wait<S2C_SnapshotPlayerAttribute>();
        Assert.Equal((PlayerAttribute.Level, 10), (told.Type, told.Attributes[0]));
    }

    [Fact]
    public void A_reward_names_the_experience_that_a_nearly_full_hero_got_of_it()
    {
        using var player = RawPlayer.New(Server);
        Server.Do(() =>
        {
            var hero = Server.Find(player.Uid)!;
            hero.Gain(WealthType.Exp, 1_000_000_000);
            // Leaves room for exactly 130. Of two letters with 1200 each, the first can then grant
            // 130 and the second nothing, and the answers must name these amounts and not 1200.
            hero.Exp -= 130;
            for (var i = 0; i < 2; i++)
                Mails.Write(hero, "", "", "", GoodsDrop.CreateWealth(WealthType.Exp, 1200));
        });
        var letters = player.Pull<S2C_SnapshotMail>(PullInfoType.MailList).MailList;
        Assert.Equal(
            [130, 0],
            letters[..2]
                .Select(letter => player.Ask<S2C_ReceiveMail>(new C2S_ReceiveMail { MailIdx = letter.Idx }).GoodsList.Single().Amount)
        );
    }

    [Fact]
    public void Whoever_has_bought_out_the_treasure_boat_rises_there_by_growing_or_by_coming_back()
    {
        const PrestigeLevel.PrestigeType boat = PrestigeLevel.PrestigeType.ZhenBao;
        using var player = RawPlayer.New(Server);
        Server.Do(() =>
        {
            var hero = Server.Find(player.Uid)!;
            // Half of int.MaxValue is more than enough, and two such gains together still fit into
            // an int.
            hero.GainPrestige(boat, int.MaxValue / 2);
            // One level short of what the first rank demands of the hero, so standing alone must
            // not raise the rank; the Rise below supplies the missing level.
            hero.Level = Table<PrestigeLevel>.Get(PrestigeLevel.getKey(1, boat))!.State - 1;
            Assert.Equal(1, hero.Factions[(int)boat].Level);
            hero.Rise();
            Assert.Equal(2, hero.Factions[(int)boat].Level);
            hero.GainPrestige(boat, int.MaxValue / 2);
            // Rise is not called after this, so it falls to the login that follows to bring the
            // rank up to 3.
            hero.Level = GameConstUtils.max_level; // grown up before that counted
        });
        using var back = player.Again(Server);
        Assert.Equal(3, Server.Do(() => Server.Find(player.Uid)!.Factions[(int)boat].Level));
    }

    [Fact]
    public void A_faction_renews_its_offers_with_others_among_which_to_choose()
    {
        using var player = RawPlayer.New(Server);
        Server.Command($"level {player.Uid} {GameConstUtils.module_prestige_task}");
        Server.Command($"give {player.Uid} jade 10000");
        player.Pull<S2C_SnapshotPrestigeTask>(PullInfoType.PrestigeTaskDailyFresh);
        int[] before = [];
        for (var i = 0; i < 20; i++)
        {
            player.Ask<S2C_FreshPrestigeTask>(new C2S_FreshPrestigeTask { UseDiamond = true });
            // Sorted, so the same offers in another order do not pass as new ones. The first round
            // is compared with an empty list.
            int[] now = [.. player.Got<S2C_SnapshotPrestigeTaskDetail>().MPrestigeItem.TaskList.Select(task => task.Idx).Order()];
            Assert.NotEqual(before, now);
            // In a sorted list equal ends mean that all entries are equal, so this demands at
            // least two different tasks.
            Assert.NotEqual(now[0], now[^1]);
            before = now;
        }
    }

    [Fact]
    public void The_store_for_merit_has_its_goods_again_with_the_next_week_of_the_war()
    {
        const int store = 1308080010;
        const int water = 1307080005;
        using var player = RawPlayer.New(Server);
        Server.Command($"level {player.Uid} {GameConstUtils.module_cross}");
        Server.Command($"give {player.Uid} merit 9000");
        // Buys the whole allowance of a cycle at once, so the same request again must be refused
        // until the week has turned. The merit given above has to cover both purchases.
        var allOfWeek = new C2S_BuyProduct
        {
            StoreId = store,
            GoodsId = water,
            Num = Table<Commodity>.Get(water)!.CrossCycleNumber,
        };
        player.Ask<S2C_BuyProduct>(allOfWeek);
        Assert.Equal(ServerStatusCode.LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN, player.Refused<S2C_BuyProduct>(allOfWeek));
        Server.TurnTo(Server.Now, 7 * 24);
        player.Ask<S2C_BuyProduct>(allOfWeek);
    }
}
