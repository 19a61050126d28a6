/*
 * Follows one level cap from its first helper to its fall, with several players on one server
 * whose clock is moved. Cap pulls the state afresh each time, so every check sees the effect of
 * the command just before it.
 */
namespace Client.Tests;

public class LevelCapTests : ServerBench
{
    const long Hour = 3_600_000;
    const int First = 1411000001;
    const int Second = 1411000002;

    S2C_SnapshotLevelLimit Cap(RawPlayer player)
    {
        return player.Pull<S2C_SnapshotLevelLimit>(PullInfoType.LevelLimitInfo);
    }

    [Fact]
    public void Whoever_reaches_the_opening_level_helps_to_lift_the_cap_and_then_the_next_holds()
    {
        using var one = RawPlayer.New(Server);
        using var two = RawPlayer.New(Server);
        Assert.Equal(First, Cap(one).LimitIdx);
        Assert.InRange(Cap(one).CancelLimitTime - Server.Now, 9 * 24 * Hour, 10 * 24 * Hour); // it falls then even if nobody helps
        Server.Command($"level {one.Uid} {Table<LevelLimit>.Get(First)!.OpenLevel}");
        var begun = Cap(one);
        // The first helper cuts the wait from about ten days to 72 hours; the second takes one
        // more hour off and raises the count to 2.
        Assert.InRange(begun.CancelLimitTime - Server.Now, 71 * Hour, 72 * Hour);
        Server.Command($"level {two.Uid} 75");
        Assert.Equal((2, begun.CancelLimitTime - Hour), (Cap(one).LimitRoleNum, Cap(one).CancelLimitTime));
        using var three = RawPlayer.New(Server);
        // Three hours before the end a third helper is still counted, but the time stays where the
        // second left it.
        Server.TurnTo(begun.CancelLimitTime, -3); // the last day passes as it is, whoever helps
        Server.Command($"level {three.Uid} 75");
        Assert.Equal((3, begun.CancelLimitTime - Hour), (Cap(one).LimitRoleNum, Cap(one).CancelLimitTime));
        Server.TurnTo(begun.CancelLimitTime);
        Assert.Equal((Second, 0), (Cap(one).LimitIdx, Cap(one).LimitRoleNum));

        // the breakthrough behind it can be begun by who has all that can be had
        var last = Table<HeroLevelUp>.Get(80)!;
        Server.Do(() =>
        {
            var hero = Server.Find(one.Uid)!;
            hero.Level = last.Level;
            hero.Exp = last.Exp;
            if (last.ItemNeed is [var item, var number, ..])
                hero.AddItem(item, number);
        });
        Server.Command($"roots {one.Uid} {last.SoulNeed[1]}");
        // Ask fails on any refusal, so this request is itself the check.
        one.Ask<S2C_RetreatStart>(new C2S_RetreatStart());
    }
}
