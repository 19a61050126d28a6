/*
 * Walks through the shown objects of an open window and yields a line for text that does not fit
 * its box, for text or buttons beyond the screen, and for button pictures whose edge lets touches
 * through. Of asks the other methods about one object at a time; the touch test goes through the
 * painter of the current Stage.
 */
using System.Numerics;
using Engine;

/// <summary>What a player would take for a mistake in an open window.</summary>
public static class Faults
{
    const float Tolerance = 3;

    public static IEnumerable<string> Of(SceneObject window)
    {
        foreach (var o in window.Below().Where(IsShown))
        {
            if (o.Get<Text>() is { On: true, Value: not "" } text && !IsClipped(o, text) && Overflow(text) is { } by)
                yield return $"{Path(o, window)}: \"{Short(text.Value)}\" {by}";
            if (
                (o.Get<Text>() is { On: true, Value: not "" } || o.Get<Button>() != null)
                && !IsClipped(o)
                && Outside(o.Node) is > Tolerance and var outside
            )
                yield return $"{Path(o, window)} lies {outside:0} outside the screen";
            if (o.Get<Image>() is { On: true, Sprite: { } sprite } && sprite.StartsWith("btn-") && !IsClipped(o) && IsMissed(o, window))
                yield return $"{Path(o, window)}: it looks like a button, but a touch on its edge goes through";
        }
    }

    static bool IsShown(SceneObject o)
    {
        for (var p = o; p != null; p = p.Parent)
            if (!p.OwnActive || p.Layer != "UI" || p.Get<Group>() is { On: true, Opacity: 0 })
                return false;
        return true;
    }

    /// <summary>Something around it shows only a part, and the player can move it or sees it pass.</summary>
    static bool IsClipped(SceneObject o, Text? text = null)
    {
        // The nearest Clip above decides. A line that does not wrap still counts as unclipped in a
        // list that scrolls but not sideways, since the player cannot bring its end into view.
        for (var p = o.Parent; p != null; p = p.Parent)
            if (p.Get<Clip>() != null)
                return text is not { Wrap: false } || p.Get<ScrollView>() is null or { Horizontal: true };
        return false;
    }

    static string? Overflow(Text text) =>
        !text.Wrap && text.PreferredWidth - text.Node.Width is > Tolerance and var wide ? $"is {wide:0} too wide"
        : text.Wrap && text.PreferredHeight - text.Node.Height is > Tolerance and var high ? $"is {high:0} too high"
        : null;

    static float Outside(SceneNode node)
    {
        var (min, max) = node.Rect;
        var low = Vector2.Transform(min, node.World);
        var high = Vector2.Transform(max, node.World);
        var half = Stage.Canvas / 2;
        // The origin is the middle of the screen: with a half width of 640, a right edge at 650
        // gives 10. Inside, the result is negative.
        return MathF.Max(MathF.Max(-half.X - low.X, high.X - half.X), MathF.Max(-half.Y - low.Y, high.Y - half.Y));
    }

    /// <summary>
    /// What the button is painted with reaches further than what takes its touches: there they fall through to what
    /// lies behind.
    /// </summary>
    static bool IsMissed(SceneObject plaque, SceneObject window)
    {
        const float inset = 8;
        if (plaque.Above<Button>() is not { Reacts: true } button)
            return false;
        var (min, max) = plaque.Node.Rect;
        // What is listed before the button counts as behind it. Touches are tried at mid-width, 8
        // units inside the lowest and highest edge; one that meets the window or something behind
        // is a miss, one that meets nothing is not.
        var behind = window.Below().TakeWhile(o => o != button.Object).ToHashSet();
        return new[] { min.Y + inset, max.Y - inset }.Any(y =>
            Stage.Current.Painter.Hit(Vector2.Transform(new((min.X + max.X) / 2, y), plaque.Node.World))?.Object is { } hit
            && (hit == window || behind.Contains(hit))
        );
    }

    static string Short(string words) => words.Length > 16 ? words[..16] + "…" : words;

    static string Path(SceneObject o, SceneObject window)
    {
        var names = new List<string>();
        // The object's own name stands even if it is not Named; of those around it just the Named
        // ones do.
        for (var p = o; p != null && p != window; p = p.Parent)
            if (p.Named || p == o)
                names.Insert(0, p.Name);
        return string.Join(' ', names);
    }
}
