/*
 * Opens one shop by its id, with its title, tabs and goods, and for most kinds of shop the
 * player's prestige and a way to earn more. The first opening binds the controls and hands the
 * goods template, the pager and the four tab buttons to StoreWindow; each opening then enters the
 * shop and draws it. Enter has to come before FreshPrestige and InitTabs, since both work on the
 * shop it returns.
 */
using Engine;

namespace Client;

/// <summary>What a sect or a faction sells to its own.</summary>
public sealed class Window_PrestigeStore : StoreWindow
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemStoreGoods;
        public SceneObject Prestige;
        public SceneNode RootItem;
        public Pager TurnPage;
        public TextButton BtnTab0;
        public TextButton BtnTab1;
        public TextButton BtnTab2;
        public TextButton BtnTab3;
        public TextButton BtnObtainPrestige;
        public Button BtnMask;
        public Text TextStoreTitle;
        public Text TextPrestigeLevel;
        public Text TextPrestigeOpen;
    }

    /// <summary>How far the page buttons stand from the middle, beside the prestige.</summary>
    const float Aside = 264;

    /// <summary>
    /// Null until the first opening, which also marks that the base has not been given its controls
    /// yet.
    /// </summary>
    ViewObj? mViewObj;

    public void OpenWindow(int storeId)
    {
        if (mViewObj == null)
        {
            var v = mViewObj = new(mViewBase);
            Init(new(v.Part_ItemStoreGoods, v.RootItem, v.TurnPage, [v.BtnTab0, v.BtnTab1, v.BtnTab2, v.BtnTab3]));
        }
        OpenWin();
        mViewObj.BtnMask.SetOnAduioClick(Leave);
        // The window is already open here, so an unknown shop has to be closed again and not
        // merely skipped.
        if (Enter(storeId) is not { } store)
        {
            Leave();
            return;
        }
        mViewObj.TextStoreTitle.Value = store.Name;
        FreshPrestige(store);
        InitTabs(store);
    }

    /// <summary>Back to whoever stands at the counter.</summary>
    void Leave() => CloseWindow(CloseActionType.OpenHide);

    void FreshPrestige(Shop store)
    {
        var v = mViewObj!;
        var opens = GameConstUtils.module_prestige_task;
        // Spell and recipe shops do without prestige: its block is hidden and the pager moves to
        // the middle, at X = 0 instead of 264.
        var asks = store.Type is not (Shop.ShopType.SpellShop or Shop.ShopType.RecipeShop);
        v.Prestige.SetActive(asks);
        v.TurnPage.View.Node.Position = v.TurnPage.View.Node.Position with { X = asks ? Aside : 0 };
        v.TextPrestigeLevel.Value = $"声望: {Player.GetPrestige(store.PrestigeType)?.Name ?? "零阶"}";
        // The level itself is enough: if the module opens at 20, level 19 sees a disabled button
        // with the hint and level 20 can click.
        var isOpen = Player.Level >= opens;
        v.BtnObtainPrestige.Enable(isOpen);
        v.BtnObtainPrestige.SetOnAduioClick(BtnEvt_Obtain);
        v.TextPrestigeOpen.Value = isOpen ? "" : $"{opens}级开启";
    }

    /// <summary>The tasks lie in the lobby, so whoever trades on a map leaves that.</summary>
    static void BtnEvt_Obtain()
    {
        // A player without a name is sent to choose one first, and then neither the other windows
        // nor the map is left.
        if (!Player.IsSetName)
        {
            Root.Open<Window_CreatName>()?.OpenWindow(false);
            return;
        }
        Root.Open<WindowBig_Activity>(CloseUIEvent.CloseAll)?.OpenWindow(WindowBig_Activity.ChildTab.PrestigeTask);
        Window_DungeonMap.GoHome();
    }
}
