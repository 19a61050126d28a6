namespace Shared;

/// <summary>A player in the ranking of created worlds: by sage points, or by a companion.</summary>
public sealed class WorldCreatorRankItem
{
    public string PlayerName = "";
    public int ServerIdx;
    public Hero.Sex Sex;
    public int PlayerUid;
    public int PlayerIcon;

    /// <summary>The sage points, or the companion's aptitude.</summary>
    public int Num;
    public int CompanionIdx;
    public int CompanionSex;
    public long VipTime;

    public bool IsVip(long now) => now < VipTime;

    public string CompanionName =>
        CompanionData.NameOf(Table<Companion>.Get(CompanionIdx), CompanionSex) is { Length: > 0 } name ? name : "未知";

    public void SagePointBody(Wire w)
    {
        // both are sent, but nothing shows them
        var level = 0;
        var camp = 0;
        w.U8(ref Sex)
            .I32(ref Num)
            .I16(ref level)
            .I32(ref PlayerUid)
            .I32(ref PlayerIcon)
            .I32(ref ServerIdx)
            .I32(ref camp)
            .I64(ref VipTime)
            .Str(ref PlayerName);
    }

    public void CompanionBody(Wire w) =>
        w.U8(ref Sex)
            .I32(ref PlayerUid)
            .I32(ref PlayerIcon)
            .I32(ref ServerIdx)
            .I64(ref VipTime)
            .Str(ref PlayerName)
            .U8(ref CompanionSex)
            .I32(ref CompanionIdx)
            .I32(ref Num);
}
