/*
 * Carries the messages between client and server about dungeon maps: entering, saving, ending,
 * claiming event rewards, and the snapshots the server sends unasked. A packet with data lists its
 * fields in one Body, and the same Body serves reading and writing, since Wire takes the fields by
 * ref. So the order and width of the calls in Body are the layout, and both ends must change
 * together. MessageBridge fills a pooled request from plain arguments, or reads a reply or
 * snapshot from a Wire.
 */
namespace Shared;

/// <summary>
/// Sent as a number through U8, so the order of the members is part of the layout: Dead goes as 2.
/// A member put in before it would shift that to 3 for one side only, so new ones belong at the
/// end.
/// </summary>
public enum MapEndType
{
    PlayerExit,
    TriggerEnd,
    Dead,
    EventFailEnd,
}

public sealed class C2S_EnterDungeonMap() : Packet(NetCode_C.EnterDungeonMap)
{
    public int MapIdx;

    public override void Body(Wire w) => w.I32(ref MapIdx);
}

public sealed class S2C_EnterDungeonMap() : Packet(NetCode_S.EnterDungeonMap);

public sealed class C2S_MapSave() : Packet(NetCode_C.MapSave)
{
    /// <summary>
    /// An int here but sent with U8, so it has to lie within 0 to 255.
    /// </summary>
    public int RolePos;
    public List<NetMapSaveItem> SaveList = [];

    public override void Body(Wire w) => w.U8(ref RolePos).Records(ref SaveList);
}

public sealed class S2C_MapSave() : Packet(NetCode_S.MapSave);

public sealed class C2S_MapEnd() : Packet(NetCode_C.MapEnd)
{
    public MapEndType EndType;
    public int EndId;

    public override void Body(Wire w) => w.U8(ref EndType).I32(ref EndId);
}

/// <summary>Events that this client has no row for are left out.</summary>
public sealed class S2C_MapEnd() : Packet(NetCode_S.MapEnd)
{
    public MapEndType EndType;
    public int EndId;
    public List<MapEvent> FinishEvents = [];

    public override void Body(Wire w)
    {
        w.U8(ref EndType)
            .I32(ref EndId)
            .List(ref FinishEvents, (Wire w, ref MapEvent e) => w.Row(ref e, (e, w) => w.Bool(ref e.IsFirstFinish)));
        // Row can leave null for an unknown event. Removal waits until List has gone through the
        // entries, so that reading stays in step with the data; after it, callers can walk the
        // list without null checks.
        FinishEvents.RemoveAll(e => e == null);
    }
}

public sealed class C2S_MapEventReward() : Packet(NetCode_C.MapEventReward)
{
    public int EventId;

    public override void Body(Wire w) => w.I32(ref EventId);
}

public sealed class S2C_MapEventReward() : Packet(NetCode_S.MapEventReward)
{
    public int MapEventId;
    public GoodsDrop[] GoodsList = [];

    public override void Body(Wire w) => w.I32(ref MapEventId).Records(ref GoodsList);
}

public sealed class C2S_FinishMapEventAll() : Packet(NetCode_C.FinishMapEventAll)
{
    public int MapId;

    public override void Body(Wire w) => w.I32(ref MapId);
}

public sealed class S2C_FinishMapEventAll() : Packet(NetCode_S.FinishMapEventAll);

// ---- sent unasked

public sealed class S2C_SnapshotDungeonMap() : Packet(NetCode_S.SnapshotDungeonMap)
{
    public DungeonMapAccessor DungeonMap;

    public override void Body(Wire w) => w.Record(ref DungeonMap);
}

public sealed class S2C_SnapshotMapEvent() : Packet(NetCode_S.SnapshotMapEvent)
{
    public int MapId;
    public OrderedDictionary<int, MapEvent.MapEventStatus> EventStatusPool = [];

    /// <summary>Here the value comes before its key.</summary>
    public override void Body(Wire w) =>
        w.I32(ref MapId)
            .Map(
                ref EventStatusPool,
                (Wire w, ref int id, ref MapEvent.MapEventStatus status) => w.U8(ref status).I32(ref id),
                Repeat.Spoils
            );
}

public sealed class S2C_SnapshotFairyMapPlayer() : Packet(NetCode_S.SnapshotFairyMapPlayer)
{
    public List<NetRankBotting.RankItem> RankList = [];

    /// <summary>
    /// RankItem has more than one layout: this message uses FairyMapPlayerBody, while S2C_PullRank
    /// uses Body with a RankType.
    /// </summary>
    public override void Body(Wire w) => w.Records(ref RankList, (p, w) => p.FairyMapPlayerBody(w));
}

public sealed partial class MessageBridge
{
    public IPacket C2S_EnterDungeonMap(int mapIdx)
    {
        var p = Pooled<C2S_EnterDungeonMap>();
        p.MapIdx = mapIdx;
        return p;
    }

    /// <summary>
    /// The packet keeps the caller's list itself, not a copy, so a change to it before the packet
    /// is written changes what is sent.
    /// </summary>
    public IPacket C2S_MapSave(List<NetMapSaveItem> saveList, int rolePos)
    {
        var p = Pooled<C2S_MapSave>();
        p.SaveList = saveList;
        p.RolePos = rolePos;
        return p;
    }

    public IPacket C2S_MapEnd(int endId, MapEndType endType)
    {
        var p = Pooled<C2S_MapEnd>();
        p.EndId = endId;
        p.EndType = endType;
        return p;
    }

    public IPacket C2S_MapEventReward(int eventId)
    {
        var p = Pooled<C2S_MapEventReward>();
        p.EventId = eventId;
        return p;
    }

    public IPacket C2S_FinishMapEventAll(int mapId)
    {
        var p = Pooled<C2S_FinishMapEventAll>();
        p.MapId = mapId;
        return p;
    }

    public S2C_SnapshotDungeonMap S2C_SnapshotDungeonMap(Wire ios) => Read<S2C_SnapshotDungeonMap>(ios);

    public S2C_EnterDungeonMap S2C_EnterDungeonMap(Wire ios) => Read<S2C_EnterDungeonMap>(ios);

    public S2C_MapSave S2C_MapSave(Wire ios) => Read<S2C_MapSave>(ios);

    public S2C_MapEnd S2C_MapEnd(Wire ios) => Read<S2C_MapEnd>(ios);

    public S2C_MapEventReward S2C_MapEventReward(Wire ios) => Read<S2C_MapEventReward>(ios);

    public S2C_FinishMapEventAll S2C_FinishMapEventAll(Wire ios) => Read<S2C_FinishMapEventAll>(ios);

    public S2C_SnapshotMapEvent S2C_SnapshotMapEvent(Wire ios) => Read<S2C_SnapshotMapEvent>(ios);

    public S2C_SnapshotFairyMapPlayer S2C_SnapshotFairyMapPlayer(Wire ios) => Read<S2C_SnapshotFairyMapPlayer>(ios);
}
