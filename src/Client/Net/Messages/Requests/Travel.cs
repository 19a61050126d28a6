/*
 * Requests to start a journey, ask for its progress and finish one of its events; the ids go as
 * 32-bit numbers.
 */
namespace Client;

public sealed class C2S_StartTravel() : Packet(NetCode_C.TravelStart)
{
    public int travelId;
    public override void Body(Wire w) => w.I32(ref travelId);
}

public sealed class C2S_PullTravelUpdate() : Packet(NetCode_C.PullTravelUpdate);

public sealed class C2S_FinishTravelEvent() : Packet(NetCode_C.FinishTravelEvent)
{
    public int EventId;
    public override void Body(Wire w) => w.I32(ref EventId);
}
