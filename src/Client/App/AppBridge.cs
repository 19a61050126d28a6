using Engine;

namespace Client;

/// <summary>Drives the shell in every frame and reacts when the window is put away, comes back or closes.</summary>
public sealed partial class AppBridge : Component
{
    const int CollectFrames = 3000;

    /// <summary>Seconds without input after which nobody minds a late frame.</summary>
    const int HandsOff = 3;

    /// <summary>When the window was put away; none while it shows.</summary>
    long? mLastPauseTime;

    public static AppBridge Instance { get; private set; } = null!;
    public AppScene AppScene { get; private set; } = null!;
    public SceneType CurScene => AppScene.CurScene;
    static bool IsPlaying => GameLauncher.CurLauncherState == GameLauncher.LauncherState.Playing;

    /// <summary>Runs at the start and at each return to the login.</summary>
    public void Init()
    {
        Instance = this;
        AppScene = Object.GetOrAdd<AppScene>();
        App.FrameRate = GameLauncher.MAX_FRAME_RATE;
        AndirDebug.SetDoLogDel(DoAndirLog);
    }

    /// <summary>Lets the log tell what only developers want to read.</summary>
    public static bool InitSetting()
    {
        TDebug.InEditor = PlatformUtils.EnviormentTy == EnviormentType.Editor;
        return true;
    }

    public void LoadSceneAsync(SceneType scene, int sceneId) => AppScene.LoadSceneAsync(scene, sceneId);

    protected override void Step()
    {
        AppEvtMgr.Instance.Update();
        JobMgr.Instance.Update(Clock.Delta);
        AppTimer.Update(Clock.Delta);
        UIRootMgr.Instance?.MessageBox.SubUpdate();
        if (Clock.Frame % CollectFrames == 0)
        {
            if (Clock.RealSeconds - Stage.Current.LastInput > HandsOff)
                Stage.Current.Painter.Tidy();
            GC.Collect(2, GCCollectionMode.Forced, blocking: false); // beside the game
        }
        if (Stage.Current.Pointer.Released("Escape") && UIRootMgr.Instance != null && IsPlaying && !AppScene.IsLoading)
        {
            Stage.Current.Pointer.Focus?.HasFocus = false; // what is typed goes nowhere while the question is there
            GameSDKBridge.Instance.SDKExit();
        }
    }

    protected override void Paused(bool paused)
    {
        if (paused)
        {
            mLastPauseTime = TimeUtils.CurrentTimeMillis;
            LocalNotificationMgr.Instance?.RegisterMsgNotify();
            if (PlatformUtils.EnviormentTy != EnviormentType.Editor)
                App.FrameRate = 0;
            return;
        }
        App.FrameRate = GameLauncher.MAX_FRAME_RATE;
        var now = TimeUtils.CurrentTimeMillis;
        var left = mLastPauseTime ?? now;
        var elapsed = now - left;
        mLastPauseTime = null;
        var uid = PlayerPrefsBridge.Instance?.PlayerData.PlayerUid ?? 0;
        LocalNotificationMgr.CancelNotify(uid);
        TDebug.LogFormat("IsConnected:{0}  {1}  {2}", GameClient.Instance.IsConnected, GameConstUtils.num_connect_out_time, elapsed);
        var isStillThere = GameClient.Instance.IsConnected && elapsed <= GameConstUtils.num_connect_out_time;
        if (uid <= 0 || !IsPlaying || isStillThere)
            return;
        TDebug.LogFormat("后台时间 {0}，强制重连|{1}|{2}", elapsed, now, left);
        GameClient.Instance.Reconnect();
    }

    protected override void Quitting() => LocalNotificationMgr.Instance?.RegisterMsgNotify();
}
