namespace Client;

public sealed partial class MessageBridge
{
    public IPacket C2S_SellItem(int idx, int num) { var p = Pooled<C2S_SellItem>(); p.Idx = idx; p.Num = num; return p; }
    public IPacket C2S_SellEquip(List<int> sellEquipList) { var p = Pooled<C2S_SellEquip>(); p.SellEquipList = sellEquipList; return p; }
    public IPacket C2S_UseItem(int idx, int num) { var p = Pooled<C2S_UseItem>(); p.Idx = idx; p.Num = num; return p; }

    public S2C_SnapshotInventory S2C_SnapshotInventory(Wire ios) => Read<S2C_SnapshotInventory>(ios);
    public S2C_SnapshotItem S2C_SnapshotItem(Wire ios) => Read<S2C_SnapshotItem>(ios);
    public S2C_SnapshotAddEquip S2C_SnapshotAddEquip(Wire ios) => Read<S2C_SnapshotAddEquip>(ios);
    public S2C_SnapshotAddRecipe S2C_SnapshotAddRecipe(Wire ios) => Read<S2C_SnapshotAddRecipe>(ios);
    public S2C_SnapshotSpellObtain S2C_SnapshotSpellObtain(Wire ios) => Read<S2C_SnapshotSpellObtain>(ios);
    public S2C_SellItem S2C_SellItem(Wire ios) => Read<S2C_SellItem>(ios);
    public S2C_SellEquip S2C_SellEquip(Wire ios) => Read<S2C_SellEquip>(ios);
    public S2C_UseItem S2C_UseItem(Wire ios) => Read<S2C_UseItem>(ios);
    public S2C_GetLoot S2C_GetLoot(Wire ios) => Read<S2C_GetLoot>(ios);
}
