/*
 * Shows one row per workshop with its level, its running work and whether it is open yet.
 * FreshWork creates and fills the rows, FreshTime renews what changes while work is running, and
 * FreshBadge marks workshops that are new or have finished work. The rows and the workshops table
 * are matched by position, and the rows must exist before badges can be set. Step keeps the times
 * and the marks of finished work current.
 */
using Engine;
using SkillType = Shared.AuxSkillLevel.SkillType;

namespace Client;

/// <summary>The workshops and what goes on in each.</summary>
public sealed class Window_Recipe : WorkshopWindow
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemRecipeType;
        public SceneNode RootItemRecipe;
    }

    public sealed class AuxSkillItemObj : SmallViewObj
    {
        public Text TextLevel;
        public Text TextLastTime;
        public Text TextOpenDemand;
        public ProgressScrollFilled ProScrollRoot;
        public TextButton BtnEnter;
        public TextButton BtnUpSpeed;
        public Button BtnLvUp;
        public SceneObject MarkIdle;
        public SceneObject Porduce;
        public SceneObject OpenModu;
        /// <summary>
        /// Set by FreshWork and read by FreshTime and MarkDone, which go through the rows without
        /// the workshops table.
        /// </summary>
        internal SkillType Skill;
    }

    /// <summary>In the order in which they open.</summary>
    static readonly (SkillType Skill, Func<int> Opens)[] workshops =
    [
        (SkillType.MakeDrug, () => GameConstUtils.module_make_drug),
        (SkillType.GatherHerb, () => GameConstUtils.module_make_herb),
        (SkillType.Forge, () => GameConstUtils.module_make_equip),
        (SkillType.Mine, () => GameConstUtils.module_make_mine),
        (SkillType.Rune, () => GameConstUtils.module_make_rune),
    ];

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<AuxSkillItemObj> mListSkillItem = [];

    public void OpenWindow()
    {
        OpenWin();
        // Must come before FreshBadge: on the first opening there are no rows yet, and Zip with an
        // empty list would set no badge.
        FreshWork();
        FreshBadge();
    }

    protected override void FreshWork()
    {
        // Makes a row for each entry of workshops; the Zip below then pairs them in that order.
        TAppUtility.Instance.AddViewInstantiate(mListSkillItem, mViewObj.Part_ItemRecipeType, mViewObj.RootItemRecipe, workshops.Length);
        foreach (var (row, (type, opens)) in mListSkillItem.Zip(workshops))
        {
            row.Skill = type;
            var isOpen = Player.Level >= opens();
            row.OpenModu.SetActive(isOpen);
            row.TextOpenDemand.Object.SetActive(!isOpen);
            row.TextOpenDemand.Value = $"开放境界：{HeroLevelUp.GetStateName(opens())}";
            row.BtnEnter.TextBtn!.Value = TUtility.TryGetAuxSkillTypeStr(type);
            row.BtnEnter.Enable(isOpen, TextButton.ColorText.Yellow);
            row.BtnEnter.SetOnAduioClick(() => BtnEvt_RecipeItemClick(type));
            // Without an entry for the skill, the level and progress of the row are left as they
            // are.
            if (Player.AuxSkillList[(int)type] is { } skill)
                FreshProficiency(skill, row.TextLevel, row.ProScrollRoot, row.BtnLvUp);
        }
        FreshTime();
    }

    void FreshTime()
    {
        foreach (var row in mListSkillItem)
        {
            // No work means idle. The time and the speed-up button are filled only when there is
            // work, as the hidden part needs no values.
            var work = State.GetProduceItem(row.Skill);
            row.MarkIdle.SetActive(work == null);
            row.Porduce.SetActive(work != null);
            if (work != null)
                FreshTime(work, row.TextLastTime, row.BtnUpSpeed);
        }
    }

    protected override void Step()
    {
        // The rest runs once a second, which is enough for a time shown to the player and spares
        // the lookups in between.
        if (!Clock.EachSecond)
            return;
        FreshTime();
        // Work can finish while the window is open, so its mark is set here and does not wait for
        // the next FreshBadge.
        MarkDone();
    }

    /// <summary>
    /// One key per workshop. FreshBadge reads the status under it and a click resets it, so both
    /// must build it here.
    /// </summary>
    static string BadgeKey(SkillType skill) => $"{GuidePointUI.Cave_AuxSkillTab_SkillType}{(int)skill}";

    public override void FreshBadge()
    {
        base.FreshBadge();
        foreach (var (row, (type, opens)) in mListSkillItem.Zip(workshops))
        {
            // A workshop counts as new only once the player's level opens it, even if its badge is
            // already waiting.
            var isNew = Player.Level >= opens() && GuideMgr.Instance.GetUIStatus(BadgeKey(type)) == BadgeStatus.ShowBadge;
            BadgeTips.Show(row.BtnEnter.Node, isNew);
        }
        // Comes last, because Show with false would otherwise clear the mark of a workshop that is
        // not new but has finished work.
        MarkDone();
    }

    void MarkDone()
    {
        var done = Recipe.GetSkillListByRecipe(State.GetProduceAccessor().GetFinishRecipeList());
        // This only puts marks on. Taking them off is left to the Show calls in FreshBadge.
        foreach (var row in mListSkillItem.Where(row => done.Contains(row.Skill)))
            BadgeTips.SetBadgeView(row.BtnEnter.Node);
    }

    static void BtnEvt_RecipeItemClick(SkillType type)
    {
        Root.CloseWindow_InOpenList(WinName.WindowBig_CaveChoose);
        // Entering a workshop uses up its "new" badge, so the next FreshBadge no longer shows it
        // for that reason.
        GuideMgr.Instance.SetUIStatus(BadgeKey(type), BadgeStatus.Normal);
        Root.Open<Window_RecipeDetial>(CloseUIEvent.CloseCurrent)?.OpenWindow(type);
    }
}
