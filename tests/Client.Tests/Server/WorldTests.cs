using System.Reflection;
using LocalServer;
using WealthType = Shared.GamePlayer.WealthType;

namespace Client.Tests;

public class WorldTests : ServerBench
{
    const long Hour = 3_600_000;

    void Later(long ms) => Server.TurnTo(Server.Now + ms);

    [Fact]
    public void Ten_hours_away_bring_ten_hours_of_the_journey_and_eight_of_meditation()
    {
        var player = RawPlayer.New(Server);
        player.Dispose();
        var hero = Server.Find(player.Uid)!;
        Server.Command($"level {player.Uid} 10"); // a retreat is due: no level changes the rate on the way
        Server.Do(() =>
        {
            Incomes.Travel(hero, 1001000100);
            Incomes.Meditate(hero, true);
        });
        Later(10 * Hour + 1000);

        using var back = player.Again(Server);
        var away = back.All<S2C_SnapshotOffLine>().ToDictionary(told => told.Type);
        var level = HeroLevelUp.LevelUpFetcher.GetLevelUpByNoCopy(10)!;
        Assert.Equal((600 * 40, 600 * 48, 600 * 12), (away[0].Gold, away[0].Exp, away[0].Potential));
        Assert.Equal((0, 480 * (level.AutoExp + 3), 480 * (level.AutoPotential + 1)), (away[1].Gold, away[1].Exp, away[1].Potential));
        Assert.Equal(away[0].Gold, back.Got<S2C_SnapshotRole>().Gold);
    }

    [Fact]
    public void A_clock_that_was_ahead_and_is_right_again_keeps_nobody_waiting()
    {
        using var player = RawPlayer.New(Server);
        Later(30 * 24 * Hour);
        var begun = Server.Now;
        Restart(); // forgets what has been turned
        Assert.InRange(Server.Now, begun, begun + 24 * Hour);
        var hero = Server.Find(player.Uid)!;
        Assert.True(Server.Do(hero.MayTell));
        Later(-20 * Hour);
        Assert.True(Server.Do(hero.MayTell));
    }

    [Fact]
    public void A_day_begins_once_though_the_clock_is_put_back_over_midnight()
    {
        Server.Command("clock 2030-01-02T01:00");
        using var player = RawPlayer.New(Server);
        var hero = Server.Find(player.Uid)!;
        Server.Do(() => hero.Today<DayCounts>().Pauses = 1);
        Server.Command("clock 2030-01-01T20:00");
        using (player.Again(Server))
            Assert.Equal(1, Server.Do(() => hero.Today<DayCounts>().Pauses));
        Server.Command("clock 2030-01-03T01:00");
        using (player.Again(Server))
            Assert.Equal(0, Server.Do(() => hero.Today<DayCounts>().Pauses));
    }

    [Fact]
    public void The_time_that_a_command_has_set_last_holds_after_a_restart()
    {
        foreach (var days in (int[])[30, -20])
        {
            Later(days * 24 * Hour);
            var set = Server.Now;
            Restart();
            Assert.InRange(Server.Now, set, set + 24 * Hour);
        }
    }

    [Fact]
    public void A_world_that_is_ahead_never_goes_back()
    {
        Later(2 * 24 * Hour);
        Restart();
        var before = Server.Now;
        Server.Dispose();
        var away = TimeSpan.FromHours(36);
        Basics.Clock.Ahead += away;
        Restart();
        var after = Server.Now;
        Basics.Clock.Ahead -= away;
        Assert.InRange(after, before, before + 2 * 24 * Hour);
    }

    /// <summary>They stand in players' files: a class may be renamed, the name under which it is kept may not.</summary>
    static readonly string[] keptNames =
    [
        "Accounts.Registry",
        "Achievements.Book",
        "Arena.Fights",
        "Arena.Opponent",
        "CareerRecord.Career",
        "Channels.Trust",
        "Chat.Breath",
        "Contests.Clocks",
        "Contests.Records",
        "DayCounts",
        "Duels.ByHand",
        "Duels.Reports",
        "EliteRace.Editions",
        "EliteRace.Own",
        "EliteRace.Spells",
        "EndlessRoads.Defeats",
        "EndlessRoads.Walks",
        "Entrance.Door",
        "Entrance.World",
        "Festivals.Visit",
        "Festivals.VisitToday",
        "Gods.Own",
        "Gods.Seats",
        "Incomes.Running",
        "Journeys.Road",
        "LevelLimits.Cap",
        "Mails.Box",
        "People.Census",
        "Payments.Ledger",
        "Payments.Purchases",
        "Prestiges.Boards",
        "Prestiges.Taken",
        "Rankings.Standing",
        "RealmRewards.Book",
        "Rebirths.Former",
        "Retreats.Running",
        "SecretRealms.Walk",
        "Sects.Board",
        "Spells.Running",
        "Stores.Bought",
        "Stores.BoughtToday",
        "Stores.Card",
        "Stores.Pause",
        "Talk.DefeatsToday",
        "Talk.Rivalry",
        "Talk.Said",
        "Teaching.Heard",
        "Teaching.Pool",
        "Teaching.Share",
        "Towers.Defeats",
        "Workshops.Running",
    ];

    [Fact]
    public void What_is_kept_bears_the_names_that_older_files_have() =>
        Assert.Superset(
            keptNames.ToHashSet(),
            typeof(Server).Assembly.GetTypes().Select(t => t.GetCustomAttribute<KeptAsAttribute>()?.Name).OfType<string>().ToHashSet()
        );

    [Fact]
    public void Words_reach_everybody_after_a_breath_and_not_beyond_the_pace()
    {
        using var one = RawPlayer.New(Server);
        using var two = RawPlayer.New(Server);
        var say = new C2S_SendPublicChat { ChannelType = ChannelType.World, Content = "有人在吗" };
        Assert.Equal(ServerStatusCode.GLOBAL_WARN_CODE_DENG_JI_BU_ZU, one.Refused<S2C_SendPublicChat>(say));
        Server.Command($"level {one.Uid} 9");
        const int reader = 1401010007;
        Server.Do(() => Server.Find(one.Uid)!.AddTitle(reader));
        one.Ask<S2C_SendPublicChat>(say);
        Assert.Equal(reader, two.Wait<S2C_PublicChat>(said => said.ChatMsg.Content == say.Content).ChatMsg.TitleId); // others may speak, too
        Assert.Equal(ServerStatusCode.LOBBY_WARN_SHI_JIAN_WEI_DAO, one.Refused<S2C_SendPublicChat>(say));

        // values that nobody asked for wait and are merged; goods never are
        var hero = Server.Find(two.Uid)!;
        for (var i = 0; i < 100; i++)
        {
            Server.Do(() => hero.Gain(WealthType.Gold, 1));
            Server.Do(() => hero.AddItem(1203021011, 1));
        }
        two.CatchUp();
        Assert.Equal(100, two.All<S2C_SnapshotItem>().Length);
        Assert.InRange(two.All<S2C_SnapshotPlayerAttribute>().Length, 1, 20);
        Assert.Equal(100, two.All<S2C_SnapshotPlayerAttribute>()[^1].Attributes[0]);
    }

    [Fact]
    public void A_leader_of_the_sects_race_speaks_to_the_sect_sooner()
    {
        using var player = RawPlayer.New(Server);
        var hero = Server.Find(player.Uid)!;
        Server.Command($"level {player.Uid} 9");
        Server.Do(() => hero.Sect = Sect.SectType.QingYun);
        var say = new C2S_SendPublicChat { ChannelType = ChannelType.Sect, Content = "早" };
        player.Ask<S2C_SendPublicChat>(say);
        Later(GameConstUtils.time_common_chat_cd + 1000);
        Assert.Equal(ServerStatusCode.LOBBY_WARN_SHI_JIAN_WEI_DAO, player.Refused<S2C_SendPublicChat>(say));
        Later(GameConstUtils.time_sect_chat_cd);
        Server.Do(() => hero.AddTitle(GameConstUtils.id_race_sect_rank_title));
        player.Ask<S2C_SendPublicChat>(say);
        Later(GameConstUtils.time_common_chat_cd + 1000);
        player.Ask<S2C_SendPublicChat>(say);
    }

    [Fact]
    public void Midnight_gives_the_days_counts_back_to_players_who_are_online()
    {
        using var player = RawPlayer.New(Server);
        var hero = Server.Find(player.Uid)!;
        Server.Do(() => hero.Today<DayCounts>().GoldExchanges = 3);
        Later(24 * Hour);
        var told = player.Wait<S2C_SnapshotPlayerAttributeLong>();
        Assert.Equal((PlayerAttribute.DailyRefreshNum, 0), (told.Type, told.Attributes[1]));
        Assert.InRange(told.Attributes[0], Server.Now, Server.Now + 24 * Hour);
    }

    [Fact]
    public void The_rankings_show_ten_and_where_the_player_stands()
    {
        using var player = RawPlayer.New(Server);
        var list = player.Ask<S2C_PullRank>(new C2S_PullRank { Type = (int)RankType.Gold0 });
        Assert.Equal(10, list.RankList.Length);
        Assert.True(list.SelfRank >= 10);
        Server.Command($"give {player.Uid} gold 1000000000");
        list = player.Ask<S2C_PullRank>(new C2S_PullRank { Type = (int)RankType.Gold0 });
        Assert.Equal((0, player.Uid, 1_000_000_000), (list.SelfRank, list.RankList[0].playerUid, list.RankList[0].num));

        // nobody has seen the player yesterday; tomorrow the older list tells of today
        var old = player.Ask<S2C_PullRank>(new C2S_PullRank { Type = (int)RankType.Gold1 });
        Assert.DoesNotContain(old.RankList, row => row.playerUid == player.Uid);
        Later(24 * Hour);
        player.Wait<S2C_SnapshotPlayerAttributeLong>();
        Server.Do(() => Server.Find(player.Uid)!.Pay(WealthType.Gold, 999_999_999));
        old = player.Ask<S2C_PullRank>(new C2S_PullRank { Type = (int)RankType.Gold1 });
        Assert.Equal((0, 1_000_000_000), (old.SelfRank, old.RankList[0].num));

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
        var points = player.Pull<S2C_SnapshotAchieve>(PullInfoType.Achievement).AchievePoint;
        var reward = AchieveReward.AchieveRewardFetcher.GetAchieveRewardAllByNoCopy().MinBy(r => r.Point)!;
        Assert.True(points >= reward.Point);
        Assert.NotEmpty(player.Ask<S2C_GetAchieveReward>(new C2S_GetAchieveReward { RewardId = reward.Idx }).TranslateList);
        Assert.Equal(
            ServerStatusCode.GLOBAL_WARN_CODE_YI_JING_LING_QU,
            player.Refused<S2C_GetAchieveReward>(new C2S_GetAchieveReward { RewardId = reward.Idx })
        );
    }
}
