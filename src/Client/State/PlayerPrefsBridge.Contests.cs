namespace Client;

/// <summary>The arena and the endless roads.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterContests()
    {
        Register(NetCode_S.SnaphotPVPActivity, S2C_SnaphotPVPActivity);
        Register(NetCode_S.SnapshotEndless, S2C_SnapshotEndless);
        Register(NetCode_S.SnapshotEndlessRank, S2C_SnapshotEndlessRank);
    }

    public void S2C_SnaphotPVPActivity(Wire reader)
    {
        ActivityData.InitPVPAccessor(MessageBridge.Instance.S2C_SnaphotPVPActivity(reader));
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotPVP);
    }

    public bool CanGetPVPReward() => ActivityData.ArenaWinNum >= GameConstUtils.max_pvp_reward_win_num && !ActivityData.ArenaIsGotAward;

    public void S2C_SnapshotEndless(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotEndless(reader);
        PutAll(EndlessAccessor.EndlessDic, news.EndlessDic);
        if (news.NextFreshTime > 0) EndlessAccessor.NextFreshTime = news.NextFreshTime;
    }

    public void S2C_SnapshotEndlessRank(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotEndlessRank(reader);
        EndlessAccessor.RankListDic[news.RoadIdx] = news.RankList;
        EndlessAccessor.MyRankInfoDic[news.RoadIdx] = news.SelfRankInfo;
        EndlessAccessor.NextFreshRankDic[news.RoadIdx] = Now + 10000;
    }
}
