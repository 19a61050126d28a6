namespace Client;

/// <summary>The tower that three children climb: first fixed waves, then a ladder against other players' children.</summary>
public sealed class ChildTowerAccessor
{
    /// <summary>Challenges used on the ladder.</summary>
    public int ChallengNum;

    /// <summary>Ranks count from 0; below 0 the last season gave none.</summary>
    public int CurRank;
    public int OldRank;

    /// <summary>The last season whose reward was taken, and the season that gives one.</summary>
    public int MyRewardSession;
    public int CurRewardSession;

    /// <summary>Until then the state need not be pulled again.</summary>
    public long NextFreshTime;

    /// <summary>The waves have begun, so the line-up stays as it is.</summary>
    public bool IsStartChallenge;

    /// <summary>The next wave. Past the last one the ladder begins.</summary>
    public int CurTowerIndex;
    public OrderedDictionary<int, ChildTowerData> ChildTeamDic = [];
    public List<NetRankBotting.RankItem> RankList = [];
    public NetRankBotting.RankItem? ChampionRankItem;
    public bool IsInit;
    public bool IsRankInit;
    public long TowerStartTime;
    public long TowerEndTime;

    /// <summary>Before this time the ranking is not pulled again.</summary>
    public long NextPullRankTime { get; private set; }

    public void ResetNextPullRankTime() => NextPullRankTime = Now + 10_000;

    public bool IsCanChallenge => TowerStartTime < Now && Now < TowerEndTime;

    public bool IsChildEquip(int childId) => ChildTeamDic.Values.Any(child => child.Id == childId);

    public static string TitleDesc(int position) =>
        position switch
        {
            0 => "先锋",
            1 => "中军",
            2 => "大将",
            _ => "",
        };

    public void Take(S2C_SnapshotChildTower news)
    {
        CurTowerIndex = news.TowerIndex;
        IsStartChallenge = news.IsStartChallenge;
        ChildTeamDic = news.DataDic;
        NextFreshTime = news.NextFreshTime;
        TowerStartTime = news.TowerStartTime;
        TowerEndTime = news.TowerEndTime;
        IsInit = true;
    }

    public void Take(S2C_SnapshotChildTowerTeam news)
    {
        CurTowerIndex = news.TowerIndex;
        ChildTeamDic.PutAll(news.DataDic);
    }

    public void Take(S2C_SnapshotChildTowerPVP news)
    {
        ChallengNum = news.RaceChallengeNum;
        CurRank = news.MyRankIndex;
        RankList = news.RankList;
    }

    public void Take(S2C_SnapshotChildTowerRank news)
    {
        ChallengNum = news.RaceChallengeNum;
        CurRank = news.MyRankIndex;
        OldRank = news.OldRankIndex;
        RankList = news.RankItemList;
        ChampionRankItem = news.ChampionRankItem;
        MyRewardSession = news.MyRewardSession;
        CurRewardSession = news.CurRewardSession;
        IsInit = true;
        IsRankInit = true;
        ResetNextPullRankTime();
    }
}
