namespace Client;

/// <summary>Puts goods into their containers and takes them out. What is missing is logged and changes nothing.</summary>
public sealed partial class PlayerPrefsBridge
{
    public int AddSpell(Spell? spell) => spell != null ? mSpellInventory.AddGoods(spell) : Refuse("添加技能失败,技能为空");
    public Spell? AddSpellOnPos(Spell? spell, int pos) => spell != null ? mSpellInventory.AddGoodsOnPos(spell, pos) : Miss<Spell>("添加技能失败,技能为空");

    /// <summary>No treasure leaves the position empty.</summary>
    public Equip? AddEquip(Equip? equip, int pos) => (Equip?)mEquipsInventory.AddGoodsOnPos(equip, pos);
    /// <summary>A blank stays behind, so the other treasures keep their positions.</summary>
    public Equip? RemovEquipByPos(int pos) =>
        (Equip?)mEquipsInventory.ReplaceGoodsOnPos(new Equip(), pos) ?? Miss<Equip>($"移除背包中的装备失败,装备不存在 | pos={pos}");

    public int AddItem(Item? item) => item != null ? mItemsInventory.AddGoods(item) : Refuse("添加道具失败,道具为空");
    public Item? AddItemOnPos(Item? item, int pos) =>
        item != null ? (Item?)mItemsInventory.AddGoodsOnPos(item, pos) : Miss<Item>("添加道具失败,道具为空");
    public Item? AddItemOnPos(int id, int pos) => AddItemOnPos(Item.ItemFetcher.GetItemByCopy(id), pos);
    public Item? RemoveItemByPos(int pos) => (Item?)mItemsInventory.RemoveGoodsByPos(pos) ?? Miss<Item>($"移除背包中的道具失败,道具不存在 | pos={pos}");

    public int AddRecipe(Recipe? recipe) => recipe != null ? mRecipesInventory.AddGoods(recipe) : Refuse("添加配方失败,配方为空");

    public Pet? AddPet(Pet? pet, int pos)
    {
        if (pet != null) return (Pet?)mPetsInventory.AddGoodsOnPos(pet, pos);
        TDebug.LogError("添加宠物失败，宠物为空");
        return null;
    }
    public Pet? RemovPetByPos(int pos) => (Pet?)mPetsInventory.RemoveGoodsByPos(pos) ?? Miss<Pet>($"移除背包中的宠物失败,装备不存在 | pos={pos}");

    public int AddRune(Rune? rune)
    {
        if (rune != null) return mRuneInventory.AddGoods(rune);
        TDebug.LogError("添加符文失败，符文为空");
        return -1;
    }
    public Rune? RemoveRuneByIdx(int id) => (Rune?)mRuneInventory.RemoveGoodsByIdx(id) ?? Miss<Rune>($"移除背包中的符文失败,符水不存在 | idx={id}");

    public int AddRuneWater(Rune? water) => water != null ? mRuneWaterInventory.AddGoods(water) : Refuse("添加符水失败,符水为空");
    public Rune? AddRuneWaterOnPos(Rune? water, int pos) =>
        water != null ? (Rune?)mRuneWaterInventory.AddGoodsOnPos(water, pos) : Miss<Rune>("添加符水失败,符水为空");
    public Rune? RemoveRuneWaterByIdx(int id) =>
        (Rune?)mRuneWaterInventory.RemoveGoodsByIdx(id) ?? Miss<Rune>($"移除背包中的符水失败,符水不存在 | idx={id}");
    public Rune? RemoveRuneWaterByPos(int pos) =>
        (Rune?)mRuneWaterInventory.RemoveGoodsByPos(pos) ?? Miss<Rune>($"移除背包中的符水失败,符水不存在 | pos={pos}");

    static int Refuse(string why) { TDebug.LogWarning(why); return -1; }
    static T? Miss<T>(string why) where T : class { TDebug.LogWarning(why); return null; }
}
