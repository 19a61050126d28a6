namespace Shared;

/// <summary>A configuration table. It bears the name of its row class, and its file the digest of that name.</summary>
public abstract class ConfigTable(Type row)
{
    public string Name => row.Name;
    public string FileName { get; } = TUtils.MDEncode(row.Name);

    /// <summary>The rows that count, in the order of the file.</summary>
    public abstract IReadOnlyCollection<DescObject> All { get; }
    public abstract bool Has(int key);

    /// <summary>Puts new rows in place of the old ones. Each is read from the pass that <paramref name="next"/> gives for it.</summary>
    /// <returns>all rows read, also those whose key was taken</returns>
    public abstract IReadOnlyList<DescObject> Fill(int count, Func<int, Wire> next);
}

/// <param name="loaded">logged with the number of rows</param>
/// <param name="miss">logged with a key that no row has</param>
public sealed class ConfigTable<TKey, TRow>(string loaded, string miss, Func<TRow, TKey> keyOf, Action<List<TRow>>? filled = null)
    : ConfigTable(typeof(TRow))
    where TKey : notnull
    where TRow : DescObject, new()
{
    /// <summary>Of rows with the same key the first counts.</summary>
    public OrderedDictionary<TKey, TRow> Rows { get; private set; } = [];
    public override IReadOnlyCollection<DescObject> All => Rows.Values;

    public override bool Has(int key) => Rows is OrderedDictionary<int, TRow> rows && rows.ContainsKey(key);

    public override IReadOnlyList<DescObject> Fill(int count, Func<int, Wire> next)
    {
        Remark.Warning?.Invoke(string.Format(loaded, count));
        var read = new List<TRow>();
        var rows = new OrderedDictionary<TKey, TRow>();
        for (var i = 0; i < count; i++)
        {
            var row = new TRow();
            row.Body(next(i));
            read.Add(row);
            rows.TryAdd(keyOf(row), row);
        }
        Rows = rows; // at once: a server in this process may be reading the old ones
        filled?.Invoke(read);
        return read;
    }

    /// <param name="shown">what the log names instead of the key when no row has it</param>
    public TRow? Get(TKey key, string? shown = null) => ConfigHelper.Find(Rows, key, miss, shown);
}

/// <summary>The rows of one table by their number, for whoever knows only the row class.</summary>
public static class Table<TRow>
    where TRow : DescObject, new()
{
    static readonly ConfigTable<int, TRow> table = ConfigHelper.Tables.OfType<ConfigTable<int, TRow>>().Single();

    public static OrderedDictionary<int, TRow> Rows => table.Rows;

    /// <summary>The row that all share, or none.</summary>
    public static TRow? Get(int key) => table.Get(key);

    public static TRow? Get(int key, string shown) => table.Get(key, shown);

    /// <summary>A row of the caller's own; its lists are shared with the table.</summary>
    public static TRow? Copy(int key) => (TRow?)table.Get(key)?.Clone();

    public static TRow? Copy(int key, string shown) => (TRow?)table.Get(key, shown)?.Clone();
}
