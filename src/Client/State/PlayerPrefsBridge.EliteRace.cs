namespace Client;

/// <summary>The elite race.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterEliteRace()
    {
        Register(NetCode_S.SnapshotMyRace, S2C_SnapshotMyRace);
        Register(NetCode_S.SnapshotRaceInfo, S2C_SnapshotRaceInfo);
        Register(NetCode_S.SnapshotGuessInfo, S2C_SnapshotGuessInfo);
        Register(NetCode_S.SansphotHistoryChampion, S2C_SansphotHistoryChampion);
        Register(NetCode_S.SnapshotChampionMsg, S2C_SnapshotChampionMsg);
    }

    public void S2C_SnapshotMyRace(Wire reader) => RaceAccessor.TakeSummary(MessageBridge.Instance.S2C_SnapshotMyRace(reader));

    public void S2C_SnapshotRaceInfo(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotRaceInfo(reader);
        var race = RaceAccessor;
        switch (news.Type)
        {
            case RaceInfoType.RaceSectPos: (race.RaceSectPosList, race.RaceSectPosFreshTime) = (news.RankList, Now); break;
            case RaceInfoType.RaceSectPointRank: race.RaceSectPointList = news.RankList; break;
            case RaceInfoType.RaceSectEndRank: race.RaceSectEndList = news.RankList; break;
            case RaceInfoType.RaceSectSinglePos: race.ChangeSectPos(news.ChangePos, news.RankList[0]); break;

            case RaceInfoType.RaceBreakout:
                (race.BreakoutBattleDay, race.BreakoutTodayBattleRound, race.BreakoutRaceNextTime) =
                    (news.BreakoutBattleDay, news.BreakoutTodayBattleRound, news.BreakoutRaceNextTime);
                PutAll(race.BreakoutGroupDic, news.BreakoutList);
                race.BreakoutDic = news.BreakoutDic;
                break;
            case RaceInfoType.RaceBreakoutEndWinner: (race.BreakoutDic, race.BreakoutEndList) = (news.BreakoutDic, news.BreakoutEndList); break;
            case RaceInfoType.BreakoutSingleGroup: PutAll(race.BreakoutGroupDic, news.BreakoutList); break;
            case RaceInfoType.BreakoutHistory: race.SetGroupHistory(news.GroupIndex, news.Round, news.HistoryList); break;

            case RaceInfoType.EightRace:
                race.EightRaceDay = news.EightRaceDay;
                race.EightTodayBattleRound = news.EightRaceRound;
                race.EightRaceNextTime = news.EightRaceNextTime;
                race.EightPlayerList = news.EightPlayerList;   // after the day, which says whose wins count
                break;
            case RaceInfoType.EightRaceEndWinner: (race.EightRaceChampion, race.EightPlayerList) = (news.EightRaceChampion, news.EightPlayerList); break;
            case RaceInfoType.EightRaceHistory: PutAll(race.EightHistoryDic, news.EightHistoryList); break;
        }
        if (news.Type is not (RaceInfoType.BreakoutHistory or RaceInfoType.EightRaceHistory)) OnSnapShotHappend(PrefsSnapShotEventType.SnapshotRace);
    }

    public void S2C_SnapshotGuessInfo(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotGuessInfo(reader);
        switch (news.Stage)
        {
            case RaceStage.RaceBreakout: PutAll(RaceAccessor.GuessInfoDic, news.GuessInfoDic); break;
            case RaceStage.EightRace: PutAll(RaceAccessor.EightGuessInfoDic, news.GuessInfoDic); break;
            default: TDebug.LogError($"同步预测信息异常，stage:{news.Stage}"); break;
        }
    }

    public void S2C_SansphotHistoryChampion(Wire reader)
    {
        RaceAccessor.ChampionList = MessageBridge.Instance.S2C_SansphotHistoryChampion(reader).ChampionList;
        RaceAccessor.NextGetChampionTime = Now + 30000;
    }

    public void S2C_SnapshotChampionMsg(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotChampionMsg(reader);
        CompensateAccessor.RaceChampionMsg = news.Content;
        if (news.LoadAll) (CompensateAccessor.IsInit, CompensateAccessor.ChampionPlayer, CompensateAccessor.IsBuyExp) = (true, news.ChampionPlayer, news.GetBuyExp);
        CompensateAccessor.ResetNextRefreshTime();
    }
}
