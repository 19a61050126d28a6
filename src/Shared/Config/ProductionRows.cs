namespace Shared;

/// <summary>One level of a production skill.</summary>
public sealed class AuxSkillLevel : DescObject
{
    public enum SkillType
    {
        Forge,
        MakeDrug,
        Mine,
        GatherHerb,
        Rune,
        Max,
    }

    public static ConfigHelper AuxSkillFetcher => ConfigHelper.Instance;
    public int Level;
    public SkillType Type;

    /// <summary>The player level that going beyond this one takes.</summary>
    public int State;

    /// <summary>What completes this level.</summary>
    public int Proficiency;

    /// <summary>How much of it the player has.</summary>
    public int CurProficiency;

    /// <summary>Given on reaching the level, 0 for none.</summary>
    public int Item;
    public string Desc = "";

    /// <summary>Recipes learnt on reaching the level.</summary>
    public int[] mFormula = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Level).U8(ref Type).I16(ref State).I32(ref Proficiency).I32(ref Item).Str(ref Desc).Ints(ref mFormula);
    }

    public static int GetCachedKey(int level, SkillType type) => level + (int)type * 100;
}

/// <summary>One level of a production tool.</summary>
public sealed class PropLevelUp : DescObject
{
    public enum PropLevelType
    {
        None = -1,
        Forge,
        Drug,
        Mine,
        Herb,
        Rune,
        Max,
    }

    public static ConfigHelper propLevelUpFetcher => ConfigHelper.Instance;
    public int Level;
    public PropLevelType mType = PropLevelType.None;

    /// <summary>The player level that the next one takes.</summary>
    public int State;

    /// <summary>Jade that the next one costs.</summary>
    public int Gold;

    /// <summary>What the tool adds to the chances of better qualities.</summary>
    public int mWeight;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Level).U8(ref mType).I16(ref State).I32(ref Gold).I32(ref mWeight);
    }

    public static int GetCachedKey(int level, PropLevelType type) => level + (int)type * 100;
}

/// <summary>What a production skill can make, and from what.</summary>
public sealed class Recipe : DescObject
{
    /// <summary>The same numbers as <see cref="AuxSkillLevel.SkillType"/>.</summary>
    public enum RecipeType
    {
        Equip,
        Drug,
        Mine,
        GatherHerb,
        Rune,
        Max,
    }

    public static ConfigHelper RecipeFetcher => ConfigHelper.Instance;
    public AuxSkillLevel.SkillType MySkillType;
    public RecipeType Type;

    /// <summary><see cref="Sect.SectType.None"/> for everybody.</summary>
    public Sect.SectType Sect;
    public int MaxQuality;
    public int SkillLevel;
    public int Money;
    public int Proficiency;

    /// <summary>Seconds of one run.</summary>
    public int Time;

    // the product at each quality: an item for pills, else a loot
    public int Quality0;
    public int Quality1;
    public int Quality2;
    public int Quality3;

    public string Icon = "";
    public string Desc = "";
    public string OneStr = "";
    public string TwoStr = "";
    public string ThreeStr = "";

    // the materials and how many of each
    public int[] Science = [];
    public int[] Number = [];

    public bool isUnLock;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref MySkillType)
            .U8(ref Type)
            .U8(ref MaxQuality)
            .U8(ref Sect)
            .I16(ref SkillLevel)
            .I32(ref Money)
            .I32(ref Proficiency)
            .I32(ref Time)
            .I32(ref Quality0)
            .I32(ref Quality1)
            .I32(ref Quality2)
            .I32(ref Quality3)
            .Str(ref Icon)
            .Str(ref Desc)
            .Str(ref OneStr)
            .Str(ref TwoStr)
            .Str(ref ThreeStr)
            .Ints(ref Science)
            .Ints(ref Number, 2);
    }

    /// <summary>The pill or treasure that stands for the recipe in lists, at its best quality.</summary>
    public DescObject? GetTranslateObject()
    {
        if (Quality0 == 0)
            Log.Error($"配方错误{Idx}");
        var product = MaxQuality switch
        {
            0 => Quality0,
            1 => Quality1,
            2 => Quality2,
            _ => Quality3,
        };
        if (Type == RecipeType.Drug)
            return Table<Item>.Get(product);
        if (Type != RecipeType.Equip)
            return null;

        var goods = Loot.GetLootsId([product]);
        if (goods.Count > 0)
            return Table<Equip>.Get(goods.First().Key);
        Log.Error($"配方错误{Idx}");
        return null;
    }

    /// <summary>The products of finished runs as rewards: pills add up, everything else stands alone.</summary>
    public static GoodsDrop[] GetGoodsDropList(List<int> translateID, int recipeID) =>
        Table<Recipe>.Get(recipeID) switch
        {
            null => [],
            { Type: RecipeType.Drug } =>
            [
                .. translateID.CountBy(id => id).Select(pill => new GoodsDrop(pill.Key, pill.Value, Loot.LootType.Item)),
            ],
            _ => [.. translateID.Select(id => new GoodsDrop(id, 1, Loot.LootType.Equip))],
        };

    /// <summary>Marks the owned recipes and puts them first, the last of them at the top. Null when there are none.</summary>
    public static List<Recipe>? GetLevelRecipes(List<int>? ownRecipes, List<Recipe>? cachedRecipe)
    {
        var ordered = new List<Recipe>();
        foreach (var recipe in cachedRecipe ?? [])
        {
            if (ownRecipes?.Contains(recipe.Idx) != true)
            {
                ordered.Add(recipe);
                continue;
            }
            recipe.isUnLock = true;
            ordered.Insert(0, recipe);
        }
        return ordered.Count > 0 ? ordered : null;
    }

    public static List<int> GetOwnLevelRecipe(List<Recipe> recipeList, AuxSkillLevel.SkillType type, int level) =>
        [.. recipeList.Where(recipe => (int)recipe.Type == (int)type && recipe.SkillLevel == level).Select(recipe => recipe.Idx)];

    /// <summary>The skills that the recipes belong to, each once.</summary>
    public static List<AuxSkillLevel.SkillType> GetSkillListByRecipe(List<int> recipeList) =>
        [.. recipeList.Select(id => Table<Recipe>.Get(id)).OfType<Recipe>().Select(recipe => recipe.MySkillType).Distinct()];
}
