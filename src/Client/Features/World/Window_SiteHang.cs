/*
 * Lists the places a player can travel to with their income, and starts a journey or returns to
 * the current one. OpenChildTab chooses between this page and the stories; both fill the shared
 * mTravelList from travelList, and the scrollers draw their rows from it by index. A click on a
 * place leads through BtnEvt_HangItemClick to a request, whose answer opens the journey window.
 * Badges come from two sources, which FreshBadge reads before rows are drawn.
 */
using Engine;

namespace Client;

/// <summary>The places to travel to, with their income, and the stories of those that are finished.</summary>
public sealed partial class Window_SiteHang : WindowBase
{
    /// <summary>
    /// The values are used as indexes into the tab buttons in OpenChildTab, so both have to keep
    /// the same order.
    /// </summary>
    public enum ChildTab
    {
        Travel,
        Plot,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemRiskSite;
        public SceneObject Part_ItemTravelPlot;
        public SceneObject PanelTravel;
        public SceneObject PanelPlot;
        public TextButton BtnTravel;
        public TextButton BtnPlot;
        public UIScroller TravelScroller;
        public UIScroller PlotScroller;
        public SceneNode RootSite;
        public SceneNode RootPlot;
    }

    public sealed class SiteHangItemObj : ItemIndexObj
    {
        public TextButton ButtonStartRisk;
        public Image IconSite;
        public Text TextSiteName;
        public Text TextIncomExp;
        public Text TextIncomAbility;
        public Text TextIncomStone;
        public Text TextOpenDemand;
        public SceneObject MarkTraveling;
        public SceneObject Income;
        public SceneObject MarkFinish;
        public int TravelId;
    }

    /// <summary>Whoever can choose among more places needs no guide.</summary>
    const int GuideRows = 3;
    ViewObj mViewObj => field ??= new(mViewBase);

    /// <summary>All places, by level.</summary>
    List<Travel> travelList = [];

    /// <summary>Those that the page shows.</summary>
    List<Travel> mTravelList = [];
    /// <summary>
    /// Read once on opening; the incomes in the rows use this value until the window is opened
    /// again.
    /// </summary>
    int curLuck;

    /// <summary>The place where an event waits.</summary>
    int mCanDoTravel;
    List<int> mNewOpenTravalList = [];

    public void OpenWindow()
    {
        OpenWin();
        curLuck = Player.GetLuck();
        mViewObj.BtnTravel.SetOnAduioClick(() => OpenChildTab(ChildTab.Travel));
        mViewObj.BtnPlot.SetOnAduioClick(() => OpenChildTab(ChildTab.Plot));
        OpenChildTab(ChildTab.Travel);
    }

    public void OpenChildTab(ChildTab toTab)
    {
        TAppUtility.Instance.SelectTabBtn([mViewObj.BtnTravel, mViewObj.BtnPlot], (int)toTab);
        mViewObj.PanelTravel.SetActive(toTab == ChildTab.Travel);
        mViewObj.PanelPlot.SetActive(toTab == ChildTab.Plot);
        // Fetched and sorted only while the list is empty. InitSite and InitPlot both rely on the
        // order by level.
        if (travelList.Count == 0)
            travelList = [.. (Travel.TravelFetcher.GetTravelList() ?? []).OrderBy(t => t.Level)];
        if (toTab == ChildTab.Plot)
        {
            InitPlot();
            return;
        }
        InitSite();
        // The page is shown at once with what is known, and filled again when the finished places
        // have arrived.
        if (!State.TravelAccessor.IsInitFinishTravel)
            Pull(PullInfoType.FinishedTravelMap, 0, InitSite);
    }

    // ---- places

    void InitSite()
    {
        // Comes before the rows are made, because each row takes its badge from the ids read here.
        FreshBadge();
        SaveUtils.DeleteKeyInPlayer(nameof(EvtListenerType.TravelNewSite));
        // all that are open, and the next one
        mTravelList = [.. travelList.Take(travelList.Count(t => t.Level <= Player.Level) + 1)];
        mViewObj.TravelScroller.Init(FreshScrollSiteItem, mTravelList.Count);
        // Turns to the row before the current place, to keep a neighbour in view. The index is -1
        // for the first place and -2 without a journey.
        mViewObj.TravelScroller.TurnIndexItem(mTravelList.FindIndex(t => t.Idx == State.GetCurTravelSite()) - 1);
        // the pull fills the rows again, and would take the guide's hand off the button
        if (State.TravelAccessor.IsInitFinishTravel)
            Guide();
    }

    void Guide()
    {
        // The count includes the locked next place, so three rows mean at most two to choose from,
        // or three when nothing is locked.
        if (mTravelList.Count > GuideRows || !Window_Guide.IsGuideStepCanDoSequence(GuideTo.FirstJourney))
            return;
        if (Site(0)?.ButtonStartRisk is { } start)
            Window_Guide.CheckGuide(GuideTo.FirstJourney, start.Node, start, () => BtnEvt_HangItemClick(0), 0);
    }

    SiteHangItemObj? Site(int index) => mViewObj.TravelScroller.GetRow<SiteHangItemObj>(index);

    void FreshScrollSiteItem(int index)
    {
        var site = mTravelList[index];
        var row = mViewObj.TravelScroller.TakeRow<SiteHangItemObj>(mViewObj.RootSite, mViewObj.Part_ItemRiskSite, index);
        var isOpen = Player.Level >= site.Level;
        // Income for each minute, adjusted for luck and VIP; all three kinds go through the same
        // calculation.
        int Income(int perMinute) => GameUtils.GetTravelIncome(perMinute, curLuck, Player.IsVip());

        row.TravelId = site.Idx;
        row.TextSiteName.ShowName(site.Name, isOpen);
        row.IconSite.Sprite = site.Icon;
        row.TextIncomExp.Value = $"经验:{Income(site.Exp)}/分钟";
        row.TextIncomStone.Value = $"灵石:{Income(site.Gold)}/分钟";
        row.TextIncomAbility.Value = $"潜能:{Income(site.Potential)}/分钟";
        row.TextOpenDemand.Value = isOpen ? "" : $"开放境界：{HeroLevelUp.GetStateName(site.Level)}";
        row.TextOpenDemand.Object.SetActive(!isOpen);
        row.Income.SetActive(isOpen);
        row.MarkTraveling.SetActive(site.Idx == State.GetCurTravelSite());
        row.MarkFinish.SetActive(State.TravelAccessor.FinishedTravelList.Contains(site.Idx));
        row.ButtonStartRisk.On = isOpen;
        row.ButtonStartRisk.SetOnClick(() => BtnEvt_HangItemClick(index));
        FreshBadge(row);
    }

    void FreshBadge(SiteHangItemObj row)
    {
        // The waiting event is checked first; the badge for a new place is tried only if that gave
        // none.
        if (!BadgeTips.CheckIdToBadge(row.ButtonStartRisk.Node, row.TravelId, mCanDoTravel))
            BadgeTips.CheckIdToBadge(row.ButtonStartRisk.Node, row.TravelId, mNewOpenTravalList);
    }

    public override void FreshBadge()
    {
        base.FreshBadge();
        mCanDoTravel = State.GetNewEventTravelId();
        mNewOpenTravalList = GuideMgr.Instance.GetOnceBadge(OnceBadgeType.NewTravel);
        // Redraws the badges of rows that exist already; rows made later get theirs in
        // FreshScrollSiteItem.
        foreach (var row in mViewObj.TravelScroller.Items.OfType<SiteHangItemObj>())
            FreshBadge(row);
    }

    // ---- setting out

    void BtnEvt_HangItemClick(int index)
    {
        // The id comes from the row on display; without a row at this index the click does
        // nothing.
        if (Site(index)?.TravelId is not { } travelId)
            return;
        GuideMgr.Instance.RemoveOnceBadge(OnceBadgeType.NewTravel, travelId, false);
        var current = State.GetCurTravelSite();
        // The journey is already under way, so no request is sent and the window opens as a
        // continued one. A current place of 0 means no journey, and only a change from one place
        // to another asks first.
        if (current == travelId)
        {
            Root.CloseWindow_InOpenList(WinName.WindowBig_WorldChoose);
            Root.Open<Window_HangUpDetial>(CloseUIEvent.CloseCurrent)?.OpenWindow(travelId, false);
        }
        else if (current != 0)
            Root.MessageBox.ShowInfo_HaveCancel("当前有地点正在挂机，点击确定后切换挂机地点", () => CallBack_Travel(travelId));
        else
            CallBack_Travel(travelId);
    }

    void CallBack_Travel(int travelId) => Ask<S2C_StartTravel>(MessageBridge.Instance.C2S_StartTravel(travelId), Started);

    void Started(S2C_StartTravel reply)
    {
        Root.CloseWindow_InOpenList(WinName.WindowBig_WorldChoose);
        // Uses the id from the answer, and true marks the journey as just begun.
        Root.Open<Window_HangUpDetial>()?.OpenWindow(reply.TravelId, true);
        CloseWindow();
    }
}
