/*
 * Requests that put spells, equipment, pets and runes in place, or study and improve them. Each
 * one sets its fields, and Body hands them to Wire in travelling order. The width of a position
 * differs from class to class, so a Body cannot be copied from one to another by field name alone.
 */
namespace Client;

public sealed class C2S_EquipSpell() : Packet(NetCode_C.EquipSpell)
{
    public int EquipPos, InventoryPos;
    /// <summary>
    /// EquipPos is a signed byte and InventoryPos has 16 bits; C2S_EquipEquip and C2S_EquipPet use
    /// other widths for the same names.
    /// </summary>
    public override void Body(Wire w) => w.I8(ref EquipPos).I16(ref InventoryPos);
}

public sealed class C2S_EquipEquip() : Packet(NetCode_C.EquipEquip)
{
    public int EquipPos, InventoryPos;
    /// <summary>
    /// The signs differ: EquipPos holds 0 to 255, InventoryPos only -128 to 127, so 200 fits the
    /// first and not the second.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref EquipPos).I8(ref InventoryPos);
}

/// <summary>
/// The code's member is spelled EuqipPet in NetCode_C, so a search for EquipPet misses it there.
/// </summary>
public sealed class C2S_EquipPet() : Packet(NetCode_C.EuqipPet)
{
    public int EquipPos, InventoryPos;
    public override void Body(Wire w) => w.U8(ref EquipPos).I8(ref InventoryPos);
}

public sealed class C2S_BatchAssem() : Packet(NetCode_C.BatchAssem)
{
    public int[] SpellList = [], EquipList = [], PetList = [];
    /// <summary>
    /// Three lists follow one another, and only their order tells them apart. The spells pass 2,
    /// the others 1 and unsigned; an empty list must still be written to keep the next in its
    /// place.
    /// </summary>
    public override void Body(Wire w) => w.Ints(ref SpellList, 2).Ints(ref EquipList, 1, signed: false).Ints(ref PetList, 1, signed: false);
}

public sealed class C2S_StudySpell() : Packet(NetCode_C.StudySpell)
{
    public int EquipPos;
    public bool IsFastStudy;
    /// <summary>
    /// EquipPos takes 16 bits here, not the signed byte of C2S_EquipSpell.
    /// </summary>
    public override void Body(Wire w) => w.I16(ref EquipPos).Bool(ref IsFastStudy);
}

public sealed class C2S_SpellObtain() : Packet(NetCode_C.SpellObtain)
{
    public int SpellObtainIdx, SpellIndex;
    public override void Body(Wire w) => w.I32(ref SpellObtainIdx).U8(ref SpellIndex);
}

public sealed class C2S_SpellLearn() : Packet(NetCode_C.SpellLearn);
public sealed class C2S_SpellLearnFinish() : Packet(NetCode_C.SpellLearnFinish);

public sealed class C2S_PrepareSpell() : Packet(NetCode_C.PrepareSpell)
{
    public PrepareSpellType PrepareType;
    public int[] SpellPos = [];
    public override void Body(Wire w) => w.U8(ref PrepareType).Ints(ref SpellPos, 2);
}

public sealed class C2S_PetLevelUp() : Packet(NetCode_C.PetLevelUp)
{
    public int inventoryPos;
    public override void Body(Wire w) => w.I32(ref inventoryPos);
}

public sealed class C2S_AssemRune() : Packet(NetCode_C.AssemRune)
{
    public bool IsAssem;
    public int RuneIdx;
    public override void Body(Wire w) => w.Bool(ref IsAssem).I32(ref RuneIdx);
}
