using System.IO.Compression;
using System.Text;
using Engine;

namespace Client;

/// <summary>Files of this machine: where they lie, and reading, writing and unpacking them.</summary>
public class FileBaseUtils
{
    protected FileBaseUtils() { }

    public const string GameResPath = "/Game/Res";

    /// <summary>Where fetched logic lies; the name tells nobody.</summary>
    public const string GameLogicPath = "/Game/4ca7f791f85e1cc7";

    /// <summary>What is written, and what came with the program.</summary>
    public static string PersistentDataPath => $"{App.PersistentFolder}/{PlatformUtils.PlatformTy}";
    public static string StreamingAssetsPath => $"{App.PackagedFolder}/{PlatformUtils.PlatformTy}";

    // folders begin with "/"
    public static string PersistentReadPath(string url, string filename) => Path.Combine(PersistentDataPath + url, filename);

    public static string StreamingAssetsPathReadPath(string url, string filename) => Path.Combine(StreamingAssetsPath + url, filename);

    /// <summary>From the first "/Assets/" on, without its leading "/".</summary>
    public static string AbsolutePathToAssetPath(string path) =>
        path.IndexOf("/Assets/", StringComparison.Ordinal) is >= 0 and var at ? path[at..].Replace("/Assets/", "Assets/") : "";

    public static string GetDirectoryPath(string detailPath) => detailPath[..Math.Max(0, detailPath.LastIndexOf('/'))];

    /// <summary>Writes beside the file and then replaces it, so that a failed write keeps the old one.</summary>
    /// <returns>whether it worked</returns>
    public static bool SaveBytes(string filePath, byte[] bytes)
    {
        var folder = Path.GetDirectoryName(filePath)!;
        TDebug.LogFormat("SaveBytes：{0}   {1}", filePath, folder);
        try
        {
            Directory.CreateDirectory(folder);
            File.WriteAllBytes(filePath + ".new", bytes);
            File.Move(filePath + ".new", filePath, true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            TDebug.LogError(e.Message);
            return false;
        }
    }

    /// <summary>The whole file, or none when it is missing or cannot be read. On phones those of the package lie inside it.</summary>
    public static byte[]? SyncReadStreamFile(string path)
    {
        if (PlatformUtils.EnviormentTy == EnviormentType.Android && path.StartsWith(StreamingAssetsPath, StringComparison.Ordinal))
            return JavaHelper.GetStreamAssets(path);
        try
        {
            return File.Exists(path) ? File.ReadAllBytes(path) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            TDebug.LogError(e.Message);
            return null;
        }
    }

    /// <returns>whether it is gone, also when it never was</returns>
    public static bool DeleteDirectory(string path)
    {
        try
        {
            if (Directory.Exists(path))
                Directory.Delete(path, true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            TDebug.LogError(e.Message);
            return false;
        }
    }

    /// <summary>Renames a folder. Windows refuses it for as long as a virus scanner reads one of the new files.</summary>
    public static void MoveDirectory(string from, string to)
    {
        for (var tries = 20; ; tries--)
            try
            {
                Directory.Move(from, to);
                return;
            }
            catch (IOException) when (tries > 0 && Directory.Exists(from))
            {
                Thread.Sleep(50);
            }
    }

    /// <summary>Unpacks a zip archive. It fails when the archive is damaged or names a file outside the folder.</summary>
    public static void UnGzipDirectoryFile(Stream zipData, string fileDir)
    {
        Directory.CreateDirectory(fileDir);
        using var zip = new ZipArchive(zipData, ZipArchiveMode.Read, leaveOpen: true, Encoding.UTF8);
        zip.ExtractToDirectory(fileDir, overwriteFiles: true);
    }
}

/// <summary>The same, and the folders of this version and the addresses of the content host.</summary>
public sealed class FileUtils : FileBaseUtils
{
    FileUtils() { }

    public const string GameResName = "Res.bytes";
    public const string GameDataPath = "/Game/Data";
    public const string GameDataName = "GameData";
    public const string GameLocalizaPath = "/Game/Localiza";

    static string mDLCURL = "";

    /// <summary>Where all versions and platforms meet.</summary>
    public static string PersistentDataPurePath => App.PersistentFolder;

    /// <summary>Made once the packaged settings are read.</summary>
    public static void Init()
    {
        mDLCURL =
            $"http://{AppSetting.AppHost}/{PlatformUtils.PlatformTy}/{AppSetting.Version}/{PlatformUtils.GetAppInfoChannel((int)AppSetting.ChannelGroup)}";
        TDebug.LogWarning("↓↓↓↓↓↓↓↓↓↓↓游戏环境↓↓↓↓↓↓↓↓↓");
        TDebug.LogWarningFormat("DLCUrl:{0}", mDLCURL);
        TDebug.LogWarningFormat("AppInfoURL:{0}", AppInfoURL);
        TDebug.LogWarningFormat("GameDataURL:{0}", GameDataURL);
        TDebug.LogWarningFormat("GameLocalizaURL:{0}", GameLocalizaURL);
        TDebug.LogWarningFormat("NoticeUrl:{0}", NoticeURL);
        TDebug.LogWarning("↑↑↑↑↑↑↑↑↑↑↑↑↑↑↑↑↑↑↑↑↑↑↑↑");
    }

    public static string AppInfoURL => Fresh($"{mDLCURL}/AppInfo.html");
    public static string GameDataURL => Fresh($"{mDLCURL}/Data.lib");
    public static string GameLocalizaURL => $"{mDLCURL}/Localiza.lib";
    public static string NoticeURL => Fresh($"{mDLCURL}/Notice.html");

    public static string GetResUrl(string fileName) => Fresh($"{mDLCURL}/Res/{fileName}");

    /// <summary>One platform answers from its cache unless every request has an address of its own.</summary>
    static string Fresh(string url) => PlatformUtils.PlatformTy == PlatformType.iOS ? $"{url}?{Now}" : url;

    public static string PersistentDataWritePath(string url, string filename) =>
        Path.Combine($"{PersistentDataPath}/{AppSetting.Version}{url}", filename);

    public static string PersistentDataReadPath(string url, string filename) => PersistentDataWritePath(url, filename);

    public static bool SaveBytes(string path, string fileName, byte[] bytes) => SaveBytes($"{path}/{fileName}", bytes);

    public static bool SaveBytesString(string path, string fileName, string str) =>
        SaveBytes(path, fileName, Convert.FromBase64String(str));

    public static byte[]? ReadBytes(string filePath) => SyncReadStreamFile(filePath);

    public static byte[]? ReadBytes(string path, string fileName) => ReadBytes($"{path}/{fileName}");

    public static string ReadBytesString(string path, string fileName) =>
        ReadBytes(path, fileName) is { } bytes ? Convert.ToBase64String(bytes) : "";

    /// <summary>A zip archive of one entry.</summary>
    public static byte[] GzipDirectoryFile(byte[] originData, string fileName)
    {
        using var archive = new MemoryStream();
        using (var zip = new ZipArchive(archive, ZipArchiveMode.Create, leaveOpen: true))
        {
            var entry = zip.CreateEntry(fileName, CompressionLevel.SmallestSize);
            entry.LastWriteTime = Clock.Now;
            using var data = entry.Open();
            data.Write(originData);
        }
        return archive.ToArray();
    }
}
