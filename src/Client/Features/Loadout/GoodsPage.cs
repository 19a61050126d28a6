using Engine;

namespace Client;

public sealed class GoodsRow : ItemIndexObj
{
    public Text NameText;
    public Button BgBtn;
    public Image IconItem;
    public Image IconEquipMark;
    public SceneObject MaxLevel;
    internal int InventoryPos = -1;
    internal int GoodsId;

    /// <param name="mark">the picture that lies over the icon of what is in use</param>
    public void Show(string name, string icon, int quality = -1, string? mark = null, bool isPerfect = false)
    {
        NameText.Value = name;
        IconItem.ShowGoods(icon, quality);
        IconEquipMark.Sprite = mark;
        MaxLevel.SetActive(isPerfect);
    }
}

/// <summary>
/// A list of held goods and the one that is selected. Windows that fill one slot of the outfit have a row above it for
/// what the slot holds.
/// </summary>
public abstract class GoodsPage<T> : WindowBase
    where T : DescObject
{
    protected const string WornMark = "mark-worn";

    public abstract class GoodsObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_SelectableItemBtnt;
        public SceneObject RightBg;
        public SceneNode ItemRoot;
        public UIScroller Scroller;
    }

    protected abstract GoodsObj Page { get; }
    protected abstract void FillRow(GoodsRow row, T goods);
    protected abstract void FreshDetail();

    List<(int Pos, T Goods)> shown = [];
    GoodsRow? slotRow;

    /// <summary>Position of the selected one in its inventory.</summary>
    protected int mInventoryPos { get; private set; } = -1;

    protected IEnumerable<GoodsRow> Rows => Page.Scroller.Items.OfType<GoodsRow>();

    /// <param name="keep">what was selected stays so, or whatever has moved into its row; else the first is selected</param>
    /// <returns>whether there is anything</returns>
    protected bool FreshList(IEnumerable<(int Pos, T Goods)> goods, bool keep = false)
    {
        var row = keep ? Math.Max(0, shown.FindIndex(g => g.Pos == mInventoryPos)) : 0;
        shown = [.. goods];
        if (!keep || !shown.Exists(g => g.Pos == mInventoryPos))
            mInventoryPos = shown.Count > 0 ? shown[Math.Min(row, shown.Count - 1)].Pos : -1;
        Page.Scroller.Init(FreshScrollItem, shown.Count);
        if (!keep)
            Page.Scroller.ResetPostion();
        Page.RightBg.SetActive(shown.Count > 0);
        if (shown.Count > 0)
            BtnEvt_ItemClick(mInventoryPos);
        return shown.Count > 0;
    }

    void FreshScrollItem(int index)
    {
        var row = Page.Scroller.TakeRow<GoodsRow>(Page.ItemRoot, Page.Part_SelectableItemBtnt, index);
        Fill(row, shown[index]);
    }

    void Fill(GoodsRow row, (int Pos, T Goods) entry)
    {
        row.InventoryPos = entry.Pos;
        FillRow(row, entry.Goods);
        row.BgBtn.On = entry.Pos != mInventoryPos;
        row.BgBtn.SetOnClick(() => BtnEvt_ItemClick(entry.Pos));
    }

    /// <summary>Shows what the goods at that position have become.</summary>
    protected void Replace(int pos, T goods)
    {
        if (shown.FindIndex(g => g.Pos == pos) is >= 0 and var at)
            shown[at] = (pos, goods);
        foreach (var row in Rows.Append(slotRow).OfType<GoodsRow>().Where(row => row.InventoryPos == pos))
            Fill(row, (pos, goods));
    }

    protected virtual void BtnEvt_ItemClick(int inventoryPos)
    {
        mInventoryPos = inventoryPos;
        foreach (var row in Rows.Append(slotRow).OfType<GoodsRow>())
            row.BgBtn.On = row.InventoryPos != inventoryPos;
        FreshDetail();
    }

    // ---- one slot of the outfit

    /// <param name="row">the one above the list</param>
    protected void BindSlot(GoodsRow row, Button mask)
    {
        slotRow = row;
        mask.SetOnClick(Back);
    }

    protected void Back() => CloseWindow(CloseActionType.OpenHide);

    protected bool IsInSlot => slotRow!.InventoryPos == mInventoryPos && mInventoryPos != -1;

    /// <summary>What the slot holds stands above the list and is selected.</summary>
    protected void FreshSlot(IEnumerable<(int Pos, T Goods)> goods, int held)
    {
        var all = goods.ToList();
        var (pos, worn) = all.Find(g => g.Pos == held);
        slotRow!.InventoryPos = worn != null ? pos : -1;
        slotRow.View.Object.SetActive(worn != null);
        FreshList(all.Where(g => g.Goods != worn));
        if (worn == null)
            return;
        Fill(slotRow, (pos, worn));
        Page.RightBg.SetActive(true);
        BtnEvt_ItemClick(pos);
    }

    /// <summary>Goes back to the outfit once the slot is filled. One that was emptied stays open for something else.</summary>
    protected void Changed(int nowInSlot, Action fresh)
    {
        if (nowInSlot == -1)
            fresh();
        else
            Back();
    }
}
