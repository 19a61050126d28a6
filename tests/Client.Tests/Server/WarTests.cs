/*
 * Tests the weekly war of the realms, with its beasts, champions, cities and rings. Some tests
 * measure balance: Warriors builds players in memory, and many battles from seeded dice give
 * shares of wins that must stay within bounds. The others play one Warrior over a raw connection
 * while At moves the clock through the fourth week, in the order of its calendar, since each stage
 * opens and closes by the time. The output records shares and durations for the reader.
 */
using LocalServer;
using Xunit.Abstractions;
using static Shared.ServerStatusCode;

namespace Client.Tests;

public class WarTests(ITestOutputHelper output) : ServerBench
{
    /// <summary>
    /// In milliseconds: 24 * 60 * 60 * 1000.
    /// </summary>
    const long Day = 86_400_000;

    /// <summary>What most have reached by the fourth week, in which these battles are fought.</summary>
    const int Usual = 121;

    /// <summary>A player with a role for the war.</summary>
    RawPlayer Warrior(int level)
    {
        var player = RawPlayer.New(Server);
        Server.Command($"level {player.Uid} {level}");
        Server.Command($"dress {player.Uid}");
        // The role is worked out from the hero, so it is saved last, after level and dress are
        // set.
        Server.Do(() => Server.Find(player.Uid)!.JoinWar());
        return player;
    }

    /// <param name="day">from Monday 0 on, of the fourth week</param>
    void At(int day, double hour) => Server.TurnTo(Monday, 24 * day + hour);

    /// <summary>
    /// Asked from the server at each use, so it also holds after a restart has replaced the server.
    /// </summary>
    long Monday => Server.Monday(4);

    /// <summary>A cross role is worth about the same at any level, so that everybody can be of use to the realm.</summary>
    [Fact]
    public void A_newcomer_to_the_war_can_beat_a_veteran_and_a_role_outlives_a_restart()
    {
        using var player = Warrior(GameConstUtils.module_cross);
        var wins = Server.Do(() =>
        {
            var hero = Server.Find(player.Uid)!;
            // Among the people as they will stand 200 days from now, the one nearest to level 320:
            // of 312 and 325 it would be 325.
            var veteran = Server.People.At(Server.Now + 200 * Day).MinBy(p => Math.Abs(p.Level - 320))!;
            // The seeds 0 to 199 make the battles repeatable, and both fighters are built anew for
            // each.
            return Enumerable.Range(0, 200).Count(seed => War.Fighter(hero).Beats(War.Fighter(veteran), new(seed)));
        });
        // Of 200 battles this is 20% to 80%, so neither side may be without a chance.
        Assert.InRange(wins, 40, 160);

        // Copied into an array before the restart, to be compared entry by entry with what the new
        // server has loaded.
        var saved = Server.Do(() => War.Role(Server.Find(player.Uid)!)!.PromDic.ToArray());
        Restart();
        // The player's connection ended with the old server; only the uid is used from here on.
        Assert.Equal(saved, Server.Do(() => War.Role(Server.Find(player.Uid)!)!.PromDic.ToArray()));
    }

    /// <summary>One of each sect for each answer, at levels from the first to the last.</summary>
    (CrossProm Role, Player Player)[] Warriors()
    {
        // ToArray runs the query inside Server.Do. Returned unevaluated, it would build the
        // players later, outside of it.
        return Server.Do(() =>
            (
                from level in (int[])[GameConstUtils.module_cross, Usual, 180, 250, 320, 420]
                from sect in Enum.GetValues<Sect.SectType>()
                where sect is >= Sect.SectType.QingYun and <= Sect.SectType.YinYang
                from role in Table<CrossProm>.Rows.Values
                select (role, Dressed(level, sect, role))
            ).ToArray()
        );

        // This player belongs to no account and is not registered; it only holds a reference to
        // the server.
        Player Dressed(int level, Sect.SectType sect, CrossProm role)
        {
            var player = new Player
            {
                Server = Server,
                Level = level,
                Sect = sect,
            };
            player.Dress();
            // The hero is chosen to match the given answer, while the spells are those of the role
            // the player would get without choosing. Dress has to come first, because the role is
            // made from the player's state.
            War.Save(player, War.Worn(player, War.HeroOf(role), War.RoleOf(player).SpellList));
            return player;
        }
    }

    [Fact]
    public void No_answer_and_no_sect_decides_a_battle()
    {
        var dice = new Random(1);
        // A fighter is built once and drawn for many battles, so the shares mean something only if
        // a battle leaves its fighters as they were.
        var all = Warriors().Select(w => (w.Role, w.Player.Sect, Fighter: Server.Do(() => War.Fighter(w.Player)))).ToArray();
        var fought = new List<(CrossProm Role, Sect.SectType Sect, bool Won)>();
        for (var i = 0; i < 8000; i++)
        {
            var one = all[dice.Next(all.Length)];
            var other = all[dice.Next(all.Length)];
            var won = one.Fighter.Beats(other.Fighter, dice);
            // Each battle is entered from both sides. 8,000 battles make 16,000 entries with an
            // overall share of exactly one half, from which the groups are measured.
            fought.Add((one.Role, one.Sect, won));
            fought.Add((other.Role, other.Sect, !won));
        }
        // Both questions are judged separately, each over battles in which the other answer and
        // the sect vary.
        foreach (var answer in (int[])[0, 1])
            Assert.All(Shares(battle => $"answer {answer}: {battle.Role.Choice[answer]}"), share => Assert.InRange(share, .42, .58));
        // Sects get wider bounds than answers.
        Assert.All(Shares(battle => $"{battle.Sect}"), share => Assert.InRange(share, .4, .6));

        // Groups the entries by the text that kind returns and averages 1 for a win and 0 for a
        // loss: three wins in four entries give .75.
        List<double> Shares(Func<(CrossProm Role, Sect.SectType Sect, bool Won), string> kind)
        {
            var shares = fought.GroupBy(kind).ToDictionary(group => group.Key, group => group.Average(battle => battle.Won ? 1.0 : 0));
            output.WriteLine(string.Join(", ", shares.Select(share => $"{share.Key} {share.Value:p0}")));
            return [.. shares.Values];
        }
    }

    /// <summary>Else whoever has most mana wins at some levels, and nobody at others.</summary>
    [Fact]
    public void Everybody_can_pay_for_a_whole_battle_whatever_the_level()
    {
        // A whole battle is taken as this many casts.
        const int casts = 12;
        Assert.All(Warriors(), warrior =>
        {
            var who = Server.Do(() =>
            {
                // Without the stored mana, War.Fighter has to supply a sufficient amount by
                // itself.
                War.Role(warrior.Player)!.PromDic.Remove(PromType.Mp); // as worlds from before have it
                return War.Fighter(warrior.Player);
            });
            // Counts each cast at the price of the dearest spell: at a cost of 50, the hero would
            // need 600 mana. A real sequence with cheaper spells needs no more than that.
            Assert.True(who.Hero.Mp >= casts * who.Rounds.Max(spell => Table<Spell>.Get(spell)!.Cost));
        });
    }

    [Fact]
    public void Whoever_wants_a_ring_has_a_fair_chance_also_alone_on_the_server()
    {
        var dice = new Random(1);
        var all = Warriors();
        var duels = new List<bool>();
        using var watcher = RawPlayer.New(Server);
        // The hours run from 10.1 to 79.1 in steps of 3, which makes 24 holders, and with 50 duels
        // against each 1,200 in all.
        for (var hour = 10.1; hour < 10 + 3 * 24; hour += 3) // each time somebody else holds the ring
        {
            At(0, hour);
            // Place 0 is the first ring, and whoever holds it at this hour is the opponent for the
            // next 50 duels.
            var holder = watcher.Pull<S2C_SnapshotCrossSoloInfo>(PullInfoType.CrossSoloPosList).SoloPlayer[0].PlayerUid;
            // A duel consists of several bouts and counts as won with at least two of them. The
            // challenger is drawn at random from the warriors.
            for (var i = 0; i < 50; i++)
                duels.Add(
                    Server.Do(() => War.Duel(all[dice.Next(all.Length)].Player, Server.Who(holder)!, isHolder: false).Count(won => won) > 1)
                );
        }
        var share = duels.Average(won => won ? 1.0 : 0);
        output.WriteLine($"{share:p0}");
        // The bounds lie higher than even, in favour of the challenger.
        Assert.InRange(share, .45, .75);
    }

    [Fact]
    public void A_week_of_beasts_and_champions_pays_once_and_the_next_one_begins_anew()
    {
        using var player = Warrior(Usual);
        At(0, 18);
        // At 18:00 the beasts are not open yet. The refusal comes as the general S2C_EnterPVE, not
        // as an answer of the beasts' own.
        Assert.Equal(LOBBY_WARN_SHI_JIAN_WEI_DAO, player.Refused<S2C_EnterPVE>(new C2S_EnterCrossBossPVE { IsAtkBoss = true }));
        At(0, 20);
        for (var i = 0; i < GameConstUtils.num_cross_boss_challenge; i++)
        {
            // One request brings two messages, so they are awaited one after the other, the battle
            // first and then the new standing.
            player.Send(new C2S_EnterCrossBossPVE { IsAtkBoss = true });
            player.Wait<S2C_BattleReport>();
            var beast = player.Wait<S2C_SnapshotCrossAtkBossInfo>();
            Assert.True(beast is { IsBossExist: true, AtkBossDamage: > 0, DamageRank: >= 0 });
            // Each fight brings 4 points: after the second, the pair is (2, 8).
            Assert.Equal((i + 1, 4 * (i + 1)), (beast.AtkBossBattleNum, beast.CrossBossPoint));
        }
        Assert.Equal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN, player.Refused<S2C_EnterPVE>(new C2S_EnterCrossBossPVE { IsAtkBoss = true }));
        // The reward of the week cannot be fetched while the week still runs.
        Assert.Equal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI, player.Refused<S2C_GetCrossStatisReward>(new C2S_GetCrossStatisReward()));

        // Hours are decimal, so this is Wednesday, 20:36.
        At(2, 20.6);
        player.Ask<S2C_PullCrossChampionInfo>(new C2S_PullCrossChampionInfo());
        var champions = player.Got<S2C_SnapshotCrossChampionInfo>();
        Assert.Equal(
            (2, 2, 4, 2 * 18 + 2 * 6), // battles of two evenings and two rounds
            (champions.BattleDay, champions.TodayBattleRound, champions.PlayerDic.Count, champions.PlayerDic.Values.Sum(p => p.Num))
        );

        // By Saturday 22:06 the contests of the week are over and the totals are final.
        At(5, 22.1);
        player.Ask<S2C_PullCrossStatis>(new C2S_PullCrossStatis());
        var week = player.Got<S2C_SnapshotCrossStatis>();
        Assert.Equal(
            (20, 6 * 100, 5 * 90), // her five fights; what all realms get for six evenings, and for 90 battles won
            (
                week.PersonalReward,
                week.ServerScoreDic[CrossActivityType.CrossBoss].Values.Sum(),
                week.ServerScoreDic[CrossActivityType.CrossChampion].Values.Sum()
            )
        );
        // The realm's share is worked out from the scores that the server has just sent, so the
        // expected reward follows whatever the realms achieved.
        var realm = new CrossAccessor { ServerScoreDic = week.ServerScoreDic }.GetPlayerRewardPoint(Somebody.OwnRealm);
        // The reward is the personal merit plus the share of her own realm.
        Assert.Equal(20 + realm, player.Ask<S2C_GetCrossStatisReward>(new C2S_GetCrossStatisReward()).CrossGod);
        Assert.Equal(GLOBAL_WARN_CODE_YI_JING_LING_QU, player.Refused<S2C_GetCrossStatisReward>(new C2S_GetCrossStatisReward()));
        output.WriteLine(string.Join("; ", week.ServerScoreDic.Select(s => $"{s.Key}: {string.Join(' ', s.Value.Values)}")));

        // One hour into the next Monday, scores and merit are back at 0 and the mark for a fetched
        // reward is cleared.
        At(7, 1);
        player.Ask<S2C_PullCrossStatis>(new C2S_PullCrossStatis());
        week = player.Got<S2C_SnapshotCrossStatis>();
        Assert.Equal(
            (0, false, 0),
            (week.PersonalReward, week.IsGetCrossReward, week.ServerScoreDic[CrossActivityType.CrossBoss].Values.Sum())
        );
    }

    /// <summary>When a world is a few days old, its own realm had nobody yet whom it could send.</summary>
    [Fact]
    public void Each_battle_of_the_champions_can_be_watched_also_that_of_a_stone()
    {
        using var player = Warrior(Usual);
        // 6 * 24 + 23 hours after the first Monday is Sunday, 23:00, with the first week's battles
        // fought.
        Server.TurnTo(Server.Monday(1), 6 * 24 + 23);
        player.Ask<S2C_PullCrossChampionBattles>(new C2S_PullCrossChampionBattles());
        foreach (var battle in player.Got<S2C_SnapshotCrossChampionBattles>().BattleHistoryList.Values)
        {
            // The battle is asked for by its index and marked as one between realms; the recorded
            // report has to contain something to show.
            player.Send(
                new C2S_ReplayBattle
                {
                    battleIdx = battle.BattleIdx,
                    needEnter = true,
                    isCross = true,
                }
            );
            Assert.NotEmpty(player.Wait<S2C_ReplayBattle>().BattleReportBytes);
        }
    }

    [Fact]
    public void Who_has_a_title_fights_for_a_city_and_finds_the_battle_in_its_report()
    {
        using var player = Warrior(Usual);
        At(0, 12);
        // The title is given directly on the server, because without one she could not take a seat
        // in a city's team.
        Server.Do(() => Server.Find(player.Uid)!.AddTitle(GameConstUtils.id_race_sect_rank_title));
        player.Ask<S2C_PullCrossInfo>(new C2S_PullCrossInfo { IsInit = true });
        var war = player.Got<S2C_SnapshotCrossInfo>();
        // 21 * Day / 24 is 75,600,000 ms, so the battle is set for 21:00 on the same day.
        Assert.Equal(Monday + 21 * Day / 24, war.NextCrossCityBattleTime);
        var capital = war.CityMap.First(city => city.Value.OwnServerIdx == Somebody.OwnRealm).Key;
        var target = capital + 1; // nobody's, beside the capital

        player.Ask<S2C_PullCrossCityTeamers>(new C2S_PullCrossCityTeamers { CityIndex = target });
        Assert.DoesNotContain(player.Got<S2C_SnapshotCrossCityTeam>().Players[0], seat => seat.Key > 4); // others sit in the first five places only
        // Seat 7 lies beyond the five that others fill, so it is sure to be free.
        player.Ask<S2C_CrossCityJoinTeam>(
            new C2S_CrossCityJoinTeam
            {
                IsJoin = true,
                CityIndex = target,
                PosInTeam = 7,
            }
        );
        // The pattern "is var" merely gives the value a name, so that two of its members can be
        // put into the tuple.
        Assert.Equal(
            (target, 7),
            player.Got<S2C_SnapshotCrossCityTeam>().JoinTeamInfo is var seat ? (seat.CurJoinCity, seat.CurPosInTeam) : default
        );
        Assert.Equal(
            GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI,
            player.Refused<S2C_CrossCityJoinTeam>(
                new C2S_CrossCityJoinTeam
                {
                    IsJoin = true,
                    CityIndex = 24,
                    PosInTeam = 7,
                }
            )
        );

        var watch = System.Diagnostics.Stopwatch.StartNew();
        // 0.01 of an hour is 36 seconds, just enough for the first round at 21:00 to have been
        // fought.
        At(0, 21.01);
        output.WriteLine($"a round of city battles: {watch.ElapsedMilliseconds} ms");
        player.Ask<S2C_PullCrossCityBattle>(new C2S_PullCrossCityBattle { CityIndex = target });
        // The own realm is the attacker here, since the target did not belong to it.
        var match = player.Got<S2C_SnapshotCrossCityBattle>().MatchItemList.First(match => match.Challenger == Somebody.OwnRealm);
        foreach (var battle in match.BattleItemList) // the first with the player, the second without
        {
            player.Send(new C2S_ReplayBattle { battleIdx = battle.BattleIdx, needEnter = true });
            Assert.NotEmpty(player.Wait<S2C_ReplayBattle>().BattleReportBytes);
        }
        player.Ask<S2C_PullCrossStatis>(new C2S_PullCrossStatis());
        // The test does not fix how her battle ends, so either of two merits is accepted.
        Assert.Contains(player.Got<S2C_SnapshotCrossStatis>().PersonalReward, new[] { 20, 30 });

        watch.Restart();
        // A single turn of the clock to Saturday 22:00 makes the server fight the remaining rounds
        // on the way.
        At(5, 22);
        output.WriteLine($"the other five: {watch.ElapsedMilliseconds} ms");
        player.Ask<S2C_PullCrossInfo>(new C2S_PullCrossInfo { IsInit = true });
        war = player.Got<S2C_SnapshotCrossInfo>();
        output.WriteLine(string.Join(' ', war.CityMap.Select(city => $"{city.Key}:{city.Value.OwnServerIdx}")));
        Assert.Equal(GameConstUtils.max_city_battle_round_over, war.CityBattleRoundOverNum);
        Assert.True(war.CityMap.Values.Select(city => city.OwnServerIdx).Distinct().Count() > 3, "one realm has swallowed the others");
    }

    /// <summary>Rings are open from Monday 10:00 to Thursday 22:00.</summary>
    [Fact]
    public void Who_wins_a_ring_holds_it_until_somebody_wants_it_back_and_is_paid_with_the_week()
    {
        using var player = Warrior(Usual);
        S2C_SnapshotCrossSoloInfo Rings()
        {
            return player.Pull<S2C_SnapshotCrossSoloInfo>(PullInfoType.CrossSoloPosList);
        }
        // One hour before the opening there is no stage yet, and a challenge is refused for its
        // time.
        At(0, 9);
        Assert.Equal(CrossSoloInfo.CrossSoloStage.None, Rings().CurSoloStage);
        Assert.Equal(LOBBY_WARN_SHI_JIAN_WEI_DAO, player.Refused<S2C_EnterCrossSoloPVE>(new C2S_EnterCrossSoloPVE()));
        At(0, 10.1);
        var rings = player.Wait<S2C_SnapshotCrossSoloInfo>(); // unasked
        // Five rings are open, and a rank of -1 means that she is not ranked. 10 * Day / 24 is
        // 36,000,000 ms, 10:00 on Monday.
        Assert.Equal(
            (CrossSoloInfo.CrossSoloStage.SoloBattle, 5, -1L, Monday + 10 * Day / 24),
            (rings.CurSoloStage, rings.SoloPlayer.Count, rings.SelfRank, rings.CrossSoloBattleStartTime)
        );
        Assert.True(rings.SoloPlayer[0].PlayerUid > Person.FirstUid);
        // She may not challenge for ring 1; the fights below leave Pos at its default, 0.
        Assert.Equal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI, player.Refused<S2C_EnterCrossSoloPVE>(new C2S_EnterCrossSoloPVE { Pos = 1 }));

        Server.Command($"give {player.Uid} jade 1000");
        var fights = 0;
        var wins = 0;
        // Stops at the first win. The counter is raised after the winning pass too, so it includes
        // that fight: a win at the third try leaves fights at 3.
        for (; wins == 0 && fights < GameConstUtils.max_cross_solo_challenge_num; fights++)
        {
            At(0, 10.1 + 3 * fights); // somebody else stands there by then
            // Once the free tries are used up, a plain request is refused and the same challenge
            // goes through only with jade.
            var isPaid = fights >= GameConstUtils.num_cross_solo_challenge_free;
            if (isPaid)
                Assert.Equal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN, player.Refused<S2C_EnterCrossSoloPVE>(new C2S_EnterCrossSoloPVE()));
            // WinLayer holds a bit for each bout won: binary 101 means two bouts, which win the
            // ring.
            if (int.PopCount(player.Ask<S2C_EnterCrossSoloPVE>(new C2S_EnterCrossSoloPVE { UseDiamond = isPaid }).WinLayer) > 1)
                wins++;
        }
        Assert.Equal(1, wins);
        var change = player.Got<S2C_SnapshotCrossSoloPos>();
        // Num is 3 after a win at the first try and 5 after one at the third.
        Assert.Equal((0, player.Uid, fights + 2), (change.Pos, change.PlayerItem.PlayerUid, change.PlayerItem.Num));
        Assert.Equal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI, player.Refused<S2C_EnterCrossSoloPVE>(new C2S_EnterCrossSoloPVE())); // her own ring
        player.Ask<S2C_PullCrossSoloRank>(new C2S_PullCrossSoloRank());
        Assert.Contains(player.Got<S2C_SnapshotCrossSoloRank>().PlayerItems, p => p.PlayerUid == player.Uid);

        At(2, 20.9);
        // The answer is not used. The pull stands for the open page, to which the two messages
        // below are sent unasked.
        Rings();
        At(2, 22.1);
        player.Wait<S2C_SnapshotCrossSoloPos>(); // an open page redraws for these alone, so they come first
        player.Wait<S2C_SnapshotCrossSoloInfo>();

        // Thursday 22:06, just after the rings have closed.
        At(3, 22.1);
        rings = Rings();
        // Somebody else may have become champion, so the test reads who it is and expects the
        // merit accordingly.
        var isChampion = rings.ChampionPlayers[0].PlayerUid == player.Uid;
        // A win brings 6, a loss 2 and the championship 60: won at the third try and champion, she
        // has 6 + 2 * 2 + 60 = 70.
        var merit = 6 + 2 * (fights - 1) + (isChampion ? 60 : 0); // one was won, the others lost
        Assert.Equal(
            (CrossSoloInfo.CrossSoloStage.SoloReward, true, merit),
            (rings.CurSoloStage, rings.SelfRank >= 0, rings.CrossSoloPoint)
        );
        output.WriteLine($"{fights} fights, champion: {isChampion}, rank {rings.SelfRank}");
        At(5, 22.1);
        player.Ask<S2C_PullCrossStatis>(new C2S_PullCrossStatis());
        Assert.Equal(merit, player.Got<S2C_SnapshotCrossStatis>().PersonalReward);
        // The realm's share comes on top of the personal merit, so the reward is at least as high.
        Assert.True(player.Ask<S2C_GetCrossStatisReward>(new C2S_GetCrossStatisReward()).CrossGod >= merit);

        // In the next week the count of challenges and the rank are cleared, and the ring is no
        // longer hers.
        At(7, 10.5);
        rings = Rings();
        Assert.Equal((0, -1L, true), (rings.SoloChallengeNum, rings.SelfRank, rings.SoloPlayer[0].PlayerUid > Person.FirstUid));
    }
}
