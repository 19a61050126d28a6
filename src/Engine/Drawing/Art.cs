using System.Collections.Concurrent;
using SkiaSharp;

namespace Engine;

/// <summary>Pictures by name. Each is scaled once to its final pixel size and tint and kept, within a limit.</summary>
public static class Art
{
    /// <param name="Tint">multiplied into it, or <see cref="Untinted"/></param>
    /// <param name="Scale">pixels for each canvas unit, in thousandths: the ends of sliced pieces follow it</param>
    public readonly record struct Key(string Sprite, int Width, int Height, uint Tint, int Scale, string? Effect = null);

    sealed class Drawn(SKImage? image)
    {
        public readonly SKImage? Image = image;
        public readonly SKRectI Inked = image != null ? InkedOf(image) : default;
        public long Used;
    }

    const long Limit = 96 << 20;

    /// <summary>White: it would change nothing.</summary>
    internal const uint Untinted = uint.MaxValue;

    /// <summary>An effect that keeps only how much covers what is behind, in a quarter of the room.</summary>
    internal const string Mask = "mask";

    /// <summary>A picture's file. Opened for drawing it takes three times as much room, so that it is closed again at once.</summary>
    internal sealed record Source(SKData File, int Width, int Height, bool IsOpaque)
    {
        public SKImage Open() => SKImage.FromEncodedData(File);
    }

    static readonly ConcurrentDictionary<string, Lazy<Source?>> sources = new();
    static readonly ConcurrentDictionary<(string, int), Lazy<SKImage>> pieces = new();
    static readonly ConcurrentDictionary<Key, Drawn> drawn = new();
    static long bytes;

    /// <summary>Counts what the window has shown, so that it tells what was last seen when.</summary>
    static long use;

    /// <summary>That count at the last tidying.</summary>
    static long tidied;

    // what was opened for drawing is drawn, and kept here
    static Art() => SKGraphics.SetResourceCacheTotalByteLimit(4 << 20);

    /// <summary>Finds a picture's file by its name, or none.</summary>
    public static Func<string, Stream?> Open { get; set; } = _ => null;
    public static long Bytes => bytes;

    /// <summary>The sizes changed: everything is drawn anew.</summary>
    public static void Forget()
    {
        foreach (var d in drawn.Values)
            d.Image?.Dispose();
        drawn.Clear();
        bytes = 0;
        ForgetPieces();
    }

    static void ForgetPieces()
    {
        foreach (var p in pieces.Values)
            if (p.IsValueCreated)
                p.Value.Dispose();
        pieces.Clear();
    }

    /// <summary>What moves in which landscape; written by the content builder.</summary>
    public static void LoadMoving(string json) => Living.Load(json);

    /// <summary>Also the files: newer ones may lie there.</summary>
    public static void ForgetFiles()
    {
        Forget();
        sources.Clear();
    }

    public static bool Has(string sprite) => Find(sprite) != null;

    /// <summary>A picture's own size in canvas units.</summary>
    public static SKSize? Size(string sprite) => Find(sprite) is { } s ? new(s.Width, s.Height) : null;

    internal static Source? Find(string sprite) => sources.GetOrAdd(sprite, static name => new(() => Load(name))).Value;

    static Source? Load(string sprite)
    {
        try
        {
            if (Open(sprite) is not { } stream)
            {
                Log.Error($"no picture '{sprite}'");
                return null;
            }
            using (stream)
            {
                var file = SKData.Create(stream);
                using var picture = SKImage.FromEncodedData(file);
                if (picture == null)
                    Log.Error($"the picture '{sprite}' is damaged");
                return picture == null ? null : new(file, picture.Width, picture.Height, picture.AlphaType == SKAlphaType.Opaque);
            }
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Log.Error($"the picture '{sprite}' cannot be read: {e.Message}");
            return null;
        }
    }

    /// <summary>Draws what is missing, on all cores: a window's first frame needs dozens of pictures at once.</summary>
    /// <param name="meanwhile">done beside them when there are many</param>
    internal static void Prepare(IReadOnlyCollection<Key> keys, Action meanwhile)
    {
        use++;
        foreach (var key in keys)
            if (drawn.TryGetValue(key, out var known))
                known.Used = use;
        var missing = keys.Where(k => !drawn.ContainsKey(k)).Distinct().OrderByDescending(k => k.Width * k.Height).ToList();
        // first, so that the new ones get the room of the old
        var coming = missing.Sum(k => k.Width * k.Height * 4L);
        if (bytes + coming > Limit)
            Trim(Limit * 3 / 4 - coming, use);
        if (missing.Count == 1)
            Get(missing[0]);
        else if (missing.Count > 0)
        {
            var other = Task.Run(meanwhile);
            Parallel.ForEach(Partitioner.Create(missing, EnumerablePartitionerOptions.NoBuffering), k => Get(k)); // one by one: the largest take longest
            other.Wait();
        }
    }

    /// <summary>Another scene begins: only what the last frame drew is kept.</summary>
    public static void ForgetUnseen() => Trim(0, use);

    /// <summary>What has not been seen since the last call goes, and is opened again when somebody needs it.</summary>
    /// <param name="seen">what is on the screen, however long it has stood still</param>
    internal static void Tidy(IEnumerable<Key> seen)
    {
        foreach (var key in seen)
            if (drawn.TryGetValue(key, out var d))
                d.Used = use;
        Trim(0, tidied);
        tidied = use;
        ForgetPieces();
        sources.Clear();
        SKGraphics.PurgeFontCache(); // each size of a text holds more than its glyphs
        Room.GiveBack();
    }

    /// <param name="before">only what was last seen then</param>
    static void Trim(long most, long before)
    {
        foreach (var (key, d) in drawn.Where(d => d.Value.Used < before).OrderBy(d => d.Value.Used).ToList())
        {
            if (bytes <= most)
                break;
            if (!drawn.TryRemove(key, out _))
                continue;
            bytes -= key.Width * key.Height * 4L;
            d.Image?.Dispose();
        }
    }

    internal static SKImage? Get(Key key) => Get(key, out _);

    /// <param name="inked">all that can be seen of it: a figure's sword is a tenth of its picture</param>
    internal static SKImage? Get(Key key, out SKRectI inked)
    {
        if (!drawn.TryGetValue(key, out var d))
        {
            d = new(Draw(key));
            if (drawn.TryAdd(key, d))
                Interlocked.Add(ref bytes, key.Width * key.Height * 4L);
            else
            {
                d.Image?.Dispose();
                d = drawn[key];
            }
        }
        d.Used = use;
        inked = d.Inked;
        return d.Image;
    }

    static SKRectI InkedOf(SKImage image)
    {
        const int Large = 100_000; // below that there is little to gain
        var all = new SKRectI(0, 0, image.Width, image.Height);
        if (
            image.Width * image.Height < Large
            || image.ColorType != SKColorType.Bgra8888
            || image.AlphaType == SKAlphaType.Opaque
            || image.PeekPixels() is not { } map
        )
            return all;
        using (map)
        {
            var pixels = map.GetPixelSpan<uint>();
            var stride = map.RowBytes / 4;
            int top = 0;
            int bottom = image.Height;
            int left = image.Width;
            int right = 0;
            while (top < bottom && !pixels.Slice(top * stride, image.Width).ContainsAnyExcept(0u))
                top++;
            while (bottom > top && !pixels.Slice((bottom - 1) * stride, image.Width).ContainsAnyExcept(0u))
                bottom--;
            for (var y = top; y < bottom; y++)
            {
                var row = pixels.Slice(y * stride, image.Width);
                if (row.IndexOfAnyExcept(0u) is >= 0 and var first)
                {
                    left = Math.Min(left, first);
                    right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
                }
            }
            return right > left ? new(left, top, right, bottom) : default;
        }
    }

    static SKImage? Draw(Key k)
    {
        if (k.Width < 1 || k.Height < 1 || Find(k.Sprite) is not { } source)
            return null;
        var sliced = Style.Current.Images.GetValueOrDefault(k.Sprite);
        if (k is { Tint: Untinted, Effect: null } && sliced == null && (k.Width, k.Height) == (source.Width, source.Height))
            return Unpacked(source);
        var opaque = source.IsOpaque && sliced == null && k.Effect == null; // copied, not laid over what is there
        using var surface = SKSurface.Create(
            new SKImageInfo(
                k.Width,
                k.Height,
                k.Effect == Mask ? SKColorType.Alpha8 : SKColorType.Bgra8888,
                opaque ? SKAlphaType.Opaque : SKAlphaType.Premul
            )
        );
        using var effect = Effects.Filter(k.Effect);
        using var paint = new SKPaint { ColorFilter = effect };
        Effects.Shape(surface.Canvas, new(0, 0, k.Width, k.Height), k.Effect);
        if (sliced != null)
            Sliced(surface.Canvas, k, source, sliced.Edges, paint);
        else
            using (var picture = source.Open())
                Scale(surface.Canvas, picture, k.Width, k.Height, paint);
        if (k.Tint != Untinted)
            using (var pixels = surface.PeekPixels())
                Tint.Lay(pixels, k.Tint);
        return surface.Snapshot();
    }

    /// <summary>Straight from its file: a background takes eight megabytes, and most of its time goes into room for more of them.</summary>
    static SKImage? Unpacked(Source source)
    {
        using var pixels = SKBitmap.Decode(source.File);
        pixels?.SetImmutable(); // else they would be copied
        return pixels == null ? null : SKImage.FromBitmap(pixels);
    }

    /// <summary>By half at most in one go, so that no pixel is left out. The package's own ways take thirty times as long.</summary>
    static void Scale(SKCanvas c, SKImage source, int width, int height, SKPaint? paint = null)
    {
        if (source.Width <= 2 * width && source.Height <= 2 * height)
        {
            c.DrawImage(source, new SKRect(0, 0, width, height), new SKSamplingOptions(SKFilterMode.Linear), paint);
            return;
        }
        var w = Math.Max(width, (source.Width + 1) / 2);
        var h = Math.Max(height, (source.Height + 1) / 2);
        using var half = SKSurface.Create(new SKImageInfo(w, h, SKColorType.Bgra8888, SKAlphaType.Premul));
        Scale(half.Canvas, source, w, h);
        using var smaller = half.Snapshot();
        Scale(c, smaller, width, height, paint);
    }

    static void Sliced(SKCanvas c, Key key, Source source, float[] edges, SKPaint paint)
    {
        var (left, top, right, bottom) = (edges[0], edges[1], edges[2], edges[3]);
        // an axis without edges scales as a whole, and the ends of the other axis with it
        var scale = key.Scale / 1000f;
        if (top + bottom == 0)
            scale = key.Height / (float)source.Height;
        else if (left + right == 0)
            scale = key.Width / (float)source.Width;
        // a rectangle smaller than the ends shrinks them
        scale = Math.Min(scale, key.Width / Math.Max(1, left + right + 2));
        scale = Math.Min(scale, key.Height / Math.Max(1, top + bottom + 2));
        var piece = pieces.GetOrAdd((key.Sprite, (int)(scale * 1000)), _ => new(() => Scaled(source, scale))).Value;
        var middle = new SKRectI(
            (int)MathF.Ceiling(left * scale),
            (int)MathF.Ceiling(top * scale),
            (int)MathF.Floor(piece.Width - right * scale),
            (int)MathF.Floor(piece.Height - bottom * scale)
        );
        if (middle.Width < 1 || middle.Height < 1)
            c.DrawImage(piece, new SKRect(0, 0, key.Width, key.Height), new SKSamplingOptions(SKFilterMode.Linear), paint);
        else
            c.DrawImageNinePatch(piece, middle, new(0, 0, key.Width, key.Height), SKFilterMode.Linear, paint);
    }

    static SKImage Scaled(Source source, float scale)
    {
        var width = (int)MathF.Ceiling(source.Width * scale);
        var height = (int)MathF.Ceiling(source.Height * scale);
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));
        using var picture = source.Open();
        Scale(surface.Canvas, picture, width, height);
        return surface.Snapshot();
    }
}
