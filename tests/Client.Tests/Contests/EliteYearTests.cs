/*
 * Runs one player through 26 editions of the elite race, one evening per turn of the loop, to show
 * that stages keep coming and rewards are paid once. Each evening sets the clock, adjusts the
 * hero's strength, asks for the current stage and does what that stage offers. The sets gather
 * edition numbers on the way, and the checks after the loop judge the whole year by them.
 */
using LocalServer;
using Xunit.Abstractions;

namespace Client.Tests;

/// <summary>The elite race of a whole year in fast motion, by somebody who comes each evening.</summary>
public sealed class EliteYearTests(ITestOutputHelper output) : ServerBench
{
    const long Day = 86_400_000;
    const int Editions = 26;

    [Fact]
    public void A_year_passes_without_a_standstill_and_no_reward_comes_twice()
    {
        using var line = RawPlayer.New(Server);
        var hero = Server.Find(line.Uid)!;
        Server.Do(() => (hero.Name, hero.HasLeftNewcomerMap, hero.Sect) = ("沈听松", true, Sect.SectType.QingYun));
        // Day 0 lies a week before the first edition, which therefore begins on day 7; the loop
        // starts on the day after.
        var monday = Server.Do(() => Server.Clock(Contest.Elite).EditionOf(1).Begins) - 7 * Day;
        // Sets of edition numbers, so several evenings in one edition count once.
        var seats = new HashSet<int>();
        var chosen = new HashSet<int>();
        var eights = new HashSet<int>();
        var crowns = new HashSet<int>();
        var stages = new HashSet<(int, RaceStage)>();

        // Allows 14 days for each edition and a few more at the end: 12 + 14 * 26 makes day 375
        // the last, late enough for the final champion to be known.
        for (var day = 8; day < 12 + 14 * Editions; day++)
        {
            Server.TurnTo(monday, 24 * day + 20.5);
            // The level grows quickly at first and then ever more slowly: day 8 gives 64, day 100
            // gives 252, unless max_level caps it.
            Server.Do(() => Dress(hero, Math.Min(GameConstUtils.max_level, (int)(21 * Math.Pow(day, .54))))); // about as fast as somebody who plays each day
            if (hero.Level < GameConstUtils.module_race)
                continue;
            line.Ask<S2C_PullRaceInfo>(new C2S_PullRaceInfo { NeedSelfInfo = true });
            var race = line.Got<S2C_SnapshotMyRace>();
            stages.Add((race.SectSessionNum, race.CurStage));

            if (race.CurStage == RaceStage.RaceSect)
            {
                bool Sits()
                {
                    line.Ask<S2C_PullRaceInfo>(new C2S_PullRaceInfo { Type = RaceInfoType.RaceSectPos });
                    return line.Got<S2C_SnapshotRaceInfo>().RankList.Exists(p => p.playerUid == line.Uid);
                }
                // The limit is tested before Sits, so no needless page is asked for once the
                // challenges are used up. A hero who already sits doesn't challenge.
                for (var tries = 0; tries < GameConstUtils.max_sect_race_challenge_num && !Sits(); tries++)
                    line.Ask<S2C_RaceEnterPVE>(new C2S_RaceEnterPVE { Pos = tries < 3 ? 2 : 9 }); // a high arena first, then an easier one
                // Asked again because the loop may also have ended at the limit, without a seat.
                if (Sits())
                    seats.Add(race.SectSessionNum);
                Once<S2C_RaceSectDailyReward>(line, new C2S_RaceSectDailyReward());
            }
            if (race.CurStage == RaceStage.RaceBreakout)
            {
                line.Ask<S2C_PullRaceInfo>(new C2S_PullRaceInfo { Type = RaceInfoType.RaceBreakout });
                if (line.Got<S2C_SnapshotRaceInfo>().BreakoutList.Values.Any(g => g.PlayerList.Exists(p => p.PlayerUid == line.Uid)))
                    chosen.Add(race.SectSessionNum);
            }
            if (race.CurStage != RaceStage.EightRace)
                continue;
            if (race.EightRaceDay == 0 && !race.BreakoutRewarded)
                Once<S2C_GetBreakoutReward>(line, new C2S_GetBreakoutReward());
            line.Ask<S2C_PullRaceInfo>(new C2S_PullRaceInfo { Type = RaceInfoType.EightRace });
            // The var pattern always matches and only names the list, so the check of the eight
            // below can use it even when the player isn't among them.
            if (line.Got<S2C_SnapshotRaceInfo>().EightPlayerList is var eight && eight.Exists(p => p.PlayerUid == line.Uid))
                eights.Add(race.SectSessionNum);
            Assert.Equal(8, eight.Select(p => p.PlayerUid).Distinct().Count());
        }

        var champions = line.Pull<S2C_SansphotHistoryChampion>(PullInfoType.GetEightChampionList).ChampionList;
        foreach (var (i, champion) in champions.Index())
            if (champion.playerUid == line.Uid)
                crowns.Add(i + 1);
        output.WriteLine(
            $"seat {seats.Count}, sect's eight {chosen.Count}, last eight {eights.Count}, champion {crowns.Count} of {champions.Count}; {champions.Select(c => c.playerUid).Distinct().Count()} different champions"
        );
        Assert.Equal(Editions, champions.Count);
        // With 26 editions this asks for a seat in at least 14 and a place among the chosen in 5
        // to 24, so the hall is neither shut nor open to everybody.
        Assert.True(seats.Count > Editions / 2 && chosen.Count is > 4 and < Editions - 1, "the hall's door is too low or too high");
        // Editions 2 to 25 must each have shown all three stages, 72 pairs in all. The first and
        // last are left out, as the year may cover them only in part.
        Assert.Superset(
            Enumerable
                .Range(2, Editions - 2)
                .SelectMany(e => new[] { (e, RaceStage.RaceSect), (e, RaceStage.RaceBreakout), (e, RaceStage.EightRace) })
                .ToHashSet(),
            stages
        );
    }

    /// <summary>The second time is refused.</summary>
    static void Once<T>(RawPlayer line, IPacket request)
        where T : Packet, new()
    {
        line.Ask<T>(request);
        // The identical request is sent again at once and must be refused as already received, so
        // a second payment fails the test.
        Assert.Equal(ServerStatusCode.GLOBAL_WARN_CODE_YI_JING_LING_QU, line.Refused<T>(request));
    }

    /// <summary>As strong as the others of the sect are at this level.</summary>
    static void Dress(Player hero, int level)
    {
        hero.Level = level;
        // Emptied first, so that each evening's outfit is made for the new level without remains
        // of the day before.
        hero.Equips.Clear();
        hero.Pets.Clear();
        hero.Dress();
    }
}
