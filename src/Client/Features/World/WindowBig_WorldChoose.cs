using Engine;

namespace Client;

/// <summary>The world outside: journeys, secret realms, friends and the fairy realms.</summary>
public sealed class WindowBig_WorldChoose : WindowBase
{
    public enum ChildTab { None = -1, Travel, PlotDungeon, Partner, FairyMap, Max }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public TextButton BtnTravel, BtnPlotDung, BtnPartner, TBtnFairyMap;
        public Button BtnExit;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    ChildTab m_CurTab;

    public void OpenWindow(ChildTab child)
    {
        OpenWin();
        mViewObj.BtnExit.SetOnAduioClick(CloseWindow);
        for (var tab = ChildTab.Travel; tab < ChildTab.Max; tab++)
        {
            var to = tab;
            Tabs[(int)tab].SetOnAduioClick(() => OpenChildWindow(to));
        }
        m_CurTab = ChildTab.None;
        OpenChildWindow(child);
        FreshBadge();
    }

    List<TextButton> Tabs => [mViewObj.BtnTravel, mViewObj.BtnPlotDung, mViewObj.BtnPartner, mViewObj.TBtnFairyMap];

    public void OpenChildWindow(ChildTab toTab)
    {
        if (m_CurTab != ChildTab.None && toTab == m_CurTab) return;
        switch (toTab)
        {
            case ChildTab.Travel: Show<Window_SiteHang>(toTab, WinName.Window_SiteHang, w => w.OpenWindow(), GuidePointUI.World_TravelTab); break;
            case ChildTab.PlotDungeon: ShowRealms(toTab); break;
            case ChildTab.FairyMap when !IsClosed(GameConstUtils.module_fairy_map, "仙界秘境"): ShowRealms(toTab); break;
            case ChildTab.Partner when !IsClosed(GameConstUtils.module_partner, "仙友"):
                if (State.PartnerAccessor.IsInit || !UIRootMgr.IsBuilt<Window_Partner>()) ShowPartners();
                else State.Pull(PullInfoType.PartnerInfo, 0, () => { if (this.IsAlive() && IsOpened) ShowPartners(); });
                break;
        }
    }

    void ShowPartners() => Show<Window_Partner>(ChildTab.Partner, WinName.Window_Partner, w => w.OpenWindow());
    void ShowRealms(ChildTab tab) =>
        Show<Window_ChoosePlotDungeon>(tab, WinName.Window_ChoosePlotDungeon, w => w.OpenWindow(tab == ChildTab.FairyMap), GuidePointUI.World_DungeonMapTab);

    void Show<T>(ChildTab tab, WinName name, Action<T> open, GuidePointUI point = GuidePointUI.Max) where T : WindowBase
    {
        if (OpenChildTabWindow<T>(name) is not { } child) return;
        m_CurTab = tab;
        if (point != GuidePointUI.Max) GuideMgr.Instance.SetUIStatus(point, BadgeStatus.Normal, FreshBadge);
        TAppUtility.Instance.SelectTabBtn(Tabs, (int)tab);
        open(child);
    }

    static bool IsClosed(int level, string name)
    {
        if (State.PlayerData.Level >= level) return false;
        UIRootMgr.Instance!.MessageBox.ShowInfo_OnlyOk($"{name}{HeroLevelUp.GetStateName(level)}开放", Color.Black);
        return true;
    }

    public override void FreshBadge()
    {
        base.FreshBadge();
        var (v, guide) = (mViewObj, GuideMgr.Instance);
        foreach (var tab in (ReadOnlySpan<TextButton>)[v.BtnPlotDung, v.TBtnFairyMap, v.BtnTravel]) BadgeTips.SetBadgeViewFalse(tab.Node);
        void Mark(bool waits, TextButton tab) { if (waits && tab.IsAlive()) BadgeTips.SetBadgeView(tab.Node); }

        Mark(guide.GetUIStatus(GuidePointUI.World_DungeonMapTab) == BadgeStatus.ShowBadge, v.BtnPlotDung);
        // a reward of the plot realms is told first
        var rewards = MapEvent.GetMapsByEvents(State.GetCanRewardList(), [MapData.MapType.SingleMap, MapData.MapType.FairySingleMap]);
        if (rewards.Count > 0) Mark(true, rewards.GetAt(0).Value == MapData.MapType.FairySingleMap ? v.TBtnFairyMap : v.BtnPlotDung);
        Mark(State.PlayerData.SpellLearnTime > 0 && State.PlayerData.GetSpellLearnDownTime() < 0, v.TBtnFairyMap);

        if (guide.GetUIStatus(GuidePointUI.World_TravelTab) == BadgeStatus.ShowBadge) Mark(true, v.BtnTravel);
        else AppEvtMgr.Instance.Register(new(EvtType.TravelNewEvent), EvtListenerType.TravelNewEvent, _ => Mark(true, v.BtnTravel), true);
    }
}
