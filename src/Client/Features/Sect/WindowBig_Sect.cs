/*
 * Frames the sect, alliance and neutral sect tabs, whose contents are windows of their own opened
 * through OpenTab. OpenWindow binds the view, wires the buttons and starts with the sect.
 * OpenChildWindow switches the main tabs by way of ShowTab; inside the alliance OpenAllTabWindow
 * pulls missing data first and OpenAlly does the switching. Both mark a button only after its
 * window has opened, so a tab that fails to open leaves the marking as it was.
 */
using Engine;
using SectType = Shared.Sect.SectType;

namespace Client;

/// <summary>The player's sect, the alliance and the neutral sect.</summary>
public sealed class WindowBig_Sect : WindowBase
{
    /// <summary>
    /// The values are positions in BtnTabList, so the two must keep the same order; Max is only the
    /// end mark.
    /// </summary>
    public enum ChildTab
    {
        Sect,
        Ally,
        ZhongLi,
        Max,
    }

    /// <summary>
    /// The values are positions in BtnAllyTabList: OpenWindow casts a button's index to this type
    /// and OpenAlly casts it back to mark the button.
    /// </summary>
    public enum AllyTab
    {
        Soul,
        Formation,
        Child,
        ChilTravel,
        Max,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnExit;
        public TextButton BtnSect;
        public TextButton BtnAlly;
        public TextButton BtnZhongLi;
        public TextButton BtnSoul;
        public TextButton BtnFormation;
        public TextButton BtnChild;
        public TextButton BtnChildTravel;
        public SceneObject BtnTabAlly;
        internal TextButton[] BtnTabList => [BtnSect, BtnAlly, BtnZhongLi];
        internal TextButton[] BtnAllyTabList => [BtnSoul, BtnFormation, BtnChild, BtnChildTravel];
    }

    ViewObj? mViewObj;

    public void OpenWindow()
    {
        var v = mViewObj ??= new(mViewBase);
        OpenWin();
        AudioMgr.Instance?.SwitchBgAudio(BgName.AudioBg_Sect);
        v.BtnExit.SetOnAduioClick(CloseWindow);
        v.BtnSect.SetOnAduioClick(() => OpenChildWindow(ChildTab.Sect));
        v.BtnAlly.SetOnAduioClick(BtnEvt_Ally);
        v.BtnZhongLi.SetOnAduioClick(() => OpenChildWindow(ChildTab.ZhongLi));
        foreach (var (i, button) in v.BtnAllyTabList.Index())
            button.SetOnAduioClick(() => OpenAllTabWindow((AllyTab)i));
        OpenChildWindow(ChildTab.Sect);
        FreshBadge();
    }

    /// <summary>
    /// The main music is brought back here, so that closing by the exit button is not the only way
    /// that restores it.
    /// </summary>
    public override void CloseWindow(CloseActionType actionType)
    {
        AudioMgr.Instance?.SwitchBgAudio(BgName.AudioBg_Main);
        base.CloseWindow(actionType);
    }

    /// <summary>
    /// The level needed for the alliance is checked here, at the button, and not in
    /// OpenChildWindow.
    /// </summary>
    void BtnEvt_Ally()
    {
        if (Player.Level >= GameConstUtils.module_format)
            OpenChildWindow(ChildTab.Ally);
        else
            Tell($"仙盟{HeroLevelUp.GetStateName(GameConstUtils.module_format)}开放，不限制宗门");
    }

    /// <summary>
    /// OpenWindow must have run before, since it binds the view used here. The row of alliance tabs
    /// is shown only under the alliance.
    /// </summary>
    public void OpenChildWindow(ChildTab child)
    {
        if (!ShowTab(child))
            return;
        mViewObj!.BtnTabAlly.SetActive(child == ChildTab.Ally);
        TAppUtility.Instance.SelectTabBtn(mViewObj.BtnTabList, (int)child);
    }

    /// <summary>
    /// A player without a sect gets the list of sects in place of a map. The alliance starts with
    /// its Soul tab each time.
    /// </summary>
    bool ShowTab(ChildTab child)
    {
        var own = Player.MySect;
        return child switch
        {
            ChildTab.Ally => OpenAlly(AllyTab.Soul),
            ChildTab.ZhongLi => OpenMap(SectType.ZhongLi, row => row.FreeMap),
            _ when own != SectType.None => OpenMap(own, row => row.LimitMap),
            _ => OpenTab<Window_SectList>(win => win.OpenWindow()),
        };
    }

    /// <summary>
    /// The caller picks the map column: FreeMap for the neutral sect, LimitMap for the player's
    /// own. If the sect has no row, the result is false and the tab does not change.
    /// </summary>
    bool OpenMap(SectType sect, Func<Sect, int> map) =>
        Sect.SectFetcher.GetSectByCopy(sect) is { } row && OpenTab<Window_SectMap>(win => win.OpenWindow(map(row), sect));

    // ---- the alliance

    /// <summary>Where something has to be asked for first, the tab before stays until it has come.</summary>
    void OpenAllTabWindow(AllyTab toTab)
    {
        // Only the two child tabs may have to wait. The pull gets OpenAlly as its callback, so the
        // window opens and its button is marked together, once the data is there.
        if (toTab == AllyTab.Child && !State.ChildDevelopAccessor.IsInit)
        {
            var withFriends = State.PartnerAccessor.IsInit ? 0 : 1; // they tell which children have come
            Pull(PullInfoType.ChildDevelopInfo, withFriends, () => OpenAlly(toTab));
        }
        else if (toTab == AllyTab.ChilTravel && !State.ChildAccessor.IsTravelInfoInit)
            Pull(PullInfoType.ChildTravelInfo, 0, () => OpenAlly(toTab));
        else
            OpenAlly(toTab);
    }

    bool OpenAlly(AllyTab tab)
    {
        var isOpen = tab switch
        {
            AllyTab.Soul => OpenTab<Window_Soul>(win => win.OpenWindow()),
            AllyTab.Formation => OpenTab<Window_Format>(win => win.OpenWindow()),
            AllyTab.Child => OpenTab<Window_Child>(win => win.OpenWindow()),
            _ => OpenTab<Window_ChildTravel>(win => win.OpenWindow()),
        };
        if (isOpen)
            TAppUtility.Instance.SelectTabBtn(mViewObj!.BtnAllyTabList, (int)tab);
        return isOpen;
    }

    /// <summary>Back to the album, from a child's page or after an upbringing.</summary>
    public void OpenChildWindow() => OpenAlly(AllyTab.Child);

    /// <summary>
    /// Does not go through OpenAlly, so the marked alliance button stays as it is.
    /// </summary>
    public void OpenChildInfoWindow(int childIdx) => OpenTab<Window_ChildInfo>(win => win.OpenWindow(childIdx));

    /// <summary>A child has grown up or come back. Until the journeys are pulled, the login tells of them.</summary>
    internal static bool HasChildNews
    {
        get
        {
            var children = State.ChildAccessor;
            // The && binds before the ||: pulling the journeys silences only IsChildNewMsg, while
            // a finished upbringing or journey counts either way.
            return !children.IsTravelInfoInit && children.IsChildNewMsg || children.IsChildLevelUpFinish || children.IsChildTravelFinish;
        }
    }

    public override void FreshBadge()
    {
        base.FreshBadge();
        // The badges may be refreshed before the view is bound; OpenWindow calls this again when
        // it is.
        if (mViewObj == null)
            return;
        BadgeTips.Show(mViewObj.BtnAlly.Node, HasChildNews);
        BadgeTips.Show(mViewObj.BtnChildTravel.Node, HasChildNews);
        BadgeTips.Show(mViewObj.BtnZhongLi.Node, Player.HasInsight(inHeaven: false));
    }
}
