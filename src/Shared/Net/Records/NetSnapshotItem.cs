namespace Shared;

/// <summary>One position of the bag.</summary>
public sealed class NetSnapshotItem : IWired
{
    public int Pos;
    public int Idx;
    public int Num;

    public void Body(Wire w) => w.I16(ref Pos).I32(ref Idx).I32(ref Num);
}
