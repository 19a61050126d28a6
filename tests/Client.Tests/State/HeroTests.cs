/*
 * Checks how attributes add up and how buffs run. The first test goes the whole way from role and
 * inventory messages to the hero that GetHeroWithProperties puts together; the others work on
 * HeroDataMgr, HeroAttach or HeroLevelUp alone. Chances and shares are counted in ten-thousandths,
 * so 1000 means ten percent. Rounds pass only when a test calls RoundFresh.
 */
namespace Client.Tests;

/// <summary>What a character's attributes come to, and what lasts in a fight.</summary>
public class HeroTests : IClassFixture<Tables.Restored>
{
    const int Man = 1201000001; // a player's hero before all that adds to it

    public HeroTests() => Tables.Load();

    [Fact]
    public void A_hero_has_the_sum_of_level_treasure_pet_and_worn_spells()
    {
        using var game = new TestPlayer();
        const int sword = 1202001301;
        const int robe = 1202101301;
        const int crane = 1205000101;
        const int sweep = 1101020111;
        const int cover = 1101030111;
        const int unworn = 1101040111;
        // The slots arrive before the goods they point to. Position 2 is sweep and 0 is cover,
        // while unworn at 1 must add nothing; in the same way treasure 1 is the sword and the robe
        // stays out.
        game.Tell(
            new S2C_SnapshotRole
            {
                HeroIdx = Man,
                Level = 15,
                Name = "沈砚",
                SpellList = [2, -1, -1, 0, -1, -1],
                EquipList = [1, -1, -1, -1, -1, -1],
                PetList = [0, -1, -1],
            }
        );
        game.Tell(
            new S2C_SnapshotInventory
            {
                SpellInventory = [Learnt(cover, 2), Learnt(unworn, 5), Learnt(sweep, 4)],
                EquipInventory = [Table<Equip>.Copy(robe)!, Table<Equip>.Copy(sword)!],
                PetList = [Fed(crane, 1)],
            }
        );

        var hero = game.State.GetHeroWithProperties();

        Assert.Equal("沈砚", hero.Name);
        Assert.Equal(10 + 2, hero.Str); // the spell's own, which does not grow
        Assert.Equal(1225 + 144 + 58 + 2 * 4 + 48, hero.Hp); // level, pet, spell with two levels, the pet's skill
        Assert.Equal(306, hero.Mp);
        Assert.Equal(122 + 30 + 16 + 13 + 4 * 1, hero.Attack); // level, treasure, pet, spell with four levels
        Assert.Equal(61 + 4 + 3, hero.DefPhysical); // the pet has not come as far as this attribute
        Assert.Equal(61, hero.DefMagic);
        Assert.Equal((9500 + 20, 500 + 30, 5000 + 20, 20), (hero.Hit, hero.Dodge, hero.CritRate, hero.Broken));
        Assert.Equal(44, game.State.PlayerData.Hero.MyHero!.Attack); // the player's own hero stays as its row
    }

    static Spell Learnt(int id, int level)
    {
        var spell = Table<Spell>.Copy(id)!;
        spell.CurLevel = level;
        return spell;
    }

    static Pet Fed(int id, int level)
    {
        var pet = Table<Pet>.Copy(id)!;
        pet.CurLevel = level;
        return pet;
    }

    [Fact]
    public void A_buff_runs_out_after_its_two_rounds_and_starts_anew_when_it_is_cast_again()
    {
        const int oneLeg = 1101980110;
        const int fourRounds = 4;
        var hero = new HeroDataMgr(Man, 15);
        // A duration of 0 leaves the number of rounds to the spell's row.
        hero.AddBuff(oneLeg, 0);
        hero.RoundFresh();
        Assert.Single(hero.BuffList);
        // Casting again replaces the running buff instead of adding a second. It then outlasts
        // three rounds and ends with the fourth, which it could not do on the rounds left from the
        // first cast.
        hero.AddBuff(oneLeg, fourRounds);
        for (var round = 1; round < fourRounds; round++)
            hero.RoundFresh();
        Assert.Single(hero.BuffList);
        hero.RoundFresh();
        Assert.Empty(hero.BuffList);
    }

    /// <summary>
    /// CurDuration counts stacks here, and the row's Duration of 3 is where they are full. A crit
    /// seal with 2 stacks outlives both rounds unchanged, with 3 it is gone, and a dodge seal stays
    /// even then.
    /// </summary>
    [Theory]
    [InlineData(Spell.EffectMiscType.CritSignet, 2, true)]
    [InlineData(Spell.EffectMiscType.CritSignet, 3, false)] // full
    [InlineData(Spell.EffectMiscType.DodgeSignet, 3, true)] // lasts for the battle
    [InlineData(Spell.EffectMiscType.None, 1, false)] // leaves nothing
    public void A_seal_gathers_stacks_and_some_break_when_they_are_full(Spell.EffectMiscType kind, int casts, bool stays)
    {
        const int id = 7;
        Table<Spell>.Rows[id] = new()
        {
            Idx = id,
            EffectType = Spell.EffectTypeEnum.Signet,
            EffectMisc = kind,
            Duration = 3,
        };
        var hero = new HeroDataMgr(new Hero(), 0);
        for (var i = 0; i < casts; i++)
            hero.AddBuff(id, 0);
        hero.RoundFresh();
        hero.RoundFresh();
        Assert.Equal(stays, hero.BuffList.Exists(buff => buff.CurDuration == casts));
    }

    [Fact]
    public void A_fighters_attribute_grows_by_amounts_first_and_by_shares_of_what_came_before()
    {
        var hero = new HeroDataMgr(new Hero { Attack = 78 }, 15);
        hero.EquipList.Add(
            new()
            {
                Quality = 1,
                MainPromType = PromType.Hp,
                PromValue = [1, 2],
                SubType = [PromType.Attack, PromType.Attack],
                SubValue = [50, 7],
            }
        );
        hero.SpellList.AddRange([
            new()
            {
                PromType = PromType.Attack,
                PromMisc = 2,
                PromValue = 1000,
            },
            new()
            {
                PromType = PromType.Attack,
                PromMisc = 1,
                PromValue = 5,
            },
        ]);
        // The hero's own 78, the 122 of level 15 and the first sub attribute of 50 make 250. The
        // second, 7, does not count on this treasure of quality 1. A share of 1000 lifts 250 to
        // 275, and the amount of 5 brings 280.
        Assert.Equal((78 + 122 + 50) * 110 / 100 + 5, hero.GetAttValue(PromType.Attack));
    }

    [Fact]
    public void An_attachment_can_be_taken_out_again()
    {
        var all = new HeroAttach();
        var part = new HeroAttach();
        part.Attach(PromType.Attack, 30, isPct: false);
        part.Attach(PromType.Attack, 1500, isPct: true);
        all.Combine(part, isAdd: true);
        // Get works on the base it is given: 100 + 30 is 130, and 1500 adds 15 percent to 1000. A
        // type with nothing attached returns its base.
        Assert.Equal(
            (130, 1150, 1000),
            (all.NumAttach.Get(PromType.Attack, 100), part.PctAttach.Get(PromType.Attack, 1000), part.PctAttach.Get(PromType.Mana, 1000))
        );
        // Taking out relies on part still holding what was added, since the same amounts are
        // subtracted.
        all.Combine(part, isAdd: false);
        Assert.Equal((100, 1000), (all.NumAttach.Get(PromType.Attack, 100), all.PctAttach.Get(PromType.Attack, 1000)));
    }

    [Theory]
    [InlineData(0, "无", 0, 0)]
    [InlineData(15, "炼气中期", 4834 - 3534, 8500)] // the chance is that of level 20, where the realm ends
    public void A_level_has_a_name_a_span_of_experience_and_the_chance_of_its_realm(int level, string name, long span, int chance)
    {
        Assert.Equal((name, span), (HeroLevelUp.GetStateName(level), HeroLevelUp.GetCurLevelExp(level)));
        // A level without a row counts as a chance of 0.
        Assert.Equal(chance, HeroLevelUp.LevelUpFetcher.GetLevelUpByCopy(level)?.CurStateRetreatProp ?? 0);
    }
}
