/*
 * Offers the sect's notice and the contest for the holy lands as two tabs of a hub. OpenWindow
 * starts with the notice; ShowTab opens the window behind a tab and returns whether it is showing
 * already.
 */
using Engine;

namespace Client;

/// <summary>What is going on in the sect: its notice, and the contest for the holy lands.</summary>
public sealed class WindowBig_SectActivity : HubWindow<WindowBig_SectActivity.ChildTab>
{
    public enum ChildTab
    {
        SectNotice,
        SectBattle,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnMask;
        public TextButton BtnNotice;
        public TextButton BtnSectBattle;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    /// <summary>
    /// In the order of ChildTab.
    /// </summary>
    protected override TextButton[] Tabs => [mViewObj.BtnNotice, mViewObj.BtnSectBattle];

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.BtnMask.SetOnClick(() => CloseWindow(CloseActionType.OpenHide));
        OpenTabs(ChildTab.SectNotice);
    }

    protected override bool ShowTab(ChildTab tab)
    {
        if (tab == ChildTab.SectNotice)
            return OpenTab<Window_SectNotice>(win => win.OpenWindow());
        var opens = GameConstUtils.module_pvp_res_map;
        if (Player.Level < opens && Refuse($"{HeroLevelUp.GetStateName(opens)}开放"))
            return false;
        // Until this time the points pulled earlier are still good, and the contest opens at once.
        if (State.ActivityData.NextPVPResSectFreshTime >= Now)
            return OpenContest();
        // Otherwise the points are pulled first. False says that nothing is shown yet; ShowLate
        // gets the tab and OpenContest once the answer has come.
        State.Pull(PullInfoType.PVPResMapSectPoint, 0, () => ShowLate(tab, OpenContest));
        return false;

        bool OpenContest() => OpenTab<Window_PVPResMapInfo>(win => win.OpenWindow());
    }
}
