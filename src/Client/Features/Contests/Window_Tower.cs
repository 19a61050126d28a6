/*
 * Leads through the tower's three tabs: the next floor to fight, the special rewards and the
 * ranking. SwitchTab shows one panel and starts the method that fills it. The challenge tab is
 * derived from the number of cleared floors and the failures in ActivityData; it is drawn at once,
 * and drawn again after a new day's pull or a battle. While it is on show, Step keeps looking for
 * the new day.
 */
using Engine;

namespace Client;

/// <summary>仙魔录: a book of which one fights a way through, page by page.</summary>
public sealed partial class Window_Tower : WindowBase
{
    public enum TabPanleType
    {
        None = -1,
        Challenge,
        Reward,
        Rank,
        Max,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnExit;
        public Button BtnMask;
        public Button BtnRoleInfo;
        public TextButton BtnTab0;
        public TextButton BtnTab1;
        public TextButton BtnTab2;
        public StagePanel Panel_TowerChallenge;
        public SceneObject Panel_RewardLook;
        public SceneObject Panel_TowerRank;
        public SceneObject Part_TowerRewardItem;
        public SceneObject Part_TowerItemRanking;
        public SceneObject PanelBtn;
        public SceneNode RewardItemRoot;
        public SceneNode RankItemRoot;
        public UIScroller RewardScroller;
        public UIScroller RankScroller;
        public Text TextNoRank;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    TextButton[] Tabs => [mViewObj.BtnTab0, mViewObj.BtnTab1, mViewObj.BtnTab2];

    /// <summary>
    /// Next looks up the row after this number, and the reward list counts a floor as won when its
    /// Order is not above it.
    /// </summary>
    static int Cleared => State.ActivityData.TowerFloorIndex;

    /// <param name="refresh">false shows the ranking as it was</param>
    public void OpenWindow(TabPanleType childTab, bool refresh)
    {
        OpenWin();
        mViewObj.BtnExit.SetOnAduioClick(BtnEvt_Exit);
        foreach (var (i, button) in Tabs.Index())
            button.SetOnAduioClick(() => SwitchTab((TabPanleType)i, true));
        SwitchTab(childTab, refresh);
    }

    public void SwitchTab(TabPanleType panelTy, bool refresh)
    {
        var v = mViewObj;
        // The order must match the values of TabPanleType and the order of Tabs, since all three
        // are joined by index. None, being -1, matches no panel and hides them all.
        SceneObject[] panels = [v.Panel_TowerChallenge.View.Object, v.Panel_RewardLook, v.Panel_TowerRank];
        foreach (var (i, panel) in panels.Index())
            panel.SetActive(i == (int)panelTy);
        // The small panel of the ranking would otherwise stay open over another tab.
        v.PanelBtn.SetActive(false);
        TAppUtility.Instance.SelectTabBtn(Tabs, (int)panelTy);
        if (panelTy == TabPanleType.Challenge)
            InitChallenge();
        else if (panelTy == TabPanleType.Reward)
            FreshRewards();
        else if (panelTy == TabPanleType.Rank && refresh)
            PullRank();
    }

    void BtnEvt_Exit()
    {
        Root.Open<WindowBig_Activity>()?.OpenWindow(WindowBig_Activity.ChildTab.DailyActivity);
        CloseWindow();
    }

    // ---- the next page

    void InitChallenge()
    {
        // Draws what is known first, so the page is not empty while a pull may be running;
        // PullNewDay is given Fresh to draw it again.
        Fresh();
        mViewObj.Panel_TowerChallenge.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_tower"));
        PullNewDay();
    }

    void PullNewDay() => PullNewDay(PullInfoType.TowerDailyFresh, State.ActivityData.TowerNextRefreshTime, Fresh);

    /// <summary>Midnight brings new tries, also to who waits for it here.</summary>
    protected override void Step()
    {
        // Only the challenge panel depends on the day's tries, so the other tabs do not ask.
        if (IsOpened && mViewObj.Panel_TowerChallenge.View.Object.OwnActive)
            PullNewDay();
    }

    /// <summary>None once the book is read to its end.</summary>
    static Tower? Next => Table<Tower>.Rows.GetValueOrDefault(Cleared + 1);
    /// <summary>
    /// May drop below 0 when VIP status ends, which is why callers test for less than 1 and not for
    /// exactly 0.
    /// </summary>
    static int TriesLeft => VipAdditionExt.getValueByVip(VipAddition.MAX_TOWER_FAIL_NUM, Player.IsVip()) - State.ActivityData.TowerFailNum;

    void Fresh()
    {
        var stage = mViewObj.Panel_TowerChallenge;
        // No row after the last cleared floor means the top is reached. With 30 rows numbered from
        // 1 and 30 cleared, row 31 is not found.
        if (Next is not { } floor)
        {
            stage.ShowEnd("已到达最高层");
            return;
        }
        var foe = Table<Hero>.Get(floor.Monster);
        stage.Show(
            floor.Name,
            floor.Monster,
            Table<HeroLevelUp>.Get(foe?.Level ?? 0)?.Name ?? "",
            [floor.ComReward, floor.SpeReward],
            TriesLeft,
            BtnEvt_Challenge
        );
        // StagePanel.Show does not fill the required level, so it is set here, with a warning
        // colour if the player is below it.
        stage.TextNpcLimit.Value = Table<HeroLevelUp>.Get(floor.Level)?.Name ?? "";
        stage.TextNpcLimit.Color = Style.Current.Color(Player.Level < floor.Level ? "cinnabar" : "ink");
    }

    void BtnEvt_Challenge()
    {
        if (TriesLeft < 1 && Refuse(ServerStatusCode.LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN))
            return;
        // The floor is looked up again at the click, so the checks and the reward follow the
        // progress of that moment and not of the last drawing.
        if (Next is not { } floor)
            return;
        if (Player.Level < floor.Level && Refuse(ServerStatusCode.GLOBAL_WARN_CODE_DENG_JI_BU_ZU))
            return;
        // Only the special reward goes through EnsureGetGoodsDrop; a floor without one, its id
        // below 1, starts the fight directly.
        if (floor.SpeReward < 1)
            Fight();
        else
            Loot.EnsureGetGoodsDrop(Fight, [floor.SpeReward]);

        // The result is ignored: the page is redrawn from the stored progress however the battle
        // ended.
        void Fight() => BattleMgr.Instance.EnterPVE(BattleType.My_Auto_Battle, 0, PVESceneType.Tower, 0, _ => Fresh());
    }
}
