using SaveType = Client.DungeonMapAccessor.MapSaveType;

namespace Client.Tests;

public sealed class SecretRealmWindowTests : IDisposable
{
    const int Washing = 1002010001, Shirt = 1203010101, Asked = 1005010001;

    readonly LobbyGame game = new(hero => { while (hero.Level < 15) hero.Rise(); });
    public void Dispose() => game.Dispose();

    void Press(string path)
    {
        game.Until(() => game.Shows(path) && !UIRootMgr.Instance!.IsLoading, path);
        game.Tap(path);
    }

    [Fact]
    public void What_was_done_in_a_realm_is_marked_on_the_way_to_it_and_can_be_claimed()
    {
        foreach (var reply in new[] { NetCode_S.EnterDungeonMap, NetCode_S.MapSave, NetCode_S.MapEnd }) GameClient.Instance.RegisterNetCodeHandler(reply, _ => { });
        void Ask(IPacket request) { GameClient.Instance.SendMessage(request); game.Host.Frames(10); }
        Ask(new C2S_EnterDungeonMap { MapIdx = Washing });
        Ask(new C2S_MapSave { RolePos = 17, SaveList = [new(SaveType.Item, Shirt, 1)] });
        Ask(new C2S_MapSave { RolePos = 18, SaveList = [new(SaveType.Event, Asked, 9)] });
        Ask(new C2S_MapEnd { EndType = MapEndType.PlayerExit });
        game.Until(() => LobbyGame.State.IsMapEventCanReward());

        Press("LobbySceneMainUIMgr BtnWorldChoose");
        Press("WindowBig_WorldChoose BtnPlotDung");
        game.Until(() => game.Shows("Window_ChoosePlotDungeon Part_Badge"));
        Assert.Equal(("黑水浣衣", "开放境界：筑基中期"), (game.Read("Window_ChoosePlotDungeon 0 TextName"), game.Read("Window_ChoosePlotDungeon 1 TextLimit")));
        Press("Window_ChoosePlotDungeon 0 BtnInfo");
        game.Until(() => game.Shows("Window_MapEventList GetBtn"));
        var before = LobbyGame.State.PlayerData.Gold;
        Press("Window_MapEventList GetBtn");
        game.Until(() => game.Read("Window_MapEventList QuestNumText") == "1/2");
        Assert.True(LobbyGame.State.PlayerData.Gold > before);
        Assert.False(game.Shows("Window_ChoosePlotDungeon Part_Badge"));
    }
}
