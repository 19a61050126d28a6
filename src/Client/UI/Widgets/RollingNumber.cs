using System.Collections;
using Engine;

namespace Client;

/// <summary>An amount that runs to its new value. Only what is drawn takes its time: the text has the new value at once.</summary>
public sealed class RollingNumber : Component
{
    const float Seconds = .7f;
    int? shown;
    int target;
    Routine? roll;

    public void Set(int amount)
    {
        var text = Object.Get<Text>()!;
        text.Value = TUtility.GetLargerNumStr(amount);
        if (shown == amount || roll is { Done: false } && target == amount)
            return;
        roll?.Stop();
        text.Format = null;
        target = amount;
        if (shown is { } from && Running)
            roll = Run(Roll(text, from, amount));
        else
            shown = amount;
    }

    /// <summary>What is hidden does not roll on.</summary>
    protected override void Disabled()
    {
        if (shown == null)
            return;
        shown = target;
        Object.Get<Text>()!.Format = null;
    }

    IEnumerator Roll(Text text, int from, int to)
    {
        for (var t = 0f; t < Seconds; t += Clock.RealDelta)
        {
            var left = 1 - t / Seconds;
            shown = (int)(to - (double)(to - from) * left * left * left);
            text.Format = TUtility.GetLargerNumStr(shown.Value);
            yield return null;
        }
        text.Format = null;
        shown = to;
    }
}
