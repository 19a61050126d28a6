using Engine;

namespace Client;

/// <summary>The player's pets, by kind.</summary>
public sealed class Window_AssemPet : PetPage
{
    public enum ChildTab
    {
        None = -1,
        Animal,
        Puppet,
        Ghost,
        Max,
    }

    public sealed class ViewObj(UIViewBase view) : PetObj(view)
    {
        public TextButton BtnPet0;
        public TextButton BtnPet1;
        public TextButton BtnPet2;
        public Text TextWearNum;
        public Text TextNull;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    ChildTab mCurTab;
    readonly NewsDots mDots = new(OnceBadgeType.NewPet, GuidePointUI.Inventory_PetTab_PetType, 0);

    protected override PetObj Pets => mViewObj;

    public void OpenWindow()
    {
        OpenWin();
        FreshBadge();
        foreach (var (i, button) in Tabs.Index())
            button.SetOnAduioClick(() => OpenChildTab((ChildTab)i));
        mCurTab = ChildTab.None;
        OpenChildTab(ChildTab.Animal);
    }

    List<TextButton> Tabs => [mViewObj.BtnPet0, mViewObj.BtnPet1, mViewObj.BtnPet2];

    void OpenChildTab(ChildTab toTab)
    {
        if (mCurTab == toTab)
            return;
        var v = mViewObj;
        mDots.Opened((int)toTab, FreshBadge);
        mCurTab = toTab;
        TAppUtility.Instance.SelectTabBtn(Tabs, (int)toTab);
        v.BtnEquip.TextBtn!.Value = $"配置{toTab.GetDesc()}";
        var any = FreshList(
            Held((Pet.PetTypeEnum)toTab)
                .OrderByDescending(held => held.Pet.IsEquiped)
                .ThenByDescending(held => held.Pet.Level + held.Pet.CurLevel)
        );
        v.TextNull.Object.SetActive(!any);
        v.TextNull.Value = LobbyDialogue.GetDescStr(
            toTab switch
            {
                ChildTab.Animal => "desc_getway_animal",
                ChildTab.Puppet => "desc_getway_puppet",
                _ => "desc_getway_ghost",
            }
        );
        v.TextWearNum.Value = $"参战数量: {(Held((Pet.PetTypeEnum)toTab).Any(held => held.Pet.IsEquiped) ? 1 : 0)}/1";
    }

    protected override void FreshActions(Pet pet)
    {
        mDots.Seen(pet.Idx, Rows);
        mViewObj.BtnEquip.SetOnAduioClick(() =>
            Root.Open<WindowBig_RoleInfo>(CloseUIEvent.CloseAll)?.OpenWindow(WindowBig_RoleInfo.ChildTab.Assem, false)
        );
    }

    // ---- badges

    protected override void FillRow(GoodsRow row, Pet pet)
    {
        base.FillRow(row, pet);
        mDots.Show(row, pet.Idx);
    }

    public override void FreshBadge()
    {
        base.FreshBadge();
        mDots.Fresh(Tabs, Rows);
    }
}

public static class PetTabNames
{
    public static string GetDesc(this Window_AssemPet.ChildTab tab) =>
        tab switch
        {
            Window_AssemPet.ChildTab.Animal => "灵兽",
            Window_AssemPet.ChildTab.Puppet => "傀儡",
            Window_AssemPet.ChildTab.Ghost => "英魂",
            _ => "未知",
        };
}
