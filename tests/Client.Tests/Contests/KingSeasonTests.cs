/*
 * Leads a contest through its stages on a test server and checks what one raw client line is told
 * and paid. To moves the clock to a stage of an edition, the line sends its requests, and the
 * snapshots that come back are compared. The first test plays one edition to its king, restarts
 * the server and then lets the player miss the next edition up to its end. The second looks at a
 * contest in which the player has done nothing and expects real opponents in it. The steps depend
 * on their order, since each stage builds on the clock and results left by the one before.
 */
using LocalServer;
using Xunit.Abstractions;

namespace Client.Tests;

/// <summary>The contest of the worlds in fast motion.</summary>
public sealed class KingSeasonTests(ITestOutputHelper output) : ServerBench
{
    [Fact]
    public void Each_stage_opens_ends_and_pays_once_and_who_missed_one_goes_on()
    {
        var line = RawPlayer.New(Server);
        var hero = Server.Find(line.Uid)!;
        Server.Do(() =>
        {
            hero.HasLeftNewcomerMap = true;
            hero.BecomeChampion();
        });
        // The edition after the running one is used, so that its entry stage still lies ahead and
        // the test sees it from the beginning.
        var first = Server.Do(() => Server.Clock(Contest.King).Edition.Number) + 1;

        // ---- an edition with everything in it
        To(first, KingRaceStage.Entry);
        var race = Schedule();
        Assert.Equal((KingRaceStage.Entry, first), (race.KingRaceStage, race.Session));
        // An older property session means that nothing has been set for this edition yet; the
        // request below raises it to the current number.
        Assert.True(race.PropertySession < first);
        line.Ask<S2C_KingRaceSetProperty>(new C2S_KingRaceSetProperty { SpellArry = [.. Enumerable.Repeat(NoSpell.Blow, 6)] });
        Assert.Equal(first, Schedule().PropertySession);
        // The first element of the table is what the opening day allows, so one more request after
        // this loop has to be refused.
        for (var i = 0; i < GameConstUtils.num_cross_king_entry_challenge_num[0]; i++)
            Assert.Equal(3, line.Ask<S2C_KingRaceEntryChallenge>(new C2S_KingRaceEntryChallenge()).SimpleBattleData.ResultArray.Length);
        Assert.Equal(
            ServerStatusCode.LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN,
            line.Refused<S2C_KingRaceEntryChallenge>(new C2S_KingRaceEntryChallenge())
        );
        Server.TurnTo(Server.Now, 4 * 24); // who fights on the first day only may miss the grades
        // The table holds running totals and the count goes on where the first loop stopped. With
        // 5 as first and 20 as last element, this would be 15 more fights.
        for (var i = GameConstUtils.num_cross_king_entry_challenge_num[0]; i < GameConstUtils.num_cross_king_entry_challenge_num[^1]; i++)
            line.Ask<S2C_KingRaceEntryChallenge>(new C2S_KingRaceEntryChallenge());
        // Grade fights are refused while the entry stage still runs, even with the entry fights
        // used up.
        Assert.Equal(
            ServerStatusCode.GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI,
            line.Refused<S2C_KingRaceGradeChallenge>(new C2S_KingRaceGradeChallenge())
        );

        To(first, KingRaceStage.Grade);
        // The result is dropped on purpose: the two round trips let the snapshots sent unasked
        // arrive before Got looks for one.
        Schedule();
        Assert.True(line.Got<S2C_SnapshotKingGradeSelf>().IsInGrade);
        To(first, KingRaceStage.Group);
        To(first, KingRaceStage.Knockout);
        // Processor time of the whole process is measured instead of elapsed time, so waiting for
        // a busy machine doesn't count against the limit.
        var begun = Environment.CpuUsage.TotalTime; // whatever else the machine does
        for (var round = 0; round < 9; round++)
            Server.Command("next king");
        output.WriteLine($"double knockout {(Environment.CpuUsage.TotalTime - begun).TotalMilliseconds:0} ms");
        Assert.True(Environment.CpuUsage.TotalTime - begun < TimeSpan.FromSeconds(1), "the knockout takes too long");
        Assert.Equal(9, Schedule().KnockoutRound);

        // everybody but the king has lost: once in the final, or twice
        var rounds = line.Got<S2C_SnapshotKingDoubleKnockoutRound>();
        // Winners stand only at the even places, halving from 16 to 1. The odd places have none,
        // and their losers are as many as in the round before, for example 16 and 16, then 8 and
        // 8.
        Assert.Equal([16, 0, 8, 0, 4, 0, 2, 0, 1], rounds.KnockoutRounds.Values.Select(r => r.WinnerList.Count));
        Assert.Equal([16, 16, 8, 8, 4, 4, 2, 2, 1], rounds.KnockoutRounds.Values.Select(r => r.FailList.Count));
        Assert.Equal(2, rounds.KnockoutFinalPlayers.Count);
        // The rounds are keyed from 0, so the ninth and last has key 8.
        Assert.Single(rounds.KnockoutRounds[8].FinalWinnerList);

        // ---- paid once, also after a restart
        Assert.Equal(1, Letters());
        // The king is kept from before the restart, to be compared with what the server says after
        // it.
        var king = rounds.KnockoutRounds[8].FinalWinnerList;
        line.Dispose();
        Restart();
        line = line.Again(Server);
        Assert.Equal(9, Schedule().KnockoutRound);
        Assert.Equal(king, line.Got<S2C_SnapshotKingDoubleKnockoutRound>().KnockoutRounds[8].FinalWinnerList);
        // A tenth command after the last round must not pay a second time.
        Server.Command("next king");
        Assert.Equal(1, Letters());

        // ---- the next one is missed up to its groups
        To(first + 1, KingRaceStage.Grade);
        Schedule();
        Assert.False(line.Got<S2C_SnapshotKingGradeSelf>().IsInGrade);
        To(first + 1, KingRaceStage.Knockout);
        To(first + 2, KingRaceStage.Entry);
        // The missed edition is over by now and has brought no letter; the one counted is still
        // that of the first.
        Assert.Equal(1, Letters());
        // Entry works again without setting the properties anew for this edition.
        line.Ask<S2C_KingRaceEntryChallenge>(new C2S_KingRaceEntryChallenge());
        line.Ask<S2C_PullKingRaceDoubleChampion>(
            new C2S_PullKingRaceDoubleChampion
            {
                IsInit = true,
                Count = 8,
                StartIndex = -1,
            }
        );
        // The newest champion comes first, and the edition the player missed has one too.
        Assert.Equal([first + 1, first], line.Got<S2C_SnapshotKingDoubleChampion>().ChampionList.Take(2).Select(crown => crown.Session));
        line.Dispose();

        KingRaceAccessor Schedule()
        {
            for (var i = 0; i < 2; i++)
                line.Ask<S2C_PullKingRaceInfo>(new C2S_PullKingRaceInfo()); // the first one comes behind all that was sent unasked
            return line.Got<S2C_SnapshotKingRace>().KingRaceAccessor;
        }
        // Fetches the mail list anew at each call and counts the contest's letters by their title,
        // so 1 means paid exactly once.
        int Letters()
        {
            return line.Pull<S2C_SnapshotMail>(PullInfoType.MailList).MailList.Count(m => m.Name == "诸界争霸的赏赐");
        }
    }

    [Fact]
    public void In_a_new_world_too_people_fight_and_not_empty_chairs()
    {
        using var line = RawPlayer.New(Server);
        Server.Do(() => Server.Find(line.Uid)!.BecomeChampion());
        // The number can lie below 1 while no edition has begun; 0 would become 1, the first that
        // can be led to.
        var running = Math.Max(1, Server.Do(() => Server.Clock(Contest.King).Edition.Number));
        To(running, KingRaceStage.Knockout);
        line.Ask<S2C_PullKingRaceDoubleGroup>(new C2S_PullKingRaceDoubleGroup());
        // A Uid of 0 or less would be a place without a player behind it.
        Assert.All(line.Got<S2C_SnapshotKingDoubleGroup>().KingRacePlayers, who => Assert.True(who.Uid > 0));
        To(running + 1, KingRaceStage.Entry);
        for (var i = 0; i < 2; i++)
            line.Ask<S2C_PullKingRaceInfo>(new C2S_PullKingRaceInfo());
        Assert.True(line.Got<S2C_SnapshotKingEntry>().KingRaceEntryInfo.EnemyUid > 0);
    }

    /// <summary>
    /// Within each test the calls only go forward, to a later stage or a later edition.
    /// </summary>
    void To(int edition, KingRaceStage stage) => Server.LeadTo(Contest.King, (int)stage, edition);
}
