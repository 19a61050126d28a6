namespace Client;

public sealed partial class MessageBridge
{
    public IPacket C2S_PullWorldCreator(bool isEnter) { var p = Pooled<C2S_PullWorldCreator>(); p.IsEnter = isEnter; return p; }

    public IPacket C2S_WorldCreatorExchange(GamePlayer.WealthType type, CreateResourceEnum createResourceEnum)
    {
        var p = Pooled<C2S_WorldCreatorExchange>();
        (p.Type, p.CreateResourceEnum) = (type, createResourceEnum);
        return p;
    }

    public IPacket C2S_WorldCreatorNewLand(int pos, int landIdx) { var p = Pooled<C2S_WorldCreatorNewLand>(); p.Pos = pos; p.LandIdx = landIdx; return p; }

    public IPacket C2S_WorldCreatorNewBuilding(int pos, int buildingIdx)
    {
        var p = Pooled<C2S_WorldCreatorNewBuilding>();
        (p.Pos, p.BuildingIdx) = (pos, buildingIdx);
        return p;
    }

    public IPacket C2S_WorldCreatorBuildingLevelUp(int pos) { var p = Pooled<C2S_WorldCreatorBuildingLevelUp>(); p.Pos = pos; return p; }
    public IPacket C2S_WorldCreatorDelete(int pos) { var p = Pooled<C2S_WorldCreatorDelete>(); p.Pos = pos; return p; }
    public IPacket C2S_CreatorSageReward() => Pooled<C2S_CreatorSageReward>();
    public IPacket C2S_CreatorSageLevelReward(int sort) { var p = Pooled<C2S_CreatorSageLevelReward>(); p.Sort = sort; return p; }
    public IPacket C2S_PullSagePointRank() => Pooled<C2S_PullSagePointRank>();
    public IPacket C2S_PullCrossSageInfo() => Pooled<C2S_PullCrossSageInfo>();
    public IPacket C2S_EnterCrossSagePVE(int bossIdx) { var p = Pooled<C2S_EnterCrossSagePVE>(); p.SageBossIdx = bossIdx; return p; }
    public IPacket C2S_CrossSageReward() => Pooled<C2S_CrossSageReward>();
    public IPacket C2S_CrossSageBuyChallenge() => Pooled<C2S_CrossSageBuyChallenge>();

    public S2C_PullWorldCreator S2C_PullWorldCreator(Wire ios) => Read<S2C_PullWorldCreator>(ios);
    public S2C_SnapshotWorldCreator S2C_SnapshotWorldCreator(Wire ios) => Read<S2C_SnapshotWorldCreator>(ios);
    public S2C_WorldCreatorExchange S2C_WorldCreatorExchange(Wire ios) => Read<S2C_WorldCreatorExchange>(ios);
    public S2C_WorldCreatorNewLand S2C_WorldCreatorNewLand(Wire ios) => Read<S2C_WorldCreatorNewLand>(ios);
    public S2C_WorldCreatorNewBuilding S2C_WorldCreatorNewBuilding(Wire ios) => Read<S2C_WorldCreatorNewBuilding>(ios);
    public S2C_WorldCreatorBuildingLevelUp S2C_WorldCreatorBuildingLevelUp(Wire ios) => Read<S2C_WorldCreatorBuildingLevelUp>(ios);
    public S2C_WorldCreatorDelete S2C_WorldCreatorDelete(Wire ios) => Read<S2C_WorldCreatorDelete>(ios);
    public S2C_CreatorSageReward S2C_CreatorSageReward(Wire ios) => Read<S2C_CreatorSageReward>(ios);
    public S2C_CreatorSageLevelReward S2C_CreatorSageLevelReward(Wire ios) => Read<S2C_CreatorSageLevelReward>(ios);
    public S2C_PullSagePointRank S2C_PullSagePointRank(Wire ios) => Read<S2C_PullSagePointRank>(ios);
    public S2C_PullCrossSageInfo S2C_PullCrossSageInfo(Wire ios) => Read<S2C_PullCrossSageInfo>(ios);
    public S2C_SnapshotCrossSage S2C_SnapshotCrossSage(Wire ios) => Read<S2C_SnapshotCrossSage>(ios);
    public S2C_SnapshotCrossSafeSelf S2C_SnapshotCrossSafeSelf(Wire ios) => Read<S2C_SnapshotCrossSafeSelf>(ios);
    public S2C_EnterCrossSagePVE S2C_EnterCrossSagePVE(Wire ios) => Read<S2C_EnterCrossSagePVE>(ios);
    public S2C_CrossSageReward S2C_CrossSageReward(Wire ios) => Read<S2C_CrossSageReward>(ios);
    public S2C_CrossSageBuyChallenge S2C_CrossSageBuyChallenge(Wire ios) => Read<S2C_CrossSageBuyChallenge>(ios);
}
