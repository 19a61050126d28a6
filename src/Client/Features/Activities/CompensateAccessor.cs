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

    public void ResetNextRefreshTime() => NextRefreshTime = AppTimer.CurTimeStampMsSecond + 60000;
}
