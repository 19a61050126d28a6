/*
 * Routes login, logout, leaving and payment either to the SDK of the store's channel or to the
 * game's own windows. Channel picks the group and Adapter its SDK; where that is null, the game's
 * passports and windows serve. For a channel with an SDK, Init must run first, since it hooks the
 * result handlers. Where SDKLogout or SDKExit calls the SDK, LogoutResult or ExitResult finishes
 * the work once the event arrives, and mPullAppinfoForce carries the caller's choice from the one
 * to the other.
 */
using Engine;

namespace Client;

using Group = ChannelGroupType;

/// <summary>
/// All that differs between the channels through which players come: login, logout, leaving and payment.
/// In the own channel, and wherever there is no store's SDK, they use the game's passports.
/// </summary>
public sealed partial class GameSDKBridge : Component
{
    bool mIsInited;

    /// <summary>The running logout leads to the very start; else to another login.</summary>
    bool mPullAppinfoForce = true;

    public static GameSDKBridge Instance => AppBridge.Instance.Object.GetOrAdd<GameSDKBridge>();

    /// <summary>
    /// Without a device bridge the group is Self, whatever AppSetting.ChannelGroup says, so Adapter
    /// is null there.
    /// </summary>
    static Group Channel => Device.Bridge == null ? Group.Self : AppSetting.ChannelGroup;

    /// <summary>None where no SDK takes part.</summary>
    static ChannelSDKBase? Adapter =>
        Channel switch
        {
            Group.YiJie => APaymentHelperDemo.Instance,
            Group.YingYongBao or Group.OPPO or Group.Bilibili or Group.UC => ChannelSDKMyActivity.Instance,
            Group.HuaWei => ChannelSDKActivityHuaWei.Instance,
            Group.Vivo => ChannelSDKActivityVivo.Instance,
            Group.Mi => ChannelSDKActivityMi.Instance,
            Group.Qos => ChannelSDKActivityQos.Instance,
            _ => null,
        };

    /// <summary>One store takes payments but knows no login.</summary>
    static ChannelSDKBase? LoginAdapter => Channel == Group.Bilibili ? null : Adapter;

    static bool HasPackage(string ending) => JavaHelper.GetPackageName().EndsWith(ending, StringComparison.Ordinal);

    public void Init()
    {
        TDebug.LogFormat(
            "*****************Step2=> Init ***************  channelGroup:{0},channel:{1},isInited:{2}",
            AppSetting.ChannelGroup,
            AppSetting.Channel,
            mIsInited
        );
        // A second call would add the listeners and start the SDK once more.
        if (mIsInited)
            return;
        mIsInited = true;
        if (Adapter is not { } sdk)
            return;
        // The listeners go in before sdk.Init, so an event raised during that call already finds
        // them.
        sdk.AddEventDelegate(SDKEventType.EVENT_LOGIN_RESULT, LoginResult);
        sdk.AddEventDelegate(SDKEventType.EVENT_PAY_RESULT, PayResult);
        sdk.AddEventDelegate(SDKEventType.EVENT_LOGOUT, LogoutResult);
        sdk.AddEventDelegate(SDKEventType.EVENT_CANCEL_EXIT_GAME, ExitResult);
        if (Channel is Group.HuaWei or Group.Vivo or Group.Qos)
            sdk.AddEventDelegate(SDKEventType.Event_EXTRA_FUNCTION, ExtraFunc);
        if (Channel is Group.Vivo or Group.Qos)
            sdk.AddEventDelegate(SDKEventType.EVENT_IDENTIFY, IdentifyResult);
        if (Channel == Group.Qos)
            sdk.AddEventDelegate(SDKEventType.EVENT_SWITCH, _ => GameClient.Instance.LoginOutGame());
        sdk.Init();
    }

    public void OpenLoginWindow()
    {
        if (Root.Open<Window_Login>(CloseUIEvent.CloseAll) is not { } win)
            return;
        win.OpenWindow();
        // Null for Bilibili too: its players log in through the game's own window, although
        // Adapter takes their payments.
        if (LoginAdapter == null)
        {
            win.DifferAccount();
            return;
        }
        win.WaitSDKLoginResult();
        var switched = HasPackage(".baidu") ? mSwitchLoginEvent : null;
        // Cleared before the platform window opens; the held switch event then goes through
        // LoginResult as if the SDK had just sent it.
        if (switched != null)
            Window_PlatformLogin.CanAutoLogin = false;
        OpenPlatformLogin();
        if (switched != null)
            LoginResult(switched);
    }

    static void OpenPlatformLogin() => Root.Open<Window_PlatformLogin>()?.OpenWindow();

    // ---- logout

    /// <param name="pullAppinfoForce">back to the very start; else the player stays in the login window, for another account</param>
    public void SDKLogout(bool pullAppinfoForce)
    {
        // Kept in a field because the SDK answers later, with an event that does not carry this
        // choice.
        mPullAppinfoForce = pullAppinfoForce;
        TDebug.LogFormat("*****************Step4=> SDKLogout **********************{0}", pullAppinfoForce);
        if (Channel == Group.Vivo)
            LogoutResult(null); // the channel's login stays for the next time
        else if (LoginAdapter is { } sdk)
            sdk.Logout();
        else if (pullAppinfoForce)
        {
            IdentityCheck.Report(isLogin: false);
            GameLauncher.Pid = GameLauncher.Sig = "";
            GameClient.Instance.LoginOutGame();
        }
        else
        {
            GameClient.Instance.ConnectPassport(null, null);
            Root.GetOpenWindow<Window_Login>()?.TurnNewLogin();
        }
    }

    /// <param name="sdkEvent">none when the game itself has logged out</param>
    public void LogoutResult(SdkEvent? sdkEvent)
    {
        TDebug.Log("*****************LogoutResult **********************");
        Prefs.Set(Window_PlatformLogin.LoginTypeKey, "");
        // Both must hold for the player to stay: with false but no login window open, the logout
        // still runs on to LoginOutGame.
        if (!mPullAppinfoForce && Root.IsWinOpen(WinName.Window_Login))
        {
            GameClient.Instance.ConnectPassport(null, null);
            Window_PlatformLogin.CanAutoLogin = false;
            Root.IsLoading = false;
            OpenPlatformLogin();
            return;
        }
        // An event from Vivo's SDK clears the id and token; SDKLogout passes null, which keeps
        // them.
        if (Channel == Group.Vivo && sdkEvent != null)
            ChannelSDKMyActivity.channelUserId = ChannelSDKMyActivity.token = "";
        // ReportExit reads the player from PlayerPrefsBridge, so it comes before the game is left.
        ReportExit();
        GameClient.Instance.LoginOutGame();
    }

    void ReportExit()
    {
        // With no bridge, no PlayerData or a PlayerUid of 0, nothing is reported.
        if (PlayerPrefsBridge.Instance is { PlayerData: { PlayerUid: > 0 } player })
            SetPlayerData(player, SetPlayerDataScene.Exit);
    }

    // ---- leaving

    public void SDKExit()
    {
        // Huawei has an SDK, but still gets the game's own exit window.
        if (Channel == Group.HuaWei || Adapter is not { } sdk)
            OpenExitWindow();
        else
            sdk.Exit();
    }

    /// <summary>The same key opens and closes it.</summary>
    public void OpenExitWindow()
    {
        if (Root.GetOpenListWindow(WinName.Window_ExitGame) is { } open)
            open.CloseWindow();
        else
            Root.Open<Window_ExitGame>()?.OpenWindow();
    }

    /// <summary>
    /// "noProvide" opens the game's own window and then ends at the second check; "exit" quits,
    /// after a report unless the login window is open; any other result leaves the game running.
    /// </summary>
    public void ExitResult(SdkEvent sdkEvent)
    {
        if (sdkEvent.Data["result"] == "noProvide")
            OpenExitWindow();
        if (sdkEvent.Data["result"] != "exit")
            return;
        if (!Root.IsWinOpen(WinName.Window_Login))
            ReportExit();
        App.Quit();
    }
}
