/*
 * Defines the server's replies and state snapshots for travel: starting one, finishing an event,
 * and the current and past progress. Body lists the fields in wire order, and
 * S2C_SnapshotTravelBotting also logs what it has read. S2C_PullTravelUpdate has no payload, so
 * its code is the whole message.
 */
namespace Client;

public sealed class S2C_StartTravel() : Packet(NetCode_S.TravelStart)
{
    public int TravelId;
    public override void Body(Wire w) => w.I32(ref TravelId);
}

public sealed class S2C_PullTravelUpdate() : Packet(NetCode_S.PullTravelUpdate);

public sealed class S2C_FinishTravelEvent() : Packet(NetCode_S.FinishTravelEvent)
{
    public int EventIndex;
    public bool IsSucessed;
    public GoodsDrop[] GoodsDrops = [];
    public override void Body(Wire w) => w.U8(ref EventIndex).Bool(ref IsSucessed).Records(ref GoodsDrops);
}

public sealed class S2C_SnapshotTravelBotting() : Packet(NetCode_S.SnapshotTravelBotting)
{
    public int TravelIdx, NextFreshEvent;
    public long StartTime, NextFreshTime;
    /// <summary>How many small events of each event are done.</summary>
    public OrderedDictionary<int, int> TravelEventProgress = [];

    public override void Body(Wire w)
    {
        // Repeat.FirstWins settles duplicate ids: entries 7→2 and then 7→5 leave 7→2. The map sits
        // between fixed fields, so a wrong entry width would also spoil NextFreshEvent and
        // NextFreshTime.
        w.I32(ref TravelIdx).I64(ref StartTime)
            .Map(ref TravelEventProgress, (Wire w, ref int id, ref int progress) => w.I32(ref id).U8(ref progress), Repeat.FirstWins)
            .I32(ref NextFreshEvent).I64(ref NextFreshTime);
        // What follows only reports received data, so a write stops here.
        if (!w.Reading) return;
        // An id for which the lookup gives null is left out of the log but stays in the map.
        foreach (var (id, progress) in TravelEventProgress)
            if (TravelEvent.TravelEventFetcher.GetTravelEventByCopy(id) is { } e) TDebug.Log($"游历同步===={e.Name}==小事件进度为{progress}");
    }
}

public sealed class S2C_SnapshotTravelEvent() : Packet(NetCode_S.SnapshotTravelEvent)
{
    public int TravelIdx, SmallEventIndex;
    public override void Body(Wire w) => w.I32(ref TravelIdx).U8(ref SmallEventIndex);
}

public sealed class S2C_SnapshotTravelEventRefresh() : Packet(NetCode_S.SnapshotTravelEventRefresh)
{
    public int EnvetIdx, NextEvent;
    public long NextFreshTime;
    public override void Body(Wire w) => w.I32(ref EnvetIdx).I32(ref NextEvent).I64(ref NextFreshTime);
}

public sealed class S2C_SnapshotTravelHistory() : Packet(NetCode_S.SnapshotTravelHistory)
{
    public int TravelId;
    public List<TravelEventProgress> TravelEventProgressList = [];
    public override void Body(Wire w) => w.I32(ref TravelId)
        .Records(ref TravelEventProgressList, (p, w) => w.I32(ref p.TravelEventID).U8(ref p.FinishSmallEventNum));
}
