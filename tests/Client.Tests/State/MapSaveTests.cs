/*
 * Checks three things the client keeps about maps: saves that wait for the server's answer, the
 * conditions of the realm the player is in, and which map events have a reward to collect.
 * SetMapSave is the client's side and the S2C packets passed to Tell are the server's, so the
 * order of these calls stands for the order on the wire. The reward test also needs the game's own
 * map table, from which it picks a map with an ending.
 */
namespace Client.Tests;

/// <summary>Progress on a secret-realm map, and the rewards of story maps.</summary>
public class MapSaveTests : IClassFixture<Tables.Restored>
{
    const int Goods = 1203010101;

    static NetMapSaveItem Save(DungeonMapAccessor.MapSaveType type, int id, int value) => new(type, id, value);

    [Fact]
    public void Each_answer_ends_the_oldest_save_and_a_refused_one_has_not_happened()
    {
        using var game = new TestPlayer();
        List<string> done = [];
        // Three saves wait at once, each for one more of the same goods. The answers name no save,
        // so they can only be matched by order: the first ends door, the refusal drops key without
        // its callback, the third ends chest.
        foreach (var name in new[] { "door", "key", "chest" })
            game.State.SetMapSave([Save(DungeonMapAccessor.MapSaveType.Item, Goods, 1)], () => done.Add(name), MapData.MapType.SingleMap);
        game.Tell(new S2C_MapSave());
        game.Tell(new S2C_MapSave { StatusCode = ServerStatusCode.GLOBAL_WARN_CODE_DAO_JU_WEI_YONG_YOU });
        game.Tell(new S2C_MapSave());
        // By now no save is waiting, and an answer too many must neither call back nor add goods.
        // Two accepted saves of one each make the 2 below.
        game.Tell(new S2C_MapSave());
        Assert.Equal(["door", "chest"], done);
        Assert.Equal([(Goods, 2)], game.State.GetMapItemList().Select(item => (item.Idx, item.CurNum)));
    }

    [Fact]
    public void A_saved_condition_holds_at_once_while_the_player_is_on_the_map()
    {
        using var game = new TestPlayer();
        game.Tell(
            new S2C_SnapshotDungeonMap
            {
                DungeonMap = new()
                {
                    IsEntered = true,
                    MapIdx = 8,
                    EventDic = new() { [5] = 1 },
                },
            }
        );
        Assert.Equal(8, game.State.PlayerData.InDungeonMapIdx);
        // No S2C_MapSave follows, so the values read below are there before any answer. Ids count
        // within their type: 5 is known as an Event but not as an Item, which gives false and 0.
        game.State.SetMapSave(DungeonMapAccessor.MapSaveType.Npc, 7, 2);
        game.State.SetMapSave(DungeonMapAccessor.MapSaveType.RolePos, 0, 12);
        Assert.Equal(
            [(true, 1), (true, 2), (true, 12), (false, 0)],
            [
                Condition(DungeonMapAccessor.MapSaveType.Event, 5),
                Condition(DungeonMapAccessor.MapSaveType.Npc, 7),
                Condition(DungeonMapAccessor.MapSaveType.RolePos, 0),
                Condition(DungeonMapAccessor.MapSaveType.Item, 5),
            ]
        );

        // A map that is not entered takes the player out of the realm, and its saved conditions go
        // with it.
        game.Tell(new S2C_SnapshotDungeonMap { DungeonMap = new() });
        Assert.Equal((0, (false, 0)), (game.State.PlayerData.InDungeonMapIdx, Condition(DungeonMapAccessor.MapSaveType.RolePos, 0)));

        (bool, int) Condition(DungeonMapAccessor.MapSaveType type, int id) =>
            (game.State.GetMapSaveCondition(type, id, out var value), value);
    }

    [Fact]
    public void Rewards_wait_for_quests_and_endings_but_not_for_what_can_be_repeated()
    {
        using var game = new TestPlayer();
        var ending = Table<MapData>.Rows.Values.First(map => map.Ending.Length > 0);
        const int repeatable = 900_001;
        // The row goes into the static table, which is not part of this test's game and outlives
        // it.
        Table<MapEvent>.Rows[repeatable] = new() { Idx = repeatable, MyEventType = MapEvent.MapEventType.Repeat };
        game.Tell(
            new S2C_SnapshotMapEvent
            {
                MapId = ending.Idx,
                EventStatusPool = new() { [repeatable] = MapEvent.MapEventStatus.CanReaward },
            }
        );
        Assert.False(game.State.IsMapEventCanReward());
        // This packet names no map. The status is still found under the map whose Ending holds the
        // event, and the map list below gains no entry for it.
        game.Tell(new S2C_SnapshotMapEvent { EventStatusPool = new() { [ending.Ending[0]] = MapEvent.MapEventStatus.CanReaward } });
        Assert.Equal([ending.Ending[0]], game.State.GetCanRewardList());

        // The repeatable event was reported for the same map, yet only the ending is among its
        // statuses.
        var copy = game.State.GetMapEventAccessorCopy();
        Assert.Equal([ending.Ending[0]], copy.GetStatusByMapId(ending.Idx).Keys);
        Assert.Equal([ending.Idx], copy.MapList);
    }
}
