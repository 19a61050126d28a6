/*
 * Applies the server's bag messages to the inventories and offers the add and remove methods that
 * these handlers and others use. The full snapshot rebuilds the spell, item, treasure, pet and
 * recipe inventories; the smaller messages then change single entries. Rune and rune water
 * inventories are not part of the full snapshot and stay as they are. Messages carry ids, and
 * Table supplies a fresh copy of the row for an id; without a row nothing is added. Worn slots
 * store positions in these inventories, so moving goods would make the slots point at others.
 */
namespace Client;

/// <summary>
/// The bag: keeps it in step with the server, which names goods by their position. What is missing is logged and
/// changes nothing.
/// </summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterInventory()
    {
        Register(NetCode_S.SnapshotInventory, S2C_SnapshotInventory);
        Register(NetCode_S.SnapshotItem, S2C_SnapshotItem);
        Register(NetCode_S.SnapshotAddEquip, S2C_SnapshotAddEquip);
        Register(NetCode_S.SnapshotAddRecipe, S2C_SnapshotAddRecipe);
        Register(NetCode_S.SnapshotSpellObtain, S2C_SnapshotSpellObtain);
    }

    /// <summary>
    /// The whole bag. Every entry keeps its position, also one that this client has no row for: later requests name
    /// goods by it.
    /// </summary>
    public void S2C_SnapshotInventory(Wire reader)
    {
        var bag = MessageBridge.Instance.S2C_SnapshotInventory(reader);
        TDebug.LogFormat(
            "同步背包|技能:{0},装备:{1},道具:{2},配方:{3}",
            bag.SpellInventory.Length,
            bag.EquipInventory.Length,
            bag.ItemInventory.Length,
            bag.RecipeInventory.Length
        );

        // The inventories are replaced and not emptied, so a reference taken earlier still points
        // to the old bag.
        mSpellInventory = new();
        for (var i = 0; i < bag.SpellInventory.Length; i++)
            mSpellInventory.AddGoodsOnPos(bag.SpellInventory[i], i);
        mItemsInventory = Filled(InventoryList.InventoryType.Items, bag.ItemInventory);
        mEquipsInventory = Filled(InventoryList.InventoryType.Equips, bag.EquipInventory);
        mPetsInventory = Filled(InventoryList.InventoryType.Pets, bag.PetList);
        mRecipesInventory = Filled(InventoryList.InventoryType.Recipes, bag.RecipeInventory);

        // Null entries are passed on too. Skipping them or appending without a position would
        // shift what follows: in [a, null, b], b has to stay at position 2.
        static InventoryList Filled(InventoryList.InventoryType type, DescObject?[] goods)
        {
            var list = new InventoryList(type);
            for (var i = 0; i < goods.Length; i++)
                list.AddGoodsOnPos(goods[i], i);
            return list;
        }
    }

    public void S2C_SnapshotItem(Wire reader)
    {
        foreach (var change in MessageBridge.Instance.S2C_SnapshotItem(reader).ItemList)
        {
            // An id or a number below 1 means that the position is now empty. For such a change
            // only Pos matters.
            if (change.Idx < 1 || change.Num < 1)
                RemoveItemByPos(change.Pos);
            else if (Table<Item>.Copy(change.Idx) is { } item)
            {
                // Num is the whole stack and not a difference: a stack of 3 that gains 2 arrives
                // as 5. It is set on the table copy, which belongs to this bag alone.
                item.CurNum = change.Num;
                AddItemOnPos(item, change.Pos);
            }
            TDebug.LogFormat("同步道具信息|道具下标:{0},id:{1} ,数量:{2}", change.Pos, change.Idx, change.Num);
        }
    }

    public void S2C_SnapshotAddEquip(Wire reader)
    {
        foreach (var (pos, id) in MessageBridge.Instance.S2C_SnapshotAddEquip(reader).EquipDict)
        {
            // An id below 1 takes the treasure off this position; another id puts a new copy
            // there.
            if (id < 1)
            {
                // A null result has already been logged as a warning by Miss; this adds an error
                // that names the position.
                if (RemovEquipByPos(pos) == null)
                    TDebug.LogError($"移除装备失败，[{pos}]位置为空");
            }
            else if (Table<Equip>.Copy(id) is { } equip)
                AddEquip(equip, pos);
            TDebug.LogFormat("同步装备信息|下标:{0},id:{1}", pos, id);
        }
    }

    public void S2C_SnapshotAddRecipe(Wire reader)
    {
        var id = MessageBridge.Instance.S2C_SnapshotAddRecipe(reader).Idx;
        // Recipes are only ever gained through this message, so an id below 1 is logged and
        // ignored.
        if (id < 1)
        {
            TDebug.LogError("配方不能被移除");
            return;
        }
        // Leaving here, before the badge is set, keeps an unknown id from marking a new recipe
        // that the bag does not have.
        if (Table<Recipe>.Copy(id) is not { } recipe)
            return;
        GuideMgr.Instance.AddOnceBadge(OnceBadgeType.NewRecipe, id);
        AddRecipe(recipe);
    }

    public void S2C_SnapshotSpellObtain(Wire reader)
    {
        var obtained = MessageBridge.Instance.S2C_SnapshotSpellObtain(reader);
        if (obtained.Idx < 1)
        {
            TDebug.LogError("技能不能被移除");
            return;
        }
        // As with recipes, the badge is set only for a spell that has a row. Unlike a recipe, the
        // spell goes to the position that the server names, because slots and later messages refer
        // to it.
        if (Table<Spell>.Copy(obtained.Idx) is not { } spell)
            return;
        GuideMgr.Instance.AddOnceBadge(OnceBadgeType.NewSpell, obtained.Idx);
        AddSpellOnPos(spell, obtained.Pos);
    }

    /// <summary>
    /// Returns what AddGoods returns, or -1 when there is no spell to add.
    /// </summary>
    public int AddSpell(Spell? spell) => spell != null ? mSpellInventory.AddGoods(spell) : Refuse("添加技能失败,技能为空");

    public Spell? AddSpellOnPos(Spell? spell, int pos) =>
        spell != null ? mSpellInventory.AddGoodsOnPos(spell, pos) : Miss<Spell>("添加技能失败,技能为空");

    /// <summary>No treasure leaves the position empty.</summary>
    public Equip? AddEquip(Equip? equip, int pos) => (Equip?)mEquipsInventory.AddGoodsOnPos(equip, pos);

    /// <summary>A blank stays behind, so the other treasures keep their positions.</summary>
    public Equip? RemovEquipByPos(int pos) =>
        (Equip?)mEquipsInventory.ReplaceGoodsOnPos(new Equip(), pos) ?? Miss<Equip>($"移除背包中的装备失败,装备不存在 | pos={pos}");

    public int AddItem(Item? item) => item != null ? mItemsInventory.AddGoods(item) : Refuse("添加道具失败,道具为空");

    /// <summary>
    /// A null item is refused and leaves the position untouched, whereas AddEquip passes null on to
    /// empty it.
    /// </summary>
    public Item? AddItemOnPos(Item? item, int pos) =>
        item != null ? (Item?)mItemsInventory.AddGoodsOnPos(item, pos) : Miss<Item>("添加道具失败,道具为空");

    /// <summary>
    /// An id without a table row becomes null here and is refused by the overload above.
    /// </summary>
    public Item? AddItemOnPos(int id, int pos) => AddItemOnPos(Table<Item>.Copy(id), pos);

    public Item? RemoveItemByPos(int pos) =>
        (Item?)mItemsInventory.RemoveGoodsByPos(pos) ?? Miss<Item>($"移除背包中的道具失败,道具不存在 | pos={pos}");

    public int AddRecipe(Recipe? recipe) => recipe != null ? mRecipesInventory.AddGoods(recipe) : Refuse("添加配方失败,配方为空");

    public Pet? AddPet(Pet? pet, int pos)
    {
        if (pet != null)
            return (Pet?)mPetsInventory.AddGoodsOnPos(pet, pos);
        TDebug.LogError("添加宠物失败，宠物为空");
        return null;
    }

    public Pet? RemovPetByPos(int pos) =>
        (Pet?)mPetsInventory.RemoveGoodsByPos(pos) ?? Miss<Pet>($"移除背包中的宠物失败,装备不存在 | pos={pos}");

    /// <summary>
    /// Null gives -1, as in the other add methods, but is logged as an error and not as a warning.
    /// </summary>
    public int AddRune(Rune? rune)
    {
        if (rune != null)
            return mRuneInventory.AddGoods(rune);
        TDebug.LogError("添加符文失败，符文为空");
        return -1;
    }

    public Rune? RemoveRuneByIdx(int id) =>
        (Rune?)mRuneInventory.RemoveGoodsByIdx(id) ?? Miss<Rune>($"移除背包中的符文失败,符水不存在 | idx={id}");

    public int AddRuneWater(Rune? water) => water != null ? mRuneWaterInventory.AddGoods(water) : Refuse("添加符水失败,符水为空");

    public Rune? AddRuneWaterOnPos(Rune? water, int pos) =>
        water != null ? (Rune?)mRuneWaterInventory.AddGoodsOnPos(water, pos) : Miss<Rune>("添加符水失败,符水为空");

    public Rune? RemoveRuneWaterByIdx(int id) =>
        (Rune?)mRuneWaterInventory.RemoveGoodsByIdx(id) ?? Miss<Rune>($"移除背包中的符水失败,符水不存在 | idx={id}");

    public Rune? RemoveRuneWaterByPos(int pos) =>
        (Rune?)mRuneWaterInventory.RemoveGoodsByPos(pos) ?? Miss<Rune>($"移除背包中的符水失败,符水不存在 | pos={pos}");

    /// <summary>
    /// Stands in for the result of AddGoods when there is nothing to add, hence the -1.
    /// </summary>
    static int Refuse(string why)
    {
        TDebug.LogWarning(why);
        return -1;
    }

    /// <summary>
    /// Logs and returns null, typed so that it can close a ?? or conditional expression. T serves
    /// only to give that null its type.
    /// </summary>
    static T? Miss<T>(string why)
        where T : class
    {
        TDebug.LogWarning(why);
        return null;
    }
}
