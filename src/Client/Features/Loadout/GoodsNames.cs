/*
 * Turns loot goods into names and pictures by looking up the table or enum that belongs to their
 * kind. GetString joins name and amount, and the boss reward text and GetGoodsListString both
 * build on it; GetLootGoodsPicture is the counterpart for icon and quality. The members in the
 * extension blocks are static and are called as if they belonged to Loot and TUtility. Ids missing
 * from a table get a placeholder name, so the caller still has something to show.
 */
namespace Client;

/// <summary>What goods are called and look like for this player.</summary>
public static class GoodsNames
{
    /// <summary>
    /// A kind without a name gives null, which adds nothing to the string, so three of it read
    /// "×3".
    /// </summary>
    public static string GetString(this GoodsDrop goods) => $"{TUtility.TryGetLootGoodsName(goods.MyType, goods.GoodsIdx)}×{goods.Amount}";

    /// <summary>
    /// The empty string means that there is nothing to say: the activity is of another type or its
    /// loot is not in the table. A stage past the last reward gets a word of its own instead.
    /// </summary>
    public static string GetCurStageBossReward(this SubFestivity activity, int bossStage)
    {
        if (activity.Type != SubFestivity.SubFestivityType.ChildWorldBoss)
            return "";
        // Stages count from 0: with three rewards, 0 to 2 have an entry and 3 is past the end.
        if (bossStage >= activity.Reward.Length)
            return "无";
        if (Table<Loot>.Get(activity.Reward[bossStage]) is not { } loot)
            return "";
        // The three arrays run in parallel, one index giving id, amount and kind, so LootsNum and
        // LootsType must be at least as long as LootsMisc.
        return string.Join("     ", loot.LootsMisc.Select((id, i) => new GoodsDrop(id, loot.LootsNum[i], loot.LootsType[i]).GetString()));
    }

    extension(Loot)
    {
        public static List<string> GetGoodsListString(IEnumerable<int> lootIds) =>
            [.. Loot.GetGoodsDropList(lootIds).Select(drop => drop.GetString())];
    }

    extension(TUtility)
    {
        /// <summary>None for kinds that have no name.</summary>
        public static string? TryGetLootGoodsName(Loot.LootType type, int id)
        {
            // The kind decides how id is read: as a WealthType, PrestigeType or CampType by cast,
            // or else as a key of the table for that kind.
            switch (type)
            {
                case Loot.LootType.Money:
                    return ((WealthType)id).GetDesc();
                case Loot.LootType.Item:
                    return Table<Item>.Get(id) is { } item ? TUtility.GetTextByQuality(item.Name, item.Quality) : "无效道具";
                case Loot.LootType.Pet:
                    return Table<Pet>.Get(id)?.Name ?? "无效宠物";
                case Loot.LootType.spell:
                    return Table<Spell>.Get(id)?.Name ?? "无效功法";
                case Loot.LootType.Equip:
                    return Table<Equip>.Get(id) is { } equip ? TUtility.GetTextByQuality(equip.Name, equip.Quality) : "无效法宝";
                case Loot.LootType.Drawing:
                    return Table<Recipe>.Get(id)?.Name ?? "无效图纸";
                case Loot.LootType.Prestige:
                    // The name is asked for with the player's own sect, so the same id can read
                    // differently for another player.
                    return $"{((PrestigeLevel.PrestigeType)id).GetDesc(Player.MySect)}声望";
                // Both kinds share the Rune table; they differ only in the placeholder for an
                // unknown id.
                case Loot.LootType.Rune or Loot.LootType.RuneWater:
                    if (Table<Rune>.Get(id) is { } rune)
                        return TUtility.GetTextByQuality(rune.Name, rune.Quality);
                    return type == Loot.LootType.Rune ? "无效符文" : "无效符水";
                case Loot.LootType.HeadIcon:
                    return Table<HeadIcon>.Get(id)?.Name ?? "无效头像";
                case Loot.LootType.CampPrestige:
                    return $"{Camp.GetCampName((Camp.CampType)id)}声望";
                // A new LootType ends up here and stays nameless until it gets a case;
                // GetLootGoodsPicture has its own switch and needs one too.
                default:
                    return null;
            }
        }

        /// <summary>Picture and quality. The quality is -1 for kinds that have none.</summary>
        public static (string Icon, int Quality) GetLootGoodsPicture(GoodsDrop goods) =>
            goods.MyType switch
            {
                Loot.LootType.Money => (TUtility.GetWealthIcon((WealthType)goods.GoodsIdx), -1),
                Loot.LootType.Item => Table<Item>.Get(goods.GoodsIdx) is { } item ? (item.Icon, item.Quality) : ("", -1),
                Loot.LootType.Pet => (Table<Pet>.Get(goods.GoodsIdx) is { } pet ? TUtility.TryGetPetIcon(pet.Type) : "", -1),
                Loot.LootType.spell => (Table<Spell>.Get(goods.GoodsIdx)?.Icon ?? "", -1),
                Loot.LootType.Equip => Table<Equip>.Get(goods.GoodsIdx) is { } equip ? (equip.Icon, equip.Quality) : ("", -1),
                Loot.LootType.Drawing => (Table<Recipe>.Get(goods.GoodsIdx)?.Icon ?? "", -1),
                Loot.LootType.Rune or Loot.LootType.RuneWater => Table<Rune>.Get(goods.GoodsIdx) is { } rune
                    ? (TUtility.GetRuneIcon(rune), rune.Quality)
                    : ("", -1),
                Loot.LootType.HeadIcon => (HeadIcon.GetHeadIcon(goods.GoodsIdx, Player.Sex, false), -1),
                _ => ("ic-prestige", -1),
            };
    }
}
