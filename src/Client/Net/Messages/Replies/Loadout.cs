/*
 * Lays out the messages about what the player has equipped, learned and stored: spells, equipment,
 * pets and runes. The short replies carry a position, and the snapshots carry the new state as
 * single slots or whole lists. Bodies pass fields to a Wire in order, and similar messages do not
 * always use the same widths, so compare them before sharing code. The two rune inventories do
 * share one entry layout, S2C_SnapshotRuneInventory.Held.
 */
namespace Client;

public sealed class S2C_EquipSpell() : Packet(NetCode_S.EquipSpell)
{
    public int EquipPos;
    public override void Body(Wire w) => w.U8(ref EquipPos);
}

public sealed class S2C_EquipEquip() : Packet(NetCode_S.EquipEquip)
{
    public int EquipPos;
    public override void Body(Wire w) => w.U8(ref EquipPos);
}

public sealed class S2C_EquipPet() : Packet(NetCode_S.EquipPet)
{
    public int EquipPos;
    public override void Body(Wire w) => w.U8(ref EquipPos);
}

public sealed class S2C_SnapshotSpells() : Packet(NetCode_S.SnapshotSpells)
{
    public int SpellId, EquipPos, InventoryPos, InventoryPosOld, curLevel;
    /// <summary>
    /// The inventory positions take two bytes and EquipPos an unsigned one, whereas the equipment
    /// and pet snapshots below send all their positions as signed bytes.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref SpellId).U8(ref EquipPos).I16(ref InventoryPos).I16(ref InventoryPosOld).I16(ref curLevel);
}

public sealed class S2C_SnapshotEquips() : Packet(NetCode_S.SnapshotEquips)
{
    public int EquipPos, InventoryPos, InventoryPosOld;
    /// <summary>
    /// Signed bytes hold -128 to 127, so a negative position can be carried, but no position above
    /// 127.
    /// </summary>
    public override void Body(Wire w) => w.I8(ref EquipPos).I8(ref InventoryPos).I8(ref InventoryPosOld);
}

public sealed class S2C_SnapshotEquipPet() : Packet(NetCode_S.SnapshotEquipPet)
{
    public int EquipPos, InventoryPos, InventoryPosOld;
    public override void Body(Wire w) => w.I8(ref EquipPos).I8(ref InventoryPos).I8(ref InventoryPosOld);
}

public sealed class S2C_BatchAssem() : Packet(NetCode_S.BatchAssem)
{
    /// <summary>
    /// Three separate results: one part of the batch can succeed while another does not, so test
    /// each on its own.
    /// </summary>
    public bool EquipSpellResult, EquipEquipResult, EquipPetResult;
    public override void Body(Wire w) => w.Bool(ref EquipSpellResult).Bool(ref EquipEquipResult).Bool(ref EquipPetResult);
}

public sealed class S2C_SnapshotBatchAssem() : Packet(NetCode_S.SnapshotBatchAssem)
{
    public int[] SpellList = [], EquipList = [], PetList = [];
    /// <summary>
    /// Spells pass 2 to Ints where the other two lists pass 1. S2C_SnapshotPrepareSpell passes 2
    /// for its spells as well, so the argument has to be chosen per list.
    /// </summary>
    public override void Body(Wire w) => w.Ints(ref SpellList, 2).Ints(ref EquipList, 1).Ints(ref PetList, 1);
}

public sealed class S2C_StudySpell() : Packet(NetCode_S.StudySpell)
{
    public int NewSpellIdx, CostGold, CostPotential;
    public override void Body(Wire w) => w.I32(ref NewSpellIdx).I32(ref CostGold).I32(ref CostPotential);
}

public sealed class S2C_SpellObtain() : Packet(NetCode_S.SpellObtain);
public sealed class S2C_SpellLearn() : Packet(NetCode_S.SpellLearn);

public sealed class S2C_SpellLearnFinish() : Packet(NetCode_S.SpellLearnFinish)
{
    public GoodsDrop[] GoodsList = [];
    public override void Body(Wire w) => w.Records(ref GoodsList);
}

public sealed class S2C_PrepareSpell() : Packet(NetCode_S.PrepareSpell);

public sealed class S2C_SnapshotPrepareSpell() : Packet(NetCode_S.SnapshotPrepareSpell)
{
    /// <summary>Positions in the inventory, by what the spells are kept ready for.</summary>
    public OrderedDictionary<PrepareSpellType, int[]> PrepareDict = [];
    /// <summary>
    /// The map uses Repeat.FirstWins, while keyed maps in the race messages use Repeat.Spoils, so a
    /// type that comes twice is not handled the same way.
    /// </summary>
    public override void Body(Wire w) =>
        w.Map(ref PrepareDict, (Wire w, ref PrepareSpellType type, ref int[] spells) => w.U8(ref type).Ints(ref spells, 2), Repeat.FirstWins);
}

public sealed class S2C_PetLevelUp() : Packet(NetCode_S.PetLevelUp)
{
    public int OldPetIdx, NewPetIdx, Level;
    /// <summary>
    /// Level is one byte here but two in S2C_SnapshotPet, so the two cannot share a layout.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref OldPetIdx).I32(ref NewPetIdx).U8(ref Level);
}

public sealed class S2C_SnapshotPet() : Packet(NetCode_S.SnapshotPet)
{
    public int Pos, Level, Idx;
    public override void Body(Wire w) => w.U8(ref Pos).I16(ref Level).I32(ref Idx);
}

public sealed class S2C_AssemRune() : Packet(NetCode_S.AssemRune);

public sealed class S2C_SnapshotRuneAssem() : Packet(NetCode_S.SnapshotRuneAssem)
{
    public Rune.RuneSubType SubType;
    public List<int> RuneList = [];
    public override void Body(Wire w) => w.U8(ref SubType).Ints(ref RuneList);
}

public sealed class S2C_SnapshotRune() : Packet(NetCode_S.SnapshotRune)
{
    public int Idx, Num;
    public override void Body(Wire w) => w.I32(ref Idx).I32(ref Num);
}

public sealed class S2C_SnapshotRuneWater() : Packet(NetCode_S.SnapshotRuneWater)
{
    public int Idx, Num;
    /// <summary>
    /// The same two numbers as in S2C_SnapshotRune; only the NetCode_S tells a rune from rune
    /// water.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref Idx).I32(ref Num);
}

/// <summary>Runes with their numbers; one whose id has no row here leaves an empty position.</summary>
public sealed class S2C_SnapshotRuneInventory() : Packet(NetCode_S.SnapshotRuneInventory)
{
    /// <summary>
    /// Check an element for null before use. The gaps are kept on purpose of position: if the
    /// second of three runes is unknown, the third is still at index 2.
    /// </summary>
    public Rune[] RuneInventory = [];
    public override void Body(Wire w) => w.Array(ref RuneInventory, Held, countBytes: 2);

    /// <summary>
    /// The lambda takes only CurNum from the wire; finding the rune itself is left to Row. The rune
    /// water inventory uses this method too.
    /// </summary>
    internal static void Held(Wire w, ref Rune rune) => w.Row(ref rune, (r, w) => w.I32(ref r.CurNum));
}

public sealed class S2C_SnapshotRuneWaterInventory() : Packet(NetCode_S.SnapshotRuneWaterInventory)
{
    public Rune[] RuneWaterInventory = [];
    public override void Body(Wire w) => w.Array(ref RuneWaterInventory, S2C_SnapshotRuneInventory.Held, countBytes: 2);
}
