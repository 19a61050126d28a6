using System.Globalization;
using SkiaSharp;
using Topten.RichTextKit;
using RtStyle = Topten.RichTextKit.Style;

namespace Engine;

/// <summary>Moves the k-th character of a line by k times so much; wrapping and size stay.</summary>
/// <param name="Keeps">which one stays: the first, the middle or the last</param>
/// <param name="AcrossLines">counts on from line to line</param>
public readonly record struct GlyphMove(float Right, float Up = 0, Align Keeps = Align.Left, bool AcrossLines = false);

/// <summary>Sets one text: wrapping, colour and size tags, spacing. The only class that knows the text package.</summary>
public sealed class TextLayout
{
    sealed class OneFont(SKTypeface face) : FontMapper
    {
        public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) => face;
    }

    sealed class NoOtherFont(SKTypeface face) : ICharacterMatcher
    {
        public SKTypeface MatchCharacter(string familyName, int weight, int width, SKFontStyleSlant slant, string[] bcp47, int character) =>
            face;
    }

    static SKTypeface face = null!;

    /// <summary>The font's own height of a line, as a share of its size.</summary>
    static float natural;

    /// <summary>The game's one font, by file: texts are equally large on every machine.</summary>
    public static void LoadFont(string file)
    {
        // with the default limits large Chinese texts are drawn anew in every frame
        SKGraphics.SetFontCacheLimit(64 << 20);
        SKGraphics.SetFontCacheCountLimit(96); // sizes: each takes a quarter of a megabyte, and no window has more than thirty
        face = SKTypeface.FromFile(file) ?? throw new IOException($"no font in {Path.GetFileName(file)}");
        FontMapper.Default = new OneFont(face);
        FontFallback.CharacterMatcher = new NoOtherFont(face);
        using var f = new SKFont(face, 100);
        var m = f.Metrics;
        natural = (m.Descent - m.Ascent + m.Leading) / 100;
    }

    public static bool HasFont => face != null;

    readonly TextBlock block = new();

    /// <param name="plain">without tags: what looks like one is shown</param>
    public TextLayout(string text, TextStyle style, float size, Color color, float? width, Align align, bool plain = false)
    {
        var root = new RtStyle
        {
            FontSize = size,
            TextColor = color.Sk,
            LetterSpacing = style.Space,
            LineHeight = style.Line > 0 ? style.Line / style.Size / natural : 1,
        };
        block.MaxWidth = width;
        block.Alignment = (align, width) switch
        {
            (Align.Center, not null) => TextAlignment.Center,
            (Align.Right, not null) => TextAlignment.Right,
            _ => TextAlignment.Left,
        };
        foreach (var (part, col, sz) in Tags(text.Replace("\r\n", "\n").Replace("\f", ""), color, size, plain))
            block.AddText(
                part,
                col == color && sz == size ? root : root.Modify(fontSize: sz, textColor: Engine.Style.Current.OfText(col, style).Sk)
            );
        block.Layout();
        if (width is { } w)
        {
            Width = Math.Min(w, block.MeasuredWidth);
            Full = w;
        }
        else
            Full = Width = Math.Max(0, block.MeasuredWidth - style.Space);
    }

    /// <summary>What the words need; the spacing after the last character does not count.</summary>
    public float Width { get; }

    /// <summary>The width that the lines are aligned in.</summary>
    public float Full { get; }
    public float Height => block.MeasuredHeight;
    public int Lines => block.LineCount;

    /// <summary>Where the caret stands before that character (counted in UTF-16 units).</summary>
    public SKRect Caret(string text, int at)
    {
        var point = 0;
        for (var i = 0; i < at && i < text.Length; i++)
            if (!char.IsLowSurrogate(text[i]))
                point++;
        return block.GetCaretInfo(new CaretPosition(point)).CaretRectangle;
    }

    /// <summary>The character nearest to a point, in UTF-16 units.</summary>
    public int At(string text, float x, float y)
    {
        var point = block.HitTest(x, y).ClosestCodePointIndex;
        var i = 0;
        for (; point > 0 && i < text.Length; point--)
            i += char.IsHighSurrogate(text[i]) ? 2 : 1;
        return Math.Min(i, text.Length);
    }

    /// <summary>The glyphs at a scale, one blob for each run.</summary>
    internal List<(SKTextBlob Blob, SKColor Color)> Blobs(float scale, GlyphMove move)
    {
        var all = new List<(SKTextBlob, SKColor)>();
        var k = 0f;
        foreach (var line in block.Lines)
        {
            // counted so that the one that stays has number 0
            if (!move.AcrossLines)
                k =
                    (line.Runs.Where(r => r.RunKind != FontRunKind.TrailingWhitespace).Sum(r => r.Glyphs.Length) - 1)
                    * (int)move.Keeps
                    / -2f;
            foreach (var run in line.Runs)
            {
                if (run.Glyphs.Length == 0 || run.RunKind == FontRunKind.TrailingWhitespace)
                    continue;
                using var font = new SKFont(run.Typeface, run.Style.FontSize * scale)
                {
                    Subpixel = true,
                    Hinting = SKFontHinting.None,
                    Edging = SKFontEdging.Antialias,
                };
                using var b = new SKTextBlobBuilder();
                var at = new SKPoint[run.Glyphs.Length];
                for (var i = 0; i < at.Length; i++, k++)
                    at[i] = new((run.GlyphPositions[i].X + move.Right * k) * scale, (run.GlyphPositions[i].Y - move.Up * k) * scale);
                b.AddPositionedRun(run.Glyphs.ToArray(), font, at);
                if (b.Build() is { } blob)
                    all.Add((blob, run.Style.TextColor));
            }
        }
        return all;
    }

    static IEnumerable<(string, Color, float)> Tags(string text, Color color, float size, bool plain)
    {
        if (plain || !text.Contains('<'))
        {
            yield return (text, color, size);
            yield break;
        }
        var open = new Stack<(string Tag, Color Color, float Size)>([("", color, size)]);
        var start = 0;
        for (var i = text.IndexOf('<'); i >= 0; i = text.IndexOf('<', i + 1))
        {
            var end = text.IndexOf('>', i);
            if (end < 0)
                break;
            var tag = text[(i + 1)..end];
            var now = open.Peek();
            (string, Color, float)? next = null;
            if (tag.StartsWith("color=#", StringComparison.Ordinal) && Color.TryHex(tag[7..], out var c))
                next = ("color", c, now.Size);
            else if (
                tag.StartsWith("size=", StringComparison.Ordinal)
                && float.TryParse(tag[5..], CultureInfo.InvariantCulture, out var s)
                && s is > 0 and < 500
            )
                next = ("size", now.Color, s);
            var closes = open.Count > 1 && tag == "/" + now.Tag;
            if (next == null && !closes)
                continue;
            if (i > start)
                yield return (text[start..i], now.Color, now.Size);
            if (closes)
                open.Pop();
            else
                open.Push(next!.Value);
            start = end + 1;
        }
        if (start < text.Length)
            yield return (text[start..], open.Peek().Color, open.Peek().Size);
    }
}
