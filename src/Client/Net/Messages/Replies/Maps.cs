/*
 * Lays out the messages for dungeon maps, their events, the fairy map and the resource maps, with
 * and without other players. A Body names its fields in wire order, and the widths are part of the
 * format. Several messages reuse NetRankBotting.RankItem but choose a different method of it, so
 * which of its fields are filled depends on the message. S2C_MapEnd alone changes its data after
 * the wire is done, dropping the events it could not find.
 */
namespace Client;

public sealed class S2C_SnapshotDungeonMap() : Packet(NetCode_S.SnapshotDungeonMap)
{
    public DungeonMapAccessor DungeonMap;
    public override void Body(Wire w) => w.Record(ref DungeonMap);
}

public sealed class S2C_EnterDungeonMap() : Packet(NetCode_S.EnterDungeonMap);
public sealed class S2C_MapSave() : Packet(NetCode_S.MapSave);

/// <summary>Events that this client has no row for are left out.</summary>
public sealed class S2C_MapEnd() : Packet(NetCode_S.MapEnd)
{
    public MapEndType EndType;
    public int EndId;
    public List<MapEvent> FinishEvents = [];

    public override void Body(Wire w)
    {
        w.U8(ref EndType).I32(ref EndId).List(ref FinishEvents, (Wire w, ref MapEvent e) => w.Row(ref e, (e, w) => w.Bool(ref e.IsFirstFinish)));
        // Runs after the whole list has been handled, since unknown events still have bytes that
        // must be passed over. Of three events with an unknown one in the middle, two remain, so
        // an index here need not match the place on the wire.
        FinishEvents.RemoveAll(e => e == null);
    }
}

public sealed class S2C_MapEventReward() : Packet(NetCode_S.MapEventReward)
{
    public int MapEventId;
    public GoodsDrop[] GoodsList = [];
    public override void Body(Wire w) => w.I32(ref MapEventId).Records(ref GoodsList);
}

public sealed class S2C_FinishMapEventAll() : Packet(NetCode_S.FinishMapEventAll);

public sealed class S2C_SnapshotMapEvent() : Packet(NetCode_S.SnapshotMapEvent)
{
    /// <summary>
    /// The statuses below are for this one map.
    /// </summary>
    public int MapId;
    public OrderedDictionary<int, MapEvent.MapEventStatus> EventStatusPool = [];
    /// <summary>Here the value comes before its key.</summary>
    public override void Body(Wire w) => w.I32(ref MapId)
        .Map(ref EventStatusPool, (Wire w, ref int id, ref MapEvent.MapEventStatus status) => w.U8(ref status).I32(ref id), Repeat.Spoils);
}

public sealed class S2C_SnapshotFairyMapPlayer() : Packet(NetCode_S.SnapshotFairyMapPlayer)
{
    public List<NetRankBotting.RankItem> RankList = [];
    /// <summary>
    /// FairyMapPlayerBody is the layout of RankItem for this message; the resource map uses
    /// PVPResMapBody, so items of the two lists need not have the same fields filled.
    /// </summary>
    public override void Body(Wire w) => w.Records(ref RankList, (p, w) => p.FairyMapPlayerBody(w));
}

public sealed class S2C_EnterResMap() : Packet(NetCode_S.EnterResMap);

public sealed class S2C_ResMapDice() : Packet(NetCode_S.ResMapDice)
{
    public int DiceNum;
    public GoodsDrop[] GoodsList = [];
    public override void Body(Wire w) => w.U8(ref DiceNum).Records(ref GoodsList);
}

public sealed class S2C_ResMapEnd() : Packet(NetCode_S.ResMapEnd)
{
    public bool IsSuccess;
    public override void Body(Wire w) => w.Bool(ref IsSuccess);
}

public sealed class S2C_SnapshotResMapInfo() : Packet(NetCode_S.SnapshotResMapInfo)
{
    public int resMapNum, resMapAction, resMapMoveIndex, resMapEvent;
    /// <summary>
    /// The move index has two bytes and the event four, while the other two numbers end at 255.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref resMapNum).U8(ref resMapAction).I16(ref resMapMoveIndex).I32(ref resMapEvent);
}

public sealed class S2C_SnapshotPVPResMapInfo() : Packet(NetCode_S.SnapshotPVPResMapInfo)
{
    /// <summary>
    /// Despite the shared name, resMapMoveIndex is separate from the field in
    /// S2C_SnapshotResMapInfo; nothing here copies one to the other.
    /// </summary>
    public int pvpResMapNum, pvpResMapFail, pvpResMapPoint, resMapMoveIndex;
    public bool pvpResMapIsDead;
    public NetRankBotting.RankItem[] RankList = [];
    public override void Body(Wire w) => w.U8(ref pvpResMapNum).Bool(ref pvpResMapIsDead).I16(ref pvpResMapFail).I16(ref pvpResMapPoint)
        .I16(ref resMapMoveIndex).Records(ref RankList, (p, w) => p.PVPResMapBody(w));
}

public sealed class S2C_PVPResMapEnterPVE() : Packet(NetCode_S.PVPResMapEnterPVE)
{
    public bool Result;
    public GoodsDrop[] GoodsList = [];
    /// <summary>
    /// The goods follow whatever Result says, so the list is part of the format for a failure too.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref Result).Records(ref GoodsList);
}

public sealed class S2C_PVPResMapEnd() : Packet(NetCode_S.PVPResMapEnd)
{
    /// <summary>
    /// The enum belongs to a window class but is sent as a byte, so renumbering its members there
    /// would change what this message means.
    /// </summary>
    public Window_PVPResourceMap.PVPResEndType EndType;
    public int GetPoint, SectPoint;
    public GoodsDrop[] GoodsList = [];
    public override void Body(Wire w) => w.U8(ref EndType).I16(ref GetPoint).I16(ref SectPoint).Records(ref GoodsList);
}

public sealed class S2C_PVPResMapSectReward() : Packet(NetCode_S.PVPResMapSectReward)
{
    public GoodsDrop[] GoodsList = [];
    public override void Body(Wire w) => w.Records(ref GoodsList);
}

public sealed class S2C_SnapshotPVPResSectPoint() : Packet(NetCode_S.SnapshotPVPResSectPoint)
{
    public int CurSession;
    /// <summary>
    /// Plain numbers without a sect beside them, so the position in the list is all that tells them
    /// apart.
    /// </summary>
    public List<int> SectPointList = [];
    public override void Body(Wire w) => w.I16(ref CurSession).Ints(ref SectPointList);
}
