namespace Shared;

/// <summary>The player's progress on one road.</summary>
public sealed class EndlessItem : IWired
{
    public int FailNum;

    /// <summary>The current stage, which is also the number of stages cleared.</summary>
    public int TowerIndex;

    /// <summary>The row with the stages of this road.</summary>
    public int EndlessModId;

    public void Body(Wire w) => w.U8(ref FailNum).I16(ref TowerIndex).I32(ref EndlessModId);
}

/// <summary>The player's place in a road's ranking, counted from 0.</summary>
public sealed class EndlessSelfRank : IWired
{
    public int Rank;

    public void Body(Wire w) => w.I32(ref Rank);
}
