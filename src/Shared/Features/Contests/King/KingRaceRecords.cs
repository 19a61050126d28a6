using HeroSex = Shared.Hero.Sex;

namespace Shared;

public enum KingRaceStage
{
    None,
    Entry,
    Grade,
    Group,
    Knockout,
}

/// <summary>The player's standing in the entry or the grading stage, with the opponent that the server has drawn.</summary>
public sealed class KingRaceEntryInfo
{
    public int GroupIndex;
    public int ChallengeNum;

    /// <summary>Counted from 0, -1 while there is none.</summary>
    public int MyRank = -1;
    public int MyPoint;
    public int WinNum;
    public int FailNum;

    /// <summary>Below 1 when there is no named opponent.</summary>
    public int EnemyUid;
    public string EnemyName = "";
    public int EnemyServer;
    public Sect.SectType EnemySect;
    public int EnemyLevel;
    public int EnemyCampIdx;

    // Both stages send the same things, but not in the same width.

    public void EntryBody(Wire w)
    {
        w.U8(ref ChallengeNum).I32(ref MyPoint).I16(ref WinNum).I16(ref FailNum).I32(ref MyRank).I32(ref EnemyUid);
        if (EnemyUid > 0)
            Enemy(w.U8(ref EnemySect));
    }

    public void GradeBody(Wire w)
    {
        w.U8(ref GroupIndex)
            .U8(ref ChallengeNum)
            .I16(ref MyPoint)
            .I16(ref WinNum)
            .I16(ref FailNum)
            .U8(ref MyRank)
            .I32(ref EnemyServer)
            .I32(ref EnemyUid);
        if (EnemyUid > 0)
            Enemy(w.I16(ref EnemySect));
    }

    void Enemy(Wire w) => w.I16(ref EnemyLevel).I32(ref EnemyCampIdx).Str(ref EnemyName);
}

/// <summary>A player of a ranking, a group or a bracket.</summary>
public sealed class KingRacePlayer
{
    public int Uid;
    public string Name = "";
    public Sect.SectType SectType;
    public HeroSex Sex = HeroSex.Female;
    public int Rank;

    /// <summary>The points.</summary>
    public int Num;
    public long VipTime;
    public int WinNum;
    public int FailNum;
    public int ServerIdx;

    public void EntryBody(Wire w) =>
        w.I32(ref Uid)
            .Str(ref Name)
            .U8(ref SectType)
            .U8(ref Sex)
            .I32(ref Rank)
            .I32(ref Num)
            .I64(ref VipTime)
            .I16(ref WinNum)
            .I16(ref FailNum);

    public void GroupBody(Wire w) => w.U8(ref Num).U8(ref WinNum).U8(ref FailNum).U8(ref SectType).Str(ref Name);
}

/// <summary>One battle. The first of the pair stands on the left.</summary>
public sealed class KingRaceResultInfo : IWired
{
    public int BattleIdx;

    /// <summary>The first of the pair won.</summary>
    public bool Result;

    public void Body(Wire w) => w.Bool(ref Result).I32(ref BattleIdx);
}

/// <summary>A round of the knockout, as player keys: both brackets in the order of their pairs, and who won.</summary>
public sealed class KingKnockoutRound : IWired
{
    public List<string> WinnerList = [];
    public List<string> FailList = [];
    public List<string> FinalWinnerList = [];

    public void Body(Wire w) => w.Strs(ref WinnerList).Strs(ref FailList).Strs(ref FinalWinnerList);
}

/// <summary>What a finalist looks like.</summary>
public sealed class KingRaceFinalPlayer
{
    public Sect.SectType SectType;
    public HeroSex Sex = HeroSex.Female;
    public int HeadIconIdx;
    public string Name = "";
    public int Level;
    public int CampIdx;
    public int Uid;
    public int ServerIdx;
}

/// <summary>The champion of an earlier edition.</summary>
public sealed class KingRaceChampionPlayer : IWired
{
    public Sect.SectType SectType;
    public HeroSex Sex;
    public int PlayerIcon;
    public int Session;
    public string PlayerName = "";
    public int PlayerUid;
    public bool IsVIP;
    public int ServerIdx;

    public void Body(Wire w) =>
        w.I32(ref PlayerUid)
            .U8(ref Sex)
            .U8(ref SectType)
            .Bool(ref IsVIP)
            .I32(ref Session)
            .I32(ref PlayerIcon)
            .I32(ref ServerIdx)
            .Str(ref PlayerName);
}
