/*
 * Describes the messages for producing goods from recipes and for raising aux skills and their
 * tools. A production is started by its place in the inventory, while the reply and the requests
 * to speed it up or finish it go by recipe id. Snapshots bring the state of one production, of a
 * whole list, or of one skill. Body fixes the layout for both directions, and MessageBridge fills
 * requests and reads what arrives.
 */
namespace Shared;

public sealed class C2S_Produce() : Packet(NetCode_C.Produce)
{
    /// <summary>
    /// Sent with I16, while Num beside it uses U8, so one request can ask for at most 255.
    /// </summary>
    public int InventoryPos;
    public int Num;

    public override void Body(Wire w) => w.I16(ref InventoryPos).U8(ref Num);
}

public sealed class S2C_Produce() : Packet(NetCode_S.Produce)
{
    /// <summary>
    /// The request carries an inventory position and no recipe id; the requests to speed up or
    /// finish use an id like this one.
    /// </summary>
    public int RecipeID;

    public override void Body(Wire w) => w.I32(ref RecipeID);
}

public sealed class C2S_ProduceAccelerate() : Packet(NetCode_C.ProduceAccelerate)
{
    public int recipeID;

    public override void Body(Wire w) => w.I32(ref recipeID);
}

public sealed class S2C_ProduceAccelerate() : Packet(NetCode_S.ProduceAccelerate)
{
    public int recipeID;

    public override void Body(Wire w) => w.I32(ref recipeID);
}

public sealed class C2S_FinishProduce() : Packet(NetCode_C.FinishProduce)
{
    public bool useDiamond;
    public int recipeID;

    public override void Body(Wire w) => w.Bool(ref useDiamond).I32(ref recipeID);
}

public sealed class S2C_FinishProduce() : Packet(NetCode_S.FinishProduce)
{
    public int RecipeID;
    /// <summary>
    /// Sent with I16, while S2C_SnapshotAuxSkill sends its CurProficiency with I32.
    /// </summary>
    public int Prociency;
    public GoodsDrop[] TranslateList = [];

    /// <summary>Runes that were sold at once, with their number.</summary>
    public OrderedDictionary<int, int> AutoSellRune = [];

    /// <summary>
    /// The map entries go key first: three runes of id 7 go as I32 7, then U8 3. The U8 limits the
    /// number for one rune to 255.
    /// </summary>
    public override void Body(Wire w) =>
        w.I32(ref RecipeID)
            .I16(ref Prociency)
            .Records(ref TranslateList)
            .Map(ref AutoSellRune, (Wire w, ref int rune, ref int number) => w.I32(ref rune).U8(ref number));
}

public sealed class C2S_AuxSkillLevelUp() : Packet(NetCode_C.AuxSkillLevelUp)
{
    /// <summary>
    /// I32 here, while Pos in S2C_SnapshotAuxSkill is U8: take the width from each message, not
    /// from a similar field elsewhere.
    /// </summary>
    public int skillPos;

    public override void Body(Wire w) => w.I32(ref skillPos);
}

public sealed class S2C_AuxSkillLevelUp() : Packet(NetCode_S.AuxSkillLevelUp);

public sealed class C2S_AuxSkillToolLevelUp() : Packet(NetCode_C.AuxSkillToolLevelUp)
{
    public int Index;

    public override void Body(Wire w) => w.I32(ref Index);
}

/// <summary>
/// Unlike S2C_AuxSkillLevelUp, which is bare, this reply brings a position and a level.
/// </summary>
public sealed class S2C_AuxSkillToolLevelUp() : Packet(NetCode_S.AuxSkillToolLevelUp)
{
    public int Pos;
    public int Level;

    public override void Body(Wire w) => w.U8(ref Pos).I16(ref Level);
}

// ---- sent unasked

public sealed class S2C_SnapShotProduce() : Packet(NetCode_S.SnapShotProduce)
{
    public ProduceItem ProduceItem;

    public override void Body(Wire w) => w.Record(ref ProduceItem);
}

/// <summary>
/// This list and the single S2C_SnapShotProduce share ProduceItem's own layout, so a change there
/// alters both messages, and S2C_SnapshotEnterBotting too.
/// </summary>
public sealed class S2C_SnapShotProduceBotting() : Packet(NetCode_S.SnapShotProduceBotting)
{
    public List<ProduceItem> ProduceItemList = [];

    public override void Body(Wire w) => w.Records(ref ProduceItemList);
}

public sealed class S2C_SnapshotAuxSkill() : Packet(NetCode_S.SnapshotAuxSkill)
{
    public int Pos;
    public int Level;
    public int CurProficiency;

    public override void Body(Wire w) => w.U8(ref Pos).I16(ref Level).I32(ref CurProficiency);
}

public sealed partial class MessageBridge
{
    public IPacket C2S_Produce(int inventoryPos, int num)
    {
        var p = Pooled<C2S_Produce>();
        p.InventoryPos = inventoryPos;
        p.Num = num;
        return p;
    }

    public IPacket C2S_ProduceAccelerate(int recipeID)
    {
        var p = Pooled<C2S_ProduceAccelerate>();
        p.recipeID = recipeID;
        return p;
    }

    public IPacket C2S_FinishProduce(bool useDiamond, int recipeID)
    {
        var p = Pooled<C2S_FinishProduce>();
        p.useDiamond = useDiamond;
        p.recipeID = recipeID;
        return p;
    }

    public IPacket C2S_AuxSkillLevelUp(int skillPos)
    {
        var p = Pooled<C2S_AuxSkillLevelUp>();
        p.skillPos = skillPos;
        return p;
    }

    public IPacket C2S_AuxSkillToolLevelUp(int index)
    {
        var p = Pooled<C2S_AuxSkillToolLevelUp>();
        p.Index = index;
        return p;
    }

    public S2C_Produce S2C_Produce(Wire ios) => Read<S2C_Produce>(ios);

    public S2C_ProduceAccelerate S2C_ProduceAccelerate(Wire ios) => Read<S2C_ProduceAccelerate>(ios);

    public S2C_FinishProduce S2C_FinishProduce(Wire ios) => Read<S2C_FinishProduce>(ios);

    public S2C_SnapShotProduce S2C_SnapShotProduce(Wire ios) => Read<S2C_SnapShotProduce>(ios);

    public S2C_SnapShotProduceBotting S2C_SnapShotProduceBotting(Wire ios) => Read<S2C_SnapShotProduceBotting>(ios);

    public S2C_SnapshotAuxSkill S2C_SnapshotAuxSkill(Wire ios) => Read<S2C_SnapshotAuxSkill>(ios);

    public S2C_AuxSkillLevelUp S2C_AuxSkillLevelUp(Wire ios) => Read<S2C_AuxSkillLevelUp>(ios);

    public S2C_AuxSkillToolLevelUp S2C_AuxSkillToolLevelUp(Wire ios) => Read<S2C_AuxSkillToolLevelUp>(ios);
}
