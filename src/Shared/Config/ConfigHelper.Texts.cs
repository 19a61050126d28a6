/*
 * Serves wordings, constants, guide steps and achievements, and keeps two things derived from
 * tables: battle texts grouped by kind, and step counts per achievement type. Both are rebuilt by
 * callbacks that the table list registers and Fill runs after each load. Lookups that treat a miss
 * as normal bypass the usual error log, and so must report an empty table themselves.
 */
namespace Shared;

/// <summary>Texts, tuning numbers, guide steps and achievements.</summary>
partial class ConfigHelper
{
    public LobbyDialogue? GetLobbyDialogueByCopy(string key) => (LobbyDialogue?)texts.Get(key)?.Clone();

    /// <summary>
    /// A missing key is logged and gives an empty string, so callers need no null check.
    /// </summary>
    public string GetLobbyDialogStrNoCopy(string key) => texts.Get(key)?.Describe ?? "";

    public ErrorStatus? GetErrorStatusByCopy(int idx) => Table<ErrorStatus>.Copy(idx);

    public Dialog? GetDialogByCopy(int idx) => Table<Dialog>.Copy(idx);

    /// <summary>A constant that is left out has its default, so a missing one is only a warning.</summary>
    public GameConst? GetGameConstNoCopy(string key)
    {
        // Read directly because Get would log an error. The warning below comes with each miss,
        // not just the first.
        if (constants.Rows.TryGetValue(key, out var row))
            return row;
        Remark.Warning?.Invoke($"GameConst没有此key:{key}");
        TellIfEmpty(constants.Rows.Count);
        return null;
    }

    /// <summary>
    /// Starts empty, so a lookup before the table has loaded is a miss and not a crash.
    /// </summary>
    static Dictionary<int, List<PVEDialogue>> dialogues = [];

    /// <summary>
    /// Groups all rows read, even those whose Idx was already taken, and replaces the whole
    /// dictionary at once.
    /// </summary>
    static void GroupDialogues(List<PVEDialogue> rows) =>
        dialogues = rows.GroupBy(r => PVEDialogue.GetKey(r.Type, r.DescType)).ToDictionary(g => g.Key, g => g.ToList());

    public PVEDialogue? GetPVEDialogueByCopy(int idx) => Table<PVEDialogue>.Copy(idx);

    public List<PVEDialogue>? GetPVEDialogueByTypeByCopy(PVELoggerType ty, int descType) => DialoguesOf(ty, descType)?.Copies();

    public PVEDialogue? GetPVEDialogueByTypeByCopyRandom(PVELoggerType ty, int descType, bool isCopy)
    {
        if (DialoguesOf(ty, descType) is not { } group)
            return null;
        // GroupBy makes no empty groups, so there is at least one row to draw from.
        var row = group[Rand.Int(0, group.Count)];
        return isCopy ? (PVEDialogue)row.Clone() : row;
    }

    static List<PVEDialogue>? DialoguesOf(PVELoggerType ty, int descType)
    {
        if (dialogues.TryGetValue(PVEDialogue.GetKey(ty, descType), out var group))
            return group;
        var rows = Table<PVEDialogue>.Rows.Count;
        var miss = $"PVEDialogue没有此Type:{ty},descType:{descType},{rows},{ConfigCount}";
        if (descType == 0)
            Log.Error(miss);
        else
            Remark.Info?.Invoke(miss); // many kinds have only the general wordings
        TellIfEmpty(rows);
        return null;
    }

    public GuideStep? GetGuideStepByCopy(int step) => Table<GuideStep>.Copy(step);

    public GuideStep? GetGuideStepNoCopy(int step) => Table<GuideStep>.Get(step);

    public Achievement? GetAchievementByCopy(int idx) => Table<Achievement>.Copy(idx);

    public List<Achievement> GetAchievementsByCopy(Achievement.AchieveType type) =>
        Needed<Achievement>().Where(a => a.MyAchieveType == type).Copies();

    /// <summary>
    /// Unlike the overload for the main type, this puts the shared rows in a new list.
    /// </summary>
    public List<Achievement> GetAchievementsByCopy(Achievement.AchieveSubType type) =>
        [.. Needed<Achievement>().Where(a => a.SubType == type)];

    /// <summary>
    /// The point is matched against Idx, the default key.
    /// </summary>
    public AchieveReward? GetAchieveRewardByCopy(int point) => Table<AchieveReward>.Copy(point);

    public List<AchieveReward> GetAchieveRewardAllByNoCopy() => [.. Needed<AchieveReward>()];

    /// <summary>How many steps each kind of achievement has; the first counter holds them all.</summary>
    static void CountAchievements(List<Achievement> rows)
    {
        Array.Clear(Achievement.AchieveCout); // the table may be loaded again in one run
        // Goes through the table's rows, not the list passed in, so a repeated Idx is counted
        // once.
        foreach (var row in Table<Achievement>.Rows.Values)
        {
            // Checked before either counter changes, so a row with too high a type adds nothing.
            if ((int)row.MyAchieveType >= Achievement.AchieveCout.Length)
                throw new WireException($"achievement {row.Idx} has an unknown type");
            // Steps are counted by names: rows with 3 and 2 names of type 1 and 4 of type 2 give 9
            // here, then 5 and 4 in their own counters.
            Achievement.AchieveCout[0] += row.Names.Length;
            Achievement.AchieveCout[(int)row.MyAchieveType] += row.Names.Length;
        }
        for (var type = Achievement.AchieveType.None; (int)type < Achievement.AchieveCout.Length; type++)
        {
            const string line = "成就类型：{0} 数量:{1}项";
            var count = Achievement.AchieveCout[(int)type];
            if (count < 1)
                Log.Error(string.Format(line, type, count));
            else
                Remark.Warning?.Invoke(string.Format(line, type, count));
        }
    }
}
