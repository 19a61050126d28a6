using System.Globalization;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Named ways to draw a picture: "grey" for what is locked, "highlight=0.3" for a lighter one, "round=0.5" for corners
/// cut by that share of the shorter side, "hollow=0.1" for a frame as wide as that share. Several stand side by side.
/// </summary>
static class Effects
{
    /// <summary>The number behind that effect; <paramref name="other"/> when it stands alone, 0 when there is no such effect.</summary>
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
            return SKColorFilter.CreateColorMatrix([.. Row(1, 0, 0), .. Row(0, 1, 0), .. Row(0, 0, 1), 0, 0, 0, 1, 0]);

            // what a channel keeps of itself, and its share of how bright the colour is
            float[] Row(float red, float green, float blue) =>
                [.2126f * grey + red * (1 - grey), .7152f * grey + green * (1 - grey), .0722f * grey + blue * (1 - grey), 0, 0];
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
