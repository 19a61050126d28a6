/*
 * Raises children on a server bench by sending the same messages as a client. BringUp plays one
 * child from start to end, keeping a local copy that it updates with each step the server reports.
 * The long test calls it for child after child and checks the ends, the fates and the strength of
 * the grown ones. The others check the table of fates, and that a half-finished upbringing
 * survives a restart. A child can only be started once its parents, listed in Condition, are
 * friends of the player.
 */
using LocalServer;
using Xunit.Abstractions;
using ResultType = Shared.ChildResult.ResultType;

namespace Client.Tests;

public class UpbringingTests(ITestOutputHelper output) : ServerBench
{
    /// <summary>
    /// Any choice leads on, until the child is grown or gone. No event comes twice, and whatever can become of a child
    /// becomes of some.
    /// </summary>
    [Fact]
    public void Two_hundred_upbringings_by_chance_all_come_to_an_end_and_reach_every_fate()
    {
        using var player = RawPlayer.New(Server);
        Server.Do(() =>
        {
            // Level and wealth are set high at the outset, so that neither should hold up hundreds
            // of upbringings.
            var hero = Server.Find(player.Uid)!;
            hero.Level = GameConstUtils.module_format;
            hero.Money[GamePlayer.WealthType.Potentail] = int.MaxValue;
        });
        player.Refused<S2C_ChildDevelopStart>(new C2S_ChildDevelopStart { ChildIdx = Table<Child>.Rows.GetAt(0).Key }); // its parents are strangers
        foreach (var parent in Table<Child>.Rows.Values.SelectMany(child => child.Condition))
            Server.Command($"friend {player.Uid} {parent} 100");
        var fates = Table<ChildResult>.Rows.Values.Where(r => r.Type == ResultType.Fate).Select(r => r.Idx).ToHashSet();
        var reached = new HashSet<int>();
        var all = new List<ChildDevelopAccessor>();

        // And binds tighter than or: at least 200 rounds are played, and more only while a fate is
        // missing, up to 2000. If the last fate turns up at i = 350, the loop ends after 351
        // rounds.
        for (var i = 0; i < 200 || reached.Count < fates.Count && i < 2000; i++)
        {
            var row = Table<Child>.Rows.GetAt(i % Table<Child>.Rows.Count).Value;
            var child = BringUp(player, row.Idx);
            all.Add(child);
            Assert.Distinct(child.EventList);
            if (child.OverType == DevelopOverType.Dead)
            {
                // Death can come after the first step but not at the last: with a StepCount of 10,
                // Step must lie between 1 and 9. The dead have no fate to record.
                Assert.InRange(child.Step, 1, row.StepCount - 1);
                continue;
            }
            Assert.Equal(row.StepCount, child.Step);
            reached.Add(child.FateIdx);
            // Some grown children still wait for a decision. Even rounds replace and odd ones do
            // not, so that both answers are tried.
            if (child.OverType == DevelopOverType.WaitFinish)
                player.Ask<S2C_ChildEndChoose>(new C2S_ChildEndChoose { IsReplace = i % 2 == 0 });
        }
        // Two sets are compared, so order does not matter, but a missing fate fails as much as one
        // that the table does not know.
        Assert.Equal(fates, reached);
        var grown = all.Where(child => child.OverType != DevelopOverType.Dead).ToList();
        // One share for each grown child and each kind in PromList, reckoned against a base of
        // 1000.
        var shares = grown
            .SelectMany(child => ChildData.PromList.Select(kind => GameUtils.getChildProm(1000, child.PromDic[kind])))
            .ToList();
        Assert.InRange(shares.Average(), 900, 1200); // thousandths of what the hero of their level has
        Assert.True(shares.Min() > 600);

        int[] scores = [.. grown.Select(child => ChildData.GetBattleValue(child.PromDic)).Order()];
        // Only reported, not asserted: chance may leave events unseen.
        var seen = all.SelectMany(child => child.EventList).Distinct().Count();
        output.WriteLine(
            $"""
            {Counts(all.Select(child => $"{child.OverType}"))}
            score {scores[0]} to {scores[^1]}, half between {At(.25)} and {At(.75)}, middle {At(.5)}
            {seen} of {Table<ChildEvent>.Rows.Count} events seen
            {Counts(grown.Select(child => Table<ChildResult>.Get(child.FateIdx)!.Name))}
            """
        );

        // Relies on scores being sorted. With 200 of them, At(.25) reads index 50 and At(.5) index
        // 100; part must stay below 1, or the index would pass the end.
        int At(double part) => scores[(int)(scores.Length * part)];
        static string Counts(IEnumerable<string> names) =>
            string.Join(
                ", ",
                names.CountBy(name => name).OrderByDescending(count => count.Value).Select(count => $"{count.Key} {count.Value}")
            );
    }

    /// <summary>With a choice by chance in each turn.</summary>
    static ChildDevelopAccessor BringUp(RawPlayer player, int idx)
    {
        // The answer to Ask only confirms the start; the child itself comes in a separate
        // snapshot, which Got picks up. The same holds for each step below.
        player.Ask<S2C_ChildDevelopStart>(new C2S_ChildDevelopStart { ChildIdx = idx });
        var child = player.Got<S2C_SnapshotChildDevelop>().ChildDevelopAccessor;
        // None means that the child is still growing. Take must run before the next round, since
        // it brings the next event and, at the end, the OverType that stops the loop.
        while (child.OverType == DevelopOverType.None)
        {
            var choices = Table<ChildEvent>.Get(child.CurEventIdx)!.Result;
            player.Ask<S2C_ChildDevelop>(new C2S_ChildDevelop { ResultIdx = Random.Shared.GetItems(choices, 1)[0] });
            child.Take(player.Got<S2C_SnapshotChildDevelopStep>());
        }
        return child;
    }

    [Fact]
    public void Every_fate_is_worth_something_in_each_element_that_it_names()
    {
        // A fate that names no element passes, as there is nothing to check; the message tells
        // which fate and element failed.
        foreach (var fate in Table<ChildResult>.Rows.Values.Where(r => r.Type == ResultType.Fate))
            Assert.All(fate.GetSoulPointDic(1, null), root => Assert.True(root.Value > 0, $"{fate.Name} {root.Key}"));
    }

    [Fact]
    public void An_upbringing_goes_on_after_a_restart_where_it_was()
    {
        const int Sunny = 1604000001;
        using var before = RawPlayer.New(Server);
        Server.Do(() => Server.Find(before.Uid)!.Level = GameConstUtils.module_format);
        foreach (var parent in Table<Child>.Get(Sunny)!.Condition)
            Server.Command($"friend {before.Uid} {parent} 100");
        before.Ask<S2C_ChildDevelopStart>(new C2S_ChildDevelopStart { ChildIdx = Sunny });
        // The event is kept because its second choice is compared with BirthIdx later, and its
        // first serves as an outdated answer.
        var birth = Table<ChildEvent>.Get(before.Got<S2C_SnapshotChildDevelop>().ChildDevelopAccessor.CurEventIdx)!;
        before.Ask<S2C_ChildDevelop>(new C2S_ChildDevelop { ResultIdx = birth.Result[1] });
        var turn = before.Got<S2C_SnapshotChildDevelopStep>();
        // The connection is closed before the server restarts; Again then brings the same player
        // back.
        before.Dispose();
        Restart();

        using var player = before.Again(Server);
        var child = player.Pull<S2C_SnapshotChildDevelop>(PullInfoType.ChildDevelopInfo).ChildDevelopAccessor;
        Assert.Equal((1, turn.CurEvent, birth.Result[1]), (child.Step, child.CurEventIdx, child.BirthIdx));
        // The changes reported for the turn must be found in the pulled child, which shows that
        // its values were stored along with its place.
        Assert.All(turn.PromChange, change => Assert.Equal(change.Value, child.PromDic[change.Key]));
        player.Refused<S2C_ChildDevelop>(new C2S_ChildDevelop { ResultIdx = birth.Result[0] }); // that page is turned
        player.Ask<S2C_ChildDevelop>(new C2S_ChildDevelop { ResultIdx = Table<ChildEvent>.Get(child.CurEventIdx)!.Result[0] });
    }
}
