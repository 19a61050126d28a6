using Engine;

namespace Client;

/// <summary>What a shop sells, five to a page. The market is a shop of shops.</summary>
public sealed class Window_Shop : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemStoreGoodsBig, TabBtn;
        public SceneNode RootItem;
        public UIViewBase Pager;
        public TextButton BtnTab0, BtnTab1, BtnTab2;
        public Text TextTitle;
        internal TextButton[] Tabs => [BtnTab0, BtnTab1, BtnTab2];
    }

    public sealed class CommodityObj : SmallViewObj
    {
        public SceneObject Sale, Lock, SoldOut;
        public Button BtnBuy;
        public Image Bg, IconWealth;
        public Text TextName, TextDesc, TextCostNum, TextLimitNum, TextLimit;
    }

    const int commodityNum = 5, MostAtOnce = 10;

    ViewObj? mViewObj;
    readonly Pager pager = new();
    /// <summary>The shop that was asked for, which purchases name.</summary>
    int mShopId;
    Shop? mCurSubShop;
    List<Commodity> mCommodityList = [];
    readonly List<CommodityObj> mListCommodity = [];

    static PlayerPrefsBridge State => PlayerPrefsBridge.Instance;
    static UIRootMgr Root => UIRootMgr.Instance!;

    public void OpenWindow(int shopId, Shop.ShopType type)
    {
        if (mViewObj == null)
        {
            mViewObj = new(mViewBase);
            pager.Init(mViewObj.Pager);
        }
        OpenWin();
        if (ShopOf(shopId) is not { } shop) { CloseWindow(); return; }
        mShopId = shopId;
        mViewObj.TextTitle.Value = shop.Name;
        RegisterNetCodeHandler(NetCode_S.BuyProduct, S2C_BuyProduct);
        var isMarket = type == Shop.ShopType.Mark;
        mViewObj.TabBtn.SetActive(isMarket);
        if (isMarket) InitMarket(shop); else if (type is Shop.ShopType.Mall or Shop.ShopType.CrossShop) InitSubShop(shop.Idx, 0);
    }

    public override void CloseWindow(CloseActionType actionType)
    {
        mCurSubShop = null;
        base.CloseWindow(actionType);
    }

    static Shop? ShopOf(int id)
    {
        if (Shop.ShopFetcher.GetShopByCopy(id) is { } shop) return shop;
        TDebug.LogErrorFormat("获取商店配置失败,ID:{0}", id);
        return null;
    }

    void InitMarket(Shop market)
    {
        var tabs = mViewObj!.Tabs;
        var open = market.SubShop.Where(id => Shop.GetShopOpen(id, out _)).Take(tabs.Length).ToList();
        foreach (var (i, tab) in tabs.Index())
        {
            tab.Object.SetActive(i < open.Count);
            if (i >= open.Count) continue;
            tab.TextBtn!.Value = ShopOf(open[i])?.Name ?? "";
            tab.SetOnAduioClick(() => InitSubShop(open[i], i));
        }
        if (open.Count > 0) InitSubShop(open[0], 0);
    }

    void InitSubShop(int subShop, int index)
    {
        if (mCurSubShop?.Idx == subShop || (mCurSubShop = ShopOf(subShop)) is not { } shop) return;
        TAppUtility.Instance.SelectTabBtn(mViewObj!.Tabs, index);
        mCommodityList = [.. shop.Commodity.Select(id => Commodity.CommodityFetcher.GetCommodityByCopy(id)).OfType<Commodity>()];
        foreach (var commodity in mCommodityList) (commodity.IsUnLock, commodity.IsSoldOut) = (Commodity.GetCommodityOpen(commodity, out _), Left(commodity) is < 1 && commodity.DayNumber < 1);
        mCommodityList = [.. mCommodityList.OrderBy(c => c.IsSoldOut).ThenBy(c => !c.IsSoldOut && !c.IsUnLock).ThenBy(c => c.Order)];
        pager.Begin(mCommodityList.Count, commodityNum, FreshCommodity);
    }

    /// <summary>How many may still be bought; none for a commodity without a limit.</summary>
    static int? Left(Commodity c) =>
        c.DayNumber >= 1 ? Math.Max(0, c.DayNumber - State.GetShopInofDayNum(c.Idx))
        : c.HisNumber >= 1 ? c.HisNumber - State.GetShopInofHisNum(c.Idx)
        : c.CrossCycleNumber >= 1 ? c.CrossCycleNumber - State.GetShopInofCrosNum(c.Idx) : null;

    void FreshCommodity()
    {
        var shown = mCommodityList.Take(pager.Shown).ToList();
        TAppUtility.Instance.AddViewInstantiate(mListCommodity, mViewObj!.Part_ItemStoreGoodsBig, mViewObj.RootItem, shown.Count);
        foreach (var (row, commodity) in mListCommodity.Zip(shown)) Fresh(row, commodity);
    }

    void Fresh(CommodityObj row, Commodity commodity)
    {
        var (isOpen, left) = (Commodity.GetCommodityOpen(commodity, out var demand), Left(commodity));
        var isSoldOut = isOpen && left < 1 && commodity.DayNumber < 1;
        row.Sale.SetActive(isOpen && !isSoldOut);
        row.SoldOut.SetActive(isSoldOut);
        row.Lock.SetActive(!isOpen);
        row.Bg.Tint = isOpen ? Color.White : new(.737f, .737f, .737f);
        row.TextName.Value = commodity.Name;
        row.TextName.Color = Style.Current.Color(isOpen && !isSoldOut ? "ink" : "ink-soft");
        row.TextLimit.Value = demand;
        row.TextDesc.Value = commodity.Desc;
        row.TextLimitNum.Value = left is { } number ? $"{(commodity.DayNumber < 1 && commodity.HisNumber >= 1 ? "剩余" : "限购")}:{number}" : "";
        row.TextCostNum.Value = commodity.GetCostNumStr(0);
        row.IconWealth.Sprite = TUtility.GetWealthIcon(commodity.GetCostType(0));
        row.BtnBuy.SetOnAduioClick(() => BtnEvt_Buy(commodity));
    }

    // ---- buying

    void BtnEvt_Buy(Commodity commodity)
    {
        if (Left(commodity) < 1) { Root.MessageBox.ShowInfo_OnlyOk("今日购买次数已用完", Color.Black); return; }
        var (currency, price) = (commodity.GetCostType(0), commodity.GetCostNum(0));
        if (currency == GamePlayer.WealthType.Diamond && State.PlayerData.Diamond < price) Root.MessageBox.ShowStatus(ServerStatusCode.GLOBAL_WARN_CODE_ZHUAN_SHI_BU_ZU, null);
        else if (currency == GamePlayer.WealthType.Gold && State.PlayerData.Gold < price) Root.MessageBox.ShowStatus(ServerStatusCode.GLOBAL_WARN_CODE_JIN_BI_BU_ZU, null);
        else Loot.EnsureGetGoodsDrop(() =>
        {
            if (currency == GamePlayer.WealthType.Diamond)
                Root.OpenWindow<Window_BuyNumChoose>(WinName.Window_BuyNumChoose)?.OpenWindow(commodity.Idx, CallBack_BuyProduct, Math.Min(Left(commodity) ?? MostAtOnce, byte.MaxValue));
            else CallBack_BuyProduct(commodity.Idx, 1);
        }, [commodity.ComId]);
    }

    void CallBack_BuyProduct(int goodsId, int num)
    {
        Root.IsLoading = true;
        GameClient.Instance.SendMessage(MessageBridge.Instance.C2S_BuyProduct(goodsId, mShopId, num));
    }

    void S2C_BuyProduct(Wire reader)
    {
        Root.IsLoading = false;
        LobbySceneMainUIMgr.Instance?.ShowDropInfo(MessageBridge.Instance.S2C_BuyProduct(reader).TranslateList, "");
        FreshCommodity();
    }
}
