/*
 * Covers the elite race: the pairings of the last eight, the fixed match list of a group and the
 * stored battle histories. Snapshots go through a TestPlayer where the handling of messages
 * matters, while group histories are set on a RaceAccessor directly.
 */
namespace Client.Tests;

public class EliteRaceTests
{
    /// <summary>Each winner stands behind his pairing: the stage, then its number in it.</summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(1, "10:1")] // nobody has come through the second pairing yet
    [InlineData(2, "10:1 12:6 13:7")]
    [InlineData(3, "10:1 12:6 13:7 20:1 21:6")]
    [InlineData(4, "10:1 12:6 13:7 20:1 21:6 30:6")]
    [InlineData(9, "10:1 12:6 13:7 20:1 21:6 30:6")]
    public void The_winners_of_the_last_eight_are_known_up_to_the_day_that_comes_with_them(int day, string winners)
    {
        using var game = new TestPlayer();
        // Points are stages won, for players 1 to 8 in order. Player 6 with 3 wins pairings 12, 21
        // and 30; player 1 with 2 wins 10 and 20; player 7 with 1 wins 13. The day cuts this off:
        // day 1 reaches pairing 11 and day 2 the rest of the first stage.
        int[] points = [2, 0, 0, 0, 0, 3, 1, 0];
        game.Tell(
            new S2C_SnapshotRaceInfo
            {
                Type = RaceInfoType.EightRace,
                EightRaceDay = day,
                EightPlayerList = [.. points.Select((won, i) => new EightPlayer { PlayerUid = i + 1, Point = won })],
            }
        );
        Assert.Equal(winners, string.Join(" ", game.State.RaceAccessor.EightBreakoutDic.Select(w => $"{w.Key}:{w.Value.PlayerUid}")));
    }

    [Fact]
    public void In_a_group_each_meets_every_other_one_once()
    {
        var met = RaceBreakoutGroup
            .BreakoutMatchList.SelectMany(round => round.Chunk(2))
            .Select(pair => (pair.Min(), pair.Max()))
            .ToHashSet();
        // Six players make 6 * 5 / 2 = 15 pairs, whichever of the two is named first.
        Assert.Equal(15, met.Count);
        Assert.All(RaceBreakoutGroup.BreakoutMatchList, round => Assert.Equal(6, round.Distinct().Count()));
    }

    [Fact]
    public void Battles_of_a_round_are_kept_as_far_as_they_came()
    {
        var six = Enumerable.Range(1, 6).Select(uid => new BreakoutPlayer { PlayerUid = uid });
        var race = new RaceAccessor { BreakoutGroupDic = new() { [2] = new() { PlayerList = [.. six] } } };
        Assert.Null(race.GetGroupHistory(2, 1));
        race.SetGroupHistory(2, 1, [new() { PlayerUid0 = 1 }, new() { PlayerUid0 = 2 }, new() { PlayerUid0 = 3 }]);
        // Six players make three pairings, so the fourth battle is dropped and the other three
        // replace those stored before.
        race.SetGroupHistory(
            2,
            1,
            [new() { PlayerUid0 = 9 }, new() { PlayerUid0 = 8 }, new() { PlayerUid0 = 7 }, new() { PlayerUid0 = 6 }]
        );
        Assert.Equal([9, 8, 7], race.GetGroupHistory(2, 1)!.Select(match => match.PlayerUid0));
    }

    [Fact]
    public void Battles_of_the_last_eight_go_with_their_edition()
    {
        using var game = new TestPlayer();
        game.Tell(new S2C_SnapshotMyRace { EightRaceSession = 3 });
        game.Tell(
            new S2C_SnapshotRaceInfo
            {
                Type = RaceInfoType.EightRaceHistory,
                EightHistoryList = new() { [1] = [new() { PlayerUid0 = 5 }] },
            }
        );
        game.Tell(new S2C_SnapshotMyRace { EightRaceSession = 3 });
        Assert.Single(game.State.RaceAccessor.EightHistoryDic);
        // The same edition, 3, kept the history; a different number clears it.
        game.Tell(new S2C_SnapshotMyRace { EightRaceSession = 4 });
        Assert.Empty(game.State.RaceAccessor.EightHistoryDic);
    }
}
