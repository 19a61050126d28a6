/*
 * Runs the cave hub: four tabs, the entries on the cave tab, and the marks that call for
 * attention. OpenWindow leads to Init, which dresses the window, binds the entries, refreshes the
 * marks, shows the requested tab and may start a guide. ShowTab picks the child window for a tab,
 * where meditation and retreat each have one window for starting and one for a running session.
 * The marks are computed anew in FreshBadge, and Step repeats the retreat's mark while the hub is
 * open.
 */
using Engine;
using static Client.Exercise;

namespace Client;

/// <summary>The player's cave: what it gives, meditation, retreat and workshops, and the doors to later paths of cultivation.</summary>
public sealed partial class WindowBig_CaveChoose : HubWindow<WindowBig_CaveChoose.ChildTab>
{
    public enum ChildTab
    {
        None = -1,
        CaveInfo,
        Zazen,
        Retreat,
        LifeSkill,
        Max,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject CaveBg;
        public SceneObject Entries;
        public SceneObject TitleNight;
        public SceneObject TitleDay;
        public RawImage CaveTexture;
        public Text TextCaveLv;
        public Button BtnExit;
        public TextButton BtnCaveInfo;
        public TextButton BtnZazen;
        public TextButton BtnRetreat;
        public TextButton BtnLifeSkill;
        public TextButton BtnEnterNimbus;
        public TextButton BtnGodhood;
        public TextButton BtnCompensate;
        public TextButton BtnCamp;
        public TextButton BtnRebirth;
        public TextButton BtnWorldCreator;
    }

    const int ZazenGuideLevel = 11;
    ViewObj mViewObj => field ??= new(mViewBase);

    /// <summary>The meditation or retreat that opens has just begun.</summary>
    bool mIsOrigin;

    /// <param name="isOrigin">a meditation or retreat has just begun</param>
    public void OpenWindow(ChildTab child, bool isOrigin)
    {
        OpenWin();
        Init(child, isOrigin);
    }

    protected override TextButton[] Tabs => [mViewObj.BtnCaveInfo, mViewObj.BtnZazen, mViewObj.BtnRetreat, mViewObj.BtnLifeSkill];

    void Init(ChildTab child, bool isOrigin)
    {
        var v = mViewObj;
        v.TextCaveLv.Value = MyCave.Name;
        // the evolved live in a bright garden
        v.TextCaveLv.Color = Style.Current.Color(State.IsEvolute ? "ink" : "paper-hi");
        v.TitleDay.SetActive(State.IsEvolute);
        v.TitleNight.SetActive(!State.IsEvolute);
        v.BtnExit.SetOnAduioClick(CloseWindow);
        BindEntries();
        FreshBadge();
        // ShowTab receives only the tab, so the flag travels through this field. It is cleared
        // right after OpenTabs; otherwise a detail window opened later by a tab click would be
        // told that its session has just begun.
        mIsOrigin = isOrigin;
        OpenTabs(child);
        mIsOrigin = false;

        // At most one guide starts, and retreat goes first. The meditation guide needs level 11,
        // the retreat result step finished, both meditation steps unfinished and no retreat window
        // open.
        if (IsLeft(GuideTo.Retreat) && Player.CanRetreat())
            Window_Guide.CheckGuide(GuideTo.Retreat, v.BtnRetreat.Node, v.BtnRetreat, () => OpenChildWindow(ChildTab.Retreat), 0);
        else if (
            IsLeft(GuideTo.Meditation)
            && IsLeft(GuideTo.MeditationTime)
            && !IsLeft(GuideTo.RetreatResult)
            && Player.Level >= ZazenGuideLevel
            && !Root.IsAnyWindowInOpen(WinName.Window_RetreatResult, WinName.Window_Retreat, WinName.Window_RetreatDetial)
        )
            Window_Guide.CheckGuide(GuideTo.Meditation, v.BtnZazen.Node, v.BtnZazen, () => OpenChildWindow(ChildTab.Zazen), 0);

        static bool IsLeft(GuideTo step) => !Window_Guide.IsStepFinished(step);
    }

    protected override bool ShowTab(ChildTab tab)
    {
        mViewObj.Entries.SetActive(tab == ChildTab.CaveInfo);
        BadgeTips.Show(mViewObj.BtnGodhood.Node, State.GodhoodAccessor.IsGodChallenge); // a hidden button loses its mark
        // Meditation is idle once its time has run out: started at 1,000 with a length of 600, it
        // has 400 left at 1,200 and is idle from 1,600. A start of 0 lies so far back that it
        // counts as idle too. A retreat is idle only without a start time, so a finished one still
        // opens its detail window.
        var idle = tab switch
        {
            ChildTab.Zazen => State.GetCurSitStartTime() + GameConstUtils.max_zazen_time - Now < 1,
            ChildTab.Retreat => State.GetCurRetreatStartTime() < 1,
            _ => true,
        };
        mViewObj.CaveBg.SetActive(idle && tab != ChildTab.LifeSkill);
        mViewObj.CaveTexture.Sprite =
            !idle && tab == ChildTab.Retreat ? "bg-breakthrough"
            : State.IsEvolute ? "Cj_dongfu_1"
            : "Cj_dongfu_0";
        // The arms with "when idle" must stand before the plain ones for the same tab, which catch
        // the running session.
        return tab switch
        {
            ChildTab.CaveInfo => OpenTab<Window_CaveInfo>(win => win.OpenWindow()),
            ChildTab.Zazen when idle => OpenTab<Window_Zazen>(win => win.OpenWindow()),
            ChildTab.Zazen => OpenTab<Window_ZazenDetial>(win => win.OpenWindow(mIsOrigin)),
            ChildTab.Retreat when idle => OpenTab<Window_Retreat>(win => win.OpenWindow()),
            ChildTab.Retreat => OpenTab<Window_RetreatDetial>(win => win.OpenWindow(mIsOrigin)),
            ChildTab.LifeSkill => OpenTab<Window_Recipe>(win =>
            {
                // Visiting the workshops settles their mark, so the status is set back before the
                // child window opens.
                GuideMgr.Instance.SetUIStatus(GuidePointUI.Cave_AuxSkillTab, BadgeStatus.Normal, FreshBadge);
                win.OpenWindow();
            }),
            _ => false,
        };
    }

    public override void FreshBadge()
    {
        base.FreshBadge();
        var v = mViewObj;
        // Mark only ever adds a mark, so old ones are removed first; without this a mark whose
        // reason has gone would stay.
        foreach (var button in (ReadOnlySpan<TextButton>)[.. Tabs, v.BtnGodhood])
            BadgeTips.SetBadgeViewFalse(button.Node);
        void Mark(bool waits, Button button)
        {
            // Mark also runs from the event registered below, which may fire when the button no
            // longer exists.
            if (waits && button.IsAlive())
                BadgeTips.SetBadgeView(button.Node);
        }

        // A product finished while the player looks at the hub marks the tab at once, without
        // waiting for the next refresh.
        AppEvtMgr.Instance.Register(new(EvtType.ProductFinish), WindowName, _ => Mark(true, v.BtnLifeSkill), true);
        Mark(GuideMgr.Instance.GetUIStatus(GuidePointUI.Cave_AuxSkillTab) == BadgeStatus.ShowBadge, v.BtnLifeSkill);
        // Only a start time of 0 marks the tab. A meditation that has run its full time but still
        // has a start time does not.
        Mark(State.GetCurSitStartTime() == 0, v.BtnZazen);
        // The entries show only on the cave tab, so a waiting god challenge marks that tab as well
        // as its own button.
        Mark(State.GetCaveCanLevelUp() || State.GodhoodAccessor.IsGodChallenge, v.BtnCaveInfo);
        Mark(State.GodhoodAccessor.IsGodChallenge, v.BtnGodhood);
        FreshRetreat();
    }

    /// <summary>
    /// Both outcomes are passed on, so this one call sets the mark or takes it away, which lets
    /// Step repeat it without clearing first.
    /// </summary>
    void FreshRetreat() => BadgeTips.Show(mViewObj.BtnRetreat.Node, State.RetreatFinish() || Player.CanRetreat());

    /// <summary>A retreat ends, or the next one is due, while the player waits at another tab.</summary>
    protected override void Step()
    {
        if (IsOpened && Clock.EachSecond)
            FreshRetreat();
    }
}
