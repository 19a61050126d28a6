using System.Numerics;

namespace Engine;

/// <summary>Takes the pointer while it is held down on it.</summary>
interface IDragTarget
{
    void Drag(Vector2 canvas, bool begins);
}

/// <summary>A handle on a track. Also a gauge, by size or by value.</summary>
public sealed class ScrollBar : Component, IDragTarget
{
    float value = 1;
    float size = 1;
    float grab;

    public SceneObject? Thumb { get; set; }
    public bool Horizontal { get; set; }

    /// <summary>0 to 1; of an upright bar 1 is the top.</summary>
    public float Value
    {
        get => value;
        set
        {
            if (Put(ref this.value, value))
                Changed.Invoke(this.value);
        }
    }

    /// <summary>Share of the track that the handle takes.</summary>
    public float Size
    {
        get => size;
        set => Put(ref size, value);
    }

    [NotAuthored]
    public Signal<float> Changed { get; set; } = new();

    /// <summary>Shows where a view stands. Only a view that moved is told of, not one whose content has another size.</summary>
    internal void Follow(float size, float value, bool moved)
    {
        Size = size;
        if (moved)
            Value = value;
        else
            Put(ref this.value, value);
    }

    protected override void Created()
    {
        Thumb ??= Object.Children.FirstOrDefault();
        Place();
    }

    bool Put(ref float field, float to)
    {
        to = Math.Clamp(to, 0, 1);
        if (field == to || float.IsNaN(to))
            return false;
        field = to;
        Place();
        return true;
    }

    void Place()
    {
        if (!Thumb.IsAlive())
            return;
        var from = value * (1 - size);
        (Thumb.Node.AnchorMin, Thumb.Node.AnchorMax) = Horizontal
            ? (new Vector2(from, 0), new Vector2(from + size, 1))
            : (new Vector2(0, from), new(1, from + size));
        Thumb.Node.Anchored = Thumb.Node.Extra = Vector2.Zero;
    }

    void IDragTarget.Drag(Vector2 canvas, bool begins)
    {
        var (min, max) = Node.Rect;
        var p = Node.ToLocal(new(canvas, 0));
        var at = Horizontal ? (p.X - min.X) / (max.X - min.X) : (p.Y - min.Y) / (max.Y - min.Y);
        var from = value * (1 - size);
        if (begins)
            grab = at >= from && at <= from + size ? at - from : size / 2;
        if (size < 1)
            Value = (at - grab) / (1 - size);
    }
}

/// <summary>A value from 0 to 1, set by drag or click.</summary>
public sealed class Slider : Component, IDragTarget
{
    float value;
    public SceneObject? Thumb { get; set; }

    /// <summary>Its width follows the value; the first child where there are two.</summary>
    public SceneObject? Filled { get; set; }
    public float Value
    {
        get => value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (this.value == value)
                return;
            this.value = value;
            Place();
            Changed.Invoke(value);
        }
    }

    [NotAuthored]
    public bool Interactable { get; set; } = true;

    [NotAuthored]
    public Signal<float> Changed { get; set; } = new();

    protected override void Created()
    {
        Thumb ??= Object.Children.LastOrDefault();
        if (Object.Children.Count > 1)
            Filled ??= Object.Children[0];
        Place();
    }

    void Place()
    {
        if (Thumb.IsAlive())
        {
            Thumb.Node.AnchorMin = Thumb.Node.AnchorMax = new(value, .5f);
            Thumb.Node.Anchored = Vector2.Zero;
        }
        if (Filled.IsAlive())
        {
            Filled.Node.AnchorMin = new(0, Filled.Node.AnchorMin.Y);
            Filled.Node.AnchorMax = new(value, Filled.Node.AnchorMax.Y);
        }
    }

    void IDragTarget.Drag(Vector2 canvas, bool begins)
    {
        if (!Interactable)
            return;
        var (min, max) = Node.Rect;
        Value = (Node.ToLocal(new(canvas, 0)).X - min.X) / (max.X - min.X);
    }
}
