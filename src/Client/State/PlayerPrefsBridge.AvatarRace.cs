/*
 * Stores what the server reports about the avatar and its race. RegisterAvatarRace ties each net
 * code to a handler; the handler lets MessageBridge decode the Wire and puts the result into
 * AvatarAccessor or AvatarDevelopAccessor. Some messages replace held state, others are handed to
 * Take on the accessor held at that moment, so the order in which they arrive matters. The
 * handlers don't call OnSnapShotHappend themselves.
 */
namespace Client;

/// <summary>The avatar and its race.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterAvatarRace()
    {
        Register(NetCode_S.SnapShotAvatarRaceInfo, S2C_SnapShotAvatarRaceInfo);
        Register(NetCode_S.SnapshotAvatarDeveLopStage, S2C_SnapshotAvatarDeveLopStage);
        Register(NetCode_S.SnapshotAvatarResults, S2C_SnapshotAvatarResults);
        Register(NetCode_S.SnapshotAvatarDevelopInfo, S2C_SnapshotAvatarDevelopInfo);
        Register(NetCode_S.SnapshotAvatarNextStep, S2C_SnapshotAvatarNextStep);
        Register(NetCode_S.SnapShotAvatarData, S2C_SnapShotAvatarData);
        Register(NetCode_S.SnapshotAvatarRacePointInfo, S2C_SnapshotAvatarRacePointInfo);
        Register(NetCode_S.SnapshotAvatarRacePointStep, S2C_SnapshotAvatarRacePointStep);
        Register(NetCode_S.SnapshotAvatarRaceMatch, S2C_SnapshotAvatarRaceMatch);
        Register(NetCode_S.SnapshotAvatarRaceMatchEnd, S2C_SnapshotAvatarRaceMatchEnd);
        Register(NetCode_S.SnapshotAvatarChampionHis, S2C_SnapshotAvatarChampionHis);
        Register(NetCode_S.SnapshotAvatarBattleHis, S2C_SnapshotAvatarBattleHis);
    }

    public void S2C_SnapShotAvatarRaceInfo(Wire reader) => AvatarAccessor.Take(MessageBridge.Instance.S2C_SnapShotAvatarRaceInfo(reader));

    /// <summary>
    /// One message brings both the avatar's data and its development, so both are renewed here. The
    /// development accessor is replaced as a whole, and later results and next steps go into the
    /// new one.
    /// </summary>
    public void S2C_SnapshotAvatarDeveLopStage(Wire reader)
    {
        var stage = MessageBridge.Instance.S2C_SnapShotAvatarDeveLopStage(reader);
        AvatarAccessor.AvatarData = stage.AvatarData;
        // Set after the data is stored, so code that finds the flag true also finds the data of
        // this message.
        AvatarAccessor.IsAvatarInit = true;
        AvatarDevelopAccessor = stage.developAccessor;
    }

    public void S2C_SnapshotAvatarResults(Wire reader) =>
        AvatarDevelopAccessor.Take(MessageBridge.Instance.S2C_SnapShotAvatarResults(reader));

    /// <summary>
    /// Replaces the accessor object itself. Code that kept a reference to the former one no longer
    /// sees later changes, so read it through the property each time.
    /// </summary>
    public void S2C_SnapshotAvatarDevelopInfo(Wire reader) =>
        AvatarDevelopAccessor = MessageBridge.Instance.S2C_SnapShotAvatarDevelopInfo(reader).developAccessor;

    public void S2C_SnapshotAvatarNextStep(Wire reader) =>
        AvatarDevelopAccessor.Take(MessageBridge.Instance.S2C_SnapShotAvatarNextStep(reader));

    /// <summary>
    /// The message is decoded before either value is assigned, so if decoding throws, both the data
    /// and the flag stay as they were.
    /// </summary>
    public void S2C_SnapShotAvatarData(Wire reader) =>
        (AvatarAccessor.AvatarData, AvatarAccessor.IsAvatarInit) = (MessageBridge.Instance.S2C_SnapShotAvatarData(reader).AvatarData, true);

    public void S2C_SnapshotAvatarRacePointInfo(Wire reader) =>
        AvatarAccessor.Take(MessageBridge.Instance.S2C_SnapshotAvatarRacePointInfo(reader));

    public void S2C_SnapshotAvatarRacePointStep(Wire reader) =>
        AvatarAccessor.Take(MessageBridge.Instance.S2C_SnapshotAvatarRacePointStep(reader));

    public void S2C_SnapshotAvatarRaceMatch(Wire reader) => AvatarAccessor.Take(MessageBridge.Instance.S2C_SnapshotAvatarRaceMatch(reader));

    public void S2C_SnapshotAvatarRaceMatchEnd(Wire reader) =>
        AvatarAccessor.Take(MessageBridge.Instance.S2C_SnapshotAvatarRaceMatchEnd(reader));

    public void S2C_SnapshotAvatarChampionHis(Wire reader) =>
        AvatarAccessor.Take(MessageBridge.Instance.S2C_SnapshotAvatarChampionHis(reader));

    /// <summary>
    /// Puts the received entries into the history already held; the dictionary object itself stays
    /// the same.
    /// </summary>
    public void S2C_SnapshotAvatarBattleHis(Wire reader) =>
        AvatarAccessor.BattleHistory.PutAll(MessageBridge.Instance.S2C_SnapshotAvatarBattleHis(reader).HistoryDic);
}
