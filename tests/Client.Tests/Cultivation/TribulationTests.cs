namespace Client.Tests;

public class TribulationTests
{
    const int Pill = 1203031012, Token = 1203027011, Strength = 1203033081, LastOfRealm = 40;

    [Fact]
    public void Thunder_is_fought_on_the_screen_before_the_new_realm_is_told()
    {
        using var game = new LobbyGame(hero =>
        {
            while (hero.Level < LastOfRealm) hero.Rise();
            (hero.Exp, hero.CaveLevel, hero.Eaten[Strength]) = (HeroLevelUp.GetMaxExp(LastOfRealm), Cave.MaxCaveLevel, 10_000);   // nothing can go wrong
            hero.AddItem(Pill, 1);
            hero.AddItem(Token, 1);
        });
        game.Press("Window_MessageBox BtnOk");   // there is no more to learn at this level
        game.Press("LobbySceneMainUIMgr BtnCave");
        game.Press("WindowBig_CaveChoose BtnRetreat");
        game.Press("Window_Retreat BtnRetreat");
        game.Press("Window_MedicineUse Part_ItemMedicine BtnUse");
        game.Until(() => game.Shows("Window_RetreatDetial BtnAccelerate"));
        game.Command($"clock {DateTimeOffset.FromUnixTimeMilliseconds(game.Server.Now).ToOffset(TimeSpan.FromHours(8)).AddHours(2):yyyy-MM-ddTHH:mm}");
        game.Press("Window_RetreatDetial FinishRetreatBtn");
        game.Press("Window_Battle EndTBtn");
        game.Until(() => game.Shows("Window_RetreatResult TextReslt"));
        Assert.Equal("提升至筑基初期", game.Read("Window_RetreatResult TextReslt"));
    }
}
