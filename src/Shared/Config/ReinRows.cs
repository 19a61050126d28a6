namespace Shared;

/// <summary>The steps of reincarnation of one sect: the player level of each and the points it gives.</summary>
public sealed class ReinLevel : DescObject
{
    public static ConfigHelper ReinLevelFetcher => ConfigHelper.Instance;
    public Sect.SectType Sect;
    public int[] Level = [];
    public int[] Rein = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Sect).Ints(ref Level, 2).Ints(ref Rein);
    }
}

/// <summary>A talent of reincarnation. Its arrays have one entry for each of its levels.</summary>
public sealed class ReinTalent : DescObject
{
    public static ConfigHelper ReinTalentFetcher => ConfigHelper.Instance;
    public int Layer;
    public int Position;

    /// <summary>Points that must have been spent before it can be learnt.</summary>
    public int Need;

    /// <summary>The group of which a player learns only one, below 1 for none.</summary>
    public int Mutex;
    public int[] BookSpell = [];
    public int[] Spell = [];

    // the price of each level
    public int[] Rein = [];
    public int[] Potential = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Layer)
            .U8(ref Position)
            .I32(ref Need)
            .I32(ref Mutex)
            .Ints(ref BookSpell)
            .Ints(ref Spell)
            .Ints(ref Rein)
            .Ints(ref Potential);
    }

    public static int GetKey(int layer, int pos) => pos + layer * 100;

    /// <summary>Whether the next level can be learnt. A talent that is learnt already is not held up by its own group.</summary>
    public bool GetTalentCanLearn(int costReinPoint, int curLevel, int remainReinPoint, List<int> mutexs) =>
        costReinPoint >= Need
        && curLevel < Rein.Length
        && remainReinPoint >= Rein[curLevel]
        && !(Mutex > 0 && curLevel < 1 && mutexs.Contains(Mutex));
}
