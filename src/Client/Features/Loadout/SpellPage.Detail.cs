using Engine;

namespace Client;

// the selected spell
partial class SpellPage
{
    protected static string Red(string text) => $"<color=#FF0000FF>{text}</color>";

    static string LevelName(int level) => HeroLevelUp.GetStateName(level);

    protected static SpellLevelUp? CostOf(Spell spell) => Table<SpellLevelUp>.Get(LSpell.GetSpellLevel(spell.Idx, spell.CurLevel));

    protected override void FreshDetail()
    {
        if (State.GetSpellByPosInInventory(mInventoryPos) is { } spell)
            FreshSpellInfo(spell);
    }

    protected virtual void FreshSpellInfo(Spell spell)
    {
        var p = Spells;
        p.IconSpell.ShowGoods(spell.Icon);
        p.TextName.Value = LSpell.GetSpellColorName(spell);
        p.TextLevel.Value = IsPerfect(spell) ? "大圆满" : $"{spell.GetOffsetLevel()}级";
        p.TextDesc.Value = $"　　{spell.SpellDesc1}此功法可修行到{LevelName(TopLevel(spell))}。";
        p.TextEffect.Value = spell.Desc;
        ShowAttributes(i => Attribute(spell, i));
        FreshCost(spell);
        FreshBooks(spell, p.Books);
        p.TextLevelDemand.Value = Player.Level < spell.Level ? Red($"装备条件: {LevelName(spell.Level)}") : NextStateDemand(spell);
    }

    void FreshCost(Spell spell)
    {
        var cost = CostOf(spell);
        Spells.TextCostGold.Value = $"灵石: {cost?.CostGold}";
        Spells.TextCostPotential.Value = $"潜能: {cost?.CostPotential}";
        SetStudy(Spells.BtnLearn, spell, fast: false);
        SetStudy(Spells.BtnFastLearn, spell, fast: true);
    }

    protected void SetStudy(TextButton button, Spell spell, bool fast)
    {
        button.Enable(!IsPerfect(spell));
        button.SetOnAduioClick(() => BtnEvt_BtnLearnClick(fast));
    }

    /// <summary>What the next state asks for, once this one is full.</summary>
    protected static string NextStateDemand(Spell spell)
    {
        if (!IsStateFull(spell) || spell.NextState < 1)
            return "";
        var demand = $"升级条件: {LevelName(spell.NextState)}";
        return Player.Level < spell.NextState ? Red(demand) : demand;
    }

    /// <summary>The player level that the last level of the spell's last state takes.</summary>
    internal static int TopLevel(Spell spell)
    {
        var statesAhead = LSpell.GetSpellMaxState(spell.Idx) - 1 - LSpell.GetSpellState(spell.Idx);
        return spell.Level + statesAhead * (spell.LevelMax + 1) + spell.LevelMax;
    }

    internal static string Attribute(Spell spell, int i) =>
        i < spell.BaseAttType.Length ? $"{TUtility.TryGetAttrTypeStr(spell.BaseAttType[i])}: {TUtility.TryGetAttrVal(spell, i)}" : "";

    /// <summary>The lasting bonuses of the spell's states, unlocked ones in black.</summary>
    protected static void FreshBooks(Spell spell, Text[] lines)
    {
        var books = BookLines(spell);
        for (var i = 0; i < lines.Length; i++)
        {
            var (state, text) = books.ElementAtOrDefault(i);
            var isUnlocked = state < spell.Idx || state == spell.Idx && IsStateFull(spell);
            lines[i].Value = text ?? "";
            lines[i].Color = isUnlocked ? Color.Black : Color.Red;
        }
    }

    internal static List<(int State, string Text)> BookLines(Spell spell)
    {
        var last = LSpell.GetSpellMaxState(spell.Idx);
        return [.. from book in LSpell.GetBookSpell(spell) select (book.Key, Line(book.Key, book.Value))];

        string Line(int state, BookSpell book)
        {
            if (book.BaseAttType is not [var type, ..])
            {
                TDebug.LogErrorFormat("{0}功法属性为空", book.Idx);
                return "";
            }
            var when = LSpell.GetSpellState(state) + 1 == last ? "圆满" : $"{LSpell.GetSpellLevelOffset(state, LevelsInState - 1)}级";
            return $"{when}: {TUtility.TryGetAttrTypeStr(type)}{TUtility.TryGetValOfAttr(type, book.BaseAttVal[0])}";
        }
    }
}
