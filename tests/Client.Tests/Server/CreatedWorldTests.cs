/*
 * Tests the world that a player builds on 25 sites, numbered 0 to 24. Two tests play through the
 * protocol as a client would, with commands supplying level and materials, and look into the
 * server's own state for what the answers do not show. The other fills an accessor in memory and
 * needs no player. Within a test each request relies on the sites left by the earlier ones, so
 * they cannot be reordered.
 */
using static Shared.ServerStatusCode;

namespace Client.Tests;

public class CreatedWorldTests : ServerBench
{
    const int Middle = 12; // of five by five sites: the altar stands there
    const int Altar = 1316010010;
    const int Village = 1316050010;
    const int Pavilion = 1316020010;
    const int Plain = 1315000001;

    [Fact]
    public void A_world_grows_from_its_middle_gathers_power_and_outlives_a_restart()
    {
        using var player = RawPlayer.New(Server);
        Assert.Equal(GLOBAL_WARN_CODE_DENG_JI_BU_ZU, player.Refused<S2C_PullWorldCreator>(new C2S_PullWorldCreator()));
        Server.Command($"level {player.Uid} {GameConstUtils.world_creator_open_level}");
        // The opening is reported once: the first accepted pull uses it up, so the same request
        // gives false on the next line.
        Assert.True(player.Ask<S2C_PullWorldCreator>(new C2S_PullWorldCreator()).IsFirstOpen);
        Assert.False(player.Ask<S2C_PullWorldCreator>(new C2S_PullWorldCreator()).IsFirstOpen);
        Server.Command($"materials {player.Uid} 1000");

        // land only beside land; the altar first, then what needs it
        Assert.Equal(
            GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI,
            player.Refused<S2C_WorldCreatorNewLand>(new C2S_WorldCreatorNewLand { Pos = 0, LandIdx = Plain })
        );
        // Site 13 lies beside the middle site 12, while site 0, refused above, is a corner.
        player.Ask<S2C_WorldCreatorNewLand>(new C2S_WorldCreatorNewLand { Pos = 13, LandIdx = Plain });
        Assert.Equal(
            GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI,
            player.Refused<S2C_WorldCreatorNewBuilding>(new C2S_WorldCreatorNewBuilding { Pos = 13, BuildingIdx = Village })
        );
        player.Ask<S2C_WorldCreatorNewBuilding>(new C2S_WorldCreatorNewBuilding { Pos = Middle, BuildingIdx = Altar });
        player.Ask<S2C_WorldCreatorNewBuilding>(new C2S_WorldCreatorNewBuilding { Pos = 13, BuildingIdx = Village });
        player.Ask<S2C_WorldCreatorBuildingLevelUp>(new C2S_WorldCreatorBuildingLevelUp { Pos = 13 });
        // Hardly any time has passed since the altar was built, so there is nothing to collect
        // yet.
        Assert.Equal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI, player.Refused<S2C_CreatorSageReward>(new C2S_CreatorSageReward()));

        Restart();
        var hero = Server.Do(() => Server.Find(player.Uid)!);
        Assert.Equal(
            (Village, 1),
            Server.Do(() => LocalServer.CreatedWorld.Of(hero).CurMapItemDic[13] is var site ? (site.Building, site.BuildingLevel) : default)
        );
    }

    [Fact]
    public void Something_can_be_built_on_any_land_whatever_stands_already()
    {
        var world = new WorldCreatorAccessor();
        // Gives each kind of building in the table a site of its own, counted from 0, so that
        // whatever can stand only once is already taken.
        foreach (var (pos, row) in Table<CreateBuilding>.Rows.Values.Index())
            world.CurMapItemDic[pos] = new() { Land = Plain, Building = row.Idx };
        const int free = 24;
        Assert.All(Table<CreateLand>.Rows.Keys, land =>
        {
            // A fresh entry replaces whatever the site held, so each kind of land is tried without
            // a building on it.
            world.CurMapItemDic[free] = new() { Land = land };
            Assert.NotEmpty(world.GetCanCreateBuilding(free));
        });
    }

    [Fact]
    public void Power_grows_up_to_a_day_and_strengthens_and_only_the_altar_cannot_be_torn_down()
    {
        using var player = RawPlayer.New(Server);
        Server.Command($"level {player.Uid} {GameConstUtils.world_creator_open_level}");
        player.Ask<S2C_PullWorldCreator>(new C2S_PullWorldCreator());
        player.Ask<S2C_WorldCreatorNewBuilding>(new C2S_WorldCreatorNewBuilding { Pos = Middle, BuildingIdx = Altar });
        player.Ask<S2C_WorldCreatorNewLand>(new C2S_WorldCreatorNewLand { Pos = 11, LandIdx = Plain });
        Server.Command($"materials {player.Uid} 1000");
        // Built only to be torn down: the delete that follows must succeed here and be refused in
        // the middle.
        player.Ask<S2C_WorldCreatorNewBuilding>(new C2S_WorldCreatorNewBuilding { Pos = 11, BuildingIdx = Pavilion });
        player.Ask<S2C_WorldCreatorDelete>(new C2S_WorldCreatorDelete { Pos = 11 });
        Assert.Equal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI, player.Refused<S2C_WorldCreatorDelete>(new C2S_WorldCreatorDelete { Pos = Middle }));

        var hero = Server.Do(() => Server.Find(player.Uid)!);
        // Measured with the altar already standing, so the later rise comes from the collected
        // power and not from the building.
        var before = Server.Do(() => hero.WithEverything().Hp);
        // Puts the last collection two days back, in milliseconds. The 240 points expected next
        // are one day at 10 an hour; without the limit of a day it would be 480.
        Server.Do(() => LocalServer.CreatedWorld.Of(hero).LastSageRewardTime -= 48 * 3_600_000L);
        Assert.Equal(240, player.Ask<S2C_CreatorSageReward>(new C2S_CreatorSageReward()).SagePoint);
        Assert.True(Server.Do(() => hero.WithEverything().Hp) > before);
    }
}
