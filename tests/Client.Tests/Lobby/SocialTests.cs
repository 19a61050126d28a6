/*
 * Drives the client's windows against a server run by the same test, mostly by tapping named nodes
 * and sometimes by opening a window through Root. What the server holds is changed through hero,
 * game.Server or game.Hero, while writing to State touches the client's own data. Answers come
 * some frames after a tap, so the tests wait with Until for a window, a value or the end of
 * loading before they check anything. The test of the ranking tabs alone needs no game, as it
 * calls a plain mapping.
 */
using LocalServer;
using ConType = Shared.Achievement.ConType;

namespace Client.Tests;

/// <summary>Letters, settings, rankings and achievements, as a player comes to them from the lobby.</summary>
public sealed class SocialTests
{
    /// <summary>
    /// Looked up at each use and not kept, so it follows the instance that is current, as State
    /// does.
    /// </summary>
    static UIRootMgr Root => UIRootMgr.Instance!;
    static PlayerPrefsBridge State => LobbyGame.State;

    [Fact]
    public void A_letter_is_read_and_its_goods_are_taken()
    {
        using var game = new LobbyGame(hero =>
            Mails.Write(hero, "宗门大典赐礼", "今晚宗门大典，莫要迟到。", "", GoodsDrop.CreateWealth(GamePlayer.WealthType.Gold, 520))
        );
        game.Tap("IconHeadBtn");
        game.Tap("WindowBig_Setting BtnMail");
        game.Until(() => game.Shows("MailItemRoot ItemBtn"));
        Assert.Equal("宗门大典赐礼(未读)", game.Read("MailItemRoot TextTitleEvent"));

        game.Tap("MailItemRoot ItemBtn");
        game.Until(() => game.Shows("MailDetailRoot"));
        Assert.Equal(
            ("系统", "灵石×520", "领取并删除"),
            (game.Read("MailDetailRoot TextFrom"), game.Read("MailDetailRoot LootText"), game.Read("MailDetailRoot ReciveMailText"))
        );

        // Put into the client's list only, with a LifeTime one second before the server's now, so
        // the server has nothing to open for it.
        State.MailData.MailList.Add(new() { Name = "去年的信", LifeTime = game.Server.Now - 1000 });
        game.Tap("MailDetailRoot CancelBtn");
        // Cancel leaves the letter in the list but opened. This check would also hold if the
        // letter were gone; the search for it further down relies on its still being there.
        Assert.DoesNotContain(State.MailData.MailList, mail => mail.Name == "宗门大典赐礼" && !mail.IsOpened);
        // The place in MailList is used as the number after #, so the items on screen must stand
        // in the order of that list.
        game.Tap($"MailItemRoot ItemBtn#{State.MailData.MailList.FindIndex(mail => mail.Name == "去年的信")}"); // which the server has thrown away
        game.Confirm();
        Assert.DoesNotContain(State.MailData.MailList, mail => mail.Name == "去年的信");
        game.Tap($"MailItemRoot ItemBtn#{State.MailData.MailList.FindIndex(mail => mail.Name == "宗门大典赐礼")}");
        game.Until(() => game.Shows("MailDetailRoot"));
        game.Tap("MailDetailRoot ReciveMailBtn");
        // Loading has to be over too, because the gold and the shortened list are read right after
        // this.
        game.Until(() => game.Shows("PanelList") && !Root.IsLoading);
        // The whole purse is compared, not the gain, so the hero must start without gold: 0 + 520.
        Assert.Equal(520, State.PlayerData.Gold);
        Assert.DoesNotContain(State.MailData.MailList, mail => mail.Name == "宗门大典赐礼");
    }

    [Fact]
    public void New_letters_that_one_request_has_no_room_for_are_asked_for_at_the_next_look()
    {
        using var game = new LobbyGame();
        // The test holds on to this very list, so the client has to shorten it in place; a new
        // list put in its stead would never be seen here.
        var waiting = State.MailData.NewMailList;
        waiting.AddRange(Enumerable.Range(1, 300));
        Root.Open<Window_Mail>()!.OpenWindow();
        // One request takes at most 255 numbers, so the first look leaves 300 - 255 = 45, and the
        // second look clears those.
        game.Until(() => waiting.Count == 300 - byte.MaxValue);
        Root.Open<Window_Mail>()!.OpenWindow();
        game.Until(() => waiting.Count == 0);
    }

    [Fact]
    public void Older_letters_follow_when_the_newest_have_been_taken()
    {
        const int taken = 12;
        using var game = new LobbyGame(hero =>
        {
            // Twice as many letters as will be taken, so that some are still to come when the
            // first ones are gone.
            for (var i = 0; i < 2 * taken; i++)
                Mails.Write(hero, "旧账", "两文。", "");
        });
        game.Tap("IconHeadBtn");
        game.Tap("WindowBig_Setting BtnMail");
        game.Until(() => game.Shows("MailItemRoot ItemBtn"));
        var all = State.MailData.MailAmount;
        // Makes sure that the client begins with a part of the letters; otherwise the count at the
        // end would prove nothing about later ones.
        Assert.True(State.MailData.MailList.Count < all);
        for (var i = 0; i < taken; i++)
        {
            game.Tap("MailItemRoot ItemBtn");
            game.Until(() => game.Shows("MailDetailRoot"));
            game.Tap("MailDetailRoot ReciveMailBtn");
            // The next round taps the item at the same place, so the letter just taken must have
            // left the list first.
            game.Until(() => game.Shows("PanelList") && !Root.IsLoading);
        }
        // The list must now hold all that is left, older letters included: if MailAmount was 25,
        // 25 - 12 = 13.
        Assert.Equal(all - taken, State.MailData.MailList.Count);
    }

    [Fact]
    public void After_a_restart_letters_that_were_read_are_no_news()
    {
        using var game = new LobbyGame();
        Assert.True(State.HaveMailNoOpened()); // the welcome
        game.Tap("IconHeadBtn");
        game.Tap("WindowBig_Setting BtnMail");
        game.Press("MailItemRoot ItemBtn");
        game.Until(() => game.Shows("MailDetailRoot"));
        game.Restart();
        // State can be asked only once the hero is chosen again, and the answer then depends on
        // the reading having been kept beyond the restart.
        game.ChooseHero();
        Assert.False(State.HaveMailNoOpened());
    }

    [Fact]
    public void The_night_mask_and_the_sound_stay_as_they_were_set()
    {
        using var game = new LobbyGame();
        game.Tap("IconHeadBtn");
        game.Tap("WindowBig_Setting BtnSystem");
        game.Until(() => game.Shows("Window_System"));
        game.Tap("Window_System TBtnNight");
        game.Tap("Window_System BtnAudio");
        Assert.True(Root.IsNight);
        // The fallback of 1 differs from the expected 0, so a sound setting that was never written
        // fails here.
        Assert.Equal((1, 0), (Engine.Prefs.GetInt("IsNight"), Engine.Prefs.GetInt("IsAudio", 1)));
    }

    /// <summary>
    /// A day that has begun counts as a whole one: 1 hour left gives 1 day and 25 hours give 2. A
    /// card that ended an hour ago gives 0, not a negative number.
    /// </summary>
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(1, 1)]
    [InlineData(25, 2)]
    public void A_rebirth_keeps_the_days_that_the_monthly_card_still_has(int hoursLeft, int days)
    {
        // VipTime is a moment in milliseconds on the server's clock, hence 3,600,000 for each
        // hour.
        using var game = new LobbyGame(hero => hero.VipTime = hero.Server.Now + hoursLeft * 3_600_000L);
        Root.Open<Window_System>()!.OpenWindow();
        game.Tap("Window_System BtnReBirth");
        game.Confirm();
        // The days stand in the box that follows the first one, so that one has to be confirmed
        // before.
        game.Until(() => LobbyGame.Box.Contains($"月卡余下的{days}天"));
    }

    [Fact]
    public void A_better_player_can_be_looked_at_from_the_ranking()
    {
        using var game = new LobbyGame();
        State.PlayerData.IsSetName = true;
        game.Rise(20);
        game.Tap("LobbyUI BtnHonor");
        game.Until(() => game.Shows("Window_Achieve"));
        game.Tap("WindowBig_Honor BtnRanking0");
        game.Until(() => game.Shows("Window_Ranking ItemRoot TextName#1"));
        // Remembered before the tap, since the ranking is hidden while the other player's window
        // is open. It is compared there and once more after the return.
        var name = game.Read("Window_Ranking ItemRoot TextName#1");
        game.Tap("Window_Ranking ItemRoot BtnBg#1");
        game.Tap("Window_Ranking BtnRoleInfo");
        game.Until(() => game.Shows("Window_OtherRoleInfo"));
        Assert.Equal(name, game.Read("Window_OtherRoleInfo TextName"));
        Assert.False(game.Shows("Window_Ranking"));

        game.Tap("Window_OtherRoleInfo BtnExit");
        Assert.Equal(name, game.Read("Window_Ranking ItemRoot TextName#1"));

        // a list that was refused can be asked for again
        game.Command($"refuse {game.Uid} {ServerStatusCode.LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN}");
        game.Tap("Window_Ranking BtnTab2");
        // The refusal appears as a box, which is confirmed before the tab is tapped again. The
        // title turns to 灵石 only with the second, granted request.
        game.Until(() => LobbyGame.Box != "");
        game.Confirm();
        game.Tap("Window_Ranking BtnTab2");
        game.Until(() => game.Read("Window_Ranking TextTitle1") == "灵石");
        game.Tap("WindowBig_Honor BtnExit");
        // No node is waited for here; a few frames give the closing window its time before the
        // lobby is tapped.
        game.Host.Frames(3);
        game.Tap("LobbyUI BtnCave"); // the lobby is whole again
    }

    /// <summary>
    /// ReturnRankType is called directly. For Gold the tab decides between Gold0 and Gold1, while
    /// None ends in RankType.Max.
    /// </summary>
    [Theory]
    [
        InlineData(Window_Ranking.RankEnum.Gold, WindowBig_Honor.ChildTab.Ranking0, RankType.Gold0),
        InlineData(Window_Ranking.RankEnum.Gold, WindowBig_Honor.ChildTab.Ranking1, RankType.Gold1)
    ]
    [
        InlineData(Window_Ranking.RankEnum.Child, WindowBig_Honor.ChildTab.Ranking1, RankType.Child),
        InlineData(Window_Ranking.RankEnum.None, WindowBig_Honor.ChildTab.Ranking0, RankType.Max)
    ]
    public void Each_tab_asks_for_its_own_list(Window_Ranking.RankEnum list, WindowBig_Honor.ChildTab tab, RankType asked) =>
        Assert.Equal(asked, Window_Ranking.ReturnRankType(list, tab));

    [Fact]
    public void Achievement_points_are_turned_into_their_reward_once()
    {
        using var game = new LobbyGame();
        State.PlayerData.IsSetName = true;
        game.Rise(120);
        game.Until(() => State.CanGetAchieveReward());
        game.Tap("LobbyUI BtnHonor");
        game.Until(() => game.Shows("Window_Achieve"));
        game.Tap("Window_Achieve BtnAchType#1");
        Assert.EndsWith(")", game.Read("Panel_AchList TextDesc")); // an unfinished one comes first, with its progress

        game.Tap("Window_Achieve BtnGetAward");
        // Read just before the reward is taken. The test asks only that the amount grows, so a
        // change of the reward in the tables does not break it.
        var jade = State.PlayerData.Diamond;
        game.Tap("Window_AchieveReward BtnGet");
        game.Until(() => State.PlayerData.Diamond > jade && !Root.IsLoading);
        Assert.True(game.Shows("Window_AchieveReward GotMark"));
    }

    [Fact]
    public void What_an_achievement_was_for_fits_its_tip_without_getting_smaller()
    {
        using var game = new LobbyGame();
        // Single throws when there is no such node or more than one, so a second TextDesc below
        // the tip would stop the test here.
        var text = Root.Window_UpTips.Object.Below().Single(o => o.Name == "TextDesc").Get<Engine.Text>()!;
        // With shrinking on, a long text could pass by getting smaller; off, the preferred sizes
        // are those of the full letter size.
        text.Shrink = false;
        Assert.All(Table<Achievement>.Rows.Values.SelectMany(row => row.Desc), words =>
        {
            text.Value = words;
            // The lower bound of 1 makes a description that takes no room fail as well.
            Assert.InRange(text.PreferredWidth, 1, text.Node.Width);
            Assert.InRange(text.PreferredHeight, 1, text.Node.Height);
        });
    }

    [Fact]
    public void Achievements_show_what_was_done_since_they_were_first_read()
    {
        using var game = new LobbyGame();
        var isRead = false;
        State.Pull(PullInfoType.Achievement, 0, () => isRead = true);
        // The first reading must be complete before the server counts anything, or the new numbers
        // could arrive with it and not as later changes.
        game.Until(() => isRead);
        game.Server.Do(() =>
        {
            var hero = game.Hero;
            // Max itself is left out. Each kind gets an amount of its own, 3 plus its number (a
            // kind numbered 4 gets 7), so counters that were mixed up would show.
            for (var what = ConType.Level; what < ConType.Max; what++)
                hero.Count(what, 3 + (int)what);
            hero.Count(ConType.ProduceEquipNum, 2, kind: 3);
        });
        var shown = "";
        // The lambda also keeps the text it has just tested, so shown is what the client knew from
        // changes alone, before the second reading.
        game.Until(() => (shown = Counts()).Contains("2,0")); // the two treasures, counted last
        isRead = false;
        State.Pull(PullInfoType.Achievement, 0, () => isRead = true);
        game.Until(() => isRead);
        // A full reading must give the same text as the changes that came one by one.
        Assert.Equal(Counts(), shown);

        static string Counts()
        {
            // One line of text lets single counters and both lists be compared at once, and lets
            // the wait look for a piece of it.
            var a = State.AchievementAccessor;
            return $"{a.ZazenTime} {a.MarketPurchase} {a.VisitPartner} {a.ProduceDrug} {a.GetMine} {a.GetHerb} {a.GetAchievementCount(ConType.ProduceRune)} "
                + $"{a.GetAchievementCount(ConType.ChildDevelopNum)} {string.Join(',', a.FinishPrestigeTask)} {string.Join(',', a.ProduceEquip)}";
        }
    }

    [Fact]
    public void The_players_attributes_are_listed_with_all_that_adds_to_them()
    {
        using var game = new LobbyGame();
        Root.Open<WindowBig_RoleInfo>(CloseUIEvent.CloseAll)!.OpenWindow(WindowBig_RoleInfo.ChildTab.DetailInfo, true);
        var hero = State.GetHeroWithProperties();
        Assert.Equal($"{hero.Hp}", game.Read("Window_RoleDetailInfo HpText"));
        // Hit is kept in hundredths of a percent and shown with one decimal: 1234 becomes 12.3%.
        Assert.Equal($"{hero.Hit / 100f:F1}%", game.Read("Window_RoleDetailInfo HitText"));
        Assert.True(game.Shows("WindowBig_RoleInfo ButtonInventory") && !game.Shows("WindowBig_RoleInfo ButtonHistory"));

        game.Tap("WindowBig_RoleInfo BtnRule");
        Assert.EndsWith("开放", LobbyGame.Box);
        // The rule button answers with a box only, and the page that was open must stay.
        Assert.True(game.Shows("Window_RoleDetailInfo"));
    }
}
