namespace Shared;

public sealed class C2S_EnterResMap() : Packet(NetCode_C.EnterResMap)
{
    public bool UseDiamond;
    public int MapId;

    public override void Body(Wire w) => w.Bool(ref UseDiamond).I32(ref MapId);
}

public sealed class S2C_EnterResMap() : Packet(NetCode_S.EnterResMap);

public sealed class C2S_ResMapDice() : Packet(NetCode_C.ResMapDice)
{
    public bool useDiamond;

    public override void Body(Wire w) => w.Bool(ref useDiamond);
}

public sealed class S2C_ResMapDice() : Packet(NetCode_S.ResMapDice)
{
    public int DiceNum;
    public GoodsDrop[] GoodsList = [];

    public override void Body(Wire w) => w.U8(ref DiceNum).Records(ref GoodsList);
}

public sealed class C2S_ResMapEnd() : Packet(NetCode_C.ResMapEnd);

public sealed class S2C_ResMapEnd() : Packet(NetCode_S.ResMapEnd)
{
    public bool IsSuccess;

    public override void Body(Wire w) => w.Bool(ref IsSuccess);
}

public sealed class C2S_PVPResMapEnterPVE() : Packet(NetCode_C.PVPResMapEnterPVE)
{
    public bool UseDiamond;

    public override void Body(Wire w) => w.Bool(ref UseDiamond);
}

public sealed class S2C_PVPResMapEnterPVE() : Packet(NetCode_S.PVPResMapEnterPVE)
{
    public bool Result;
    public GoodsDrop[] GoodsList = [];

    public override void Body(Wire w) => w.Bool(ref Result).Records(ref GoodsList);
}

/// <summary>How a visit to the contested holy lands ended.</summary>
public enum PVPResEndType
{
    Success,
    TimeOver,

    /// <summary>It belonged to a contest that is over, so it earned nothing.</summary>
    Obsolete,
}

public sealed class C2S_PVPResMapEnd() : Packet(NetCode_C.PVPResMapEnd);

public sealed class S2C_PVPResMapEnd() : Packet(NetCode_S.PVPResMapEnd)
{
    public PVPResEndType EndType;
    public int GetPoint;
    public int SectPoint;
    public GoodsDrop[] GoodsList = [];

    public override void Body(Wire w) => w.U8(ref EndType).I16(ref GetPoint).I16(ref SectPoint).Records(ref GoodsList);
}

public sealed class C2S_PVPResMapSectReward() : Packet(NetCode_C.PVPResMapSectReward);

public sealed class S2C_PVPResMapSectReward() : Packet(NetCode_S.PVPResMapSectReward)
{
    public GoodsDrop[] GoodsList = [];

    public override void Body(Wire w) => w.Records(ref GoodsList);
}

public sealed class C2S_ResMapExit() : Packet(NetCode_C.ResMapExit)
{
    public int Idx;

    public override void Body(Wire w) => w.I32(ref Idx);
}

// ---- sent unasked

public sealed class S2C_SnapshotResMapInfo() : Packet(NetCode_S.SnapshotResMapInfo)
{
    /// <summary>Visits today.</summary>
    public int resMapNum;

    /// <summary>Throws of the dice in this visit.</summary>
    public int resMapAction;

    /// <summary>The place reached, from 0; -1 before the first throw.</summary>
    public int resMapMoveIndex;

    /// <summary>What waits there.</summary>
    public int resMapEvent;

    public override void Body(Wire w) => w.U8(ref resMapNum).U8(ref resMapAction).I16(ref resMapMoveIndex).I32(ref resMapEvent);
}

public sealed class S2C_SnapshotPVPResMapInfo() : Packet(NetCode_S.SnapshotPVPResMapInfo)
{
    /// <summary>Visits today.</summary>
    public int pvpResMapNum;

    /// <summary>Revivals in this visit.</summary>
    public int pvpResMapFail;
    public int pvpResMapPoint;
    public int resMapMoveIndex;
    public bool pvpResMapIsDead;
    public NetRankBotting.RankItem[] RankList = [];

    public override void Body(Wire w) =>
        w.U8(ref pvpResMapNum)
            .Bool(ref pvpResMapIsDead)
            .I16(ref pvpResMapFail)
            .I16(ref pvpResMapPoint)
            .I16(ref resMapMoveIndex)
            .Records(ref RankList, (p, w) => p.PVPResMapBody(w));
}

public sealed class S2C_SnapshotPVPResSectPoint() : Packet(NetCode_S.SnapshotPVPResSectPoint)
{
    public int CurSession;
    public List<int> SectPointList = [];

    public override void Body(Wire w) => w.I16(ref CurSession).Ints(ref SectPointList);
}

public sealed partial class MessageBridge
{
    public IPacket C2S_EnterResMap(bool useDiamond, int mapId)
    {
        var p = Pooled<C2S_EnterResMap>();
        p.UseDiamond = useDiamond;
        p.MapId = mapId;
        return p;
    }

    public IPacket C2S_ResMapDice(bool useDiamond)
    {
        var p = Pooled<C2S_ResMapDice>();
        p.useDiamond = useDiamond;
        return p;
    }

    public IPacket C2S_ResMapEnd() => Pooled<C2S_ResMapEnd>();

    public IPacket C2S_PVPResMapEnterPVE(bool useDiamond)
    {
        var p = Pooled<C2S_PVPResMapEnterPVE>();
        p.UseDiamond = useDiamond;
        return p;
    }

    public IPacket C2S_PVPResMapEnd() => Pooled<C2S_PVPResMapEnd>();

    public IPacket C2S_PVPResMapSectReward() => Pooled<C2S_PVPResMapSectReward>();

    public IPacket C2S_ResMapExit(int objIdx)
    {
        var p = Pooled<C2S_ResMapExit>();
        p.Idx = objIdx;
        return p;
    }

    public S2C_EnterResMap S2C_EnterResMap(Wire ios) => Read<S2C_EnterResMap>(ios);

    public S2C_ResMapDice S2C_ResMapDice(Wire ios) => Read<S2C_ResMapDice>(ios);

    public S2C_ResMapEnd S2C_ResMapEnd(Wire ios) => Read<S2C_ResMapEnd>(ios);

    public S2C_SnapshotResMapInfo S2C_SnapshotResMapInfo(Wire ios) => Read<S2C_SnapshotResMapInfo>(ios);

    public S2C_SnapshotPVPResMapInfo S2C_SnapshotPVPResMapInfo(Wire ios) => Read<S2C_SnapshotPVPResMapInfo>(ios);

    public S2C_PVPResMapEnterPVE S2C_PVPResMapEnterPVE(Wire ios) => Read<S2C_PVPResMapEnterPVE>(ios);

    public S2C_PVPResMapEnd S2C_PVPResMapEnd(Wire ios) => Read<S2C_PVPResMapEnd>(ios);

    public S2C_PVPResMapSectReward S2C_PVPResMapSectReward(Wire ios) => Read<S2C_PVPResMapSectReward>(ios);

    public S2C_SnapshotPVPResSectPoint S2C_SnapshotPVPResSectPoint(Wire ios) => Read<S2C_SnapshotPVPResSectPoint>(ios);
}
