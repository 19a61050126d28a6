namespace Shared;

// what the server tells
public sealed partial class CrossAccessor
{
    public void Take(S2C_SnapshotCrossInfo news)
    {
        CurStep = news.RaceStage;
        CompeteEndTime = news.CompeteEndTime;
        EndTime = news.EndTime;
        MyServerInfo = news.MyServerInfo;
        MyJoinTeamInfo = news.JoinTeamInfo;
        CityMap = news.CityMap;
        if (NextCrossCityBattleTime != news.NextCrossCityBattleTime) HistroyMatchList = [];   // told of one battle round
        (CityBattleRoundOverNum, NextCrossCityBattleTime, CityBattleVersion) =
            (news.CityBattleRoundOverNum, news.NextCrossCityBattleTime, news.CityBattleVersion);
        if (news.IsInit) (ServerList, IsInit) = (news.ServerList, true);

        var (solo, champion, boss) = (CrossSoloInfo, CrossChampionInfo, CrossBossInfo);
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

    public void Take(S2C_SnapshotCrossStatis news, long now)
    {
        IsGetCrossReward = news.IsGetCrossReward;
        PersonalReward = news.PersonalReward;
        ServerScoreDic = news.ServerScoreDic;
        IsStatisInit = true;
        NextPullCrossStatisTime = now + 60000;
        if (!news.HasCrossInfo) return;
        CurStep = news.RaceStage;
        CompeteEndTime = news.CompeteEndTime;
        EndTime = news.EndTime;
        (ServerList, IsInit) = (news.ServerList, true);
    }

    public void Take(S2C_SnapshotCrossCityTeam news)
    {
        foreach (var (team, members) in news.Players) TeamPlayerDic[GetTeamDicKey(news.CityIndex, team)] = members;
        MyJoinTeamInfo = news.JoinTeamInfo;
    }

    public void Take(S2C_SnapshotCrossCityBattle news) => HistroyMatchList[news.CityIndex] = news.MatchItemList;

    public void Take(S2C_SnapshotCrossSoloInfo news)
    {
        var solo = CrossSoloInfo;
        (solo.CurSoloStage, solo.CurPointRank) = (news.CurSoloStage, news.SelfRank);
        solo.CrossSoloBattleStartTime = news.CrossSoloBattleStartTime;
        solo.CrossSoloBattleEndTime = news.CrossSoloBattleEndTime;
        solo.CrossSoloRewardStartTime = news.CrossSoloRewardStartTime;
        solo.CrossSoloRewardEndTime = news.CrossSoloRewardEndTime;
        CrossRoleInfo.SavePlayerLevel = news.MySaveDataLevel;
        if (news.IsRewardStage) (solo.CrossSoloPoint, solo.SoloAreaChampoin) = (news.CrossSoloPoint, news.ChampionPlayers);
        else (solo.CurPoint, solo.SoloPosPlayer, solo.SoloChallengeNum) = (news.MyPoint, news.SoloPlayer, news.SoloChallengeNum);
        IsSoloInfoInit = true;
    }

    public void Take(S2C_SnapshotCrossSoloPos news)
    {
        var players = CrossSoloInfo.SoloPosPlayer;
        if (news.Pos < players.Count) players[news.Pos] = news.PlayerItem;
        else Log.Error($"同步单人擂台变更失败，位置越界，Pos:{news.Pos}，PlayerList:{players.Count}");
    }

    public void Take(S2C_SnapshotCrossSoloPosList news)
    {
        var solo = CrossSoloInfo;
        solo.CurPoint = news.MyPoint;
        solo.CurPointRank = news.SelfRank;
        solo.SoloPosPlayer = news.SoloPlayer;
    }

    public void Take(S2C_SnapshotCrossAtkBossInfo news, long now)
    {
        var boss = CrossBossInfo;
        (boss.AtkBossBattleNum, boss.AtkBossDamage, boss.DamageRank, boss.CrossBossPoint) =
            (news.AtkBossBattleNum, news.AtkBossDamage, news.DamageRank, news.CrossBossPoint);
        (boss.NextAtkBossFreshTime, boss.AtkBossStartTime, boss.AtkBossEndTime, boss.CrossBossBattleEndTime) =
            (news.NextAtkBossFreshTime, news.AtkBossStartTime, news.AtkBossEndTime, news.CrossBossBattleEndTime);
        if (news.IsBossExist) (boss.AtkBossPlayerRank, boss.AtkServerScoreDic) = (news.AtkBossPlayerRank, []);
        else boss.AtkServerScoreDic = news.ServerScoreDic;
        boss.NextPullAtkBossRank = now + 60000;
        IsCrossAtkBossInit = true;
    }

    public void Take(S2C_SnapshotCrossDefBossInfo news, long now)
    {
        var boss = CrossBossInfo;
        (boss.DefBossBattleNum, boss.DefBossRound, boss.DefendRank, boss.CrossBossPoint) =
            (news.DefBossBattleNum, news.DefBossRound, news.DefendRank, news.CrossBossPoint);
        (boss.NextDefBossFreshTime, boss.DefBossStartTime, boss.DefBossEndTime, boss.CrossBossBattleEndTime) =
            (news.NextDefBossFreshTime, news.DefBossStartTime, news.DefBossEndTime, news.CrossBossBattleEndTime);
        if (news.IsBossExist) (boss.DefBossPlayerRank, boss.DefServerScoreDic) = (news.DefBossPlayerRank, []);
        else boss.DefServerScoreDic = news.ServerScoreDic;
        boss.NextPullDefBossRank = now + 60000;
        IsCrossDefBossInit = true;
    }

    public void Take(S2C_SnapshotCrossBossRank news)
    {
        if (news.IsAtkBossRank) CrossBossInfo.AtkBossPlayerRank = news.playerItems;
        else CrossBossInfo.DefBossPlayerRank = news.playerItems;
    }

    public void Take(S2C_SnapshotCrossChampionInfo news)
    {
        var champion = CrossChampionInfo;
        (champion.TodayBattleRound, champion.BattleOverDayNum) = (news.TodayBattleRound, news.BattleDay);
        (champion.NextBattleTime, champion.PlayerDic) = (news.NextBattleTime, news.PlayerDic);
        IsCrossChampionInit = true;
    }
}
