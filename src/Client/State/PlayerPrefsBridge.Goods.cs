/*
 * Answers queries on the inventories of spells, treasures, pets, recipes, runes, rune waters and
 * items, and decides whether a cost can be paid. Lists come in two kinds: some keep the bag
 * position as their index, others drop empty entries and lose it, so an index from the second kind
 * must not be sent as a position. Lookups by position mostly return copies, while lookups by id
 * and GetItemByPos return the held object. A failed lookup returns null or 0, in several cases
 * with a log line.
 */
using Engine;

namespace Client;

/// <summary>
/// Questions about the player's goods. What is called a copy belongs to the caller; everything else is the held object,
/// which the caller leaves as it is.
/// </summary>
public sealed partial class PlayerPrefsBridge
{
    /// <summary>
    /// The cast gives the clone its own type again. Changes that a caller makes to the fields of
    /// the copy do not reach the inventory.
    /// </summary>
    static T Copy<T>(T goods)
        where T : DescObject => (T)goods.Clone();

    /// <summary>
    /// Skips empty positions and goods of another type, so the result is packed: with pets at
    /// positions 0 and 2 only, the pet from position 2 has index 1. With isCopy false the list is
    /// new but its entries are the held objects.
    /// </summary>
    static List<T> Held<T>(InventoryList inventory, bool isCopy)
        where T : DescObject
    {
        var list = new List<T>();
        for (var i = 0; i < inventory.GetListLength(); i++)
            if (inventory.GetGoodsByPos(i) is T goods)
                list.Add(isCopy ? Copy(goods) : goods);
        return list;
    }

    /// <summary>
    /// The comparison is false for a null spell as well as for a blank with id 0, so both drop out
    /// and the index is no longer the bag position.
    /// </summary>
    public List<Spell> GetSpellAllList(bool isCopy) =>
        [.. from spell in mSpellInventory.GetAllSpellNoCopy() where spell?.Idx > 0 select isCopy ? Copy(spell) : spell];

    public List<Spell> GetSpellAllListCopy() => GetSpellAllList(true);

    public List<Spell> GetSpellAllListNoCopy() => GetSpellAllList(false);

    /// <summary>By position: some may be empty.</summary>
    public List<Spell?> GetAllSpellInInventoryNoCopy() => mSpellInventory.GetAllSpellNoCopy();

    /// <summary>The spells that are worn, or those that are not.</summary>
    public List<Spell> GetSpellList(bool isWearList, bool isCopy) =>
        [
            .. from held in mSpellInventory.GetAllSpellNoCopy().Index()
            where held.Item?.Idx > 0 && PlayerData.SpellList.Contains(held.Index) == isWearList
            select isCopy ? Copy(held.Item) : held.Item,
        ];

    /// <summary>
    /// Worn is decided by position and not by IsEquip: when PlayerData.SpellList contains 2, the
    /// spell at bag position 2 is in the list for true. Positions are numbered before the empty
    /// ones are filtered out, which keeps them comparable with the slots.
    /// </summary>
    public List<Spell> GetSpellListCopy(bool isWearList) => GetSpellList(isWearList, true);

    /// <summary>By position: an empty one is a blank.</summary>
    public List<Equip> GetEquipAllList(bool isCopy) =>
        [
            .. from pos in Enumerable.Range(0, mEquipsInventory.GetListLength())
            let equip = mEquipsInventory.GetGoodsByPos(pos) as Equip
            select equip == null ? new()
            : isCopy ? Copy(equip)
            : equip,
        ];

    public List<Equip> GetEquipAllListCopy() => GetEquipAllList(true);

    public List<Pet> GetPetAllList(bool isCopy) => Held<Pet>(mPetsInventory, isCopy);

    public List<Pet> GetPetAllListCopy() => GetPetAllList(true);

    public List<Recipe> GetRecipeAllList(bool isCopy) => Held<Recipe>(mRecipesInventory, isCopy);

    public List<Recipe> GetRecipeAllListCopy() => GetRecipeAllList(true);

    public List<Rune> GetRuneAllList(bool isCopy) => Held<Rune>(mRuneInventory, isCopy);

    public List<Rune> GetRuneAllListCopy() => GetRuneAllList(true);

    public List<Rune> GetRuneWaterAllList(bool isCopy) => Held<Rune>(mRuneWaterInventory, isCopy);

    public List<Rune> GetRuneWaterListCopy(Rune.RuneSubType subType) =>
        GetRuneWaterAllList(true).FindAll(water => water.SubType == subType);

    public List<Item> GetItemAllList(bool isCopy) => Held<Item>(mItemsInventory, isCopy);

    public List<Item> GetItemAllListCopy() => GetItemAllList(true);

    public List<Item> GetItemList(bool isCopy) => GetItemAllList(isCopy);

    public Spell? GetSpellByPosInInventory(int pos)
    {
        // Only null counts as missing here; a spell is returned whatever its id.
        if (mSpellInventory.GetGoodsByPos(pos) is { } spell)
            return Copy(spell);
        TDebug.LogError($"获取技能失败,Pos:{pos},length:{mSpellInventory.GetListLength()}");
        return null;
    }

    public Equip? GetEquipByPosInInventory(int pos)
    {
        // A blank with id 0, such as a removed treasure leaves behind, counts as missing, so it is
        // logged and gives null.
        if (mEquipsInventory.GetGoodsByPos(pos) is Equip { Idx: not 0 } equip)
            return Copy(equip);
        TDebug.LogError($"获取法宝失败，Pos:{pos}，length:{mEquipsInventory.GetListLength()}");
        return null;
    }

    public Pet? GetPetByPosInventory(int pos, bool logError)
    {
        // Callers that merely probe a position pass logError false; the result is the same either
        // way.
        if (mPetsInventory.GetGoodsByPos(pos) is Pet pet)
            return Copy(pet);
        if (logError)
            TDebug.LogError($"获取宠物失败,Pos:{pos},length:{mPetsInventory.GetListLength()}");
        return null;
    }

    public Recipe? GetRecipeByPosInInventory(int pos) => mRecipesInventory.GetGoodsByPos(pos) is Recipe recipe ? Copy(recipe) : null;

    /// <summary>
    /// Unlike the treasure lookup, an empty position or a blank gives null without a log line.
    /// </summary>
    public Rune? GetRuneByPosInInventory(int pos) => mRuneInventory.GetGoodsByPos(pos) is Rune { Idx: not 0 } rune ? Copy(rune) : null;

    /// <summary>
    /// Returns the held spell itself, so a change to it changes the bag. Miss logs the failure and
    /// supplies the null.
    /// </summary>
    public Spell? GetSpellByIdx(int idx) =>
        mSpellInventory.GetGoodsById(idx) ?? Miss<Spell>($"获取背包中的技能失败,技能不存在 | idx={idx}");

    /// <summary>
    /// The cast throws on goods that are not an Item; only null reaches Miss.
    /// </summary>
    public Item? GetItemByPos(int pos) =>
        (Item?)mItemsInventory.GetGoodsByPos(pos) ?? Miss<Item>($"获取背包中的道具失败,道具不存在 | pos={pos}");

    public Item? GetItemByIdx(int idx) =>
        (Item?)mItemsInventory.GetGoodsById(idx) ?? Miss<Item>($"获取背包中的道具失败,道具不存在 | idx={idx}");

    /// <summary>The number in the first stack of that item.</summary>
    public int GetItemNum(int idx) => mItemsInventory.GetGoodsById(idx) is Item item ? item.CurNum : 0;

    public int GetSpellIndexOf(int id) => mSpellInventory.IndexOf(id);

    public int GetPetIndexOf(int id) => mPetsInventory.IndexOf(id);

    public int GetRecipeIndexOf(int id) => mRecipesInventory.IndexOf(id);

    public int IndexOfItem(int idx) => mItemsInventory.IndexOf(idx);

    public int GetSpellNumByLevel(int level) => GetSpellAllListNoCopy().Count(spell => spell.GetOffsetLevel() >= level);

    /// <summary>The held spell of the same family of ten ids, 0 for none.</summary>
    public int GetSpellByBaseIdx(int idx) =>
        idx <= 0 ? 0 : GetSpellAllListNoCopy().Find(spell => LSpell.GetSpellBaseIdx(spell.Idx) == LSpell.GetSpellBaseIdx(idx))?.Idx ?? 0;

    /// <summary>
    /// The level compared is the sum of both fields: Level 10 with CurLevel 5 counts for a levelMin
    /// of 15. The pet snapshot sets only CurLevel, as Level comes with the table row.
    /// </summary>
    public int GetPetNumByType(Pet.PetTypeEnum petType, int levelMin) =>
        GetPetAllList(false).Count(pet => pet.Type == petType && pet.Level + pet.CurLevel >= levelMin);

    public int GetRecipeNumByType(Recipe.RecipeType recipeType) => GetRecipeAllList(false).Count(recipe => recipe.Type == recipeType);

    /// <summary>
    /// The comparison is strict, so a count equal to max_inventory_num already means that there is
    /// no room.
    /// </summary>
    public bool GetEquipCanObtain() => mEquipsInventory.getInventoryCount(ItemInventoryType.None) < GameConstUtils.max_inventory_num;

    public bool GetItemCanObtain(ItemInventoryType page) => mItemsInventory.getInventoryCount(page) < GameConstUtils.max_inventory_num;

    public bool GetRuneWaterIsInit() => mRuneWaterInventory.IsUsedLength() > 0;

    public bool CheckConsume(Loot.LootType lootType, WealthType wealth, int costNum, bool needShow) =>
        CheckConsume(lootType, (int)wealth, costNum, needShow);

    /// <summary>Whether the player can pay. A shortage is shown when asked for, goods that nothing is paid with always.</summary>
    public bool CheckConsume(Loot.LootType lootType, int goodsIdx, int costNum, bool needShow)
    {
        // The id is read as a currency before the loot type is known. That is harmless for items,
        // because the next test checks for Money first.
        var currency = (WealthType)goodsIdx;
        // The alternatives form one pattern on currency, so Money is required for all three of
        // them. CanPay is used when a shortage should be shown, PlayerData.Has when the answer
        // must stay silent; having exactly costNum is enough.
        if (lootType == Loot.LootType.Money && currency is WealthType.Gold or WealthType.Diamond or WealthType.Potentail)
            return needShow ? CanPay(currency, costNum) : PlayerData.Has(currency) >= costNum;
        // What arrives here is either an item or a combination that cannot be paid with, such as
        // Money with another currency. The latter is shown even when needShow is false, since it
        // points to wrong configuration and not to a shortage.
        if (lootType != Loot.LootType.Item)
            Show(lootType == Loot.LootType.Money ? $"配置错误{goodsIdx}" : $"配置错误{lootType}");
        else if (GetItemNum(goodsIdx) >= costNum)
            return true;
        else if (needShow)
            Show($"{Item.GetColorName(goodsIdx)}数量不足");
        return false;

        // Without a UI root nothing is shown, and the caller still gets false.
        static void Show(string text) => UIRootMgr.Instance?.MessageBox.ShowInfo_OnlyOk(text, Color.Black);
    }
}
