using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace LocalServer;

/// <summary>
/// Everything that a restart must not lose, in one file. It is always whole: a new one is written before it takes the
/// place of the old, which is kept beside it.
/// </summary>
sealed class Store : IDisposable
{
    string path = "";
    FileStream? hold;

    public Kept World = new();
    public Dictionary<int, Player> Players = [];

    /// <exception cref="IOException">another server has it</exception>
    public static Store Open(string path, Server server)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var hold = Hold(path + ".lock");
        var store = Read(path);
        store.path = path;
        store.hold = hold;
        // computed neighbours of earlier versions, who had no account
        foreach (var (uid, player) in store.Players)
            if (player.Account == 0)
                store.Players.Remove(uid);
            else
                player.Server = server;
        return store;
    }

    static FileStream Hold(string path)
    {
        for (var tries = 20; ; tries--)
            try
            {
                return new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (tries > 0)
            {
                // the game that was closed just now is still saving
                Thread.Sleep(100);
            }
    }

    /// <summary>The newest file, or the one before when that is damaged or lost.</summary>
    static Store Read(string path)
    {
        foreach (var file in (string[])[path, path + ".last"])
        {
            if (!File.Exists(file))
                continue;
            try
            {
                var store = JsonSerializer.Deserialize<Store>(File.ReadAllBytes(file), Kept.Options)!;
                _ = (store.World.Of<Entrance.World>(), store.World.Of<Accounts.Registry>()); // without these it is worth nothing
                return store;
            }
            catch (Exception e) when (e is not (IOException or UnauthorizedAccessException)) // whatever is wrong with what it says
            {
                Log.Warn($"{file} cannot be read and is set aside: {e.Message}");
                File.Move(file, file + ".old", overwrite: true);
            }
        }
        return new();
    }

    public void Dispose() => hold?.Dispose();

    public byte[] Bytes() => JsonSerializer.SerializeToUtf8Bytes(this, Kept.Options);

    public void Write(byte[] bytes)
    {
        try
        {
            WriteNew(bytes);
        }
        catch (IOException) when (File.Exists(path + ".last"))
        {
            File.Delete(path + ".last"); // on a full disk it makes room
            WriteNew(bytes);
        }
        if (File.Exists(path))
            File.Replace(path + ".new", path, path + ".last");
        else
            File.Move(path + ".new", path);
    }

    void WriteNew(byte[] bytes)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite; // it holds digests of passwords
        using var file = new FileStream(path + ".new", options);
        file.Write(bytes);
        file.Flush(flushToDisk: true);
    }
}

/// <summary>The name that a kept class bears in players' files. It stays when the class moves or is renamed.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class KeptAsAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>One object of each class that features keep. What no feature has asked for since the start stays as it was read.</summary>
[JsonConverter(typeof(Converter))]
public sealed class Kept
{
    readonly Dictionary<string, JsonNode?> read = [];
    readonly Dictionary<Type, object> used = [];

    /// <summary>The one object of this class; a new one the first time.</summary>
    public T Of<T>()
        where T : class, new()
    {
        if (used.TryGetValue(typeof(T), out var known))
            return (T)known;
        var kept = read.Remove(Name(typeof(T)), out var node) ? node.Deserialize<T>(Options) ?? new() : new T();
        used[typeof(T)] = kept;
        return kept;
    }

    static readonly ConcurrentDictionary<Type, string> names = [];

    static string Name(Type type) =>
        names.GetOrAdd(type, static type =>
            type.GetCustomAttribute<KeptAsAttribute>()?.Name
            ?? (
                type.Assembly != typeof(Kept).Assembly
                    ? type.Name
                    : throw new InvalidOperationException($"{type} is to be kept: it needs [KeptAs]")
            )
        );

    internal static readonly JsonSerializerOptions Options = new() { IncludeFields = true, IgnoreReadOnlyProperties = true };

    internal sealed class Converter : JsonConverter<Kept>
    {
        public override Kept Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var kept = new Kept();
            foreach (var (name, node) in JsonNode.Parse(ref reader)!.AsObject().ToList())
                kept.read[name] = node?.DeepClone();
            return kept;
        }

        public override void Write(Utf8JsonWriter writer, Kept kept, JsonSerializerOptions options)
        {
            writer.WriteStartObject();
            foreach (var (name, node) in kept.read)
            {
                writer.WritePropertyName(name);
                JsonSerializer.Serialize(writer, node, Options);
            }
            foreach (var (type, value) in kept.used)
            {
                writer.WritePropertyName(Name(type));
                JsonSerializer.Serialize(writer, value, type, Options);
            }
            writer.WriteEndObject();
        }
    }
}
