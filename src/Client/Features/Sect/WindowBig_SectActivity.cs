using Engine;

namespace Client;

/// <summary>What is going on in the sect: its notice, and the contest for the holy lands.</summary>
public sealed class WindowBig_SectActivity : WindowBase
{
    enum ChildTab { None = -1, SectNotice, SectBattle }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnMask;
        public TextButton BtnNotice, BtnSectBattle;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    ChildTab CurTab;

    public void OpenWindow()
    {
        OpenWin();
        CurTab = ChildTab.None;
        mViewObj.BtnNotice.SetOnAduioClick(() => OpenChildWindow(ChildTab.SectNotice));
        mViewObj.BtnSectBattle.SetOnAduioClick(() => OpenChildWindow(ChildTab.SectBattle));
        mViewObj.BtnMask.SetOnClick(() => CloseWindow(CloseActionType.OpenHide));
        OpenChildWindow(ChildTab.SectNotice);
    }

    void OpenChildWindow(ChildTab toTab)
    {
        if (toTab == CurTab) return;
        var opens = GameConstUtils.module_pvp_res_map;
        if (toTab == ChildTab.SectBattle && PlayerPrefsBridge.Instance.PlayerData.Level < opens
            && UIRootMgr.Instance!.MessageBox.ShowStatus($"{HeroLevelUp.GetStateName(opens)}开放", null)) return;
        if (!(toTab == ChildTab.SectNotice ? OpenTab<Window_SectNotice>(WinName.Window_SectNotice, win => win.OpenWindow())
            : OpenTab<Window_PVPResMapInfo>(WinName.Window_PVPResMapInfo, win => win.OpenWindow()))) return;
        TAppUtility.Instance.SelectTabBtn([mViewObj.BtnNotice, mViewObj.BtnSectBattle], (int)toTab);
        CurTab = toTab;
    }
}
