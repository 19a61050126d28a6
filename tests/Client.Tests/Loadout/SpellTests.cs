/*
 * Follows spells from the lesson to the slot, through the windows and against a running server,
 * and reads saved outfits back from the preferences. A spell's id stands for its state as well:
 * ten levels fill a state, and the eleventh turns First into First + 1, while the lookup by base
 * id still finds it. Slots hold a position in the player's spells, or -1 when empty. Most results
 * are awaited, since a press takes effect after the server's answer.
 */
namespace Client.Tests;

public sealed class SpellTests
{
    const string Book = "Window_AssemSpell ";
    const string Choice = "Window_AssemSpellMini ";
    static GamePlayer Player => LobbyGame.State.PlayerData;

    /// <summary>The first spell of the open lesson, whose first state is full after ten levels.</summary>
    static int First => Table<SpellObtain>.Rows.Values.First(lesson => lesson.Sect == 0).Spell[0];

    [Fact]
    public void A_spell_is_learned_studied_and_worn()
    {
        using var game = new LobbyGame(hero => hero.Level = 20);
        game.Give("gold 100000");
        game.Give("potential 100000");
        var lesson = Table<SpellObtain>.Rows.Values.First(l => l.Sect == 0);
        UIRootMgr.Instance!.Open<Window_ObtainSpell>(CloseUIEvent.CloseAll)!.OpenWindow(lesson.Idx);
        game.Tap("Window_ObtainSpell ObtainBtn");
        // The lookup returns the id of the state reached so far, so right after the lesson it
        // equals the base id itself.
        game.Until(() => LobbyGame.State.GetSpellByBaseIdx(First) == First);
        // Windows are closed after the loading has ended, so that the answer does not arrive in
        // the middle of it.
        game.Until(() => !UIRootMgr.Instance!.IsLoading);
        UIRootMgr.Instance!.CloseAllOpenWin();

        game.Tap("LobbyUI BtnAssem");
        game.Until(() => game.Shows("WindowBig_Assem ButtonSpell"));
        Assert.True(game.Shows("WindowBig_Assem ButtonSpell Part_Badge"));
        game.Tap("WindowBig_Assem ButtonSpell");
        Assert.False(game.Shows("WindowBig_Assem ButtonSpell Part_Badge"));
        game.Tap(Book + "BtnLearn");
        game.Until(() => game.Read(Book + "TextLevel") == "2级");
        Assert.StartsWith("+", game.Read(Book + "TextAdditionA"));
        game.Tap(Book + "BtnFastLearn"); // up to the last level of the state, and no further
        game.Until(() => game.Read(Book + "TextLevel") == "10级");
        Assert.StartsWith("升级条件", game.Read(Book + "TextLevelDemand"));
        game.Tap(Book + "BtnLearn");
        game.Until(() => game.Read(Book + "TextLevel") == "11级");
        // Level 11 is the first of the second state, and the id has risen by one with it.
        Assert.Equal(First + 1, LobbyGame.State.GetSpellByBaseIdx(First));

        game.Tap(Book + "BtnChange");
        game.Tap("Window_AssemInfo RootSpellItem Btn");
        game.Tap(Choice + "BtnChange");
        game.Until(() => game.Shows("Window_AssemInfo TextName"));
        // The slot names a position in the player's spells, not the id First.
        Assert.Equal(1, Player.SpellList[0]);

        // and taken out again: the slot waits for another
        game.Tap("Window_AssemInfo RootSpellItem Btn");
        Assert.Equal("卸下", game.Read(Choice + "BtnChange Text"));
        game.Tap(Choice + "BtnChange");
        game.Until(() => Player.SpellList[0] == -1 && game.Read(Choice + "BtnChange Text") == "装备");
    }

    [Fact]
    public void Whoever_goes_from_a_lesson_in_heaven_to_the_outfit_has_left_the_street()
    {
        var street = Table<MapData>.Rows.Values.First(map => map.Type == MapData.MapType.FairyMainMap);
        // The hero gets exactly the level at which the street opens, so that entering it is
        // allowed.
        using var game = new LobbyGame(hero => hero.Level = street.OpenLevel);
        UIRootMgr.Instance!.Open<Window_DungeonMap>(CloseUIEvent.CloseAll)!.OpenWindow(street.Idx);
        game.Until(() => Player.InDungeonMapIdx == street.Idx && !UIRootMgr.Instance.Window_LoadBar.Object.Active);
        UIRootMgr.Instance.Open<Window_ObtainSpell>()!.OpenWindow(Table<SpellObtain>.Rows.Keys.First());
        game.Tap("Window_ObtainSpell BtnAssem");
        game.Until(() => Player.InDungeonMapIdx == 0 && !UIRootMgr.Instance.IsLoading);
        Assert.Equal(0, game.Server.Do(() => game.Hero.InMap)); // or the next login would lead back there
    }

    [Fact]
    public void Each_quick_press_is_a_lesson_but_none_begins_the_next_state()
    {
        using var game = new LobbyGame(hero => hero.AddSpell(First));
        game.Give("gold 100000");
        game.Give("potential 100000");
        game.Tap("LobbyUI BtnAssem");
        game.Tap("WindowBig_Assem ButtonSpell");
        // Taps the controls one after the other without waiting for an answer in between, then
        // waits once for the loading to end and returns the level shown.
        string Quickly(params string[] controls)
        {
            foreach (var control in controls)
            {
                var at = game.Host.Find(control).Node.WorldPosition;
                game.Host.TapAt(new(at.X, at.Y));
            }
            game.Until(() => !UIRootMgr.Instance!.IsLoading);
            return game.Read(Book + "TextLevel");
        }
        const string learn = Book + "BtnLearn";
        // A spell starts at level 1, so three presses make 4 if none is lost.
        Assert.Equal("4级", Quickly(learn, learn, learn));
        // From 4, two presses would make 6, but the way out follows at once and just one of them
        // still counts.
        Assert.Equal("5级", Quickly(learn, learn, "WindowBig_Assem ButtonExit")); // who wants to leave is not kept
        // Nine presses from 5 would reach 14; the state is full at 10 and the rest must have no
        // effect.
        Assert.Equal("10级", Quickly([.. Enumerable.Repeat(learn, 9)]));
    }

    [Fact]
    public void A_new_spell_keeps_its_dot_until_it_is_looked_at()
    {
        const string Dot = Book + "ItemRoot Part_Badge";
        using var game = new LobbyGame(hero =>
        {
            hero.AddSpell(First);
            // Ids of one spell's states follow each other, so a step of ten reaches a different
            // spell and not a later state of the first.
            hero.AddSpell(First + 10); // the next line of attacks
        });
        GuideMgr.Instance.AddOnceBadge(OnceBadgeType.NewSpell, First + 10);
        game.Tap("LobbyUI BtnAssem");
        game.Tap("WindowBig_Assem ButtonSpell");
        Assert.True(game.Shows(Dot)); // the page of the one above it is open
        // Refreshing recomputes the badges of the open windows; it must not count as having looked
        // at the spell.
        UIRootMgr.Instance!.FreshBadgeInOpenWindow(); // as after a broken line
        Assert.True(game.Shows(Dot));
        // Counting starts at zero, so this is the second row, whose page puts the dot out.
        game.Tap(Book + "ItemRoot BgBtn#1");
        Assert.False(game.Shows(Dot));
    }

    [Fact]
    public void An_outfit_is_kept_under_a_name_and_taken_up_again()
    {
        using var game = new LobbyGame(hero =>
        {
            hero.Level = 20;
            hero.AddSpell(First);
            hero.SpellSlots[0] = 1;
        });
        UIRootMgr.Instance!.Open<WindowBig_RoleInfo>()!.OpenWindow(WindowBig_RoleInfo.ChildTab.Assem, false);
        // Opening the window has stored the worn spells as the first scheme; without that,
        // switching away would lose them.
        Assert.Equal([1, -1, -1, -1, -1, -1], AssemScheme.GetScheme(game.Uid, 0, AssemScheme.SubType.Spell)); // as it was on the first visit
        game.Tap("Window_AssemInfo BtnCurScheme");
        game.Tap("Panel RootScheme Part_ItemScheme#1 BtnSwitch"); // nothing has been kept there
        // A scheme without content empties the slots instead of leaving the former spells in them.
        game.Until(() => Player.SpellList[0] == -1);
        game.Until(() => game.Read("Window_AssemInfo BtnCurScheme Text") == "方案二");

        game.Tap("Window_AssemInfo BtnCurScheme");
        game.Tap("Panel RootScheme Part_ItemScheme#0 BtnChangeName");
        game.Host.Type("五个字的名");
        game.Host.Key("Return");
        // Five characters are one too many: the name is refused, and the scheme still bears its
        // default name when it is taken up below.
        Assert.Equal("命名范围1-4个字", LobbyGame.Box);
        game.Confirm();
        game.Tap("Panel RootScheme Part_ItemScheme#0 BtnSwitch");
        game.Until(() => Player.SpellList[0] == 1 && game.Read("Window_AssemInfo BtnCurScheme Text") == "方案一");
    }

    /// <summary>
    /// A pet outfit has three slots. A part that is no number becomes -1 without moving its
    /// neighbours, so 5|x|7 gives 5, -1, 7, and parts after the third are dropped.
    /// </summary>
    [Theory, InlineData("5|x|7", new[] { 5, -1, 7 }), InlineData("", new[] { -1, -1, -1 }), InlineData("1|2|3|4|5", new[] { 1, 2, 3 })]
    public void A_damaged_outfit_has_empty_slots(string kept, int[] expected)
    {
        using var bench = new TestBench();
        // The key takes the kind before the number of the scheme, whereas GetScheme takes the
        // number first.
        Engine.Prefs.Set(AssemScheme.GetAssemKeyStr(7, AssemScheme.SubType.Pet, 1), kept);
        Assert.Equal(expected, AssemScheme.GetScheme(7, 1, AssemScheme.SubType.Pet));
    }
}
