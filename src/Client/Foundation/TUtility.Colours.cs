using System.Globalization;
using Engine;

namespace Client;

/// <summary>The colours that texts name, for controls.</summary>
public static class Colours
{
    public static readonly Color NullColor = new(float.NaN, 0, 0);

    public static bool HasValue(this Color value) => !float.IsNaN(value.R);

    static readonly Color disabled = Color.FromHex("A3A3A3");
    static readonly Color selected = Color.FromHex("FFF200");

    extension(TUtility)
    {
        /// <summary>Captions of disabled buttons and of the selected tab.</summary>
        public static Color Color_Btn_Disable => disabled;
        public static Color Color_Tab_Select => selected;

        public static Color GetColorByQuality(int quality) => Switch16ToColor(TUtility.GetColorStringByQuality(quality));

        /// <summary>Black when it is no colour.</summary>
        public static Color Switch16ToColor(string? colorString)
        {
            return
                colorString is { Length: >= 6 } && int.TryParse(colorString.AsSpan(0, 6), NumberStyles.AllowHexSpecifier, null, out var rgb)
                ? new(Part(rgb >> 16), Part(rgb >> 8), Part(rgb))
                : Color.Black;
            static float Part(int value) => (value & 255) / 256f; // so the brightest is a trace below white
        }

        /// <summary>The farther an enemy is ahead, the rarer the colour of its level.</summary>
        public static Color GetLevelOffsetColor(int myLevel, int enemyLevel) =>
            enemyLevel < 2
                ? Color.Black
                : GetColorByQuality(
                    (enemyLevel - myLevel) switch
                    {
                        < 1 => 0,
                        < 15 => 1,
                        < 40 => 2,
                        _ => 3,
                    }
                );
    }
}
