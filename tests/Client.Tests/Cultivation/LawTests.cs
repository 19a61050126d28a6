/*
 * Plays the rule and nimbus windows through their buttons and checks the results in the client's
 * state and against the server. One hero is raised to the needed level and given goods; three
 * places of a rule page are then unlocked and filled through Pick, and the spirits are raised
 * twice through the buttons Row finds before the challenge is fought. The steps share one running
 * game and depend on their order.
 */
namespace Client.Tests;

public sealed class LawTests
{
    const string Laws = "Window_Rule ";
    const string Spirits = "Window_Nimbus ";
    static FormatAccessor State => LobbyGame.State.FormatAccessor;

    [Fact]
    public void Three_places_make_a_law_and_a_beaten_worm_leaves_its_bonus()
    {
        using var game = new LobbyGame(hero => hero.Server.Command($"level {hero.Uid} {GameConstUtils.module_rule}"));
        foreach (var (goods, number) in ((string, int)[])[("jade", 100_000), ("nimbus", 10_000), ("potential", 1_000_000)])
            game.Give($"{goods} {number}");
        var life = LobbyGame.State.GetHeroWithProperties().Hp;

        game.Press("LobbySceneMainUIMgr BtnRoleInfo");
        game.Press("WindowBig_RoleInfo BtnRule");
        // RuleUnlock has a bit for an opened place, so 0b011 counts 2 and leads to one more pass.
        // Without a page the count is 0.
        while (System.Numerics.BitOperations.PopCount((uint)(State.RulePageList.FirstOrDefault()?.RuleUnlock ?? 0)) < 3)
        {
            game.Press(Laws + "Btn_UnlockRulePos");
            game.Until(() => State.RuleUnlockTime > 0 && !UIRootMgr.Instance!.IsLoading);
            // While the timer runs, the same button offers to end the wait at a price, which the
            // confirmation accepts.
            game.Press(Laws + "Btn_UnlockRulePos");
            game.Confirm(); // for jade
            game.Until(() => State.RuleUnlockTime == 0 && LobbyGame.Box.Contains("溪规"));
            game.Confirm();
        }
        game.Press(Laws + "Btn_ChangeRule");
        foreach (var place in (string[])["过桥", "脱鞋", "照常"])
            Pick(game, place);
        game.Until(() => game.Read(Laws + "TextCurRule").Contains("过桥"));
        Assert.True(LobbyGame.State.GetHeroWithProperties().Hp > life);
        SoulTests.StrengthAgrees(game);
        game.Press("WindowBig_RoleInfo ButtonExit");

        game.Press("LobbySceneMainUIMgr BtnCave");
        game.Press("WindowBig_CaveChoose BtnEnterNimbus");
        // The keys are copied first because the dictionary changes while the spirits are raised.
        foreach (var spirit in State.NimbusDict.Keys.ToList())
            for (var level = 1; level <= 2; level++)
            {
                Row(game, spirit).Clicked.Invoke();
                game.Until(() => State.NimbusDict[spirit] == level && !UIRootMgr.Instance!.IsLoading);
            }
        var gains = game.Host.Find("Window_Nimbus").Below().Where(o => o.Name == "AddtionTextAni").ToList();
        game.Until(() => gains.TrueForAll(o => !o.Active || o.Get<Engine.Text>()!.Opacity == 0));
        game.Host.Frames(2);
        Assert.Single(gains.Select(o => o.Node.Position).Distinct()); // each is back in its place
        game.Fight(Spirits + "BtnChallenge");
        Assert.Equal(1, State.NimbusWormIndex);
        game.Until(() => game.Read(Spirits + "ProgressText") == "三尸(1/12)");
        SoulTests.StrengthAgrees(game);
    }

    static void Pick(LobbyGame game, string place)
    {
        // The label bears the name, but the button hangs beside it, so the way leads up to the
        // parent and down again.
        var text = game
            .Host.Find("Window_Rule")
            .Below()
            .First(o => o.Name == "TextName" && o.Active && o.Get<Engine.Text>()!.Value == place);
        text.Parent!.Child("BtnPos")!.Get<Engine.Button>()!.Clicked.Invoke();
        game.Host.Frames(2);
    }

    /// <summary>
    /// Spirits count from 1 and the visible rows from 0: spirit 3 is the row at index 2.
    /// </summary>
    static Engine.Button Row(LobbyGame game, NimbusType spirit) =>
        (Engine.Button)
            game
                .Host.Find("Window_Nimbus")
                .Below()
                .Where(o => o.Name == "BtnLevUp" && o.Active)
                .Select(o => o.Get<TextButton>()!)
                .ElementAt((int)spirit - 1);
}
