/*
 * Plays whole battles through the client's windows against a server that the tests can command,
 * and checks the texts shown, the callbacks and what is left afterwards. xUnit builds the class
 * anew for each test, so each has its own game, which Dispose ends. A battle starts from a server
 * command, a request by the client or a stored report. The test then waits for a state with Until
 * or UntilBattleEnds, reads the window and closes it with Leave. An end callback is heard only on
 * leaving, so checks on it come after that.
 */
using LocalServer;

namespace Client.Tests;

/// <summary>Battles from the request to the end, as the player sees them.</summary>
public sealed class BattleTests : IDisposable
{
    readonly LobbyGame game = new();

    public void Dispose() => game.Dispose();

    const int Weak = 1201020010;
    const int Equal = 1201020060; // at level 60

    /// <summary>
    /// Ends the battle as the player does, by the button. The time scale is static, so a speed left
    /// over from one battle would carry on into the next.
    /// </summary>
    void Leave()
    {
        game.Tap("Window_Battle EndTBtn");
        Assert.Equal(1, BattleMgr.PLAY_TIME_SCALE);
    }

    [Fact]
    public void Whoever_asks_for_a_battle_hears_once_how_it_ended()
    {
        using var other = RawPlayer.New(game.Server);
        var foe = game.Server.Do(() => game.Server.Find(other.Uid)!);
        List<int> told = [];
        BattleMgr.Instance.EnterPVE(BattleType.My_Auto_Fight, foe.Uid, PVESceneType.RankWithPlayer, 0, told.Add);
        game.UntilBattleEnds();
        Assert.Equal(foe.Name, game.Read("EnemyPart_BattleRole NameText"));
        // Either side may win, so the test reads the outcome and expects the loser's HP to stand
        // at 0.
        var won = game.Read("Window_Battle TextEnd") == "胜";
        Assert.StartsWith("0/", game.Read($"{(won ? "Enemy" : "My")}Part_BattleRole HpScrollTool Text"));
        // The fight is over but the player has not left yet, so the callback must still be silent.
        Assert.Empty(told);
        Leave();
        Assert.Equal([won ? 1 : 0], told);

        game.Command($"battle {game.Uid} {Weak}"); // nobody asked for this one
        game.UntilBattleEnds();
        Leave();
        // Still one entry: the first battle used the callback up, and the second must not reach
        // it.
        Assert.Single(told);
        Assert.False(Window_Battle.IsBattleShowing);
    }

    [Fact]
    public void A_refused_battle_leaves_nothing_for_the_next_one()
    {
        List<int> told = [];
        // The request is answered with a message box instead of a battle. The callback handed over
        // with it has to go as well, or the next battle would report its end there.
        BattleMgr.Instance.EnterPVE(BattleType.My_Auto_Fight, 1, PVESceneType.RankWithPlayer, 0, told.Add);
        game.Until(() => LobbyGame.Box != "");
        game.Confirm();
        game.Command($"battle {game.Uid} {Weak}");
        game.UntilBattleEnds();
        Leave();
        Assert.Empty(told);
    }

    [Fact]
    public void A_battle_that_was_lost_with_the_line_leaves_nothing_for_the_next_one()
    {
        List<int> told = [];
        // Only the callback is set, as if a battle had been asked for and had not come yet.
        BattleMgr.Instance.SetPveEndCallback(told.Add);
        game.Command($"cut {game.Uid}");
        // Both waits are needed. Right after the cut the client may not have noticed it, so
        // waiting only for IsReconnecting to be false could pass at once.
        game.Until(() => UIRootMgr.Instance!.IsReconnecting);
        game.Until(() => !UIRootMgr.Instance!.IsReconnecting);
        game.Command($"battle {game.Uid} {Weak}");
        game.UntilBattleEnds();
        Leave();
        Assert.Empty(told);
    }

    [Fact]
    public void A_report_is_kept_over_a_restart_watched_again_and_thrown_away()
    {
        game.Command($"battle {game.Uid} {Weak}");
        game.UntilBattleEnds();
        var battle = BattleMgr.Instance.CurRecord!.BattleIdx;
        var end = game.Read("Window_Battle TextEnd");
        game.Tap("Window_Battle SaveTBtn");
        Assert.Equal("已保存", game.Read("Window_Battle SaveTBtn Text"));
        Leave();

        game.Restart();
        game.ChooseHero();
        UIRootMgr.Instance!.Open<Window_BattleRecord>()!.OpenWindow();
        Assert.Equal(
            ("1/50", $"无名决战{Table<Hero>.Get(Weak)!.Name}"),
            (game.Read("Window_BattleRecord TextRecordCount"), game.Read("Scroller TextBattleTitle"))
        );
        game.Tap("Scroller BtnDetial");
        game.Tap("RecordDetial BtnPlay");
        game.UntilBattleEnds();
        // The replay from the saved report must be the same battle with the same end, although the
        // client was restarted in between.
        Assert.Equal((battle, end), (BattleMgr.Instance.CurRecord!.BattleIdx, game.Read("Window_Battle TextEnd")));
        Leave();

        game.Tap("Scroller BtnDetial");
        game.Tap("RecordDetial BtnDelete");
        game.Confirm();
        Assert.True(game.Shows("Window_BattleRecord TextNull"));
        Assert.False(BattleSave.IsBattleSaved(battle));

        BattleMgr.Instance.ReplayBattle(battle, false); // the server still has it
        game.UntilBattleEnds();
        Assert.Equal(end, game.Read("Window_Battle TextEnd"));
        Leave();
    }

    [Fact]
    public void Who_watches_two_others_has_neither_won_nor_lost()
    {
        // The match is fought here between two heroes and turned into a report, with the player on
        // neither side. The window therefore shows 毕 in place of 胜 or 败.
        var told = Match.Decided(false, 1, BattleType.My_Auto_Fight, PVESceneType.RaceBreakout, Fighter.Of(Weak), Fighter.Of(Equal));
        BattleMgr.Instance.ReplayBattle(Duels.Report(told));
        game.UntilBattleEnds();
        Assert.Equal("毕", game.Read("Window_Battle TextEnd"));
        Leave();
    }

    [Fact]
    public void A_battle_that_is_skipped_is_told_up_to_its_last_round()
    {
        game.Rise(60);
        game.Command($"battle {game.Uid} {Equal}");
        game.UntilBattleEnds();
        var battle = BattleMgr.Instance.CurRecord!.BattleIdx;
        var last = game.Read("Window_Battle TextRound");
        // Guards the test itself: had the battle ended in round one, the skip below would change
        // nothing that could be seen.
        Assert.NotEqual("第1回合", last);
        Leave();

        BattleMgr.Instance.ReplayBattle(battle, false);
        game.Until(() => game.Shows("Window_Battle") && game.Read("Window_Battle TextRound") == "第1回合");
        BattleMgr.Instance.BattleWindow!.BtnEvt_Skip();
        // Read without waiting, so BtnEvt_Skip must have reached the last round by the time it
        // returns.
        Assert.Equal(last, game.Read("Window_Battle TextRound"));
        Leave();
    }

    [Fact]
    public void A_damaged_report_is_refused()
    {
        var report = SampleBattle.Report();
        // Three kinds of damage: two bytes alone, a report without its last 7 bytes, and one with
        // bytes 40 to 59 cut out, which shifts everything behind them. Each must end in the
        // message box and leave no battle window.
        foreach (
            var damaged in (byte[][])
                [
                    [16, 0],
                    report[..^7],
                    [.. report[..40], .. report[60..]],
                ]
        )
        {
            BattleMgr.Instance.ReplayBattle(damaged);
            Assert.Equal("战斗回放失败,此战斗信息可能已经损坏", LobbyGame.Box);
            game.Confirm();
            Assert.False(Window_Battle.IsBattleShowing);
        }
        game.TakeErrors(); // some damage is found only in the actions
    }

    [Fact]
    public void By_hand_the_next_rounds_follow_the_players_order()
    {
        game.Rise(60);
        game.Command($"battle {game.Uid} {Equal} {BattleType.My_Hand_Fight}");
        game.Until(() => game.Shows("Panel_BattleHand BattleHandOkBtn"));
        // Items 0 to 2 are strikes and 3 to 5 are rests, so the order reads strike, rest, strike,
        // rest, strike, rest.
        int[] order = [0, 3, 1, 4, 2, 5]; // strikes and rests in turn
        for (var i = 0; i < order.Length; i++)
        {
            // With five of six chosen the button must refuse with a tip. The loop then adds the
            // sixth, and the same button goes through.
            if (i == 5) // one is missing
            {
                game.Tap("BattleHandOkBtn");
                Assert.Equal("需要将技能选择完", game.Read("Window_UpTips TipsText"));
                Assert.Equal("", game.Read("Panel_BattleHand TimeText")); // and nobody counts any longer
            }
            game.Tap($"RootWaitSelectItem Part_BattleSpellSelect#{order[i]} BtnBg");
        }
        game.Tap("BattleHandOkBtn");
        game.Until(() => !game.Shows("BattleHandOkBtn"));
        const PVELoggerType Strike = PVELoggerType.DoAttackSpell;
        const PVELoggerType Rest = PVELoggerType.DoIdle;
        // the first strike is being shown already
        Assert.Equal(
            [Rest, Strike, Rest, Strike, Rest],
            from action in BattleMgr.Instance.CurRecord!.ActionList
            where action.Type is Strike or Rest && action.GetValueTryInt(BattleDescType.self) == BattleRecordStr.ChallengerNameId
            select action.Type
        );
    }

    [Fact]
    public void A_battle_whose_end_was_lost_with_the_line_can_be_left()
    {
        // An empty handler takes the report, so the battle plays but the client never learns its
        // result.
        GameClient.Instance.RegisterNetCodeHandler(NetCode_S.BattleReport, _ => { });
        game.Command($"battle {game.Uid} {Weak}");
        game.Until(() => game.Shows("Window_Battle"));
        // Lets the battle run for some frames, so that the line is cut in the middle of it.
        game.Host.Frames(20);
        game.Command($"cut {game.Uid}");
        game.Until(() => LobbyGame.Box == "战斗信息异常");
        game.Confirm();
        Assert.False(Window_Battle.IsBattleShowing);
        Assert.Equal(["没有收到战斗结果"], game.TakeErrors());
    }

    [Fact]
    public void A_battle_by_hand_whose_end_was_lost_with_the_line_can_be_left()
    {
        game.Rise(60);
        game.Command($"battle {game.Uid} {Weak} {BattleType.My_Hand_Fight}");
        game.Until(() => game.Shows("Panel_BattleHand BattleHandOkBtn"));
        // Done only once the panel for choosing is up, because the start of the battle still has
        // to come through. From here on neither log nor report has any effect.
        foreach (var code in new[] { NetCode_S.BattleLog, NetCode_S.BattleReport })
            GameClient.Instance.RegisterNetCodeHandler(code, _ => { });
        for (var i = 0; i < 6; i++)
            game.Tap($"RootWaitSelectItem Part_BattleSpellSelect#{i} BtnBg");
        game.Tap("BattleHandOkBtn");
        game.Command($"cut {game.Uid}");
        game.Until(() => !UIRootMgr.Instance!.IsLoading && !UIRootMgr.Instance.IsReconnecting);
        // The first press got no usable answer. Pressing again once the line is back brings up the
        // box through which the player gets out.
        game.Tap("BattleHandOkBtn");
        game.Until(() => LobbyGame.Box == "战斗信息异常");
        game.Confirm();
        Assert.False(Window_Battle.IsBattleShowing);
        Assert.Equal(["没有收到战斗结果"], game.TakeErrors());
    }

    [Fact]
    public void A_page_that_opens_below_a_battle_does_not_end_it()
    {
        game.Command($"battle {game.Uid} {Weak}");
        game.Until(() => game.Shows("Window_Battle"));
        // Opened with CloseCurrent during a battle, the page must neither close the battle nor get
        // lost: it is there once the player leaves.
        UIRootMgr
            .Instance!.Open<WindowBig_CaveChoose>(CloseUIEvent.CloseCurrent)!
            .OpenWindow(WindowBig_CaveChoose.ChildTab.CaveInfo, false);
        Assert.True(Window_Battle.IsBattleShowing);
        game.UntilBattleEnds();
        Leave();
        Assert.True(game.Shows("Window_CaveInfo"));
    }

    [Fact]
    public void A_series_counts_its_matches()
    {
        game.Rise(60);
        // The last argument asks for three matches. The right-hand number goes from 3 in the first
        // match to 0 at the end of the third.
        game.Command($"battle {game.Uid} {Weak} {BattleType.My_Auto_Battle} 3");
        game.Until(() => game.Shows("Window_Battle TextMatchStart"));
        Assert.Equal(("第一场", "1 : 3"), (game.Read("Window_Battle TextMatchStart"), game.Read("Window_Battle TextMatchRemain")));
        game.UntilBattleEnds();
        Assert.Equal(
            ("第三场", "1 : 0", "胜"),
            (game.Read("Window_Battle TextMatchStart"), game.Read("Window_Battle TextMatchRemain"), game.Read("Window_Battle TextEnd"))
        );
        Leave();

        game.Command($"battle {game.Uid} {Weak} {BattleType.My_Auto_Battle} 3");
        game.Until(() => game.Shows("Window_Battle") && game.Read("Window_Battle TextRound") == "第1回合");
        // One skip passes over the whole series and not just the match being shown, so the texts
        // must equal those of the series watched to its end.
        BattleMgr.Instance.BattleWindow!.BtnEvt_Skip();
        Assert.Equal(
            ("第三场", "1 : 0", "胜"),
            (game.Read("Window_Battle TextMatchStart"), game.Read("Window_Battle TextMatchRemain"), game.Read("Window_Battle TextEnd"))
        );
        Assert.StartsWith("0/", game.Read("EnemyPart_BattleRole HpScrollTool Text"));
        Leave();
    }

    /// <summary>
    /// The scores fit one bit for each round: 3 is 011 in binary, two wins and a lost last round,
    /// and 4 is 100, only the last round won.
    /// </summary>
    [Theory]
    [InlineData(3, "2胜", "1胜", true)] // the last round does not decide
    [InlineData(4, "1胜", "2胜", false)]
    public void A_duel_shown_in_short_is_won_with_two_rounds(int rounds, string left, string right, bool won)
    {
        bool? told = null;
        // Inside this method the name Fighter means this helper and not the type whose Of is used
        // elsewhere in the class.
        BattleAnimationPlayer Fighter(string name) => new() { Name = name };
        UIRootMgr.Instance!.Open<Window_BattleAnimation>()!.OpenWindow(rounds, Fighter("沈砚"), Fighter("黑熊"), w => told = w);
        game.Until(() => game.Read("Window_BattleAnimation BtnEnter Text") == "返  回");
        // The score is on the screen while told is still null, because the callback waits for the
        // button.
        Assert.Equal(
            (left, right, (bool?)null),
            (game.Read("Window_BattleAnimation TextScoreL"), game.Read("Window_BattleAnimation TextScoreR"), told)
        );
        Assert.Equal(won ? "胜" : "败", game.Read("Window_BattleAnimation TextResult"));
        game.Tap("Window_BattleAnimation BtnEnter");
        Assert.Equal(won, told);

        // the contests' own stage says the same
        UIRootMgr
            .Instance!.Open<Window_SimpleBattleAni>()!
            .OpenWindow(
                new() { Enemy = "黑熊", ResultArray = [.. Enumerable.Range(0, 3).Select(round => RaceAccessor.GetResult(rounds, round))] },
                null
            );
        // This window was given one result for each round, taken from the same number by
        // GetResult, and must arrive at the same score.
        game.Until(() => game.Read("Window_SimpleBattleAni TextBtnEnter") == "返  回");
        Assert.Equal(
            (left, right, won ? "胜" : "败"),
            (
                game.Read("Window_SimpleBattleAni TextScore0"),
                game.Read("Window_SimpleBattleAni TextScore1"),
                game.Read("Window_SimpleBattleAni TextResult")
            )
        );
    }
}
