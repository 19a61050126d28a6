/*
 * Defines the server's replies for the world creator and for the sage contests tied to it. Simple
 * values are laid out directly in Body, while larger state is handed to Wire as a record, so the
 * layout of an accessor is kept with its own type. Replies without a Body override, such as those
 * for new land or a deleted building, say what happened through their code alone.
 */
namespace Client;

public sealed class S2C_PullWorldCreator() : Packet(NetCode_S.PullWorldCreator)
{
    public bool IsFirstOpen;
    public override void Body(Wire w) => w.Bool(ref IsFirstOpen);
}

public sealed class S2C_SnapshotWorldCreator() : Packet(NetCode_S.SnapshotWorldCreator)
{
    public WorldCreatorAccessor WorldCreatorAccessor = new();
    public override void Body(Wire w) => w.Record(ref WorldCreatorAccessor);
}

public sealed class S2C_WorldCreatorExchange() : Packet(NetCode_S.WorldCreatorExchange)
{
    public CreateResourceEnum CreateResourceEnum;
    public int Num;
    /// <summary>
    /// The enum travels as one byte and so depends on its numeric values; Num has the full four
    /// bytes.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref CreateResourceEnum).I32(ref Num);
}

public sealed class S2C_WorldCreatorNewLand() : Packet(NetCode_S.WorldCreatorNewLand);
public sealed class S2C_WorldCreatorNewBuilding() : Packet(NetCode_S.WorldCreatorNewBuilding);
public sealed class S2C_WorldCreatorBuildingLevelUp() : Packet(NetCode_S.WorldCreatorBuildingLevelUp);
public sealed class S2C_WorldCreatorDelete() : Packet(NetCode_S.WorldCreatorDelete);

public sealed class S2C_CreatorSageReward() : Packet(NetCode_S.CreatorSageReward)
{
    public int SagePoint;
    /// <summary>
    /// SagePoint takes two bytes here but four in S2C_CrossSageReward, so the two layouts cannot be
    /// shared.
    /// </summary>
    public override void Body(Wire w) => w.I16(ref SagePoint);
}

public sealed class S2C_CreatorSageLevelReward() : Packet(NetCode_S.CreatorSageLevelReward)
{
    public GoodsDrop[] Drops = [];
    public override void Body(Wire w) => w.Records(ref Drops);
}

public sealed class S2C_PullSagePointRank() : Packet(NetCode_S.PullSagePointRank)
{
    public int SelfRank;
    public List<WorldCreatorRankItem> RankItems = [];
    /// <summary>
    /// The row layout comes from WorldCreatorRankItem.SagePointBody; a change to what a rank row
    /// carries belongs there, not here.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref SelfRank).Records(ref RankItems, (p, w) => p.SagePointBody(w));
}

public sealed class S2C_PullCrossSageInfo() : Packet(NetCode_S.PullCrossSageInfo);

public sealed class S2C_SnapshotCrossSage() : Packet(NetCode_S.SnapshotCrossSage)
{
    /// <summary>
    /// Has no initial value, unlike WorldCreatorAccessor above, so it holds its type's default
    /// until something assigns it or Body reads it.
    /// </summary>
    public SageBossAccessor SageBossAccessor;
    public override void Body(Wire w) => w.Record(ref SageBossAccessor);
}

public sealed class S2C_SnapshotCrossSafeSelf() : Packet(NetCode_S.SnapshotCrossSageSelf)
{
    public int SageBossRewardIndex, SageBossChallengeNum, SageBossChallengeBuy;
    /// <summary>
    /// One byte for the reward index and two for each challenge number, five bytes in all.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref SageBossRewardIndex).I16(ref SageBossChallengeNum).I16(ref SageBossChallengeBuy);
}

public sealed class S2C_EnterCrossSagePVE() : Packet(NetCode_S.EnterCrossSagePVE)
{
    public int Damage;
    public GoodsDrop[] Drops = [];
    public override void Body(Wire w) => w.I32(ref Damage).Records(ref Drops);
}

public sealed class S2C_CrossSageReward() : Packet(NetCode_S.CrossSageReward)
{
    public bool HaveMvp;
    public int SagePoint;
    public GoodsDrop[] Drops = [];
    public override void Body(Wire w) => w.Bool(ref HaveMvp).I32(ref SagePoint).Records(ref Drops);
}

public sealed class S2C_CrossSageBuyChallenge() : Packet(NetCode_S.CrossSageBuyChallenge);
