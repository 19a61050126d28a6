namespace Shared;

/// <summary>The arena of single fighters: areas by level, each with numbered positions.</summary>
public sealed class CrossSoloInfo
{
    public enum CrossSoloStage
    {
        None,
        SoloBattle,
        SoloReward,
    }

    /// <summary>The occupants of the own area; a player's place in the list is the position.</summary>
    public List<CrossPlayerItem> SoloPosPlayer = [];
    public List<CrossPlayerItem> SoloRankList = [];
    public List<CrossPlayerItem> SoloAreaChampoin = [];
    public int SoloChallengeNum;
    public int CurPoint;
    public int CrossSoloPoint;
    public long CurPointRank;
    public long CrossSoloBattleStartTime;
    public long CrossSoloBattleEndTime;
    public long CrossSoloRewardStartTime;
    public long CrossSoloRewardEndTime;
    public CrossSoloStage CurSoloStage;
}

/// <summary>Two bosses: one that all attack and one that all hold out against.</summary>
public sealed class CrossBossInfo
{
    public long NextAtkBossFreshTime;
    public long NextDefBossFreshTime;
    public long AtkBossStartTime;
    public long AtkBossEndTime;
    public long DefBossStartTime;
    public long DefBossEndTime;
    public long CrossBossBattleEndTime;
    public int AtkBossBattleNum;
    public int DefBossBattleNum;
    public int AtkBossDamage;
    public int DefBossRound;
    public int DamageRank;
    public int DefendRank;
    public int CrossBossPoint;
    public OrderedDictionary<int, int> AtkServerScoreDic = [];
    public OrderedDictionary<int, int> DefServerScoreDic = [];
    public List<CrossPlayerItem> AtkBossPlayerRank = [];
    public List<CrossPlayerItem> DefBossPlayerRank = [];

    // before these times the rankings are not pulled again
    public long NextPullAtkBossRank;
    public long NextPullDefBossRank;

    /// <summary>The boss does not appear again before the battle ends.</summary>
    public bool IsBossFreshEnd(bool isAtkBoss) => CrossBossBattleEndTime < (isAtkBoss ? NextAtkBossFreshTime : NextDefBossFreshTime);
}

/// <summary>The tournament in which each server's champion meets all others.</summary>
public sealed class CrossChampionInfo
{
    public int BattleOverDayNum;
    public int TodayBattleRound;
    public long NextBattleTime;
    public long NextBattleStartTime;
    public long NextBattleEndTime;
    public long NextPullBattleHisTime;

    /// <summary>Each server's champion.</summary>
    public OrderedDictionary<int, CrossPlayerItem> PlayerDic = [];
    public OrderedDictionary<int, CrossChampionBattleItem> BattleHistoryDic = [];

    // For each round the pairs that meet, as positions in the list of servers.
    public static readonly int[][] MatchListSix = RaceBreakoutGroup.BreakoutMatchList;
    public static readonly int[][] MatchListFour = KingRaceAccessor.Seats;
    public static readonly int[][] MatchListTwo =
    [
        [0, 1],
    ];

    static int[][] Matches(List<int> serverList) =>
        serverList.Count switch
        {
            >= 5 => MatchListSix,
            >= 3 => MatchListFour,
            _ => MatchListTwo,
        };

    public static int GetMaxRound(List<int> serverList) => Matches(serverList).Length;

    public static int GetMaxMatch(List<int> serverList) => Matches(serverList)[0].Length / 2;

    public static int[] GetMatchList(List<int> serverList, int curRound) =>
        curRound < GetMaxRound(serverList) ? Matches(serverList)[curRound] : [];

    public bool IsNeedPullChampionInfo(long now) => NextBattleTime + TUtility.HALF_MINUTE < now;

    /// <summary>As messages name a battle.</summary>
    public static int GetBattleKey(int roundIndex, int matchIndex, int battleIndex) =>
        100 + roundIndex * 100 + matchIndex * 10 + battleIndex;

    public bool IsRoundHistoryExist(int round) => BattleHistoryDic.ContainsKey(GetBattleKey(round, 0, 0));
}
