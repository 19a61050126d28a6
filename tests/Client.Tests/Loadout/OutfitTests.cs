/*
 * Drives the windows for treasures and pets as a player would, and checks both the client's copy
 * of the hero and the texts on screen. The hero is equipped in the callback of the game's
 * constructor, that is before the login, so the client learns of these goods as it enters. Worn
 * things are held as slots that name a position in the hero's own list, with -1 for an empty pet
 * slot, not as table ids. Since actions travel through the server, results are awaited with Until
 * before anything is asserted on them.
 */
namespace Client.Tests;

public sealed class OutfitTests
{
    const string Store = "Window_AssemEquip ";
    const string Slot = "Window_AssemEquipMini ";
    const string Pets = "Window_AssemPet ";
    const string Choice = "Window_AssemPetMini ";
    static GamePlayer Player => LobbyGame.State.PlayerData;

    /// <summary>
    /// The first treasure of the table for this slot and quality. The limit of 40 keeps it below
    /// the level 60 that the hero is given, and First throws if the table has no such row.
    /// </summary>
    static int Treasure(int slot, int quality) =>
        Table<Equip>.Rows.Values.First(e => (int)e.EquipPos == slot && e.Quality == quality && e.Level < 40).Idx;

    [Fact]
    public void Treasures_are_worn_by_slot_and_sold_by_quality()
    {
        using var game = new LobbyGame(hero =>
        {
            hero.Level = 60;
            // The order matters, because slots refer to it: positions 0 and 1 are two equal
            // treasures for slot 0, position 2 is a better one for the same slot, and positions 3
            // and 4 belong to other slots.
            foreach (var id in (int[])[Treasure(0, 0), Treasure(0, 0), Treasure(0, 1), Treasure(1, 0), Treasure(2, 2)])
                hero.AddEquip(id);
        });
        UIRootMgr.Instance!.Open<WindowBig_RoleInfo>()!.OpenWindow(WindowBig_RoleInfo.ChildTab.Assem, false);
        game.Tap("Window_AssemInfo RootEquipItem Btn");
        game.Tap(Slot + "ItemRoot 2 BgBtn"); // after the blue one and a green one
        game.Tap(Slot + "BtnChange");
        // The third row is the second of the equal pair, so the slot must hold position 1 and not
        // 0.
        game.Until(() => Player.EquipList[0] == 1 && game.Shows("Window_AssemInfo RootEquipItem"));
        game.Tap("WindowBig_RoleInfo ButtonExit");

        game.Tap("LobbyUI BtnAssem");
        game.Until(() => game.Shows("WindowBig_Assem ButtonEquip"));
        game.Tap("WindowBig_Assem ButtonEquip");
        Assert.Equal("储存空间: 5/80", game.Read(Store + "TextFrameNum"));
        Assert.False(game.Shows(Store + "BtnSell")); // it is worn
        game.Tap(Store + "BtnBatchSell");
        // Three treasures have quality 0, at positions 0, 1 and 3. Position 1 is worn and is
        // passed over, so two are sold and three of five remain.
        game.Tap(Store + "BtnSell0");
        game.Until(() => game.Read(Store + "TextFrameNum") == "储存空间: 3/80");
        Assert.Contains("出售了 2件法宝", game.Logged);
        Assert.Equal(1, Player.EquipList[0]);

        // after a sale the selection goes on from there, not back to the top
        game.Tap(Store + "ItemRoot 2 BgBtn");
        game.Tap(Store + "BtnSell");
        game.Until(() => game.Read(Store + "TextFrameNum") == "储存空间: 2/80");
        // The worn treasure shows no sell button, so a visible one proves that the selection rests
        // on another.
        Assert.True(game.Shows(Store + "BtnSell"));

        // precious ones are asked about
        game.Tap(Store + "BtnBatchSell");
        game.Tap(Store + "BtnSell2");
        Assert.Equal("紫色以上品质为高级法宝，是否确认出售？", LobbyGame.Box);
        game.Tap("Window_MessageBox BtnCancel");
        game.Tap(Store + "ButtonType");
        // The sale was cancelled, so two treasures are still owned; the empty text comes from a
        // filter that neither of them fits.
        game.Tap(Store + "ButtonDef0");
        Assert.True(game.Shows(Store + "TextNull"));
    }

    [Fact]
    public void A_treasure_tells_all_that_it_gives()
    {
        Equip treasure = null!;
        // The callback has run by the time the constructor returns, so treasure is set before it
        // is read below. The row with the most attributes is taken to fill as many text lines as
        // the data can.
        using var game = new LobbyGame(hero => hero.AddEquip((treasure = Table<Equip>.Rows.Values.MaxBy(e => e.SubType.Length)!).Idx));
        UIRootMgr.Instance!.Open<WindowBig_Assem>(CloseUIEvent.CloseAll)!.OpenWindow(WindowBig_Assem.ChildTab.Equip, false);
        foreach (var (i, type) in treasure.SubType.Index())
            Assert.StartsWith(TUtility.TryGetAttrTypeStr(type), game.Read($"{Store}TextSubProm{i}"));
    }

    [Fact]
    public void A_pet_comes_along_eats_and_takes_its_next_form()
    {
        Pet pet = null!;
        using var game = new LobbyGame(hero =>
        {
            pet = Table<Pet>.Rows.Values.First(p => p is { Type: Pet.PetTypeEnum.Animal, NextState: > 0 });
            hero.Level = pet.NextState;
            hero.AddPet(pet.Idx);
            // One level short of the limit: the first press of BtnLearn fills the level, and the
            // second one changes the form.
            hero.Pets[0].Num = pet.LevelMax - 1;
        });
        var food = Table<PetLevelUp>.Get(pet.Level + pet.LevelMax - 1)!;
        game.Give("gold 10000000");
        game.Give($"{food.Scinece} 500");
        // The change of form may cost the same goods as the last level; then the 500 given above
        // serve both.
        if (pet.Science != food.Scinece)
            game.Give($"{pet.Science} 500");
        game.Until(() => LobbyGame.State.GetItemNum(pet.Science) >= pet.ScienceNum && Player.Gold > 1_000_000);

        UIRootMgr.Instance!.Open<WindowBig_Assem>(CloseUIEvent.CloseAll)!.OpenWindow(WindowBig_Assem.ChildTab.Pet, false);
        game.Tap(Pets + "BtnLearn");
        game.Until(() => game.Read(Pets + "BtnLearn Text") == "进  化");
        game.Tap(Pets + "BtnLearn");
        game.Until(() => game.Shows("Window_PetLevelUp TextNameNew"));
        Assert.Equal(Table<Pet>.Get(pet.Result)!.Name, game.Read("Window_PetLevelUp TextNameNew"));
        game.Tap("Window_PetLevelUp BtnOk");

        game.Tap(Pets + "BtnEquip");
        game.Tap("Window_AssemInfo RootPetItem Btn");
        game.Tap(Choice + "BtnEquip");
        // The pet is the first in the hero's list, so slot 0 holds position 0; taking it out again
        // puts -1 there.
        game.Until(() => Player.PetList[0] == 0 && game.Shows("Window_AssemInfo RootPetItem"));
        game.Tap("Window_AssemInfo RootPetItem Btn");
        game.Tap(Choice + "BtnEquip");
        game.Until(() => Player.PetList[0] == -1 && game.Read(Choice + "BtnEquip Text") == "参战");
    }

    [Fact]
    public void Who_owns_nothing_reads_where_things_come_from()
    {
        using var game = new LobbyGame(hero => hero.Level = 20);
        foreach (
            var tab in (WindowBig_Assem.ChildTab[])
                [WindowBig_Assem.ChildTab.Bag, WindowBig_Assem.ChildTab.Spell, WindowBig_Assem.ChildTab.Equip, WindowBig_Assem.ChildTab.Pet]
        )
        {
            UIRootMgr.Instance!.Open<WindowBig_Assem>(CloseUIEvent.CloseAll)!.OpenWindow(tab, false);
            // A few frames pass before the windows are searched, so that they are examined as
            // drawn and not as just opened.
            game.Host.Frames(5);
            Assert.Empty(UIRootMgr.Instance!.OpenWinList.SelectMany(w => Faults.Of(w.Object)));
        }
    }
}
