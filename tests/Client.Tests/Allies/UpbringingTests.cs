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
            var hero = Server.Find(player.Uid)!;
            hero.Level = GameConstUtils.module_format;
            hero.Money[GamePlayer.WealthType.Potentail] = int.MaxValue;
        });
        Assert.NotEqual(0, player.Refused<S2C_ChildDevelopStart>(new C2S_ChildDevelopStart { ChildIdx = Table<Child>.Rows.GetAt(0).Key })); // its parents are strangers
        foreach (var parent in Table<Child>.Rows.Values.SelectMany(child => child.Condition))
            Server.Command($"friend {player.Uid} {parent} 100");
        int[] fates = [.. Table<ChildResult>.Rows.Values.Where(r => r.Type == ResultType.Fate).Select(r => r.Idx)];
        var reached = new Dictionary<int, int>();
        var ends = new Dictionary<DevelopOverType, int>();
        var scores = new List<int>();
        var shares = new List<int>();
        var sequels = 0;
        var seen = new HashSet<int>();

        for (var i = 0; i < 200 || reached.Count < fates.Length && i < 2000; i++)
        {
            var row = Table<Child>.Rows.GetAt(i % Table<Child>.Rows.Count).Value;
            player.Ask<S2C_ChildDevelopStart>(new C2S_ChildDevelopStart { ChildIdx = row.Idx });
            var child = player.Got<S2C_SnapshotChildDevelop>().ChildDevelopAccessor;
            var proms = child.PromDic;
            var next = child.CurEventIdx;
            var over = DevelopOverType.None;
            var events = new List<int>();
            while (over == DevelopOverType.None)
            {
                events.Add(next);
                var choice = Random.Shared.GetItems(Table<ChildEvent>.Get(next)!.Result, 1)[0];
                player.Ask<S2C_ChildDevelop>(new C2S_ChildDevelop { ResultIdx = choice });
                var turn = player.Got<S2C_SnapshotChildDevelopStep>();
                foreach (var (kind, value) in turn.PromChange)
                    proms[kind] = value;
                next = turn.CurEvent;
                over = turn.OverType;
                if (over is not (DevelopOverType.None or DevelopOverType.Dead))
                    reached[choice] = reached.GetValueOrDefault(choice) + 1;
            }
            Assert.Distinct(events);
            Assert.True(over == DevelopOverType.Dead ? events.Count < row.StepCount : events.Count == row.StepCount);
            ends[over] = ends.GetValueOrDefault(over) + 1;
            seen.UnionWith(events);
            sequels += events.Count(e => Table<ChildResult>.Get(Table<ChildEvent>.Get(e)!.Result[0])!.Type == ResultType.FollowUp);
            if (over != DevelopOverType.Dead)
            {
                scores.Add(ChildData.GetBattleValue(proms));
                shares.AddRange(ChildData.PromList.Select(kind => GameUtils.getChildProm(1000, proms[kind])));
            }
            if (over == DevelopOverType.WaitFinish)
                player.Ask<S2C_ChildEndChoose>(new C2S_ChildEndChoose { IsReplace = i % 2 == 0 });
        }
        Assert.Equal(fates.Order(), reached.Keys.Order());
        Assert.InRange(shares.Average(), 900, 1200); // thousandths of what the hero of their level has
        Assert.True(shares.Min() > 600);

        scores.Sort();
        output.WriteLine(
            $"{string.Join(", ", ends.Select(e => $"{e.Key} {e.Value}"))}; score {scores[0]} to {scores[^1]}, half between {scores[scores.Count / 4]} and {scores[scores.Count * 3 / 4]}, "
                + $"middle {scores[scores.Count / 2]}; {seen.Count} of {Table<ChildEvent>.Rows.Count} events seen, {sequels} sequels"
        );
        output.WriteLine(
            string.Join(", ", reached.OrderByDescending(f => f.Value).Select(f => $"{Table<ChildResult>.Get(f.Key)!.Name} {f.Value}"))
        );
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
        var birth = Table<ChildEvent>.Get(before.Got<S2C_SnapshotChildDevelop>().ChildDevelopAccessor.CurEventIdx)!;
        before.Ask<S2C_ChildDevelop>(new C2S_ChildDevelop { ResultIdx = birth.Result[1] });
        var turn = before.Got<S2C_SnapshotChildDevelopStep>();
        before.Dispose();
        Restart();

        using var player = before.Again(Server);
        var child = player.Pull<S2C_SnapshotChildDevelop>(PullInfoType.ChildDevelopInfo).ChildDevelopAccessor;
        Assert.Equal((1, turn.CurEvent, birth.Result[1]), (child.Step, child.CurEventIdx, child.BirthIdx));
        Assert.All(turn.PromChange, change => Assert.Equal(change.Value, child.PromDic[change.Key]));
        Assert.NotEqual(0, player.Refused<S2C_ChildDevelop>(new C2S_ChildDevelop { ResultIdx = birth.Result[0] })); // that page is turned
        player.Ask<S2C_ChildDevelop>(new C2S_ChildDevelop { ResultIdx = Table<ChildEvent>.Get(child.CurEventIdx)!.Result[0] });
    }
}
