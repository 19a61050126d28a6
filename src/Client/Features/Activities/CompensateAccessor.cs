namespace Client;

/// <summary>What late starters get: the champion's teaching, with experience for sale, and diamonds handed out to all.</summary>
public sealed class CompensateAccessor
{
    public string RaceChampionMsg = "";

    /// <summary>Before this time the champion's words are not pulled again.</summary>
    public long NextRefreshTime;
    public NetRankBotting.OtherRoleInfo ChampionPlayer = new();
    public bool IsInit;
    public bool IsBuyExp;

    public bool CanGetDiamond;
    public bool IsGetDistributeDiamond;
    public bool IsDistributeInit;
    public long DistributeDiamond;
    public long StartGetRewardTime;
    public long EndGetRewardTime;
    public long NextFreshTime;
    public int AccumulateDiamond;

    /// <summary>The largest distance in levels to the champion that still shares the jade; who is further behind gets a lesson.</summary>
    static int? Reach => GameConstUtils.arry_level_distribute is [_, var reach, ..] ? reach : null;

    public bool SharesDiamond(int level) => ChampionPlayer.Level - level <= Reach;

    public bool Teaches(int level) => ChampionPlayer.Level - level > Reach;

    public void ResetNextRefreshTime() => NextRefreshTime = Now + 60_000;

    public void Take(S2C_SnapshotChampionMsg news)
    {
        RaceChampionMsg = news.Content;
        if (news.LoadAll)
        {
            IsInit = true;
            ChampionPlayer = news.ChampionPlayer;
            IsBuyExp = news.GetBuyExp;
        }
        ResetNextRefreshTime();
    }

    public void Take(S2C_SnapshotDistributeDiamond news)
    {
        AccumulateDiamond = news.AccumulateDiamond;
        DistributeDiamond = news.DistributeDiamond;
        CanGetDiamond = news.CanGetDiamond;
        IsGetDistributeDiamond = news.GetDistribute;
        IsDistributeInit = true;
        StartGetRewardTime = news.StartGetRewardTime;
        EndGetRewardTime = news.EndGetRewardTime;
        NextFreshTime = news.NextFreshTime;
    }
}
