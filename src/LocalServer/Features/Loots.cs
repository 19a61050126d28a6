namespace LocalServer;

/// <summary>Rolls rewards and hands them out.</summary>
static class Loots
{
    const int Certain = 10_000;

    /// <summary>What a reward holds this time.</summary>
    public static List<GoodsDrop> Roll(int lootId)
    {
        if (Table<Loot>.Get(lootId) is not { } loot)
            return [];
        if (loot.Type != Loot.LootGroup.Group)
            return Entries(loot);
        return [.. Chosen(loot).Select(i => Table<Loot>.Get(loot.LootsMisc[i])).OfType<Loot>().SelectMany(Entries)];
    }

    static List<GoodsDrop> Entries(Loot loot) =>
        Chosen(loot).ConvertAll(i => new GoodsDrop(loot.LootsMisc[i], loot.LootsNum[i], loot.LootsType[i]));

    /// <summary>Some always come. Of the others exactly one does when their chances add up to the whole, else each by its own chance.</summary>
    static List<int> Chosen(Loot loot)
    {
        var chances = loot.mLootsProp;
        var chosen = new List<int>();
        var others = new List<int>();
        for (var i = 0; i < loot.LootsMisc.Length; i++)
            (i >= chances.Length || chances[i] >= Certain ? chosen : others).Add(i);
        if (others.Sum(i => chances[i]) != Certain)
        {
            chosen.AddRange(others.Where(i => Random.Shared.Next(Certain) < chances[i]));
            return chosen;
        }
        var left = Random.Shared.Next(Certain);
        chosen.Add(others.First(i => (left -= chances[i]) < 0));
        return chosen;
    }

    public static GoodsDrop[] GiveLoot(this Player player, params int[] lootIds) => player.Give(lootIds.SelectMany(Roll));

    /// <summary>Gives these goods. What finds no room comes by mail.</summary>
    /// <returns>what was given, as replies list it</returns>
    public static GoodsDrop[] Give(this Player player, params IEnumerable<GoodsDrop> goods)
    {
        var given = new List<GoodsDrop>();
        var late = new List<GoodsDrop>();
        foreach (var offered in goods.SelectMany(Copies))
        {
            var drop = Known(player, offered); // what came just before it counts, too
            if (drop.Amount <= 0)
                continue;
            // treasures take a place each, other goods one for all
            var fits =
                drop.MyType == LootType.Equip ? Math.Min(drop.Amount, player.RoomForEquips)
                : player.HasRoom(drop.MyType, drop.GoodsIdx) ? drop.Amount
                : 0;
            if (fits < drop.Amount)
                late.Add(new(drop.GoodsIdx, drop.Amount - fits, drop.MyType));
            if (fits == 0)
                continue;
            given.Add(new(drop.GoodsIdx, fits, drop.MyType));
            Give(player, given[^1]);
        }
        Mails.SendGoods(player, "纳戒满了", "这些东西装不下，先替你收着。腾出地方再来取，信在，东西就在。", "名册堂", late);
        return [.. given.Joined()];
    }

    /// <summary>Equal goods added up, as lists read best.</summary>
    public static IEnumerable<GoodsDrop> Joined(this IEnumerable<GoodsDrop> goods) =>
        goods
            .GroupBy(drop => (drop.MyType, drop.GoodsIdx))
            .Select(g => new GoodsDrop(g.Key.GoodsIdx, (int)Math.Min(int.MaxValue, g.Sum(drop => (long)drop.Amount)), g.Key.MyType));

    /// <summary>One by one what is learnt only once.</summary>
    static IEnumerable<GoodsDrop> Copies(GoodsDrop drop) =>
        drop.MyType is LootType.spell or LootType.Pet or LootType.Drawing
            ? Enumerable.Repeat(new GoodsDrop(drop.GoodsIdx, 1, drop.MyType), drop.Amount)
            : [drop];

    /// <summary>A second copy of what one learns only once is worth an hour's income instead.</summary>
    static GoodsDrop Known(Player player, GoodsDrop drop)
    {
        var id = drop.GoodsIdx;
        switch (drop.MyType)
        {
            case LootType.spell when player.SpellLike(id) != null:
                return GoodsDrop.CreateWealth(WealthType.Potentail, 60 * Home(player).Potential);
            case LootType.Drawing when player.Recipes.Contains(id):
            case LootType.Pet when player.Pets.Exists(pet => pet.Id / 10 == id / 10):
                return GoodsDrop.CreateWealth(WealthType.Gold, 60 * Home(player).Gold);
            // there is no room for ever more kinds of runes: what is too many is sold
            case LootType.Rune
            or LootType.RuneWater when !player.Runes.ContainsKey(id) && player.Runes.Count >= GameConstUtils.max_inventory_num:
                return GoodsDrop.CreateWealth(WealthType.Gold, (Table<Rune>.Get(id)?.SellPrice ?? 0) * drop.Amount);
            default:
                return drop;
        }
    }

    /// <summary>The place whose income fits the player's level.</summary>
    public static Travel Home(Somebody who) => Home(who.Level);

    public static Travel Home(int level) => Table<Travel>.Rows.Values.Last(place => place.Level <= level);

    /// <summary>The number of the land for this level, from 1 on: the TT in many ids (docs/world.md).</summary>
    public static int Land(int level) => (level - 1) / 40 + 1;

    static void Give(Player player, GoodsDrop drop)
    {
        var id = drop.GoodsIdx;
        var amount = drop.Amount;
        switch (drop.MyType)
        {
            case LootType.Money:
                drop.Amount = (int)player.Gain((WealthType)id, amount);
                break;
            case LootType.Item:
                player.AddItem(id, amount);
                break;
            case LootType.Equip:
                for (var i = 0; i < amount; i++)
                    player.AddEquip(id);
                break;
            case LootType.Pet:
                player.AddPet(id);
                break;
            case LootType.spell:
                player.AddSpell(id);
                break;
            case LootType.Drawing:
                player.AddRecipe(id);
                break;
            case LootType.Prestige:
                player.GainPrestige((PrestigeLevel.PrestigeType)id, amount);
                break;
            case LootType.CampPrestige:
                player.GainCamp((Camp.CampType)id, amount);
                break;
            case LootType.Rune or LootType.RuneWater:
                player.AddRune(id, amount);
                break;
            case LootType.HeadIcon:
                player.AddIcon(id);
                break;
        }
    }
}
