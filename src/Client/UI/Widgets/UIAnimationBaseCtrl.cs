/*
 * Runs one routine for each movement of a play, and ends the play when the last of them has
 * finished. Move reads and writes the object through a Channel, which turns position, colour,
 * opacity and the like into four numbers, and Range gives the two ends to blend between. Starting
 * a play stops the one before. A stopped play does not reach PlayEnd, so its callback stays set
 * for the next play that does.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Client;

/// <summary>Plays the movements of its list at once on one object, and can put the object back.</summary>
public sealed class UIAnimationBaseCtrl : Component
{
    /// <summary>What is moved; the component's own object when the layout names none.</summary>
    public SceneObject? m_AnimationObj { get; set; }
    public bool m_PlayOnEnable { get; set; }
    public bool m_PlayEndInactive { get; set; }

    /// <summary>Removes the object at the end if something has turned it inactive.</summary>
    public bool m_InactiveDestory { get; set; }
    public bool m_IgnoreTimeScale { get; set; }
    public bool m_ResetStartWhenPlay { get; set; }
    public List<AnimationData> m_AnimationData { get; set; } = [];

    /// <summary>Runs once at the end of a play.</summary>
    [NotAuthored]
    public Action? m_OverCallBack { get; set; }

    /// <summary>The values before the first movement of each kind.</summary>
    readonly Dictionary<AnimationType, Vector4> saved = [];
    /// <summary>
    /// Movements of the current play that have not finished. One that loops never counts down, so a
    /// play containing it has no end of its own.
    /// </summary>
    int left;

    SceneObject Target => m_AnimationObj ?? Object;

    protected override void Enabled()
    {
        if (m_PlayOnEnable)
            DoSelfAnimation();
    }

    public void DoSelfAnimation() => Play(m_AnimationData, m_ResetStartWhenPlay);

    public void DoAnimation(AnimationData data) => Play([data], false);

    /// <summary>Everything stays where it is.</summary>
    public void StopAnimation() => StopAll();

    void Play(IReadOnlyList<AnimationData> list, bool reset)
    {
        if (!Target.IsAlive())
            return;
        Target.SetActive(true);
        // Comes after SetActive, since waking the object can start a play through Enabled; that
        // one is stopped here instead of running alongside.
        StopAll();
        if (reset)
            ResetByOriginData();
        // Set before the first Run, so that a movement that finishes early already finds the full
        // count.
        left = list.Count;
        foreach (var data in list)
            Run(Move(data));
        // With no movement to count down, the end has to be called here, or the callback would
        // wait in vain.
        if (list.Count == 0)
            PlayEnd();
    }

    void PlayEnd()
    {
        if (m_PlayEndInactive)
            Target.SetActive(false);
        // With m_PlayEndInactive also set, the step above has just made it inactive, so the object
        // is removed after each finished play.
        if (m_InactiveDestory && !Target.OwnActive)
            Target.Remove();
        // Cleared before the call, so that a callback which starts another play and sets a new
        // callback does not lose it.
        var over = m_OverCallBack;
        m_OverCallBack = null;
        over?.Invoke();
    }

    public void ResetByOriginData()
    {
        // Passes false for the offset, so m_Start counts as the value itself and repeated resets
        // do not add up.
        foreach (var data in m_AnimationData)
            if (ChannelOf(data) is { } channel)
                channel.Set(Range(data, channel.Get(), false).From);
    }

    /// <summary>As it was before the first play.</summary>
    public void ResetBySaveData()
    {
        foreach (var data in m_AnimationData)
            if (saved.TryGetValue(data.m_AniType, out var value))
                ChannelOf(data)?.Set(value);
    }

    IEnumerator Move(AnimationData data)
    {
        // Waits once, before the first round; later rounds of a loop follow without it.
        if (data.m_Delay > .0001f)
            yield return m_IgnoreTimeScale ? new RealSeconds(data.m_Delay) : data.m_Delay;
        do
        {
            // Looked up anew each round, as the object may be gone or have gained the component by
            // then.
            if (ChannelOf(data) is { } channel)
            {
                var now = channel.Get();
                // TryAdd keeps the first value, so later rounds and plays do not overwrite what
                // ResetBySaveData restores.
                saved.TryAdd(data.m_AniType, now);
                // An offset counts from where the round begins. Looping from 100 with offsets 0 to
                // 10 gives 100 to 110, then 110 to 120; with m_IsEndSetToStart each round goes
                // back to 100 and repeats.
                var (from, to) = Range(data, now, data.m_IsOffsetValue);
                if (data.m_AniType != AnimationType.LocalScale) // a scale changes from the next frame on
                    channel.Set(from);
                for (var t = 0f; t < data.m_Duration; )
                {
                    yield return null;
                    t += m_IgnoreTimeScale ? Clock.RealDelta : Clock.Delta;
                    // The curve gives the share of the way: .5 between 0 and 50 sets 25. The last
                    // frame may pass the duration, so the exact end is set after the loop.
                    channel.Set(from + (to - from) * data.m_AniCurve.At(t / data.m_Duration));
                }
                channel.Set(data.m_IsEndSetToStart ? from : to);
                // A loop without duration never yields above, and would hang the frame here.
                if (data.m_Duration <= 0 && data.m_Loop)
                    yield return null;
            }
            else if (data.m_Loop)
                yield return null; // what it moves may come later
        } while (data.m_Loop);
        if (--left == 0)
            PlayEnd();
    }

    // ---- what a movement changes, as four numbers

    readonly record struct Channel(Func<Vector4> Get, Action<Vector4> Set);

    /// <summary>
    /// Null when the object is gone or lacks what the kind needs. The order of the cases matters:
    /// opacity goes to a text first, then to another graphic's tint, and to a group only where
    /// there is no graphic.
    /// </summary>
    Channel? ChannelOf(AnimationData data)
    {
        if (!Target.IsAlive())
            return null;
        var node = Target.Node;
        var graphic = Target.Get<Graphic>();
        switch (data.m_AniType)
        {
            case AnimationType.LocalPosition:
                return new(() => new(node.Position, 0), v => node.Position = v.AsVector3());
            case AnimationType.LocalRotation:
                return new(() => new(node.Angles, 0), v => node.Angles = v.AsVector3());
            case AnimationType.LocalScale:
                return new(() => new(node.Scale, 0), v => node.Scale = v.AsVector3());
            case AnimationType.WorldPosition:
                return new(() => new(node.WorldPosition, 0), v => node.WorldPosition = v.AsVector3());
            case AnimationType.AnchoredPosition:
                return new(() => new(node.Anchored, 0, 0), v => node.Anchored = v.AsVector2());
            case AnimationType.WidthAndHeight:
                return new(() => new(node.Size, 0, 0), v => node.Size = v.AsVector2());
            case AnimationType.Alpha when graphic is Text:
                return new(() => new(1, 1, 1, graphic.Opacity), v => graphic.Opacity = v.W); // its outline fades with it
            case AnimationType.Color or AnimationType.Alpha when graphic != null:
                return new(() => Of(graphic.Tint), v => graphic.Tint = new(v.X, v.Y, v.Z, v.W));
            case AnimationType.Alpha when Target.Get<Group>() is { } group:
                return new(() => new(1, 1, 1, group.Opacity), v => group.Opacity = v.W);
            case AnimationType.ShaderAniParam when graphic is Image image && data.m_ShaderParam != "":
                return new(() => new(image.EffectValue(data.m_ShaderParam), 0, 0, 0), v => image.SetEffect(data.m_ShaderParam, v.X));
            default:
                return null;
        }
    }

    /// <summary>
    /// Alpha changes the fourth number and keeps the other three from now, so a tint keeps its
    /// colour. Colour, alpha, size and shader values ignore the offset.
    /// </summary>
    static (Vector4 From, Vector4 To) Range(AnimationData data, Vector4 now, bool offset) =>
        data.m_AniType switch
        {
            AnimationType.Color => (Of(data.m_StartColor), Of(data.m_EndColor)),
            AnimationType.Alpha => (now with { W = data.m_StartColor.A }, now with { W = data.m_EndColor.A }),
            AnimationType.WidthAndHeight or AnimationType.ShaderAniParam => (new(data.m_Start, 0), new(data.m_End, 0)),
            _ => offset
                ? (now + new Vector4(data.m_Start, 0), now + new Vector4(data.m_End, 0))
                : (new(data.m_Start, 0), new(data.m_End, 0)),
        };

    static Vector4 Of(Color c) => new(c.R, c.G, c.B, c.A);
}
