using Engine;

namespace Client;

/// <summary>A row of a recycling list: its view and the entry that it shows.</summary>
public abstract class ItemIndexObj : SmallViewObj
{
    const int Parked = -2;
    int index = Parked;

    internal UIScroller? Scroller { get; set; }

    /// <summary>Setting it puts the row in its place.</summary>
    public int Index
    {
        get => index;
        set
        {
            index = value;
            if (Scroller == null)
                return;
            View.Node.Position = Scroller.GetPosition(value);
            View.Object.Name = value.ToString();
        }
    }

    /// <summary>Out of sight, ready for another entry.</summary>
    public void SetFalse()
    {
        Index = Parked;
        View.Node.Position = new(-4000, 0, 0);
    }
}

/// <summary>
/// Shows a long list with few rows: those that leave the view serve the entries that come into it.
/// Stands beside a scroll view; the window fills a row when asked and takes it with TakeRow. An upright list can have columns.
/// </summary>
public sealed class UIScroller : Component
{
    public enum Arrangement
    {
        Horizontal,
        Vertical,
    }

    readonly List<ItemIndexObj> _itemList = [];
    readonly Queue<ItemIndexObj> _unUsedQueue = new();
    Action<int> freshScrollDel = _ => { };
    int _index = -1;
    int mViewCount;
    ScrollBar? bar;

    public Arrangement Movement { get; set; } = Arrangement.Vertical;
    public int CellPadiding { get; set; } = 5;
    public int CellWidth { get; set; } = 500;
    public int CellHeight { get; set; } = 100;
    public int Columns { get; set; } = 1;

    /// <summary>Rows in service at most; unless the layout says so, those that can be in sight.</summary>
    public int ViewCount
    {
        get =>
            field > 0 ? field : (int)MathF.Ceiling((Upright ? ScrollView.Node.Height : ScrollView.Node.Width) / Pitch) * Columns + Columns;
        set;
    }

    /// <summary>How high a row is that <see cref="UpdateItemHeight"/> has opened; only in upright lists.</summary>
    public int CellHeightMax { get; set; } = 100;
    readonly SortedSet<int> tall = [];

    /// <summary>Hides the scroll bar when all rows fit.</summary>
    public bool AutoHide { get; set; }

    public ScrollView ScrollView => Object.Get<ScrollView>()!;
    public int DataCount { get; private set; }
    public IReadOnlyList<ItemIndexObj> Items => _itemList;
    bool Upright => Movement == Arrangement.Vertical;
    int Pitch => CellPadiding + (Upright ? CellHeight : CellWidth);
    SceneNode Content => ScrollView.Content!.Node;

    protected override void Created() => ScrollView.Changed.Add(_ => OnValueChange());

    /// <summary>Binds the list to new data; freshScroll fills the row of an entry.</summary>
    public void Init(Action<int> freshScroll, int dataCount)
    {
        freshScrollDel = freshScroll;
        tall.Clear();
        Resize(dataCount);
        ScrollView.Settle(); // a shorter list would be empty until it has glided back
        foreach (var row in _itemList)
            Park(row);
        _itemList.Clear();
        _index = -1;
        mViewCount = Math.Min(dataCount, ViewCount);
        // ViewCount has a row to spare: with fewer than the others all fit
        ShowBar(!AutoHide || dataCount >= ViewCount - 1);
        OnValueChange();
    }

    void ShowBar(bool shown)
    {
        bar ??= Upright ? ScrollView.Bar : ScrollView.SideBar;
        if (bar == null || bar.Object.OwnActive == shown)
            return;
        bar.Object.SetActive(shown);
        if (Upright)
            ScrollView.Bar = shown ? bar : null;
        else
            ScrollView.SideBar = shown ? bar : null;
    }

    /// <summary>A row for that entry, in its place: a parked one, or a new one from the template.</summary>
    public T TakeRow<T>(SceneNode parent, SceneObject template, int index)
        where T : ItemIndexObj, new()
    {
        T? row = null;
        for (var n = _unUsedQueue.Count; n > 0 && row == null; n--)
            if (_unUsedQueue.Dequeue() is T parked)
                row = parked;
        if (row == null)
        {
            row = new() { Scroller = this };
            row.Init(template.Copy(parent.Object).Get<UIViewBase>()!);
            row.View.Object.SetActive(true);
            // held by the middle, which moves when the bar comes
            if (Upright && row.View.Node is var node && node.AnchorMin == node.AnchorMax)
                node.AnchorMin = node.AnchorMax = new(.5f, 1);
        }
        row.Index = index;
        _itemList.Add(row);
        return row;
    }

    /// <summary>The row that shows an entry now, or none.</summary>
    public T? GetRow<T>(int index)
        where T : ItemIndexObj => _itemList.Find(r => r.Index == index) as T;

    /// <summary>Where an entry begins, from the start of the list.</summary>
    int StartOf(int i) => i / Columns * Pitch + tall.Count(t => t < i) * (CellHeightMax - CellHeight);

    public System.Numerics.Vector3 GetPosition(int i) =>
        Upright ? new((i % Columns - (Columns - 1) / 2f) * (CellWidth + CellPadiding), -StartOf(i), 0) : new(StartOf(i), 0, 0);

    void Resize(int count)
    {
        DataCount = count;
        var length = StartOf(count + Columns - 1);
        if (Upright)
            Content.Height = length;
        else
            Content.Width = length;
    }

    /// <summary>Opens or closes a row; those below make room.</summary>
    public void UpdateItemHeight(int index, bool maxHeight)
    {
        if (!(maxHeight ? tall.Add(index) : tall.Remove(index)))
            return;
        Resize(DataCount);
        foreach (var row in _itemList)
            row.Index = row.Index;
        OnValueChange();
    }

    int FirstInSight
    {
        get
        {
            var at = Upright ? Content.Anchored.Y : -Content.Anchored.X;
            var i = Math.Max(0, (int)MathF.Floor(at / Pitch)) * Columns;
            while (i > 0 && StartOf(i) > at)
                i--; // open rows above it take more room
            return i;
        }
    }

    void Park(ItemIndexObj row)
    {
        row.SetFalse();
        _unUsedQueue.Enqueue(row);
    }

    void OnValueChange()
    {
        var first = FirstInSight;
        if (first == _index)
            return;
        _index = first;
        for (var i = _itemList.Count - 1; i >= 0; i--)
        {
            var row = _itemList[i];
            if (row.Index >= first && row.Index < first + mViewCount)
                continue;
            _itemList.RemoveAt(i);
            Park(row);
        }
        for (var i = first; i < Math.Min(first + mViewCount, DataCount); i++)
            if (!_itemList.Exists(r => r.Index == i))
                freshScrollDel(i);
    }

    /// <summary>Back to the start.</summary>
    public void ResetPostion()
    {
        ScrollView.StopMoving();
        Content.Anchored = Upright ? new(Content.Anchored.X, 0) : new(0, Content.Anchored.Y);
        OnValueChange();
    }

    /// <summary>Scrolls so that an entry comes first.</summary>
    public void TurnIndexItem(int index)
    {
        var target = StartOf(index);
        ScrollView.StopMoving();
        Content.Anchored = Upright ? new(Content.Anchored.X, target) : new(-target, Content.Anchored.Y);
        ScrollView.Settle(); // an entry near the end cannot come first: the list stops at its last one
        OnValueChange();
    }

    public void AddItem(int index)
    {
        if (index > DataCount)
        {
            TDebug.LogError($"添加错误:{index}");
            return;
        }
        foreach (var row in _itemList)
            if (row.Index >= index)
                row.Index++;
        Resize(DataCount + 1);
        mViewCount = Math.Min(DataCount, ViewCount);
        freshScrollDel(index);
    }

    public void DelItem(int index)
    {
        if (index < 0 || index >= DataCount)
        {
            TDebug.LogError($"删除错误:{index}");
            return;
        }
        var last = _itemList.Max(r => (int?)r.Index) ?? -1;
        for (var i = _itemList.Count - 1; i >= 0; i--)
        {
            var row = _itemList[i];
            if (row.Index == index)
            {
                _itemList.RemoveAt(i);
                Park(row);
            }
            else if (row.Index > index)
                row.Index--;
        }
        Resize(DataCount - 1);
        mViewCount = Math.Min(DataCount, ViewCount);
        if (last >= index && last < DataCount)
            freshScrollDel(last);
    }
}
