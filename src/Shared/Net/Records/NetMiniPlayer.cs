namespace Shared;

/// <summary>A role slot of an account. The index 0 marks an empty one.</summary>
public sealed class NetMiniPlayer : DescObject
{
    public int SectId;
    public int Level;

    /// <summary>In milliseconds, or an age in years when it is too small for a time.</summary>
    public long BirthTime;

    /// <summary>0 when the time of birth is known.</summary>
    public int Age => BirthTime < 1_000_000 ? (int)BirthTime : 0;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref SectId).I16(ref Level).I64(ref BirthTime);
    }
}
