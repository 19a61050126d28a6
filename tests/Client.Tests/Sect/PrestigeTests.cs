/*
 * Plays the prestige features as a player would, through the client's windows. A test builds a
 * LobbyGame with a prepared hero, presses elements by their path, and waits with Until before it
 * asserts, because the effect of a press comes only with the server's answer. Where the client
 * should refuse by itself, the test checks at once that nothing is loading. Expected texts are
 * those on the screen, so a change of wording in the tables breaks them.
 */
using PrestigeType = Shared.PrestigeLevel.PrestigeType;

namespace Client.Tests;

public sealed class PrestigeTests
{
    /// <summary>
    /// Ends in a space because a path is a window and then an element within it, so that the
    /// element's name can be appended directly.
    /// </summary>
    const string Tasks = "Window_PrestigeTask ";
    /// <summary>
    /// Used as a prefix and also alone, to ask whether the panel itself is shown.
    /// </summary>
    const string List = "Panel_TaskRoot ";
    /// <summary>
    /// Read anew at each use, so that a waiting condition sees the current player data and not an
    /// instance caught earlier.
    /// </summary>
    static GamePlayer Player => LobbyGame.State.PlayerData;

    [Fact]
    public void A_task_is_done_for_a_faction_until_the_player_rises_there()
    {
        using var game = new LobbyGame(hero =>
        {
            hero.Level = GameConstUtils.module_camp_prestige;
            // One point short of the 100 that the rank holds, so that the first press on BtnLvUp
            // has to fail in the client.
            hero.GainPrestige(PrestigeType.Self, 99);
        });
        game.Give("jade 1000");
        UIRootMgr.Instance!.Open<WindowBig_Activity>(CloseUIEvent.CloseAll)!.OpenWindow(WindowBig_Activity.ChildTab.PrestigeTask);
        game.Until(() => LobbyGame.State.GetPrestigeItem(PrestigeType.TianJi) != null);
        game.Press(Tasks + "BtnOpenTask");
        game.Press(List + "BtnFreshTask");
        // Waiting for this text makes sure that the refresh was answered before a task is started
        // from the list.
        game.Until(() => game.Read(List + "TextBtnFreshTask") == "免费刷新(1)");
        game.Press(List + "BtnStartTask");
        game.Until(() => game.Read(List + "TextPrestigeFinish") == "今日已接取数量：1/6");
        game.Tap(List + "BtnExit");
        Assert.False(game.Shows(List));

        game.Press(Tasks + "BtnLvUp");
        Assert.False(UIRootMgr.Instance!.IsLoading); // one point is missing: the server is not even asked
        game.Press(Tasks + "BtnUpSpeed");
        game.Confirm();
        game.Until(() => Player.GetPrestige(PrestigeType.Self)!.CurPrestige == 100); // a rank holds no more
        game.Until(() => Player.CampPrestigeDic.Count == 2 && !game.Shows(Tasks + "BtnUpSpeed")); // both camps value it too
        game.Press(Tasks + "BtnLvUp");
        // The same button that did nothing at 99 points raises the rank at 100.
        game.Until(() => Player.GetPrestigeLevel(PrestigeType.Self) == 2);

        game.Server.TurnToNoon(days: 40); // the open window goes with the day
        game.Until(() => game.Read("Window_PrestigeTask TextPrestigeFinish") == "今日已接取数量：0/6");
    }

    [Fact]
    public void Work_marks_the_lobby_and_its_own_tab_when_it_ends_also_if_it_was_begun_before_the_login()
    {
        using var game = new LobbyGame(hero => hero.Level = GameConstUtils.module_prestige_task);
        Open(WindowBig_Activity.ChildTab.PrestigeTask);
        game.Press(Tasks + "BtnOpenTask");
        game.Press(List + "BtnStartTask");
        // The work has to be under way before the restart, or the login would bring back nothing
        // that could end.
        game.Until(() => LobbyGame.State.ActivityData.PrestigeTaskNum == 1);
        game.Restart();
        game.ChooseHero();
        // Another tab is opened, so that the mark is looked for while the player is not looking at
        // the tasks.
        Open(WindowBig_Activity.ChildTab.DailyActivity);
        // Moves the clock five hours on from now, which is enough for the work to end.
        game.Server.TurnTo(game.Server.Now, 5);
        game.Until(() => IsMarked("WindowBig_Activity BtnPrestigeTask") && IsMarked("LobbyUI BtnActivity"));

        static void Open(WindowBig_Activity.ChildTab tab) =>
            UIRootMgr.Instance!.Open<WindowBig_Activity>(CloseUIEvent.CloseAll)!.OpenWindow(tab);
        // A button counts as marked when its tag is the one that BadgeTips uses for badges.
        bool IsMarked(string button) => game.Host.Find(button).Tag == BadgeTips.BadgeTag;
    }

    [Fact]
    public void A_camp_promotes_who_has_served_enough_and_can_pay()
    {
        const string panel = "Window_CampPrestige PanelPrestigeT ";
        // The camp rank expected after one promotion.
        const int second = 1403010002;
        using var game = new LobbyGame(hero =>
        {
            hero.Level = GameConstUtils.module_camp_prestige;
            hero.GainCamp(Camp.CampType.TianTing, 500);
        });
        UIRootMgr.Instance!.Open<Window_CampPrestige>(CloseUIEvent.CloseAll)!.OpenWindow();
        Assert.Equal("天庭候补", game.Read(panel + "TextPrestigeLevel"));
        game.Tap(panel + "BtnLevelUp"); // without potential
        Assert.False(UIRootMgr.Instance.IsLoading);

        game.Give("potential 49000");
        // The client judges the costs itself, as the refused tap shows, so the potential must have
        // reached it before the next try.
        game.Until(() => Player.Potential >= 49000);
        UIRootMgr.Instance.Open<Window_CampPrestige>()!.OpenWindow();
        game.Press(panel + "BtnLevelUp");
        game.Until(() => game.Read(panel + "TextPrestigeLevel") == "天庭抄录");
        // The 500 points are still there after the promotion: service is a condition and is not
        // spent, unlike a price.
        Assert.Equal((second, 500), (Player.CurCampPrestigeIdx, Player.CampPrestigeDic[Camp.CampType.TianTing].CurPrestige));
        game.Until(() => game.Logged.Contains("天庭声望晋升到了天庭抄录"));
    }

    [Fact]
    public void The_treasure_boat_knows_who_spends_gold_there()
    {
        const string store = "Window_PrestigeStore ";
        using var game = new LobbyGame(hero => hero.Level = 71); // which the boat's third rank takes
        game.Give("gold 10000000");
        game.Tap("LobbyUI BtnSect");
        game.Tap("WindowBig_Sect BtnZhongLi");
        // The number after # tells apart elements that bear the same name.
        game.Tap("Window_SectMap Part_SectArchit#2 BgBtn"); // the hall of merit
        game.Tap("Window_SectMap Part_MapNpcItem#1 NpcBtn");
        game.Press("Window_NpcInteract BtnRoot Btn#1");
        game.Until(() => game.Shows(store + "RootItem BtnBuy") && !UIRootMgr.Instance!.IsLoading);
        Assert.Equal("声望: 看客", game.Read(store + "TextPrestigeLevel"));

        // Kept from before the purchase, so that the price follows from the difference and need
        // not be known here.
        var gold = Player.Gold;
        game.Press(store + "RootItem BtnBuy");
        game.Until(() => game.Shows(store + "RootItem SoldOut")); // there was but one
        // One point for each 100 gold spent: a price of 500,000 would give 5,000 points.
        game.Until(() => Player.GetPrestige(PrestigeType.ZhenBao)!.CurPrestige == (gold - Player.Gold) / 100);
        // A single purchase lifts the player from the first rank to the third.
        Assert.Equal(3, Player.GetPrestigeLevel(PrestigeType.ZhenBao));

        game.Tap(store + "BtnMask");
        Assert.True(game.Shows("Window_NpcInteract LeaveBtn"));
    }

    [Fact]
    public void What_the_later_factions_sell_is_for_sale_long_before_heaven()
    {
        const string store = "Window_PrestigeStore ";
        using var game = new LobbyGame(hero => hero.Level = 161); // the least that their first goods take
        game.Tap("LobbyUI BtnSect");
        game.Tap("WindowBig_Sect BtnZhongLi");
        game.Tap("Window_SectMap Part_SectArchit#1 BgBtn");
        game.Tap("Window_SectMap Part_MapNpcItem#1 NpcBtn");
        game.Press("Window_NpcInteract BtnRoot Btn#2");
        game.Until(() => game.Shows(store + "RootItem BtnBuy"));
        // Reads the texts of BtnTab0 to BtnTab3, so the order of the factions is checked as well
        // as their names.
        Assert.Equal(["青丘山", "文曲殿", "混沌海", "谪仙楼"], Enumerable.Range(0, 4).Select(tab => game.Read($"{store}BtnTab{tab} Text")));
    }
}
