/*
 * Requests about partners and companions: visits, tasks, events, rewards and ranks. Most differ
 * only in their code and one number, so the code given to Packet is what tells equal layouts
 * apart. Body fixes the width and order of the fields, and classes without fields do not override
 * it.
 */
namespace Client;

public sealed class C2S_VisitPartner() : Packet(NetCode_C.VisitPartner)
{
    public int Level;
    /// <summary>
    /// Level has 16 signed bits, so 32767 is the highest that fits.
    /// </summary>
    public override void Body(Wire w) => w.I16(ref Level);
}

public sealed class C2S_GetPartnerAward() : Packet(NetCode_C.GetPartnerAward)
{
    public int NpcIdx;
    public override void Body(Wire w) => w.I32(ref NpcIdx);
}

public sealed class C2S_GetVisitTask() : Packet(NetCode_C.GetVisitTask)
{
    public int Index;
    /// <summary>
    /// One unsigned byte, 0 to 255, unlike the 32-bit indexes of the companion requests.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Index);
}

public sealed class C2S_FinishVisitTask() : Packet(NetCode_C.FinishVisitTask)
{
    public int FinishType;
    /// <summary>
    /// FinishType is a plain int without an enum to bound it, yet only 0 to 255 fits the byte.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref FinishType);
}

public sealed class C2S_CompanionVisit() : Packet(NetCode_C.CompanionVisit);

public sealed class C2S_CompanionVisitSelect() : Packet(NetCode_C.CompanionVisitSelect)
{
    public bool IsJustLook;
    public int SelectIdx;
    /// <summary>
    /// IsJustLook goes before SelectIdx and starts as false, so a caller who only wants to look has
    /// to set it.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref IsJustLook).I32(ref SelectIdx);
}

public sealed class C2S_CompanionResReward() : Packet(NetCode_C.CompanionResReward)
{
    public int BuildingIdx;
    public override void Body(Wire w) => w.I32(ref BuildingIdx);
}

public sealed class C2S_CompanionEventSearch() : Packet(NetCode_C.CompanionEventSearch)
{
    public int Building;
    public override void Body(Wire w) => w.I32(ref Building);
}

public sealed class C2S_CompanionEventFinish() : Packet(NetCode_C.CompanionEventFinish)
{
    public int EventIdx;
    public override void Body(Wire w) => w.I32(ref EventIdx);
}

public sealed class C2S_CompanionSensibility() : Packet(NetCode_C.CompanionSensibility)
{
    public int CompanionIdx;
    public override void Body(Wire w) => w.I32(ref CompanionIdx);
}

public sealed class C2S_CompanionAssem() : Packet(NetCode_C.CompanionAssem)
{
    public int CompanionIdx;
    /// <summary>
    /// The same layout as C2S_CompanionSensibility, one 32-bit index; only the code separates the
    /// two requests.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref CompanionIdx);
}

public sealed class C2S_PullCompanionRank() : Packet(NetCode_C.PullCompanionRank);
public sealed class C2S_FormatLevelUp() : Packet(NetCode_C.FormatLevelUp);
