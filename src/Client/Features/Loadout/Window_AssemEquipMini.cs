using Engine;

namespace Client;

/// <summary>Puts a treasure into one slot of the outfit, or takes it off.</summary>
public sealed class Window_AssemEquipMini : TreasurePage
{
    public sealed class ViewObj(UIViewBase view) : TreasureObj(view)
    {
        public Button BtnMask;
        public GoodsRow CurEquipEquip;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    int mCurTab;

    protected override TreasureObj Treasures => mViewObj;

    public void OpenWindowMini(int posType)
    {
        mCurTab = posType;
        OpenWin();
        BindSlot(mViewObj.CurEquipEquip, mViewObj.BtnMask);
        FreshEquipItem();
    }

    void FreshEquipItem() =>
        FreshSlot(
            Held.Where(held => (int)held.Equip.EquipPos == mCurTab).OrderByDescending(held => (held.Equip.Quality, held.Equip.Level)),
            Player.EquipList[mCurTab]
        );

    protected override void FillRow(GoodsRow row, Equip equip) =>
        row.Show(equip.GetNameWithQuality(), equip.Icon, equip.Quality, equip.IsEquip ? WornMark : null);

    protected override void FreshActions(Equip equip)
    {
        var button = mViewObj.BtnChange;
        button.Enable(equip.IsEquip || Player.Level >= equip.Level);
        button.TextBtn!.Value = equip.IsEquip ? "卸  下" : "装  备";
        button.SetOnAduioClick(() =>
            Ask<S2C_EquipEquip>(MessageBridge.Instance.C2S_EquipEquip(mCurTab, equip.IsEquip ? -1 : mInventoryPos), reply =>
                Changed(Player.EquipList[reply.EquipPos], FreshEquipItem)
            )
        );
    }
}
