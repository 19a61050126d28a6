/*
 * Copies the server's holy-land state into ActivityData. The map snapshot also turns the advance
 * of the move index into achievement progress, while the two PVP snapshots are handed to
 * ActivityData.Take.
 */
namespace Client;

/// <summary>The holy lands of the sects.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterHolyLands()
    {
        Register(NetCode_S.SnapshotResMapInfo, S2C_SnapshotResMapInfo);
        Register(NetCode_S.SnapshotPVPResMapInfo, S2C_SnapshotPVPResMapInfo);
        Register(NetCode_S.SnapshotPVPResSectPoint, S2C_SnapshotPVPResSectPoint);
    }

    public void S2C_SnapshotResMapInfo(Wire reader)
    {
        var map = MessageBridge.Instance.S2C_SnapshotResMapInfo(reader);
        // Must be worked out before the held index is overwritten below. From 12 to 15 reports 3
        // steps; an equal or lower index gives zero or less and reports nothing.
        var steps = map.resMapMoveIndex - ActivityData.resMapMoveIndex;
        if (steps > 0)
            FreshAchieveProgress(AchievementAccessor.ClientCountType.PVEResMapMove, steps);
        ActivityData.resMapAction = map.resMapAction;
        ActivityData.resMapNum = map.resMapNum;
        ActivityData.resMapMoveIndex = map.resMapMoveIndex;
        ActivityData.resMapEvent = map.resMapEvent;
    }

    public void S2C_SnapshotPVPResMapInfo(Wire reader) => ActivityData.Take(MessageBridge.Instance.S2C_SnapshotPVPResMapInfo(reader));

    public void S2C_SnapshotPVPResSectPoint(Wire reader) => ActivityData.Take(MessageBridge.Instance.S2C_SnapshotPVPResSectPoint(reader));
}
