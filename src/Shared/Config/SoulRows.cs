namespace Shared;

/// <summary>The grades of one element: the least points of each, what it is worth, and its name.</summary>
public sealed class Soul : DescObject
{
    public enum SoulType
    {
        None,
        JIN,
        MU,
        SHUI,
        HUO,
        TU,
        Max,
    }

    public static ConfigHelper SoulFetcher => ConfigHelper.Instance;
    public SoulType Type;
    public int[] MinNum = [];
    public int[] Value = [];
    public string[] NameList = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Type).Ints(ref MinNum, 2).Ints(ref Value, 2).Strs(ref NameList);
    }

    /// <summary>The highest grade that the points reach, the lowest when they reach none.</summary>
    public int GetValueIndex(int soulValue) => Math.Max(0, Array.FindLastIndex(MinNum, least => soulValue >= least));

    string GradeName(int grade) => NameList.ElementAtOrDefault(grade) ?? "";

    public string GetSoulColorName(int soulValue)
    {
        var grade = GetValueIndex(soulValue);
        return TUtility.GetTextByQuality(GradeName(grade), grade - 1); // the lowest has no colour
    }

    /// <summary>Grades are named alike for all elements, so one row answers for them.</summary>
    public static string GetSoulName(int soulValue) =>
        SoulFetcher.GetSoulByNoCopy(SoulType.HUO) is { } soul ? soul.GradeName(soul.GetValueIndex(soulValue)) : "";

    public static int GetSoulValue(SoulType soulType, int soulNum) =>
        SoulFetcher.GetSoulByNoCopy(soulType) is { } soul ? soul.Value.ElementAtOrDefault(soul.GetValueIndex(soulNum)) : 0;

    /// <summary>How far an element can be raised at a player level.</summary>
    public static int GetCurLevelMaxProfciency(int level)
    {
        var levels = GameConstUtils.arry_level_soul_proficiency;
        var caps = GameConstUtils.arry_max_soul_proficiency;
        for (var i = Math.Min(levels.Length, caps.Length) - 1; i >= 0; i--)
            if (level >= levels[i])
                return caps[i];
        return 1;
    }
}

public sealed class SoulBody : DescObject
{
    public enum ClassType
    {
        None,
        WuXin,
        YuanSu,
        WuWei,
        Other,
    }

    public static ConfigHelper SoulBodyFetcher => ConfigHelper.Instance;
    public ClassType MClassType;
    public int mSkill;
    public string Desc = "";
    public string MaxDesc = "";
    public PromType[] PromType = [];
    public int[] PromValue = [];
    public string Icon =>
        MClassType switch
        {
            ClassType.WuXin => "ic-soul-heart",
            ClassType.YuanSu => "ic-soul-thing",
            ClassType.WuWei => "ic-soul-taste",
            _ => "ic-soul",
        };

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref MClassType).I32(ref mSkill).Str(ref Desc).Str(ref MaxDesc).Members(ref PromType).Ints(ref PromValue);
    }
}
