namespace Client;

public sealed partial class MessageBridge
{
    public IPacket C2S_StartTravel(int travelId) { var p = Pooled<C2S_StartTravel>(); p.travelId = travelId; return p; }
    public IPacket C2S_PullTravelUpdate() => Pooled<C2S_PullTravelUpdate>();
    public IPacket C2S_FinishTravelEvent(int eventId) { var p = Pooled<C2S_FinishTravelEvent>(); p.EventId = eventId; return p; }

    public S2C_StartTravel S2C_StartTravel(Wire ios) => Read<S2C_StartTravel>(ios);
    public S2C_PullTravelUpdate S2C_PullTravelUpdate(Wire ios) => Read<S2C_PullTravelUpdate>(ios);
    public S2C_FinishTravelEvent S2C_FinishTravelEvent(Wire ios) => Read<S2C_FinishTravelEvent>(ios);
    public S2C_SnapshotTravelBotting S2C_SnapshotTravelBotting(Wire ios) => Read<S2C_SnapshotTravelBotting>(ios);
    public S2C_SnapshotTravelEvent S2C_SnapshotTravelEvent(Wire ios) => Read<S2C_SnapshotTravelEvent>(ios);
    public S2C_SnapshotTravelEventRefresh S2C_SnapshotTravelEventRefresh(Wire ios) => Read<S2C_SnapshotTravelEventRefresh>(ios);
    public S2C_SnapshotTravelHistory S2C_SnapshotTravelHistory(Wire ios) => Read<S2C_SnapshotTravelHistory>(ios);
}
