/*
 * Stores snapshots of the created world, the companions and the sages. Companion state arrives in
 * two messages that each bring a part of one CompanionAccessor, so each handler keeps the part the
 * other one owns.
 */
namespace Client;

/// <summary>The created world, its companions, and the sages.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterCreatedWorld()
    {
        Register(NetCode_S.SnapshotWorldCreator, S2C_SnapshotWorldCreator);
        Register(NetCode_S.SnapshotCompanionInvetory, S2C_SnapshotCompanionInvetory);
        Register(NetCode_S.SnapshotCompanionOtherInfo, S2C_SnapshotCompanionOtherInfo);
        Register(NetCode_S.SnapshotCrossSage, S2C_SnapshotCrossSage);
        Register(NetCode_S.SnapshotCrossSageSelf, S2C_SnapshotCrossSafeSelf);
    }

    public void S2C_SnapshotWorldCreator(Wire reader) =>
        WorldCreatorAccessor.FreshValue(MessageBridge.Instance.S2C_SnapshotWorldCreator(reader).WorldCreatorAccessor);

    public void S2C_SnapshotCompanionInvetory(Wire reader)
    {
        // Copies just these two members, so whatever S2C_SnapshotCompanionOtherInfo brought
        // earlier stays.
        var news = MessageBridge.Instance.S2C_SnapshotCompanionInvetory(reader).CompanionAccessor;
        CompanionAccessor.CurCompanion = news.CurCompanion;
        CompanionAccessor.CompanionDic = news.CompanionDic;
    }

    /// <summary>Everything but the owned companions.</summary>
    public void S2C_SnapshotCompanionOtherInfo(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotCompanionOtherInfo(reader).CompanionAccessor;
        // The held companions must move into the new accessor before it takes the old one's place.
        // Swapped first, the old accessor would be out of reach and its companions lost.
        news.CurCompanion = CompanionAccessor.CurCompanion;
        news.CompanionDic = CompanionAccessor.CompanionDic;
        CompanionAccessor = news;
    }

    public void S2C_SnapshotCrossSage(Wire reader)
    {
        SageBossAccessor = MessageBridge.Instance.S2C_SnapshotCrossSage(reader).SageBossAccessor;
        // Each snapshot brings a fresh accessor object, so the flag has to be set again on the new
        // one.
        SageBossAccessor.IsInit = true;
    }

    public void S2C_SnapshotCrossSafeSelf(Wire reader) => SageBossAccessor.Take(MessageBridge.Instance.S2C_SnapshotCrossSafeSelf(reader));
}
