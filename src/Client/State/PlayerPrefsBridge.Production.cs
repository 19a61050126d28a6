/*
 * Keeps the life skills in PlayerData.AuxSkillList and the workshop output in mProduceAccessor up
 * to date from three server snapshots. The output may come as a whole list or as one item, and
 * both raise a snapshot event once it is stored. The queries search that list afresh on each call
 * and keep nothing.
 */
namespace Client;

/// <summary>The workshops and the skills for them.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterProduction()
    {
        Register(NetCode_S.SnapshotAuxSkill, S2C_SnapshotAuxSkill);
        Register(NetCode_S.SnapShotProduceBotting, S2C_SnapShotProduceBotting);
        Register(NetCode_S.SnapShotProduce, S2C_SnapShotProduce);
    }

    public void S2C_SnapshotAuxSkill(Wire reader)
    {
        var change = MessageBridge.Instance.S2C_SnapshotAuxSkill(reader);
        var skills = PlayerData.AuxSkillList;
        if (change.Pos >= skills.Length)
        {
            TDebug.LogWarning($"no life skill {change.Pos}");
            return;
        }
        // An empty slot has a null level, which differs from any number, so it is filled here too.
        // Without a table row for the new level the old entry stays and still gets the proficiency
        // below.
        if (
            skills[change.Pos]?.Level != change.Level
            && AuxSkillLevel.AuxSkillFetcher.GetAuxSkilleByCopy(change.Level, (AuxSkillLevel.SkillType)change.Pos) is { } row
        )
            skills[change.Pos] = row;
        // Runs after a possible swap so that the new row gets the proficiency; a slot still empty
        // is skipped.
        skills[change.Pos]?.CurProficiency = change.CurProficiency;
        TDebug.LogFormat("同步生活技能信息|技能位置:{0},技能等级:{1},当前熟练度:{2}", change.Pos, change.Level, change.CurProficiency);
    }

    public void S2C_SnapShotProduceBotting(Wire reader)
    {
        mProduceAccessor.ProduceList = MessageBridge.Instance.S2C_SnapShotProduceBotting(reader).ProduceItemList;
        OnSnapShotHappend(PrefsSnapShotEventType.SnapShotProduceBotting);
    }

    public void S2C_SnapShotProduce(Wire reader)
    {
        var item = MessageBridge.Instance.S2C_SnapShotProduce(reader).ProduceItem;
        var list = mProduceAccessor.ProduceList;
        var known = false;
        // The same recipe is replaced in its place, otherwise the item goes to the end: with
        // recipes 5 and 7 held, 7 overwrites index 1 and 9 becomes index 2.
        for (var i = 0; i < list.Count; i++)
            if (list[i].RecipeID == item.RecipeID)
            {
                list[i] = item;
                known = true;
            }
        if (!known)
            list.Add(item);
        OnSnapShotHappend(PrefsSnapShotEventType.SnapShotProduce);
    }

    public ProduceAccessor GetProduceAccessor() => mProduceAccessor;

    /// <summary>What a skill's workshop makes. Skills and recipe types have the same numbers.</summary>
    public ProduceItem? GetProduceItem(AuxSkillLevel.SkillType type) =>
        mProduceAccessor.ProduceList.FindLast(item => (int)item.MyRecipeType == (int)type);

    public ProduceItem? GetProduceItem(int recipeID) => mProduceAccessor.ProduceList.FindLast(item => item.RecipeID == recipeID);

    /// <summary>What the workshop makes that this recipe needs.</summary>
    public ProduceItem? GetRecipeCurTypeProduce(int recipeID) =>
        Table<Recipe>.Get(recipeID) is { } recipe ? mProduceAccessor.ProduceList.FindLast(item => item.MyRecipeType == recipe.Type) : null;

    /// <summary>
    /// Entries with recipe 0 do not count, whatever IsFinish says of them.
    /// </summary>
    public bool IsProduceFinish() => mProduceAccessor.ProduceList.Exists(item => item.RecipeID != 0 && item.IsFinish(Now));

    public bool IsProduceFinish(int recipeId) =>
        mProduceAccessor.ProduceList.Exists(item => item.RecipeID == recipeId && item.IsFinish(Now));
}
