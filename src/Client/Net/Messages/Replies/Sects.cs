/*
 * Lays out the messages for the player's sect, its notice, prestige levels and prestige tasks.
 * Enums travel as single bytes, so their numeric values are part of the format. PrestigeItem is
 * sent both in a map of all that come and alone in the detail message, with one record layout for
 * the two.
 */
namespace Client;

public sealed class S2C_SetSect() : Packet(NetCode_S.SetSect)
{
    public Sect.SectType MySectType;
    public GoodsDrop[] GoodsList = [];
    public override void Body(Wire w) => w.U8(ref MySectType).Records(ref GoodsList);
}

public sealed class S2C_SnapshotSect() : Packet(NetCode_S.SnapshotSect)
{
    public Sect.SectType SectType;
    public override void Body(Wire w) => w.U8(ref SectType);
}

public sealed class S2C_SetSectNotice() : Packet(NetCode_S.SetSectNotice);

public sealed class S2C_SnapshotSectNotice() : Packet(NetCode_S.SnapshotSectNotice)
{
    public long SetTime;
    public string PlayerName = "", Content = "";
    /// <summary>
    /// The time comes first, then the name and the text; both are strings, so swapping them would
    /// still compile but mix them up.
    /// </summary>
    public override void Body(Wire w) => w.I64(ref SetTime).Str(ref PlayerName).Str(ref Content);
}

public sealed class S2C_CampPrestigeLevelUp() : Packet(NetCode_S.CampPrestigeLevelUp)
{
    public Camp.CampType CampType;
    public override void Body(Wire w) => w.U8(ref CampType);
}

public sealed class S2C_PrestigeLevelUp() : Packet(NetCode_S.PrestigeLevelUp)
{
    public PrestigeLevel.PrestigeType Type;
    public override void Body(Wire w) => w.U8(ref Type);
}

public sealed class S2C_FreshPrestigeTask() : Packet(NetCode_S.FreshPrestigeTask);
public sealed class S2C_StartPrestigeTask() : Packet(NetCode_S.StartPrestigeTask);

public sealed class S2C_FinishPrestigeTask() : Packet(NetCode_S.FinishPrestigeTask)
{
    public int FinishTask;
    public GoodsDrop[] TranslateList = [];
    public override void Body(Wire w) => w.I32(ref FinishTask).Records(ref TranslateList);
}

public sealed class S2C_SnapshotPrestigeTask() : Packet(NetCode_S.SnapshotPrestigeTask)
{
    public int TaskNum;
    public long TaskNextRefreshTime;
    /// <summary>
    /// Keyed by each item's own prestigeType, which Body sets; the key is not sent separately.
    /// </summary>
    public OrderedDictionary<PrestigeLevel.PrestigeType, PrestigeItem> PrestigesDic = [];

    public override void Body(Wire w) => w.U8(ref TaskNum).I64(ref TaskNextRefreshTime)
        .Map(ref PrestigesDic, (Wire w, ref PrestigeLevel.PrestigeType type, ref PrestigeItem item) =>
        {
            // The item has to be handled before its prestigeType is taken as the key, as there is
            // nothing to take it from until then. Repeat.Spoils applies to the key found this way.
            w.Record(ref item);
            type = item.prestigeType;
        }, Repeat.Spoils);
}

public sealed class S2C_SnapshotPrestigeTaskDetail() : Packet(NetCode_S.SnapshotPrestigeTaskDetail)
{
    public int TaskNum;
    public PrestigeItem MPrestigeItem;
    /// <summary>
    /// Carries one item with no key, so its own prestigeType is what places it among the entries of
    /// S2C_SnapshotPrestigeTask.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref TaskNum).Record(ref MPrestigeItem);
}
