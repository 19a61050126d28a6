/*
 * Tests the rows against rules that span several fields, rows or tables. CheckRules states each
 * rule as a condition that a good row meets; Rule applies it to all rows of a type and reports the
 * failing ones at their first cell, and Unique builds on Rule. Several conditions look into Table,
 * so those tables must be filled before CheckRules runs.
 */
namespace Shared;

/// <summary>Rules that no single column can state.</summary>
partial class TableCheck
{
    void CheckRules()
    {
        Rule<MapData>("a grid needs width × height cells", m =>
            !m.Type.IsDungeonMap() || (m.Size is [var width, var height] && m.TerrainType.Length == width * height)
        );
        // Walkable has one bit for each cell. With Entry 5 the shift brings bit 5 to the lowest
        // place, and an odd result means that it is set.
        Rule<MapData>("the first cell must be open", m => !m.Type.IsDungeonMap() || !(m.Walkable >> m.Entry).IsEven);
        Rule<MapData>("a path has one reward for each of its cells", m =>
            m.Type is not (MapData.MapType.ResMap or MapData.MapType.PVPResMap or MapData.MapType.FestivitySearchMap)
            || (m.WalkList.Length > 0 && m.WalkList.Length == m.Reward.Length)
        );
        Rule<MapData>("it opens at no level", m => m.OpenLevel > 0);
        Rule<CrossMap>("it needs width × height cells", m => m.Size is [var width, var height] && m.Type.Length == width * height);
        Rule<CrossProm>("it is made of two choices", p => p.Choice is [> 0, > 0]);

        // Fame needs two values, the other conditions one.
        Rule<Shop>("its condition never opens it", s =>
            s.MConditionType != Shop.ConditionType.None && s.ConditionValue.Length >= (s.MConditionType == Shop.ConditionType.Fame ? 2 : 1)
        );
        Rule<Commodity>("its condition never opens it", c =>
            c.MConditionType != Commodity.ConditionType.None
            && c.ConditionValue.Length >= (c.MConditionType == Commodity.ConditionType.Fame ? 2 : 1)
        );
        Rule<Commodity>("it has no price", c => c.Number.Length > 0);
        // With two monthly cards both rows are reported.
        Rule<Recharge>("there is exactly one monthly card", r =>
            r.Type != Recharge.RechargeType.Month || Rows<Recharge>().Count(other => other.Type == r.Type) == 1
        );
        Rule<Recharge>("the monthly card gives another amount than num_vip_give_diamond says", r =>
            r.Type != Recharge.RechargeType.Month || r.Diamond + r.DiamondAdd == GameConstUtils.num_vip_give_diamond
        );
        Rule<Recipe>("it makes nothing", r => r.Quality0 > 0);
        Rule<Equip>("it gives nothing", e => e.PromValue.Length > 0);
        // Only one level of nesting is allowed. A part without a row gives null here and passes
        // this rule.
        Rule<Loot>("a group is made of lists, not of groups", l =>
            l.Type != Loot.LootGroup.Group
            || l.LootsMisc.All(part => Table<Loot>.Rows.GetValueOrDefault(part)?.Type != Loot.LootGroup.Group)
        );

        // The thresholds 0, 10, 50 pass; 0, 10, 10 fail, and so does an empty list.
        Rule<Soul>("its grades must rise from 0", s => s.MinNum is [0, ..] && Rises(s.MinNum));
        Rule<RulePage>("a page has three groups", p => p.Group.Length == 3);
        // The type is written with its namespace because within this class the bare name means the
        // method Rule.
        Unique<Rule>("a law above has the same positions", r => Shared.Rule.GetRulePosKey(r.Group, r.Page));
        Unique<RulePos>("a position above has the same place", p => RulePos.GetRulePosKey(p.Page, p.Position));
        Unique<ReinTalent>("a talent above has the same place", t => ReinTalent.GetKey(t.Layer, t.Position));
        // A level with no row before it passes; equal experience does not.
        Rule<HeroLevelUp>("it needs more experience than the level before", l =>
            Table<HeroLevelUp>.Rows.GetValueOrDefault(l.Level - 1) is not { } before || before.Exp < l.Exp
        );
        // The key holds the type too, so a level is compared only with the one before it of the
        // same type.
        Rule<PrestigeLevel>("it needs more prestige than the level before", l =>
            l.Level < 2
            || Table<PrestigeLevel>.Rows.GetValueOrDefault(PrestigeLevel.getKey(l.Level - 1, l.Type)) is not { } before
            || before.Demand < l.Demand
        );

        Rule<PartnerGroup>("a group has eight friends and at most two children", g => g.NpcList.Length == 8 && g.Relation.Length <= 2);
        Rule<Companion>("it needs a name for each sex", c => c.SexName.Length == 2);
        // The shorter list sets the limit: four damage steps with three names allow three rewards.
        Rule<SubFestivity>("a world boss needs rising damage, with a name and at most one reward for each", f =>
            f.Type != SubFestivity.SubFestivityType.ChildWorldBoss
            || (f.Condition.Length > 0 && Rises(f.Condition) && f.Reward.Length <= Math.Min(f.Condition.Length, f.HeroName.Length))
        );
        // The length is tested apart, since All is true for an empty list.
        Rule<SageBoss>("it has no life", b => b.MaxHp.Length > 0 && b.MaxHp.All(hp => hp > 0));
        // Fails both ways: when the last row is not marked as boss and when an earlier one is.
        Rule<SageBoss>("the last sage, and no other, is the final one", b => b.IsBoss == (b == Rows<SageBoss>().Last()));
    }

    IEnumerable<TRow> Rows<TRow>()
        where TRow : DescObject => sources.All[typeof(TRow).Name].Rows.Cast<TRow>();

    void Rule<TRow>(string broken, Func<TRow, bool> holds)
        where TRow : DescObject
    {
        // Row i of the objects and row i of the file must be the same row, or errors would point
        // to the wrong line.
        var (_, file, rows) = sources.All[typeof(TRow).Name];
        for (var i = 0; i < rows.Count; i++)
            if (!holds((TRow)rows[i]))
                file.Report(file.Rows[i][0], broken);
    }

    void Unique<TRow>(string taken, Func<TRow, int> keyOf)
        where TRow : DescObject
    {
        var keys = new HashSet<int>();
        // Add returns false for a key seen before, so of the keys 7, 9, 7 only the third row is
        // reported. This relies on Rule calling the condition once for each row.
        Rule<TRow>(taken, row => keys.Add(keyOf(row)));
    }

    /// <summary>
    /// Compares each value with its neighbour, strictly; a list of none or one counts as rising.
    /// </summary>
    static bool Rises<T>(T[] values)
        where T : IComparable<T> => values.Zip(values.Skip(1)).All(pair => pair.First.CompareTo(pair.Second) < 0);
}
