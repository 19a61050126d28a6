using LocalServer;
using WealthType = Shared.GamePlayer.WealthType;

namespace Client.Tests;

/// <summary>Whatever somebody has earned and did not take in time comes by mail.</summary>
public sealed class LateRewardTests : ServerBench
{
    /// <summary>How much of it the letters hold.</summary>
    static int Sent(RawPlayer line, WealthType money)
    {
        line.Ask<S2C_PullInfo>(new C2S_PullInfo { PullType = PullInfoType.MailList });
        return line.Got<S2C_SnapshotMail>()
            .MailList.Where(mail => mail.GoodsListLength > 0)
            .SelectMany(mail => line.Ask<S2C_MailDetail>(new C2S_MailDetail { MailIdx = mail.Idx }).DetailMail.GoodsList)
            .Where(drop => drop.MyType == Loot.LootType.Money && drop.GoodsIdx == (int)money)
            .Sum(drop => drop.Amount);
    }

    [Fact]
    public void Beasts_that_have_fallen_pay_after_the_festival_whoever_looks_first()
    {
        var festivals = Table<Festivity>.Rows.Values.OrderBy(festival => festival.StartTime).TakeLast(2).ToArray();
        Server.TurnTo(festivals[0].StartTime, 60);
        using var helper = RawPlayer.New(Server);
        var away = RawPlayer.New(Server);
        Server.Command($"hurt {away.Uid} 1");
        away.Ask<S2C_GetChildWorldBossReward>(new C2S_GetChildWorldBossReward()); // two have fallen by then
        var taken = Server.Do(() => Server.Find(away.Uid)!.Has(WealthType.Diamond));
        Server.Command($"hurt {helper.Uid} 1000000000"); // without which the last one would stand
        away.Dispose();

        Server.TurnTo(festivals[1].StartTime, 1);
        helper.Ask<S2C_PullInfo>(new C2S_PullInfo { PullType = PullInfoType.FestivityWorldBoss });
        using var back = RawPlayer.Back(Server, away.Token, away.Uid);
        back.Ask<S2C_PullInfo>(new C2S_PullInfo { PullType = PullInfoType.FestivityWorldBoss });
        Assert.Equal((10 + 10, 20 + 20 + 40), (taken, Sent(back, WealthType.Diamond)));
    }
}
