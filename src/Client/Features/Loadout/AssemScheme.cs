using System.Globalization;
using Engine;

namespace Client;

/// <summary>
/// Three outfits that a player keeps on this machine: the positions of what is worn in each slot, and a name.
/// </summary>
public static class AssemScheme
{
    public enum SubType
    {
        Spell,
        Equip,
        Pet,
    }

    public const int Number = 3;

    /// <summary>How many slots there are of each <see cref="SubType"/>.</summary>
    static readonly int[] slots = [6, 6, 3];

    public static string GetAssemKeyStr(int playerUid, SubType type, int index) => $"{playerUid}{type}Scheme{index}";

    static string NameKey(int playerUid, int index) => $"{playerUid}SchemeName{index}";

    public static void SaveScheme(int playerUid, int index, int[] spellList, int[] equipList, int[] petList)
    {
        Save(SubType.Spell, spellList);
        Save(SubType.Equip, equipList);
        Save(SubType.Pet, petList);

        void Save(SubType type, int[] positions) => Prefs.Set(GetAssemKeyStr(playerUid, type, index), string.Join('|', positions));
    }

    /// <summary>The positions by slot; what is missing or no number is an empty slot.</summary>
    public static int[] GetScheme(int playerUid, int index, SubType type)
    {
        var kept = Prefs.GetText(GetAssemKeyStr(playerUid, type, index)).Split('|');
        return [.. Enumerable.Range(0, slots[(int)type]).Select(slot => Position(kept.ElementAtOrDefault(slot)))];

        static int Position(string? text) => int.TryParse(text, CultureInfo.InvariantCulture, out var position) ? position : -1;
    }

    public static bool IsSchemeSaved(int playerUid, int index) =>
        Enum.GetValues<SubType>().Any(type => Prefs.GetText(GetAssemKeyStr(playerUid, type, index)) != "");

    /// <summary>The positions of all treasures that an outfit uses.</summary>
    public static HashSet<int> GetEquipsInScheme(int playerUid) =>
        [.. Enumerable.Range(0, Number).SelectMany(index => GetScheme(playerUid, index, SubType.Equip))];

    public static bool GetIsInScheme(int playerUid, int inventoryPos) => GetEquipsInScheme(playerUid).Contains(inventoryPos);

    public static void SetSchemeName(int playerUid, int index, string name) => Prefs.Set(NameKey(playerUid, index), name);

    public static string GetSchemeName(int playerUid, int index) =>
        Prefs.GetText(NameKey(playerUid, index), $"方案{TUtility.GetRankNumStrLower(index + 1)}");

    public static void SaveSchemeIndex(int playerUid, int index) => Prefs.Set($"SchemeIndex{playerUid}", index);

    public static int GetSchemeIndex(int playerUid) => Prefs.GetInt($"SchemeIndex{playerUid}");
}
