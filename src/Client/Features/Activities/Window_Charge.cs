/*
 * Lists the products sold for real money, six to a page, beside the monthly card. Init loads the
 * products and gives the pager FreshChargeItem, which draws the part of the list now shown. The
 * buttons for the card and the products lead to Buy, which asks for confirmation before
 * PurchaseMgr takes over.
 */
using Engine;

namespace Client;

/// <summary>The store's page of purchases with real money.</summary>
public sealed class Window_Charge : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemCharge;
        public SceneNode Grid;
        public Pager Pager;
        public Button BtnMore;
        public Button BtnBuyVIP;
        public Text TextMonthPrice;
        public Text TextDiamondGift;
        public Text TextTextDiamondGiftAll;
    }

    public sealed class ChargeItemObj : SmallViewObj
    {
        public Image Icon;
        public SceneObject Mark;
        public SceneObject Present;
        public Button BtnBuy;
        public Text TextDiamond;
        public Text TextPresent;
        public Text TextPrice;
    }

    const int mItemNumOnePage = 6;

    ViewObj mViewObj => field ??= new(mViewBase);
    List<Recharge> mChargeDataList = [];
    readonly List<ChargeItemObj> mChargeItemList = [];

    public void OpenWindow()
    {
        // Paired with CloseWindow, which switches the lobby button on again; a way of closing that
        // skips the override would leave it off.
        LobbySceneMainUIMgr.Instance?.SetButtonAddDiamond(false);
        OpenWin();
        Init();
    }

    public override void CloseWindow(CloseActionType actionType)
    {
        LobbySceneMainUIMgr.Instance?.SetButtonAddDiamond(true);
        base.CloseWindow(actionType);
    }

    /// <summary>Shows what has been bought.</summary>
    public void Init()
    {
        var v = mViewObj;
        v.BtnMore.SetOnAduioClick(() => Root.Open<Window_VIP>()?.OpenWindow(false));
        if (Recharge.RechargeFetcher.GetMonthRechargeByCopy() is { } card)
        {
            v.BtnBuyVIP.SetOnAduioClick(() => Buy(card, null));
            v.TextMonthPrice.Value = $"￥{card.Price}";
        }
        v.TextDiamondGift.Value = $"购买立即赠送{GameConstUtils.num_vip_give_diamond}仙玉";
        v.TextTextDiamondGiftAll.Value = $"购买总计赠送{GameConstUtils.num_vip_total_diamond}仙玉";
        // No list counts as an empty one, so the pager starts with 0 items.
        mChargeDataList = Recharge.RechargeFetcher.GetRechargesByCopy() ?? [];
        v.Pager.Begin(mChargeDataList.Count, mItemNumOnePage, FreshChargeItem);
    }

    void FreshChargeItem()
    {
        var shown = mChargeDataList.Take(mViewObj.Pager.Shown).ToList();
        Fill(mChargeItemList, mViewObj.Part_ItemCharge, mViewObj.Grid, shown, (item, product) =>
        {
            // The flag has a bit for each product that was bought before.
            var isFirst = (Player.RechargeFlag >> product.Order & 1) == 0;
            // The first purchase of a product pays DiamondDouble, later ones DiamondAdd. With
            // Order 3 and a flag of 8, shifting gives 1, so it was bought before; with a flag of 0
            // it is the first time.
            var bonus = isFirst ? product.DiamondDouble : product.DiamondAdd;
            item.Icon.Sprite = product.Icon;
            item.TextPrice.Value = $"￥ {product.Price}";
            item.TextDiamond.Value = $"{product.Diamond}";
            item.Mark.SetActive(isFirst);
            // A bonus of 0 hides the whole present sign, so the text set below is not seen.
            item.Present.SetActive(bonus != 0);
            item.TextPresent.Value = $"送{bonus}";
            // The rows belong to the list and are filled anew for each page, so the handler must
            // be set again to buy the product now shown.
            item.BtnBuy.SetOnAduioClick(() => Buy(product, null));
        });
    }

    /// <param name="success">runs where the way of paying tells of it</param>
    internal static void Buy(Recharge product, Action? success)
    {
        TDebug.LogFormat("BtnEvt_Buy==={0}", product.ProductID);
        Root.MessageBox.ShowInfo_HaveCancel($"你确认购买{product.Name}吗?", () =>
            PurchaseMgr.Instance.OpenPayWin(product.Idx, product.ProductID, success)
        );
    }
}
