using System.IO.Compression;

namespace Shared;

/// <summary>The authored tables, loaded in place of the client's own. The builder checks and packs them.</summary>
public sealed class TableSources
{
    public const string ArchiveName = "Data.lib";

    /// <summary>A table's file, and its rows line by line.</summary>
    public sealed record Source(ConfigTable Table, CsvFile File, IReadOnlyList<DescObject> Rows);

    public IReadOnlyDictionary<string, Source> All { get; }

    /// <param name="error">takes lines that the build shows as its own errors</param>
    public TableSources(string folder, Action<string> error) =>
        All = ConfigHelper.Tables.Select(table => Load(table, folder, error)).OfType<Source>().ToDictionary(s => s.Table.Name);

    static Source? Load(ConfigTable table, string folder, Action<string> error)
    {
        var path = Path.Combine(folder, table.Name + ".csv");
        if (!File.Exists(path))
        {
            error($"{Path.GetFullPath(path)}(1,1): error: the table is missing");
            return null;
        }

        var file = new CsvFile(path, error);
        var pass = new CsvPass(file);
        IReadOnlyList<DescObject> rows = [];
        try
        {
            rows = table.Fill(file.Rows.Count, pass.Next);
        }
        catch (WireException e)
        {
            pass.Report(e.Message);
        }
        pass.ReportUnused();

        // an empty table makes every client fetch the tables again at its next start
        if (rows.Count is 0 or > short.MaxValue)
            file.Report($"{rows.Count} rows, but a table has 1 to {short.MaxValue}");
        var kept = table.All.ToHashSet();
        for (var i = 0; i < rows.Count; i++)
            if (!kept.Contains(rows[i]))
                file.Report(file.Rows[i][0], "a row above has the same key");
        return new(table, file, rows);
    }

    /// <summary>The archive that clients fetch: a file for each table as it is loaded now. Equal tables give equal bytes.</summary>
    public static byte[] Pack()
    {
        using var archive = new MemoryStream();
        using (var zip = new ZipArchive(archive, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var table in ConfigHelper.Tables)
            {
                var entry = zip.CreateEntry(table.FileName, CompressionLevel.SmallestSize);
                entry.LastWriteTime = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
                using var data = entry.Open();
                data.Write(NetUtils.EncryptBytes(ConfigHelper.Save(table)));
            }
        return archive.ToArray();
    }
}
