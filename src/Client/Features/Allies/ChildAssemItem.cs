using Engine;

namespace Client;

/// <summary>A slot with what a child has learnt or whom it takes along.</summary>
public sealed class ChildAssemItem : SmallViewObj
{
    public Image IconType;
    public Text TextName;
    public Text TextNull;
    public Button Btn;

    /// <param name="name">null while the slot is empty</param>
    /// <param name="pressed">null for a slot that only shows</param>
    public void Show(string icon, string? name, string empty, Action? pressed = null)
    {
        IconType.Sprite = icon;
        TextName.Value = name ?? "";
        TextNull.Value = empty;
        TextName.Object.SetActive(name != null);
        TextNull.Object.SetActive(name == null);
        Btn.On = pressed != null;
        Btn.SetOnClick(pressed);
    }

    public void Show(int slot, Spell? spell, Action? pressed = null) =>
        Show(
            TUtility.TryGetSpellTypeString((Spell.PosType)slot),
            spell == null ? null : LSpell.GetSpellColorName(spell),
            ((Spell.PosType)slot).GetDesc(),
            spell == null ? null : pressed
        );

    // an empty one can be pressed too: so a pet is chosen for it
    public void Show(int slot, Pet? pet, Action? pressed = null) =>
        Show(TUtility.TryGetPetTypeString((Pet.PetTypeEnum)slot), pet?.ColorName, Pet.GetPetTypeStr(slot), pressed);
}
