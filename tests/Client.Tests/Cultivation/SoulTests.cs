/*
 * Tests the roots of a hero in the running client: drinking waters, gaining and discarding a soul
 * body, changing the page, and a breakthrough that is held up until a root has been fed. The steps
 * go through the buttons of the sect window and then wait for the client's state or texts to
 * follow. StrengthAgrees compares the client's own reckoning with the server's and also serves
 * other test classes.
 */
using SoulType = Shared.Soul.SoulType;

namespace Client.Tests;

public sealed class SoulTests
{
    const int LastOfRealm = 80;
    const int MetalWater = 1207205301;
    const int AllWater = 1207210301;
    const string Roots = "Window_Soul ";
    const string Waters = "Window_SoulDevelop ";
    static FormatAccessor Souls => LobbyGame.State.FormatAccessor;

    /// <summary>The hero is as strong in the client as in the server's fights, attribute by attribute.</summary>
    internal static void StrengthAgrees(LobbyGame game)
    {
        // None is no attribute and is left out. The two lists are compared in enum order, so a
        // failure shows the position of the first attribute that differs.
        var attributes = Enum.GetValues<PromType>().Where(type => type != PromType.None);
        var here = LobbyGame.State.GetHeroWithProperties();
        var there = game.Server.Do(() => game.Hero.WithEverything());
        Assert.Equal(attributes.Select(there.GetProm), attributes.Select(here.GetProm));
    }

    [Fact]
    public void Waters_feed_the_roots_and_soul_bodies_come_and_go()
    {
        using var game = new LobbyGame(hero => hero.Server.Command($"level {hero.Uid} {LastOfRealm}"));
        game.Give($"{MetalWater} 3");
        game.Give($"{AllWater} 1");
        game.Give("jade 1000");
        game.Press("LobbySceneMainUIMgr BtnSect");
        game.Press("WindowBig_Sect BtnAlly");
        game.Press(Roots + "BtnAlly");
        game.Until(() => game.Shows(Roots + "Part_ItemSoulDevelop BtnDevelop"));
        // The starting value is not fixed, so the gain of 16 is measured from here.
        var metal = Souls.SoulDic[SoulType.JIN];

        game.Press(Roots + "BtnDevelop");
        game.Press(Waters + "BtnUse");
        game.Until(() => Souls.SoulDic[SoulType.JIN] == metal + 16);
        game.Until(() => game.Read(Waters + "TextAdditionJin").Contains("+16"));
        // One of the three waters is drunk, so two are left.
        Assert.Contains("×2", game.Read(Waters + "TextItemName"));
        game.Host.TapAt(new(0, -900)); // beside the sheet
        game.Press(Roots + "BtnDevelop");
        game.Until(() => game.Shows(Waters + "BtnUse"));
        // The gain shown for the last water must not linger when the sheet is opened again.
        Assert.Equal("", game.Read(Waters + "TextAdditionJin"));
        game.Command($"roots {game.Uid} 1320"); // with the best grades a soul body comes for certain
        game.Until(() => Souls.SoulDic[SoulType.TU] == 1320);
        game.Press(Waters + "BtnTabOther");
        game.Press(Waters + "BtnUse");
        game.Until(() => game.Logged.Contains("获得 灵体"));
        StrengthAgrees(game);
        game.Host.TapAt(new(0, -900));
        game.Press(Roots + "BtnDiscard");
        game.Confirm();
        game.Until(() => game.Shows(Roots + "TextNull"));
        // 1000 jade were given and discarding the soul body costs 50.
        Assert.Equal(950, LobbyGame.State.PlayerData.Diamond);
        StrengthAgrees(game);
        game.Press(Roots + "BtnCurPage");
        game.Press("BtnPage2");
        game.Until(() => Souls.CurSoulBodyPage == 2);
        game.Press("WindowBig_Sect BtnExit");
        game.Until(() => !game.Shows("Window_Soul"));
    }

    [Fact]
    public void A_breakthrough_that_waits_for_a_root_succeeds_once_it_has_drunk()
    {
        const int pill = 1203031022;
        const int token = 1203027021;
        const int days = 4;
        using var game = new LobbyGame(hero => TribulationTests.Prepare(hero, LastOfRealm, pill, token));
        game.Confirm();
        // The wait is counted in hours, so four days are 96.
        TribulationTests.Wait(game, 24 * days); // the cap is lifted
        game.Give($"{MetalWater} 2");
        game.Press("LobbySceneMainUIMgr BtnCave");
        game.Press("WindowBig_CaveChoose BtnRetreat");
        // The level cap no longer stands in the way here, so what is unmet is the root, which is
        // fed next.
        game.Until(() => game.Read("Window_Retreat TextRetreatDemand").Contains("条件未满足"));
        game.Press("WindowBig_CaveChoose BtnExit");

        game.Press("LobbySceneMainUIMgr BtnSect");
        game.Press("WindowBig_Sect BtnAlly");
        game.Press(Roots + "BtnAlly");
        game.Press(Roots + "BtnDevelop");
        game.Press(Waters + "BtnUse");
        game.Press(Waters + "BtnUse");
        // One root needs 20 points. A metal water brought 16 in the test above, so two of them add
        // 32.
        game.Until(() => Souls.HasRoots(1, 20) && !UIRootMgr.Instance!.IsLoading);
        game.Host.TapAt(new(0, -900));
        game.Press("WindowBig_Sect BtnExit");

        // The row belongs to a table shared by the whole process, so the finally block puts the
        // chance back even when the breakthrough fails, or later tests would run with it.
        var level = Table<HeroLevelUp>.Get(LastOfRealm)!;
        var chance = level.SuccessProp;
        level.SuccessProp = 10_000; // nine times out of ten it succeeds anyway
        try
        {
            Assert.Equal("提升至结丹初期", TribulationTests.BreakThrough(game));
        }
        finally
        {
            level.SuccessProp = chance;
        }
    }
}
