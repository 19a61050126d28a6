/*
 * Leads into the festival's map and exchanges goods found for the wares of its shop. OpenWindow
 * makes sure the shop data is there before OpenPage; Show then loads the wares and FreshItem draws
 * them. FreshTime keeps countdown, visits and entry button current. Entry depends on the running
 * activity and the visits, while the exchange goes by its own end, RewardEnd.
 */
using Engine;

namespace Client;

/// <summary>The festival's own realm, and what one gets for the things found there.</summary>
public sealed class Window_SearchMap : FestivityPage
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemExchange;
        public SceneNode ItemRoot;
        public TextButton BtnEnterMap;
        public Text TextEnterNum;
        public Text TextFestivalEndTime;
        public Text TextTitle;
        public Button BtnQA;
        public UIScroller Scroller;
    }

    public sealed class Part_ItemExchangeObj : ItemIndexObj
    {
        public Text TextGoodsName;
        public Text TextLimitNum;
        public Text TextNeedGoods;
        public TextButton BtnExchange;
        public Image IconGoods;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    List<Commodity> mCommodities = [];

    /// <summary>As the rows show it.</summary>
    bool mHasTradeEnded;

    protected override SubFestivity.SubFestivityType Kind => SubFestivity.SubFestivityType.SearchMap;

    public void OpenWindow()
    {
        OpenWin();
        // The rows show purchase limits from the shop data, so data that is missing or past its
        // refresh time is pulled first, and the page opens in the callback.
        if (State.ShopAccessor.IsShopInit && Now < State.ShopAccessor.NextRefreshTime)
            OpenPage();
        else
            Pull(PullInfoType.ShopBuyInfo, 0, OpenPage);
    }

    protected override void Show(SubFestivity activity)
    {
        var v = mViewObj;
        v.TextTitle.Value = activity.Name;
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_festivity_search_map"));
        v.BtnEnterMap.SetOnAduioClick(() => BtnEvt_EnterSearchMap(activity));
        // Without a shop row the list stays as it was, empty on the first showing.
        if (Table<Shop>.Get(activity.CommodityId) is { } shop)
            mCommodities = [.. shop.Commodity.Select(Table<Commodity>.Get).OfType<Commodity>()];
        FreshItem();
        v.Scroller.ResetPostion();
    }

    /// <summary>
    /// The first condition is the limit of visits; with no condition it is 0, which keeps the entry
    /// shut.
    /// </summary>
    static long MostVisits(SubFestivity activity) => activity.Condition.FirstOrDefault();

    protected override void FreshTime(SubFestivity activity)
    {
        var v = mViewObj;
        v.TextFestivalEndTime.Value = TimeLeft(activity);
        v.TextEnterNum.Value = $"{Festival.SearchMapNum}/{MostVisits(activity)}";
        var open = IsRunning(activity) && Festival.SearchMapNum < MostVisits(activity);
        v.BtnEnterMap.Enable(open);
        // FreshItem stores the value compared here, so passing the end of the exchange redraws the
        // rows once, not on each call.
        if (HasTradeEnded != mHasTradeEnded)
            FreshItem();
    }

    static void BtnEvt_EnterSearchMap(SubFestivity activity)
    {
        if (Table<MapData>.Get(activity.Map) is not { } map)
        {
            Refuse("配置错误");
            return;
        }
        if (Player.Level < map.OpenLevel && Refuse("等级不足"))
            return;
        // Visits are compared again on the click: with a limit of 3, counts 0 to 2 pass and 3 is
        // refused.
        if (Festival.SearchMapNum >= MostVisits(activity) && Refuse("今日次数不足"))
            return;
        Root.Open<Window_ResourceMap>(CloseUIEvent.CloseAll)?.OpenWindow(map.Idx);
    }

    // ---- exchange

    bool HasTradeEnded => Now > Activity!.RewardEnd;

    void FreshItem()
    {
        mHasTradeEnded = HasTradeEnded;
        mViewObj.Scroller.Init(FreshScrollItem, mCommodities.Count);
    }

    void FreshScrollItem(int index)
    {
        var row = mViewObj.Scroller.TakeRow<Part_ItemExchangeObj>(mViewObj.ItemRoot, mViewObj.Part_ItemExchange, index);
        var commodity = mCommodities[index];
        row.TextGoodsName.Value = commodity.Name;
        row.IconGoods.ShowGoods(Loot.GetGoodsDropList([commodity.ComId]).FirstOrDefault());
        row.TextLimitNum.Value = State.GetShopInfoLimiteNumString(commodity.Idx) ?? "";
        // SellType, SellId and Number run in parallel, one entry for each price, so SellId and
        // Number must be at least as long as SellType.
        var prices = commodity.SellType.Select((type, i) => new GoodsDrop(commodity.SellId[i], commodity.Number[i], type)).ToList();
        row.TextNeedGoods.Value = string.Join("　", prices.Select(price => price.GetString()));
        // The first match wins, so materials are only checked while the exchange is open. All
        // prices must be met; a ware with no price passes.
        var (words, open) =
            Now < Activity!.StartTime ? ("未开始", false)
            : HasTradeEnded ? ("活动结束", false)
            : prices.TrueForAll(price => State.CheckConsume(price.MyType, price.GoodsIdx, price.Amount, false)) ? ("兑换", true)
            : ("材料不足", false);
        row.BtnExchange.TextBtn!.Value = words;
        row.BtnExchange.Enable(open);
        row.BtnExchange.SetOnAduioClick(() => BtnEvt_ExchangeGoods(commodity));
    }

    void BtnEvt_ExchangeGoods(Commodity commodity)
    {
        // The row shows the limit but does not disable its button for it, so a used-up limit is
        // caught here.
        if (State.GetShopInfoLimiteNum(commodity.Idx) < 1)
            Tell("购买次数不足");
        else
            Loot.EnsureGetGoodsDrop(
                () => Ask<S2C_BuyProduct>(MessageBridge.Instance.C2S_BuyProduct(commodity.Idx, Activity!.CommodityId, 1), Answered),
                [commodity.ComId]
            );
    }

    void Answered(S2C_BuyProduct reply)
    {
        LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.TranslateList, "");
        // A purchase can change the limit and the materials of several rows, so all are drawn
        // again.
        FreshItem();
    }
}
