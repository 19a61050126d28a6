using System.Globalization;
using System.Text.Json;
using SkiaSharp;

namespace Engine;

/// <summary>A part of a landscape that moves by itself. The content builder cuts it out where the drawing says move="…".</summary>
/// <param name="At">left, top, width and height in the landscape</param>
/// <param name="Unseen">units that it can move before anybody sees it: mist is soft</param>
/// <param name="When">"night" or "day": seen only then</param>
/// <param name="Front">what stands before it, a picture of the area that it moves in</param>
/// <param name="Reach">that area</param>
public sealed record MovingPart(
    string Picture,
    float[] At,
    string Move,
    float Unseen = 1,
    string? When = null,
    string? Front = null,
    float[]? Reach = null
)
{
    internal Motion Motion => field ??= Motion.Parse(Move);
}

/// <param name="X">away from where it is painted</param>
/// <param name="Turn">degrees</param>
public readonly record struct Pose(float X, float Y, float Turn = 0, float Alpha = 1);

/// <summary>
/// How something moves, over time. Each begins as it is painted, so that every visit begins with the painter's picture.
/// "sway 40 0 30" there and back in 30 seconds · "swing 3 6" hangs and swings by 3°, "swing 1 7 1 0.5" about another share of it ·
/// "fly 30 -6 90" by that much a second, and again after 90 seconds · "fall 12 -8 40 1100" 12 of them, over 1100 units ·
/// "glow 0.4 5" fades to that share and back · "flash 9" lights up now and then.
/// </summary>
public sealed class Motion
{
    static readonly Dictionary<string, (int Least, int Most)> kinds = new()
    {
        ["sway"] = (3, 3),
        ["swing"] = (2, 4),
        ["fly"] = (3, 3),
        ["fall"] = (4, 4),
        ["glow"] = (2, 2),
        ["flash"] = (1, 1),
    };

    /// <summary>Units that a bird rises and sinks as it flies.</summary>
    const int Bob = 5;
    readonly string kind;
    readonly float[] n;

    Motion(string kind, float[] n) => (this.kind, this.n) = (kind, n);

    public static Motion Parse(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length == 0 || !kinds.TryGetValue(words[0], out var count))
            throw new FormatException($"'{text}' begins with none of {string.Join(", ", kinds.Keys)}");
        var n = words[1..]
            .Select(w => float.TryParse(w, CultureInfo.InvariantCulture, out var v) ? v : throw new FormatException($"'{w}' is no number"))
            .ToArray();
        return n.Length >= count.Least && n.Length <= count.Most
            ? new(words[0], n)
            : throw new FormatException($"'{text}': write {count.Least} numbers");
    }

    public int Copies => kind == "fall" ? (int)n[0] : 1;

    /// <summary>Shares of its box about which it turns.</summary>
    public (float X, float Y) Pivot =>
        kind == "swing" && n.Length == 4 ? (n[2], n[3])
        : kind == "swing" ? (.5f, 0)
        : (.5f, .5f);

    /// <summary>How far it goes to each side; none where it falls before everything else.</summary>
    public (float X, float Y)? Range =>
        kind switch
        {
            "sway" => (MathF.Abs(n[0]), MathF.Abs(n[1])),
            "swing" or "glow" or "flash" => (0, 0),
            "fly" => (Stage.Canvas.X, MathF.Abs(n[1] / n[0]) * Stage.Canvas.X + Bob + 1),
            _ => null,
        };

    public Pose At(int copy, double time)
    {
        switch (kind)
        {
            case "sway":
                var s = Wave(time / n[2]);
                return new(n[0] * s, n[1] * s);
            case "swing":
                return new(0, 0, n[0] * (.8f * Wave(time / n[1]) + .2f * Wave(time / n[1] * 2.7))); // wind is not a pendulum
            case "fly":
                var t = (float)((time + n[2] / 2) % n[2] - n[2] / 2); // it is painted in the middle of its way
                return new(n[0] * t, n[1] * t + Bob * Wave(time / 5));
            case "glow":
                return new(0, 0, 0, 1 - (1 - n[0]) * (.5f - .5f * Wave(time / n[1] + .25)));
            case "flash": // bright, a short gap, and bright again until it has faded
                var since = (float)(time % n[0]);
                var light =
                    since < .1f ? 1
                    : since < .17f ? .25f
                    : Math.Max(0, 1 - (since - .17f) / .25f);
                return new(0, 0, 0, light);
            default:
                return Fall(copy, time, n[1], n[2], n[3]);
        }
    }

    /// <summary>Each copy has its own place, pace and turn.</summary>
    static Pose Fall(int copy, double time, float aside, float speed, float height)
    {
        var isRain = speed > 400; // petals, snow and leaves are slower, drift and turn
        if (!isRain)
            time = Math.Floor(time * 15) / 15; // petals are drawn on twos
        var a = Share(copy, 1);
        var b = Share(copy, 2);
        var c = Share(copy, 3);
        var down = (float)((a * height + speed * (.7f + .6f * b) * time) % height);
        return new(
            Stage.Canvas.X * c + aside * down / speed + (isRain ? 0 : 26 * Wave(time / (4 + 3 * b) + a)),
            down,
            isRain ? 0 : 360 * Wave(time / (9 + 6 * a) + b),
            Math.Clamp(Math.Min(down, height - down) / 90, 0, 1)
        );
    }

    static float Wave(double turns) => (float)Math.Sin(turns % 1 * Math.Tau);

    /// <summary>0 to 1, spread evenly over the copies and the same on every visit.</summary>
    static float Share(int copy, int of) => (copy * 0.754877666f + of * 0.569840291f + copy * of * 0.331f) % 1;
}

/// <summary>
/// The moving parts of one landscape on the screen. They cost where and when they get to other pixels, and nothing else
/// does.
/// </summary>
sealed class Living(MovingPart[] parts)
{
    static Dictionary<string, MovingPart[]> all = [];
    static readonly Dictionary<string, double> begun = [];

    public static void Load(string json)
    {
        all = JsonSerializer.Deserialize<Dictionary<string, MovingPart[]>>(json) ?? [];
        begun.Clear();
    }

    readonly Pose[][] poses = [.. parts.Select(p => new Pose[p.Motion.Copies])];
    double start;

    public static Living? Of(string? picture)
    {
        if (picture == null || !all.TryGetValue(picture, out var parts))
            return null;
        if (!begun.TryGetValue(picture, out var start))
            begun[picture] = start = Clock.RealSeconds; // windows with the same landscape share its time
        var living = new Living(parts) { start = start };
        foreach (var (i, p) in parts.Index())
            for (var copy = 0; copy < p.Motion.Copies; copy++)
                living.poses[i][copy] = p.Motion.At(copy, 0);
        return living;
    }

    /// <summary>Moves everything to where it is now and names the areas that this changes.</summary>
    public void Stir(in Shown s, Action<SKRectI> changed)
    {
        var time = Clock.RealSeconds - start;
        steps.Clear();
        for (var i = 0; i < parts.Length; i++)
        for (var copy = 0; copy < poses[i].Length; copy++)
        {
            var p = parts[i];
            var old = poses[i][copy];
            var now = IsSeen(p) ? Whole(p.Motion.At(copy, time), p, s.Scale) : old with { Alpha = 0 };
            if (now == old)
                continue;
            poses[i][copy] = now;
            if (old.Alpha <= 0 && now.Alpha <= 0)
                continue;
            var area =
                old.Alpha <= 0 ? Cover(p, now, s)
                : now.Alpha <= 0 ? Cover(p, old, s)
                : SKRectI.Union(Cover(p, old, s), Cover(p, now, s));
            area = SKRectI.Intersect(area, s.Box);
            if (area is not { Width: > 0, Height: > 0 })
                continue;
            steps.Add(area);
            changed(SKRectI.Intersect(area, s.Visible));
        }
        foreach (var area in steps)
            Compose(s, area);
    }

    // ---- ground and parts as one picture: what lies over a landscape is drawn far more often than it changes

    readonly List<SKRectI> steps = [];
    SKBitmap? composed;
    SKCanvas? into;
    SKImage? whole;
    Art.Key of;

    public void Keep(in Shown s, Art.Key ground)
    {
        if (composed != null && of == ground)
            return;
        Rest();
        of = ground;
        composed = Room.Take(ground.Width, ground.Height);
        into = new(composed);
        whole = SKImage.FromPixels(composed.PeekPixels()); // looks at them, without a copy
        Compose(s, s.Box);
    }

    /// <summary>Nobody sees it.</summary>
    public void Rest()
    {
        whole?.Dispose();
        into?.Dispose();
        Room.Give(composed);
        whole = null;
        into = null;
        composed = null;
    }

    /// <summary>The landscape as it is now; none where only its ground is known.</summary>
    public SKImage? Now(Art.Key ground) => of == ground ? whole : null;

    void Compose(in Shown s, SKRectI area)
    {
        if (into == null || Art.Get(of) is not { } ground)
            return;
        into.Save();
        into.Translate(-s.Box.Left, -s.Box.Top);
        into.ClipRect(area);
        into.DrawImage(ground, s.Box.Left, s.Box.Top, SKSamplingOptions.Default);
        Draw(into, s, area);
        into.Restore();
    }

    static bool IsSeen(MovingPart p) => p.When is null || p.When == (Daylight.IsNight ? "night" : "day");

    /// <summary>Only steps that one can see count.</summary>
    static Pose Whole(Pose p, MovingPart part, float scale)
    {
        var degree = Math.Max(part.At[2], part.At[3]) * scale * MathF.PI / 180; // pixels that its far end moves
        var turn = p.Turn == 0 ? 0 : MathF.Round(p.Turn * degree) / degree;
        var pixel = Math.Max(1, MathF.Round(part.Unseen * scale)) / scale;
        return new(MathF.Round(p.X / pixel) * pixel, MathF.Round(p.Y / pixel) * pixel, turn, MathF.Round(p.Alpha * 20) / 20);
    }

    static SKPoint Corner(MovingPart part, Pose p, in Shown s) =>
        new(MathF.Round(s.Box.Left + (part.At[0] + p.X) * s.Scale), MathF.Round(s.Box.Top + (part.At[1] + p.Y) * s.Scale));

    static SKSizeI Size(float width, float height, float scale) =>
        new((int)MathF.Ceiling(width * scale), (int)MathF.Ceiling(height * scale));

    static SKRectI Cover(MovingPart part, Pose p, in Shown s)
    {
        var at = Corner(part, p, s);
        var size = Size(part.At[2], part.At[3], s.Scale);
        var box = SKRect.Create(at.X, at.Y, size.Width, size.Height);
        if (p.Turn != 0)
        {
            box = SKMatrix
                .CreateRotationDegrees(p.Turn, box.Left + part.Motion.Pivot.X * box.Width, box.Top + part.Motion.Pivot.Y * box.Height)
                .MapRect(box);
            box.Inflate(1, 1);
        }
        return SKRectI.Ceiling(box, true);
    }

    static Art.Key Key(string picture, float width, float height, uint tint, float scale)
    {
        var size = Size(width, height, scale);
        return new(picture, size.Width, size.Height, tint, (int)MathF.Round(scale * 1000));
    }

    static Art.Key Key(MovingPart p, uint tint, float scale) =>
        Key(p.Picture, p.At[2], p.At[3], p.When == "night" ? Art.Untinted : tint, scale); // lamps have their own light

    static Art.Key Mask(MovingPart p, float scale) =>
        Key(p.Front!, p.Reach![2], p.Reach[3], Art.Untinted, scale) with
        {
            Effect = Art.Mask,
        };

    public void Need(List<Art.Key> needed, in Shown s, uint tint)
    {
        foreach (var p in parts)
        {
            needed.Add(Key(p, tint, s.Scale));
            if (p.Front != null)
                needed.Add(Mask(p, s.Scale));
        }
    }

    void Draw(SKCanvas c, in Shown s, SKRectI within)
    {
        using var pixels = composed!.PeekPixels();
        within = SKRectI.Intersect(within, s.Box);
        for (var i = 0; i < parts.Length; i++)
            foreach (var pose in poses[i])
            {
                if (pose.Alpha <= 0)
                    continue;
                var p = parts[i];
                var area = SKRectI.Intersect(Cover(p, pose, s), within);
                if (area is not { Width: > 0, Height: > 0 } || Art.Get(Key(p, of.Tint, s.Scale)) is not { } image)
                    continue;
                var front = p.Front != null ? Art.Get(Mask(p, s.Scale)) : null;
                var at = Corner(p, pose, s);
                var frontAt =
                    front == null
                        ? default
                        : new SKPoint(MathF.Round(s.Box.Left + p.Reach![0] * s.Scale), MathF.Round(s.Box.Top + p.Reach[1] * s.Scale));
                if (pose.Turn == 0)
                {
                    using var from = image.PeekPixels();
                    using var mask = front?.PeekPixels();
                    area.Offset(-s.Box.Left, -s.Box.Top);
                    Veil.Lay(
                        pixels,
                        area,
                        from,
                        new((int)at.X - s.Box.Left, (int)at.Y - s.Box.Top),
                        mask,
                        new((int)frontAt.X - s.Box.Left, (int)frontAt.Y - s.Box.Top),
                        (int)(256 * pose.Alpha)
                    );
                    continue;
                }
                if (front != null)
                    c.SaveLayer(area, null);
                else
                    c.Save();
                c.RotateDegrees(pose.Turn, at.X + p.Motion.Pivot.X * image.Width, at.Y + p.Motion.Pivot.Y * image.Height);
                c.DrawImage(image, at.X, at.Y, new SKSamplingOptions(SKFilterMode.Linear));
                c.RotateDegrees(-pose.Turn, at.X + p.Motion.Pivot.X * image.Width, at.Y + p.Motion.Pivot.Y * image.Height);
                if (front != null)
                    c.DrawImage(front, frontAt.X, frontAt.Y, SKSamplingOptions.Default, cut);
                c.Restore();
            }
    }

    static readonly SKPaint cut = new() { BlendMode = SKBlendMode.DstOut };
}

/// <summary>The hour outside: landscapes with its light follow it.</summary>
public static class Daylight
{
    /// <summary>Instead of the machine's own hour, for pictures of every time of day.</summary>
    public static float? Hour { get; set; }
    static float Now => Hour ?? (float)Clock.Now.TimeOfDay.TotalHours;
    public static bool IsNight => Now is < 5.5f or >= 19;

    static readonly (float Hour, uint Light)[] lights =
    [
        (0, 0x5E7C88),
        (4.5f, 0x688692),
        (6, 0xF5DED2),
        (7.5f, 0xFFF6EA),
        (9, 0xFFFFFF),
        (16, 0xFFFFFF),
        (17.8f, 0xFDE8CC),
        (19, 0xB6A6B0),
        (20.5f, 0x6A8690),
        (24, 0x5E7C88),
    ];

    /// <summary>What the sky lays over a landscape, in steps of ten minutes.</summary>
    public static Color Light
    {
        get
        {
            var hour = MathF.Floor(Now * 6) / 6;
            var i = Array.FindIndex(lights, l => l.Hour > hour);
            var a = lights[i - 1];
            var b = lights[i];
            return Color.Mix(Of(a.Light), Of(b.Light), (hour - a.Hour) / (b.Hour - a.Hour));
            static Color Of(uint rgb) => Color.FromHex($"{rgb:X6}");
        }
    }
}
