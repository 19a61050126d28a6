/*
 * Prepares requests to enter, play and replay battles and to take part in the endless mode, and
 * reads the related messages. Every request is filled completely before it is returned as IPacket,
 * and each reader is a single Read call on the given Wire.
 */
namespace Client;

public sealed partial class MessageBridge
{
    /// <summary>
    /// enemyIdx and attachId are both int, so swapping them still compiles; attachId ends up in
    /// AttachIdx.
    /// </summary>
    public IPacket C2S_EnterPVE(BattleType battleType, int enemyIdx, PVESceneType sceneType, int attachId)
    {
        var p = Pooled<C2S_EnterPVE>();
        (p.BattleType, p.EnemyIdx, p.SceneType, p.AttachIdx) = (battleType, enemyIdx, sceneType, attachId);
        return p;
    }

    /// <summary>
    /// The array is assigned in the caller's order with no copy made here, and null or an empty
    /// array is not rejected.
    /// </summary>
    public IPacket C2S_BattleHand(int[] spells) { var p = Pooled<C2S_BattleHand>(); p.SpellList = spells; return p; }

    public IPacket C2S_ReplayBattle(bool needEnter, int battleIdx, bool isCross)
    {
        var p = Pooled<C2S_ReplayBattle>();
        (p.needEnter, p.battleIdx, p.isCross) = (needEnter, battleIdx, isCross);
        return p;
    }

    public IPacket C2S_PullEndlessInfo() => Pooled<C2S_PullEndlessInfo>();
    public IPacket C2S_EndlessChallenge(int roadIdx) { var p = Pooled<C2S_EndlessChallenge>(); p.RoadIdx = roadIdx; return p; }
    public IPacket C2S_PullEndlessRank(int roadIdx) { var p = Pooled<C2S_PullEndlessRank>(); p.RoadIdx = roadIdx; return p; }

    public S2C_EnterPVE S2C_EnterPVE(Wire ios) => Read<S2C_EnterPVE>(ios);
    /// <summary>
    /// Neither this message nor S2C_BattleReport has a request of the same name here, so do not
    /// expect every reader to pair with one.
    /// </summary>
    public S2C_BattleLog S2C_BattleLog(Wire ios) => Read<S2C_BattleLog>(ios);
    public S2C_BattleReport S2C_BattleReport(Wire ios) => Read<S2C_BattleReport>(ios);
    public S2C_ReplayBattle S2C_ReplayBattle(Wire ios) => Read<S2C_ReplayBattle>(ios);
    public S2C_SnapshotBattleRecord S2C_SnapshotBattleRecord(Wire ios) => Read<S2C_SnapshotBattleRecord>(ios);
    public S2C_PullEndlessInfo S2C_PullEndlessInfo(Wire ios) => Read<S2C_PullEndlessInfo>(ios);
    public S2C_EndlessChallenge S2C_EndlessChallenge(Wire ios) => Read<S2C_EndlessChallenge>(ios);
    public S2C_SnapshotEndless S2C_SnapshotEndless(Wire ios) => Read<S2C_SnapshotEndless>(ios);
    public S2C_PullEndlessRank S2C_PullEndlessRank(Wire ios) => Read<S2C_PullEndlessRank>(ios);
    public S2C_SnapshotEndlessRank S2C_SnapshotEndlessRank(Wire ios) => Read<S2C_SnapshotEndlessRank>(ios);
}
