using System.Numerics;
using System.Text;

namespace Shared;

public static partial class TUtility
{
    public static string GetLargerNumStr(int num) => GetLargerNumStrLong(num);

    /// <summary>From a hundred thousand on in 万, from a hundred million on in 千万, both cut.</summary>
    public static string GetLargerNumStrLong(long num) =>
        num switch
        {
            >= 100_000_000 => $"{num / 10_000_000}千万",
            >= 100_000 => $"{num / 10_000}万",
            _ => $"{num}",
        };

    /// <summary>0 to 10 in formal and in plain numerals, the rest in digits.</summary>
    public static string GetRankNumStr(int num) => Numeral("零壹贰叁肆伍陆柒捌玖拾", num);

    public static string GetRankNumStrLower(int num) => Numeral("零一二三四五六七八九十", num);

    static string Numeral(string numerals, int num) => num is >= 0 and <= 10 ? numerals[num].ToString() : $"{num}";

    public static string PadZeroLeft(int num, int padNum) => $"{num}".PadLeft(padNum, '0');

    /// <summary>A for 1: the labels of groups. Behind Z go the ten signs that follow it in ASCII.</summary>
    public static string NumberToChar(int number) => number is >= 1 and <= 36 ? $"{(char)(number + 64)}" : "";

    // ---- lists in texts

    /// <summary>The whole numbers between the separators; what is none is left out.</summary>
    public static List<int> SplietToIntList(string str, char splitChar, bool ignoreZero) =>
        [.. str.Split(splitChar).Select(s => int.TryParse(s, out var n) ? n : (int?)null).OfType<int>().Where(n => n != 0 || !ignoreZero)];

    /// <summary>One number for each piece, 0 for what is none.</summary>
    public static int[] SplitToIntArray(string str, char splitChar) => [.. str.Split(splitChar).Select(ClassExtensionUtils.ToInt)];

    public static List<float> SplitToFloatList(string str, char splitChar, bool ignoreZero) =>
        [
            .. str.Split(splitChar)
                .Select(s => float.TryParse(s, out var n) ? n : (float?)null)
                .OfType<float>()
                .Where(n => n != 0 || !ignoreZero),
        ];

    /// <summary>Reads the bytes of a plain text.</summary>
    public static Wire StringToBinaryReader(string str) => new WireReader(Encoding.ASCII.GetBytes(str));

    // ---- bits

    /// <summary>Whether the bit is set; anything but one bit is never.</summary>
    public static bool IsPowNumHave(int curValue, int enumValue) =>
        BitOperations.PopCount((uint)enumValue) == 1 && (curValue & enumValue) != 0;

    /// <summary>The set bits as powers of two, lowest first.</summary>
    public static List<int> GetPowList(int curValue) =>
        [.. Enumerable.Range(0, 32).Select(bit => 1 << bit).Where(pow => (curValue & pow) != 0)];
}
