/*
 * Shows the held spells one kind at a time and lets the player study them. OpenWindow binds the
 * buttons and opens the first tab; OpenChildTab then fills the list through the base page, and
 * FreshSpellInfo shows a chosen spell in one of two panels, depending on whether it is of the Prom
 * kind. The badges of tabs and rows are kept by mDots, which is told when a tab is opened and when
 * a spell is shown.
 */
using Engine;

namespace Client;

/// <summary>The book of held spells, by kind: reads and raises them.</summary>
public sealed class Window_AssemSpell : SpellPage
{
    /// <summary>As the kinds of spells are numbered.</summary>
    public enum ChildTab
    {
        /// <summary>
        /// Matches no tab button. OpenWindow sets it so that the first OpenChildTab does not return
        /// early as "already open".
        /// </summary>
        Null = -1,
        None = 1,
        /// <summary>
        /// The tabs start here at 2 and run to Prom at 5. Subtracting Atk gives the position of the
        /// button, so Mental is 4 - 2 = 2, the third one.
        /// </summary>
        Atk,
        Def,
        Mental,
        Prom,
        Max,
    }

    public sealed class ViewObj(UIViewBase view) : PageObj(view)
    {
        public TextButton BtnAtk;
        public TextButton BtnDef;
        public TextButton BtnPassive;
        public TextButton BtnProm;
        public Button BtnQA;
        public Text TextNull;
        public PromSpellViewObj PanelPromSpell;
    }

    public sealed class PromSpellViewObj : SmallViewObj
    {
        public Text TextName;
        public Text TextLevel;
        public Text TextCostPotential;
        public Text TextCostGold;
        public Text TextLevelDemand;
        public Text TextUnlockLv0;
        public Text TextUnlockLv1;
        public Text TextUnlockLv2;
        public Text TextUnlockLv3;
        public Text TextUnlockLv4;
        public Text TextUnlockLv5;
        public Text TextUnlockLv6;
        public Text TextUnlockLv7;
        public Text TextUnlockLv8;
        public Text TextUnlockLv9;
        public Image IconSpell;
        public TextButton BtnFastLearn;
        internal Text[] Books =>
            [
                TextUnlockLv0,
                TextUnlockLv1,
                TextUnlockLv2,
                TextUnlockLv3,
                TextUnlockLv4,
                TextUnlockLv5,
                TextUnlockLv6,
                TextUnlockLv7,
                TextUnlockLv8,
                TextUnlockLv9,
            ];
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    ChildTab mCurTab;
    /// <summary>
    /// The last argument is the number of the first tab, the same offset that OpenChildTab
    /// subtracts.
    /// </summary>
    readonly NewsDots mDots = new(OnceBadgeType.NewSpell, GuidePointUI.Inventory_SpellTab_SpellType, (int)ChildTab.Atk);

    protected override PageObj Spells => mViewObj;

    public void OpenWindow()
    {
        OpenPage();
        // The rows are filled only later by OpenChildTab; FillRow gives each its own dot at that
        // time.
        FreshBadge();
        foreach (var (i, button) in Tabs.Index())
            button.SetOnAduioClick(() => OpenChildTab(ChildTab.Atk + i));
        mViewObj.BtnChange.SetOnAduioClick(() =>
            Root.Open<WindowBig_RoleInfo>(CloseUIEvent.CloseAll)?.OpenWindow(WindowBig_RoleInfo.ChildTab.Assem, false)
        );
        mViewObj.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_spell"));
        // The window may be opened again with the Atk tab still remembered from last time. Without
        // this reset the list would then not be read again.
        mCurTab = ChildTab.Null;
        OpenChildTab(ChildTab.Atk);
    }

    /// <summary>
    /// The order must follow ChildTab from Atk to Prom, because positions here are turned into tabs
    /// and back by adding or subtracting Atk. BtnPassive stands for Mental.
    /// </summary>
    List<TextButton> Tabs => [mViewObj.BtnAtk, mViewObj.BtnDef, mViewObj.BtnPassive, mViewObj.BtnProm];

    void OpenChildTab(ChildTab toTab)
    {
        if (mCurTab == toTab)
            return;
        mDots.Opened(toTab - ChildTab.Atk, FreshBadge);
        mCurTab = toTab;
        TAppUtility.Instance.SelectTabBtn(Tabs, toTab - ChildTab.Atk);
        FreshSpellItem();
    }

    void FreshSpellItem()
    {
        var v = mViewObj;
        // Hidden before the list is filled, so that a kind with no spells does not keep the panel
        // of the tab before. FreshSpellInfo turns it on again for a Prom spell.
        v.PanelPromSpell.View.Object.SetActive(false);
        // The cast works only while ChildTab and SpellTypeEnum give the same number to the same
        // kind.
        var any = FreshList(Held((Spell.SpellTypeEnum)mCurTab));
        v.TextNull.Object.SetActive(!any);
        v.TextNull.Value = LobbyDialogue.GetDescStr(
            mCurTab switch
            {
                ChildTab.Atk => "desc_getway_atkspell",
                ChildTab.Def => "desc_getway_defspell",
                ChildTab.Mental => "desc_getway_mentalspell",
                _ => "desc_getway_promspell",
            }
        );
    }

    protected override void FreshSpellInfo(Spell spell)
    {
        mDots.Seen(spell.Idx, Rows);
        var isProm = spell.Type == Spell.SpellTypeEnum.Prom;
        // The two panels take turns: a Prom spell hides RightBg, and any other spell hides this
        // one and is left to the base page.
        mViewObj.PanelPromSpell.View.Object.SetActive(isProm);
        mViewObj.RightBg.SetActive(!isProm);
        if (isProm)
            InitPromSpell(spell);
        else
            base.FreshSpellInfo(spell);
    }

    /// <summary>A spell that is never worn: it rises ten levels at a time for its lasting bonuses.</summary>
    void InitPromSpell(Spell spell)
    {
        var v = mViewObj.PanelPromSpell;
        // May be null, in which case the two cost lines below end after their label. The costs are
        // asked for LevelsInState levels together, not for a single one.
        var cost = CostOf(spell);
        v.IconSpell.ShowGoods(spell.Icon);
        v.TextName.Value = LSpell.GetSpellColorName(spell);
        v.TextLevel.Value = IsPerfect(spell) ? "大圆满" : $"{spell.GetOffsetLevel()}级";
        v.TextCostGold.Value = $"灵石: {cost?.GetSpellDevelopCost(WealthType.Gold, LevelsInState)}";
        v.TextCostPotential.Value = $"潜能: {cost?.GetSpellDevelopCost(WealthType.Potentail, LevelsInState)}";
        v.TextLevelDemand.Value = IsPerfect(spell) ? "已达到最大等级" : NextStateDemand(spell);
        SetStudy(v.BtnFastLearn, spell, true);
        FreshBooks(spell, v.Books);
    }

    protected override void Studied(Spell spell) => AudioMgr.Instance?.PlayeAudio(AudioName.Audio_LevelUp);

    // ---- badges

    protected override void FillRow(GoodsRow row, Spell spell)
    {
        base.FillRow(row, spell);
        mDots.Show(row, spell.Idx);
    }

    public override void FreshBadge()
    {
        base.FreshBadge();
        mDots.Fresh(Tabs, Rows);
    }
}
