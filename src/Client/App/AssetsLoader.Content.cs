using System.Collections;
using System.Diagnostics;
using Engine;

namespace Client;

using WWWRequest = LoadDataFromHTTP.WWWRequest;

// tables, notice and bundles of the newest versions
public sealed partial class AssetsLoader
{
    /// <summary>Milliseconds that reading tables may take from a frame.</summary>
    const int TableTime = 12;

    /// <summary>Reads the tables; none once they are whole.</summary>
    Routine? waitConfigInitCor;

    // ---- tables: a folder for each version

    static string GameDataKey => $"GameDataVer:{ServerInfo.Version}";
    static string GameDataFolder => FileUtils.PersistentDataReadPath(FileUtils.GameDataPath, $"{ServerInfo.GameDataVersion}");

    void CheckGameData()
    {
        var version = Prefs.GetInt(GameDataKey);
        TDebug.LogFormat("数据配置,客户端配置版本:{0}| 配置服务器:{1}", version, ServerInfo.GameDataVersion);
        if (version > 0 && Directory.Exists(GameDataFolder))
            InitLocalGameData(false);
        else
            Ask(FileUtils.GameDataURL, OnCheckGameDataSucceed, "初始配置信息");
    }

    void OnCheckGameDataSucceed(WWWRequest www)
    {
        try
        {
            // only a whole folder gets its name, so one that is there is whole
            FileBaseUtils.DeleteDirectory(FileUtils.PersistentDataReadPath(FileUtils.GameDataPath, ""));
            FileBaseUtils.UnGzipDirectoryFile(new MemoryStream(www.Www!.Data), GameDataFolder + ".new");
            FileBaseUtils.MoveDirectory(GameDataFolder + ".new", GameDataFolder);
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            TDebug.LogErrorFormat("初始GameData错误:{0}", e.Message);
            LoaderStatus = ASSETS_EXCETION_GAMEDATA;
            Tell("初始配置信息错误", $"初始配置信息错误{e.Message}", Retry);
            return;
        }
        Prefs.Set(GameDataKey, ServerInfo.GameDataVersion);
        Prefs.Save();
        Bar?.FreshWithoutPct("初始配置表信息完成");
        TDebug.LogFormat("下载配置表完成.版本:{0}\n{1}", ServerInfo.GameDataVersion, GameDataFolder);
        InitLocalGameData(true);
    }

    void InitLocalGameData(bool isNew)
    {
        if (ConfigHelper.IsInited && waitConfigInitCor == null && !isNew)
        {
            TDebug.Log("已经初始化过配置表，且未更新配置，不重复初始");
            Pass(Strand.GameData);
            return;
        }
        waitConfigInitCor?.Stop();
        waitConfigInitCor = Run(WaitConfigInit(Directory.GetFiles(GameDataFolder)));
    }

    /// <summary>Takes several frames.</summary>
    IEnumerator WaitConfigInit(string[] dataFiles)
    {
        TDebug.LogFormat("开始解析配置表，共{0}项", dataFiles.Length);
        var started = Stopwatch.GetTimestamp();
        // all at once, since another game with this profile may put newer ones in their place
        foreach (var (file, data) in dataFiles.Select(file => (file, FileUtils.ReadBytes(file))).ToList())
        {
            if (data is not { Length: > 1 }) // a table without rows still has the two bytes of their number
                continue;
            try
            {
                ConfigHelper.Init(Path.GetFileName(file), new WireReader(NetUtils.EncryptBytes(data)));
            }
            catch (WireException e)
            {
                ConfigInitError(e);
                yield break;
            }
            if (Stopwatch.GetElapsedTime(started).TotalMilliseconds < TableTime)
                continue;
            yield return null;
            started = Stopwatch.GetTimestamp();
        }
        yield return null;
        waitConfigInitCor = null;
        Pass(Strand.GameData);
    }

    /// <summary>The files are spoilt, so the next start fetches them again.</summary>
    void ConfigInitError(Exception e)
    {
        TDebug.LogErrorFormat("解析游戏配置错误{0}", e.Message);
        ResetWhenMissGameData();
        Tell($"解析游戏配置错误({e.Message})", $"解析游戏配置错误({Platform}{ServerInfo.Version})，请尝试重新进入游戏", Quit);
    }

    /// <summary>The next start fetches the tables again.</summary>
    public static void ResetWhenMissGameData()
    {
        Prefs.Set(GameDataKey, 0);
        Prefs.Save();
    }

    // ---- the notice

    static string NoticeKey => $"ServerNoticeVer:{ServerInfo.Version}";

    void CheckNotice()
    {
        TDebug.LogFormat("数据配置,客户端公告版本:{0}| 公告服务器:{1}", Prefs.GetInt(NoticeKey), ServerInfo.NoticeVersion);
        if (Prefs.GetInt(NoticeKey) == (int)ServerInfo.NoticeVersion)
        {
            InitLocalNotice();
            return;
        }
        Ask(FileUtils.NoticeURL, www =>
        {
            Prefs.Set(NoticeKey, (int)ServerInfo.NoticeVersion);
            Prefs.Set("ServerNotice", www.Www!.Text);
            InitLocalNotice();
        });
    }

    /// <summary>A spoilt notice keeps nobody from playing.</summary>
    void InitLocalNotice()
    {
        ServerNoticeInfo.Clear(); // nothing stays from the last one that this one does not name
        try
        {
            StaticJson.ReadInto(typeof(ServerNoticeInfo), Prefs.GetText("ServerNotice", "{}")); // some hosts have none
        }
        catch (Exception e) when (IsWrongText(e))
        {
            TDebug.LogErrorFormat("初始Notice错误:{0}", e.Message);
            Prefs.Delete(NoticeKey); // the next start asks for it again
            Tell("初始公告配置信息错误", "初始公告配置信息错误");
        }
        Pass(Strand.Notice);
    }

    // ---- bundles

    AssetUpdate? update;

    void CheckBundles()
    {
        var stored = Prefs.GetInt(AssetUpdate.VersionKey, AppSetting.BundleVersion);
        TDebug.LogFormat("资源配置,客户端资源版本:{0}| 资源服务器:{1}", stored, ServerInfo.BundleVersion);
        var missing = AssetUpdate.InitUpdatedDict().Where(name => !File.Exists(AssetUpdate.PathOf(name))).ToList();
        if (missing.Count > 0)
            AssetUpdate.ResetMissedBundle(missing);
        else if (stored == ServerInfo.BundleVersion)
        {
            InitLocalBundle();
            return;
        }

        LoaderStatus = ASSETS_LOADED_UPDATE_RES;
        TDebug.Log("资源版本号不相同，进行资源md5下载");
        Bar?.Fresh(.05f, .9f, 1, "有资源更新，开始更新游戏资源", null);
        Ask(FileUtils.GetResUrl("versionMd5.txt"), www =>
        {
            TDebug.Log("下载md5成功");
            update = new SceneObject("AssetUpdate", Object).Add<AssetUpdate>();
            update.UpdateBundle(www.Www!.Text, InitLocalBundle, reason =>
            {
                TDebug.LogErrorFormat("下载失败{0}", reason);
                update.Object.RemoveNow(); // it would go on telling its progress
                LoaderStatus = ASSETS_EXCETION_RES;
                Bar?.Fresh(0, "初始游戏资源息错误", true);
                Box($"游戏资源没有下载完，点击确认重试，点击取消退出游戏\n{reason}", Retry, Quit);
            });
        });
    }

    void InitLocalBundle()
    {
        if (AssetUpdate.HasFetched)
        {
            AssetUpdate.HasFetched = false;
            TDebug.Log("销毁UIRoot，重新加载");
            UIRootMgr.Instance?.Object.RemoveNow();
            UIRootMgr.SetInstanceNull();
            SharedAsset.Instance.Renew();
            GameClient.Instance.InitUIRoot();
            ShowBox();
        }
        update?.Object.Remove();
        update = null;
        Prefs.Set(AssetUpdate.VersionKey, ServerInfo.BundleVersion);
        SharedAsset.Instance.LoadStartBundle(() => Pass(Strand.GameBundle));
    }
}
