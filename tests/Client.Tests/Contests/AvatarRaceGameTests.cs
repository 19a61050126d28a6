/*
 * Plays two editions of the avatar race through the windows of the client, with a server that the
 * test can lead to any stage. The steps build on each other: the avatar cut in the develop stage
 * fights for points, the points lead into the knockout rounds, and the win brings title, rewards
 * and a place on the wall. After each change on the server the test waits until the client's state
 * or window shows it, because the news arrives some time later. Next and Cut hold the steps that
 * occur repeatedly.
 */
using LocalServer;

namespace Client.Tests;

/// <summary>The avatar race, from the lobby's button to the wall of champions.</summary>
public sealed class AvatarRaceGameTests
{
    const Window_DailyActivity.ActivityItem Avatars = Window_DailyActivity.ActivityItem.Avatar;
    /// <summary>
    /// Key of the title that the player must hold once the race is won.
    /// </summary>
    const int Title = 1401010005;
    /// <summary>
    /// Looked up anew at each use, so no accessor is kept over a change of state.
    /// </summary>
    static AvatarAccessor Avatar => LobbyGame.State.AvatarAccessor;
    static AvatarDevelopAccessor Develop => LobbyGame.State.AvatarDevelopAccessor;

    [Fact]
    public void An_avatar_is_cut_replaced_and_becomes_champion()
    {
        using var game = new LobbyGame(hero => hero.BecomeChampion());
        // The clock belongs to the server and is read within Server.Do. The later turns of time
        // count their hours from this beginning.
        var opens = game.Server.Do(() => game.Server.Clock(Contest.Avatar).EditionOf(1).Begins);
        game.TurnTo(opens, 9);
        game.Enter(Avatars);

        // ---- nine trials; without an older one the avatar is kept at once
        game.Tap("Window_AvatarStageOne BtnDetailedInfo");
        Assert.Equal("尚无已培养完成的化身", LobbyGame.Box);
        game.Confirm();
        Assert.Equal("开始培养", game.Read("Window_AvatarStageOne BtnBegin Text"));
        Cut();
        Assert.Equal("完成培养", LobbyGame.Box);
        game.Confirm();
        Assert.Equal("再次培养", game.Read("Window_AvatarStageOne BtnBegin Text"));
        // Nine trials leave the avatar with six spells and three pets.
        Assert.Equal((6, 3), (Avatar.AvatarData.SpellList.Count, Avatar.AvatarData.PetList.Count));
        Assert.Equal("剩余次数：2", game.Read("Window_AvatarStageOne TextRemainNum"));
        // 33 is 24 hours after the 9 from above, so a midnight lies between them and the tries go
        // from 2 back to 3.
        game.TurnTo(opens, 33); // whoever waits for midnight has new tries
        game.Until(() => game.Read("Window_AvatarStageOne TextRemainNum") == "剩余次数：3");

        // ---- in the next edition the new one takes the place of the old one
        var first = Avatar.DevelopStartTime;
        game.Leave("Window_AvatarStageOne"); // an open window would follow through all stages
        game.Server.LeadTo(Contest.Avatar, (int)AvatarRaceStage.Develop, edition: 2);
        // The server is already in edition 2, but the client hears of it by message; going on
        // earlier could open the window with the data of edition 1.
        game.Until(() => Avatar.DevelopStartTime != first);
        game.Enter(Avatars);
        game.Tap("Window_AvatarStageOne BtnBegin"); // not this sheet: the next one
        // A cut that was begun and then given up costs a try, which is why 2 are left before the
        // real one starts.
        game.Press("Panel_Challenge BtnReset");
        game.Confirm();
        game.Until(() =>
            game.Shows("Window_AvatarStageOne TextRemainNum") && game.Read("Window_AvatarStageOne TextRemainNum") == "剩余次数：2"
        );
        Cut();
        game.Until(() => game.Shows("Panel_Replace BtnReplace"));
        // Kept before the tap, since afterwards the finished cut is closed and its step is back at
        // 0.
        var made = Develop.DevelopAvatarData;
        game.Tap("Panel_Replace BtnReplace");
        game.Until(() => Develop.CurStep == 0);
        Assert.Equal(made.SpellList, Avatar.AvatarData.SpellList);

        // ---- points: with such an avatar each drawn opponent is beaten
        game.Command($"avatar {game.Uid} 100");
        Next(AvatarRaceStage.DevelopEnd);
        game.Leave("Window_AvatarStageOne");
        game.Enter(Avatars);
        // Between cutting and the points there is nothing to do, so the same button leads to the
        // details of the avatar.
        Assert.True(game.Shows("Window_AvatarDetial Panel_Detial"));
        Next(AvatarRaceStage.RacePoint);
        game.Leave("Window_AvatarDetial");
        game.Enter(Avatars);
        Assert.Equal("排行：未入榜", game.Read("Window_AvatarRacePoint TextPointRank"));
        var enemy = game.Read("Window_AvatarRacePoint TextName");
        game.Fight("Window_AvatarRacePoint BtnChallenge");
        // One win brings 3 points and uses one try.
        Assert.Equal(
            ("积分：3", "剩余次数：9"),
            (game.Read("Window_AvatarRacePoint TextPoints"), game.Read("Window_AvatarRacePoint TextChangeNum"))
        );
        Assert.NotEqual(enemy, game.Read("Window_AvatarRacePoint TextName"));
        // ChallengeNum includes the fight above, so the loop plays only the rest.
        while (Avatar.ChallengeNum < GameConstUtils.num_challenge_max_avatar_race_point)
            game.Fight("Window_AvatarRacePoint BtnChallenge");

        // ---- a grade each evening; the open window follows
        Next(AvatarRaceStage.RaceMatch);
        game.Leave("Window_AvatarRacePoint");
        game.Enter(Avatars);
        Assert.Equal(
            ("128强赛", "当前成绩：128强"),
            (game.Read("Window_AvatarRaceMatch TextTitle"), game.Read("Window_AvatarRaceMatch TextMyRank"))
        );
        game.Command("next avatar");
        game.Until(() => game.Read("Window_AvatarRaceMatch TextTitle") == "64强赛");
        Assert.Equal("剩余时间：等待分组", game.Read("Window_AvatarRaceMatch TextMyRoundTime"));
        game.TurnTo(game.Server.Now, 4); // at midnight the pairs are drawn
        game.Until(() => game.Read("Window_AvatarRaceMatch TextMyRoundTime") != "剩余时间：等待分组");
        // Three steps lead from the last 64 over 32 and 16 to the last eight.
        game.Command("next avatar 3");

        // ---- the last eight light up round by round
        game.Until(() => game.Shows("Window_AvatarRaceEight") && !game.Shows("Window_AvatarRaceMatch"));
        for (var round = 0; round < GameConstUtils.max_round_avatar_eight; round++)
        {
            // Each round adds one mark, so before round 0 there are none. Waiting for the exact
            // number keeps the commands from running ahead of the window.
            game.Until(() => Enumerable.Range(0, 8).Count(place => game.Shows($"Part_ItemRaceEnd{place} MarkBreakOut")) == round);
            game.Command("next avatar");
        }
        game.Until(() => game.Shows("Window_AvatarRaceEight TextChampionName"));
        // The label has more text in front of the name, so only its end is compared.
        Assert.EndsWith("沈听松", game.Read("Window_AvatarRaceEight TextChampionName"));
        game.Tap("Window_AvatarRaceEight BtnInquire");
        game.Until(() => game.Shows("Panel_BattlePlayBack Part_RacePlayBack#2 BtnPlay"));
        game.Tap("Panel_BattlePlayBack BtnPre"); // two of the others, perhaps
        game.Until(() => game.Shows("Panel_BattlePlayBack Part_RacePlayBack#0 BtnPlay"));
        game.Fight("Panel_BattlePlayBack Part_RacePlayBack#0 BtnPlay");
        game.Host.TapAt(new(0, 900)); // beside the sheet

        // ---- rewards, and the wall
        Next(AvatarRaceStage.RaceMatchEnd);
        game.Leave("Window_AvatarRaceEight");
        game.Enter(Avatars);
        Assert.True(LobbyGame.State.PlayerData.GetTilteExist(Title));
        Assert.Equal("我的成绩：冠军", game.Read("Window_AvatarRaceReward TextMyGrade"));
        for (var reward = 0; reward < 4; reward++)
        {
            game.Tap($"Window_AvatarRaceReward Part_ItemAvatarRaceReward{reward} BtnGetAward");
            // Waits for both the state and the button's text, so that a reward that is booked but
            // still looks open does not pass.
            game.Until(() =>
                Avatar.IsGotReward(reward)
                && game.Read($"Window_AvatarRaceReward Part_ItemAvatarRaceReward{reward} BtnGetAward Text") == "已领取"
            );
        }
        // The sum must match exactly: the hero may not have received diamonds from any step before
        // this one.
        Assert.Equal(GameConstUtils.arry_avatar_race_reward.Sum(), LobbyGame.State.PlayerData.Diamond);
        game.Tap("Window_AvatarRaceReward BtnEnterChampionWall");
        game.Until(() => game.Shows("Window_AvatarChampionWall Part_ItemRaceChampion#1"));
        // The newest edition stands first, and the champion of the first one, awaited above as #1,
        // comes after it.
        Assert.Equal(
            ("第2届冠军", "沈听松"),
            (
                game.Read("Window_AvatarChampionWall Part_ItemRaceChampion#0 TextSession"),
                game.Read("Window_AvatarChampionWall Part_ItemRaceChampion#0 TextName")
            )
        );
        game.Tap("Window_AvatarChampionWall BtnCurrentChampion");
        game.Tap("Window_AvatarChampionWall SpellRoot Part_PlayerInfoBtn#4 BgBtn");

        // Leads the server to the stage and waits until the client has it too. Without the wait
        // the next Enter could still open the window of the stage before.
        void Next(AvatarRaceStage stage)
        {
            game.Server.LeadTo(Contest.Avatar, (int)stage);
            game.Until(() => Avatar.RaceStage == stage);
        }
        // Needs the window of the first stage to be open. Each of the nine steps is a fight
        // followed by two choices in the same panel.
        void Cut()
        {
            game.Press("Window_AvatarStageOne BtnBegin");
            for (var step = 1; step <= 9; step++)
            {
                // Step and button are both awaited, as the button of the step before may still be
                // there when the number changes.
                game.Until(() => Develop.CurStep == step && game.Shows("Panel_Challenge BtnChallenge"));
                game.Fight("Panel_Challenge BtnChallenge");
                game.Until(() => game.Shows("Panel_ChoiceReward Part_choiceReward#0 BtnAffirm"));
                // Opens the description of the first reward and closes it again, which must not
                // choose anything; the second one is then taken.
                game.Tap("Panel_ChoiceReward Part_choiceReward#0 BgBtn");
                game.Tap("InfoDesc BtnMask");
                game.Tap("Panel_ChoiceReward Part_choiceReward#1 BtnAffirm");
                // The first choice turns the panel to the attributes instead of closing it.
                Assert.Equal("可选属性", game.Read("Panel_ChoiceReward TextTile"));
                game.Tap("Panel_ChoiceReward Part_choiceReward#2 BtnAffirm");
                // If the panel were still open, the next step could take it for its own.
                game.Until(() => !game.Shows("Panel_ChoiceReward"));
            }
        }
    }
}
