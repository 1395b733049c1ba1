namespace Lampway;

/// <summary>
/// Reads the design tables. The first line names the columns; every comma parts two cells, so a comma inside a cell is written as
/// <c>|</c>. A line whose first cell is empty is a gap or a remark.
/// </summary>
public static class CSVReader
{
    /// <summary>One record for each row, in the order of the file.</summary>
    public static List<T> ReadAndParseData<T>(TextFile table, Func<Row, T> parse) => [.. Read(table).Select(parse)];

    public static List<Row> Read(TextFile table)
    {
        var lines = table.Text.Split(["\r\n", "\n", "\r"], StringSplitOptions.None);
        Dictionary<string, int> columns = [];
        foreach (var (index, name) in lines[0].Split(',').Index())
            columns[name] = index;

        List<Row> rows = [];
        for (var i = 1; i < lines.Length; i++)
        {
            var cells = lines[i].Split(',');
            if (cells[0] != "")
                rows.Add(new Row(table.Path, i + 1, columns, Array.ConvertAll(cells, cell => cell.Trim('"').Replace('|', ',').Trim())));
        }
        return rows;
    }
}
