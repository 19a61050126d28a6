/*
 * Describes the replies about children: their data, development, pets, travel and tower. Each Body
 * lists its fields in wire order for reading and writing alike, and a class without a Body adds no
 * fields to its code. Two entry layouts are kept apart as static methods: ById takes the key of a
 * child from the record itself, while Member sends the place in front of the child and also serves
 * cross-server child messages. Rank entries are laid out by ChildTowerBody of the item.
 */
namespace Client;

public sealed class S2C_SnapshotChildData() : Packet(NetCode_S.SnapshotChildData)
{
    public OrderedDictionary<int, ChildData> DataDic = [];
    /// <summary>
    /// The entries carry no separate key; ById fills it in from each record.
    /// </summary>
    public override void Body(Wire w) => w.Map(ref DataDic, ById);

    /// <summary>A child by its id; name and pictures come from its row.</summary>
    internal static void ById(Wire w, ref int id, ref ChildData child)
    {
        w.Record(ref child);
        // The key is known only once the record has passed, so this must come after it. A child
        // whose Idx is 7 is filed under 7.
        id = child.Idx;
        // Runs only when reading, as the three values are looked up locally by id. If no row is
        // found, the child keeps what the record left in these members, so an unknown id does not
        // fail here.
        if (w.Reading && Child.ChildFetcher.GetChildByCopy(id) is { } row) (child.Name, child.Head, child.Tex) = (row.Name, row.Head, row.Tex);
    }
}

public sealed class S2C_PullOtherChildInfo() : Packet(NetCode_S.PullOtherChildInfo)
{
    public ChildData ChildData;
    public int[] PetArry = [];
    /// <summary>
    /// The record passes directly and not through ById, so the row lookup for name and pictures is
    /// not made here.
    /// </summary>
    public override void Body(Wire w) => w.Record(ref ChildData).Ints(ref PetArry);
}

public sealed class S2C_ChildDevelopStart() : Packet(NetCode_S.ChildDevelopStart);

public sealed class S2C_ChildDevelop() : Packet(NetCode_S.ChildDevelop)
{
    public OrderedDictionary<PromType, int> ChangePromType = [];
    /// <summary>
    /// The type goes as one byte and the change as a full int, so the PromType values used here
    /// must fit in 0 to 255.
    /// </summary>
    public override void Body(Wire w) =>
        w.Map(ref ChangePromType, (Wire w, ref PromType type, ref int change) => w.U8(ref type).I32(ref change), Repeat.Spoils);
}

public sealed class S2C_ChildEndChoose() : Packet(NetCode_S.ChildEndChoose);

public sealed class S2C_SnapshotChildDevelop() : Packet(NetCode_S.SnapshotChildDevelop)
{
    public ChildDevelopAccessor ChildDevelopAccessor;
    public override void Body(Wire w) => w.Record(ref ChildDevelopAccessor);
}

public sealed class S2C_SnapshotChildDevelopStep() : Packet(NetCode_S.SnapshotChildDevelopStep)
{
    public int CurStep, LastEvent, CurEvent, ResultIdx;
    public bool IsSucess;
    public DevelopOverType OverType;
    public OrderedDictionary<PromType, int> PromChange = [];
    /// <summary>
    /// ResultIdx is declared beside the other numbers but travels after OverType, just before the
    /// map. The chain sets the order, not the fields, so regrouping the calls to match the
    /// declarations would shift what follows.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref CurStep).I32(ref LastEvent).I32(ref CurEvent).Bool(ref IsSucess).U8(ref OverType).I32(ref ResultIdx)
        .Map(ref PromChange, (Wire w, ref PromType type, ref int change) => w.U8(ref type).I32(ref change));
}

public sealed class S2C_ChildEquipPet() : Packet(NetCode_S.ChildEquipPet)
{
    public int EquipPos;
    public override void Body(Wire w) => w.U8(ref EquipPos);
}

public sealed class S2C_SnapshotChildEquipPet() : Packet(NetCode_S.SnapshotChildEquipPet)
{
    public int EquipPos, InventoryPos, ChildIdx;
    /// <summary>
    /// InventoryPos goes as a signed byte, so it can be negative and reaches only 127, while
    /// EquipPos is unsigned and reaches 255.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref EquipPos).I8(ref InventoryPos).I32(ref ChildIdx);
}

public sealed class S2C_AssemChild() : Packet(NetCode_S.AssemChild);

public sealed class S2C_SnapshotChildAssem() : Packet(NetCode_S.SnapshotChildAssem)
{
    public List<int> ChildList = [];
    public override void Body(Wire w) => w.Ints(ref ChildList);
}

public sealed class S2C_ObtainChildSpell() : Packet(NetCode_S.ObtainChildSpell)
{
    public bool IsSucess;
    public int SpellIdx;
    public override void Body(Wire w) => w.Bool(ref IsSucess).I32(ref SpellIdx);
}

public sealed class S2C_DiscardChildSpell() : Packet(NetCode_S.DiscardChildSpell);
public sealed class S2C_StartChildLevelUp() : Packet(NetCode_S.StartChildLevelUp);

public sealed class S2C_FinishChildLevelUp() : Packet(NetCode_S.FinishChildLevelUp)
{
    public int ChilIdx;
    public override void Body(Wire w) => w.I32(ref ChilIdx);
}

public sealed class S2C_StartChildTravel() : Packet(NetCode_S.StartChildTravel);

public sealed class S2C_FinishChildTravel() : Packet(NetCode_S.FinishChildTravel)
{
    public int Exp, Potential;
    public override void Body(Wire w) => w.I32(ref Exp).I32(ref Potential);
}

public sealed class S2C_SnapshotChildTravelInfo() : Packet(NetCode_S.SnapshotChildTravelInfo)
{
    public bool CostDiamond, ContainLevelUpInfo;
    public int Exp, Potential, CurLevelUpChild;
    public long TravelStartTime, LevelUpFinishTime;

    public override void Body(Wire w)
    {
        // The flag has to pass before the check below, since a reader learns from it whether more
        // follows.
        w.Bool(ref CostDiamond).I32(ref Exp).I32(ref Potential).I64(ref TravelStartTime).Bool(ref ContainLevelUpInfo);
        // Without the flag the message ends here, and both members keep the values they had, zero
        // in a new packet. Check ContainLevelUpInfo before using them.
        if (ContainLevelUpInfo) w.I32(ref CurLevelUpChild).I64(ref LevelUpFinishTime);
    }
}

public sealed class S2C_ChildTowerStartChallenge() : Packet(NetCode_S.ChildTowerStartChallenge);
public sealed class S2C_ChildTowerSetTeam() : Packet(NetCode_S.ChildTowerSetTeam);
public sealed class S2C_ChildTowerEnterPVP() : Packet(NetCode_S.ChildTowerEnterPVP);

public sealed class S2C_ChildTowerPVPReward() : Packet(NetCode_S.ChildTowerPVPReward)
{
    public GoodsDrop[] Drops = [];
    public override void Body(Wire w) => w.Records(ref Drops);
}

public sealed class S2C_SnapshotChildTower() : Packet(NetCode_S.SnapshotChildTower)
{
    public int TowerIndex;
    public bool IsStartChallenge;
    public long NextFreshTime, TowerStartTime, TowerEndTime;
    public OrderedDictionary<int, ChildTowerData> DataDic = [];
    /// <summary>
    /// The team uses the same Member layout as S2C_SnapshotChildTowerTeam, so a change there alters
    /// this message too.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref TowerIndex).Bool(ref IsStartChallenge).I64(ref NextFreshTime).I64(ref TowerStartTime).I64(ref TowerEndTime)
        .Map(ref DataDic, S2C_SnapshotChildTowerTeam.Member, Repeat.Spoils);
}

public sealed class S2C_SnapshotChildTowerTeam() : Packet(NetCode_S.SnapshotChildTowerTeam)
{
    public int TowerIndex;
    public OrderedDictionary<int, ChildTowerData> DataDic = [];
    /// <summary>
    /// Carries just the index and the team, without the start flag and the times of
    /// S2C_SnapshotChildTower.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref TowerIndex).Map(ref DataDic, Member, Repeat.Spoils);

    /// <summary>A child by its place in the team.</summary>
    internal static void Member(Wire w, ref int place, ref ChildTowerData child) => w.U8(ref place).Record(ref child);
}

public sealed class S2C_SnapshotChildTowerPVP() : Packet(NetCode_S.SnapshotChildTowerPVP)
{
    public int MyRankIndex, RaceChallengeNum;
    public List<NetRankBotting.RankItem> RankList = [];
    /// <summary>
    /// Here the rank comes before the number of challenges; S2C_SnapshotChildTowerRank sends the
    /// two the other way round. They differ in width, four bytes against one, so the chains can't
    /// be copied from one to the other.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref MyRankIndex).U8(ref RaceChallengeNum).Records(ref RankList, (p, w) => p.ChildTowerBody(w));
}

public sealed class S2C_SnapshotChildTowerRank() : Packet(NetCode_S.SnapshotChildTowerRank)
{
    public int RaceChallengeNum, MyRankIndex, OldRankIndex, MyRewardSession, CurRewardSession;
    public NetRankBotting.RankItem ChampionRankItem;
    public List<NetRankBotting.RankItem> RankItemList = [];
    /// <summary>
    /// The champion and the listed players pass through the same ChildTowerBody, so both are filled
    /// to the same extent. The champion is a single record in front of the list and not its first
    /// entry.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref RaceChallengeNum).I32(ref MyRankIndex).I32(ref OldRankIndex).I32(ref MyRewardSession)
        .I32(ref CurRewardSession).Record(ref ChampionRankItem, (p, w) => p.ChildTowerBody(w)).Records(ref RankItemList, (p, w) => p.ChildTowerBody(w));
}
