/*
 * Plays a festival through its window: signing in, trading, and the fight against oneself. The
 * later tests move the server's clock over the start and end of festivals while the player stands
 * in the lobby, in the window or on the festival's map, and check that what is open follows. Times
 * are passed to TurnTo as a moment and a number of hours from it, which may be negative.
 */
namespace Client.Tests;

public sealed class FestivityTests
{
    /// <summary>
    /// The item that signing in pays out, two on the first day.
    /// </summary>
    const int Riddle = 1203043001;
    static FestivityAccessor Festival => LobbyGame.State.FestivityAccessor;

    [Fact]
    public void A_festival_is_signed_into_traded_at_and_fought_with_oneself()
    {
        using var game = new LobbyGame(hero => LobbyGame.TurnToFestival(hero.Server));
        game.Tap("LobbyUI BtnFesitvity");
        game.Until(() => game.Shows("Window_DailyLogin BtnGetReward"));
        // The list starts at the day that can be claimed. After the claim it moves on to the
        // second day, and the button says that today is done.
        Assert.Equal("第一天", game.Read("Window_DailyLogin Scroller TextDay"));
        game.Tap("Window_DailyLogin BtnGetReward");
        game.Until(() => game.Read("Window_DailyLogin Scroller TextDay") == "第二天");
        Assert.Equal(("已签到", 2), (game.Read("Window_DailyLogin BtnGetReward Text"), LobbyGame.State.GetItemNum(Riddle)));

        // what the festival brings is traded, as often as it allows
        const int shop = 1308070010;
        // SellId and Number of a commodity belong together by position: the price is Number[i]
        // pieces of SellId[i].
        var first = Table<Commodity>.Get(Table<Shop>.Get(shop)!.Commodity[0])!;
        game.Tap("WindowBig_Festivity BtnFestivity1");
        game.Until(() => game.Shows("Window_SearchMap Scroller BtnExchange"));
        Assert.Equal("材料不足", game.Read("Window_SearchMap Scroller BtnExchange Text"));
        foreach (var (thing, number) in first.SellId.Zip(first.Number))
            game.Give($"{thing} {number}");
        // The goods arrive one after another, so the whole price has to be there before the row is
        // looked at again.
        game.Until(() => first.SellId.Zip(first.Number).All(price => LobbyGame.State.GetItemNum(price.First) >= price.Second));
        // Leaving the page and coming back builds the row anew, now with a button that can be
        // used.
        game.Tap("WindowBig_Festivity BtnFestivity0");
        game.Tap("WindowBig_Festivity BtnFestivity1");
        game.Tap("Window_SearchMap Scroller BtnExchange");
        game.Until(() => game.Read("Window_SearchMap Scroller TextLimitNum") == $"活动限量:{first.ActivityNumber - 1}");
        // The price handed out has been paid in full, so the riddles are back at the two from
        // signing in.
        Assert.Equal(2, LobbyGame.State.GetItemNum(Riddle));

        game.Tap("WindowBig_Festivity BtnFestivity3");
        Assert.Equal("95%", game.Read("Window_ChallengeSelf TextSuccessRate"));
        game.Fight("Window_ChallengeSelf BtnChallenge");
        // At 95% the fight can still be lost, so the test accepts both results: a win raises the
        // index, a loss the number of failures, and together they make one. The message and the
        // stage follow from which it was.
        Assert.Equal(1, Festival.ChallengeSelfIndex + Festival.ChallengeSelfFailNum);
        Assert.Equal(
            LobbyDialogue.GetDescStr(Festival.ChallengeSelfIndex == 1 ? "desc_challenge_self_win" : "desc_challenge_self_fail"),
            LobbyGame.Box
        );
        Assert.Equal($"第{Festival.ChallengeSelfIndex + 1}关", game.Read("Window_ChallengeSelf TextIndex"));

        // that it was the last one is no secret after the fight, but before
        game.Confirm();
        game.Tap("Window_ChallengeSelf BtnChallenge");
        // Stops when the battle is decided but its window is still open, the moment at which a
        // late message could give something away.
        game.UntilBattleEnds();
        // Hands the client a message as if from the server, with its default values, which stand
        // for the last stage being passed. The box must stay empty until the battle window is
        // closed.
        game.Tell(new S2C_ChallengeSelf());
        Assert.Equal("", LobbyGame.Box);
        game.Tap("Window_Battle EndTBtn");
        game.Until(() => LobbyGame.Box == LobbyDialogue.GetDescStr("desc_challenge_self_pass"));
    }

    [Fact]
    public void Who_plays_on_from_festival_to_festival_finds_each_one_new()
    {
        // Filled inside the callback, because which festivals are still to come depends on the
        // server's clock.
        Festivity[] next = [];
        using var game = new LobbyGame(hero =>
        {
            next = [.. Table<Festivity>.Rows.Values.Where(festival => festival.StartTime > hero.Server.Now).Take(3)];
            // Sixty hours in is the third day of the festival, and yet the first sign-in reads
            // "第一天": the days count the player's own claims and not the calendar.
            hero.Server.TurnTo(next[0].StartTime, 60);
        });
        game.Press("LobbyUI BtnFesitvity");
        SignIn();
        game.Press("WindowBig_Festivity BtnExit");
        game.TurnTo(next[0].EndTime, 24);
        game.Until(() => !game.Shows("LobbyUI BtnFesitvity"));

        // from the lobby
        game.TurnTo(next[1].StartTime, 1);
        game.Until(() => game.Shows("LobbyUI BtnFesitvity"));
        Assert.Equal(LobbyDialogue.RemoveN(next[1].Name), game.Read("LobbyUI BtnFesitvity Text"));
        game.Press("LobbyUI BtnFesitvity");
        SignIn();

        // and from the last one's window
        game.TurnTo(next[1].EndTime, 24);
        // The window of the ended festival stays open here. Its title must change to the next one
        // by itself.
        game.TurnTo(next[2].StartTime, 1);
        game.Until(() => game.Read("WindowBig_Festivity TextTitle") == next[2].Name);
        SignIn();

        // Claims the first day and waits for the second. Run for three festivals in turn, it also
        // shows that no claim is carried over from the one before.
        void SignIn()
        {
            game.Until(() => game.Shows("Window_DailyLogin BtnGetReward"));
            Assert.Equal("第一天", game.Read("Window_DailyLogin Scroller TextDay"));
            game.Press("Window_DailyLogin BtnGetReward");
            game.Until(() => game.Read("Window_DailyLogin Scroller TextDay") == "第二天");
        }
    }

    [Fact]
    public void Who_still_looks_at_a_festival_when_it_ends_can_go_on_looking()
    {
        using var game = new LobbyGame(hero => LobbyGame.TurnToFestival(hero.Server));
        game.Tap("LobbyUI BtnFesitvity");
        // One day before the end the fights are closed already, while the shop still trades.
        game.TurnTo(Festival.FestivityEndTime, -24); // the last days are for trading alone
        game.Press("WindowBig_Festivity BtnFestivity3");
        game.Until(() => game.Read("Window_ChallengeSelf BtnChallenge Text") == "已结束");
        game.Press("WindowBig_Festivity BtnFestivity1");
        game.Until(() => game.Shows("Window_SearchMap Scroller BtnExchange"));
        game.TurnTo(Festival.FestivityEndTime, 24);
        game.Until(() => Festival.FestivityId == 0);
        // The shop's page stays open after the end, and its button tells why nothing can be
        // bought.
        game.Until(() => game.Read("Window_SearchMap Scroller BtnExchange Text") == "活动结束");
        game.Press("WindowBig_Festivity BtnFestivity0");
        // Changing to another page is refused with a message, and the page that was open stays in
        // view.
        Assert.Equal("活动已结束", LobbyGame.Box);
        Assert.True(game.Shows("Window_SearchMap Scroller BtnExchange"));
    }

    [Fact]
    public void Who_is_on_the_festivals_road_when_it_ends_reads_so()
    {
        using var game = new LobbyGame(hero =>
        {
            // The festival's map opens at this level, so the hero must have it before the button
            // to enter is pressed.
            hero.Level = GameConstUtils.module_res_map;
            LobbyGame.TurnToFestival(hero.Server);
        });
        game.Tap("LobbyUI BtnFesitvity");
        game.Press("WindowBig_Festivity BtnFestivity1");
        game.Press("Window_SearchMap BtnEnterMap");
        game.Until(() => game.Shows("Window_ResourceMap TBtnMove") && !game.Shows("Window_LoadBar"));
        // The festival ends while the player stands on the map, which stays open. The next step is
        // what tells the player so.
        game.TurnTo(Festival.FestivityEndTime, 24);
        game.Tap("Window_ResourceMap TBtnMove");
        Assert.Equal("活动已结束", LobbyGame.Box);
        game.Confirm();
        // After the message is closed the button to move is dead, so the same step cannot be tried
        // again.
        Assert.False(game.Host.Find("Window_ResourceMap TBtnMove").Get<TextButton>()!.Reacts);
    }
}
