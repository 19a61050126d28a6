/*
 * Declares the client's requests for the cross-server children contest, from starting and changing
 * the line-up to ranks and knockout groups; only requests that need a parameter override Body.
 */
namespace Client;

public sealed class C2S_PullCrossChild() : Packet(NetCode_C.PullCrossChild);

public sealed class C2S_CrossChildStart() : Packet(NetCode_C.CrossChildStart)
{
    public bool isRevive;
    public override void Body(Wire w) => w.Bool(ref isRevive);
}

public sealed class C2S_CrossChildChange() : Packet(NetCode_C.CrossChildChange)
{
    public int Pos, ChildIdx;
    public override void Body(Wire w) => w.U8(ref Pos).I32(ref ChildIdx);
}

public sealed class C2S_CrossChildEnterPVE() : Packet(NetCode_C.CrossChildEnterPVE);
public sealed class C2S_PullCrossChildRank() : Packet(NetCode_C.PullCrossChildRank);

public sealed class C2S_PullCrossChildKnockoutGroup() : Packet(NetCode_C.PullCrossChildKnockoutGroup)
{
    public bool GetKnockoutInfo;
    public int GroupKey;
    /// <summary>
    /// The flag precedes the two-byte key, so this body cannot be read as
    /// C2S_PullCrossChildKnockoutBattle, which has the key alone.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref GetKnockoutInfo).I16(ref GroupKey);
}

public sealed class C2S_PullCrossChildKnockoutBattle() : Packet(NetCode_C.PullCrossChildKnockoutBattle)
{
    public int GroupKey;
    public override void Body(Wire w) => w.I16(ref GroupKey);
}
