using HeroSex = Shared.Hero.Sex;

namespace Shared;

/// <summary>A title that a player can hold.</summary>
public sealed class Title : DescObject
{
    public enum TitleType
    {
        None,
        Race,
    }

    public static ConfigHelper TitleFetcher => ConfigHelper.Instance;
    public TitleType Type;

    /// <summary>Of several titles the highest is shown.</summary>
    public int Priority;

    /// <summary>Milliseconds.</summary>
    public long Duration;
    public string Desc = "";
    public string Icon = "";
    public string ShortName = "";
    public string Color = "";

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Type).I32(ref Priority).I64(ref Duration).Str(ref Desc).Str(ref Icon).Str(ref ShortName).Str(ref Color);
    }
}

/// <summary>A head that a player can choose, with its figure, for men and for women.</summary>
public sealed class HeadIcon : DescObject
{
    public static ConfigHelper HeadIconFetcher => ConfigHelper.Instance;
    public string Desc = "";
    public string MHead = "";
    public string MTex = "";
    public string FHead = "";
    public string FTex = "";

    /// <summary>Milliseconds that it stays once obtained, below 1 for ever.</summary>
    public long Time;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.Str(ref Desc).Str(ref MHead).Str(ref MTex).Str(ref FHead).Str(ref FTex).I64(ref Time);
    }

    /// <summary>The picture of a head, in one of its two sizes.</summary>
    public static string GetHeadIcon(int iconIdx, HeroSex sex, bool bigHead)
    {
        var head =
            Table<HeadIcon>.Get(iconIdx) is not { } row ? "Head_00"
            : sex == HeroSex.Female ? row.FHead
            : row.MHead;
        return head + (bigHead ? "b" : "s");
    }

    public static string GetHeadIcon(int iconIdx, int heroIdx, bool bigHead) =>
        GetHeadIcon(iconIdx, Table<Hero>.Get(heroIdx)?.MySex ?? HeroSex.Male, bigHead);

    /// <summary>The picture of the whole figure.</summary>
    public static string GetTexIcon(int iconIdx, HeroSex sex) =>
        Table<HeadIcon>.Get(iconIdx) is not { } row ? "body_01"
        : sex == HeroSex.Female ? row.FTex
        : row.MTex;
}
