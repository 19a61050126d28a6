namespace Client;

public sealed partial class MessageBridge
{
    public IPacket C2S_VisitPartner(int level) { var p = Pooled<C2S_VisitPartner>(); p.Level = level; return p; }
    public IPacket C2S_GetPartnerAward(int npcIdx) { var p = Pooled<C2S_GetPartnerAward>(); p.NpcIdx = npcIdx; return p; }
    public IPacket C2S_GetVisitTask(int index) { var p = Pooled<C2S_GetVisitTask>(); p.Index = index; return p; }
    public IPacket C2S_FinishVisitTask(int finishType) { var p = Pooled<C2S_FinishVisitTask>(); p.FinishType = finishType; return p; }
    public IPacket C2S_CompanionVisit() => Pooled<C2S_CompanionVisit>();

    public IPacket C2S_CompanionVisitSelect(int idx, bool isJustLook)
    {
        var p = Pooled<C2S_CompanionVisitSelect>();
        (p.SelectIdx, p.IsJustLook) = (idx, isJustLook);
        return p;
    }

    public IPacket C2S_CompanionResReward(int buildingIdx) { var p = Pooled<C2S_CompanionResReward>(); p.BuildingIdx = buildingIdx; return p; }
    public IPacket C2S_CompanionEventSearch(int building) { var p = Pooled<C2S_CompanionEventSearch>(); p.Building = building; return p; }
    public IPacket C2S_CompanionEventFinish(int eventIdx) { var p = Pooled<C2S_CompanionEventFinish>(); p.EventIdx = eventIdx; return p; }
    public IPacket C2S_CompanionSensibility(int companionIdx) { var p = Pooled<C2S_CompanionSensibility>(); p.CompanionIdx = companionIdx; return p; }
    public IPacket C2S_CompanionAssem(int companionIdx) { var p = Pooled<C2S_CompanionAssem>(); p.CompanionIdx = companionIdx; return p; }
    public IPacket C2S_PullCompanionRank() => Pooled<C2S_PullCompanionRank>();
    public IPacket C2S_FormatLevelUp() => Pooled<C2S_FormatLevelUp>();

    public S2C_VisitPartner S2C_VisitPartner(Wire ios) => Read<S2C_VisitPartner>(ios);
    public S2C_GetPartnerAward S2C_GetPartnerAward(Wire ios) => Read<S2C_GetPartnerAward>(ios);
    public S2C_GetVisitTask S2C_GetVisitTask(Wire ios) => Read<S2C_GetVisitTask>(ios);
    public S2C_FinishVisitTask S2C_FinishVisitTask(Wire ios) => Read<S2C_FinishVisitTask>(ios);
    public S2C_SnapshotVisitInfo S2C_SnapshotVisitInfo(Wire ios) => Read<S2C_SnapshotVisitInfo>(ios);
    public S2C_SnapshotPartnerBotting S2C_SnapshotPartnerBotting(Wire ios) => Read<S2C_SnapshotPartnerBotting>(ios);
    public S2C_CompanionVisit S2C_CompanionVisit(Wire ios) => Read<S2C_CompanionVisit>(ios);
    public S2C_CompanionVisitSelect S2C_CompanionVisitSelect(Wire ios) => Read<S2C_CompanionVisitSelect>(ios);
    public S2C_CompanionResReward S2C_CompanionResReward(Wire ios) => Read<S2C_CompanionResReward>(ios);
    public S2C_CompanionEventSearch S2C_CompanionEventSearch(Wire ios) => Read<S2C_CompanionEventSearch>(ios);
    public S2C_CompanionEventFinish S2C_CompanionEventFinish(Wire ios) => Read<S2C_CompanionEventFinish>(ios);
    public S2C_CompanionSensibility S2C_CompanionSensibility(Wire ios) => Read<S2C_CompanionSensibility>(ios);
    public S2C_CompanionAssem S2C_CompanionAssem(Wire ios) => Read<S2C_CompanionAssem>(ios);
    public S2C_SnapshotCompanionInvetory S2C_SnapshotCompanionInvetory(Wire ios) => Read<S2C_SnapshotCompanionInvetory>(ios);
    public S2C_SnapshotCompanionOtherInfo S2C_SnapshotCompanionOtherInfo(Wire ios) => Read<S2C_SnapshotCompanionOtherInfo>(ios);
    public S2C_PullCompanionRank S2C_PullCompanionRank(Wire ios) => Read<S2C_PullCompanionRank>(ios);
    public S2C_FormatLevelUp S2C_FormatLevelUp(Wire ios) => Read<S2C_FormatLevelUp>(ios);
    public S2C_SnapshotFormatInfo S2C_SnapshotFormatInfo(Wire ios) => Read<S2C_SnapshotFormatInfo>(ios);
}
