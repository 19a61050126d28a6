using Engine;

namespace Client;

/// <summary>What belongs to the player's account: head, mail and settings.</summary>
public sealed class WindowBig_Setting : WindowBase
{
    public enum ChildTab { None = -1, HeadSetting, Mail, System }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnMask, BtnLogout;
        public TextButton BtnHeadSetting, BtnMail, BtnSystem;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    ChildTab m_CurTab;

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.BtnMask.SetOnClick(CloseWindow);
        mViewObj.BtnHeadSetting.SetOnAduioClick(() => OpenChildWindow(ChildTab.HeadSetting));
        mViewObj.BtnMail.SetOnAduioClick(() => OpenChildWindow(ChildTab.Mail));
        mViewObj.BtnSystem.SetOnAduioClick(() => OpenChildWindow(ChildTab.System));
        mViewObj.BtnLogout.Object.SetActive(AppSetting.ChannelGroup == ChannelGroupType.HuaWei);
        mViewObj.BtnLogout.SetOnAduioClick(() => UIRootMgr.Instance!.MessageBox.ShowInfo_OnlyOk("注销账号请联系官方客服", Color.Red));
        m_CurTab = ChildTab.None;
        OpenChildWindow(ChildTab.HeadSetting);
        FreshBadge();
    }

    public void OpenChildWindow(ChildTab toTab)
    {
        if (toTab == m_CurTab) return;
        m_CurTab = toTab;
        TAppUtility.Instance.SelectTabBtn([mViewObj.BtnHeadSetting, mViewObj.BtnMail, mViewObj.BtnSystem], (int)toTab);
        if (toTab == ChildTab.HeadSetting) OpenChildTabWindow<Window_HeadSetting>(WinName.Window_HeadSetting)?.OpenWindow();
        else if (toTab == ChildTab.Mail) OpenChildTabWindow<Window_Mail>(WinName.Window_Mail)?.OpenWindow();
        else if (State.PlayerData.IsHavePhoneRewardTime) OpenSystem();
        else State.Pull(PullInfoType.NextPhoneRewardTime, 0, () => { if (this.IsAlive() && IsOpened && m_CurTab == ChildTab.System && State.PlayerData.IsHavePhoneRewardTime) OpenSystem(); });
    }

    void OpenSystem() => OpenChildTabWindow<Window_System>(WinName.Window_System)?.OpenWindow();

    public override void FreshBadge()
    {
        base.FreshBadge();
        BadgeTips.SetBadgeViewFalse(mViewObj.BtnMail.Node);
        if (State.HaveMailNoOpened()) BadgeTips.SetBadgeView(mViewObj.BtnMail.Node, -15, -25);
    }
}
