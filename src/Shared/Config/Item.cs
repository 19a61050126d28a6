namespace Shared;

/// <summary>The pages of the item bag.</summary>
public enum ItemInventoryType
{
    None = -1,
    Stuff,
    Sundry,
}

/// <summary>An item, and in the bag a stack of it.</summary>
public sealed class Item : DescObject
{
    public enum ItemType
    {
        None,
        Task,
        Stuff,
        Drug,
        Sundry,
        Max,
    }

    public enum ItemEffectType
    {
        None,
        Retreat,
        Zazen,
        Loot,
        AddProm,
        ChangeName,
        ChangeSex,
        AddCrossGold,
        AddVipTime,
    }

    public static ConfigHelper ItemFetcher => ConfigHelper.Instance;

    public ItemType MyType;
    public ItemEffectType EffectType;

    /// <summary>What the numbers mean depends on the effect; the first names a loot or an attribute, or is a bonus.</summary>
    public int[] EffectMisc = [];
    public int Quality;
    public int Level;
    public int MinUseLevel;
    public int MaxUseLevel;
    public int OwnNum;
    public int SellPrice;
    public bool CanSell;
    public bool CanBatchUse;
    public string Icon = "";
    public string Desc = "";
    int stackLimit;

    /// <summary>How many the player holds.</summary>
    public int CurNum;

    /// <summary>How many fill one place of the bag.</summary>
    public int MaxStack => stackLimit < 1 ? 999 : stackLimit;

    /// <summary>Task items are on neither page.</summary>
    public ItemInventoryType ItemInventoryType =>
        MyType switch
        {
            ItemType.Drug or ItemType.Sundry => ItemInventoryType.Sundry,
            ItemType.Stuff => ItemInventoryType.Stuff,
            _ => ItemInventoryType.None,
        };

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Quality)
            .U8(ref MyType, "Type")
            .U8(ref EffectType)
            .Bool(ref CanSell)
            .Bool(ref CanBatchUse, "BatchUse")
            .I16(ref Level)
            .I16(ref stackLimit, nameof(MaxStack))
            .I16(ref MinUseLevel)
            .I16(ref MaxUseLevel)
            .I16(ref OwnNum)
            .I32(ref SellPrice)
            .Str(ref Icon)
            .Str(ref Desc)
            .Ints(ref EffectMisc);
    }

    /// <summary>Pills for retreat and meditation are taken where they work, not from the bag.</summary>
    public bool CanUse() => EffectType >= ItemEffectType.Loot;

    /// <summary>Those of the held items with that effect, or null.</summary>
    public static List<Item>? GetEffectItemsOwn(List<Item>? held, ItemEffectType type) => WithEffect(held, type);

    /// <summary>Copies of all items with that effect, or null.</summary>
    public static List<Item>? GetEffectItemsAll(ItemEffectType type) => WithEffect(ItemFetcher.GetItemsAll(), type);

    static List<Item>? WithEffect(List<Item>? items, ItemEffectType type) =>
        items?.FindAll(item => item.EffectType == type) is { Count: > 0 } found ? found : null;

    public static string GetName(int id) => Table<Item>.Get(id)?.Name ?? "";

    /// <summary>The name in the colour of the item's quality.</summary>
    public static string GetColorName(int id) => Table<Item>.Get(id) is { } item ? TUtility.GetTextByQuality(item.Name, item.Quality) : "";
}
