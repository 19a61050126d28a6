namespace Shared;

/// <summary>The kinds of attributes. Up to DefMagic the values are whole numbers, from Hit on hundredths of a per cent.</summary>
public enum PromType : byte
{
    None,
    Str,
    Mana,
    Mind,
    Con,
    Vit,
    Luk,
    Hp,
    Mp,
    Attack,
    DefPhysical,
    DefMagic,
    Hit,
    Dodge,
    Crit,
    Resilience,
    CritRate,
    Tough,
    Block,
    Broken,
    DmgInc,
    DmgDec,
    YinDmgInc,
    YinDmgDec,
    YangDmgInc,
    YangDmgDec,
    IceDmgInc,
    IceDmgDec,
    FireDmgInc,
    FireDmgDec,
    ThunderDmgInc,
    ThunderDmgDec,
    PoisonDmgInc,
    PoisonDmgDec,
}

/// <summary>Sums of attribute bonuses.</summary>
public static class PromTypeTool
{
    /// <summary>A new map with the sum of each kind over all maps.</summary>
    public static Dictionary<PromType, int> CombinePromMap(Dictionary<PromType, int>[] maps)
    {
        var sum = new Dictionary<PromType, int>();
        foreach (var map in maps)
        foreach (var (kind, value) in map)
            AddPutPromDict(sum, kind, value);
        return sum;
    }

    /// <returns>the same map</returns>
    public static Dictionary<PromType, int> AddPutPromDict(Dictionary<PromType, int> map, PromType promTy, int promVal)
    {
        map[promTy] = map.GetValueOrDefault(promTy) + promVal;
        return map;
    }
}
