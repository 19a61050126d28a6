namespace Shared;

/// <summary>
/// Goods by the position that the server gives them. A position can be empty, and one whose goods have the id 0 is free for others.
/// What is handed out is the held object itself.
/// </summary>
public abstract class PositionedGoods<T>
    where T : DescObject
{
    protected readonly List<T?> mAllInventory = [];

    /// <summary>The first position of that id, -1 when it is not held.</summary>
    public int IndexOf(int id) => id == 0 ? -1 : mAllInventory.FindIndex(goods => goods?.Idx == id);

    public T? GetGoodsById(int id) => GetGoodsByPos(IndexOf(id));

    /// <summary>Ten ids from a multiple of ten are one family.</summary>
    public T? GetGoodsByGId(int id) => id == 0 ? null : mAllInventory.Find(goods => goods != null && goods.Idx / 10 == id / 10);

    public T? GetGoodsByPos(int pos) => IsHeld(pos) ? mAllInventory[pos] : null;

    bool IsHeld(int pos) => (uint)pos < mAllInventory.Count;

    /// <summary>The goods behind move up.</summary>
    public bool RemoveGoods(T? goods) => goods != null && mAllInventory.Remove(goods);

    public T? RemoveGoodsByIdx(int id) => Removed(GetGoodsById(id));

    public T? RemoveGoodsByPos(int pos) => Removed(GetGoodsByPos(pos));

    T? Removed(T? goods) => RemoveGoods(goods) ? goods : null;

    /// <summary>Goods of an id that is already held take its place.</summary>
    public int AddGoods(T goods)
    {
        var pos = GetNextFreePos(goods);
        AddGoodsOnPos(goods, pos);
        return pos;
    }

    public int GetNextFreePos(T goods)
    {
        var pos = mAllInventory.FindIndex(held => held != null && (held.Idx == goods.Idx || held.Idx == 0));
        return pos >= 0 ? pos : mAllInventory.Count;
    }

    /// <summary>Replaces what is there; positions up to a new one stay empty.</summary>
    public T? AddGoodsOnPos(T? goods, int pos)
    {
        if (pos < 0)
        {
            Log.Error($"位置越界，背包长度[{mAllInventory.Count}]|Pos[{pos}]");
            return null;
        }
        while (mAllInventory.Count <= pos)
            mAllInventory.Add(null);
        return mAllInventory[pos] = goods;
    }

    /// <summary>Gives back what was there.</summary>
    public T? ReplaceGoodsOnPos(T? goods, int pos)
    {
        if (!IsHeld(pos))
            return null;
        var before = mAllInventory[pos];
        mAllInventory[pos] = goods;
        return before;
    }

    public int IsUsedLength() => mAllInventory.Count(goods => goods != null);

    public int GetListLength() => mAllInventory.Count;
}

public sealed class SpellInventoryList : PositionedGoods<Spell>
{
    public List<Spell?> GetAllSpellNoCopy() => mAllInventory;
}

public sealed class InventoryList(InventoryList.InventoryType type) : PositionedGoods<DescObject>
{
    public enum InventoryType
    {
        Spells,
        Items,
        Equips,
        Pets,
        Recipes,
        Rune,
        RuneWater,
    }

    /// <summary>How many places of the bag are taken. Items are counted on one page, where a large stack takes several places.</summary>
    public int getInventoryCount(ItemInventoryType page) =>
        type switch
        {
            InventoryType.Items => mAllInventory
                .OfType<Item>()
                .Where(item => page != ItemInventoryType.None && item.ItemInventoryType == page)
                .Sum(item => Math.Max(1, (item.CurNum + item.MaxStack - 1) / item.MaxStack)),
            InventoryType.Equips => mAllInventory.Count(goods => goods?.Idx > 0),
            _ => IsUsedLength(),
        };
}
