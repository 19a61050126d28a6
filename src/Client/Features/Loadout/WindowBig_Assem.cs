using Engine;

namespace Client;

/// <summary>The player's outfit: bag, spells, treasures and pets.</summary>
public sealed class WindowBig_Assem : HubWindow<WindowBig_Assem.ChildTab>
{
    public enum ChildTab
    {
        None = -1,
        Bag,
        Spell,
        Equip,
        Pet,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button ButtonExit;
        public TextButton ButtonItem;
        public TextButton ButtonSpell;
        public TextButton ButtonEquip;
        public TextButton ButtonPet;
    }

    ViewObj? mViewObj;
    bool mIsInMap;

    public void OpenWindow(ChildTab childTab, bool isInMap)
    {
        var v = mViewObj ??= new(mViewBase);
        OpenWin();
        v.ButtonExit.SetOnAduioClick(CloseWindow);
        mIsInMap = isInMap;
        v.ButtonItem.TextBtn!.Value = isInMap ? "任务道具" : "杂物";
        OpenTabs(childTab);
        FreshBadge();
    }

    protected override TextButton[] Tabs => [mViewObj!.ButtonItem, mViewObj.ButtonSpell, mViewObj.ButtonEquip, mViewObj.ButtonPet];

    protected override bool ShowTab(ChildTab tab)
    {
        switch (tab)
        {
            case ChildTab.Bag:
                return OpenTab<Window_ItemInventory>(win => win.OpenWindow(mIsInMap));
            case ChildTab.Spell:
                return OpenTab<Window_AssemSpell>(win =>
                {
                    Seen(GuidePointUI.Inventory_SpellTab);
                    win.OpenWindow();
                });
            case ChildTab.Equip:
                return OpenTab<Window_AssemEquip>(win => win.OpenWindow());
            case ChildTab.Pet:
                return OpenTab<Window_AssemPet>(win =>
                {
                    Seen(GuidePointUI.Inventory_PetTab);
                    win.OpenWindow();
                });
            default:
                return false;
        }
    }

    /// <summary>The badge has led here.</summary>
    void Seen(GuidePointUI news) => GuideMgr.Instance.SetUIStatus(news, BadgeStatus.Normal, FreshBadge);

    public override void FreshBadge()
    {
        base.FreshBadge();
        if (mViewObj == null)
            return;
        Mark(mViewObj.ButtonSpell, GuidePointUI.Inventory_SpellTab);
        Mark(mViewObj.ButtonPet, GuidePointUI.Inventory_PetTab);
    }

    static void Mark(TextButton tab, GuidePointUI point) =>
        BadgeTips.Show(tab.Node, GuideMgr.Instance.GetUIStatus(point) == BadgeStatus.ShowBadge);
}
