/*
 * Answers lookups on the tables behind a hero's growth. Most getters pass a row number or an
 * enum's number straight to Table, while others filter the rows. Rule positions, rules and talents
 * are also found by keys combined from two columns, through static indexes that the Index methods
 * fill from the loaded rows. Those must run before the getters that use the indexes, which start
 * out empty.
 */
namespace Shared;

/// <summary>Levels, spells, souls, laws and what else makes a hero stronger.</summary>
partial class ConfigHelper
{
    public HeroLevelUp? GetLevelUpByCopy(int level) => Table<HeroLevelUp>.Copy(level);

    public HeroLevelUp? GetLevelUpByNoCopy(int level) => Table<HeroLevelUp>.Get(level);

    /// <summary>
    /// The given level counts too: with soul needs at 10 and 15, level 10 gives 10 and level 11
    /// gives 15. The first match in table order wins, so the rows must rise by level for this to be
    /// the nearest. Null if no such level is left.
    /// </summary>
    public HeroLevelUp? GetNextSoulNeedLv(int level) =>
        (HeroLevelUp?)Needed<HeroLevelUp>().FirstOrDefault(l => l.Level >= level && l.SoulNeed.Count > 0)?.Clone();

    public LevelLimit? GetLevelLimitByCopy(int idx) => Table<LevelLimit>.Copy(idx);

    public Cave? GetCaveByCopy(int level) => Table<Cave>.Copy(level);

    /// <summary>
    /// Only the list is new; its elements are the very rows that Needed yields, so callers must not
    /// change them.
    /// </summary>
    public List<Cave> GetCaveListNoCopy() => [.. Needed<Cave>()];

    public Spell? GetSpellByCopy(int idx) => Table<Spell>.Copy(idx);

    public Spell? GetSpellByNoCopy(int idx) => Table<Spell>.Get(idx);

    public SpellLevelUp? GetSpellLevelUpByCopy(int level) => Table<SpellLevelUp>.Copy(level);

    public SpellObtain? GetSpellObtainByCopy(int id) => Table<SpellObtain>.Copy(id);

    public BookSpell? GetBookSpellByCopy(int idx) => Table<BookSpell>.Copy(idx);

    public BookSpell? GetBookSpellByNoCopy(int idx) => Table<BookSpell>.Get(idx);

    public Soul? GetSoulByCopy(Soul.SoulType soulType) => Table<Soul>.Copy((int)soulType, soulType.ToString());

    public Soul? GetSoulByNoCopy(Soul.SoulType soulType) => Table<Soul>.Get((int)soulType, soulType.ToString());

    public SoulBody? GetSoulBodyByCopy(int idx) => Table<SoulBody>.Copy(idx);

    public List<SoulBody> GetSoulBodyListByCopy(SoulBody.ClassType type) => Needed<SoulBody>().Where(b => b.MClassType == type).Copies();

    public Rune? GetRuneByCopy(int idx) => Table<Rune>.Copy(idx);

    public Rune? GetRuneByNoCopy(int idx) => Table<Rune>.Get(idx);

    public Nimbus? GetNimbusByCopy(NimbusType ty) => Table<Nimbus>.Copy((int)ty, ty.ToString());

    public NimbusLevelUp? GetNimbusLevelUpFetcherByCopy(int level) => Table<NimbusLevelUp>.Copy(level);

    public NimbusWorm? GetNimbusWormByCopy(int id) => Table<NimbusWorm>.Copy(id);

    public God? GetGodByCopy(int idx) => Table<God>.Copy(idx);

    public List<God>? GetLevelGodByCopy(int level) => Needed<God>().Where(g => g.Level == level).Copies().OrNone();

    /// <summary>
    /// Passes the same pair twice, which reduces the choice of two pairs to one.
    /// </summary>
    public List<God>? GetLevelGodByCopy(int curGod, int level, God.GodType type) => GetLevelGodByCopy(curGod, level, type, level, type);

    /// <summary>
    /// Level and type must match as a pair: asked for (3, Normal) or (4, Special), a Special of
    /// level 3 is left out. The position curGod itself is never among the results.
    /// </summary>
    public List<God>? GetLevelGodByCopy(int curGod, int level0, God.GodType type0, int level1, God.GodType type1) =>
        Needed<God>()
            .Where(g => g.Idx != curGod && ((g.Level, g.Type) == (level0, type0) || (g.Level, g.Type) == (level1, type1)))
            .Copies()
            .OrNone();

    /// <summary>
    /// Shared by all callers, and replaced as a whole when the rows are indexed again, so no old
    /// keys linger.
    /// </summary>
    static OrderedDictionary<int, RulePos> rulePositions = [];
    static OrderedDictionary<int, Rule> rulesByChoice = [];
    static OrderedDictionary<int, ReinTalent> talents = [];

    static void IndexRulePositions(List<RulePos> rows) =>
        rulePositions = Index(rows, r => RulePos.GetRulePosKey(r.Page, r.Position), "RulePos已存在此posKey：{0}");

    static void IndexRules(List<Rule> rows) =>
        rulesByChoice = Index(rows, r => Rule.GetRulePosKey(r.Group, r.Page), "Rule已存在此posKey：{0}");

    static void IndexTalents(List<ReinTalent> rows)
    {
        talents = Index(rows, r => ReinTalent.GetKey(r.Layer, r.Position), null);
        // One more than the highest layer: layers 0 to 4 give 5. Max would throw on an empty list,
        // hence the 0.
        GameConstUtils.max_rein_talent_layer = rows.Count > 0 ? rows.Max(r => r.Layer) + 1 : 0;
    }

    static void FindTopCave(List<Cave> rows)
    {
        // Starts from the present maximum, so an empty list leaves it unchanged.
        foreach (var cave in rows)
            Cave.MaxCaveLevel = Math.Max(Cave.MaxCaveLevel, cave.Level);
    }

    /// <summary>
    /// The first row with a key keeps it, and later ones stay out of the index. Each of those is
    /// logged if there is a message, whose {0} takes the key; with null they are passed over
    /// without a word.
    /// </summary>
    static OrderedDictionary<int, TRow> Index<TRow>(List<TRow> rows, Func<TRow, int> keyOf, string? taken)
    {
        var index = new OrderedDictionary<int, TRow>();
        foreach (var row in rows)
            if (!index.TryAdd(keyOf(row), row) && taken != null)
                Log.Error(string.Format(taken, keyOf(row)));
        return index;
    }

    public RulePage? GetRulePageByCopy(int page) => Table<RulePage>.Copy(page);

    public List<RulePage> GetAllRulePageByCopy() => Needed<RulePage>().Copies();

    public RulePos? GetRulePosByCopy(int idx) => Table<RulePos>.Copy(idx);

    public RulePos? GetRulePosCopyByPosKey(int page, int position) =>
        Copy(rulePositions, RulePos.GetRulePosKey(page, position), "RulePos没有此posKey");

    public Rule? GetRuleByCopy(int idx) => Table<Rule>.Copy(idx);

    /// <summary>
    /// Takes a finished key, which must come from Rule.GetRulePosKey with group and page, as in
    /// IndexRules.
    /// </summary>
    public Rule? GetRuleCopyByPosKey(int posKey) => Copy(rulesByChoice, posKey, "Rule没有此posKey");

    public ReinLevel? GetReinLevelByCopy(Sect.SectType sectType, bool isCopy) =>
        isCopy ? Table<ReinLevel>.Copy((int)sectType, sectType.ToString()) : Table<ReinLevel>.Get((int)sectType, sectType.ToString());

    public List<ReinLevel> GetReinLevelAllByCopy(bool isCopy) =>
        isCopy ? Table<ReinLevel>.Rows.Values.Copies() : [.. Table<ReinLevel>.Rows.Values];

    public ReinTalent? GetReinTalentByCopy(int idx, bool isCopy) => One<ReinTalent>(idx, isCopy);

    public ReinTalent? GetReinTalentByCopy(int layer, int pos, bool isCopy)
    {
        var key = ReinTalent.GetKey(layer, pos);
        return isCopy ? Copy(talents, key, "ReinTalent没有此key") : Find(talents, key, "ReinTalent没有此key");
    }

    public List<ReinTalent> GetReinTalentsByLayer(int layer, bool isCopy)
    {
        // Looks at the whole index, not at the layer: a layer without talents simply gives an
        // empty list.
        TellIfEmpty(talents.Count);
        var rows = talents.Values.Where(t => t.Layer == layer);
        // Without isCopy the list holds the indexed rows themselves, and a change to one would
        // show in every later lookup.
        return isCopy ? rows.Copies() : [.. rows];
    }

    /// <summary>
    /// Clones what Find returns, so that callers can change their row without touching the index; a
    /// miss stays null.
    /// </summary>
    static TRow? Copy<TRow>(OrderedDictionary<int, TRow> rows, int key, string miss)
        where TRow : DescObject => (TRow?)Find(rows, key, miss)?.Clone();
}
