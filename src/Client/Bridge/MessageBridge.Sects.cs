namespace Client;

public sealed partial class MessageBridge
{
    public IPacket C2S_SetSect(Sect.SectType ty) { var p = Pooled<C2S_SetSect>(); p.SectType = ty; return p; }
    public IPacket C2S_SetSectNotice(string notice) { var p = Pooled<C2S_SetSectNotice>(); p.NoticeStr = notice; return p; }
    public IPacket C2S_CampPrestigeLevelUp(Camp.CampType campType) { var p = Pooled<C2S_CampPrestigeLevelUp>(); p.CampType = campType; return p; }
    public IPacket C2S_PrestigeLevelUp(PrestigeLevel.PrestigeType type) { var p = Pooled<C2S_PrestigeLevelUp>(); p.Type = type; return p; }

    public IPacket C2S_FreshPrestigeTask(bool useDiamond, PrestigeLevel.PrestigeType ty)
    {
        var p = Pooled<C2S_FreshPrestigeTask>();
        (p.UseDiamond, p.Type) = (useDiamond, ty);
        return p;
    }

    public IPacket C2S_StartPrestigeTask(PrestigeLevel.PrestigeType ty, int taskPos)
    {
        var p = Pooled<C2S_StartPrestigeTask>();
        (p.Type, p.TaskPos) = (ty, taskPos);
        return p;
    }

    public IPacket C2S_FinishPrestigeTask(bool useDiamond, PrestigeLevel.PrestigeType type, int taskPos)
    {
        var p = Pooled<C2S_FinishPrestigeTask>();
        (p.UseDiamond, p.Type, p.taskPos) = (useDiamond, type, taskPos);
        return p;
    }

    public S2C_SetSect S2C_SetSect(Wire ios) => Read<S2C_SetSect>(ios);
    public S2C_SnapshotSect S2C_SnapshotSect(Wire ios) => Read<S2C_SnapshotSect>(ios);
    public S2C_SetSectNotice S2C_SetSectNotice(Wire ios) => Read<S2C_SetSectNotice>(ios);
    public S2C_SnapshotSectNotice S2C_SnapshotSectNotice(Wire ios) => Read<S2C_SnapshotSectNotice>(ios);
    public S2C_CampPrestigeLevelUp S2C_CampPrestigeLevelUp(Wire ios) => Read<S2C_CampPrestigeLevelUp>(ios);
    public S2C_PrestigeLevelUp S2C_PrestigeLevelUp(Wire ios) => Read<S2C_PrestigeLevelUp>(ios);
    public S2C_FreshPrestigeTask S2C_FreshPrestigeTask(Wire ios) => Read<S2C_FreshPrestigeTask>(ios);
    public S2C_StartPrestigeTask S2C_StartPrestigeTask(Wire ios) => Read<S2C_StartPrestigeTask>(ios);
    public S2C_FinishPrestigeTask S2C_FinishPrestigeTask(Wire ios) => Read<S2C_FinishPrestigeTask>(ios);
    public S2C_SnapshotPrestigeTask S2C_SnapshotPrestigeTask(Wire ios) => Read<S2C_SnapshotPrestigeTask>(ios);
    public S2C_SnapshotPrestigeTaskDetail S2C_SnapshotPrestigeTaskDetail(Wire ios) => Read<S2C_SnapshotPrestigeTaskDetail>(ios);
}
