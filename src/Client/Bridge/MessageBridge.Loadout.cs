namespace Client;

public sealed partial class MessageBridge
{
    public IPacket C2S_EquipSpell(int equipsPos, int inventoryPos)
    {
        var p = Pooled<C2S_EquipSpell>();
        (p.EquipPos, p.InventoryPos) = (equipsPos, inventoryPos);
        return p;
    }

    public IPacket C2S_EquipEquip(int equipsPos, int inventoryPos)
    {
        var p = Pooled<C2S_EquipEquip>();
        (p.EquipPos, p.InventoryPos) = (equipsPos, inventoryPos);
        return p;
    }

    public IPacket C2S_EquipPet(int inventoryPos, int equipPos)
    {
        var p = Pooled<C2S_EquipPet>();
        (p.InventoryPos, p.EquipPos) = (inventoryPos, equipPos);
        return p;
    }

    public IPacket C2S_BatchAssem(int[] spellList, int[] equipList, int[] petList)
    {
        var p = Pooled<C2S_BatchAssem>();
        (p.SpellList, p.EquipList, p.PetList) = (spellList, equipList, petList);
        return p;
    }

    public IPacket C2S_StudySpell(int equipsPos, bool fastStudy)
    {
        var p = Pooled<C2S_StudySpell>();
        (p.EquipPos, p.IsFastStudy) = (equipsPos, fastStudy);
        return p;
    }

    public IPacket C2S_SpellObtain(int spellObtainIdx, int spellIndex)
    {
        var p = Pooled<C2S_SpellObtain>();
        (p.SpellObtainIdx, p.SpellIndex) = (spellObtainIdx, spellIndex);
        return p;
    }

    public IPacket C2S_SpellLearn() => Pooled<C2S_SpellLearn>();
    public IPacket C2S_SpellLearnFinish() => Pooled<C2S_SpellLearnFinish>();

    public IPacket C2S_PrepareSpell(PrepareSpellType prepareType, int[] spellPos)
    {
        var p = Pooled<C2S_PrepareSpell>();
        (p.PrepareType, p.SpellPos) = (prepareType, spellPos);
        return p;
    }

    public IPacket C2S_PetLevelUp(int inventoryPos) { var p = Pooled<C2S_PetLevelUp>(); p.inventoryPos = inventoryPos; return p; }
    public IPacket C2S_AssemRune(int runeIdx, bool isAssem) { var p = Pooled<C2S_AssemRune>(); p.RuneIdx = runeIdx; p.IsAssem = isAssem; return p; }

    public S2C_EquipSpell S2C_EquipSpell(Wire ios) => Read<S2C_EquipSpell>(ios);
    public S2C_EquipEquip S2C_EquipEquip(Wire ios) => Read<S2C_EquipEquip>(ios);
    public S2C_EquipPet S2C_EquipPet(Wire ios) => Read<S2C_EquipPet>(ios);
    public S2C_SnapshotSpells S2C_SnapshotSpells(Wire ios) => Read<S2C_SnapshotSpells>(ios);
    public S2C_SnapshotEquips S2C_SnapshotEquips(Wire ios) => Read<S2C_SnapshotEquips>(ios);
    public S2C_SnapshotEquipPet S2C_SnapshotEquipPet(Wire ios) => Read<S2C_SnapshotEquipPet>(ios);
    public S2C_BatchAssem S2C_BatchAssem(Wire ios) => Read<S2C_BatchAssem>(ios);
    public S2C_SnapshotBatchAssem S2C_SnapshotBatchAssem(Wire ios) => Read<S2C_SnapshotBatchAssem>(ios);
    public S2C_StudySpell S2C_StudySpell(Wire ios) => Read<S2C_StudySpell>(ios);
    public S2C_SpellObtain S2C_SpellObtain(Wire ios) => Read<S2C_SpellObtain>(ios);
    public S2C_SpellLearn S2C_SpellLearn(Wire ios) => Read<S2C_SpellLearn>(ios);
    public S2C_SpellLearnFinish S2C_SpellLearnFinish(Wire ios) => Read<S2C_SpellLearnFinish>(ios);
    public S2C_PrepareSpell S2C_PrepareSpell(Wire ios) => Read<S2C_PrepareSpell>(ios);
    public S2C_SnapshotPrepareSpell S2C_SnapshotPrepareSpell(Wire ios) => Read<S2C_SnapshotPrepareSpell>(ios);
    public S2C_PetLevelUp S2C_PetLevelUp(Wire ios) => Read<S2C_PetLevelUp>(ios);
    public S2C_SnapshotPet S2C_SnapshotPet(Wire ios) => Read<S2C_SnapshotPet>(ios);
    public S2C_AssemRune S2C_AssemRune(Wire ios) => Read<S2C_AssemRune>(ios);
    public S2C_SnapshotRuneAssem S2C_SnapshotRuneAssem(Wire ios) => Read<S2C_SnapshotRuneAssem>(ios);
    public S2C_SnapshotRune S2C_SnapshotRune(Wire ios) => Read<S2C_SnapshotRune>(ios);
    public S2C_SnapshotRuneWater S2C_SnapshotRuneWater(Wire ios) => Read<S2C_SnapshotRuneWater>(ios);
    public S2C_SnapshotRuneInventory S2C_SnapshotRuneInventory(Wire ios) => Read<S2C_SnapshotRuneInventory>(ios);
    public S2C_SnapshotRuneWaterInventory S2C_SnapshotRuneWaterInventory(Wire ios) => Read<S2C_SnapshotRuneWaterInventory>(ios);
}
