using System.Numerics;
using Engine;

namespace Client;

public static class TextExtension
{
    public static void SetText(this Text text, string words) => text.Value = words;

    public static string GetText(this Text text) => text.Value;

    public static void SetValue(this Text text, string key) => text.Value = LangMgr.GetText(key);
}

/// <summary>Changes how the text beside it is drawn while it is switched on; wrapping and size stay.</summary>
public abstract class TextEffect : Component
{
    protected override void Enabled()
    {
        if (Object.Get<Text>() is { } text)
            Put(text);
    }

    protected override void Disabled()
    {
        if (Object.Get<Text>() is { } text)
            Take(text);
    }

    protected abstract void Put(Text text);
    protected abstract void Take(Text text);
}

/// <summary>From one colour at the top to another at the bottom; they meet at a height of 0 to 1.</summary>
public sealed class TextGradient : TextEffect
{
    public Color topColor { get; set; } = Color.White;
    public Color bottomColor { get; set; } = Color.Black;
    public float center { get; set; } = .5f;

    protected override void Put(Text text) =>
        text.Gradient = center switch
        {
            0 => (bottomColor, bottomColor, bottomColor, .5f),
            1 => (topColor, topColor, topColor, .5f),
            _ => (topColor, Color.Mix(bottomColor, topColor, .5f), bottomColor, center),
        };

    protected override void Take(Text text) => text.Gradient = null;
}

public abstract class SpacingEffect : TextEffect
{
    public float _textSpacing { get; set; } = 1;

    protected override void Take(Text text) => text.Move = default;
}

/// <summary>The text climbs like a staircase; its lines go on where the last one ended.</summary>
public sealed class TextLean : SpacingEffect
{
    public float _textVerticalSpacing { get; set; } = 1;

    protected override void Put(Text text) => text.Move = new(_textSpacing, _textVerticalSpacing, AcrossLines: true);
}

/// <summary>Draws the characters of each line apart from the first one.</summary>
public sealed class TextSpacing : SpacingEffect
{
    protected override void Put(Text text) => text.Move = new(_textSpacing);
}

/// <summary>Draws them apart from where the text is aligned.</summary>
public sealed class TextSpace : SpacingEffect
{
    protected override void Put(Text text) => text.Move = new(_textSpacing, Keeps: text.Align);
}

/// <summary>A line around each character, as far as the distance.</summary>
public abstract class OutlineEffect : TextEffect
{
    public Color EffectColor { get; set; } = Color.Black;
    public float EffectDistance { get; set; } = 2;

    protected override void Put(Text text) => (text.Outline, text.OutlineColor) = (2 * EffectDistance, EffectColor);

    protected override void Take(Text text) => (text.Outline, text.OutlineColor) = (0, null);
}

/// <summary>With more strokes than four the line reaches further.</summary>
public sealed class MOutLine : OutlineEffect
{
    public enum OutLineEnum
    {
        Four,
        Eight,
        SixTeen,
    }

    public OutLineEnum Type { get; set; }

    /// <summary>How much further. The line is as wide on all sides, so the larger one counts.</summary>
    public float offsetX { get; set; } = 1.5f;
    public float offsetY { get; set; } = 1.5f;

    protected override void Put(Text text)
    {
        base.Put(text);
        if (Type != OutLineEnum.Four)
            text.Outline *= MathF.Max(offsetX, offsetY);
    }
}

/// <summary>A shadow besides, between the line and the text.</summary>
public sealed class OutlineEight : OutlineEffect
{
    public bool AddShadow { get; set; }
    public Color ShadowColor { get; set; } = Color.Black;
    public Vector2 ShadowOffset { get; set; }
    public float ShadowScale { get; set; } = 1;

    protected override void Put(Text text)
    {
        base.Put(text);
        if (AddShadow)
            text.Shadow = (ShadowOffset, ShadowColor, ShadowScale);
    }

    protected override void Take(Text text)
    {
        base.Take(text);
        text.Shadow = null;
    }
}
