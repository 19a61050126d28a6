/*
 * Stages a week of the realm war and opens its map, cities, boss, championship and solo rings.
 * War() is the base: it writes the map, teams, match history and scores into the shared
 * CrossAccessor and returns it. Each sample calls it, directly or through Rings() or another
 * sample, and adds what its own window needs. The accessor is changed in place and not replaced,
 * so the boss, champion and solo parts, which War() leaves alone, keep what the last sample wrote.
 * Fighter() supplies the ranking rows.
 */
using Client;

// the realm war: its map and whatever is entered from there
public static partial class Samples
{
    const int Capital = 5; // the own capital
    const int Joined = 12; // the city in whose team the player stands

    /// <summary>A week in which all four realms hold land.</summary>
    static CrossAccessor War(bool isOver = false, bool isTitled = true)
    {
        var state = PlayerPrefsBridge.Instance;
        var now = AppTimer.CurTimeStampMsSecond;
        var war = state.CrossAccessor;
        var hero = state.PlayerData;
        hero.CurServerId = 1;
        hero.CrossGold = 126000;
        // Cleared first, so an untitled call does not inherit the title from an earlier one. The
        // stored time is in seconds, hence the division by 1000.
        hero.TitleTimeDic.Clear();
        if (isTitled)
            hero.TitleTimeDic[GameConstUtils.id_race_sect_rank_title] = (int)(now / 1000);
        war.IsInit = true;
        war.ServerList = [1, 2, 3, 4];
        war.CurStep = isOver ? CrossAccessor.RaceStageStep.CompeteEnd : CrossAccessor.RaceStageStep.CompeteDoing;
        // When the war is over, only the fighting has ended: this time lies 1 ms back, while
        // EndTime stays two days ahead.
        war.CompeteEndTime = isOver ? now - 1 : now + Day;
        war.EndTime = now + 2 * Day;
        war.NextCrossCityBattleTime = now + 5_000_000;
        war.CityBattleVersion = 3;
        war.MyServerInfo = new()
        {
            CurServerRank = 1,
            CurServerScore = 486,
            CurServerCityScore = 270,
            CurServerBossScore = 120,
            CurServerChampionScore = 96,
        };
        // Joined is held by realm 2 in owners below, so the player, of server 1, stands in a team
        // away from home. Position 2 is filled in each team, as the smallest has three members.
        war.MyJoinTeamInfo = new()
        {
            CurJoinCity = Joined,
            PlayerTeamVersion = 3,
            CurPosInTeam = 2,
        };
        // the realm that holds each site, 0 for none
        var owners = "010201112210202300043344403040".Select(c => c - '0').ToArray();
        // Index() comes before the filter, so the keys remain positions in the map's Type list and
        // fit owners. That string has 30 digits: a city beyond position 29 would throw. Position
        // 5, the Capital, reads 1 and belongs to realm 1; a digit 0 becomes -1.
        war.CityMap = new(
            Table<CrossMap>
                .Rows.Values.First()
                .Type.Index()
                .Where(c => c.Item is CrossMap.CrossCityEnum.PlayerMain or CrossMap.CrossCityEnum.NpcCity)
                .Select(c =>
                    KeyValuePair.Create(
                        c.Index,
                        new CrossCityItem
                        {
                            IsActive = true,
                            OwnServerIdx = owners[c.Index] is > 0 and var own ? own : -1,
                            LastOwnServerIdx = 2,
                        }
                    )
                )
        );
        // Two cities with three teams each, keyed by city and team. Team 0 has five players, team
        // 1 four and team 2 three, at positions counted from 0. The sum at + team stays within 0
        // to 4, so five head icons are enough.
        war.TeamPlayerDic = new(
            new[] { Joined, Capital }.SelectMany(city =>
                Enumerable
                    .Range(0, 3)
                    .Select(team =>
                        KeyValuePair.Create(
                            CrossAccessor.GetTeamDicKey(city, team),
                            new OrderedDictionary<int, CrossCityPlayer>(
                                Enumerable
                                    .Range(0, 5 - team)
                                    .Select(at =>
                                        KeyValuePair.Create(
                                            at,
                                            new CrossCityPlayer
                                            {
                                                PlayerIcon = Table<HeadIcon>.Rows.Keys.ElementAt(at + team),
                                                Sex = (Hero.Sex)(1 + (at + team) % 2),
                                            }
                                        )
                                    )
                            )
                        )
                    )
            )
        );
        // Only the Capital has a history, in which realm 1 defends it against 2, 3 and 4 in turn
        // and loses only to 3. The battles agree with that: for i = 1 they read true, false, true,
        // and for i = 0 and 2 false, true, false, so true counts for the challenger. Change Winner
        // and Result together.
        war.HistroyMatchList = new()
        {
            [Capital] =
            [
                .. Enumerable
                    .Range(0, 3)
                    .Select(i => new CrossCityMatchItem
                    {
                        Challenger = 2 + i,
                        Defier = 1,
                        Winner = i == 1 ? 3 : 1,
                        BattleItemList =
                        [
                            .. Enumerable
                                .Range(0, 3)
                                .Select(b => new CrossCityBattleItem
                                {
                                    AtkerTeam = b,
                                    DefierTeam = b,
                                    Result = (b + i) % 2 == 1,
                                }),
                        ],
                    }),
            ],
        };
        war.IsStatisInit = true;
        // The next pull is a Day away, so the scores written here are not due for replacement
        // while the window is shown.
        war.NextPullCrossStatisTime = now + Day;
        war.PersonalReward = 84;
        // The first enum value is left out. The product is reduced modulo 110 before 40 is added,
        // which keeps scores between 40 and 149: a type of value 1 and server 4 give 140 % 110 +
        // 40 = 70.
        war.ServerScoreDic = new(
            Enum.GetValues<CrossActivityType>()[1..]
                .Select(type =>
                    KeyValuePair.Create(
                        type,
                        new OrderedDictionary<int, int>(
                            war.ServerList.Select(server => KeyValuePair.Create(server, (int)type * server * 35 % 110 + 40))
                        )
                    )
                )
        );
        return war;
    }

    /// <summary>
    /// Serves rankings of any length, because names and sects repeat; the servers for i = 0 to 3
    /// are 1, 4, 3 and 2.
    /// </summary>
    static CrossPlayerItem Fighter(int i, int num) =>
        new()
        {
            PlayerName = names[i % names.Length],
            ServerIdx = 1 + i * 3 % 4,
            Num = num,
            SectType = (Sect.SectType)(i % 6 + 1),
        };

    [Shows("over", "near")]
    public static WindowBase? WindowBig_CrossRace(string state = "")
    {
        War(isOver: state == "over");
        // The attack time spans from 1 to the largest long, so it covers whatever moment the
        // sample is shown at. Half of that maximum for the refresh times is still far ahead and
        // leaves room to add an offset without overflow.
        var boss = PlayerPrefsBridge.Instance.CrossAccessor.CrossBossInfo;
        boss.AtkBossStartTime = 1;
        boss.AtkBossEndTime = long.MaxValue;
        boss.NextAtkBossFreshTime = long.MaxValue / 2;
        boss.NextDefBossFreshTime = long.MaxValue / 2;
        var hub = UIRootMgr.Instance!.Open<WindowBig_CrossRace>(CloseUIEvent.CloseAll);
        hub?.OpenWindow(Client.WindowBig_CrossRace.ChildTab.Main);
        // OfType drops the nulls that come from objects without the component, so First() finds
        // the camera control; it throws if the map has none.
        if (state == "near")
            UIRootMgr
                .Instance!.GetOpenWindow<Window_CrossMap>(WinName.Window_CrossMap)
                ?.Object.Below()
                .Select(o => o.Get<CameraCtrl2D>())
                .OfType<CameraCtrl2D>()
                .First()
                .EnlargeCamera(400, 0);
        return hub;
    }

    /// <summary>
    /// The map sits in the hub's Main tab, which is the one already opened, so the hub is returned
    /// as it is.
    /// </summary>
    public static WindowBase? Window_CrossMap() => WindowBig_CrossRace();

    public static WindowBase? Window_CrossStatis()
    {
        // The sample returns the base type, so a cast is needed to reach OpenChildWindow; the
        // Client prefix picks the type over the method of the same name.
        var hub = WindowBig_CrossRace();
        (hub as Client.WindowBig_CrossRace)?.OpenChildWindow(Client.WindowBig_CrossRace.ChildTab.Rank);
        return hub;
    }

    [Shows("report")]
    public static WindowBase? WindowBig_CrossCity(string state = "")
    {
        War();
        // City and tab go together: the player's team is in Joined, while the report needs the
        // Capital, the only city with a match history. Any state but the empty one leads to the
        // report.
        return Opened<WindowBig_CrossCity>(window =>
            window.OpenWindow(
                state == "" ? Joined : Capital,
                state == "" ? Client.WindowBig_CrossCity.ChildTab.Team : Client.WindowBig_CrossCity.ChildTab.BattleReport
            )
        );
    }

    public static WindowBase? Window_CrossCityTeam() => WindowBig_CrossCity();

    public static WindowBase? Window_CrossCityBattleReport() => WindowBig_CrossCity("report");

    [Shows("away", "titled")]
    public static WindowBase? Window_CrossBoss(string state = "")
    {
        var now = AppTimer.CurTimeStampMsSecond;
        // War() grants the title by default; here only the titled state does.
        var boss = War(isTitled: state == "titled").CrossBossInfo;
        boss.AtkBossEndTime = now + 5_000_000;
        boss.NextDefBossFreshTime = now + Day;
        boss.CrossBossBattleEndTime = now + 2 * Day;
        boss.AtkBossDamage = 286000;
        boss.DefBossRound = 14;
        boss.DamageRank = 11;
        boss.DefendRank = -1;
        boss.AtkBossBattleNum = 2;
        boss.CrossBossPoint = 28;
        // Eight rows fall from 482000 to 321000. The player's 286000 lies below the last of them,
        // in keeping with a DamageRank of 11.
        boss.AtkBossPlayerRank = [.. Enumerable.Range(0, 8).Select(i => Fighter(i, 482000 - i * 23000))];
        boss.DefServerScoreDic = new()
        {
            [1] = 30,
            [2] = 40,
            [3] = 10,
            [4] = 20,
        };
        return Opened<Window_CrossBoss>(window => window.OpenWindow(state != "away", state != "away"));
    }

    [Shows("over", "battles")]
    public static WindowBase? Window_CrossChampion(string state = "")
    {
        var champions = War().CrossChampionInfo;
        champions.BattleOverDayNum = state == "over" ? 5 : 2;
        champions.TodayBattleRound = state == "over" ? 0 : 1;
        champions.NextBattleTime = AppTimer.CurTimeStampMsSecond + 283_000;
        // One fighter for each server. The division comes first and drops the remainder, so
        // servers 1 to 4 get 12, 9, 9 and 6.
        champions.PlayerDic = new(
            Enumerable
                .Range(1, 4)
                .Select(server =>
                    KeyValuePair.Create(
                        server,
                        new CrossPlayerItem
                        {
                            ServerIdx = server,
                            PlayerName = names[server],
                            SectType = (Sect.SectType)server,
                            Num = 12 - server / 2 * 3,
                        }
                    )
                )
        );
        // Six battles keyed in two sets of three; the winning servers run 1, 2, 3, 4, 1, 2.
        champions.BattleHistoryDic = new(
            Enumerable
                .Range(0, 6)
                .Select(i =>
                    KeyValuePair.Create(
                        CrossChampionInfo.GetBattleKey(0, i / 3, i % 3),
                        new CrossChampionBattleItem { WinServer = i % 4 + 1 }
                    )
                )
        );
        var stand = UIRootMgr.Instance!.Open<Window_CrossChampion>();
        stand?.OpenWindow();
        if (state == "battles")
            stand?.Object.Get<UIViewBase>()?.GetCommon<TextButton>("BtnInquire")?.Press();
        return stand;
    }

    /// <summary>The player's ring is the second.</summary>
    static CrossSoloInfo Rings(int fought = 2)
    {
        var war = War();
        var now = AppTimer.CurTimeStampMsSecond;
        war.CrossRoleInfo.SavePlayerLevel = 330;
        var solo = war.CrossSoloInfo;
        solo.CurSoloStage = CrossSoloInfo.CrossSoloStage.SoloBattle;
        solo.CrossSoloBattleStartTime = now - Day;
        solo.CrossSoloBattleEndTime = now + Day;
        solo.CurPoint = 36;
        solo.CurPointRank = 40;
        solo.SoloChallengeNum = fought;
        solo.CrossSoloPoint = 360;
        // Num climbs by 17 here, from 60 to 128, while in the ranking below it falls by 7, from 96
        // to 19.
        solo.SoloPosPlayer = [.. Enumerable.Range(0, 5).Select(i => Fighter(i, 60 + i * 17))];
        solo.SoloRankList = [.. Enumerable.Range(0, 12).Select(i => Fighter(i, 96 - i * 7))];
        solo.SoloAreaChampoin = [.. Enumerable.Range(0, 5).Select(i => Fighter(i, 0))];
        // The collection expression has already built the five objects, so what is changed here
        // stays in SoloAreaChampoin. Fighter() sets neither icon nor sex, which is why they are
        // added.
        foreach (var (i, champion) in solo.SoloAreaChampoin.Index())
        {
            champion.PlayerIcon = Table<HeadIcon>.Rows.Keys.ElementAt(i + 3);
            champion.Sex = (Hero.Sex)(1 + i % 2);
        }
        solo.SoloAreaChampoin[4].PlayerUid = -5; // nobody has come so far
        return solo;
    }

    [Shows("paid")]
    public static WindowBase? Window_CrossSolo(string state = "")
    {
        // SoloChallengeNum alone sets the two states apart: 9 for paid, 2 otherwise.
        Rings(state == "paid" ? 9 : 2);
        return Opened<Window_CrossSolo>(window => window.OpenWindow());
    }

    [Shows("empty")]
    public static WindowBase? Window_CrossSoloRank(string state = "")
    {
        // Has to come first: Rings() inside it fills SoloRankList again and would undo the
        // emptying below.
        Window_CrossSolo();
        if (state == "empty")
            PlayerPrefsBridge.Instance.CrossAccessor.CrossSoloInfo.SoloRankList = [];
        return Opened<Window_CrossSoloRank>(window => window.OpenWindow());
    }

    public static WindowBase? Window_CrossSoloReward()
    {
        Rings();
        return Opened<Window_CrossSoloReward>(window => window.OpenWindow());
    }
}
