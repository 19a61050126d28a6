/*
 * Checks the companions on the server: how they are called, chosen, given gifts and paired, what
 * they make, and which wishes they have. The buildings come first, because calls, goods and wishes
 * each depend on one. Requests go through a RawPlayer, whose snapshots show what the client would
 * learn, while Server.Do reaches into the hero to prepare or check what no request offers. The
 * tests pass through the refusals on the way, so the order of their steps matters.
 */
using static Shared.ServerStatusCode;

namespace Client.Tests;

public class CompanionsTests : ServerBench
{
    /// <summary>
    /// Sites are counted from 0 row by row, so the middle is 2 * 5 + 2 = 12; 11 and 13 lie beside
    /// it and 7 in the row before.
    /// </summary>
    const int Middle = 12; // of five by five sites: the altar stands there
    const int Altar = 1316010010;
    const int House = 1316020010;
    const int Plain = 1315000001;

    [Fact]
    public void One_of_three_callers_stays_takes_gifts_and_strengthens_once_paired()
    {
        using var player = RawPlayer.New(Server);
        var hero = Server.Do(() => Server.Find(player.Uid)!);
        Server.Do(() => hero.Sect = Sect.SectType.QingYun);
        Server.Command($"level {player.Uid} {GameConstUtils.world_creator_open_level}");
        Server.Command($"materials {player.Uid} 1000");
        // Without an altar nobody can be called.
        Assert.Equal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI, player.Refused<S2C_CompanionVisit>(new C2S_CompanionVisit()));
        player.Ask<S2C_WorldCreatorNewBuilding>(new C2S_WorldCreatorNewBuilding { Pos = Middle, BuildingIdx = Altar });
        // The altar is built straight on the middle site, but this one is given land before the
        // house.
        player.Ask<S2C_WorldCreatorNewLand>(new C2S_WorldCreatorNewLand { Pos = 13, LandIdx = Plain });
        player.Ask<S2C_WorldCreatorNewBuilding>(new C2S_WorldCreatorNewBuilding { Pos = 13, BuildingIdx = House });

        var callers = Call();
        Assert.Equal(3, callers.RecruitCompanions.DistinctBy(caller => caller.Idx).Count());
        Assert.Equal(GameConstUtils.companion_recruit_max_num - 1, callers.RecruitNum);
        // While callers are waiting for a choice, no further call is possible.
        Assert.Equal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI, player.Refused<S2C_CompanionVisit>(new C2S_CompanionVisit()));
        var friend = callers.RecruitCompanions[1].Idx;
        Choose(friend);
        Assert.Equal(friend, Assert.Single(player.Got<S2C_SnapshotCompanionInvetory>().CompanionAccessor.CompanionDic).Key);
        // With one chosen, the other two are gone.
        Assert.Empty(player.Got<S2C_SnapshotCompanionOtherInfo>().CompanionAccessor.RecruitCompanions);

        // no more gifts than the level takes
        var gift = Table<Companion>.Get(friend)!.Item;
        Assert.Equal(
            LOBBY_WARN_LI_WU_BU_ZU,
            player.Refused<S2C_CompanionSensibility>(new C2S_CompanionSensibility { CompanionIdx = friend })
        );
        Server.Do(() => hero.AddItem(gift, 20));
        // Two points for each gift: 20 gifts make 40.
        Assert.Equal(40, Give());
        Server.Do(() => hero.AddItem(gift, 40));
        // From 40 points to the limit of 100 it takes 30 gifts, so 10 of the 40 stay in the bag.
        Assert.Equal(100, Give());
        Assert.Equal(10, Server.Do(() => hero.CountOf(gift)));
        Assert.Equal(
            GLOBAL_WARN_CODE_DENG_JI_YI_MAN,
            player.Refused<S2C_CompanionSensibility>(new C2S_CompanionSensibility { CompanionIdx = friend })
        );

        // Points alone are not enough for pairing: it needs a higher level, which the next command
        // gives.
        Assert.Equal(GLOBAL_WARN_CODE_DENG_JI_BU_ZU, player.Refused<S2C_CompanionAssem>(new C2S_CompanionAssem { CompanionIdx = friend }));
        Server.Command($"companion {player.Uid} {friend} 5");
        // Taken before the pairing, so that its effect can be told from what the companion gives
        // anyway.
        var before = Server.Do(Bonus);
        Assert.Equal(
            Loot.LootType.spell,
            Assert.Single(player.Ask<S2C_CompanionAssem>(new C2S_CompanionAssem { CompanionIdx = friend }).Drops).MyType
        );
        Assert.True(Server.Do(Bonus) > before);

        // the next one costs jade
        var next = Table<Companion>.Rows.Keys.First(id => id != friend);
        Server.Command($"companion {player.Uid} {next} 5");
        // Pays away all the jade she has, so that the price cannot be met whatever it is.
        Server.Do(() => hero.Pay(GamePlayer.WealthType.Diamond, hero.Has(GamePlayer.WealthType.Diamond)));
        Assert.Equal(GLOBAL_WARN_CODE_ZHUAN_SHI_BU_ZU, player.Refused<S2C_CompanionAssem>(new C2S_CompanionAssem { CompanionIdx = next }));

        Restart();
        using var again = player.Again(Server);
        // Comes with the login after the restart, so it shows what was saved: two companions, and
        // the first still paired.
        var kept = again.Got<S2C_SnapshotEnterBotting>().CompanionAccessor;
        Assert.Equal((friend, 2), (kept.CurCompanion, kept.CompanionDic.Count));

        // Calls for visitors and returns the state sent along with the answer, with the callers
        // and the calls left.
        CompanionAccessor Call()
        {
            player.Ask<S2C_CompanionVisit>(new C2S_CompanionVisit());
            return player.Got<S2C_SnapshotCompanionOtherInfo>().CompanionAccessor;
        }
        void Choose(int idx) => player.Ask<S2C_CompanionVisitSelect>(new C2S_CompanionVisitSelect { SelectIdx = idx });
        // Hands over as many gifts as the server will take and returns the points reached.
        int Give()
        {
            player.Ask<S2C_CompanionSensibility>(new C2S_CompanionSensibility { CompanionIdx = friend });
            return player.Got<S2C_SnapshotCompanionInvetory>().CompanionAccessor.CompanionDic[friend].Point;
        }
        int Bonus() => hero.Of<CompanionAccessor>().GetCompanionPromAddtion().Values.Sum();
    }

    [Fact]
    public void What_people_make_waits_for_the_player_and_a_wish_is_found_only_when_there_is_one()
    {
        const int lamps = 1316030010;
        const int oil = 1203029001;
        const int wall = 1316040010;
        const int friend = 1610000001;
        using var player = RawPlayer.New(Server);
        var hero = Server.Do(() => Server.Find(player.Uid)!);
        Server.Command($"level {player.Uid} {GameConstUtils.world_creator_open_level}");
        Server.Command($"materials {player.Uid} 5000");
        // The altar comes first, and the other sites are given land before their buildings.
        foreach (var (pos, building) in new[] { (Middle, Altar), (13, House), (11, lamps), (7, wall) })
        {
            if (pos != Middle)
                player.Ask<S2C_WorldCreatorNewLand>(new C2S_WorldCreatorNewLand { Pos = pos, LandIdx = Plain });
            player.Ask<S2C_WorldCreatorNewBuilding>(new C2S_WorldCreatorNewBuilding { Pos = pos, BuildingIdx = building });
        }
        // The lamps have just been built, so there is nothing to collect yet.
        Assert.Equal(
            GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI,
            player.Refused<S2C_CompanionResReward>(new C2S_CompanionResReward { BuildingIdx = lamps })
        );
        // Whole hours count and the rest is kept: after 5.5 hours 5 are paid, and the half hour
        // left makes one more with the next half. A thousand hours are cut to the longest time
        // that is rewarded.
        foreach (var (hours, counted) in new[] { (5.5, 5), (.5, 1), (1000, GameConstUtils.sage_reward_max_time / 3_600_000) })
        {
            Pass(hours);
            var made = Assert.Single(player.Ask<S2C_CompanionResReward>(new C2S_CompanionResReward { BuildingIdx = lamps }).Drops);
            // Two pieces of oil for each counted hour, so 5 hours give 10.
            Assert.Equal((oil, 2 * counted), (made.GoodsIdx, made.Amount));
        }

        Server.Command($"companion {player.Uid} {friend} 1");
        Assert.Equal(0, Search());
        // A search that finds nothing costs none of the tries.
        Assert.Equal(
            GameConstUtils.companion_event_max_num,
            player.Got<S2C_SnapshotCompanionOtherInfo>().CompanionAccessor.CompanionEventSearchNum
        );
        // Set directly to the limit of 100 points, at which the companion has a wish.
        Server.Do(() => hero.Of<CompanionAccessor>().CompanionDic[friend].Point = 100);
        Assert.Equal(1, Search());
        var wish = Table<CompanionEvent>.Get(
            Assert.Single(player.Got<S2C_SnapshotCompanionOtherInfo>().CompanionAccessor.CompanionEventList)
        )!;
        // While that wish is open, no second one is found.
        Assert.Equal(0, Search());
        Assert.Equal(
            GLOBAL_WARN_CODE_DAO_JU_BU_ZU,
            player.Refused<S2C_CompanionEventFinish>(new C2S_CompanionEventFinish { EventIdx = wish.Idx })
        );
        Server.Do(() => hero.AddItem(wish.Misc, wish.Number));
        player.Ask<S2C_CompanionEventFinish>(new C2S_CompanionEventFinish { EventIdx = wish.Idx });
        // A fulfilled wish raises the level from 1 to 2.
        Assert.Equal(2, player.Got<S2C_SnapshotCompanionInvetory>().CompanionAccessor.CompanionDic[friend].Level);
        // It is gone from the list then, so it cannot be fulfilled twice, goods or no goods.
        Assert.Equal(
            GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI,
            player.Refused<S2C_CompanionEventFinish>(new C2S_CompanionEventFinish { EventIdx = wish.Idx })
        );

        // Set far higher than the others have, so that the player leads the ranking.
        Server.Do(() => hero.Of<CompanionAccessor>().CompanionDic[friend].AttArray = [20_000, 20_000]);
        var best = player.Ask<S2C_PullCompanionRank>(new C2S_PullCompanionRank()).RankItems;
        Assert.Equal((player.Uid, friend), (best[0].PlayerUid, best[0].CompanionIdx));

        int Search() => player.Ask<S2C_CompanionEventSearch>(new C2S_CompanionEventSearch { Building = wall }).EventCount;
        // Moves the last collection back instead of the clock forward, so nothing else in the
        // world ages: 5.5 hours are 19,800,000 milliseconds.
        void Pass(double hours) =>
            Server.Do(() => hero.Of<CompanionAccessor>().LastCompanionRewardTimeDic[lamps] -= (long)(hours * 3_600_000));
    }

    [Fact]
    public void An_old_friend_who_calls_again_can_be_compared_taken_anew_or_left_as_she_was()
    {
        using var player = RawPlayer.New(Server);
        Server.Command($"level {player.Uid} {GameConstUtils.world_creator_open_level}");
        // The server's own object and not a snapshot, so the later checks see each change without
        // another pull.
        var state = Server.Do(() => LocalServer.Companions.Of(Server.Find(player.Uid)!));
        var first = 1610000001;
        var second = 1610000002;
        var stranger = 1610000003;
        foreach (var own in new[] { first, second })
            Server.Command($"companion {player.Uid} {own} 3");
        // The callers are set by hand instead of drawn, so that two are already owned and one is
        // not. The values 1 and 2 make it plain later whose attributes were kept.
        Server.Do(() =>
            state.RecruitCompanions = [
                .. new[] { first, second, stranger }.Select(idx => new CompanionData
                {
                    Idx = idx,
                    Sex = 2,
                    Level = 1,
                    AttArray = [1, 2],
                }),
            ]
        );

        // Comparing needs a companion of that kind already at home, which the stranger is not.
        Assert.Equal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI, Refused(stranger, true));
        Choose(first, true);
        // Once a comparison has begun, it has to be settled before another caller can be taken.
        Assert.Equal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI, Refused(stranger, false));
        // -1 turns down the one being compared: she leaves, the other two callers stay, and the
        // companion at home keeps her attributes.
        Choose(-1, false);
        Assert.Equal((0, 2), (state.RecruitSelectIdx, state.RecruitCompanions.Count));
        Assert.NotEqual([1, 2], state.CompanionDic[first].AttArray);
        Choose(second, true);
        // Taking her ends the visit, so the last stranger leaves too. The attributes become those
        // of the caller, while the level of 3 stays.
        Choose(second, false);
        Assert.Equal((0, 0, 3), (state.RecruitSelectIdx, state.RecruitCompanions.Count, state.CompanionDic[second].Level));
        Assert.Equal([1, 2], state.CompanionDic[second].AttArray);

        void Choose(int idx, bool looksOnly) =>
            player.Ask<S2C_CompanionVisitSelect>(new C2S_CompanionVisitSelect { SelectIdx = idx, IsJustLook = looksOnly });
        int Refused(int idx, bool looksOnly) =>
            player.Refused<S2C_CompanionVisitSelect>(new C2S_CompanionVisitSelect { SelectIdx = idx, IsJustLook = looksOnly });
    }
}
