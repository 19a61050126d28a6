/*
 * Walks a small made-up map through the real window and checks where the role goes, what the log
 * says and what is saved. Enter puts a map and its script into the shared tables, opens the window
 * and waits until the loading is over; Dispose takes both rows out again. Touch and DoubleClick
 * aim relative to the role, while Cell and Log read the outcome from the player's state and from
 * the log. Where a result depends on an answer of the server, a test waits with Until before it
 * compares.
 */
using System.Numerics;
using Engine;

namespace Client.Tests;

/// <summary>Maps walked in the window, against the local server.</summary>
public sealed class RealmTests : IDisposable, IClassFixture<Tables.Restored>
{
    const int Map = 1002019999;
    /// <summary>
    /// The middle of the map. Cells are counted along the rows from 0, five to a row, so 11 and 13
    /// lie beside it, 7 above and 17 below.
    /// </summary>
    const int Start = 12;
    const int Shirt = 1203010101;
    const int Neighbour = 1201310001;
    const int Message = 1004010005;
    const int Closed = 1002010012;

    /// <summary>Another one for each test: the server reads a script once.</summary>
    static int Script = 1003019000;

    readonly LobbyGame game = new(hero => hero.Level = 30);
    static UIRootMgr Root => UIRootMgr.Instance!;

    public void Dispose()
    {
        // The tables are static and outlive the test, so rows left here would be seen by whatever
        // runs next.
        Table<MapData>.Rows.Remove(Map);
        Table<MindTreeMap>.Rows.Remove(Script);
        game.Dispose();
    }

    /// <summary>A map of five by five cells, all but the last row open.</summary>
    Window_DungeonMap Enter(string? script)
    {
        // Raised before use and not after, so that Dispose still finds the row under the same
        // number.
        Script++;
        // Walkable has a bit for each cell: (1 << 20) - 1 sets bits 0 to 19, which opens four rows
        // and leaves 20 to 24 closed.
        Table<MapData>.Rows[Map] = new()
        {
            Idx = Map,
            Name = "试笔处",
            Type = MapData.MapType.SingleMap,
            Entry = Start,
            MapId = Script,
            Size = [5, 5],
            Walkable = (1 << 20) - 1,
            TerrainType = [.. Enumerable.Repeat("map-path", 25)],
            TerrainName = [.. Enumerable.Range(0, 25).Select(cell => $"{cell}")],
        };
        // The first line of a script names its map, so it is put in front here and the tests write
        // only cells. With null there is no row, and the map points to a script that does not
        // exist.
        if (script != null)
            Table<MindTreeMap>.Rows[Script] = new() { Idx = Script, Content = $"{Map}\n{script}" };
        var map = Root.Open<Window_DungeonMap>(CloseUIEvent.CloseAll)!;
        map.OpenWindow(Map);
        game.Until(() => map.MyMapData?.Idx == Map && !Root.Window_LoadBar.Object.Active);
        return map;
    }

    /// <summary>Touches the map so far from the role.</summary>
    void Touch(float right, float up)
    {
        // Looked up anew for each touch, because the role has moved since the last one.
        var role = game.Host.Find("Window_DungeonMap RolePoint").Node.WorldPosition;
        game.Host.TapAt(new Vector2(role.X + right, role.Y + up));
        game.Host.Frames(10);
    }

    void DoubleClick(float right, float up)
    {
        // The place is worked out once, before the first click moves the role; both clicks go to
        // the same point of the stage.
        var role = game.Host.Find("Window_DungeonMap RolePoint").Node.WorldPosition;
        var at = new Vector2(role.X + right, role.Y + up);
        Click(at, again: false);
        Click(at, again: true);
        game.Host.Frames(10);
    }

    void Click(Vector2 at, bool again)
    {
        game.Host.Stage.Send(new(InputKind.Down, at, Again: again));
        game.Host.Stage.Send(new(InputKind.Up, at));
        game.Host.Frames(4);
    }

    static int Cell => LobbyGame.State.DungeonMap.RolePos;
    /// <summary>
    /// The mark in front is four characters long, so line[4..] leaves the words alone.
    /// </summary>
    string[] Log =>
        [
            .. game
                .Logged.Split('\n')
                .Select(line => line.Trim())
                .Where(line => line.StartsWith("【秘境】", StringComparison.Ordinal))
                .Select(line => line[4..]),
        ];

    static string Says(int dialog) => Table<Dialog>.Get(dialog)!.Desc;

    [Fact]
    public void The_role_goes_one_cell_towards_the_touch()
    {
        Enter($"\t12\n\t\tmodEnter\n\t\t\tsetMsg,{Message}\n\t13\n\t\tnpc,{Neighbour},1\n\t\t\tmodTalk\n\t\t\t\tsetTalk,{Message}");
        Assert.Equal((Start, 1), (Cell, Log.Length));
        Touch(20, -25);
        Assert.Equal((Start, 1), (Cell, Log.Length)); // on the role: nothing happens again
        // As far to the left as down: the role goes down to 17, not left to 11.
        Touch(-40, -40);
        Assert.Equal(17, Cell);
        // Below 17 lies 22, in the closed row, so the role stays and a tip tells why.
        Touch(0, -100);
        Assert.Equal((17, true), (Cell, game.Shows("Part_UpTips")));
        Assert.Equal("现在无法向下移动", game.Read("Part_UpTips TipsText"));
        // The longer of the two distances decides, and however long it is, one touch is one cell:
        // 300 to the right leads from 17 to 18.
        Touch(300, 60); // to 18
        Touch(50, 170);
        Assert.Equal(13, Cell);
        Assert.Equal("周大嫂", game.Read("Window_DungeonMap NpcRoot NameText"));
        Touch(90, 0);
        Touch(90, 0);
        Assert.Equal(14, Cell); // beyond the edge there is nothing to say no
        Assert.False(game.Shows("Window_DungeonMap NpcRoot NameText"));
    }

    [Fact]
    public void A_double_click_leads_to_its_cell_and_not_beyond()
    {
        Enter("\t12");
        // The first click goes from 12 up to 7. The second hits the cell where the role now
        // stands, so it must not lead on to 2.
        DoubleClick(60, 240);
        Assert.Equal(7, Cell);
        // One cell down and one to the left, a step for each click: from 7 to 11.
        DoubleClick(-130, -240);
        Assert.Equal(11, Cell);
        DoubleClick(0, -60); // below the role, in the cell where it stands
        Assert.Equal(16, Cell);

        // the first half beside the map does not count
        Touch(400, 0);
        Assert.Equal(17, Cell);
        // These are places on the stage, not distances from the role. Had both clicks counted, the
        // role would have gone further than the one cell from 17 to 16.
        Click(new(-470, 190), again: false);
        Click(new(-430, 190), again: true);
        Assert.Equal(16, Cell);
    }

    [Fact]
    public void What_changes_is_saved_once_and_told_when_the_server_has_it()
    {
        Enter($"\t13\n\t\tmodEnter\n\t\t\tsetItem,{Shirt},1\n\t\t\tsetMsg,{Message}");
        Touch(90, 0);
        // The gift has to reach the server before anything is told, hence the wait; the item's
        // line then comes before the message.
        game.Until(() => Log.Length == 2);
        Assert.Equal([$"得到{Table<Item>.Get(Shirt)!.Name}×1。", Says(Message)], Log);
        Touch(-90, 0);
        Touch(90, 0);
        // On the second visit the shirt is not given again, so only the message is added to the
        // two lines from before.
        Assert.Equal([Says(Message)], Log[2..]);
        Assert.Equal(1, LobbyGame.State.DungeonMap.ItemDic[Shirt]);
    }

    [Fact]
    public void What_a_place_tells_once_it_tells_again_to_whoever_comes_back_there()
    {
        var map = Enter($"\t12\n\t\tmodEnter\n\t\t\tsetMsg,{Message}\n\t\t\tsetEnter,12");
        game.Until(() => Log.Length == 1);
        Touch(90, 0);
        // Walking 12, 13, 12 within one visit adds no line after setEnter,12; only opening the map
        // again does.
        Touch(-90, 0);
        Assert.Equal((Start, 1), (Cell, Log.Length));
        map.OpenWindow(Map); // as after a login
        game.Until(() => Log.Length == 2);
    }

    [Fact]
    public void A_price_that_could_not_be_paid_is_asked_again()
    {
        const int price = Tables.Herb;
        Enter($"\t13\n\t\tmodEnter\n\t\t\tsetItem,{price},-1\n\t\t\tsetEvent,1005019999,1\n\t\t\tsetMsg,{Message}");
        Touch(90, 0);
        game.Until(() => LobbyGame.Box != "");
        // The steps of a place run in order and stop at the unpaid price, so the event behind it
        // has not been saved.
        Assert.Empty(LobbyGame.State.DungeonMap.EventDic);
        game.Confirm();
        game.Give($"{price} 1");
        // The role has to leave 13 and come back, since a place acts when it is entered. This time
        // the herb is there: it is taken, and the event and the message follow.
        Touch(-90, 0);
        Touch(90, 0);
        game.Until(() => Log.Contains(Says(Message)));
        Assert.Equal(0, LobbyGame.State.GetItemNum(price));
        Assert.Single(LobbyGame.State.DungeonMap.EventDic);
    }

    [Fact]
    public void A_map_that_stays_closed_leaves_the_player_in_the_lobby()
    {
        Enter("\t12");
        // Asked for while another map is open, so the refusal has to clear away that window too.
        Root.Open<Window_DungeonMap>(CloseUIEvent.CloseAll)!.OpenWindow(Closed);
        game.Until(() => LobbyGame.Box != "" && !Root.Window_LoadBar.Object.Active);
        game.Confirm();
        Assert.False(game.Shows("Window_DungeonMap") || game.Shows("WindowBig_WorldChoose"));
        // The tap itself is the last check: the lobby's button has to be within reach again.
        game.Tap("LobbySceneMainUIMgr BtnWorldChoose");
    }

    [Theory]
    [InlineData("\t13\n\t\tmodEnter\n\t\t\tsetPlace,14\n\t14\n\t\tmodEnter\n\t\t\tsetPlace,13", "地图中的移动没有尽头:")]
    [InlineData("\t13\n\t\tmodEnter\n\t\t\tsetGold,5\n\t\t\tsetMsg,1004010005", "秘境节点字符串错误[setGold]")]
    [InlineData("\t13\n\t\tmodEnter\n\t\t\tsetItem,5,1\n\t\t\tsetBattle,0,0", "节点信息错误:[setItem,5,1]")]
    [InlineData(null, "MindTreeMap")]
    public void A_broken_script_is_logged_and_the_player_is_free_to_go(string? script, string error)
    {
        Enter(script);
        // Without a script the error comes on opening the map, and there is no cell 13 to try.
        if (script != null)
            Touch(90, 0);
        Assert.Contains(game.TakeErrors(), line => line.Contains(error));
        game.Tap("Window_DungeonMap ExitBtn");
        game.Until(() => LobbyGame.Box != "");
        game.Confirm();
        // The result window can be there while loading still goes on, so both are waited for
        // before its button is tapped.
        game.Until(() => game.Shows("Window_MapEndShow OkBtn") && !Root.IsLoading);
        game.Tap("Window_MapEndShow OkBtn");
        Assert.False(game.Shows("Window_DungeonMap"));
        Assert.Equal(0, LobbyGame.State.PlayerData.InDungeonMapIdx);
    }
}
