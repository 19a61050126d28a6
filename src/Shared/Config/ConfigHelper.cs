using System.Collections.Concurrent;

namespace Shared;

/// <summary>
/// The configuration tables. A row by its number comes from <see cref="Table{TRow}"/>. Here are all other ways to look rows up,
/// which features reach through the fetcher of a row class; those by number that stand among them are for loaded logic.
/// </summary>
public sealed partial class ConfigHelper
{
    public static ConfigHelper Instance { get; } = new();

    /// <summary>Some file has been handed over since the start.</summary>
    public static bool IsInited { get; private set; }

    /// <summary>How many files have been handed over, known or not. The log names it where a row is missing.</summary>
    public static int ConfigCount { get; private set; }

    /// <summary>Loads one table file. A name that belongs to no table changes nothing.</summary>
    public static void Init(string fileName, Wire? file)
    {
        ConfigCount++;
        IsInited = true;
        if (file == null || !files.TryGetValue(fileName, out var table))
            return;
        var count = 0;
        file.I16(ref count);
        table.Fill(count, _ => Row(table, file));
    }

    /// <summary>The bytes from which this table loads as it is now.</summary>
    public static byte[] Save(ConfigTable table)
    {
        var file = new WireWriter();
        var count = table.All.Count;
        file.I16(ref count);
        foreach (var row in table.All)
            row.Body(Row(table, file));
        return file.ToArray();
    }

    /// <summary>Map scripts have a byte before each row that means nothing.</summary>
    static Wire Row(ConfigTable table, Wire file)
    {
        var nothing = 0;
        return table.Name == nameof(MindTreeMap) ? file.U8(ref nothing) : file;
    }

    /// <summary>The misses that the log has: a window that shows a missing row asks for it again with every refresh.</summary>
    static readonly ConcurrentDictionary<string, bool> missed = new();

    /// <summary>The row with this key. A missing one is logged once; numbers of 0 or less stand for "none" and are not missed.</summary>
    internal static TRow? Find<TKey, TRow>(OrderedDictionary<TKey, TRow> rows, TKey key, string miss, string? shown = null)
        where TKey : notnull
        where TRow : class
    {
        if (rows.TryGetValue(key, out var row) || key is int and <= 0)
            return row;
        var text = $"{miss}:{shown ?? key.ToString()},{rows.Count},{ConfigCount}";
        if (missed.TryAdd(text, true))
            Log.Error(text);
        TellIfEmpty(rows.Count);
        return null;
    }

    /// <summary>Somebody has looked for a row in an empty table. Nobody listens before all are loaded.</summary>
    public static Action? FoundEmpty { get; set; }

    static void TellIfEmpty(int rows)
    {
        if (rows == 0)
            FoundEmpty?.Invoke();
    }

    static TRow? One<TRow>(int key, bool isCopy)
        where TRow : DescObject, new() => isCopy ? Table<TRow>.Copy(key) : Table<TRow>.Get(key);

    /// <summary>The rows of a table that must not be empty.</summary>
    static IEnumerable<TRow> Needed<TRow>()
        where TRow : DescObject, new()
    {
        TellIfEmpty(Table<TRow>.Rows.Count);
        return Table<TRow>.Rows.Values;
    }
}

static class RowLists
{
    public static List<TRow> Copies<TRow>(this IEnumerable<TRow> rows)
        where TRow : DescObject => [.. rows.Select(r => (TRow)r.Clone())];

    public static List<TRow>? OrNone<TRow>(this List<TRow> rows) => rows.Count > 0 ? rows : null;
}
