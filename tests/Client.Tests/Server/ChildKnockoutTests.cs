/*
 * Follows the knockout of the children's war on Saturday of the fourth week, when the best
 * climbers meet in groups. Climb must run first, since it goes back to the days before and brings
 * the player high enough to take part; At then moves through Saturday's rounds. State, Group and
 * Battles each send a pull and return the snapshot that comes with it. The other tests look at
 * worlds that are out of the ordinary: one that begins on a Saturday and one that a family leaves
 * before its battles.
 */
using LocalServer;
using Xunit.Abstractions;

namespace Client.Tests;

public class ChildKnockoutTests(ITestOutputHelper output) : ServerBench
{
    /// <param name="hour">of Saturday in the fourth week</param>
    void At(double hour) => Server.TurnTo(Server.Monday(4), 5 * 24 + hour);

    /// <summary>Her children come as high as anybody's.</summary>
    void Climb(RawPlayer player)
    {
        // Takes the last row of the level table, so that these children are at the highest level
        // there is.
        foreach (var child in Table<Child>.Rows.Keys.Take(6))
            Server.Command($"child {player.Uid} {child} {Table<ChildLevelUp>.Rows.Keys.Last()}");
        At(-50); // on Thursday, while they still climb
        player.Ask<S2C_PullCrossChild>(new C2S_PullCrossChild());
        // Index gives the places 0 to 5 along with the children.
        foreach (var (place, child) in Table<Child>.Rows.Keys.Take(6).Index())
            player.Ask<S2C_CrossChildChange>(new C2S_CrossChildChange { Pos = place, ChildIdx = child });
        player.Ask<S2C_CrossChildStart>(new C2S_CrossChildStart());
        const int high = 60;
        // Fights at least once, and stops when the children fall or reach floor 60, which keeps
        // the climb short.
        do player.Ask<S2C_CrossChildEnterPVE>(new C2S_CrossChildEnterPVE());
        while (
            player.Got<S2C_SnapshotCrossChildExpedition>()
                is { ChildStatus: CrossChildAccessor.CrossChildStatus.Doing, ChildExpeditionTower: < high }
        );
    }

    [Fact]
    public void The_first_week_of_a_world_that_began_on_a_Saturday_comes_to_its_end()
    {
        // The clock is shared, so it is set back at the end; otherwise later tests would start two
        // days ahead.
        Basics.Clock.Ahead += TimeSpan.FromDays(2);
        // A server of its own in a separate folder, since the one of the bench began on another
        // day. Port 0 lets the system choose a free one.
        using (var young = Server.Start(Path.Combine(Folder, "young"), TestGame.Content, port: 0))
            foreach (var day in (int[])[0, 3])
                young.TurnTo(young.Now, 24 * day);
        Basics.Clock.Ahead -= TimeSpan.FromDays(2);
    }

    [Fact]
    public void A_family_that_leaves_the_world_before_its_battles_stops_neither_them_nor_the_next_week()
    {
        using var player = RawPlayer.New(Server);
        using var guest = RawPlayer.New(Server);
        foreach (var one in new[] { player, guest })
            Server.Command($"level {one.Uid} {GameConstUtils.module_cross}");
        Climb(player);
        At(12);
        player.Ask<S2C_PullCrossChild>(new C2S_PullCrossChild());
        // Taken while the player still belongs to the war, because the key is needed after she has
        // left.
        var group = CrossChildAccessor.GetGroupKey(0, player.Got<S2C_SnapshotCrossChildKnockout>().MyKnockoutTeam);
        player.Ask<S2C_HeroRebirthVerity>(new C2S_HeroRebirthVerity());
        At(21);
        // Asked by the guest, as the player has no part in the world any more.
        guest.Ask<S2C_PullCrossChildKnockoutGroup>(new C2S_PullCrossChildKnockoutGroup { GroupKey = group });
        // The family is still listed in its group, but without a point: its battles count as lost.
        Assert.Equal(
            0,
            guest.Got<S2C_SnapshotCrossChildKnockoutGroup>().ChildGroup.PlayerList.Single(p => p.PlayerUid == player.Uid).Point
        );
        // Hour 5 * 24 + 60 = 180 of the week, which is twelve o'clock on the next Monday, when the
        // fifth war is under way.
        At(60);
        Assert.Equal(5, Server.Do(() => Server.War().Number));
    }

    [Fact]
    public void Sixty_four_families_meet_and_each_round_halves_them_until_one_is_left()
    {
        using var player = RawPlayer.New(Server);
        using var guest = RawPlayer.New(Server);
        foreach (var one in new[] { player, guest })
            Server.Command($"level {one.Uid} {GameConstUtils.module_cross}");
        Climb(player);
        // What the climb has earned so far; the later sums are measured against it.
        var merit = Merit();

        At(12);
        var state = State(player);
        Assert.Equal((0, 0, 0), (state.KnockoutGradeIndex, state.KnockoutBattleNum, state.MyKnockoutScore));
        // -1 marks a player who does not take part, as opposed to 0 for one without a win yet.
        Assert.Equal(-1, State(guest).MyKnockoutScore);
        // Reaching the knockout brings 30 points. The first battle is at 19:00 on Saturday, 5 * 24
        // + 19 = 139 hours after Monday began, in milliseconds.
        Assert.Equal((merit + 30, Server.Monday(4) + (5 * 24 + 19) * 3_600_000L), (Merit(), state.KnockoutNextBattleTime));
        var own = CrossChildAccessor.GetGroupKey(0, state.MyKnockoutTeam);
        Assert.Contains(Group(own).PlayerList, p => p.PlayerUid == player.Uid && p.Point == 0);
        // The groups of the next grade do not exist before the first one is decided.
        player.Refused<S2C_PullCrossChildKnockoutGroup>(
            new C2S_PullCrossChildKnockoutGroup { GroupKey = CrossChildAccessor.GetGroupKey(1, 0) }
        );

        var watch = System.Diagnostics.Stopwatch.StartNew();
        // 36 seconds after the battles of 19:00 are due.
        At(19.01);
        output.WriteLine($"a round of 32 matches: {watch.ElapsedMilliseconds} ms");
        // Sixty-four families in 16 groups make four to a group, so one round has two matches and
        // two winners in each.
        Assert.Equal((1, 2), (Group(own).Round, Group(own).PlayerList.Count(p => p.Point == 1)));
        Assert.Equal(6, Battles(own).Count);

        At(21);
        state = State(player);
        // By 21:00 the last grade is over and the player has won there as well.
        Assert.Equal((2, 6, 3), (state.KnockoutGradeIndex, state.KnockoutBattleNum, state.MyKnockoutScore)); // children of the highest level beat everybody's
        Assert.Equal(merit + 100, Merit());
        var last = CrossChildAccessor.GetGroupKey(2, 0);
        Assert.Equal((2, player.Uid), (Group(last).Round, Group(last).PlayerList.MaxBy(p => p.Point)!.PlayerUid));
        // The first of the 16 groups that is not the player's own.
        var others = Enumerable.Range(0, 16).Select(team => CrossChildAccessor.GetGroupKey(0, team)).First(key => key != own);
        foreach (var battle in Battles(last).Take(1).Concat(Battles(others).Skip(8))) // hers, and one without any player
        {
            // The report comes as a message of its own, so it is sent for and waited for instead
            // of asked.
            player.Send(new C2S_ReplayBattle { battleIdx = battle.BattleIdx, needEnter = true });
            Assert.NotEmpty(player.Wait<S2C_ReplayBattle>().BattleReportBytes);
        }

        int Merit() => Server.Do(() => Server.War().Earned(Server.Find(player.Uid)!));
        static S2C_SnapshotCrossChildKnockout State(RawPlayer of)
        {
            of.Ask<S2C_PullCrossChild>(new C2S_PullCrossChild());
            return of.Got<S2C_SnapshotCrossChildKnockout>();
        }
        CrossChildGroup Group(int key)
        {
            player.Ask<S2C_PullCrossChildKnockoutGroup>(new C2S_PullCrossChildKnockoutGroup { GroupKey = key });
            return player.Got<S2C_SnapshotCrossChildKnockoutGroup>().ChildGroup;
        }
        List<CrossChildBattleItem> Battles(int key)
        {
            player.Ask<S2C_PullCrossChildKnockoutBattle>(new C2S_PullCrossChildKnockoutBattle { GroupKey = key });
            return player.Got<S2C_SnapshotCrossChildKnockoutBattle>().ListChildBattleItem;
        }
    }
}
