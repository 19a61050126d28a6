namespace Client;

public sealed partial class MessageBridge
{
    public IPacket C2S_SnapshotTime() => Pooled<C2S_SnapshotTime>();
    public IPacket C2S_PullInfo(PullInfoType type, int id) { var p = Pooled<C2S_PullInfo>(); p.PullType = type; p.Idx = id; return p; }

    public IPacket C2S_CheckCondition(MapData.ConditionType conditionTy, int idx, int num)
    {
        var p = Pooled<C2S_CheckCondition>();
        (p.ConditionType, p.ConditionIdx, p.ConditionValue) = (conditionTy, idx, num);
        return p;
    }

    public IPacket C2S_SaveGuideStep(int guideStep) { var p = Pooled<C2S_SaveGuideStep>(); p.GuideStep = guideStep; return p; }
    public IPacket C2S_SavePlayerCopyData(int[] spellArry) { var p = Pooled<C2S_SavePlayerCopyData>(); p.SpellArray = spellArry; return p; }
    public IPacket C2S_SetPlayerName(string name, bool useItem) { var p = Pooled<C2S_SetPlayerName>(); p.Name = name; p.UseItem = useItem; return p; }
    public IPacket C2S_SetIcon(int headIconIdx) { var p = Pooled<C2S_SetIcon>(); p.HeadIconIdx = headIconIdx; return p; }
    public IPacket C2S_HeroRebirth() => Pooled<C2S_HeroRebirth>();
    public IPacket C2S_HeroRebirthVerity(Hero.Sex sex) { var p = Pooled<C2S_HeroRebirthVerity>(); p.sex = sex; return p; }
    public IPacket C2S_PullOtherRoleInfo(int playerID) { var p = Pooled<C2S_PullOtherRoleInfo>(); p.PlayerID = playerID; return p; }
    public IPacket C2S_PullRank(int type) { var p = Pooled<C2S_PullRank>(); p.Type = type; return p; }

    public S2C_SnapshotRole S2C_SnapshotRole(Wire ios) => Read<S2C_SnapshotRole>(ios);
    public S2C_SnapshotEnterBotting S2C_SnapshotEnterBotting(Wire ios) => Read<S2C_SnapshotEnterBotting>(ios);
    public S2C_SnapshotTime S2C_SnapshotTime(Wire ios) => Read<S2C_SnapshotTime>(ios);
    public S2C_SnapshotPlayerAttribute S2C_SnapshotPlayerAttribute(Wire ios) => Read<S2C_SnapshotPlayerAttribute>(ios);
    public S2C_SnapshotPlayerAttributeLong S2C_SnapshotPlayerAttributeLong(Wire ios) => Read<S2C_SnapshotPlayerAttributeLong>(ios);
    public S2C_SnapshotExp S2C_SnapshotExp(Wire ios) => Read<S2C_SnapshotExp>(ios);
    public S2C_SnapshotLevelLimit S2C_SnapshotLevelLimit(Wire ios) => Read<S2C_SnapshotLevelLimit>(ios);
    public S2C_SnapshotCareer S2C_SnapshotCareer(Wire ios) => Read<S2C_SnapshotCareer>(ios);
    public S2C_SnapshotOffLine S2C_SnapshotOffLine(Wire ios) => Read<S2C_SnapshotOffLine>(ios);
    public S2C_PullInfo S2C_PullInfo(Wire ios) => Read<S2C_PullInfo>(ios);
    public S2C_CheckCondition S2C_CheckCondition(Wire ios) => Read<S2C_CheckCondition>(ios);
    public S2C_SaveGuideStep S2C_SaveGuideStep(Wire ios) => Read<S2C_SaveGuideStep>(ios);
    public S2C_SavePlayerCopyData S2C_SavePlayerCopyData(Wire ios) => Read<S2C_SavePlayerCopyData>(ios);
    public S2C_SetPlayerName S2C_SetPlayerName(Wire ios) => Read<S2C_SetPlayerName>(ios);
    public S2C_SnapshotPlayerName S2C_SnapshotPlayerName(Wire ios) => Read<S2C_SnapshotPlayerName>(ios);
    public S2C_SetIcon S2C_SetIcon(Wire ios) => Read<S2C_SetIcon>(ios);
    public S2C_HeroRebirth S2C_HeroRebirth(Wire ios) => Read<S2C_HeroRebirth>(ios);
    public S2C_HeroRebirthVerity S2C_HeroRebirthVerity(Wire ios) => Read<S2C_HeroRebirthVerity>(ios);
    public S2C_PullOtherRoleInfo S2C_PullOtherRoleInfo(Wire ios) => Read<S2C_PullOtherRoleInfo>(ios);
    public S2C_PullRank S2C_PullRank(Wire ios) => Read<S2C_PullRank>(ios);
}
