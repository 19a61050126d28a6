namespace Client;

/// <summary>The player's progress on one road.</summary>
public sealed class EndlessItem : IWired
{
    public int FailNum;
    /// <summary>The current stage, which is also the number of stages cleared.</summary>
    public int TowerIndex;
    /// <summary>The row with the stages of this road.</summary>
    public int EndlessModId;

    public void Body(Wire w) => w.U8(ref FailNum).I16(ref TowerIndex).I32(ref EndlessModId);
}

/// <summary>The player's place in a road's ranking, counted from 0.</summary>
public sealed class EndlessSelfRank : IWired
{
    public int Rank;
    public void Body(Wire w) => w.I32(ref Rank);
}

/// <summary>The endless roads. All maps are by the road's id.</summary>
public sealed class EndlessAccessor
{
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
}
