using System.Globalization;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

/// <summary>
/// Writes what the client loads and the content host offers. Equal contents give equal bytes, and a file that would not
/// change stays as it is.
/// </summary>
sealed class Bundles(string packed)
{
    public const string Platform = "Standalone";
    public const string Res = Platform + "/Game/Res/";

    readonly HashSet<string> written = [];
    readonly SortedDictionary<string, SortedDictionary<string, string>> files = new(StringComparer.Ordinal);
    readonly SortedDictionary<string, SortedSet<string>> needs = new(StringComparer.Ordinal);

    /// <summary>Puts a source file into a bundle.</summary>
    public void Add(string bundle, string file, string? name = null) => Of(bundle)[name ?? Path.GetFileName(file)] = file;

    SortedDictionary<string, string> Of(string bundle) =>
        files.TryGetValue(bundle, out var list) ? list : files[bundle] = new(StringComparer.Ordinal);

    /// <summary>The client opens that other bundle first.</summary>
    public void Need(string bundle, string other)
    {
        if (bundle == other)
            return;
        if (!needs.TryGetValue(bundle, out var list))
            needs[bundle] = list = new(StringComparer.Ordinal);
        list.Add(other);
    }

    /// <summary>Writes all bundles, the one that tells what each needs, and the list of them all.</summary>
    /// <returns>the version of the whole</returns>
    public int Write()
    {
        var list = new StringBuilder();
        void Put(string bundle, byte[] data)
        {
            Write(Res + bundle, data);
            list.Append(
                CultureInfo.InvariantCulture,
                $"{bundle},{Convert.ToHexStringLower(MD5.HashData(data))},{(data.Length + 1023) / 1024}\n"
            );
        }
        Put("Res", Pack([new("AssetBundleManifest.json", JsonSerializer.SerializeToUtf8Bytes(needs))]));
        foreach (var (bundle, sources) in files)
            Put(bundle, Pack(sources.Select(s => KeyValuePair.Create(s.Key, File.ReadAllBytes(s.Value)))));
        Write(Res + "versionMd5.txt", Encoding.UTF8.GetBytes(list.ToString()));
        return Version(Encoding.UTF8.GetBytes(list.ToString()));
    }

    static byte[] Pack(IEnumerable<KeyValuePair<string, byte[]>> entries)
    {
        using var archive = new MemoryStream();
        using (var zip = new ZipArchive(archive, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, data) in entries)
            {
                var entry = zip.CreateEntry(
                    name,
                    Path.GetExtension(name) is ".png" or ".jpg" or ".ogg" ? CompressionLevel.NoCompression : CompressionLevel.Optimal
                );
                entry.LastWriteTime = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
                using var s = entry.Open();
                s.Write(data);
            }
        return archive.ToArray();
    }

    public void Write(string file, byte[] data)
    {
        var to = Path.Combine(packed, file);
        written.Add(Path.GetFullPath(to));
        if (File.Exists(to) && new FileInfo(to).Length == data.Length && File.ReadAllBytes(to).AsSpan().SequenceEqual(data))
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(to)!);
        File.WriteAllBytes(to, data);
    }

    /// <summary>Takes away what earlier builds wrote and this one did not.</summary>
    public void Sweep()
    {
        foreach (var old in Directory.GetFiles(packed, "*", SearchOption.AllDirectories))
            if (!written.Contains(Path.GetFullPath(old)) && Path.GetFileName(old) != "packed") // the build's mark of when it last ran
                File.Delete(old);
    }

    /// <summary>A number that changes with the contents. Channels refuse data versions up to 17.</summary>
    public static int Version(byte[] contents) => Math.Max(18, BitConverter.ToInt32(SHA256.HashData(contents)) & int.MaxValue);
}
