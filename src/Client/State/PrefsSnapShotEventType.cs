namespace Client;

/// <summary>Parts of the player's state whose change a window can subscribe to.</summary>
public enum PrefsSnapShotEventType
{
    SnapshotRole, SnapshotSpell, SnapShotEquip, SnapShotTravelEvent, SnapShotTravelBotting, SnapShotProduce, SnapShotProduceBotting, SnapShotRetreat,
    SnapshotBattleRecord, SnapshotAssem, SnapshotPVP, SnapshotPrestigeInfo, SnapshotFormatAssem, SnapshotGoodsChatNum, SnapShotAddSoulBody,
    SnapShotChildWorldBossInfo, SnapShotChildPetEquip, SnapshotChildTowerEquip, SnapshotChildTowerRank, SnapshotGodhood, SnapshotGodChallengeNum,
    SnapshotCrossProm, SnapshotCrossPos, SnapshotCrossCityTeam, SnapshotCrossBossRank, SnapshotCrossSpell, SnapshotCrossGold, SnapshotCrossChildExpedition,
    SnapshotRace,
}
