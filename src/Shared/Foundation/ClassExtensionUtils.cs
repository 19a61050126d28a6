using System.Collections;
using System.Numerics;
using System.Reflection;

namespace Shared;

/// <summary>Conversions and tests that read like members of the basic types.</summary>
public static class ClassExtensionUtils
{
    // ---- numbers: tables and messages carry many values as whole hundredths, thousandths or ten-thousandths

    public static float ToFloat_100(this int num) => num / 100f;

    public static float ToFloat_1000(this int num) => num / 1000f;

    public static float ToFloat_10000(this int num) => num / 10000f;

    /// <summary>Cut, and still a float.</summary>
    public static float ToInt_10000(this float num) => MathF.Truncate(num * 10000);

    public static int ToInt_100(this float num) => (num * 100).ToIntRound();

    public static int ToInt_1000(this float num) => (num * 1000).ToIntRound();

    /// <summary>Milliseconds to whole seconds.</summary>
    public static int ToInt_1000(this long num) => (int)(num / 1000);

    public static string ToString_100(this float num, string format) => (num * 100).ToString(format);

    /// <summary>Halves go up.</summary>
    public static int RoundToInt(this float num) => (int)MathF.Floor(num + .5f);

    /// <summary>Halves go to the even neighbour.</summary>
    public static int ToIntRound(this float num) => (int)MathF.Round(num);

    public static int ToInt(this string? str) => str.TryGetInt(0);

    public static float ToFloat(this string? str) => str.TryGetFloat(0);

    public static int TryGetInt(this string? str, int defaultValue) => int.TryParse(str, out var n) ? n : defaultValue;

    public static float TryGetFloat(this string? str, float defaultValue) => float.TryParse(str, out var n) ? n : defaultValue;

    public static int ToInt(this Enum value) => Convert.ToInt32(value);

    public static bool GetBool(this int num) => num != 0;

    public static int GetInt(this bool val) => val ? 1 : 0;

    /// <summary>True with a chance in ten-thousandths.</summary>
    public static bool IsTrue(this Random rand, int pct) => rand.Next(10000) < pct;

    // ---- bits

    /// <summary>Layers count from 0 and start again behind the last bit.</summary>
    public static bool IsTrueInLayer(this int num, int layer) => layer >= 0 && (num >> layer & 1) != 0;

    public static bool IsTrueInLayer(this long num, int layer) => layer >= 0 && (num >> layer & 1) != 0;

    /// <summary>Of a set of any length the layers count from 1.</summary>
    public static bool IsTrueInLayer(this BigInteger num, int layer) => layer >= 1 && !(num >> (layer - 1)).IsEven;

    // ---- members of the game's enumerations

    public static Spell.SpellTypeEnum SpellFrameType(this Spell.PosType spellPosType) => TUtility.GetSpellType(spellPosType);

    /// <summary>How many slots take spells of that type.</summary>
    public static int SpellFrameNum(this Spell.SpellTypeEnum spellType) =>
        spellType switch
        {
            Spell.SpellTypeEnum.Atk => 3,
            Spell.SpellTypeEnum.Def => 2,
            Spell.SpellTypeEnum.Mental => 1,
            _ => 0,
        };

    public static bool IsSeriousBattle(this BattleType battleTy) =>
        battleTy is BattleType.Enemy_Auto_Battle or BattleType.My_Auto_Battle or BattleType.Enemy_Hand_Battle or BattleType.My_Hand_Battle;

    public static string GetDesc(this CreateResourceEnum resource) =>
        resource switch
        {
            CreateResourceEnum.XuanBing => "玄冰",
            CreateResourceEnum.YangLei => "阳雷",
            CreateResourceEnum.BiHuo => "碧火",
            _ => "",
        };

    // ---- lists and objects

    /// <summary>Entries that come again replace the held ones.</summary>
    public static void PutAll<TKey, TValue>(this OrderedDictionary<TKey, TValue> held, OrderedDictionary<TKey, TValue> news)
        where TKey : notnull
    {
        foreach (var (key, value) in news)
            held[key] = value;
    }

    /// <summary>Sorts the list itself; equals keep their order.</summary>
    public static void SortStable<T>(this IList<T> list, Comparison<T> comparison)
    {
        var sorted = list.OrderBy(item => item, Comparer<T>.Create(comparison)).ToList();
        for (var i = 0; i < sorted.Count; i++)
            list[i] = sorted[i];
    }

    /// <summary>An object's fields as a text for the log.</summary>
    public static string ToFieldsString(this object? t) =>
        t switch
        {
            null => "",
            string or ValueType => t.ToString()!,
            IEnumerable items => string.Concat(items.Cast<object?>().Select(item => "\r\n   " + item.ToFieldsString())),
            _ => string.Join(
                ", ",
                t.GetType()
                    .GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
                    .Select(field =>
                        field.GetValue(t) is IEnumerable and not string and var items
                            ? items.ToFieldsString()
                            : $"[{field.Name}:{field.GetValue(t)}]"
                    )
            ),
        };
}
