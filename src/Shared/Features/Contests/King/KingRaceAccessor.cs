namespace Shared;

/// <summary>
/// The cup of all servers, held in numbered editions: entry, grading, groups, knockout. A new schedule replaces this whole,
/// so windows take it from the player's state each time.
/// </summary>
public sealed partial class KingRaceAccessor : IWired
{
    public bool IsInit;

    /// <summary>The edition for which the player last saved an order of spells.</summary>
    public int PropertySession;
    public int Session;
    public KingRaceStage KingRaceStage;

    /// <summary>The entry stage shows a notice in place of the player's standing.</summary>
    public bool IsSectFirst;

    /// <summary>Which number of challenges is allowed now, and until when.</summary>
    public int EntryChallengeRefreshIndex;
    public long EntryChallengeRefreshTime;
    public long EntryCompeteStartTime;
    public long EntryCompeteEndTime;
    public long EntryEndTime;
    public KingRaceEntryInfo EntryRaceInfo = new();
    public List<KingRacePlayer> KingRacePlayers = [];
    public bool IsEntryInit;

    public bool IsInGrade;
    public long GradeCompeteStartTime;
    public long GradeCompeteEndTime;
    public long GradeRefreshTime;
    public long GradeCompeteStartToday;
    public long GradeCompeteEndToday;
    public long GradeEndTime;
    public int GradeRefreshDay;
    public KingRaceEntryInfo GradeRaceInfo = new();

    /// <summary>The ranking of each group, by player key.</summary>
    public Dictionary<int, OrderedDictionary<string, KingRacePlayer>> GradePointRankDic = [];
    public bool IsGradeInit;

    /// <summary>The player's own group.</summary>
    public int GroupRaceMyTeam;
    public int GroupRaceRound;
    public long GroupCompeteStartTime;
    public long GroupRaceEndTime;
    public long GroupRaceNextBattleTime;

    /// <summary>The four players of each group, by seat.</summary>
    public Dictionary<int, List<KingRacePlayer>> GroupRacePlayerDic = [];

    /// <summary>For each group the result of its matches, then of its single battles, by battle key.</summary>
    public Dictionary<int, OrderedDictionary<int, int>> MatchWinLose = [];
    public Dictionary<int, OrderedDictionary<int, KingRaceResultInfo>> GroupRaceBattleDic = [];
    public bool IsGroupInit;

    public List<KingRacePlayer> KnockoutPlayerList = [];

    // the two brackets of each round; neighbours meet
    public Dictionary<int, List<KingRacePlayer>> KnockoutPlayerDicWin = [];
    public Dictionary<int, List<KingRacePlayer>> KnockoutPlayerDicLose = [];

    public Dictionary<int, List<string>> KnockoutFinalWinnerDic = [];
    public long KnockoutNextBattleTime;
    public long KnockoutCompeteStartTime;
    public long KnockoutCompeteEndTime;
    public int KnockoutRound;
    public Dictionary<int, OrderedDictionary<int, KingRaceResultInfo>> KnockoutBattleDic = [];
    public OrderedDictionary<string, KingRaceFinalPlayer> KnockoutFinalPlayers = [];

    /// <summary>How many champions there are, and those received so far, latest first.</summary>
    public int RaceChampionCount;
    public List<KingRaceChampionPlayer> RaceChampionList = [];

    /// <summary>The schedule. Everything else comes by itself.</summary>
    public void Body(Wire w) =>
        w.U8(ref KingRaceStage)
            .Bool(ref IsSectFirst)
            .I32(ref Session)
            .I32(ref PropertySession)
            .U8(ref EntryChallengeRefreshIndex)
            .I64(ref EntryChallengeRefreshTime)
            .I64(ref EntryCompeteStartTime)
            .I64(ref EntryCompeteEndTime)
            .I64(ref EntryEndTime)
            .I64(ref GradeCompeteStartTime)
            .I64(ref GradeCompeteEndTime)
            .I64(ref GradeEndTime)
            .U8(ref GradeRefreshDay)
            .I64(ref GradeRefreshTime)
            .I64(ref GradeCompeteStartToday)
            .I64(ref GradeCompeteEndToday)
            .U8(ref GroupRaceRound)
            .I64(ref GroupCompeteStartTime)
            .I64(ref GroupRaceNextBattleTime)
            .I64(ref GroupRaceEndTime)
            .U8(ref KnockoutRound)
            .I64(ref KnockoutCompeteStartTime)
            .I64(ref KnockoutNextBattleTime)
            .I64(ref KnockoutCompeteEndTime);

    /// <summary>A player of this race, over all servers.</summary>
    public static string GetKingRacePlayerKey(int uid, int serverIdx) => $"{serverIdx}|{uid}";

    /// <summary>Server and uid of such a key; what cannot be read is 0.</summary>
    public static int[] SplitGradeKey(string text)
    {
        var parts = text.Split('|');
        return [Part(0), Part(1)];
        int Part(int i) => i < parts.Length && int.TryParse(parts[i], out var number) ? number : 0;
    }
}
