using Engine;

namespace Client;

/// <summary>Held spells, of which one is read and studied. Common to the spell book and the choice for a slot.</summary>
public abstract partial class SpellPage : GrowPage<Spell>
{
    public abstract class PageObj(UIViewBase view) : GrowObj(view)
    {
        public SceneObject PageOne;
        public SceneObject PageTwo;
        public Button BtnTurnLeft;
        public Button BtnTurnRight;
        public TextButton BtnLearn;
        public TextButton BtnFastLearn;
        public TextButton BtnChange;
        public Text TextName;
        public Text TextLevel;
        public Text TextDesc;
        public Text TextEffect;
        public Text TextLevelDemand;
        public Text TextCostGold;
        public Text TextCostPotential;
        public Text TextUnlockLvA;
        public Text TextUnlockLvB;
        public Text TextUnlockLvC;
        public Text TextUnlockLvD;
        public Image IconSpell;

        internal Text[] Books => [TextUnlockLvA, TextUnlockLvB, TextUnlockLvC, TextUnlockLvD];
    }

    protected abstract PageObj Spells { get; }
    protected sealed override GrowObj Grown => Spells;

    /// <summary>At the last level of its last state.</summary>
    protected static bool IsPerfect(Spell spell) => IsStateFull(spell) && spell.NextState < 1;

    protected static bool IsStateFull(Spell spell) => spell.CurLevel == spell.LevelMax;

    protected void OpenPage()
    {
        OpenWin();
        Spells.BtnTurnLeft.SetOnAduioClick(() => BtnEvt_TurnPage(false));
        Spells.BtnTurnRight.SetOnAduioClick(() => BtnEvt_TurnPage(true));
    }

    /// <summary>
    /// The held spells of a kind, worn ones first. Of those that share an effect the best stands for all that are not
    /// worn.
    /// </summary>
    protected static IEnumerable<(int Pos, Spell Spell)> Held(Spell.SpellTypeEnum type)
    {
        var held = State.GetSpellAllListCopy().FindAll(spell => spell.Type == type);
        var best = held.Where(spell => spell.SpecialEffect != "0")
            .GroupBy(spell => spell.SpecialEffect)
            .Select(same => same.MaxBy(spell => spell.Idx))
            .ToHashSet();
        return from spell in held
            where spell.IsEquip || spell.SpecialEffect == "0" || best.Contains(spell)
            orderby spell.IsEquip descending, spell.Level + spell.CurLevel descending
            select (State.GetSpellIndexOf(spell.Idx), spell);
    }

    protected override void FillRow(GoodsRow row, Spell spell) =>
        row.Show(LSpell.GetSpellColorName(spell), spell.Icon, mark: spell.IsEquip ? WornMark : null, isPerfect: IsPerfect(spell));

    protected override void BtnEvt_ItemClick(int inventoryPos)
    {
        base.BtnEvt_ItemClick(inventoryPos);
        BtnEvt_TurnPage(false);
    }

    void BtnEvt_TurnPage(bool right)
    {
        Spells.PageOne.SetActive(!right);
        Spells.BtnTurnRight.Object.SetActive(!right);
        Spells.PageTwo.SetActive(right);
        Spells.BtnTurnLeft.Object.SetActive(right);
        if (right)
            HideGains();
    }
}
