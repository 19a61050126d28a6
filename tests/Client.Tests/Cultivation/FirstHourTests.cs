/*
 * Follows the guide of a new player from the first journey through the first retreat to
 * meditation. EnterLobby prepares the account over a raw connection and then logs the real client
 * in under the same name. The single test is one long story whose steps rest on what the earlier
 * ones left: gold, level, pill and open window. Twice the player turns away in the middle, and the
 * guide has to point back to what is unfinished. Give speaks to the server, while Player shows
 * what the client has been told.
 */
namespace Client.Tests;

/// <summary>What a new player does after the first realm.</summary>
public sealed class FirstHourTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    static GamePlayer Player => PlayerPrefsBridge.Instance.PlayerData;

    /// <summary>A hero who has left the first realm, and has chosen pills before.</summary>
    void EnterLobby()
    {
        // The raw connection is closed when this statement ends, before the client logs in with
        // the same account.
        using (var player = RawPlayer.New(game.Server, "first001"))
            game.Server.Do(() =>
            {
                var hero = game.Server.Find(player.Uid)!;
                hero.HasLeftNewcomerMap = true;
                // The finished steps are kept as bits, one for each guide step: step 5 would be 1
                // << 5, or 32. Setting just this one leaves the other steps to be shown.
                hero.GuideSteps = 1 << (int)GuideTo.RetreatPill;
            });
        game.LogIn("first001");
        game.Until(() => Window_Guide.IsGuiding);
    }

    /// <summary>
    /// Needs a logged-in client, because the uid is taken from the client's own player data.
    /// </summary>
    void Give(string what) => game.Server.Command($"give {Player.PlayerUid} {what}");

    [Fact]
    public void The_guide_leads_from_the_first_journey_to_the_first_breakthrough_and_to_meditation()
    {
        EnterLobby();
        game.Press("LobbySceneMainUIMgr BtnWorldChoose");
        game.UntilGuided(GuideTo.FirstJourney);

        // whoever closes the game before it begins is pointed back to it
        game.Restart();
        // After the restart the hero has to be chosen again before the lobby can guide anyone.
        game.ChooseHero();
        game.UntilGuided(GuideTo.Unfinished);
        game.Press("LobbySceneMainUIMgr BtnWorldChoose");
        game.Press("Window_SiteHang ButtonStartRisk");

        // the first event waits already, and pays
        game.Press("Window_HangUpDetial Part_ItemHangEvent ButtonDetial");
        game.Press("Window_HangEventDetial BtnStart");
        game.Press("Window_HangEventDetial ButtonEnter");
        game.Until(() => game.Shows("Window_HangEventDetial ButtonOK"));
        Assert.Equal("成功", game.Read("Window_HangEventDetial TextEventName"));
        Assert.True(Player.Gold > 0);
        game.Press("Window_HangEventDetial ButtonOK");
        // With the first event settled, the list shows the next one in its place.
        Assert.Equal("借伞一把", game.Read("Window_HangUpDetial Part_ItemHangEvent TextEventName"));

        game.Press("Window_HangUpDetial BtnSiteEvents");
        game.Until(() => game.Shows("Window_HangSiteEvents Part_ItemTravelEvent"));
        Assert.Equal("已完成", game.Read("Window_HangSiteEvents Part_ItemTravelEvent TextResult"));
        game.Press("Window_HangSiteEvents ButtonClose");

        // home again, there is a cushion to sit on meanwhile
        game.Press("Window_HangUpDetial ButtonExit");
        game.Press("WindowBig_WorldChoose BtnExit");
        game.UntilGuided(GuideTo.Cushion);
        game.Press("LobbySceneMainUIMgr BtnCave");
        game.Until(() => game.Shows("Window_Zazen BtnZazen"));
        game.Press("WindowBig_CaveChoose BtnExit");

        // levels end where a retreat is due
        Give("gold 1000");
        Give("jade 5");
        Give($"{TribulationTests.Pill}");
        Give("exp 1000");
        game.Confirm();
        // The level stays at 10 in spite of the experience left over; only the retreat below lifts
        // it to 11.
        Assert.Equal(10, Player.Level);
        game.Press("LobbySceneMainUIMgr BtnCave");
        game.Press("WindowBig_CaveChoose BtnRetreat");
        game.Press("Window_Retreat BtnRetreat");
        game.Press("Window_MedicineUse Part_ItemMedicine BtnUse");
        game.Until(() => game.Shows("Window_RetreatDetial BtnAccelerate"));
        game.Until(() => Window_Guide.IsGuiding);

        // whoever goes home meanwhile is pointed back to it
        game.Press("WindowBig_CaveChoose BtnExit");
        game.UntilGuided(GuideTo.Unfinished);
        game.Press("LobbySceneMainUIMgr BtnCave");
        game.Press("WindowBig_CaveChoose BtnRetreat");
        game.Press("Window_RetreatDetial BtnAccelerate");
        game.Confirm();
        game.Until(() => game.Shows("Window_RetreatResult TextReslt"));
        // The guide may appear some frames after the window, so it gets time before its step is
        // read.
        game.Host.Frames(10);
        // Compared as pairs, so that a failure shows both values at once.
        Assert.Equal((true, GuideTo.RetreatResult), (Window_Guide.IsGuiding, Window_Guide.Instance?.CurGuideStep));
        Assert.Equal(("提升至炼气中期", 11), (game.Read("Window_RetreatResult TextReslt"), Player.Level));
        game.Press("Window_RetreatResult BtnOk"); // one press ends the guide and closes the window

        // the cave is raised
        game.Press("WindowBig_CaveChoose BtnCaveInfo");
        game.Press("Window_CaveInfo BtnLvUpOpen");
        game.Press("Window_CaveLevelUp BtnUpCave0");
        game.Confirm();
        game.Until(() => game.Read("WindowBig_CaveChoose TextCaveLv") == "堵了一半的石洞");

        // and sat in
        game.Press("WindowBig_CaveChoose BtnZazen");
        game.Press("Window_Zazen BtnZazen");
        game.Press("Window_MedicineUse BtnNoUse");
        game.Until(() => game.Shows("Window_ZazenDetial TextSitTime"));
        // Read before the experience is given, as the test waits for this text to change with the
        // level.
        var income = game.Read("Window_ZazenDetial TextBaseIncomeExp");
        Give("exp 400"); // the next level earns more
        game.Until(() => game.Read("Window_ZazenDetial TextBaseIncomeExp") != income);
        // Taken after the level has risen, so that the gain measured at the end comes from the
        // sitting.
        var before = Player.Potential;
        // An hour passes on the server's clock without waiting, and the frames after it let the
        // client take in the news.
        game.Server.TurnTo(game.Server.Now, hours: 1);
        game.Host.Frames(5);
        game.Host.TapAt(new(0, -800));
        // The guide has to be gone before the button is pressed, or it would still be in the way.
        game.Until(() => !Window_Guide.IsGuiding);
        game.Press("Window_ZazenDetial BtnSitOver");
        game.Confirm();
        game.Until(() => game.Shows("Window_Zazen BtnZazen"));
        Assert.True(Player.Potential > before);
    }
}
