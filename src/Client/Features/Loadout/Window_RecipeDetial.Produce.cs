/*
 * Draws the selected recipe's texts, costs and run buttons, and starts production for a chosen
 * number of runs. FreshRecipeInfo does the drawing and sets maxBatchNum, which the amount panel
 * clamps batchNum against, so it has to run before that panel opens. A start goes through
 * BtnEvt_Produce; its reply selects the recipe again, which redraws everything with the stock as
 * it is then. Step keeps the remaining time current once a second.
 */
using SkillType = Shared.AuxSkillLevel.SkillType;

namespace Client;

// the selected recipe and its runs
partial class Window_RecipeDetial
{
    const int MostRuns = 10;

    /// <summary>As many runs as there is material for.</summary>
    int maxBatchNum;

    /// <summary>How many the player wants, in the panel that asks.</summary>
    int batchNum;

    /// <summary>
    /// The kinds that use up listed materials. For the rest, the cost slots show possible loot
    /// instead and MostRuns alone bounds the runs.
    /// </summary>
    bool IsMade => mSkillType is SkillType.Forge or SkillType.MakeDrug or SkillType.Rune;

    void FreshRecipeInfo()
    {
        var v = mViewObj;
        if (Table<Recipe>.Get(mSelectRecipeId) is not { } recipe)
            return;
        v.IconRecipe.ShowGoods(recipe.Icon);
        v.TextName.Value = recipe.Name;
        v.TextDes.Value = $"　　{recipe.Desc}";
        v.TextType.Value =
            mSkillType == SkillType.Forge && recipe.GetTranslateObject() is Equip equip
                ? TUtility.TryGetEquipTypeString(equip.EquipPos)
                : "";
        var (one, two, costs) = mSkillType switch
        {
            SkillType.Forge => ("最高品质", "基础属性", "单次消耗材料"),
            SkillType.MakeDrug => ("丹药效果", "产出内容", "单次消耗材料"),
            SkillType.Mine => ("灵矿产量", "稀有矿石", "产出矿石"),
            SkillType.GatherHerb => ("灵草产量", "稀有灵草", "产出草药"),
            _ => ("普通产出", "稀有产出", "单次消耗材料"),
        };
        v.TextInfo0.Value = $"{one}：{recipe.OneStr}";
        v.TextInfo1.Value = $"{two}：{recipe.TwoStr}";
        v.TextTitleCostMater.Value = costs;
        var price = IsMade || recipe.Money == 0 ? "" : $"灵石: {recipe.Money}　"; // what is made lists it with its materials
        v.TextInfo3.Value = $"{price}单次消耗时间: {TUtility.TimeSecondsToDayStr_LCD(recipe.Time)}";
        FreshCostItem(recipe);

        // An index of -1 means that the player lacks the recipe; ThreeStr then takes the place of
        // the production panel.
        var isOwn = State.GetRecipeIndexOf(recipe.Idx) != -1;
        v.TextNull.Object.SetActive(!isOwn);
        v.TextNull.Value = recipe.ThreeStr;
        v.PanelProduce.SetActive(isOwn);
        maxBatchNum = GetMaxProduceNum(recipe);
        var verb = mSkillType switch
        {
            SkillType.Mine => "开采",
            SkillType.GatherHerb => "采集",
            _ => "制作",
        };
        v.BtnProduce.TextBtn!.Value = $"{verb}{maxBatchNum}次";
        v.BtnNumChoose.TextBtn!.Value = $"次数{verb}";
        foreach (var button in (ReadOnlySpan<TextButton>)[v.BtnProduce, v.BtnNumChoose])
            button.Enable(maxBatchNum > 0);
        // The handler reads the field maxBatchNum at the click, so it follows later recounts.
        v.BtnProduce.SetOnAduioClick(() => BtnEvt_Produce(recipe, maxBatchNum));
        v.BtnNumChoose.SetOnAduioClick(() => OpenNumChoose(recipe, verb));
        FreshTime();
    }

    void FreshCostItem(Recipe recipe)
    {
        List<string> lines = IsMade
            ?
            [
                $"灵石: {recipe.Money}",
                .. recipe.Science.Zip(recipe.Number, (item, number) => $"{Item.GetName(item)}: {State.GetItemNum(item)}/{number}"),
            ]
            : [.. Loot.GetLootsId([recipe.Quality0, recipe.Quality1, recipe.Quality2, recipe.Quality3]).Keys.Select(Item.GetColorName)];
        // Slots without a line are blanked, so nothing of the recipe shown before remains; lines
        // beyond the last slot are dropped.
        foreach (var (i, text) in mViewObj.Costs.Index())
            text.Value = lines.ElementAtOrDefault(i) ?? "";
    }

    /// <summary>
    /// Stock divided by need, rounded down, gives the runs a material allows, and the scarcest one
    /// decides: 25 in stock at 3 a run and 7 at 2 give 8 and 3, so 3 runs. Appending MostRuns caps
    /// the result and keeps Min from throwing when there are no materials.
    /// </summary>
    int GetMaxProduceNum(Recipe recipe) =>
        IsMade
            ? recipe.Science.Zip(recipe.Number, (item, number) => number == 0 ? 0 : State.GetItemNum(item) / number).Append(MostRuns).Min()
            : MostRuns;

    void FreshTime()
    {
        var v = mViewObj;
        var work = State.GetProduceItem(mSelectRecipeId);
        v.UpSpeed.SetActive(work != null);
        v.Produce.SetActive(work == null);
        if (work == null)
            return;
        FreshTime(work, v.TextLastTime, v.BtnUpSpeed);
        FreshBadge();
    }

    protected override void Step()
    {
        if (Clock.EachSecond && mSelectRecipeId != 0)
            FreshTime();
    }

    // ---- how many

    void OpenNumChoose(Recipe recipe, string verb)
    {
        var v = mViewObj;
        v.PanelNumChoose.SetActive(true);
        Root.SetRootInTopLobby(WinName.Window_RecipeDetial, v.PanelNumChoose.Node);
        v.BtnStart.TextBtn!.Value = $"开始{verb}";
        v.TextChooseName.Value = recipe.Name;
        batchNum = 1;
        // A step of 0 leaves the number at 1 but draws it and sets both step buttons.
        BtnEvt_InputBatchNum(0);
        v.BtnSubNum.SetOnClick(() => BtnEvt_InputBatchNum(-1));
        v.BtnAddNum.SetOnClick(() => BtnEvt_InputBatchNum(1));
        v.MaskBtn.SetOnClick(() => v.PanelNumChoose.SetActive(false));
        v.BtnStart.SetOnAduioClick(() => BtnEvt_Produce(recipe, batchNum));
    }

    void BtnEvt_InputBatchNum(int num)
    {
        var v = mViewObj;
        // Max is applied last, so the number cannot drop below 1. With maxBatchNum at 3, a step up
        // from 3 stays 3, and a step down from 1 stays 1.
        batchNum = Math.Max(1, Math.Min(batchNum + num, maxBatchNum));
        v.BtnAddNum.On = batchNum != maxBatchNum;
        v.BtnSubNum.On = batchNum != 1;
        v.TextNum.Value = $"{batchNum}";
    }

    void BtnEvt_Produce(Recipe recipe, int runs)
    {
        if (State.GetRecipeCurTypeProduce(recipe.Idx) != null)
        {
            Refuse("当前有制作正在进行中");
            return;
        }
        var materials = IsMade ? recipe.Science.Zip(recipe.Number) : [];
        // FirstOrDefault yields (0, 0) when nothing is short, hence the test for a non-zero id.
        // With 10 in stock and 3 a run, 4 runs need 12 and are refused.
        if (materials.FirstOrDefault(need => State.GetItemNum(need.First) < need.Second * runs) is { First: not 0 and var missing })
        {
            Refuse($"{Item.GetName(missing)}不足，无法进行制作");
            return;
        }
        // The request names the recipe by its index in the player's list, not by its id.
        Ask<S2C_Produce>(MessageBridge.Instance.C2S_Produce(State.GetRecipeIndexOf(recipe.Idx), runs), Answered);
    }

    void Answered(S2C_Produce _)
    {
        mViewObj.PanelNumChoose.SetActive(false);
        BtnEvt_RecipeBtnClick(mSelectRecipeId);
    }
}
