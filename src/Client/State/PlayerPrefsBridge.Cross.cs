namespace Client;

/// <summary>The season of the joined servers: its stages, cities and scores.</summary>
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
        season.NextPullCrossStatisTime = Now + 60000;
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
}
