using System.Numerics;

namespace Engine;

/// <summary>
/// Places the active children of its object in their order. Changes only mark it; it works before drawing, or when code
/// reads a size or place.
/// </summary>
public abstract class Arranger : Component
{
    static readonly List<Arranger> waiting = [];
    static Arranger? working;
    bool marked;

    /// <summary>Takes the size that its content needs.</summary>
    public bool Fit { get; set; } = true;

    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 Padding { get; set; }

    internal void Mark()
    {
        if (marked || working == this)
            return;
        marked = true;
        waiting.Add(this);
        Stage.Current.Touch();
    }

    protected override void Created() => Mark();

    protected override void Enabled() => Mark();

    /// <summary>Lays out all that is marked, the innermost first.</summary>
    internal static void Settle()
    {
        if (working != null)
            return;
        while (waiting.Count > 0)
        {
            var next = waiting.MaxBy(a => a.IsAlive() ? Depth(a.Object) : int.MaxValue)!;
            waiting.Remove(next);
            next.marked = false;
            if (!next.IsAlive() || !next.On)
                continue;
            working = next;
            try
            {
                next.Arrange([.. next.Object.Children.Where(o => o.OwnActive)]);
            }
            finally
            {
                working = null;
            }
        }
    }

    static int Depth(SceneObject o)
    {
        var n = 0;
        for (var p = o.Parent; p != null; p = p.Parent)
            n++;
        return n;
    }

    protected abstract void Arrange(IReadOnlyList<SceneObject> children);

    /// <summary>Puts a child's upper left corner so far from this object's.</summary>
    protected static void Put(SceneObject child, float left, float top)
    {
        var n = child.Node;
        var size = n.Size;
        n.AnchorMin = n.AnchorMax = new(0, 1);
        n.Size = size;
        n.Anchored = new(left + size.X * n.Pivot.X, -top - size.Y * (1 - n.Pivot.Y));
    }
}

/// <summary>
/// One below the other. What the layout placed "across" stays as wide as the column, what it placed "fill" lies behind
/// or over all.
/// </summary>
public sealed class Column : Arranger
{
    public float Gap { get; set; }
    public Align Align { get; set; } = Align.Center;

    protected override void Arrange(IReadOnlyList<SceneObject> children)
    {
        var top = Padding.Y;
        var gap = 0f;
        var width = Node.Width - Padding.X - Padding.Z;
        foreach (var o in children)
        {
            if (o.Node is { AnchorMin: { X: 0, Y: 0 }, AnchorMax: { X: 1, Y: 1 } })
                continue;
            top += gap;
            gap = Gap;
            if (o.Node is { AnchorMin: { X: 0, Y: 1 }, AnchorMax: { X: 1, Y: 1 } } n)
                n.Anchored = n.Anchored with { Y = -top - n.Height * (1 - n.Pivot.Y) };
            else
                Put(o, Padding.X + (width - o.Node.Width) * (int)Align / 2, top);
            top += o.Node.Height;
        }
        if (Fit)
            Node.Height = Math.Max(0, top + Padding.W);
    }
}

/// <summary>Side by side.</summary>
public sealed class Row : Arranger
{
    public float Gap { get; set; }
    public VAlign VAlign { get; set; } = VAlign.Middle;

    /// <summary>All are equally wide and fill it.</summary>
    public bool Share { get; set; }

    protected override void Arrange(IReadOnlyList<SceneObject> children)
    {
        var left = Padding.X;
        var height = Node.Height - Padding.Y - Padding.W;
        var each = (Node.Width - Padding.X - Padding.Z - Gap * (children.Count - 1)) / Math.Max(1, children.Count);
        foreach (var o in children)
        {
            if (Share)
                o.Node.Size = new(each, height);
            Put(o, left, Padding.Y + (height - o.Node.Height) * (int)VAlign / 2);
            left += o.Node.Width + Gap;
        }
        if (Fit && !Share)
            Node.Width = Math.Max(0, left - (children.Count > 0 ? Gap : 0) + Padding.Z);
    }
}

/// <summary>Cells of one size, row by row.</summary>
public sealed class Grid : Arranger
{
    public Vector2 Cell { get; set; } = new(100);
    public Vector2 Gap { get; set; }

    /// <summary>How many stand in a row; 0 = as many as fit.</summary>
    public int Columns { get; set; }

    /// <summary>The columns fill its width, whatever that of the cell.</summary>
    public bool Share { get; set; }

    protected override void Arrange(IReadOnlyList<SceneObject> children)
    {
        var columns = Columns > 0 ? Columns : Math.Max(1, (int)((Node.Width - Padding.X - Padding.Z + Gap.X) / (Cell.X + Gap.X)));
        var cell = Share ? Cell with { X = (Node.Width - Padding.X - Padding.Z - Gap.X * (columns - 1)) / columns } : Cell;
        for (var i = 0; i < children.Count; i++)
        {
            children[i].Node.Size = cell;
            Put(children[i], Padding.X + i % columns * (cell.X + Gap.X), Padding.Y + i / columns * (Cell.Y + Gap.Y));
        }
        var rows = (children.Count + columns - 1) / columns;
        if (Fit)
            Node.Height = Padding.Y + Padding.W + rows * Cell.Y + Math.Max(0, rows - 1) * Gap.Y;
    }
}

/// <summary>As wide as the words of its first text and the padding beside them; moves nothing.</summary>
public sealed class Around : Arranger
{
    /// <summary>As high instead, for words that wrap.</summary>
    public bool High { get; set; }

    protected override void Arrange(IReadOnlyList<SceneObject> children)
    {
        if (children.Select(o => o.Get<Text>()).FirstOrDefault(t => t != null) is not { } text)
            return;
        if (High)
            Node.Height = text.PreferredHeight + Padding.Y + Padding.W;
        else
            Node.Width = text.PreferredWidth + Padding.X + Padding.Z;
    }
}
