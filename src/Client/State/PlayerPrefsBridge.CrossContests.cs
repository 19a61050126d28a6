namespace Client;

/// <summary>Rings, beasts and champions of the joined servers.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterCrossContests()
    {
        Register(NetCode_S.SnapshotCrossSoloInfo, S2C_SnapshotCrossSoloInfo);
        Register(NetCode_S.SnapshotCrossSoloPos, S2C_SnapshotCrossSoloPos);
        Register(NetCode_S.SnapshotCrossSoloPosList, S2C_SnapshotCrossSoloPosList);
        Register(NetCode_S.SnapshotCrossSoloRank, S2C_SnapshotCrossSoloRank);
        Register(NetCode_S.SnapshotCrossAtkBossInfo, S2C_SnapshotCrossAtkBossInfo);
        Register(NetCode_S.SnapshotCrossDefBossInfo, S2C_SnapshotCrossDefBossInfo);
        Register(NetCode_S.SnapshotCrossBossRank, S2C_SnapshotCrossBossRank);
        Register(NetCode_S.SnapshotCrossChampionInfo, S2C_SnapshotCrossChampionInfo);
        Register(NetCode_S.SnapshotCrossChampionBattles, S2C_SnapshotCrossChampionBattles);
    }

    public void S2C_SnapshotCrossSoloInfo(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotCrossSoloInfo(reader);
        var solo = CrossAccessor.CrossSoloInfo;
        (solo.CurSoloStage, solo.CurPointRank) = (news.CurSoloStage, news.SelfRank);
        solo.CrossSoloBattleStartTime = news.CrossSoloBattleStartTime;
        solo.CrossSoloBattleEndTime = news.CrossSoloBattleEndTime;
        solo.CrossSoloRewardStartTime = news.CrossSoloRewardStartTime;
        solo.CrossSoloRewardEndTime = news.CrossSoloRewardEndTime;
        CrossAccessor.CrossRoleInfo.SavePlayerLevel = news.MySaveDataLevel;
        if (news.IsRewardStage) (solo.CrossSoloPoint, solo.SoloAreaChampoin) = (news.CrossSoloPoint, news.ChampionPlayers);
        else (solo.CurPoint, solo.SoloPosPlayer, solo.SoloChallengeNum) = (news.MyPoint, news.SoloPlayer, news.SoloChallengeNum);
        CrossAccessor.IsSoloInfoInit = true;
    }

    public void S2C_SnapshotCrossSoloPos(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotCrossSoloPos(reader);
        var players = CrossAccessor.CrossSoloInfo.SoloPosPlayer;
        if (news.Pos < players.Count) players[news.Pos] = news.PlayerItem;
        else TDebug.LogError($"同步单人擂台变更失败，位置越界，Pos:{news.Pos}，PlayerList:{players.Count}");
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotCrossPos);
    }

    public void S2C_SnapshotCrossSoloPosList(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotCrossSoloPosList(reader);
        var solo = CrossAccessor.CrossSoloInfo;
        solo.CurPoint = news.MyPoint;
        solo.CurPointRank = news.SelfRank;
        solo.SoloPosPlayer = news.SoloPlayer;
    }

    public void S2C_SnapshotCrossSoloRank(Wire reader) =>
        CrossAccessor.CrossSoloInfo.SoloRankList = MessageBridge.Instance.S2C_SnapshotCrossSoloRank(reader).PlayerItems;

    public void S2C_SnapshotCrossAtkBossInfo(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotCrossAtkBossInfo(reader);
        var boss = CrossAccessor.CrossBossInfo;
        (boss.AtkBossBattleNum, boss.AtkBossDamage, boss.DamageRank, boss.CrossBossPoint) =
            (news.AtkBossBattleNum, news.AtkBossDamage, news.DamageRank, news.CrossBossPoint);
        (boss.NextAtkBossFreshTime, boss.AtkBossStartTime, boss.AtkBossEndTime, boss.CrossBossBattleEndTime) =
            (news.NextAtkBossFreshTime, news.AtkBossStartTime, news.AtkBossEndTime, news.CrossBossBattleEndTime);
        if (news.IsBossExist) (boss.AtkBossPlayerRank, boss.AtkServerScoreDic) = (news.AtkBossPlayerRank, []);
        else boss.AtkServerScoreDic = news.ServerScoreDic;
        boss.NextPullAtkBossRank = Now + 60000;
        CrossAccessor.IsCrossAtkBossInit = true;
    }

    public void S2C_SnapshotCrossDefBossInfo(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotCrossDefBossInfo(reader);
        var boss = CrossAccessor.CrossBossInfo;
        (boss.DefBossBattleNum, boss.DefBossRound, boss.DefendRank, boss.CrossBossPoint) =
            (news.DefBossBattleNum, news.DefBossRound, news.DefendRank, news.CrossBossPoint);
        (boss.NextDefBossFreshTime, boss.DefBossStartTime, boss.DefBossEndTime, boss.CrossBossBattleEndTime) =
            (news.NextDefBossFreshTime, news.DefBossStartTime, news.DefBossEndTime, news.CrossBossBattleEndTime);
        if (news.IsBossExist) (boss.DefBossPlayerRank, boss.DefServerScoreDic) = (news.DefBossPlayerRank, []);
        else boss.DefServerScoreDic = news.ServerScoreDic;
        boss.NextPullDefBossRank = Now + 60000;
        CrossAccessor.IsCrossDefBossInit = true;
    }

    public void S2C_SnapshotCrossBossRank(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotCrossBossRank(reader);
        if (news.IsAtkBossRank) CrossAccessor.CrossBossInfo.AtkBossPlayerRank = news.playerItems;
        else CrossAccessor.CrossBossInfo.DefBossPlayerRank = news.playerItems;
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotCrossBossRank);
    }

    public void S2C_SnapshotCrossChampionInfo(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotCrossChampionInfo(reader);
        var champion = CrossAccessor.CrossChampionInfo;
        (champion.TodayBattleRound, champion.BattleOverDayNum) = (news.TodayBattleRound, news.BattleDay);
        (champion.NextBattleTime, champion.PlayerDic) = (news.NextBattleTime, news.PlayerDic);
        CrossAccessor.IsCrossChampionInit = true;
    }

    public void S2C_SnapshotCrossChampionBattles(Wire reader)
    {
        var champion = CrossAccessor.CrossChampionInfo;
        PutAll(champion.BattleHistoryDic, MessageBridge.Instance.S2C_SnapshotCrossChampionBattles(reader).BattleHistoryList);
        champion.NextPullBattleHisTime = champion.NextBattleTime + 30000;
    }
}
