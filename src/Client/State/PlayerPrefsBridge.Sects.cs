/*
 * Keeps PlayerData.MySect, the sect notices and the faction tasks in step with the server. A sect
 * snapshot also discards what RaceAccessor held, while task snapshots go into ActivityData, where
 * the two queries read them.
 */
namespace Client;

/// <summary>The player's sect, and what the factions want done.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterSects()
    {
        Register(NetCode_S.SnapshotSect, S2C_SnapshotSect);
        Register(NetCode_S.SnapshotSectNotice, S2C_SnapshotSectNotice);
        Register(NetCode_S.SnapshotPrestigeTask, S2C_SnapshotPrestigeTask);
        Register(NetCode_S.SnapshotPrestigeTaskDetail, S2C_SnapshotPrestigeTaskDetail);
    }

    public void S2C_SnapshotSect(Wire reader)
    {
        TDebug.Log("S2C_SnapshotSect");
        PlayerData.MySect = MessageBridge.Instance.S2C_SnapshotSect(reader).SectType;
        RaceAccessor = new(); // its lists and the rank are those of the sect
        // Runs once MySect and the new RaceAccessor are in place, and before Changed lets
        // listeners look.
        ViceReinAccessor.CheckViceReinRebirth();
        Changed.Invoke();
    }

    public void S2C_SnapshotSectNotice(Wire reader) => SectNoticeAccessor.Take(MessageBridge.Instance.S2C_SnapshotSectNotice(reader));

    public void S2C_SnapshotPrestigeTask(Wire reader)
    {
        ActivityData.Take(MessageBridge.Instance.S2C_SnapshotPrestigeTask(reader));
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotPrestigeInfo);
    }

    public void S2C_SnapshotPrestigeTaskDetail(Wire reader) =>
        ActivityData.Take(MessageBridge.Instance.S2C_SnapshotPrestigeTaskDetail(reader));

    public PrestigeItem? GetPrestigeItem(PrestigeLevel.PrestigeType type) => ActivityData.PrestigesDic.GetValueOrDefault(type);

    /// <summary>
    /// IsTaskFinish comes with the login; the factions' own tasks are checked against Now at each
    /// call, so the answer does not rest on that flag alone.
    /// </summary>
    public bool GetPrestigeTaskFinish() =>
        ActivityData.IsTaskFinish || ActivityData.PrestigesDic.Values.Any(faction => faction.HasFinishedTask(Now));
}
