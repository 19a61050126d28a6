namespace Client;

/// <summary>What the player may still buy.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterStore()
    {
        Register(NetCode_S.SnapshotShopInfo, S2C_SnapshotShopInfo);
        Register(NetCode_S.SnapshotBuyShopInfo, S2C_SnapshotBuyShopInfo);
    }

    public void S2C_SnapshotShopInfo(Wire reader) => ShopAccessor = new(MessageBridge.Instance.S2C_SnapshotShopInfo(reader));

    public void S2C_SnapshotBuyShopInfo(Wire reader) => ShopAccessor.AddShopInfo(MessageBridge.Instance.S2C_SnapshotBuyShopInfo(reader));

    public int GetShopInofDayNum(int commodityId) => ShopAccessor.EveryDayList.GetValueOrDefault(commodityId);

    public int GetShopInofHisNum(int commodityId) => ShopAccessor.HistoryList.GetValueOrDefault(commodityId);

    public int GetShopInfoFestivityNum(int commodityId) => ShopAccessor.FestHistoryList.GetValueOrDefault(commodityId);

    public int GetShopInofCrosNum(int commodityId) => ShopAccessor.CrossHistoryList.GetValueOrDefault(commodityId);

    /// <summary>How many the player may still buy, the largest number for any.</summary>
    public int GetShopInfoLimiteNum(int commodityId) => ShopLimit(commodityId).Number;

    /// <summary>The same in words, or null for any number.</summary>
    public string? GetShopInfoLimiteNumString(int commodityId) =>
        ShopLimit(commodityId) is ({ } words, var number) ? $"{words}:{number}" : null;

    /// <summary>The closest of a commodity's limits and its name. A commodity without a row cannot be bought.</summary>
    (string? Words, int Number) ShopLimit(int id)
    {
        if (Table<Commodity>.Get(id) is not { } commodity)
            return (null, 0);
        (string? Words, int Number) closest = (null, int.MaxValue);
        Check("限量", commodity.HisNumber, GetShopInofHisNum(id));
        Check("活动限量", commodity.ActivityNumber, GetShopInfoFestivityNum(id));
        Check("今日限量", commodity.DayNumber, GetShopInofDayNum(id));
        return closest;

        void Check(string words, int limit, int bought)
        {
            if (limit > 0 && limit - bought < closest.Number)
                closest = (words, limit - bought);
        }
    }
}
