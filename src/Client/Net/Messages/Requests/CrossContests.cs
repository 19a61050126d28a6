/*
 * Defines the client's requests for the cross-server solo, boss and champion contests. Small
 * selectors such as position, area and round travel as one byte, and a flag picks which of two
 * boss variants is meant.
 */
namespace Client;

public sealed class C2S_EnterCrossSoloPVE() : Packet(NetCode_C.EnterCrossSoloPVE)
{
    public bool UseDiamond;
    public int Pos;
    public override void Body(Wire w) => w.Bool(ref UseDiamond).U8(ref Pos);
}

public sealed class C2S_PullCrossSoloRank() : Packet(NetCode_C.PullCrossSoloRank)
{
    public int AreaIndex;
    public override void Body(Wire w) => w.U8(ref AreaIndex);
}

public sealed class C2S_PullCrossBossInfo() : Packet(NetCode_C.PullCrossBossInfo)
{
    public bool IsAtkBoss;
    public override void Body(Wire w) => w.Bool(ref IsAtkBoss);
}

public sealed class C2S_PullCrossBossRank() : Packet(NetCode_C.PullCrossBossRank)
{
    public bool IsAtkBossRank;
    public override void Body(Wire w) => w.Bool(ref IsAtkBossRank);
}

public sealed class C2S_PullCrossChampionInfo() : Packet(NetCode_C.PullCrossChampionInfo);

public sealed class C2S_PullCrossChampionBattles() : Packet(NetCode_C.PullCrossChampionBattles)
{
    public int Round;
    public override void Body(Wire w) => w.U8(ref Round);
}

public sealed class C2S_EnterCrossBossPVE() : Packet(NetCode_C.EnterCrossBossPVE)
{
    public bool IsAtkBoss;
    /// <summary>
    /// The three boss requests have the same one-flag body, so only the code separates entering a
    /// fight from pulling information or ranks.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref IsAtkBoss);
}
