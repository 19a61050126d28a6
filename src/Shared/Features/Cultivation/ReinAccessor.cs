namespace Shared;

/// <summary>How far the player has come in one sect over all reincarnations.</summary>
public sealed class ReinProgressItem : IWired
{
    public Sect.SectType SectType;

    /// <summary>The next step in the sect's row.</summary>
    public int CurIndex;
    public long CostTime;

    public void Body(Wire w) => w.U8(ref CurIndex).I64(ref CostTime);
}

public sealed class ReinRankItem : IWired
{
    public int ReinPointNum;
    public int ServerIdx;
    public int PlayerUid;
    public int PlayerIcon;
    public int PlayerLevel;
    public string PlayerName = "";
    public Hero.Sex Sex;
    public long ReinUseTime;
    public long VipTime;

    public bool IsVip(long now) => now < VipTime;

    public void Body(Wire w) =>
        w.U8(ref Sex)
            .I32(ref ReinPointNum)
            .I32(ref PlayerUid)
            .I32(ref PlayerIcon)
            .I32(ref ServerIdx)
            .I64(ref VipTime)
            .I64(ref ReinUseTime)
            .Str(ref PlayerName);
}

/// <summary>Rebirth into a sect, with talents that are bought with reincarnation points.</summary>
public sealed class ReinAccessor
{
    public Sect.SectType ReinSect;
    public int ReinLevel;
    public int ReinDiamond;

    /// <summary>The points left.</summary>
    public int ReinPoint;

    /// <summary>The points spent.</summary>
    public int ReinConsume;
    public int ReinTime;

    /// <summary>The reincarnated role, 0 or less for none.</summary>
    public int ReinUid;
    public OrderedDictionary<Sect.SectType, ReinProgressItem> ReinProgressDic = [];

    /// <summary>The learnt level of each talent.</summary>
    public OrderedDictionary<int, int> ReinTalentDic = [];
    public List<ReinRankItem> ReginRankItems = [];
    public long NextPullRankTime;
    public int ReinRank;
    public bool IsInit;

    /// <summary>The second life has nothing left to reach: its sect has paid every step, or it has risen too high to join one.</summary>
    public bool IsLifeFulfilled =>
        ReinSect == Sect.SectType.None
            ? ReinLevel >= GameConstUtils.module_fairy_map
            : Shared.ReinLevel.ReinLevelFetcher.GetReinLevelByCopy(ReinSect, false) is { } steps
                && ReinProgressDic.GetValueOrDefault(ReinSect)?.CurIndex >= steps.Level.Length;

    public long GetCostTimAll() => ReinProgressDic.Values.Sum(progress => progress.CostTime);

    public int GetReinTalent(int idx) => ReinTalentDic.GetValueOrDefault(idx);

    /// <summary>The exclusion groups that learnt talents have taken.</summary>
    public List<int> GetMuteIdxs() =>
        [.. ReinTalentDic.Keys.Select(id => Table<ReinTalent>.Get(id)?.Mutex ?? 0).Where(mutex => mutex > 0).Distinct()];

    /// <summary>What the learnt talents add to the hero.</summary>
    public Dictionary<PromType, int> GetReinTalentPromAddtion()
    {
        var books = new List<int>();
        foreach (var (id, level) in ReinTalentDic)
            if (level > 0 && Table<ReinTalent>.Get(id) is { } talent && level <= talent.Spell.Length)
                books.Add(talent.BookSpell.ElementAtOrDefault(level - 1));
        return LSpell.GetBookSpellProm(books, []);
    }

    public void Take(S2C_SnapshotReinPlayerInfo news)
    {
        ReinRank = news.SelfRank;
        ReinUid = news.ReinUid;
        if (news.ReinUid > 0)
        {
            ReinSect = news.SectType;
            ReinLevel = news.ReinLevel;
        }
    }

    public void Take(S2C_SnapshotRein news)
    {
        ReinPoint = news.ReinPoint;
        ReinConsume = news.ReinConsume;
        ReinDiamond = news.ReinDiamond;
        ReinProgressDic = news.ReinProgressDic;
        ReinTalentDic = news.ReinTalentDic;
        IsInit = true;
    }
}
