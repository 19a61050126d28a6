namespace Client;

/// <summary>The running festival and what the player has done in it. Each festival snapshot brings a new one.</summary>
public sealed class FestivityAccessor
{
    public const int WorldBossFreshCD = 10_000;

    public bool IsInit;

    /// <summary>Before this time the festival is not pulled again.</summary>
    public long NextRefreshTime;
    public long FestivityStartTime;
    public long FestivityEndTime;

    /// <summary>The festival's row, 0 for none. Setting it takes over the row's times.</summary>
    public int FestivityId
    {
        get;
        set
        {
            field = value;
            if (Table<Festivity>.Get(value) is { } row)
            {
                FestivityStartTime = row.StartTime;
                FestivityEndTime = row.EndTime;
            }
        }
    }

    /// <summary>Nothing of it is given or taken any more, though its windows may still be open.</summary>
    public bool IsOver => Now >= FestivityEndTime;

    public int DailyLoginRewardNum;
    public int SearchMapNum;
    public bool IsDailyLoginGetReward;
    public int ChallengeSelfIndex;
    public int ChallengeSelfEnemyIndex;
    public int ChallengeSelfFailNum;

    /// <summary>Everybody's damage to the world boss.</summary>
    public long CurBossSufferDamage;

    /// <summary>That of the player's children, and their best battle.</summary>
    public long ChildWorldBossDamageAll;
    public int ChildWorldBossDamageOnce;
    public OrderedDictionary<RankType, WorldBossDamgeRankItem> DamageRank = [];
    public long NextWorldBossFreshTime;

    /// <summary>The player's own part has arrived: rewards taken, and children who have fought.</summary>
    public bool IsWorldBossInit;
    public int BossRewardNum;
    public List<int> DeadChildList = [];

    public FestivityAccessor() { }

    public FestivityAccessor(S2C_SnapshotFestivityInfo msg)
    {
        FestivityId = msg.FestivityId;
        NextRefreshTime = msg.RefreshTime;
        IsInit = true;
        DailyLoginRewardNum = msg.DailyLoginRewardNum;
        IsDailyLoginGetReward = msg.IsDailyLoginGetReward;
        SearchMapNum = msg.SearchMapNum;
        ChallengeSelfIndex = msg.ChallengeSelfIndex;
        ChallengeSelfEnemyIndex = msg.ChallengeSelfEnemyIndex;
        ChallengeSelfFailNum = msg.ChallengeSelfFailNum;
    }

    public void Take(S2C_SnapshotWorldBossInfo msg)
    {
        ChildWorldBossDamageAll = msg.ChildWorldBossDamageAll;
        ChildWorldBossDamageOnce = msg.ChildWorldBossDamageOnce;
        CurBossSufferDamage = msg.CurBossSufferDamage;
        DamageRank = msg.rankItems;
        NextWorldBossFreshTime = Now + WorldBossFreshCD;
        if (msg.HaveSelfInfo)
        {
            BossRewardNum = msg.BossRewardNum;
            DeadChildList = msg.DeadChildList;
            IsWorldBossInit = true;
        }
    }

    public void Take(S2C_SnapshotChallengeSelf news)
    {
        ChallengeSelfIndex = news.ChallengeSelfIndex;
        ChallengeSelfEnemyIndex = news.ChallengeSelfEnemyIndex;
        ChallengeSelfFailNum = news.ChallengeSelfFailNum;
    }

    public WorldBossDamgeRankItem? FirstDamgeOnce => DamageRank.GetValueOrDefault(RankType.ChildWorldBossOnce);
    public WorldBossDamgeRankItem? FirstDamgeTotal => DamageRank.GetValueOrDefault(RankType.ChildWorldBossTotal);
}
