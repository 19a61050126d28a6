using System.Text.RegularExpressions;

namespace Shared;

/// <summary>
/// A table as it is written: a line of column names, then a line for each
/// row. Every cell knows its place, for whoever finds an error in it.
/// </summary>
public sealed partial class CsvFile
{
    public readonly record struct Cell(string Text, int Line, int Column);

    readonly string path;
    readonly Action<string> error;
    readonly Dictionary<string, int> columns = [];

    public Cell[] Header { get; }
    public List<Cell[]> Rows { get; } = [];

    /// <param name="error">takes lines that the build shows as its own errors</param>
    public CsvFile(string path, Action<string> error)
    {
        this.path = Path.GetFullPath(path);
        this.error = error;
        var lines = File.ReadAllLines(path);
        Header = lines.Length > 0 ? Cut(lines[0], 1) : [];
        foreach (var (column, name) in Header.Index())
            if (!columns.TryAdd(name.Text, column))
                Report(name, $"there are two columns '{name.Text}'");
        for (var i = 1; i < lines.Length; i++)
        {
            var cells = Cut(lines[i], i + 1);
            if (cells.Length == Header.Length)
                Rows.Add(cells);
            else
                Report(new("", i + 1, 1), $"{cells.Length} cells instead of {Header.Length}");
        }
    }

    /// <summary>An error of the file as a whole.</summary>
    public void Report(string text) => Report(new("", 1, 1), text);

    public void Report(Cell at, string text) => error($"{path}({at.Line},{at.Column}): error: {text}");

    /// <summary>The cell of this column, or none when the table has no such column.</summary>
    public Cell? At(int row, string column) => columns.TryGetValue(column, out var i) ? Rows[row][i] : null;

    /// <summary>The items of a list, each with its own place.</summary>
    public static Cell[] Items(Cell list) =>
        list.Text == "" ? [] : [.. Item.Matches(list.Text).Select(m => new Cell(m.Value, list.Line, list.Column + m.Index))];

    [GeneratedRegex("""\G(?:"(?<text>(?:[^"]|"")*)"|(?<text>[^,"]*))(?:,|$)""")]
    private static partial Regex CellText { get; }

    [GeneratedRegex(@"(?<=^|\|)[^|]*")]
    private static partial Regex Item { get; }

    /// <summary>Line breaks within a text are written as \n, so a row is always one line.</summary>
    static Cell[] Cut(string line, int number)
    {
        var cells = new List<Cell>();
        for (var m = CellText.Match(line); m.Success; m = m.NextMatch())
        {
            cells.Add(new(m.Groups["text"].Value.Replace("\"\"", "\""), number, m.Groups["text"].Index + 1));
            if (!m.Value.EndsWith(','))
                break;
        }
        return [.. cells];
    }
}
