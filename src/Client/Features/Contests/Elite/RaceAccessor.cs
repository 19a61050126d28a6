/*
 * Keeps the client's picture of the race, which the panels read and the server's messages fill.
 * The Take overloads do the filling: the summary sets stage, times and guesses, race news replaces
 * or adds to the lists its type names, and guess news adds guesses. IsFresh tells from the stored
 * times whether the summary still holds. The final eight share this state, and storing their
 * player list works out the winners from EightRaceDay, so the day has to be stored first.
 */
namespace Client;

/// <summary>
/// The elite race: challenges within the sect, then groups of six, then the last eight. Times are milliseconds of the application clock.
/// </summary>
public sealed partial class RaceAccessor
{
    /// <summary>The race's summary has arrived.</summary>
    public bool isInit;
    /// <summary>
    /// Also picks the end time that IsFresh checks; for a stage without one, only
    /// SectChallengeFreshTime limits the summary.
    /// </summary>
    public RaceStage CurStage;

    public int SectSessionNum;
    /// <summary>
    /// Sets the price in GetChallengeDiamondUse. If the costs were [10, 5] and 3 challenges free, a
    /// count of 3 would give 10 and a count of 5 would give 10 + 5 * 2 = 20.
    /// </summary>
    public int SectChallengeNum;
    public int RankNum;
    public int Point;
    /// <summary>
    /// The summary counts as outdated from this time on, whatever the stage.
    /// </summary>
    public long SectChallengeFreshTime;
    public long SectRaceBattleEndTime;
    public long SectRaceEndTime;
    public bool SectDailyRewarded;

    /// <summary>Who holds the arenas, who has most points, and who has come through; null until they have been pulled.</summary>
    public List<NetRankBotting.RankItem>? RaceSectPosList;
    public List<NetRankBotting.RankItem>? RaceSectPointList;
    public List<NetRankBotting.RankItem>? RaceSectEndList;
    /// <summary>
    /// When the list of arena holders arrived by the local clock, not a time at which it runs out.
    /// </summary>
    public long RaceSectPosFreshTime;

    public int BreakoutSessionNum;
    public int BreakoutBattleDay;
    public int BreakoutTodayBattleRound;
    public long BreakoutRaceBattleEndTime;
    public long BreakoutRaceEndTime;
    public bool BreakoutRewarded;

    /// <summary>Groups, their winners so far, and the player's guesses, all by group.</summary>
    public OrderedDictionary<int, RaceBreakoutGroup> BreakoutGroupDic = [];
    public OrderedDictionary<int, BreakoutPlayer> BreakoutDic = [];
    public OrderedDictionary<int, RaceGuessInfo> GuessInfoDic = [];
    public OrderedDictionary<int, NetRankBotting.RankItem> BreakoutEndList = [];

    public List<NetRankBotting.RankItem> ChampionList = [];

    /// <summary>Before this time the past champions are not pulled again.</summary>
    public long NextGetChampionTime;

    /// <summary>Players see a round as due a minute after the time that the server names.</summary>
    const long Margin = 60_000;
    /// <summary>
    /// Holds the time as the server gave it; the minute is added on reading. A stored 1,000,000
    /// reads as 1,060,000, so writing a value read from the property back into it would shift it by
    /// another minute.
    /// </summary>
    long mBreakoutRaceNextTime;
    long mEightRaceNextTime;
    public long BreakoutRaceNextTime
    {
        get => mBreakoutRaceNextTime + Margin;
        set => mBreakoutRaceNextTime = value;
    }
    public long EightRaceNextTime
    {
        get => mEightRaceNextTime + Margin;
        set => mEightRaceNextTime = value;
    }

    /// <summary>
    /// Takes over the summary. Its guesses replace the held ones entirely, whereas guess news is
    /// put into the existing dictionaries.
    /// </summary>
    public void Take(S2C_SnapshotMyRace msg)
    {
        CurStage = msg.CurStage;
        // Has to be compared before the new session is stored further down, or the change would go
        // unnoticed and old battles would stay under the same result keys.
        if (msg.EightRaceSession != EightRaceSession)
            EightHistoryDic = []; // those of the last race
        SectSessionNum = msg.SectSessionNum;
        SectChallengeNum = msg.SectChallengeNum;
        SectChallengeFreshTime = msg.SectChallengeFreshTime;
        SectDailyRewarded = msg.SectDailyRewarded;
        RankNum = msg.RankNum;
        Point = msg.Point;
        SectRaceBattleEndTime = msg.SectRaceBattleEndTime;
        SectRaceEndTime = msg.SectRaceEndTime;
        BreakoutSessionNum = msg.BreakoutSessionNum;
        BreakoutBattleDay = msg.BreakoutBattleDay;
        BreakoutRewarded = msg.BreakoutRewarded;
        BreakoutRaceBattleEndTime = msg.BreakBattleEndTime;
        BreakoutRaceEndTime = msg.BreakEndTime;
        EightRaceSession = msg.EightRaceSession;
        EightRaceDay = msg.EightRaceDay;
        EightRaceBattleEndTime = msg.EightRaceBattleEndTime;
        EightRaceEndTime = msg.EightRaceEndTime;
        GuessInfoDic = msg.GuessInfoDic;
        EightGuessInfoDic = msg.EightGuessInfoDic;
        isInit = true;
    }

    /// <summary>
    /// Each type fills only its own fields and leaves the rest as they are; a type without a case
    /// changes nothing.
    /// </summary>
    public void Take(S2C_SnapshotRaceInfo news)
    {
        switch (news.Type)
        {
            case RaceInfoType.RaceSectPos:
                RaceSectPosList = news.RankList;
                RaceSectPosFreshTime = Now;
                break;
            case RaceInfoType.RaceSectPointRank:
                RaceSectPointList = news.RankList;
                break;
            case RaceInfoType.RaceSectEndRank:
                RaceSectEndList = news.RankList;
                break;
            case RaceInfoType.RaceSectSinglePos:
                // The new holder comes as the first entry of RankList, so the list must not be
                // empty here.
                ChangeSectPos(news.ChangePos, news.RankList[0]);
                break;

            case RaceInfoType.RaceBreakout:
                BreakoutBattleDay = news.BreakoutBattleDay;
                BreakoutTodayBattleRound = news.BreakoutTodayBattleRound;
                BreakoutRaceNextTime = news.BreakoutRaceNextTime;
                // Groups are put into the existing dictionary, while the winners below are
                // replaced as a whole.
                BreakoutGroupDic.PutAll(news.BreakoutList);
                BreakoutDic = news.BreakoutDic;
                break;
            case RaceInfoType.RaceBreakoutEndWinner:
                BreakoutDic = news.BreakoutDic;
                BreakoutEndList = news.BreakoutEndList;
                break;
            case RaceInfoType.BreakoutSingleGroup:
                BreakoutGroupDic.PutAll(news.BreakoutList);
                break;
            case RaceInfoType.BreakoutHistory:
                // The group must have arrived before its battles, since they are stored inside it.
                SetGroupHistory(news.GroupIndex, news.Round, news.HistoryList);
                break;

            case RaceInfoType.EightRace:
                EightRaceDay = news.EightRaceDay;
                EightTodayBattleRound = news.EightRaceRound;
                EightRaceNextTime = news.EightRaceNextTime;
                EightPlayerList = news.EightPlayerList; // after the day, which says whose wins count
                break;
            case RaceInfoType.EightRaceEndWinner:
                EightRaceChampion = news.EightRaceChampion;
                // This news brings no day, so the winners are worked out up to the day already
                // held.
                EightPlayerList = news.EightPlayerList;
                break;
            case RaceInfoType.EightRaceHistory:
                EightHistoryDic.PutAll(news.EightHistoryList);
                break;
        }
    }

    /// <summary>
    /// Adds guesses for the stage named; for any other stage it logs an error and changes nothing.
    /// </summary>
    public void Take(S2C_SnapshotGuessInfo news)
    {
        switch (news.Stage)
        {
            case RaceStage.RaceBreakout:
                GuessInfoDic.PutAll(news.GuessInfoDic);
                break;
            case RaceStage.EightRace:
                EightGuessInfoDic.PutAll(news.GuessInfoDic);
                break;
            default:
                TDebug.LogError($"同步预测信息异常，stage:{news.Stage}");
                break;
        }
    }

    /// <summary>Whether the summary still holds: its day and its stage are not over.</summary>
    public bool IsFresh(long now) =>
        isInit
        && now < SectChallengeFreshTime
        && now
            < CurStage switch
            {
                RaceStage.RaceSect => SectRaceBattleEndTime,
                RaceStage.RaceSectEnd => SectRaceEndTime,
                RaceStage.RaceBreakout => BreakoutRaceBattleEndTime,
                RaceStage.RaceBreakoutEnd => BreakoutRaceEndTime,
                RaceStage.EightRace => EightRaceBattleEndTime,
                RaceStage.EightRaceEnd => EightRaceEndTime,
                _ => long.MaxValue,
            };

    /// <summary>Diamonds for one more challenge in the sect. They rise with each one beyond the free number.</summary>
    public int GetChallengeDiamondUse() =>
        GameConstUtils.array_sect_race_challenge_cost is [var first, var more, ..]
            ? first + more * (SectChallengeNum - GameConstUtils.max_sect_race_challenge_num)
            : 0;

    /// <summary>
    /// Replaces one arena holder in the list already pulled; without that list there is nothing to
    /// change, and an error is logged. The cast to uint turns a negative place into a huge number
    /// (-1 becomes 4294967295), so one comparison refuses both ends.
    /// </summary>
    public void ChangeSectPos(int pos, NetRankBotting.RankItem player)
    {
        if (RaceSectPosList == null)
            TDebug.LogError("门内比斗单位名单变动异常,RaceSectPosList为空");
        else if ((uint)pos < RaceSectPosList.Count)
            RaceSectPosList[pos] = player;
        else
            TDebug.LogError($"门内比斗单位名单变动异常,更新位置越界Pos:{pos}  listLenght:{RaceSectPosList.Count}");
    }

    /// <summary>The battles of a group's round, match by match.</summary>
    public void SetGroupHistory(int group, int round, List<RaceBreakoutGroup.BreakoutHistory> historyList)
    {
        // Battles are kept in the group itself, so an unknown group has nowhere to put them.
        if (!BreakoutGroupDic.TryGetValue(group, out var players))
        {
            TDebug.LogError($"设置战斗回放数据失败,RaceBreakoutGroup不存在,goup:{group}");
            return;
        }
        // Players meet in pairs, so a group of six has three matches in a round.
        var matches = players.PlayerList.Count / 2;
        // Stops at the shorter of the two. With three matches and two histories, matches 0 and 1
        // are stored and the error below is logged; histories beyond the matches are ignored.
        for (var i = 0; i < matches && i < historyList.Count; i++)
            players.SetHistory(round, i, historyList[i]);
        if (historyList.Count < matches)
            TDebug.LogError($"同步历史战绩异常,数据越界,goup:{group},round:{round},historyLength:{historyList.Count}");
    }

    /// <summary>The known battles of a group's round, or null.</summary>
    public List<RaceBreakoutGroup.BreakoutHistory>? GetGroupHistory(int group, int round)
    {
        if (!BreakoutGroupDic.TryGetValue(group, out var players))
            return null;
        // Matches without a stored history are left out, so a position in the result need not be
        // the match number: if only match 2 is known, it stands at 0.
        List<RaceBreakoutGroup.BreakoutHistory> matches =
        [
            .. from match in Enumerable.Range(0, players.PlayerList.Count / 2)
            let history = players.GetHistory(round, match)
            where history != null
            select history,
        ];
        // Nothing known gives null, just as an unknown group does, so callers need a single test
        // and never get an empty list.
        return matches.Count > 0 ? matches : null;
    }

    /// <summary>Whether a battle was won, as one bit for each of four rounds tells.</summary>
    public static bool GetResult(int battleWinLayer, int round) => round < 4 && (battleWinLayer >> round & 1) == 1;
}
