namespace Shared;

/// <summary>How numbers, names, colours and times are written. The client adds what needs a control or the player.</summary>
public static partial class TUtility
{
    /// <summary>The row ids of the levels follow it.</summary>
    public const int LevelUpConfigId = 1204000000;

    static readonly string[] qualities =
    [
        "color_quality_green",
        "color_quality_blue",
        "color_quality_purple",
        "color_quality_orange",
        "color_quality_red",
    ];

    static string QualityColor(int quality) => LobbyDialogue.GetDescStr(qualities[quality]);

    static string Colored(string color, string content) => $"<color=#{color}>{content}</color>";

    /// <summary>Qualities run from 0 green to 4 red; others leave the text as it is.</summary>
    public static string GetTextByQuality(string content, int quality) =>
        quality is >= 0 and < 5 ? Colored(QualityColor(quality), content) : content;

    public static string GetColorText(string content, int type) => GetTextByQuality(content, type);

    public static string GetColorStringByQuality(int quality) => QualityColor(quality is > 0 and < 5 ? quality : 0);

    public static string GetSectChatText(string content, int sectStatus) =>
        sectStatus switch
        {
            0 => Colored("000000", content),
            1 => GetTextByQuality(content, 2),
            2 => GetTextByQuality(content, 1),
            _ => content,
        };

    public static string TryGetEquipQualityString(int quality) =>
        GetTextByQuality(
            quality switch
            {
                0 => "绿色",
                1 => "蓝色",
                2 => "紫色",
                3 => "橙色",
                _ => "未知色",
            },
            quality
        );

    /// <summary>Two characters stand apart, so that they are as wide as longer captions.</summary>
    public static string GetTagStr(string tag) => tag.Length == 2 ? $"{tag[0]}  {tag[1]}" : tag;

    public static bool IsNewUnlock(int lastLevel, int curLevel, int unlockLevel) => lastLevel < unlockLevel && curLevel >= unlockLevel;
}
