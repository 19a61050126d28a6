/*
 * Requests to sell or use what a player holds; each gives its code to Packet, and Body lists its
 * fields in the order they travel.
 */
namespace Client;

public sealed class C2S_SellItem() : Packet(NetCode_C.SellItem)
{
    public int Idx, Num;
    public override void Body(Wire w) => w.I32(ref Idx).I16(ref Num);
}

public sealed class C2S_SellEquip() : Packet(NetCode_C.SellEquip)
{
    public List<int> SellEquipList = [];
    public override void Body(Wire w) => w.Ints(ref SellEquipList, 1, signed: false);
}

public sealed class C2S_UseItem() : Packet(NetCode_C.UseItem)
{
    public int Num, Idx;
    /// <summary>
    /// Num goes before Idx here, the reverse of C2S_SellItem, so the two layouts cannot be swapped.
    /// </summary>
    public override void Body(Wire w) => w.I16(ref Num).I32(ref Idx);
}
