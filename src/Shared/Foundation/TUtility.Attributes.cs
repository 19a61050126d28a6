/*
 * Writes attributes, realms, grades and spell elements as text for the player. Names stand in
 * arrays whose order follows the numbers of the enumeration or level, and IsAttribute guards the
 * lookups by PromType, logging a kind outside the range and leaving its caller to return an empty
 * text. Spell values come from BaseAttribute and are then formatted by their kind in
 * TryGetValOfAttr.
 */
namespace Shared;

public static partial class TUtility
{
    /// <summary>
    /// In the order of PromType without None, so Str, which is 1, has index 0. A new kind needs its
    /// name here and a new upper bound in IsAttribute.
    /// </summary>
    static readonly string[] attributes =
    [
        "力量",
        "法力",
        "神识",
        "体魄",
        "魂力",
        "机缘",
        "生命",
        "灵力",
        "攻击",
        "物防",
        "法防",
        "命中",
        "闪避",
        "暴击",
        "抗暴",
        "暴伤",
        "韧性",
        "招架",
        "破招",
        "增伤",
        "减伤",
        "阴伤",
        "阴抗",
        "阳伤",
        "阳抗",
        "冰伤",
        "冰抗",
        "火伤",
        "火抗",
        "雷伤",
        "雷抗",
        "毒伤",
        "毒抗",
    ];
    static readonly string[] states =
    [
        "炼气期",
        "筑基期",
        "结丹期",
        "元婴期",
        "化神期",
        "炼虚期",
        "合体期",
        "大乘期",
        "天仙期",
        "真仙期",
        "玄仙期",
        "金仙期",
    ];
    /// <summary>
    /// GetGradeName indexes this without a test and throws outside 0 to 11; GetAttrDesc hands out a
    /// fitting index.
    /// </summary>
    static readonly string[] grades =
    [
        "黄级下品",
        "黄级中品",
        "黄级上品",
        "玄级下品",
        "玄级中品",
        "玄级上品",
        "地级下品",
        "地级中品",
        "地级上品",
        "天级下品",
        "天级中品",
        "天级上品",
    ];

    static bool IsAttribute(PromType type)
    {
        if (type is > PromType.None and <= PromType.PoisonDmgDec)
            return true;
        Log.Error("不存在的属性类型");
        return false;
    }

    public static string TryGetAttrTypeStr(PromType type) => IsAttribute(type) ? attributes[(int)type - 1] : "";

    /// <summary>The value as its kind is shown: 2468 or 24.7%.</summary>
    public static string TryGetValOfAttr(PromType type, int val) =>
        !IsAttribute(type) ? ""
        : type < PromType.Hit ? $"{val}"
        : $"{val / 100.0:0.0}%";

    public static string TryGetAttrVal(Spell spell, int index) => TryGetValOfAttr(spell.BaseAttType[index], BaseAttribute(spell, index));

    /// <summary>What one spell gives more than the other.</summary>
    public static string TryGetAttrValOffset(Spell newSpell, Spell oldSpell, int index) =>
        TryGetValOfAttr(newSpell.BaseAttType[index], BaseAttribute(newSpell, index) - BaseAttribute(oldSpell, index));

    /// <summary>
    /// The base counts in full at level 0: base 50 with 3 for each level gives 62 at CurLevel 4.
    /// The index must exist in both arrays.
    /// </summary>
    static int BaseAttribute(Spell spell, int index) => spell.BaseAttVal[index] + spell.AttPlusVal[index] * spell.CurLevel;

    /// <summary>The grade of a child's attribute: twelve steps of 300, each three of one colour.</summary>
    public static string GetAttrDesc(int value, out int index)
    {
        // Adding 299 rounds up: the start value itself gives 0, start + 1 to start + 300 give 1,
        // and start + 301 gives 2. Clamp keeps lower values at 0 and those from start + 3001 on at
        // 11.
        index = Math.Clamp((value - GameConstUtils.num_child_prom_start + 299) / 300, 0, grades.Length - 1);
        return GetTextByQuality(grades[index], index / 3);
    }

    /// <summary>The same without its colour.</summary>
    public static string GetGradeName(int index) => grades[index];

    /// <summary>Realms 1 to 12.</summary>
    public static string TryGetStateName(int state) => states.ElementAtOrDefault(state - 1) ?? "";

    public static string TryGetSpellMagicType(Spell.DmgTypeEnum type) =>
        type switch
        {
            Spell.DmgTypeEnum.Yin => "阴系",
            Spell.DmgTypeEnum.Yang => "阳系",
            Spell.DmgTypeEnum.Ice => "冰系",
            Spell.DmgTypeEnum.Fire => "火系",
            Spell.DmgTypeEnum.Thunder => "雷系",
            Spell.DmgTypeEnum.Poison => "毒系",
            _ => "无属性",
        };

    /// <returns>the same map</returns>
    public static Dictionary<Soul.SoulType, int> AddPutSoulDict(Dictionary<Soul.SoulType, int> map, Soul.SoulType soulTy, int soulVal)
    {
        // A kind not yet in the map counts as 0, and the caller's own map is changed.
        map[soulTy] = map.GetValueOrDefault(soulTy) + soulVal;
        return map;
    }
}
