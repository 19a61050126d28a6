/*
 * Copies what the server sends about the cross-server contests into the accessor's state and into
 * the solo, champion and boss records it holds. The type of the message picks the overload of
 * Take. Most values replace the old ones outright, while team lists, city matches and single solo
 * positions are put into collections already held. Several messages write the same fields, such as
 * the stage and the battle times, so the one taken last wins. The init flags only ever go up here.
 */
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
        // This has to run before the new time is stored below, or the two would always be equal
        // and old matches would stay. With 1000 held, a message with 2000 empties the matches; a
        // second one with 2000 keeps those received since.
        if (NextCrossCityBattleTime != news.NextCrossCityBattleTime)
            HistroyMatchList = []; // it was about the round before
        CityBattleRoundOverNum = news.CityBattleRoundOverNum;
        NextCrossCityBattleTime = news.NextCrossCityBattleTime;
        CityBattleVersion = news.CityBattleVersion;
        // Without the flag the server list already held stays, and IsInit is not taken back.
        if (news.IsInit)
        {
            ServerList = news.ServerList;
            IsInit = true;
        }

        // Only the schedules of the three contests are refreshed here. Their own init flags stay
        // as they are, since points, ranks and players come with other messages.
        var solo = CrossSoloInfo;
        var champion = CrossChampionInfo;
        var boss = CrossBossInfo;
        solo.CrossSoloBattleStartTime = news.CrossSoloBattleStartTime;
        solo.CrossSoloBattleEndTime = news.CrossSoloBattleEndTime;
        champion.NextBattleStartTime = news.NextBattleStartTime;
        champion.NextBattleEndTime = news.NextBattleEndTime;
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
        // Set before the early return below, so the next pull moves on by a minute from the
        // caller's clock even when the message has no race info.
        NextPullCrossStatisTime = now + TUtility.ONE_MINUTE;
        // Going on would overwrite the stage, the end times and the server list with fields that
        // this message has not filled.
        if (!news.HasCrossInfo)
            return;
        CurStep = news.RaceStage;
        CompeteEndTime = news.CompeteEndTime;
        EndTime = news.EndTime;
        ServerList = news.ServerList;
        IsInit = true;
    }

    public void Take(S2C_SnapshotCrossCityTeam news)
    {
        // Merges by city and team: a team that the message leaves out keeps the members it had,
        // and so do other cities.
        foreach (var (team, members) in news.Players)
            TeamPlayerDic[GetTeamDicKey(news.CityIndex, team)] = members;
        MyJoinTeamInfo = news.JoinTeamInfo;
    }

    /// <summary>
    /// Replaces the matches of one city only. They last until a CrossInfo message brings another
    /// NextCrossCityBattleTime.
    /// </summary>
    public void Take(S2C_SnapshotCrossCityBattle news) => HistroyMatchList[news.CityIndex] = news.MatchItemList;

    public void Take(S2C_SnapshotCrossSoloInfo news)
    {
        var solo = CrossSoloInfo;
        solo.CurSoloStage = news.CurSoloStage;
        solo.CurPointRank = news.SelfRank;
        solo.CrossSoloBattleStartTime = news.CrossSoloBattleStartTime;
        solo.CrossSoloBattleEndTime = news.CrossSoloBattleEndTime;
        solo.CrossSoloRewardStartTime = news.CrossSoloRewardStartTime;
        solo.CrossSoloRewardEndTime = news.CrossSoloRewardEndTime;
        CrossRoleInfo.SavePlayerLevel = news.MySaveDataLevel;
        // Each stage fills its own fields and leaves the other's untouched, so the points and
        // positions of the battle stage are still there during the reward stage.
        if (news.IsRewardStage)
        {
            solo.CrossSoloPoint = news.CrossSoloPoint;
            solo.SoloAreaChampoin = news.ChampionPlayers;
        }
        else
        {
            solo.CurPoint = news.MyPoint;
            solo.SoloPosPlayer = news.SoloPlayer;
            solo.SoloChallengeNum = news.SoloChallengeNum;
        }
        IsSoloInfoInit = true;
    }

    public void Take(S2C_SnapshotCrossSoloPos news)
    {
        var players = CrossSoloInfo.SoloPosPlayer;
        // Positions count from 0 and the list never grows here: with 5 players, 4 is replaced,
        // while 5 is logged and dropped. The full list must therefore have come first.
        if (news.Pos < players.Count)
            players[news.Pos] = news.PlayerItem;
        else
            Log.Error($"同步单人擂台变更失败，位置越界，Pos:{news.Pos}，PlayerList:{players.Count}");
    }

    /// <summary>
    /// Refreshes the positions together with the player's own points and rank, but not the stage,
    /// the times or the challenge count, and it does not set IsSoloInfoInit.
    /// </summary>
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
        boss.AtkBossBattleNum = news.AtkBossBattleNum;
        boss.AtkBossDamage = news.AtkBossDamage;
        boss.DamageRank = news.DamageRank;
        boss.CrossBossPoint = news.CrossBossPoint;
        boss.NextAtkBossFreshTime = news.NextAtkBossFreshTime;
        boss.AtkBossStartTime = news.AtkBossStartTime;
        boss.AtkBossEndTime = news.AtkBossEndTime;
        boss.CrossBossBattleEndTime = news.CrossBossBattleEndTime;
        // While the boss exists the player ranking is renewed and the server scores are emptied.
        // Once it is gone the scores are filled, and the last player ranking remains.
        if (news.IsBossExist)
        {
            boss.AtkBossPlayerRank = news.AtkBossPlayerRank;
            boss.AtkServerScoreDic = [];
        }
        else
            boss.AtkServerScoreDic = news.ServerScoreDic;
        boss.NextPullAtkBossRank = now + TUtility.ONE_MINUTE;
        IsCrossAtkBossInit = true;
    }

    /// <summary>
    /// Works like the attack message on the defence fields. CrossBossPoint and
    /// CrossBossBattleEndTime are shared by both.
    /// </summary>
    public void Take(S2C_SnapshotCrossDefBossInfo news, long now)
    {
        var boss = CrossBossInfo;
        boss.DefBossBattleNum = news.DefBossBattleNum;
        boss.DefBossRound = news.DefBossRound;
        boss.DefendRank = news.DefendRank;
        boss.CrossBossPoint = news.CrossBossPoint;
        boss.NextDefBossFreshTime = news.NextDefBossFreshTime;
        boss.DefBossStartTime = news.DefBossStartTime;
        boss.DefBossEndTime = news.DefBossEndTime;
        boss.CrossBossBattleEndTime = news.CrossBossBattleEndTime;
        if (news.IsBossExist)
        {
            boss.DefBossPlayerRank = news.DefBossPlayerRank;
            boss.DefServerScoreDic = [];
        }
        else
            boss.DefServerScoreDic = news.ServerScoreDic;
        boss.NextPullDefBossRank = now + TUtility.ONE_MINUTE;
        IsCrossDefBossInit = true;
    }

    /// <summary>
    /// Swaps one ranking only; the time of the next pull is left alone.
    /// </summary>
    public void Take(S2C_SnapshotCrossBossRank news)
    {
        if (news.IsAtkBossRank)
            CrossBossInfo.AtkBossPlayerRank = news.playerItems;
        else
            CrossBossInfo.DefBossPlayerRank = news.playerItems;
    }

    public void Take(S2C_SnapshotCrossChampionInfo news)
    {
        var champion = CrossChampionInfo;
        champion.TodayBattleRound = news.TodayBattleRound;
        champion.BattleOverDayNum = news.BattleDay;
        // The start and end times of the next battle are not set here but by the CrossInfo
        // message.
        champion.NextBattleTime = news.NextBattleTime;
        champion.PlayerDic = news.PlayerDic;
        IsCrossChampionInit = true;
    }
}
