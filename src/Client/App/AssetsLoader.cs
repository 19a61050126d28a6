using System.Text;
using System.Text.Json;
using Engine;

namespace Client;

using WWWRequest = LoadDataFromHTTP.WWWRequest;

/// <summary>
/// Brings a fresh start to where the player can log in: reads the packaged settings, asks the content host for the newest versions
/// and then loads tables, notice and bundles side by side. Whatever fails is told, mostly with a button that tries again.
/// </summary>
public sealed partial class AssetsLoader : Component
{
    public const int ASSETS_WAIT_START = 0;
    public const int ASSETS_LOADED_OK = 1;
    public const int ASSETS_LOADED_NEW_CLEINT = 100;
    public const int ASSETS_LOADED_UPDATE_RES = 101;
    public const int ASSETS_EXCETION_APPSETTING = 103;
    public const int ASSETS_LOADED_NET_FAILD = 104;
    public const int ASSETS_ERROR_APPINFO = 106;
    public const int ASSETS_EXCETION_RES = 107;
    public const int ASSETS_EXCETION_GAMEDATA = 108;
    const string SettingKey = "AppSetttingSave";
    const string GameVersionKey = "GameVersionKey";

    /// <summary>The version that the developer console has set in place of the package's.</summary>
    internal const string ForcedVersionKey = "forceVersion";

    [Flags]
    enum Strand
    {
        None,
        Client = 1,
        Notice = 2,
        GameData = 4,
        GameBundle = 8,
        All = 15,
    }

    /// <summary>
    /// The content host to ask in place of the package's. Kept by the runtime, for the logic that may run in place of
    /// this one.
    /// </summary>
    public static string? ContentHost
    {
        get => AppContext.GetData(nameof(ContentHost)) as string;
        set => AppContext.SetData(nameof(ContentHost), value);
    }
    public static AssetsLoader Instance { get; private set; } = null!;

    Strand passed;

    /// <summary>What an earlier attempt had asked for comes too late.</summary>
    int attempt;

    /// <summary>Open as long as this game runs, for others with the same profile.</summary>
    FileStream? running;

    /// <summary>0 while it works, 1 when all is there, else why it stopped.</summary>
    public int LoaderStatus { get; private set; }

    static Window_LoadBar? Bar => Window_LoadBar.Instance;
    static string Platform => $"{PlatformUtils.PlatformTy}";

    protected override void Created() => Instance = this;

    protected override void Removed()
    {
        LoaderStatus = ASSETS_WAIT_START;
        running?.Dispose();
    }

    void Pass(Strand strand)
    {
        passed |= strand;
        if (passed == Strand.All)
            LoaderStatus = ASSETS_LOADED_OK;
    }

    // ---- telling the player

    void Retry()
    {
        boxes.Clear();
        Later(.1f, Init);
    }

    static void Quit() => App.Quit();

    /// <param name="ok">what the box's button does</param>
    void Tell(string bar, string box, Action? ok = null)
    {
        Bar?.Fresh(0, bar, true);
        Box(box, ok);
    }

    /// <summary>
    /// What the player has still to answer, oldest first. The strands run side by side, but there is one box, and an
    /// update makes it anew.
    /// </summary>
    readonly List<(string Text, Action? Ok, Action? Cancel)> boxes = [];

    /// <param name="cancel">none for a box with one button</param>
    internal void Box(string text, Action? ok = null, Action? cancel = null)
    {
        boxes.Add((text, ok, cancel));
        if (boxes.Count == 1)
            ShowBox();
    }

    void ShowBox()
    {
        if (boxes.Count == 0 || UIRootMgr.Instance?.MessageBox is not { } box)
            return;
        var shown = boxes[0];
        if (shown.Cancel == null)
            box.ShowInfo_OnlyOk(() => Answered(shown.Ok), shown.Text, Color.Red);
        else
            box.ShowInfo_HaveCancel(shown.Text, () => Answered(shown.Ok), () => Answered(shown.Cancel));

        void Answered(Action? then)
        {
            then?.Invoke();
            boxes.Remove(shown);
            Later(.1f, ShowBox); // "cancel" closes the box behind its work
        }
    }

    // ---- the packaged settings

    /// <summary>Begins, or begins again after a failure.</summary>
    public void Init()
    {
        LoaderStatus = ASSETS_WAIT_START;
        passed = Strand.None;
        attempt++;
        waitConfigInitCor?.Stop();
        boxes.Clear();
        if (update.IsAlive())
            update.Object.Remove();
        // nobody knows how long it takes: it creeps from a few per cent to somewhere short of the end
        Bar?.Fresh(Rand.Float() * .03f + .02f, Rand.Float() * .1f + .8f, 5, "初始游戏信息", null);
        var settings = "";
        try
        {
            settings = ReadSettings();
            GameClient.Instance.InitUIRoot();
            Ask(FileUtils.AppInfoURL, OnRequestAppInfoSucceed);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException || IsWrongText(e))
        {
            TDebug.LogErrorFormat("加载AppSetting错误:{0}|{1}", e.Message, settings);
            if (settings == "")
                LoaderStatus = ASSETS_EXCETION_APPSETTING;
            Tell($"加载AppSetting错误,请重进:{e.Message}", "初始AppSetting错误，请尝试重新进入（若多次出现请与客服人员联系）", Retry);
        }
    }

    string ReadSettings()
    {
        var settings = Encoding.UTF8.GetString(
            FileUtils.ReadBytes(FileBaseUtils.StreamingAssetsPathReadPath("/", AppSetting.FileName))
                ?? throw new FileNotFoundException(AppSetting.FileName)
        );
        StaticJson.ReadInto(typeof(AppSetting), settings);
        var own = FileBaseUtils.StreamingAssetsPathReadPath("/", AppSetting.DeveloperFile);
        if (File.Exists(own))
            StaticJson.ReadInto(typeof(AppSetting), File.ReadAllText(own));
        if (ContentHost != null)
            AppSetting.AppHost = ContentHost;
        var packaged = AppSetting.Version;
        TakeForcedVersion();
        FileUtils.Init();
        SetMode();
        Bar?.ShowVersion();
        var isOther = TakePackage(settings);
        running ??= OldFiles.Delete(Math.Min(packaged, AppSetting.Version), isOther);
        // until now everything came from the package
        if (AssetUpdate.InitUpdatedDict().Count > 0 && UIRootMgr.Instance == null)
            SharedAsset.Instance.Renew();
        return settings;
    }

    static void TakeForcedVersion()
    {
        var forced = Prefs.GetText(ForcedVersionKey, "0");
        if (!double.TryParse(forced, out var version))
            TDebug.LogWarningFormat("输入版本错误：{0}", forced);
        else if (version != 0)
        {
            TDebug.LogFormat("检测到输入版本，目标版本：{0}", version);
            AppSetting.Version = version;
        }
    }

    static void SetMode()
    {
        if (AppSetting.DeveloperDevice == App.DeviceId)
        {
            TDebug.Log("phone uid is self");
            AppSetting.AppMode = AppSetting.LoggingOnScreen;
        }
        GameClient.AppMode = AppSetting.AppMode switch
        {
            AppSetting.Logging => AppModeType.KeepOrigin,
            AppSetting.LoggingOnScreen => AppModeType.FullDebug,
            _ => AppModeType.Release,
        };
        GameClient.Instance.SetAppMode(false);
    }

    /// <summary>What was fetched for another package counts no more.</summary>
    /// <returns>whether the start before had another, or nobody knows</returns>
    static bool TakePackage(string settings)
    {
        if (Prefs.GetText(SettingKey) == settings)
            return false;
        TDebug.Log("==新的AppSetting==");
        AssetUpdate.Forget();
        Prefs.Delete(GameVersionKey);
        Prefs.Set(SettingKey, settings);
        return true;
    }

    /// <summary>A document is no JSON, or holds values of another kind.</summary>
    static bool IsWrongText(Exception e) => e is JsonException or FormatException or InvalidOperationException or OverflowException;

    // ---- the content host

    void Ask(string url, Action<WWWRequest> succeeded, string? shown = null)
    {
        var mine = attempt;
        var request = LoadDataFromHTTP.Instance.StartHttpRequest(url, Now(succeeded), Now(OnRequestAppInfoFailed));
        if (shown != null)
            Bar?.Init(request, shown, null);

        Action<WWWRequest> Now(Action<WWWRequest> action) =>
            answer =>
            {
                if (mine == attempt && this.IsAlive())
                    action(answer);
                answer.Dispose();
            };
    }

    void OnRequestAppInfoFailed(WWWRequest request)
    {
        TDebug.LogErrorFormat("远程服务器请求失败. Code:{0}URL:{1}", request.ErrorCode, request.Url);
        LoaderStatus = ASSETS_LOADED_NET_FAILD;
        Tell(
            $"远程服务器请求失败({request.ErrorCode})({Platform}{AppSetting.Version})",
            $"远程服务器请求失败，请检查网络并稍后重试,{request.Www!.Error},{request.Www.Received}",
            Retry
        );
    }

    void OnRequestAppInfoSucceed(WWWRequest request)
    {
        var text = request.Www!.Text;
        TDebug.LogFormat("==下载成功{0}", text);
        try
        {
            StaticJson.ReadInto(typeof(ServerInfo), text);
            if (!CheckVersion() || !CheckLogicVersion())
                return;
        }
        catch (Exception e) when (IsWrongText(e))
        {
            TDebug.LogErrorFormat("初始ServerInfo错误:{0}{1}", e.Message, text);
            LoaderStatus = ASSETS_ERROR_APPINFO;
            Tell(
                $"初始AppInfo错误({Platform}{AppSetting.Version})，{e.Message}",
                $"初始AppInfo错误，请检查网络并重试({Platform}{AppSetting.Version})，{e.Message}",
                Retry
            );
            return;
        }
        if (!CheckGameVersion())
            return;
        CheckGameData();
        CheckNotice();
        CheckBundles();
    }

    // ---- versions of the program itself

    /// <returns>whether the start goes on</returns>
    bool CheckVersion()
    {
        if (Math.Abs((float)(AppSetting.Version - ServerInfo.Version)) < .0001f)
        {
            Pass(Strand.Client);
            return true;
        }
        if (ServerInfo.IsUpdateForce)
        {
            Tell(
                $"当前版本(v{AppSetting.Version})过低，请使用新版本(v{ServerInfo.Version})进入游戏",
                $"当前版本(v{AppSetting.Version})过低，请更新后使用新版本(v{ServerInfo.Version})进入游戏，点击跳转到对应更新商店",
                () =>
                {
                    if (OpenAppStore())
                        Box("请更新后进入游戏", Quit);
                }
            );
            return false;
        }
        // everything else loads meanwhile
        var question = $"有新版本可以更新(v{ServerInfo.Version:0.00})，点击确定跳转到应用商店进行更新，点击取消继续使用当前版本";
        Box(
            question,
            () =>
            {
                if (OpenAppStore())
                    Tell("请重新进入游戏", "请重新进入游戏", Quit);
                else
                    Pass(Strand.Client);
            },
            () => Pass(Strand.Client)
        );
        return true;
    }

    /// <summary>Shows the store page of this channel in the browser, or says that there is none.</summary>
    public static bool OpenAppStore()
    {
        if (ServerInfo.GetCurStoreUrl() is { Length: > 1 } url && App.OpenAddress(url))
            return true;
        Instance.Box("跳转应用商店失败，劳驾道友自行到应用商店更新游戏");
        return false;
    }

    /// <summary>Logic that is loaded instead of the built-in one must be the newest; it is fetched at the next start. Only a
    /// new whole number is worth a restart.</summary>
    bool CheckLogicVersion()
    {
        if (
            MainLauncher.AssemTy == AssemblyType.None
            || LoadDllHelper.HasRefused
            || (int)Prefs.GetFloat(LoadDllHelper.VersionKey, (float)AppSetting.LogicVersion) >= (int)ServerInfo.LogicVersion
            || File.Exists(
                FileBaseUtils.PersistentReadPath(FileBaseUtils.GameLogicPath, $"{ServerInfo.LogicVersion}/{LoadDllHelper.gameLogicName}")
            )
        )
            return true;
        Tell("请重新进入游戏，将为您进行更新", "请重新进入游戏，将为您进行更新。", Quit);
        return false;
    }

    bool CheckGameVersion()
    {
        var mine = Prefs.GetFloat(GameVersionKey, (float)AppSetting.GameVersion);
        var status = ServerInfo.IsForceUpdate(mine, ServerInfo.GameVersion);
        TDebug.LogFormat("当前游戏版本:{0} ,最新版本:{1}    status:{2}", mine, ServerInfo.GameVersion, status);
        if (status == 0)
            return true;
        LoaderStatus = ASSETS_LOADED_NEW_CLEINT;
        var text = $"版本过低(v{ServerInfo.GameVersion:0.00})，请使用新版本进入游戏";
        Tell(text, text);
        return false;
    }
}
