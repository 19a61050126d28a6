namespace Shared;

/// <summary>A magic treasure.</summary>
public sealed class Equip : DescObject
{
    public enum PosType
    {
        None = -1,
        Atk,
        Def1,
        Def2,
        Passive1,
        Passive2,
        Passive3,
        Max,
    }

    public static ConfigHelper EquipFetcher => ConfigHelper.Instance;
    public PosType EquipPos;
    public int Quality;

    /// <summary>The player level that it takes.</summary>
    public int Level;
    public int Sell;
    public string Icon = "";
    public string Desc = "";
    public PromType MainPromType;

    /// <summary>Its value at each quality.</summary>
    public int[] PromValue = [];
    public PromType[] SubType = [];
    public int[] SubValue = [];

    /// <summary>Worn now.</summary>
    public bool IsEquip;

    /// <summary>Part of an outfit that is kept for later.</summary>
    public bool IsInScheme;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref EquipPos)
            .U8(ref Quality)
            .I16(ref Level)
            .I32(ref Sell)
            .Str(ref Icon)
            .Str(ref Desc)
            .U8(ref MainPromType)
            .Ints(ref PromValue)
            .Members(ref SubType)
            .Ints(ref SubValue);
    }

    public string GetNameWithQuality() => TUtility.GetTextByQuality(Name, Quality);

    /// <summary>The stage of cultivation that it takes.</summary>
    public string GetLevelString() => Table<HeroLevelUp>.Get(Level)?.Name ?? "";
}
