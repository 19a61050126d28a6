/*
 * Describes the replies about the cross-server contest of the children: its stage and end times,
 * the expedition, the ranking and the knockout. Each Body gives the wire order for reading and
 * writing. The expedition and the knockout both carry the player's team through
 * S2C_SnapshotChildTowerTeam.Member, while group and battle replies are tied together by the same
 * 16-bit GroupKey.
 */
namespace Client;

public sealed class S2C_PullCrossChild() : Packet(NetCode_S.PullCrossChild);

public sealed class S2C_SnapshotCrossChild() : Packet(NetCode_S.SnapshotCrossChild)
{
    public CrossChildAccessor.CrossChildStage CurStage;
    public long ExpeditionEndTime, KnockoutEndTime;
    public override void Body(Wire w) => w.U8(ref CurStage).I64(ref ExpeditionEndTime).I64(ref KnockoutEndTime);
}

public sealed class S2C_CrossChildStart() : Packet(NetCode_S.CrossChildStart);
public sealed class S2C_CrossChildChange() : Packet(NetCode_S.CrossChildChange);
public sealed class S2C_CrossChildEnterPVE() : Packet(NetCode_S.CrossChildEnterPVE);

public sealed class S2C_SnapshotCrossChildExpedition() : Packet(NetCode_S.SnapshotCrossChildExpedition)
{
    public int ChildReviveNum, ChildExpeditionTower;
    public CrossChildAccessor.CrossChildStatus ChildStatus;
    public OrderedDictionary<int, ChildTowerData> ChildTeamDic = [];
    /// <summary>
    /// The status passes between the revive number and the tower, unlike in the declarations. The
    /// tower is a signed 16-bit number, so 32767 is its limit.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref ChildReviveNum).U8(ref ChildStatus).I16(ref ChildExpeditionTower)
        .Map(ref ChildTeamDic, S2C_SnapshotChildTowerTeam.Member, Repeat.Spoils);
}

public sealed class S2C_PullCrossChildRank() : Packet(NetCode_S.PullCrossChildRank);

public sealed class S2C_SnapshotCrossChildRank() : Packet(NetCode_S.SnapshotCrossChildRank)
{
    public int SelfRank;
    public List<CrossPlayerItem> PlayerItems = [];
    /// <summary>
    /// RankBody is the layout that the solo and boss rankings use for the same player type, so a
    /// change to it reaches beyond this message.
    /// </summary>
    public override void Body(Wire w) => w.I16(ref SelfRank).Records(ref PlayerItems, (p, w) => p.RankBody(w));
}

public sealed class S2C_SnapshotCrossChildKnockout() : Packet(NetCode_S.SnapshotCrossChildKnockout)
{
    public int KnockoutGradeIndex, KnockoutBattleNum, MyKnockoutScore, MyKnockoutTeam;
    public long KnockoutNextBattleTime;
    public OrderedDictionary<int, ChildTowerData> ChildTeamDic = [];
    /// <summary>
    /// The score goes as a signed byte, so it may be negative but must lie within -128 to 127; the
    /// numbers around it are unsigned. A score of 130 would not fit.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref KnockoutGradeIndex).U8(ref KnockoutBattleNum).I8(ref MyKnockoutScore).U8(ref MyKnockoutTeam)
        .I64(ref KnockoutNextBattleTime).Map(ref ChildTeamDic, S2C_SnapshotChildTowerTeam.Member, Repeat.Spoils);
}

public sealed class S2C_PullCrossChildKnockoutGroup() : Packet(NetCode_S.PullCrossChildKnockoutGroup);

public sealed class S2C_SnapshotCrossChildKnockoutGroup() : Packet(NetCode_S.SnapshotCrossChildKnockoutGroup)
{
    public int GroupKey;
    public CrossChildGroup ChildGroup;
    public override void Body(Wire w) => w.I16(ref GroupKey).Record(ref ChildGroup);
}

public sealed class S2C_PullCrossChildKnockoutBattle() : Packet(NetCode_S.PullCrossChildKnockoutBattle);

public sealed class S2C_SnapshotCrossChildKnockoutBattle() : Packet(NetCode_S.SnapshotCrossChildKnockoutBattle)
{
    public int GroupKey;
    public List<CrossChildBattleItem> ListChildBattleItem = [];
    /// <summary>
    /// The key has the same width as in S2C_SnapshotCrossChildKnockoutGroup, so that one group can
    /// be named in both messages.
    /// </summary>
    public override void Body(Wire w) => w.I16(ref GroupKey).Records(ref ListChildBattleItem);
}
