using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>
/// A part of an object's behaviour. Its life: Created, Enabled, FirstFrame, Step and LateStep each frame, Disabled, Removed.
/// An exception in any of them is logged and stops nothing else.
/// </summary>
public abstract class Component
{
    static long made;
    internal readonly long Serial = ++made;
    readonly List<Routine> routines = [];
    bool on = true;
    bool begun;
    bool running;
    bool seen;

    public SceneObject Object { get; internal set; } = null!;
    public SceneNode Node => Object.Node;
    internal bool Gone { get; private set; }

    /// <summary>The component's own switch.</summary>
    public bool On
    {
        get => on;
        set
        {
            if (on != value && !Gone)
            {
                on = value;
                Stage.Current.Touch();
                Refresh();
                Switched();
            }
        }
    }

    /// <summary>Switched on, on an active object.</summary>
    public bool Running => running;

    /// <summary>Its own switch has changed, also on a hidden object.</summary>
    internal virtual void Switched() { }

    /// <summary>Once, before the call that made it returns, also on hidden objects.</summary>
    protected virtual void Created() { }

    protected virtual void Enabled() { }

    protected virtual void Disabled() { }

    /// <summary>Once, directly before the first Step.</summary>
    protected virtual void FirstFrame() { }

    protected virtual void Step() { }

    /// <summary>After all Steps and due routines.</summary>
    protected virtual void LateStep() { }

    protected virtual void Removed() { }

    /// <summary>The window was minimised or restored.</summary>
    protected virtual void Paused(bool paused) { }

    protected virtual void Focused(bool focused) { }

    /// <summary>The program ends; everything still stands.</summary>
    protected virtual void Quitting() { }

    internal void Begin()
    {
        if (begun || Gone)
            return;
        begun = true;
        Guard.Run(Created);
        Refresh();
    }

    internal void Refresh()
    {
        var now = begun && !Gone && on && Object.Active;
        if (now == running)
            return;
        running = now;
        if (Steps.Of(GetType()) != Steps.None)
            Stage.Current.SetStepping(this, now);
        Guard.Run(now ? Enabled : Disabled);
    }

    /// <summary>Takes the component off its object.</summary>
    public void Remove()
    {
        if (!Gone)
        {
            Finish();
            Object.Drop(this);
        }
    }

    internal void Finish()
    {
        if (Gone)
            return;
        StopAll();
        on = false;
        Refresh();
        if (begun)
            Guard.Run(Removed);
        Gone = true;
    }

    internal void StepFrame()
    {
        if (!seen)
        {
            seen = true;
            Guard.Run(FirstFrame);
        }
        if (running)
            Guard.Run(Step);
    }

    /// <summary>Never before its first Step: who turned active during the others' steps joins in the next frame.</summary>
    internal void LateStepFrame()
    {
        if (seen || (Steps.Of(GetType()) & Steps.Early) == 0)
            Guard.Run(LateStep);
    }

    internal void Tell(bool? paused = null, bool? focused = null)
    {
        if (paused is { } p)
            Guard.Run(() => Paused(p));
        if (focused is { } f)
            Guard.Run(() => Focused(f));
        if (paused == null && focused == null)
            Guard.Run(Quitting);
    }

    /// <summary>
    /// Runs the steps up to their first wait at once. Waits: null for the next frame, a number of scaled seconds,
    /// <see cref="RealSeconds"/>, or an operation until it is done. Ends when its object turns inactive or goes.
    /// </summary>
    public Routine Run(IEnumerator steps)
    {
        var r = new Routine(steps);
        if (Gone || Object.Removed)
        {
            r.Stop();
            return r;
        }
        routines.RemoveAll(static old => old.Done);
        routines.Add(r);
        Stage.Current.Add(r);
        r.Advance();
        return r;
    }

    /// <summary>One call after that many scaled seconds, unless it is stopped before.</summary>
    public Routine Later(float seconds, Action action)
    {
        return Run(Wait());
        IEnumerator Wait()
        {
            yield return seconds;
            action();
        }
    }

    public void StopAll()
    {
        foreach (var r in routines)
            r.Stop();
        routines.Clear();
    }

    /// <summary>Which of the frame's calls a type takes, so that nobody else is asked each frame.</summary>
    internal static class Steps
    {
        public const int None = 0;
        public const int Early = 1;
        public const int Late = 2;
        static readonly ConcurrentDictionary<Type, int> kinds = new();

        public static int Of(Type type) =>
            kinds.GetOrAdd(type, t =>
                (Has(t, nameof(Step)) || Has(t, nameof(FirstFrame)) ? Early : None) | (Has(t, nameof(LateStep)) ? Late : None)
            );

        static bool Has(Type t, string name) =>
            t.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, [])!.DeclaringType != typeof(Component);
    }
}
