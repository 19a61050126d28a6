using System.Numerics;

namespace Engine;

/// <summary>Components beside a scroll view hear when the player takes and leaves it.</summary>
public interface IDragged
{
    void DragBegan();
    void DragEnded();
}

/// <summary>
/// Shows a part of its content, which hangs at its top. Scrolling down raises the content from 0, scrolling right
/// lowers its x.
/// </summary>
public sealed class ScrollView : Component
{
    /// <summary>What moves more slowly, in units a second, stands.</summary>
    const float Stop = 8;

    /// <summary>Share of the speed that is left after a second.</summary>
    const float Slow = .135f;

    /// <summary>Length of a bar's handle that can still be taken.</summary>
    const float LeastThumb = 56;
    Vector2 speed;
    Vector2 shown;

    /// <summary>By how much the hand has moved it in this frame.</summary>
    Vector2 pulled;
    bool dragged;
    ScrollBar? bar;
    ScrollBar? sideBar;

    public SceneObject? Content { get; set; }
    public bool Vertical { get; set; } = true;
    public bool Horizontal { get; set; }

    /// <summary>Shows the bars only while there is something to scroll.</summary>
    public bool HideBars { get; set; }

    /// <summary>Attached, bar and view follow each other.</summary>
    public ScrollBar? Bar
    {
        get => bar;
        set => Attach(ref bar, value, y => Position = new(Position.X, y));
    }
    public ScrollBar? SideBar
    {
        get => sideBar;
        set => Attach(ref sideBar, value, x => Position = new(x, Position.Y));
    }

    /// <summary>In each frame in which the content moved, with the position.</summary>
    [NotAuthored]
    public Signal<Vector2> Changed { get; set; } = new();

    readonly Dictionary<ScrollBar, Action<float>> followed = [];

    /// <summary>The bars follow the view now, so that it does not follow them.</summary>
    bool showing;

    void Attach(ref ScrollBar? field, ScrollBar? to, Action<float> follow)
    {
        if (field == to)
            return;
        if (field != null && followed.Remove(field, out var old))
            field.Changed.Remove(old);
        field = to;
        if (to == null)
            return;
        followed[to] = v =>
        {
            if (!showing)
                follow(v);
        };
        to.Changed.Add(followed[to]);
    }

    protected override void Created()
    {
        Content ??= Object.Children.FirstOrDefault();
        // a bar inside it belongs to it
        foreach (var b in Object.Children.Select(o => o.Get<ScrollBar>()).OfType<ScrollBar>())
            if (b.Horizontal)
                SideBar ??= b;
            else
                Bar ??= b;
        ShowBars(false);
    }

    protected override void Disabled() => StopMoving();

    /// <summary>How far it can be scrolled.</summary>
    Vector2 Room => Content.IsAlive() ? Vector2.Max(Vector2.Zero, Content.Node.Size - Node.Size) : Vector2.Zero;

    /// <summary>How far it is scrolled, right and down: from the content's upper left corner to the view's.</summary>
    Vector2 Scrolled
    {
        get
        {
            if (!Content.IsAlive())
                return default;
            var view = Node.Rect;
            var content = Content.Node.Rect;
            var at = Content.Node.Position;
            return new(view.Min.X - at.X - content.Min.X, at.Y + content.Max.Y - view.Max.Y);
        }
        set
        {
            if (Content.IsAlive())
            {
                var by = value - Scrolled;
                Content.Node.Anchored += new Vector2(-by.X, by.Y);
            }
        }
    }

    Vector2 Inside(Vector2 at, Vector2 room) =>
        new(Horizontal ? Math.Clamp(at.X, 0, room.X) : at.X, Vertical ? Math.Clamp(at.Y, 0, room.Y) : at.Y);

    /// <summary>Right 0 to 1; up 0 to 1: 1 is the top. 0 when the content fits.</summary>
    [NotAuthored]
    public Vector2 Position
    {
        get
        {
            var room = Room;
            var at = Scrolled;
            return new(
                Horizontal && room.X > 0 ? Math.Clamp(at.X / room.X, 0, 1) : 0,
                Vertical && room.Y > 0 ? 1 - Math.Clamp(at.Y / room.Y, 0, 1) : 0
            );
        }
        set
        {
            StopMoving();
            var room = Room;
            var at = Scrolled;
            if (Horizontal && room.X > 0)
                at.X = Math.Clamp(value.X, 0, 1) * room.X;
            if (Vertical && room.Y > 0)
                at.Y = (1 - Math.Clamp(value.Y, 0, 1)) * room.Y;
            Scrolled = at;
        }
    }

    public void StopMoving() => speed = default;

    internal void Wheel(float up)
    {
        StopMoving();
        Scrolled += Vertical ? new Vector2(0, -up) : new(-up, 0);
        Settle();
    }

    /// <summary>Brings back at once what has been scrolled beyond an end.</summary>
    public void Settle() => Scrolled = Inside(Scrolled, Room);

    internal void BeginDrag()
    {
        dragged = true;
        StopMoving();
        foreach (var d in Object.GetAll<IDragged>())
            Guard.Run(d.DragBegan);
    }

    internal void EndDrag()
    {
        if (!dragged)
            return;
        dragged = false;
        foreach (var d in Object.GetAll<IDragged>())
            Guard.Run(d.DragEnded);
    }

    internal void Drag(Vector2 by)
    {
        by = new(Horizontal ? -by.X : 0, Vertical ? by.Y : 0);
        if (by == Vector2.Zero)
            return;
        var at = Scrolled;
        var room = Room;
        // beyond an edge the content follows more and more slowly
        by *= new Vector2(Give(at.X, by.X, room.X, Node.Width), Give(at.Y, by.Y, room.Y, Node.Height));
        Scrolled = at + by;
        pulled += by;
    }

    static float Give(float at, float by, float room, float view)
    {
        var beyond =
            at < 0 && by < 0 ? -at
            : at > room && by > 0 ? at - room
            : 0;
        const float farthest = .4f; // of the view: there it stands
        return beyond == 0 ? 1 : Math.Max(0, .55f * (1 - beyond / (view * farthest)));
    }

    protected override void LateStep()
    {
        if (!Content.IsAlive())
            return;
        var at = Scrolled;
        var room = Room;
        if (dragged)
            speed = Vector2.Lerp(speed, pulled / Clock.RealDelta, .5f); // a hand that holds still before it lets go throws nothing
        else
        {
            var to = at + speed * Clock.RealDelta;
            speed *= MathF.Pow(Slow, Clock.RealDelta);
            if (speed.Length() < Stop)
                speed = default;
            var inside = Inside(to, room);
            if (inside != to)
            {
                speed = default;
                to = Vector2.Lerp(to, inside, 1 - MathF.Exp(-14 * Clock.RealDelta)); // back within a third of a second
                if (Vector2.Distance(to, inside) < .5f)
                    to = inside;
            }
            if (to != at)
                Scrolled = at = to;
        }
        pulled = default;
        ShowBars(at != shown);
        if (at == shown)
            return;
        shown = at;
        Changed.Invoke(Position);
    }

    /// <summary>What the content leaves free for the upright bar.</summary>
    float? beside;

    /// <summary>A content as wide as the view has the bar's room too while there is none.</summary>
    void GiveWidth(bool whole)
    {
        if (bar == null || !Content.IsAlive() || Content.Node is not { AnchorMin.X: 0, AnchorMax.X: 1 } node)
            return;
        beside ??= node.EdgeMax.X;
        var edge = whole ? 0 : beside.Value;
        if (node.EdgeMax.X == edge)
            return;
        node.EdgeMax = new(edge, node.EdgeMax.Y);
        foreach (var o in Content.Below())
            o.Arranger?.Mark(); // cells that share the width
    }

    void ShowBars(bool moved)
    {
        if (bar == null && sideBar == null)
            return;
        var room = Room;
        var at = Position;
        showing = true;
        if (HideBars)
        {
            bar?.Object.SetActive(room.Y > 0);
            sideBar?.Object.SetActive(room.X > 0);
            GiveWidth(room.Y == 0);
        }
        if (bar.IsAlive())
            bar.Follow(
                room.Y == 0 ? 1 : Math.Max(LeastThumb / bar.Node.Height, Node.Height / (Node.Height + room.Y)),
                room.Y == 0 ? 1 : at.Y,
                moved
            );
        if (sideBar.IsAlive())
            sideBar.Follow(room.X == 0 ? 1 : Math.Max(LeastThumb / sideBar.Node.Width, Node.Width / (Node.Width + room.X)), at.X, moved);
        showing = false;
    }
}
