/*
 * Chooses picture names and short labels for runes, wealth, equipment, pets, spells and side
 * skills, each by a switch over an enumeration. In GetRuneIcon the first fitting arm wins: an
 * element as SubType gives a vessel, then Big is settled by its group number, and only then is
 * TypeValue read as an element. A Red rune whose TypeValue is JIN thus shows the metal sign, and
 * plain red is left for values that name no element. The other lookups answer an unlisted member
 * with an empty text or, for spell slots, with None.
 */
namespace Shared;

// Pictures of what the player gets and wears.
public static partial class TUtility
{
    /// <summary>A stone of its colour with the sign of its element, or a gourd of water.</summary>
    public static string GetRuneIcon(Rune rune) =>
        (rune.SubType, (Rune.RuneSubType)rune.TypeValue) switch
        {
            (Rune.RuneSubType.JIN, _) => "ic-pill-gourd-gold",
            (Rune.RuneSubType.MU, _) => "ic-pill-gourd-green",
            (Rune.RuneSubType.SHUI, _) => "ic-pill-gourd-blue",
            (Rune.RuneSubType.HUO, _) => "ic-pill-gourd-red",
            (Rune.RuneSubType.TU, _) => "ic-pill-jar-brown",
            (Rune.RuneSubType.WUXIN, _) => "ic-pill-vase-white",
            // the great runes from group 100 on stand for all five elements
            (Rune.RuneSubType.Big, _) => rune.TypeValue < 100 ? "ic-rune-great" : "ic-rune-five",
            (_, Rune.RuneSubType.JIN) => "ic-rune-metal",
            (_, Rune.RuneSubType.MU) => "ic-rune-wood",
            (_, Rune.RuneSubType.SHUI) => "ic-rune-water",
            (_, Rune.RuneSubType.HUO) => "ic-rune-fire",
            (_, Rune.RuneSubType.TU) => "ic-rune-earth",
            (Rune.RuneSubType.Red, _) => "ic-rune-red",
            (Rune.RuneSubType.Yellow, _) => "ic-rune-yellow",
            _ => "ic-rune-blue",
        };

    /// <summary>
    /// Covers the same kinds of wealth that EnumExtensionUtils names, so a new kind needs an entry
    /// in both places.
    /// </summary>
    public static string GetWealthIcon(GamePlayer.WealthType type) =>
        type switch
        {
            GamePlayer.WealthType.Gold => "Icon_lingshi",
            GamePlayer.WealthType.Diamond => "Icon_xianyu",
            GamePlayer.WealthType.Potentail => "Icon_qianneng",
            GamePlayer.WealthType.Exp => "ic-experience",
            GamePlayer.WealthType.GoodsChat => "ic-voice",
            GamePlayer.WealthType.Nimbus => "ic-nimbus",
            GamePlayer.WealthType.CrossGold => "ic-merit",
            GamePlayer.WealthType.SagePoint => "ic-sage",
            _ => "",
        };

    public static string TryGetEquipIcon(Equip.PosType pos) =>
        pos switch
        {
            Equip.PosType.Atk => "Icon_wuqi",
            Equip.PosType.Def1 => "Icon_yifu",
            Equip.PosType.Def2 => "Icon_pifeng",
            Equip.PosType.Passive1 => "Icon_peishi",
            Equip.PosType.Passive2 => "Icon_jiezhi",
            Equip.PosType.Passive3 => "Icon_xianglian",
            _ => "",
        };

    /// <summary>
    /// The empty text is a signal as well: GetDesc for equipment positions tests its length and
    /// shows its own word for unknown instead.
    /// </summary>
    public static string TryGetEquipTypeString(Equip.PosType pos) =>
        pos switch
        {
            Equip.PosType.Atk => "武器",
            Equip.PosType.Def1 => "上衣",
            Equip.PosType.Def2 => "披风",
            Equip.PosType.Passive1 => "饰品",
            Equip.PosType.Passive2 => "戒指",
            Equip.PosType.Passive3 => "项链",
            _ => "",
        };

    /// <summary>
    /// TryGetPetTypeString passes its argument straight on to this, so a change here shows in both.
    /// </summary>
    public static string TryGetPetIcon(Pet.PetTypeEnum type) =>
        type switch
        {
            Pet.PetTypeEnum.Animal => "Icon_lingshou",
            Pet.PetTypeEnum.Puppet => "Icon_kuilei",
            Pet.PetTypeEnum.Ghost => "Icon_yinhun",
            _ => "",
        };

    /// <summary>A picture too, whatever its name says.</summary>
    public static string TryGetPetTypeString(Pet.PetTypeEnum pos) => TryGetPetIcon(pos);

    /// <summary>The picture of a spell's slot.</summary>
    public static string TryGetSpellTypeString(Spell.PosType pos) =>
        GetSpellType(pos) switch
        {
            Spell.SpellTypeEnum.Atk => "Icon_gongji",
            Spell.SpellTypeEnum.Def => "Icon_fangyu",
            Spell.SpellTypeEnum.Mental => "Icon_xinfa",
            _ => "",
        };

    /// <summary>
    /// The one place that maps slots to types; SpellFrameType, TryGetSpellTypeString and the slot's
    /// GetDesc build on it. Three slots are Atk, two Def and one Mental, the same counts that
    /// SpellFrameNum states, so a new slot must be entered in both. Attribute is not a result here,
    /// as no slot leads to it.
    /// </summary>
    public static Spell.SpellTypeEnum GetSpellType(Spell.PosType posType) =>
        posType switch
        {
            Spell.PosType.Atk1 or Spell.PosType.Atk2 or Spell.PosType.Atk3 => Spell.SpellTypeEnum.Atk,
            Spell.PosType.Def1 or Spell.PosType.Def2 => Spell.SpellTypeEnum.Def,
            Spell.PosType.Mental => Spell.SpellTypeEnum.Mental,
            _ => Spell.SpellTypeEnum.None,
        };

    /// <summary>
    /// Labels the skill itself; the tools that belong to such work have their own names in
    /// EnumExtensionUtils.
    /// </summary>
    public static string TryGetAuxSkillTypeStr(AuxSkillLevel.SkillType type) =>
        type switch
        {
            AuxSkillLevel.SkillType.Forge => "炼器",
            AuxSkillLevel.SkillType.MakeDrug => "炼丹",
            AuxSkillLevel.SkillType.Mine => "挖矿",
            AuxSkillLevel.SkillType.GatherHerb => "采药",
            AuxSkillLevel.SkillType.Rune => "制符",
            _ => "",
        };
}
