/*
 * Walks two realms over a raw connection and checks that the server accepts only progress which
 * the realm allows at that place and time. Save and NotSaved send the same kind of request and
 * expect opposite answers; Enter gives the state the server holds, and End closes the walk. That
 * state lasts from one call to the next, so the order of the steps matters: a save that is refused
 * at first is accepted once its condition is met.
 */
using SaveType = Shared.DungeonMapAccessor.MapSaveType;
using Status = Shared.MapEvent.MapEventStatus;

namespace Client.Tests;

public class SecretRealmTests : ServerBench
{
    const int Newcomer = 1002000001;
    const int Recorder = 1201010002;
    const int Register = 1201330001;
    const int Scarecrow = 1201020001;
    const int SignedIn = 1005000122;
    const int Plum = 1203030040;
    /// <summary>
    /// Wealth appears in reward lists as goods with these low indices.
    /// </summary>
    const int Gold = 1;
    const int Jade = 2;
    const int Potential = 3;
    const int Washing = 1002010001;
    const int Shirt = 1203010101;
    const int Shadow = 1201330005;
    const int Asked = 1005010001;
    const int GivenBack = 1005010003;
    const int Worn = 1005010005;

    /// <summary>
    /// The cell is where the hero stands, and what can be saved depends on it. The items of one
    /// call travel in one request, in the order given.
    /// </summary>
    static void Save(RawPlayer player, int cell, params NetMapSaveItem[] saves) =>
        player.Ask<S2C_MapSave>(new C2S_MapSave { RolePos = cell, SaveList = [.. saves] });

    static void NotSaved(RawPlayer player, int cell, params NetMapSaveItem[] saves) =>
        player.Refused<S2C_MapSave>(new C2S_MapSave { RolePos = cell, SaveList = [.. saves] });

    /// <summary>
    /// For a realm already entered and not yet ended, this returns the state as last saved.
    /// </summary>
    static DungeonMapAccessor Enter(RawPlayer player, int map)
    {
        player.Ask<S2C_EnterDungeonMap>(new C2S_EnterDungeonMap { MapIdx = map });
        return player.Got<S2C_SnapshotDungeonMap>().DungeonMap;
    }

    /// <summary>
    /// An end of 0 means that the player walks out without reaching an ending.
    /// </summary>
    static S2C_MapEnd End(RawPlayer player, int end) =>
        player.Ask<S2C_MapEnd>(new C2S_MapEnd { EndId = end, EndType = end == 0 ? MapEndType.PlayerExit : MapEndType.TriggerEnd });

    [Fact]
    public void The_newcomer_fights_signs_and_is_paid_once()
    {
        using var player = RawPlayer.New(Server);
        Enter(player, Newcomer);
        // nobody is there to open the register before the duel
        player.Refused<S2C_MapEnd>(new C2S_MapEnd { EndId = SignedIn, EndType = MapEndType.TriggerEnd });
        NotSaved(player, 11, new NetMapSaveItem(SaveType.Npc, Register, 1));

        player.Fight(PVESceneType.DungeonMap, Scarecrow);
        // The register, refused above, is accepted after the duel, with the recorder ahead of it
        // in the same request.
        Save(player, 11, new(SaveType.Npc, Recorder, 1), new(SaveType.Npc, Register, 1));

        // a restart of the client leads back to where this was saved
        using var back = player.Again(Server);
        Assert.Equal(Newcomer, back.Got<S2C_SnapshotRole>().InDungeonMapIdx);
        var map = Enter(back, Newcomer);
        // The cell and the state of the register are those of the last accepted save.
        Assert.Equal((11, 1), (map.RolePos, map.NpcDic[Register]));

        Assert.Equal([SignedIn], End(back, SignedIn).FinishEvents.Select(e => e.Idx));
        Assert.False(back.Got<S2C_SnapshotDungeonMap>().DungeonMap.IsEntered);
        // The reward arrives unasked after the end, hence Wait. The comparison covers the order of
        // the goods as well.
        Assert.Equal(
            [(Plum, 1), (Gold, 400), (Potential, 100), (Jade, 20)],
            back.Wait<S2C_MapEventReward>().GoodsList.Select(g => (g.GoodsIdx, g.Amount))
        );
        // Once its ending has been reached, this realm cannot be entered again.
        back.Refused<S2C_EnterDungeonMap>(new C2S_EnterDungeonMap { MapIdx = Newcomer });
    }

    [Fact]
    public void A_realm_gives_what_its_script_gives_and_nothing_else()
    {
        using var player = RawPlayer.New(Server);
        // The realm is closed to a fresh hero and opens with the level given next.
        player.Refused<S2C_EnterDungeonMap>(new C2S_EnterDungeonMap { MapIdx = Washing });
        Server.Command($"level {player.Uid} 15");
        Enter(player, Washing);
        NotSaved(player, 18, new NetMapSaveItem(SaveType.Event, Asked, 9)); // without the shirt
        NotSaved(player, 18, new NetMapSaveItem(SaveType.Item, Shirt, 1)); // it lies elsewhere
        // The cell is right this time; only the amount differs from the save that is accepted
        // below.
        NotSaved(player, 17, new NetMapSaveItem(SaveType.Item, Shirt, 5));
        NotSaved(player, 17, new NetMapSaveItem(SaveType.ConsumeInventoryItem, Tables.Herb, -1));
        Save(player, 17, new NetMapSaveItem(SaveType.Item, Shirt, 1));
        // The event refused at this cell before now passes, since the shirt has been picked up.
        Save(player, 18, new(SaveType.Event, Asked, 9), new(SaveType.Npc, Shadow, 1));
        Assert.Equal((1, 9), (Enter(player, Washing).ItemDic[Shirt], Enter(player, Washing).EventDic[Asked]));

        // the shirt is given away before the end is told
        Save(player, 1, new NetMapSaveItem(SaveType.Item, Shirt, -1));
        // The end reports the event saved on the way together with the ending, both finished for
        // the first time.
        Assert.Equal([(Asked, true), (GivenBack, true)], End(player, GivenBack).FinishEvents.Select(e => (e.Idx, e.IsFirstFinish)));

        // everything begins anew, but pays only once
        Assert.Empty(Enter(player, Washing).ItemDic);
        Save(player, 17, new NetMapSaveItem(SaveType.Item, Shirt, 1));
        Save(player, 18, new(SaveType.Event, Asked, 9), new(SaveType.Npc, Shadow, 1));
        player.Ask<S2C_MapEventReward>(new C2S_MapEventReward { EventId = Asked });
        // The event can be finished again on a second walk, but no longer as a first time, and its
        // reward was fetched just before.
        Assert.Equal([(Asked, false)], End(player, 0).FinishEvents.Select(e => (e.Idx, e.IsFirstFinish)));
        Assert.Equal(
            ServerStatusCode.GLOBAL_WARN_CODE_YI_JING_LING_QU,
            player.Refused<S2C_MapEventReward>(new C2S_MapEventReward { EventId = Asked })
        );

        // what is left can be settled with jade
        Server.Command($"give {player.Uid} jade 1000");
        player.Ask<S2C_FinishMapEventAll>(new C2S_FinishMapEventAll { MapId = Washing });
        // The reward of the first event has been taken, so it is finished; the other two still
        // wait to be collected.
        Assert.Equal(
            [(Asked, Status.Finish), (GivenBack, Status.CanReaward), (Worn, Status.CanReaward)],
            player.Got<S2C_SnapshotMapEvent>().EventStatusPool.Where(e => e.Key is Asked or GivenBack or Worn).Select(e => (e.Key, e.Value))
        );
        // The realm was ended twice and then settled, yet it is reported as finished a single
        // time.
        Assert.Equal(
            [Washing],
            player
                .All<S2C_SnapshotPlayerAttribute>()
                .Where(told => told.Type == PlayerAttribute.FinishedDungeonMap)
                .SelectMany(told => told.Attributes)
        );
    }
}
