/*
 * Puts head, mail and system settings under one hub that starts on the head tab. Head and mail
 * open at once, while the system tab needs the phone reward time and, when that is missing, pulls
 * it and opens from the callback. FreshBadge marks the mail button by what State reports about
 * unopened mail.
 */
using Engine;

namespace Client;

/// <summary>What belongs to the player's account: head, mail and settings.</summary>
public sealed class WindowBig_Setting : HubWindow<WindowBig_Setting.ChildTab>
{
    public enum ChildTab
    {
        None = -1,
        HeadSetting,
        Mail,
        System,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnMask;
        public Button BtnLogout;
        public TextButton BtnHeadSetting;
        public TextButton BtnMail;
        public TextButton BtnSystem;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    protected override TextButton[] Tabs => [mViewObj.BtnHeadSetting, mViewObj.BtnMail, mViewObj.BtnSystem];

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.BtnMask.SetOnClick(CloseWindow);
        // The button shows for one channel group only, and pressing it just tells the player to
        // contact customer service; no request is sent from here.
        mViewObj.BtnLogout.Object.SetActive(AppSetting.ChannelGroup == ChannelGroupType.HuaWei);
        mViewObj.BtnLogout.SetOnAduioClick(() => Root.MessageBox.ShowInfo_OnlyOk("注销账号请联系官方客服", Color.Red));
        OpenTabs(ChildTab.HeadSetting);
        FreshBadge();
    }

    protected override bool ShowTab(ChildTab tab)
    {
        if (tab == ChildTab.HeadSetting)
            return OpenTab<Window_HeadSetting>(win => win.OpenWindow());
        if (tab == ChildTab.Mail)
            return OpenTab<Window_Mail>(win => win.OpenWindow());
        if (Player.IsHavePhoneRewardTime)
            return OpenSystem();
        // The time is tested again in the callback: if it is still missing, the inner function
        // returns false and OpenSystem does not run.
        State.Pull(PullInfoType.NextPhoneRewardTime, 0, () => ShowLate(tab, () => Player.IsHavePhoneRewardTime && OpenSystem()));
        return false;
    }

    bool OpenSystem() => OpenTab<Window_System>(win => win.OpenWindow());

    public override void FreshBadge()
    {
        base.FreshBadge();
        BadgeTips.Show(mViewObj.BtnMail.Node, State.HaveMailNoOpened());
    }
}
