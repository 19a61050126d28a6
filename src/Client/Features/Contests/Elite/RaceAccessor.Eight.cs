namespace Client;

/// <summary>The last eight of the elite race.</summary>
public sealed partial class RaceAccessor
{
    public int EightRaceSession;
    public int EightRaceDay;
    public int EightTodayBattleRound;
    public long EightRaceBattleEndTime;
    public long EightRaceEndTime;
    public NetRankBotting.OtherRoleInfo? EightRaceChampion;

    /// <summary>The player's guesses, the winners so far and the battles, all by result key.</summary>
    public OrderedDictionary<int, RaceGuessInfo> EightGuessInfoDic = [];
    public OrderedDictionary<int, EightPlayer> EightBreakoutDic = [];
    public OrderedDictionary<int, List<RaceBreakoutGroup.BreakoutHistory>> EightHistoryDic = [];

    /// <summary>Who meets when: the stage, the pairing within it, and the day on which it is fought.</summary>
    public static readonly (EightRaceState Stage, int Pairing, int Day)[] EightPairings =
    [
        (EightRaceState.Eight, 0, 1),
        (EightRaceState.Eight, 1, 1),
        (EightRaceState.Eight, 2, 2),
        (EightRaceState.Eight, 3, 2),
        (EightRaceState.Four, 0, 3),
        (EightRaceState.Four, 1, 3),
        (EightRaceState.Final, 0, 4),
    ];

    /// <summary>In the order of the bracket. Setting them finds the winners up to the day that is held.</summary>
    public List<EightPlayer> EightPlayerList
    {
        get;
        set
        {
            field = value;
            FreshEightBreakoutPlayer(EightRaceDay);
        }
    } = [];

    public static int GetRusultKey(EightRaceState state, int pkIndex) => (int)state * 10 + pkIndex;

    public static bool IsEightTodayBattleEnd(int round) => round >= GameConstUtils.num_eight_race_daily_battle;

    public static EightRaceState GetEightState(int day) =>
        day switch
        {
            < 3 => EightRaceState.Eight,
            3 => EightRaceState.Four,
            4 => EightRaceState.Final,
            _ => EightRaceState.FinalEnd,
        };

    public static string GetEightStateStr(int day) =>
        day switch
        {
            >= 0 and < 3 => "八进四",
            3 => "半决赛",
            4 => "总决赛",
            _ => "",
        };

    public EightPlayer? GetEightPlayer(int uid) => EightPlayerList.Find(player => player.PlayerUid == uid);

    /// <summary>The two players of a pairing, each the best of its part of the bracket.</summary>
    public EightPlayer?[] GetPKPlayer(EightRaceState round, int pkIndex)
    {
        var part = round switch
        {
            EightRaceState.Eight => 1,
            EightRaceState.Four => 2,
            EightRaceState.Final => 4,
            _ => 0,
        };
        return [Best(2 * pkIndex * part), Best((2 * pkIndex + 1) * part)];

        EightPlayer? Best(int from) => EightPlayer.getMaxPointPlayer([.. EightPlayerList.Skip(from).Take(part)]);
    }

    /// <summary>Finds the winners of all days up to this one.</summary>
    public void FreshEightBreakoutPlayer(int curEightDay)
    {
        EightBreakoutDic = [];
        for (var day = 1; day <= Math.Min(4, curEightDay); day++)
            SetEightBreakoutPlayer(day);
    }

    public void SetEightBreakoutPlayer(int day)
    {
        foreach (var (stage, pairing, _) in EightPairings.Where(entry => entry.Day == day))
        {
            var pair = GetPKPlayer(stage, pairing);
            var winner = Array.Find(pair, player => player?.Point >= (int)stage);
            if (winner != null && !pair.Contains(null))
                EightBreakoutDic[GetRusultKey(stage, pairing)] = winner;
        }
    }
}
