/*
 * Builds a complete contest between servers at a chosen stage and opens the windows that show it.
 * King() replaces the player's KingRaceAccessor with a fresh one, so nothing from an earlier
 * sample remains in it, and fills groups, rounds, battles and past champions, largely from one
 * numbered set of fighters. InKingHub() calls King() before it opens the hub, which has to find
 * the data in place; the replay windows take battles straight from the accessor King() returns. A
 * few windows need only their arguments and skip King().
 */
using Client;

// the contest of the worlds
public static partial class Samples
{
    static KingRaceAccessor King(KingRaceStage stage, int knockoutRound = 0)
    {
        var state = PlayerPrefsBridge.Instance;
        var now = AppTimer.CurTimeStampMsSecond;
        // Matches the ServerIdx of 1 that Fighter(2), the player, is given below.
        state.PlayerData.CurServerId = 1;
        // The comparison is strict, so the current stage still runs: with stage Group, Ends(Group)
        // is now + Day, while a stage that comes before it in the enum ended 1 ms ago.
        long Ends(KingRaceStage of) => stage > of ? now - 1 : now + Day;
        // The same number gives the same fighter in each list, which keeps keys and records in
        // agreement. Number 2 is the player; the others get uid 1000 + i and a server from 1 to 4,
        // so number 3 is on server 1 + 9 % 4 = 2. Wins and losses add up to 14 for each fighter.
        KingRacePlayer Fighter(int i) =>
            new()
            {
                Uid = i == 2 ? state.PlayerData.PlayerUid : 1000 + i,
                ServerIdx = i == 2 ? 1 : 1 + i * 3 % 4,
                Name = i == 2 ? state.PlayerData.Name : names[i % 10],
                SectType = (Sect.SectType)(i % 6 + 1),
                Rank = i,
                Num = 42 - i,
                WinNum = 14 - i / 3,
                FailNum = i / 3,
            };
        // A var pattern matches any value, so the first branch is the one taken; it lets the
        // fighter be built once and two of its fields be used.
        string Key(int i) => Fighter(i) is var p ? KingRaceAccessor.GetKingRacePlayerKey(p.Uid, p.ServerIdx) : "";
        var race = state.KingRaceAccessor = new()
        {
            IsInit = true,
            IsEntryInit = true,
            IsGradeInit = true,
            IsGroupInit = true,
            IsInGrade = true,
            Session = 7,
            PropertySession = 7,
            KingRaceStage = stage,
            EntryChallengeRefreshTime = now + Day,
            EntryCompeteStartTime = now - Day,
            EntryCompeteEndTime = Ends(KingRaceStage.Entry),
            EntryEndTime = Ends(KingRaceStage.Entry),
            GradeCompeteStartTime = now - Day,
            GradeCompeteEndTime = Ends(KingRaceStage.Grade),
            GradeEndTime = Ends(KingRaceStage.Grade),
            GradeCompeteStartToday = now - 1,
            GradeCompeteEndToday = now + Day,
            GroupRaceRound = 2,
            GroupRaceEndTime = Ends(KingRaceStage.Group),
            GroupRaceNextBattleTime = now + 260_000,
            KnockoutRound = knockoutRound,
            KnockoutNextBattleTime = now + 260_000,
            KingRacePlayers = [.. Enumerable.Range(0, 20).Select(Fighter)],
            RaceChampionCount = 11,
            EntryRaceInfo = new()
            {
                ChallengeNum = 2,
                MyRank = 2,
                MyPoint = 40,
                WinNum = 14,
                FailNum = 1,
                EnemyUid = 9,
                EnemyName = "楚听雨",
                EnemySect = Sect.SectType.KunLun,
                EnemyLevel = 173,
            },
            GradeRaceInfo = new()
            {
                ChallengeNum = 4,
                MyRank = 2,
                MyPoint = 17,
                WinNum = 17,
                FailNum = 3,
                EnemyUid = 9,
                EnemyName = "江半盏",
                EnemyServer = 3,
                EnemySect = Sect.SectType.QingYun,
                EnemyLevel = 181,
            },
        };
        race.GradePointRankDic[0] = new(Enumerable.Range(0, 25).Select(i => KeyValuePair.Create(Key(i), Fighter(i))));
        // Eight groups of four take the numbers 0 to 31 in turn: group 0 holds 0 to 3, and so the
        // player, and group 7 holds 28 to 31.
        for (var group = 0; group < 8; group++)
            race.GroupRacePlayerDic[group] = [.. Enumerable.Range(4 * group, 4).Select(Fighter)];
        race.MatchWinLose[0] = new([new(1000, 3), new(1010, 2), new(2000, 1), new(2010, 4)]);
        // Two rounds of two matches of four battles. For i = 13 the key is round 1, match 13 % 8 /
        // 4 = 1, battle 1. The result is false for each third battle, starting with i = 0.
        race.GroupRaceBattleDic[0] = new(
            Enumerable
                .Range(0, 16)
                .Select(i =>
                    KeyValuePair.Create(
                        race.GetGroupBattleKey(round: i / 8, matchIndex: i % 8 / 4, battleIndex: i % 4),
                        new KingRaceResultInfo { BattleIdx = i, Result = i % 3 != 0 }
                    )
                )
        );

        // how many players each round has: undefeated ones, and those who have lost once
        int[] winners = [16, 0, 8, 0, 4, 0, 2, 0, 1];
        // Both arrays are indexed by round and hold nine entries, 0 to 8. Together they give the
        // number still in play: 32, 16, 16, 8, 8, 4, 4, 2, 2.
        int[] losers = [16, 16, 8, 8, 4, 4, 2, 2, 1];
        race.KnockoutPlayerList = [.. Enumerable.Range(0, 32).Select(Fighter)];
        // Creates the rounds up to knockoutRound, capped at the nine the arrays cover. Numbers are
        // dealt in order, undefeated first: round 2 has 0 to 7 and then 8 to 15. A finished round
        // passes on its even numbers, so round 0 keeps 16 of 32, the player among them. The round
        // equal to knockoutRound is still running and has no final winners. With 9, all nine
        // rounds are finished and Key(0) wins round 8.
        race.SetKnockoutPlayerInfo(
            new(
                Enumerable
                    .Range(0, Math.Min(9, knockoutRound + 1))
                    .Select(round =>
                        KeyValuePair.Create(
                            round,
                            new KingKnockoutRound
                            {
                                WinnerList = [.. Enumerable.Range(0, winners[round]).Select(Key)],
                                FailList = [.. Enumerable.Range(winners[round], losers[round]).Select(Key)],
                                FinalWinnerList =
                                    round >= knockoutRound ? []
                                    : round == 8 ? [Key(0)]
                                    : [.. Enumerable.Range(0, winners[round] + losers[round]).Where(i => i % 2 == 0).Select(Key)],
                            }
                        )
                    )
            )
        );
        // The two players of round 8, numbers 0 and 1, get details that Fighter() does not set:
        // sex, level and icon.
        foreach (var i in new[] { 0, 1 })
            race.KnockoutFinalPlayers[Key(i)] = new()
            {
                Uid = Fighter(i).Uid,
                ServerIdx = Fighter(i).ServerIdx,
                Name = Fighter(i).Name,
                SectType = Fighter(i).SectType,
                Sex = (Hero.Sex)(i + 1),
                Level = 190 + i,
                HeadIconIdx = Table<HeadIcon>.Rows.Keys.ElementAt(2 + i),
            };
        // Sixteen matches of three battles, enough for the 32 players of round 0. Only the middle
        // battle is false, so each match stands two to one.
        race.KnockoutBattleDic[0] = new(
            Enumerable
                .Range(0, 48)
                .Select(i =>
                    KeyValuePair.Create(
                        race.GetKnockoutBattleKey(round: 0, i / 3, i % 3),
                        new KingRaceResultInfo { BattleIdx = i, Result = i % 3 != 1 }
                    )
                )
        );
        // Sessions run from 11 down to 4, newest first; the first equals RaceChampionCount above.
        race.RaceChampionList =
        [
            .. Enumerable
                .Range(0, 8)
                .Select(i => new KingRaceChampionPlayer
                {
                    Session = 11 - i,
                    PlayerUid = i + 1,
                    PlayerName = names[i],
                    ServerIdx = 1 + i % 4,
                    Sex = (Hero.Sex)(1 + i % 2),
                    SectType = (Sect.SectType)(i % 6 + 1),
                    IsVIP = i % 3 == 0,
                    PlayerIcon = Table<HeadIcon>.Rows.Keys.ElementAt(i),
                }),
        ];
        return race;
    }

    /// <summary>
    /// No tab is passed to the hub: callers differ only in the stage and round King() writes and in
    /// the T looked up among the open windows afterwards. If T is the hub's own type, the hub
    /// itself is looked up.
    /// </summary>
    static T? InKingHub<T>(KingRaceStage stage, int knockoutRound = 0)
        where T : WindowBase
    {
        King(stage, knockoutRound);
        UIRootMgr.Instance!.Open<WindowBig_KingRace>(CloseUIEvent.CloseAll)?.OpenWindow();
        return UIRootMgr.Instance.GetOpenWindow<T>();
    }

    public static WindowBase? WindowBig_KingRace() => InKingHub<WindowBig_KingRace>(KingRaceStage.Entry);

    public static WindowBase? Window_KingRaceEntry() => InKingHub<Window_KingRaceEntry>(KingRaceStage.Entry);

    public static WindowBase? Window_KingRaceGrade() => InKingHub<Window_KingRaceGrade>(KingRaceStage.Grade);

    public static WindowBase? Window_KingRaceGroup() => InKingHub<Window_KingRaceGroup>(KingRaceStage.Group);

    /// <summary>
    /// Round 7 is a running round with two players left; 9 lies beyond the last round, so the whole
    /// contest is decided; 1 leaves only round 0 finished.
    /// </summary>
    [Shows("final", "end")]
    public static WindowBase? Window_KingRaceKnockout(string state = "") =>
        InKingHub<Window_KingRaceKnockout>(
            KingRaceStage.Knockout,
            state switch
            {
                "final" => 7,
                "end" => 9,
                _ => 1,
            }
        );

    public static WindowBase? Window_KingRaceGroupBattlePlay()
    {
        // Battles and opponents must come from the same race object, as each King() call makes a
        // new one.
        var race = King(KingRaceStage.Group);
        return Opened<Window_KingRaceGroupBattlePlay>(window => window.OpenWindow(race.GroupRaceBattleDic[0], race.GetGroupRaceVsInfo(0)));
    }

    public static WindowBase? Window_KingRaceKnockoutBattlePlay()
    {
        // A knockoutRound of 1 makes round 0 a finished round, the one KnockoutBattleDic[0] is
        // filled for.
        var race = King(KingRaceStage.Knockout, 1);
        return Opened<Window_KingRaceKnockoutBattlePlay>(window =>
            window.OpenWindow(race.KnockoutBattleDic[0], race.GetKnockoutPlayer(0, false), 0, false)
        );
    }

    public static WindowBase? Window_KingRaceSpell()
    {
        return Opened<Window_KingRaceSpell>(window => window.OpenWindow(true));
    }

    public static WindowBase? Window_KingRaceChampion()
    {
        // With 9 the last round is finished too, so the contest has its winner.
        King(KingRaceStage.Knockout, 9);
        return Opened<Window_KingRaceChampion>(window => window.OpenWindow());
    }

    public static WindowBase? Window_SimpleBattleAni()
    {
        // The battle is described here in full, so King() is not needed: three results, of which
        // the second is false.
        return Opened<Window_SimpleBattleAni>(window =>
            window.OpenWindow(
                new()
                {
                    Enemy = "楚听雨",
                    HeroIdx = 1201000002,
                    HeadIcon = Table<HeadIcon>.Rows.Keys.ElementAt(3),
                    Sect = Sect.SectType.QingYun,
                    WeaponQuality = 2,
                    ResultArray = [true, false, true],
                },
                null
            )
        );
    }
}
