/*
 * Answers questions about the cup from the copy held in the accessor, and stores knockout rounds
 * and pages of champions. Lookups for a group or round that has not come give an empty result in
 * place of null, so callers can show them at once. Knockout players are resolved from text keys
 * against KnockoutPlayerList, which therefore has to be filled before rounds are stored.
 */
namespace Shared;

public sealed partial class KingRaceAccessor
{
    /// <summary>The seats that meet in each of the three rounds of a group, pair by pair.</summary>
    public static readonly int[][] Seats =
    [
        [0, 1, 2, 3],
        [0, 2, 1, 3],
        [0, 3, 1, 2],
    ];

    /// <summary>Whether a window has to ask the server before it can trust this copy.</summary>
    public bool IsNeedPull(long now) =>
        !IsInit
        || KingRaceStage switch
        {
            KingRaceStage.Entry => EntryEndTime < now || EntryChallengeRefreshTime < now,
            KingRaceStage.Grade => GradeEndTime < now,
            KingRaceStage.Group => GroupRaceEndTime < now || GroupRaceNextBattleTime + TUtility.ONE_MINUTE < now,
            KingRaceStage.Knockout => KnockoutRound < GameConstUtils.time_double_race_knockout_battle.Length
                && KnockoutNextBattleTime + TUtility.ONE_MINUTE < now,
            _ => false,
        };

    /// <summary>
    /// An index outside the table gives 0 challenges.
    /// </summary>
    public int GetEntryMaxBattleNum() => GameConstUtils.num_cross_king_entry_challenge_num.ElementAtOrDefault(EntryChallengeRefreshIndex);

    public string GetKingRaceTitle() => $"第{Session}届诸界争霸赛";

    /// <summary>
    /// A new list in the order of the stored dictionary; nothing is sorted here, and changing the
    /// list does not alter the ranking.
    /// </summary>
    public List<KingRacePlayer> GetGradePointRank(int teamIndex) =>
        [.. GradePointRankDic.GetValueOrDefault(teamIndex)?.Values ?? Enumerable.Empty<KingRacePlayer>()];

    /// <summary>
    /// Hands out the stored list itself, so a change by the caller changes the accessor; only the
    /// empty fallback is separate.
    /// </summary>
    public List<KingRacePlayer> GetGroupRacePlayers(int teamIndex) => GroupRacePlayerDic.GetValueOrDefault(teamIndex) ?? [];

    public OrderedDictionary<int, int> GetGroupRaceWinLose(int teamIndex) => MatchWinLose.GetValueOrDefault(teamIndex) ?? [];

    /// <summary>For each round the players of a group in the order of their pairs.</summary>
    public List<List<KingRacePlayer>> GetGroupRaceVsInfo(int teamIndex) =>
        GroupRacePlayerDic.TryGetValue(teamIndex, out var players)
            ? [.. Seats.Select(round => round.Where(seat => seat < players.Count).Select(seat => players[seat]).ToList())]
            : [];

    /// <summary>Two matches.</summary>
    public int GetGroupBattleNumPerRound() => 2 * GameConstUtils.NUM_RACE_CHALLENGE_FOUR_BATTLE;

    /// <summary>As messages name a battle.</summary>
    public int GetGroupBattleKey(int round, int matchIndex, int battleIndex) => 1000 + 1000 * round + 10 * matchIndex + battleIndex;

    /// <summary>
    /// Same scheme as in the groups: round 2, match 1, battle 3 gives 1000 + 2000 + 10 + 3 = 3013.
    /// Keys stay distinct only while the battle index is below 10 and the match index below 100.
    /// </summary>
    public int GetKnockoutBattleKey(int round, int matchIndex, int battleIndex) => GetGroupBattleKey(round, matchIndex, battleIndex);

    /// <summary>Who will meet while the players are not known: places in groups, winners and losers of earlier matches.</summary>
    public string[] GetKingRaceKnockoutVsInfo(bool isWinGroup, int roundIndex) =>
        (isWinGroup, roundIndex) switch
        {
            (true, 0) => GameConstUtils.array_king_race_vs_group_win_0,
            (true, 2) => GameConstUtils.array_king_race_vs_group_win_2,
            (true, 4) => GameConstUtils.array_king_race_vs_group_win_4,
            (true, 6) => GameConstUtils.array_king_race_vs_group_win_6,
            (false, 0) => GameConstUtils.array_king_race_vs_group_lose_0,
            (false, 1) => GameConstUtils.array_king_race_vs_group_lose_1,
            (false, 2) => GameConstUtils.array_king_race_vs_group_lose_2,
            (false, 3) => GameConstUtils.array_king_race_vs_group_lose_3,
            (false, 4) => GameConstUtils.array_king_race_vs_group_lose_4,
            (false, 5) => GameConstUtils.array_king_race_vs_group_lose_5,
            (false, 6) => GameConstUtils.array_king_race_vs_group_lose_6,
            (false, 7) => GameConstUtils.array_king_race_vs_group_lose_7,
            _ => [],
        };

    public List<KingRacePlayer> GetKnockoutPlayer(int round, bool isWinGroup) =>
        (isWinGroup ? KnockoutPlayerDicWin : KnockoutPlayerDicLose).GetValueOrDefault(round) ?? [];

    /// <summary>
    /// Player keys of the form "server|uid", not names; GetKnockoutPlayerItemById turns one into a
    /// player.
    /// </summary>
    public List<string> GetKnockoutFinalWinnerList(int roundIndex) => KnockoutFinalWinnerDic.GetValueOrDefault(roundIndex) ?? [];

    /// <summary>Those rounds whose players, or whose winners once they are over, have not come yet.</summary>
    public List<int> GetKnockoutNeedPullRounds(List<int> rounds) =>
        rounds.FindAll(round =>
            !KnockoutPlayerDicLose.ContainsKey(round) || (round < KnockoutRound && !KnockoutFinalWinnerDic.ContainsKey(round))
        );

    /// <summary>
    /// "3|120" looks for server 3 and uid 120. Gives null when the list has no such player.
    /// </summary>
    public KingRacePlayer? GetKnockoutPlayerItemById(string playerKey)
    {
        var key = SplitGradeKey(playerKey);
        return KnockoutPlayerList.Find(player => player.ServerIdx == key[0] && player.Uid == key[1]);
    }

    /// <summary>
    /// Replaces the rounds that are passed in and keeps the others. Keys are resolved now, so
    /// players added to KnockoutPlayerList later do not appear until the round is stored again.
    /// </summary>
    public void SetKnockoutPlayerInfo(OrderedDictionary<int, KingKnockoutRound> knockoutRounds)
    {
        foreach (var (round, battles) in knockoutRounds)
        {
            // Both brackets are stored together, because GetKnockoutNeedPullRounds looks only at
            // the losers' one to learn whether a round's players have come.
            KnockoutPlayerDicWin[round] = Players(battles.WinnerList);
            KnockoutPlayerDicLose[round] = Players(battles.FailList);
            KnockoutFinalWinnerDic[round] = battles.FinalWinnerList;
        }

        // neighbours meet, so somebody who is not known keeps the place
        List<KingRacePlayer> Players(List<string> keys) =>
            [.. keys.Select(key => GetKnockoutPlayerItemById(key) ?? Unknown(SplitGradeKey(key)))];
        // Carries server and uid only, enough to build the player's key again.
        static KingRacePlayer Unknown(int[] key) => new() { ServerIdx = key[0], Uid = key[1] };
    }

    /// <summary>
    /// Without an entry the caller gets a fresh object that is not stored, so changes to it are
    /// lost.
    /// </summary>
    public KingRaceFinalPlayer GetKingRaceFinalPlayer(int uid, int serverIdx) =>
        KnockoutFinalPlayers.GetValueOrDefault(GetKingRacePlayerKey(uid, serverIdx)) ?? new() { Uid = uid, ServerIdx = serverIdx };

    /// <summary>Appends one page. The first page tells how many there are.</summary>
    public void AddRaceChampionList(List<KingRaceChampionPlayer>? championList, int championCount)
    {
        // Once the count is other than 0, the number sent with later pages is ignored.
        if (RaceChampionCount == 0)
            RaceChampionCount = championCount;
        // A null page adds nothing. Pages must arrive in order and once, since neither order nor
        // duplicates are checked.
        RaceChampionList.AddRange(championList ?? []);
    }

    /// <summary>
    /// Cut to what has been received: with 25 champions held, start 20 and count 10 give 5, and a
    /// start of 25 gives none. Compare with RaceChampionCount to learn whether more are to come.
    /// </summary>
    public List<KingRaceChampionPlayer> GetKnockoutChampionList(int startIndex, int count) =>
        [.. RaceChampionList.Skip(startIndex).Take(count)];
}
