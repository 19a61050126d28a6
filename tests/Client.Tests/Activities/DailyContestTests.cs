namespace Client.Tests;

/// <summary>The daily contests, from the lobby's button on.</summary>
public sealed class DailyContestTests
{
    static LobbyGame At(int level) => new(hero => (hero.Level, hero.IsNamed) = (level, true));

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
        Assert.Equal($"开放境界：{HeroLevelUp.GetStateName(GameConstUtils.module_endless_road)}", game.Read("Window_DailyActivity Part_DailyActivityItem#5 TextOpenDemand"));
    }

    static void Fight(LobbyGame game, string button)
    {
        game.Tap(button);
        game.Until(() => game.Shows("Window_Battle"));
        game.Until(() =>
        {
            if (!game.Shows("EndTBtn")) BattleMgr.PLAY_TIME_SCALE = 8;
            return game.Shows("EndTBtn");
        });
        game.Tap("Window_Battle EndTBtn");
        game.Until(() => !game.Shows("Window_Battle"));
    }

    [Fact]
    public void A_page_of_the_book_is_won_or_costs_a_try()
    {
        using var game = At(180);
        game.Command($"page {game.Uid} 4");
        game.Until(() => LobbyGame.State.ActivityData.TowerFloorIndex == 4);
        game.Tap("LobbyUI BtnActivity");
        game.Tap("Window_DailyActivity Part_DailyActivityItem#2 EnterBtn");
        Assert.Equal(Table<Tower>.Get(5)!.Name, game.Read("Panel_TowerChallenge TextTitleName"));
        var diamond = LobbyGame.State.PlayerData.Diamond;
        Fight(game, "Panel_TowerChallenge BtnChallenge");
        Assert.Equal(Table<Tower>.Get(6)!.Name, game.Read("Panel_TowerChallenge TextTitleName"));
        Assert.Equal(diamond + 20, LobbyGame.State.PlayerData.Diamond);   // it lay between the pages

        game.Tap("Window_Tower BtnTab1");
        Assert.Equal(Table<Tower>.Get(10)!.Name, game.Read("Window_Tower RewardScroller TextName"));
        game.Tap("Window_Tower BtnTab2");
        game.Until(() => game.Shows("Window_Tower RankScroller LadderRow") || game.Shows("Window_Tower RankScroller TextFloor"));
        Assert.Equal("5", game.Read("Window_Tower RankScroller TextFloor"));

        // somebody near the end of the book is too strong
        game.Command($"page {game.Uid} 179");
        var needed = Table<Tower>.Get(180)!.Level;
        game.Command($"level {game.Uid} {needed}");
        game.Until(() => LobbyGame.State.ActivityData.TowerFloorIndex == 179 && LobbyGame.State.PlayerData.Level == needed);
        game.Tap("Window_Tower BtnTab0");
        Fight(game, "Panel_TowerChallenge BtnChallenge");
        Assert.Equal($"可失败次数：{GameConstUtils.max_tower_fail_num - 1}", game.Read("Panel_TowerChallenge TextFailNum"));
        game.Tap("Window_Tower BtnExit");
        Assert.True(game.Shows("Window_DailyActivity"));
    }
}
