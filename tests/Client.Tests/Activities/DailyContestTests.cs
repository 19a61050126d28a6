/*
 * Opens the daily contests as a player would and plays a round of three of them: the tower's book,
 * the arena and the endless road. Each test starts a LobbyGame with a hero made strong enough for
 * its contest, enters from the activity list and compares the window's texts with the tables and
 * the client's state. Server commands and clock changes bring about what would take days, such as
 * many pages climbed or a new week.
 */
using ActivityItem = Client.Window_DailyActivity.ActivityItem;

namespace Client.Tests;

/// <summary>The daily contests, from the lobby's button on.</summary>
public sealed class DailyContestTests
{
    /// <summary>
    /// The hero is counted as named too, since these tests begin beyond the point where a name is
    /// asked for.
    /// </summary>
    static LobbyGame At(int level) => new(hero => (hero.Level, hero.IsNamed) = (level, true));

    /// <summary>
    /// At level 21 just the first and third contests can be entered. The others say what is
    /// missing, and two kinds are checked: entry 1 waits for a time, entry 5 for a level.
    /// </summary>
    [Fact]
    public void The_list_tells_what_each_contest_pays_or_still_asks_for()
    {
        using var game = At(21);
        game.Tap("LobbyUI BtnActivity");
        string[] names = [.. Enumerable.Range(0, 8).Select(i => game.Read($"Window_DailyActivity Part_DailyActivityItem#{i} TextName"))];
        Assert.Equal(["幻影斗场", "精英争霸赛", "仙魔录", "化身争霸", "出征灵界", "无尽之路", "诸界征伐", "诸界争霸"], names);
        bool[] open = [.. Enumerable.Range(0, 8).Select(i => game.Shows($"Window_DailyActivity Part_DailyActivityItem#{i} EnterBtn"))];
        Assert.Equal([true, false, true, false, false, false, false, false], open);
        Assert.StartsWith("开启时间：还剩", game.Read("Window_DailyActivity Part_DailyActivityItem#1 TextOpenDemand"));
        Assert.Equal(
            $"开放境界：{HeroLevelUp.GetStateName(GameConstUtils.module_endless_road)}",
            game.Read("Window_DailyActivity Part_DailyActivityItem#5 TextOpenDemand")
        );
    }

    /// <summary>
    /// TowerFloorIndex counts the pages already won, so the page to fight is the next one: index 4
    /// shows row 5 of the table, and a win moves the window on to row 6.
    /// </summary>
    [Fact]
    public void A_page_of_the_book_is_won_or_costs_a_try()
    {
        using var game = At(180); // the fifth page is no match for it
        game.Command($"page {game.Uid} 4");
        game.Until(() => LobbyGame.State.ActivityData.TowerFloorIndex == 4);
        game.Enter(ActivityItem.Tower);
        Assert.Equal(Table<Tower>.Get(5)!.Name, game.Read("Panel_TowerChallenge TextTitleName"));
        var diamond = LobbyGame.State.PlayerData.Diamond;
        game.Fight("Panel_TowerChallenge BtnChallenge");
        Assert.Equal(Table<Tower>.Get(6)!.Name, game.Read("Panel_TowerChallenge TextTitleName"));
        Assert.Equal(diamond + 20, LobbyGame.State.PlayerData.Diamond); // it lay between the pages

        game.Tap("Window_Tower BtnTab1");
        // The list of rewards begins with page 10, the first one still ahead that is listed.
        Assert.Equal(Table<Tower>.Get(10)!.Name, game.Read("Window_Tower RewardScroller TextName"));
        game.Command($"page {game.Uid} 50"); // further than anybody else on the first day
        game.Tap("Window_Tower BtnTab2");
        // Opening the tab asks the server for the ranking, so the row is waited for before its
        // text is read.
        game.Until(() => game.Shows("Window_Tower RankScroller LadderRow") || game.Shows("Window_Tower RankScroller TextFloor"));
        Assert.Equal("50", game.Read("Window_Tower RankScroller TextFloor"));

        // somebody near the end of the book is too strong
        game.Command($"page {game.Uid} 179");
        // The hero gets the level that row 180 names and is still expected to lose, as that level
        // alone does not make it strong enough.
        var needed = Table<Tower>.Get(180)!.Level;
        game.Rise(needed);
        // Both the page and the level come from the server. Opening the tab earlier would show the
        // old page.
        game.Until(() => LobbyGame.State.ActivityData.TowerFloorIndex == 179);
        game.Tap("Window_Tower BtnTab0");
        game.Fight("Panel_TowerChallenge BtnChallenge");
        // A lost fight costs one try. The page stays the same.
        Assert.Equal($"可失败次数：{GameConstUtils.max_tower_fail_num - 1}", game.Read("Panel_TowerChallenge TextFailNum"));
        // The window is left open on purpose: the new day has to reach it without being opened
        // again.
        game.Server.TurnToNoon(1); // the open page has the tries of the new day
        game.Until(() => game.Read("Panel_TowerChallenge TextFailNum") == $"可失败次数：{GameConstUtils.max_tower_fail_num}");
        game.Tap("Window_Tower BtnExit");
        Assert.True(game.Shows("Window_DailyActivity"));
    }

    [Fact]
    public void Three_shadows_beaten_in_the_arena_bring_the_days_reward()
    {
        using var game = new LobbyGame(hero => hero.BecomeChampion()); // nobody has come so far yet: somebody stands in
        game.Enter(ActivityItem.PVP);
        game.Until(() => game.Shows("Window_Arena TipsFree"));
        // The portrait is built from several objects, so it is enough that one of those below it
        // shows the icon of the opponent's hero.
        Assert.Contains(game.Host.Find("Window_Arena TexturePlayer").Below(), o =>
            o.Get<Engine.RawImage>()?.Sprite == Table<Hero>.Get(LobbyGame.State.ActivityData.ArenaPlayerId)!.Icon
        );
        game.Tap("Window_Arena BtnChangePlayer");
        Refused(ServerStatusCode.LOBBY_WARN_HUO_QU_WAN_JIA_SHI_BAI); // there is no other, so the free change is kept
        Assert.True(game.Shows("Window_Arena TipsFree"));

        using var rival = RawPlayer.New(game.Server);
        // The rival is changed inside Server.Do, as it is the server's data. With the player's
        // level and the newcomer map behind it, it can be found as an opponent.
        game.Server.Do(() =>
        {
            var hero = game.Server.Find(rival.Uid)!;
            hero.Level = LobbyGame.State.PlayerData.Level;
            hero.HasLeftNewcomerMap = true;
        });
        // This change finds the rival and uses up the free one, so the window shows a price
        // afterwards. The next tap is refused because the hero has no gold.
        game.Tap("Window_Arena BtnChangePlayer");
        game.Until(() => game.Shows("Window_Arena TextFreshCost"));
        game.Tap("Window_Arena BtnChangePlayer");
        Refused(ServerStatusCode.GLOBAL_WARN_CODE_JIN_BI_BU_ZU);
        // Waits for the message that the table of errors holds for this status and closes it, so
        // that the next tap is not blocked.
        void Refused(int why)
        {
            game.Until(() => LobbyGame.Box == ErrorStatus.ErrorStatusFetcher.GetErrorStatusByCopy(why)!.Name);
            game.Confirm();
        }

        // Each fight uses one try and has to be won. The remaining number checked below is
        // therefore the daily tries less these wins.
        for (var i = 0; i < GameConstUtils.max_pvp_reward_win_num; i++)
            game.Fight("Window_Arena BtnChallenge");
        Assert.Equal(
            $"剩余次数：{GameConstUtils.max_pvp_challenge_num - GameConstUtils.max_pvp_reward_win_num}",
            game.Read("Window_Arena TextChangeNum")
        );
        Assert.True(game.Shows("Window_Arena BtnGetAward Part_Badge"));
        game.Tap("Window_Arena BtnGetAward");
        // The hero had no diamonds until now, so any amount shows that the reward has come.
        game.Until(() => LobbyGame.State.PlayerData.Diamond > 0);
        Assert.Equal("已领取", game.Read("Window_Arena BtnGetAward Text"));
    }

    /// <summary>
    /// The opponents are fixed when the road is entered at level 61. Rising to 180 afterwards makes
    /// the fight a sure win, which it would not be if they rose too.
    /// </summary>
    [Fact]
    public void A_road_is_walked_stage_by_stage_with_the_opponents_of_the_first_visit()
    {
        using var game = At(61);
        game.Enter(ActivityItem.EndlessRoad);
        game.Tap("Window_EndlessChoose Part_ItemEndlessChoose#0 BtnEnter");
        game.Until(() => game.Shows("Window_EndlessRoad BtnChallenge"));
        var road = Table<EndlessRoad>.Rows.Values.First().Name;
        Assert.Equal($"{road}第1关", game.Read("Window_EndlessRoad TextTitleName"));
        game.Rise(180); // the opponents stay those of the first visit
        game.Fight("Window_EndlessRoad BtnChallenge");
        Assert.Equal($"{road}第2关", game.Read("Window_EndlessRoad TextTitleName"));
        Assert.True(LobbyGame.State.PlayerData.Gold > 0);

        // Nobody else has walked the road, so the one row in the ranking and the player's own row
        // both show the single stage won.
        game.Tap("Window_EndlessRoad BtnTab1");
        game.Until(() => game.Shows("Window_EndlessRoad Scroller TextFloor"));
        Assert.Equal(
            ("1", "1"),
            (game.Read("Window_EndlessRoad Scroller TextFloor"), game.Read("Window_EndlessRoad MyRankItem TextFloor"))
        );

        // with a new week the road begins anew before the eyes of whoever stands on it
        game.Tap("Window_EndlessRoad BtnTab0");
        // The clock moves to another Monday with the road's page open. The title must fall back to
        // the first stage without leaving the window.
        game.TurnTo(game.Server.Monday(2));
        game.Until(() => game.Read("Window_EndlessRoad TextTitleName") == $"{road}第1关");
    }
}
