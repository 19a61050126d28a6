using System.Globalization;
using Engine;

namespace Client;

/// <summary>How windows write numbers, names, colours and times.</summary>
public static partial class TUtility
{
    public const int LevelUpConfigId = 1204000000;

    /// <summary>Captions of disabled buttons and of the selected tab.</summary>
    public static readonly Color Color_Btn_Disable = Color.FromHex("A3A3A3"), Color_Tab_Select = Color.FromHex("FFF200");

    static readonly string[] qualities = ["color_quality_green", "color_quality_blue", "color_quality_purple", "color_quality_orange", "color_quality_red"];
    static string QualityColor(int quality) => LobbyDialogue.GetDescStr(qualities[quality]);
    static string Colored(string color, string content) => $"<color=#{color}>{content}</color>";

    /// <summary>Qualities run from 0 green to 4 red; others leave the text as it is.</summary>
    public static string GetTextByQuality(string content, int quality) => quality is >= 0 and < 5 ? Colored(QualityColor(quality), content) : content;
    public static string GetColorText(string content, int type) => GetTextByQuality(content, type);
    public static string GetColorStringByQuality(int quality) => QualityColor(quality is > 0 and < 5 ? quality : 0);
    public static Color GetColorByQuality(int quality) => Switch16ToColor(GetColorStringByQuality(quality));

    /// <summary>Black when it is no colour.</summary>
    public static Color Switch16ToColor(string? colorString)
    {
        return colorString is { Length: >= 6 } && int.TryParse(colorString.AsSpan(0, 6), NumberStyles.AllowHexSpecifier, null, out var rgb)
            ? new(Part(rgb >> 16), Part(rgb >> 8), Part(rgb)) : Color.Black;
        static float Part(int value) => (value & 255) / 256f;
    }

    /// <summary>The farther an enemy is ahead, the rarer the colour of its level.</summary>
    public static Color GetLevelOffsetColor(int myLevel, int enemyLevel) => enemyLevel < 2 ? Color.Black
        : GetColorByQuality((enemyLevel - myLevel) switch { < 1 => 0, < 15 => 1, < 40 => 2, _ => 3 });

    public static string GetSectChatText(string content, int sectStatus) => sectStatus switch
    {
        0 => Colored("000000", content),
        1 => GetTextByQuality(content, 2),
        2 => GetTextByQuality(content, 1),
        _ => content,
    };

    public static string TryGetEquipQualityString(int quality) =>
        GetTextByQuality(quality switch { 0 => "绿色", 1 => "蓝色", 2 => "紫色", 3 => "橙色", _ => "未知色" }, quality);

    /// <summary>Two characters stand apart, so that they are as wide as longer captions.</summary>
    public static string GetTagStr(string tag) => tag.Length == 2 ? $"{tag[0]}  {tag[1]}" : tag;

    public static bool IsNewUnlock(int lastLevel, int curLevel, int unlockLevel) => lastLevel < unlockLevel && curLevel >= unlockLevel;
}
