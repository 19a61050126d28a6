using Engine;

namespace Client;

/// <summary>Puts a spell into one slot of the outfit, or takes it out.</summary>
public sealed class Window_AssemSpellMini : SpellPage
{
    public sealed class ViewObj(UIViewBase view) : PageObj(view)
    {
        public Button BtnMask;
        public Text TextTitleChange;
        public UIViewBase CurEquipSpell;
    }

    ViewObj? mViewObj;
    /// <summary>The row of the spell that the slot holds, above the list.</summary>
    readonly ItemObj mCurEquipSpell = new();
    Spell.PosType mSpellPos;

    protected override PageObj Page => mViewObj!;

    /// <param name="spellId">what the slot holds, 0 for nothing</param>
    public void OpenWindowMini(int posType, int spellId)
    {
        if (mViewObj == null)
        {
            mViewObj = new(mViewBase);
            mCurEquipSpell.Init(mViewObj.CurEquipSpell);
        }
        mSpellPos = (Spell.PosType)posType;
        OpenPage();
        RegisterNetCodeHandler(NetCode_S.EquipSpell, S2C_EquipSpell);
        mViewObj.BtnMask.SetOnClick(Back);
        FreshSpellItem(spellId);
    }

    void Back() => CloseWindow(CloseActionType.OpenHide);

    void FreshSpellItem(int spellIdx)
    {
        var spells = Held(mSpellPos.SpellFrameType());
        var worn = spells.Find(spell => spell.Idx == spellIdx);
        if (worn != null) spells.Remove(worn);
        FreshList(spells);
        mCurEquipSpell.View.Object.SetActive(worn != null);
        if (worn != null)
        {
            mCurEquipSpell.InitItem(worn);
            mCurEquipSpell.BgBtn.SetOnClick(() => BtnEvt_SpellItemClick(mCurEquipSpell.InventoryPos));
        }
        if ((worn ?? spells.Find(spell => !spell.IsEquip) ?? spells.FirstOrDefault()) is { } first) BtnEvt_SpellItemClick(State.GetSpellIndexOf(first.Idx));
        else mViewObj!.RightBg.SetActive(false);
    }

    bool IsInSlot(int inventoryPos) => mCurEquipSpell.View.Object.OwnActive && mCurEquipSpell.InventoryPos == inventoryPos;

    protected override void BtnEvt_SpellItemClick(int inventoryPos)
    {
        mCurEquipSpell.BgBtn.On = !IsInSlot(inventoryPos);
        base.BtnEvt_SpellItemClick(inventoryPos);
    }

    /// <summary>A spell in another slot is changed there.</summary>
    protected override void FreshSpellInfo(int spellPosInInventory)
    {
        base.FreshSpellInfo(spellPosInInventory);
        if (State.GetSpellByPosInInventory(spellPosInInventory) is not { } spell) return;
        var v = mViewObj!;
        v.BtnChange.Object.SetActive(!spell.IsEquip || IsInSlot(spellPosInInventory));
        v.TextTitleChange.Value = spell.IsEquip ? "卸下" : "装备";
        v.BtnChange.SetOnAduioClick(() => { if (spell.IsEquip) Equip(-1); else BtnEvt_EquipSpell(spell); });
    }

    void BtnEvt_EquipSpell(Spell spell)
    {
        if (Player.Level < spell.Level) Root.MessageBox.ShowInfo_OnlyOk("玩家等级不足，无法装备该功法", Color.Black);
        else Equip(mInventoryPos);
    }

    void Equip(int inventoryPos)
    {
        Root.IsLoading = true;
        GameClient.Instance.SendMessage(MessageBridge.Instance.C2S_EquipSpell((int)mSpellPos, inventoryPos));
    }

    /// <summary>After a change the outfit comes back; an emptied slot waits for another spell.</summary>
    void S2C_EquipSpell(Wire reader)
    {
        Root.IsLoading = false;
        var slot = MessageBridge.Instance.S2C_EquipSpell(reader).EquipPos;
        if (Player.SpellList[slot] == -1) FreshSpellItem(0); else Back();
    }

    protected override void Studied(Spell spell) { if (IsInSlot(State.GetSpellIndexOf(spell.Idx))) mCurEquipSpell.InitItem(spell); }
}
