namespace Shared;

/// <summary>One level of the cave: what it adds to meditation and retreats, and the price of the next.</summary>
public sealed class Cave : DescObject
{
    /// <summary>The highest level that any table loaded so far has had.</summary>
    public static int MaxCaveLevel;
    public static ConfigHelper CaveFetcher => ConfigHelper.Instance;
    public int Level;

    // added to one minute of meditation
    public int BaseExp;
    public int BasePotential;

    // shares in 1/10000
    public int PercentExp;
    public int PercentPotential;
    public int RetreatProp;

    /// <summary>The player level that going beyond this one takes.</summary>
    public int Limit;
    public int CostGold;
    public int CostDiamond;
    public string Desc = "";

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Level)
            .I16(ref BaseExp)
            .I16(ref BasePotential)
            .I16(ref PercentExp)
            .I16(ref PercentPotential)
            .I16(ref RetreatProp)
            .I16(ref Limit)
            .I32(ref CostGold)
            .I32(ref CostDiamond)
            .Str(ref Desc);
    }
}

/// <summary>A cap on everybody's level that lifts with time, sooner with each player who reaches it.</summary>
public sealed class LevelLimit : DescObject
{
    public static ConfigHelper LevelLimitFetcher => ConfigHelper.Instance;
    public int Level;

    /// <summary>The first player who reaches it starts the lifting.</summary>
    public int OpenLevel;

    /// <summary>Milliseconds that each player takes off.</summary>
    public int DescTime;
    public int NextId;

    // milliseconds from the start of the lifting to its end
    public long MaxTime;
    public long MinTime;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.I16(ref Level).I16(ref OpenLevel).I32(ref DescTime).I32(ref NextId).I64(ref MaxTime).I64(ref MinTime);
    }
}
