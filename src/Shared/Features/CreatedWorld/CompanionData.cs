namespace Shared;

/// <summary>One companion, owned or on offer.</summary>
public sealed class CompanionData : IWired
{
    /// <summary>1 or 2; picks the name.</summary>
    public int Sex;
    public int Point;
    public int Level;
    public int Idx;

    /// <summary>The companion's own growth for each attribute of its row, in ten-thousandths.</summary>
    public int[] AttArray = [];

    public void Body(Wire w) => w.U8(ref Sex).I16(ref Level).I32(ref Idx).I32(ref Point).Ints(ref AttArray);

    public Companion? Companion => Table<Companion>.Get(Idx);

    public string GetCompanionName() => NameOf(Companion, Sex);

    static readonly string[] men =
    [
        "npc-scholar",
        "npc-hermit",
        "npc-merchant",
        "npc-monk",
        "npc-sect-leader",
        "ally-alchemist",
        "ally-archer",
        "ally-strategist",
    ];
    static readonly string[] women =
    [
        "npc-fairy",
        "npc-herbalist",
        "npc-swordswoman",
        "ally-umbrella",
        "ally-talisman",
        "ally-lancer",
        "ally-tamer",
        "ally-lutist",
    ];

    /// <summary>The picture of somebody who is that companion as a man or as a woman.</summary>
    public static string FigureOf(int idx, int sex) => $"fig-{(sex == (int)Hero.Sex.Female ? women : men)[idx % men.Length]}";

    internal static string NameOf(Companion? row, int sex) =>
        row?.SexName.ElementAtOrDefault(sex - 1) is { } name ? TUtility.GetTextByQuality(name, row.Quality) : "";

    /// <summary>The spell that this companion teaches to a sect, 0 for none.</summary>
    public int GetCompaionSpell(int sectType)
    {
        if (Companion is not { } row)
            return 0;
        var loot = row.SpellLoot.ElementAtOrDefault(Array.LastIndexOf(row.Sect, sectType));
        return Loot.GetGoodsDropList([loot]).FirstOrDefault()?.GoodsIdx ?? 0;
    }

    /// <summary>What the companion gives while it is paired with the player.</summary>
    public Dictionary<int, int> GetCompanionPromDic()
    {
        var bonus = new Dictionary<int, int>();
        foreach (var (kind, value) in Bonuses())
            bonus[kind] = value;
        return bonus;
    }

    internal IEnumerable<(int Kind, int Value)> Bonuses()
    {
        if (Companion is not { } row || CompanionLevel.CompanionLevelFetcher.GetCompanionLevelByCopy(Level, false) is not { } level)
            yield break;
        for (var i = 0; i < row.Attribute.Length && i < row.AttValue.Length && i < AttArray.Length; i++)
            yield return (row.Attribute[i], GameUtils.companionPromValue(row.AttValue[i], AttArray[i], level.AddLevel));
    }

    /// <summary>The last book spell that the level has unlocked, -1 for none.</summary>
    public int GetUnlockBookSpellIndex() => Companion is { } row ? Array.FindLastIndex(row.UnlockLevel, needed => Level >= needed) : -1;
}
