/*
 * Lets a row read itself from a CSV file as it would from any other Wire. Next picks the row, then
 * each field takes its cell by column name; within a list, Count cuts one cell into items that the
 * following reads use up until ListDone. ReportUnused makes sense only after a row has been read.
 */
namespace Shared;

/// <summary>Fills a row from the columns that bear the names of its fields. What does not fit is reported and left at 0.</summary>
public sealed class CsvPass(CsvFile file) : Wire
{
    readonly HashSet<string> asked = [];
    int row;
    /// <summary>
    /// Set only while a list is read; reads then go by position and ignore the name.
    /// </summary>
    CsvFile.Cell[]? items;
    int item;

    /// <summary>Goes on with this row.</summary>
    public CsvPass Next(int number)
    {
        row = number;
        return this;
    }

    public void Report(string text) => file.Report(file.Rows[row][0], text);

    /// <summary>Names the columns that no field has asked for.</summary>
    public void ReportUnused()
    {
        foreach (var name in file.Header.Where(h => !asked.Contains(h.Text)))
            file.Report(name, $"no field takes the column '{name.Text}'");
    }

    public override bool Reading => true;
    public override bool More => true;

    CsvFile.Cell Take(string name)
    {
        if (items != null)
            return items[item++];
        var cell = file.At(row, name);
        // Add must run first, as ReportUnused needs the names of existing columns too. It also
        // lets a missing column be reported once instead of for each row.
        if (asked.Add(name) && cell == null)
            file.Report($"the column '{name}' is missing");
        return cell ?? new("0", 1, 1);
    }

    protected override long Number(long v, int bytes, bool signed, string name)
    {
        var cell = Take(name);
        // One unsigned byte gives 0 to 255, two signed bytes -32768 to 32767.
        var (min, max) = signed ? (-1L << (bytes * 8 - 1), ~(-1L << (bytes * 8 - 1))) : (0, (1L << (bytes * 8)) - 1);
        if (long.TryParse(cell.Text, out v) && v >= min && v <= max)
            return v;
        file.Report(cell, $"'{cell.Text}' is no whole number from {min} to {max}");
        return 0;
    }

    protected override double Real(double v, int bytes, string name)
    {
        var cell = Take(name);
        // A failed parse sets v to 0, which is then returned.
        if (!double.TryParse(cell.Text, out v))
            file.Report(cell, $"'{cell.Text}' is no number");
        return v;
    }

    protected override string Words(string v, string name) => Take(name).Text.Replace("\\n", "\n").Replace("\\t", "\t");

    protected override byte[] Raw(byte[] v, int length, string name) => throw new NotSupportedException("a table has no bare bytes");

    protected override int Count(int count, int bytes, string name)
    {
        var cell = Take(name);
        // "1|2|3" gives three items, an empty cell none.
        items = CsvFile.Items(cell);
        item = 0;
        if (items.Length > 255)
            file.Report(cell, $"{items.Length} items, but a list has at most 255");
        return items.Length;
    }

    /// <summary>
    /// Without this the next field would take a list item instead of its own column.
    /// </summary>
    protected override void ListDone() => items = null;
}
