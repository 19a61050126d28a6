namespace Shared;

/// <summary>One group of the breakout: six players of whom each meets every other one.</summary>
public sealed class RaceBreakoutGroup : IWired
{
    /// <summary>The battles of two players against each other.</summary>
    public sealed class BreakoutHistory : IWired
    {
        public int PlayerUid0;
        public int PlayerUid1;
        public List<BreakoutResultElement> ResultList = [];

        public void Body(Wire w) => w.I32(ref PlayerUid0).I32(ref PlayerUid1).Records(ref ResultList);
    }

    public sealed class BreakoutResultElement : IWired
    {
        /// <summary>The battle's record.</summary>
        public int BattleIdx;
        public int WinUid;

        public void Body(Wire w) => w.I32(ref BattleIdx).I32(ref WinUid);
    }

    /// <summary>Who meets whom in each round, as seats in pairs.</summary>
    public static readonly int[][] BreakoutMatchList =
    [
        [0, 1, 2, 3, 4, 5],
        [0, 2, 3, 4, 1, 5],
        [0, 3, 1, 4, 2, 5],
        [0, 4, 1, 2, 3, 5],
        [0, 5, 2, 4, 1, 3],
    ];

    public int GroupNum;

    /// <summary>By seat.</summary>
    public List<BreakoutPlayer> PlayerList = [];

    /// <summary>Keyed by round and match.</summary>
    public Dictionary<int, BreakoutHistory> ResultMap = [];

    public void Body(Wire w) => w.U8(ref GroupNum).Records(ref PlayerList);

    public BreakoutPlayer? GetPlayerById(int playerUid) => PlayerList.Find(player => player.PlayerUid == playerUid);

    /// <summary>The two players of a match, or null when a round has no such match.</summary>
    public BreakoutPlayer?[]? GetPkPlayer(int curRound, int curMatchIndex)
    {
        var seats = BreakoutMatchList.ElementAtOrDefault(Math.Min(GameConstUtils.num_breakout_race_daily_battle - 1, curRound));
        return seats?.Skip(2 * curMatchIndex).Take(2).ToArray() is [var a, var b]
            ? [PlayerList.ElementAtOrDefault(a), PlayerList.ElementAtOrDefault(b)]
            : null;
    }

    static int Key(int roundIndex, int matchIndex) => roundIndex * 1000 + matchIndex;

    public void SetHistory(int roundIndex, int matchIndex, BreakoutHistory history) => ResultMap[Key(roundIndex, matchIndex)] = history;

    public BreakoutHistory? GetHistory(int roundIndex, int matchIndex) => ResultMap.GetValueOrDefault(Key(roundIndex, matchIndex));
}
