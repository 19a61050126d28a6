using System.Text.Json;

namespace Shared;

/// <summary>What must hold between the tables, as their authors have written it down beside them.</summary>
public sealed record TableSchema(
    Dictionary<string, TableSchema.Table> Tables,
    Dictionary<string, TableSchema.Column> Constants,
    Dictionary<string, int> Texts
)
{
    public sealed record Table(Needs? Needs, string[][]? Parallel, Dictionary<string, Column> Columns);

    public sealed record Column(Pointer? To, bool Art);

    /// <summary>The table whose row a value names. Another column may decide which table that is.</summary>
    /// <param name="Row">the table, if it is always the same</param>
    /// <param name="At">only this item of a list is a pointer, counted from 0</param>
    /// <param name="By">the column that decides: its value, or its item at the same place in a list, chooses among Rows</param>
    /// <param name="Rows">the table for each such value; "*" stands for all others</param>
    /// <param name="When">goes first: where that column has that value, the table is this one</param>
    public sealed record Pointer(
        string? Row,
        int? At,
        string? By,
        Dictionary<string, string>? Rows,
        Dictionary<string, Dictionary<string, string>>? When
    );

    /// <summary>
    /// Rows that must exist, or a column that must run without a gap: up to a number, a constant or just its highest value.
    /// </summary>
    public sealed record Needs(int[]? Rows, string? Run, int From, string? To, Dictionary<string, int[]>? Each);

    public static TableSchema Read(string folder) =>
        JsonSerializer.Deserialize<TableSchema>(File.ReadAllText(Path.Combine(folder, "schema.json")), JsonSerializerOptions.Web)!;
}
