namespace Shared;

/// <summary>One workshop at work.</summary>
public sealed class ProduceItem : IWired
{
    public int RecipeID;
    public int Num;
    public long FinishTime;

    /// <summary>Max when this client has no such recipe.</summary>
    public Recipe.RecipeType MyRecipeType = Recipe.RecipeType.Max;

    public void Body(Wire w)
    {
        w.I32(ref RecipeID).U8(ref Num).I64(ref FinishTime);
        if (w.Reading)
            MyRecipeType = Table<Recipe>.Get(RecipeID)?.Type ?? Recipe.RecipeType.Max;
    }

    public bool IsFinish(long now) => FinishTime <= now;
}
