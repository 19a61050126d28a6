/*
 * Defines the messages a client and server exchange about children: requests (C2S) and replies
 * (S2C) for development, pets, spells, levelling, travel and the child tower, then the snapshots
 * sent unasked. Each class hands its message code to Packet and, where it has data, overrides
 * Body, which serves both reading and writing by passing fields by reference to a Wire. The order
 * and width of those calls are therefore the wire format, and both ends must share them. The
 * MessageBridge part fills a packet from Pooled for each request and hands the incoming Wire to
 * Read for each server message.
 */
namespace Shared;

public sealed class C2S_PullOtherChildInfo() : Packet(NetCode_C.PullOtherChildInfo)
{
    public int PlayerId;
    public int ChildId;

    /// <summary>
    /// The fields go by ref, so the same chain either writes them out or fills them in. Both are
    /// 32-bit numbers, so swapping the calls on one end only would still parse but would exchange
    /// the two ids.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref PlayerId).I32(ref ChildId);
}

public sealed class S2C_PullOtherChildInfo() : Packet(NetCode_S.PullOtherChildInfo)
{
    public ChildData ChildData;
    /// <summary>
    /// Starts as an empty array, so a reply with nothing to list needs no assignment. ChildData has
    /// no initializer and holds its default until the sender or Body fills it.
    /// </summary>
    public int[] PetArry = [];

    /// <summary>
    /// Uses the child record's own layout, without the ById step of S2C_SnapshotChildData, so this
    /// Body itself does no table lookup for the name and pictures.
    /// </summary>
    public override void Body(Wire w) => w.Record(ref ChildData).Ints(ref PetArry);
}

public sealed class C2S_ChildDevelopStart() : Packet(NetCode_C.ChildDevelopStart)
{
    public bool UseDiamond;
    public int ChildIdx;

    /// <summary>
    /// The flag travels before the index, although the bridge method takes them the other way
    /// round; the order here is the one that counts on the wire.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref UseDiamond).I32(ref ChildIdx);
}

/// <summary>
/// Has no Body override because the message code is all it has to tell. Giving it a field means
/// adding an override as well, or the field is never sent.
/// </summary>
public sealed class S2C_ChildDevelopStart() : Packet(NetCode_S.ChildDevelopStart);

public sealed class C2S_ChildDevelop() : Packet(NetCode_C.ChildDevelop)
{
    public int ResultIdx;

    public override void Body(Wire w) => w.I32(ref ResultIdx);
}

public sealed class S2C_ChildDevelop() : Packet(NetCode_S.ChildDevelop)
{
    /// <summary>
    /// Keyed by type, so one message holds at most one change for each PromType.
    /// </summary>
    public OrderedDictionary<PromType, int> ChangePromType = [];

    /// <summary>
    /// Each entry is its key in one byte followed by its change as a 32-bit number: a type whose
    /// value is 3 with a change of 12 goes as 3, then 12. The repeat rule is passed explicitly
    /// here, whereas PromChange in S2C_SnapshotChildDevelopStep leaves it to the default of Map.
    /// </summary>
    public override void Body(Wire w) =>
        w.Map(ref ChangePromType, (Wire w, ref PromType type, ref int change) => w.U8(ref type).I32(ref change), Repeat.Spoils);
}

public sealed class C2S_ChildEndChoose() : Packet(NetCode_C.ChildEndChoose)
{
    public bool IsReplace;

    public override void Body(Wire w) => w.Bool(ref IsReplace);
}

public sealed class S2C_ChildEndChoose() : Packet(NetCode_S.ChildEndChoose);

public sealed class C2S_ChildEquipPet() : Packet(NetCode_C.ChildEquipPet)
{
    public int EquipPos;
    public int InventoryPos;
    public int ChildIdx;

    /// <summary>
    /// Both positions travel as single unsigned bytes, so they must lie between 0 and 255 even
    /// though the fields are ints; only the child index gets the full 32 bits.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref EquipPos).U8(ref InventoryPos).I32(ref ChildIdx);
}

public sealed class S2C_ChildEquipPet() : Packet(NetCode_S.ChildEquipPet)
{
    public int EquipPos;

    public override void Body(Wire w) => w.U8(ref EquipPos);
}

public sealed class C2S_ObtainChildSpell() : Packet(NetCode_C.ObtainChildSpell)
{
    public int ChildIdx;

    public override void Body(Wire w) => w.I32(ref ChildIdx);
}

public sealed class S2C_ObtainChildSpell() : Packet(NetCode_S.ObtainChildSpell)
{
    public bool IsSucess;
    public int SpellIdx;

    /// <summary>
    /// SpellIdx is on the wire whatever IsSucess says, so the length does not depend on the
    /// outcome. A receiver should look at the flag before it uses the index.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref IsSucess).I32(ref SpellIdx);
}

public sealed class C2S_DiscardChildSpell() : Packet(NetCode_C.DiscardChildSpell)
{
    public bool DiscardAll;
    public int ChildIdx;
    public int SpellIdx;

    /// <summary>
    /// SpellIdx is sent even when DiscardAll is true; the layout has no branch, so the sender must
    /// still supply some value for it.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref DiscardAll).I32(ref ChildIdx).I32(ref SpellIdx);
}

public sealed class S2C_DiscardChildSpell() : Packet(NetCode_S.DiscardChildSpell);

public sealed class C2S_StartChildLevelUp() : Packet(NetCode_C.StartChildLevelUp)
{
    public int ChildIdx;

    public override void Body(Wire w) => w.I32(ref ChildIdx);
}

public sealed class S2C_StartChildLevelUp() : Packet(NetCode_S.StartChildLevelUp);

public sealed class C2S_FinishChildLevelUp() : Packet(NetCode_C.FinishChildLevelUp)
{
    public bool UseDiamond;

    public override void Body(Wire w) => w.Bool(ref UseDiamond);
}

public sealed class S2C_FinishChildLevelUp() : Packet(NetCode_S.FinishChildLevelUp)
{
    /// <summary>
    /// Tells the receiver which child the reply is about, since the request carries only UseDiamond
    /// and no index to match against.
    /// </summary>
    public int ChilIdx;

    public override void Body(Wire w) => w.I32(ref ChilIdx);
}

public sealed class C2S_StartChildTravel() : Packet(NetCode_C.StartChildTravel)
{
    public bool UseDiamond;

    public override void Body(Wire w) => w.Bool(ref UseDiamond);
}

public sealed class S2C_StartChildTravel() : Packet(NetCode_S.StartChildTravel);

public sealed class C2S_FinishChildTravel() : Packet(NetCode_C.FinishChildTravel);

public sealed class S2C_FinishChildTravel() : Packet(NetCode_S.FinishChildTravel)
{
    public int Exp;
    public int Potential;

    public override void Body(Wire w) => w.I32(ref Exp).I32(ref Potential);
}

public sealed class C2S_ChildTowerStartChallenge() : Packet(NetCode_C.ChildTowerStartChallenge);

public sealed class S2C_ChildTowerStartChallenge() : Packet(NetCode_S.ChildTowerStartChallenge);

public sealed class C2S_ChildTowerSetTeam() : Packet(NetCode_C.ChildTowerSetTeam)
{
    public int Pos;
    public int ChildIdx;

    /// <summary>
    /// The team position is one byte, the same width as the place key in
    /// S2C_SnapshotChildTowerTeam.Member, so a position that fits here also fits in the snapshot.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Pos).I32(ref ChildIdx);
}

public sealed class S2C_ChildTowerSetTeam() : Packet(NetCode_S.ChildTowerSetTeam);

public sealed class C2S_ChildTowerEnterPVP() : Packet(NetCode_C.ChildTowerEnterPVP)
{
    public int EnemyRank;
    public bool UseDiamond;

    /// <summary>
    /// The rank goes first and the flag second, the reverse of the parameters of the bridge method.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref EnemyRank).Bool(ref UseDiamond);
}

public sealed class S2C_ChildTowerEnterPVP() : Packet(NetCode_S.ChildTowerEnterPVP);

public sealed class C2S_ChildTowerPVPReward() : Packet(NetCode_C.ChildTowerPVPReward);

public sealed class S2C_ChildTowerPVPReward() : Packet(NetCode_S.ChildTowerPVPReward)
{
    public GoodsDrop[] Drops = [];

    public override void Body(Wire w) => w.Records(ref Drops);
}

// ---- sent unasked

public sealed class S2C_SnapshotChildData() : Packet(NetCode_S.SnapshotChildData)
{
    public OrderedDictionary<int, ChildData> DataDic = [];

    /// <summary>
    /// Hands each entry to ById, which writes no separate key; the id is taken from the child
    /// record itself.
    /// </summary>
    public override void Body(Wire w) => w.Map(ref DataDic, ById);

    /// <summary>A child by its id; name and pictures come from its row.</summary>
    internal static void ById(Wire w, ref int id, ref ChildData child)
    {
        // Must come first: when reading, child.Idx has no meaning until the record has been filled
        // from the wire.
        w.Record(ref child);
        // The key is derived from the record, so the two agree after reading. An entry stored
        // under 5 whose child has Idx 7 is written without the 5 and arrives under 7, so senders
        // should key the dictionary by Idx.
        id = child.Idx;
        // Runs only when reading, so writing leaves the sender's display fields as they are. If
        // the table has no row for the id, the pattern fails on null and the child is kept with
        // whatever the record gave it.
        if (w.Reading && Table<Child>.Get(id) is { } row)
        {
            // These three are overwritten from the receiver's own Child table, so changing a name
            // or picture means changing the row, not the message.
            child.Name = row.Name;
            child.Head = row.Head;
            child.Tex = row.Tex;
        }
    }
}

public sealed class S2C_SnapshotChildDevelop() : Packet(NetCode_S.SnapshotChildDevelop)
{
    public ChildDevelopAccessor ChildDevelopAccessor;

    /// <summary>
    /// The whole development state goes through the accessor's own record layout, so a change to
    /// that layout changes this message too.
    /// </summary>
    public override void Body(Wire w) => w.Record(ref ChildDevelopAccessor);
}

public sealed class S2C_SnapshotChildDevelopStep() : Packet(NetCode_S.SnapshotChildDevelopStep)
{
    public int CurStep;
    public int LastEvent;
    public int CurEvent;
    public int ResultIdx;
    public bool IsSucess;
    public DevelopOverType OverType;
    public OrderedDictionary<PromType, int> PromChange = [];

    /// <summary>
    /// The call order differs from the order of the fields: ResultIdx is declared before IsSucess
    /// but travels after OverType. Follow this chain, not the declarations, when matching the other
    /// end. CurStep and OverType take one byte each, and the map of changes closes the message.
    /// </summary>
    public override void Body(Wire w) =>
        w.U8(ref CurStep)
            .I32(ref LastEvent)
            .I32(ref CurEvent)
            .Bool(ref IsSucess)
            .U8(ref OverType)
            .I32(ref ResultIdx)
            .Map(ref PromChange, (Wire w, ref PromType type, ref int change) => w.U8(ref type).I32(ref change));
}

public sealed class S2C_SnapshotChildEquipPet() : Packet(NetCode_S.SnapshotChildEquipPet)
{
    public int EquipPos;
    public int InventoryPos;
    public int ChildIdx;

    /// <summary>
    /// InventoryPos is a signed byte here, from -128 to 127, while C2S_ChildEquipPet sends it
    /// unsigned. The snapshot can thus carry a negative position, which the request cannot.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref EquipPos).I8(ref InventoryPos).I32(ref ChildIdx);
}

public sealed class S2C_SnapshotChildTravelInfo() : Packet(NetCode_S.SnapshotChildTravelInfo)
{
    public bool CostDiamond;
    /// <summary>
    /// Decides whether the last two values are on the wire at all, so it must be set before writing
    /// whenever CurLevelUpChild and LevelUpFinishTime are to be sent.
    /// </summary>
    public bool ContainLevelUpInfo;
    public int Exp;
    public int Potential;
    public int CurLevelUpChild;
    public long TravelStartTime;
    public long LevelUpFinishTime;

    public override void Body(Wire w)
    {
        // ContainLevelUpInfo has to be the last call of this chain or at least come before the
        // test below, because a reader learns from it whether more data follows.
        w.Bool(ref CostDiamond).I32(ref Exp).I32(ref Potential).I64(ref TravelStartTime).Bool(ref ContainLevelUpInfo);
        // When reading, the flag has just been filled, so both ends take the same branch. If it is
        // false, the two level-up fields are not touched and keep whatever they held; check the
        // flag before using them.
        if (ContainLevelUpInfo)
            w.I32(ref CurLevelUpChild).I64(ref LevelUpFinishTime);
    }
}

public sealed class S2C_SnapshotChildTower() : Packet(NetCode_S.SnapshotChildTower)
{
    public int TowerIndex;
    public bool IsStartChallenge;
    public long NextFreshTime;
    public long TowerStartTime;
    public long TowerEndTime;
    public OrderedDictionary<int, ChildTowerData> DataDic = [];

    /// <summary>
    /// Borrows Member from S2C_SnapshotChildTowerTeam, so the team entries look the same in the
    /// full tower snapshot and in the team-only one. Editing Member changes both messages at once.
    /// </summary>
    public override void Body(Wire w) =>
        w.U8(ref TowerIndex)
            .Bool(ref IsStartChallenge)
            .I64(ref NextFreshTime)
            .I64(ref TowerStartTime)
            .I64(ref TowerEndTime)
            .Map(ref DataDic, S2C_SnapshotChildTowerTeam.Member, Repeat.Spoils);
}

public sealed class S2C_SnapshotChildTowerTeam() : Packet(NetCode_S.SnapshotChildTowerTeam)
{
    public int TowerIndex;
    public OrderedDictionary<int, ChildTowerData> DataDic = [];

    /// <summary>
    /// A smaller update than S2C_SnapshotChildTower: the tower index and the team, without the
    /// challenge flag or the times.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref TowerIndex).Map(ref DataDic, Member, Repeat.Spoils);

    /// <summary>A child by its place in the team.</summary>
    internal static void Member(Wire w, ref int place, ref ChildTowerData child) => w.U8(ref place).Record(ref child);
}

public sealed class S2C_SnapshotChildTowerPVP() : Packet(NetCode_S.SnapshotChildTowerPVP)
{
    public int MyRankIndex;
    public int RaceChallengeNum;
    /// <summary>
    /// The items are written with ChildTowerBody rather than a default layout, as in
    /// S2C_SnapshotChildTowerRank, so both messages depend on that one method.
    /// </summary>
    public List<NetRankBotting.RankItem> RankList = [];

    public override void Body(Wire w) =>
        w.I32(ref MyRankIndex).U8(ref RaceChallengeNum).Records(ref RankList, (p, w) => p.ChildTowerBody(w));
}

public sealed class S2C_SnapshotChildTowerRank() : Packet(NetCode_S.SnapshotChildTowerRank)
{
    public int RaceChallengeNum;
    public int MyRankIndex;
    public int OldRankIndex;
    public int MyRewardSession;
    public int CurRewardSession;
    public NetRankBotting.RankItem ChampionRankItem;
    public List<NetRankBotting.RankItem> RankItemList = [];

    /// <summary>
    /// Here the challenge count comes before the rank, whereas S2C_SnapshotChildTowerPVP sends the
    /// rank first, so the two openings cannot share code as they stand. The champion is a single
    /// record ahead of the list, in the same ChildTowerBody layout as the items.
    /// </summary>
    public override void Body(Wire w) =>
        w.U8(ref RaceChallengeNum)
            .I32(ref MyRankIndex)
            .I32(ref OldRankIndex)
            .I32(ref MyRewardSession)
            .I32(ref CurRewardSession)
            .Record(ref ChampionRankItem, (p, w) => p.ChildTowerBody(w))
            .Records(ref RankItemList, (p, w) => p.ChildTowerBody(w));
}

public sealed partial class MessageBridge
{
    /// <summary>
    /// The method has the same name as the packet class. Inside Pooled&lt;...&gt; a type is
    /// expected, so the name there means the class, not this method.
    /// </summary>
    public IPacket C2S_PullOtherChildInfo(int playerId, int childId)
    {
        // Pooled supplies the instance, and each field Body will send is then assigned, so nothing
        // depends on what the packet held before. A new field in the class needs its own
        // assignment here.
        var p = Pooled<C2S_PullOtherChildInfo>();
        p.PlayerId = playerId;
        p.ChildId = childId;
        return p;
    }

    public IPacket C2S_ChildDevelopStart(int childIdx, bool useDiamond)
    {
        var p = Pooled<C2S_ChildDevelopStart>();
        p.ChildIdx = childIdx;
        p.UseDiamond = useDiamond;
        return p;
    }

    public IPacket C2S_ChildDevelop(int resultIdx)
    {
        var p = Pooled<C2S_ChildDevelop>();
        p.ResultIdx = resultIdx;
        return p;
    }

    public IPacket C2S_ChildEndChoose(bool isReplace)
    {
        var p = Pooled<C2S_ChildEndChoose>();
        p.IsReplace = isReplace;
        return p;
    }

    /// <summary>
    /// The parameters run slot, child, inventory, but Body sends slot, inventory, child: a call
    /// with (2, 1001, 7) goes out as 2, 7, 1001. All three are ints, so the compiler will not catch
    /// swapped arguments.
    /// </summary>
    public IPacket C2S_ChildEquipPet(int equipPos, int childId, int inventoryPos)
    {
        var p = Pooled<C2S_ChildEquipPet>();
        p.EquipPos = equipPos;
        p.ChildIdx = childId;
        p.InventoryPos = inventoryPos;
        return p;
    }

    public IPacket C2S_ObtainChildSpell(int childIdx)
    {
        var p = Pooled<C2S_ObtainChildSpell>();
        p.ChildIdx = childIdx;
        return p;
    }

    /// <summary>
    /// Takes the child first, while Body puts the flag first. Assigning by field name keeps the two
    /// orders independent.
    /// </summary>
    public IPacket C2S_DiscardChildSpell(int childIdx, bool discardAll, int spellIdx)
    {
        var p = Pooled<C2S_DiscardChildSpell>();
        p.ChildIdx = childIdx;
        p.DiscardAll = discardAll;
        p.SpellIdx = spellIdx;
        return p;
    }

    public IPacket C2S_StartChildLevelUp(int childIdx)
    {
        var p = Pooled<C2S_StartChildLevelUp>();
        p.ChildIdx = childIdx;
        return p;
    }

    public IPacket C2S_FinishChildLevelUp(bool useDiamond)
    {
        var p = Pooled<C2S_FinishChildLevelUp>();
        p.UseDiamond = useDiamond;
        return p;
    }

    public IPacket C2S_StartChildTravel(bool useDiamond)
    {
        var p = Pooled<C2S_StartChildTravel>();
        p.UseDiamond = useDiamond;
        return p;
    }

    /// <summary>
    /// The packet has no fields to fill, so it is returned straight from Pooled.
    /// </summary>
    public IPacket C2S_FinishChildTravel() => Pooled<C2S_FinishChildTravel>();

    public IPacket C2S_ChildTowerStartChallenge() => Pooled<C2S_ChildTowerStartChallenge>();

    public IPacket C2S_ChildTowerSetTeam(int pos, int childIdx)
    {
        var p = Pooled<C2S_ChildTowerSetTeam>();
        p.Pos = pos;
        p.ChildIdx = childIdx;
        return p;
    }

    /// <summary>
    /// Both values are assigned by name, so this order of flag and rank need not match Body, which
    /// sends the rank first.
    /// </summary>
    public IPacket C2S_ChildTowerEnterPVP(bool useDiamond, int enemyRank)
    {
        var p = Pooled<C2S_ChildTowerEnterPVP>();
        p.UseDiamond = useDiamond;
        p.EnemyRank = enemyRank;
        return p;
    }

    public IPacket C2S_ChildTowerPVPReward() => Pooled<C2S_ChildTowerPVPReward>();

    /// <summary>
    /// Names the concrete packet type so that Read can run its Body; callers get typed fields back,
    /// whereas the request methods return only IPacket. ById fills in the display fields during
    /// this call.
    /// </summary>
    public S2C_SnapshotChildData S2C_SnapshotChildData(Wire ios) => Read<S2C_SnapshotChildData>(ios);

    public S2C_PullOtherChildInfo S2C_PullOtherChildInfo(Wire ios) => Read<S2C_PullOtherChildInfo>(ios);

    public S2C_ChildDevelopStart S2C_ChildDevelopStart(Wire ios) => Read<S2C_ChildDevelopStart>(ios);

    public S2C_ChildDevelop S2C_ChildDevelop(Wire ios) => Read<S2C_ChildDevelop>(ios);

    public S2C_ChildEndChoose S2C_ChildEndChoose(Wire ios) => Read<S2C_ChildEndChoose>(ios);

    public S2C_SnapshotChildDevelop S2C_SnapshotChildDevelop(Wire ios) => Read<S2C_SnapshotChildDevelop>(ios);

    public S2C_SnapshotChildDevelopStep S2C_SnapshotChildDevelopStep(Wire ios) => Read<S2C_SnapshotChildDevelopStep>(ios);

    public S2C_ChildEquipPet S2C_ChildEquipPet(Wire ios) => Read<S2C_ChildEquipPet>(ios);

    public S2C_SnapshotChildEquipPet S2C_SnapshotChildEquipPet(Wire ios) => Read<S2C_SnapshotChildEquipPet>(ios);

    public S2C_ObtainChildSpell S2C_ObtainChildSpell(Wire ios) => Read<S2C_ObtainChildSpell>(ios);

    public S2C_DiscardChildSpell S2C_DiscardChildSpell(Wire ios) => Read<S2C_DiscardChildSpell>(ios);

    public S2C_StartChildLevelUp S2C_StartChildLevelUp(Wire ios) => Read<S2C_StartChildLevelUp>(ios);

    public S2C_FinishChildLevelUp S2C_FinishChildLevelUp(Wire ios) => Read<S2C_FinishChildLevelUp>(ios);

    public S2C_StartChildTravel S2C_StartChildTravel(Wire ios) => Read<S2C_StartChildTravel>(ios);

    public S2C_FinishChildTravel S2C_FinishChildTravel(Wire ios) => Read<S2C_FinishChildTravel>(ios);

    /// <summary>
    /// The result may lack level-up data, so callers must test ContainLevelUpInfo before they read
    /// the child or finish time.
    /// </summary>
    public S2C_SnapshotChildTravelInfo S2C_SnapshotChildTravelInfo(Wire ios) => Read<S2C_SnapshotChildTravelInfo>(ios);

    public S2C_ChildTowerStartChallenge S2C_ChildTowerStartChallenge(Wire ios) => Read<S2C_ChildTowerStartChallenge>(ios);

    public S2C_ChildTowerSetTeam S2C_ChildTowerSetTeam(Wire ios) => Read<S2C_ChildTowerSetTeam>(ios);

    public S2C_ChildTowerEnterPVP S2C_ChildTowerEnterPVP(Wire ios) => Read<S2C_ChildTowerEnterPVP>(ios);

    public S2C_ChildTowerPVPReward S2C_ChildTowerPVPReward(Wire ios) => Read<S2C_ChildTowerPVPReward>(ios);

    public S2C_SnapshotChildTower S2C_SnapshotChildTower(Wire ios) => Read<S2C_SnapshotChildTower>(ios);

    public S2C_SnapshotChildTowerTeam S2C_SnapshotChildTowerTeam(Wire ios) => Read<S2C_SnapshotChildTowerTeam>(ios);

    public S2C_SnapshotChildTowerPVP S2C_SnapshotChildTowerPVP(Wire ios) => Read<S2C_SnapshotChildTowerPVP>(ios);

    public S2C_SnapshotChildTowerRank S2C_SnapshotChildTowerRank(Wire ios) => Read<S2C_SnapshotChildTowerRank>(ios);
}
