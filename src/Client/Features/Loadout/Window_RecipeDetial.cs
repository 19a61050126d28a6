/*
 * Runs the window of one workshop: a foldable list of skill levels, the recipes under the open
 * level, the details of the selected recipe and the level of the tool. OpenWindow resets the
 * state, draws the rows and then picks a recipe. Clicks on a level go to BtnEvt_RecipeItemClick
 * and clicks on a recipe to BtnEvt_RecipeBtnClick, which also serve as redraws after a change.
 * Both rely on mSkillType, openLevel and mSelectRecipeId, so these must be set before anything is
 * drawn.
 */
using Engine;
using SkillType = Shared.AuxSkillLevel.SkillType;

namespace Client;

/// <summary>One workshop: its recipes by level, and what the selected one takes and gives.</summary>
public sealed partial class Window_RecipeDetial : WorkshopWindow
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemRecipe;
        public SceneObject Part_ItemRecipeBtn;
        public SceneObject PanelProduce;
        public SceneObject PanelNumChoose;
        public SceneObject UpSpeed;
        public SceneObject Produce;
        public SceneObject RecipePanel;
        public SceneNode RootItemRecipe;
        public ScrollView ScrollView;
        public ProgressScrollFilled ProScrollRoot;
        public TextButton BtnToolLvUp;
        public TextButton BtnProduce;
        public TextButton BtnNumChoose;
        public TextButton BtnUpSpeed;
        public TextButton BtnStart;
        public Button BtnLvUp;
        public Button BtnExit;
        public Button BtnQA;
        public Button MaskBtn;
        public Button BtnSubNum;
        public Button BtnAddNum;
        public Image IconRecipe;
        public Text TextTitle;
        public Text TextState;
        public Text TextLevelDemand;
        public Text TextPropLevel;
        public Text TextName;
        public Text TextDes;
        public Text TextType;
        public Text TextInfo0;
        public Text TextInfo1;
        public Text TextInfo3;
        public Text TextTitleCostMater;
        public Text TextLastTime;
        public Text TextNull;
        public Text TextCost0;
        public Text TextCost1;
        public Text TextCost2;
        public Text TextCost3;
        public Text TextCost4;
        public Text TextChooseName;
        public Text TextNum;
        /// <summary>
        /// The order here is the order in which cost lines are shown, and the length limits how
        /// many fit.
        /// </summary>
        internal Text[] Costs => [TextCost0, TextCost1, TextCost2, TextCost3, TextCost4];
    }

    /// <summary>
    /// A level's row. It holds its own recipe buttons, so that they can be found again without a
    /// redraw of the list.
    /// </summary>
    public sealed class RecipeStateObj : SmallViewObj
    {
        public Button BtnRecipeState;
        public Text TextState;
        public SceneNode Mark;
        public SceneNode RootRecipeBtn;
        internal List<RecipeItemObj> ListRecipeItem = [];
    }

    public sealed class RecipeItemObj : SmallViewObj
    {
        public Button BtnRecipe;
        public Text TextTitle;
        public SceneObject LimitMask;
        public Image Icon;
        /// <summary>
        /// Remembered so that a new selection can update existing buttons without looking their
        /// recipes up again.
        /// </summary>
        internal int RecipeId;
    }

    /// <summary>
    /// Created at first use and kept, so that reopening the window works on the same controls.
    /// </summary>
    ViewObj mViewObj => field ??= new(mViewBase);
    SkillType mSkillType;
    readonly List<RecipeStateObj> mRecipeStatelist = [];
    /// <summary>
    /// 0 while nothing is selected; FreshWork and Step then leave the details alone.
    /// </summary>
    int mSelectRecipeId;

    /// <summary>The level whose recipes are listed, 0 for none.</summary>
    int openLevel;
    /// <summary>
    /// Ids of recipes that still carry the "new" badge. It is a fetched list, so it has to be
    /// fetched again after a badge is removed.
    /// </summary>
    List<int> mNewRecipeList = [];

    /// <summary>
    /// May be null; the callers then treat the level as 0, which gives no rows and no recipes.
    /// </summary>
    AuxSkillLevel? Skill => Player.AuxSkillList[(int)mSkillType];

    public void OpenWindow(SkillType skillType)
    {
        var v = mViewObj;
        OpenWin();
        mSkillType = skillType;
        // Cleared before FreshWork, which would otherwise reselect the recipe of the workshop
        // opened before.
        mSelectRecipeId = 0;
        openLevel = 0;
        v.TextTitle.Value = TUtility.TryGetAuxSkillTypeStr(skillType);
        v.BtnExit.SetOnAduioClick(CloseWin);
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_auxskill"));
        v.PanelNumChoose.SetActive(false);
        v.ScrollView.Position = new(0, 1);
        // Comes before the buttons are drawn, because they take their badges from mNewRecipeList.
        FreshBadgeInfo();
        FreshWork();
        InitPropLevel();
        AutoChooseRecipe();
    }

    /// <summary>Back to the list, which the cave shows.</summary>
    void CloseWin()
    {
        CloseWindow();
        Root.Open<WindowBig_CaveChoose>(CloseUIEvent.CloseCurrent)?.OpenWindow(WindowBig_CaveChoose.ChildTab.LifeSkill, false);
    }

    /// <summary>
    /// Also runs after finished work is collected. Selecting the current recipe once more brings
    /// its stock, runs and countdown up to date.
    /// </summary>
    protected override void FreshWork()
    {
        if (Skill is { } skill)
            FreshProficiency(skill, mViewObj.TextState, mViewObj.ProScrollRoot, mViewObj.BtnLvUp);
        FreshStateButtons();
        if (mSelectRecipeId != 0)
            BtnEvt_RecipeBtnClick(mSelectRecipeId);
    }

    protected override void Risen()
    {
        FreshWork();
        // Jumps to another recipe only if the player's list has one of this kind at the skill's
        // present level; otherwise the selection stays.
        if (State.GetRecipeAllListCopy().Exists(recipe => (int)recipe.Type == (int)mSkillType && recipe.SkillLevel == Skill?.Level))
            AutoChooseRecipe();
    }

    // ---- recipes by level, the highest first

    void FreshStateButtons()
    {
        var v = mViewObj;
        var level = Skill?.Level ?? 0;
        TAppUtility.Instance.AddViewInstantiate(mRecipeStatelist, v.Part_ItemRecipe, v.RootItemRecipe, level);
        for (var i = 0; i < level; i++)
        {
            var row = mRecipeStatelist[i];
            // Rows run from the highest level down: at level 3, rows 0, 1 and 2 stand for levels
            // 3, 2 and 1. Being declared inside the loop, the variable gives every click handler
            // its own value.
            var demand = level - i;
            row.TextState.Value = TUtility.GetTagStr(AuxSkillLevel.AuxSkillFetcher.GetAuxSkilleByCopy(demand, mSkillType)?.Name ?? "");
            // openLevel is read at the click, so a click on the open level passes 0 and folds it.
            row.BtnRecipeState.SetOnClick(() => BtnEvt_RecipeItemClick(openLevel == demand ? 0 : demand));
        }
        // The rows may have been added or relabelled, so the open level is applied to them again.
        BtnEvt_RecipeItemClick(openLevel);
    }

    /// <summary>
    /// Opens one level and folds the others. 0 folds them all, since no row stands for a level
    /// below 1. Buttons are filled for the open row alone; folded rows keep theirs hidden.
    /// </summary>
    void BtnEvt_RecipeItemClick(int levelDemand)
    {
        openLevel = levelDemand;
        var level = Skill?.Level ?? 0;
        for (var i = 0; i < level; i++)
        {
            var row = mRecipeStatelist[i];
            var isOpen = level - i == levelDemand;
            row.Mark.Angles = new(0, 0, isOpen ? 270 : 0);
            row.RootRecipeBtn.Object.SetActive(isOpen);
            if (isOpen)
                FreshButtons(row, GetShowRecipeList(levelDemand));
        }
    }

    /// <summary>
    /// Combines what the player has at this level with what the table offers for the player's sect,
    /// so the result can hold recipes not yet owned. A null result becomes an empty list.
    /// </summary>
    List<Recipe> GetShowRecipeList(int level) =>
        level < 1
            ? []
            : Recipe.GetLevelRecipes(
                Recipe.GetOwnLevelRecipe(State.GetRecipeAllListCopy(), mSkillType, level),
                Recipe.RecipeFetcher.GetRecipeAll(mSkillType, level, Player.MySect)
            ) ?? [];

    void FreshButtons(RecipeStateObj row, List<Recipe> recipes) =>
        Fill(row.ListRecipeItem, mViewObj.Part_ItemRecipeBtn, row.RootRecipeBtn, recipes, (button, recipe) =>
        {
            button.RecipeId = recipe.Idx;
            button.TextTitle.Value = recipe.Name;
            button.Icon.Sprite = recipe.Icon;
            // Recipes that the player does not own stay clickable under the mask, and their
            // details tell what is missing.
            button.LimitMask.SetActive(State.GetRecipeIndexOf(recipe.Idx) == -1);
            button.BtnRecipe.On = recipe.Idx != mSelectRecipeId;
            button.BtnRecipe.SetOnClick(() => BtnEvt_RecipeBtnClick(recipe.Idx));
            BadgeTips.CheckIdToBadge(button.BtnRecipe.Node, recipe.Idx, mNewRecipeList);
        });

    /// <summary>What is being made, else the best that the player can make.</summary>
    void AutoChooseRecipe()
    {
        var running = State.GetProduceItem(mSkillType) is { } work ? Table<Recipe>.Get(work.RecipeID) : null;
        var first = running ?? GetShowRecipeList(Skill?.Level ?? 0).FirstOrDefault();
        // With no recipe to show, the details panel is hidden and the selection stays as it was.
        mViewObj.RecipePanel.SetActive(first != null);
        if (first == null)
            return;
        // The level is opened first so that its buttons exist when the selection marks one of
        // them.
        BtnEvt_RecipeItemClick(first.SkillLevel);
        BtnEvt_RecipeBtnClick(first.Idx);
    }

    void BtnEvt_RecipeBtnClick(int recipeId)
    {
        mSelectRecipeId = recipeId;
        // When a badge was removed, the list is fetched again before the loop below, which then
        // clears the mark from the button.
        if (GuideMgr.Instance.RemoveOnceBadge(OnceBadgeType.NewRecipe, recipeId, false))
            FreshBadgeInfo();
        foreach (var button in mRecipeStatelist.SelectMany(row => row.ListRecipeItem))
        {
            button.BtnRecipe.On = button.RecipeId != recipeId;
            BadgeTips.CheckIdToBadge(button.BtnRecipe.Node, button.RecipeId, mNewRecipeList);
        }
        FreshRecipeInfo();
    }

    public override void FreshBadge()
    {
        base.FreshBadge();
        // Runs on every countdown tick as well, so the mark appears when the work ends while the
        // window is open.
        BadgeTips.Show(mViewObj.BtnUpSpeed.Node, State.IsProduceFinish(mSelectRecipeId));
    }

    public override void FreshBadgeInfo()
    {
        base.FreshBadgeInfo();
        mNewRecipeList = GuideMgr.Instance.GetOnceBadge(OnceBadgeType.NewRecipe);
    }

    // ---- the tool

    void InitPropLevel()
    {
        var v = mViewObj;
        if (Player.PropLevelList[(int)mSkillType] is not { } tool)
            return;
        v.TextPropLevel.Value = $"{tool.mType.GetDesc()}: {tool.Name}";
        var isTop = Window_PropLevelUp.IsTop(tool);
        // A tool at its top level shows neither a demand nor an active button; below that, the
        // player's level must reach tool.State, or the demand is shown in red.
        var canRise = !isTop && Player.Level >= tool.State;
        v.BtnToolLvUp.Enable(canRise);
        v.BtnToolLvUp.TextBtn!.Value = isTop ? "满  级" : "升  级";
        v.TextLevelDemand.Value = isTop || canRise ? "" : $"<color=#F81414FF>境界需求：{HeroLevelUp.GetStateName(tool.State)}</color>";
        // InitPropLevel is handed over as the callback, so that this panel can be redrawn from
        // there.
        v.BtnToolLvUp.SetOnAduioClick(() => Root.Open<Window_PropLevelUp>()?.OpenWindow(mSkillType, InitPropLevel));
    }
}
