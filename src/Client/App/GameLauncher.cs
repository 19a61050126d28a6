using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Client;

/// <summary>
/// Where the game's logic comes from: this program, or an assembly that is loaded in its place, by the runtime or an
/// interpreter.
/// </summary>
public enum AssemblyType
{
    None,
    Reflect,
    Ilr,
}

/// <summary>The first object of the first scene.</summary>
public sealed class MainLauncher : Component
{
    /// <summary>Kept by the runtime, for the logic that may run in place of this one.</summary>
    public static AssemblyType AssemTy
    {
        get => (AssemblyType)(AppContext.GetData(nameof(AssemTy)) as int? ?? 0);
        private set => AppContext.SetData(nameof(AssemTy), (int)value);
    }

    /// <summary>Starts the client on the current stage.</summary>
    public static void Begin(AssemblyType assemblyTy = AssemblyType.None)
    {
        AssemTy = assemblyTy;
        ComponentTypes.Add(typeof(MainLauncher).Assembly);
        Scenes.Add(AppScene.NameOf(SceneType.StartScene), root =>
        {
            new SceneObject(nameof(StartSceneMgr), root).Add<StartSceneMgr>();
            new SceneObject(nameof(MainLauncher), root).Add<MainLauncher>();
        });
        foreach (var scene in (SceneType[])[SceneType.LobbyScene, SceneType.LoadingScene, SceneType.BattleScene])
            Scenes.Add(AppScene.NameOf(scene), _ => { });
        Scenes.Start(AppScene.NameOf(SceneType.StartScene));
    }

    protected override void Created()
    {
        switch (AssemTy)
        {
            case AssemblyType.None:
                ReflectionGameLauncher();
                break;
            case AssemblyType.Reflect:
                GetGameLauncherObj().GetOrAdd<ReflectBridge>().Init();
                break;
            default:
                Named("BridgeRoot").GetOrAdd<ILRBridge>().Init();
                break;
        }
    }

    /// <summary>Starts the built-in logic.</summary>
    public static void ReflectionGameLauncher() => GameLauncher.AddGameLauncher(GetGameLauncherObj());

    public static SceneObject GetGameLauncherObj() => Named("GameLauncher");

    static SceneObject Named(string name) => SceneObject.Find(name) ?? new SceneObject(name, null);
}

/// <summary>
/// Leads from the first frame to the login: shows the load bar, makes the game client, waits for the contents, then
/// opens the start screen.
/// </summary>
public sealed class GameLauncher : Component
{
    public enum LauncherState
    {
        Set,
        Logo,
        Init,
        Connect,
        Login,
        Playing,
        Disconnect,
    }

    public const int MAX_FRAME_RATE = 30;
    public const string APP_ID = "Brackhold";

    /// <summary>Given to the identity service with each question; a setting of the build.</summary>
    public static string APP_KEY => AppSetting.AppKey;

    /// <summary>The player's id at the identity service.</summary>
    public static string Pid = "";

    /// <summary>The player's signature there.</summary>
    public static string Sig = "";

    static SceneObject? mAppRoot;
    bool mAppRootInited;

    /// <summary>Seconds that the full bar shows.</summary>
    const float ConnectTime = 1;
    float mConnecting;

    /// <summary>The load bar of the very first frames, until the window manager has its own.</summary>
    SceneObject? mInitRoot;

    public static LauncherState CurLauncherState { get; private set; }

    /// <summary>The entry for whoever launches the game's logic.</summary>
    public static void AddGameLauncher(SceneObject obj)
    {
        ComponentTypes.Add(typeof(GameLauncher).Assembly); // layouts mean the components of the logic that runs
        obj.GetOrAdd<GameLauncher>();
    }

    public static void FreshSig(string openId) => Sig = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes($"{openId}{Now}")));

    /// <summary>For loaded logic that registers the developers' test account: the reply leads on to its login.</summary>
    public static void S2C_Register(Wire reader)
    {
        MessageBridge.Instance.S2C_Register(reader);
        GameClient.Instance.SendMessage(MessageBridge.Instance.C2S_Login(AppSetting.TestAccount, AppSetting.TestPassword, false));
    }

    protected override void Created()
    {
        CurLauncherState = LauncherState.Logo;
        ConfigHelper.FoundEmpty = null;
    }

    protected override void FirstFrame()
    {
        if (!mAppRoot.IsAlive())
            (mAppRoot = new SceneObject("AppRoot", null) { Survives = true }).Add<SharedAsset>();
        if (UIRootMgr.Instance != null)
            return;
        mInitRoot = SharedAsset.Instance.LoadAssetSyncObj_ImmediateRelease(BundleType.InitRoot, "InitRoot", null);
        mInitRoot?.GetOrAdd<Window_LoadBar>().ShowVersion();
    }

    protected override void Step()
    {
        if (CurLauncherState == LauncherState.Connect && (mConnecting += Clock.Delta) >= ConnectTime)
            OnStateChange(LauncherState.Login);
        if (CurLauncherState != LauncherState.Logo)
            return;
        if (!mAppRootInited)
            InitAppRoot();
        if (AssetsLoader.Instance.LoaderStatus == AssetsLoader.ASSETS_LOADED_OK)
            OnStateChange(LauncherState.Connect);
    }

    void InitAppRoot()
    {
        mAppRootInited = true;
        var isFirst = mAppRoot!.Get<GameClient>() == null;
        mAppRoot.GetOrAdd<GameClient>().Init();
        mAppRoot.GetOrAdd<AssetsLoader>().Init();
        if (!isFirst)
            return;
        App.FrameRate = MAX_FRAME_RATE;
        GameSDKBridge.Instance.Init();
    }

    void OnStateChange(LauncherState state)
    {
        CurLauncherState = state;
        if (state == LauncherState.Connect)
            FillBar();
        else if (state == LauncherState.Login)
            OpenLogin();
    }

    void FillBar()
    {
        ConfigHelper.FoundEmpty = AssetsLoader.ResetWhenMissGameData;
        TDebug.Log("==初始资源完成，开始登入连接");
        if (!Window_LoadBar.Instance.IsAlive())
            Root.Window_LoadBar.SetInstance();
        var bar = Window_LoadBar.Instance!;
        bar.Fresh(bar.GetCurPct(), 1, ConnectTime, "初始完成, 进入游戏", null);
        mConnecting = 0;
    }

    void OpenLogin()
    {
        TDebug.Log("==准备进入登录界面");
        mInitRoot?.Remove();
        mInitRoot = null;
        var root = Root;
        root.Window_LoadBar.SetInstance();
        root.Window_LoadBar.SetFalse();
        AdsMgr.Instance.Init();
        TDebug.Log("开始生成基础界面");
        root.InitMainUI<StartSceneMainUIMgr>(MainUIMgrType.StartSceneMainUIMgr);
        TDebug.Log("==生成基础界面完毕，开始初始音效");
        if (!AudioMgr.Instance.IsAlive())
            InitAudio();
        AudioMgr.Instance!.SwitchBgAudio(BgName.AudioBg_Main); // whoever logs out in a realm still hears its music
        TDebug.Log("==生成初始音效完毕，开始生成StartSceneMainUIMgr界面");
        LocalNotificationMgr.CreateInstance();
        root.TopBlackMask = false;
        TDebug.Log("==生成StartSceneMainUIMgr界面完毕，开始创建Window_Login");
        GameSDKBridge.Instance.OpenLoginWindow();
        CurLauncherState = LauncherState.Playing;
    }

    static void InitAudio()
    {
        var audio = new SceneObject(nameof(AudioMgr), null) { Survives = true }.Add<AudioMgr>();
        audio.IsMusic = Prefs.GetInt(AudioMgr.MusicKey, 1) == 1; // and plays the main music
        audio.IsAudio = Prefs.GetInt(AudioMgr.AudioKey, 1) == 1;
    }
}
