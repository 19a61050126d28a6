using Engine;

namespace Client;

public enum AppModeType
{
    Release,
    KeepOrigin,
    FullDebug,
}

/// <summary>Handles a reply, read from behind its code and status.</summary>
public delegate void ServPacketHander(Wire reader);

/// <summary>The client's one connection: starts it, watches it, and hands one reply a frame to whoever takes its code.</summary>
public sealed partial class GameClient : Component
{
    /// <summary>None before <see cref="Init"/>.</summary>
    public static GameClient Instance { get; private set; } = null!;
    public static AppModeType AppMode;

    /// <summary>Set to 1 by the developer console: every start is in the full debug mode.</summary>
    internal const string FullDebugKey = "FullDebugMode";

    /// <summary>The clock follows the server.</summary>
    public static bool UseServerTime => true;

    /// <summary>Windows refuse what the server would refuse.</summary>
    public static bool IsShowWarn => true;

    /// <summary>Milliseconds. The developer console switches it, and nothing reads it.</summary>
    public static int SnapshotTimeDetla = 120_000;

    static readonly ServerStatusHandle mStatusHandler = new();
    readonly Dictionary<int, ServPacketHander> mServHandlers = [];

    /// <summary>The server has refused: the reply of this code reaches no handler. For windows that wait for it.</summary>
    public Signal<NetCode_S> Refused { get; } = new();

    /// <summary>Runs at the start and at each return to the login; nothing of the last player stays.</summary>
    public void Init()
    {
        GameConst.ClearGameConstCached();
        BattleMgr.ClearBattle();
        Instance = this;
        Object.GetOrAdd<LoadDataFromHTTP>();
        PlayerPrefsBridge.CreateInstance();
        MessageBridge.Instance.ClearPool();
        StopWaiting();
        NewSocket();
        Object.GetOrAdd<GameAssetsPool>();
        Object.GetOrAdd<TAppUtility>();
        Object.GetOrAdd<FingerGestureUtility>();
        Object.GetOrAdd<AdsMgr>();
        Object.GetOrAdd<AppBridge>().Init();
        Object.GetOrAdd<TDebug>();
        if (AppTimer.StartTimeStampSecond != 0)
            return;
        AppTimer.SetCurStamp(TimeUtils.CurrentTimeMillis);
        TDebug.LogFormat("当前服务器时间未获取，默认设置系统时间{0}", TimeUtils.CurrentTimeMillis);
    }

    /// <summary>Once: the window manager, from its template.</summary>
    public void InitUIRoot()
    {
        if (UIRootMgr.Instance != null)
            return;
        TDebug.Log("开始生成UIRoot");
        SharedAsset.Instance.LoadAssetSyncObj_ImmediateRelease(BundleType.StartBundle, "UIRoot", null)?.GetOrAdd<UIRootMgr>().AwakeInit();
    }

    /// <summary>Sets how much is logged, and shows or takes away the developer console.</summary>
    /// <param name="isForce">also takes the console away</param>
    public void SetAppMode(bool isForce)
    {
        if (Prefs.GetInt(FullDebugKey) == 1)
            AppMode = AppModeType.FullDebug;
        TDebug.LogLevel = TDebug.OutLogLevel = AppMode == AppModeType.Release ? TDebug.LogLevelType.ERROR : TDebug.LogLevelType.DEBUG;
        if (AppMode == AppModeType.FullDebug && Object.Get<AndirDebug>() == null)
        {
            var console = Object.Add<AndirDebug>();
            console.mShowLogLevel = TDebug.LogLevelType.DEBUG;
            console.Log = console.LogTrace = true;
        }
        if (AppMode == AppModeType.Release && isForce)
            Object.Get<AndirDebug>()?.Remove();
        TDebug.Log($"Mode{AppMode}");
    }

    // ---- replies

    /// <summary>One handler for each code: the last one. None takes it away.</summary>
    public void RegisterNetCodeHandler(NetCode_S servCmd, ServPacketHander? handler)
    {
        if (handler == null)
            mServHandlers.Remove((int)servCmd);
        else
            mServHandlers[(int)servCmd] = handler;
    }

    /// <summary>Takes it away if it is still this one.</summary>
    public void RemoveNetCodeHandler(NetCode_S servCmd, ServPacketHander handler)
    {
        if (mServHandlers.GetValueOrDefault((int)servCmd) == handler)
            mServHandlers.Remove((int)servCmd);
    }

    /// <summary>Hands a message on by its code. Whatever is wrong with it is logged and ends with it.</summary>
    public void OnMessageArrived(WireReader? reader)
    {
        if (reader == null)
        {
            TDebug.LogError("收到消息为空");
            return;
        }
        if (reader.Length < sizeof(short) + sizeof(int)) // code and status
        {
            TDebug.LogErrorFormat("收到消息长度错误:{0}", reader.Length);
            return;
        }
        int code = 0;
        int status = 0;
        reader.I16(ref code).I32(ref status);
        mAwaited.Remove((NetCode_S)code);
        if (mStatusHandler.Handle(status))
        {
            Refused.Invoke((NetCode_S)code);
            return;
        }
        if (!mServHandlers.TryGetValue(code, out var handler))
        {
            if (code != (int)NetCode_S.EnterGame)
                TDebug.LogErrorFormat("未注册的服务器消息回调{0}[NetCode:{1}]", (NetCode_S)code, code);
            return;
        }
        TDebug.LogWarningFormat("解析服务器消息,消息协议===>>{0}[NetCode:{1}],Status Code:{2}", (NetCode_S)code, code, status);
        try
        {
            handler(reader);
        }
        catch (Exception e)
        {
            Log.Failure(e);
        }
    }

    // ---- requests

    public void SendMessage(IPacket? packet)
    {
        if (packet == null || !IsConnected)
        {
            TDebug.LogWarning("连接已经断开!!!!!!!!!!!!!!!!!!!!!!!!发送失败");
            // a line that is coming back stays: once it stands and the server has verified the player, the tip goes by itself
            if (ComesBack && mSSocket != null)
                TellDisconnected();
            else
                Disconnect(true);
            return;
        }
        TDebug.LogWarningFormat("发送客户端消息,协议===>>>{0}[NetCode:{1}]", (NetCode_C)packet.NetCode, packet.NetCode);
        mSSocket!.Send(packet);
    }
}
