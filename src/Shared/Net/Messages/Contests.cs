/*
 * Defines the messages for two contests, the endless roads and the PVP activity: the requests a
 * client makes, the server's replies, and the snapshots that carry most of the state. Several
 * replies are bare message codes, while the road entries, ranks and arena opponent travel in the
 * snapshot classes. Body reads or writes through the same ordered Wire calls, so that order is the
 * format. The MessageBridge part builds requests from Pooled and parses server messages through
 * Read.
 */
namespace Shared;

public sealed class C2S_PullEndlessInfo() : Packet(NetCode_C.PullEndlessInfo);

public sealed class S2C_PullEndlessInfo() : Packet(NetCode_S.PullEndlessInfo);

public sealed class C2S_EndlessChallenge() : Packet(NetCode_C.EndlessChallenge)
{
    public int RoadIdx;

    public override void Body(Wire w) => w.I32(ref RoadIdx);
}

public sealed class S2C_EndlessChallenge() : Packet(NetCode_S.EndlessChallenge)
{
    public bool IsFail;
    public GoodsDrop[] Drops = [];

    /// <summary>
    /// Drops is sent even when IsFail is true; it starts empty, so a failed challenge with no drops
    /// needs only the flag set.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref IsFail).Records(ref Drops);
}

public sealed class C2S_PullEndlessRank() : Packet(NetCode_C.PullEndlessRank)
{
    public int RoadIdx;

    public override void Body(Wire w) => w.I32(ref RoadIdx);
}

/// <summary>
/// Carries no ranking itself; the rows for a road are in S2C_SnapshotEndlessRank, which repeats
/// RoadIdx so that they can be matched to the road asked for.
/// </summary>
public sealed class S2C_PullEndlessRank() : Packet(NetCode_S.PullEndlessRank);

public sealed class C2S_FreshPVPPlyer() : Packet(NetCode_C.FreshPVPPlyer);

public sealed class S2C_FreshPVPPlayer() : Packet(NetCode_S.FreshPVPPlayer);

public sealed class C2S_GetPVPActivityReaward() : Packet(NetCode_C.GetPVPActivityReaward);

public sealed class S2C_GetPVPActivityReward() : Packet(NetCode_S.GetPVPActivityReward)
{
    public GoodsDrop[] TranslateList = [];

    public override void Body(Wire w) => w.Records(ref TranslateList);
}

// ---- sent unasked

public sealed class S2C_SnapshotEndless() : Packet(NetCode_S.SnapshotEndless)
{
    public long NextFreshTime;
    public OrderedDictionary<int, EndlessItem> EndlessDic = [];

    /// <summary>
    /// Each entry is the road as a 32-bit key followed by its item record. The key is written on
    /// its own here, unlike in S2C_SnapshotChildData, where it is taken from the record.
    /// </summary>
    public override void Body(Wire w) =>
        w.I64(ref NextFreshTime)
            .Map(ref EndlessDic, (Wire w, ref int road, ref EndlessItem item) => w.I32(ref road).Record(ref item), Repeat.Spoils);
}

public sealed class S2C_SnapshotEndlessRank() : Packet(NetCode_S.SnapshotEndlessRank)
{
    public int RoadIdx;
    public EndlessSelfRank SelfRankInfo;
    public List<CrossPlayerItem> RankList = [];

    /// <summary>
    /// The player's own rank is one record in its default layout, then come the rows, written with
    /// EndlessRankBody. Reading the rows with another layout of CrossPlayerItem would misplace
    /// everything after the first difference.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref RoadIdx).Record(ref SelfRankInfo).Records(ref RankList, (p, w) => p.EndlessRankBody(w));
}

/// <summary>The arena: the opponent of the moment and what is left of the day.</summary>
public sealed class S2C_SnaphotPVPActivity() : Packet(NetCode_S.SnaphotPVPActivity)
{
    public Hero.Sex PlayerSex;
    public Sect.SectType PlayerSect;
    public int WeaponQuality;
    public int PlayerLevel;
    public int IconIdx;
    public int PlayerId;
    public int ChallangeNum;
    public int WinNum;
    public int FreshNum;
    public string PlayerName = "";
    public bool IsGotAward;
    public long NextFreshTime;

    /// <summary>
    /// Most counters are ints in memory but one byte on the wire, so they must stay within 0 to
    /// 255; PlayerLevel has 16 signed bits, which end at 32767. PlayerName is declared after the
    /// counters but sent before them, so follow this chain rather than the field order.
    /// </summary>
    public override void Body(Wire w) =>
        w.U8(ref PlayerSex)
            .U8(ref PlayerSect)
            .U8(ref WeaponQuality)
            .I16(ref PlayerLevel)
            .I32(ref IconIdx)
            .I32(ref PlayerId)
            .Str(ref PlayerName)
            .U8(ref ChallangeNum)
            .U8(ref WinNum)
            .U8(ref FreshNum)
            .Bool(ref IsGotAward)
            .I64(ref NextFreshTime);
}

public sealed partial class MessageBridge
{
    public IPacket C2S_PullEndlessInfo() => Pooled<C2S_PullEndlessInfo>();

    /// <summary>
    /// The same road index serves C2S_PullEndlessRank, but the two requests differ in message code,
    /// so they are not interchangeable.
    /// </summary>
    public IPacket C2S_EndlessChallenge(int roadIdx)
    {
        var p = Pooled<C2S_EndlessChallenge>();
        p.RoadIdx = roadIdx;
        return p;
    }

    public IPacket C2S_PullEndlessRank(int roadIdx)
    {
        var p = Pooled<C2S_PullEndlessRank>();
        p.RoadIdx = roadIdx;
        return p;
    }

    public IPacket C2S_FreshPVPPlyer() => Pooled<C2S_FreshPVPPlyer>();

    public IPacket C2S_GetPVPActivityReaward() => Pooled<C2S_GetPVPActivityReaward>();

    public S2C_PullEndlessInfo S2C_PullEndlessInfo(Wire ios) => Read<S2C_PullEndlessInfo>(ios);

    public S2C_EndlessChallenge S2C_EndlessChallenge(Wire ios) => Read<S2C_EndlessChallenge>(ios);

    public S2C_SnapshotEndless S2C_SnapshotEndless(Wire ios) => Read<S2C_SnapshotEndless>(ios);

    public S2C_PullEndlessRank S2C_PullEndlessRank(Wire ios) => Read<S2C_PullEndlessRank>(ios);

    public S2C_SnapshotEndlessRank S2C_SnapshotEndlessRank(Wire ios) => Read<S2C_SnapshotEndlessRank>(ios);

    /// <summary>
    /// The spelling of the type and of its message code must match here and in the class; renaming
    /// one alone breaks the build.
    /// </summary>
    public S2C_SnaphotPVPActivity S2C_SnaphotPVPActivity(Wire ios) => Read<S2C_SnaphotPVPActivity>(ios);

    public S2C_FreshPVPPlayer S2C_FreshPVPPlayer(Wire ios) => Read<S2C_FreshPVPPlayer>(ios);

    public S2C_GetPVPActivityReward S2C_GetPVPActivityReward(Wire ios) => Read<S2C_GetPVPActivityReward>(ios);
}
