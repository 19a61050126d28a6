namespace Client;

/// <summary>What late starters get: the champion's teaching, with experience for sale, and diamonds handed out to all.</summary>
public sealed class CompensateAccessor
{
    public string RaceChampionMsg = "";
    /// <summary>Before this time the champion's words are not pulled again.</summary>
    public long NextRefreshTime;
    public NetRankBotting.OtherRoleInfo ChampionPlayer = new();
    public bool IsInit, IsBuyExp;

    public bool CanGetDiamond, IsGetDistributeDiamond, IsDistributeInit;
    public long DistributeDiamond, StartGetRewardTime, EndGetRewardTime, NextFreshTime;
    public int AccumulateDiamond;

    /// <summary>The largest distance in levels to the champion that still shares the jade; who is further behind gets a lesson.</summary>
    static int? Reach => GameConstUtils.arry_level_distribute is [_, var reach, ..] ? reach : null;
    public bool SharesDiamond(int level) => ChampionPlayer.Level - level <= Reach;
    public bool Teaches(int level) => ChampionPlayer.Level - level > Reach;

    public void ResetNextRefreshTime() => NextRefreshTime = Now + 60000;

    public void Take(S2C_SnapshotChampionMsg news)
    {
        RaceChampionMsg = news.Content;
        if (news.LoadAll) (IsInit, ChampionPlayer, IsBuyExp) = (true, news.ChampionPlayer, news.GetBuyExp);
        ResetNextRefreshTime();
    }

    public void Take(S2C_SnapshotDistributeDiamond news)
    {
        (AccumulateDiamond, DistributeDiamond) = (news.AccumulateDiamond, news.DistributeDiamond);
        CanGetDiamond = news.CanGetDiamond;
        IsGetDistributeDiamond = news.GetDistribute;
        IsDistributeInit = true;
        StartGetRewardTime = news.StartGetRewardTime;
        EndGetRewardTime = news.EndGetRewardTime;
        NextFreshTime = news.NextFreshTime;
    }
}
