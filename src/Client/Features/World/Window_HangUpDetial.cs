/*
 * Shows the journey the player is on: the place, its events as rows, a running log and the time
 * left until the next event. OpenWindow looks up the place and hands it to Init, which fills the
 * texts and follows two travel events that run InitEvent again. InitEvent rebuilds the rows from
 * State; between rebuilds FreshTime, called once a second by Step, moves only the row of the next
 * event. When that event is overdue, PullUpdate asks for it on behalf of players of low level.
 */
using Engine;

namespace Client;

/// <summary>The journey that the role is on: what happens on the way, and the events of the place.</summary>
public sealed class Window_HangUpDetial : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemHangEvent;
        public SceneObject MarkFinish;
        public SceneNode EventItemRoot;
        public SceneNode TravelEvent;
        public Text TextHangSite;
        public Text TextSiteDecs;
        public Text TimeText;
        public TextScroller TextScrollView;
        public ScrollView EventScrollView;
        public Button ButtonExit;
        public Button BtnSiteEvents;
    }

    public sealed class EventItemObj : SmallViewObj
    {
        public Text TextEventName;
        public Button ButtonDetial;
        public ProgressScrollFilled ProScroll;
        /// <summary>
        /// Read at the moment of the click, so the one handler set in Init serves whichever event
        /// Show has put into the row.
        /// </summary>
        public int TravelEventId;

        public override void Init(UIViewBase view)
        {
            base.Init(view);
            ButtonDetial.SetOnAduioClick(Open);
        }

        public void Open() => Root.Open<Window_HangEventDetial>()?.OpenWindow(TravelEventId);
    }

    const int LastPullLevel = 19;
    const int PullDelay = 3000;
    const string Over = "00:00:00";
    readonly List<EventItemObj> mEventItemList = [];
    /// <summary>
    /// Built from mViewBase on first use and then kept, so mViewBase has to exist before anything
    /// touches the controls.
    /// </summary>
    ViewObj mViewObj => field ??= new(mViewBase);
    WaitingLog log = null!;
    /// <summary>
    /// Null when the table has no such place. Step then does nothing, and InitEvent only tells the
    /// player.
    /// </summary>
    Travel? mCurTravel;

    /// <summary>Asked for the next event and not heard of it yet.</summary>
    bool isPullUpdate;

    /// <param name="isOrigin">the journey has just begun</param>
    public void OpenWindow(int travelId, bool isOrigin)
    {
        OpenWin();
        log ??= new(FreshTravelMsg);
        log.IsOrigin = isOrigin;
        isPullUpdate = false;
        mCurTravel = Table<Travel>.Get(travelId);
        // Both buttons are set before the place is checked, so the player can leave even when it
        // was not found.
        mViewObj.ButtonExit.SetOnAduioClick(BtnEvt_ButtonExitClick);
        mViewObj.BtnSiteEvents.SetOnAduioClick(() =>
            Pull(PullInfoType.TravelEventHistory, travelId, () => Root.Open<Window_HangSiteEvents>()?.OpenWindow(travelId))
        );
        if (mCurTravel == null)
        {
            Log.Error($"获取Travel失败==={travelId}");
            return;
        }
        Init(mCurTravel);
    }

    void Init(Travel site)
    {
        log.Take(site.Dialog);
        Follow(PrefsSnapShotEventType.SnapShotTravelEvent, InitEvent);
        Follow(PrefsSnapShotEventType.SnapShotTravelBotting, InitEvent);
        mViewObj.TextScrollView.ClearMsg();
        mViewObj.TextHangSite.Value = site.Name;
        mViewObj.TextSiteDecs.Value = "\u3000\u3000" + site.Desc;
        // The guide points at the events without a button or an action of its own; Show ends this
        // step from outside once the first road event is under way.
        if (!Window_Guide.IsStepFinished(GuideTo.RoadEvents))
            Window_Guide.CheckGuide(GuideTo.RoadEvents, mViewObj.TravelEvent, null, null, 0);
        InitEvent();
    }

    static void BtnEvt_ButtonExitClick() =>
        Root.Open<WindowBig_WorldChoose>(CloseUIEvent.CloseAll)?.OpenWindow(WindowBig_WorldChoose.ChildTab.Travel);

    // ---- events

    void InitEvent()
    {
        mViewObj.EventScrollView.Position = new(0, 1);
        if (mCurTravel == null)
        {
            Tell("游历异常，请重新登录后重试");
            return;
        }
        var known = State.GetTravelEventsCopy();
        known?.Remove(State.TravelAccessor.NextEvent); // one that comes again is over and still to come
        // Null and empty differ here: both give no rows, but only null turns on the finish mark.
        var events = TravelEvent.GetTravelEvents(mCurTravel.Idx, known, State.TravelAccessor.NextEvent);
        mViewObj.MarkFinish.SetActive(events == null);
        TAppUtility.Instance.AddViewInstantiate(mEventItemList, mViewObj.Part_ItemHangEvent, mViewObj.EventItemRoot, events?.Count ?? 0);
        // Zip stops at the shorter side, so rows beyond the number of events are left untouched.
        foreach (var (row, e) in mEventItemList.Zip(events ?? []))
            Show(row, e);
        FreshTime();
    }

    static void Show(EventItemObj row, TravelEvent e)
    {
        var doing = e.State == TravelEvent.EventState.Doing;
        BadgeTips.SetBadgeViewFalse(row.ButtonDetial.Node);
        row.TravelEventId = e.Idx;
        row.TextEventName.Value = e.Name;
        row.ButtonDetial.Object.SetActive(doing);
        // An untouched event has an empty bar, and one that has begun or passed a full one. The
        // row of the next event gets its real progress from FreshTime, which InitEvent calls after
        // the rows are filled.
        row.ProScroll.Fresh(e.State == TravelEvent.EventState.None ? 0 : 1, e.State == TravelEvent.EventState.None ? "未触发" : Over);
        if (!doing)
            return;
        BadgeTips.SetBadgeView(row.ButtonDetial.Node);
        // The next guide step starts only in the callback that ends the previous one, and only on
        // the row whose id is the step's first parameter.
        if (!Window_Guide.IsStepFinished(GuideTo.FirstRoadEvent) && GuideStep.TryGetParam(GuideTo.FirstRoadEvent, 0) == e.Idx)
            Window_Guide.FinishGuideByOut(GuideTo.RoadEvents, () =>
                Window_Guide.CheckGuide(GuideTo.FirstRoadEvent, row.ButtonDetial.Node, row.ButtonDetial, row.Open, 0)
            );
    }

    // ---- time

    protected override void Step()
    {
        if (!IsOpened || mCurTravel == null)
            return;
        if (Clock.EachSecond)
            FreshTime();
        log.Update();
    }

    /// <summary>A day has twelve months of two hours.</summary>
    public static int Month(long now) => (int)((now - AppTimer.OriginTime) / 1000) % 86400 / 7200 + 1;

    void FreshTime()
    {
        var now = Now;
        var next = State.TravelAccessor.NextEvent;
        var due = State.TravelAccessor.NextEventTime;
        // Five hours after the origin time Month gets 18000 seconds; 18000 / 7200 is 2, and adding
        // one makes it month 3.
        mViewObj.TimeText.Value = $"当前修真月: {Month(now)}月";
        if (next < 1 || mEventItemList.Find(r => r.View.Object.OwnActive && r.TravelEventId == next) is not { } row)
            return;
        // Times are in milliseconds and the division drops the rest: 2500 left shows as 2 seconds,
        // 999 as 0, which counts as due. With 30 of 120 seconds left the bar stands at 1 - 30 /
        // 120 = 0.75.
        var left = (int)((due - now) / 1000);
        var period = mCurTravel!.EventTime / 1000;
        if (left >= 1)
            row.ProScroll.Fresh(period > 0 ? 1 - (float)left / period : 1, TUtility.TimeSecondsToDayStr_LCD(left));
        else
        {
            row.ProScroll.Fresh(1, Over);
            if (!isPullUpdate && now - due >= PullDelay && Player.Level <= LastPullLevel)
                PullUpdate(now);
        }
    }

    /// <summary>New players are not kept waiting for an event that is due.</summary>
    void PullUpdate(long now)
    {
        // Set before sending, or FreshTime would ask again every second until the answer came.
        isPullUpdate = true;
        // The time of asking is compared with the due time held after the answer. A later due time
        // frees the flag for another pull; otherwise it stays set, and this window does not ask
        // again until it is reopened.
        RegisterNetCodeHandler(NetCode_S.PullTravelUpdate, _ => isPullUpdate = now >= State.TravelAccessor.NextEventTime);
        GameClient.Instance.SendMessage(MessageBridge.Instance.C2S_PullTravelUpdate());
    }

    void FreshTravelMsg(string msg)
    {
        mViewObj.TextScrollView.AddNewTextLine(msg, false);
        mViewObj.TextScrollView.MoveBottom();
    }
}
