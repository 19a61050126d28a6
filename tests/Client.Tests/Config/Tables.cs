using System.Runtime.CompilerServices;

namespace Client.Tests;

/// <summary>The game's own tables, for tests that look something up.</summary>
static class Tables
{
    /// <summary>A herb of the first land, for tests that need just anything for the bag.</summary>
    public const int Herb = 1203021011;

    static readonly Lazy<TableSources> loaded = new(() => Read(Folder));

    public static void Load() => _ = loaded.Value;

    /// <summary>For a test that has loaded others.</summary>
    public static TableSources Reload() => Read(Folder);

    /// <summary>For classes whose tests write rows of their own: <c>IClassFixture&lt;Tables.Restored&gt;</c>.</summary>
    public sealed class Restored : IDisposable
    {
        public void Dispose() => Reload();
    }

    public static TableSources Read(string folder)
    {
        var errors = new List<string>();
        var sources = new TableSources(folder, errors.Add);
        Assert.Empty(errors);
        return sources;
    }

    public static string Folder => Path.Combine(Root, "content/tables");
    public static string Root => Path.GetFullPath(Path.Combine(Here(), "../../.."));

    static string Here([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
