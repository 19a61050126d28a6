/*
 * Runs the avatar race against the server alone, with messages sent over raw lines instead of
 * windows, which makes many editions affordable. The first test takes one player through every
 * stage of 13 editions and compares the diamonds in the purse with the sum of rewards it has been
 * granted. The second has two players of very different strength in one edition and asks for the
 * same matches again after a restart. Both fight with Challenge, while Cut is used where the
 * avatar is made by real trials.
 */
using LocalServer;
using Xunit.Abstractions;

namespace Client.Tests;

/// <summary>The avatar race of a whole year in fast motion, by somebody who never misses a day.</summary>
public sealed class AvatarYearTests(ITestOutputHelper output) : ServerBench
{
    const int Editions = 13;
    /// <summary>
    /// Grades count the halvings from 128: 0 is the 128, then 64, 32 and 16, and 4 the last eight.
    /// Whoever did not get in has -1.
    /// </summary>
    const int LastEight = 4;

    [Fact]
    public void A_year_passes_without_a_standstill_and_no_reward_comes_twice()
    {
        using var line = RawPlayer.New(Server);
        var hero = Server.Find(line.Uid)!;
        Server.Do(() =>
        {
            hero.HasLeftNewcomerMap = true;
            hero.BecomeChampion(); // the masters are not what is measured
        });
        var entered = 0;
        var eights = 0;
        var crowns = 0;
        // What the purse must hold at the end, added up from the rewards that the server declares
        // open.
        var jade = 0;

        // Visits 13 * 6 = 78 stages in order; skipping one would leave out the cutting or the
        // fights that the later ones rest on.
        foreach (
            var (edition, stage) in Enumerable
                .Range(1, Editions)
                .SelectMany(e => Enumerable.Range(1, 6).Select(s => (e, (AvatarRaceStage)s)))
        )
        {
            Server.LeadTo(Contest.Avatar, (int)stage, edition);
            Assert.Equal(stage, line.Ask<S2C_PullAvatarRaceInfo>(new C2S_PullAvatarRaceInfo()).curStage);
            if (stage == AvatarRaceStage.Develop)
                Cut(line);
            if (stage == AvatarRaceStage.RacePoint)
            {
                for (var i = 0; i < GameConstUtils.num_challenge_max_avatar_race_point; i++)
                    line.Ask<S2C_EnterPVE>(Challenge);
                // One fight more than allowed must be refused with the code for used up tries.
                Assert.Equal(ServerStatusCode.LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN, line.Refused<S2C_EnterPVE>(Challenge));
            }
            if (stage != AvatarRaceStage.RaceMatchEnd)
                continue;

            // The snapshot has come along with the answer to the pull above, so it is taken
            // without asking again.
            var result = line.Got<S2C_SnapshotAvatarRaceMatchEnd>();
            Assert.NotEqual("", result.ChampionName);
            if (result.RaceGrade >= 0)
                entered++;
            if (result.RaceGrade >= LastEight)
                eights++;
            if (result.IsSelfChampion)
                crowns++;
            for (var reward = 0; reward < 4; reward++)
            {
                // The rewards are read from the highest of four bits down: 0b1000 opens only
                // reward 0, 0b0001 only reward 3.
                if ((result.CanGetRewardCode >> (3 - reward) & 1) == 0)
                {
                    // A reward that was not earned is refused with another code than one already
                    // fetched.
                    Assert.Equal(ServerStatusCode.GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI, Twice(reward));
                    continue;
                }
                // Added before the skip below, because the rewards left lying in edition 2 must
                // reach the purse as well.
                jade += GameConstUtils.arry_avatar_race_reward[reward];
                if (edition == 2)
                    continue; // forgotten: they come by mail
                line.Ask<S2C_GetAvatarRaceReward>(new C2S_GetAvatarRaceReward { Index = reward });
                Assert.Equal(ServerStatusCode.GLOBAL_WARN_CODE_YI_JING_LING_QU, Twice(reward));
            }
        }

        // Mails without goods are passed over; the others bring the rewards that were not fetched.
        foreach (var mail in line.Pull<S2C_SnapshotMail>(PullInfoType.MailList).MailList.Where(m => m.GoodsListLength > 0))
            line.Ask<S2C_ReceiveMail>(new C2S_ReceiveMail { MailIdx = mail.Idx });
        // Equality shows both mistakes: a reward paid twice makes the purse too full, a lost one
        // too empty.
        Assert.Equal(jade, hero.Has(GamePlayer.WealthType.Diamond));
        var champions = line.Pull<S2C_SnapshotAvatarChampionHis>(PullInfoType.AvatarChampionHistory).HistoryChampion;
        output.WriteLine(
            $"the 128 {entered}, last eight {eights}, champion {crowns} of {champions.Count}; {champions.Select(c => c.playerName).Distinct().Count()} different champions"
        );
        // Every edition has a champion on the wall, whether or not the player was in it.
        Assert.Equal(Editions, champions.Count);
        // Fights and opponents vary, so the player need not get in each time, but in at least 8 of
        // the 13.
        Assert.InRange(entered, 8, Editions);

        // Serves for the unearned and the already fetched reward; only the code that comes back
        // tells them apart.
        int Twice(int reward) => line.Refused<S2C_GetAvatarRaceReward>(new C2S_GetAvatarRaceReward { Index = reward });
    }

    [Fact]
    public void Two_players_take_part_each_for_herself_and_a_restart_changes_nothing()
    {
        string[] accounts = ["avatar001", "avatar002"];
        // The spread makes an array at once. A bare Select would log the accounts in again on each
        // loop over it.
        RawPlayer[] players = [.. accounts.Select(account => RawPlayer.New(Server, account))];
        To(AvatarRaceStage.Develop);
        foreach (var (i, player) in players.Index())
        {
            Server.Do(() => Server.Find(player.Uid)!.Level = 200);
            // Strength 100 against 1, so that the two must end differently.
            Server.Command($"avatar {player.Uid} {(i == 0 ? 100 : 1)}");
        }
        To(AvatarRaceStage.RacePoint);
        foreach (var player in players)
            for (var i = 0; i < GameConstUtils.num_challenge_max_avatar_race_point; i++)
                player.Ask<S2C_EnterPVE>(Challenge);
        To(AvatarRaceStage.RaceMatchEnd);

        Assert.Equal((true, 0b1111), Told(players[0])); // all four rewards
        Assert.False(Told(players[1]).IsChampion);
        players[0].Ask<S2C_GetAvatarRaceReward>(new C2S_GetAvatarRaceReward { Index = 3 });
        // The first player has just fetched this reward, which opens nothing for the second; the
        // empty purse below shows that nothing went to the wrong account.
        Assert.Equal(
            ServerStatusCode.GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI,
            players[1].Refused<S2C_GetAvatarRaceReward>(new C2S_GetAvatarRaceReward { Index = 3 })
        );
        Assert.Equal(0, Server.Do(() => Server.Find(players[1].Uid)!.Has(GamePlayer.WealthType.Diamond)));

        // Taken before the restart as plain text, to be compared with what the server still knows
        // afterwards.
        var before = Matches(players[0]);
        Restart();
        using var back = RawPlayer.New(Server, "avatar003");
        Server.Do(() => Server.Find(back.Uid)!.Level = 200);
        // The question comes from an account that did not exist before the restart, so the answer
        // cannot come from something kept for one of the players.
        Assert.Equal(before, Matches(back));
        back.Ask<S2C_PullAvatarRaceInfo>(new C2S_PullAvatarRaceInfo());
        Assert.Equal(-1, back.Got<S2C_SnapshotAvatarRaceMatchEnd>().RaceGrade); // came too late
        // Rounds count from 0, so this is the last one. Its first battle must be playable after
        // the restart too, not just listed.
        var battle = Match(back, GameConstUtils.max_round_avatar_eight - 1).ResultList[0].BattleIdx;
        back.Ask<S2C_ReplayBattle>(new C2S_ReplayBattle { battleIdx = battle });
        foreach (var player in players)
            player.Dispose();

        void To(AvatarRaceStage stage) => Server.LeadTo(Contest.Avatar, (int)stage);
        static (bool IsChampion, int Rewards) Told(RawPlayer player)
        {
            player.Ask<S2C_PullAvatarRaceInfo>(new C2S_PullAvatarRaceInfo());
            var end = player.Got<S2C_SnapshotAvatarRaceMatchEnd>();
            return (end.IsSelfChampion, end.CanGetRewardCode);
        }
        static RaceBreakoutGroup.BreakoutHistory Match(RawPlayer player, int round)
        {
            return player.Pull<S2C_SnapshotAvatarBattleHis>(PullInfoType.AvatarBattleHistory, round).HistoryDic[round];
        }
        // One line per round with both players and the winner of each battle, so that a single
        // changed result makes the texts differ.
        static string Matches(RawPlayer player) =>
            string.Join(
                '\n',
                Enumerable
                    .Range(0, GameConstUtils.max_round_avatar_eight)
                    .Select(round => Match(player, round))
                    .Select(match =>
                        $"{match.PlayerUid0} {match.PlayerUid1} {string.Join(' ', match.ResultList.Select(battle => battle.WinUid))}"
                    )
            );
    }

    /// <summary>Nine trials by somebody who has an eye for attributes.</summary>
    static void Cut(RawPlayer line)
    {
        // The order is the preference: what stands earlier is taken first.
        PromType[] liked =
        [
            PromType.Str,
            PromType.Mana,
            PromType.Con,
            PromType.CritRate,
            PromType.Crit,
            PromType.Broken,
            PromType.Dodge,
            PromType.Block,
        ];
        line.Ask<S2C_StartAvatarDeveLop>(new C2S_StartAvatarDeveLop());
        for (var step = 1; step <= GameConstUtils.max_avatar_develop_step; step++)
        {
            line.Send(new C2S_EnterPVE { BattleType = BattleType.My_Auto_Battle, SceneType = PVESceneType.AvatarDevelop });
            // The fight is sent without awaiting its own answer; what counts is the snapshot with
            // the offered attributes, given as indexes into the trial's Attribute.
            var offer = line.Wait<S2C_SnapShotAvatarResults>().secondRandomList;
            var trial = Table<AvatarResult>.Get(step)!;
            // Ranks each offer by its place in liked, with everything not listed at 8, behind all
            // the others. The server wants the position within the offer: if [4, 7, 2] stand for
            // Block, Mana and something not listed, 7 wins with rank 1 and SecondIndex is 1.
            line.Ask<S2C_AvatarDevelopChoose>(
                new C2S_AvatarDevelopChoose
                {
                    SecondIndex = offer.IndexOf(
                        offer.MinBy(i => Array.IndexOf(liked, (PromType)trial.Attribute[i]) is >= 0 and var at ? at : liked.Length)
                    ),
                }
            );
        }
        line.Send(new C2S_AvatarDeveLopEndChoose { IsReplace = true }); // refused the first time, when there was nothing to replace
    }

    static C2S_EnterPVE Challenge => new() { BattleType = BattleType.My_Auto_Battle, SceneType = PVESceneType.AvatarRacePoint };
}
