using System.IO.Compression;
using System.IO.Hashing;
using System.Text;

namespace Engine;

/// <summary>A packed file of layouts, pictures, sounds and texts. What it gave out goes on working after it is closed.</summary>
public sealed class Bundle : IDisposable
{
    readonly ZipArchive zip;
    readonly Dictionary<string, ZipArchiveEntry> entries = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<(Type, string), object> loaded = []; // by the name in small letters

    Bundle(string name, ZipArchive zip)
    {
        Name = name;
        this.zip = zip;
        try
        {
            foreach (var e in zip.Entries)
                entries.TryAdd(e.FullName, e);
        }
        catch
        {
            zip.Dispose(); // or a newer file could not take its place
            throw;
        }
    }

    public string Name { get; }

    /// <summary>Names of its assets, without their endings.</summary>
    public IEnumerable<string> Assets => entries.Keys.Select(Bare);

    /// <summary>Every file in it can be read.</summary>
    public bool IsWhole => entries.Keys.All(file => Read(file) != null);

    /// <summary>None when the file is missing or damaged; the latter is logged.</summary>
    public static Bundle? Open(string file, string name)
    {
        if (!File.Exists(file))
            return null;
        try
        {
            return new(name, ZipFile.OpenRead(file));
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Error($"the bundle '{name}' cannot be opened: {e.Message}");
            return null;
        }
    }

    static string Bare(string file) => file.Split('.')[0];

    static readonly Dictionary<Type, string[]> endings = new()
    {
        [typeof(Template)] = [".ui.xml"],
        [typeof(Picture)] = [".png", ".jpg"],
        [typeof(Sound)] = [".ogg"],
        [typeof(string)] = [".txt", ".json", ".html"],
    };

    /// <summary>A Template, Picture, Sound or string of that name, whatever its case; none when it is missing or of another kind.</summary>
    public T? Load<T>(string asset)
        where T : class
    {
        asset = asset.ToLowerInvariant();
        if (loaded.TryGetValue((typeof(T), asset), out var known))
            return (T)known;
        foreach (var ending in endings.GetValueOrDefault(typeof(T), []))
        {
            if (!entries.ContainsKey(asset + ending) || Read(asset + ending) is not { } data)
                continue;
            try
            {
                var made = Made(typeof(T), Bare(entries[asset + ending].Name), data);
                loaded[(typeof(T), asset)] = made;
                return (T)made;
            }
            catch (Exception e) when (e is System.Xml.XmlException or ArgumentException or InvalidDataException)
            {
                Log.Error($"'{asset}' in the bundle '{Name}' is damaged: {e.Message}");
            }
        }
        return null;
    }

    static object Made(Type kind, string name, byte[] data)
    {
        if (kind == typeof(Template))
            return new Template(name, LayoutReader.Parse(new MemoryStream(data)));
        if (kind == typeof(Picture))
            return new Picture(name);
        if (kind == typeof(Sound))
            return new Sound(name, data);
        var startsWithMark = data is [0xef, 0xbb, 0xbf, ..];
        return Encoding.UTF8.GetString(startsWithMark ? data.AsSpan(3) : data);
    }

    /// <summary>A file's bytes, from any thread.</summary>
    public byte[]? Read(string file)
    {
        lock (zip) // a zip reads for one caller at a time
        {
            if (!entries.TryGetValue(file, out var e))
                return null;
            try
            {
                using var s = e.Open();
                var data = new byte[e.Length];
                s.ReadExactly(data);
                if (Crc32.HashToUInt32(data) != e.Crc32)
                    throw new InvalidDataException("its checksum differs"); // the archive itself does not look
                return data;
            }
            catch (Exception x) when (x is IOException or InvalidDataException or ObjectDisposedException)
            {
                Log.Error($"'{file}' in the bundle '{Name}' is damaged: {x.Message}");
                return null;
            }
        }
    }

    public void Unload(string asset)
    {
        foreach (var key in loaded.Keys.Where(k => k.Item2 == asset.ToLowerInvariant()).ToList())
            loaded.Remove(key);
    }

    public void Dispose()
    {
        lock (zip)
            zip.Dispose();
        loaded.Clear();
    }
}

/// <summary>A picture that exists; images take it by its name.</summary>
public sealed record Picture(string Name);
