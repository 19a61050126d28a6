namespace Shared;

/// <summary>One level of the formation: its places for runes and children, and what it gives.</summary>
public sealed class Formation : DescObject
{
    public static ConfigHelper FormationFetcher => ConfigHelper.Instance;
    public int RuneLarge;
    public int PartnerSlot;
    public int RuneSmall;

    /// <summary>The level of the formation.</summary>
    public int ForLevel;

    /// <summary>The player level that the next one takes.</summary>
    public int Level;

    /// <summary>The price of reaching this row.</summary>
    public int GoldCost;

    /// <summary>The row of the next level, 0 at the top.</summary>
    public int Next;
    public PromType[] PromType = [];
    public int[] PromVal = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref RuneLarge)
            .U8(ref PartnerSlot)
            .U8(ref RuneSmall)
            .I16(ref ForLevel)
            .I16(ref Level)
            .I32(ref GoldCost)
            .I32(ref Next)
            .Members(ref PromType)
            .Ints(ref PromVal);
    }
}

/// <summary>A bonus that the formation gives once player and children together have enough of each element.</summary>
public sealed class FormationSoul : DescObject
{
    public static ConfigHelper FormationSoulFetcher => ConfigHelper.Instance;
    public string Desc = "";

    /// <summary>What it takes of each element, in their order.</summary>
    public int[] SoulValue = [];
    public PromType[] PromType = [];
    public int[] PromValue = [];
    public bool IsActive;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.Str(ref Desc).Ints(ref SoulValue, 2).Members(ref PromType).Ints(ref PromValue);
    }

    public static bool CanActive(FormationSoul formationSoul, IReadOnlyDictionary<Soul.SoulType, int> souldDic) =>
        formationSoul
            .SoulValue.Index()
            .All(need => need.Item <= 0 || souldDic.GetValueOrDefault((Soul.SoulType)(need.Index + 1)) >= need.Item);
}

/// <summary>A rune, or a water that raises an element.</summary>
public sealed class Rune : DescObject
{
    public enum RuneType
    {
        None,
        Rune,
        RuneWater,
    }

    public enum RuneSubType
    {
        None,
        Red,
        Yellow,
        Blue,
        Big,
        JIN,
        MU,
        SHUI,
        HUO,
        TU,
        WUXIN,
        Max,
    }

    public static ConfigHelper RuneFetcher => ConfigHelper.Instance;
    public RuneType Type;
    public RuneSubType SubType;

    /// <summary>The group of which one may wear only one, 0 for none.</summary>
    public int TypeValue;
    public int Quality;
    public int Level;
    public int SellPrice;
    public PromType[] AttrType = [];
    public int[] AttValue = [];
    public string Desc = "";

    /// <summary>How many the player has.</summary>
    public int CurNum;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Type)
            .U8(ref SubType)
            .U8(ref TypeValue)
            .U8(ref Quality)
            .I16(ref Level)
            .I32(ref SellPrice)
            .Members(ref AttrType)
            .Ints(ref AttValue)
            .Str(ref Desc);
    }

    /// <summary>Adds what the runes give to the map.</summary>
    public static Dictionary<PromType, int> GetRunePromAdd(Dictionary<PromType, int> promDict, List<int>? runeList)
    {
        foreach (var id in runeList ?? [])
            if (Table<Rune>.Get(id) is { } rune)
                promDict.Add(rune.AttrType, rune.AttValue);
        return promDict;
    }

    public static Dictionary<PromType, int> GetRunePromAdd(List<int>? runeList) => GetRunePromAdd([], runeList);
}
