/*
 * Plays the shop and the windows opened from it through a LobbyGame of its own for each test. A
 * test taps UI parts by path, waits with Until for the server's answer to reach the screen or the
 * player's data, and only then compares. Amounts that depend on the game's tables are read before
 * an action, or taken from GameConstUtils, and set against what is there afterwards. Player is
 * looked up in LobbyGame.State at each use, so it follows the state of the running game.
 */
namespace Client.Tests;

public sealed class StoreTests
{
    static GamePlayer Player => LobbyGame.State.PlayerData;

    [Fact]
    public void One_buys_rests_and_changes_jade_into_gold()
    {
        using var game = new LobbyGame(hero => hero.Level = 20);
        game.Give("jade 500");
        game.Until(() => Player.Diamond == 500);
        game.Tap("LobbyUI BtnShop");
        game.Until(() => game.Shows("Window_Shop RootItem BtnBuy") && !UIRootMgr.Instance!.IsLoading);

        // several at once, up to the day's limit
        var limit = game.Read("Window_Shop RootItem TextLimitNum");
        Assert.StartsWith("限购:", limit);
        game.Tap("Window_Shop RootItem BtnBuy");
        game.Tap("Window_BuyNumChoose BtnAdd");
        Assert.Equal("2", game.Read("Window_BuyNumChoose TextInputNum"));
        game.Tap("Window_BuyNumChoose BtnOk");
        // The first three characters, 限购:, were checked above, so limit[3..] is the bare number.
        // With 限购:5 it gives 5, and after buying two at once the text must read 限购:3.
        game.Until(() => game.Read("Window_Shop RootItem TextLimitNum") == $"限购:{int.Parse(limit[3..]) - 2}");
        Assert.EndsWith("传音符×20", game.Logged); // both in one line
        // The price of the two isn't known here, so what is left after paying becomes the base for
        // the sums below.
        var left = Player.Diamond;
        var nimbus = Player.Nimbus;
        Assert.True(left < 500);

        // a pause is waited for, and pays
        game.Tap("WindowBig_Store TBtnAD");
        game.Until(() => Player.PlayAdsNum == 1 && !UIRootMgr.Instance!.IsLoading);
        Assert.Equal((left + 5, nimbus + 10), (Player.Diamond, Player.Nimbus));
        Assert.Equal($"看广告({GameConstUtils.max_play_ads_num - 1})", game.Read("WindowBig_Store TBtnAD Text"));

        var gold = Player.Gold;
        var price = GameConstUtils.array_exchange_gold[0];
        game.Tap("WindowBig_Store BtnExchangeGold");
        game.Tap("Window_ExchangeGold TBtnOk");
        game.Until(() => Player.ExchangeGoldNum == 1 && !UIRootMgr.Instance!.IsLoading);
        // left was read before the pause paid its 5, so these are added before the price is taken
        // off. The gold is the price times the rate in the row for level 20, which is why the
        // hero's level is set at the start.
        Assert.Equal((left + 5 - price, gold + price * Table<HeroLevelUp>.Get(20)!.GoldExchange), (Player.Diamond, Player.Gold));
    }

    [Fact]
    public void The_exchange_can_be_left_when_the_server_refuses_to_begin_the_day()
    {
        using var game = new LobbyGame();
        Player.NextDailyRefreshTime = 0; // the day is over
        game.Command($"refuse {game.Uid} {ServerStatusCode.LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN}");
        game.Tap("BtnAddGold");
        game.Until(() => LobbyGame.Box != "");
        game.Confirm();
        // The mask behind the window is pressed directly, which must close it although the day
        // could not begin.
        game.Host.Find<Engine.Button>("Window_ExchangeGold MaskBtn").Press();
        Assert.False(game.Shows("Window_ExchangeGold"));
    }

    [Fact]
    public void What_the_day_has_used_up_is_there_again_at_midnight_before_who_waits_for_it()
    {
        using var game = new LobbyGame(hero => hero.Level = 20);
        game.Give("jade 500");
        game.Tap("LobbyUI BtnShop");
        game.Press("Window_Shop RootItem BtnBuy");
        // The three texts remembered in this test (limit, pauses and price) are each read before
        // their use, for they must come back unchanged the next day.
        var limit = game.Read("Window_Shop RootItem TextLimitNum");
        game.Press("Window_BuyNumChoose BtnOk");
        game.Until(() => game.Read("Window_Shop RootItem TextLimitNum") != limit);
        var pauses = game.Read("WindowBig_Store TBtnAD Text");
        game.Tap("WindowBig_Store TBtnAD");
        game.Until(() => game.Read("WindowBig_Store TBtnAD Text") != pauses);
        game.Tap("WindowBig_Store BtnExchangeGold");
        var price = game.Read("Window_ExchangeGold TextDiamondAmount");
        game.Tap("Window_ExchangeGold TBtnOk");
        game.Until(() => game.Read("Window_ExchangeGold TextDiamondAmount") != price);

        game.Server.TurnToNoon(1);
        // Nothing is pressed after the clock has moved, so the open windows must renew their texts
        // by themselves. Each is waited for on its own, which leaves the order of renewal free.
        game.Until(() => game.Read("Window_Shop RootItem TextLimitNum") == limit);
        game.Until(() => game.Read("Window_ExchangeGold TextDiamondAmount") == price);
        game.Until(() => game.Read("WindowBig_Store TBtnAD Text") == pauses);
    }

    [Fact]
    public void The_present_for_a_first_purchase_is_taken_once_and_no_longer_offered()
    {
        using var game = new LobbyGame(hero => (hero.Level, hero.Of<LocalServer.Payments.Purchases>().FirstCharge) = (20, 1));
        game.Press("LobbyUI BtnShop");
        game.Press("WindowBig_Store BtnChargeReward");
        game.Press("Window_ChargeReward BtnEnter");
        game.Until(() => !game.Shows("Window_ChargeReward") && !game.Shows("WindowBig_Store BtnChargeReward"));
        // The button would also be out of sight if the whole shop had closed, so the shop itself
        // must still be there.
        Assert.True(game.Shows("WindowBig_Store"));
    }

    [Fact]
    public void A_card_pays_once_a_day()
    {
        using var game = new LobbyGame(hero => hero.AddCardDays(30));
        game.Tap("LobbyUI BtnVIP");
        Assert.True(game.Shows("Window_VIP BtnGetAward Part_Badge"));
        game.Tap("Window_VIP BtnGetAward");
        // The sum is exact, so it holds only while the hero has no other jade when the card pays.
        game.Until(() => !game.Shows("Window_VIP") && Player.Diamond == GameConstUtils.num_vip_daily_diamond);
        game.Tap("LobbyUI BtnVIP");
        Assert.Equal("已领取", game.Read("Window_VIP BtnGetAward Text"));
    }
}
