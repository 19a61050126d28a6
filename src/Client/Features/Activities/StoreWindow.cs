using Engine;

namespace Client;

/// <summary>What all stores have in common: the goods of a shop by the page, their limits, and buying.</summary>
public abstract class StoreWindow : WindowBase
{
    /// <summary>Where a window shows its goods, and how many to a page.</summary>
    protected sealed record Shelf(SceneObject Row, SceneNode Root, Pager Pager, TextButton[] Tabs, int Places = 5);

    public sealed class CommodityObj : SmallViewObj
    {
        public SceneObject Sale;
        public SceneObject Lock;
        public SceneObject SoldOut;
        public Button BtnBuy;
        public Image Bg;
        public Image IconWealth;
        public Image IconGoods;
        public Text TextName;
        public Text TextDesc;
        public Text TextCostNum;
        public Text TextLimitNum;
        public Text TextLimit;
    }

    Shelf shelf = null!;

    /// <summary>The shop that was asked for, which purchases name.</summary>
    int mShopId;
    Shop? mCurSubShop;
    List<Commodity> mCommodityList = [];
    readonly List<CommodityObj> mListCommodity = [];

    /// <summary>Once, when the window has been made.</summary>
    protected void Init(Shelf goods) => shelf = goods;

    /// <returns>the shop, or none when there is no such</returns>
    protected Shop? Enter(int shopId)
    {
        mShopId = shopId;
        return ShopOf(shopId);
    }

    public override void CloseWindow(CloseActionType actionType)
    {
        mCurSubShop = null;
        base.CloseWindow(actionType);
    }

    /// <summary>What was used up yesterday is there again.</summary>
    protected override void Step() => PullNewDay(PullInfoType.ShopBuyInfo, State.ShopAccessor.NextRefreshTime, FreshCommodity);

    static Shop? ShopOf(int id)
    {
        if (Table<Shop>.Get(id) is { } shop)
            return shop;
        TDebug.LogErrorFormat("获取商店配置失败,ID:{0}", id);
        return null;
    }

    /// <summary>A tab for each part of the shop that is open to the player, as far as there are tabs.</summary>
    protected void InitTabs(Shop shop)
    {
        var open = shop.SubShop.Where(id => Shop.GetShopOpen(id, Player, out _)).Take(shelf.Tabs.Length).ToList();
        foreach (var (i, tab) in shelf.Tabs.Index())
        {
            tab.Object.SetActive(i < open.Count);
            if (i >= open.Count)
                continue;
            tab.TextBtn!.Value = ShopOf(open[i])?.Name ?? "";
            tab.SetOnAduioClick(() => InitSubShop(open[i], i));
        }
        if (open.Count > 0)
            InitSubShop(open[0], 0);
    }

    protected void InitSubShop(int subShop, int index)
    {
        if (mCurSubShop?.Idx == subShop || ShopOf(subShop) is not { } shop)
            return;
        mCurSubShop = shop;
        TAppUtility.Instance.SelectTabBtn(shelf.Tabs, index);
        mCommodityList = [.. shop.Commodity.Select(id => Table<Commodity>.Copy(id)).OfType<Commodity>()];
        foreach (var commodity in mCommodityList)
        {
            commodity.IsUnLock = Commodity.GetCommodityOpen(commodity, Player, Now, out _);
            commodity.IsSoldOut = IsSoldOut(commodity);
        }
        mCommodityList = [.. mCommodityList.OrderBy(c => c.IsSoldOut).ThenBy(c => !c.IsSoldOut && !c.IsUnLock).ThenBy(c => c.Order)];
        shelf.Pager.Begin(mCommodityList.Count, shelf.Places, FreshCommodity);
    }

    /// <summary>How many may still be bought; none for a commodity without a limit.</summary>
    protected static int? Left(Commodity c) =>
        c.DayNumber >= 1 ? Math.Max(0, c.DayNumber - State.GetShopInofDayNum(c.Idx))
        : c.HisNumber >= 1 ? c.HisNumber - State.GetShopInofHisNum(c.Idx)
        : c.CrossCycleNumber >= 1 ? c.CrossCycleNumber - State.GetShopInofCrosNum(c.Idx)
        : null;

    /// <summary>For good. What is used up for today is only refused.</summary>
    static bool IsSoldOut(Commodity c) => c.DayNumber < 1 && Left(c) < 1;

    void FreshCommodity()
    {
        var shown = mCommodityList.Take(shelf.Pager.Shown).ToList();
        Fill(mListCommodity, shelf.Row, shelf.Root, shown, (row, commodity) => Fresh(row, commodity));
    }

    void Fresh(CommodityObj row, Commodity commodity)
    {
        var isOpen = Commodity.GetCommodityOpen(commodity, Player, Now, out var demand);
        var left = Left(commodity);
        var isSoldOut = isOpen && IsSoldOut(commodity);
        row.Sale.SetActive(isOpen && !isSoldOut);
        row.SoldOut.SetActive(isSoldOut);
        row.Lock.SetActive(!isOpen);
        row.Bg.Tint = isOpen ? Color.White : new(.737f, .737f, .737f);
        row.IconGoods.ShowGoods(Loot.GetGoodsDropList([commodity.ComId]).FirstOrDefault());
        row.TextName.Value = commodity.Name;
        row.TextName.Color = Style.Current.Color(isOpen && !isSoldOut ? "ink" : "ink-soft");
        row.TextLimit.Value = demand;
        row.TextDesc.Value = commodity.Desc;
        row.TextLimitNum.Value = left is { } number
            ? $"{(commodity.DayNumber < 1 && commodity.HisNumber >= 1 ? "剩余" : "限购")}:{number}"
            : "";
        row.TextCostNum.Value = $"{(commodity.GetCostType(0) == WealthType.CrossGold ? "战功×" : "")}{commodity.GetCostNumStr(0)}";
        row.IconWealth.Sprite = TUtility.GetWealthIcon(commodity.GetCostType(0));
        row.BtnBuy.SetOnAduioClick(() => BtnEvt_Buy(commodity));
    }

    // ---- buying

    void BtnEvt_Buy(Commodity commodity)
    {
        if (!commodity.IsFor(Player.MySect))
            Refuse($"该商品只能{Sect.GetSectName(commodity.MySect)}弟子购买");
        else if (Left(commodity) < 1)
            Tell("今日购买次数已用完");
        else if (CanPay(commodity.GetCostType(0), commodity.GetCostNum(0)))
            Loot.EnsureGetGoodsDrop(() => Choose(commodity), [commodity.ComId]);
    }

    /// <summary>The player can have it: how many?</summary>
    protected virtual void Choose(Commodity commodity) => CallBack_BuyProduct(commodity.Idx, 1);

    /// <summary>For jade one may buy several at once.</summary>
    protected void ChooseNumber(Commodity commodity)
    {
        const int mostAtOnce = 10;
        if (commodity.GetCostType(0) == WealthType.Diamond)
            Root.Open<Window_BuyNumChoose>()
                ?.OpenWindow(commodity.Idx, CallBack_BuyProduct, Math.Min(Left(commodity) ?? mostAtOnce, byte.MaxValue)); // the request has a byte for it
        else
            CallBack_BuyProduct(commodity.Idx, 1);
    }

    protected void CallBack_BuyProduct(int goodsId, int num)
    {
        Ask<S2C_BuyProduct>(MessageBridge.Instance.C2S_BuyProduct(goodsId, mShopId, num), Answered);
    }

    void Answered(S2C_BuyProduct reply)
    {
        LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.TranslateList, "");
        FreshCommodity();
    }
}
