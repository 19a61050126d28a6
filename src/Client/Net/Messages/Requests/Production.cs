/*
 * Requests to start, speed up and finish production and to raise auxiliary skills and their tools.
 * Starting names an inventory position, while speeding up and finishing name a recipe by its id.
 */
namespace Client;

public sealed class C2S_Produce() : Packet(NetCode_C.Produce)
{
    public int InventoryPos, Num;
    /// <summary>
    /// Num is one byte, so a single request covers at most 255; the position before it has 16 bits.
    /// </summary>
    public override void Body(Wire w) => w.I16(ref InventoryPos).U8(ref Num);
}

public sealed class C2S_ProduceAccelerate() : Packet(NetCode_C.ProduceAccelerate)
{
    public int recipeID;
    public override void Body(Wire w) => w.I32(ref recipeID);
}

public sealed class C2S_FinishProduce() : Packet(NetCode_C.FinishProduce)
{
    public bool useDiamond;
    public int recipeID;
    /// <summary>
    /// The flag precedes the id, which alone makes up C2S_ProduceAccelerate.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref useDiamond).I32(ref recipeID);
}

public sealed class C2S_AuxSkillLevelUp() : Packet(NetCode_C.AuxSkillLevelUp)
{
    public int skillPos;
    public override void Body(Wire w) => w.I32(ref skillPos);
}

public sealed class C2S_AuxSkillToolLevelUp() : Packet(NetCode_C.AuxSkillToolLevelUp)
{
    public int Index;
    public override void Body(Wire w) => w.I32(ref Index);
}
