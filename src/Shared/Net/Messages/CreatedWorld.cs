/*
 * Defines the messages for the created world: exchanging resources, placing and removing land and
 * buildings, sage rewards and rankings, the cross-server sage boss, and companions. Requests carry
 * positions, indexes or flags; replies carry a result, a list of drops or only their code; and the
 * snapshots at the end carry the larger accessor records. Each Body is one chain of Wire calls
 * used for both reading and writing, so its order and widths must agree at both ends. The
 * MessageBridge part turns arguments into pooled request packets and turns an incoming Wire into a
 * typed server message.
 */
namespace Shared;

public sealed class C2S_PullWorldCreator() : Packet(NetCode_C.PullWorldCreator)
{
    public bool IsEnter;

    public override void Body(Wire w) => w.Bool(ref IsEnter);
}

public sealed class S2C_PullWorldCreator() : Packet(NetCode_S.PullWorldCreator)
{
    public bool IsFirstOpen;

    public override void Body(Wire w) => w.Bool(ref IsFirstOpen);
}

public sealed class C2S_WorldCreatorExchange() : Packet(NetCode_C.WorldCreatorExchange)
{
    public GamePlayer.WealthType Type;
    public CreateResourceEnum CreateResourceEnum;

    /// <summary>
    /// Both enums are sent as single bytes, so their members need values from 0 to 255, and
    /// renumbering a member changes what the other end understands.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Type).U8(ref CreateResourceEnum);
}

public sealed class S2C_WorldCreatorExchange() : Packet(NetCode_S.WorldCreatorExchange)
{
    public CreateResourceEnum CreateResourceEnum;
    public int Num;

    /// <summary>
    /// Repeats the resource kind from the request, so the receiver can apply Num without
    /// remembering what it asked for.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref CreateResourceEnum).I32(ref Num);
}

public sealed class C2S_WorldCreatorNewLand() : Packet(NetCode_C.WorldCreatorNewLand)
{
    public int Pos;
    public int LandIdx;

    /// <summary>
    /// Pos is one byte, so it must lie between 0 and 255, while the land index has 32 bits.
    /// C2S_WorldCreatorNewBuilding uses the same pair of widths.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Pos).I32(ref LandIdx);
}

public sealed class S2C_WorldCreatorNewLand() : Packet(NetCode_S.WorldCreatorNewLand);

public sealed class C2S_WorldCreatorNewBuilding() : Packet(NetCode_C.WorldCreatorNewBuilding)
{
    public int Pos;
    public int BuildingIdx;

    public override void Body(Wire w) => w.U8(ref Pos).I32(ref BuildingIdx);
}

public sealed class S2C_WorldCreatorNewBuilding() : Packet(NetCode_S.WorldCreatorNewBuilding);

public sealed class C2S_WorldCreatorBuildingLevelUp() : Packet(NetCode_C.WorldCreatorBuildingLevelUp)
{
    public int Pos;

    /// <summary>
    /// Pos takes 32 bits here and in C2S_WorldCreatorDelete, but one byte in the two requests that
    /// place land and buildings. The width belongs to each message, so do not copy a call from one
    /// to the other.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref Pos);
}

public sealed class S2C_WorldCreatorBuildingLevelUp() : Packet(NetCode_S.WorldCreatorBuildingLevelUp);

public sealed class C2S_WorldCreatorDelete() : Packet(NetCode_C.WorldCreatorDelete)
{
    public int Pos;

    public override void Body(Wire w) => w.I32(ref Pos);
}

public sealed class S2C_WorldCreatorDelete() : Packet(NetCode_S.WorldCreatorDelete);

public sealed class C2S_CreatorSageReward() : Packet(NetCode_C.CreatorSageReward);

public sealed class S2C_CreatorSageReward() : Packet(NetCode_S.CreatorSageReward)
{
    public int SagePoint;

    /// <summary>
    /// The points travel as a signed 16-bit number, at most 32767, although the field is an int.
    /// S2C_CrossSageReward sends a field of the same name in 32 bits.
    /// </summary>
    public override void Body(Wire w) => w.I16(ref SagePoint);
}

public sealed class C2S_CreatorSageLevelReward() : Packet(NetCode_C.CreatorSageLevelReward)
{
    public int Sort;

    public override void Body(Wire w) => w.I32(ref Sort);
}

public sealed class S2C_CreatorSageLevelReward() : Packet(NetCode_S.CreatorSageLevelReward)
{
    /// <summary>
    /// Starts empty rather than null, so a reply without drops needs no assignment.
    /// </summary>
    public GoodsDrop[] Drops = [];

    public override void Body(Wire w) => w.Records(ref Drops);
}

public sealed class C2S_PullSagePointRank() : Packet(NetCode_C.PullSagePointRank);

public sealed class S2C_PullSagePointRank() : Packet(NetCode_S.PullSagePointRank)
{
    public int SelfRank;
    public List<WorldCreatorRankItem> RankItems = [];

    /// <summary>
    /// The rows use SagePointBody, whereas S2C_PullCompanionRank writes the same item type with
    /// CompanionBody. The lambda picks the layout, so each ranking must be read with the method
    /// that wrote it.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref SelfRank).Records(ref RankItems, (p, w) => p.SagePointBody(w));
}

public sealed class C2S_PullCrossSageInfo() : Packet(NetCode_C.PullCrossSageInfo);

public sealed class S2C_PullCrossSageInfo() : Packet(NetCode_S.PullCrossSageInfo);

public sealed class C2S_EnterCrossSagePVE() : Packet(NetCode_C.EnterCrossSagePVE)
{
    public int SageBossIdx;

    public override void Body(Wire w) => w.I32(ref SageBossIdx);
}

public sealed class S2C_EnterCrossSagePVE() : Packet(NetCode_S.EnterCrossSagePVE)
{
    public int Damage;
    public GoodsDrop[] Drops = [];

    /// <summary>
    /// Damage comes before the list, so the fixed part is read first and the part of varying length
    /// closes the message.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref Damage).Records(ref Drops);
}

public sealed class C2S_CrossSageReward() : Packet(NetCode_C.CrossSageReward);

public sealed class S2C_CrossSageReward() : Packet(NetCode_S.CrossSageReward)
{
    public bool HaveMvp;
    public int SagePoint;
    public GoodsDrop[] Drops = [];

    /// <summary>
    /// All three values are sent in each case; HaveMvp does not decide whether the points or drops
    /// follow.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref HaveMvp).I32(ref SagePoint).Records(ref Drops);
}

public sealed class C2S_CrossSageBuyChallenge() : Packet(NetCode_C.CrossSageBuyChallenge);

public sealed class S2C_CrossSageBuyChallenge() : Packet(NetCode_S.CrossSageBuyChallenge);

public sealed class C2S_CompanionVisit() : Packet(NetCode_C.CompanionVisit);

public sealed class S2C_CompanionVisit() : Packet(NetCode_S.CompanionVisit);

public sealed class C2S_CompanionVisitSelect() : Packet(NetCode_C.CompanionVisitSelect)
{
    public bool IsJustLook;
    public int SelectIdx;

    /// <summary>
    /// The flag leads and the index follows, even if the request is only a look; the server tells
    /// the two uses apart by IsJustLook, not by length.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref IsJustLook).I32(ref SelectIdx);
}

public sealed class S2C_CompanionVisitSelect() : Packet(NetCode_S.CompanionVisitSelect);

public sealed class C2S_CompanionResReward() : Packet(NetCode_C.CompanionResReward)
{
    public int BuildingIdx;

    public override void Body(Wire w) => w.I32(ref BuildingIdx);
}

public sealed class S2C_CompanionResReward() : Packet(NetCode_S.CompanionResReward)
{
    public GoodsDrop[] Drops = [];

    public override void Body(Wire w) => w.Records(ref Drops);
}

public sealed class C2S_CompanionEventSearch() : Packet(NetCode_C.CompanionEventSearch)
{
    public int Building;

    public override void Body(Wire w) => w.I32(ref Building);
}

public sealed class S2C_CompanionEventSearch() : Packet(NetCode_S.CompanionEventSearch)
{
    public int EventCount;

    /// <summary>
    /// The number of events is one unsigned byte, so a single reply can report at most 255.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref EventCount);
}

public sealed class C2S_CompanionEventFinish() : Packet(NetCode_C.CompanionEventFinish)
{
    public int EventIdx;

    public override void Body(Wire w) => w.I32(ref EventIdx);
}

public sealed class S2C_CompanionEventFinish() : Packet(NetCode_S.CompanionEventFinish)
{
    public int CompanionIdx;

    /// <summary>
    /// Answers with a companion index although the request named an event, so the receiver learns
    /// which companion the event concerned.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref CompanionIdx);
}

public sealed class C2S_CompanionSensibility() : Packet(NetCode_C.CompanionSensibility)
{
    public int CompanionIdx;

    public override void Body(Wire w) => w.I32(ref CompanionIdx);
}

public sealed class S2C_CompanionSensibility() : Packet(NetCode_S.CompanionSensibility);

public sealed class C2S_CompanionAssem() : Packet(NetCode_C.CompanionAssem)
{
    public int CompanionIdx;

    public override void Body(Wire w) => w.I32(ref CompanionIdx);
}

public sealed class S2C_CompanionAssem() : Packet(NetCode_S.CompanionAssem)
{
    public GoodsDrop[] Drops = [];

    public override void Body(Wire w) => w.Records(ref Drops);
}

public sealed class C2S_PullCompanionRank() : Packet(NetCode_C.PullCompanionRank);

public sealed class S2C_PullCompanionRank() : Packet(NetCode_S.PullCompanionRank)
{
    public List<WorldCreatorRankItem> RankItems = [];

    /// <summary>
    /// Only the rows are sent. Unlike S2C_PullSagePointRank, there is no rank for the player in
    /// front of them.
    /// </summary>
    public override void Body(Wire w) => w.Records(ref RankItems, (p, w) => p.CompanionBody(w));
}

// ---- sent unasked

public sealed class S2C_SnapshotCompanionInvetory() : Packet(NetCode_S.SnapshotCompanionInvetory)
{
    public CompanionAccessor CompanionAccessor;

    /// <summary>
    /// Sends the accessor through InventoryBody instead of its default layout.
    /// S2C_SnapshotCompanionOtherInfo carries the same type without that choice, so each snapshot
    /// must be read with its own Body, and a change to one layout does not update the other
    /// message.
    /// </summary>
    public override void Body(Wire w) => w.Record(ref CompanionAccessor, (c, w) => c.InventoryBody(w));
}

public sealed class S2C_SnapshotCompanionOtherInfo() : Packet(NetCode_S.SnapshotCompanionOtherInfo)
{
    public CompanionAccessor CompanionAccessor;

    /// <summary>
    /// No layout is named, so the accessor's default record layout applies; this is what sets it
    /// apart from the inventory snapshot.
    /// </summary>
    public override void Body(Wire w) => w.Record(ref CompanionAccessor);
}

public sealed class S2C_SnapshotWorldCreator() : Packet(NetCode_S.SnapshotWorldCreator)
{
    /// <summary>
    /// Created along with the packet, unlike the companion and sage boss accessors in the
    /// neighbouring snapshots, so an instance exists before Body first runs.
    /// </summary>
    public WorldCreatorAccessor WorldCreatorAccessor = new();

    public override void Body(Wire w) => w.Record(ref WorldCreatorAccessor);
}

public sealed class S2C_SnapshotCrossSage() : Packet(NetCode_S.SnapshotCrossSage)
{
    public SageBossAccessor SageBossAccessor;

    public override void Body(Wire w) => w.Record(ref SageBossAccessor);
}

/// <summary>
/// The class name and the code differ: the type says CrossSafeSelf, the code passed to Packet is
/// SnapshotCrossSageSelf. Search for both when tracing this message.
/// </summary>
public sealed class S2C_SnapshotCrossSafeSelf() : Packet(NetCode_S.SnapshotCrossSageSelf)
{
    public int SageBossRewardIndex;
    public int SageBossChallengeNum;
    public int SageBossChallengeBuy;

    /// <summary>
    /// The reward index is one unsigned byte and the two challenge counts are signed 16-bit
    /// numbers, so each count must stay at or below 32767 despite being an int in memory.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref SageBossRewardIndex).I16(ref SageBossChallengeNum).I16(ref SageBossChallengeBuy);
}

public sealed partial class MessageBridge
{
    public IPacket C2S_CompanionVisit() => Pooled<C2S_CompanionVisit>();

    /// <summary>
    /// The index comes first here and last on the wire; assigning by field name bridges the two
    /// orders. The argument idx ends up in SelectIdx.
    /// </summary>
    public IPacket C2S_CompanionVisitSelect(int idx, bool isJustLook)
    {
        var p = Pooled<C2S_CompanionVisitSelect>();
        p.SelectIdx = idx;
        p.IsJustLook = isJustLook;
        return p;
    }

    public IPacket C2S_CompanionResReward(int buildingIdx)
    {
        var p = Pooled<C2S_CompanionResReward>();
        p.BuildingIdx = buildingIdx;
        return p;
    }

    public IPacket C2S_CompanionEventSearch(int building)
    {
        var p = Pooled<C2S_CompanionEventSearch>();
        p.Building = building;
        return p;
    }

    public IPacket C2S_CompanionEventFinish(int eventIdx)
    {
        var p = Pooled<C2S_CompanionEventFinish>();
        p.EventIdx = eventIdx;
        return p;
    }

    public IPacket C2S_CompanionSensibility(int companionIdx)
    {
        var p = Pooled<C2S_CompanionSensibility>();
        p.CompanionIdx = companionIdx;
        return p;
    }

    public IPacket C2S_CompanionAssem(int companionIdx)
    {
        var p = Pooled<C2S_CompanionAssem>();
        p.CompanionIdx = companionIdx;
        return p;
    }

    public IPacket C2S_PullCompanionRank() => Pooled<C2S_PullCompanionRank>();

    /// <summary>
    /// Has to be given the flag on each call, since the same request is used for either value of
    /// IsEnter.
    /// </summary>
    public IPacket C2S_PullWorldCreator(bool isEnter)
    {
        var p = Pooled<C2S_PullWorldCreator>();
        p.IsEnter = isEnter;
        return p;
    }

    public IPacket C2S_WorldCreatorExchange(GamePlayer.WealthType type, CreateResourceEnum createResourceEnum)
    {
        var p = Pooled<C2S_WorldCreatorExchange>();
        p.Type = type;
        p.CreateResourceEnum = createResourceEnum;
        return p;
    }

    /// <summary>
    /// Both parameters are plain ints, so swapped arguments compile. Only pos is limited to one
    /// byte when Body sends it, so a land index passed in its place may not fit.
    /// </summary>
    public IPacket C2S_WorldCreatorNewLand(int pos, int landIdx)
    {
        var p = Pooled<C2S_WorldCreatorNewLand>();
        p.Pos = pos;
        p.LandIdx = landIdx;
        return p;
    }

    public IPacket C2S_WorldCreatorNewBuilding(int pos, int buildingIdx)
    {
        var p = Pooled<C2S_WorldCreatorNewBuilding>();
        p.Pos = pos;
        p.BuildingIdx = buildingIdx;
        return p;
    }

    /// <summary>
    /// Needs just the position; unlike the request that places a building, it names no building
    /// index.
    /// </summary>
    public IPacket C2S_WorldCreatorBuildingLevelUp(int pos)
    {
        var p = Pooled<C2S_WorldCreatorBuildingLevelUp>();
        p.Pos = pos;
        return p;
    }

    public IPacket C2S_WorldCreatorDelete(int pos)
    {
        var p = Pooled<C2S_WorldCreatorDelete>();
        p.Pos = pos;
        return p;
    }

    /// <summary>
    /// There is nothing to assign, so the pooled packet is returned as it is; its message code is
    /// the whole request.
    /// </summary>
    public IPacket C2S_CreatorSageReward() => Pooled<C2S_CreatorSageReward>();

    public IPacket C2S_CreatorSageLevelReward(int sort)
    {
        var p = Pooled<C2S_CreatorSageLevelReward>();
        p.Sort = sort;
        return p;
    }

    public IPacket C2S_PullSagePointRank() => Pooled<C2S_PullSagePointRank>();

    public IPacket C2S_PullCrossSageInfo() => Pooled<C2S_PullCrossSageInfo>();

    /// <summary>
    /// The argument bossIdx is stored as SageBossIdx, the only value sent.
    /// </summary>
    public IPacket C2S_EnterCrossSagePVE(int bossIdx)
    {
        var p = Pooled<C2S_EnterCrossSagePVE>();
        p.SageBossIdx = bossIdx;
        return p;
    }

    public IPacket C2S_CrossSageReward() => Pooled<C2S_CrossSageReward>();

    public IPacket C2S_CrossSageBuyChallenge() => Pooled<C2S_CrossSageBuyChallenge>();

    /// <summary>
    /// Returns the concrete type, though this reply has no fields; the caller learns only that it
    /// arrived.
    /// </summary>
    public S2C_CompanionVisit S2C_CompanionVisit(Wire ios) => Read<S2C_CompanionVisit>(ios);

    public S2C_CompanionVisitSelect S2C_CompanionVisitSelect(Wire ios) => Read<S2C_CompanionVisitSelect>(ios);

    public S2C_CompanionResReward S2C_CompanionResReward(Wire ios) => Read<S2C_CompanionResReward>(ios);

    public S2C_CompanionEventSearch S2C_CompanionEventSearch(Wire ios) => Read<S2C_CompanionEventSearch>(ios);

    public S2C_CompanionEventFinish S2C_CompanionEventFinish(Wire ios) => Read<S2C_CompanionEventFinish>(ios);

    public S2C_CompanionSensibility S2C_CompanionSensibility(Wire ios) => Read<S2C_CompanionSensibility>(ios);

    public S2C_CompanionAssem S2C_CompanionAssem(Wire ios) => Read<S2C_CompanionAssem>(ios);

    /// <summary>
    /// Fills the accessor from the inventory layout alone, so do not expect it to hold what
    /// S2C_SnapshotCompanionOtherInfo brings.
    /// </summary>
    public S2C_SnapshotCompanionInvetory S2C_SnapshotCompanionInvetory(Wire ios) => Read<S2C_SnapshotCompanionInvetory>(ios);

    public S2C_SnapshotCompanionOtherInfo S2C_SnapshotCompanionOtherInfo(Wire ios) => Read<S2C_SnapshotCompanionOtherInfo>(ios);

    public S2C_PullCompanionRank S2C_PullCompanionRank(Wire ios) => Read<S2C_PullCompanionRank>(ios);

    public S2C_PullWorldCreator S2C_PullWorldCreator(Wire ios) => Read<S2C_PullWorldCreator>(ios);

    public S2C_SnapshotWorldCreator S2C_SnapshotWorldCreator(Wire ios) => Read<S2C_SnapshotWorldCreator>(ios);

    public S2C_WorldCreatorExchange S2C_WorldCreatorExchange(Wire ios) => Read<S2C_WorldCreatorExchange>(ios);

    public S2C_WorldCreatorNewLand S2C_WorldCreatorNewLand(Wire ios) => Read<S2C_WorldCreatorNewLand>(ios);

    public S2C_WorldCreatorNewBuilding S2C_WorldCreatorNewBuilding(Wire ios) => Read<S2C_WorldCreatorNewBuilding>(ios);

    public S2C_WorldCreatorBuildingLevelUp S2C_WorldCreatorBuildingLevelUp(Wire ios) => Read<S2C_WorldCreatorBuildingLevelUp>(ios);

    public S2C_WorldCreatorDelete S2C_WorldCreatorDelete(Wire ios) => Read<S2C_WorldCreatorDelete>(ios);

    public S2C_CreatorSageReward S2C_CreatorSageReward(Wire ios) => Read<S2C_CreatorSageReward>(ios);

    public S2C_CreatorSageLevelReward S2C_CreatorSageLevelReward(Wire ios) => Read<S2C_CreatorSageLevelReward>(ios);

    /// <summary>
    /// Read runs the packet's Body, which parses the rows with SagePointBody; the companion ranking
    /// has its own method because its rows are laid out differently.
    /// </summary>
    public S2C_PullSagePointRank S2C_PullSagePointRank(Wire ios) => Read<S2C_PullSagePointRank>(ios);

    public S2C_PullCrossSageInfo S2C_PullCrossSageInfo(Wire ios) => Read<S2C_PullCrossSageInfo>(ios);

    public S2C_SnapshotCrossSage S2C_SnapshotCrossSage(Wire ios) => Read<S2C_SnapshotCrossSage>(ios);

    /// <summary>
    /// Keeps the class's spelling, CrossSafeSelf, for the method as well, so a rename has to cover
    /// the class, this signature and its type argument together.
    /// </summary>
    public S2C_SnapshotCrossSafeSelf S2C_SnapshotCrossSafeSelf(Wire ios) => Read<S2C_SnapshotCrossSafeSelf>(ios);

    public S2C_EnterCrossSagePVE S2C_EnterCrossSagePVE(Wire ios) => Read<S2C_EnterCrossSagePVE>(ios);

    public S2C_CrossSageReward S2C_CrossSageReward(Wire ios) => Read<S2C_CrossSageReward>(ios);

    public S2C_CrossSageBuyChallenge S2C_CrossSageBuyChallenge(Wire ios) => Read<S2C_CrossSageBuyChallenge>(ios);
}
