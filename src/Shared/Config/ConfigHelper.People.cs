/*
 * Answers lookups of characters and those around them from the loaded tables. Most single lookups
 * go through Table.Copy, which finds the row by number, logs a missing positive number and returns
 * a shallow clone whose arrays still belong to the table. Several list lookups start from Needed,
 * which raises FoundEmpty for a table without rows, and end in OrNone, which turns an empty list
 * into null. Some companion lookups return the shared rows themselves, which callers must not
 * change.
 */
namespace Shared;

/// <summary>Persons, sects and everybody at the player's side.</summary>
partial class ConfigHelper
{
    public Hero? GetHeroByCopy(int idx) => Table<Hero>.Copy(idx);

    public HeadIcon? GetHeadIconByCopy(int idx) => Table<HeadIcon>.Copy(idx);

    public Title? GetTitleByCopy(int idx) => Table<Title>.Copy(idx);

    /// <summary>
    /// The table is keyed by the enum's number, but a miss is logged under the enum's name.
    /// </summary>
    public Sect? GetSectByCopy(Sect.SectType sectType) => Table<Sect>.Copy((int)sectType, sectType.ToString());

    /// <summary>
    /// The None row is filtered out first, so a table that holds only that row gives null as well.
    /// </summary>
    public List<Sect>? GetAllSect() => Needed<Sect>().Where(s => s.Type != Sect.SectType.None).Copies().OrNone();

    public Camp? GetCampByCopy(Camp.CampType campType) => Table<Camp>.Copy((int)campType, campType.ToString());

    public CampLevel? GetCampLevelByCopy(int idx) => Table<CampLevel>.Copy(idx);

    public PrestigeTask? GetPrestigeTaskByCopy(int idx) => Table<PrestigeTask>.Copy(idx);

    /// <summary>
    /// The key must come from the same getKey that the table was filled with; a plain level would
    /// not match.
    /// </summary>
    public PrestigeLevel? GetPrestigeLevelByCopy(int level, PrestigeLevel.PrestigeType ty) =>
        Table<PrestigeLevel>.Copy(PrestigeLevel.getKey(level, ty));

    public Partner? GetPartnerByCopy(int idx) => Table<Partner>.Copy(idx);

    public PartnerGroup? GetPartnerGroupByCopy(int level) => Table<PartnerGroup>.Copy(level);

    public PartnerEvent? GetPartnerEventByCopy(int idx) => Table<PartnerEvent>.Copy(idx);

    public Child? GetChildByCopy(int idx) => Table<Child>.Copy(idx);

    public List<Child>? GetChildAllByCopy() => Needed<Child>().Copies().OrNone();

    public ChildEvent? GetChildEventByCopy(int idx) => Table<ChildEvent>.Copy(idx);

    public ChildResult? GetChildResultByCopy(int idx) => Table<ChildResult>.Copy(idx);

    public ChildNature? GetChildNatureByCopy(int idx) => Table<ChildNature>.Copy(idx);

    public ChildLevelUp? GetChildLevelUpByCopy(int level) => Table<ChildLevelUp>.Copy(level);

    public ChildTower? GetChildTowerByCopy(int index) => Table<ChildTower>.Copy(index);

    public Formation? GetFormationByCopy(int idx) => Table<Formation>.Copy(idx);

    public FormationSoul? GetFormationSoulByCopy(int idx) => Table<FormationSoul>.Copy(idx);

    public List<FormationSoul>? GetFormationSoulAll() => Needed<FormationSoul>().Copies().OrNone();

    public List<FormationSoul> GetFormationSoulActive(IReadOnlyDictionary<Soul.SoulType, int> souldDic) =>
        Needed<FormationSoul>().Where(s => FormationSoul.CanActive(s, souldDic)).Copies();

    public Companion? GetCompanionByCopy(int idx, bool isCopy) => One<Companion>(idx, isCopy);

    /// <summary>
    /// The list is new but its rows are the table's own.
    /// </summary>
    public List<Companion> GetCompanionAllNoCopy() => [.. Table<Companion>.Rows.Values];

    public CompanionEvent? GetCompanionEventByCopy(int idx) => Table<CompanionEvent>.Get(idx);

    /// <summary>A level beyond the last is no error here.</summary>
    public CompanionLevel? GetCompanionLevelByCopy(int level, bool isCopy)
    {
        // Asking first keeps a level past the end away from Find, which would log it as an error.
        if (Table<CompanionLevel>.Rows.ContainsKey(level))
            return One<CompanionLevel>(level, isCopy);
        // Find, which otherwise reports an empty table, is not reached on this path.
        TellIfEmpty(Table<CompanionLevel>.Rows.Count);
        return null;
    }

    /// <summary>The level after the one that ends at this experience.</summary>
    public CompanionLevel? GetTargetCompanionLevelByCopy(int Exp)
    {
        var levels = Table<CompanionLevel>.Rows;
        // Follows file order and needs an exact match. With Exp 100, 300 and 600, 300 gives the
        // row of 600, while 200 and 600 give null. The last row is left out because none follows
        // it.
        for (var i = 0; i < levels.Count - 1; i++)
            if (levels.GetAt(i).Value.Exp == Exp)
                return levels.GetAt(i + 1).Value;
        return null;
    }
}
