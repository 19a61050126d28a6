namespace Shared;

/// <summary>How a series of bouts went.</summary>
public sealed class SimpleBattleData : IWired
{
    /// <summary>True for each bout that was won.</summary>
    public bool[] ResultArray = [];
    public int WeaponQuality;
    public int HeroIdx;
    public int HeadIcon;
    public Sect.SectType Sect;
    public string Enemy = "";

    public void Body(Wire w) =>
        w.U8(ref WeaponQuality)
            .U8(ref Sect)
            .I32(ref HeroIdx)
            .I32(ref HeadIcon)
            .Str(ref Enemy)
            .Array(ref ResultArray, (Wire w, ref bool won) => w.Bool(ref won));
}
