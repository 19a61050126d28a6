namespace Shared;

/// <summary>One side of a duel that is shown as a best of three.</summary>
public sealed class BattleAnimationPlayer : IWired
{
    public int WeaponQuality;
    public int HeroIdx;
    public int HeadIcon;
    public Sect.SectType Sect;
    public string Name = "";

    public void Body(Wire w) => w.U8(ref WeaponQuality).U8(ref Sect).I32(ref HeroIdx).I32(ref HeadIcon).Str(ref Name);
}
