/*
 * Defines the messages of the cross-server child contest, with its expedition, ranking and
 * knockout parts, and the MessageBridge calls for them. Requests without data consist of their net
 * code; the others list their fields in Body, which serves both writing and reading, so both ends
 * must agree on its order and widths. Many answers to a request carry no fields, and the data
 * itself is in the Snapshot messages. The bridge fills a request from Pooled for sending and turns
 * an incoming Wire into a typed message through Read.
 */
namespace Shared;

public sealed class C2S_PullCrossChild() : Packet(NetCode_C.PullCrossChild);

public sealed class S2C_PullCrossChild() : Packet(NetCode_S.PullCrossChild);

public sealed class C2S_CrossChildStart() : Packet(NetCode_C.CrossChildStart)
{
    public bool isRevive;

    public override void Body(Wire w) => w.Bool(ref isRevive);
}

public sealed class S2C_CrossChildStart() : Packet(NetCode_S.CrossChildStart);

public sealed class C2S_CrossChildChange() : Packet(NetCode_C.CrossChildChange)
{
    public int Pos;
    public int ChildIdx;

    /// <summary>
    /// The position has to fit 0 to 255, while the child index has the full range of an int.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Pos).I32(ref ChildIdx);
}

public sealed class S2C_CrossChildChange() : Packet(NetCode_S.CrossChildChange);

public sealed class C2S_CrossChildEnterPVE() : Packet(NetCode_C.CrossChildEnterPVE);

public sealed class S2C_CrossChildEnterPVE() : Packet(NetCode_S.CrossChildEnterPVE);

public sealed class C2S_PullCrossChildRank() : Packet(NetCode_C.PullCrossChildRank);

public sealed class S2C_PullCrossChildRank() : Packet(NetCode_S.PullCrossChildRank);

public sealed class C2S_PullCrossChildKnockoutGroup() : Packet(NetCode_C.PullCrossChildKnockoutGroup)
{
    public bool GetKnockoutInfo;
    public int GroupKey;

    /// <summary>
    /// The flag goes first, the reverse of the argument order in the MessageBridge method. Putting
    /// the key first on one side only would make the reader take part of the key for the flag.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref GetKnockoutInfo).I16(ref GroupKey);
}

public sealed class S2C_PullCrossChildKnockoutGroup() : Packet(NetCode_S.PullCrossChildKnockoutGroup);

public sealed class C2S_PullCrossChildKnockoutBattle() : Packet(NetCode_C.PullCrossChildKnockoutBattle)
{
    public int GroupKey;

    public override void Body(Wire w) => w.I16(ref GroupKey);
}

public sealed class S2C_PullCrossChildKnockoutBattle() : Packet(NetCode_S.PullCrossChildKnockoutBattle);

// ---- sent unasked

public sealed class S2C_SnapshotCrossChild() : Packet(NetCode_S.SnapshotCrossChild)
{
    /// <summary>
    /// Cast to a U8 on the wire, so the numeric values of the enum are part of the format.
    /// </summary>
    public CrossChildAccessor.CrossChildStage CurStage;
    public long ExpeditionEndTime;
    public long KnockoutEndTime;

    public override void Body(Wire w) => w.U8(ref CurStage).I64(ref ExpeditionEndTime).I64(ref KnockoutEndTime);
}

public sealed class S2C_SnapshotCrossChildExpedition() : Packet(NetCode_S.SnapshotCrossChildExpedition)
{
    public int ChildReviveNum;
    public int ChildExpeditionTower;
    public CrossChildAccessor.CrossChildStatus ChildStatus;
    public OrderedDictionary<int, ChildTowerData> ChildTeamDic = [];

    /// <summary>
    /// The status travels between the two numbers, although it is declared after them. Entries of
    /// the map are handled by S2C_SnapshotChildTowerTeam.Member, which the knockout snapshot uses
    /// too, so a change to that method affects both messages.
    /// </summary>
    public override void Body(Wire w) =>
        w.U8(ref ChildReviveNum)
            .U8(ref ChildStatus)
            .I16(ref ChildExpeditionTower)
            .Map(ref ChildTeamDic, S2C_SnapshotChildTowerTeam.Member, Repeat.Spoils);
}

public sealed class S2C_SnapshotCrossChildRank() : Packet(NetCode_S.SnapshotCrossChildRank)
{
    /// <summary>
    /// Goes as I16, so a rank above 32767 does not fit.
    /// </summary>
    public int SelfRank;
    public List<CrossPlayerItem> PlayerItems = [];

    /// <summary>
    /// A CrossPlayerItem can be written in more than one way; the lambda picks RankBody, and both
    /// ends must pick the same one or the list is misread.
    /// </summary>
    public override void Body(Wire w) => w.I16(ref SelfRank).Records(ref PlayerItems, (p, w) => p.RankBody(w));
}

public sealed class S2C_SnapshotCrossChildKnockout() : Packet(NetCode_S.SnapshotCrossChildKnockout)
{
    public int KnockoutGradeIndex;
    public int KnockoutBattleNum;
    /// <summary>
    /// The one signed byte among U8 neighbours: it can be below zero and must stay within -128 to
    /// 127. A score of -3 arrives as -3, where a U8 could not hold it.
    /// </summary>
    public int MyKnockoutScore;
    public int MyKnockoutTeam;
    public long KnockoutNextBattleTime;
    public OrderedDictionary<int, ChildTowerData> ChildTeamDic = [];

    /// <summary>
    /// Three U8 and one I8 come before the I64 time, so a widened step among them would shift all
    /// that follows.
    /// </summary>
    public override void Body(Wire w) =>
        w.U8(ref KnockoutGradeIndex)
            .U8(ref KnockoutBattleNum)
            .I8(ref MyKnockoutScore)
            .U8(ref MyKnockoutTeam)
            .I64(ref KnockoutNextBattleTime)
            .Map(ref ChildTeamDic, S2C_SnapshotChildTowerTeam.Member, Repeat.Spoils);
}

public sealed class S2C_SnapshotCrossChildKnockoutGroup() : Packet(NetCode_S.SnapshotCrossChildKnockoutGroup)
{
    public int GroupKey;
    public CrossChildGroup ChildGroup;

    /// <summary>
    /// The key goes ahead of the group so that the receiver knows which group the record belongs
    /// to; the key must fit I16, as in the request.
    /// </summary>
    public override void Body(Wire w) => w.I16(ref GroupKey).Record(ref ChildGroup);
}

public sealed class S2C_SnapshotCrossChildKnockoutBattle() : Packet(NetCode_S.SnapshotCrossChildKnockoutBattle)
{
    /// <summary>
    /// Has the same I16 width as GroupKey in C2S_PullCrossChildKnockoutBattle, so a key that could
    /// be asked for can also be sent back.
    /// </summary>
    public int GroupKey;
    public List<CrossChildBattleItem> ListChildBattleItem = [];

    public override void Body(Wire w) => w.I16(ref GroupKey).Records(ref ListChildBattleItem);
}

public sealed partial class MessageBridge
{
    public IPacket C2S_PullCrossChild() => Pooled<C2S_PullCrossChild>();

    public IPacket C2S_CrossChildStart(bool isRevive)
    {
        var p = Pooled<C2S_CrossChildStart>();
        p.isRevive = isRevive;
        return p;
    }

    public IPacket C2S_CrossChildChange(int pos, int childIdx)
    {
        // The object comes from Pooled, so both fields are set here and do not rest on what it
        // held before.
        var p = Pooled<C2S_CrossChildChange>();
        p.Pos = pos;
        p.ChildIdx = childIdx;
        return p;
    }

    public IPacket C2S_CrossChildEnterPVE() => Pooled<C2S_CrossChildEnterPVE>();

    public IPacket C2S_PullCrossChildRank() => Pooled<C2S_PullCrossChildRank>();

    public IPacket C2S_PullCrossChildKnockoutGroup(int groupKey, bool getKnockoutInfo)
    {
        // The order of the assignments does not matter for the message; Body alone decides that
        // the flag is sent first.
        var p = Pooled<C2S_PullCrossChildKnockoutGroup>();
        p.GroupKey = groupKey;
        p.GetKnockoutInfo = getKnockoutInfo;
        return p;
    }

    public IPacket C2S_PullCrossChildKnockoutBattle(int groupKey)
    {
        var p = Pooled<C2S_PullCrossChildKnockoutBattle>();
        p.GroupKey = groupKey;
        return p;
    }

    /// <summary>
    /// Return type and type argument name the packet class, not this method, since only types are
    /// looked up in those places.
    /// </summary>
    public S2C_PullCrossChild S2C_PullCrossChild(Wire ios) => Read<S2C_PullCrossChild>(ios);

    public S2C_SnapshotCrossChild S2C_SnapshotCrossChild(Wire ios) => Read<S2C_SnapshotCrossChild>(ios);

    public S2C_CrossChildStart S2C_CrossChildStart(Wire ios) => Read<S2C_CrossChildStart>(ios);

    public S2C_CrossChildChange S2C_CrossChildChange(Wire ios) => Read<S2C_CrossChildChange>(ios);

    public S2C_CrossChildEnterPVE S2C_CrossChildEnterPVE(Wire ios) => Read<S2C_CrossChildEnterPVE>(ios);

    public S2C_SnapshotCrossChildExpedition S2C_SnapshotCrossChildExpedition(Wire ios) => Read<S2C_SnapshotCrossChildExpedition>(ios);

    public S2C_PullCrossChildRank S2C_PullCrossChildRank(Wire ios) => Read<S2C_PullCrossChildRank>(ios);

    public S2C_SnapshotCrossChildRank S2C_SnapshotCrossChildRank(Wire ios) => Read<S2C_SnapshotCrossChildRank>(ios);

    public S2C_SnapshotCrossChildKnockout S2C_SnapshotCrossChildKnockout(Wire ios) => Read<S2C_SnapshotCrossChildKnockout>(ios);

    public S2C_PullCrossChildKnockoutGroup S2C_PullCrossChildKnockoutGroup(Wire ios) => Read<S2C_PullCrossChildKnockoutGroup>(ios);

    /// <summary>
    /// The key and the group come back in one message, so a caller reads GroupKey from the result
    /// to match it with its request.
    /// </summary>
    public S2C_SnapshotCrossChildKnockoutGroup S2C_SnapshotCrossChildKnockoutGroup(Wire ios) =>
        Read<S2C_SnapshotCrossChildKnockoutGroup>(ios);

    public S2C_PullCrossChildKnockoutBattle S2C_PullCrossChildKnockoutBattle(Wire ios) => Read<S2C_PullCrossChildKnockoutBattle>(ios);

    public S2C_SnapshotCrossChildKnockoutBattle S2C_SnapshotCrossChildKnockoutBattle(Wire ios) =>
        Read<S2C_SnapshotCrossChildKnockoutBattle>(ios);
}
