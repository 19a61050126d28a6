namespace Client;

/// <summary>A bundle as two version lists know it.</summary>
public sealed class CompareItem
{
    public string ItemName = "";

    /// <summary>The MD5 of what the client has, empty for nothing.</summary>
    public string OldValue = "";

    /// <summary>The MD5 of the newest.</summary>
    public string NewValue = "";

    /// <summary>Kilobytes.</summary>
    public int FileSize;

    /// <summary>The newest is here.</summary>
    public bool IsUpdateOver;
    public bool NeedUpdate => OldValue != NewValue;
}

/// <summary>Version lists: a line "name,MD5,kilobytes" for each bundle.</summary>
public static class MD5Compare
{
    static IEnumerable<string[]> Lines(string? list) =>
        from line in (list ?? "").Split('\n')
        let fields = line.TrimEnd('\r').Split(',')
        where fields.Length >= 2
        select fields;

    /// <summary>The MD5 of each bundle.</summary>
    public static Dictionary<string, string> ParseVersionFile(string? list)
    {
        var versions = new Dictionary<string, string>();
        foreach (var fields in Lines(list))
            versions.TryAdd(fields[0].Replace('\\', '/'), fields[1]);
        return versions;
    }

    /// <summary>An item for each bundle of the new list.</summary>
    public static List<CompareItem> CompareVersion(string? oldList, string? newList)
    {
        var old = ParseVersionFile(oldList);
        return
        [
            .. from fields in Lines(newList)
            let name = fields[0].Replace('\\', '/')
            select new CompareItem
            {
                ItemName = name,
                OldValue = old.GetValueOrDefault(name, ""),
                NewValue = fields[1],
                FileSize = fields.ElementAtOrDefault(2).ToInt(),
            },
        ];
    }

    /// <summary>The list of what the client has now.</summary>
    public static string GetNewMd5Str(IEnumerable<CompareItem> items) =>
        string.Concat(items.Select(item => $"{item.ItemName},{(item.IsUpdateOver ? item.NewValue : item.OldValue)},{item.FileSize}\n"));
}
