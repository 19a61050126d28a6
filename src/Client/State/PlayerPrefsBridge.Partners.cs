/*
 * Holds the friends and visits that the server reports. The botting snapshot replaces the whole
 * PartnerAccessor and marks it initialised; visit info goes into whichever accessor is held at
 * that moment.
 */
namespace Client;

/// <summary>Friends and visits to them.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterPartners()
    {
        Register(NetCode_S.SnapshotPartnerBotting, S2C_SnapshotPartnerBotting);
        Register(NetCode_S.SnapshotVisitInfo, S2C_SnapshotVisitInfo);
    }

    public void S2C_SnapshotPartnerBotting(Wire reader)
    {
        PartnerAccessor = MessageBridge.Instance.S2C_SnapshotPartnerBotting(reader).PartnerAccessor;
        PartnerAccessor.IsInit = true;
    }

    public void S2C_SnapshotVisitInfo(Wire reader) =>
        PartnerAccessor.SnapshotVisitInfo(MessageBridge.Instance.S2C_SnapshotVisitInfo(reader));

    /// <summary>
    /// Counts the close friends; no score enters into it.
    /// </summary>
    public int GetPartnerFullScoreNum() => PartnerAccessor.PartnerInfos.Values.Count(partner => partner.IsCloseFriend);
}
