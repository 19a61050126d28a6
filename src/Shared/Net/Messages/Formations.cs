namespace Shared;

public sealed class C2S_AssemChild() : Packet(NetCode_C.AssemChild)
{
    public bool IsAssem;
    public int ChildIdx;

    public override void Body(Wire w) => w.Bool(ref IsAssem).I32(ref ChildIdx);
}

public sealed class S2C_AssemChild() : Packet(NetCode_S.AssemChild);

public sealed class C2S_AssemRune() : Packet(NetCode_C.AssemRune)
{
    public bool IsAssem;
    public int RuneIdx;

    public override void Body(Wire w) => w.Bool(ref IsAssem).I32(ref RuneIdx);
}

public sealed class S2C_AssemRune() : Packet(NetCode_S.AssemRune);

public sealed class C2S_FormatLevelUp() : Packet(NetCode_C.FormatLevelUp);

public sealed class S2C_FormatLevelUp() : Packet(NetCode_S.FormatLevelUp);

// ---- sent unasked

public sealed class S2C_SnapshotChildAssem() : Packet(NetCode_S.SnapshotChildAssem)
{
    public List<int> ChildList = [];

    public override void Body(Wire w) => w.Ints(ref ChildList);
}

public sealed class S2C_SnapshotRuneAssem() : Packet(NetCode_S.SnapshotRuneAssem)
{
    public Rune.RuneSubType SubType;
    public List<int> RuneList = [];

    public override void Body(Wire w) => w.U8(ref SubType).Ints(ref RuneList);
}

public sealed class S2C_SnapshotFormatInfo() : Packet(NetCode_S.SnapshotFormatInfo)
{
    public FormatAccessor FormatAccessor;

    public override void Body(Wire w) => w.Record(ref FormatAccessor);
}

public sealed partial class MessageBridge
{
    public IPacket C2S_AssemChild(int childIdx, bool isAssem)
    {
        var p = Pooled<C2S_AssemChild>();
        p.ChildIdx = childIdx;
        p.IsAssem = isAssem;
        return p;
    }

    public IPacket C2S_AssemRune(int runeIdx, bool isAssem)
    {
        var p = Pooled<C2S_AssemRune>();
        p.RuneIdx = runeIdx;
        p.IsAssem = isAssem;
        return p;
    }

    public IPacket C2S_FormatLevelUp() => Pooled<C2S_FormatLevelUp>();

    public S2C_AssemChild S2C_AssemChild(Wire ios) => Read<S2C_AssemChild>(ios);

    public S2C_SnapshotChildAssem S2C_SnapshotChildAssem(Wire ios) => Read<S2C_SnapshotChildAssem>(ios);

    public S2C_AssemRune S2C_AssemRune(Wire ios) => Read<S2C_AssemRune>(ios);

    public S2C_SnapshotRuneAssem S2C_SnapshotRuneAssem(Wire ios) => Read<S2C_SnapshotRuneAssem>(ios);

    public S2C_FormatLevelUp S2C_FormatLevelUp(Wire ios) => Read<S2C_FormatLevelUp>(ios);

    public S2C_SnapshotFormatInfo S2C_SnapshotFormatInfo(Wire ios) => Read<S2C_SnapshotFormatInfo>(ios);
}
