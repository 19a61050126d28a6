/*
 * Defines the messages for choosing a sect, setting its notice, raising camp and prestige levels
 * and running prestige tasks, with the MessageBridge methods that build the requests and decode
 * the replies. A C2S method takes a pooled message, fills its fields and returns it as IPacket; an
 * S2C method hands the incoming Wire to Read. Each Body names its fields once, by ref, and serves
 * both reading and writing, so the order and width of its calls are the wire format and both ends
 * must agree on them. A message without a Body adds no fields to its code.
 */
namespace Shared;

public sealed class C2S_SetSect() : Packet(NetCode_C.SetSect)
{
    public Sect.SectType SectType;

    /// <summary>
    /// The enum travels as one byte, so its numeric values are part of the protocol and have to fit
    /// in 0 to 255.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref SectType);
}

public sealed class S2C_SetSect() : Packet(NetCode_S.SetSect)
{
    public Sect.SectType MySectType;
    public GoodsDrop[] GoodsList = [];

    public override void Body(Wire w) => w.U8(ref MySectType).Records(ref GoodsList);
}

public sealed class C2S_SetSectNotice() : Packet(NetCode_C.SetSectNotice)
{
    public string NoticeStr = "";

    public override void Body(Wire w) => w.Str(ref NoticeStr);
}

/// <summary>
/// Adds no fields, so the new text is not repeated here; S2C_SnapshotSectNotice is the message that
/// carries the content with a time and a player name.
/// </summary>
public sealed class S2C_SetSectNotice() : Packet(NetCode_S.SetSectNotice);

public sealed class C2S_CampPrestigeLevelUp() : Packet(NetCode_C.CampPrestigeLevelUp)
{
    public Camp.CampType CampType;

    public override void Body(Wire w) => w.U8(ref CampType);
}

public sealed class S2C_CampPrestigeLevelUp() : Packet(NetCode_S.CampPrestigeLevelUp)
{
    public Camp.CampType CampType;

    public override void Body(Wire w) => w.U8(ref CampType);
}

public sealed class C2S_PrestigeLevelUp() : Packet(NetCode_C.PrestigeLevelUp)
{
    public PrestigeLevel.PrestigeType Type;

    public override void Body(Wire w) => w.U8(ref Type);
}

public sealed class S2C_PrestigeLevelUp() : Packet(NetCode_S.PrestigeLevelUp)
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

public sealed class S2C_FreshPrestigeTask() : Packet(NetCode_S.FreshPrestigeTask);

public sealed class C2S_StartPrestigeTask() : Packet(NetCode_C.StartPrestigeTask)
{
    public PrestigeLevel.PrestigeType Type;
    public int TaskPos;

    /// <summary>
    /// TaskPos is an int in memory but a single byte on the wire, so only positions 0 to 255 can be
    /// carried unchanged.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Type).U8(ref TaskPos);
}

public sealed class S2C_StartPrestigeTask() : Packet(NetCode_S.StartPrestigeTask);

public sealed class C2S_FinishPrestigeTask() : Packet(NetCode_C.FinishPrestigeTask)
{
    public bool UseDiamond;
    public PrestigeLevel.PrestigeType Type;
    public int taskPos;

    /// <summary>
    /// Puts the flag in front of the type and position that C2S_StartPrestigeTask sends, with the
    /// same one-byte limit on the position.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref UseDiamond).U8(ref Type).U8(ref taskPos);
}

public sealed class S2C_FinishPrestigeTask() : Packet(NetCode_S.FinishPrestigeTask)
{
    public int FinishTask;
    public GoodsDrop[] TranslateList = [];

    /// <summary>
    /// FinishTask goes as a full 32-bit number, not as the single byte used for task positions in
    /// the requests.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref FinishTask).Records(ref TranslateList);
}

// ---- sent unasked

public sealed class S2C_SnapshotSect() : Packet(NetCode_S.SnapshotSect)
{
    public Sect.SectType SectType;

    public override void Body(Wire w) => w.U8(ref SectType);
}

public sealed class S2C_SnapshotSectNotice() : Packet(NetCode_S.SnapshotSectNotice)
{
    public long SetTime;
    public string PlayerName = "";
    public string Content = "";

    public override void Body(Wire w) => w.I64(ref SetTime).Str(ref PlayerName).Str(ref Content);
}

public sealed class S2C_SnapshotPrestigeTask() : Packet(NetCode_S.SnapshotPrestigeTask)
{
    public int TaskNum;
    public long TaskNextRefreshTime;
    public OrderedDictionary<PrestigeLevel.PrestigeType, PrestigeItem> PrestigesDic = [];

    /// <summary>
    /// Map is given a lambda that moves one entry, and that lambda sends only the item: the key is
    /// not on the wire as a value of its own.
    /// </summary>
    public override void Body(Wire w) =>
        w.U8(ref TaskNum)
            .I64(ref TaskNextRefreshTime)
            .Map(
                ref PrestigesDic,
                (Wire w, ref PrestigeLevel.PrestigeType type, ref PrestigeItem item) =>
                {
                    // The item has to come before the key is set. While reading, prestigeType
                    // holds nothing useful until Record has filled the item.
                    w.Record(ref item);
                    // Files the item under its own type, so key and content cannot disagree after
                    // reading.
                    type = item.prestigeType;
                },
                Repeat.Spoils
            );
}

/// <summary>
/// Carries one item in the same Record form as the entries of S2C_SnapshotPrestigeTask, so a change
/// to the layout of PrestigeItem alters both messages.
/// </summary>
public sealed class S2C_SnapshotPrestigeTaskDetail() : Packet(NetCode_S.SnapshotPrestigeTaskDetail)
{
    public int TaskNum;
    public PrestigeItem MPrestigeItem;

    public override void Body(Wire w) => w.U8(ref TaskNum).Record(ref MPrestigeItem);
}

public sealed partial class MessageBridge
{
    /// <summary>
    /// Sets the message's only field before handing it out. A pooled object may have served before,
    /// so a builder that left out a field could send an old value.
    /// </summary>
    public IPacket C2S_SetSect(Sect.SectType ty)
    {
        var p = Pooled<C2S_SetSect>();
        p.SectType = ty;
        return p;
    }

    public IPacket C2S_SetSectNotice(string notice)
    {
        var p = Pooled<C2S_SetSectNotice>();
        p.NoticeStr = notice;
        return p;
    }

    public IPacket C2S_CampPrestigeLevelUp(Camp.CampType campType)
    {
        var p = Pooled<C2S_CampPrestigeLevelUp>();
        p.CampType = campType;
        return p;
    }

    public IPacket C2S_PrestigeLevelUp(PrestigeLevel.PrestigeType type)
    {
        var p = Pooled<C2S_PrestigeLevelUp>();
        p.Type = type;
        return p;
    }

    public IPacket C2S_FreshPrestigeTask(bool useDiamond, PrestigeLevel.PrestigeType ty)
    {
        var p = Pooled<C2S_FreshPrestigeTask>();
        p.UseDiamond = useDiamond;
        p.Type = ty;
        return p;
    }

    /// <summary>
    /// Stores taskPos as given; the narrowing to one byte happens later, when Body writes the
    /// message.
    /// </summary>
    public IPacket C2S_StartPrestigeTask(PrestigeLevel.PrestigeType ty, int taskPos)
    {
        var p = Pooled<C2S_StartPrestigeTask>();
        p.Type = ty;
        p.TaskPos = taskPos;
        return p;
    }

    public IPacket C2S_FinishPrestigeTask(bool useDiamond, PrestigeLevel.PrestigeType type, int taskPos)
    {
        var p = Pooled<C2S_FinishPrestigeTask>();
        p.UseDiamond = useDiamond;
        p.Type = type;
        p.taskPos = taskPos;
        return p;
    }

    /// <summary>
    /// The method bears the name of the type it returns. C# looks only for types inside the angle
    /// brackets, so Read gets the message class and not this method.
    /// </summary>
    public S2C_SetSect S2C_SetSect(Wire ios) => Read<S2C_SetSect>(ios);

    public S2C_SnapshotSect S2C_SnapshotSect(Wire ios) => Read<S2C_SnapshotSect>(ios);

    public S2C_SetSectNotice S2C_SetSectNotice(Wire ios) => Read<S2C_SetSectNotice>(ios);

    public S2C_SnapshotSectNotice S2C_SnapshotSectNotice(Wire ios) => Read<S2C_SnapshotSectNotice>(ios);

    public S2C_CampPrestigeLevelUp S2C_CampPrestigeLevelUp(Wire ios) => Read<S2C_CampPrestigeLevelUp>(ios);

    public S2C_PrestigeLevelUp S2C_PrestigeLevelUp(Wire ios) => Read<S2C_PrestigeLevelUp>(ios);

    public S2C_FreshPrestigeTask S2C_FreshPrestigeTask(Wire ios) => Read<S2C_FreshPrestigeTask>(ios);

    public S2C_StartPrestigeTask S2C_StartPrestigeTask(Wire ios) => Read<S2C_StartPrestigeTask>(ios);

    public S2C_FinishPrestigeTask S2C_FinishPrestigeTask(Wire ios) => Read<S2C_FinishPrestigeTask>(ios);

    public S2C_SnapshotPrestigeTask S2C_SnapshotPrestigeTask(Wire ios) => Read<S2C_SnapshotPrestigeTask>(ios);

    public S2C_SnapshotPrestigeTaskDetail S2C_SnapshotPrestigeTaskDetail(Wire ios) => Read<S2C_SnapshotPrestigeTaskDetail>(ios);
}
