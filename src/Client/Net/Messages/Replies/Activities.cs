/*
 * Defines the server's replies about rewards, the festival and the world boss. Body names the
 * fields in wire order, and that order is the message format. Most layouts are fixed, but three
 * depend on the message itself: the sign-in reward may end early, the festival carries a counted
 * list of tagged blocks, and the boss state has a tail that a flag switches on.
 */
namespace Client;

public sealed class S2C_GetDailyLoginReward() : Packet(NetCode_S.GetDailyLoginReward)
{
    public GoodsDrop[] GoodsList = [];
    public override void Body(Wire w) => w.Records(ref GoodsList);
}

public sealed class S2C_GetBindPhoneReward() : Packet(NetCode_S.GetBindPhoneReward)
{
    public int Diamond;
    public override void Body(Wire w) => w.I16(ref Diamond);
}

public sealed class S2C_GetDailySignReward() : Packet(NetCode_S.GetDailySignReward)
{
    public int Diamond, Nimbus;

    public override void Body(Wire w)
    {
        w.I16(ref Diamond);
        if (w.Reading) Nimbus = 0;
        // Nimbus is optional and is recognised by there being bytes left, so it has to stay last.
        // A message that ends after Diamond gives 0.
        if (w.More) w.I16(ref Nimbus);
    }
}

public sealed class S2C_GetDailyCompensateIncome() : Packet(NetCode_S.GetDailyCompensateIncome)
{
    public GoodsDrop Drop;
    public override void Body(Wire w) => w.Record(ref Drop);
}

public sealed class S2C_GetDistributeDiamond() : Packet(NetCode_S.GetDistributeDiamond)
{
    public int Diamond;
    public override void Body(Wire w) => w.I16(ref Diamond);
}

public sealed class S2C_SnapshotDistributeDiamond() : Packet(NetCode_S.SnapshotDistributeDiamond)
{
    public bool CanGetDiamond, GetDistribute;
    public int AccumulateDiamond;
    public long StartGetRewardTime, EndGetRewardTime, NextFreshTime, DistributeDiamond;
    /// <summary>
    /// Four 64-bit values follow one another, so a swapped pair would go unnoticed by the compiler
    /// and by the length of the message.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref CanGetDiamond).Bool(ref GetDistribute).I32(ref AccumulateDiamond).I64(ref StartGetRewardTime)
        .I64(ref EndGetRewardTime).I64(ref NextFreshTime).I64(ref DistributeDiamond);
}

/// <summary>The player's standing in the running festival. Each kind of sub-activity brings fields of its own.</summary>
public sealed class S2C_SnapshotFestivityInfo() : Packet(NetCode_S.SnapshotFestivityInfo)
{
    /// <summary>
    /// The blocks that are written, in this order. Reading goes by the tags in the message instead,
    /// so there the order is free.
    /// </summary>
    static readonly SubFestivity.SubFestivityType[] Kinds =
        [SubFestivity.SubFestivityType.DailyLogin, SubFestivity.SubFestivityType.SearchMap, SubFestivity.SubFestivityType.ChallengeSelf];

    public int FestivityId, DailyLoginRewardNum, SearchMapNum, ChallengeSelfIndex, ChallengeSelfEnemyIndex, ChallengeSelfFailNum;
    public long RefreshTime;
    public bool IsDailyLoginGetReward;

    public override void Body(Wire w)
    {
        var count = Kinds.Length;
        w.I32(ref FestivityId).I64(ref RefreshTime).U8(ref count);
        for (var i = 0; i < count; i++)
        {
            // When reading, Kinds is not indexed, because the count comes from the message and may
            // differ from its length.
            var kind = w.Reading ? default : Kinds[i];
            w.U8(ref kind);
            // A kind without a case consumes nothing beyond its tag, and its fields would be taken
            // for the next tag. A new kind therefore needs a case here as well as an entry in
            // Kinds.
            switch (kind)
            {
                case SubFestivity.SubFestivityType.DailyLogin: w.Bool(ref IsDailyLoginGetReward).U8(ref DailyLoginRewardNum); break;
                case SubFestivity.SubFestivityType.SearchMap: w.U8(ref SearchMapNum); break;
                case SubFestivity.SubFestivityType.ChallengeSelf:
                    w.U8(ref ChallengeSelfIndex).U8(ref ChallengeSelfEnemyIndex).U8(ref ChallengeSelfFailNum);
                    break;
            }
        }
    }
}

public sealed class S2C_GetChildWorldBossReward() : Packet(NetCode_S.GetChildWorldBossReward)
{
    public GoodsDrop[] GoodsList = [];
    public override void Body(Wire w) => w.Records(ref GoodsList);
}

public sealed class S2C_SnapshotWorldBossInfo() : Packet(NetCode_S.SnapshotWorldBossInfo)
{
    public bool HaveSelfInfo;
    public int ChildWorldBossDamageOnce, BossRewardNum;
    public long ChildWorldBossDamageAll, CurBossSufferDamage;
    public OrderedDictionary<RankType, WorldBossDamgeRankItem> rankItems = [];
    public List<int> DeadChildList = [];

    public override void Body(Wire w)
    {
        w.Bool(ref HaveSelfInfo).I32(ref ChildWorldBossDamageOnce).I64(ref ChildWorldBossDamageAll).I64(ref CurBossSufferDamage)
            .Map(ref rankItems, (Wire w, ref RankType type, ref WorldBossDamgeRankItem item) =>
            {
                // The key is not sent separately: it is taken from the item, which is why the
                // record has to be read first.
                w.Record(ref item);
                type = item.rankType;
            }, Repeat.Spoils);
        // HaveSelfInfo was read at the start of the body and decides whether these two follow.
        // Without them a fresh packet keeps 0 and an empty list.
        if (HaveSelfInfo) w.U8(ref BossRewardNum).Ints(ref DeadChildList);
    }
}
