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

    public bool TakesHits { get; set { if (field != value) { field = value; Changed(); } } }
    /// <summary>Multiplies a picture; of a text it is the colour.</summary>
    public virtual Color Tint { get => tint; set => Set(ref tint, value); }
    public float Opacity { get => opacity; set => Set(ref opacity, Math.Clamp(value, 0, 1)); }

    protected void Changed() { Version++; Stage.Current.Touch(); }
    protected void Set<T>(ref T field, T value) { if (!EqualityComparer<T>.Default.Equals(field, value)) { field = value; Changed(); } }
    /// <summary>The picture that it copies.</summary>
    internal virtual Art.Key? Needs(in Shown s) => null;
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
    public float Opacity { get; set { if (field != value) { field = value; Stage.Current.Touch(); } } } = 1;
    /// <summary>Off: no button below it reacts.</summary>
    public bool Interactable { get; set; } = true;
    public bool BlocksHits { get; set { if (field != value) { field = value; Stage.Current.Touch(); } } } = true;
}

/// <summary>Draws its subtree above everything of a lower order, wherever that hangs. Hits need a <see cref="HitReceiver"/> beside it.</summary>
public sealed class Canvas : Component
{
    public int Order { get; set { if (field != value) { field = value; Stage.Current.Touch(); } } }
}
public sealed class HitReceiver : Component;

public class Image : Graphic
{
    string? sprite, over, effect;
    float fill = 1;

    /// <summary>The built-in plain area.</summary>
    public const string White = "white";
    public Image() => TakesHits = true;

    /// <summary>Name of a picture. None draws nothing and still takes hits.</summary>
    public string? Sprite { get => sprite; set => Set(ref sprite, value == "" ? null : value); }
    /// <summary>Shown in its place until it is taken off.</summary>
    [NotAuthored] public string? Override { get => over; set => Set(ref over, value); }
    /// <summary>Shares 0 to 1 from the left.</summary>
    public float Fill { get => fill; set => Set(ref fill, Math.Clamp(value, 0, 1)); }
    /// <summary>How it is drawn: grey, highlight, round.</summary>
    public string? Effect { get => effect; set => Set(ref effect, value); }

    string? Shows => (over ?? sprite) is { } name ? Style.Current.Picture(name) : null;
    internal override float Spread => Shows is { } s && Style.Current.Images.TryGetValue(s, out var slice) ? slice.Out : 0;

    /// <summary>Takes the picture's own size.</summary>
    public void SetOwnSize() { if (Shows is { } s && s != White && Art.Size(s) is { } size) Node.Size = new(size.Width, size.Height); }

    internal override Art.Key? Needs(in Shown s) => Shows is null or White ? null
        : new(Shows!, s.Box.Width, s.Box.Height, (uint)Style.Current.OfImage(Tint).With(1).Sk, (int)MathF.Round(s.Scale * 1000), effect);

    internal override void Draw(SKCanvas c, in Shown s)
    {
        var alpha = Opacity * Tint.A * s.Alpha;
        if (Shows == null || alpha <= 0) return;
        if (fill < 1) c.ClipRect(new(s.Box.Left, s.Box.Top, s.Box.Left + s.Box.Width * fill, s.Box.Bottom));
        if (Shows == White)
        {
            using var plain = new SKPaint { Color = Style.Current.OfImage(Tint).With(alpha).Sk };
            c.DrawRect(s.Box, plain);
            return;
        }
        if (Art.Get(Needs(s)!.Value) is not { } image) return;
        using var paint = alpha >= 1 ? null : new SKPaint { Color = Color.White.With(alpha).Sk };
        c.DrawImage(image, s.Box.Left, s.Box.Top, s.Turn == Matrix3x2.Identity ? SKSamplingOptions.Default : new SKSamplingOptions(SKFilterMode.Linear), paint);
    }
}

/// <summary>A picture without slices.</summary>
public sealed class RawImage : Image;
