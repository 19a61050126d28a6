/*
 * Keeps what the server has told about the avatar race, for windows to read. Each Take overload
 * copies one kind of message into the fields, and most of them set a flag that says such data has
 * come. The other members work out answers from those fields: whether the shown stage is still
 * current, which round the last eight are in, and which rewards are open or fetched. Times are in
 * milliseconds and are compared with Now. Until the first stage message IsFresh is false, so a
 * reader knows that it has to ask.
 */
namespace Client;

/// <summary>The avatar and its race: points against single opponents, then grades and groups down to the last eight.</summary>
public sealed class AvatarAccessor
{
    public AvatarRaceStage RaceStage;
    public long DevelopStartTime;
    /// <summary>
    /// IsFresh takes the earlier of this and the training's next refresh. With an end at 1000 and a
    /// refresh at 400, the data is stale from 400 on.
    /// </summary>
    public long DevelopBattleEndTime;
    public long DevelopEndTime;
    public long RacePointStartTime;
    /// <summary>
    /// Paired in IsFresh with NextReFreshTime in the same way: whichever comes first ends the
    /// freshness.
    /// </summary>
    public long RacePointBattleEndTime;
    public long RacePointEndTime;
    public long RaceMatchBattleEndTime;
    public long RaceMatchEndTime;
    public bool IsStageInit;
    public AvatarData AvatarData = new();
    public bool IsAvatarInit;

    /// <summary>Before this time the champions are not pulled again.</summary>
    public long ChampionFreshTime { get; private set; }
    /// <summary>
    /// Set by the champion message and not unset here, so it tells that data has come once, not
    /// that it is recent; ChampionFreshTime tells that.
    /// </summary>
    public bool IsChampionInit;
    public List<int> ChampionSpell = [];
    public List<int> ChampionPet = [];
    public List<NetRankBotting.RankItem> ChampionItem = [];

    public NetRankBotting.RankItem? CurEnemy;
    public int PointRank;
    public int ChallengeNum;
    public int Points;
    public long NextReFreshTime;
    public bool IsPointRaceInit;
    /// <summary>
    /// Starts at 0, so IsPullRank is true until the first message about points has come.
    /// </summary>
    long mNextPullRankTime;

    public long RaceMatchNextBattleTime;
    public long MyRaceMatchBattleTime;
    /// <summary>
    /// Starts again each day; EightRaceRound adds the rounds of the days before.
    /// </summary>
    public int RaceMatchTodayBattleRound;
    /// <summary>
    /// Chooses what EightRaceRound adds: nothing up to 4, four rounds at 5, six at 6. Round 1 of
    /// grade 6 is thus round 7. Any higher grade gives the fixed maximum.
    /// </summary>
    public int RaceMatchGradeIndex;
    public int MyRaceGrade;
    public int MyRaceGroupState;
    public Sect.SectType MyRaceEnemySect;
    public string MyRaceEnemyName = "";
    public List<BreakoutPlayer> EightPlayerList = [];

    /// <summary>The fights of the last eight, by round.</summary>
    public OrderedDictionary<int, RaceBreakoutGroup.BreakoutHistory> BattleHistory = [];

    /// <summary>One bit for each reward; the first reward has the highest.</summary>
    public int CanGetRewardCode;
    /// <summary>
    /// Uses the same order of bits as CanGetRewardCode. Nothing here changes one code when the
    /// other changes, so a reader has to look at both.
    /// </summary>
    public int GotRewardCode;
    public bool IsSelfChampion;
    public bool isMatchEndInit;
    public string? ChampionName;
    public Sect.SectType ChampionSect;

    /// <summary>
    /// Worked out at each reading, so the minute runs from the moment when a Reset method stores
    /// it.
    /// </summary>
    static long InOneMinute => Now + 60_000;

    public void ResetChampionFreshTime() => ChampionFreshTime = InOneMinute;

    public void ResetNextPullRankTime() => mNextPullRankTime = InOneMinute;

    /// <summary>
    /// True only once the stored time has passed; at that very millisecond it is still false.
    /// </summary>
    public bool IsPullRank => mNextPullRankTime < Now;

    /// <summary>Whether all that the running stage's window shows is still true.</summary>
    public bool IsFresh(long now, AvatarDevelopAccessor training) =>
        IsStageInit
        && now
            < RaceStage switch
            {
                AvatarRaceStage.Develop => Math.Min(DevelopBattleEndTime, training.NextRefreshTime),
                AvatarRaceStage.DevelopEnd => DevelopEndTime,
                AvatarRaceStage.RacePoint => Math.Min(RacePointBattleEndTime, NextReFreshTime),
                AvatarRaceStage.RacePointEnd => RacePointEndTime,
                AvatarRaceStage.RaceMatch => RaceMatchBattleEndTime,
                AvatarRaceStage.RaceMatchEnd => RaceMatchEndTime,
                _ => 0,
            };

    /// <summary>The round in the bracket of the last eight, counted on over the days.</summary>
    public int EightRaceRound =>
        RaceMatchGradeIndex switch
        {
            <= 4 => RaceMatchTodayBattleRound,
            5 => RaceMatchTodayBattleRound + 4,
            6 => RaceMatchTodayBattleRound + 6,
            _ => GameConstUtils.max_round_avatar_eight,
        };

    /// <summary>How many are left in a grade: 128, 64, and so on.</summary>
    public int GetRaceMatchGrade(int index) => index is >= 0 and < 8 ? 128 >> index : 0;

    /// <summary>
    /// Gives an empty name for a uid that is not among the eight, and for any uid before the list
    /// has come.
    /// </summary>
    public string GetEightPlayerName(int uid) => EightPlayerList.Find(player => player.PlayerUid == uid)?.Name ?? "";

    public bool IsCanGetReward(int index) => IsReward(CanGetRewardCode, index);

    public bool IsGotReward(int index) => IsReward(GotRewardCode, index);

    /// <summary>
    /// Index 0 reads bit 3 and index 3 reads bit 0: a code of 10, binary 1010, holds for 0 and 2.
    /// The index must be 0 to 3. At 4 the shift count would be -1, which C# takes as 31, and the
    /// sign bit would be read.
    /// </summary>
    static bool IsReward(int code, int index) => (code >> (3 - index) & 1) == 1;

    /// <summary>
    /// A stage and its closing phase share one name, so the name alone does not tell whether fights
    /// are still going on.
    /// </summary>
    public static string GetStageName(AvatarRaceStage stage) =>
        stage switch
        {
            AvatarRaceStage.Develop or AvatarRaceStage.DevelopEnd => "化身培养",
            AvatarRaceStage.RacePoint or AvatarRaceStage.RacePointEnd => "化身排位",
            AvatarRaceStage.RaceMatch or AvatarRaceStage.RaceMatchEnd => "化身争霸",
            _ => "未知阶段",
        };

    /// <summary>A stage brings its own times; those of the others stay.</summary>
    public void Take(S2C_SnapShotAvatarRaceInfo news)
    {
        // Stored even for a stage that the switch does not list. IsFresh then compares with 0 and
        // stays false, although IsStageInit is set.
        RaceStage = news.curStage;
        switch (news.curStage)
        {
            case AvatarRaceStage.Develop:
                DevelopStartTime = news.developStartTime;
                DevelopBattleEndTime = news.developBattleEndTime;
                break;
            case AvatarRaceStage.DevelopEnd:
                DevelopEndTime = news.developEndTime;
                break;
            case AvatarRaceStage.RacePoint:
                RacePointStartTime = news.RacePointStartTime;
                RacePointBattleEndTime = news.RacePointBttleEndTime;
                break;
            case AvatarRaceStage.RacePointEnd:
                RacePointEndTime = news.RacePointEndTime;
                break;
            case AvatarRaceStage.RaceMatch:
                RaceMatchBattleEndTime = news.RaceMatchBattleEndTime;
                break;
            case AvatarRaceStage.RaceMatchEnd:
                RaceMatchEndTime = news.RaceMatchEndTime;
                break;
        }
        IsStageInit = true;
    }

    public void Take(S2C_SnapshotAvatarRacePointInfo news)
    {
        PointRank = news.PointRank;
        ChallengeNum = news.ChallengeNum;
        Points = news.Points;
        NextReFreshTime = news.NextReFreshTime;
        CurEnemy = news.CurEnemy;
        IsPointRaceInit = true;
        // This message brings the rank too, so the next pull is put off by a minute.
        ResetNextPullRankTime();
    }

    /// <summary>
    /// The small update within the points stage. It leaves ChallengeNum, NextReFreshTime and
    /// IsPointRaceInit alone, so it relies on the full message having come before.
    /// </summary>
    public void Take(S2C_SnapshotAvatarRacePointStep news)
    {
        PointRank = news.PointRank;
        Points = news.Points;
        CurEnemy = news.CurEnemy;
        ResetNextPullRankTime();
    }

    public void Take(S2C_SnapshotAvatarRaceMatch news)
    {
        MyRaceGrade = news.MyRaceGrade;
        MyRaceGroupState = news.MyRaceGroupState;
        MyRaceMatchBattleTime = news.MyRaceMatchBattleTime;
        MyRaceEnemySect = news.EnemySect;
        MyRaceEnemyName = news.MyRaceEnemyName;
        RaceMatchGradeIndex = news.RaceMatchGradeIndex;
        RaceMatchTodayBattleRound = news.RaceMatchTodayBattleRound;
        RaceMatchNextBattleTime = news.RaceMatchNextBattleTime;
        EightPlayerList = news.EightPlayerList;
        // While the list has players the history is kept, so rounds already gathered outlast a
        // repeated message.
        if (news.EightPlayerList.Count == 0)
            BattleHistory.Clear(); // those of the last race
    }

    public void Take(S2C_SnapshotAvatarRaceMatchEnd news)
    {
        // The same field is filled by the message of the running match; whichever came last
        // counts.
        MyRaceGrade = news.RaceGrade;
        CanGetRewardCode = news.CanGetRewardCode;
        GotRewardCode = news.GotRewardCode;
        ChampionName = news.ChampionName;
        ChampionSect = news.ChampionSect;
        IsSelfChampion = news.IsSelfChampion;
        isMatchEndInit = true;
    }

    public void Take(S2C_SnapshotAvatarChampionHis news)
    {
        ChampionSpell = news.SpellList;
        ChampionPet = news.PetList;
        ChampionItem = news.HistoryChampion;
        IsChampionInit = true;
        // The minute is counted from the arrival of the answer, not from the request.
        ResetChampionFreshTime();
    }
}
