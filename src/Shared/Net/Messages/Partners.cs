/*
 * Holds the messages for visiting partners: starting a visit, taking its task, finishing it and
 * collecting an award, plus two snapshots that the server sends on its own. MessageBridge fills
 * the requests from plain arguments and reads replies and snapshots from a Wire. Both directions
 * share the packet's Body, whose call order is the layout. The numbers are passed on as they are,
 * without a range check here.
 */
namespace Shared;

public sealed class C2S_VisitPartner() : Packet(NetCode_C.VisitPartner)
{
    /// <summary>
    /// Sent with I16, so 32767 is the highest level that fits.
    /// </summary>
    public int Level;

    public override void Body(Wire w) => w.I16(ref Level);
}

public sealed class S2C_VisitPartner() : Packet(NetCode_S.VisitPartner)
{
    public int NpcIdx;

    public override void Body(Wire w) => w.I32(ref NpcIdx);
}

public sealed class C2S_GetPartnerAward() : Packet(NetCode_C.GetPartnerAward)
{
    public int NpcIdx;

    public override void Body(Wire w) => w.I32(ref NpcIdx);
}

public sealed class S2C_GetPartnerAward() : Packet(NetCode_S.GetPartnerAward)
{
    public int PartnerIdx;
    public GoodsDrop[] GoodsList = [];

    public override void Body(Wire w) => w.I32(ref PartnerIdx).Records(ref GoodsList);
}

public sealed class C2S_GetVisitTask() : Packet(NetCode_C.GetVisitTask)
{
    /// <summary>
    /// Sent with U8, so the index must lie within 0 to 255, though the field is an int.
    /// </summary>
    public int Index;

    public override void Body(Wire w) => w.U8(ref Index);
}

/// <summary>
/// Bare reply: it has no Body, so the task itself is not in it; S2C_SnapshotVisitInfo carries
/// CurVisitNpc and CurVisitEvent.
/// </summary>
public sealed class S2C_GetVisitTask() : Packet(NetCode_S.GetVisitTask);

public sealed class C2S_FinishVisitTask() : Packet(NetCode_C.FinishVisitTask)
{
    /// <summary>1: only tea; 2: the friend's wish is granted.</summary>
    public int FinishType;

    public override void Body(Wire w) => w.U8(ref FinishType);
}

public sealed class S2C_FinishVisitTask() : Packet(NetCode_S.FinishVisitTask)
{
    public int Score;

    public override void Body(Wire w) => w.U8(ref Score);
}

// ---- sent unasked

/// <summary>Where the player stands after a visit has begun or ended. A fight there counts as not won yet.</summary>
public sealed class S2C_SnapshotVisitInfo() : Packet(NetCode_S.SnapshotVisitInfo)
{
    public int VisitNum;
    public int CurVisitNpc;
    public int CurVisitEvent;
    public long LastFreshTime;

    public override void Body(Wire w) => w.I32(ref VisitNum).I32(ref CurVisitNpc).I32(ref CurVisitEvent).I64(ref LastFreshTime);
}

public sealed class S2C_SnapshotPartnerBotting() : Packet(NetCode_S.SnapshotPartnerBotting)
{
    /// <summary>
    /// Has no starting value, unlike the lists in other messages; it is set when Body runs on a
    /// reading Wire.
    /// </summary>
    public PartnerAccessor PartnerAccessor;

    public override void Body(Wire w) => w.Record(ref PartnerAccessor);
}

public sealed partial class MessageBridge
{
    public IPacket C2S_VisitPartner(int level)
    {
        var p = Pooled<C2S_VisitPartner>();
        p.Level = level;
        return p;
    }

    public IPacket C2S_GetPartnerAward(int npcIdx)
    {
        var p = Pooled<C2S_GetPartnerAward>();
        p.NpcIdx = npcIdx;
        return p;
    }

    public IPacket C2S_GetVisitTask(int index)
    {
        var p = Pooled<C2S_GetVisitTask>();
        p.Index = index;
        return p;
    }

    /// <summary>
    /// The argument goes out unchanged, so the caller must pass one of the two numbers explained at
    /// FinishType.
    /// </summary>
    public IPacket C2S_FinishVisitTask(int finishType)
    {
        var p = Pooled<C2S_FinishVisitTask>();
        p.FinishType = finishType;
        return p;
    }

    public S2C_VisitPartner S2C_VisitPartner(Wire ios) => Read<S2C_VisitPartner>(ios);

    public S2C_GetPartnerAward S2C_GetPartnerAward(Wire ios) => Read<S2C_GetPartnerAward>(ios);

    public S2C_GetVisitTask S2C_GetVisitTask(Wire ios) => Read<S2C_GetVisitTask>(ios);

    public S2C_FinishVisitTask S2C_FinishVisitTask(Wire ios) => Read<S2C_FinishVisitTask>(ios);

    public S2C_SnapshotVisitInfo S2C_SnapshotVisitInfo(Wire ios) => Read<S2C_SnapshotVisitInfo>(ios);

    public S2C_SnapshotPartnerBotting S2C_SnapshotPartnerBotting(Wire ios) => Read<S2C_SnapshotPartnerBotting>(ios);
}
