using System.Text;
using Engine;

namespace Client;

/// <summary>
/// Brings newer bundles than those in the package, one after the other. Each is recorded as soon as it is here,
/// so whatever interrupts an update, the next one fetches only the rest.
/// </summary>
public sealed class AssetUpdate : Component
{
    public const string SaveMD5 = "SaveMD5";
    public const string BundleAssetUpdated = "BundleAssetUpdated";
    const int AskFromKilobytes = 20000;

    /// <summary>Ending of a file on its way. Its MD5 stands before it, so only a part of the same file is carried on.</summary>
    const string Part = ".part";

    static HashSet<string>? UpdatedDict;

    ThreadDownload mThreadDowner = null!;
    List<CompareItem> mDiffList = [];
    int mNeedUpdateAmount;
    int mCurUpdateIndex;
    int mResAmountSize;
    bool isFetching;

    /// <summary>Some bundle was fetched, so what is on the screen comes from older ones.</summary>
    public static bool HasFetched { get; set; }

    // ---- which copy counts

    /// <summary>The server's bundle version that was last brought here.</summary>
    public static string VersionKey => $"BundleVersion{AppSetting.Version}";
    internal static string Folder => FileUtils.PersistentDataReadPath(FileBaseUtils.GameResPath, "");

    public static string PathOf(string name) => Path.Combine(Folder, name);

    static HashSet<string> Updated() =>
        UpdatedDict ??= [.. Prefs.GetText(BundleAssetUpdated).Split('|', StringSplitOptions.RemoveEmptyEntries)];

    static void StoreUpdated() => Prefs.Set(BundleAssetUpdated, string.Join('|', Updated()));

    /// <summary>Reads anew what the settings say; the names of bundles that a newer copy was fetched of.</summary>
    public static IReadOnlyCollection<string> InitUpdatedDict()
    {
        UpdatedDict = null;
        return Updated();
    }

    /// <summary>There is a newer copy than the package's. Before the packaged settings are read there is none.</summary>
    public static bool IsUpdated(string bundleName)
    {
        if (AppSetting.Version == 0 || !Updated().Contains(bundleName))
            return false;
        if (File.Exists(PathOf(bundleName)))
            return true;
        TDebug.LogWarningFormat("资源已下载，但路径中没有此资源:{0}:[{1}]", bundleName, PathOf(bundleName));
        ResetMissedBundle([bundleName]);
        return false;
    }

    /// <summary>
    /// Forgets newer copies that are missing or damaged: the package's count again, and the next start fetches the
    /// server's list.
    /// </summary>
    public static void ResetMissedBundle(IReadOnlyCollection<string> names)
    {
        var has = MD5Compare.CompareVersion(GetStreamingMd5(), Prefs.GetText(SaveMD5));
        foreach (var item in has)
            item.IsUpdateOver = !names.Contains(item.ItemName);
        Prefs.Set(SaveMD5, MD5Compare.GetNewMd5Str(has));
        Updated().ExceptWith(names);
        StoreUpdated();
        Prefs.Set(VersionKey, -1);
        Prefs.Save();
        foreach (var name in names)
            Delete(PathOf(name));
    }

    /// <summary>What cannot be deleted now, since a virus scanner reads it, does no harm.</summary>
    static void Delete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            TDebug.LogError(e.Message);
        }
    }

    /// <summary>The package's own version list.</summary>
    public static string GetStreamingMd5() =>
        Encoding.UTF8.GetString(
            FileUtils.ReadBytes(FileBaseUtils.StreamingAssetsPathReadPath(FileBaseUtils.GameResPath, "versionMd5.txt")) ?? []
        );

    /// <summary>Forgets all about bundles: another package came.</summary>
    public static void Forget()
    {
        foreach (var key in (string[])[BundleAssetUpdated, SaveMD5, VersionKey])
            Prefs.Delete(key);
        UpdatedDict = null;
    }

    // ---- fetching

    /// <param name="newMd5">the server's version list</param>
    /// <param name="failed">takes the reason; the next attempt goes on from here</param>
    public void UpdateBundle(string newMd5, Action over, Action<string> failed)
    {
        var has = Prefs.GetText(SaveMD5) is { Length: > 0 } saved ? saved : GetStreamingMd5();
        mDiffList = MD5Compare.CompareVersion(has, newMd5);
        mDiffList.RemoveAll(IsOutside);
        var wanted = new Queue<CompareItem>(mDiffList.Where(item => item.NeedUpdate));
        mNeedUpdateAmount = wanted.Count;
        mCurUpdateIndex = 0;
        mResAmountSize = wanted.Sum(item => item.FileSize);
        TDebug.Log(wanted.Count == 0 ? "md5比对后无待更新资源" : $"待更新资源{string.Join("\r\n", wanted.Select(item => item.ItemName))}");
        mThreadDowner = Object.GetOrAdd<ThreadDownload>();
        if (mResAmountSize <= AskFromKilobytes)
            DoUpdate(wanted, over, failed);
        else
            AssetsLoader.Instance.Box($"更新将消耗约{mResAmountSize / 1000f:0.00}m流量,是否继续更新？", () =>
                DoUpdate(wanted, over, failed)
            );
    }

    /// <summary>A name from the server that would lead out of the folder of bundles.</summary>
    static bool IsOutside(CompareItem item)
    {
        var folder = Path.GetFullPath(Folder) + Path.DirectorySeparatorChar;
        if (Path.GetFullPath(PathOf(item.ItemName)).StartsWith(folder, StringComparison.Ordinal))
            return false;
        TDebug.LogErrorFormat("资源名错误:{0}", item.ItemName);
        return true;
    }

    // each frame: tables load meanwhile and tell their own progress
    protected override void Step()
    {
        if (isFetching)
            Window_LoadBar.Instance?.Fresh(
                (mCurUpdateIndex + mThreadDowner.Progress) / mNeedUpdateAmount,
                $"更新资源(共{mResAmountSize}k)",
                true
            );
    }

    void DoUpdate(Queue<CompareItem> wanted, Action over, Action<string> failed)
    {
        isFetching = wanted.Count > 0;
        if (!wanted.TryDequeue(out var item))
        {
            TDebug.Log("所有bundle更新完成");
            Store();
            DeleteParts();
            over();
            return;
        }
        var part = $"{PathOf(item.ItemName)}.{item.NewValue}{Part}";
        mThreadDowner.StartDownLoad(
            FileUtils.GetResUrl(item.ItemName),
            part,
            item.NewValue,
            () =>
            {
                TDebug.LogFormat("下载成功:{0}", item.ItemName);
                SharedAsset.Instance.Close(item.ItemName);
                try
                {
                    File.Move(part, PathOf(item.ItemName), true);
                }
                catch (Exception e) when (e is IOException or UnauthorizedAccessException)
                {
                    failed(e.Message);
                    return;
                }
                item.IsUpdateOver = true;
                mCurUpdateIndex++;
                HasFetched = true;
                Updated().Add(item.ItemName);
                StoreUpdated();
                Store();
                DoUpdate(wanted, over, failed);
            },
            failed
        );
    }

    void Store()
    {
        Prefs.Set(SaveMD5, MD5Compare.GetNewMd5Str(mDiffList));
        Prefs.Save();
    }

    static void DeleteParts()
    {
        if (Directory.Exists(Folder))
            foreach (var part in Directory.GetFiles(Folder, "*" + Part, SearchOption.AllDirectories))
                Delete(part);
    }
}
