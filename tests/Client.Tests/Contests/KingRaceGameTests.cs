using LocalServer;

namespace Client.Tests;

/// <summary>The contest of the worlds, from the lobby's button to the beaten finalist.</summary>
public sealed class KingRaceGameTests
{
    static KingRaceAccessor Race => LobbyGame.State.KingRaceAccessor;

    [Fact]
    public void A_player_enters_is_graded_and_watches_the_king_being_found()
    {
        using var game = new LobbyGame(hero => hero.BecomeChampion());
        var opens = game.Server.Do(() =>
            game.Server.Clock(Contest.King).EditionOf(game.Server.Clock(Contest.King).Edition.Number + 1).Begins
        );
        To(day: 0);
        game.Until(() => Race.KingRaceStage == KingRaceStage.Entry);
        game.Enter(Window_DailyActivity.ActivityItem.KingRace);

        // ---- spells first
        game.Until(() => game.Shows("Window_KingRaceSpell BtnOk"));
        game.Tap("Window_KingRaceSpell BtnOk");
        Assert.Equal("请先设置完预设技能", LobbyGame.Box);
        game.Confirm();
        for (var i = 0; i < 6; i++)
            game.Tap($"Window_KingRaceSpell RootWaitSelectItem Part_BattleSpellSelect#{i} BtnBg");
        game.Tap("Window_KingRaceSpell BtnOk");
        game.Confirm();
        game.Until(() => !game.Shows("Window_KingRaceSpell") && Race.PropertySession == Race.Session);

        // ---- entry and grading: a challenge is revealed battle by battle
        Challenge("Window_KingRaceEntry", () => Race.EntryRaceInfo);
        game.TurnTo(opens, 15); // past midnight, when every window is told the time anew
        game.Until(() => game.Read("Window_KingRaceEntry TextBattleNum") == "剩余场次：4(4点后增加)");
        game.TurnTo(opens, 19);
        game.Until(() => game.Read("Window_KingRaceEntry TextBattleNum") == "剩余场次：7");
        To(day: 4); // the last of the entry's four refills has come
        var all = GameConstUtils.num_cross_king_entry_challenge_num[^1]; // who fights less may miss the grades
        for (var i = 1; i < all; i++)
            GameClient.Instance.Ask<S2C_KingRaceEntryChallenge>(new C2S_KingRaceEntryChallenge(), _ => { });
        game.Until(() => Race.EntryRaceInfo.ChallengeNum == all);
        To(day: 7);
        game.Until(() => Race.KingRaceStage == KingRaceStage.Grade);
        game.Leave("WindowBig_KingRace");
        game.Enter(Window_DailyActivity.ActivityItem.KingRace);
        Challenge("Window_KingRaceGrade", () => Race.GradeRaceInfo);

        // ---- groups: the one on show stays when a round is fought, which is watched again
        Next(KingRaceStage.Group);
        game.Leave("WindowBig_KingRace");
        game.Enter(Window_DailyActivity.ActivityItem.KingRace);
        var other = Race.GroupRaceMyTeam == 0 ? 1 : 0;
        game.Tap($"Window_KingRaceGroup Part_KingRaceTeam#{other} BtnTeam");
        game.Until(() => Race.GetGroupRacePlayers(other).Count > 0);
        game.Command("next king");
        game.Until(() => Race.GroupRaceRound == 1 && Race.GetGroupRacePlayers(other).Count > 0);
        game.Press($"Window_KingRaceGroup Part_KingRaceTeam#{Race.GroupRaceMyTeam} BtnTeam");
        Assert.Equal("比赛进程：第二轮", game.Read("Window_KingRaceGroup TextRound"));
        game.Tap("Window_KingRaceGroup BtnBattleReport");
        game.Until(() => game.Shows("Window_KingRaceGroupBattlePlay Part_RacePlayBack#7 BtnPlay"));
        game.Fight("Window_KingRaceGroupBattlePlay Part_RacePlayBack#0 BtnPlay");
        game.Host.TapAt(new(0, -740)); // beside the sheet
        game.Until(() => !game.Shows("Window_KingRaceGroupBattlePlay"));

        // ---- knockout, up to the mark on the beaten finalist
        Next(KingRaceStage.Knockout);
        game.Leave("WindowBig_KingRace");
        game.Enter(Window_DailyActivity.ActivityItem.KingRace);
        game.Until(() => game.Shows("Window_KingRaceKnockout VsGroup0") && game.Shows("Window_KingRaceKnockout VsGroup1"));
        game.Command("next king 9");
        game.Until(() => Race.KnockoutRound == 9 && game.Shows("Window_KingRaceKnockout Knockout"));

        // ---- a page that is refused can be asked for again
        game.Command($"refuse {LobbyGame.State.PlayerData.PlayerUid} {(int)ServerStatusCode.GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI}");
        game.Tap("WindowBig_KingRace BtnTab0");
        game.Confirm();
        Assert.True(game.Shows("Window_KingRaceKnockout"));
        game.Tap("WindowBig_KingRace BtnTab0");
        game.Until(() => game.Shows("Window_KingRaceEntry"));

        // an hour after the battles of that day begin
        void To(int day) => game.Server.TurnTo(opens, 24 * day + 1);
        void Next(KingRaceStage stage)
        {
            game.Server.LeadTo(Contest.King, (int)stage);
            game.Until(() => Race.KingRaceStage == stage);
        }
        void Challenge(string page, Func<KingRaceEntryInfo> own)
        {
            game.Until(() => game.Shows($"{page} BtnBattle"));
            game.Tap($"{page} BtnBattle");
            game.Until(() =>
                game.Shows("Window_SimpleBattleAni BtnEnter") && game.Read("Window_SimpleBattleAni BtnEnter TextBtnEnter") == "返  回"
            );
            game.Tap("Window_SimpleBattleAni BtnEnter");
            game.Until(() => !game.Shows("Window_SimpleBattleAni"));
            Assert.Equal((1, $"胜/负场：{own().WinNum}/{own().FailNum}"), (own().WinNum + own().FailNum, game.Read($"{page} TextWinLose")));
        }
    }
}
