/*
 * Sets up the race at a chosen stage and opens the windows that show it. Race fills the shared
 * RaceAccessor from a stage, a day and a number of rounds, and has to run before a window opens.
 * InHub then opens the race hub on a tab and fetches the window that tab shows, so stage and tab
 * must fit together. The windows for the champion's gifts reuse the champion that Race makes,
 * through Champion. The state strings only choose these inputs or a last click.
 */
using Client;
using RankItem = Shared.NetRankBotting.RankItem;

public static partial class Samples
{
    /// <summary>
    /// A day in milliseconds, the unit of AppTimer.CurTimeStampMsSecond.
    /// </summary>
    const long Day = 86_400_000;
    /// <summary>
    /// Ten names, used by position: some readers take i % 10, others index directly and must stay
    /// below ten.
    /// </summary>
    static readonly string[] names = ["陆三更", "沈听松", "楚听雨", "温不迟", "秦问石", "顾知秋", "江半盏", "叶留白", "宋折枝", "柳行舟"];

    /// <summary>
    /// Day and rounds decide how many groups have a winner and how many points the last eight have.
    /// Calls for other stages leave them at 0.
    /// </summary>
    static RaceAccessor Race(RaceStage stage, int day = 0, int rounds = 0)
    {
        var state = PlayerPrefsBridge.Instance;
        var now = AppTimer.CurTimeStampMsSecond;
        var race = state.RaceAccessor;
        // The snapshot goes in first; the assignments after it win wherever both touch the same
        // field. Battle and race ends lie a day ahead, but BreakBattleEndTime is already past
        // unless the stage is RaceBreakout.
        race.Take(
            new S2C_SnapshotMyRace
            {
                CurStage = stage,
                SectSessionNum = 7,
                BreakoutSessionNum = 7,
                EightRaceSession = 6,
                Point = 128,
                RankNum = 3,
                SectChallengeNum = 2,
                BreakoutBattleDay = day,
                EightRaceDay = day,
                SectChallengeFreshTime = now + Day,
                SectRaceBattleEndTime = now + Day,
                SectRaceEndTime = now + Day,
                BreakEndTime = now + Day,
                EightRaceBattleEndTime = now + Day,
                EightRaceEndTime = now + Day,
                BreakBattleEndTime = now + (stage == RaceStage.RaceBreakout ? Day : -1),
            }
        );
        // The first 18 entries are players with uid 1 to 18. The last two have a negative uid and
        // heroIdx -1. Points fall by 13 a place, from 412 to 165.
        List<RankItem> ranking =
        [
            .. Enumerable
                .Range(0, 20)
                .Select(i => new RankItem
                {
                    playerUid = i < 18 ? i + 1 : -i,
                    playerName = names[i % 10],
                    heroIdx = i < 18 ? 1201000001 + i % 2 : -1,
                    level = 60 - i,
                    num = 412 - 13 * i,
                    sectType = (Sect.SectType)(i % 6 + 1),
                    playerIcon = Table<HeadIcon>.Rows.Keys.ElementAt(i % 8),
                    isVIP = i % 5 == 0,
                }),
        ];
        race.RaceSectPosList = ranking;
        race.RaceSectPointList = ranking;
        race.RaceSectEndList = [.. ranking.Take(8)];
        race.RaceSectPosFreshTime = now;
        race.ChampionList = [.. ranking.Take(9)];
        race.NextGetChampionTime = now + Day;

        // Steps of 7 through ten names and of 5 through seven points never repeat within six
        // fighters in a row, so a group has no equal names or points: group 0 has 0, 5, 3, 1, 6,
        // 4.
        BreakoutPlayer Fighter(int i) =>
            new()
            {
                PlayerUid = i + 1,
                Name = names[i * 7 % 10],
                Sect = (Sect.SectType)(i % 6 + 1),
                Point = i * 5 % 7,
            };
        // Eight groups of six make 48 fighters with uid 1 to 48; group 2 holds numbers 12 to 17.
        for (var group = 0; group < 8; group++)
        {
            race.BreakoutGroupDic[group] = new() { GroupNum = group, PlayerList = [.. Enumerable.Range(6 * group, 6).Select(Fighter)] };
            race.BreakoutEndList[group] = ranking[group];
        }
        // Groups that already have a winner: all eight once the breakout is past, else two a day
        // and two more after the fourth round. Day 1 gives 2 with two rounds and 4 with five. The
        // count must not exceed 8, the number of groups filled above. The comparison relies on the
        // order of the RaceStage values.
        race.BreakoutDic = new(
            Enumerable
                .Range(0, stage > RaceStage.RaceBreakout ? 8 : 2 * day + (rounds > 4 ? 2 : 0))
                .Select(group => KeyValuePair.Create(group, race.BreakoutGroupDic[group].PlayerList[group % 6]))
        );
        // The guess for group 0 names its winner. The one for group 1 is wrong, as no fighter has
        // uid 999. Group 3 has no winner on day 1 until the fifth round.
        race.GuessInfoDic = new([
            new(0, new(race.BreakoutGroupDic[0].PlayerList[0].PlayerUid, "陆三更")),
            new(1, new(999, "楚听雨")),
            new(3, new(20, "江半盏")),
        ]);
        race.BreakoutTodayBattleRound = rounds;
        race.BreakoutRaceNextTime = now + 600_000;
        // Three matches pair off all six fighters of group 2, the group whose replays
        // Window_RaceBreakout asks for.
        race.SetGroupHistory(2, 0, [.. Enumerable.Range(0, 3).Select(i => Match(12 + 2 * i, 13 + 2 * i, 3))]);

        race.EightTodayBattleRound = rounds;
        race.EightRaceNextTime = now + 600_000;
        // how many matches each player has won
        int[] points = day switch
        {
            < 1 => [0, 0, 0, 0, 0, 0, 0, 0],
            1 => rounds < 3 ? [0, 0, 0, 0, 0, 0, 0, 0] : [1, 0, 0, 1, 0, 0, 0, 0],
            2 => [1, 0, 0, 1, 0, 0, 0, 0],
            3 => [1, 0, 0, 1, 0, 1, 1, 0],
            4 => [1, 0, 0, 2, 0, 2, 1, 0],
            _ => [1, 0, 0, 3, 0, 2, 1, 0],
        };
        // The place in points is the player's number. Rounds matter on day 1 only, where the first
        // points come with the third round. On day 4 players 3 and 5 stand at two points each, and
        // on day 5 player 3 has the third.
        race.EightPlayerList =
        [
            .. points.Select(
                (point, i) =>
                    new EightPlayer
                    {
                        PlayerUid = Uid(i),
                        Name = names[i],
                        Sect = (Sect.SectType)(i * 5 % 6 + 1),
                        Point = point,
                        WinNum = i % 2 == 0 ? 2 : 1,
                    }
            ),
        ];
        // Filled for all four days whatever the day is. Keys 1 and 2 hold the matches among eight,
        // 3 the semifinals and 4 the final.
        race.EightHistoryDic = new([
            new(1, [Match(0, 1, 3), Match(2, 3, 3)]),
            new(2, [Match(4, 5, 3), Match(6, 7, 3)]),
            new(3, [Match(0, 3, 3), Match(5, 6, 3)]),
            new(4, [Match(3, 5, 3)]),
        ]);
        // One guess is on player 0, who gets a point, the other on player 4, who stays at zero.
        race.EightGuessInfoDic = new([
            new(RaceAccessor.GetRusultKey(EightRaceState.Eight, 0), new(1, "陆三更")),
            new(RaceAccessor.GetRusultKey(EightRaceState.Eight, 2), new(5, "秦问石")),
        ]);
        race.EightRaceChampion = new()
        {
            Name = "温不迟",
            Sect = Sect.SectType.KunLun,
            Sex = Hero.Sex.Female,
            Level = 173,
            Age = 41,
            IconHead = Table<HeadIcon>.Rows.Keys.ElementAt(2),
        };
        return race;

        static int Uid(int i) => i == 3 ? PlayerPrefsBridge.Instance.PlayerData.PlayerUid : i + 1; // the player has come far
        // The second battle goes to the other side and the rest to the first, so three battles end
        // 2 to 1 for one.
        RaceBreakoutGroup.BreakoutHistory Match(int one, int other, int battles) =>
            new()
            {
                PlayerUid0 = Uid(one),
                PlayerUid1 = Uid(other),
                ResultList =
                [
                    .. Enumerable
                        .Range(0, battles)
                        .Select(b => new RaceBreakoutGroup.BreakoutResultElement { BattleIdx = b, WinUid = Uid(b == 1 ? other : one) }),
                ],
            };
    }

    /// <summary>
    /// Returns null if the tab does not bring up a T. Race must have run before, since the hub
    /// opens on the accessor's data.
    /// </summary>
    static T? InHub<T>(RaceType tab)
        where T : WindowBase
    {
        UIRootMgr.Instance!.Open<WindowBig_Race>(CloseUIEvent.CloseAll)?.OpenWindow(tab);
        return UIRootMgr.Instance.GetOpenWindow<T>();
    }

    public static WindowBase? WindowBig_Race()
    {
        Window_RaceSect();
        return UIRootMgr.Instance!.GetOpenWindow<WindowBig_Race>();
    }

    [Shows("duel", "points")]
    public static WindowBase? Window_RaceSect(string state = "")
    {
        Race(RaceStage.RaceSect);
        var page = InHub<Window_RaceSect>(RaceType.Race0);
        if (state == "duel")
            page?.OpenbattleAni(
                new()
                {
                    Enemy = "楚听雨",
                    HeroIdx = 1201000002,
                    HeadIcon = Table<HeadIcon>.Rows.Keys.ElementAt(3),
                    Sect = Sect.SectType.QingYun,
                    WeaponQuality = 2,
                    WinLayer = 5,
                }
            );
        if (state == "points")
            page?.InitPointRank();
        return page;
    }

    [Shows("groups")]
    public static WindowBase? Window_RaceResult(string state = "")
    {
        // The same window serves two tabs, so the stage here and the tab below have to change
        // together.
        Race(state == "groups" ? RaceStage.RaceBreakoutEnd : RaceStage.RaceSectEnd);
        return InHub<Window_RaceResult>(state == "groups" ? RaceType.Race1 : RaceType.Race0);
    }

    [Shows("over", "replays")]
    public static WindowBase? Window_RaceBreakout(string state = "")
    {
        // Five rounds pass the limit of four in Race, so "over" and "replays" show four decided
        // groups and the default two.
        Race(RaceStage.RaceBreakout, day: 1, state == "" ? 2 : 5);
        var page = InHub<Window_RaceBreakout>(RaceType.Race1);
        if (state == "replays")
            page?.Btn_Inquire(PlayerPrefsBridge.Instance.RaceAccessor.BreakoutGroupDic[2], 1);
        return page;
    }

    [Shows("begin", "semifinals", "end", "replays")]
    public static WindowBase? Window_RaceEight(string state = "")
    {
        // "replays" falls to the last case, day 4. Day 5 is the only one that also turns the stage
        // into EightRaceEnd.
        var day = state switch
        {
            "begin" => 0,
            "" => 1,
            "semifinals" => 3,
            "end" => 5,
            _ => 4,
        };
        Race(
            day > 4 ? RaceStage.EightRaceEnd : RaceStage.EightRace,
            day,
            rounds: state switch
            {
                "begin" => 0,
                "end" or "replays" => 3,
                _ => 1,
            }
        );
        var page = InHub<Window_RaceEight>(RaceType.Race2);
        if (state == "replays")
            page?.Btn_Inquire();
        return page;
    }

    [Shows("eight")]
    public static WindowBase? Window_RaceGuess(string state = "")
    {
        // The stage is the same for both states; what differs is the stage handed to OpenWindow.
        Race(RaceStage.RaceBreakout);
        var lots = UIRootMgr.Instance!.Open<Window_RaceGuess>();
        lots?.OpenWindow(state == "eight" ? RaceStage.EightRace : RaceStage.RaceBreakout, 2);
        lots?.ChoosePlayer(1);
        return lots;
    }

    public static WindowBase? Window_RaceChampion()
    {
        // Race has to come before Pull, as it sets ChampionList and puts NextGetChampionTime a day
        // ahead.
        Race(RaceStage.EightRace);
        Client.Window_RaceChampion.Pull();
        return UIRootMgr.Instance!.GetOpenWindow<Window_RaceChampion>();
    }

    [Shows("edit", "none")]
    public static WindowBase? Window_PrepareSpell(string state = "")
    {
        var saved = PlayerPrefsBridge.Instance.FormatAccessor;
        saved.PrepareInited = true;
        // The dictionary outlives the call, so it is cleared for "none" to be empty after another
        // state.
        saved.PrepareSpellDict.Clear();
        if (state != "none")
        {
            saved.PrepareSpellDict[PrepareSpellType.PlayerStart] = [1, NoSpell.Blow, 1, 2, NoSpell.Idle, NoSpell.Idle];
            saved.PrepareSpellDict[PrepareSpellType.PlayerNext] = [NoSpell.Blow, 1, 2, 1, NoSpell.Blow, NoSpell.Idle];
        }
        var book = UIRootMgr.Instance!.Open<Window_PrepareSpell>();
        book?.OpenWindow();
        if (state == "edit")
            book?.SwitchState(PrepareSpellType.PlayerStart);
        return book;
    }

    // ---- what the champion leaves to the others

    public static WindowBase? WindowBig_Compensate() => Champion(Client.WindowBig_Compensate.ChildTab.Compenstate);

    public static WindowBase? Window_Compensate() => Champion(Client.WindowBig_Compensate.ChildTab.Compenstate);

    public static WindowBase? Window_GetDistributeDiamond() => Champion(Client.WindowBig_Compensate.ChildTab.Diamond);

    static WindowBase? Champion(WindowBig_Compensate.ChildTab tab)
    {
        var champion = PlayerPrefsBridge.Instance.CompensateAccessor;
        // Race makes the same champion for any stage, so RaceSect will do here.
        champion.ChampionPlayer = Race(RaceStage.RaceSect).EightRaceChampion!;
        champion.RaceChampionMsg = "　　剑要慢慢磨，饭要趁热吃。磨剑的时候别想着饭，吃饭的时候也别想着剑。\n　　就这些。";
        champion.AccumulateDiamond = 460;
        champion.DistributeDiamond = 12800;
        champion.IsDistributeInit = true;
        // A time that never comes, so no refresh falls due while the sample is shown.
        champion.NextFreshTime = long.MaxValue;
        var hub = UIRootMgr.Instance!.Open<WindowBig_Compensate>();
        hub?.OpenWindow();
        hub?.OpenChildWindow(tab);
        return hub;
    }
}
