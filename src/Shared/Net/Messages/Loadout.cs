namespace Shared;

public sealed class C2S_EquipSpell() : Packet(NetCode_C.EquipSpell)
{
    public int EquipPos;
    public int InventoryPos;

    public override void Body(Wire w) => w.I8(ref EquipPos).I16(ref InventoryPos);
}

public sealed class S2C_EquipSpell() : Packet(NetCode_S.EquipSpell)
{
    public int EquipPos;

    public override void Body(Wire w) => w.U8(ref EquipPos);
}

public sealed class C2S_EquipEquip() : Packet(NetCode_C.EquipEquip)
{
    public int EquipPos;
    public int InventoryPos;

    public override void Body(Wire w) => w.U8(ref EquipPos).I8(ref InventoryPos);
}

public sealed class S2C_EquipEquip() : Packet(NetCode_S.EquipEquip)
{
    public int EquipPos;

    public override void Body(Wire w) => w.U8(ref EquipPos);
}

public sealed class C2S_EquipPet() : Packet(NetCode_C.EuqipPet)
{
    public int EquipPos;
    public int InventoryPos;

    public override void Body(Wire w) => w.U8(ref EquipPos).I8(ref InventoryPos);
}

public sealed class S2C_EquipPet() : Packet(NetCode_S.EquipPet)
{
    public int EquipPos;

    public override void Body(Wire w) => w.U8(ref EquipPos);
}

public sealed class C2S_BatchAssem() : Packet(NetCode_C.BatchAssem)
{
    public int[] SpellList = [];
    public int[] EquipList = [];
    public int[] PetList = [];

    public override void Body(Wire w) => w.Ints(ref SpellList, 2).Ints(ref EquipList, 1, signed: false).Ints(ref PetList, 1, signed: false);
}

public sealed class S2C_BatchAssem() : Packet(NetCode_S.BatchAssem)
{
    public bool EquipSpellResult;
    public bool EquipEquipResult;
    public bool EquipPetResult;

    public override void Body(Wire w) => w.Bool(ref EquipSpellResult).Bool(ref EquipEquipResult).Bool(ref EquipPetResult);
}

public sealed class C2S_StudySpell() : Packet(NetCode_C.StudySpell)
{
    public int EquipPos;
    public bool IsFastStudy;

    public override void Body(Wire w) => w.I16(ref EquipPos).Bool(ref IsFastStudy);
}

public sealed class S2C_StudySpell() : Packet(NetCode_S.StudySpell)
{
    public int NewSpellIdx;
    public int CostGold;
    public int CostPotential;

    public override void Body(Wire w) => w.I32(ref NewSpellIdx).I32(ref CostGold).I32(ref CostPotential);
}

public sealed class C2S_SpellObtain() : Packet(NetCode_C.SpellObtain)
{
    public int SpellObtainIdx;
    public int SpellIndex;

    public override void Body(Wire w) => w.I32(ref SpellObtainIdx).U8(ref SpellIndex);
}

public sealed class S2C_SpellObtain() : Packet(NetCode_S.SpellObtain);

public sealed class C2S_SpellLearn() : Packet(NetCode_C.SpellLearn);

public sealed class S2C_SpellLearn() : Packet(NetCode_S.SpellLearn);

public sealed class C2S_SpellLearnFinish() : Packet(NetCode_C.SpellLearnFinish);

public sealed class S2C_SpellLearnFinish() : Packet(NetCode_S.SpellLearnFinish)
{
    public GoodsDrop[] GoodsList = [];

    public override void Body(Wire w) => w.Records(ref GoodsList);
}

public sealed class C2S_PrepareSpell() : Packet(NetCode_C.PrepareSpell)
{
    public PrepareSpellType PrepareType;
    public int[] SpellPos = [];

    public override void Body(Wire w) => w.U8(ref PrepareType).Ints(ref SpellPos, 2);
}

public sealed class S2C_PrepareSpell() : Packet(NetCode_S.PrepareSpell);

public sealed class C2S_PetLevelUp() : Packet(NetCode_C.PetLevelUp)
{
    public int inventoryPos;

    public override void Body(Wire w) => w.I32(ref inventoryPos);
}

public sealed class S2C_PetLevelUp() : Packet(NetCode_S.PetLevelUp)
{
    public int OldPetIdx;
    public int NewPetIdx;
    public int Level;

    public override void Body(Wire w) => w.I32(ref OldPetIdx).I32(ref NewPetIdx).U8(ref Level);
}

// ---- sent unasked

public sealed class S2C_SnapshotSpells() : Packet(NetCode_S.SnapshotSpells)
{
    public int SpellId;
    public int EquipPos;
    public int InventoryPos;
    public int InventoryPosOld;
    public int curLevel;

    public override void Body(Wire w) =>
        w.I32(ref SpellId).U8(ref EquipPos).I16(ref InventoryPos).I16(ref InventoryPosOld).I16(ref curLevel);
}

public sealed class S2C_SnapshotEquips() : Packet(NetCode_S.SnapshotEquips)
{
    public int EquipPos;
    public int InventoryPos;
    public int InventoryPosOld;

    public override void Body(Wire w) => w.I8(ref EquipPos).I8(ref InventoryPos).I8(ref InventoryPosOld);
}

public sealed class S2C_SnapshotEquipPet() : Packet(NetCode_S.SnapshotEquipPet)
{
    public int EquipPos;
    public int InventoryPos;
    public int InventoryPosOld;

    public override void Body(Wire w) => w.I8(ref EquipPos).I8(ref InventoryPos).I8(ref InventoryPosOld);
}

public sealed class S2C_SnapshotBatchAssem() : Packet(NetCode_S.SnapshotBatchAssem)
{
    public int[] SpellList = [];
    public int[] EquipList = [];
    public int[] PetList = [];

    public override void Body(Wire w) => w.Ints(ref SpellList, 2).Ints(ref EquipList, 1).Ints(ref PetList, 1);
}

public sealed class S2C_SnapshotPrepareSpell() : Packet(NetCode_S.SnapshotPrepareSpell)
{
    /// <summary>Positions in the inventory, by what the spells are kept ready for.</summary>
    public OrderedDictionary<PrepareSpellType, int[]> PrepareDict = [];

    public override void Body(Wire w) =>
        w.Map(
            ref PrepareDict,
            (Wire w, ref PrepareSpellType type, ref int[] spells) => w.U8(ref type).Ints(ref spells, 2),
            Repeat.FirstWins
        );
}

public sealed class S2C_SnapshotPet() : Packet(NetCode_S.SnapshotPet)
{
    public int Pos;
    public int Level;
    public int Idx;

    public override void Body(Wire w) => w.U8(ref Pos).I16(ref Level).I32(ref Idx);
}

public sealed class S2C_SnapshotRune() : Packet(NetCode_S.SnapshotRune)
{
    public int Idx;
    public int Num;

    public override void Body(Wire w) => w.I32(ref Idx).I32(ref Num);
}

public sealed class S2C_SnapshotRuneWater() : Packet(NetCode_S.SnapshotRuneWater)
{
    public int Idx;
    public int Num;

    public override void Body(Wire w) => w.I32(ref Idx).I32(ref Num);
}

/// <summary>Runes with their numbers; one whose id has no row here leaves an empty position.</summary>
public sealed class S2C_SnapshotRuneInventory() : Packet(NetCode_S.SnapshotRuneInventory)
{
    public Rune[] RuneInventory = [];

    public override void Body(Wire w) => w.Array(ref RuneInventory, Held, countBytes: 2);

    internal static void Held(Wire w, ref Rune rune) => w.Row(ref rune, (r, w) => w.I32(ref r.CurNum));
}

public sealed class S2C_SnapshotRuneWaterInventory() : Packet(NetCode_S.SnapshotRuneWaterInventory)
{
    public Rune[] RuneWaterInventory = [];

    public override void Body(Wire w) => w.Array(ref RuneWaterInventory, S2C_SnapshotRuneInventory.Held, countBytes: 2);
}

public sealed partial class MessageBridge
{
    public IPacket C2S_EquipSpell(int equipsPos, int inventoryPos)
    {
        var p = Pooled<C2S_EquipSpell>();
        p.EquipPos = equipsPos;
        p.InventoryPos = inventoryPos;
        return p;
    }

    public IPacket C2S_EquipEquip(int equipsPos, int inventoryPos)
    {
        var p = Pooled<C2S_EquipEquip>();
        p.EquipPos = equipsPos;
        p.InventoryPos = inventoryPos;
        return p;
    }

    public IPacket C2S_EquipPet(int inventoryPos, int equipPos)
    {
        var p = Pooled<C2S_EquipPet>();
        p.InventoryPos = inventoryPos;
        p.EquipPos = equipPos;
        return p;
    }

    public IPacket C2S_BatchAssem(int[] spellList, int[] equipList, int[] petList)
    {
        var p = Pooled<C2S_BatchAssem>();
        p.SpellList = spellList;
        p.EquipList = equipList;
        p.PetList = petList;
        return p;
    }

    public IPacket C2S_StudySpell(int equipsPos, bool fastStudy)
    {
        var p = Pooled<C2S_StudySpell>();
        p.EquipPos = equipsPos;
        p.IsFastStudy = fastStudy;
        return p;
    }

    public IPacket C2S_SpellObtain(int spellObtainIdx, int spellIndex)
    {
        var p = Pooled<C2S_SpellObtain>();
        p.SpellObtainIdx = spellObtainIdx;
        p.SpellIndex = spellIndex;
        return p;
    }

    public IPacket C2S_SpellLearn() => Pooled<C2S_SpellLearn>();

    public IPacket C2S_SpellLearnFinish() => Pooled<C2S_SpellLearnFinish>();

    public IPacket C2S_PrepareSpell(PrepareSpellType prepareType, int[] spellPos)
    {
        var p = Pooled<C2S_PrepareSpell>();
        p.PrepareType = prepareType;
        p.SpellPos = spellPos;
        return p;
    }

    public IPacket C2S_PetLevelUp(int inventoryPos)
    {
        var p = Pooled<C2S_PetLevelUp>();
        p.inventoryPos = inventoryPos;
        return p;
    }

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

    public S2C_SnapshotRune S2C_SnapshotRune(Wire ios) => Read<S2C_SnapshotRune>(ios);

    public S2C_SnapshotRuneWater S2C_SnapshotRuneWater(Wire ios) => Read<S2C_SnapshotRuneWater>(ios);

    public S2C_SnapshotRuneInventory S2C_SnapshotRuneInventory(Wire ios) => Read<S2C_SnapshotRuneInventory>(ios);

    public S2C_SnapshotRuneWaterInventory S2C_SnapshotRuneWaterInventory(Wire ios) => Read<S2C_SnapshotRuneWaterInventory>(ios);
}
