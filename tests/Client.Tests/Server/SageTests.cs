/*
 * Plays the contest of the sages over a raw connection, on the server that ServerBench starts for
 * each test. The first test moves the contest on with the command "next sage" and compares two
 * counters, the level reached and the level paid. The second moves the clock around a Monday and
 * looks at the times and refusals a player gets. Both read the state through a local function that
 * pulls it and then takes the snapshot which came with the answer.
 */
using LocalServer;
using static Shared.ServerStatusCode;

namespace Client.Tests;

public class SageTests : ServerBench
{
    /// <summary>
    /// Counted from 0, this is 2 * 5 + 2, the third site of the third row.
    /// </summary>
    const int Middle = 12; // of five by five sites: the altar stands there
    const int Altar = 1316010010;
    /// <summary>
    /// The first row in table order that is not marked as a boss; Last takes the first that is.
    /// </summary>
    static int First => Table<SageBoss>.Rows.Values.First(sage => !sage.IsBoss).Idx;
    static int Last => Table<SageBoss>.Rows.Values.First(sage => sage.IsBoss).Idx;

    [Fact]
    public void Sages_fall_evening_by_evening_and_pay_who_struck_once_for_each_level()
    {
        using var player = RawPlayer.New(Server);
        Server.Command($"level {player.Uid} {GameConstUtils.world_creator_open_level}");
        Server.Command($"dress {player.Uid}");
        Server.Command($"materials {player.Uid} 1000");
        player.Ask<S2C_WorldCreatorNewBuilding>(new C2S_WorldCreatorNewBuilding { Pos = Middle, BuildingIdx = Altar });
        // Leading to the edition after the current one lets the contest begin with the altar
        // already built. The current number is read before the first move.
        Server.LeadTo(Contest.Sage, stage: 1, edition: Server.Do(() => Server.Clock(Contest.Sage).Edition.Number) + 1);

        // Each call asks the server again, so a tuple with two calls is made from two snapshots.
        SageBossAccessor Week()
        {
            player.Ask<S2C_PullCrossSageInfo>(new C2S_PullCrossSageInfo());
            return player.Got<S2C_SnapshotCrossSage>().SageBossAccessor;
        }
        Assert.Equal((0, 0), (Week().BossIndex, Week().SageBossRewardIndex));
        // The last sage is refused while BossIndex is still 0.
        Assert.Equal(
            GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI,
            player.Refused<S2C_EnterCrossSagePVE>(new C2S_EnterCrossSagePVE { SageBossIdx = Last })
        );

        // three tries, and one that was bought can be used at once
        for (var i = 0; i < GameConstUtils.sage_boss_start_challenge_num; i++)
            Assert.True(player.Ask<S2C_EnterCrossSagePVE>(new C2S_EnterCrossSagePVE { SageBossIdx = First }).Damage > 1000);
        Assert.Equal(
            LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN,
            player.Refused<S2C_EnterCrossSagePVE>(new C2S_EnterCrossSagePVE { SageBossIdx = First })
        );
        // Diamonds are given directly on the server, to pay for the extra try.
        Server.Do(() => Server.Find(player.Uid)!.Gain(GamePlayer.WealthType.Diamond, 1000));
        player.Ask<S2C_CrossSageBuyChallenge>(new C2S_CrossSageBuyChallenge());
        player.Ask<S2C_EnterCrossSagePVE>(new C2S_EnterCrossSagePVE { SageBossIdx = First });

        // a level falls in the evening and is paid once; one at which she has not struck pays nothing
        Server.Command("next sage");
        // The first level has fallen, and its reward still waits to be fetched.
        Assert.Equal((1, 0), (Week().BossIndex, Week().SageBossRewardIndex));
        Assert.True(
            player.Ask<S2C_CrossSageReward>(new C2S_CrossSageReward()).SagePoint
                > Server.Do(() => LocalServer.CreatedWorld.PerHour(Server.Find(player.Uid)!)),
            "an hour at home brings more"
        );
        Assert.Equal(GLOBAL_WARN_CODE_YI_JING_LING_QU, player.Refused<S2C_CrossSageReward>(new C2S_CrossSageReward()));
        Server.Command("next sage");
        // She did not strike at the second level, so the reward counter moves past it by itself
        // and ends level with BossIndex.
        Assert.Equal((2, 2), (Week().BossIndex, Week().SageBossRewardIndex));
        Server.Command("next sage 6");
        // Six more moves lead beyond this edition, and both counters stand at 0 again.
        Assert.Equal((0, 0), (Week().BossIndex, Week().SageBossRewardIndex));
    }

    [Fact]
    public void While_their_gate_is_closed_nobody_pays_for_a_visit_and_on_Monday_morning_it_says_when_they_come()
    {
        using var player = RawPlayer.New(Server);
        Server.Command($"level {player.Uid} {GameConstUtils.world_creator_open_level}");
        var monday = Server.Monday(3);
        // Hours count from Monday 0:00, so -1 is Sunday 23:00.
        Server.TurnTo(monday, -1);
        Assert.True(Times().EndTime < Server.Now);
        Assert.Equal(LOBBY_WARN_SHI_JIAN_WEI_DAO, player.Refused<S2C_CrossSageBuyChallenge>(new C2S_CrossSageBuyChallenge()));
        Server.TurnTo(monday, 9);
        // 12 * 3,600,000 ms after midnight is noon; at 9:00 that is still to come.
        Assert.Equal(monday + 12 * 3_600_000L, Times().StartTime);

        SageBossAccessor Times()
        {
            player.Ask<S2C_PullCrossSageInfo>(new C2S_PullCrossSageInfo());
            return player.Got<S2C_SnapshotCrossSage>().SageBossAccessor;
        }
    }
}
