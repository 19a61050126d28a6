/*
 * Holds the purchase counts the server reports, keyed by commodity id. A full snapshot builds a
 * new accessor around the message's dictionaries, and each later purchase answer is written into
 * them by AddShopInfo.
 */
namespace Client;

/// <summary>How often each commodity was bought: today, ever, in this festival, in this season.</summary>
public sealed class ShopAccessor
{
    /// <summary>When the numbers of today start again.</summary>
    public long NextRefreshTime;
    public OrderedDictionary<int, int> EveryDayList = [];
    public OrderedDictionary<int, int> HistoryList = [];
    public OrderedDictionary<int, int> FestHistoryList = [];
    public OrderedDictionary<int, int> CrossHistoryList = [];
    public bool IsShopInit;

    public ShopAccessor() { }

    public ShopAccessor(S2C_SnapshotShopInfo msg)
    {
        NextRefreshTime = msg.NextFreshTime;
        EveryDayList = msg.EveryDayList;
        HistoryList = msg.HistoryList;
        FestHistoryList = msg.FestivityHisList;
        CrossHistoryList = msg.CrossHisList;
        IsShopInit = true;
    }

    public void AddShopInfo(S2C_SnapshotBuyShopInfo msg)
    {
        Note(EveryDayList, msg.DayNum);
        Note(HistoryList, msg.HisNum);
        Note(FestHistoryList, msg.FesNum);
        Note(CrossHistoryList, msg.CrosNum);

        void Note(OrderedDictionary<int, int> bought, int number)
        {
            // The number is the new total, not an increment. A zero adds no entry for an unknown
            // commodity but does overwrite an existing one, so a count of 3 can go back to 0.
            if (number > 0 || bought.ContainsKey(msg.CommodityId))
                bought[msg.CommodityId] = number;
        }
    }
}
