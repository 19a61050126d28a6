/*
 * Opens one shop by its id, or the market with a tab for its shops; the listing itself is left to
 * StoreWindow.
 */
using Engine;

namespace Client;

/// <summary>The shops that are always at hand. The market is a shop of shops.</summary>
public sealed class Window_Shop : StoreWindow
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemStoreGoodsBig;
        public SceneObject TabBtn;
        public SceneNode RootItem;
        public Pager Pager;
        public TextButton BtnTab0;
        public TextButton BtnTab1;
        public TextButton BtnTab2;
        public Text TextTitle;
    }

    ViewObj? mViewObj;

    public void OpenWindow(int shopId, Shop.ShopType type)
    {
        // The controls are bound and handed to Init on the first opening only; later openings
        // reuse them.
        if (mViewObj == null)
        {
            var v = mViewObj = new(mViewBase);
            Init(new(v.Part_ItemStoreGoodsBig, v.RootItem, v.Pager, [v.BtnTab0, v.BtnTab1, v.BtnTab2]));
        }
        OpenWin();
        // An id that yields no shop closes the window just opened, before any title or tab is set.
        if (Enter(shopId) is not { } shop)
        {
            CloseWindow();
            return;
        }
        mViewObj.TextTitle.Value = shop.Name;
        // The caller's type, not the shop's row, picks the layout.
        var isMarket = type == Shop.ShopType.Mark;
        mViewObj.TabBtn.SetActive(isMarket);
        if (isMarket)
            InitTabs(shop);
        else if (type is Shop.ShopType.Mall or Shop.ShopType.CrossShop)
            InitSubShop(shop.Idx, 0);
    }

    protected override void Choose(Commodity commodity) => ChooseNumber(commodity);
}
