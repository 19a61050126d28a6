/*
 * Lists items as stacks, shows the details of the selected one and lets the player sell or use it.
 * InitInventory starts a tab from the top, and FreshItemInventory rebuilds ItemList and then shows
 * the selection again. Selling and using pass through a dialog where a count or consent is needed,
 * then ask the server, and each reply ends in FreshItemInventory. For the items of a map the tabs,
 * the space count and both action buttons are hidden.
 */
using Engine;

namespace Client;

/// <summary>The bag, or what was picked up in the current map.</summary>
public sealed class Window_ItemInventory : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_SelectableItemBtnt;
        public SceneObject TabList;
        public SceneObject RightBg;
        public SceneNode ItemRoot;
        public UIScroller Scroller;
        public TextButton BtnStuff;
        public TextButton BtnSundry;
        public Button SellBtn;
        public Button UseBtn;
        public Image IconItem;
        public Text NameText;
        public Text TextNum;
        public Text DescText;
        public Text TextFrameNum;
        public Text TextNull;
    }

    public sealed class ItemObj : ItemIndexObj
    {
        public Button BgBtn;
        public Image IconItem;
        public Text NameText;

        public void InitItem(Item item)
        {
            NameText.Value = TUtility.GetTextByQuality(item.Name, item.Quality);
            IconItem.ShowGoods(item.Icon, item.Quality);
        }

        /// <summary>
        /// The button is on while the row is not selected, so the chosen row cannot be told by On
        /// being true.
        /// </summary>
        public void SelectItem(bool select) => BgBtn.On = !select;
    }

    /// <summary>From here on the page warns. There is room for more: the bag is full at max_inventory_num.</summary>
    const int InventoryCapacity = 80;
    /// <summary>
    /// The position in this array is the sort rank. A type that is missing here gets -1 from
    /// Array.IndexOf and sorts before Sundry.
    /// </summary>
    static readonly Item.ItemType[] order = [Item.ItemType.Sundry, Item.ItemType.Drug, Item.ItemType.Task, Item.ItemType.Stuff];

    ViewObj mViewObj => field ??= new(mViewBase);
    bool mIsMapInventory;
    ItemInventoryType mCurTab;

    /// <summary>The stacks on show.</summary>
    List<Item> ItemList = [];
    /// <summary>
    /// An index into ItemList, that is, into stacks and not kinds of item; it is -1 when the list
    /// is empty.
    /// </summary>
    int mCurSelectIndex;

    public void OpenWindow(bool mapInventory)
    {
        var v = mViewObj;
        // Set before InitInventory, which already needs it to pick the source of the list and the
        // text for an empty one.
        mIsMapInventory = mapInventory;
        OpenWin();
        InitInventory(ItemInventoryType.Sundry);
        v.TextFrameNum.Object.SetActive(!mapInventory);
        v.TabList.SetActive(!mapInventory);
        v.SellBtn.SetOnAduioClick(BtnEvt_Sell);
        v.UseBtn.SetOnAduioClick(BtnEvt_Use);
        v.BtnStuff.SetOnAduioClick(() => InitInventory(ItemInventoryType.Stuff));
        v.BtnSundry.SetOnAduioClick(() => InitInventory(ItemInventoryType.Sundry));
    }

    public override void CloseWindow(CloseActionType actionType)
    {
        mViewObj.Scroller.ScrollView.StopMoving();
        base.CloseWindow(actionType);
    }

    void InitInventory(ItemInventoryType childTab)
    {
        // Goes back to the first stack, since an index from the other tab would mean a different
        // item here.
        mCurSelectIndex = 0;
        mCurTab = childTab;
        mViewObj.Scroller.ResetPostion();
        // The number of the tab is used as a position in this array, so its order must follow
        // ItemInventoryType.
        TAppUtility.Instance.SelectTabBtn([mViewObj.BtnStuff, mViewObj.BtnSundry], (int)childTab);
        FreshItemInventory();
    }

    /// <summary>Reads the page again; the selection stays where it can.</summary>
    public void FreshItemInventory()
    {
        // The list must be renewed before the detail, which clamps the index to the new length. If
        // the fifth of 5 stacks was sold, index 4 becomes 3 and the new last stack is shown.
        FreshItem(mCurTab);
        BtnEvt_ItemDetail(mCurSelectIndex);
    }

    // ---- the list

    List<Item> GetItemList(ItemInventoryType childTab) =>
        [
            .. (mIsMapInventory ? State.GetMapItemList() : State.GetItemAllListCopy().Where(item => item.ItemInventoryType == childTab))
                .OrderBy(item => Array.IndexOf(order, item.MyType))
                .ThenBy(item => item.Idx)
                .SelectMany(Stacks),
        ];

    /// <summary>What does not fit one place of the bag lies in the next. The last place holds all the rest.</summary>
    static IEnumerable<Item> Stacks(Item item)
    {
        // What remains beyond the current stack. At exactly MaxStack this is 0, the loop is
        // skipped and the item comes out once.
        var left = item.CurNum - item.MaxStack;
        for (var places = 1; left > 0 && places < InventoryCapacity; places++, left -= item.MaxStack)
        {
            item.CurNum = item.MaxStack;
            yield return item;
            // Each further stack needs an object of its own; changing the one already handed out
            // would alter the count of the stack before it.
            item = Table<Item>.Copy(item.Idx)!;
            item.CurNum = left;
        }
        yield return item;
    }

    void FreshItem(ItemInventoryType childTab)
    {
        var v = mViewObj;
        ItemList = GetItemList(childTab);
        v.Scroller.Init(FreshScrollItem, ItemList.Count);
        var empty = ItemList.Count == 0;
        v.RightBg.SetActive(!empty);
        v.TextNull.Object.SetActive(empty);
        v.TextNull.Value = LobbyDialogue.GetDescStr(mIsMapInventory ? "desc_emptyMapPackage" : "desc_emptyPackage");
        // Counts the stacks of the open tab. Exactly 80 is still shown plain, and 81 turns red.
        var places = $"{ItemList.Count}/{InventoryCapacity}";
        v.TextFrameNum.Value = $"储存空间: {(ItemList.Count > InventoryCapacity ? $"<color=#FF0000FF>{places}</color>" : places)}";
    }

    void FreshScrollItem(int index)
    {
        var item = ItemList[index];
        var row = mViewObj.Scroller.TakeRow<ItemObj>(mViewObj.ItemRoot, mViewObj.Part_SelectableItemBtnt, index);
        row.InitItem(item);
        row.SelectItem(index == mCurSelectIndex);
        row.BgBtn.SetOnClick(() => BtnEvt_ItemDetail(index));
    }

    void BtnEvt_ItemDetail(int tempIndex)
    {
        // The lower bound is -1 because an empty list makes the upper bound -1, and Math.Clamp
        // throws when the minimum exceeds the maximum. Selected is then null and the detail is
        // left alone, RightBg having been hidden by FreshItem.
        mCurSelectIndex = Math.Clamp(tempIndex, -1, ItemList.Count - 1);
        if (Selected is not { } item)
            return;
        var v = mViewObj;
        v.NameText.Value = TUtility.GetTextByQuality(item.Name, item.Quality);
        v.TextNum.Value = $" 数量:{item.CurNum}";
        v.DescText.Value = $"　　{item.Desc}";
        v.IconItem.ShowGoods(item.Icon, item.Quality);
        v.SellBtn.Object.SetActive(!mIsMapInventory && item.CanSell);
        v.UseBtn.Object.SetActive(!mIsMapInventory && item.CanUse());
        // Marks the rows that exist already instead of rebuilding the list, so the scroll position
        // is kept.
        foreach (var row in v.Scroller.Items.OfType<ItemObj>())
            row.SelectItem(row.Index == mCurSelectIndex);
    }

    Item? Selected => ItemList.ElementAtOrDefault(mCurSelectIndex);

    // ---- selling

    void BtnEvt_Sell()
    {
        if (Selected is not { } item)
            return;
        if (!item.CanSell)
            Root.Window_UpTips.InitTips("不能出售", Color.Red);
        else
            Root.Open<Window_SellNumChoose>()?.OpenWindow(item.Idx, item.CurNum, SellItem);
    }

    void SellItem(int sellNum)
    {
        // The item is taken from the selection when the dialog answers. A count below 1 sends
        // nothing.
        if (Selected is { } item && sellNum >= 1)
            Ask<S2C_SellItem>(MessageBridge.Instance.C2S_SellItem(item.Idx, sellNum), Sold);
    }

    void Sold(S2C_SellItem reply)
    {
        LobbySceneMainUIMgr.Instance?.ShowAddWealth(WealthType.Gold, reply.Gold, $"你出售了 {Item.GetName(reply.ItemID)}×{reply.Num}");
        FreshItemInventory();
    }

    // ---- using

    void BtnEvt_Use()
    {
        // Asks CanUse again although the button is hidden for such items, so the rule does not
        // hang on the view alone.
        if (Selected is not { } item || !item.CanUse())
            return;
        switch (item.EffectType)
        {
            case Item.ItemEffectType.ChangeName:
                // No use is requested here; the name window takes over from this point.
                Root.Open<Window_CreatName>()?.OpenWindow(true);
                break;
            case Item.ItemEffectType.ChangeSex:
                Root.MessageBox.ShowInfo_HaveCancel("使用后将永久更换性别，是否使用？", () => CallBack_UseItem(item));
                break;
            case Item.ItemEffectType.Loot:
                // Only the first entry of EffectMisc is handed over, and the use itself waits in
                // the callback.
                Loot.EnsureGetGoodsDrop(() => CallBack_UseItem(item), item.EffectMisc.Take(1));
                break;
            default:
                CallBack_UseItem(item);
                break;
        }
    }

    void CallBack_UseItem(Item item)
    {
        // A single piece, or an item that cannot be used in bulk, skips the number dialog. A bulk
        // item with a count of 0 falls through both branches and nothing happens.
        if (!item.CanBatchUse || item.CurNum == 1)
            UseItem(item.Idx, 1);
        else if (item.CurNum > 1)
            Root.Open<Window_UseNumChoose>()?.OpenWindow(item.Idx, item.CurNum, UseItem);
    }

    void UseItem(int itemIdx, int useNum)
    {
        if (useNum >= 1)
            Ask<S2C_UseItem>(MessageBridge.Instance.C2S_UseItem(itemIdx, useNum), Used);
    }

    void Used(S2C_UseItem reply)
    {
        var used = $"你使用了{Item.GetName(reply.ItemIdx)}×{reply.Num}";
        LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.GoodsList, used);
        if (reply.GoodsList.Length == 0)
            LobbySceneMainUIMgr.Instance?.AppendLobbyTips(used); // the log with the line lies behind this window
        FreshItemInventory();
    }
}
