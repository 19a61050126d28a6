/*
 * Lets players turn materials and gold into goods over time, and improve the skills and tools this
 * depends on. Begin checks and takes the price and stores a Work with its end time. Nothing
 * happens until End is asked for it: that compares the clock, removes the work, adds proficiency
 * and has Product roll the goods of each run. Recipes come from Open for the first skill level and
 * from Rise for later ones, while Sharpen raises the tools that shift Product's chances.
 */
using SkillType = Shared.AuxSkillLevel.SkillType;

namespace LocalServer;

/// <summary>Each of the five workshops runs one recipe at a time, several times in a row.</summary>
static class Workshops
{
    /// <summary>
    /// What the four chances add up to, and so the range of a roll.
    /// </summary>
    const int Whole = 10_000;
    const int MostRuns = 10;

    /// <summary>Chances of the four qualities.</summary>
    static readonly int[] chances = [7000, 2300, 600, 100];

    /// <summary>How a tool's weight goes from the first quality to the others, in tenths.</summary>
    static readonly int[] shares = [-10, 6, 3, 1];

    [KeptAs("Workshops.Running")]
    sealed class Running
    {
        public List<Work> All = [];
    }

    sealed class Work
    {
        public int Recipe;
        public int Runs;
        public long Ends;
        public ProduceItem Told =>
            new()
            {
                RecipeID = Recipe,
                Num = Runs,
                FinishTime = Ends,
            };
    }

    /// <summary>
    /// At most one can match, since Begin allows a single work for each type of recipe.
    /// </summary>
    static Work? Of(Player player, int recipe) => player.Of<Running>().All.Find(work => work.Recipe == recipe);

    static List<ProduceItem> Told(Player player) => [.. player.Of<Running>().All.Select(work => work.Told)];

    [Fills]
    static void Entry(Player player, S2C_SnapshotEnterBotting entry) => entry.ProduceItemList = Told(player);

    /// <summary>Who may enter a workshop knows its first recipes.</summary>
    [At(Moment.Entry), At(Moment.Level)]
    static void Open(Player player)
    {
        From(GameConstUtils.module_make_drug, SkillType.MakeDrug);
        From(GameConstUtils.module_make_herb, SkillType.GatherHerb);
        From(GameConstUtils.module_make_equip, SkillType.Forge);
        From(GameConstUtils.module_make_mine, SkillType.Mine);
        From(GameConstUtils.module_make_rune, SkillType.Rune);

        // Runs again at each entry and level, which does no harm because Teach leaves out what is
        // known.
        void From(int level, SkillType skill)
        {
            if (player.Level >= level)
                Teach(player, skill, 1);
        }
    }

    static AuxSkillLevel? Row(SkillType skill, int level) => Table<AuxSkillLevel>.Get(AuxSkillLevel.GetCachedKey(level, skill));

    static void Teach(Player player, SkillType skill, int level)
    {
        // A missing row teaches nothing, and a 0 in the list is an empty place. Known recipes are
        // not added twice; Begin finds them by their position in the player's list.
        foreach (var recipe in Row(skill, level)?.mFormula ?? [])
            if (recipe != 0 && !player.Recipes.Contains(recipe))
                player.AddRecipe(recipe);
    }

    [Answers]
    static S2C_Produce Begin(Player player, C2S_Produce request)
    {
        // A position outside the list gives 0, which is no recipe, and is refused below.
        var id = player.Recipes.ElementAtOrDefault(request.InventoryPos);
        if (Table<Recipe>.Rows.GetValueOrDefault(id) is not { } recipe)
            throw new Refusal(GLOBAL_WARN_CODE_DAO_JU_WEI_YONG_YOU);
        if (request.Num is < 1 or > MostRuns || recipe.Sect != SectType.None && recipe.Sect != player.Sect)
            throw Refusal.Wrong;
        if (player.Of<Running>().All.Exists(work => Table<Recipe>.Get(work.Recipe)?.Type == recipe.Type))
            throw new Refusal(LOBBY_WARN_YOU_ZHENG_ZAI_JIN_XING);
        // Everything is checked for all the runs before anything is taken, so that a missing
        // material does not cost the player the others.
        player.Needs(WealthType.Gold, Player.Total(recipe.Money, request.Num));
        foreach (var (item, number) in recipe.Science.Zip(recipe.Number))
            player.NeedsItem(item, Player.Total(number, request.Num));
        foreach (var (item, number) in recipe.Science.Zip(recipe.Number))
            player.TakeItem(item, Player.Total(number, request.Num));
        player.Pay(WealthType.Gold, Player.Total(recipe.Money, request.Num));

        // All runs end together. The 1000L makes the sum a long: a Time of 600 and 3 runs end
        // 1,800,000 after now.
        var work = new Work
        {
            Recipe = id,
            Runs = request.Num,
            Ends = player.Server.Now + recipe.Time * 1000L * request.Num,
        };
        player.Of<Running>().All.Add(work);
        player.Send(new S2C_SnapShotProduce { ProduceItem = work.Told });
        return new() { RecipeID = id };
    }

    [Answers]
    static S2C_FinishProduce End(Player player, C2S_FinishProduce request)
    {
        var work = Of(player, request.recipeID) ?? throw new Refusal(LOBBY_WARN_MEI_YOU_ZHENG_ZAI_JIN_XING);
        var recipe = Table<Recipe>.Get(work.Recipe)!;
        // Above 0 the work is unfinished, and only diamonds end it early, at a price that depends
        // on the time left.
        var left = work.Ends - player.Server.Now;
        if (left > 0)
        {
            if (!request.useDiamond)
                throw Refusal.Wrong;
            player.Pay(WealthType.Diamond, GameUtils.GetAccelerateCost(left));
        }
        // Gone before the goods are given, so that a second request finds nothing to collect.
        player.Of<Running>().All.Remove(work);
        player.Send(new S2C_SnapShotProduceBotting { ProduceItemList = Told(player) });
        // The numbers of recipe types, skills and tools have to agree: the same one is cast to
        // each kind and used as the place in Tools.
        var skill = (SkillType)recipe.Type;
        player.GainSkill(skill, recipe.Proficiency * work.Runs);
        // Each run rolls for itself. The sequence is lazy, so Product rolls and counts while Give
        // goes through it, and a second pass would do both again.
        return new()
        {
            RecipeID = recipe.Idx,
            Prociency = recipe.Proficiency * work.Runs,
            TranslateList = player.Give(Enumerable.Range(0, work.Runs).SelectMany(_ => Product(player, recipe))),
        };
    }

    static IEnumerable<GoodsDrop> Product(Player player, Recipe recipe)
    {
        var tool = PropLevelUp.GetCachedKey(player.Tools[(int)recipe.Type], (PropLevelUp.PropLevelType)recipe.Type);
        var weight = Table<PropLevelUp>.Get(tool)?.mWeight ?? 0;
        var quality = 0;
        var roll = Random.Shared.Next(Whole);
        // Takes one chance after the other off the roll until it falls below 0. At weight 500 the
        // first three are 6500, 2600 and 750: a roll of 6800 leaves 300, then goes below 0, and
        // gives quality 1, where weight 0 would give 0. What remains after three is the last
        // quality.
        while (quality < 3 && (roll -= chances[quality] + weight * shares[quality] / 10) >= 0)
            quality++;
        // Rolls above what the recipe allows count as its best quality.
        quality = Math.Min(quality, recipe.MaxQuality);
        player.Count(
            recipe.Type switch
            {
                Recipe.RecipeType.Equip => ConType.ProduceEquipNum,
                Recipe.RecipeType.Drug => ConType.ProduceDrugNum,
                Recipe.RecipeType.Mine => ConType.ProduceMine,
                Recipe.RecipeType.GatherHerb => ConType.GatherHerb,
                _ => ConType.ProduceRune,
            },
            1,
            recipe.Type == Recipe.RecipeType.Equip ? quality : 0
        );
        var product = quality switch
        {
            0 => recipe.Quality0,
            1 => recipe.Quality1,
            2 => recipe.Quality2,
            _ => recipe.Quality3,
        };
        // For drugs the number is the item itself; for the others it is something to roll loot
        // from.
        return recipe.Type == Recipe.RecipeType.Drug ? [new(product, 1, LootType.Item)] : Loots.Roll(product);
    }

    // ---- skills and tools

    [Answers]
    static S2C_AuxSkillLevelUp Rise(Player player, C2S_AuxSkillLevelUp request)
    {
        // As uint a negative position becomes a huge one, so one comparison covers both ends.
        if ((uint)request.skillPos >= (uint)player.Skills.Length)
            throw Refusal.Wrong;
        var skill = (SkillType)request.skillPos;
        var rank = player.Skills[request.skillPos];
        var row = Row(skill, rank.Level);
        if (row == null || rank.Level >= GameConstUtils.max_auxskill_level || rank.Points < row.Proficiency)
            throw Refusal.Wrong;
        // This row is still that of the old level, which holds the conditions for leaving it. The
        // recipes and gift below come from the new one.
        player.NeedsLevel(row.State);
        rank.Level++;
        player.SkillChanged(skill);
        Teach(player, skill, rank.Level);
        if (Row(skill, rank.Level) is { Item: > 0 and var gift })
            player.Give(new GoodsDrop(gift, 1, LootType.Item));
        return new();
    }

    [Answers]
    static S2C_AuxSkillToolLevelUp Sharpen(Player player, C2S_AuxSkillToolLevelUp request)
    {
        var tool = request.Index;
        // The range has to be tested first, because the other two conditions read Tools at that
        // place.
        if (
            (uint)tool >= (uint)player.Tools.Length
            || player.Tools[tool] >= GameConstUtils.max_prop_level
            || Table<PropLevelUp>.Get(PropLevelUp.GetCachedKey(player.Tools[tool], (PropLevelUp.PropLevelType)tool)) is not { } row
        )
            throw Refusal.Wrong;
        player.NeedsLevel(row.State);
        // The row's Gold is paid in diamonds.
        player.Pay(WealthType.Diamond, row.Gold);
        player.RaiseTool(tool);
        return new() { Pos = tool, Level = player.Tools[tool] };
    }
}
