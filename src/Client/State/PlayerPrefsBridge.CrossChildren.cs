namespace Client;

/// <summary>The servers' contest of children.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterCrossChildren()
    {
        Register(NetCode_S.SnapshotCrossChild, S2C_SnapshotCrossChild);
        Register(NetCode_S.SnapshotCrossChildExpedition, S2C_SnapshotCrossChildExpedition);
        Register(NetCode_S.SnapshotCrossChildRank, S2C_SnapshotCrossChildRank);
        Register(NetCode_S.SnapshotCrossChildKnockout, S2C_SnapshotCrossChildKnockout);
        Register(NetCode_S.SnapshotCrossChildKnockoutGroup, S2C_SnapshotCrossChildKnockoutGroup);
        Register(NetCode_S.SnapshotCrossChildKnockoutBattle, S2C_SnapshotCrossChildKnockoutBattle);
    }

    public void S2C_SnapshotCrossChild(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotCrossChild(reader);
        (CrossChildAccessor.CurStage, CrossChildAccessor.ExpeditionEndTime, CrossChildAccessor.KnockoutEndTime) =
            (news.CurStage, news.ExpeditionEndTime, news.KnockoutEndTime);
        CrossChildAccessor.IsInit = true;
    }

    public void S2C_SnapshotCrossChildExpedition(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotCrossChildExpedition(reader);
        var contest = CrossChildAccessor;
        contest.ChildReviveNum = news.ChildReviveNum;
        contest.ChildStatus = news.ChildStatus;
        contest.ChildExpeditionTower = news.ChildExpeditionTower;
        PutAll(contest.ChildTeamDic, news.ChildTeamDic);
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotCrossChildExpedition);
    }

    public void S2C_SnapshotCrossChildRank(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotCrossChildRank(reader);
        (CrossChildAccessor.SelfRank, CrossChildAccessor.CrossChildRankList) = (news.SelfRank, news.PlayerItems);
    }

    public void S2C_SnapshotCrossChildKnockout(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotCrossChildKnockout(reader);
        var contest = CrossChildAccessor;
        (contest.KnockoutGradeIndex, contest.KnockoutBattleNum, contest.KnockoutNextBattleTime) =
            (news.KnockoutGradeIndex, news.KnockoutBattleNum, news.KnockoutNextBattleTime);
        (contest.MyKnockoutScore, contest.MyKnockoutTeam) = (news.MyKnockoutScore, news.MyKnockoutTeam);
        PutAll(contest.ChildTeamDic, news.ChildTeamDic);
    }

    public void S2C_SnapshotCrossChildKnockoutGroup(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotCrossChildKnockoutGroup(reader);
        CrossChildAccessor.BreakoutPlayerDic[news.GroupKey] = news.ChildGroup;
    }

    public void S2C_SnapshotCrossChildKnockoutBattle(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotCrossChildKnockoutBattle(reader);
        CrossChildAccessor.BattleReportDic[news.GroupKey] = news.ListChildBattleItem;
    }
}
