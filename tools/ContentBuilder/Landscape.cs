/*
 * Turns one drawing into the files of a moving landscape: the ground, a picture for each marked
 * element, a mask of what stands before it where that matters, and a list of the parts. Split is
 * the way in: it runs Cut on the marked elements in parallel, then paints the ground. Elements are
 * known by their index in the document order of the drawing, so that must stay as loaded; Without
 * makes copies, and Paint alters those. Cut measures in a bitmap with Margin around the picture,
 * but tells places in the picture's own units.
 */
using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.Json;
using System.Xml;
using System.Xml.Linq;
using Engine;
using SkiaSharp;
using Svg.Skia;

/// <summary>
/// Cuts a landscape where its drawing says move="…": the ground without those elements, a picture of each, and one of
/// what stands before it, so that mist stays behind the mountain that it was painted behind.
/// </summary>
sealed class Landscape(string file, byte[] text, string stem, string work, Action<string> error)
{
    /// <summary>What is painted around the picture too: what sways comes from there.</summary>
    const int Margin = 420;

    /// <summary>Units by which soft edges reach beyond their place.</summary>
    const int Edge = 2;

    /// <summary>Alpha from which something in front is worth a picture of its own.</summary>
    const int Hides = 40;
    static readonly XName Move = "move";
    static readonly XName When = "when";
    static readonly XName Id = "id";

    /// <summary>
    /// A plain search of the bytes, without parsing: the attribute needs a space before it and
    /// double quotes. After a hit inside a comment Split finds nothing marked, draws the ground and
    /// returns an empty array.
    /// </summary>
    public static bool Moves(byte[] text) => text.AsSpan().IndexOf(" move=\""u8) >= 0;

    readonly XDocument drawing = XDocument.Load(new MemoryStream(text), LoadOptions.SetLineInfo);
    string Name => stem[..stem.LastIndexOf('.')];
    string Hash => stem[(stem.LastIndexOf('.') + 1)..];

    public MovingPart[] Split(string ground)
    {
        var known = Path.Combine(work, $"{Name}.{Hash}.json");
        // The hash in both names comes from the drawing's text, so a changed drawing gets new
        // names.
        if (File.Exists(known) && File.Exists(ground))
            return JsonSerializer.Deserialize<MovingPart[]>(File.ReadAllText(known))!;

        var all = drawing.Descendants().ToList();
        var marked = all.Index().Where(e => e.Item.Attribute(Move) != null).Select(e => e.Index).ToList();
        // One slot for each marked element keeps document order whichever thread ends first; a
        // slot stays null where Cut failed.
        var parts = new MovingPart?[marked.Count];
        Parallel.For(0, marked.Count, k =>
        {
            var element = all[marked[k]];
            try
            {
                parts[k] = Cut(marked[k], element.Attribute(Move)!.Value, element.Attribute(When)?.Value, $"{Name}.{k + 1}");
            }
            catch (FormatException e)
            {
                var at = (IXmlLineInfo)element;
                error($"{file}({at.LineNumber},{at.LinePosition}): error: {e.Message}");
            }
        });
        Drawings.Draw(Text(Without(e => e.Attribute(Move) != null)), ground, opaque: true);
        MovingPart[] whole = [.. parts.OfType<MovingPart>()];
        foreach (var front in fronts.Values)
            front.Value.Dispose();
        // The list is kept when no part failed. Otherwise the next run would take it from disk and
        // report the mistakes no more.
        if (whole.Length == marked.Count)
            File.WriteAllText(known, JsonSerializer.Serialize(whole));
        return whole;
    }

    MovingPart Cut(int index, string move, string? when, string name)
    {
        var motion = Motion.Parse(move);
        if (when is not (null or "night" or "day"))
            throw new FormatException($"when=\"{when}\" is neither \"night\" nor \"day\"");
        // Left are the element, what is inside it and the groups around it, whose transforms it
        // needs. In this bitmap the picture's corner (0, 0) lies at (420, 420).
        using var alone = Paint(Without((e, i) => i != index && !IsAround(e, index)), Margin);
        var box = Bounds(alone) ?? throw new FormatException("there is nothing to be seen that could move");
        var picture = new SKRectI(0, 0, alone.Width - 2 * Margin, alone.Height - 2 * Margin);
        if (motion.Range is { } range) // what never gets into the picture is left out
        {
            // The picture grown by the way the part can go: a Range.X of 30 lets in 32 units at
            // either side. The offset brings this into the coordinates of the bitmap.
            var seen = SKRectI.Inflate(picture, (int)range.X + Edge, (int)range.Y + Edge);
            seen.Offset(Margin, Margin);
            box = SKRectI.Intersect(box, seen);
        }
        Save(alone, box, name);
        var unseen = Unseen(alone, box, motion.Range is { Y: > 0 } or null);
        // From here on box is in the picture's units, so Save and Unseen have to come first: a
        // left edge at 400 in the bitmap becomes -20.
        box.Offset(-Margin, -Margin);
        float[] at = [box.Left, box.Top, box.Width, box.Height];

        if (motion.Range is not { } far)
            return new(name, at, move, unseen, when);
        // Where the part can show inside the picture. The mask is painted without a margin, so
        // reach fits it as it is; it is saved whole, and Bounds merely decides whether something
        // in it hides enough.
        var reach = SKRectI.Intersect(SKRectI.Inflate(box, (int)far.X + Edge, (int)far.Y + Edge), picture);
        if (Front(index) is not { } front || Bounds(front, reach, Hides) == null)
            return new(name, at, move, unseen, when);
        Save(front, reach, name + "f");
        return new(name, at, move, unseen, when, name + "f", [reach.Left, reach.Top, reach.Width, reach.Height]);
    }

    /// <summary>All that stands still and is painted later. Only its alpha is needed, as a mask. Parts that follow each other share it: it takes a second.</summary>
    SKBitmap? Front(int index)
    {
        // Looks for the first still leaf after the element, outside defs. Two moving parts with
        // nothing still between them get the same one, and so the same mask.
        var next = drawing
            .Descendants()
            .Index()
            .Where(e =>
                e.Index > index
                && !e.Item.HasElements
                && !e.Item.AncestorsAndSelf().Any(a => a.Name.LocalName == "defs" || a.Attribute(Move) != null)
            )
            .Select(e => e.Index)
            .FirstOrDefault(); // 0 is the drawing itself: nothing comes later
        // GetOrAdd may call its factory on several threads, but one Lazy is kept and paints once.
        return next == 0 ? null : fronts.GetOrAdd(next, _ => new(() => PaintFront(next))).Value;
    }

    readonly ConcurrentDictionary<int, Lazy<SKBitmap>> fronts = new();

    SKBitmap PaintFront(int first)
    {
        var front = Paint(Without((e, i) => i < first && !IsAround(e, first) || e.Attribute(Move) != null), 0);
        var pixels = MemoryMarshal.Cast<byte, uint>(front.GetPixelSpan());
        // Alpha is the top byte of the number, and the bitmap is changed in place: 0x80401020
        // becomes 0x80808080.
        foreach (ref var pixel in MemoryMarshal.CreateSpan(ref MemoryMarshal.GetReference(pixels), pixels.Length))
            pixel = (pixel >> 24) * 0x01010101; // its alpha in all four channels
        return front;
    }

    // ---- the drawing without some of its elements; those that others use stay known

    /// <summary>Whether it holds that element, or belongs to it.</summary>
    bool IsAround(XElement e, int index)
    {
        // Compares by reference, so e must come from the drawing itself and not from a copy.
        var other = drawing.Descendants().ElementAt(index);
        return other.Ancestors().Contains(e) || e.Ancestors().Contains(other);
    }

    XDocument Without(Func<XElement, bool> leaves) => Without((e, _) => leaves(e));

    XDocument Without(Func<XElement, int, bool> leaves)
    {
        var copy = new XDocument(drawing);
        var from = drawing.Descendants().ToList();
        var to = copy.Descendants().ToList();
        for (var i = 0; i < to.Count; i++)
        {
            var e = to[i];
            if (
                e.Name.LocalName == "svg"
                || e.AncestorsAndSelf().Any(a => a.Name.LocalName is "defs" or "filter" or "linearGradient" or "radialGradient")
            )
                continue;
            if (!leaves(from[i], i))
                continue;
            // Something with an id may be referred to elsewhere, so it goes into defs, where it is
            // known but not painted. What goes there is a clone: when the loop reaches the
            // children of e, it changes the detached e and not the clone.
            if (e.DescendantsAndSelf().Any(d => d.Attribute(Id) != null))
                e.ReplaceWith(new XElement(e.Name.Namespace + "defs", new XElement(e)));
            else if (!e.Ancestors().Any(a => a.Name.LocalName == "defs"))
                e.Remove();
        }
        return copy;
    }

    static byte[] Text(XDocument d) => Encoding.UTF8.GetBytes(d.ToString(SaveOptions.DisableFormatting));

    /// <summary>
    /// Alters d, so it needs a copy of the drawing. One unit becomes one pixel: 1000 x 500 with a
    /// margin of 420 gives the viewBox -420 -420 1840 1340. The caller disposes the bitmap.
    /// </summary>
    static SKBitmap Paint(XDocument d, int margin)
    {
        var size = (Width: (int)d.Root!.Attribute("width")!, Height: (int)d.Root.Attribute("height")!);
        d.Root.SetAttributeValue("viewBox", $"{-margin} {-margin} {size.Width + 2 * margin} {size.Height + 2 * margin}");
        d.Root.SetAttributeValue("width", size.Width + 2 * margin);
        d.Root.SetAttributeValue("height", size.Height + 2 * margin);
        using var svg = new SKSvg();
        var picture = Layers.Load(svg, Text(d));
        var pixels = new SKBitmap(
            new SKImageInfo(size.Width + 2 * margin, size.Height + 2 * margin, SKColorType.Bgra8888, SKAlphaType.Premul)
        );
        using var canvas = new SKCanvas(pixels);
        canvas.Clear(SKColors.Transparent);
        if (picture != null)
            canvas.DrawPicture(picture);
        return pixels;
    }

    /// <summary>The smallest area with everything that is more than a breath.</summary>
    static SKRectI? Bounds(SKBitmap b, SKRectI? within = null, int from = 3)
    {
        var area = within ?? new(0, 0, b.Width, b.Height);
        var pixels = MemoryMarshal.Cast<byte, uint>(b.GetPixelSpan());
        var left = int.MaxValue;
        var top = int.MaxValue;
        var right = 0;
        var bottom = 0;
        for (var y = area.Top; y < area.Bottom; y++)
        for (var x = area.Left; x < area.Right; x++)
            if (pixels[y * b.Width + x] >> 24 >= from)
            {
                left = Math.Min(left, x);
                top = Math.Min(top, y);
                right = Math.Max(right, x + 1);
                bottom = Math.Max(bottom, y + 1);
            }
        // right is one past the last pixel, so a hit in column 0 already makes it 1, and 0 means
        // no hit.
        return right == 0 ? null : new(left, top, right, bottom);
    }

    /// <summary>How far it can move until some pixel differs by three of its 255 steps.</summary>
    static float Unseen(SKBitmap b, SKRectI area, bool upright)
    {
        const int way = 4;
        var most = 0;
        var pixels = b.GetPixelSpan();
        for (var y = area.Top; y < area.Bottom - way; y += 2)
        for (var x = area.Left; x < area.Right - way; x += 2)
        for (var channel = 0; channel < 4; channel++)
        {
            var at = (y * b.Width + x) * 4 + channel;
            most = Math.Max(most, Math.Abs(pixels[at + way * 4] - pixels[at]));
            if (upright)
                most = Math.Max(most, Math.Abs(pixels[at + way * b.Width * 4] - pixels[at]));
        }
        // The steepest change over 4 pixels is taken as even: a difference of 6 gives 3 * 4 / 6 =
        // 2 pixels. From 12 on it is 1, and a flat area gets 8.
        return Math.Clamp(3f * way / Math.Max(1, most), 1, 8);
    }

    void Save(SKBitmap b, SKRectI area, string name)
    {
        // The subset shares the pixels of b, so b must live until the picture is encoded.
        using var part = new SKBitmap();
        b.ExtractSubset(part, area);
        using var image = SKImage.FromBitmap(part);
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(Path.Combine(work, $"{name}.{Hash}.png"), png.ToArray());
    }
}
