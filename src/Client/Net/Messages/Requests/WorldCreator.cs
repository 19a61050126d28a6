/*
 * Requests about a world the player builds: entering, exchanging resources, adding, raising and
 * deleting lands or buildings, and the sage's rewards, ranks and fights. Each class gives its code
 * to Packet and, if it has fields, writes them in Body. Positions and indexes have different
 * widths in different requests, so each Body has to be read on its own.
 */
namespace Client;

public sealed class C2S_PullWorldCreator() : Packet(NetCode_C.PullWorldCreator)
{
    public bool IsEnter;
    public override void Body(Wire w) => w.Bool(ref IsEnter);
}

public sealed class C2S_WorldCreatorExchange() : Packet(NetCode_C.WorldCreatorExchange)
{
    public GamePlayer.WealthType Type;
    public CreateResourceEnum CreateResourceEnum;
    /// <summary>
    /// Two enums in two single bytes: first the kind of wealth, then the resource. Nothing in the
    /// message marks which is which.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Type).U8(ref CreateResourceEnum);
}

public sealed class C2S_WorldCreatorNewLand() : Packet(NetCode_C.WorldCreatorNewLand)
{
    public int Pos, LandIdx;
    /// <summary>
    /// Pos is one byte and LandIdx has 32 bits; C2S_WorldCreatorNewBuilding has the same layout
    /// with a building in place of the land.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Pos).I32(ref LandIdx);
}

public sealed class C2S_WorldCreatorNewBuilding() : Packet(NetCode_C.WorldCreatorNewBuilding)
{
    public int Pos, BuildingIdx;
    public override void Body(Wire w) => w.U8(ref Pos).I32(ref BuildingIdx);
}

public sealed class C2S_WorldCreatorBuildingLevelUp() : Packet(NetCode_C.WorldCreatorBuildingLevelUp)
{
    public int Pos;
    /// <summary>
    /// Pos takes 32 bits here, though the two requests that create something send it as a byte.
    /// Using U8 here would shorten the message by three bytes.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref Pos);
}

public sealed class C2S_WorldCreatorDelete() : Packet(NetCode_C.WorldCreatorDelete)
{
    public int Pos;
    /// <summary>
    /// Also 32 bits, as for the level; only the code distinguishes deleting from raising.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref Pos);
}

public sealed class C2S_CreatorSageReward() : Packet(NetCode_C.CreatorSageReward);

public sealed class C2S_CreatorSageLevelReward() : Packet(NetCode_C.CreatorSageLevelReward)
{
    public int Sort;
    /// <summary>
    /// Sort goes as a full 32-bit number, while C2S_CreatorSageReward sends no field at all.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref Sort);
}

public sealed class C2S_PullSagePointRank() : Packet(NetCode_C.PullSagePointRank);
public sealed class C2S_PullCrossSageInfo() : Packet(NetCode_C.PullCrossSageInfo);

public sealed class C2S_EnterCrossSagePVE() : Packet(NetCode_C.EnterCrossSagePVE)
{
    public int SageBossIdx;
    public override void Body(Wire w) => w.I32(ref SageBossIdx);
}

public sealed class C2S_CrossSageReward() : Packet(NetCode_C.CrossSageReward);
public sealed class C2S_CrossSageBuyChallenge() : Packet(NetCode_C.CrossSageBuyChallenge);
