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
            if (part.StartsWith(name, StringComparison.Ordinal))
                return part.Length > name.Length && float.TryParse(part[(name.Length + 1)..], CultureInfo.InvariantCulture, out var v)
                    ? v
                    : other;
        return 0;
    }

    public static string? With(string? effect, string name, float value)
    {
        var parts = (effect ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries).Where(p => p.Split('=')[0] != name).ToList();
        if (value > 0)
            parts.Add(string.Create(CultureInfo.InvariantCulture, $"{name}={value:0.##}")); // each value is drawn and kept
        return parts.Count > 0 ? string.Join(' ', parts) : null;
    }

    public static SKColorFilter? Filter(string? effect)
    {
        if (effect == null)
            return null;
        if (Value(effect, "grey", 1) is > 0 and var grey)
        {
            const float r = .2126f;
            const float g = .7152f;
            const float b = .0722f;
            var k = 1 - grey;
            return SKColorFilter.CreateColorMatrix([
                r * grey + k,
                g * grey,
                b * grey,
                0,
                0,
                r * grey,
                g * grey + k,
                b * grey,
                0,
                0,
                r * grey,
                g * grey,
                b * grey + k,
                0,
                0,
                0,
                0,
                0,
                1,
                0,
            ]);
        }
        return Value(effect, "highlight", .25f) is > 0 and var more
            ? SKColorFilter.CreateColorMatrix([1 + more, 0, 0, 0, 0, 0, 1 + more, 0, 0, 0, 0, 0, 1 + more, 0, 0, 0, 0, 0, 1, 0])
            : null;
    }

    /// <summary>What remains of an effect without those that cut.</summary>
    public static string? Uncut(string? effect) => With(With(effect, "hollow", 0), "round", 0);

    public static void Shape(SKCanvas c, SKRect box, string? effect)
    {
        if (Value(effect, "hollow", .1f) is > 0 and var frame)
            c.ClipRect(SKRect.Inflate(box, -box.Width * frame, -box.Height * frame), SKClipOperation.Difference);
        if (Value(effect, "round", .5f) is not (> 0 and var round))
            return;
        using var corners = new SKRoundRect(box, Math.Min(box.Width, box.Height) * round);
        c.ClipRoundRect(corners, antialias: true);
    }
}
