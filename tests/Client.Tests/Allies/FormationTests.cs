/*
 * Puts runes and a child into a formation, raises it and wakes its souls, all through the windows,
 * with FormatAccessor and the texts on the page as witnesses. Choose opens the rune sheet for one
 * row of the page, and Leave closes a message, if there is one, and then the sheet. Each sheet has
 * to be left before the page beneath it can be pressed again.
 */
using RuneSubType = Shared.Rune.RuneSubType;

namespace Client.Tests;

public sealed class FormationTests
{
    const int CopperHorn = 1207105001;
    const int DullBlade = 1207105101; // of the same group
    const int Great = 1207104001;
    const int Child = 1604000001;
    const string Format = "Window_Format ";
    const string Runes = "Window_AssemRune ";
    const string Allies = "Window_AssemChild ";
    const string Souls = "Window_FormationSoul ";
    static FormatAccessor State => LobbyGame.State.FormatAccessor;

    [Fact]
    public void Runes_and_allies_take_their_places_and_a_soul_wakes()
    {
        using var game = new LobbyGame(hero => hero.Server.Command($"level {hero.Uid} 81")); // enough for the second formation
        foreach (var goods in (string[])["gold 3000000", $"{CopperHorn} 1", $"{DullBlade} 2", $"{Great} 1"])
            game.Give($"{goods}");
        game.Command($"child {game.Uid} {Child}");
        game.Press("LobbySceneMainUIMgr BtnSect");
        game.Press("WindowBig_Sect BtnAlly");
        game.Press("WindowBig_Sect BtnFormation");
        game.Until(() => game.Shows(Format + "TextLevel"));
        // The text with no rune in place, noted so that the first rune can be seen to change it.
        var broken = game.Read(Format + "TextAttr12");

        Choose(0);
        game.Press(Runes + "RootItem 0 BtnEquip");
        game.Until(() => State.RuneDic[RuneSubType.Red].Count == 1);
        Assert.NotEqual(broken, game.Read(Format + "TextAttr12"));
        SoulTests.StrengthAgrees(game);
        // The first formation has room for one red rune, so a second press is refused for want of
        // a place.
        game.Press(Runes + "RootItem 0 BtnEquip");
        Assert.Equal("符文装配已满", LobbyGame.Box);
        Leave();

        game.Press(Format + "BtnLevelUp");
        game.Press("Window_FormatLevelUp BtnLevelUp");
        game.Until(() => game.Read(Format + "TextLevel") == "两块砖");
        // Level 81 is enough for the second formation but not for the one after it, so the button
        // is gone until level 82.
        Assert.False(game.Shows(Format + "BtnLevelUp"));
        game.Command($"level {game.Uid} 82");
        game.Until(() => game.Shows(Format + "BtnLevelUp")); // the page hears of it
        Choose(0);
        game.Press(Runes + "RootItem 0 BtnEquip");
        // There is room now, so the refusal has another reason than before: a rune of the same
        // group is already in place.
        Assert.Equal("该符文只能装配一个", LobbyGame.Box);
        game.Confirm();
        game.Press(Runes + "BtnEquipRune0");
        game.Until(() => State.RuneDic[RuneSubType.Red].Count == 0 && game.Shows(Runes + "RootItem 1 BtnEquip")); // the rune is in the list again
        Leave();

        game.Press(Format + "BtnFormat");
        game.Press(Allies + "RootItem 0 BtnEquip");
        game.Until(() => State.ChildList.SequenceEqual([Child]) && game.Shows(Allies + "RootItem 0 MarkEquip"));
        Assert.Equal(Table<Child>.Get(Child)!.Name, game.Read(Format + "TextChild0"));
        game.Press(Allies + "BtnEquipRune0");
        // The accessor and the mark in the list are both waited for, since the sheet is left right
        // after.
        game.Until(() => State.ChildList.Count == 0 && !game.Shows(Allies + "RootItem 0 MarkEquip"));
        Leave();

        game.Press(Format + "BtnFormatSoul");
        Assert.Equal("未激活", game.Read(Souls + "RootItem 0 TextState"));
        Leave();
        game.Command($"roots {game.Uid} 120");
        // The sheet is opened only once all five souls have reached the client, so it can show
        // them awake from the start.
        game.Until(() => State.SoulDic.Count == 5);
        game.Press(Format + "BtnFormatSoul");
        Assert.Equal("已激活", game.Read(Souls + "RootItem 0 TextState"));
        SoulTests.StrengthAgrees(game);

        void Choose(int row) => game.Press(Format + $"Part_ItemRuneEquip#{row} BtnChange");
        void Leave()
        {
            // A message lies over the sheet and would catch the tap, so it is confirmed first. The
            // tap also waits until nothing is loading, and five frames then let the sheet go.
            if (LobbyGame.Box != "")
                game.Confirm();
            game.Until(() => !UIRootMgr.Instance!.IsLoading);
            game.Host.TapAt(new(0, -900)); // beside the sheet
            game.Host.Frames(5);
        }
    }
}
