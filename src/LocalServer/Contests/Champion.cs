namespace LocalServer;

/// <summary>Who has won an edition, as the wall shows him for ever.</summary>
public class Champion
{
    public int Uid;
    public int Head;
    public int Hero;
    public int Level;
    public Sect.SectType Sect;
    public string Name = "";
    public bool IsVip;

    public NetRankBotting.RankItem OnTheWall() =>
        new()
        {
            playerUid = Uid,
            playerName = Name,
            playerIcon = Head,
            heroIdx = Hero,
            level = Level,
            sectType = Sect,
            isVIP = IsVip,
        };

    /// <summary>What is left of somebody who has begun anew since.</summary>
    public NetRankBotting.OtherRoleInfo Card() =>
        new()
        {
            UId = Uid,
            Name = Name,
            Sex = Table<Hero>.Get(Hero)?.MySex ?? default,
            Sect = Sect,
            Level = Level,
            IconHead = Head,
        };
}
