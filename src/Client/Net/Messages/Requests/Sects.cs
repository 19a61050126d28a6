/*
 * Requests about sects, camps and prestige: joining, the notice, levels and tasks. The kinds of
 * sect, camp and prestige are enums declared by other classes and travel as one byte each. Where a
 * request can cost diamonds, its flag goes first.
 */
namespace Client;

public sealed class C2S_SetSect() : Packet(NetCode_C.SetSect)
{
    public Sect.SectType SectType;
    public override void Body(Wire w) => w.U8(ref SectType);
}

public sealed class C2S_SetSectNotice() : Packet(NetCode_C.SetSectNotice)
{
    public string NoticeStr = "";
    public override void Body(Wire w) => w.Str(ref NoticeStr);
}

public sealed class C2S_CampPrestigeLevelUp() : Packet(NetCode_C.CampPrestigeLevelUp)
{
    public Camp.CampType CampType;
    /// <summary>
    /// Camps and prestige have enums of their own; both go as a byte, so only the code tells this
    /// request from C2S_PrestigeLevelUp.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref CampType);
}

public sealed class C2S_PrestigeLevelUp() : Packet(NetCode_C.PrestigeLevelUp)
{
    public PrestigeLevel.PrestigeType Type;
    public override void Body(Wire w) => w.U8(ref Type);
}

public sealed class C2S_FreshPrestigeTask() : Packet(NetCode_C.FreshPrestigeTask)
{
    public bool UseDiamond;
    public PrestigeLevel.PrestigeType Type;
    public override void Body(Wire w) => w.Bool(ref UseDiamond).U8(ref Type);
}

public sealed class C2S_StartPrestigeTask() : Packet(NetCode_C.StartPrestigeTask)
{
    public PrestigeLevel.PrestigeType Type;
    public int TaskPos;
    /// <summary>
    /// Type and then TaskPos, a byte each; a position above 255 does not fit.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Type).U8(ref TaskPos);
}

public sealed class C2S_FinishPrestigeTask() : Packet(NetCode_C.FinishPrestigeTask)
{
    public bool UseDiamond;
    public PrestigeLevel.PrestigeType Type;
    public int taskPos;
    /// <summary>
    /// The layout of C2S_StartPrestigeTask with the diamond flag put in front.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref UseDiamond).U8(ref Type).U8(ref taskPos);
}
