/*
 * Checks the rules of the elite contest with bare requests to the server, without any windows. A
 * test makes raw players, brings the contest to a stage by LeadTo or by the clock, sends requests
 * and compares the answers or refusals. Heroes are altered inside Server.Do before the requests
 * that depend on their strength. Page is the common way to read a ranking and is also open to
 * other tests of the assembly.
 */
using LocalServer;

namespace Client.Tests;

public sealed class EliteArenaTests : ServerBench
{
    [Fact]
    public void Who_bets_after_the_first_blow_hears_that_it_is_too_late()
    {
        const int late = ServerStatusCode.LOBBY_WARN_YA_QIAN_YI_JIE_SHU;
        using var player = RawPlayer.New(Server);
        Server.Command($"level {player.Uid} {GameConstUtils.module_race}");
        FightIn(RaceStage.RaceBreakout);
        Assert.Equal(late, BetOnGroup());
        Server.LeadTo(Contest.Elite, (int)RaceStage.RaceBreakoutEnd); // the last question was left open
        Assert.Equal(late, BetOnGroup());
        FightIn(RaceStage.EightRace);
        Assert.Equal(late, BetOnEight());
        Server.LeadTo(Contest.Elite, (int)RaceStage.EightRaceEnd);
        Assert.Equal(late, BetOnEight());

        // Refused gives back the status code, so a bet that went through can't pass for one that
        // came too late.
        int BetOnGroup() => player.Refused<S2C_GuessBreakoutWinner>(new C2S_GuessBreakoutWinner { GroupIndex = 0 });

        int BetOnEight() =>
            player.Refused<S2C_GuessEightRaceWinner>(
                new C2S_GuessEightRaceWinner { Key = RaceAccessor.GetRusultKey(EightRaceState.Eight, 0) }
            );

        // Reaching a stage isn't enough, as betting closes with its first battle; the command
        // afterwards moves the contest on by that step.
        void FightIn(RaceStage stage)
        {
            Server.LeadTo(Contest.Elite, (int)stage);
            Server.Command("next elite");
        }
    }

    [Fact]
    public void Of_two_players_of_one_sect_the_later_one_takes_the_arena_and_each_has_rewards_of_their_own()
    {
        using var first = RawPlayer.New(Server);
        using var second = RawPlayer.New(Server);
        var opens = Server.Do(() => Server.Clock(Contest.Elite).EditionOf(1).Begins);
        Server.TurnTo(opens, 11);
        Server.Do(() =>
        {
            // The second hero is a hundred times as strong as the first, so the later challenge is
            // sure to succeed. The shared sect puts both before the same arenas.
            foreach (var (i, line) in new[] { first, second }.Index())
            {
                var hero = Server.Find(line.Uid)!;
                hero.Level = 60;
                hero.Sect = Sect.SectType.KunLun;
                hero.Name = $"p{i}";
                hero.Strengthen(i == 0 ? 20_000 : 2_000_000);
            }
        });

        Assert.Equal(20, Arenas(first).Count);
        Challenge(first, 3);
        Assert.Equal(first.Uid, Arenas(second)[3].playerUid);
        first.Refused<S2C_RaceEnterPVE>(new C2S_RaceEnterPVE { Pos = 1 }); // who sits cannot challenge

        Assert.Equal("p0", Challenge(second, 3).Enemy);
        var news = first.Wait<S2C_SnapshotRaceInfo>();
        // Other snapshots may come first, among them the first player's own arrival, so they are
        // passed over until one names the second player.
        while (news.Type != RaceInfoType.RaceSectSinglePos || news.RankList[0].playerUid != second.Uid)
            news = first.Wait<S2C_SnapshotRaceInfo>(); // the first one sees who has come
        Assert.Equal(3, news.ChangePos);
        // Having lost arena 3, the first player no longer sits and may challenge again.
        Challenge(first, 0);
        Assert.Equal([first.Uid, second.Uid], new[] { 0, 3 }.Select(arena => Arenas(second)[arena].playerUid));

        // both numbers on one screen: beside the arena and below
        Server.TurnTo(opens, 13);
        var paid = Arenas(second)[0].num;
        Assert.True(paid > 0);
        Assert.Equal(paid, Arenas(first)[0].num);
        // The rank is a position counted from zero, the same form in which the server reports it
        // in Attributes[0].
        var rank = Page(first, RaceInfoType.RaceSectPointRank).RankList.FindIndex(p => p.playerUid == first.Uid);
        // Several such messages may have gathered, and only the last matches the pages just read.
        var told = first.All<S2C_SnapshotPlayerAttribute>().Last(told => told.Type == PlayerAttribute.RaceSectAfterWin);
        Assert.Equal((rank, paid), (told.Attributes[0], told.Attributes[1]));

        first.Ask<S2C_RaceSectDailyReward>(new C2S_RaceSectDailyReward());
        second.Ask<S2C_PullRaceInfo>(new C2S_PullRaceInfo { NeedSelfInfo = true });
        // The first player's reward must not mark the second player's as taken.
        Assert.False(second.Got<S2C_SnapshotMyRace>().SectDailyRewarded);

        static List<NetRankBotting.RankItem> Arenas(RawPlayer line) => Page(line, RaceInfoType.RaceSectPos).RankList;
        static S2C_RaceEnterPVE Challenge(RawPlayer line, int arena)
        {
            var duel = line.Ask<S2C_RaceEnterPVE>(new C2S_RaceEnterPVE { Pos = arena });
            // Counts the set bits of WinLayer and wants at least two: binary 101 passes, 100
            // doesn't. A lost duel thus fails here and not in a later check.
            Assert.True(int.PopCount(duel.WinLayer) > 1);
            return duel;
        }
    }

    [Fact]
    public void Who_has_won_a_group_and_begins_anew_has_won_it_all_the_same()
    {
        using var hero = RawPlayer.New(Server);
        var opens = Server.Do(() => Server.Clock(Contest.Elite).EditionOf(2).Begins); // a restart takes back less than a day
        Server.TurnTo(opens, 11);
        Server.Do(() => Server.Find(hero.Uid)!.BecomeChampion());
        hero.Ask<S2C_RaceEnterPVE>(new C2S_RaceEnterPVE());
        Server.LeadTo(Contest.Elite, (int)RaceStage.RaceBreakoutEnd);
        var winners = Winners(hero);
        // Makes sure the hero is among the winners before the rebirth; otherwise the equal lists
        // below would prove nothing about the hero.
        Assert.Contains(hero.Uid, winners);

        hero.Ask<S2C_HeroRebirthVerity>(new C2S_HeroRebirthVerity());
        Restart();
        using var guest = RawPlayer.New(Server);
        Server.Command($"level {guest.Uid} {GameConstUtils.module_race}");
        // A newcomer asks after the restart, so the answer comes from what the server kept, and
        // the list must match in order too.
        Assert.Equal(winners, Winners(guest));

        static List<int> Winners(RawPlayer line) =>
            [.. Page(line, RaceInfoType.RaceBreakoutEndWinner).BreakoutDic.Values.Select(winner => winner.PlayerUid)];
    }

    /// <summary>
    /// The page must have arrived by the time Ask returns. Unasked news of other types may lie
    /// between, hence the filter; Last takes the newest and throws if there is none.
    /// </summary>
    internal static S2C_SnapshotRaceInfo Page(RawPlayer line, RaceInfoType type)
    {
        line.Ask<S2C_PullRaceInfo>(new C2S_PullRaceInfo { Type = type });
        return line.All<S2C_SnapshotRaceInfo>().Last(page => page.Type == type);
    }
}
