/*
 * Plays the way into the realm war through the client's windows and then changes what was chosen
 * there. Prepare goes from the lobby to the war's map by way of two answers and the spells, and
 * other tests in this namespace use it too. The test then answers again, reorders the spells,
 * refreshes them from the hero at home and buys in the store. The war keeps its own copy of role,
 * pets and spells, so both sides are compared after each step.
 */
using LocalServer;

namespace Client.Tests;

public sealed class WarRoleTests
{
    const int Punch = 1101920110;

    [Fact]
    public void Two_answers_and_six_spells_lead_into_the_realm_war()
    {
        using var game = new LobbyGame(hero =>
        {
            hero.BecomeKnown(GameConstUtils.module_cross);
            hero.Dress();
        });
        // 36 hours after the start of that Monday is Tuesday noon.
        game.TurnTo(game.Server.Monday(2), 36);
        Prepare(game, 2, 3);
        // The windows count answers from 0 and Role from 1, so answers 2 and 3 become Role(3, 4),
        // which is 1201340034.
        Assert.Equal(Role(3, 4), game.Server.Do(() => War.Role(game.Hero)!.BaseHeroID));

        game.Tap("WindowBig_CrossRace ButtonProm");
        game.Until(() => game.Shows("Window_CrossRoleInfo HpText"));
        game.Give("jade 1000");
        var pets = LobbyGame.State.CrossAccessor.CrossRoleInfo.PetList;
        game.Server.Do(() => game.Hero.PetSlots.AsSpan().Fill(-1)); // at home; in the war they stay
        game.Tap("Window_CrossRoleInfo BtnChangeProm");
        Answer(game, 0, 1);
        game.Confirm();
        game.Until(() => !game.Shows("Window_CrossPromChoose"));
        // Without this, two empty lists would be equal and the next check would prove nothing.
        Assert.NotEmpty(pets);
        Assert.Equal(pets, LobbyGame.State.CrossAccessor.CrossRoleInfo.PetList);
        Assert.Equal(Role(1, 2), LobbyGame.State.CrossAccessor.CrossRoleInfo.BaseHeroID);
        Assert.Equal($"{LobbyGame.State.CrossAccessor.GetCrossHero().Hp}", game.Read("Window_CrossRoleInfo HpText"));
        game.Tap("WindowBig_CrossRace ButtonAssem");
        game.Until(() => game.Shows("Window_CrossAssem RootRule"));
        var first = game.Read("Window_CrossAssem RootSpellItem TextName");
        game.Tap("Window_CrossAssem BtnAssemSpell");
        // Prepare taps the spells in rising order; tapping them in falling order puts another one
        // first, which the name below shows.
        for (var i = SpellBook.MaxSpellBarNum - 1; i >= 0; i--)
            game.Tap($"Window_CrossPrepareSpell RootWaitSelectItem Part_BattleSpellSelect#{i} BtnBg");
        game.Tap("Window_CrossPrepareSpell BtnOk");
        game.Until(() => !game.Shows("Window_CrossPrepareSpell"));
        Assert.NotEqual(first, game.Read("Window_CrossAssem RootSpellItem TextName"));

        // what she has learnt since comes along, and what she still wears keeps its round
        var before = LobbyGame.State.CrossAccessor.CrossRoleInfo.SpellList;
        var worn = game.Server.Do(() =>
        {
            game.Hero.AddSpell(Punch);
            // The slot holds an index into the hero's spells, so the one just added is the last.
            // Whatever slot 0 held is no longer worn.
            game.Hero.SpellSlots[0] = game.Hero.Spells.Count - 1;
            return game.Hero.Worn.Spells;
        });
        game.Tap("Window_CrossAssem BtnRefresh");
        game.Confirm();
        game.Until(() => !UIRootMgr.Instance!.IsLoading);
        var after = LobbyGame.State.CrossAccessor.CrossRoleInfo.SpellList;
        // Each place keeps its spell if that is still worn or is the idle one. If A was in slot 0
        // at home, Punch stands wherever A stood in the war's order, and the rest doesn't move.
        Assert.Equal(before.Select(id => worn.Contains(id) || id == GameConstUtils.id_idle_spell ? id : Punch), after);

        game.Give("merit 5000");
        // The purchase below is seen only as a sum under 5000, so the full amount has to arrive
        // first.
        game.Until(() => LobbyGame.State.PlayerData.CrossGold == 5000);
        game.Tap("WindowBig_CrossRace BtnCrossShop");
        game.Until(() => game.Shows("Window_CrossShop BtnBuy"));
        game.Tap("Window_CrossShop BtnBuy");
        game.Until(() => LobbyGame.State.PlayerData.CrossGold < 5000);
    }

    /// <summary>The hero that belongs to two answers, which count from 1 here.</summary>
    static int Role(int first, int second) => 1201340000 + 10 * first + second;

    /// <summary>From the lobby's button to the war's map.</summary>
    internal static void Prepare(LobbyGame game, params int[] answers)
    {
        game.Enter(Window_DailyActivity.ActivityItem.CrossRace);
        game.Until(() => game.Shows("Window_CrossPrepare BtnBegin"));
        game.Tap("Window_CrossPrepare BtnBegin");
        // Pressed before anything is chosen, this must not lead on to the second question.
        game.Tap("Window_CrossPromChoose BtnOk");
        Assert.Equal("第一问", game.Read("Window_CrossPromChoose TextStep")); // nothing is answered yet
        Answer(game, answers);
        for (var i = 0; i < SpellBook.MaxSpellBarNum; i++)
            game.Tap($"Window_CrossPrepareSpell RootWaitSelectItem Part_BattleSpellSelect#{i} BtnBg");
        game.Tap("Window_CrossPrepareSpell BtnOk");
        game.Confirm();
        game.Until(() => game.Shows("WindowBig_CrossRace") && game.Shows("Window_CrossMap"));
    }

    /// <summary>
    /// Expects the window to stand at its first question. Each answer takes two taps, one to choose
    /// and one to confirm, and leads to the next question.
    /// </summary>
    static void Answer(LobbyGame game, params int[] answers)
    {
        foreach (var answer in answers)
        {
            game.Tap($"Window_CrossPromChoose Part_ItemCrossProm#{answer} BgBtn");
            game.Tap("Window_CrossPromChoose BtnOk");
        }
    }
}
