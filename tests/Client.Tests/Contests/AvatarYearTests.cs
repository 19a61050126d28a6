using LocalServer;
using Xunit.Abstractions;

namespace Client.Tests;

/// <summary>The avatar race of a whole year in fast motion, by somebody who never misses a day.</summary>
public sealed class AvatarYearTests(ITestOutputHelper output) : ServerBench
{
    const int Editions = 13, LastEight = 4;

    [Fact]
    public void A_year_passes_without_a_standstill_and_no_reward_comes_twice()
    {
        using var line = RawPlayer.New(Server);
        var hero = Server.Find(line.Uid)!;
        Server.Do(() =>
        {
            (hero.HasLeftNewcomerMap, hero.Level) = (true, 200);
            AvatarRaceGameTests.MakeStrong(hero);   // the masters are not what is measured
        });
        var (entered, eights, crowns, jade) = (0, 0, 0, 0);

        foreach (var (edition, stage) in Enumerable.Range(1, Editions).SelectMany(e => Enumerable.Range(1, 6).Select(s => (e, (AvatarRaceStage)s))))
        {
            for (var steps = 0; Server.Do(() => Server.Clock(Contest.Avatar)) is var clock && (clock.Edition.Number, clock.Stage) != (edition, (int)stage); steps++)
            {
                Assert.InRange(steps, 0, 12);   // eleven rounds at most lie in between
                Server.Command("next avatar");
            }
            Assert.Equal(stage, line.Ask<S2C_PullAvatarRaceInfo>(new C2S_PullAvatarRaceInfo()).curStage);
            if (stage == AvatarRaceStage.Develop) Cut(line);
            if (stage == AvatarRaceStage.RacePoint)
            {
                for (var i = 0; i < GameConstUtils.num_challenge_max_avatar_race_point; i++) line.Ask<S2C_EnterPVE>(Challenge);
                Assert.Equal(ServerStatusCode.LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN, line.Refused<S2C_EnterPVE>(Challenge));
            }
            if (stage != AvatarRaceStage.RaceMatchEnd) continue;

            var result = line.Got<S2C_SnapshotAvatarRaceMatchEnd>();
            Assert.NotEqual("", result.ChampionName);
            if (result.RaceGrade != byte.MaxValue) entered++;
            if (result.RaceGrade is >= LastEight and < byte.MaxValue) eights++;
            if (result.IsSelfChampion) crowns++;
            for (var reward = 0; reward < 4; reward++)
            {
                if ((result.CanGetRewardCode >> (3 - reward) & 1) == 0) { Assert.Equal(ServerStatusCode.GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI, Twice(reward)); continue; }
                if (edition == 2) { jade += GameConstUtils.arry_avatar_race_reward[reward]; continue; }   // forgotten: they come by mail
                line.Ask<S2C_GetAvatarRaceReward>(new C2S_GetAvatarRaceReward { Index = reward });
                jade += GameConstUtils.arry_avatar_race_reward[reward];
                Assert.Equal(ServerStatusCode.GLOBAL_WARN_CODE_YI_JING_LING_QU, Twice(reward));
            }
        }

        line.Ask<S2C_PullInfo>(new C2S_PullInfo { PullType = PullInfoType.MailList });
        foreach (var mail in line.Got<S2C_SnapshotMail>().MailList.Where(m => m.GoodsListLength > 0)) line.Ask<S2C_ReceiveMail>(new C2S_ReceiveMail { MailIdx = mail.Idx });
        Assert.Equal(jade, hero.Has(GamePlayer.WealthType.Diamond));
        line.Ask<S2C_PullInfo>(new C2S_PullInfo { PullType = PullInfoType.AvatarChampionHistory });
        var champions = line.Got<S2C_SnapshotAvatarChampionHis>().HistoryChampion;
        output.WriteLine($"the 128 {entered}, last eight {eights}, champion {crowns} of {champions.Count}; {champions.Select(c => c.playerName).Distinct().Count()} different champions");
        Assert.Equal(Editions, champions.Count);
        Assert.InRange(entered, 8, Editions);

        int Twice(int reward) => line.Refused<S2C_GetAvatarRaceReward>(new C2S_GetAvatarRaceReward { Index = reward });
    }

    /// <summary>Nine trials by somebody who has an eye for attributes.</summary>
    static void Cut(RawPlayer line)
    {
        PromType[] liked = [PromType.Attack, PromType.Hp, PromType.CritRate, PromType.Crit, PromType.Broken, PromType.Dodge, PromType.Block];
        line.Ask<S2C_StartAvatarDeveLop>(new C2S_StartAvatarDeveLop());
        for (var step = 1; step <= GameConstUtils.max_avatar_develop_step; step++)
        {
            line.Send(new C2S_EnterPVE { BattleType = BattleType.My_Auto_Battle, SceneType = PVESceneType.AvatarDevelop });
            var offer = line.Wait<S2C_SnapShotAvatarResults>().secondRandomList;
            var trial = Table<AvatarResult>.Get(step)!;
            line.Ask<S2C_AvatarDevelopChoose>(new C2S_AvatarDevelopChoose { SecondIndex = offer.IndexOf(offer.MinBy(i => Array.IndexOf(liked, (PromType)trial.Attribute[i]) is >= 0 and var at ? at : liked.Length)) });
        }
        line.Send(new C2S_AvatarDeveLopEndChoose { IsReplace = true });   // refused the first time, when there was nothing to replace
    }

    static C2S_EnterPVE Challenge => new() { BattleType = BattleType.My_Auto_Battle, SceneType = PVESceneType.AvatarRacePoint };
}
