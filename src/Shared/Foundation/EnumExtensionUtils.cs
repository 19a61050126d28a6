/*
 * Turns enumeration members into the texts, or the keys of texts, that the screen shows. Most
 * GetDesc methods subtract the first named member from the value and look the result up in an
 * array through Name, which gives a fallback for an index outside it. The arrays thus depend on
 * the order of enumerations declared elsewhere: a new member needs its text at the same place.
 * EnumDesc is a separate way, reading the text by reflection from an attribute at the member; the
 * GetDesc methods do not consult it.
 */
using System.Reflection;

namespace Shared;

/// <summary>A text that stands at a member of an enumeration.</summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class EnumDesc(string desc) : Attribute
{
    /// <summary>
    /// GetEnumDesc finds the field by the value's name, so a number without a member has no field
    /// and gives an empty text.
    /// </summary>
    public string m_Desc = desc;

    /// <summary>The member's last text, or none.</summary>
    public static string GetEnumDesc(Enum value) =>
        value.GetType().GetField(value.ToString())?.GetCustomAttributes<EnumDesc>().LastOrDefault()?.m_Desc ?? "";
}

/// <summary>What the members of the game's enumerations are called on the screen.</summary>
public static class EnumExtensionUtils
{
    const string Unknown = "未知";

    /// <summary>
    /// Takes a negative index as well, so callers can subtract their first member without testing
    /// the range themselves.
    /// </summary>
    static string Name(this string[] names, int index, string other) => index >= 0 && index < names.Length ? names[index] : other;

    static readonly string[] petColors = ["color_pet_animal", "color_pet_puppet", "color_pet_ghost"];

    /// <summary>Key of the colour's text.</summary>
    public static string GetDesc(this Pet.PetTypeEnum enu) => petColors.Name((int)enu, "");

    /// <summary>
    /// LSpell.GetSpellColorName looks the key up among the lobby's texts and puts the result behind
    /// # in a colour tag, so that text must be a colour code.
    /// </summary>
    static readonly string[] damageColors =
    [
        "color_spell_none",
        "color_spell_yin",
        "color_spell_yang",
        "color_spell_ice",
        "color_spell_fire",
        "color_spell_thunder",
        "color_spell_poison",
    ];

    /// <summary>Key of the colour's text.</summary>
    public static string GetDesc(this Spell.DmgTypeEnum enu) => damageColors.Name((int)enu, damageColors[0]);

    /// <summary>
    /// Whole rich text with the colour included, unlike the keys above. Two entries read 毒 and
    /// differ only in colour.
    /// </summary>
    static readonly string[] effects =
    [
        "<color=#444444FF>无</color>",
        "<color=#009900FF>毒</color>",
        "<color=#3333FFFF>寒</color>",
        "<color=#740D6DFF>毒</color>",
        "<color=#FF0000FF>伤</color>",
        "<color=#FFFF00FF>灼</color>",
        "<color=#0099FFFF>愈</color>",
        "<color=#33CC00FF>恢</color>",
        "<color=#9900CCFF>雷</color>",
        "<color=#FF3300FF>火</color>",
        "<color=#333333FF>仙</color>",
        "<color=#333333FF>侣</color>",
        "<color=#333333FF>暴</color>",
        "<color=#333333FF>反</color>",
        "<color=#333333FF>忍</color>",
    ];

    public static string GetDesc(this Spell.EffectMiscType enu) => effects.Name((int)enu, effects[0]);

    static readonly string[] elements = ["金系", "木系", "水系", "火系", "土系"];

    public static string GetDesc(this Soul.SoulType enu) => elements.Name(enu - Soul.SoulType.JIN, Unknown);

    static readonly string[] finals = ["八进四", "半决赛", "总决赛"];

    public static string GetDesc(this EightRaceState enu) => finals.Name(enu - EightRaceState.Eight, Unknown);

    static readonly string[] achievements = ["成长", "宗门", "技能", "伙伴", "阅历", "活动"];

    public static string GetDesc(this Achievement.AchieveType enu) => achievements.Name(enu - Achievement.AchieveType.Growth, "综合");

    /// <summary>
    /// Member 1 has the first text, so GetDesc takes one off: 8 gives index 7, 功法. Member 0 becomes
    /// -1 and gets the general name 综合.
    /// </summary>
    static readonly string[] achievementGroups =
    [
        "修为",
        "属性",
        "灵根",
        "本宗门",
        "天工宗",
        "百草门",
        "天机阁",
        "功法",
        "炼器",
        "炼丹",
        "灵兽",
        "傀儡",
        "英魂",
        "养成",
        "游历",
        "剧情",
        "仙魔录",
        "声望",
        "仙友",
        "制符",
        "阵法",
        "其他",
        "盟友",
        "圣地",
        "青丘山",
        "文曲殿",
        "混沌海",
        "谪仙楼",
    ];

    public static string GetDesc(this Achievement.AchieveSubType enu) => achievementGroups.Name((int)enu - 1, "综合");

    /// <summary>
    /// None has a name of its own here, while TryGetEquipTypeString gives it an empty text. The
    /// length test turns that method's empty answer for other unlisted positions into Unknown.
    /// </summary>
    public static string GetDesc(this Equip.PosType enu) =>
        enu == Equip.PosType.None ? "法宝"
        : TUtility.TryGetEquipTypeString(enu) is { Length: > 0 } name ? name
        : Unknown;

    /// <summary>
    /// Names the type of the slot, not the slot: Atk1 and Atk3 both read 攻击功法.
    /// </summary>
    public static string GetDesc(this Spell.PosType enu) => TUtility.GetSpellType(enu).GetDesc();

    public static string GetDesc(this Spell.SpellTypeEnum enu) =>
        enu switch
        {
            Spell.SpellTypeEnum.Atk => "攻击功法",
            Spell.SpellTypeEnum.Def => "防御功法",
            Spell.SpellTypeEnum.Mental => "基础心法",
            Spell.SpellTypeEnum.Attribute => "属性功法",
            _ => Unknown,
        };

    /// <summary>
    /// One text for each member from modTalk to modSpellLearn, in that order: modShop is four
    /// behind modTalk and reads 商店. Members outside these twelve get Unknown.
    /// </summary>
    static readonly string[] dealings =
    [
        "交谈",
        "切磋",
        "决斗",
        "查看",
        "商店",
        "进入事件",
        "离开事件",
        "学习",
        "拜师",
        "圣地",
        "潜入",
        "仙法领悟",
    ];

    public static string GetDesc(this MindTreeNodeType enu) => dealings.Name(enu - MindTreeNodeType.modTalk, Unknown);

    static readonly string[] houses = ["天工宗", "百草宗", "天机阁", "青丘山", "文曲殿", "混沌海", "谪仙楼"];

    /// <summary>
    /// mySect matters only for Self, which must be sorted out before the subtraction because houses
    /// begins with TianGong.
    /// </summary>
    public static string GetDesc(this PrestigeLevel.PrestigeType enu, Sect.SectType mySect) =>
        enu != PrestigeLevel.PrestigeType.Self ? houses.Name(enu - PrestigeLevel.PrestigeType.TianGong, Unknown)
        : mySect == Sect.SectType.None ? "散修盟"
        : "本宗门";

    static readonly string[] tools = ["器炉", "丹炉", "矿锄", "药锄", "符笔"];

    public static string GetDesc(this PropLevelUp.PropLevelType enu) => tools.Name((int)enu, Unknown);

    static readonly string[] wealth = ["灵石", "仙玉", "潜能", "经验", "传音符", "灵气", "战功", "圣域之力"];

    public static string GetDesc(this GamePlayer.WealthType enu) => wealth.Name(enu - GamePlayer.WealthType.Gold, Unknown);

    public static bool IsDungeonMap(this MapData.MapType enu) =>
        enu is MapData.MapType.SingleMap or MapData.MapType.NewerMap or MapData.MapType.FairyMainMap or MapData.MapType.FairySingleMap;
}
