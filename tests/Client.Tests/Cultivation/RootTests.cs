/*
 * Plays a hero against the server by messages alone, without a client, to show that the roots a
 * breakthrough asks for can be earned in reasonable time. Feed picks a water and calls Make, which
 * calls Gather for the materials, which calls Make again for the workshop that yields them;
 * Practise steps in where no known recipe serves. All of them work on the same player and hero and
 * move the server's clock forward, so elapsed time measures the effort. A second test checks that
 * roots and a running unlock survive a restart.
 */
using LocalServer;
using SkillType = Shared.AuxSkillLevel.SkillType;
using SoulType = Shared.Soul.SoulType;

namespace Client.Tests;

public sealed class RootTests : ServerBench
{
    /// <summary>
    /// Limits one order, not the total: Gather and Feed look again after it and order more if
    /// needed.
    /// </summary>
    const int MostRuns = 10;
    readonly RawPlayer player;
    readonly Player hero;

    /// <summary>
    /// The player is created inside the lookup, because the hero on the server is found by the new
    /// player's uid.
    /// </summary>
    public RootTests() => hero = Server.Find((player = RawPlayer.New(Server)).Uid)!;

    OrderedDictionary<SoulType, int> Roots => hero.Of<FormatAccessor>().SoulDic;

    void Wait(long ms) => Server.TurnTo(Server.Now + ms);

    /// <summary>Some runs of a workshop, with what they need gathered before. Only gold comes from elsewhere.</summary>
    void Make(Recipe recipe, int runs)
    {
        // Materials come first, since Gather may itself run Make, spend gold and let time pass
        // before this order is placed.
        foreach (var (material, number) in recipe.Science.Zip(recipe.Number))
            Gather(material, number * runs);
        Server.Command($"give {player.Uid} gold {recipe.Money * runs}");
        // The request names the recipe by its position in the hero's own list, whereas finishing
        // it takes the recipe's id.
        player.Ask<S2C_Produce>(new C2S_Produce { InventoryPos = hero.Recipes.IndexOf(recipe.Idx), Num = runs });
        // Recipe time is in seconds and the clock in milliseconds; the long factor keeps the
        // product from overflowing an int.
        Wait(recipe.Time * 1000L * runs);
        player.Ask<S2C_FinishProduce>(new C2S_FinishProduce { recipeID = recipe.Idx });
        // One order can bring points for several levels, so this goes on until the points fall
        // short or NextRank gives null.
        while (NextRank(recipe.MySkillType) is { } rank && Skill(recipe.MySkillType).Points >= rank.Proficiency)
            player.Ask<S2C_AuxSkillLevelUp>(new C2S_AuxSkillLevelUp { skillPos = (int)recipe.MySkillType });
    }

    void Gather(int material, int number)
    {
        // Finds which gathering skill yields the material. First throws if neither herbs nor
        // mining does, so only raw materials may be asked for.
        var skill = Table<Recipe>
            .Rows.Values.First(r => r.MySkillType is SkillType.GatherHerb or SkillType.Mine && Products(r).Contains(material))
            .MySkillType;
        while (hero.CountOf(material) < number)
            if (Known(skill).FirstOrDefault(r => Products(r).Contains(material)) is { } source)
            {
                var loot = Table<Loot>.Get(source.Quality0)!;
                // The amounts stand in the same order as the loot ids, so the material's index
                // also finds its yield.
                var each = loot.LootsNum[Array.IndexOf(loot.LootsMisc, material)];
                // Rounds up to whole runs: with 25 wanted, 4 held and 6 a run, (21 + 5) / 6 gives
                // 4. A larger need is met over several rounds of the loop.
                Make(source, Math.Clamp((number - hero.CountOf(material) + each - 1) / each, 1, MostRuns));
            }
            else
                Practise(skill, Table<Item>.Get(material)!.Name);
    }

    void Practise(SkillType skill, string missing)
    {
        // Without this check a hero whose skill can't rise any further would practise forever, as
        // the callers loop until their goal is met.
        Assert.True(NextRank(skill) != null, $"at level {hero.Level} nothing leads to {missing}");
        Make(Known(skill).Last(), MostRuns);
    }

    Rank Skill(SkillType skill) => hero.Skills[(int)skill];

    /// <summary>What the next level of a skill takes; none when it has to wait for the player's own.</summary>
    AuxSkillLevel? NextRank(SkillType skill) =>
        Skill(skill).Level < GameConstUtils.max_auxskill_level
        && Table<AuxSkillLevel>.Get(AuxSkillLevel.GetCachedKey(Skill(skill).Level, skill)) is { } row
        && hero.Level >= row.State
            ? row
            : null;

    /// <summary>
    /// Keeps the order of the hero's list, which decides what Last and LastOrDefault pick in
    /// Practise and Feed.
    /// </summary>
    IEnumerable<Recipe> Known(SkillType skill) => hero.Recipes.Select(id => Table<Recipe>.Get(id)!).Where(r => r.MySkillType == skill);

    static int[] Products(Recipe recipe) => Table<Loot>.Get(recipe.Quality0)?.LootsMisc ?? [];

    /// <summary>
    /// A recipe can yield several waters and a water can feed several roots, so a root may turn up
    /// more than once.
    /// </summary>
    static IEnumerable<SoulType> Feeds(Recipe recipe) =>
        Products(recipe).Where(Player.IsWater).SelectMany(id => Table<Rune>.Get(id)!.AttrType).Select(type => (SoulType)type);

    /// <summary>From the market, for gold.</summary>
    void Buy(int item)
    {
        // Takes the first goods bound to a level whose loot holds the item, and gives exactly
        // their price beforehand.
        var goods = Table<Commodity>.Rows.Values.First(c =>
            c.MConditionType == Commodity.ConditionType.Level && Table<Loot>.Get(c.ComId)!.LootsMisc.Contains(item)
        );
        Server.Command($"give {player.Uid} gold {goods.Number[0]}");
        player.Ask<S2C_BuyProduct>(
            new C2S_BuyProduct
            {
                StoreId = Table<Shop>.Rows.Values.First(shop => shop.Commodity.Contains(goods.Idx)).Idx,
                GoodsId = goods.Idx,
                Num = 1,
            }
        );
    }

    /// <summary>Brews and drinks until so many roots have so many points.</summary>
    void Feed(int kinds, int points)
    {
        while (!hero.Of<FormatAccessor>().HasRoots(kinds, points))
        {
            // of the roots that can be fed now, the one that misses least
            var (water, missing) = Roots
                .Where(r => r.Value < points)
                .OrderByDescending(r => r.Value)
                .Select(r => (Known(SkillType.Rune).LastOrDefault(w => Feeds(w).Contains(r.Key)), points - r.Value))
                .FirstOrDefault(found => found.Item1 != null);
            if (water == null)
                Practise(SkillType.Rune, "the water that is missing");
            else
                Make(water, Math.Clamp(missing / 3, 1, MostRuns));
            // The ids are copied because drinking takes waters out of Runes. A water is drunk
            // while at least one of its roots is below the cap for the hero's level, even if that
            // passes the goal.
            foreach (var id in hero.Runes.Keys.Where(Player.IsWater).ToList())
                while (
                    hero.Runes.ContainsKey(id)
                    && Table<Rune>.Get(id)!.AttrType.Any(type => Roots[(SoulType)type] < Soul.GetCurLevelMaxProfciency(hero.Level))
                )
                    player.Ask<S2C_DevelopSoul>(new C2S_DevelopSoul { RuneWaterIdx = id });
        }
    }

    [Theory]
    [InlineData(80)]
    [InlineData(440)] // somebody who has come that far before roots were asked for
    public void What_the_last_breakthrough_of_each_realm_asks_for_can_be_had_by_playing(int from)
    {
        const int hour = 3_600_000;
        const int evening = 5;
        Server.Command($"level {player.Uid} {from}");
        player.Ask<S2C_EvaluateSoul>(new C2S_EvaluateSoul());
        foreach (var level in Table<HeroLevelUp>.Rows.Values.Where(l => l.SoulNeed.Count > 0 && l.Level >= from).ToList())
        {
            Server.Command($"level {player.Uid} {level.Level}");
            Server.Do(() => hero.Exp = level.Exp);
            var status = ServerStatusCode.GLOBAL_WARN_CODE_DENG_JI_YI_MAN;
            // Asks once a day until the refusal is no longer about the level cap; 200 days keep a
            // cap that stays from looping forever.
            for (var days = 0; status == ServerStatusCode.GLOBAL_WARN_CODE_DENG_JI_YI_MAN && days < 200; days++) // until the cap is lifted
            {
                Wait(24 * hour);
                status = player.Refused<S2C_RetreatStart>(new C2S_RetreatStart());
            }
            // The refusal tells which demand is checked first: with roots in place the missing
            // item is named, otherwise the roots are.
            var hasRoots = hero.Of<FormatAccessor>().HasRoots(level.SoulNeed[0], level.SoulNeed[1]);
            Assert.Equal(
                hasRoots ? ServerStatusCode.GLOBAL_WARN_CODE_DAO_JU_BU_ZU : ServerStatusCode.GLOBAL_WARN_CODE_SHENG_HUO_JI_NENG_BU_ZU,
                status
            );

            // Taken after the days spent on the cap, so that just the feeding is timed. At level
            // 80 it must take some time, but at most 5 hours.
            var begun = Server.Now;
            Feed(level.SoulNeed[0], level.SoulNeed[1]);
            if (level.Level == 80)
                Assert.InRange(Server.Now - begun, 1, evening * hour);
            Buy(level.ItemNeed[0]);
            player.Ask<S2C_RetreatStart>(new C2S_RetreatStart());
            Wait(level.RetreatTime);
            player.Ask<S2C_RetreatFinish>(new C2S_RetreatFinish());
        }
    }

    [Fact]
    public void Roots_and_a_law_that_is_being_understood_outlive_the_server()
    {
        Server.Command($"level {player.Uid} {GameConstUtils.module_rule}");
        player.Ask<S2C_EvaluateSoul>(new C2S_EvaluateSoul());
        player.Ask<S2C_RulePosUnlock>(new C2S_RulePosUnlock());
        // A copy, so that the comparison after the restart is with the values from before it.
        var roots = Roots.ToList();
        var begun = hero.Of<FormatAccessor>().RuleUnlockTime;
        Restart();
        using var again = player.Again(Server);
        var state = again.Got<S2C_SnapshotEnterBotting>().FormatAccessor;
        Assert.Equal(roots, state.SoulDic);
        Assert.Equal(begun, state.RuleUnlockTime);
        // Too early right after the restart, accepted once the full unlock time has passed: the
        // running unlock was kept, not dropped or completed.
        Assert.Equal(ServerStatusCode.LOBBY_WARN_SHI_JIAN_WEI_DAO, again.Refused<S2C_RuleUnlockFinish>(new C2S_RuleUnlockFinish()));
        Wait(GameConstUtils.time_rule_pos_unlock);
        again.Ask<S2C_RuleUnlockFinish>(new C2S_RuleUnlockFinish());
        // The hero field dates from before the restart, so the player is looked up anew.
        Assert.Equal(0, Server.Find(player.Uid)!.Of<FormatAccessor>().RuleUnlockTime);
    }
}
