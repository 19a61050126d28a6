namespace Shared;

public sealed class C2S_EnterPVE() : Packet(NetCode_C.EnterPVE)
{
    public int EnemyIdx;

    /// <summary>What the scene needs besides: a child that fights, or a second opponent.</summary>
    public int AttachIdx;
    public BattleType BattleType;
    public PVESceneType SceneType;

    public override void Body(Wire w) => w.I32(ref EnemyIdx).U8(ref BattleType).U8(ref SceneType).I32(ref AttachIdx);
}

/// <summary>The head of a battle, or of the next match of a series.</summary>
public sealed class S2C_EnterPVE() : Packet(NetCode_S.EnterPVE)
{
    public BattleRecordStr BattleStr;

    public override void Body(Wire w) => w.Record(ref BattleStr, (r, w) => r.Body(w, BattleRecordStr.RecordType.ConstainStart));
}

/// <summary>
/// The spells in the order that the player chose. Nothing on the wire counts
/// them: whoever reads them stops at the zeros that fill up a frame.
/// </summary>
public sealed class C2S_BattleHand() : Packet(NetCode_C.BattleHand)
{
    public int[] SpellList = [];

    public override void Body(Wire w)
    {
        if (w is WireReader frame)
            SpellList = new int[frame.Left / 4];
        for (var i = 0; i < SpellList.Length; i++)
            w.I32(ref SpellList[i]);
        if (w.Reading)
            SpellList = [.. SpellList.TakeWhile(id => id != 0)];
    }
}

/// <summary>The next actions of a battle.</summary>
public sealed class S2C_BattleLog() : Packet(NetCode_S.BattleLog)
{
    public BattleRecordStr Record;

    public override void Body(Wire w) => w.Record(ref Record, (r, w) => r.Body(w, BattleRecordStr.RecordType.OnlyAction));
}

public sealed class C2S_ReplayBattle() : Packet(NetCode_C.ReplayBattle)
{
    /// <summary>To be played, else to be saved.</summary>
    public bool needEnter;
    public bool isCross;
    public int battleIdx;

    public override void Body(Wire w) => w.Bool(ref needEnter).Bool(ref isCross).I32(ref battleIdx);
}

/// <summary>A stored report, whole or the next piece of it.</summary>
public sealed class S2C_ReplayBattle() : Packet(NetCode_S.ReplayBattle)
{
    /// <summary>As it was asked for.</summary>
    public bool NeedEnter;
    public bool IsByteSplit;
    public bool IsByteEnd;
    public int BattleIdx;
    public byte[] BattleReportBytes = [];

    public override void Body(Wire w) =>
        w.Bool(ref NeedEnter)
            .Bool(ref IsByteSplit)
            .Bool(ref IsByteEnd)
            .I32(ref BattleIdx)
            .Bytes(ref BattleReportBytes, w is WireReader frame ? frame.Left : BattleReportBytes.Length);
}

// ---- sent unasked

/// <summary>The result of a match.</summary>
public sealed class S2C_BattleReport() : Packet(NetCode_S.BattleReport)
{
    public BattleRecordStr Record;

    public override void Body(Wire w) => w.Record(ref Record, (r, w) => r.Body(w, BattleRecordStr.RecordType.ContainEnd));
}

/// <summary>A record to keep under its key. Without a key there is none.</summary>
public sealed class S2C_SnapshotBattleRecord() : Packet(NetCode_S.SnapshotBattleRecord)
{
    public string BattleRecordKey = "";
    public BattleRecordStr RecordStr;

    public override void Body(Wire w)
    {
        if (w.Reading)
        {
            BattleRecordKey = "";
            RecordStr = new();
        }
        if (w.More)
            w.Str(ref BattleRecordKey).Record(ref RecordStr, (r, w) => r.Body(w, BattleRecordStr.RecordType.ConstainStart));
    }
}

public sealed partial class MessageBridge
{
    public IPacket C2S_EnterPVE(BattleType battleType, int enemyIdx, PVESceneType sceneType, int attachId)
    {
        var p = Pooled<C2S_EnterPVE>();
        p.BattleType = battleType;
        p.EnemyIdx = enemyIdx;
        p.SceneType = sceneType;
        p.AttachIdx = attachId;
        return p;
    }

    public IPacket C2S_BattleHand(int[] spells)
    {
        var p = Pooled<C2S_BattleHand>();
        p.SpellList = spells;
        return p;
    }

    public IPacket C2S_ReplayBattle(bool needEnter, int battleIdx, bool isCross)
    {
        var p = Pooled<C2S_ReplayBattle>();
        p.needEnter = needEnter;
        p.battleIdx = battleIdx;
        p.isCross = isCross;
        return p;
    }

    public S2C_EnterPVE S2C_EnterPVE(Wire ios) => Read<S2C_EnterPVE>(ios);

    public S2C_BattleLog S2C_BattleLog(Wire ios) => Read<S2C_BattleLog>(ios);

    public S2C_BattleReport S2C_BattleReport(Wire ios) => Read<S2C_BattleReport>(ios);

    public S2C_ReplayBattle S2C_ReplayBattle(Wire ios) => Read<S2C_ReplayBattle>(ios);

    public S2C_SnapshotBattleRecord S2C_SnapshotBattleRecord(Wire ios) => Read<S2C_SnapshotBattleRecord>(ios);
}
