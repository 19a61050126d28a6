/*
 * Describes the battle and endless replies as packets, each with its code and, where it has
 * content, a Body that hands its fields by ref to a Wire. The same Body serves reading and
 * writing, so the order of its calls is the wire order in both directions. The battle messages
 * share BattleRecordStr and choose its layout by the record type they pass on.
 */
namespace Client;

/// <summary>The head of a battle, or of the next match of a series.</summary>
public sealed class S2C_EnterPVE() : Packet(NetCode_S.EnterPVE)
{
    public BattleRecordStr BattleStr;
    public override void Body(Wire w) => w.Record(ref BattleStr, (r, w) => r.Body(w, BattleRecordStr.RecordType.ConstainStart));
}

/// <summary>The next actions of a battle.</summary>
public sealed class S2C_BattleLog() : Packet(NetCode_S.BattleLog)
{
    public BattleRecordStr Record;
    public override void Body(Wire w) => w.Record(ref Record, (r, w) => r.Body(w, BattleRecordStr.RecordType.OnlyAction));
}

/// <summary>The result of a match.</summary>
public sealed class S2C_BattleReport() : Packet(NetCode_S.BattleReport)
{
    public BattleRecordStr Record;
    public override void Body(Wire w) => w.Record(ref Record, (r, w) => r.Body(w, BattleRecordStr.RecordType.ContainEnd));
}

/// <summary>A stored report, whole or the next piece of it.</summary>
public sealed class S2C_ReplayBattle() : Packet(NetCode_S.ReplayBattle)
{
    public bool NeedEnter, IsByteSplit, IsByteEnd;
    public int BattleIdx;
    public byte[] BattleReportBytes = [];

    /// <summary>
    /// The report bytes have no length of their own on the wire: a reader takes the whole rest of
    /// the frame, so they must stay last. The length is worked out after the four earlier fields
    /// have passed, so with 100 bytes left after BattleIdx the array gets 100.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref NeedEnter).Bool(ref IsByteSplit).Bool(ref IsByteEnd).I32(ref BattleIdx)
        .Bytes(ref BattleReportBytes, w is WireReader frame ? frame.Rest.Length : BattleReportBytes.Length);
}

/// <summary>A record to keep under its key. Without a key there is none.</summary>
public sealed class S2C_SnapshotBattleRecord() : Packet(NetCode_S.SnapshotBattleRecord)
{
    public string BattleRecordKey = "";
    public BattleRecordStr RecordStr;

    public override void Body(Wire w)
    {
        // Reset before the check below, so a message that ends at once leaves a fresh record and
        // not one from an earlier read.
        if (w.Reading) (BattleRecordKey, RecordStr) = ("", new());
        if (w.More) w.Str(ref BattleRecordKey).Record(ref RecordStr, (r, w) => r.Body(w, BattleRecordStr.RecordType.ConstainStart));
    }
}

public sealed class S2C_PullEndlessInfo() : Packet(NetCode_S.PullEndlessInfo);

public sealed class S2C_EndlessChallenge() : Packet(NetCode_S.EndlessChallenge)
{
    public bool IsFail;
    public GoodsDrop[] Drops = [];
    public override void Body(Wire w) => w.Bool(ref IsFail).Records(ref Drops);
}

public sealed class S2C_SnapshotEndless() : Packet(NetCode_S.SnapshotEndless)
{
    public long NextFreshTime;
    public OrderedDictionary<int, EndlessItem> EndlessDic = [];
    public override void Body(Wire w) => w.I64(ref NextFreshTime)
        .Map(ref EndlessDic, (Wire w, ref int road, ref EndlessItem item) => w.I32(ref road).Record(ref item), Repeat.Spoils);
}

public sealed class S2C_PullEndlessRank() : Packet(NetCode_S.PullEndlessRank);

public sealed class S2C_SnapshotEndlessRank() : Packet(NetCode_S.SnapshotEndlessRank)
{
    public int RoadIdx;
    public EndlessSelfRank SelfRankInfo;
    public List<CrossPlayerItem> RankList = [];
    /// <summary>
    /// The ranked players use the EndlessRankBody layout, the player's own rank the default layout
    /// of its type.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref RoadIdx).Record(ref SelfRankInfo).Records(ref RankList, (p, w) => p.EndlessRankBody(w));
}
