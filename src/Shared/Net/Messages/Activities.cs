/*
 * Carries the reward, self-challenge, bought-exp, world boss and festival messages. MessageBridge
 * builds the C2S packets and hands an incoming Wire to Read to get the S2C ones. A packet that has
 * data lists it in a single Body, which serves reading and writing alike because the fields are
 * passed by ref. The order of calls in Body is therefore the wire layout, whatever the order in
 * which the fields are declared. Where a body has optional or tagged parts, a value that has
 * already passed through the Wire decides what follows.
 */
namespace Shared;

public sealed class C2S_GetDailyLoginReward() : Packet(NetCode_C.GetDailyLoginReward);

public sealed class S2C_GetDailyLoginReward() : Packet(NetCode_S.GetDailyLoginReward)
{
    public GoodsDrop[] GoodsList = [];

    public override void Body(Wire w) => w.Records(ref GoodsList);
}

public sealed class C2S_GetBindPhoneReward() : Packet(NetCode_C.GetBindPhoneReward);

public sealed class S2C_GetBindPhoneReward() : Packet(NetCode_S.GetBindPhoneReward)
{
    /// <summary>
    /// Held as an int but sent through I16, so the usable range is that of a signed 16-bit number,
    /// up to 32767.
    /// </summary>
    public int Diamond;

    public override void Body(Wire w) => w.I16(ref Diamond);
}

public sealed class C2S_GetDailySignReward() : Packet(NetCode_C.GetDailySignReward);

public sealed class S2C_GetDailySignReward() : Packet(NetCode_S.GetDailySignReward)
{
    public int Diamond;
    public int Nimbus;

    public override void Body(Wire w)
    {
        w.I16(ref Diamond);
        // The second amount may be missing from the body. Clearing it before the More test means
        // that a body which ends after Diamond gives Nimbus 0, not a value the instance held
        // before. When writing, the field must keep what the sender set, hence the Reading check.
        if (w.Reading)
            Nimbus = 0;
        if (w.More)
            w.I16(ref Nimbus);
    }
}

public sealed class C2S_GetDailyCompensateIncome() : Packet(NetCode_C.GetDailyCompensateIncome)
{
    public bool GetDiamond;

    public override void Body(Wire w) => w.Bool(ref GetDiamond);
}

public sealed class S2C_GetDailyCompensateIncome() : Packet(NetCode_S.GetDailyCompensateIncome)
{
    public GoodsDrop Drop;

    public override void Body(Wire w) => w.Record(ref Drop);
}

public sealed class C2S_GetDistributeDiamond() : Packet(NetCode_C.GetDistributeDiamond);

public sealed class S2C_GetDistributeDiamond() : Packet(NetCode_S.GetDistributeDiamond)
{
    public int Diamond;

    public override void Body(Wire w) => w.I16(ref Diamond);
}

public sealed class C2S_GetChildWorldBossReward() : Packet(NetCode_C.GetChildWorldBossReward);

public sealed class S2C_GetChildWorldBossReward() : Packet(NetCode_S.GetChildWorldBossReward)
{
    public GoodsDrop[] GoodsList = [];

    public override void Body(Wire w) => w.Records(ref GoodsList);
}

public sealed class C2S_ChallengeSelf() : Packet(NetCode_C.ChallengeSelf);

public sealed class S2C_ChallengeSelf() : Packet(NetCode_S.ChallengeSelf)
{
    /// <summary>0 once the last stage is passed.</summary>
    public int Status;
    public GoodsDrop[] GoodsList = [];

    public override void Body(Wire w) => w.U8(ref Status).Records(ref GoodsList);
}

public sealed class C2S_BuyExp() : Packet(NetCode_C.BuyExp);

public sealed class S2C_BuyExp() : Packet(NetCode_S.BuyExp)
{
    public long Exp;

    public override void Body(Wire w) => w.I64(ref Exp);
}

// ---- sent unasked

public sealed class S2C_SnapshotDistributeDiamond() : Packet(NetCode_S.SnapshotDistributeDiamond)
{
    public bool CanGetDiamond;
    public bool GetDistribute;
    public int AccumulateDiamond;
    public long StartGetRewardTime;
    public long EndGetRewardTime;
    public long NextFreshTime;
    public long DistributeDiamond;

    public override void Body(Wire w) =>
        w.Bool(ref CanGetDiamond)
            .Bool(ref GetDistribute)
            .I32(ref AccumulateDiamond)
            .I64(ref StartGetRewardTime)
            .I64(ref EndGetRewardTime)
            .I64(ref NextFreshTime)
            .I64(ref DistributeDiamond);
}

/// <summary>The player's standing in the running festival. Each kind of sub-activity brings fields of its own.</summary>
public sealed class S2C_SnapshotFestivityInfo() : Packet(NetCode_S.SnapshotFestivityInfo)
{
    /// <summary>
    /// Used when writing only: it fixes which sub-activities are sent and in what order. A new kind
    /// needs an entry here and a case in Body; with the entry alone, its tag would go out with no
    /// fields behind it.
    /// </summary>
    static readonly SubFestivity.SubFestivityType[] Kinds =
    [
        SubFestivity.SubFestivityType.DailyLogin,
        SubFestivity.SubFestivityType.SearchMap,
        SubFestivity.SubFestivityType.ChallengeSelf,
    ];

    public int FestivityId;
    public int DailyLoginRewardNum;
    public int SearchMapNum;
    public int ChallengeSelfIndex;
    public int ChallengeSelfEnemyIndex;
    public int ChallengeSelfFailNum;
    public long RefreshTime;
    public bool IsDailyLoginGetReward;

    public override void Body(Wire w)
    {
        // Starts as the 3 entries of Kinds for the writer. When reading, U8 replaces it with the
        // number from the wire, so the loop follows the sender's count.
        var count = Kinds.Length;
        w.I32(ref FestivityId).I64(ref RefreshTime).U8(ref count);
        for (var i = 0; i < count; i++)
        {
            // A reader starts from default and lets the next call fill in the tag. It must not
            // index Kinds, because the sender's count may be larger than this array and its order
            // may differ.
            var kind = w.Reading ? default : Kinds[i];
            w.U8(ref kind);
            // The tag decides which bytes come next: DailyLogin takes a bool and a byte, SearchMap
            // one byte, ChallengeSelf three. The fields of a kind that does not occur in the
            // message are left as they were.
            switch (kind)
            {
                case SubFestivity.SubFestivityType.DailyLogin:
                    w.Bool(ref IsDailyLoginGetReward).U8(ref DailyLoginRewardNum);
                    break;
                case SubFestivity.SubFestivityType.SearchMap:
                    w.U8(ref SearchMapNum);
                    break;
                case SubFestivity.SubFestivityType.ChallengeSelf:
                    w.U8(ref ChallengeSelfIndex).U8(ref ChallengeSelfEnemyIndex).U8(ref ChallengeSelfFailNum);
                    break;
            }
        }
    }
}

public sealed class S2C_SnapshotWorldBossInfo() : Packet(NetCode_S.SnapshotWorldBossInfo)
{
    public bool HaveSelfInfo;
    public int ChildWorldBossDamageOnce;
    public int BossRewardNum;
    public long ChildWorldBossDamageAll;
    public long CurBossSufferDamage;
    public OrderedDictionary<RankType, WorldBossDamgeRankItem> rankItems = [];
    public List<int> DeadChildList = [];

    public override void Body(Wire w)
    {
        w.Bool(ref HaveSelfInfo)
            .I32(ref ChildWorldBossDamageOnce)
            .I64(ref ChildWorldBossDamageAll)
            .I64(ref CurBossSufferDamage)
            .Map(
                ref rankItems,
                (Wire w, ref RankType type, ref WorldBossDamgeRankItem item) =>
                {
                    // The key has no place of its own on the wire. It is taken from the item, so
                    // this line has to follow Record, which fills the item when reading. An item's
                    // rankType must therefore match the key it is stored under.
                    w.Record(ref item);
                    type = item.rankType;
                },
                Repeat.Spoils
            );
        // The flag was handled first, so it is known here in both directions. When it is false the
        // body ends with the map, and BossRewardNum and DeadChildList keep their earlier contents.
        if (HaveSelfInfo)
            w.U8(ref BossRewardNum).Ints(ref DeadChildList);
    }
}

public sealed class S2C_SnapshotChallengeSelf() : Packet(NetCode_S.SnapshotChallengeSelf)
{
    public int ChallengeSelfIndex;
    public int ChallengeSelfEnemyIndex;
    public int ChallengeSelfFailNum;

    /// <summary>
    /// The same three bytes, in the same order, as the ChallengeSelf case of
    /// S2C_SnapshotFestivityInfo, but without a tag in front.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref ChallengeSelfIndex).U8(ref ChallengeSelfEnemyIndex).U8(ref ChallengeSelfFailNum);
}

public sealed partial class MessageBridge
{
    /// <summary>
    /// Methods of the bridge bear the names of the packet types. Inside the angle brackets only a
    /// type can be meant, so the name there refers to the packet and not to this method.
    /// </summary>
    public IPacket C2S_GetDailyLoginReward() => Pooled<C2S_GetDailyLoginReward>();

    public IPacket C2S_GetBindPhoneReward() => Pooled<C2S_GetBindPhoneReward>();

    public IPacket C2S_GetDailySignReward() => Pooled<C2S_GetDailySignReward>();

    public IPacket C2S_GetDailyCompensateIncome(bool getDiamond)
    {
        var p = Pooled<C2S_GetDailyCompensateIncome>();
        // Set on each call, since a packet taken from a pool may have been used before.
        p.GetDiamond = getDiamond;
        return p;
    }

    public IPacket C2S_GetDistributeDiamond() => Pooled<C2S_GetDistributeDiamond>();

    public IPacket C2S_GetChildWorldBossReward() => Pooled<C2S_GetChildWorldBossReward>();

    public IPacket C2S_ChallengeSelf() => Pooled<C2S_ChallengeSelf>();

    public IPacket C2S_BuyExp() => Pooled<C2S_BuyExp>();

    public S2C_GetDailyLoginReward S2C_GetDailyLoginReward(Wire ios) => Read<S2C_GetDailyLoginReward>(ios);

    public S2C_GetBindPhoneReward S2C_GetBindPhoneReward(Wire ios) => Read<S2C_GetBindPhoneReward>(ios);

    public S2C_GetDailySignReward S2C_GetDailySignReward(Wire ios) => Read<S2C_GetDailySignReward>(ios);

    public S2C_GetDailyCompensateIncome S2C_GetDailyCompensateIncome(Wire ios) => Read<S2C_GetDailyCompensateIncome>(ios);

    public S2C_GetDistributeDiamond S2C_GetDistributeDiamond(Wire ios) => Read<S2C_GetDistributeDiamond>(ios);

    public S2C_SnapshotDistributeDiamond S2C_SnapshotDistributeDiamond(Wire ios) => Read<S2C_SnapshotDistributeDiamond>(ios);

    public S2C_SnapshotFestivityInfo S2C_SnapshotFestivityInfo(Wire ios) => Read<S2C_SnapshotFestivityInfo>(ios);

    public S2C_GetChildWorldBossReward S2C_GetChildWorldBossReward(Wire ios) => Read<S2C_GetChildWorldBossReward>(ios);

    public S2C_SnapshotWorldBossInfo S2C_SnapshotWorldBossInfo(Wire ios) => Read<S2C_SnapshotWorldBossInfo>(ios);

    public S2C_ChallengeSelf S2C_ChallengeSelf(Wire ios) => Read<S2C_ChallengeSelf>(ios);

    public S2C_SnapshotChallengeSelf S2C_SnapshotChallengeSelf(Wire ios) => Read<S2C_SnapshotChallengeSelf>(ios);

    public S2C_BuyExp S2C_BuyExp(Wire ios) => Read<S2C_BuyExp>(ios);
}
