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
        // three characters take nearly as much room as four, and five not much more
        text.Move = new(
            name.Length switch
            {
                3 => 10,
                4 => 2,
                5 => -4.85f,
                _ => 0,
            }
        );
    }
}
