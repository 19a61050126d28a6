/*
 * Drives a local server through a RawPlayer and checks its replies, partly against amounts worked
 * out from the game's tables. State is set up by text commands, by closures run through Server.Do,
 * or by turning the server clock; the replies are then read with Ask, Pull, Wait, Got, All or
 * Refused. Order matters: a player must exist before its uid can go into a command, and incomes or
 * gold must be in place before the clock is turned past them.
 */
using LocalServer;
using WealthType = Shared.GamePlayer.WealthType;

namespace Client.Tests;

public class WorldTests : ServerBench
{
    static Travel Brook => Table<Travel>.Rows.GetAt(0).Value;

    [Fact]
    public void Ten_hours_away_bring_ten_hours_of_the_journey_and_eight_of_meditation()
    {
        var player = RawPlayer.New(Server);
        // The connection ends before the incomes start, yet the server still finds the hero by its
        // uid, so the whole income falls into the time away.
        player.Dispose();
        var hero = Server.Find(player.Uid)!;
        Server.Command($"level {player.Uid} 10"); // a retreat is due: no level changes the rate on the way
        Server.Do(() =>
        {
            Incomes.Travel(hero, Brook.Idx);
            Incomes.Meditate(hero, true);
        });
        // The extra 1000 ms carry the clock just past the tenth hour, so that 600 whole minutes
        // have gone by.
        Server.TurnTo(Server.Now + 1000, hours: 10);

        using var back = player.Again(Server);
        // ToDictionary throws on a repeated key, so this also demands that no kind of income is
        // told twice. Below, 0 is the journey and 1 the meditation.
        var away = back.All<S2C_SnapshotOffLine>().ToDictionary(told => told.Type);
        var level = HeroLevelUp.LevelUpFetcher.GetLevelUpByNoCopy(10)!;
        var cave = Table<Cave>.Get(hero.CaveLevel)!;
        Assert.Equal((600 * Brook.Gold, 600 * Brook.Exp, 600 * Brook.Potential), (away[0].Gold, away[0].Exp, away[0].Potential));
        // Meditation stops counting after eight hours, 8 * 60 = 480 minutes. It brings no gold,
        // and its rate is the sum of the level's and the cave's.
        Assert.Equal(
            (0, 480 * (level.AutoExp + cave.BaseExp), 480 * (level.AutoPotential + cave.BasePotential)),
            (away[1].Gold, away[1].Exp, away[1].Potential)
        );
        // The role's gold already includes the journey's; the two can only be equal because a new
        // player starts with none.
        Assert.Equal(away[0].Gold, back.Got<S2C_SnapshotRole>().Gold);
    }

    [Fact]
    public void Whoever_settles_all_that_waits_on_a_journey_learns_at_once_what_comes_next()
    {
        using var player = RawPlayer.New(Server);
        Server.Do(() => Server.Find(player.Uid)!.BecomeChampion());
        // Settle below repeats a request until it succeeds, so goods that were missing would keep
        // it looping for ever.
        foreach (var step in Steps(Brook.EventList).Where(step => step.eventType == TravelSmallEvent.EventType.Goods))
            Server.Command($"give {player.Uid} {step.EventTypeMisc[0]} {step.EventTypeMisc[1]}");
        Server.TurnToNoon(1); // some steps want daylight
        player.Ask<S2C_StartTravel>(new C2S_StartTravel { travelId = Brook.Idx });
        Settle(Brook.EventList[0]);
        S2C_SnapshotTravelEventRefresh[] came;
        // Each round lets one EventTime pass and settles what came, except the repeatable events.
        // Those are left waiting until the server has nothing to announce, which it tells as
        // NextEvent 0; settling them after the loop must then bring a new one at once.
        do
        {
            Server.TurnTo(Server.Now + Brook.EventTime);
            player.Ask<S2C_PullTravelUpdate>(new C2S_PullTravelUpdate());
            came = player.All<S2C_SnapshotTravelEventRefresh>();
            foreach (var news in came.Where(news => !Brook.RepeatList.Contains(news.EnvetIdx)))
                Settle(news.EnvetIdx);
        } while (came[^1].NextEvent != 0);
        Array.ForEach(Brook.RepeatList, Settle);
        Assert.Contains(player.Wait<S2C_SnapshotTravelEventRefresh>().NextEvent, Brook.RepeatList);

        void Settle(int id)
        {
            // The request names only the event, so one success is needed for each of its steps,
            // and the step itself is not used.
            foreach (var _ in Steps([id]))
                while (!player.Ask<S2C_FinishTravelEvent>(new C2S_FinishTravelEvent { EventId = id }).IsSucessed) { }
        }

        static IEnumerable<TravelSmallEvent> Steps(IEnumerable<int> events) =>
            events.SelectMany(id => Table<TravelEvent>.Get(id)!.EventList).Select(id => Table<TravelSmallEvent>.Get(id)!);
    }

    [Fact]
    public void A_monthly_card_that_ends_while_its_player_is_away_has_counted_until_then()
    {
        var player = RawPlayer.New(Server);
        player.Dispose();
        var hero = Server.Find(player.Uid)!;
        Server.Do(() =>
        {
            Incomes.Travel(hero, Brook.Idx);
            hero.VipTime = Server.Now + 4 * 3_600_000;
        });
        Server.TurnTo(Server.Now + 1000, hours: 10);
        using var back = player.Again(Server);
        int Minute(bool card) => GameUtils.GetTravelIncome(Brook.Gold, luk: 0, card);
        // The card ends after 4 of the 10 hours: 240 minutes at its rate, then 360 at the plain
        // one. Each rate is worked out for a single minute before it is multiplied, so rounding
        // happens per minute.
        Assert.Equal(240 * Minute(card: true) + 360 * Minute(card: false), back.Got<S2C_SnapshotOffLine>().Gold);
    }

    [Fact]
    public void The_rankings_show_ten_and_where_the_player_stands()
    {
        using var player = RawPlayer.New(Server);
        var list = player.Ask<S2C_PullRank>(new C2S_PullRank { Type = (int)RankType.Gold0 });
        Assert.Equal(10, list.RankList.Length);
        // Ranks count from 0, so the ten rows shown are ranks 0 to 9 and a player outside them
        // stands at 10 or later.
        Assert.True(list.SelfRank >= 10);
        Server.Command($"give {player.Uid} gold 1000000000");
        list = player.Ask<S2C_PullRank>(new C2S_PullRank { Type = (int)RankType.Gold0 });
        Assert.Equal((0, player.Uid, 1_000_000_000), (list.SelfRank, list.RankList[0].playerUid, list.RankList[0].num));

        // nobody has seen the player yesterday; tomorrow the older list tells of today
        var old = player.Ask<S2C_PullRank>(new C2S_PullRank { Type = (int)RankType.Gold1 });
        Assert.DoesNotContain(old.RankList, row => row.playerUid == player.Uid);
        Server.TurnTo(Server.Now, hours: 24);
        player.Wait<S2C_SnapshotPlayerAttributeLong>();
        // Leaves 1 gold today. The older list must still show 1,000,000,000, which proves that it
        // keeps the amount from before the day changed.
        Server.Do(() => Server.Find(player.Uid)!.Pay(WealthType.Gold, 999_999_999));
        old = player.Ask<S2C_PullRank>(new C2S_PullRank { Type = (int)RankType.Gold1 });
        Assert.Equal((0, 1_000_000_000), (old.SelfRank, old.RankList[0].num));

        // Row 0 is the player, so row 1 is somebody else.
        var card = player.Ask<S2C_PullOtherRoleInfo>(new C2S_PullOtherRoleInfo { PlayerID = list.RankList[1].playerUid }).OtherRole;
        Assert.Equal(list.RankList[1].playerName, card.Name);
        Assert.Contains(card.SpellList, spell => spell > 0);
    }

    [Fact]
    public void A_refused_request_carries_its_status_and_the_next_is_answered()
    {
        using var player = RawPlayer.New(Server);
        const int why = ServerStatusCode.GLOBAL_WARN_CODE_CHONG_FU_CAO_ZUO;
        Server.Command($"refuse {player.Uid} {why}");
        Assert.Equal(why, player.Refused<S2C_PullInfo>(new C2S_PullInfo()));
        // The same request now passes, so the command refuses one request only and leaves the
        // connection open.
        player.Ask<S2C_PullInfo>(new C2S_PullInfo());
        Server.Command($"cut {player.Uid}");
        Assert.True(player.IsClosed());
    }

    [Fact]
    public void Achievements_count_what_is_done_and_pay_once()
    {
        using var player = RawPlayer.New(Server);
        Server.Command($"level {player.Uid} 80");
        var reached = player.Wait<S2C_SnapshotAchieveFinish>();
        Assert.NotEmpty(reached.FinishPosList);
        // The first message may be about any achievement; this waits for one whose last finished
        // row counts Hp.
        player.Wait<S2C_SnapshotAchieveFinish>(told => Table<Achievement>.Get(told.LastFinish)!.ConProm == (int)PromType.Hp);
        var points = player.Pull<S2C_SnapshotAchieve>(PullInfoType.Achievement).AchievePoint;
        // The reward that needs the fewest points, so that the points just earned are enough to
        // claim it.
        var reward = AchieveReward.AchieveRewardFetcher.GetAchieveRewardAllByNoCopy().MinBy(r => r.Point)!;
        Assert.True(points >= reward.Point);
        Assert.NotEmpty(player.Ask<S2C_GetAchieveReward>(new C2S_GetAchieveReward { RewardId = reward.Idx }).TranslateList);
        Assert.Equal(
            ServerStatusCode.GLOBAL_WARN_CODE_YI_JING_LING_QU,
            player.Refused<S2C_GetAchieveReward>(new C2S_GetAchieveReward { RewardId = reward.Idx })
        );
    }
}
