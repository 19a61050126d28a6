/*
 * Puts small rows with ids from 920_000 on into the tables, builds the state that refers to them
 * and compares the summed bonuses with totals worked out by hand. Most bonuses go through a book,
 * a BookSpell row that holds one attribute and its value. The constructor lays down three such
 * books before each test case, and the tests point spells, talents and companions at them.
 */
namespace Client.Tests;

/// <summary>What spells, talents, companions and the formation add to the hero, worked out by hand.</summary>
public class BonusTests : IClassFixture<Tables.Restored>
{
    /// <summary>
    /// Rows are stored under their Idx and replace a row that has the same one, so running it again
    /// for each case does no harm.
    /// </summary>
    static void Rows<T>(params T[] rows)
        where T : DescObject, new()
    {
        foreach (var row in rows)
            Table<T>.Rows[row.Idx] = row;
    }

    static BookSpell Book(int id, PromType kind, int value) =>
        new()
        {
            Idx = id,
            BaseAttType = [kind],
            BaseAttVal = [value],
        };

    public BonusTests()
    {
        Tables.Load();
        // The expected sums are made of these: 50 and 7 strength, 3 luck.
        Rows(Book(920_001, PromType.Str, 50), Book(920_002, PromType.Luk, 3), Book(920_003, PromType.Str, 7));
    }

    [Theory]
    [InlineData(920_010, 8, 0, 0)]
    [InlineData(920_010, 9, 50, 0)]
    [InlineData(920_013, 8, 50, 3)] // the step between has no row
    [InlineData(920_013, 9, 57, 3)]
    public void A_spell_brings_the_books_of_the_steps_that_it_has_completed(int id, int level, int strength, int luck)
    {
        // Ids that follow each other are steps of one spell, and 920_012 is left out. At 920_013
        // the earlier steps count as complete, giving 50 strength and 3 luck; its own 7 come only
        // at level 9, its LevelMax.
        Rows(
            new Spell { Idx = 920_010, MyBookSpell = 920_001 },
            new Spell { Idx = 920_011, MyBookSpell = 920_002 },
            new Spell { Idx = 920_013, MyBookSpell = 920_003 }
        );
        var spell = new Spell
        {
            Idx = id,
            CurLevel = level,
            LevelMax = 9,
        };
        Assert.Equal(3, LSpell.GetSpellMaxState(id));
        Assert.Equal(strength, LSpell.GetBookSpellProm([spell]).GetValueOrDefault(PromType.Str));
        // The empty place is skipped, and a spell worn twice counts twice.
        Assert.Equal(2 * strength, LSpell.GetBookSpellProm([spell, null, spell]).GetValueOrDefault(PromType.Str));
        Assert.Equal(luck, LSpell.GetBookSpellLuk(spell));
    }

    [Fact]
    public void Talents_add_up_and_those_beyond_their_row_add_nothing()
    {
        Rows(
            new ReinTalent
            {
                Idx = 920_101,
                Mutex = 2,
                Spell = [1, 1],
                BookSpell = [0, 920_001],
            },
            new ReinTalent
            {
                Idx = 920_102,
                Spell = [1],
                BookSpell = [920_003, 920_001],
            },
            new ReinTalent
            {
                Idx = 920_103,
                Mutex = 2,
                Spell = [1],
                BookSpell = [920_003],
            }
        );
        var talents = new ReinAccessor
        {
            ReinTalentDic = new()
            {
                [920_101] = 2,
                [920_102] = 2,
                [920_103] = 1,
            },
        };
        // A talent's level, counted from 1, picks its book. 920_101 at level 2 gives 50 and
        // 920_103 at level 1 gives 7. 920_102 is at level 2 but has a single Spell entry, so its
        // second book is not counted.
        Assert.Equal([new(PromType.Str, 57)], talents.GetReinTalentPromAddtion());
        // Two of the talents name 2 as their Mutex, and it is told once.
        Assert.Equal([2], talents.GetMuteIdxs());
        talents.ReinTalentDic[920_101] = 1; // this level has no book
        Assert.Equal([new(PromType.Str, 7)], talents.GetReinTalentPromAddtion());
    }

    [Fact]
    public void Every_companion_gives_its_books_and_the_paired_one_its_attributes_too()
    {
        Rows(
            new Companion
            {
                Idx = 920_201,
                UnlockLevel = [1, 10, 30],
                BookSpell = [920_001, 920_002, 920_003],
                Attribute = [(int)PromType.Mana],
                AttValue = [100],
            }
        );
        Rows(
            new Companion
            {
                Idx = 920_202,
                UnlockLevel = [5],
                BookSpell = [920_003],
                Attribute = [(int)PromType.Mana],
                AttValue = [1000],
            }
        );
        Table<CompanionLevel>.Rows[9210] = new() { Level = 9210, AddLevel = 15000 };
        var companions = new CompanionAccessor
        {
            CurCompanion = 920_201,
            CompanionDic = new()
            {
                [920_201] = new()
                {
                    Idx = 920_201,
                    Level = 9210,
                    AttArray = [11000],
                },
                [920_202] = new()
                {
                    Idx = 920_202,
                    Level = 4,
                    AttArray = [11000],
                },
            },
        };
        // Level 9210 has passed all three unlock levels, so strength is 50 + 7 and luck 3. Mana is
        // 100 * 1.1 * 1.5 = 165, as 11000 and 15000 are parts of 10000. The other companion is not
        // the current one, so its 1000 mana stays out, and level 4 is short of its first book at
        // 5.
        Assert.Equal(
            new()
            {
                [PromType.Str] = 57,
                [PromType.Luk] = 3,
                [PromType.Mana] = 165,
            },
            companions.GetCompanionPromAddtion()
        );
        // The index is that of the last book unlocked, counted from 0, or -1 when there is none.
        Assert.Equal(2, companions.CompanionDic[920_201].GetUnlockBookSpellIndex());
        Assert.Equal(-1, companions.CompanionDic[920_202].GetUnlockBookSpellIndex());
    }

    [Fact]
    public void Elements_grow_with_the_player_and_with_the_fates_of_children_in_the_formation()
    {
        const Soul.SoulType metal = (Soul.SoulType)91;
        const Soul.SoulType wood = (Soul.SoulType)92;
        Table<Soul>.Rows[(int)metal] = new() { MinNum = [0, 6, 60], Value = [1, 10, 100] };
        Table<Soul>.Rows[(int)wood] = new() { MinNum = [0], Value = [5] };
        Rows(
            new ChildResult
            {
                Idx = 920_301,
                Type = ChildResult.ResultType.Fate,
                Misc = [(int)metal],
                PromMisc = [1000],
            },
            new ChildResult
            {
                Idx = 920_302,
                Type = ChildResult.ResultType.Birth,
                Misc = [(int)metal],
                PromMisc = [1000],
            }
        );
        var formation = new FormatAccessor
        {
            ChildList = [1, 2, 3],
            SoulDic = new() { [metal] = 70, [wood] = -1 },
        };
        var children = new OrderedDictionary<int, ChildData>
        {
            [1] = Child(920_301),
            [2] = Child(920_302),
            [4] = Child(920_301),
        };
        // Metal at 70 has reached the step at 60, worth 100, and child 1 brings 10 more. Child 2
        // has a result of type Birth, child 3 is not in the dictionary and child 4 is not in the
        // formation, so they add nothing. Wood at -1 lies below its lowest step and still gets
        // that step's 5.
        Assert.Equal([new(metal, 110), new(wood, 5)], formation.GetAllSoulPoint(children));

        static ChildData Child(int fate) => new() { FateIdx = fate };
    }
}
