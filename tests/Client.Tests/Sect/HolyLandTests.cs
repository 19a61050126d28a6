/*
 * Plays the maps of holy lands through the client's windows against a local server, from the way
 * in to the way out. Each test starts a LobbyGame with the hero prepared by Hero, presses buttons
 * by their window and name, and waits with Until for what the answers change. Days and Root read
 * static state, so they show the game that is running at that moment. Server.Do reaches the hero
 * on the server's side, to compare it with the client's state or to change it unnoticed by the
 * client.
 */
using LocalServer;
using SectType = Shared.Sect.SectType;

namespace Client.Tests;

public sealed class HolyLandTests
{
    static UIRootMgr Root => UIRootMgr.Instance!;
    static ActivityAccessor Days => LobbyGame.State.ActivityData;

    const int Archive = 1002060052; // another sect's

    /// <summary>
    /// The sect has to be QingYun, because two tests look for the map whose TypeValue is that sect,
    /// and Archive must belong to another one.
    /// </summary>
    static void Hero(Player hero)
    {
        hero.Level = GameConstUtils.module_pvp_res_map;
        hero.Sect = SectType.QingYun;
        hero.Dress();
    }

    /// <summary>The client counts these by itself, so it must do as the server does.</summary>
    static void CountsAsTheServer(LobbyGame game, params Achievement.ConType[] counts) =>
        Assert.All(counts, what =>
            Assert.Equal(game.Server.Do(() => game.Hero.Counted(what)), LobbyGame.State.AchievementAccessor.GetAchievementCount(what))
        );

    [Fact]
    public void Who_looks_into_the_store_on_the_way_comes_back_to_it()
    {
        using var game = new LobbyGame(Hero);
        var land = MapData.MapDataFetcher.GetMapDataListNoCopy(MapData.MapType.ResMap).First(map => map.TypeValue == (int)SectType.QingYun);
        Root.Open<Window_ResourceMap>(CloseUIEvent.CloseAll)!.OpenWindow(land.Idx);
        game.Until(() => game.Shows("Window_ResourceMap TBtnMove"));
        game.Press("BtnAddDiamond");
        game.Press("WindowBig_Store BtnChargeReward");
        // This opens the store a second time, now from the reward window, and still one press of
        // its exit has to lead back to the map.
        game.Press("Window_ChargeReward BtnEnter");
        game.Press("WindowBig_Store BtnExit");
        game.Until(() => game.Shows("Window_ResourceMap TBtnMove"));
    }

    [Fact]
    public void A_die_leads_through_the_own_holy_land()
    {
        using var game = new LobbyGame(Hero);
        game.Tap("LobbyUI BtnSect");
        game.Tap("Window_SectMap Part_SectArchit#4 BgBtn"); // the old stairs, which lead to the holy land
        game.Tap("Window_SectMap Part_MapNpcItem NpcBtn");
        game.Host.Frames(5);
        game.Tap("Window_NpcInteract Part_InteractBtnItem#1 Btn");
        Assert.Equal("今日可进入次数：2", game.Read("Window_ResMapList TextEnterNum"));
        Assert.False(game.Shows("Window_ResMapList Part_ResMapItem#3 BtnEnter")); // a deeper stretch
        game.Tap("Window_ResMapList Part_ResMapItem#0 BtnEnter");
        game.Until(() => game.Shows("Window_ResourceMap TBtnMove") && !game.Shows("Window_LoadBar"));

        // The player starts before the first field, so a first throw of 1 to 6 ends on the fields
        // 0 to 5.
        var place = -1;
        var throws = 0;
        while (true)
        {
            game.Tap("Window_ResourceMap TBtnMove");
            // Tap is expected to throw while the button does not react; a press that went through
            // would use up a second throw.
            Assert.ThrowsAny<Exception>(() => game.Tap("Window_ResourceMap TBtnMove")); // a second press does nothing
            // The count must have risen by one before the place is read, or the place would still
            // be that of the last throw.
            game.Until(() => Days.resMapAction == throws + 1);
            throws++;
            Assert.InRange(Days.resMapMoveIndex - place, 1, 6);
            place = Days.resMapMoveIndex;
            // A throw is over when the map has ended or the button reacts again; only then may the
            // loop decide or throw anew.
            game.Until(() =>
                game.Shows("MapEndRoot TextEndTitle") || game.Host.Find("Window_ResourceMap TBtnMove").Get<TextButton>()!.Reacts
            );
            if (game.Shows("MapEndRoot TextEndTitle") || throws == GameConstUtils.num_res_map_action)
                break;
        }
        // The throws can run out before the last field. The player then leaves by the exit, which
        // asks first and leads to the same end window.
        if (!game.Shows("MapEndRoot TextEndTitle"))
        {
            game.Tap("Window_ResourceMap ExitBtn");
            game.Confirm();
            game.Until(() => game.Shows("MapEndRoot TextEndTitle"));
        }
        game.Tap("MapEndRoot BtnEndOk");
        game.Until(() => game.Shows("WindowBig_Sect") || game.Shows("Window_SectMap"));
        Assert.False(Root.TopMasking);
        CountsAsTheServer(game, Achievement.ConType.PVEResMapMove);
    }

    [Fact]
    public void Whoever_comes_back_into_a_holy_land_can_leave_it_also_when_the_answer_was_lost_with_the_line()
    {
        using var game = new LobbyGame(Hero);
        var land = MapData.MapDataFetcher.GetMapDataListNoCopy(MapData.MapType.ResMap).First(map => map.TypeValue == (int)SectType.QingYun);
        Root.Open<Window_ResourceMap>(CloseUIEvent.CloseAll)!.OpenWindow(land.Idx);
        game.Until(() => game.Shows("Window_ResourceMap TBtnMove") && !game.Shows("Window_LoadBar"));
        game.Restart();
        // Choosing the hero after the restart leads straight back into the map, without a visit to
        // the sect.
        game.ChooseHero();
        game.Until(() => game.Shows("Window_ResourceMap TBtnMove") && !game.Shows("Window_LoadBar"));

        game.Server.Do(() => game.Hero.InMap = 0); // as far as the server knows, the player has left
        game.Tap("Window_ResourceMap ExitBtn");
        game.Confirm();
        game.Until(() => game.Shows("Window_SectMap"));
        // The client must clear its own note of the map, though the server no longer had the
        // player in it when the exit was pressed.
        Assert.Equal(0, LobbyGame.State.PlayerData.InDungeonMapIdx);
    }

    [Fact]
    public void Whoever_passes_the_watch_of_another_sect_brings_its_riches_home()
    {
        using var game = new LobbyGame(Hero);
        var monday = game.Server.Monday(2);
        // The second argument counts hours from that Monday: 12 is noon, 46.1 is 22:06 on Tuesday,
        // and 7 * 24 + 12 is noon a week later.
        game.TurnTo(monday, 12);
        game.Until(() => Window_PVPResMapInfo.IsInActivityTime());
        Root.Open<Window_PVPResourceMap>(CloseUIEvent.CloseAll)!.OpenWindow(false, Archive);
        game.Until(() => game.Shows("Window_PVPResourceMap TBtnAtk") && !game.Shows("Window_LoadBar"));
        Assert.All(Days.pvpResMapPlayer, keeper => Assert.True(keeper.playerUid > 0));

        game.Fight("Window_PVPResourceMap TBtnAtk"); // the first is far weaker
        // Winning moves the player from before the first keeper to index 0, which earns the first
        // reward of the map's row.
        game.Until(() => Days.resMapMoveIndex == 0);
        game.Until(() => game.Read("Window_PVPResourceMap PointText") == $"本次抢夺分:{Table<MapData>.Get(Archive)!.Reward[0]}");
        CountsAsTheServer(game, Achievement.ConType.PVEResMapMove, Achievement.ConType.PVPResMapWin);

        game.Tap("Window_PVPResourceMap AssemBtn"); // the end comes also to who looks into the pack
        game.TurnTo(monday, 46.1); // the gates have closed on Tuesday evening
        game.Until(() => game.Shows("MapEndRoot TextEndPoint"));
        Assert.StartsWith($"本次抢夺分：{Days.pvpResMapPoint}", game.Read("MapEndRoot TextEndPoint"));
        game.Tap("MapEndRoot BtnEndOk");

        game.Tap("Window_SectMap BtnSectNotice");
        game.Until(() => game.Shows("WindowBig_SectActivity BtnSectBattle"));
        game.Tap("WindowBig_SectActivity BtnSectBattle");
        game.Until(() => game.Shows("Window_PVPResMapInfo TBtnReward"));
        // The points of all sects together make 60,000, with 10 allowed either way.
        Assert.Equal(60_000, Days.pvpResSectPoint.Sum(), 10.0);
        game.Tap("Window_PVPResMapInfo TBtnReward");
        game.Until(() => game.Read("Window_PVPResMapInfo TBtnReward Text") == "已领取");
        game.TurnTo(monday, 7 * 24 + 12); // the next one begins
        // A new session leaves the session of the last reward behind, so the button changes from
        // claimed to not claimable. Both are awaited together, as the text alone would not show
        // that the session numbers have moved on.
        game.Until(() =>
            game.Read("Window_PVPResMapInfo TBtnReward Text") == "无法领奖" && Days.pvpResMapRewardSession < Days.pvpResMapSession
        );
    }
}
