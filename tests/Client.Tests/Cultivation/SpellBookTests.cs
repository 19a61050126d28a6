/*
 * Drives the spell preparation window like a player and then checks that the order chosen there is
 * the order of a real fight. Taps on loose and bound entries build a list of six. The window saves
 * it as places in the hero's spell list or as NoSpell values, and the same list is handed to a
 * Match whose log Turns reads back as spell ids. The second test covers loading a saved player and
 * stands apart from the window.
 */
using System.Text.Json;
using LocalServer;

namespace Client.Tests;

public sealed class SpellBookTests
{
    const string Window = "Window_GodhoodSpell ";
    const string Loose = Window + "RootWaitSelectItem Part_BattleSpellSelect#";
    const string Bound = Window + "RootSelectItem Part_BattleSpellSelect#";
    const int Blow = GameConstUtils.id_normal_attack_spell;
    const int Idle = GameConstUtils.id_idle_spell;

    [Fact]
    public void Six_spells_are_put_in_order_and_fought_with_one_a_round()
    {
        int[] learnt = [1101920110, 1101920120]; // two plain blows that cost no mana
        using var game = new LobbyGame(hero =>
        {
            hero.Level = GameConstUtils.module_godhood;
            foreach (var id in learnt)
                hero.AddSpell(id);
            hero.SpellSlots[0] = 1;
            hero.SpellSlots[1] = 2;
        });
        UIRootMgr.Instance!.Open<Window_GodhoodSpell>(CloseUIEvent.CloseAll)!.OpenWindow();
        game.Tap(Window + "BtnPrepare");
        string[] names = [.. learnt.Concat([Blow, Idle, Idle, Idle]).Select(LSpell.GetSpellName)];
        for (var i = 0; i < 6; i++)
            Assert.Equal(names[i], game.Read($"{Loose}{i} TextName"));

        // The loose entries are the two learnt spells, the blow and three idles. Tapping 3, 1, 2,
        // 0 binds idle, learnt[1], blow, learnt[0]; taking back place 1 leaves three, and the
        // fourth place shows its empty label.
        foreach (var i in (int[])[3, 1, 2, 0])
            game.Tap($"{Loose}{i} BtnBg");
        game.Tap(Bound + "1 BtnBg"); // goes back, and those after it move up
        Assert.Equal([names[3], names[2], names[0], "第4回合技能"], Enumerable.Range(0, 4).Select(i => game.Read($"{Bound}{i} TextName")));
        game.Tap(Window + "BtnOk");
        Assert.Equal("请先设置完预设技能", LobbyGame.Box);
        game.Confirm();

        // Three places are still open, so learnt[1] and two idles fill them behind the first
        // three.
        foreach (var i in (int[])[1, 4, 5])
            game.Tap($"{Loose}{i} BtnBg");
        game.Tap(Window + "BtnOk");
        game.Confirm();
        game.Until(() => !game.Shows(Window + "BtnOk"));
        // 1 and 2 are places in hero.Spells, not spell ids; place 0 is not used for a learnt
        // spell.
        int[] order = [NoSpell.Idle, NoSpell.Blow, 1, 2, NoSpell.Idle, NoSpell.Idle];
        Assert.Equal(order, LobbyGame.State.GodhoodAccessor.GodhoodPrepareSpells);

        var hero = game.Hero;
        var own = game.Server.Do(() => Fighter.Of(hero).InOrder(hero, order)); // else the server might be saving her just now
        var other = Fighter.Of(GameConstUtils.id_sect_race_default_hero);
        // Enough health that neither side falls within the eight rounds read below.
        own.Hero.Hp = other.Hero.Hp = 10_000_000;
        var match = new Match(1, BattleType.My_Auto_Fight, PVESceneType.RankWithPlayer, own, other);
        // Rounds seven and eight begin the list of six again, hence idle and blow at the end.
        Assert.Equal([Idle, Blow, learnt[0], learnt[1], Idle, Idle, Idle, Blow], Turns(match).Take(8));
    }

    [Fact]
    public void A_spell_that_an_earlier_version_kept_in_place_0_leaves_it_and_stays_worn()
    {
        var player = JsonSerializer.Deserialize<Player>(
            """{"Spells":[{"Id":70},{"Id":90}],"SpellSlots":[0,-1,1,-1,-1,-1]}""",
            new JsonSerializerOptions { IncludeFields = true }
        )!;
        // Spell 70 moves from place 0 to the end, so slot 0 now points to 2. Spell 90 keeps place
        // 1, and its slot stays as it was.
        Assert.Equal([0, 90, 70], player.Spells.Select(s => s.Id));
        Assert.Equal([2, -1, 1, -1, -1, -1], player.SpellSlots);
    }

    /// <summary>The challenger's spell in each round.</summary>
    static IEnumerable<int> Turns(Match match)
    {
        // The match is fought lazily, one call of Fight at a time, so Take(8) ends the loop early.
        // ItemValue[0] is 0 for the challenger's own actions, and ItemValue[2] holds the spell of
        // an attack.
        while (!match.IsOver)
            foreach (var action in match.Fight().ActionList.Select(a => a.Data))
                if (action.LoggerType == (int)PVELoggerType.DoIdle && (int)action.ItemValue[0] == 0)
                    yield return Idle;
                else if (action.LoggerType == (int)PVELoggerType.DoAttackSpell && (int)action.ItemValue[0] == 0)
                    yield return (int)action.ItemValue[2];
    }
}
