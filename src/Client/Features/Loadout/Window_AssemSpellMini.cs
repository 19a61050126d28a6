/*
 * Chooses the spell for one slot of the outfit. OpenWindowMini remembers the slot and lists the
 * held spells of the kind that fits it; choosing one sets up the change button, and the server's
 * reply refreshes the page through Changed.
 */
using Engine;

namespace Client;

/// <summary>Puts a spell into one slot of the outfit, or takes it out.</summary>
public sealed class Window_AssemSpellMini : SpellPage
{
    public sealed class ViewObj(UIViewBase view) : PageObj(view)
    {
        public Button BtnMask;
        public GoodsRow CurEquipSpell;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    Spell.PosType mSpellPos;

    protected override PageObj Spells => mViewObj;

    /// <param name="spellId">what the slot holds, 0 for nothing</param>
    public void OpenWindowMini(int posType, int spellId)
    {
        mSpellPos = (Spell.PosType)posType;
        OpenPage();
        BindSlot(mViewObj.CurEquipSpell, mViewObj.BtnMask);
        FreshSpellItem(spellId);
    }

    void FreshSpellItem(int spellIdx)
    {
        var held = Held(mSpellPos.SpellFrameType()).ToList();
        FreshSlot(held, State.GetSpellIndexOf(spellIdx));
        // An empty slot preselects the first spell that is not worn. If all are worn, Find returns
        // a default value, which the test for a Spell filters out.
        if (!IsInSlot && held.Find(h => !h.Spell.IsEquip) is { Spell: not null } first)
            BtnEvt_ItemClick(first.Pos);
    }

    /// <summary>A spell in another slot is changed there.</summary>
    protected override void FreshSpellInfo(Spell spell)
    {
        base.FreshSpellInfo(spell);
        var button = mViewObj.BtnChange;
        // A spell not worn can be put on, and one worn in this slot can be taken out. For one worn
        // in another slot the button is hidden.
        button.Object.SetActive(!spell.IsEquip || IsInSlot);
        button.TextBtn!.Value = spell.IsEquip ? "卸下" : "装备";
        button.SetOnAduioClick(() => BtnEvt_Change(spell));
    }

    void BtnEvt_Change(Spell spell)
    {
        // The level counts only for putting on; a worn spell can be taken out at any level.
        if (!spell.IsEquip && Player.Level < spell.Level)
            Tell("玩家等级不足，无法装备该功法");
        else
            Ask<S2C_EquipSpell>(MessageBridge.Instance.C2S_EquipSpell((int)mSpellPos, spell.IsEquip ? -1 : mInventoryPos), reply =>
                Changed(Player.SpellList[reply.EquipPos], () => FreshSpellItem(0))
            );
    }
}
