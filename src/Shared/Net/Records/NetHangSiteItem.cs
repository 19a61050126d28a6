namespace Shared;

/// <summary>A place to idle at, with its gains. The protocol knows it, but no message carries it.</summary>
public sealed class NetHangSiteItem : DescObject
{
    public string IconString = "";
    public string SiteName = "";
    public int IncomeExp;
    public int IncomePoten;
    public int IncomeStone;
    public int IncomeMaterial;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.Str7(ref IconString).Str7(ref SiteName).I32(ref IncomeExp).I32(ref IncomePoten).I32(ref IncomeStone).U8(ref IncomeMaterial);
    }
}
