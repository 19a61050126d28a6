using System.Collections;
using Engine;

namespace Client;

/// <summary>Two lids over the whole screen that close and open, above everything else.</summary>
public sealed class EyeBlinkEffect : Component
{
    const float Shut = 0;
    const float Open = 1;

    /// <summary>Of one lid. The two overlap in the middle of the screen.</summary>
    const float Height = 1320;

    /// <summary>Seconds from the closed eye to the open one.</summary>
    public float DurationTime { get; set; } = 2.2f;

    /// <summary>How far the lids stand apart over the time; it may close again on the way.</summary>
    public Curve AniCur { get; set; } = new(new(0, Shut, 0, 0), new(.3f, .35f, 0, 0), new(.5f, .06f, 0, 0), new(1, Open, 0, 0));

    SceneObject? upper;
    SceneObject? lower;
    Routine? doBlinkAniCor;

    public static void Play() => UIRootMgr.Instance?.MyViewObj.TopRoot.Object.GetOrAdd<EyeBlinkEffect>().Blink();

    void Blink()
    {
        upper ??= Lid("lid-top");
        lower ??= Lid("lid-low");
        doBlinkAniCor?.Stop();
        doBlinkAniCor = Run(Animate());
    }

    SceneObject Lid(string sprite)
    {
        var o = new SceneObject(sprite, Object);
        var image = o.Add<Image>();
        image.Sprite = sprite;
        image.TakesHits = false;
        return o;
    }

    IEnumerator Animate()
    {
        upper!.SetActive(true);
        lower!.SetActive(true);
        for (var t = 0f; t < DurationTime; t += Clock.RealDelta)
        {
            var apart = AniCur.At(t / DurationTime);
            upper.Node.PlaceFromTopLeft(0, -Height * apart, Stage.Canvas.X, Height);
            lower.Node.PlaceFromTopLeft(0, Stage.Canvas.Y - Height + Height * apart, Stage.Canvas.X, Height);
            yield return null;
        }
        upper.SetActive(false);
        lower.SetActive(false);
    }
}
