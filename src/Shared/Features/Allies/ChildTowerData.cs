namespace Shared;

/// <summary>A child in a line-up. What is left of its health and spirit is in ten-thousandths.</summary>
public sealed class ChildTowerData : IWired
{
    public int Id;
    public int Hp;
    public int Mp;

    public void Body(Wire w) => w.I16(ref Hp).I16(ref Mp).I32(ref Id);
}
