using Engine;

namespace Client;

/// <summary>
/// All that differs between the channels through which players come: login, logout, leaving and payment.
/// In the own channel they use the game's passports.
/// </summary>
public sealed partial class GameSDKBridge
{
    public static GameSDKBridge Instance { get; } = new();
    bool mIsInited;

    public void Init()
    {
        TDebug.LogFormat("*****************Step2=> Init ***************  channelGroup:{0},channel:{1},isInited:{2}", AppSetting.ChannelGroup, AppSetting.Channel, mIsInited);
        mIsInited = true;
    }

    public void OpenLoginWindow()
    {
        var win = UIRootMgr.Instance!.OpenWindow<Window_Login>(WinName.Window_Login, CloseUIEvent.CloseAll);
        win?.OpenWindow();
        win?.DifferAccount();
    }

    /// <summary>Tells the channel of the player's role; the own one has nobody to tell.</summary>
    public void SetPlayerData(GamePlayer player, SetPlayerDataScene scene) => TDebug.LogFormat("*****************Step3=> SetPlayerData **********************{0}", scene);

    /// <param name="pullAppinfoForce">back to the very start; else the player stays in the login window, for another passport</param>
    public void SDKLogout(bool pullAppinfoForce)
    {
        TDebug.LogFormat("*****************Step4=> SDKLogout **********************{0}", pullAppinfoForce);
        if (pullAppinfoForce)
        {
            if (GameLauncher.Pid != "" && GameLauncher.Sig != "")
                LoadDataFromHTTP.Instance.IdentifyPost(GameLauncher.APP_ID, GameLauncher.APP_KEY, false, GameLauncher.Pid, GameLauncher.Sig, _ => { });
            GameLauncher.Pid = GameLauncher.Sig = "";
            GameClient.Instance.LoginOutGame();
            return;
        }
        GameClient.Instance.ConnectPassport(null, null);
        UIRootMgr.Instance!.GetOpenWindow<Window_Login>(WinName.Window_Login)?.TurnNewLogin();
    }

    public void SDKExit() => OpenExitWindow();

    /// <summary>The same key opens and closes it.</summary>
    public void OpenExitWindow()
    {
        var root = UIRootMgr.Instance!;
        if (root.GetOpenListWindow(WinName.Window_ExitGame) is { } open) open.CloseWindow();
        else root.OpenWindow<Window_ExitGame>(WinName.Window_ExitGame)?.OpenWindow();
    }

    public void InitPay() => PurchaseMgr.Instance.InitPurchaser(() => { });
}
