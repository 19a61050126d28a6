using System.Collections;
using System.Numerics;
using Engine;

namespace Client;

/// <summary>
/// A risen level, in the open sky of the lobby: a ring of ink closes round the number, which counts each level with a beat
/// of its own; a new realm is stamped with its name. It takes no hits and holds up nothing.
/// </summary>
public sealed class LevelMoment : Component
{
    const float Beat = .17f;
    const float Ring = .3f;
    const float Stay = 1.1f;
    const float Fade = .35f;
    const int Most = 8; // beats; more levels at once count faster

    public Image Circle { get; set; }
    public Image Blot { get; set; }
    public Text Number { get; set; }
    public Text Realm { get; set; }
    Vector2 home;

    protected override void Created() => home = Number.Node.Anchored;

    public void Play(int from, int to)
    {
        Object.SetActive(true);
        StopAll();
        Run(Steps(from, to));
    }

    IEnumerator Steps(int from, int to)
    {
        var group = Object.GetOrAdd<Group>();
        var beats = Math.Min(to - from, Most);
        var rises = HeroLevelUp.GetStateName(from) != HeroLevelUp.GetStateName(to);
        Realm.Value = HeroLevelUp.GetStateName(to);
        Blot.On = rises;
        var counted = beats * Beat;
        for (var t = 0f; t < counted + Stay + Fade; t += Clock.RealDelta)
        {
            var beat = Math.Min(beats - 1, (int)(t / Beat));
            var since = t - beat * Beat;
            Number.Value = $"{from + (to - from) * (beat + 1) / beats}";
            // each number drops into its place, and the ring closes from its first frame on
            Number.Node.Anchored = home + new Vector2(0, MathF.Round(22 * MathF.Exp(-since * 16)));
            Circle.Fill = Math.Min(1, (t + .03f) / Ring);
            group.Opacity = Math.Clamp(Math.Min((t + .05f) / .12f, (counted + Stay + Fade - t) / Fade), 0, 1);
            var stamped = t - counted;
            Realm.Object.Parent!.SetActive(stamped > 0);
            Blot.Opacity = stamped > 0 ? .9f : 0;
            // the stamp comes down from above, and lifts off the paper
            Blot.Node.Scale = Vector3.One * (stamped > .25f ? 1 : 1.25f - .25f * Math.Clamp(stamped / .12f, 0, 1));
            yield return null;
        }
        Object.SetActive(false);
    }
}
