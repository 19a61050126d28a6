/*
 * Checks rules for children, companions, world sites, growing counts and dungeon maps directly on
 * the state classes, without a server. Tests that need table rows add their own with ids from
 * 930_000 on, after the constructor has loaded the tables, and pick those out where a result could
 * also hold other rows.
 */
namespace Client.Tests;

public class AllyTests : IClassFixture<Tables.Restored>
{
    public AllyTests() => Tables.Load();

    [Fact]
    public void A_child_wears_its_spells_in_the_order_in_which_it_learnt_them()
    {
        const Spell.SpellTypeEnum attack = Spell.SpellTypeEnum.Atk;
        Spell.SpellTypeEnum[] kinds = [attack, Spell.SpellTypeEnum.Passive, Spell.SpellTypeEnum.Mental, attack, attack, attack];
        foreach (var (i, kind) in kinds.Index())
            Table<Spell>.Rows[930_000 + i] = new() { Idx = 930_000 + i, Type = kind };
        var child = new ChildData { SpellList = [930_002, 930_003, 930_001, 930_000, 930_005, 930_004] };
        // The first three places go to attack spells as learnt: 3, 0, 5. Spell 4 is a fourth
        // attack and finds no place, the mental spell 2 takes the last one, and the passive spell
        // 1 is not worn.
        Assert.Equal([930_003, 930_000, 930_005, null, null, 930_002], child.GetAssemSpell().Select(spell => spell?.Idx));
    }

    /// <summary>
    /// The tenth is cut to a whole number and never falls below 1: 25 gives 2, while 9 and -80 both
    /// give 1.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(9, 1)]
    [InlineData(25, 2)]
    [InlineData(-80, 1)]
    public void A_childs_worth_is_a_tenth_of_what_it_learnt(int coefficient, int worth) =>
        Assert.Equal(worth, new ChildData { PromDic = new() { [PromType.Str] = coefficient } }.GetBattleValue());

    [Theory]
    [InlineData(0, "未知")]
    [InlineData(2, "阿萝")]
    [InlineData(3, "未知")]
    public void A_ranked_companion_bears_the_name_of_its_sex(int sex, string name)
    {
        // Sex counts from 1, so 2 picks the second name; 0 and 3 lie outside the list and give the
        // unknown name.
        Table<Companion>.Rows[930_301] = new() { Quality = -1, SexName = ["阿岩", "阿萝"] };
        Assert.Equal(name, new WorldCreatorRankItem { CompanionIdx = 930_301, CompanionSex = sex }.CompanionName);
    }

    [Fact]
    public void A_land_opens_the_sites_beside_it()
    {
        var line = GameConstUtils.world_creator_map_line;
        Assert.True(line > 2);
        // Sites are numbered row by row, so the neighbours are one away in the row and one line
        // away above and below. The entry at 2 * line has no land and must open nothing.
        HashSet<int> Opened(int pos) =>
            WorldCreatorAccessor.GetUnlockPos(
                new()
                {
                    [pos] = new() { Land = 1 },
                    [2 * line] = new(),
                },
                line * line
            );
        Assert.Equal([1, line, line + 2, 2 * line + 1], Opened(line + 1).Order());
        // The site numbered line follows directly but begins the next row, so it is no neighbour.
        Assert.Equal([line - 2, 2 * line - 1], Opened(line - 1).Order()); // upper right corner
        Assert.Equal([line * (line - 2), line * (line - 1) + 1], Opened(line * (line - 1)).Order()); // lower left corner
    }

    [Fact]
    public void One_building_of_a_sort_may_stand_and_it_needs_its_land()
    {
        Table<CreateLand>.Rows[930_101] = new() { Idx = 930_101, Type = 77 };
        foreach (
            var building in (CreateBuilding[])
                [
                    new() { Idx = 930_201, Sort = 930 },
                    new() { Idx = 930_202, Sort = 930 },
                    new() { Idx = 930_203, NeedLand = 77 },
                    new() { Idx = 930_204, NeedBuild = 930_201 },
                    new() { Idx = 930_205, NeedBuild = 930_202 },
                ]
        )
            Table<CreateBuilding>.Rows[building.Idx] = building;
        var world = new WorldCreatorAccessor
        {
            CurMapItemDic = new()
            {
                [3] = new() { Land = 930_101, Building = 930_201 },
                [4] = new() { Land = 930_101 },
            },
        };
        int[] Offered(int pos) =>
            [.. from building in world.GetCanCreateBuilding(pos) where building.Idx is > 930_000 and < 940_000 select building.Idx];
        // 201 stands already and 202 shares its sort, which also rules out 205. Site 4 has the
        // land for 203, and 204 needs 201, which may stand on another site.
        Assert.Equal([930_203, 930_204], Offered(4));
        // The land here already bears a building, so 203 is not offered, while 204 asks for no
        // land.
        Assert.Equal([930_204], Offered(3));
        Assert.Equal([930_204], Offered(5));
    }

    /// <summary>
    /// First row: 7,300,000 ms hold two full intervals, so 1 becomes 3, and the third ends at
    /// 10,800,000, which is 3,500,000 away. At the limit the wait is still told. An interval of 0
    /// leaves 9 as it is, even above the limit of 5.
    /// </summary>
    [Theory]
    [InlineData(1, 7_300_000, 3_600_000, 5, 3, 3_500_000)]
    [InlineData(1, 3_500_000, 3_600_000, 5, 1, 100_000)]
    [InlineData(4, 7_300_000, 3_600_000, 5, 5, 3_500_000)]
    [InlineData(9, 7_300_000, 0, 5, 9, 0)] // nothing grows, and nothing is taken away
    public void A_free_count_grows_up_to_its_limit(int held, int ago, int interval, int max, int now, long untilNext)
    {
        var count = new GrowingCount(held, 0, interval, max);
        Assert.Equal(now, count.At(ago));
        Assert.Equal(untilNext, count.UntilNext(ago));
    }

    [Fact]
    public void A_value_that_a_map_does_not_have_yet_never_starts_below_zero()
    {
        var map = new DungeonMapAccessor
        {
            ItemDic = new() { [1] = 2 },
            EventDic = new() { [1] = 2 },
        };
        foreach (var id in (int[])[1, 2])
            map.SetMapSave([
                new(DungeonMapAccessor.MapSaveType.Item, id, -3),
                new(DungeonMapAccessor.MapSaveType.Event, id, -1),
                new(DungeonMapAccessor.MapSaveType.EnterClose, 0, 5),
            ]);
        Assert.True(map.IsEntered);
        // An item's value is added, 2 - 3 = -1, while an event's replaces the old one. For id 2,
        // which neither map has, both start at 0. The closed place 5 comes twice and is kept once.
        Assert.Equal([-1, 0], map.ItemDic.Values);
        Assert.Equal([-1, 0], map.EventDic.Values);
        Assert.Equal([5], map.EnterClosePos);
    }
}
