/*
 * Plays the elite race through the lobby's windows, with the server moved from stage to stage by
 * command. The long test is one chain: the arena won leads to the selection, the group bet on is
 * remembered for its reward, and the championship opens the lesson at the end, so its steps can't
 * be reordered. After a stage change it waits until the client knows the stage, then leaves and
 * enters again to get the matching window. The second test stays inside and checks that the
 * windows change by themselves.
 */
using LocalServer;

namespace Client.Tests;

/// <summary>The elite race, from the lobby's button to the champion's lesson.</summary>
public sealed class EliteRaceGameTests
{
    /// <summary>
    /// Ends in the number sign, so the arena's index and then a control's name follow directly.
    /// </summary>
    const string Arena = "Window_RaceSect Part_ItemRaceRank#";
    const string Lot = "Window_RaceBreakout Part_RacePredReward#";
    static RaceAccessor Race => LobbyGame.State.RaceAccessor;

    [Fact]
    public void A_player_takes_an_arena_and_becomes_champion()
    {
        using var game = new LobbyGame(hero =>
        {
            hero.BecomeChampion(60);
            hero.Money[GamePlayer.WealthType.Diamond] = 1000;
        });
        var opens = game.Server.Do(() => game.Server.Clock(Contest.Elite).EditionOf(1).Begins);
        game.TurnTo(opens, 33); // Tuesday, nine o'clock

        // ---- arenas, which open within the next minute
        game.Enter(Window_DailyActivity.ActivityItem.Race);
        game.TurnTo(opens, 33.1);
        game.Until(() => game.Host.Find<TextButton>($"{Arena}0 BtnState").On);
        // Read before the duel, because the same row carries the player's name afterwards.
        var holder = game.Read($"{Arena}0 TextName");
        game.Tap($"{Arena}0 BtnState");
        game.Until(() => game.Shows("BattleAni TextResult"));
        Assert.Equal(holder, game.Read("BattleAni TextName1"));
        // The button's text changes to 返  回, with two spaces, when the show is over; only then are
        // the scores final.
        game.Until(() => game.Read("BattleAni BtnEnter TextBtnEnter") == "返  回");
        Assert.Equal(("3胜", "0胜"), (game.Read("BattleAni TextScore0"), game.Read("BattleAni TextScore1")));
        game.Tap("BattleAni BtnEnter");
        Assert.Equal("沈听松", game.Read($"{Arena}0 TextName"));
        game.Tap("Window_RaceSect BtnDailyReward");
        game.Until(() => Race.SectDailyRewarded);

        // ---- the selection ends
        game.Command("next elite");
        // The client must have heard of the new stage before the window is entered again, or the
        // old stage's page would open.
        game.Until(() => Race.CurStage == RaceStage.RaceSectEnd);
        game.Leave("WindowBig_Race");
        game.Enter(Window_DailyActivity.ActivityItem.Race);
        Assert.Equal(
            ("沈听松", "首席弟子"),
            (game.Read("Window_RaceResult Part_ItemRaceRank TextName"), game.Read("Window_RaceResult Part_ItemRaceRank TextTitle"))
        );
        Assert.True(LobbyGame.State.PlayerData.GetTilteExist(GameConstUtils.id_race_sect_first_title));

        // ---- groups: the player bets on herself
        game.Command("next elite");
        game.Until(() => Race.CurStage == RaceStage.RaceBreakout);
        game.Leave("WindowBig_Race");
        game.Enter(Window_DailyActivity.ActivityItem.Race);
        // GetPlayerById gives null for groups without the player. First throws if she is in none,
        // which would mean the selection had failed.
        var group = Race.BreakoutGroupDic.Values.First(g => g.GetPlayerById(game.Uid) != null);
        game.Tap($"{Lot}{group.GroupNum} BtnGetAward");
        game.Until(() => game.Host.Find("Window_RaceGuess RootItem").Node.Anchored.Y > -1); // the lots have risen
        // The row's number is her position in the group's player list, so the bet falls on herself
        // whatever the order.
        game.Tap($"Window_RaceGuess Part_ItemRacePointRank#{group.PlayerList.FindIndex(p => p.PlayerUid == game.Uid)} BtnBg");
        game.Tap("Window_RaceGuess BtnGuess");
        game.Confirm();
        game.Until(() => Race.GuessInfoDic.ContainsKey(group.GroupNum) && !game.Shows("Window_RaceGuess"));
        Assert.Equal("未开始", game.Read($"{Lot}{group.GroupNum} TextState"));

        game.Command("next elite"); // the page on show follows by itself
        game.Until(() => game.Host.Find<TextButton>("PanelBreakoutInfo0 BtnInquire").On);
        game.Tap("PanelBreakoutInfo0 BtnInquire");
        // Waiting for row 5 means that at least six battles are listed, though only row 1 is
        // played.
        game.Until(() => game.Shows("Panel_BattlePlayBack Part_RacePlayBack#5 BtnPlay"));
        game.Fight("Panel_BattlePlayBack Part_RacePlayBack#1 BtnPlay");
        game.Host.TapAt(new(0, 900)); // beside the sheet

        game.Server.LeadTo(Contest.Elite, (int)RaceStage.EightRace);
        // The stage and the list of the eight are awaited together, as knowing the stage doesn't
        // yet mean that the players are there.
        game.Until(() => Race.CurStage == RaceStage.EightRace && Race.EightPlayerList.Count == 8);
        Assert.NotNull(Race.GetEightPlayer(game.Uid));
        game.Leave("WindowBig_Race");
        game.Enter(Window_DailyActivity.ActivityItem.Race);
        game.Tap("Window_RaceEight BtnSetSkill");
        // Two sets of spells, for moving first and for moving second, are filled with six each and
        // confirmed one by one; the wait below wants both stored.
        foreach (var button in (string[])["BtnPrepareStart", "BtnPrepareNext"])
        {
            game.Press($"Window_PrepareSpell {button}");
            for (var i = 0; i < 6; i++)
                game.Tap($"Window_PrepareSpell RootWaitSelectItem Part_BattleSpellSelect#{i} BtnBg");
            game.Tap("Window_PrepareSpell TBtnOk");
        }
        game.Until(() => LobbyGame.State.FormatAccessor.PrepareSpellDict.Count == 2 && game.Shows("Window_PrepareSpell TBtnExit"));
        game.Tap("Window_PrepareSpell TBtnExit");

        // ---- champion
        game.Server.LeadTo(Contest.Elite, (int)RaceStage.EightRaceEnd);
        game.Until(() => game.Shows("Window_RaceEight Champion") && game.Read("Window_RaceEight Champion TextName") == "沈听松");
        Assert.True(LobbyGame.State.PlayerData.GetTilteExist(GameConstUtils.id_race_champion_title));
        Assert.False(game.Shows("Window_RaceEight BtnSetSkill")); // nothing is left to prepare for
        // The career is asked for explicitly, and both counts must be exactly one after a single
        // race won.
        LobbyGame.State.Pull(PullInfoType.CareerInfo, 0);
        game.Until(() => LobbyGame.State.CareerAccessor is { RaceCount: 1, RaceChampion: 1 });

        // ---- the guess pays once
        game.Press("WindowBig_Race BtnRace1");
        game.Until(() => game.Shows("Window_RaceResult PanelPrediction"));
        game.Tap("PanelPrediction BtnTabReward");
        // Taken just before the award, so that the bet and earlier rewards don't enter the
        // difference, which must equal the guess reward exactly.
        var jade = LobbyGame.State.PlayerData.Diamond;
        game.Tap($"PanelPrediction Part_RacePredReward#{group.GroupNum} BtnGetAward");
        game.Until(() => LobbyGame.State.PlayerData.Diamond == jade + GameConstUtils.num_breakout_guess_reward);
        game.Until(() => game.Shows($"PanelPrediction Part_RacePredReward#{group.GroupNum} TextState"));
        Assert.Equal("已领取", game.Read($"PanelPrediction Part_RacePredReward#{group.GroupNum} TextState"));
        game.Leave("WindowBig_Race");

        // ---- the champion teaches
        game.Tap("WindowBig_Activity BtnExit");
        game.Tap("LobbyUI BtnCave");
        game.Press("WindowBig_CaveChoose BtnCompensate");
        // The button switches between writing and publishing. The first press begins, the second
        // ends without text and must restore the caption 更 改; the third begins again for the real
        // message.
        game.Press("Window_Compensate BtnChange");
        game.Press("Window_Compensate BtnChange"); // nothing has been written
        Assert.Equal("更 改", game.Read("Window_Compensate BtnChange Text"));
        game.Press("Window_Compensate BtnChange");
        game.Host.Type("磨剑要慢");
        game.Tap("Window_Compensate BtnChange");
        game.Until(() => LobbyGame.Box == "发布成功");
        // The stored message starts with two full-width spaces that weren't typed, so the
        // comparison has to include them.
        Assert.Equal("　　磨剑要慢", LobbyGame.State.CompensateAccessor.RaceChampionMsg);
        game.Confirm();
        game.Press("Window_Compensate BtnGetReward");
        game.Until(() => LobbyGame.State.PlayerData.IsGetCompensateIncome);
    }

    [Fact]
    public void Whoever_waits_at_a_contest_is_taken_to_its_next_stage()
    {
        using var game = new LobbyGame(hero => hero.BecomeKnown(200));
        // The clock is set by the avatar contest's second edition, and each contest is then led to
        // its stage separately.
        game.TurnTo(game.Server.Do(() => game.Server.Clock(Contest.Avatar).EditionOf(2).Begins));
        game.Server.LeadTo(Contest.Elite, (int)RaceStage.RaceSect);
        game.Enter(Window_DailyActivity.ActivityItem.Race);
        game.Until(() => game.Shows("Window_RaceSect"));
        game.Server.LeadTo(Contest.Elite, (int)RaceStage.RaceBreakout);
        game.Until(() => game.Shows("Window_RaceBreakout"));

        // but not away from another tab
        game.Press("WindowBig_Race BtnRace0");
        game.Until(() => game.Shows("Window_RaceResult"));
        game.Server.LeadTo(Contest.Elite, (int)RaceStage.EightRace);
        // Until can't show that something doesn't happen, so 200 frames give an unwanted change of
        // window time to appear before the check.
        game.Host.Frames(200);
        Assert.True(game.Shows("Window_RaceResult"));
        // Back on the race's own tab, the stage that came in the meantime must be shown, not the
        // one left behind.
        game.Press("WindowBig_Race BtnRace1");
        game.Until(() => game.Shows("Window_RaceEight"));
        game.Leave("WindowBig_Race");

        // The avatar contest has to obey the same rule: the open window changes with the stage,
        // without being entered again.
        game.Server.LeadTo(Contest.Avatar, (int)AvatarRaceStage.RacePoint);
        game.Enter(Window_DailyActivity.ActivityItem.Avatar);
        game.Until(() => game.Shows("Window_AvatarRacePoint"));
        game.Server.LeadTo(Contest.Avatar, (int)AvatarRaceStage.RaceMatch);
        game.Until(() => game.Shows("Window_AvatarRaceMatch"));
    }
}
