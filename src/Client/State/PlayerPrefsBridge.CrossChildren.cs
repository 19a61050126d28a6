/*
 * Passes six kinds of messages about the children's contest between servers to CrossChildAccessor.
 * Each handler decodes its message with the matching MessageBridge method and hands the result to
 * Take, so how the pieces are combined is decided in the accessor and not here. A new kind of
 * message needs a net code registered here, a decoder and a Take that accepts its result.
 */
namespace Client;

/// <summary>The servers' contest of children.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterCrossChildren()
    {
        Register(NetCode_S.SnapshotCrossChild, S2C_SnapshotCrossChild);
        Register(NetCode_S.SnapshotCrossChildExpedition, S2C_SnapshotCrossChildExpedition);
        Register(NetCode_S.SnapshotCrossChildRank, S2C_SnapshotCrossChildRank);
        Register(NetCode_S.SnapshotCrossChildKnockout, S2C_SnapshotCrossChildKnockout);
        Register(NetCode_S.SnapshotCrossChildKnockoutGroup, S2C_SnapshotCrossChildKnockoutGroup);
        Register(NetCode_S.SnapshotCrossChildKnockoutBattle, S2C_SnapshotCrossChildKnockoutBattle);
    }

    public void S2C_SnapshotCrossChild(Wire reader) => CrossChildAccessor.Take(MessageBridge.Instance.S2C_SnapshotCrossChild(reader));

    public void S2C_SnapshotCrossChildExpedition(Wire reader)
    {
        CrossChildAccessor.Take(MessageBridge.Instance.S2C_SnapshotCrossChildExpedition(reader));
        // The only event raised by the handlers of this contest. It comes after Take, so a
        // listener already reads the new expedition.
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotCrossChildExpedition);
    }

    public void S2C_SnapshotCrossChildRank(Wire reader) =>
        CrossChildAccessor.Take(MessageBridge.Instance.S2C_SnapshotCrossChildRank(reader));

    public void S2C_SnapshotCrossChildKnockout(Wire reader) =>
        CrossChildAccessor.Take(MessageBridge.Instance.S2C_SnapshotCrossChildKnockout(reader));

    public void S2C_SnapshotCrossChildKnockoutGroup(Wire reader) =>
        CrossChildAccessor.Take(MessageBridge.Instance.S2C_SnapshotCrossChildKnockoutGroup(reader));

    public void S2C_SnapshotCrossChildKnockoutBattle(Wire reader) =>
        CrossChildAccessor.Take(MessageBridge.Instance.S2C_SnapshotCrossChildKnockoutBattle(reader));
}
