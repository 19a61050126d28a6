/*
 * Plays the lobby from the login on: its log and tips, its badges, the chat and the guide that
 * leads a new player. The hero's level and finished guide steps are set before the login, since
 * they decide what is open and what the guide offers first. After that the tests tap controls,
 * send commands or turn the server's clock, and wait until the client shows the result. Guide
 * steps are kept as bits on both sides, so several tests compare the client's view with the
 * server's.
 */
using Engine;

namespace Client.Tests;

public sealed class LobbyTests
{
    static UIRootMgr Root => UIRootMgr.Instance!;

    /// <summary>Steps of the guide that are done.</summary>
    static long AllBut(params GuideTo[] steps) => ~steps.Aggregate(0L, (bits, step) => bits | 1L << (int)step);

    /// <summary>The guide explains a message box, and would lead to the cave next.</summary>
    static LobbyGame WithFullExperience()
    {
        var game = new LobbyGame(hero => (hero.Level, hero.GuideSteps) = (10, AllBut(GuideTo.FullExperience, GuideTo.Cave)));
        game.Host.Frames(5); // the lobby has nothing to lead to yet
        game.Give("exp 100000");
        game.UntilGuided(GuideTo.FullExperience);
        return game;
    }

    [Fact]
    public void The_lobby_shows_who_one_is_and_tells_of_every_gain()
    {
        using var game = new LobbyGame();
        Assert.Equal("无名", game.Read("LobbyUI NameText"));
        Assert.Equal("散修", game.Read("LobbyUI TextSect"));

        game.Give("gold 520");
        // The text is checked together with the amount, because the amount alone could be there
        // before the label is redrawn.
        game.Until(() =>
            game.Read("LobbyTop TextGold") == TUtility.GetLargerNumStr(LobbyGame.State.PlayerData.Gold)
            && LobbyGame.State.PlayerData.Gold >= 520
        );

        var lobby = LobbySceneMainUIMgr.Instance!;
        lobby.ShowDropInfo(
            [GoodsDrop.CreateWealth(GamePlayer.WealthType.Gold, 520), new(Table<Item>.Rows.Keys.First(), 3, Loot.LootType.Item)],
            "你领取了邮件"
        );
        Assert.Contains("【系统】你领取了邮件", game.Logged);
        Assert.Contains("【奖励】获得 灵石×520", game.Logged);
        game.Until(() => game.Shows("Window_UpTips TipsText") && game.Read("Window_UpTips TipsText") == "获得 灵石×520");

        // Written into the client's state alone, so that the next gain meets a full purse.
        LobbyGame.State.PlayerData.Gold = GameConstUtils.max_gold;
        lobby.ShowAddWealth(GamePlayer.WealthType.Gold, 1, "");
        // The notice must be the last line of the log, with no line for the gain after it.
        Assert.EndsWith("【系统】灵石已满,无法继续获得", game.Logged);
    }

    [Fact]
    public void Gains_while_away_are_told_once_and_without_what_had_no_room()
    {
        using var game = new LobbyGame();
        var state = LobbyGame.State;
        state.ExerciseAccessor.ExpOffLine = 1240;
        state.ExerciseAccessor.PotentialOffLine = 860;
        state.TravelAccessor.ExpOffLine = 5;
        state.TravelAccessor.GoldOffLine = 30;
        // Potential is at its limit, so the 860 gained must be left out and replaced by the notice
        // that it is full.
        state.PlayerData.Potential = GameConstUtils.max_potential;

        LobbySceneMainUIMgr.Instance!.ShowOffLineMsg(0);
        var told = game.Logged;
        Assert.Contains("潜能已满，无法继续获取", told);
        // The character < begins the closing tag of the line, so this also proves that nothing
        // follows the experience.
        Assert.Contains("离线期间打坐获得1240经验<", told);
        Assert.Contains("离线期间游历获得5经验、30灵石<", told);
        // Telling the gains uses them up: a second call adds no line.
        LobbySceneMainUIMgr.Instance!.ShowOffLineMsg(0);
        Assert.Equal(told, game.Logged);
    }

    [Fact]
    public void Who_comes_back_reads_once_what_meditation_has_brought()
    {
        using var game = new LobbyGame(hero =>
        {
            LocalServer.Incomes.Meditate(hero, true);
            // The hero meditates for an hour of server time before the client logs in.
            hero.Server.TurnTo(hero.Server.Now, 1);
        });
        // Splitting gives one piece more than there are matches, so a single piece after the first
        // means that the line was written once.
        Assert.Single(game.Logged.Split("离线期间打坐获得")[1..]);
        var gold = LobbyGame.State.PlayerData.Gold;
        // A later message from the server must not bring the line up again, hence the second
        // count.
        game.Give("gold 5");
        game.Until(() => LobbyGame.State.PlayerData.Gold > gold);
        Assert.Single(game.Logged.Split("离线期间打坐获得")[1..]);

        game.Server.Do(() => LocalServer.Incomes.Meditate(game.Hero, false)); // whoever leaves it running is reminded of it
        game.Until(() => LobbyGame.State.GetCurSitStartTime() == 0);
    }

    [Fact]
    public void A_rise_opens_a_module_and_lights_its_badge()
    {
        using var game = new LobbyGame();
        Assert.True(game.Shows("LimitShop"));
        game.Tap("LobbyUI BtnShop");
        game.Until(() => game.Shows("Window_UpTips TipsText") && game.Read("Window_UpTips TipsText") == "功能尚未解锁");

        var market = GameConstUtils.GetNewModuleUnlockLevel(ModuleType.module_market);
        game.Rise(market);
        Assert.False(game.Shows("LimitShop"));
        Assert.True(game.Shows("BtnShop Part_Badge"));
    }

    [Fact]
    public void A_retreat_that_ends_while_one_looks_on_lights_the_cave()
    {
        using var game = new LobbyGame(hero => TribulationTests.Prepare(hero, level: 20, TribulationTests.Pill, TribulationTests.Token));
        game.Confirm(); // there is no more to learn at this level
        GameClient.Instance.Ask<S2C_ZazenStart>(MessageBridge.Instance.C2S_ZazenStart(0), _ => { });
        GameClient.Instance.Ask<S2C_RetreatStart>(MessageBridge.Instance.C2S_RetreatStart(0), _ => { });
        // The badge must be out first, or the wait after the turn of the clock would prove
        // nothing.
        game.Until(() => !game.Shows("LobbyUI BtnCave Part_Badge"));
        game.TurnTo(game.Server.Now, 5);
        game.Until(() => game.Shows("LobbyUI BtnCave Part_Badge"));
    }

    [Fact]
    public void An_insight_lights_the_way_to_where_it_can_be_taken()
    {
        using var game = new LobbyGame(hero => (hero.Level, hero.IsNamed) = (GameConstUtils.module_spell_learn, true));
        // The answer to this message is of no interest here; the test waits for its effect on the
        // player's data instead.
        GameClient.Instance.RegisterNetCodeHandler(NetCode_S.SpellLearn, _ => { });
        GameClient.Instance.SendMessage(MessageBridge.Instance.C2S_SpellLearn());
        game.Until(() => LobbyGame.State.PlayerData.SpellLearnTime > 0);
        Assert.False(game.Shows("LobbySceneMainUIMgr BtnSect Part_Badge"));
        game.TurnTo(game.Server.Now, 24);
        game.Until(() => game.Shows("LobbySceneMainUIMgr BtnSect Part_Badge")); // also for who only looks on

        game.Press("LobbySceneMainUIMgr BtnWorldChoose");
        game.Until(() => game.Shows("WindowBig_WorldChoose TBtnFairyMap"));
        Assert.False(game.Shows("WindowBig_WorldChoose TBtnFairyMap Part_Badge")); // still closed
        game.Press("WindowBig_WorldChoose BtnExit");
        game.Press("LobbySceneMainUIMgr BtnSect");
        game.Until(() => game.Shows("WindowBig_Sect BtnZhongLi Part_Badge"));
    }

    [Fact]
    public void A_press_that_the_guide_leads_to_is_saved_before_it_counts_and_is_not_asked_for_again()
    {
        using var game = new LobbyGame(hero => hero.GuideSteps = AllBut(GuideTo.World));
        game.Until(() => game.Shows("Window_Guide TextGuide"));
        Assert.Equal(GuideStep.GetDesc(GuideTo.World), game.Read("Window_Guide TextGuide"));
        Assert.Throws<InvalidOperationException>(() => game.Tap("LobbyUI BtnCave")); // the mask lies over everything else

        game.Tap("LobbyUI BtnWorldChoose");
        game.Until(() => game.Shows("WindowBig_WorldChoose"));
        Assert.False(Window_Guide.IsGuiding);
        Assert.True(Window_Guide.IsStepFinished(GuideTo.World));
        // With the one open step finished, each bit is set and the mask reads -1 as a signed
        // number. It is read on the server, which proves that the step was saved there and not
        // merely in the client.
        game.Server.Do(() => Assert.Equal(-1, game.Hero.GuideSteps));

        // the control is as it was
        Root.CloseAllOpenWin();
        // The guide gets some frames in which it could start again; without them the next check
        // would pass too early.
        game.Host.Frames(5);
        Assert.False(Window_Guide.IsGuiding);
        game.Tap("LobbyUI BtnWorldChoose");
        game.Until(() => game.Shows("WindowBig_WorldChoose"));
    }

    [Fact]
    public void A_step_ends_unfinished_when_another_window_takes_the_screen()
    {
        using var game = new LobbyGame(hero => hero.GuideSteps = AllBut(GuideTo.World));
        game.Until(() => game.Shows("Window_Guide TextGuide"));
        Root.CloseAllOpenWin();
        Assert.False(Window_Guide.IsGuiding || Root.TopMasking || Window_Guide.IsStepFinished(GuideTo.World));
        game.Until(() => Window_Guide.IsGuiding); // the lobby offers it again

        // Cave already counts as done and World is on show. The server's mask must still lack
        // World when the callback runs.
        Window_Guide.FinishGuideByOut(GuideTo.Cave, () => game.Server.Do(() => Assert.Equal(AllBut(GuideTo.World), game.Hero.GuideSteps)));
        Assert.True(Window_Guide.IsGuiding); // another step than the one on show is not saved in its place
    }

    [Fact]
    public void A_step_that_one_has_done_alone_does_not_end_the_next_one()
    {
        using var game = new LobbyGame(hero =>
            (hero.Level, hero.GuideSteps) = (GameConstUtils.module_sect - 1, AllBut(GuideTo.Sects, GuideTo.SectChoice))
        );
        game.Rise(GameConstUtils.module_sect);
        game.Tap("LobbyUI BtnSect");
        game.Until(() => Window_Guide.IsStepFinished(GuideTo.Sects) && !Root.IsLoading);
        game.Until(() => game.Shows("Window_Guide TextGuide"));
        // Sects was finished by the player's own tap; SectChoice must still be on show and not be
        // finished along with it.
        Assert.Equal(GuideTo.SectChoice, Window_Guide.Instance!.CurGuideStep);
    }

    [Fact]
    public void Who_leaves_the_sects_without_joining_one_is_pointed_back_to_them_until_she_has()
    {
        using var game = new LobbyGame(hero => (hero.Level, hero.GuideSteps) = (GameConstUtils.module_sect, AllBut(GuideTo.Unfinished)));
        game.UntilGuided(GuideTo.Unfinished);
        // This step lets other controls be tapped, unlike the mask in the test of the World step,
        // and returns once the cave is closed.
        game.Tap("LobbyUI BtnCave"); // nothing else is barred meanwhile
        game.Press("WindowBig_CaveChoose BtnExit");
        game.UntilGuided(GuideTo.Unfinished);
        game.Tap("LobbyUI BtnSect");
        game.Press("Window_SectList Part_ItemSectHang#1 BtnSect");
        game.Press("SectDetailRoot SetSectBtn");
        game.Until(() => LobbyGame.State.PlayerData.MySect != Sect.SectType.None);
        Root.CloseAllOpenWin();
        game.Host.Frames(5);
        // Joining a sect is what ends this step; closing the windows without it would bring the
        // pointer back.
        Assert.False(Window_Guide.IsGuiding);
    }

    [Fact]
    public void A_guided_message_box_still_leads_back_to_the_login_when_the_line_has_ended()
    {
        using var game = WithFullExperience();
        game.Command($"close {game.Uid}");
        // The notice of the lost line takes the place of the text that the guide was explaining,
        // and its button must still work under the guide.
        game.Until(() => LobbyGame.Box == "连接已断开");
        game.Confirm();
        game.Until(() => !game.Shows("LobbySceneMainUIMgr"));
        Assert.Null(LobbySceneMainUIMgr.Instance); // what comes late is not shown in a lobby that has gone
    }

    [Fact]
    public void The_guides_mask_goes_with_the_control_that_it_points_at()
    {
        using var game = WithFullExperience();
        // The box disappears without a press on its button, so the mask loses its target; it has
        // to go too, or the cave could not be reached.
        Root.MessageBox.CloseWindow(); // as a line does that comes back
        game.UntilGuided(GuideTo.Cave);
        game.Tap("LobbyUI BtnCave");
        game.Until(() => game.Shows("WindowBig_CaveChoose"));
    }

    [Fact]
    public void What_one_says_reaches_everybody_and_one_has_to_draw_breath()
    {
        using var game = new LobbyGame();
        game.Tap("BtnChatWorld");
        Assert.Equal($"世界聊天开放境界:{GameConstUtils.module_chat}级", LobbyGame.Box);
        game.Confirm();

        game.Rise(GameConstUtils.module_chat);
        using var other = RawPlayer.New(game.Server);
        game.Tap("BtnChatWorld");
        // The number of free messages depends on the level, so it is read after the rise.
        var free = LobbyGame.State.ChatMsgAccessor.WorldFreeChatCount(LobbyGame.State.PlayerData.Level);
        Assert.Equal($"传音次数：免费{free}次；传音符0个", game.Read("ChatInput TextPlaceholder"));

        game.Tap("ChatInput");
        game.Host.Type("今晚宗门大典，莫要迟到。");
        game.Host.Key("Return");
        game.Until(() => game.Logged.Contains("无名：今晚宗门大典，莫要迟到。"));
        // A second connection receives the message, so it has gone through the server and is not
        // just echoed in the sender's own log.
        other.Wait<S2C_PublicChat>(said => said.ChatMsg.Content == "今晚宗门大典，莫要迟到。");

        // The button's label changes while the player has to wait before speaking again.
        game.Until(() => game.Read("BtnSendChat TextBtnSendChat").StartsWith("传音（"));
        Assert.Equal($"传音次数：免费{free - 1}次；传音符0个", game.Read("ChatInput TextPlaceholder"));
        game.Tap("BtnChatSystem");
        Assert.DoesNotContain("宗门大典", game.Logged);
        game.Tap("BtnChatWorld");
        Assert.Contains("宗门大典", game.Logged);

        // A day later the free messages are back at their full number.
        game.TurnTo(game.Server.Now, 24);
        game.Until(() => game.Read("ChatInput TextPlaceholder").Contains($"免费{free}次"));
    }

    [Fact]
    public void Announcements_run_one_after_the_other_and_are_wholly_drawn()
    {
        using var game = new LobbyGame();
        const string words = "Part_BannerTips TextContent";
        var far = new string('山', 120);
        game.Command($"banner {far}");
        game.Command("banner 近");
        game.Until(() => game.Shows(words));
        var text = game.Host.Find<Text>(words);
        // The text's node is as wide as the text needs, so even 120 characters are not cut off.
        Assert.Equal((far, text.PreferredWidth), (text.Value, text.Node.Width));
        game.Until(() => text.Value == "近");
        game.Until(() => !game.Shows(words));
    }

    [Fact]
    public void Tips_rise_one_after_the_other()
    {
        using var game = new LobbyGame();
        foreach (var tip in new[] { "一", "二", "三" })
            LobbySceneMainUIMgr.Instance!.AppendLobbyTips(tip);
        // Keeps the moment at which each tip was first seen, in order of appearance. TryAdd
        // ignores the later frames in which the same strip is still visible.
        var rises = new OrderedDictionary<string, double>();
        game.Until(() =>
        {
            foreach (var strip in Root.Window_UpTips.Object.Below().Select(o => o.Get<Part_UpTips>()).OfType<Part_UpTips>())
                if (strip.Object.Active)
                    rises.TryAdd(strip.m_Text_Tips.Value, Clock.Seconds);
            return rises.Count == 3;
        });
        Assert.Equal(["一", "二", "三"], rises.Keys);
        // Three tips give two gaps, each measured from one first appearance to the next, so tips
        // that start together or stall would fail.
        Assert.All(rises.Values.Zip(rises.Values.Skip(1), (before, next) => next - before), wait => Assert.InRange(wait, .79, 1));
    }
}
