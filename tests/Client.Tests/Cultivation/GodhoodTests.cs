/*
 * Tests how positions among the gods are won, lost and made known. GodhoodTests plays it through
 * the client's windows: a first easy position, a special one paid for in jade, and one far too
 * strong. GodhoodSeatTests works with raw lines on the server and looks at the seats themselves,
 * where one player can push out another. Several tests move the clock 90 days on, by when others
 * sit in the seats. A loss during absence is checked by what the player is told at the next login.
 */
namespace Client.Tests;

public sealed class GodhoodTests
{
    const string Gods = "Window_Godhood ";
    const string Order = "Window_GodhoodSpell ";
    const string Seats = "Window_GodhoodChallenge ";
    /// <summary>
    /// The ids of this and the next position are those called First and Special in the seat tests.
    /// </summary>
    const int Threshold = 1406010001;
    const int Umbrella = 1406010003;
    const int High = 1406050001;

    [Fact]
    public void Six_spells_win_a_position_and_whoever_loses_sees_only_that()
    {
        using var game = new LobbyGame(hero =>
        {
            hero.Server.Command($"level {hero.Uid} 240"); // strong enough for the lowest seats
            hero.Server.TurnToNoon(days: 90); // by then others sit in the seats
        });
        game.Give("jade 1000");
        game.Press("LobbySceneMainUIMgr BtnCave");
        game.Press("WindowBig_CaveChoose BtnGodhood");
        // Without a prepared order of spells the challenge ends in a box, and it costs no attempt,
        // as the count of 4 further down shows.
        game.Press(Gods + "RootItem 0 BtnChallenge");
        Assert.Equal("请先完成挑战配置后挑战神位", LobbyGame.Box);
        game.Confirm();
        game.Press(Gods + "BtnPrepare");
        game.Press(Order + "BtnPrepare");
        // Six spells fill the order; only then is it confirmed and the window closed.
        for (var i = 0; i < 6; i++)
            game.Tap($"{Order}RootWaitSelectItem Part_BattleSpellSelect#{i} BtnBg");
        game.Press(Order + "BtnOk");
        game.Confirm();
        game.Until(() => !game.Shows(Order + "BtnOk"));

        game.Press(Gods + "RootItem 0 BtnChallenge");
        game.Fight("Window_MessageBox BtnOk");
        game.Until(() => game.Logged.Contains("挑战成功，获得神位：门槛神"));
        Assert.Equal(Threshold, LobbyGame.State.PlayerData.Godhood);
        Assert.Equal("当前神位：门槛神", game.Read(Gods + "TextMyGodhood"));
        // Five a day, less the one fight just won.
        Assert.Equal("剩余挑战次数：4", game.Read(Gods + "TextChallengeNum"));
        game.Server.TurnToNoon(days: 1); // the next day has its own
        game.Until(() => game.Read(Gods + "TextChallengeNum") == "剩余挑战次数：5");

        // a special position: the guardian first, then whoever sits there
        game.Press(Gods + "RootItem 0 BtnChallenge");
        // The same button now opens a window of seats, since the position next in line is a
        // special one.
        game.Until(() => game.Shows(Seats + "RootItem 2 BtnBattle"));
        Assert.DoesNotContain("获取失败", game.Read(Seats + "RootItem 0 TextLevel"));
        game.Press(Seats + "RootItem 0 BtnBattle");
        // Two boxes follow each other: this answers the first, and the second names the price.
        game.Confirm();
        Assert.Equal($"是否花费{GameConstUtils.num_diamond_challenge_god}仙玉挑战神位?", LobbyGame.Box);
        game.Fight("Window_MessageBox BtnOk");
        // The sheet stays open over more than one fight, so the button counts only when it no
        // longer says that fighting goes on.
        game.Until(() => game.Shows("Window_BattleAnimation BtnEnter") && game.Read("Window_BattleAnimation BtnEnter Text") != "进行中");
        game.Press("Window_BattleAnimation BtnEnter");
        // Either outcome is accepted, because whoever sits there may be stronger; the message only
        // has to agree with the position held.
        game.Until(() => game.Logged.Contains(LobbyGame.State.PlayerData.Godhood == Umbrella ? "挑战成功，获得神位：伞下神" : "挑战失败"));
        // The jade is spent whether the fight was won or lost.
        Assert.Equal(1000 - GameConstUtils.num_diamond_challenge_god, LobbyGame.State.PlayerData.Diamond);

        // far above his strength
        game.Server.Do(() =>
        {
            var hero = game.Hero;
            // The assignment is also the value passed on, so the server's hero and the news to the
            // client can't differ.
            hero.Changed(PlayerAttribute.God, 0, hero.Godhood = High);
        });
        game.Until(() => LobbyGame.State.PlayerData.Godhood == High);
        game.Press(Gods + "RootItem 2 BtnChallenge");
        game.Fight("Window_MessageBox BtnOk");
        // The end of the log is compared, as an earlier lost fight may have left the same words
        // further up.
        game.Until(() => game.Logged.EndsWith("挑战失败"));
        // A lost challenge leaves the old position untouched.
        Assert.Equal(High, LobbyGame.State.PlayerData.Godhood);
        game.Press(Gods + "BtnExit");
        game.Press("WindowBig_CaveChoose BtnExit");
        Assert.Contains(God.GetGodhoodName(High), game.Read("LobbySceneMainUIMgr TextGodhood"));
    }

    [Fact]
    public void A_seat_lost_at_night_is_told_in_the_morning()
    {
        using var game = new LobbyGame(hero =>
        {
            (hero.Level, hero.Godhood) = (GameConstUtils.module_godhood, Umbrella);
            // Both the position and the passing days come before the login, so the loss happens
            // while nobody is there.
            hero.Server.TurnToNoon(days: 90);
        });
        game.Until(() => game.Logged.Contains("你的神位已跌至：门槛神"));
    }
}

public sealed class GodhoodSeatTests : ServerBench
{
    const int First = 1406010001;
    const int Special = 1406010003;

    [Fact]
    public void Somebody_knocks_at_night_until_the_seat_is_lost()
    {
        var player = RawPlayer.New(Server);
        // The player leaves before the position is given and the days pass, so the news can only
        // come at the return.
        player.Dispose();
        var hero = Server.Find(player.Uid)!;
        Server.Do(() => (hero.Level, hero.Godhood) = (GameConstUtils.module_godhood, Special));
        Server.TurnToNoon(days: 90);
        using var back = player.Again(Server);
        Assert.Equal(First, hero.Godhood);
        // The pattern asks for exactly two values, the second being the position she has fallen
        // to.
        Assert.Contains(back.All<S2C_SnapshotPlayerAttribute>(), told => told is { Type: PlayerAttribute.God, Attributes: [1, First] });
    }

    /// <summary>Somebody who wins any seat.</summary>
    RawPlayer Challenger()
    {
        // Level, jade and six spells are all prepared here, so that a challenge is not turned down
        // for lack of one of them.
        var player = RawPlayer.New(Server);
        Server.Do(() =>
        {
            var hero = Server.Find(player.Uid)!;
            hero.BecomeChampion(GameConstUtils.module_godhood);
            hero.Gain(GamePlayer.WealthType.Diamond, 10_000);
        });
        player.Ask<S2C_SavePlayerCopyData>(new C2S_SavePlayerCopyData { SpellArray = [.. Enumerable.Repeat(NoSpell.Blow, 6)] });
        return player;
    }

    void Win(RawPlayer player, int seat)
    {
        // The position is set back to First before each challenge, so Special is again one to be
        // won, even for a player who already holds a seat there. The answer is awaited but not
        // judged here; the tests look at the seats or the news.
        Server.Do(() => Server.Find(player.Uid)!.Godhood = First);
        player.Ask<S2C_ChallengeGodhood>(new C2S_ChallengeGodhood { GodIdx = Special, Pos = seat });
    }

    [Fact]
    public void Whoever_wins_another_seat_leaves_the_one_from_before()
    {
        using var player = Challenger();
        Win(player, 0);
        Win(player, 1);
        var told = player.Got<S2C_SnapshotGodhoodNums>().NumDic;
        var seats = player.Pull<S2C_SnapshotGodhoodPlayers>(PullInfoType.GodhoodPlayerList, Special).players;
        // Three seats belong to this position, and after winning 0 and then 1 the player may be
        // found only in the second.
        Assert.Equal([false, true, false], seats.Select(who => who.uid == player.Uid));
        // A negative uid marks a seat nobody holds, and the number told must leave those out.
        Assert.Equal(seats.Count(who => who.uid >= 0), told[Special]);
    }

    [Fact]
    public void Whose_seat_another_player_has_taken_hears_of_it_at_the_return()
    {
        var away = Challenger();
        Win(away, 0);
        away.Dispose();
        // Both players are prepared alike by Challenger, so this is what makes the absent one
        // weaker and lets the second win the seat.
        Server.Do(() => Server.Find(away.Uid)!.Eaten.Clear());
        using var player = Challenger();
        Win(player, 0);
        using var back = away.Again(Server);
        // She has dropped to First and not to nothing, and hears it without asking.
        Assert.Contains(back.All<S2C_SnapshotPlayerAttribute>(), told => told is { Type: PlayerAttribute.God, Attributes: [1, First] });
    }
}
