namespace Shared;

/// <summary>A reward: a list of goods, or a group of such lists.</summary>
public sealed class Loot : DescObject
{
    public enum LootGroup
    {
        None,
        Simple,
        Group,
    }

    /// <summary>The kinds of goods.</summary>
    public enum LootType
    {
        None,
        Money,
        Item,
        Pet,
        spell,
        Equip,
        Drawing,
        Prestige,
        Rune,
        RuneWater,
        HeadIcon,
        CampPrestige,
        Max,
    }

    /// <summary>Why the server gives goods.</summary>
    public enum LootActionType
    {
        None,
        Recipe,
        UseItem,
        NpcLoot,
        Travel,
        Tower,
        NpcLootIsNone,
        NpcLootNoTrigger,
        ChildWorldBoss,
        ChildTower,
    }

    public static ConfigHelper LootFetcher => ConfigHelper.Instance;
    public LootGroup Type;
    public LootType[] LootsType = [];

    /// <summary>Goods, or in a group the lists that it is made of.</summary>
    public int[] LootsMisc = [];
    public int[] LootsNum = [];

    /// <summary>Chances in 1/10000. Only the server rolls them.</summary>
    public int[] mLootsProp = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Type).Members(ref LootsType).Ints(ref LootsMisc).Ints(ref LootsNum).Ints(ref mLootsProp);
    }

    IEnumerable<GoodsDrop> Entries => LootsMisc.Select((id, i) => new GoodsDrop(id, LootsNum[i], LootsType[i]));

    /// <summary>All goods of this reward. Groups go one level deep.</summary>
    public List<GoodsDrop> GetLootDrops() =>
        Type switch
        {
            LootGroup.Simple => [.. Entries],
            LootGroup.Group => [.. Rows(LootsMisc).SelectMany(part => part.Entries)],
            _ => [],
        };

    static IEnumerable<Loot> Rows(IEnumerable<int> lootIds) => lootIds.Select(Table<Loot>.Get).OfType<Loot>();

    /// <summary>The kinds of all goods in these rewards, by id. The first kind of an id counts.</summary>
    public static OrderedDictionary<int, LootType> GetLootsId(IEnumerable<int> lootIds)
    {
        var kinds = new OrderedDictionary<int, LootType>();
        foreach (var drop in Rows(lootIds).SelectMany(loot => loot.GetLootDrops()))
            kinds.TryAdd(drop.GoodsIdx, drop.MyType);
        return kinds;
    }

    /// <summary>The goods of several rewards, equal ones added up. Each treasure is one of a kind, and they come first.</summary>
    public static List<GoodsDrop> GetGoodsDropList(IEnumerable<int> lootIds)
    {
        var treasures = new List<GoodsDrop>();
        var others = new OrderedDictionary<(LootType, int), GoodsDrop>();
        foreach (var drop in Rows(lootIds).SelectMany(loot => loot.GetLootDrops()))
        {
            if (drop.MyType == LootType.Equip)
                treasures.Add(drop);
            else if (!others.TryAdd((drop.MyType, drop.GoodsIdx), drop))
                others[(drop.MyType, drop.GoodsIdx)].Amount += drop.Amount;
        }
        return [.. treasures, .. others.Values];
    }
}
