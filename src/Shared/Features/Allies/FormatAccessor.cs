namespace Shared;

/// <summary>Whose battles of a race the spells are prepared for: the first round, or the later ones.</summary>
public enum PrepareSpellType
{
    None,
    PlayerStart,
    PlayerNext,
}

/// <summary>What an order of spells holds for a round without one, in place of a position among the learnt spells.</summary>
public static class NoSpell
{
    public const int Idle = -1;

    /// <summary>A plain blow.</summary>
    public const int Blow = -2;
}

/// <summary>
/// The formation and the bonuses around it: souls, soul bodies, children, runes, laws and the spirits of the four quarters.
/// </summary>
public sealed class FormatAccessor : IWired
{
    /// <summary>A law set on a page, and the bits of the positions that are open there.</summary>
    public sealed class RulePageData : IWired
    {
        /// <summary>0 or less for none.</summary>
        public int Rule;
        public int RuleUnlock;

        public void Body(Wire w) => w.I32(ref Rule).I32(ref RuleUnlock);
    }

    /// <summary>The row of the formation's level.</summary>
    public int FormatId;

    /// <summary>The player's own points of each element.</summary>
    public OrderedDictionary<Soul.SoulType, int> SoulDic = [];

    /// <summary>The soul bodies of each page, and the page in use.</summary>
    public List<List<int>> SoulBodyList = [];
    public int CurSoulBodyPage;

    /// <summary>The children in the formation, by slot.</summary>
    public List<int> ChildList = [];

    /// <summary>The runes in each place, by slot.</summary>
    public OrderedDictionary<Rune.RuneSubType, List<int>> RuneDic = [];

    public bool PrepareInited;

    /// <summary>For each of six rounds a spell's position in the player's container, or <see cref="NoSpell"/>.</summary>
    public OrderedDictionary<PrepareSpellType, int[]> PrepareSpellDict = [];

    /// <summary>The page whose next position is being opened, and since when; 0 while none is.</summary>
    public int RuleUnlockPage;
    public long RuleUnlockTime;
    public List<RulePageData> RulePageList = [];

    public OrderedDictionary<NimbusType, int> NimbusDict = [];

    /// <summary>Worms slain.</summary>
    public int NimbusWormIndex;

    public void Body(Wire w)
    {
        w.U8(ref CurSoulBodyPage)
            .I32(ref FormatId)
            .Map(ref SoulDic, (Wire w, ref Soul.SoulType type, ref int points) => w.U8(ref type).I16(ref points))
            .List(ref SoulBodyList, (Wire w, ref List<int> page) => w.Ints(ref page))
            .Ints(ref ChildList)
            .Map(ref RuneDic, (Wire w, ref Rune.RuneSubType place, ref List<int> runes) => w.U8(ref place).Ints(ref runes))
            .U8(ref RuleUnlockPage)
            .I64(ref RuleUnlockTime)
            .Records(ref RulePageList)
            .U8(ref NimbusWormIndex)
            .Map(ref NimbusDict, (Wire w, ref NimbusType type, ref int level) => w.U8(ref type).I32(ref level));
        if (!w.Reading)
            return;
        // every place can be looked up, also when nothing is in it
        foreach (
            var place in (ReadOnlySpan<Rune.RuneSubType>)
                [Rune.RuneSubType.Big, Rune.RuneSubType.Red, Rune.RuneSubType.Blue, Rune.RuneSubType.Yellow]
        )
            RuneDic.TryAdd(place, []);
    }

    public List<int> GetCurEquipSoulBodys() => SoulBodyList.ElementAtOrDefault(CurSoulBodyPage) ?? [];

    public int GetSoulCount(int minSoulPoint) => SoulDic.Values.Count(points => points >= minSoulPoint);

    /// <summary>Whether so many roots have so many points, as some breakthroughs ask.</summary>
    public bool HasRoots(int kinds, int points) => GetSoulCount(points) >= kinds;

    public bool IsRuleUnlockFinish(long now) => RuleUnlockTime > 0 && RuleUnlockTime + GameConstUtils.time_rule_pos_unlock <= now;

    /// <summary>The worth of each element, from the player's own points and from the fates of the children in the formation.</summary>
    public OrderedDictionary<Soul.SoulType, int> GetAllSoulPoint(OrderedDictionary<int, ChildData> developChildDic)
    {
        var total = new OrderedDictionary<Soul.SoulType, int>();
        foreach (var id in ChildList)
            if (developChildDic.TryGetValue(id, out var child) && Table<ChildResult>.Get(child.FateIdx) is { } fate)
                fate.GetSoulPointDic(child.GetBattleValue(), total);
        foreach (var (type, points) in SoulDic)
            total[type] = total.GetValueOrDefault(type) + Soul.GetSoulValue(type, points);
        return total;
    }

    /// <summary>What the formation's level, runes, soul bodies and awakened souls add to the hero.</summary>
    public Dictionary<PromType, int> GetFormatPromAddtion(OrderedDictionary<int, ChildData> developChildDic)
    {
        var bonus = new Dictionary<PromType, int>();
        if (Table<Formation>.Get(FormatId) is { } level)
            bonus.Add(level.PromType, level.PromVal);
        foreach (var runes in RuneDic.Values)
            Rune.GetRunePromAdd(bonus, runes);
        foreach (var id in GetCurEquipSoulBodys())
            if (Table<SoulBody>.Get(id) is { } body)
                bonus.Add(body.PromType, body.PromValue);
        foreach (var soul in FormationSoul.FormationSoulFetcher.GetFormationSoulActive(GetAllSoulPoint(developChildDic)))
            bonus.Add(soul.PromType, soul.PromValue);
        return bonus;
    }

    public Dictionary<PromType, int> GetRuleProm()
    {
        var bonus = new Dictionary<PromType, int>();
        foreach (var page in RulePageList)
            if (Table<Rule>.Get(page.Rule) is { } law)
                LSpell.GetBookSpellProm(law.BookSpell, bonus);
        return bonus;
    }

    public Dictionary<PromType, int> GetNimbusPromAddtion()
    {
        var bonus = new Dictionary<PromType, int>();
        foreach (var (type, level) in NimbusDict)
            if (level > 0 && Nimbus.NimbusFetcher.GetNimbusByCopy(type) is { } spirit)
                PromTypeTool.AddPutPromDict(bonus, spirit.PromType, level * spirit.PromValue);
        return Table<NimbusWorm>.Get(GameConstUtils.id_nimbus_worm_san_shi) is { } worm
            ? LSpell.GetBookSpellProm(worm.BookSpell.Take(NimbusWormIndex), bonus)
            : bonus;
    }
}
