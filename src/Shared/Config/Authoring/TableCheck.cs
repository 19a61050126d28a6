/*
 * Holds the authored tables against schema.json and against each other, and sends each finding to
 * the Report method of the CsvFile it concerns, so one run can list many mistakes. Run first walks
 * the tables that the schema describes: columns, then the cells of every row, then the rows that
 * must exist. The checks across whole tables, such as constants and texts, follow. Row checks and
 * constants share CheckPointer, which asks the loaded table whether it has an id.
 */
using System.Text.RegularExpressions;

namespace Shared;

/// <summary>
/// Follows every pointer between the tables and reports what leads nowhere. It expects tables that were read without an error.
/// </summary>
public sealed partial class TableCheck(TableSources sources, TableSchema schema, Predicate<string> isPicture)
{
    public void Run()
    {
        foreach (var (name, table) in schema.Tables)
        {
            // The lookup throws if the schema names a table that was not loaded, which is why
            // loading has to succeed first.
            var source = sources.All[name];
            // Later checks read cells by column name and assert that they exist, so a table that
            // lacks a described column is left out after the report.
            if (!CheckColumns(source.File, table))
                continue;
            for (var row = 0; row < source.Rows.Count; row++)
                CheckRow(source.File, table, row);
            if (table.Needs is { } needs)
                CheckNeeds(source, needs);
        }
        CheckConstants(sources.All[nameof(GameConst)]);
        CheckTexts(sources.All[nameof(LobbyDialogue)]);
        CheckRules();
        CheckDialogues();
        CheckScripts();
    }

    /// <summary>
    /// True if every described column is in the header. With A and B described and a header of A
    /// and C, C is reported as unknown, B as absent, and the result is false. An unknown column
    /// alone does not stop the row checks.
    /// </summary>
    static bool CheckColumns(CsvFile file, TableSchema.Table table)
    {
        var described = table.Columns.Keys.ToHashSet();
        foreach (var column in file.Header)
            if (!described.Remove(column.Text))
                file.Report(column, $"schema.json does not say what '{column.Text}' means");
        foreach (var column in described)
            file.Report($"schema.json describes a column '{column}' that is not there");
        return described.Count == 0;
    }

    void CheckRow(CsvFile file, TableSchema.Table table, int row)
    {
        foreach (var (name, column) in table.Columns)
        {
            if (column is { To: null, Art: false })
                continue;
            var items = CsvFile.Items(Cell(name));
            for (var i = 0; i < items.Length; i++)
            {
                // Without At, i is compared with itself and every item passes; with At = 1 only
                // the second does. A null target means that no table is chosen for this value, and
                // it goes unchecked.
                if (column.To is { } to && i == (to.At ?? i) && Target(to, i) is { } target)
                    CheckPointer(file, items[i], target);
                if (column.Art && items[i].Text is not ("" or "0") && !isPicture(items[i].Text))
                    file.Report(items[i], $"no picture '{items[i].Text}'");
            }
        }
        // Columns of one group are read side by side, so their item counts must agree: lengths 3,
        // 3 and 2 leave two distinct numbers and give one report, at the first column.
        foreach (var lists in table.Parallel ?? [])
            if (lists.Select(name => CsvFile.Items(Cell(name)).Length).Distinct().Count() > 1)
                file.Report(Cell(lists[0]), $"{string.Join(", ", lists)} have different lengths");

        // CheckColumns has vouched only for the columns described in the schema, so names in
        // Parallel, By and When must be among them.
        CsvFile.Cell Cell(string column) => file.At(row, column)!.Value;

        string? Target(TableSchema.Pointer to, int i)
        {
            foreach (var (column, tables) in to.When ?? [])
                if (tables.TryGetValue(Cell(column).Text, out var other))
                    return other;
            if (to.By == null)
                return to.Row;
            // A single kind governs the whole list; otherwise item i goes with kind i. Where the
            // kinds run out, the default cell has no text, so the lookup uses "" and then falls
            // back to "*".
            var kinds = CsvFile.Items(Cell(to.By));
            var kind = kinds.ElementAtOrDefault(kinds.Length == 1 ? 0 : i).Text ?? "";
            return to.Rows!.GetValueOrDefault(kind) ?? to.Rows!.GetValueOrDefault("*");
        }
    }

    /// <param name="target">a table; with a 0 behind its name the value may also be 0 for none</param>
    void CheckPointer(CsvFile file, CsvFile.Cell cell, string target)
    {
        // For "Item0" the table is Item and an id of 0 passes without a lookup; for "Item" a 0
        // must be a row too.
        var table = target.TrimEnd('0');
        var id = cell.Text.ToInt();
        if ((id > 0 || table == target) && !sources.All[table].Table.Has(id))
            file.Report(cell, $"{table} has no row {id}");
    }

    static void CheckNeeds(TableSources.Source source, TableSchema.Needs needs)
    {
        foreach (var id in needs.Rows ?? [])
            if (!source.Table.Has(id))
                source.File.Report($"row {id} is missing");
        if (needs.Run is not { } column)
            return;
        var all = Enumerable.Range(0, source.File.Rows.Count);
        if (needs.Each == null)
            CheckRun(all, "");
        // Each value gets a run of its own, so a gap in one kind is not hidden by another kind
        // that has the number.
        foreach (var (by, kinds) in needs.Each ?? [])
        foreach (var kind in kinds)
            CheckRun(all.Where(row => Value(row, by) == kind), $" where {by} is {kind}");

        void CheckRun(IEnumerable<int> rows, string where)
        {
            var numbers = rows.Select(row => Value(row, column)).ToHashSet();
            // With From = 1 and the numbers 1, 2 and 4, no To ends the run at 4 and reports 3; a
            // To of "6" also reports 5 and 6. Any To that is not a number is taken as the name of
            // a constant.
            var last =
                needs.To == null ? numbers.Max()
                : int.TryParse(needs.To, out var number) ? number
                : GameConst.GetGameConst(needs.To, 0);
            for (var n = needs.From; n <= last; n++)
                if (!numbers.Contains(n))
                    source.File.Report($"{column} {n} is missing{where}");
        }

        int Value(int row, string column) => source.File.At(row, column)!.Value.Text.ToInt();
    }

    void CheckConstants(TableSources.Source constants)
    {
        var missing = schema.Constants.Keys.ToHashSet();
        for (var row = 0; row < constants.File.Rows.Count; row++)
        {
            var name = constants.File.At(row, nameof(GameConst.Name))!.Value;
            var value = constants.File.At(row, nameof(GameConst.mNum))!.Value;
            // Removing the name also catches a second row for the same constant, since it is gone
            // by then. The continue matters, as schema.Constants is indexed by this name below.
            if (!missing.Remove(name.Text))
            {
                constants.File.Report(name, $"nobody reads the constant '{name.Text}'");
                continue;
            }
            // one that does not fit would count as 0
            var bits = typeof(GameConstUtils).GetProperty(name.Text)?.PropertyType == typeof(long) ? 64 : 32;
            // A constant may be a list, and each part must parse. If the cell yields no items, the
            // cell itself is tested, so an empty one is still reported.
            foreach (var part in CsvFile.Items(value).DefaultIfEmpty(value))
                if (!(bits == 64 ? long.TryParse(part.Text, out _) : int.TryParse(part.Text, out _)))
                    constants.File.Report(part, $"'{part.Text}' is no whole number of {bits} bits");
                else if (schema.Constants[name.Text].To is { Row: { } target })
                    CheckPointer(constants.File, part, target);
        }
        foreach (var name in missing)
            constants.File.Report($"the constant '{name}' is missing");
    }

    void CheckTexts(TableSources.Source texts)
    {
        foreach (var (key, count) in schema.Texts)
        {
            // Source.Rows follows the lines of the file, so this index also serves to find the
            // cell for the report. An absent row and an empty text are treated alike.
            var row = texts.Rows.ToList().FindIndex(r => r.Name == key);
            var text = row < 0 ? "" : ((LobbyDialogue)texts.Rows[row]).Describe;
            // The places that will be filled are cut out, and any brace left over is an error.
            // With a count of 2, "{0} meets {1}" passes, while "{2}" or a lone brace does not. A
            // text may use fewer places than it is told.
            if (text == "")
                texts.File.Report($"the text '{key}' is missing");
            else if (Place.Replace(text, m => m.Groups[1].Value.ToInt() < count ? "" : m.Value).AsSpan().ContainsAny('{', '}'))
                texts.File.Report(
                    texts.File.At(row, nameof(LobbyDialogue.Describe))!.Value,
                    $"the text is told {count} things, numbered from 0"
                );
        }
    }

    /// <summary>A numbered place in a text.</summary>
    [GeneratedRegex(@"\{(\d+)\}")]
    private static partial Regex Place { get; }
}
