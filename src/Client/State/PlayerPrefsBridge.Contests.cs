/*
 * Takes in the snapshots of the arena and of the endless mode. Arena news goes into ActivityData
 * and endless news into EndlessAccessor, and the event follows only after the data is stored, so
 * listeners read the new state.
 */
namespace Client;

/// <summary>The arena and the endless roads.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterContests()
    {
        Register(NetCode_S.SnaphotPVPActivity, S2C_SnaphotPVPActivity);
        Register(NetCode_S.SnapshotEndless, S2C_SnapshotEndless);
        Register(NetCode_S.SnapshotEndlessRank, S2C_SnapshotEndlessRank);
    }

    public void S2C_SnaphotPVPActivity(Wire reader)
    {
        ActivityData.InitPVPAccessor(MessageBridge.Instance.S2C_SnaphotPVPActivity(reader));
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotPVP);
    }

    /// <summary>
    /// Reaching the win limit exactly is enough, and a reward already taken turns the answer to
    /// false.
    /// </summary>
    public bool CanGetPVPReward() => ActivityData.ArenaWinNum >= GameConstUtils.max_pvp_reward_win_num && !ActivityData.ArenaIsGotAward;

    public void S2C_SnapshotEndless(Wire reader)
    {
        EndlessAccessor.Take(MessageBridge.Instance.S2C_SnapshotEndless(reader));
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotEndless);
    }

    public void S2C_SnapshotEndlessRank(Wire reader) => EndlessAccessor.Take(MessageBridge.Instance.S2C_SnapshotEndlessRank(reader));
}
