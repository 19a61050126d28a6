/*
 * Hosts the four tabs of the outer world and the badges on their buttons. OpenWindow opens the
 * wanted tab through the base class, ShowTab opens the child window that belongs to it, and
 * FreshBadge works out which buttons carry a mark. Plot realms and fairy realms share one child
 * window, which is told by a flag which of the two to list.
 */
using Engine;

namespace Client;

/// <summary>The world outside: journeys, secret realms, friends and the fairy realms.</summary>
public sealed class WindowBig_WorldChoose : HubWindow<WindowBig_WorldChoose.ChildTab>
{
    public enum ChildTab
    {
        None = -1,
        Travel,
        PlotDungeon,
        Partner,
        FairyMap,
        Max,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public TextButton BtnTravel;
        public TextButton BtnPlotDung;
        public TextButton BtnPartner;
        public TextButton TBtnFairyMap;
        public Button BtnExit;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    /// <summary>
    /// The same order as ChildTab from Travel, 0, to FairyMap, 3; change both together.
    /// </summary>
    protected override TextButton[] Tabs => [mViewObj.BtnTravel, mViewObj.BtnPlotDung, mViewObj.BtnPartner, mViewObj.TBtnFairyMap];

    public void OpenWindow(ChildTab child)
    {
        OpenWin();
        mViewObj.BtnExit.SetOnAduioClick(CloseWindow);
        OpenTabs(child);
        FreshBadge();
        // The guide points from the journey tab to the plot realms just between two steps:
        // NewRealm must be done and Realms not yet.
        if (Window_Guide.IsStepFinished(GuideTo.NewRealm) && !Window_Guide.IsStepFinished(GuideTo.Realms) && child == ChildTab.Travel)
            Window_Guide.CheckGuide(
                GuideTo.Realms,
                mViewObj.BtnPlotDung.Node,
                mViewObj.BtnPlotDung,
                () => OpenChildWindow(ChildTab.PlotDungeon),
                0
            );
    }

    /// <summary>
    /// The result says whether the tab's window is open now. False covers a closed module as well
    /// as data that is still on its way.
    /// </summary>
    protected override bool ShowTab(ChildTab tab)
    {
        switch (tab)
        {
            case ChildTab.Travel:
                // Opening the tab sets its status back to Normal, so the status alone no longer
                // marks the button at the next refresh.
                GuideMgr.Instance.SetUIStatus(GuidePointUI.World_TravelTab, BadgeStatus.Normal, FreshBadge);
                return OpenTab<Window_SiteHang>(win => win.OpenWindow());
            // The guarded cases must stay above the plain ones for the same tab, or a closed
            // module would open.
            case ChildTab.FairyMap when IsClosed(GameConstUtils.module_fairy_map, "仙界秘境"):
                return false;
            case ChildTab.PlotDungeon or ChildTab.FairyMap:
                GuideMgr.Instance.SetUIStatus(GuidePointUI.World_DungeonMapTab, BadgeStatus.Normal, FreshBadge);
                return OpenTab<Window_ChoosePlotDungeon>(win => win.OpenWindow(tab == ChildTab.FairyMap));
            case ChildTab.Partner when IsClosed(GameConstUtils.module_partner, "仙友"):
                return false;
            case ChildTab.Partner when !State.PartnerAccessor.IsInit:
                // The partners are not loaded yet: the tab reports false now, and ShowLate gets
                // ShowPartners to open it when the data is there.
                State.Pull(PullInfoType.PartnerInfo, 0, () => ShowLate(tab, ShowPartners));
                return false;
            case ChildTab.Partner:
                return ShowPartners();
            default:
                return false;
        }
    }

    bool ShowPartners() => OpenTab<Window_Partner>(win => win.OpenWindow());

    public override void FreshBadge()
    {
        base.FreshBadge();
        var v = mViewObj;
        var guide = GuideMgr.Instance;
        // Old marks go first, since Mark can only add one. A false reason leaves the button as it
        // is, so one reason does not undo another.
        foreach (var tab in (ReadOnlySpan<TextButton>)[v.BtnPlotDung, v.TBtnFairyMap, v.BtnTravel])
            BadgeTips.SetBadgeViewFalse(tab.Node);
        void Mark(bool waits, TextButton tab)
        {
            if (waits && tab.IsAlive())
                BadgeTips.SetBadgeView(tab.Node);
        }

        Mark(guide.GetUIStatus(GuidePointUI.World_DungeonMapTab) == BadgeStatus.ShowBadge, v.BtnPlotDung);
        // a reward of the plot realms is told first
        var rewards = MapEvent.GetMapsByEvents(State.GetCanRewardList(), [MapData.MapType.SingleMap, MapData.MapType.FairySingleMap]);
        // Just the first reward decides: a plot realm followed by a fairy realm marks the plot
        // button alone.
        if (rewards.Count > 0)
            Mark(true, rewards.GetAt(0).Value == MapData.MapType.FairySingleMap ? v.TBtnFairyMap : v.BtnPlotDung);
        Mark(Player.HasInsight(inHeaven: true), v.TBtnFairyMap);

        // Without an event waiting now, a handler is registered that sets the mark when one
        // arrives; the button may be gone by then, hence the IsAlive check in Mark.
        if (guide.GetUIStatus(GuidePointUI.World_TravelTab) == BadgeStatus.ShowBadge)
            Mark(true, v.BtnTravel);
        else
            AppEvtMgr.Instance.Register(
                new(EvtType.TravelNewEvent),
                WindowName,
                _ =>
                {
                    Mark(true, v.BtnTravel);
                    BadgeTips.FreshWindow(WinName.Window_SiteHang); // where it waits
                },
                true
            );
    }
}
