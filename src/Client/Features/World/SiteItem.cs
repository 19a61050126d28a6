using Engine;

namespace Client;

/// <summary>How places are named in lists: bright when open, grey when closed.</summary>
static class SiteItem
{
    static readonly Color open = Color.FromHex("FFF23E");

    public static void ShowName(this Text text, string name, bool isOpen)
    {
        text.Value = name;
        text.Color = isOpen ? open : TUtility.Color_Btn_Disable;
    }
}
