using System.Collections;
using System.Net;
using Engine;

namespace Client;

public enum ConnectServerType
{
    None,
    Game,
    Passport,
}

public sealed partial class GameClient
{
    const int Retries = 2;

    /// <summary>How long a refused player can read why.</summary>
    const int RefusedMs = 3000;

    /// <summary>Seconds in which the server has to take a player back on a new line.</summary>
    const int TakeBackTime = 30;

    SSocket? mSSocket;
    ConnectServerType mCurConnectServerType;
    int ReConnectCount;

    /// <summary>What the caller does once the connection stands.</summary>
    Action? mConnected;

    /// <summary>The one sequence of steps that is connecting.</summary>
    Routine? connectCor;

    /// <summary>The passport host that is being tried, or was tried last without success.</summary>
    PassPortHostArea? mCurPassPortHost;
    bool mConnectPassPortSucess;
    bool mPassportHostFailed;
    int mPassportHostsLeft;

    public bool IsConnected => mSSocket is { IsConnected: true };

    /// <inheritdoc cref="SSocket.Traffic"/>
    public (int Port, int Sent, int Received) Traffic => mSSocket?.Traffic ?? default;

    void NewSocket()
    {
        mSSocket?.Disconnect();
        mSSocket = new() { OnConnectedDelegate = OnConnected, OnConnectFailedDelegate = OnConnectFailed };
    }

    void StartConnecting(IEnumerator steps)
    {
        connectCor?.Stop();
        mPassportHostsLeft = 0;
        connectCor = Run(steps);
    }

    // ---- the three ways to connect

    /// <summary>Tries one passport host after the other, the one that answered last time first.</summary>
    /// <param name="msg">goes to each as its first request</param>
    public void ConnectPassport(IPacket? msg, Action? onConnected) => StartConnecting(PassportSteps(msg, onConnected));

    IEnumerator PassportSteps(IPacket? msg, Action? onConnected)
    {
        TDebug.LogFormat("连接通行证游戏服务器,time:{0}", Clock.Now);
        mConnectPassPortSucess = false;
        for (var left = ServerInfo.PassportHostCount - 1; ; left--)
        {
            mPassportHostsLeft = left;
            mPassportHostFailed = false;
            if (mSSocket == null)
                NewSocket();
            Connect(ConnectServerType.Passport, msg, onConnected);
            if (left < 1)
                yield break;
            var started = Clock.RealSeconds;
            while (!mConnectPassPortSucess && !mPassportHostFailed && Clock.RealSeconds - started < GameConstUtils.time_passport_time_out)
                yield return null;
            if (mConnectPassPortSucess)
                yield break;
            TDebug.LogFormat(
                "连接通行证游戏服务器失败，尝试连接另一个通行证地址,curtime：{0}  waitSeconds: {1}",
                Clock.Now,
                Clock.RealSeconds - started
            );
        }
    }

    /// <summary>Goes to the game server that the player has chosen.</summary>
    public void SwitchServer(IPacket? packet, Action? action) => StartConnecting(SwitchSteps(packet, action));

    IEnumerator SwitchSteps(IPacket? packet, Action? action)
    {
        TDebug.Log("连接游戏服务器");
        TDebug.Log("更换选区");
        Disconnect(false);
        yield return new RealSeconds(.1);
        NewSocket();
        Connect(ConnectServerType.Game, packet, action);
    }

    /// <summary>Brings a logged-in player back after the line broke, or on to the other life.</summary>
    public void Reconnect()
    {
        TDebug.Log("Reconnect");
        if (IsBetweenLives)
        {
            UIRootMgr.Instance!.ReinLoad.GoAgain();
            return;
        }
        StartConnecting(ReconnectSteps());
    }

    IEnumerator ReconnectSteps()
    {
        if (!IsLoggedIn)
            yield break;
        UIRootMgr.Instance?.IsReconnecting = true;
        yield return new RealSeconds(.3);
        if (!IsConnected)
        {
            NewSocket();
            Connect(ConnectServerType.Game, null, null);
            while (mSSocket is { Stage: SSocket.SStage.Connecting })
                yield return null;
            State.LoseAnswers();
        }
        if (!IsConnected) // given up, and the player has been told
        {
            UIRootMgr.Instance?.IsReconnecting = false;
            yield break;
        }
        TDebug.Log("发送verityLogin");
        State.C2S_VerityLogin();
        yield return new RealSeconds(TakeBackTime);
        if (UIRootMgr.Instance is not { IsReconnecting: true } root)
            yield break;
        root.IsReconnecting = false;
        root.MessageBox.ShowInfo_OnlyOk(Logout, "重连失败，请重新登录", Color.Red);
    }

    static bool IsLoggedIn => PlayerPrefsBridge.Instance is { PlayerData.PlayerUid: > 0 };

    static bool IsBetweenLives => UIRootMgr.Instance is { ReinLoad.IsOnTheWay: true };

    /// <summary>A broken line comes back by itself.</summary>
    static bool ComesBack => IsLoggedIn || IsBetweenLives;

    static void Logout() => GameSDKBridge.Instance.SDKLogout(true);

    // ---- one attempt

    void Connect(ConnectServerType serverType, IPacket? msg, Action? onConnected)
    {
        mCurConnectServerType = serverType;
        mConnected = onConnected;
        ReConnectCount = 0;
        if (serverType == ConnectServerType.Passport)
            mCurPassPortHost = ServerInfo.GetCurPassPortHost(mCurPassPortHost?.Idx ?? -1);
        var (host, port) =
            serverType == ConnectServerType.Passport
                ? (mCurPassPortHost?.Host, mCurPassPortHost?.Port ?? 0)
                : (ServerInfo.GetGateServHost(), ServerInfo.GetGateServPort());
        if (!string.IsNullOrEmpty(host) && port is > 0 and <= IPEndPoint.MaxPort)
        {
            mSSocket!.Connect(AddressOf(host, port), msg);
            return;
        }
        TDebug.LogWarningFormat("网关服务器地址错误:{0}", host);
        GiveUp();
    }

    /// <summary>A name is looked up by the connection, beside the game.</summary>
    internal static EndPoint AddressOf(string host, int port) =>
        IPAddress.TryParse(host, out var address) ? new IPEndPoint(address, port) : new DnsEndPoint(host, port);

    void OnConnected()
    {
        TDebug.LogFormat("连接服务器成功,ip:{0}:{1}", mSSocket!.Ip, mSSocket.Port);
        if (mCurConnectServerType == ConnectServerType.Passport)
        {
            mConnectPassPortSucess = true;
            mCurConnectServerType = ConnectServerType.None;
            ServerInfo.SetCurPassPortHost(mCurPassPortHost!.Idx);
            mCurPassPortHost = null;
        }
        var connected = mConnected;
        mConnected = null;
        connected?.Invoke();
    }

    /// <summary>Refused: there is no use in trying again, and the player reads why before the attempt ends.</summary>
    void OnConnectFailed()
    {
        if (PassToNextHost())
            return;
        UIRootMgr.Instance?.MessageBox.ShowInfo_OnlyOk("连接失败，网络异常或服务器正在维护", Color.Red);
        ReConnectCount = Retries + 1;
        mSSocket!.SetTimeout(RefusedMs);
    }

    void GiveUp()
    {
        if (!PassToNextHost())
            Disconnect(true);
    }

    /// <summary>While another passport host is left, a failure only sends the waiting steps on to it.</summary>
    bool PassToNextHost() => mPassportHostFailed = mCurConnectServerType == ConnectServerType.Passport && mPassportHostsLeft > 0;

    // ---- watching it

    protected override void Step()
    {
        mSSocket?.HandleEvents();
        if (mSSocket is not { } socket)
            return;
        switch (socket.Stage)
        {
            case SSocket.SStage.Disconnect:
                TDebug.Log("mSSocket.Stage == SSocket.SStage.Disconnect");
                Disconnect(true);
                break;
            case SSocket.SStage.Connecting when socket.IsTimeOut:
                if (ReConnectCount < Retries)
                {
                    TDebug.LogWarningFormat("第{0}次连接服务器失败,ip:{1}:{2}", ReConnectCount, socket.Ip, socket.Port);
                    ReConnectCount++;
                    socket.TryReConnect();
                    break;
                }
                TDebug.LogWarningFormat("连接服务器失败,尝试次数过多,ip:{0}:{1}", socket.Ip, socket.Port);
                GiveUp();
                break;
            case SSocket.SStage.Connected when socket.IsConnected:
                if (socket.TryTake(out var message))
                    OnMessageArrived(message);
                break;
            case SSocket.SStage.Connected:
                TDebug.Log("检测断线了");
                Disconnect(!ComesBack);
                if (ComesBack)
                    Reconnect();
                break;
        }
    }

    internal const string Disconnected = "连接已断开";

    /// <param name="showTipsAndLoginOut">tells the player, who then has to log in again</param>
    public void Disconnect(bool showTipsAndLoginOut)
    {
        TDebug.LogFormat("主动释放socket连接,并弹断开提示{0}", showTipsAndLoginOut);
        mSSocket?.Disconnect();
        mSSocket = null;
        if (showTipsAndLoginOut)
            TellDisconnected();
    }

    static void TellDisconnected()
    {
        if (UIRootMgr.Instance is not { } root)
            return;
        root.IsLoading = false;
        if (root.MessageBox is { Object.Active: true, CurShowKey: ServerStatusHandle.SessionEnd })
            return; // it says why
        root.MessageBox.ShowInfo_OnlyOk(Logout, Disconnected, Color.Red);
    }

    protected override void Removed() => Disconnect(false);

    /// <summary>Back to the login scene.</summary>
    public void LoginOutGame()
    {
        TDebug.Log("登出游戏，返回登录");
        if (UIRootMgr.Instance is not { } root || root.Window_LoadBar != Window_LoadBar.Instance)
            return; // the bar of the very first frames still shows: nobody is in yet
        if (PlatformUtils.EnviormentTy == EnviormentType.Android)
            LocalNotificationMgr.Instance?.RegisterMsgNotify();
        connectCor?.Stop();
        AdsMgr.Instance.GiveUp();
        root.IsLoading = root.IsReconnecting = false;
        root.MessageBox.CloseWindow();
        root.ReinLoad.Object.SetActive(false);
        BattleMgr.ClearBattle();
        if (Window_Battle.IsBattleShowing)
            root.GetOpenListWindow(WinName.Window_Battle)?.SetCloseType(CloseWinType.Destroy);
        LobbySceneMainUIMgr.Instance?.CloseMoneyTips();
        LobbySceneMainUIMgr.Instance?.On = false; // it stays for some frames, and its tips and questions would follow the player to the login
        root.CloseAllOpenWin();
        root.Window_UpTips.ClearBannerTips();
        root.Introduce.CloseIntroduce();
        Disconnect(false);
        AppBridge.Instance.LoadSceneAsync(SceneType.StartScene, 0);
        Clock.Scale = 1;
        GC.Collect();
    }
}
