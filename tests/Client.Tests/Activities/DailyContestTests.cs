namespace Client.Tests;

/// <summary>The daily contests, from the lobby's button on.</summary>
public sealed class DailyContestTests
{
    static LobbyGame At(int level, Action<LocalServer.Player>? prepare = null) => new(hero => { (hero.Level, hero.IsNamed) = (level, true); prepare?.Invoke(hero); });

    [Fact]
    public void The_list_tells_what_each_contest_pays_or_still_asks_for()
    {
        using var game = At(GameConstUtils.module_tower);
        game.Tap("LobbyUI BtnActivity");
        string[] names = [.. Enumerable.Range(0, 8).Select(i => game.Read($"Window_DailyActivity Part_DailyActivityItem#{i} TextName"))];
        Assert.Equal(["幻影斗场", "精英争霸赛", "仙魔录", "化身争霸", "出征灵界", "无尽之路", "诸界征伐", "诸界争霸"], names);
        bool[] open = [.. Enumerable.Range(0, 8).Select(i => game.Shows($"Window_DailyActivity Part_DailyActivityItem#{i} EnterBtn"))];
        Assert.Equal([true, false, true, false, false, false, false, false], open);
        Assert.StartsWith("开启时间：还剩", game.Read("Window_DailyActivity Part_DailyActivityItem#1 TextOpenDemand"));
        Assert.Equal($"开放境界：{HeroLevelUp.GetStateName(GameConstUtils.module_endless_road)}", game.Read("Window_DailyActivity Part_DailyActivityItem#5 TextOpenDemand"));
    }
}
