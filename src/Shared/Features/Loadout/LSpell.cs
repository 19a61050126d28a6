namespace Shared;

/// <summary>
/// Arithmetic on spell ids. The ten ids from a multiple of ten on are the states of one spell; a player holds one of them at a time.
/// </summary>
public static class LSpell
{
    public static ConfigHelper SpellFetcher => ConfigHelper.Instance;

    /// <summary>The name in the colour of its element, kept in the spell because lists ask for it at each refresh.</summary>
    public static string GetSpellColorName(Spell spell) =>
        spell.ColorName ??=
            $"<color=#{LobbyDialogue.LobbyDialogueFetcher.GetLobbyDialogStrNoCopy(spell.DmgType.GetDesc())}>{spell.Name}</color>";

    public static int GetSpellBaseIdx(int idx) => idx / 10 * 10;

    /// <summary>Which state of its spell the id is, from 0.</summary>
    public static int GetSpellState(int idx) => idx % 10;

    /// <summary>The level that the player sees: ten for each state.</summary>
    public static int GetSpellLevelOffset(int idx, int curLevel) => curLevel + GetSpellState(idx) * 10 + 1;

    /// <summary>The level by which costs are found, on one scale with player levels.</summary>
    public static int GetSpellLevel(int idx, int curLevel) => Table<Spell>.Get(idx) is { } row ? curLevel + row.Level : 0;

    public static string GetSpellName(int idx) => Table<Spell>.Get(idx)?.Name ?? "";

    public static int GetSpellDescType(int idx) => Table<Spell>.Get(idx)?.DescType ?? 0;

    public static int GetSpellMaxState(int idx) => States(idx).Count();

    /// <summary>Not every one of the ten ids has a row, and none is missed.</summary>
    static IEnumerable<Spell> States(int idx) =>
        from id in Enumerable.Range(GetSpellBaseIdx(idx), 10)
        let row = Table<Spell>.Rows.GetValueOrDefault(id)
        where row != null
        select row;

    /// <summary>The book spells that the states of a spell grant, by state.</summary>
    public static OrderedDictionary<int, BookSpell> GetBookSpell(Spell spell)
    {
        var books = new OrderedDictionary<int, BookSpell>();
        foreach (var state in States(spell.Idx))
            if (state.MyBookSpell != 0 && Table<BookSpell>.Get(state.MyBookSpell) is { } book)
                books.Add(state.Idx, book);
        return books;
    }

    /// <summary>A state's book spell is unlocked when the state has been passed or has reached its last level.</summary>
    static IEnumerable<int> Unlocked(Spell spell)
    {
        var passed = GetSpellState(spell.Idx) + (spell.CurLevel >= spell.LevelMax ? 1 : 0);
        return from state in States(spell.Idx) where GetSpellState(state.Idx) < passed && state.MyBookSpell > 0 select state.MyBookSpell;
    }

    /// <summary>Counts each book spell that the spell has unlocked once more.</summary>
    public static void GetBookSpellUnlock(Spell spell, Dictionary<int, int> counts)
    {
        foreach (var book in Unlocked(spell))
            counts[book] = counts.GetValueOrDefault(book) + 1;
    }

    /// <summary>What the unlocked book spells of these spells add. A book that two spells grant counts twice.</summary>
    public static Dictionary<PromType, int> GetBookSpellProm(IEnumerable<Spell?> spells) =>
        GetBookSpellProm(spells.OfType<Spell>().SelectMany(Unlocked), []);

    /// <summary>Adds what these book spells give, and returns the same map.</summary>
    public static Dictionary<PromType, int> GetBookSpellProm(IEnumerable<int> books, Dictionary<PromType, int> bonus)
    {
        foreach (var id in books)
            if (Table<BookSpell>.Get(id) is { } book)
                bonus.Add(book.BaseAttType, book.BaseAttVal);
        return bonus;
    }

    public static int GetBookSpellLuk(Spell spell) => GetBookSpellLuk([spell]);

    public static int GetBookSpellLuk(IEnumerable<Spell?> spells) => GetBookSpellProm(spells).GetValueOrDefault(PromType.Luk);
}
