namespace Client;

/// <summary>The endless roads. All maps are by the road's id.</summary>
public sealed class EndlessAccessor
{
    const int RankingLastsMs = 10_000;

    public OrderedDictionary<int, EndlessItem> EndlessDic = [];
    public Dictionary<int, List<CrossPlayerItem>> RankListDic = [];
    public Dictionary<int, EndlessSelfRank> MyRankInfoDic = [];

    /// <summary>Before these times the rankings are not pulled again.</summary>
    public Dictionary<int, long> NextFreshRankDic = [];

    /// <summary>Before this time the roads are not pulled again.</summary>
    public long NextFreshTime;

    public EndlessItem GetEndlessItem(int roadId) => EndlessDic.GetValueOrDefault(roadId) ?? new();

    public List<CrossPlayerItem> GetEndlessRankList(int roadId) => RankListDic.GetValueOrDefault(roadId) ?? [];

    public EndlessSelfRank? GetEndlessSelfRank(int roadId) => MyRankInfoDic.GetValueOrDefault(roadId);

    public long GetNextFreshRankTime(int roadId) => NextFreshRankDic.GetValueOrDefault(roadId);

    public void Take(S2C_SnapshotEndless news)
    {
        EndlessDic.PutAll(news.EndlessDic);
        if (news.NextFreshTime > 0)
            NextFreshTime = news.NextFreshTime;
    }

    public void Take(S2C_SnapshotEndlessRank news)
    {
        RankListDic[news.RoadIdx] = news.RankList;
        MyRankInfoDic[news.RoadIdx] = news.SelfRankInfo;
        NextFreshRankDic[news.RoadIdx] = Now + RankingLastsMs;
    }
}
