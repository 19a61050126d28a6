namespace Shared;

public sealed class C2S_SellItem() : Packet(NetCode_C.SellItem)
{
    public int Idx;
    public int Num;

    public override void Body(Wire w) => w.I32(ref Idx).I16(ref Num);
}

public sealed class S2C_SellItem() : Packet(NetCode_S.SellItem)
{
    public int ItemID;
    public int Num;
    public int Gold;

    public override void Body(Wire w) => w.I32(ref ItemID).I16(ref Num).I32(ref Gold);
}

public sealed class C2S_SellEquip() : Packet(NetCode_C.SellEquip)
{
    public List<int> SellEquipList = [];

    public override void Body(Wire w) => w.Ints(ref SellEquipList, 1, signed: false);
}

public sealed class S2C_SellEquip() : Packet(NetCode_S.SellEquip)
{
    public int SellNum;
    public int Gold;

    public override void Body(Wire w) => w.U8(ref SellNum).I32(ref Gold);
}

public sealed class C2S_UseItem() : Packet(NetCode_C.UseItem)
{
    public int Num;
    public int Idx;

    public override void Body(Wire w) => w.I16(ref Num).I32(ref Idx);
}

public sealed class S2C_UseItem() : Packet(NetCode_S.UseItem)
{
    public int Num;
    public int ItemIdx;
    public GoodsDrop[] GoodsList = [];

    public override void Body(Wire w) => w.I16(ref Num).I32(ref ItemIdx).Records(ref GoodsList);
}

// ---- sent unasked

/// <summary>
/// Everything that the player holds. Requests name goods by position, so each entry keeps its own:
/// one whose id has no row here leaves an empty position.
/// </summary>
public sealed class S2C_SnapshotInventory() : Packet(NetCode_S.SnapshotInventory)
{
    public Spell[] SpellInventory = [];
    public Equip[] EquipInventory = [];
    public Item[] ItemInventory = [];
    public Recipe[] RecipeInventory = [];
    public Pet[] PetList = [];

    public override void Body(Wire w)
    {
        w.Array(
                ref SpellInventory,
                (Wire w, ref Spell s) => w.Row(ref s, (s, w) => w.I16(ref s.CurLevel).Bool(ref s.IsEquip)),
                countBytes: 2
            )
            .Array(ref EquipInventory, Treasure)
            .Array(ref ItemInventory, (Wire w, ref Item i) => w.Row(ref i, (i, w) => w.I32(ref i.CurNum)), countBytes: 2)
            .Array(ref RecipeInventory, (Wire w, ref Recipe r) => w.Row(ref r), countBytes: 2)
            .Array(ref PetList, (Wire w, ref Pet p) => w.Row(ref p, (p, w) => w.I16(ref p.CurLevel).Bool(ref p.IsEquiped)));
        if (w is WireReader frame)
            Remark.Info?.Invoke($"S2C_SnapshotInventory=={frame.Length}");
    }

    /// <summary>A blank, with the id 0, keeps a position that is free to be used again.</summary>
    static void Treasure(Wire w, ref Equip equip)
    {
        var id = equip?.Idx ?? 0;
        var worn = equip?.IsEquip ?? false;
        w.I32(ref id).Bool(ref worn);
        if (!w.Reading)
            return;
        equip = id == 0 ? new() : Table<Equip>.Copy(id)!;
        if (equip != null)
            equip.IsEquip = worn;
    }
}

public sealed class S2C_SnapshotItem() : Packet(NetCode_S.SnapshotItem)
{
    public List<NetSnapshotItem> ItemList = [];

    public override void Body(Wire w) => w.Records(ref ItemList);
}

/// <summary>New magic treasures by the position that they take.</summary>
public sealed class S2C_SnapshotAddEquip() : Packet(NetCode_S.SnapshotAddEquip)
{
    public OrderedDictionary<int, int> EquipDict = [];

    public override void Body(Wire w) =>
        w.Map(ref EquipDict, (Wire w, ref int position, ref int id) => w.U8(ref position).I32(ref id), Repeat.FirstWins);
}

public sealed class S2C_SnapshotAddRecipe() : Packet(NetCode_S.SnapshotAddRecipe)
{
    public int Pos;
    public int Idx;

    public override void Body(Wire w) => w.I16(ref Pos).I32(ref Idx);
}

public sealed class S2C_SnapshotSpellObtain() : Packet(NetCode_S.SnapshotSpellObtain)
{
    public int Pos;
    public int Idx;

    public override void Body(Wire w) => w.I16(ref Pos).I32(ref Idx);
}

/// <summary>Goods that the server gives unasked, with what they were given for.</summary>
public sealed class S2C_GetLoot() : Packet(NetCode_S.GetLoot)
{
    public Loot.LootActionType ActionType;
    public int ObjId;
    public GoodsDrop[] GoodsList = [];

    public override void Body(Wire w) => w.U8(ref ActionType).I32(ref ObjId).Records(ref GoodsList);
}

public sealed partial class MessageBridge
{
    public IPacket C2S_SellItem(int idx, int num)
    {
        var p = Pooled<C2S_SellItem>();
        p.Idx = idx;
        p.Num = num;
        return p;
    }

    public IPacket C2S_SellEquip(List<int> sellEquipList)
    {
        var p = Pooled<C2S_SellEquip>();
        p.SellEquipList = sellEquipList;
        return p;
    }

    public IPacket C2S_UseItem(int idx, int num)
    {
        var p = Pooled<C2S_UseItem>();
        p.Idx = idx;
        p.Num = num;
        return p;
    }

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
