/*
 * Creates the requests and reads the messages for the avatar race and for developing an avatar.
 * Requests start from Pooled and leave as IPacket, and messages are produced by Read from the Wire
 * passed in. Developing is split into separate start, choose, end and reset requests, but no order
 * between them is enforced here and nothing records which one was built last. The caller therefore
 * has to keep the sequence, send the packets and act on the messages.
 */
namespace Client;

public sealed partial class MessageBridge
{
    public IPacket C2S_PullAvatarRaceInfo(AvatarRaceInfoType type) => Pooled<C2S_PullAvatarRaceInfo>();
    public IPacket C2S_StartAvatarDeveLop() => Pooled<C2S_StartAvatarDeveLop>();

    /// <summary>
    /// Sends two picks whose order matters: (2, 5) gives FirstIndex 2 and SecondIndex 5, while (5,
    /// 2) is a different request. Equal or negative indexes are passed on as they are.
    /// </summary>
    public IPacket C2S_AvatarDevelopChoose(int firstIndex, int secondIndex)
    {
        var p = Pooled<C2S_AvatarDevelopChoose>();
        (p.FirstIndex, p.SecondIndex) = (firstIndex, secondIndex);
        return p;
    }

    public IPacket C2S_AvatarDeveLopEndChoose(bool isReplace) { var p = Pooled<C2S_AvatarDeveLopEndChoose>(); p.IsReplace = isReplace; return p; }
    public IPacket C2S_ResetAvatarDevelop() => Pooled<C2S_ResetAvatarDevelop>();
    /// <summary>
    /// Index goes into the packet unchanged, with no bounds applied, so the caller has to know
    /// which rewards exist.
    /// </summary>
    public IPacket C2S_GetAvatarRaceReward(int index) { var p = Pooled<C2S_GetAvatarRaceReward>(); p.Index = index; return p; }

    public S2C_PullAvatarRaceInfo S2C_PullAvatarRaceInfo(Wire ios) => Read<S2C_PullAvatarRaceInfo>(ios);
    /// <summary>
    /// The names use SnapShot as far as S2C_SnapShotAvatarResults and Snapshot from
    /// S2C_SnapshotAvatarRacePointInfo on. C# names are case sensitive, so copy the exact form when
    /// adding a call.
    /// </summary>
    public S2C_SnapShotAvatarRaceInfo S2C_SnapShotAvatarRaceInfo(Wire ios) => Read<S2C_SnapShotAvatarRaceInfo>(ios);
    public S2C_StartAvatarDeveLop S2C_StartAvatarDeveLop(Wire ios) => Read<S2C_StartAvatarDeveLop>(ios);
    public S2C_AvatarDevelopChoose S2C_AvatarDevelopChoose(Wire ios) => Read<S2C_AvatarDevelopChoose>(ios);
    public S2C_AvatarDeveLopEndChoose S2C_AvatarDeveLopEndChoose(Wire ios) => Read<S2C_AvatarDeveLopEndChoose>(ios);
    public S2C_ResetAvatarDevelop S2C_ResetAvatarDevelop(Wire ios) => Read<S2C_ResetAvatarDevelop>(ios);
    public S2C_SnapShotAvatarData S2C_SnapShotAvatarData(Wire ios) => Read<S2C_SnapShotAvatarData>(ios);
    public S2C_SnapShotAvatarDevelopInfo S2C_SnapShotAvatarDevelopInfo(Wire ios) => Read<S2C_SnapShotAvatarDevelopInfo>(ios);
    public S2C_SnapShotAvatarDeveLopStage S2C_SnapShotAvatarDeveLopStage(Wire ios) => Read<S2C_SnapShotAvatarDeveLopStage>(ios);
    public S2C_SnapShotAvatarNextStep S2C_SnapShotAvatarNextStep(Wire ios) => Read<S2C_SnapShotAvatarNextStep>(ios);
    public S2C_SnapShotAvatarResults S2C_SnapShotAvatarResults(Wire ios) => Read<S2C_SnapShotAvatarResults>(ios);
    public S2C_SnapshotAvatarRacePointInfo S2C_SnapshotAvatarRacePointInfo(Wire ios) => Read<S2C_SnapshotAvatarRacePointInfo>(ios);
    public S2C_SnapshotAvatarRacePointStep S2C_SnapshotAvatarRacePointStep(Wire ios) => Read<S2C_SnapshotAvatarRacePointStep>(ios);
    public S2C_SnapshotAvatarRaceMatch S2C_SnapshotAvatarRaceMatch(Wire ios) => Read<S2C_SnapshotAvatarRaceMatch>(ios);
    public S2C_SnapshotAvatarRaceMatchEnd S2C_SnapshotAvatarRaceMatchEnd(Wire ios) => Read<S2C_SnapshotAvatarRaceMatchEnd>(ios);
    public S2C_GetAvatarRaceReward S2C_GetAvatarRaceReward(Wire ios) => Read<S2C_GetAvatarRaceReward>(ios);
    public S2C_SnapshotAvatarChampionHis S2C_SnapshotAvatarChampionHis(Wire ios) => Read<S2C_SnapshotAvatarChampionHis>(ios);
    public S2C_SnapshotAvatarBattleHis S2C_SnapshotAvatarBattleHis(Wire ios) => Read<S2C_SnapshotAvatarBattleHis>(ios);
}
