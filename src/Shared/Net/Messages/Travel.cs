/*
 * Requests and replies about travel, and the bridge methods that build or read them. Each message
 * with fields names them once in Body, and that one chain of calls writes or reads bytes depending
 * on the Wire it gets. So the order and widths in the chain are the layout, whatever order the
 * fields are declared in, and both ends must change together. In MessageBridge the C2S_ methods
 * take a packet from Pooled and fill it, while the S2C_ methods hand the incoming Wire to Read.
 */
namespace Shared;

public sealed class C2S_StartTravel() : Packet(NetCode_C.TravelStart)
{
    public int travelId;

    public override void Body(Wire w) => w.I32(ref travelId);
}

public sealed class S2C_StartTravel() : Packet(NetCode_S.TravelStart)
{
    public int TravelId;

    public override void Body(Wire w) => w.I32(ref TravelId);
}

/// <summary>
/// No Body of its own: the empty one of Packet applies, so the code alone carries the meaning.
/// </summary>
public sealed class C2S_PullTravelUpdate() : Packet(NetCode_C.PullTravelUpdate);

public sealed class S2C_PullTravelUpdate() : Packet(NetCode_S.PullTravelUpdate);

public sealed class C2S_FinishTravelEvent() : Packet(NetCode_C.FinishTravelEvent)
{
    public int EventId;

    public override void Body(Wire w) => w.I32(ref EventId);
}

public sealed class S2C_FinishTravelEvent() : Packet(NetCode_S.FinishTravelEvent)
{
    public int EventIndex;
    public bool IsSucessed;
    public GoodsDrop[] GoodsDrops = [];

    /// <summary>
    /// EventIndex has one byte, so only 0 to 255 survive the trip: 300 would arrive as 44. The
    /// drops follow behind a count byte.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref EventIndex).Bool(ref IsSucessed).Records(ref GoodsDrops);
}

// ---- sent unasked

public sealed class S2C_SnapshotTravelBotting() : Packet(NetCode_S.SnapshotTravelBotting)
{
    public int TravelIdx;
    public int NextFreshEvent;
    public long StartTime;
    public long NextFreshTime;

    /// <summary>How many small events of each event are done.</summary>
    public OrderedDictionary<int, int> TravelEventProgress = [];

    public override void Body(Wire w)
    {
        // The map lies between the two times, so this order must stay. A repeated id keeps its
        // first progress: 7 with 2, then 7 with 5, leaves 2. The later pair is still read in full,
        // which keeps the next fields in place.
        w.I32(ref TravelIdx)
            .I64(ref StartTime)
            .Map(ref TravelEventProgress, (Wire w, ref int id, ref int progress) => w.I32(ref id).U8(ref progress), Repeat.FirstWins)
            .I32(ref NextFreshEvent)
            .I64(ref NextFreshTime);
        // Only a writing pass goes on to the log; a reading pass ends here with its fields filled.
        if (!w.Reading)
            return;
        foreach (var (id, progress) in TravelEventProgress)
            if (Table<TravelEvent>.Get(id) is { } e)
                Remark.Info?.Invoke($"游历同步===={e.Name}==小事件进度为{progress}");
    }
}

public sealed class S2C_SnapshotTravelEvent() : Packet(NetCode_S.SnapshotTravelEvent)
{
    public int TravelIdx;
    public int SmallEventIndex;

    public override void Body(Wire w) => w.I32(ref TravelIdx).U8(ref SmallEventIndex);
}

public sealed class S2C_SnapshotTravelEventRefresh() : Packet(NetCode_S.SnapshotTravelEventRefresh)
{
    public int EnvetIdx;
    public int NextEvent;
    public long NextFreshTime;

    public override void Body(Wire w) => w.I32(ref EnvetIdx).I32(ref NextEvent).I64(ref NextFreshTime);
}

public sealed class S2C_SnapshotTravelHistory() : Packet(NetCode_S.SnapshotTravelHistory)
{
    public int TravelId;
    public List<TravelEventProgress> TravelEventProgressList = [];

    /// <summary>
    /// The layout is given as a lambda, so the record type need not be IWired, only have a
    /// constructor without parameters. Each entry takes 5 bytes.
    /// </summary>
    public override void Body(Wire w) =>
        w.I32(ref TravelId).Records(ref TravelEventProgressList, (p, w) => w.I32(ref p.TravelEventID).U8(ref p.FinishSmallEventNum));
}

public sealed partial class MessageBridge
{
    public IPacket C2S_StartTravel(int travelId)
    {
        var p = Pooled<C2S_StartTravel>();
        // Sets the only field that Body sends, so whatever the packet held before cannot go out.
        p.travelId = travelId;
        return p;
    }

    public IPacket C2S_PullTravelUpdate() => Pooled<C2S_PullTravelUpdate>();

    public IPacket C2S_FinishTravelEvent(int eventId)
    {
        var p = Pooled<C2S_FinishTravelEvent>();
        p.EventId = eventId;
        return p;
    }

    public S2C_StartTravel S2C_StartTravel(Wire ios) => Read<S2C_StartTravel>(ios);

    public S2C_PullTravelUpdate S2C_PullTravelUpdate(Wire ios) => Read<S2C_PullTravelUpdate>(ios);

    public S2C_FinishTravelEvent S2C_FinishTravelEvent(Wire ios) => Read<S2C_FinishTravelEvent>(ios);

    public S2C_SnapshotTravelBotting S2C_SnapshotTravelBotting(Wire ios) => Read<S2C_SnapshotTravelBotting>(ios);

    public S2C_SnapshotTravelEvent S2C_SnapshotTravelEvent(Wire ios) => Read<S2C_SnapshotTravelEvent>(ios);

    public S2C_SnapshotTravelEventRefresh S2C_SnapshotTravelEventRefresh(Wire ios) => Read<S2C_SnapshotTravelEventRefresh>(ios);

    public S2C_SnapshotTravelHistory S2C_SnapshotTravelHistory(Wire ios) => Read<S2C_SnapshotTravelHistory>(ios);
}
