/*
 * Brings the solo rings, the bosses and the champion contest of the joined servers into
 * CrossAccessor, which also holds the rest of the season. Handlers mostly decode and call Take;
 * the solo ranking and the champion battles are written to their members directly. Only a single
 * solo position and the boss ranking raise an event.
 */
namespace Client;

/// <summary>Rings, beasts and champions of the joined servers.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterCrossContests()
    {
        Register(NetCode_S.SnapshotCrossSoloInfo, S2C_SnapshotCrossSoloInfo);
        Register(NetCode_S.SnapshotCrossSoloPos, S2C_SnapshotCrossSoloPos);
        Register(NetCode_S.SnapshotCrossSoloPosList, S2C_SnapshotCrossSoloPosList);
        Register(NetCode_S.SnapshotCrossSoloRank, S2C_SnapshotCrossSoloRank);
        Register(NetCode_S.SnapshotCrossAtkBossInfo, S2C_SnapshotCrossAtkBossInfo);
        Register(NetCode_S.SnapshotCrossDefBossInfo, S2C_SnapshotCrossDefBossInfo);
        Register(NetCode_S.SnapshotCrossBossRank, S2C_SnapshotCrossBossRank);
        Register(NetCode_S.SnapshotCrossChampionInfo, S2C_SnapshotCrossChampionInfo);
        Register(NetCode_S.SnapshotCrossChampionBattles, S2C_SnapshotCrossChampionBattles);
    }

    public void S2C_SnapshotCrossSoloInfo(Wire reader) => CrossAccessor.Take(MessageBridge.Instance.S2C_SnapshotCrossSoloInfo(reader));

    public void S2C_SnapshotCrossSoloPos(Wire reader)
    {
        CrossAccessor.Take(MessageBridge.Instance.S2C_SnapshotCrossSoloPos(reader));
        // A single position is announced, while S2C_SnapshotCrossSoloPosList stores its list
        // without an event.
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotCrossPos);
    }

    public void S2C_SnapshotCrossSoloPosList(Wire reader) =>
        CrossAccessor.Take(MessageBridge.Instance.S2C_SnapshotCrossSoloPosList(reader));

    /// <summary>
    /// Touches nothing but the ranking; the other solo info stays as it was.
    /// </summary>
    public void S2C_SnapshotCrossSoloRank(Wire reader) =>
        CrossAccessor.CrossSoloInfo.SoloRankList = MessageBridge.Instance.S2C_SnapshotCrossSoloRank(reader).PlayerItems;

    /// <summary>
    /// Both boss messages, attack and defence, hand Now to Take together with the news.
    /// </summary>
    public void S2C_SnapshotCrossAtkBossInfo(Wire reader) =>
        CrossAccessor.Take(MessageBridge.Instance.S2C_SnapshotCrossAtkBossInfo(reader), Now);

    public void S2C_SnapshotCrossDefBossInfo(Wire reader) =>
        CrossAccessor.Take(MessageBridge.Instance.S2C_SnapshotCrossDefBossInfo(reader), Now);

    public void S2C_SnapshotCrossBossRank(Wire reader)
    {
        CrossAccessor.Take(MessageBridge.Instance.S2C_SnapshotCrossBossRank(reader));
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotCrossBossRank);
    }

    public void S2C_SnapshotCrossChampionInfo(Wire reader) =>
        CrossAccessor.Take(MessageBridge.Instance.S2C_SnapshotCrossChampionInfo(reader));

    public void S2C_SnapshotCrossChampionBattles(Wire reader)
    {
        var champion = CrossAccessor.CrossChampionInfo;
        // Received battles are put into the history already held, so the dictionary object stays
        // the same.
        champion.BattleHistoryDic.PutAll(MessageBridge.Instance.S2C_SnapshotCrossChampionBattles(reader).BattleHistoryList);
        // Counted from the next battle, not from the arrival of this message. With the next battle
        // at 12:00:00 the next pull is due at 12:00:30, whether this snapshot came at 11:50 or at
        // 11:59.
        champion.NextPullBattleHisTime = champion.NextBattleTime + TUtility.HALF_MINUTE; // its report is there by then
    }
}
