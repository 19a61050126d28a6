/*
 * Lays out the messages for visits to partners, for companions and for the format. Small replies
 * name an npc, partner or companion by a four-byte index, and rewards come as lists of GoodsDrop.
 * The snapshots hand a whole accessor to the Wire, so their layout lives in the accessor class and
 * changes with it.
 */
namespace Client;

public sealed class S2C_VisitPartner() : Packet(NetCode_S.VisitPartner)
{
    public int NpcIdx;
    public override void Body(Wire w) => w.I32(ref NpcIdx);
}

public sealed class S2C_GetPartnerAward() : Packet(NetCode_S.GetPartnerAward)
{
    public int PartnerIdx;
    /// <summary>
    /// Starts empty, so code that looks at the packet before Body has run finds no goods, not null.
    /// </summary>
    public GoodsDrop[] GoodsList = [];
    public override void Body(Wire w) => w.I32(ref PartnerIdx).Records(ref GoodsList);
}

public sealed class S2C_GetVisitTask() : Packet(NetCode_S.GetVisitTask);

public sealed class S2C_FinishVisitTask() : Packet(NetCode_S.FinishVisitTask)
{
    public int Score;
    /// <summary>
    /// One byte, so a score can be 0 to 255.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Score);
}

public sealed class S2C_SnapshotVisitInfo() : Packet(NetCode_S.SnapshotVisitInfo)
{
    public int VisitNum, CurVisitNpc, CurVisitEvent;
    public long LastFreshTime;
    /// <summary>
    /// The three numbers take four bytes each and the time eight, 24 in all if the Wire adds
    /// nothing between them.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref VisitNum).I32(ref CurVisitNpc).I32(ref CurVisitEvent).I64(ref LastFreshTime);
}

public sealed class S2C_SnapshotPartnerBotting() : Packet(NetCode_S.SnapshotPartnerBotting)
{
    public PartnerAccessor PartnerAccessor;
    /// <summary>
    /// Record gets no lambda here, so PartnerAccessor decides its own layout, and a change there
    /// changes this message.
    /// </summary>
    public override void Body(Wire w) => w.Record(ref PartnerAccessor);
}

public sealed class S2C_CompanionVisit() : Packet(NetCode_S.CompanionVisit);
public sealed class S2C_CompanionVisitSelect() : Packet(NetCode_S.CompanionVisitSelect);

public sealed class S2C_CompanionResReward() : Packet(NetCode_S.CompanionResReward)
{
    public GoodsDrop[] Drops = [];
    public override void Body(Wire w) => w.Records(ref Drops);
}

public sealed class S2C_CompanionEventSearch() : Packet(NetCode_S.CompanionEventSearch)
{
    public int EventCount;
    public override void Body(Wire w) => w.U8(ref EventCount);
}

public sealed class S2C_CompanionEventFinish() : Packet(NetCode_S.CompanionEventFinish)
{
    public int CompanionIdx;
    public override void Body(Wire w) => w.I32(ref CompanionIdx);
}

public sealed class S2C_CompanionSensibility() : Packet(NetCode_S.CompanionSensibility);

public sealed class S2C_CompanionAssem() : Packet(NetCode_S.CompanionAssem)
{
    public GoodsDrop[] Drops = [];
    public override void Body(Wire w) => w.Records(ref Drops);
}

public sealed class S2C_SnapshotCompanionInvetory() : Packet(NetCode_S.SnapshotCompanionInvetory)
{
    public CompanionAccessor CompanionAccessor;
    /// <summary>
    /// Takes the InventoryBody layout, while S2C_SnapshotCompanionOtherInfo sends the same type
    /// with its default one. Take from each accessor only what its own message fills, and do not
    /// replace one with the other.
    /// </summary>
    public override void Body(Wire w) => w.Record(ref CompanionAccessor, (c, w) => c.InventoryBody(w));
}

public sealed class S2C_SnapshotCompanionOtherInfo() : Packet(NetCode_S.SnapshotCompanionOtherInfo)
{
    public CompanionAccessor CompanionAccessor;
    public override void Body(Wire w) => w.Record(ref CompanionAccessor);
}

public sealed class S2C_PullCompanionRank() : Packet(NetCode_S.PullCompanionRank)
{
    public List<WorldCreatorRankItem> RankItems = [];
    /// <summary>
    /// WorldCreatorRankItem is laid out by CompanionBody for this ranking, so a new field has to be
    /// added in that method to arrive here.
    /// </summary>
    public override void Body(Wire w) => w.Records(ref RankItems, (p, w) => p.CompanionBody(w));
}

public sealed class S2C_FormatLevelUp() : Packet(NetCode_S.FormatLevelUp);

public sealed class S2C_SnapshotFormatInfo() : Packet(NetCode_S.SnapshotFormatInfo)
{
    public FormatAccessor FormatAccessor;
    public override void Body(Wire w) => w.Record(ref FormatAccessor);
}
