namespace Client;

/// <summary>The season of the joined servers, and what the champion and the diamonds for all bring to late starters.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterCross()
    {
        Register(NetCode_S.SnapshotCrossInfo, S2C_SnapshotCrossInfo);
        Register(NetCode_S.SnapshotCrossStatis, S2C_SnapshotCrossStatis);
        Register(NetCode_S.SnapshotCrossRoleInfo, S2C_SnapshotCrossRoleInfo);
        Register(NetCode_S.SnapshotCrossSpell, S2C_SnapshotCrossSpell);
        Register(NetCode_S.SnapshotCrossCityTeam, S2C_SnapshotCrossCityTeam);
        Register(NetCode_S.SnapshotCrossCityBattleList, S2C_SnapshotCrossCityBattle);
        Register(NetCode_S.SnapshotCrossSoloInfo, S2C_SnapshotCrossSoloInfo);
        Register(NetCode_S.SnapshotCrossSoloPos, S2C_SnapshotCrossSoloPos);
        Register(NetCode_S.SnapshotCrossSoloPosList, S2C_SnapshotCrossSoloPosList);
        Register(NetCode_S.SnapshotCrossSoloRank, S2C_SnapshotCrossSoloRank);
        Register(NetCode_S.SnapshotCrossAtkBossInfo, S2C_SnapshotCrossAtkBossInfo);
        Register(NetCode_S.SnapshotCrossDefBossInfo, S2C_SnapshotCrossDefBossInfo);
        Register(NetCode_S.SnapshotCrossBossRank, S2C_SnapshotCrossBossRank);
        Register(NetCode_S.SnapshotCrossChampionInfo, S2C_SnapshotCrossChampionInfo);
        Register(NetCode_S.SnapshotCrossChampionBattles, S2C_SnapshotCrossChampionBattles);
        Register(NetCode_S.SnapshotChampionMsg, S2C_SnapshotChampionMsg);
        Register(NetCode_S.SnapshotDistributeDiamond, S2C_SnapshotDistributeDiamond);
    }

    public void S2C_SnapshotCrossInfo(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotCrossInfo(reader);
        var season = CrossAccessor;
        season.CurStep = news.RaceStage;
        season.CompeteEndTime = news.CompeteEndTime;
        season.EndTime = news.EndTime;
        season.MyServerInfo = news.MyServerInfo;
        season.MyJoinTeamInfo = news.JoinTeamInfo;
        season.CityMap = news.CityMap;
        if (season.NextCrossCityBattleTime != news.NextCrossCityBattleTime) season.HistroyMatchList = [];   // told of one battle round
        (season.CityBattleRoundOverNum, season.NextCrossCityBattleTime, season.CityBattleVersion) =
            (news.CityBattleRoundOverNum, news.NextCrossCityBattleTime, news.CityBattleVersion);
        if (news.IsInit) (season.ServerList, season.IsInit) = (news.ServerList, true);

        var (solo, champion, boss) = (season.CrossSoloInfo, season.CrossChampionInfo, season.CrossBossInfo);
        solo.CrossSoloBattleStartTime = news.CrossSoloBattleStartTime;
        solo.CrossSoloBattleEndTime = news.CrossSoloBattleEndTime;
        (champion.NextBattleStartTime, champion.NextBattleEndTime) = (news.NextBattleStartTime, news.NextBattleEndTime);
        boss.AtkBossStartTime = news.AtkBossStartTime;
        boss.AtkBossEndTime = news.AtkBossEndTime;
        boss.NextAtkBossFreshTime = news.NextAtkBossFreshTime;
        boss.DefBossStartTime = news.DefBossStartTime;
        boss.DefBossEndTime = news.DefBossEndTime;
        boss.NextDefBossFreshTime = news.NextDefBossFreshTime;
    }

    public void S2C_SnapshotCrossStatis(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotCrossStatis(reader);
        var season = CrossAccessor;
        season.IsGetCrossReward = news.IsGetCrossReward;
        season.PersonalReward = news.PersonalReward;
        season.ServerScoreDic = news.ServerScoreDic;
        season.IsStatisInit = true;
        season.NextPullCrossStatisTime = AppTimer.CurTimeStampMsSecond + 60000;
        if (!news.HasCrossInfo) return;
        season.CurStep = news.RaceStage;
        season.CompeteEndTime = news.CompeteEndTime;
        season.EndTime = news.EndTime;
        (season.ServerList, season.IsInit) = (news.ServerList, true);
    }

    public void S2C_SnapshotCrossRoleInfo(Wire reader) =>
        (CrossAccessor.CrossRoleInfo, CrossAccessor.IsRoleInfoInit) = (MessageBridge.Instance.S2C_SnapshotCrossRoleInfo(reader).CrossRoleInfo, true);

    public void S2C_SnapshotCrossSpell(Wire reader)
    {
        CrossAccessor.CrossRoleInfo.SpellList = MessageBridge.Instance.S2C_SnapshotCrossSpell(reader).Spells;
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotCrossSpell);
    }

    public void S2C_SnapshotCrossCityTeam(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotCrossCityTeam(reader);
        foreach (var (team, members) in news.Players) CrossAccessor.TeamPlayerDic[CrossAccessor.GetTeamDicKey(news.CityIndex, team)] = members;
        CrossAccessor.MyJoinTeamInfo = news.JoinTeamInfo;
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotCrossCityTeam);
    }

    public void S2C_SnapshotCrossCityBattle(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotCrossCityBattle(reader);
        CrossAccessor.HistroyMatchList[news.CityIndex] = news.MatchItemList;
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
        boss.NextPullAtkBossRank = AppTimer.CurTimeStampMsSecond + 60000;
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
        boss.NextPullDefBossRank = AppTimer.CurTimeStampMsSecond + 60000;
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

    public void S2C_SnapshotChampionMsg(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotChampionMsg(reader);
        CompensateAccessor.RaceChampionMsg = news.Content;
        if (news.LoadAll) (CompensateAccessor.IsInit, CompensateAccessor.ChampionPlayer, CompensateAccessor.IsBuyExp) = (true, news.ChampionPlayer, news.GetBuyExp);
        CompensateAccessor.ResetNextRefreshTime();
    }

    public void S2C_SnapshotDistributeDiamond(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotDistributeDiamond(reader);
        var held = CompensateAccessor;
        (held.AccumulateDiamond, held.DistributeDiamond) = (news.AccumulateDiamond, news.DistributeDiamond);
        held.CanGetDiamond = news.CanGetDiamond;
        held.IsGetDistributeDiamond = news.GetDistribute;
        held.IsDistributeInit = true;
        held.StartGetRewardTime = news.StartGetRewardTime;
        held.EndGetRewardTime = news.EndGetRewardTime;
        held.NextFreshTime = news.NextFreshTime;
    }
}
