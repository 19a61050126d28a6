using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Something that shows on its object's rectangle.</summary>
public abstract class Graphic : Component
{
    Color tint = Color.White;
    float opacity = 1;

    /// <summary>Grows with every change of what it shows.</summary>
    internal int Version { get; private set; }

    /// <summary>Its place in the last frame's list of what was visible.</summary>
    internal int Seen { get; set; } = -1;

    /// <summary>How far it reaches beyond its rectangle.</summary>
    internal virtual float Spread => 0;

    public bool TakesHits
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Multiplies a picture; of a text it is the colour.</summary>
    public virtual Color Tint
    {
        get => tint;
        set => Set(ref tint, value);
    }
    public float Opacity
    {
        get => opacity;
        set => Set(ref opacity, Math.Clamp(value, 0, 1));
    }

    protected void Changed()
    {
        Version++;
        Stage.Current.Touch();
    }

    protected void Set<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Changed();
        }
    }

    /// <summary>The picture that it copies.</summary>
    internal virtual Art.Key? Needs(in Shown s) => null;

    internal virtual bool Hides(in Shown s) => false;

    /// <summary>Draws into s.Box.</summary>
    internal abstract void Draw(SKCanvas c, in Shown s);
}

/// <summary>Takes hits and shows nothing.</summary>
public sealed class HitArea : Graphic
{
    public HitArea() => TakesHits = true;

    internal override void Draw(SKCanvas c, in Shown s) { }
}

/// <summary>Shows only what lies inside its rectangle.</summary>
public sealed class Clip : Component;

/// <summary>Governs all graphics below it; the objects go on being stepped.</summary>
public sealed class Group : Component
{
    public float Opacity
    {
        get;
        set => Stage.Show(ref field, value);
    } = 1;

    /// <summary>Off: no control below it reacts.</summary>
    public bool Interactable { get; set; } = true;
    public bool BlocksHits
    {
        get;
        set => Stage.Show(ref field, value);
    } = true;

    /// <summary>Whether the controls there may react.</summary>
    internal static bool Lets(SceneObject? o)
    {
        for (; o != null; o = o.Parent)
            if (o.Get<Group>() is { On: true, Interactable: false })
                return false;
        return true;
    }
}

/// <summary>
/// Draws its subtree above everything of a lower order, wherever that hangs. Hits need a <see cref="HitReceiver"/>
/// beside it.
/// </summary>
public sealed class Canvas : Component
{
    public int Order
    {
        get;
        set => Stage.Show(ref field, value);
    }
}

public sealed class HitReceiver : Component;

public class Image : Graphic
{
    string? sprite;
    string? over;
    string? effect;
    float fill = 1;

    /// <summary>The built-in plain area.</summary>
    public const string White = "white";

    public Image() => TakesHits = true;

    /// <summary>Name of a picture. None draws nothing and still takes hits.</summary>
    public string? Sprite
    {
        get => sprite;
        set => Set(ref sprite, value == "" ? null : value);
    }

    /// <summary>Shown in its place until it is taken off.</summary>
    [NotAuthored]
    public string? Override
    {
        get => over;
        set => Set(ref over, value);
    }

    /// <summary>Shares 0 to 1 from the left.</summary>
    public float Fill
    {
        get => fill;
        set => Set(ref fill, Math.Clamp(value, 0, 1));
    }

    /// <summary>The share is a sector that begins at the top and goes round with the clock.</summary>
    public bool FillRound
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>How it is drawn: grey, highlight, round, hollow.</summary>
    public string? Effect
    {
        get => effect;
        set => Set(ref effect, value);
    }

    /// <summary>One of its effects as a number, 0 while it has none.</summary>
    public float EffectValue(string name) => Effects.Value(effect, name, 1);

    public void SetEffect(string name, float value) => Effect = Effects.With(effect, name, value);

    /// <summary>The part of the picture that it shows: left, low, width and height, 0 to 1 from the lower left corner.</summary>
    public Vector4 Section
    {
        get;
        set => Set(ref field, value);
    } = new(0, 0, 1, 1);
    bool Whole => Section == new Vector4(0, 0, 1, 1);

    /// <summary>Units by which the upper part of a standing figure sinks as it breathes out; its feet stay.</summary>
    [NotAuthored]
    public float Sink
    {
        get;
        set => Set(ref field, MathF.Round(value));
    }

    static readonly SKColorFilter pressed = SKColorFilter.CreateLighting(new(212, 212, 212), SKColors.Black);

    /// <summary>Darker while its button is held down.</summary>
    internal bool Held
    {
        get;
        set => Set(ref field, value);
    }

    string? Shows => (over ?? sprite) is { } name ? Style.Current.Picture(name) : null;
    internal override float Spread => Shows is { } s && Style.Current.Images.TryGetValue(s, out var slice) ? slice.Out : 0;

    /// <summary>Takes the picture's own size.</summary>
    public void SetOwnSize()
    {
        if (Shows is { } s && s != White && Art.Size(s) is { } size)
            Node.Size = new(size.Width, size.Height);
    }

    (string? Picture, Living? Parts) life;

    /// <summary>What moves in the landscape that it shows; a part of one stands still.</summary>
    internal Living? Life
    {
        get
        {
            var picture = Whole ? Shows : null;
            if (life.Picture != picture)
                life = (picture, Living.Of(picture));
            return life.Parts;
        }
    }

    /// <summary>What is multiplied into the picture; how pale it is stays for the drawing.</summary>
    internal uint DrawnTint => (uint)Style.Current.OfImage(Tint).With(1).Sk;

    /// <summary>Nothing behind it can be seen.</summary>
    internal override bool Hides(in Shown s) =>
        s.Turn == Matrix3x2.Identity
        && fill >= 1
        && effect == null
        && Opacity * Tint.A * s.Alpha >= 1
        && Whole
        && Shows is { } picture and not White
        && Art.Find(picture) is { IsOpaque: true };

    internal override Art.Key? Needs(in Shown s) =>
        Shows is { } picture and not White
            ? new(
                picture,
                (int)MathF.Round(s.Box.Width / Section.Z),
                (int)MathF.Round(s.Box.Height / Section.W),
                DrawnTint,
                (int)MathF.Round(s.Scale * 1000),
                Whole ? effect : Effects.Uncut(effect)
            )
            : null;

    void ClipSector(SKCanvas c, SKRectI box)
    {
        using var edge = new SKPathBuilder();
        edge.MoveTo(box.MidX, box.MidY);
        edge.ArcTo(SKRect.Create(box.MidX - box.Width, box.MidY - box.Height, 2 * box.Width, 2 * box.Height), -90, 360 * fill, false);
        edge.Close();
        using var sector = edge.Detach();
        c.ClipPath(sector, antialias: true);
    }

    internal override void Draw(SKCanvas c, in Shown s)
    {
        var alpha = Opacity * Tint.A * s.Alpha;
        var shows = Shows;
        if (shows == null || alpha <= 0)
            return;
        if (fill < 1 && FillRound)
            ClipSector(c, s.Box);
        else if (fill < 1)
            c.ClipRect(new(s.Box.Left, s.Box.Top, s.Box.Left + s.Box.Width * fill, s.Box.Bottom));
        if (shows == White)
        {
            using var plain = new SKPaint { Color = Style.Current.OfImage(Tint).With(alpha).Sk };
            c.DrawRect(s.Box, plain);
            return;
        }
        var key = Needs(s)!.Value;
        if (Art.Get(key, out var inked) is not { } image)
            return;
        image = Life?.Now(key) ?? image;
        using var paint =
            alpha >= 1 && !Held ? null : new SKPaint { Color = Color.White.With(alpha).Sk, ColorFilter = Held ? pressed : null };
        if (!Whole)
        {
            c.ClipRect(s.Box);
            Effects.Shape(c, s.Box, effect);
        }
        else if (inked.Width < image.Width || inked.Height < image.Height)
            c.ClipRect(SKRect.Create(s.Box.Left + inked.Left, s.Box.Top + inked.Top, inked.Width, inked.Height + Sink * s.Scale + 1));
        if (MathF.Round(Sink * s.Scale) is > 0 and var sunk)
        {
            Breathe(c, s, image, sunk, paint);
            return;
        }
        c.DrawImage(
            image,
            s.Box.Left - Section.X * image.Width,
            s.Box.Top - (1 - Section.Y - Section.W) * image.Height,
            Sampling(s),
            paint
        );
    }

    /// <summary>Only what is turned or scaled needs its pixels mixed; a mirrored picture has them where they were.</summary>
    static SKSamplingOptions Sampling(in Shown s) =>
        s.Turn is { M12: 0, M21: 0, M11: 1 or -1, M22: 1 or -1 } ? SKSamplingOptions.Default : new(SKFilterMode.Linear);

    /// <summary>Head and chest are moved as they are, the legs stay, and only the belt between them is pressed together.</summary>
    static void Breathe(SKCanvas c, in Shown s, SKImage image, float sunk, SKPaint? paint)
    {
        var w = image.Width;
        var h = image.Height;
        var x = s.Box.Left;
        var y = s.Box.Top;
        var chest = MathF.Round(h * .44f);
        var hip = MathF.Round(h * .56f);
        var straight = Sampling(s);
        c.DrawImage(image, new SKRect(0, 0, w, chest), SKRect.Create(x, y + sunk, w, chest), straight, paint);
        c.DrawImage(
            image,
            new SKRect(0, chest, w, hip),
            new SKRect(x, y + chest + sunk, x + w, y + hip),
            new SKSamplingOptions(SKFilterMode.Linear),
            paint
        );
        c.DrawImage(image, new SKRect(0, hip, w, h), new SKRect(x, y + hip, x + w, y + h), straight, paint);
    }
}

/// <summary>Shows how an object looked when it was taken. What it was made of may be gone.</summary>
public sealed class Snapshot : Graphic
{
    SKImage? picture;

    public void Take(SceneObject o)
    {
        picture?.Dispose();
        picture = Painter.Picture(o, Stage.Current.Painter.Scale);
        Changed();
    }

    protected override void Removed() => picture?.Dispose();

    internal override void Draw(SKCanvas c, in Shown s)
    {
        if (picture == null)
            return;
        using var tint = SKColorFilter.CreateBlendMode(Tint.With(1).Sk, SKBlendMode.Modulate);
        using var paint = new SKPaint { Color = Color.White.With(Tint.A * Opacity * s.Alpha).Sk, ColorFilter = tint };
        c.DrawImage(picture, s.Box, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }
}

/// <summary>A flat area between points that code moves; they count from the pivot, y upwards.</summary>
public sealed class Polygon : Graphic
{
    Vector2[] points = [];
    float line;

    public Vector2[] Points
    {
        get => points;
        set
        {
            points = value;
            Changed();
        }
    }

    /// <summary>Width of a line along its edge, which is not as pale as the area.</summary>
    public float Line
    {
        get => line;
        set => Set(ref line, value);
    }

    internal override void Draw(SKCanvas c, in Shown s)
    {
        if (points.Length < 3)
            return;
        var (min, max) = Node.Rect;
        var left = s.Box.Left - min.X * s.Scale;
        var top = s.Box.Top + max.Y * s.Scale;
        var scale = s.Scale;
        using var edge = new SKPathBuilder();
        edge.AddPoly([.. points.Select(p => new SKPoint(left + p.X * scale, top - p.Y * scale))], close: true);
        using var path = edge.Detach();
        using var paint = new SKPaint { IsAntialias = true, Color = Tint.With(Tint.A * Opacity * s.Alpha).Sk };
        c.DrawPath(path, paint);
        if (line <= 0)
            return;
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = line * scale;
        paint.StrokeJoin = SKStrokeJoin.Round;
        paint.Color = Tint.With(s.Alpha).Sk;
        c.DrawPath(path, paint);
    }
}

/// <summary>A picture without slices.</summary>
public sealed class RawImage : Image;
