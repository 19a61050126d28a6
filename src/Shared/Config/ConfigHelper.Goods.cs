/*
 * Answers lookups on goods, recipes, shops and purchases. Most getters hand an id to Table; skill
 * and prop levels need a key made of level and type. Searches by any other column go through the
 * rows in order and take the first match or all of them, and several log a miss with the row
 * count, which tells an empty table from a wrong argument.
 */
namespace Shared;

/// <summary>Things, how they are made, sold and won.</summary>
partial class ConfigHelper
{
    public Item? GetItemByCopy(int idx) => Table<Item>.Copy(idx);

    public List<Item>? GetItemsAll() => Needed<Item>().Copies().OrNone();

    public Equip? GetEquipByCopy(int idx) => Table<Equip>.Copy(idx);

    public Pet? GetPetByCopy(int id) => Table<Pet>.Copy(id);

    public PetLevelUp? GetPetLevelUpByCopy(int level) => Table<PetLevelUp>.Copy(level);

    public Loot? GetLootByCopy(int id) => Table<Loot>.Copy(id);

    public Recipe? GetRecipeByCopy(int idx) => Table<Recipe>.Copy(idx);

    /// <summary>What a skill can make from this level on. Recipes of no sect belong to all of them.</summary>
    public List<Recipe>? GetRecipeAll(AuxSkillLevel.SkillType type, int level, Sect.SectType sect)
    {
        // The two types are different enums compared by number, so their members must stay
        // aligned. The level must match exactly: asking for 3 does not bring the recipes of 2.
        var recipes = Needed<Recipe>()
            .Where(r => (int)r.Type == (int)type && r.SkillLevel == level && (r.Sect == Sect.SectType.None || r.Sect == sect))
            .Copies();
        if (recipes.Count == 0)
            Log.Error($"未找到Type:{type}，Level:{level}的配方,{Table<Recipe>.Rows.Count},{ConfigCount}");
        return recipes.OrNone();
    }

    public AuxSkillLevel? GetAuxSkilleByCopy(int level, AuxSkillLevel.SkillType type) =>
        Table<AuxSkillLevel>.Copy(AuxSkillLevel.GetCachedKey(level, type), $"{level},Type:{type}");

    public PropLevelUp? GetPropLevelUpByCopy(int level, PropLevelUp.PropLevelType type) =>
        Table<PropLevelUp>.Copy(PropLevelUp.GetCachedKey(level, type), $"{level},Type:{type}");

    public Shop? GetShopByCopy(int idx) => Table<Shop>.Copy(idx);

    public Commodity? GetCommodityByCopy(int idx) => Table<Commodity>.Copy(idx);

    public Recharge? GetRechargeByCopy(int idx) => Table<Recharge>.Copy(idx);

    public Recharge? GetMonthRechargeByCopy()
    {
        // The monthly card is found by its type, and the first such row counts. GetRechargesByCopy
        // leaves this type out.
        var month = Needed<Recharge>().FirstOrDefault(r => r.Type == Recharge.RechargeType.Month);
        if (month == null)
            Log.Error("Recharge没有月卡信息");
        return (Recharge?)month?.Clone();
    }

    public List<Recharge>? GetRechargesByCopy() => Needed<Recharge>().Where(r => r.Type != Recharge.RechargeType.Month).Copies().OrNone();

    public Recharge? GetRechargeByName(string name)
    {
        var row = Needed<Recharge>().FirstOrDefault(r => r.Name == name);
        if (row == null)
            Log.Error($"Recharge没有此name:{name},{Table<Recharge>.Rows.Count},{ConfigCount}");
        // Returned as found, without a Clone, so callers should only read it.
        return row;
    }

    /// <summary>
    /// Goes through all rows for the product id; an unknown one is logged and gives null, which
    /// callers must handle.
    /// </summary>
    public Recharge? GetRechargeByProductIdCopy(string productId)
    {
        var row = Table<Recharge>.Rows.Values.FirstOrDefault(r => r.ProductID == productId);
        if (row == null)
            Log.Error($"Recharge没有此productId:{productId}");
        return row;
    }
}
