/*
 * Sells the goods of one shop over the paging and buying of StoreWindow. The controls are handed
 * to the base once, on the first opening; after that OpenWindow enters the shop asked for and
 * shows its first sub shop.
 */
using Engine;

namespace Client;

/// <summary>The quartermaster's crates, six to a page.</summary>
public sealed class Window_CrossShop : StoreWindow
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemStoreCrossGoods;
        public SceneObject TabBtn;
        public SceneNode RootItem;
        public Pager Pager;
        public TextButton BtnTab0;
        public TextButton BtnTab1;
        public TextButton BtnTab2;
    }

    const int commodityNum = 6;

    ViewObj? mViewObj;

    public void OpenWindow(int shopId)
    {
        // Init must run before Enter and InitSubShop, and not again when the window is reopened,
        // hence the null test.
        if (mViewObj == null)
        {
            var v = mViewObj = new(mViewBase);
            Init(new(v.Part_ItemStoreCrossGoods, v.RootItem, v.Pager, [v.BtnTab0, v.BtnTab1, v.BtnTab2], commodityNum));
        }
        OpenWin();
        mViewObj.TabBtn.SetActive(false);
        // If Enter gives no shop there is nothing to show, and the window just opened closes
        // again.
        if (Enter(shopId) is { } shop)
            InitSubShop(shop.Idx, 0);
        else
            CloseWindow();
    }

    protected override void Choose(Commodity commodity) => ChooseNumber(commodity);
}
