/*
 * Paints the glyph blobs of one text in up to three passes with one shared paint: edge, shadow,
 * then the face, each over the one before. The blobs are made once, at construction, so another
 * scale or glyph move needs a new object. Draw takes its widths and offsets unscaled and
 * multiplies them by the scale.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>The glyphs of one text at one scale, ready to be drawn.</summary>
sealed class TextPicture(TextLayout layout, float scale, GlyphMove move)
{
    readonly List<(SKTextBlob Blob, SKColor Color)> blobs = layout.Blobs(scale, move);
    public float Scale => scale;
    public GlyphMove Move => move;

    public void Draw(
        SKCanvas c,
        float bold,
        (float Width, Color Color) edge,
        float alpha,
        (Color Top, Color Middle, Color Bottom, float Height)? gradient,
        (Vector2 By, Color Color, float Grow)? shadow
    )
    {
        using var paint = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
        if (edge.Width > 0)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = (edge.Width + bold) * scale;
            paint.Color = edge.Color.With(edge.Color.A * alpha).Sk;
            foreach (var (b, _) in blobs)
                c.DrawText(b, 0, 0, paint);
        }
        if (shadow is { } s)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            // Half of a stroke lies outside the outline, so Grow counts twice to widen the shadow
            // by Grow on each side.
            paint.StrokeWidth = (bold + 2 * s.Grow) * scale;
            paint.Color = s.Color.With(s.Color.A * alpha).Sk;
            foreach (var (b, _) in blobs)
                c.DrawText(b, s.By.X * scale, -s.By.Y * scale, paint);
        }
        paint.Style = bold > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
        paint.StrokeWidth = bold * scale;
        // A Height of 0.25 puts the middle colour at 0.75 of the way down.
        using var shade = gradient is { } g
            ? SKShader.CreateLinearGradient(
                new(0, 0),
                new(0, layout.Height * scale),
                [g.Top.Sk, g.Middle.Sk, g.Bottom.Sk],
                [0, 1 - g.Height, 1],
                SKShaderTileMode.Clamp
            )
            : null;
        paint.Shader = shade;
        foreach (var (b, color) in blobs)
        {
            // Under a shader the paint's colour gives just its alpha, so the gradient replaces the
            // runs' own colours.
            paint.Color =
                shade != null ? SKColors.White.WithAlpha((byte)(alpha * 255)) : color.WithAlpha((byte)MathF.Round(color.Alpha * alpha));
            c.DrawText(b, 0, 0, paint);
        }
    }
}
