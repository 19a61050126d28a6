/*
 * Tests what single rows calculate, mostly on rows built in memory with just the columns the
 * calculation reads. Where a method looks up further rows, Add puts them into the static tables
 * first. The constructor makes sure that the game's tables are loaded, which happens at most once
 * through Tables.Load, and the class fixture reads them again after the last test, so that the
 * added rows do not reach other classes.
 */
namespace Client.Tests;

/// <summary>What the rows work out from their columns.</summary>
public sealed class RowTests : IClassFixture<Tables.Restored>
{
    public RowTests() => Tables.Load();

    static void Add<T>(params (int Key, T Row)[] rows)
        where T : DescObject, new()
    {
        // The indexer replaces a row of the same key instead of throwing. Each row type has its
        // own table, so the same number can serve for a Recipe and a Travel.
        foreach (var (key, row) in rows)
            Table<T>.Rows[key] = row;
    }

    /// <summary>
    /// The expected keys give each position two decimal digits, the first one lowest, and put the
    /// page above them: [3, 5] on page 2 is 3 + 5 * 100 + 2 * 10000 = 20503. Without positions the
    /// key is the page itself.
    /// </summary>
    [Theory]
    [InlineData(new int[0], 7, 7)]
    [InlineData(new[] { 1, 2 }, 0, 201)]
    [InlineData(new[] { 3, 5 }, 2, 20503)]
    public void A_law_is_found_by_its_chosen_positions_and_its_page(int[] positions, int page, int key) =>
        Assert.Equal(key, Rule.GetRulePosKey(positions, page));

    [Fact]
    public void Positions_of_a_page_are_numbered_across_its_groups()
    {
        var page = new RulePage { Group = [3, 4, 2] };
        // Numbers start at 1 and run on through the groups: the first place of group 2 comes after
        // 3 + 4 others and is therefore 8.
        Assert.Equal([2, 4, 8], [page.GetRulePosPosition(0, 1), page.GetRulePosPosition(1, 0), page.GetRulePosPosition(2, 0)]);
    }

    /// <summary>
    /// The grade is an index into MinNum. 99 lies under the 100 of grade 1 and stays at 0, and
    /// points below the lowest least still give 0, not -1.
    /// </summary>
    [Theory]
    [InlineData(-5, 0)]
    [InlineData(99, 0)]
    [InlineData(100, 1)]
    [InlineData(999, 2)]
    public void Points_reach_the_highest_grade_whose_least_they_have(int points, int grade) =>
        Assert.Equal(grade, new Soul { MinNum = [0, 100, 300] }.GetValueIndex(points));

    /// <summary>
    /// Rein holds the price of the next level, indexed by the present one: 2 points at level 0, 4
    /// at level 1, and at level 2 there is no entry left. A taken group blocks the first level
    /// only; a talent that has begun can go on.
    /// </summary>
    [Theory]
    [InlineData(9, 0, 9, false, false)] // too little spent before
    [InlineData(10, 0, 1, false, false)] // too little left
    [InlineData(10, 0, 2, false, true)]
    [InlineData(10, 0, 2, true, false)] // another of its group is learnt
    [InlineData(10, 1, 4, true, true)] // it is learnt itself
    [InlineData(10, 2, 9, false, false)] // at the top
    public void A_talent_is_learnt_when_points_and_its_group_allow_it(int spent, int level, int left, bool groupTaken, bool can) =>
        Assert.Equal(
            can,
            new ReinTalent
            {
                Need = 10,
                Rein = [2, 4],
                Mutex = 3,
            }.GetTalentCanLearn(spent, level, left, groupTaken ? [3] : [])
        );

    /// <summary>
    /// A stage counts as soon as its amount is reached, so 499 has completed the 100 but not the
    /// 500. The last case is larger than an int can hold and still ends at the last stage, 3.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(100, 1)]
    [InlineData(499, 1)]
    [InlineData(2000, 3)]
    [InlineData(5_000_000_000, 3)]
    public void Damage_completes_the_stages_of_the_world_boss(long damage, int stage) =>
        Assert.Equal(
            stage,
            new SubFestivity { Type = SubFestivity.SubFestivityType.ChildWorldBoss, Condition = [100, 500, 2000] }.GetWorldBossStage(damage)
        );

    [Fact]
    public void A_fate_brings_more_of_its_elements_to_a_stronger_child()
    {
        var fate = new ChildResult
        {
            Type = ChildResult.ResultType.Fate,
            Misc = [1, 2, 3],
            PromMisc = [1000, 0, 500],
        };
        // Entries with 0 in PromMisc are left out of the result. Between 2449 and 2500 lies a
        // step: the entry of 500 goes from 3 to 4, and that of 1000, twice as much, from 6 to 8.
        Assert.Equal([new(Soul.SoulType.JIN, 6), new(Soul.SoulType.SHUI, 3)], fate.GetSoulValueDic(2449));
        Assert.Equal([new(Soul.SoulType.JIN, 8), new(Soul.SoulType.SHUI, 4)], fate.GetSoulValueDic(2500));
        fate.Misc = [1, 2, 3, 4, 5];
        fate.PromMisc = [7, 0, 0, 0, 9];
        // With five entries the amounts 7 and 9 come out as they are written, even for a strength
        // of 1.
        Assert.Equal([new(Soul.SoulType.JIN, 7), new(Soul.SoulType.TU, 9)], fate.GetSoulValueDic(1));
    }

    [Fact]
    public void Owned_recipes_come_first_and_are_marked()
    {
        var recipes = Enumerable.Range(1, 4).Select(id => new Recipe { Idx = id }).ToList();
        var shown = Recipe.GetLevelRecipes([2, 4], recipes)!;
        // 4 stands before 2 although both lists name 2 first; the recipes not owned keep their
        // order behind them.
        Assert.Equal([4, 2, 1, 3], shown.Select(recipe => recipe.Idx));
        Assert.Equal([true, true, false, false], shown.Select(recipe => recipe.isUnLock));
    }

    [Fact]
    public void Finished_pills_add_up_and_treasures_stand_alone()
    {
        Add((910_001, new Recipe { Type = Recipe.RecipeType.Drug }), (910_002, new Recipe { Type = Recipe.RecipeType.Equip }));
        // The two recipes differ only in their type. For Drug the two 5s become one entry of
        // amount 2 at the place of the first; for Equip each stays an entry of amount 1, in the
        // given order.
        Assert.Equal([(5, 2), (7, 1)], Recipe.GetGoodsDropList([5, 7, 5], 910_001).Select(goods => (goods.GoodsIdx, goods.Amount)));
        Assert.Equal([(5, 1), (7, 1), (5, 1)], Recipe.GetGoodsDropList([5, 7, 5], 910_002).Select(goods => (goods.GoodsIdx, goods.Amount)));
    }

    [Fact]
    public void Prestige_within_a_level_counts_from_where_the_last_one_ended()
    {
        const PrestigeLevel.PrestigeType ladder = PrestigeLevel.PrestigeType.Max;
        // This is the level below the tested one. It ends at 200, so 260 points are 60 into level
        // 3, which spans 500 - 200 = 300.
        Add((PrestigeLevel.getKey(2, ladder), new PrestigeLevel { Demand = 200 }));
        var level = new PrestigeLevel
        {
            Type = ladder,
            Level = 3,
            Demand = 500,
            CurPrestige = 260,
        };
        Assert.Equal((60, 300), (level.GetCurLevelPrestigeOffset(), level.GetCurLevelPrestigeMax()));
        level.Level = 1;
        // Level 1 has no level below it, so nothing is subtracted from either number.
        Assert.Equal((260, 500), (level.GetCurLevelPrestigeOffset(), level.GetCurLevelPrestigeMax()));
    }

    [Fact]
    public void Raising_a_spell_costs_each_level_up_to_the_end_of_the_table()
    {
        Add(
            (
                9001,
                new SpellLevelUp
                {
                    Level = 9001,
                    CostGold = 10,
                    CostPotential = 1,
                }
            ),
            (9002, new SpellLevelUp { CostGold = 20, CostPotential = 2 })
        );
        int Cost(GamePlayer.WealthType money, int times) => Table<SpellLevelUp>.Rows[9001].GetSpellDevelopCost(money, times);
        // No row follows 9002, so five times cost the same 10 + 20 as two, and zero times cost
        // nothing.
        Assert.Equal([0, 10, 30, 30], new[] { 0, 1, 2, 5 }.Select(times => Cost(GamePlayer.WealthType.Gold, times)));
        // Potential adds up its own column, 1 + 2 = 3; a currency that the rows have no price in
        // costs 0.
        Assert.Equal((3, 0), (Cost(GamePlayer.WealthType.Potentail, 2), Cost(GamePlayer.WealthType.Diamond, 2)));
    }

    [Fact]
    public void A_place_lists_its_unfinished_events_with_their_state()
    {
        Add((910_001, new Travel { EventList = [910_011, 910_012, 910_013] }));
        Add(
            (910_011, new TravelEvent { Idx = 910_011, EventList = [1, 2, 3] }),
            (910_012, new TravelEvent { Idx = 910_012, EventList = [1, 2] }),
            (910_013, new TravelEvent { Idx = 910_013, EventList = [1] })
        );
        // The numbers are steps done. 910_011 has all 3 of 3 and drops out, 910_012 has 1 of 2 and
        // is also the event passed in, hence WaitTrigger, and 910_013 has no entry at all and gets
        // None.
        var done = new Dictionary<int, int> { [910_011] = 3, [910_012] = 1 };
        Assert.Equal(
            [(910_012, TravelEvent.EventState.WaitTrigger), (910_013, TravelEvent.EventState.None)],
            TravelEvent.GetTravelEvents(910_001, done, 910_012)!.Select(row => (row.Idx, row.State))
        );
        done[910_012] = 2;
        done[910_013] = 1;
        // With every event finished the result is null, not an empty list, so callers have to
        // check for it.
        Assert.Null(TravelEvent.GetTravelEvents(910_001, done, 0));
    }

    [Theory]
    [InlineData(Commodity.ConditionType.Level, new[] { 30 }, true, "")]
    [InlineData(Commodity.ConditionType.Level, new[] { 31 }, false, "人物等级达到:31级")]
    [InlineData(Commodity.ConditionType.Fame, new[] { 3, 4 }, true, "")]
    [InlineData(Commodity.ConditionType.Fame, new[] { 3, 5 }, false, "声望等级达到:伍阶")]
    [InlineData(Commodity.ConditionType.Age, new[] { 16 }, true, "")]
    [InlineData(Commodity.ConditionType.Age, new[] { 17 }, false, "年龄达到:17岁")]
    [InlineData(Commodity.ConditionType.None, new int[0], false, "")]
    public void Goods_are_open_to_players_who_have_come_far_enough(
        Commodity.ConditionType condition,
        int[] needed,
        bool open,
        string missing
    )
    {
        var player = new GamePlayer { Level = 30 };
        // For Fame the second number is the least level: the player's 4 meets [3, 4] but not [3,
        // 5], and the message writes the 5 as a Chinese numeral. The age is not set anywhere; at
        // now = 0 such a player counts as 16.
        player.PrestigeDic[PrestigeLevel.PrestigeType.TianJi] = new() { Level = 4 };
        Assert.Equal(
            (open, missing),
            (Commodity.GetCommodityOpen(new() { MConditionType = condition, ConditionValue = needed }, player, now: 0, out var text), text)
        );
    }

    [Fact]
    public void Unfinished_levels_of_an_achievement_tell_how_far_the_player_is()
    {
        using var game = new TestPlayer();
        var counts = game.State.AchievementAccessor;
        counts.AddGold = 254_000;
        // The row's parameter 1 is the index from which the counts are added: 6 + 7 = 13, without
        // the 5.
        counts.ProduceEquip = [5, 6, 7];
        // The first level of achievement 1 is done, so its text below carries no progress.
        counts.AchievementInfo = new() { [1] = 1 };
        static Achievement Row(int id, Achievement.ConType counted, int parameter, params int[] targets) =>
            new()
            {
                Idx = id,
                MyConType = counted,
                ConProm = parameter,
                Order = 5,
                ConValue = targets,
                Names = ["甲", "乙"],
                Desc = ["一", "二"],
            };
        List<Achievement> rows =
        [
            Row(1, Achievement.ConType.ObtainGold, 0, 100_000, 1_000_000),
            Row(2, Achievement.ConType.ProduceEquipNum, 1, 10, 20),
        ];
        var levels = Achievement.GetAchievementsByCopy(rows, Achievement.AchieveSubType.None, new())!;
        // Large numbers are cut to whole units of 10,000, so 254,000 shows as 25. A count beyond
        // its target is not capped: 13/10.
        Assert.Equal(["一", "二(25万/100万)", "一(13/10)", "二(13/20)"], levels.Select(level => level.Desc));
        // Each level gets the row's order times 100 plus its own index, which keeps the levels of
        // one row together: 5 becomes 500 and 501.
        Assert.Equal([500, 501, 500, 501], levels.Select(level => level.Order));
    }
}
