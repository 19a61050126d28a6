using System.Numerics;

namespace Engine;

public enum InputKind
{
    Down,
    Up,
    Move,
    Wheel,
    Text,
    Composing,
    KeyDown,
    KeyUp,
}

/// <param name="At">canvas units, origin in the middle</param>
/// <param name="Finger">0 is the one that acts as the mouse; the others only make gestures</param>
/// <param name="Again">the second half of a double click</param>
public readonly record struct Input(
    InputKind Kind,
    Vector2 At = default,
    string Text = "",
    float Amount = 0,
    bool Ctrl = false,
    bool Shift = false,
    int Finger = 0,
    bool Again = false
);

/// <summary>Components on or above a control hear at once when it is pressed.</summary>
public interface IPressed
{
    void Pressed();
}

public enum TouchPhase
{
    Began,
    Moved,
    Resting,
    Ended,
}

/// <param name="Position">from the lower left corner of the canvas</param>
public readonly record struct Touch(int Finger, Vector2 Position, TouchPhase Phase);

/// <summary>Turns pointer and keys into clicks, drags and typing. Tests and the window feed it alike.</summary>
public sealed class Pointer
{
    /// <summary>A press that moves less is still a click.</summary>
    const float DragFrom = 12;

    /// <summary>The halves of a double click lie no farther apart.</summary>
    const float Spot = 60;

    /// <summary>Units by which one notch of the wheel scrolls.</summary>
    const float Notch = 120;
    readonly HashSet<string> released = [];
    readonly HashSet<string> held = [];
    Button? pressed
    {
        get;
        set
        {
            field?.Hold(false);
            field = value;
            field?.Hold(true);
        }
    }
    ScrollView? view;
    IDragTarget? target;
    InputField? selecting;
    Vector2 start;
    Vector2 last;
    int pressedIn;
    (Button? Button, string? Words) before;

    /// <summary>The last press came at once behind another: who presses on after that means each press.</summary>
    bool goesOn;
    bool down;
    bool dragging;
    Touch? touch;
    readonly List<Touch> others = [];

    public InputField? Focus { get; private set; }

    /// <summary>From the lower left corner of the canvas.</summary>
    public Vector2 Position => last + Stage.Canvas / 2;

    /// <summary>A held left button is the first touch.</summary>
    public IReadOnlyList<Touch> Touches => touch is { } t ? [t, .. others] : others;
    public float Wheel { get; private set; }

    /// <summary>Whether the last press was the second half of a double click. The first one was on a button, too.</summary>
    public bool Again { get; private set; }

    /// <summary>Whether that key was let go in this frame.</summary>
    public bool Released(string key) => released.Contains(key);

    public bool Held(string key) => held.Contains(key);

    /// <summary>The field or button that a press would reach now.</summary>
    public Component? Over
    {
        get
        {
            if (Stage.Current.Painter.Hit(last)?.Object is not { } hit)
                return null;
            if (hit.Above<InputField>() is { } writes && Group.Lets(hit))
                return writes;
            return hit.Above<Button>() is { Reacts: true } button ? button : null;
        }
    }

    internal void SetFocus(InputField? field)
    {
        if (Focus == field)
            return;
        var before = Focus;
        Focus = field.IsAlive() ? field : null;
        if (before.IsAlive())
            before.EndEdit();
        Focus?.BeginEdit();
    }

    internal void Handle(Input e)
    {
        switch (e.Kind)
        {
            case InputKind.Down or InputKind.Move or InputKind.Up when e.Finger > 0:
                Follow(e);
                break;
            case InputKind.Down:
                last = e.At;
                Press(e.Again);
                break;
            case InputKind.Move:
                Move(e.At);
                break;
            case InputKind.Up:
                Move(e.At);
                Release();
                break;
            case InputKind.Wheel:
                last = e.At;
                Wheel += e.Amount;
                Stage.Current.Painter.Hit(e.At)?.Object.Above<ScrollView>()?.Wheel(e.Amount * Notch);
                break;
            case InputKind.Text:
                Focus?.Type(e.Text);
                break;
            case InputKind.Composing:
                Focus?.Compose(e.Text);
                break;
            case InputKind.KeyDown when Focus is { Composing: true }:
                break; // it belongs to the input method, and so does its release
            case InputKind.KeyDown:
                held.Add(e.Text);
                Focus?.Key(e.Text, e.Ctrl, e.Shift);
                break;
            case InputKind.KeyUp:
                if (held.Remove(e.Text))
                    released.Add(e.Text);
                break;
        }
    }

    /// <summary>A second finger makes a gesture of what the first one had begun.</summary>
    void Follow(Input e)
    {
        if (e.Kind == InputKind.Down)
            LetGo();
        var at = others.FindIndex(t => t.Finger == e.Finger);
        if (at < 0 && e.Kind != InputKind.Down)
            return;
        var next = new Touch(
            e.Finger,
            e.At + Stage.Canvas / 2,
            e.Kind switch
            {
                InputKind.Down => TouchPhase.Began,
                InputKind.Up => TouchPhase.Ended,
                _ => TouchPhase.Moved,
            }
        );
        if (at < 0)
            others.Add(next);
        else
            others[at] = next;
    }

    /// <summary>What is pressed gets no click, and what is dragged stays.</summary>
    public void LetGo()
    {
        if (dragging && view.IsAlive())
            view.EndDrag();
        pressed = null;
        view = null;
        target = null;
        selecting = null;
        dragging = false;
    }

    void Press(bool again)
    {
        again &= before.Button != null && Vector2.Distance(start, last) < Spot;
        Again = again && !goesOn;
        goesOn = again;
        start = last;
        down = true;
        dragging = false;
        touch = new(0, Position, TouchPhase.Began);
        var hit = Stage.Current.Painter.Hit(last)?.Object;
        pressed = Meant(hit?.Above<Button>());
        view = hit?.Above<ScrollView>();
        var lets = Group.Lets(hit);
        target = lets ? hit?.Above<IDragTarget>() : null;
        selecting = lets ? hit?.Above<InputField>() : null;
        // an edit ends before the pressed control's click runs
        SetFocus(selecting);
        selecting?.Point(last, true);
        target?.Drag(last, true);
        view?.StopMoving();
        for (var o = hit; o != null; o = o.Parent)
            foreach (var p in o.GetAll<IPressed>().ToList())
                Guard.Run(p.Pressed);
    }

    /// <summary>
    /// The second half of a double click counts on what has stayed as it was. It does not answer what the first half brought
    /// up, reach what lies below what that closed, or take back what it did.
    /// </summary>
    Button? Meant(Button? button)
    {
        var now = (button, button?.Words);
        var stays = now == before && button?.Since < pressedIn;
        before = now;
        pressedIn = Clock.Frame;
        return Again && !stays ? null : button;
    }

    void Move(Vector2 to)
    {
        var by = to - last;
        last = to;
        if (!down)
            return;
        if (by != Vector2.Zero)
            touch = new(0, Position, TouchPhase.Moved);
        if (target is Component t && t.IsAlive())
        {
            target.Drag(to, false);
            return;
        }
        if (selecting.IsAlive())
        {
            if (by != Vector2.Zero)
                selecting.Point(to, false);
            return;
        }
        if (!dragging && view.IsAlive() && Vector2.Distance(start, to) > DragFrom)
        {
            dragging = true;
            pressed = null;
            before = default; // it is no half of a double click either
            view.BeginDrag();
        }
        if (dragging && view.IsAlive())
            view.Drag(by);
    }

    void Release()
    {
        if (!down)
            return;
        down = false;
        touch = new(0, Position, TouchPhase.Ended);
        var button = pressed;
        LetGo();
        if (button.IsAlive() && Stage.Current.Painter.Hit(last)?.Object.Above<Button>() == button)
            button.Press();
    }

    internal void EndFrame()
    {
        released.Clear();
        Wheel = 0;
        others.RemoveAll(static t => t.Phase == TouchPhase.Ended);
        for (var i = 0; i < others.Count; i++)
            others[i] = others[i] with { Phase = TouchPhase.Resting };
        if (touch is not { } t)
            return;
        touch = t.Phase == TouchPhase.Ended ? null : t with { Phase = TouchPhase.Resting };
    }
}
