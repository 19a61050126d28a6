/*
 * Takes a hero through the retreat that ends in a breakthrough, and reads what the windows say
 * about success, missing demands and failure. Prepare sets the hero up before the game starts,
 * BreakThrough presses through the whole path from cave to result, and Wait moves the server's
 * clock so that the retreat ends without real waiting. The steps of BreakThrough depend on each
 * other: each press needs the window that the one before has opened.
 */
namespace Client.Tests;

public class TribulationTests
{
    internal const int Pill = 1203031012;
    internal const int Token = 1203027011;
    const int LastOfRealm = 40;

    /// <summary>Has all that the last breakthrough of a realm takes, but roots; nothing can go wrong.</summary>
    internal static void Prepare(LocalServer.Player hero, int level, int pill, int token)
    {
        // Rising step by step goes through each level on the way. A hero already at or above the
        // level stays there, but the experience below is still set for the level asked for.
        while (hero.Level < level)
            hero.Rise();
        hero.Exp = HeroLevelUp.GetMaxExp(level);
        hero.CaveLevel = Cave.MaxCaveLevel;
        hero.Strengthen(120_000);
        hero.AddItem(pill, 1);
        hero.AddItem(token, 1);
    }

    /// <summary>
    /// Turns the server's clock on by whole hours from its present time.
    /// </summary>
    internal static void Wait(LobbyGame game, int hours) => game.Server.TurnTo(game.Server.Now, hours);

    /// <returns>what the player hears of it</returns>
    internal static string BreakThrough(LobbyGame game)
    {
        // The hero must own a pill, since the medicine window is answered with BtnUse, and a fight
        // must follow, since its end button is pressed before the result is awaited.
        game.Press("LobbySceneMainUIMgr BtnCave");
        game.Press("WindowBig_CaveChoose BtnRetreat");
        game.Press("Window_Retreat BtnRetreat");
        game.Press("Window_MedicineUse Part_ItemMedicine BtnUse");
        game.Until(() => game.Shows("Window_RetreatDetial BtnAccelerate"));
        game.Press("WindowBig_CaveChoose BtnCaveInfo");
        Wait(game, 5);
        // The badge shows that the client has noticed the end of the retreat; finishing before
        // that would come too soon.
        game.Until(() => game.Shows("WindowBig_CaveChoose BtnRetreat Part_Badge"));
        game.Press("WindowBig_CaveChoose BtnRetreat");
        game.Press("Window_RetreatDetial FinishRetreatBtn");
        game.Press("Window_Battle EndTBtn");
        game.Until(() => game.Shows("Window_RetreatResult TextReslt"));
        return game.Read("Window_RetreatResult TextReslt");
    }

    [Fact]
    public void Thunder_is_fought_on_the_screen_before_the_new_realm_is_told()
    {
        using var game = new LobbyGame(hero =>
        {
            Prepare(hero, LastOfRealm, Pill, Token);
            // The surplus is a further level's worth on top of the full bar, so the hero goes from
            // 40 past 41 to 42.
            hero.Exp += HeroLevelUp.GetCurLevelExp(LastOfRealm); // all that can gather meanwhile
        });
        game.Confirm(); // there is no more to learn at this level
        Assert.Equal("提升至筑基初期", BreakThrough(game));

        // what has gathered leads on at once, but the new realm is what is told
        Assert.Equal(LastOfRealm + 2, LobbyGame.State.PlayerData.Level);
        Assert.Equal("精英争霸赛", game.Read("Window_RetreatResult TextFunc0"));
    }

    /// <summary>
    /// Taking away the token alone leaves it as the one demand that is not met. The page stays open
    /// throughout, so its text has to change by itself when the token comes and goes.
    /// </summary>
    [Fact]
    public void The_page_follows_the_token_that_it_asks_for()
    {
        using var game = new LobbyGame(hero =>
        {
            Prepare(hero, LastOfRealm, Pill, Token);
            hero.TakeItem(Token, 1);
        });
        game.Confirm();
        game.Press("LobbySceneMainUIMgr BtnCave");
        game.Press("WindowBig_CaveChoose BtnRetreat");
        UntilDemand("条件未满足");
        game.Give($"{Token}");
        UntilDemand("立即闭关");
        game.Server.Do(() => game.Hero.TakeItem(Token, 1));
        UntilDemand("条件未满足");

        void UntilDemand(string words) => game.Until(() => game.Read("Window_Retreat TextRetreatDemand").Contains(words), words);
    }

    [Fact]
    public void Whoever_fails_reads_what_that_has_cost()
    {
        const int level = 10;
        // Full experience at level 10, without pill or token, is enough to start this retreat.
        using var game = new LobbyGame(hero => (hero.Level, hero.Exp) = (level, HeroLevelUp.GetMaxExp(level)));
        game.Confirm();
        game.Press("LobbySceneMainUIMgr BtnCave");
        game.Press("WindowBig_CaveChoose BtnRetreat");
        game.Press("Window_Retreat BtnRetreat");
        game.Press("Window_MedicineUse BtnNoUse");
        game.Until(() => game.Shows("Window_RetreatDetial BtnAccelerate"));
        Wait(game, 1);
        var row = Table<HeroLevelUp>.Get(level)!;
        var chance = row.SuccessProp;
        // A chance this far below zero makes the failure certain. The row belongs to a shared
        // table, so it is put back even if the wait fails, and not before the result is shown,
        // because the chance must still hold when the retreat is finished.
        row.SuccessProp = -10_000;
        try
        {
            game.Press("Window_RetreatDetial FinishRetreatBtn");
            game.Until(() => game.Shows("Window_RetreatResult TextLostExp"));
        }
        finally
        {
            row.SuccessProp = chance;
        }
        // The hero began with full experience for the level, so what is missing from the row's
        // amount is the loss.
        var lost = row.Exp - LobbyGame.State.PlayerData.Exp;
        Assert.True(lost > 0);
        Assert.Contains($"散去{lost}点经验", game.Read("Window_RetreatResult TextLostExp"));
    }
}
