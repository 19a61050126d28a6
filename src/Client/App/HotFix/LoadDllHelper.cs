using System.Collections;
using System.Globalization;
using Engine;

namespace Client;

/// <summary>
/// Finds the newest logic assembly: in the package, kept from an earlier start, or at the content host.
/// None whose signature does not fit is ever handed out; then the game starts with what it had.
/// </summary>
/// <remarks>Logs with the engine's log alone, since the logic that comes brings a client log of its own.</remarks>
public sealed class LoadDllHelper : Component
{
    public const string gameLogicName = LogicSignature.LogicFile;
    const string PlainName = "GameLogic.bytes";
    internal const string VersionKey = "LogicVersion";
    const string AppVersionKey = "AppVersionForDll";
    const string RefusedKey = "RefusedLogic";
    const float ReadingTime = 3;

    /// <summary>
    /// The content host offers logic that this run has refused, so nobody is to wait for it. Also for the logic that
    /// runs instead.
    /// </summary>
    public static bool HasRefused => AppContext.GetData(RefusedKey) != null;

    SdkData settings = new();
    Window_PureLoadBar? bar;

    static string Folder => FileBaseUtils.PersistentDataPath + FileBaseUtils.GameLogicPath;

    static string Cached(string folder, float version) => Path.Combine(folder, $"{version}", gameLogicName);

    static float Number(string? text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <param name="callback">gets the assembly as it is stored, or none when the built-in logic is the newest</param>
    public void LoadDll(Action<byte[]?> callback) => Run(CheckLogicVersion(callback));

    IEnumerator CheckLogicVersion(Action<byte[]?> callback)
    {
        ReadSettings();
        GetLoadBar();
        var local = Number(settings["LogicVersion"]);

        using var info = Transfer.Get(Address(Prefs.GetText(AppVersionKey, settings["Version"] ?? ""), "AppInfo.html"));
        for (; !info.Done; bar?.Fresh(info.Progress, "检查游戏信息"))
            yield return null;
        var current = info.Error == "" ? SdkData.Parse(info.Text) : null;
        if (current == null)
        {
            TryAgain($"检查游戏信息失败:{info.Error}", callback);
            yield break;
        }

        var newest = Number(current["LogicVersion"]);
        Log.Info($"local:{local}|newest:{newest}");
        var version = newest;
        var logic = newest > local ? Read(Cached(Folder, newest), newest) : null;
        if (newest > local && logic == null)
        {
            var app = $"{Number(current["Version"])}";
            using var archive = Transfer.Get(Address(app, gameLogicName + ".bytes"));
            using var signature = Transfer.Get(Address(app, gameLogicName + ".bytes" + LogicSignature.Ending));
            for (; !archive.Done || !signature.Done; bar?.Fresh(archive.Progress, $"检查游戏信息 {archive.Progress * 100:0}%"))
                yield return null;
            // a host without a signature has answered: that is a refusal below, and no reason to ask again
            if (archive.Error != "" || signature.IsNetworkError)
            {
                TryAgain($"检查游戏失败，请检查网络并重进游戏:{archive.Error}{signature.Error}", callback);
                yield break;
            }
            if (LogicSignature.Fits(Key, newest, archive.Data, signature.Data) && Unpack(archive.Data, newest))
                logic = Read(Cached(Folder, newest), newest);
            else
            {
                AppContext.SetData(RefusedKey, newest);
                Tell($"新版游戏逻辑(v{newest})未通过校验，将以原有版本进入游戏");
                yield return new RealSeconds(ReadingTime);
                version = Kept().Append(local).Max();
                if (version > local)
                    logic = Read(Cached(Folder, version), version);
            }
        }
        if (logic == null)
        {
            version = local;
            logic = Read(FileBaseUtils.StreamingAssetsPathReadPath("/", gameLogicName), local);
        }
        if (logic != null)
            Prefs.Set(VersionKey, version);
        else
            Prefs.Delete(VersionKey); // the built-in logic is of the package's version
        bar?.Object.RemoveNow();
        Object.Get<SharedAsset>()!.Remove(); // the logic that starts now makes its own
        callback(logic);
    }

    /// <summary>One that a developer has laid into the package, not scrambled.</summary>
    public byte[]? LoadPlain()
    {
        ReadSettings();
        return Read(FileBaseUtils.StreamingAssetsPathReadPath("/", PlainName), Number(settings["LogicVersion"]));
    }

    string Key => settings["LogicKey"] ?? "";

    void ReadSettings() =>
        settings = SdkData.Parse(
            System.Text.Encoding.UTF8.GetString(
                FileBaseUtils.SyncReadStreamFile(FileBaseUtils.StreamingAssetsPathReadPath("/", AppSetting.FileName)) ?? []
            )
        ) ?? new();

    string Address(string appVersion, string file) =>
        GetUrlSuffixTime(
            $"http://{AssetsLoader.ContentHost ?? settings["AppHost"]}/{PlatformUtils.PlatformTy}/{appVersion}/{PlatformUtils.GetAppInfoChannel(settings.Int("ChannelGroup"))}/{file}"
        );

    /// <summary>No cache on the way answers in place of the host.</summary>
    public static string GetUrlSuffixTime(string url) => $"{url}?{Clock.Utc.Ticks / TimeSpan.TicksPerSecond}";

    // ---- what lies on this machine

    /// <summary>The file, if it is there and its signature fits.</summary>
    byte[]? Read(string path, float version)
    {
        if (FileBaseUtils.SyncReadStreamFile(path) is not { } data)
            return null;
        if (LogicSignature.Fits(Key, version, data, FileBaseUtils.SyncReadStreamFile(path + LogicSignature.Ending) ?? []))
            return data;
        Log.Error($"the logic {version} on this machine is not what its maker has signed");
        return null;
    }

    static IEnumerable<float> Kept() =>
        Directory.Exists(Folder) ? Directory.GetDirectories(Folder).Select(folder => Number(Path.GetFileName(folder))) : [];

    /// <summary>Versions that the package's own logic has caught up with are never read again.</summary>
    internal static void DeleteOld()
    {
        foreach (var version in Kept().Where(version => version <= (float)AppSetting.LogicVersion))
            FileBaseUtils.DeleteDirectory(Path.Combine(Folder, $"{version}"));
    }

    /// <summary>The versions before go once the new one is whole.</summary>
    bool Unpack(byte[] archive, float version)
    {
        var fresh = Folder + ".new";
        try
        {
            FileBaseUtils.DeleteDirectory(fresh);
            using (var data = new MemoryStream(archive))
                FileBaseUtils.UnGzipDirectoryFile(data, Path.Combine(fresh, $"{version}"));
            if (Read(Cached(fresh, version), version) == null)
                return false;
            FileBaseUtils.DeleteDirectory(Folder);
            FileBaseUtils.MoveDirectory(fresh, Folder);
            return true;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Error(e.Message);
            return false;
        }
    }

    // ---- telling the player

    void GetLoadBar()
    {
        if (bar.IsAlive())
            return;
        bar = Object.Add<SharedAsset>().LoadAssetSyncObj_ImmediateRelease(BundleType.InitRoot, "InitRoot", null)?.Add<Window_PureLoadBar>();
        bar?.Object.Name = "FirstInitRoot";
    }

    void Tell(string text)
    {
        bar?.Fresh(0, text);
        Log.Error(text);
    }

    /// <summary>The message stays until the host is back.</summary>
    void TryAgain(string text, Action<byte[]?> callback)
    {
        Tell(text);
        Later(ReadingTime, () => LoadDll(callback));
    }
}
