/*
 * Keeps a colour as unchecked floats, nominally 0 to 1: hex text and Skia colours are divided by
 * 255 on the way in, and only Byte clamps and rounds on the way out.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Engine;

public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);
    public static readonly Color Red = new(1, 0, 0);
    public static readonly Color Green = new(0, 1, 0);
    public static readonly Color Blue = new(0, 0, 1);

    /// <summary>6 or 8 hexadecimal digits, with or without "#"; white when it is none.</summary>
    public static Color FromHex(string? hex) => TryHex(hex, out var c) ? c : White;

    /// <summary>
    /// On failure the colour is white, not clear; null counts as no digits and fails.
    /// </summary>
    public static bool TryHex(string? hex, out Color color)
    {
        color = White;
        var digits = hex.AsSpan().TrimStart('#');
        if (
            digits.Length is not (6 or 8)
            || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var v)
        )
            return false;
        // Six digits get full alpha as their lowest byte: FF8000 becomes FF8000FF, read below as
        // 1, 0.502, 0, 1.
        if (digits.Length == 6)
            v = v << 8 | 255;
        color = new((v >> 24) / 255f, (v >> 16 & 255) / 255f, (v >> 8 & 255) / 255f, (v & 255) / 255f);
        return true;
    }

    public Color With(float alpha) => this with { A = alpha };

    /// <summary>
    /// t is not clamped, so outside 0 to 1 the channels overshoot.
    /// </summary>
    public static Color Mix(Color a, Color b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);

    /// <summary>
    /// Alpha is dropped, so reading this back gives an opaque colour.
    /// </summary>
    public string Hex => $"{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}";

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static byte Byte(float v) => (byte)MathF.Round(Math.Clamp(v, 0, 1) * 255);

    internal SKColor Sk => new(Byte(R), Byte(G), Byte(B), Byte(A));

    internal static Color From(SKColor c) => new(c.Red / 255f, c.Green / 255f, c.Blue / 255f, c.Alpha / 255f);
}
