/*
 * Builds requests for three cross contests, solo, boss and champion, and reads their messages.
 * Solo requests are addressed by position or area, boss requests by a bool that selects the kind
 * of boss, and champion battles by round. Those selectors are copied without checks, and the
 * readers do not know which request came before, so a caller that cares must remember what it
 * asked for.
 */
namespace Client;

public sealed partial class MessageBridge
{
    /// <summary>
    /// areaPos is stored in Pos, which is a different field from the AreaIndex used by
    /// C2S_PullCrossSoloRank, so do not assume that one value serves both requests.
    /// </summary>
    public IPacket C2S_EnterCrossSoloPVE(int areaPos, bool useDiamond)
    {
        var p = Pooled<C2S_EnterCrossSoloPVE>();
        (p.Pos, p.UseDiamond) = (areaPos, useDiamond);
        return p;
    }

    public IPacket C2S_PullCrossSoloRank(int areaIndex) { var p = Pooled<C2S_PullCrossSoloRank>(); p.AreaIndex = areaIndex; return p; }
    public IPacket C2S_PullCrossBossInfo(bool isAtkBoss) { var p = Pooled<C2S_PullCrossBossInfo>(); p.IsAtkBoss = isAtkBoss; return p; }
    /// <summary>
    /// The flag here is IsAtkBossRank, while the info and enter requests call theirs IsAtkBoss.
    /// </summary>
    public IPacket C2S_PullCrossBossRank(bool isAtkBossRank) { var p = Pooled<C2S_PullCrossBossRank>(); p.IsAtkBossRank = isAtkBossRank; return p; }
    public IPacket C2S_PullCrossChampionInfo() => Pooled<C2S_PullCrossChampionInfo>();
    /// <summary>
    /// battleRound is stored in Round exactly as given, so whether rounds count from zero or one is
    /// for the caller to get right.
    /// </summary>
    public IPacket C2S_PullCrossChampionBattles(int battleRound) { var p = Pooled<C2S_PullCrossChampionBattles>(); p.Round = battleRound; return p; }
    public IPacket C2S_EnterCrossBossPVE(bool isAtkBoss) { var p = Pooled<C2S_EnterCrossBossPVE>(); p.IsAtkBoss = isAtkBoss; return p; }

    public S2C_EnterCrossSoloPVE S2C_EnterCrossSoloPVE(Wire ios) => Read<S2C_EnterCrossSoloPVE>(ios);
    public S2C_SnapshotCrossSoloInfo S2C_SnapshotCrossSoloInfo(Wire ios) => Read<S2C_SnapshotCrossSoloInfo>(ios);
    public S2C_SnapshotCrossSoloPos S2C_SnapshotCrossSoloPos(Wire ios) => Read<S2C_SnapshotCrossSoloPos>(ios);
    public S2C_SnapshotCrossSoloPosList S2C_SnapshotCrossSoloPosList(Wire ios) => Read<S2C_SnapshotCrossSoloPosList>(ios);
    public S2C_PullCrossSoloRank S2C_PullCrossSoloRank(Wire ios) => Read<S2C_PullCrossSoloRank>(ios);
    public S2C_SnapshotCrossSoloRank S2C_SnapshotCrossSoloRank(Wire ios) => Read<S2C_SnapshotCrossSoloRank>(ios);
    public S2C_PullCrossBossInfo S2C_PullCrossBossInfo(Wire ios) => Read<S2C_PullCrossBossInfo>(ios);
    /// <summary>
    /// Boss info comes in two message types, this one and S2C_SnapshotCrossDefBossInfo, each with
    /// its own reader. Ranks have the single S2C_SnapshotCrossBossRank, although their request
    /// takes a flag as well.
    /// </summary>
    public S2C_SnapshotCrossAtkBossInfo S2C_SnapshotCrossAtkBossInfo(Wire ios) => Read<S2C_SnapshotCrossAtkBossInfo>(ios);
    public S2C_SnapshotCrossDefBossInfo S2C_SnapshotCrossDefBossInfo(Wire ios) => Read<S2C_SnapshotCrossDefBossInfo>(ios);
    public S2C_PullCrossBossRank S2C_PullCrossBossRank(Wire ios) => Read<S2C_PullCrossBossRank>(ios);
    public S2C_SnapshotCrossBossRank S2C_SnapshotCrossBossRank(Wire ios) => Read<S2C_SnapshotCrossBossRank>(ios);
    public S2C_PullCrossChampionInfo S2C_PullCrossChampionInfo(Wire ios) => Read<S2C_PullCrossChampionInfo>(ios);
    public S2C_SnapshotCrossChampionInfo S2C_SnapshotCrossChampionInfo(Wire ios) => Read<S2C_SnapshotCrossChampionInfo>(ios);
    public S2C_PullCrossChampionBattles S2C_PullCrossChampionBattles(Wire ios) => Read<S2C_PullCrossChampionBattles>(ios);
    public S2C_SnapshotCrossChampionBattles S2C_SnapshotCrossChampionBattles(Wire ios) => Read<S2C_SnapshotCrossChampionBattles>(ios);
}
