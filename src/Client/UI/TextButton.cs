using Engine;

namespace Client;

/// <summary>A button with a caption that shows whether it can be pressed.</summary>
public sealed class TextButton : Button
{
    public enum ColorText
    {
        None,
        Yellow,
        Gray,
        White,
    }

    static readonly Color yellow = Color.FromHex("FFF23E");
    static readonly Color gray = Color.FromHex("A3A3A3");

    public Text? TextBtn { get; set; }

    public void SetEnabled(bool enabled, ColorText textColor)
    {
        On = enabled;
        if (TextBtn != null && textColor != ColorText.None)
            TextBtn.Color = textColor switch
            {
                ColorText.Yellow => yellow,
                ColorText.Gray => gray,
                _ => Color.White,
            };
        Pale();
    }

    /// <summary>Can be pressed, or is grey.</summary>
    public void Enable(bool enabled, ColorText open = ColorText.White) => SetEnabled(enabled, enabled ? open : ColorText.Gray);

    protected override void Look()
    {
        base.Look();
        Pale();
    }

    /// <summary>A caption that nobody turns grey pales with the plate of a disabled button.</summary>
    void Pale()
    {
        if (TextBtn != null)
            TextBtn.Opacity = Object.Get<Image>()?.Override == "btn-disabled" && TextBtn.Color != gray ? .62f : 1;
    }
}
