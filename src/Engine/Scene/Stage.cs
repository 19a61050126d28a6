using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>The running scene with its frame order, input queue and picture. With a window or without.</summary>
public sealed class Stage
{
    /// <summary>Everything counts in these units, whatever the window's size.</summary>
    public static readonly Vector2 Canvas = new(1080, 1920);
    public static Stage Current { get; private set; } = null!;

    // whom the frame calls, in order of creation; who is added during its steps joins in the next frame
    readonly List<Component> early = [];
    readonly List<Component> late = [];
    readonly List<Component> turn = [];
    readonly List<Routine> routines = [];
    readonly List<SceneObject> removed = [];
    readonly Queue<Input> input = new();
    bool touched = true;
    bool photographed;

    public Stage()
    {
        Current = this;
        Root = SceneObject.NewRoot();
        Root.Node.Extra = Canvas;
        Clock.Restart();
        Reminders.Drop();
    }

    public SceneObject Root { get; }
    public Painter Painter { get; } = new();
    public Pointer Pointer { get; } = new();

    /// <summary>Set by the program that runs the frames; false once it should end.</summary>
    public bool Running { get; private set; } = true;

    /// <summary>Something visible may have changed: the next picture compares.</summary>
    internal void Touch() => touched = true;

    /// <summary>Gives something visible another value.</summary>
    internal static void Show<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Current.Touch();
    }

    internal void Add(Routine r) => routines.Add(r);

    internal void RemoveLater(SceneObject o) => removed.Add(o);

    internal void SetStepping(Component c, bool on)
    {
        var kinds = Component.Steps.Of(c.GetType());
        if ((kinds & Component.Steps.Early) != 0)
            Place(early);
        if ((kinds & Component.Steps.Late) != 0)
            Place(late);
        void Place(List<Component> list)
        {
            var at = list.BinarySearch(c, order);
            if (on && at < 0)
                list.Insert(~at, c);
            else if (!on && at >= 0)
                list.RemoveAt(at);
        }
    }

    static readonly IComparer<Component> order = Comparer<Component>.Create((a, b) => a.Serial.CompareTo(b.Serial));

    public void Send(Input e)
    {
        input.Enqueue(e);
        LastInput = Clock.RealSeconds;
    }

    /// <summary>In real seconds.</summary>
    public double LastInput { get; private set; }

    /// <summary>One frame, that many real seconds after the last.</summary>
    public void Step(double seconds)
    {
        Clock.Tick(seconds);
        MainThread.RunPosted();
        while (input.TryDequeue(out var e))
            Guard.Run(() => Pointer.Handle(e));
        Each(early, static c => c.StepFrame());
        for (var i = 0; i < routines.Count; i++)
            if (!routines[i].Done && routines[i].Due)
                routines[i].Advance();
        routines.RemoveAll(static r => r.Done);
        Each(late, static c => c.LateStepFrame());
        Reminders.Step();
        Prefs.Step();
        while (removed.Count > 0)
        {
            var now = removed.ToArray();
            removed.Clear();
            foreach (var o in now)
                o.RemoveNow();
        }
        Pointer.EndFrame();
        Arranger.Settle();
    }

    void Each(List<Component> list, Action<Component> call)
    {
        turn.Clear();
        turn.AddRange(list);
        foreach (var c in turn)
            if (c.Running)
                call(c);
    }

    /// <returns>whether anything was drawn</returns>
    public bool Draw(SKSurface surface, int width, int height, bool all = false)
    {
        all |= photographed;
        photographed = false;
        if (!touched && !all && !Painter.Turning)
            return Painter.Stir(surface, width, height);
        touched = false;
        return Painter.Paint(surface, width, height, Root, all);
    }

    /// <summary>What the canvas shows, at that size, as a PNG file.</summary>
    public byte[] Photo(int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque));
        new Painter().Paint(surface, width, height, Root, true);
        photographed = true; // what moves in a landscape has gone on unseen by the window
        using var picture = surface.Snapshot();
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    IEnumerable<Component> Everybody => Root.Below().SelectMany(o => o.Components).ToList();

    internal void Pause(bool paused)
    {
        foreach (var c in Everybody)
            c.Tell(paused: paused);
        if (paused)
            Prefs.Save();
    }

    internal void Focus(bool focused)
    {
        foreach (var c in Everybody)
            c.Tell(focused: focused);
    }

    public void Quit() => Running = false;

    /// <summary>Ends everything: who survives scenes goes last.</summary>
    public void End()
    {
        Running = false;
        foreach (var c in Everybody)
            c.Tell();
        foreach (var o in Root.Children.OrderBy(o => o.Survives).ToList())
            o.RemoveNow();
        Prefs.Save();
        MainThread.Drop();
    }
}
