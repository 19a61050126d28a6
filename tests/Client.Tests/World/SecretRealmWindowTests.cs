/*
 * Plays the story realms as a player meets them, from the lobby through the list of realms to the
 * map, a battle and the reward. The first test sends the requests of a visit straight to the
 * server and then looks at the marks in the windows; the others press their way through the
 * windows themselves. Progress is read from LobbyGame.State, which follows the server's answers,
 * so the tests wait for it with Until. The order of presses matters, as each window is opened from
 * the one before.
 */
using SaveType = Shared.DungeonMapAccessor.MapSaveType;

namespace Client.Tests;

public sealed class SecretRealmWindowTests : IDisposable
{
    const int Washing = 1002010001;
    const int Shirt = 1203010101;
    const int Asked = 1005010001;

    readonly LobbyGame game = new(hero => hero.Server.Command($"level {hero.Uid} 15"));

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_was_done_in_a_realm_is_marked_on_the_way_to_it_and_can_be_claimed()
    {
        // No realm window is open to take these answers, so they get handlers that do nothing.
        foreach (var reply in new[] { NetCode_S.EnterDungeonMap, NetCode_S.MapSave, NetCode_S.MapEnd })
            GameClient.Instance.RegisterNetCodeHandler(reply, _ => { });
        void Ask(IPacket request)
        {
            GameClient.Instance.SendMessage(request);
            // The frames let the answer arrive before the next request: the saves count only
            // inside a realm that was entered, and the end has to come last.
            game.Host.Frames(10);
        }
        Ask(new C2S_EnterDungeonMap { MapIdx = Washing });
        Ask(new C2S_MapSave { RolePos = 17, SaveList = [new(SaveType.Item, Shirt, 1)] });
        Ask(new C2S_MapSave { RolePos = 18, SaveList = [new(SaveType.Event, Asked, 9)] });
        Ask(new C2S_MapEnd { EndType = MapEndType.PlayerExit });
        // The reward becomes due through the saved event, not at the moment the realm is left, but
        // the client learns of it only with an answer.
        game.Until(() => LobbyGame.State.IsMapEventCanReward());

        game.Press("LobbySceneMainUIMgr BtnWorldChoose");
        game.Press("WindowBig_WorldChoose BtnPlotDung");
        game.Until(() => game.Shows("Window_ChoosePlotDungeon Part_Badge"));
        Assert.Equal(
            ("黑水浣衣", "开放境界：筑基中期"),
            (game.Read("Window_ChoosePlotDungeon 0 TextName"), game.Read("Window_ChoosePlotDungeon 1 TextLimit"))
        );
        game.Press("Window_ChoosePlotDungeon 0 BtnInfo");
        game.Until(() => game.Shows("Window_MapEventList GetBtn"));
        // Noted before claiming, so that the check holds whatever the reward is worth.
        var before = LobbyGame.State.PlayerData.Gold;
        game.Press("Window_MapEventList GetBtn");
        game.Until(() => game.Read("Window_MapEventList QuestNumText") == "1/2");
        Assert.True(LobbyGame.State.PlayerData.Gold > before);
        // One of two events is claimed and the other has not happened, so nothing is left for the
        // badge to point at.
        Assert.False(game.Shows("Window_ChoosePlotDungeon Part_Badge"));
    }

    [Fact]
    public void Whoever_has_found_a_sect_is_led_to_the_second_realm()
    {
        game.Server.Do(() =>
        {
            var hero = game.Hero;
            // One bit for each step: 1 shifted by n, less 1, sets the n bits below it. If Outfit
            // were 3, this would give 7, steps 0 to 2 finished and Outfit itself still to come.
            hero.GuideSteps = (1L << (int)GuideTo.Outfit) - 1;
            hero.Level = 11;
            hero.Sect = Sect.SectType.TianShi;
        });
        // The hero was changed on the server only; the client sees it after logging in again.
        game.Restart();
        game.ChooseHero();

        // not with empty hands
        game.Until(() => Window_Guide.IsGuiding && game.Shows("Window_Guide TextGuide"));
        game.Press("LobbySceneMainUIMgr BtnRoleInfo");
        game.UntilGuided(GuideTo.Treasures);
        game.Host.Frames(5);
        // A touch low on the stage ends this piece of guidance, and the window can be closed only
        // after that.
        game.Host.TapAt(new(0, -800));
        game.Until(() => !Window_Guide.IsGuiding);
        game.Press("WindowBig_RoleInfo ButtonExit");

        // The guide points at these three in this order. Each press waits until its words are
        // shown, or it could come before the guide is ready for it.
        foreach (
            var led in new[]
            {
                "LobbySceneMainUIMgr BtnWorldChoose",
                "WindowBig_WorldChoose BtnPlotDung",
                "Window_ChoosePlotDungeon 0 BtnEnter",
            }
        )
        {
            game.Until(() => Window_Guide.IsGuiding && game.Shows("Window_Guide TextGuide"));
            game.Press(led);
        }
        game.Until(() => LobbyGame.State.PlayerData.InDungeonMapIdx == Washing);
        Assert.True(Window_Guide.IsStepFinished(GuideTo.RealmEntry)); // and only once

        // back home, to what comes next
        game.Until(() => !UIRootMgr.Instance!.Window_LoadBar.Object.Active);
        game.Press("Window_DungeonMap ExitBtn");
        game.Confirm();
        game.Press("Window_MapEndShow OkBtn");
        game.Press("WindowBig_WorldChoose BtnExit");
        game.UntilGuided(GuideTo.Ahead);
    }

    [Fact]
    public void No_way_leads_from_the_pack_out_of_a_realm()
    {
        game.Press("LobbySceneMainUIMgr BtnWorldChoose");
        game.Press("WindowBig_WorldChoose BtnPlotDung");
        game.Press("Window_ChoosePlotDungeon 0 BtnEnter");
        game.Press("Window_DungeonMap InventoryBtn");
        game.Until(() => game.Shows("WindowBig_RoleInfo ButtonExit"));
        // Checked both with the pack open and after closing it, because closing a window could
        // bring the lobby's bar back over the realm.
        Assert.False(game.Shows("LobbyTop BtnAddDiamond"));
        game.Press("WindowBig_RoleInfo ButtonExit");
        Assert.False(game.Shows("LobbyTop BtnAddDiamond"));

        game.Press("Window_DungeonMap ExitBtn");
        game.Confirm();
        game.Press("Window_MapEndShow OkBtn");
        // The counterpart of the checks above: once the realm has ended, the button has to return.
        game.Until(() => game.Shows("LobbyTop BtnAddDiamond"));
    }

    [Fact]
    public void The_frog_is_fought_by_hand_and_then_keeps_its_word()
    {
        const int Calmed = 1005010002;
        game.Press("LobbySceneMainUIMgr BtnWorldChoose");
        game.Press("WindowBig_WorldChoose BtnPlotDung");
        game.Press("Window_ChoosePlotDungeon 0 BtnEnter");
        // The way to the frog, cell by cell, each one beside the last.
        foreach (var cell in new[] { 17, 12, 11, 6 })
            game.TouchCell(cell);
        game.Press("Window_DungeonMap NpcRoot NpcBtn#0");
        game.Press("Window_NpcInteract BtnRoot Btn#0");
        // One turn of the loop is one round of the battle. It ends when the button of the finished
        // battle shows; otherwise a hand is waiting to be played.
        while (true)
        {
            game.Until(() =>
            {
                // Set at every look, so a value given to it by anything else in the meantime lasts
                // only until the next one.
                BattleMgr.PLAY_TIME_SCALE = 8;
                return game.Shows("Window_Battle EndTBtn") || game.Shows("Panel_BattleHand BattleHandOkBtn");
            });
            if (game.Shows("Window_Battle EndTBtn"))
                break;
            for (var i = 0; i < 6; i++)
                game.Tap($"RootWaitSelectItem Part_BattleSpellSelect#{i} BtnBg");
            game.Tap("BattleHandOkBtn");
            // Without this wait the next turn could take the same hand, still on its way out, for
            // a new one.
            game.Until(() => !game.Shows("BattleHandOkBtn"));
        }
        game.Tap("Window_Battle EndTBtn");
        // A missing event reads as 0, so the wait simply goes on until the server's 9 arrives.
        game.Until(() => LobbyGame.State.DungeonMap.EventDic.GetValueOrDefault(Calmed) == 9);
    }
}
