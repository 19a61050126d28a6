/*
 * Takes in the server's messages about festivals, the world boss, the own challenge and
 * distributed diamonds. RegisterActivities ties each code to its handler, which decodes the
 * message through MessageBridge and hands it to FestivityAccessor or CompensateAccessor.
 */
namespace Client;

/// <summary>Festivals, and what the champion and the diamonds for all bring to late starters.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterActivities()
    {
        Register(NetCode_S.SnapshotFestivityInfo, S2C_SnapshotFestivityInfo);
        Register(NetCode_S.SnapshotWorldBossInfo, S2C_SnapshotWorldBossInfo);
        Register(NetCode_S.SnapshotChallengeSelf, S2C_SnapshotChallengeSelf);
        Register(NetCode_S.SnapshotDistributeDiamond, S2C_SnapshotDistributeDiamond);
    }

    /// <summary>
    /// Puts a new accessor in place of the old one, while the boss and challenge messages are taken
    /// into whichever accessor is current.
    /// </summary>
    public void S2C_SnapshotFestivityInfo(Wire reader) => FestivityAccessor = new(MessageBridge.Instance.S2C_SnapshotFestivityInfo(reader));

    public void S2C_SnapshotWorldBossInfo(Wire reader)
    {
        FestivityAccessor.Take(MessageBridge.Instance.S2C_SnapshotWorldBossInfo(reader));
        OnSnapShotHappend(PrefsSnapShotEventType.SnapShotChildWorldBossInfo);
    }

    public void S2C_SnapshotChallengeSelf(Wire reader) => FestivityAccessor.Take(MessageBridge.Instance.S2C_SnapshotChallengeSelf(reader));

    public void S2C_SnapshotDistributeDiamond(Wire reader) =>
        CompensateAccessor.Take(MessageBridge.Instance.S2C_SnapshotDistributeDiamond(reader));
}
