/*
 * Talks to the server in plain messages, without windows: Ask sends a request and returns its
 * answer, Refused returns the code of a denied one, and Got gives a snapshot the server has sent.
 * Heroes are looked up and changed inside Server.Do. The first test is one chain, where the rise
 * and the journey begun before the restart are finished after it by the same player.
 */
using LocalServer;
using static Shared.ServerStatusCode;

namespace Client.Tests;

public class ChildrenOnServerTests : ServerBench
{
    const int Early = 1604000001;
    const int Late = 1604000002;

    [Fact]
    public void A_child_learns_takes_a_pet_rises_and_comes_home_from_a_journey_with_what_was_agreed()
    {
        using var player = RawPlayer.New(Server);
        var hero = Server.Do(() => Server.Find(player.Uid)!);
        foreach (var child in (int[])[Early, Late])
            Server.Command($"child {player.Uid} {child}");
        Server.Do(() =>
        {
            hero.Level = 30;
            hero.AddPet(Table<Pet>.Rows.Values.First(pet => pet is { Type: Pet.PetTypeEnum.Animal, TakeLevel: < 30 }).Idx);
            foreach (
                var currency in (ReadOnlySpan<GamePlayer.WealthType>)
                    [GamePlayer.WealthType.Gold, GamePlayer.WealthType.Potentail, GamePlayer.WealthType.Diamond]
            )
                hero.Gain(currency, 100_000);
            hero.AddItem(Tables.Herb, 2); // the price of a child's rise
        });

        player.CatchUp();

        // lessons: three are free, and what is said to be learnt is there
        for (var i = 1; i <= GameConstUtils.num_free_child_obtain_spell + 1; i++)
        {
            var lesson = player.Ask<S2C_ObtainChildSpell>(new C2S_ObtainChildSpell { ChildIdx = Early });
            // A lesson may fail, and then there is no spell to look for. The price is due all the
            // same, so the sum below doesn't depend on luck.
            if (lesson.IsSucess)
                Assert.Contains(lesson.SpellIdx, player.Got<S2C_SnapshotChildData>().DataDic[Early].SpellList);
        }
        // Exact, because the hero was given 100,000 and only one lesson may have cost anything.
        Assert.Equal(100_000 - GameConstUtils.num_diamond_child_obtain_spell_cost, hero.Has(GamePlayer.WealthType.Diamond));

        // a pet goes with one child only
        player.Ask<S2C_ChildEquipPet>(new C2S_ChildEquipPet { ChildIdx = Early });
        Assert.Equal(GLOBAL_WARN_CODE_CHONG_FU_CAO_ZUO, player.Refused<S2C_ChildEquipPet>(new C2S_ChildEquipPet { ChildIdx = Late }));
        // A position of -1 takes the pet away from the child again, and the snapshot has to
        // confirm it.
        player.Ask<S2C_ChildEquipPet>(new C2S_ChildEquipPet { ChildIdx = Early, InventoryPos = -1 });
        Assert.Equal(-1, player.Got<S2C_SnapshotChildEquipPet>().InventoryPos);

        // one rises at a time, and not before its time without jade
        player.Ask<S2C_StartChildLevelUp>(new C2S_StartChildLevelUp { ChildIdx = Early });
        Assert.Equal(0, hero.CountOf(Tables.Herb));
        Assert.Equal(
            LOBBY_WARN_YOU_ZHENG_ZAI_JIN_XING,
            player.Refused<S2C_StartChildLevelUp>(new C2S_StartChildLevelUp { ChildIdx = Late })
        );
        Assert.Equal(LOBBY_WARN_SHI_JIAN_WEI_DAO, player.Refused<S2C_FinishChildLevelUp>(new C2S_FinishChildLevelUp()));

        // they leave, the player too; an hour later they are called back
        player.Ask<S2C_StartChildTravel>(new C2S_StartChildTravel { UseDiamond = true });
        // These amounts are for one minute. They are kept here because they must still hold after
        // the restart.
        var agreed = player.Got<S2C_SnapshotChildTravelInfo>();
        Assert.True(agreed is { Exp: > 0, Potential: > 0 });
        Assert.Equal(LOBBY_WARN_SHI_JIAN_WEI_DAO, player.Refused<S2C_FinishChildTravel>(new C2S_FinishChildTravel()));
        // The using above disposes the player once more at the end of the test, so Dispose has to
        // bear a second call. From the restart on only messages are checked, since hero belongs to
        // the server that was stopped.
        player.Dispose();
        Restart();
        Pass(60.5);
        using var back = player.Again(Server);
        Assert.False(back.Got<S2C_SnapshotEnterBotting>().IsChildTravelFinish);
        var home = back.Ask<S2C_FinishChildTravel>(new C2S_FinishChildTravel());
        // Of the 60.5 minutes that have passed only the 60 full ones are paid. The half minute is
        // a margin, so that the time taken by the test itself does no harm.
        Assert.Equal((60 * agreed.Exp, 60 * agreed.Potential), (home.Exp, home.Potential));
        Assert.Equal(Early, back.Ask<S2C_FinishChildLevelUp>(new C2S_FinishChildLevelUp()).ChilIdx);
        Assert.Equal(11, back.Got<S2C_SnapshotChildData>().DataDic[Early].Level);
    }

    [Fact]
    public void Whoever_begins_anew_leaves_the_ladder_at_once()
    {
        using var before = RawPlayer.New(Server);
        using var behind = RawPlayer.New(Server);
        var ladder = new C2S_PullInfo { PullType = PullInfoType.ChildTowerInfo };
        foreach (var player in new[] { before, behind })
        {
            Server.Command($"level {player.Uid} {GameConstUtils.module_child_tower}");
            Server.Command($"wave {player.Uid} 10");
            player.Ask<S2C_PullInfo>(ladder);
        }
        before.Ask<S2C_HeroRebirthVerity>(new C2S_HeroRebirthVerity());
        // The ladder is asked for again, so that the snapshot checked below is one sent after the
        // other player's new beginning.
        behind.Ask<S2C_PullInfo>(ladder);
        Assert.DoesNotContain(behind.Got<S2C_SnapshotChildTowerRank>().RankItemList, item => item.playerUid == before.Uid);
    }

    /// <summary>
    /// TurnTo counts in hours, so 60.5 minutes become a little over 1.008.
    /// </summary>
    void Pass(double minutes) => Server.TurnTo(Server.Now, minutes / 60.0);
}
