using Engine;

namespace Client;

/// <summary>A list of held spells beside the one that is read and studied. Common to the spell book and the choice for a slot.</summary>
public abstract partial class SpellPage : WindowBase
{
    public abstract class PageObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_SelectableItemBtnt, RightBg, PageOne, PageTwo;
        public SceneNode ItemRoot;
        public UIScroller Scroller;
        public Button BtnTurnLeft, BtnTurnRight;
        public TextButton BtnLearn, BtnFastLearn, BtnChange;
        public Text TextName, TextLevel, TextDesc, TextEffect, TextLevelDemand, TextCostGold, TextCostPotential;
        public Text TextAttributeA, TextAttributeB, TextAttributeC, TextAttributeD, TextAdditionA, TextAdditionB, TextAdditionC, TextAdditionD;
        public Text TextUnlockLvA, TextUnlockLvB, TextUnlockLvC, TextUnlockLvD;
        public Image IconSpell;
        public UIAnimationBaseCtrl AddAnimation;

        internal Text[] Attributes => [TextAttributeA, TextAttributeB, TextAttributeC, TextAttributeD];
        internal Text[] Additions => [TextAdditionA, TextAdditionB, TextAdditionC, TextAdditionD];
        internal Text[] Books => [TextUnlockLvA, TextUnlockLvB, TextUnlockLvC, TextUnlockLvD];
    }

    public sealed class ItemObj : ItemIndexObj
    {
        public Text NameText;
        public Button BgBtn;
        public Image IconItem;
        public SceneObject IconEquipMark, MaxLevel;
        internal int InventoryPos;

        public void InitItem(Spell spell)
        {
            View.Object.SetActive(true);
            InventoryPos = State.GetSpellIndexOf(spell.Idx);
            NameText.Value = LSpell.GetSpellColorName(spell);
            IconItem.ShowGoods(spell.Icon);
            IconEquipMark.SetActive(spell.IsEquip);
            MaxLevel.SetActive(IsPerfect(spell));
        }
    }

    protected static PlayerPrefsBridge State => PlayerPrefsBridge.Instance;
    protected static GamePlayer Player => State.PlayerData;
    protected static UIRootMgr Root => UIRootMgr.Instance!;

    protected abstract PageObj Page { get; }
    protected List<Spell> mCurTypeSpellList = [];
    /// <summary>Position of the selected spell.</summary>
    protected int mInventoryPos;

    /// <summary>At the last level of its last state.</summary>
    protected static bool IsPerfect(Spell spell) => IsStateFull(spell) && spell.NextState < 1;
    protected static bool IsStateFull(Spell spell) => spell.CurLevel == spell.LevelMax;

    protected void OpenPage()
    {
        OpenWin();
        Page.BtnTurnLeft.SetOnAduioClick(() => BtnEvt_TurnPage(false));
        Page.BtnTurnRight.SetOnAduioClick(() => BtnEvt_TurnPage(true));
        RegisterNetCodeHandler(NetCode_S.StudySpell, S2C_StudySpell);
    }

    // ---- the list

    /// <summary>The held spells of a kind, worn ones first. Of those that share an effect the best stands for all that are not worn.</summary>
    protected static List<Spell> Held(Spell.SpellTypeEnum type)
    {
        var held = State.GetSpellAllListCopy().FindAll(spell => spell.Type == type);
        var best = held.Where(spell => spell.SpecialEffect != "0").GroupBy(spell => spell.SpecialEffect).Select(same => same.MaxBy(spell => spell.Idx)).ToHashSet();
        return [.. held.Where(spell => spell.IsEquip || spell.SpecialEffect == "0" || best.Contains(spell))
            .OrderByDescending(spell => (spell.IsEquip ? 20000 : 10000) + spell.Level + spell.CurLevel)];
    }

    protected void FreshList(List<Spell> spells)
    {
        mCurTypeSpellList = spells;
        Page.Scroller.Init(FreshScrollItem, spells.Count);
        Page.Scroller.ResetPostion();
    }

    void FreshScrollItem(int index)
    {
        if (mCurTypeSpellList.ElementAtOrDefault(index) is not { } spell) { TDebug.LogErrorFormat("Spell不存在；index:{0}", index); return; }
        var row = Page.Scroller.TakeRow<ItemObj>(Page.ItemRoot, Page.Part_SelectableItemBtnt, index);
        row.InitItem(spell);
        row.BgBtn.On = row.InventoryPos != mInventoryPos;
        row.BgBtn.SetOnClick(() => BtnEvt_SpellItemClick(row.InventoryPos));
        RowFilled(row, spell);
    }

    protected virtual void RowFilled(ItemObj row, Spell spell) { }
    protected IEnumerable<ItemObj> Rows => Page.Scroller.Items.OfType<ItemObj>();

    protected virtual void BtnEvt_SpellItemClick(int inventoryPos)
    {
        mInventoryPos = inventoryPos;
        foreach (var row in Rows) row.BgBtn.On = row.InventoryPos != inventoryPos;
        HideGains();
        FreshSpellInfo(inventoryPos);
        BtnEvt_TurnPage(false);
    }

    void HideGains()
    {
        Page.AddAnimation.StopAnimation();
        Page.AddAnimation.Object.Get<Group>()!.Opacity = 0;
    }

    void BtnEvt_TurnPage(bool right)
    {
        Page.PageOne.SetActive(!right);
        Page.BtnTurnRight.Object.SetActive(!right);
        Page.PageTwo.SetActive(right);
        Page.BtnTurnLeft.Object.SetActive(right);
        if (right) HideGains();
    }
}
