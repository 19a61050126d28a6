/*
 * Makes the requests for the cross child contest, from starting and changing the line-up to ranks
 * and knockout groups, and reads its messages. Every method stands alone: a packet is taken from
 * Pooled, filled and returned, or a Wire is given to Read. Knockout requests are addressed by a
 * group key that the caller has to supply each time, as none is remembered here.
 */
namespace Client;

public sealed partial class MessageBridge
{
    public IPacket C2S_PullCrossChild() => Pooled<C2S_PullCrossChild>();
    /// <summary>
    /// The packet member is isRevive with a small first letter, unlike Pos or ChildIdx in the next
    /// request.
    /// </summary>
    public IPacket C2S_CrossChildStart(bool isRevive) { var p = Pooled<C2S_CrossChildStart>(); p.isRevive = isRevive; return p; }
    /// <summary>
    /// Position first, then child: (0, 5) puts 5 in ChildIdx and 0 in Pos. Zero gets no special
    /// treatment here.
    /// </summary>
    public IPacket C2S_CrossChildChange(int pos, int childIdx) { var p = Pooled<C2S_CrossChildChange>(); p.Pos = pos; p.ChildIdx = childIdx; return p; }
    public IPacket C2S_CrossChildEnterPVE() => Pooled<C2S_CrossChildEnterPVE>();
    public IPacket C2S_PullCrossChildRank() => Pooled<C2S_PullCrossChildRank>();

    /// <summary>
    /// getKnockoutInfo is sent explicitly even when false, so an instance from Pooled cannot pass
    /// on an older value of that field.
    /// </summary>
    public IPacket C2S_PullCrossChildKnockoutGroup(int groupKey, bool getKnockoutInfo)
    {
        var p = Pooled<C2S_PullCrossChildKnockoutGroup>();
        (p.GroupKey, p.GetKnockoutInfo) = (groupKey, getKnockoutInfo);
        return p;
    }

    /// <summary>
    /// Needs the group key alone; there is no flag and no index to pick out a single battle within
    /// the group.
    /// </summary>
    public IPacket C2S_PullCrossChildKnockoutBattle(int groupKey) { var p = Pooled<C2S_PullCrossChildKnockoutBattle>(); p.GroupKey = groupKey; return p; }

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
    public S2C_SnapshotCrossChildKnockoutGroup S2C_SnapshotCrossChildKnockoutGroup(Wire ios) => Read<S2C_SnapshotCrossChildKnockoutGroup>(ios);
    public S2C_PullCrossChildKnockoutBattle S2C_PullCrossChildKnockoutBattle(Wire ios) => Read<S2C_PullCrossChildKnockoutBattle>(ios);
    public S2C_SnapshotCrossChildKnockoutBattle S2C_SnapshotCrossChildKnockoutBattle(Wire ios) => Read<S2C_SnapshotCrossChildKnockoutBattle>(ios);
}
