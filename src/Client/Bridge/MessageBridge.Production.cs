namespace Client;

public sealed partial class MessageBridge
{
    public IPacket C2S_Produce(int inventoryPos, int num) { var p = Pooled<C2S_Produce>(); p.InventoryPos = inventoryPos; p.Num = num; return p; }
    public IPacket C2S_ProduceAccelerate(int recipeID) { var p = Pooled<C2S_ProduceAccelerate>(); p.recipeID = recipeID; return p; }

    public IPacket C2S_FinishProduce(bool useDiamond, int recipeID)
    {
        var p = Pooled<C2S_FinishProduce>();
        (p.useDiamond, p.recipeID) = (useDiamond, recipeID);
        return p;
    }

    public IPacket C2S_AuxSkillLevelUp(int skillPos) { var p = Pooled<C2S_AuxSkillLevelUp>(); p.skillPos = skillPos; return p; }
    public IPacket C2S_AuxSkillToolLevelUp(int index) { var p = Pooled<C2S_AuxSkillToolLevelUp>(); p.Index = index; return p; }

    public S2C_Produce S2C_Produce(Wire ios) => Read<S2C_Produce>(ios);
    public S2C_ProduceAccelerate S2C_ProduceAccelerate(Wire ios) => Read<S2C_ProduceAccelerate>(ios);
    public S2C_FinishProduce S2C_FinishProduce(Wire ios) => Read<S2C_FinishProduce>(ios);
    public S2C_SnapShotProduce S2C_SnapShotProduce(Wire ios) => Read<S2C_SnapShotProduce>(ios);
    public S2C_SnapShotProduceBotting S2C_SnapShotProduceBotting(Wire ios) => Read<S2C_SnapShotProduceBotting>(ios);
    public S2C_SnapshotAuxSkill S2C_SnapshotAuxSkill(Wire ios) => Read<S2C_SnapshotAuxSkill>(ios);
    public S2C_AuxSkillLevelUp S2C_AuxSkillLevelUp(Wire ios) => Read<S2C_AuxSkillLevelUp>(ios);
    public S2C_AuxSkillToolLevelUp S2C_AuxSkillToolLevelUp(Wire ios) => Read<S2C_AuxSkillToolLevelUp>(ios);
}
