/*
 * Checks a set of rewards before they are claimed and runs the caller's claim only if nothing
 * stands in the way. EnsureGetGoodsDrop gathers the drops of all loot ids, asking FullCamp about
 * each loot on the way, then asks FullBag and FullCurrencies about the whole. An unknown id, a
 * camp at its highest rank or a full bag page stops the entire claim, while a full currency only
 * leads to a question. The granting itself is left to the callback.
 */
using Engine;

namespace Client;

/// <summary>Rewards as the player claims them.</summary>
public static class LootClaim
{
    extension(Loot)
    {
        /// <summary>Runs the claim when the player has room for these rewards. What would be lost to a full purse is named first.</summary>
        public static void EnsureGetGoodsDrop(Action callback, IEnumerable<int> lootIds)
        {
            // Without a UI root this is null: refusals are then silent, and a claim that would
            // need the question does not run.
            var box = UIRootMgr.Instance?.MessageBox;
            var drops = new List<GoodsDrop>();
            foreach (var id in lootIds)
            {
                if (Table<Loot>.Get(id) is not { } loot)
                {
                    box?.ShowStatus("奖励获取异常", null);
                    return;
                }
                if (FullCamp(loot) is { } camp)
                {
                    box?.ShowInfo_OnlyOk($"{Camp.GetCampName(camp)}声望已达到最大等级", Color.Black);
                    return;
                }
                drops.AddRange(loot.GetLootDrops());
            }
            if (FullBag(drops) is { } bag)
            {
                box?.ShowInfo_OnlyOk($"纳戒{bag}已满，请清理后操作", Color.Black);
                return;
            }
            var full = string.Join("、", FullCurrencies(drops));
            if (full == "")
                callback();
            else
                box?.ShowInfo_HaveCancel($"{full}已满,无法继续获得，是否继续操作？", callback);
        }

        /// <summary>The bag's page that has no room for them.</summary>
        public static string? FullBag(IReadOnlyCollection<GoodsDrop> drops)
        {
            var player = PlayerPrefsBridge.Instance;
            var pages = drops
                .Where(d => d.MyType == Loot.LootType.Item)
                .Select(d => Table<Item>.Get(d.GoodsIdx)?.ItemInventoryType)
                .ToHashSet();
            // Only the first full one is named, in the order Sundry, Stuff, Equip.
            return pages.Contains(ItemInventoryType.Sundry) && !player.GetItemCanObtain(ItemInventoryType.Sundry) ? "杂物"
                : pages.Contains(ItemInventoryType.Stuff) && !player.GetItemCanObtain(ItemInventoryType.Stuff) ? "材料"
                : drops.Any(d => d.MyType == Loot.LootType.Equip) && !player.GetEquipCanObtain() ? "法宝"
                : null;
        }
    }

    /// <summary>The camp whose highest rank the player holds already. Groups are not asked.</summary>
    static Camp.CampType? FullCamp(Loot loot)
    {
        if (loot.Type != Loot.LootGroup.Simple)
            return null;
        // A rank whose NextID is below 1 has none after it. Drops with an Amount of 0 or less do
        // not block the claim.
        var ranks = Player.CampPrestigeDic;
        foreach (var drop in loot.GetLootDrops())
            if (
                drop is { MyType: Loot.LootType.CampPrestige, Amount: > 0 }
                && ranks.GetValueOrDefault((Camp.CampType)drop.GoodsIdx) is { NextID: < 1 }
            )
                return (Camp.CampType)drop.GoodsIdx;
        return null;
    }

    static IEnumerable<string> FullCurrencies(List<GoodsDrop> drops)
    {
        if (IsLost(WealthType.Exp))
            yield return "经验";
        if (IsLost(WealthType.Gold))
            yield return "灵石";
        if (IsLost(WealthType.Potentail))
            yield return "潜能";

        // For a Money drop GoodsIdx is the number of the currency. With Exp and Gold both full and
        // both among the drops, the question names 经验、灵石.
        bool IsLost(WealthType currency) =>
            Player.IsFull(currency) && drops.Any(d => d.MyType == Loot.LootType.Money && d.GoodsIdx == (int)currency);
    }
}
