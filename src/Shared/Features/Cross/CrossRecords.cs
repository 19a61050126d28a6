namespace Shared;

// Fields named ServerIdx hold the id of a server, never its position in the list of servers.

/// <summary>The player's own server in its group: rank and scores.</summary>
public sealed class CrossMyServerInfo : IWired
{
    public int CurServerRank;
    public int CurServerScore;
    public int CurServerChampionScore;
    public int CurServerBossScore;
    public int CurServerCityScore;

    public void Body(Wire w) =>
        w.U8(ref CurServerRank)
            .I32(ref CurServerScore)
            .I32(ref CurServerChampionScore)
            .I32(ref CurServerBossScore)
            .I32(ref CurServerCityScore);
}

/// <summary>The city team that the player joined, and the battle version that this holds for.</summary>
public sealed class CrossMyJoinTeamInfo : IWired
{
    public int CurJoinTeamIndex;
    public int CurJoinCity;
    public int CurPosInTeam;
    public int PlayerTeamVersion;

    public void Body(Wire w) => w.U8(ref CurJoinTeamIndex).U8(ref CurPosInTeam).I16(ref CurJoinCity).I32(ref PlayerTeamVersion);
}

/// <summary>The fighter that the player has saved for the season.</summary>
public sealed class CrossRoleInfo : IWired
{
    public List<int> PetList = [];
    public List<int> SoulBodyList = [];
    public List<int> SpellList = [];
    public int BaseHeroID;
    public int MentalSpell;
    public int SavePlayerLevel;
    public int[] Rule = [];
    public OrderedDictionary<PromType, int> PromDic = [];

    public void Body(Wire w)
    {
        w.I32(ref BaseHeroID)
            .I32(ref SavePlayerLevel)
            .I32(ref MentalSpell)
            .Ints(ref SpellList)
            .Ints(ref SoulBodyList)
            .Ints(ref PetList)
            .Ints(ref Rule);

        // an attribute that comes again adds to what came before
        var bonuses = PromDic.ToList();
        w.List(ref bonuses, (Wire w, ref KeyValuePair<PromType, int> bonus) =>
        {
            var (kind, value) = bonus;
            w.U8(ref kind).I32(ref value);
            bonus = new(kind, value);
        });
        PromDic = [];
        foreach (var (kind, value) in bonuses)
            PromDic[kind] = PromDic.GetValueOrDefault(kind) + value;
    }
}

public sealed class CrossCityItem : IWired
{
    /// <summary>Negative while no server owns the city.</summary>
    public int OwnServerIdx;
    public int LastOwnServerIdx;
    public bool IsRuins;
    public bool IsActive;

    public bool IsCanAtked() => !IsRuins && IsActive;

    public void Body(Wire w) => w.I32(ref OwnServerIdx).I32(ref LastOwnServerIdx).Bool(ref IsRuins).Bool(ref IsActive);
}

/// <summary>A challenger's fight for a city against the defier, who holds it, battle by battle.</summary>
public sealed class CrossCityMatchItem : IWired
{
    public int Winner;
    public int Challenger;
    public int Defier;
    public List<CrossCityBattleItem> BattleItemList = [];

    public void Body(Wire w) => w.I32(ref Challenger).I32(ref Defier).I32(ref Winner).Records(ref BattleItemList);
}

public sealed class CrossCityBattleItem : IWired
{
    public int AtkerTeam;
    public int DefierTeam;

    /// <summary>By this it can be watched again.</summary>
    public int BattleIdx;

    /// <summary>The challenger's team has won.</summary>
    public bool Result;

    public void Body(Wire w) => w.U8(ref AtkerTeam).U8(ref DefierTeam).Bool(ref Result).I32(ref BattleIdx);
}

public sealed class CrossCityPlayer : IWired
{
    public Hero.Sex Sex = Hero.Sex.Male;
    public int PlayerIcon;

    public void Body(Wire w) => w.U8(ref Sex).I32(ref PlayerIcon);
}

public sealed class CrossChampionBattleItem : IWired
{
    public int WinServer;
    public int BattleIdx;

    public void Body(Wire w) => w.I32(ref WinServer).I32(ref BattleIdx);
}

/// <summary>A server's season scores.</summary>
public sealed class CrossServerRankItem
{
    public int ServerIdx;
    public int PointBoss;
    public int PointCity;
    public int PointChampion;
    public int PointTotal => PointBoss + PointCity + PointChampion;
}

/// <summary>A player in the lists of joined servers. Each kind of list sends its own share of the fields.</summary>
public sealed class CrossPlayerItem
{
    public Sect.SectType SectType;

    /// <summary>What the list ranks by.</summary>
    public int Num;
    public string PlayerName = "";
    public int ServerIdx;

    /// <summary>Below 0 for a place that nobody holds, and another number for each.</summary>
    public int PlayerUid;
    public int PlayerIcon;
    public Hero.Sex Sex;
    public int PlayerLevel;
    public int CurCampPrestige;
    public long mVipTime;

    public bool IsVip(long now) => now < mVipTime;

    /// <summary>An occupant of an arena position.</summary>
    public void PosBody(Wire w)
    {
        w.U8(ref SectType);
        RankBody(w);
    }

    public void RankBody(Wire w) => w.I32(ref ServerIdx).I32(ref PlayerUid).I32(ref Num).Str(ref PlayerName);

    public void AreaChampoinBody(Wire w) =>
        w.U8(ref SectType).U8(ref Sex).I32(ref ServerIdx).I32(ref PlayerIcon).I32(ref PlayerUid).Str(ref PlayerName);

    public void EndlessRankBody(Wire w) =>
        w.U8(ref Sex)
            .I16(ref Num)
            .I16(ref PlayerLevel)
            .I32(ref PlayerUid)
            .I32(ref PlayerIcon)
            .I32(ref ServerIdx)
            .I32(ref CurCampPrestige)
            .I64(ref mVipTime)
            .Str(ref PlayerName);
}
