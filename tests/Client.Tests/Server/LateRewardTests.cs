/*
 * Lets players earn rewards on a test server, moves its clock past the time for taking them, and
 * checks what the mail then holds. A test earns through requests of a RawPlayer or directly on the
 * hero inside Server.Do, jumps ahead with TurnTo or LeadTo, and then counts with Sent or reads the
 * mail list. Where a player must be away, Dispose comes before the jump and Again after it. One
 * test looks at the date of a title instead of at letters.
 */
using LocalServer;
using WealthType = Shared.GamePlayer.WealthType;

namespace Client.Tests;

/// <summary>Whatever somebody has earned and did not take in time comes by mail.</summary>
public sealed class LateRewardTests : ServerBench
{
    /// <summary>How much of it the letters hold.</summary>
    static int Sent(RawPlayer line, WealthType money)
    {
        // Amounts are read from the detail of each letter, at the cost of one request per letter.
        // Nothing is taken out, so a later call counts the same letters again.
        return line.Pull<S2C_SnapshotMail>(PullInfoType.MailList)
            .MailList.Where(mail => mail.GoodsListLength > 0)
            .SelectMany(mail => line.Ask<S2C_MailDetail>(new C2S_MailDetail { MailIdx = mail.Idx }).DetailMail.GoodsList)
            .Where(drop => drop.MyType == Loot.LootType.Money && drop.GoodsIdx == (int)money)
            .Sum(drop => drop.Amount);
    }

    [Fact]
    public void Beasts_that_have_fallen_pay_after_the_festival_whoever_looks_first()
    {
        // The two festivals that start last, the earlier one first: the beasts are fought in that
        // one, and the other only serves as a time after it.
        var festivals = Table<Festivity>.Rows.Values.OrderBy(festival => festival.StartTime).TakeLast(2).ToArray();
        Server.TurnTo(festivals[0].StartTime, 60);
        using var helper = RawPlayer.New(Server);
        var away = RawPlayer.New(Server);
        Server.Command($"hurt {away.Uid} 1");
        away.Ask<S2C_GetChildWorldBossReward>(new C2S_GetChildWorldBossReward()); // two have fallen by then
        // Read before the last beast is struck down, so it holds just what was taken by hand, 10 +
        // 10.
        var taken = Server.Do(() => Server.Find(away.Uid)!.Has(WealthType.Diamond));
        Server.Command($"hurt {helper.Uid} 1000000000"); // without which the last one would stand
        away.Dispose();

        Server.TurnTo(festivals[1].StartTime, 1);
        // The helper looks first and the one who is owed comes second, yet the letters must still
        // hold 20 + 20 + 40 = 80 diamonds.
        helper.Ask<S2C_PullInfo>(new C2S_PullInfo { PullType = PullInfoType.FestivityWorldBoss });
        using var back = away.Again(Server);
        back.Ask<S2C_PullInfo>(new C2S_PullInfo { PullType = PullInfoType.FestivityWorldBoss });
        // the first two of the five beasts, and the others
        Assert.Equal((10 + 10, 20 + 20 + 40), (taken, Sent(back, WealthType.Diamond)));
    }

    [Fact]
    public void A_right_guess_is_paid_also_to_who_comes_back_when_its_battles_are_forgotten()
    {
        var hero = RawPlayer.New(Server);
        Server.TurnTo(Server.Do(() => Server.Clock(Contest.Elite).EditionOf(1).Begins), 11);
        Server.Do(() => Server.Find(hero.Uid)!.BecomeChampion());
        Server.Command($"give {hero.Uid} jade {GameConstUtils.num_breakout_guess_cost}");
        hero.Ask<S2C_RaceEnterPVE>(new C2S_RaceEnterPVE());
        Server.LeadTo(Contest.Elite, (int)RaceStage.RaceBreakout, edition: 1);
        var groups = EliteArenaTests.Page(hero, RaceInfoType.RaceBreakout).BreakoutList;
        // The hero bets on herself in her own group, so the guess is right only if she wins there.
        var own = groups.First(group => group.Value.PlayerList.Exists(p => p.PlayerUid == hero.Uid)).Key;
        hero.Ask<S2C_GuessBreakoutWinner>(new C2S_GuessBreakoutWinner { GroupIndex = own, PlayerUid = hero.Uid });
        Server.LeadTo(Contest.Elite, (int)RaceStage.RaceBreakoutEnd, edition: 1);
        hero.Ask<S2C_GetBreakoutReward>(new C2S_GetBreakoutReward()); // the sect's, but not the guess's
        hero.Dispose();

        // Three editions later and after a restart, the payment cannot rest on what the server had
        // in memory during the first.
        Server.LeadTo(Contest.Elite, (int)RaceStage.RaceBreakout, edition: 4);
        Restart();
        using var back = hero.Again(Server);
        back.Ask<S2C_PullRaceInfo>(new C2S_PullRaceInfo { NeedSelfInfo = true });
        // The sum must be the reward alone: a second payment or other diamonds in the letters
        // would fail here too.
        Assert.Equal(GameConstUtils.num_breakout_guess_reward, Sent(back, WealthType.Diamond));
    }

    /// <summary>Or there would be two champions after the next one.</summary>
    [Fact]
    public void A_title_counts_from_the_final_also_when_the_server_was_off()
    {
        using var hero = RawPlayer.New(Server);
        var race = Server.Do(() => Server.Clock(Contest.Elite).EditionOf(1));
        Server.TurnTo(race.Begins, 11);
        Server.Do(() => Server.Find(hero.Uid)!.BecomeChampion());
        hero.Ask<S2C_RaceEnterPVE>(new C2S_RaceEnterPVE());
        // One jump carries the clock over the final to 48 hours after the end, so the server
        // learns of the final late.
        Server.TurnTo(race.Ends, 48);
        // Stages are in milliseconds and titles in seconds, hence the division. Expected is the
        // beginning of EightRaceEnd, not the later moment at which the server caught up.
        Assert.Equal(
            race.From((int)RaceStage.EightRaceEnd) / 1000,
            Server.Do(() => Server.Find(hero.Uid)!.Titles[GameConstUtils.id_race_champion_title])
        );
    }

    [Fact]
    public void Rewards_of_the_avatar_race_come_once_when_the_next_one_begins()
    {
        using var player = RawPlayer.New(Server);
        Server.Command($"level {player.Uid} {GameConstUtils.module_avatar_race}");
        Server.LeadTo(Contest.Avatar, (int)AvatarRaceStage.Develop, edition: 1);
        Server.Command($"avatar {player.Uid}");
        Server.LeadTo(Contest.Avatar, (int)AvatarRaceStage.RaceMatchEnd, edition: 1);
        Assert.Equal(0, Sent(player, WealthType.Diamond)); // now the window has it
        // The avatar takes part in edition 1 only, and Sent takes nothing out, so both rounds must
        // find the same sum. A second payment at edition 3 would double it.
        for (var edition = 2; edition < 4; edition++)
        {
            Server.LeadTo(Contest.Avatar, (int)AvatarRaceStage.Develop, edition: edition);
            Assert.Equal(GameConstUtils.arry_avatar_race_reward[0], Sent(player, WealthType.Diamond));
        }
    }

    [Fact]
    public void What_a_sect_shares_out_after_the_raids_comes_once_to_who_was_there()
    {
        var player = RawPlayer.New(Server);
        Server.Do(() => Server.Find(player.Uid)!.BecomeChampion(GameConstUtils.module_pvp_res_map));
        Server.TurnTo(Server.Monday(2), 12);
        const int archive = 1002060052; // another sect's
        player.Ask<S2C_EnterResMap>(new C2S_EnterResMap { MapId = archive });
        Assert.True(player.Ask<S2C_PVPResMapEnterPVE>(new C2S_PVPResMapEnterPVE()).Result);
        player.Ask<S2C_PVPResMapEnd>(new C2S_PVPResMapEnd());
        // Hours after the noon of that Monday, and letters expected: none after 6 days, one after
        // 7, and after 14 still one, so no second has followed.
        foreach (var (hours, letters) in new[] { (6 * 24, 0), (7 * 24, 1), (14 * 24, 1) })
        {
            player.Dispose();
            // Counted from the same Monday in each round, not from the last stop.
            Server.TurnTo(Server.Monday(2), 12 + hours);
            player = player.Again(Server);
            var mails = player.Pull<S2C_SnapshotMail>(PullInfoType.MailList).MailList;
            Assert.Equal(letters, mails.Count(mail => mail.Name == "圣地分下来的东西"));
        }
        // The loop assigns player anew, which a using variable forbids, so the last connection is
        // closed by hand.
        player.Dispose();
    }

    [Fact]
    public void The_arenas_reward_that_was_won_and_not_taken_comes_the_next_day()
    {
        using var player = RawPlayer.New(Server);
        Server.Do(() => Server.Find(player.Uid)!.BecomeChampion());
        for (var fight = 0; fight < GameConstUtils.max_pvp_reward_win_num; fight++)
            player.Fight(PVESceneType.PvpActivity, player.Pull<S2C_SnaphotPVPActivity>(PullInfoType.PVPActivity).PlayerId);
        for (var day = 0; day < 2; day++)
        {
            Server.TurnTo(Server.Now, 24);
            // The line stays open, and waiting for this announcement makes sure that the new day
            // has begun for the player before the letters are read.
            player.Wait<S2C_SnapshotPlayerAttributeLong>(told => told.Type == PlayerAttribute.DailyRefreshNum);
            // Exactly one letter with goods on both days: the first day brings it, and the second
            // must not add another.
            Assert.Single(player.Pull<S2C_SnapshotMail>(PullInfoType.MailList).MailList, mail => mail.GoodsListLength > 0);
        }
    }

    /// <summary>A broken role stops every battle for the cities.</summary>
    [Fact]
    public void Own_merit_of_a_week_is_paid_though_its_battles_cannot_be_fought()
    {
        const int merit = 20;
        using var player = RawPlayer.New(Server);
        Server.Command($"level {player.Uid} {GameConstUtils.module_cross}");
        Server.TurnTo(Server.Monday(4), 12);
        Server.Do(() =>
        {
            var hero = Server.Find(player.Uid)!;
            hero.JoinWar();
            hero.AddTitle(GameConstUtils.id_race_sect_rank_title);
            Server.War().Earn(hero, merit);
        });
        player.Ask<S2C_PullCrossInfo>(new C2S_PullCrossInfo { IsInit = true });
        // The snapshot arrives before the bare reply, so Got finds it among the messages kept from
        // the request above.
        var capital = player.Got<S2C_SnapshotCrossInfo>().CityMap.First(city => city.Value.OwnServerIdx == Somebody.OwnRealm).Key;
        player.Ask<S2C_CrossCityJoinTeam>(
            new C2S_CrossCityJoinTeam
            {
                IsJoin = true,
                CityIndex = capital + 1,
                PosInTeam = 7,
            }
        );
        // Comes after joining, so that the team is accepted while the role is still whole and only
        // the battles meet hero number 0.
        Server.Do(() => War.Role(Server.Find(player.Uid)!)!.BaseHeroID = 0);

        Server.TurnTo(Server.Now, 7 * 24);
        Assert.Equal(merit, Sent(player, WealthType.CrossGold));
        // Without recorded errors the battles would have run as usual, and the payment would prove
        // nothing about broken ones.
        Assert.NotEmpty(TakeErrors());
    }
}
