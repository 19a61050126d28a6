/*
 * Checks which of the champion's gifts a player may take at which distance in levels. The clock is
 * set by days after the first elite contest ends, the champion's level is read from the news, and
 * the hero's own level is then placed just on one side of a limit. Each gift is taken once and
 * refused the second time.
 */
using LocalServer;

namespace Client.Tests;

/// <summary>What the champion leaves to the others, by their distance in levels.</summary>
public sealed class TeachingTests : ServerBench
{
    [Fact]
    public void Far_behind_there_is_a_lesson_a_day_and_close_behind_a_share_of_each_pool()
    {
        using var line = RawPlayer.New(Server);
        var hero = Server.Find(line.Uid)!;
        Server.Do(() =>
            (hero.Sect, hero.Level, hero.Money[GamePlayer.WealthType.Diamond]) = (
                Sect.SectType.QingYun,
                GameConstUtils.module_compensate,
                100
            )
        );
        Assert.Equal(Sect.SectType.None, line.Pull<S2C_SnapshotChampionMsg>(PullInfoType.RaceChampionMsg, 1).ChampionPlayer.Sect); // before the first final

        var ends = Server.Do(() => Server.Clock(Contest.Elite).EditionOf(1).Ends);
        // Counts from the end of the contest: day 0 is 12 hours after it, day 1 is 36.
        void On(int day) => Server.TurnTo(ends, 24 * day + 12);
        int Champion()
        {
            var news = line.Pull<S2C_SnapshotChampionMsg>(PullInfoType.RaceChampionMsg, 1);
            Assert.NotEqual("", news.Content);
            return news.ChampionPlayer.Level;
        }

        On(0);
        // One level beyond the offset: with a champion of 100 and an offset of 20 this gives 79.
        var far = Champion() - GameConstUtils.num_offset_compensate - 1;
        Server.Do(() => hero.Level = far);
        Assert.True(line.Ask<S2C_GetDailyCompensateIncome>(new C2S_GetDailyCompensateIncome()).Drop.Amount > 0);
        line.Refused<S2C_GetDailyCompensateIncome>(new C2S_GetDailyCompensateIncome());
        line.Refused<S2C_GetDistributeDiamond>(new C2S_GetDistributeDiamond());

        On(1);
        // Skips other news until the daily counters are told as renewed; asking sooner could still
        // meet yesterday's.
        while (line.Wait<S2C_SnapshotPlayerAttributeLong>().Type != PlayerAttribute.DailyRefreshNum) { } // the new day has begun
        // The champion is read again, as the level may have changed overnight.
        var near = Champion() - GameConstUtils.arry_level_distribute[1];
        Server.Do(() => hero.Level = near - 1);
        Assert.True(line.Ask<S2C_BuyExp>(new C2S_BuyExp()).Exp > 0);
        line.Refused<S2C_BuyExp>(new C2S_BuyExp());
        // A single level decides: at near - 1 experience is sold, at near the diamonds are shared
        // out.
        Server.Do(() => hero.Level = near);
        Assert.True(line.Ask<S2C_GetDistributeDiamond>(new C2S_GetDistributeDiamond()).Diamond > 0);
        line.Refused<S2C_GetDistributeDiamond>(new C2S_GetDistributeDiamond());
    }
}
