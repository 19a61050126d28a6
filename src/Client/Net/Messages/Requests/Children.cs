/*
 * Defines the client's requests about children: their development, pets, spells, levelling, travel
 * and tower fights. Each request is a small value object whose fields are filled by the caller and
 * passed to Wire by Body in a fixed order. Slot positions take one byte, while child, spell and
 * player numbers take four, so a position must stay within 0 to 255.
 */
namespace Client;

public sealed class C2S_PullOtherChildInfo() : Packet(NetCode_C.PullOtherChildInfo)
{
    public int PlayerId, ChildId;
    public override void Body(Wire w) => w.I32(ref PlayerId).I32(ref ChildId);
}

public sealed class C2S_ChildDevelopStart() : Packet(NetCode_C.ChildDevelopStart)
{
    public bool UseDiamond;
    public int ChildIdx;
    public override void Body(Wire w) => w.Bool(ref UseDiamond).I32(ref ChildIdx);
}

public sealed class C2S_ChildDevelop() : Packet(NetCode_C.ChildDevelop)
{
    public int ResultIdx;
    public override void Body(Wire w) => w.I32(ref ResultIdx);
}

public sealed class C2S_ChildEndChoose() : Packet(NetCode_C.ChildEndChoose)
{
    public bool IsReplace;
    public override void Body(Wire w) => w.Bool(ref IsReplace);
}

public sealed class C2S_ChildEquipPet() : Packet(NetCode_C.ChildEquipPet)
{
    public int EquipPos, InventoryPos, ChildIdx;
    /// <summary>
    /// The two one-byte positions precede the four-byte child, six bytes in all; placing ChildIdx
    /// first would break every field for the receiver.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref EquipPos).U8(ref InventoryPos).I32(ref ChildIdx);
}

public sealed class C2S_AssemChild() : Packet(NetCode_C.AssemChild)
{
    public bool IsAssem;
    public int ChildIdx;
    public override void Body(Wire w) => w.Bool(ref IsAssem).I32(ref ChildIdx);
}

public sealed class C2S_ObtainChildSpell() : Packet(NetCode_C.ObtainChildSpell)
{
    public int ChildIdx;
    public override void Body(Wire w) => w.I32(ref ChildIdx);
}

public sealed class C2S_DiscardChildSpell() : Packet(NetCode_C.DiscardChildSpell)
{
    public bool DiscardAll;
    public int ChildIdx, SpellIdx;
    /// <summary>
    /// SpellIdx is written even when DiscardAll is true, so the layout does not depend on the flag.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref DiscardAll).I32(ref ChildIdx).I32(ref SpellIdx);
}

public sealed class C2S_StartChildLevelUp() : Packet(NetCode_C.StartChildLevelUp)
{
    public int ChildIdx;
    public override void Body(Wire w) => w.I32(ref ChildIdx);
}

public sealed class C2S_FinishChildLevelUp() : Packet(NetCode_C.FinishChildLevelUp)
{
    public bool UseDiamond;
    /// <summary>
    /// Names no child, unlike C2S_StartChildLevelUp, so the receiver has to know from its own state
    /// which levelling is meant.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref UseDiamond);
}

public sealed class C2S_StartChildTravel() : Packet(NetCode_C.StartChildTravel)
{
    public bool UseDiamond;
    public override void Body(Wire w) => w.Bool(ref UseDiamond);
}

public sealed class C2S_FinishChildTravel() : Packet(NetCode_C.FinishChildTravel);
public sealed class C2S_ChildTowerStartChallenge() : Packet(NetCode_C.ChildTowerStartChallenge);

public sealed class C2S_ChildTowerSetTeam() : Packet(NetCode_C.ChildTowerSetTeam)
{
    public int Pos, ChildIdx;
    public override void Body(Wire w) => w.U8(ref Pos).I32(ref ChildIdx);
}

public sealed class C2S_ChildTowerEnterPVP() : Packet(NetCode_C.ChildTowerEnterPVP)
{
    public int EnemyRank;
    public bool UseDiamond;
    /// <summary>
    /// The flag comes last here, whereas the other requests in this group that pair a flag with a
    /// number put it first.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref EnemyRank).Bool(ref UseDiamond);
}

public sealed class C2S_ChildTowerPVPReward() : Packet(NetCode_C.ChildTowerPVPReward);
