/*
 * Shows what the player still needs for the next breakthrough and starts the retreat. Fresh works
 * out the conditions from level, experience, items and spirit roots, and Step repeats it each
 * second while the window is open. The button leads through BtnEvt_RetreatStart, which may first
 * ask the server about the level cap, to the medicine window. That window gets SendRetreatStart as
 * its callback, and the request goes out from there with the chosen drug.
 */
using Engine;
using static Client.Exercise;

namespace Client;

/// <summary>What the next breakthrough needs and how likely it is, and the button that begins the retreat.</summary>
public sealed class Window_Retreat : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public TextButton BtnRetreat;
        public Text TextCurState;
        public Text TextRetreatDemand;
        public Text TextRetreatTar;
        public Text TextSucessChance;
        public Text TextSoulNeed;
        public Text TextItemNeed;
        public Part_NpcTex Sitter;
    }

    /// <summary>From one breakthrough to the next.</summary>
    const int LevelsOfStage = 10;

    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.Sitter.ShowMeditating();
        mViewObj.BtnRetreat.SetOnAduioClick(BtnEvt_RetreatStart);
        Fresh();
        FreshBadge();
        // The guide points at the button only while its step is unfinished and a retreat is
        // possible.
        if (!Window_Guide.IsStepFinished(GuideTo.RetreatStart) && Player.CanRetreat())
            Window_Guide.CheckGuide(GuideTo.RetreatStart, mViewObj.BtnRetreat.Node, mViewObj.BtnRetreat, BtnEvt_RetreatStart, 0);
    }

    /// <summary>Experience, and what else it takes, comes and goes while the page is open.</summary>
    protected override void Step()
    {
        if (!IsOpened || !Clock.EachSecond)
            return;
        Fresh();
        FreshBadge();
    }

    // ---- conditions

    void Fresh()
    {
        var v = mViewObj;
        var level = MyLevel;
        // Due means that the level's experience is full, that this level ends in a retreat and
        // that the highest level is not reached. Items and roots are kept apart from it, so that
        // the text below can tell "conditions not met" from "no retreat needed".
        var due = Player.Exp >= level.Exp && level.Retreat && Player.Level < GameConstUtils.max_level;
        var (item, hasItem) = ItemNeed(level);
        var (soul, hasSoul) = SoulNeed(level);
        var ready = due && hasItem && hasSoul;
        // A breakthrough is named after the stage it leads to: from level 20 the target is 30.
        // Beyond the highest level there is no name to look up, so the text says none.
        var target = Player.Level + LevelsOfStage;

        v.TextCurState.Value = $"当前境界: {level.Name}";
        v.TextRetreatTar.Value = $"突破目标: {(target <= GameConstUtils.max_level ? HeroLevelUp.GetStateName(target) : "无")}";
        v.TextItemNeed.Value = item;
        v.TextSoulNeed.Value = soul;
        v.TextRetreatDemand.Value = $"闭关需求: {(ready ? "<color=#FF0000FF>立即闭关</color> " : due ? "条件未满足" : "无需闭关")}";
        v.TextSucessChance.Value = $"突破成功率: {GameUtils.GetRetreatProp(level.CurStateRetreatProp, MyCave.RetreatProp, 0)}%";
        v.BtnRetreat.Enable(ready);
    }

    static (string Text, bool Met) ItemNeed(HeroLevelUp level)
    {
        // The array holds an item id and then a number, and entries after these are ignored.
        // Anything shorter means that no item is needed, which counts as met.
        if (level.ItemNeed is not [var item, var number, ..])
            return ("道具需求:无", true);
        var text = $"道具需求: {Item.GetColorName(item)}{number}个";
        return State.GetItemNum(item) >= number ? (text, true) : ($"<color=#FF0000FF>{text}</color>", false);
    }

    /// <summary>The next need for spirit roots is told early; only that of the present level holds the player up.</summary>
    static (string Text, bool Met) SoulNeed(HeroLevelUp level)
    {
        // The row found may lie ahead of the player. If roots are needed at level 30, a player at
        // 25 sees the need, named after stage 40, yet counts as meeting it because 25 < 30; at 30
        // the roots must really be there.
        if (HeroLevelUp.LevelUpFetcher.GetNextSoulNeedLv(level.Level) is not { SoulNeed: [var kinds, var points, ..] } next)
            return ("灵根需求:无", true);
        static string Mark(object what) => $"<color=#B86600FF>{what}</color>";
        return (
            $"灵根需求:突破至{Mark(HeroLevelUp.GetStateName(next.Level + LevelsOfStage))}需要拥有{Mark(kinds)}种{Mark(Soul.GetSoulName(points))}",
            State.FormatAccessor.HasRoots(kinds, points) || level.Level < next.Level
        );
    }

    public override void FreshBadge()
    {
        base.FreshBadge();
        BadgeTips.Show(mViewObj.BtnRetreat.Node, Player.CanRetreat());
    }

    // ---- beginning

    /// <summary>The cap that holds the player's level, or none as far as this client knows.</summary>
    static bool IsCapped =>
        State.LevelLimitAccessor is { LimitIdx: > 0 } cap && Table<LevelLimit>.Get(cap.LimitIdx) is { } row && Player.Level >= row.Level;

    void BtnEvt_RetreatStart()
    {
        // The short way is taken only when the cap data has been loaded and shows no cap.
        // Otherwise the data is pulled first, since a cap may be unknown here or may have changed.
        if (State.LevelLimitAccessor.IsInit && !IsCapped)
        {
            OpenMedicineUse();
            return;
        }
        Pull(PullInfoType.LevelLimitInfo, 0, () =>
        {
            // IsCapped is read again because the pull can have changed the accessor. A cap that
            // has started opens its own window; in the other cases the retreat goes on.
            if (IsCapped && State.LevelLimitAccessor.IsLimitStart)
                Root.Open<Window_LevelLimit>()?.OpenWindow();
            else
                OpenMedicineUse();
        });
    }

    void OpenMedicineUse()
    {
        // Tested at this point because level and experience may have moved on while the pull was
        // under way.
        if (!HeroLevelUp.CanRetreat(Player.Level, Player.Exp) && Refuse("你现在不需要闭关"))
            return;
        Root.Open<Window_MedicineUse>()?.OpenWindow(Item.ItemEffectType.Retreat, SendRetreatStart);
    }

    /// <summary>
    /// Called by the medicine window with the drug to use. The hub is reopened on the retreat tab
    /// only after the server has answered.
    /// </summary>
    void SendRetreatStart(int drugIdx) =>
        Ask<S2C_RetreatStart>(MessageBridge.Instance.C2S_RetreatStart(drugIdx), _ =>
            ReopenHub(WindowBig_CaveChoose.ChildTab.Retreat, true)
        );
}
