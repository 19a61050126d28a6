using System.Globalization;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Named ways to draw a picture: "grey" for what is locked, "highlight=0.3" for a lighter one, "round=0.5" for corners
/// cut by that share of the shorter side, "hollow=0.1" for a frame as wide as that share. Several stand side by side.
/// </summary>
static class Effects
{
    public static float Value(string? effect, string name, float other)
    {
        foreach (var part in (effect ?? "").Split(' '))
            if (part.StartsWith(name, StringComparison.Ordinal)) return part.Length > name.Length && float.TryParse(part[(name.Length + 1)..], CultureInfo.InvariantCulture, out var v) ? v : other;
        return 0;
    }

    public static string? With(string? effect, string name, float value)
    {
        var parts = (effect ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries).Where(p => p.Split('=')[0] != name).ToList();
        if (value > 0) parts.Add(string.Create(CultureInfo.InvariantCulture, $"{name}={value:0.##}"));   // each value is drawn and kept
        return parts.Count > 0 ? string.Join(' ', parts) : null;
    }

    public static SKColorFilter? Filter(string? effect)
    {
        if (effect == null) return null;
        if (Value(effect, "grey", 1) is > 0 and var grey)
        {
            const float r = .2126f, g = .7152f, b = .0722f;
            var k = 1 - grey;
            return SKColorFilter.CreateColorMatrix([r * grey + k, g * grey, b * grey, 0, 0, r * grey, g * grey + k, b * grey, 0, 0, r * grey, g * grey, b * grey + k, 0, 0, 0, 0, 0, 1, 0]);
        }
        return Value(effect, "highlight", .25f) is > 0 and var more ? SKColorFilter.CreateColorMatrix([1 + more, 0, 0, 0, 0, 0, 1 + more, 0, 0, 0, 0, 0, 1 + more, 0, 0, 0, 0, 0, 1, 0]) : null;
    }

    public static void Shape(SKCanvas c, Art.Key k)
    {
        if (Value(k.Effect, "hollow", .1f) is > 0 and var frame)
            c.ClipRect(new(k.Width * frame, k.Height * frame, k.Width * (1 - frame), k.Height * (1 - frame)), SKClipOperation.Difference);
        if (Value(k.Effect, "round", .5f) is not (> 0 and var round)) return;
        var r = Math.Min(k.Width, k.Height) * round;
        using var corners = new SKRoundRect(new(0, 0, k.Width, k.Height), r);
        c.ClipRoundRect(corners, antialias: true);
    }
}
