namespace Shared;

public sealed class Sect : DescObject
{
    public enum SectType
    {
        None,
        QingYun,
        TianShi,
        KunLun,
        WanDu,
        XueSha,
        YinYang,
        ZhongLi,
        Max,
    }

    public static ConfigHelper SectFetcher => ConfigHelper.Instance;
    public SectType Type;

    /// <summary>The grounds for members.</summary>
    public int LimitMap;

    /// <summary>The grounds for visitors.</summary>
    public int FreeMap;

    /// <summary>The loot given on joining.</summary>
    public int JoinGift;
    public string Desc = "";
    public string Icon = "";

    // six hex digits each: for the sect's buildings and for its members
    public string Color = "";
    public string ColorHero = "";

    public string MiniIcon = "";
    public int[] BattleNPC = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Type)
            .I32(ref LimitMap)
            .I32(ref FreeMap)
            .I32(ref JoinGift)
            .Str(ref Desc)
            .Str(ref Icon)
            .Str(ref Color)
            .Str(ref ColorHero)
            .Str(ref MiniIcon)
            .Ints(ref BattleNPC);
    }

    public static string GetSectName(SectType sectTy) => sectTy == SectType.None ? "散修" : SectFetcher.GetSectByCopy(sectTy)?.Name ?? "空";

    public static string GetSectMiniIcon(SectType sectType) => SectFetcher.GetSectByCopy(sectType)?.MiniIcon ?? "";

    public static string GetSectHeroColor(SectType sectTy) => SectFetcher.GetSectByCopy(sectTy)?.ColorHero ?? "AAAAAA";

    /// <summary>The mark in front of a chat line.</summary>
    public static string GetChatSectTitle(SectType sectTy) =>
        sectTy switch
        {
            SectType.QingYun => "青云",
            SectType.TianShi => "天师",
            SectType.KunLun => "昆仑",
            SectType.WanDu => "万毒",
            SectType.XueSha => "血煞",
            SectType.YinYang => "阴阳",
            _ => "普通",
        };
}

/// <summary>One of the two camps that players rise in.</summary>
public sealed class Camp : DescObject
{
    public enum CampType
    {
        None,
        TianTing,
        DiGe,
    }

    public static ConfigHelper CampFetcher => ConfigHelper.Instance;
    public CampType MyType;

    public override void Body(Wire w)
    {
        base.Body(w);
        var note = ""; // for authors: the game never shows it
        w.U8(ref MyType).Str(ref note, "Text");
    }

    public static string GetCampName(CampType type) =>
        type switch
        {
            CampType.TianTing => "天庭",
            CampType.DiGe => "地阁",
            _ => "无",
        };
}

/// <summary>A rank in a camp.</summary>
public sealed class CampLevel : DescObject
{
    public static ConfigHelper CampLevelFetcher => ConfigHelper.Instance;
    public Camp.CampType CampType;
    public int Level;

    /// <summary>The camp prestige that the next rank takes.</summary>
    public int Score;

    /// <summary>The camp prestige that the player has.</summary>
    public int CurPrestige;

    /// <summary>The row of the next rank, below 1 at the top.</summary>
    public int NextID;
    public int Potential;
    public int[] BookSpell = [];
    public string ShowName = "";

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref CampType).I16(ref Level).I32(ref Score).I32(ref NextID).I32(ref Potential).Ints(ref BookSpell).Str(ref ShowName);
    }

    public static string GetCampLevelName(int idx) => Table<CampLevel>.Get(idx)?.Name ?? "未知阵营声望等级";

    /// <summary>What somebody has reached: the rank in a camp, or else the realm.</summary>
    /// <param name="idx">the rank's row, 0 for none</param>
    public static string GetStateName(int idx, int level) => Table<CampLevel>.Get(idx)?.Name ?? HeroLevelUp.GetStateName(level);

    /// <summary>The same in the form that stands beside a player's name.</summary>
    public static string GetShownState(int idx, int level) => Table<CampLevel>.Get(idx)?.ShowName ?? HeroLevelUp.GetStateName(level);
}
