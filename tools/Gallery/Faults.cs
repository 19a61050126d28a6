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
            if ((o.Get<Text>() is { On: true, Value: not "" } || o.Get<Button>() != null) && !IsClipped(o) && Outside(o.Node) is > Tolerance and var outside)
                yield return $"{Path(o, window)} lies {outside:0} outside the screen";
        }
    }

    static bool IsShown(SceneObject o)
    {
        for (var p = o; p != null; p = p.Parent) if (!p.OwnActive || p.Layer != "UI" || p.Get<Group>() is { On: true, Opacity: 0 }) return false;
        return true;
    }

    /// <summary>Something around it shows only a part, and the player can move it or sees it pass.</summary>
    static bool IsClipped(SceneObject o, Text? text = null)
    {
        for (var p = o.Parent; p != null; p = p.Parent) if (p.Get<Clip>() != null) return text is not { Wrap: false } || p.Get<ScrollView>() is null or { Horizontal: true };
        return false;
    }

    static string? Overflow(Text text) =>
        !text.Wrap && text.PreferredWidth - text.Node.Width is > Tolerance and var wide ? $"is {wide:0} too wide"
        : text.Wrap && text.PreferredHeight - text.Node.Height is > Tolerance and var high ? $"is {high:0} too high" : null;

    static float Outside(SceneNode node)
    {
        var (min, max) = node.Rect;
        var (low, high) = (Vector2.Transform(min, node.World), Vector2.Transform(max, node.World));
        var half = Stage.Canvas / 2;
        return MathF.Max(MathF.Max(-half.X - low.X, high.X - half.X), MathF.Max(-half.Y - low.Y, high.Y - half.Y));
    }

    static string Short(string words) => words.Length > 16 ? words[..16] + "…" : words;

    static string Path(SceneObject o, SceneObject window)
    {
        var names = new List<string>();
        for (var p = o; p != null && p != window; p = p.Parent) if (p.Named || p == o) names.Insert(0, p.Name);
        return string.Join(' ', names);
    }
}
