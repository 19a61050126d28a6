using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Half of its number is the share of the free room that lies before the content.</summary>
public enum Align
{
    Left,
    Center,
    Right,
}

/// <inheritdoc cref="Align"/>
public enum VAlign
{
    Top,
    Middle,
    Bottom,
}

/// <summary>Words in a style of style.json. May hold colour and size tags; broken ones show as they stand.</summary>
public sealed class Text : Graphic
{
    string value = "";
    string style = "body";
    string? format;
    Color? color;
    Color? outlineColor;
    float size;
    float outline;
    GlyphMove move;
    Align align;
    VAlign valign = VAlign.Middle;
    bool wrap;
    (Color Top, Color Middle, Color Bottom, float Height)? gradient;
    (Vector2 By, Color Color, float Grow)? shadow;
    TextLayout? layout;
    Vector2 laid;
    TextPicture? picture;

    public string Value
    {
        get => value;
        set => Lay(ref this.value, value ?? "");
    }

    /// <summary>Words of the layout around the value that code sets: "剩余 {0}".</summary>
    public string? Format
    {
        get => format;
        set => Lay(ref format, value);
    }
    public string Style
    {
        get => style;
        set => Lay(ref style, value);
    }

    /// <summary>The style's own until it is set.</summary>
    public Color Color
    {
        get => color ?? Engine.Style.Current.Color(Token.Color);
        set
        {
            if (Color != value)
            {
                color = value;
                Relay();
            }
        }
    }

    [NotAuthored]
    public override Color Tint
    {
        get => Color;
        set => Color = value;
    }

    /// <summary>0 = the style's own.</summary>
    public float Size
    {
        get => size;
        set => Lay(ref size, value);
    }

    /// <summary>The size that is drawn.</summary>
    public float FontSize => size > 0 ? size : Token.Size;
    public Align Align
    {
        get => align;
        set => Lay(ref align, value);
    }
    public VAlign VAlign
    {
        get => valign;
        set => Set(ref valign, value);
    }
    public bool Wrap
    {
        get => wrap;
        set => Lay(ref wrap, value);
    }

    /// <summary>One character below the other, also narrow ones.</summary>
    public bool Column
    {
        get;
        set => Lay(ref field, value);
    }

    /// <summary>Smaller than its style where the words would not fit their rectangle.</summary>
    public bool Shrink
    {
        get;
        set => Lay(ref field, value);
    }

    /// <summary>Shows every character that it is given, tags and spaces too: somebody is writing it.</summary>
    [NotAuthored]
    public bool Plain
    {
        get;
        set => Lay(ref field, value);
    }

    // what the effect components set
    [NotAuthored]
    public float Outline
    {
        get => outline;
        set => Set(ref outline, value);
    }

    [NotAuthored]
    public Color? OutlineColor
    {
        get => outlineColor;
        set => Set(ref outlineColor, value);
    }

    [NotAuthored]
    public GlyphMove Move
    {
        get => move;
        set => Set(ref move, value);
    }

    /// <summary>In place of the text's colours; the middle one stands at that height, 0 to 1.</summary>
    [NotAuthored]
    public (Color Top, Color Middle, Color Bottom, float Height)? Gradient
    {
        get => gradient;
        set => Set(ref gradient, value);
    }

    /// <summary>Between the outline and the text.</summary>
    [NotAuthored]
    public (Vector2 By, Color Color, float Grow)? Shadow
    {
        get => shadow;
        set => Set(ref shadow, value);
    }

    /// <summary>Outline, shadow and the strokes of a bold character reach over the edge.</summary>
    internal override float Spread => 16;

    /// <summary>A size that can still be read.</summary>
    const float Least = 16;
    TextStyle Token => Engine.Style.Current.TextOf(style);

    /// <summary>Takes a value that the layout depends on.</summary>
    void Lay<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Relay();
    }

    void Relay()
    {
        layout = null;
        Changed();
        Object?.Parent?.Arranger?.Mark();
    }

    /// <summary>The words as they are set at the current width.</summary>
    internal TextLayout Layout
    {
        get
        {
            var room = new Vector2(Node.Width, Shrink && wrap ? Node.Height : 0);
            if (layout != null && (laid == room || !wrap && !Shrink))
                return layout;
            layout = Fitted(room.X, room.Y);
            laid = room;
            picture = null;
            return layout;
        }
    }

    TextLayout Fitted(float width, float height)
    {
        var t = Token;
        var words = Format == null || value == "" ? value : Format.Replace("{0}", value);
        if (!Plain && t.Space > 0 && words is [> '\xFF', ' ', .. var rest] && rest.TrimStart() is [> '\xFF'] last)
            words = words[0] + last; // "取  消": the style spaces them
        if (Column)
            words = string.Join('\n', words.EnumerateRunes());
        var tint = color is { } c ? Engine.Style.Current.OfText(c, t) : Engine.Style.Current.Color(t.Color);
        var tried = FontSize;
        while (true)
        {
            var made = new TextLayout(words, t, tried, tint, wrap ? width : null, align, Plain);
            var isTooLarge = wrap ? height > 0 && made.Height > height : width > 0 && made.Width > width;
            if (!Shrink || !isTooLarge || tried <= Least)
                return made;
            // a line's width follows the size; where words wrap, only trying tells
            tried = Math.Max(Least, tried * (wrap ? .96f : Math.Min(.96f, width / made.Width)));
        }
    }

    /// <summary>What the words need, at the current width where they wrap.</summary>
    public float PreferredWidth => Layout.Width;
    public float PreferredHeight => Layout.Height;

    /// <summary>Not drawn yet.</summary>
    internal bool IsNew => picture == null;

    internal override void Draw(SKCanvas c, in Shown s)
    {
        if (value == "" || s.Alpha * Opacity <= 0)
            return;
        var l = Layout;
        if (picture == null || picture.Scale != s.Scale || picture.Move != move)
            picture = new(l, s.Scale, move);
        float inset = Spread * s.Scale;
        float w = s.Box.Width - 2 * inset;
        float h = s.Box.Height - 2 * inset;
        var x = s.Box.Left + inset + (w - l.Full * s.Scale) * (int)align / 2;
        var y = s.Box.Top + inset + (h - l.Height * s.Scale) * (int)valign / 2;
        var t = Token;
        var alpha = s.Alpha * Opacity;
        var edge =
            outline > 0 ? (outline, outlineColor ?? Engine.Color.Black)
            : t.Outline > 0 ? (t.Outline, Engine.Style.Current.Color(t.OutColor!))
            : (0, default);
        c.Save();
        c.Translate(x, y);
        picture.Draw(c, t.Bold * FontSize / t.Size, edge, alpha, gradient, shadow);
        c.Restore();
    }
}
