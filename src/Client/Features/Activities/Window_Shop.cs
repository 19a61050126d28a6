using Engine;

namespace Client;

/// <summary>The shops that are always at hand. The market is a shop of shops.</summary>
public sealed class Window_Shop : StoreWindow
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemStoreGoodsBig, TabBtn;
        public SceneNode RootItem;
        public UIViewBase Pager;
        public TextButton BtnTab0, BtnTab1, BtnTab2;
        public Text TextTitle;
    }

    const int MostAtOnce = 10;

    ViewObj? mViewObj;

    public void OpenWindow(int shopId, Shop.ShopType type)
    {
        if (mViewObj == null)
        {
            var v = mViewObj = new(mViewBase);
            Init(new(v.Part_ItemStoreGoodsBig, v.RootItem, v.Pager, [v.BtnTab0, v.BtnTab1, v.BtnTab2]));
        }
        OpenWin();
        if (Enter(shopId) is not { } shop) { CloseWindow(); return; }
        mViewObj.TextTitle.Value = shop.Name;
        var isMarket = type == Shop.ShopType.Mark;
        mViewObj.TabBtn.SetActive(isMarket);
        if (isMarket) InitTabs(shop); else if (type is Shop.ShopType.Mall or Shop.ShopType.CrossShop) InitSubShop(shop.Idx, 0);
    }

    /// <summary>For jade one may buy several at once.</summary>
    protected override void Choose(Commodity commodity)
    {
        if (commodity.GetCostType(0) == GamePlayer.WealthType.Diamond)
            Root.Open<Window_BuyNumChoose>()?.OpenWindow(commodity.Idx, CallBack_BuyProduct, Math.Min(Left(commodity) ?? MostAtOnce, byte.MaxValue));
        else base.Choose(commodity);
    }
}
