/*
 * Picks the entries of ProduceList that are finished at the moment of asking and returns their
 * recipe ids, duplicates included.
 */
namespace Client;

public sealed class ProduceAccessor
{
    public List<ProduceItem> ProduceList = [];

    public List<int> GetFinishRecipeList() => [.. from item in ProduceList where item.IsFinish(Now) select item.RecipeID];
}
