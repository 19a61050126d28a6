/*
 * Reads back what the contest accessors make of messages or of fields set by hand. Where messages
 * are involved, TestPlayer.Tell hands them to the client and the result is read under game.State,
 * so the order of the Tell calls is part of the test. Other tests fill an accessor themselves or
 * call the static methods that arrange matches.
 */
namespace Client.Tests;

public class ContestTests
{
    [Fact]
    public void A_season_snapshot_keeps_what_it_does_not_bring()
    {
        using var game = new TestPlayer();
        var season = game.State.CrossAccessor;
        var news = new S2C_SnapshotCrossInfo
        {
            IsInit = true,
            ServerList = [7, 8],
            NextCrossCityBattleTime = 100,
            CityBattleVersion = 3,
            JoinTeamInfo = new() { CurJoinCity = 5, PlayerTeamVersion = 3 },
        };
        game.Tell(news);
        season.HistroyMatchList[5] = [];

        // The same message goes out again with two fields changed. IsInit must stay true although
        // it now says false, and the history lasts while the battle time is still 100. The joined
        // city goes back to 0, because PlayerTeamVersion 3 no longer matches version 4.
        news.IsInit = false;
        news.CityBattleVersion = 4;
        game.Tell(news);
        Assert.Equal([7, 8], season.ServerList);
        Assert.True(season.IsInit);
        Assert.Single(season.HistroyMatchList);
        Assert.False(season.IsSelf(5, 0, 0)); // joined for the battle before
        Assert.Equal(0, season.MyJoinTeamInfo.CurJoinCity);

        news.NextCrossCityBattleTime = 200;
        game.Tell(news);
        Assert.Empty(season.HistroyMatchList);
    }

    [Fact]
    public void Servers_with_equal_scores_share_the_rewards_of_their_ranks()
    {
        Tables.Load();
        var reward = GameConstUtils.array_cross_server_statis_score;
        // The two servers with 30 fill ranks 0 and 1 and halve those two rewards, so the one with
        // 10 stands at rank 2.
        Assert.Equal([reward[2], (reward[0] + reward[1]) / 2, (reward[0] + reward[1]) / 2, reward[3]], Rewards(10, 30, 30, 5));
        // three at the last rank that gives something, and one behind them
        int[] scores = [.. reward[1..].Select((_, rank) => 1000 - rank), 7, 7, 7, 0];
        // With n rewards, the first n - 1 go to the scores from 1000 downwards. The three with 7
        // reach over the last reward and two ranks that add nothing, so they split that one
        // reward.
        Assert.Equal([.. reward[..^1], reward[^1] / 3, reward[^1] / 3, reward[^1] / 3, 0], Rewards(scores));

        static IEnumerable<int> Rewards(params int[] scores)
        {
            // half of each score comes from another activity
            OrderedDictionary<int, int> Share(Func<int, int> of) =>
                new(scores.Select((score, server) => KeyValuePair.Create(server, of(score))));
            var season = new CrossAccessor();
            season.ServerScoreDic[CrossActivityType.CrossBoss] = Share(score => score / 2);
            // Subtracting keeps the odd point: 5 is split into 2 and 3.
            season.ServerScoreDic[CrossActivityType.CrossCity] = Share(score => score - score / 2);
            return scores.Select((_, server) => season.GetPlayerRewardPoint(server));
        }
    }

    [Theory]
    [InlineData(2)]
    [InlineData(4)]
    [InlineData(6)]
    public void Champions_of_all_servers_meet_each_other_once(int servers)
    {
        List<int> list = [.. Enumerable.Range(0, servers)];
        var met = Enumerable
            .Range(0, CrossChampionInfo.GetMaxRound(list))
            .SelectMany(round => CrossChampionInfo.GetMatchList(list, round).Chunk(2))
            .ToList();
        Assert.Equal(servers * (servers - 1) / 2, met.Select(pair => (pair.Min(), pair.Max())).Distinct().Count());
        Assert.Equal(met.Count, CrossChampionInfo.GetMaxRound(list) * CrossChampionInfo.GetMaxMatch(list));
        // Rounds count from 0, so the maximum is the first number past the end.
        Assert.Empty(CrossChampionInfo.GetMatchList(list, CrossChampionInfo.GetMaxRound(list)));
    }

    /// <summary>
    /// Boss 2 has 1000 health, the entry at index 2. The percentage is rounded up: 1 damage leaves
    /// 99.9, shown as 100, and 999 leaves 0.1, shown as 1. Damage beyond the health stops at 0.
    /// </summary>
    [Theory]
    [InlineData(0, 100)]
    [InlineData(1, 100)]
    [InlineData(999, 1)]
    [InlineData(5000, 0)]
    public void A_boss_that_lives_shows_some_health(long damage, int percent) =>
        Assert.Equal(
            percent,
            new SageBossAccessor
            {
                BossIndex = 5,
                BossDmgDic = new() { [2] = damage },
            }.GetBossRemainHp(2, [1, 10, 1000])
        );

    [Fact]
    public void Scores_without_names_keep_the_names_that_are_known()
    {
        using var game = new TestPlayer();
        var named = new S2C_SnapshotKingGradeGroup
        {
            GroupIndex = 2,
            KingRacePlayerDic = new()
            {
                ["12|3"] = new() { Name = "青云子", Num = 4 },
            },
        };
        game.Tell(named);
        game.Tell(
            new S2C_SnapshotKingGradeSelf
            {
                IsInGrade = true,
                KingRaceGradeInfo = new() { GroupIndex = 2 },
                KingRacePlayerDic = new()
                {
                    ["12|3"] = new() { Num = 9 },
                    ["12|4"] = new() { Num = 8 },
                },
            }
        );
        // Neither message sets ServerIdx or Uid, so 12 and 3 come from the key "12|3". The name is
        // kept while Num goes from 4 to 9.
        Assert.Equal(
            [("青云子", 12, 3, 9), ("", 0, 0, 8)],
            game.State.KingRaceAccessor.GetGradePointRank(2).Select(player => (player.Name, player.ServerIdx, player.Uid, player.Num))
        );
    }

    [Fact]
    public void A_round_is_pulled_until_its_players_and_then_its_winners_are_there()
    {
        var race = new KingRaceAccessor
        {
            KnockoutRound = 2,
            KnockoutPlayerList = [new() { ServerIdx = 1, Uid = 5 }, new() { ServerIdx = 2, Uid = 5 }],
        };
        race.SetKnockoutPlayerInfo(
            new()
            {
                [1] = new()
                {
                    WinnerList = ["9|9", "2|5"],
                    FailList = ["1|5"],
                    FinalWinnerList = ["2|5"],
                },
            }
        );
        Assert.Equal([9, 2], race.GetKnockoutPlayer(1, true).Select(player => player.ServerIdx)); // neighbours meet: an unknown one keeps the place
        // Round 1 has its lists and drops out; nothing is stored for 0 and 2.
        Assert.Equal([0, 2], race.GetKnockoutNeedPullRounds([0, 1, 2]));
    }

    [Fact]
    public void Records_without_texts_have_the_length_that_the_servers_give_them()
    {
        static int Length(Action<Wire> body)
        {
            var bytes = new WireWriter();
            body(bytes);
            return bytes.Length;
        }
        Assert.Equal(142, Length(new KingRaceAccessor().Body));
        Assert.Equal((17, 17), (Length(new KingRaceEntryInfo().EntryBody), Length(new KingRaceEntryInfo().GradeBody)));
        Assert.Equal((35, 34), (Length(new WorldCreatorRankItem().SagePointBody), Length(new WorldCreatorRankItem().CompanionBody)));
    }
}
