/*
 * Checks what a player finds after the connection broke and came back. Most tests bring the client
 * into some state, cut the line with Cut, let the server change things while nobody listens, and
 * then wait until the client has caught up by itself. Cut drops the line on the server's side
 * within one Do, so the change cannot reach the client as an ordinary message. The waits usually
 * include !IsWaiting, because data may arrive while the client is still loading or reconnecting.
 */
using LocalServer;

namespace Client.Tests;

public class BrokenLineTests
{
    /// <summary>
    /// Also false while there is no UIRootMgr, since null matches neither pattern.
    /// </summary>
    static bool IsWaiting => UIRootMgr.Instance is { IsLoading: true } or { IsReconnecting: true };

    /// <summary>Breaks the line. The server knows at once, so that it keeps to itself what happens next.</summary>
    static void Cut(LobbyGame game, Action? next = null) =>
        game.Server.Do(() =>
        {
            // All of it runs in one Do: the line is cut and forgotten before the next action runs,
            // so whatever that action causes finds no line to be sent on.
            game.Hero.Line!.Cut();
            game.Hero.Line = null;
            next?.Invoke();
        });

    [Fact]
    public void A_broken_line_comes_back_by_itself_with_what_came_meanwhile_and_a_closed_one_leads_to_the_login()
    {
        using var game = new LobbyGame();
        // The herbs are added after the cut, so the client can learn of them only through the
        // reconnection.
        Cut(game, () => game.Hero.AddItem(Tables.Herb, 2));
        game.Until(() => LobbyGame.State.GetItemNum(Tables.Herb) == 2 && !IsWaiting);

        // Unlike the command cut, close is final: the client shows a box and does not try again.
        game.Command($"close {game.Uid}");
        game.Until(() => LobbyGame.Box == "连接已断开");
    }

    [Fact]
    public void What_was_asked_while_the_line_broke_is_asked_again_and_nothing_waits_for_ever()
    {
        using var game = new LobbyGame();
        game.Command($"mail {game.Uid} 来信 山门已开");
        Cut(game, () => game.Hero.Gain(GamePlayer.WealthType.Diamond, 500));
        // Stands for no answer yet, so that an empty list, which gives 0, can be told from a
        // callback that never ran.
        var letters = -1;
        // Asked when the line is already cut, so the callback can run only if the request is
        // repeated on the new line.
        LobbyGame.State.Pull(PullInfoType.MailList, 0, () => letters = LobbyGame.State.MailData.MailList.Count);
        // The server has a line for the hero again as soon as the client has come back.
        game.Until(() => game.Server.Do(() => game.Hero.Line != null));
        game.Until(() => letters > 0 && !UIRootMgr.Instance!.IsLoading);
        Assert.Equal(500, LobbyGame.State.PlayerData.Diamond);

        // a request of a window is forgotten: the player can press again
        game.Command($"cut {game.Uid}");
        // Acts as a window that waits for an answer which will not come; the reconnection has to
        // clear the flag.
        UIRootMgr.Instance!.IsLoading = true;
        game.Until(() => !IsWaiting);
    }

    [Fact]
    public void Whoever_comes_back_sees_what_has_come_meanwhile_as_after_a_login()
    {
        using var game = new LobbyGame(hero => hero.Level = GameConstUtils.module_prestige_task);
        var state = LobbyGame.State;
        const int luck = 1203033071;
        var water = Table<Rune>.Rows.Keys.First(Player.IsWater);
        // One water rune is put in the bag, so that its loss during the break can be noticed.
        game.Server.Do(() => game.Hero.AddRune(water, 1));
        // These pulls give the client its own copies of the lists, which the events during the
        // break then make out of date.
        state.Pull(PullInfoType.RuneWaterInventory, 0);
        state.Pull(PullInfoType.MailList, 0);
        state.Pull(PullInfoType.ShopBuyInfo, 0);
        state.Pull(PullInfoType.PrestigeTaskDailyFresh, 0);
        var hasBegun = false;
        GameClient.Instance.Ask<S2C_StartPrestigeTask>(
            MessageBridge.Instance.C2S_StartPrestigeTask(PrestigeLevel.PrestigeType.TianJi, 0),
            _ => hasBegun = true
        );
        // The task must have begun before the cut, since its end is one of the things to be
        // missed.
        game.Until(() => hasBegun && !UIRootMgr.Instance!.IsLoading);

        // Each step outdates something the client holds: the mail, the achievements, the runes
        // and, with 30 hours gone, whatever turns with the day.
        Cut(game, () =>
        {
            LocalServer.Mails.Write(game.Hero, "来信", "山门已开", "");
            game.Hero.Eaten[luck] = 30; // reaches achievements, which the client asks for as soon as it knows
            game.Hero.AddRune(water, -1);
            game.Server.TurnTo(game.Server.Now, 30);
        });
        game.Until(() => game.Host.Find("LobbyUI BtnActivity").Tag == BadgeTips.BadgeTag && !IsWaiting);
        // The tasks taken are back at 0 because the day has changed, although one was begun before
        // the break.
        Assert.Equal((2, 0), (state.MailData.MailList.Count, state.ActivityData.PrestigeTaskNum));
        Assert.Empty(state.GetRuneWaterAllList(false));
        // A time in the past would mean that the client still holds the shop data from before the
        // break.
        Assert.True(state.ShopAccessor.NextRefreshTime > AppTimer.CurTimeStampMsSecond);
        game.Host.Frames(10); // each answer has found who asked for it
    }

    [Fact]
    public void A_realm_that_opened_while_the_line_was_broken_is_marked_as_new()
    {
        // The hero starts one level below the opening of this realm, so that a single level gained
        // during the break opens it. With an opening level of 50 she would log in at 49 and come
        // back at 50.
        var realm = Table<MapData>.Rows.Values.Last(map => map.Type == MapData.MapType.SingleMap);
        using var game = new LobbyGame(hero => hero.Level = realm.OpenLevel - 1);
        Cut(game, () => game.Hero.Level++);
        game.Until(() => LobbyGame.State.PlayerData.Level == realm.OpenLevel && !IsWaiting);
        Assert.Contains(realm.Idx, GuideMgr.Instance.GetOnceBadge(OnceBadgeType.NewDungeonMap));
    }

    [Fact]
    public void Whoever_comes_back_sees_at_once_how_the_contests_have_gone_on()
    {
        using var game = new LobbyGame(hero =>
        {
            hero.BecomeChampion();
            hero.JoinWar();
        });
        var state = LobbyGame.State;
        game.Server.Command("next king"); // also when it is there already: the client hears of turns alone
        game.Server.LeadTo(Contest.King, (int)KingRaceStage.Entry);
        // Visiting the race and then the road makes the client load both, so that there is
        // something old to be replaced. The road's window stays open during the break.
        game.Enter(Window_DailyActivity.ActivityItem.CrossRace);
        game.Press("WindowBig_CrossRace ButtonExit");
        game.Enter(Window_DailyActivity.ActivityItem.EndlessRoad);
        game.Press("Window_EndlessChoose Part_ItemEndlessChoose#0 BtnEnter");
        game.Until(() => game.Shows("Window_EndlessRoad BtnChallenge"));
        // One battle won leads to the second stage, which sets the road apart from a fresh one.
        game.Fight("Window_EndlessRoad BtnChallenge");
        Assert.EndsWith("第2关", game.Read("Window_EndlessRoad TextTitleName"));
        Assert.Equal(KingRaceStage.Entry, state.KingRaceAccessor.KingRaceStage);

        Cut(game, () =>
        {
            // A day into the second week: the roads have begun anew and the war's first city
            // battles are over.
            game.Server.TurnTo(game.Server.Monday(2), 24);
            game.Server.LeadTo(Contest.King, (int)KingRaceStage.Knockout);
        });
        game.Until(() => game.Read("Window_EndlessRoad TextTitleName").EndsWith("第1关") && !IsWaiting); // the roads begin anew each week
        game.Until(() => state.KingRaceAccessor.KingRaceStage == KingRaceStage.Knockout); // each has an answer of its own
        game.Until(() => state.CrossAccessor.CityBattleRoundOverNum == 1);
    }

    [Fact]
    public void Whoever_comes_back_between_two_wars_hears_nothing_of_it()
    {
        using var game = new LobbyGame(hero => hero.Level = GameConstUtils.module_cross);
        game.Server.TurnTo(game.Server.Monday(1), 12);
        // The client must already know the war of the children; otherwise there would be nothing
        // to ask for again after the break.
        game.Until(() => LobbyGame.State.CrossChildAccessor.IsInit);
        // Five o'clock on Monday lies between the wars, when the server has none to show. A
        // refusal at that time must not reach the player as a box.
        Cut(game, () => game.Server.TurnTo(game.Server.Monday(2), 5));
        game.Until(() => game.Server.Do(() => game.Hero.Line != null) && !IsWaiting);
        // Gives a late answer the time to open a box before its absence is checked.
        game.Host.Frames(20);
        Assert.Equal("", LobbyGame.Box);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // the whole machine slept, and the line still stands
    public void Whoever_comes_back_in_the_next_elite_race_finds_the_champion_of_the_last_one(bool isCut)
    {
        using var game = new LobbyGame(hero => hero.BecomeKnown(GameConstUtils.module_race));
        // One hour into the stage of the last eight in the first edition.
        game.TurnTo(Edition(1).From((int)RaceStage.EightRace), hours: 1);
        game.Enter(Window_DailyActivity.ActivityItem.Race);
        // Seeing the first pair means that the client has loaded the first race, whose data is out
        // of date in the next one.
        game.Until(() => game.Shows("Window_RaceEight BattleItem0"));
        game.Leave("WindowBig_Race");

        // Either way the clock jumps to the second edition. With a cut the client learns of it by
        // reconnecting, without one by the messages on the standing line.
        if (isCut)
            Cut(game, Sleep);
        else
            Sleep();
        game.Until(() => LobbyGame.State.RaceAccessor.CurStage == RaceStage.RaceSect && !IsWaiting);
        game.Enter(Window_DailyActivity.ActivityItem.Race);
        // Opens the page of the last eight, where the champion of the finished edition is to be
        // found while the new one is still at its first stage.
        game.Press("WindowBig_Race BtnRace2");
        game.Until(() => game.Shows("Window_RaceEight Champion"));
        Assert.NotEqual("", game.Read("Window_RaceEight Champion TextName"));

        Edition Edition(int number) => game.Server.Do(() => game.Server.Clock(Contest.Elite).EditionOf(number));
        void Sleep() => game.Server.TurnTo(Edition(2).Begins, hours: 1);
    }

    [Fact]
    public void Whoever_comes_back_after_a_festival_finds_its_button_gone()
    {
        // The clock is turned through the hero's server, because the variable game has no value
        // yet while the constructor runs.
        using var game = new LobbyGame(hero => LobbyGame.TurnToFestival(hero.Server));
        LobbyGame.State.FestivityAccessor.FestivityId = -1; // one that the tables lack changes nothing
        LobbySceneMainUIMgr.Instance!.FreshLobbyInfo(false);
        Assert.True(game.Shows("LobbyUI BtnFesitvity"));

        // An hour after the latest end among all festivals, so that none is left that could keep
        // the button in place.
        Cut(game, () => game.Server.TurnTo(Table<Festivity>.Rows.Values.Max(festival => festival.EndTime), hours: 1));
        game.Until(() => !game.Shows("LobbyUI BtnFesitvity") && !IsWaiting);
    }

    [Fact]
    public void Whoever_comes_back_stays_where_she_was()
    {
        using var game = new LobbyGame(hero => hero.Level = GameConstUtils.module_sect);
        var realm = Table<MapData>.Rows.Values.First(map => map.Type == MapData.MapType.SingleMap);
        UIRootMgr.Instance!.Open<Window_DungeonMap>(CloseUIEvent.CloseAll)!.OpenWindow(realm.Idx);
        // The load bar of the first entry has to be gone, or the check at the end could mistake it
        // for a second entry.
        game.Until(() => LobbyGame.State.PlayerData.InDungeonMapIdx == realm.Idx && !UIRootMgr.Instance.Window_LoadBar.Object.Active);
        game.Command($"cut {game.Uid}");
        // The client needs a moment to notice the cut. Without this step the next wait could end
        // at once, before the reconnection has begun.
        game.Until(() => UIRootMgr.Instance.IsReconnecting);
        game.Until(() => !IsWaiting);
        game.Host.Frames(5);
        Assert.False(game.Shows("Window_LoadBar")); // the realm is not entered again
    }

    [Fact]
    public void A_window_whose_answer_was_lost_holds_nobody()
    {
        using var game = new LobbyGame(hero => hero.Level = GameConstUtils.module_sect);
        UIRootMgr.Instance!.Open<Window_ChildCompare>(CloseUIEvent.CloseAll)!.OpenWindow(0); // it has no way out but its two answers
        // Opens a question; its confirmation in LoseAnswer is what sends the request.
        game.Tap("Window_ChildCompare BtnCancel");
        LoseAnswer();
        Assert.False(game.Shows("Window_ChildCompare"));

        // in a realm the player stays
        var realm = Table<MapData>.Rows.Values.First(map => map.Type == MapData.MapType.SingleMap);
        UIRootMgr.Instance.Open<Window_DungeonMap>(CloseUIEvent.CloseAll)!.OpenWindow(realm.Idx);
        game.Press("Window_DungeonMap ExitBtn");
        LoseAnswer();
        game.Until(() => game.Shows("Window_DungeonMap") && !game.Shows("Window_LoadBar"));
        // The request to leave was lost with the line, so the player is still in the realm.
        Assert.Equal(realm.Idx, LobbyGame.State.PlayerData.InDungeonMapIdx);

        void LoseAnswer()
        {
            // The line is cut before the confirmation, so that the request goes out on a dead line
            // and its answer cannot come.
            Cut(game);
            game.Confirm();
            game.Until(() => game.Server.Do(() => game.Hero.Line != null) && !IsWaiting);
        }
    }

    [Fact]
    public void Who_loses_the_end_of_a_battle_and_the_answer_behind_it_goes_on_too()
    {
        using var game = new LobbyGame(hero => hero.BecomeChampion());
        game.Enter(Window_DailyActivity.ActivityItem.EndlessRoad);
        game.Press("Window_EndlessChoose Part_ItemEndlessChoose#0 BtnEnter");
        game.Press("Window_EndlessRoad BtnChallenge");
        game.Until(() => game.Shows("Window_Battle"));
        game.Command($"cut {game.Uid}");
        // Waits without running frames, for ten seconds at most.
        SpinWait.SpinUntil(() => !GameClient.Instance.IsConnected, 10_000); // each frame until then would take one more answer
        game.Until(() => LobbyGame.Box == "战斗信息异常" && !IsWaiting);
        game.Confirm();
        game.Until(() => UIRootMgr.Instance!.OpenWinList.Count == 0);
        // Assert.Single fails on a second error, so the missing result has to be the sole
        // complaint.
        Assert.Equal("没有收到战斗结果", Assert.Single(game.TakeErrors()));
    }
}
