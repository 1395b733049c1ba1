namespace Lampway;

/// <summary>The cells of a design table as they are written. All worlds share them, and each makes its own <see cref="Table"/> from them.</summary>
sealed class TableText
{
    public TableText(string text)
    {
        var lines = text.Split(["\r\n", "\n", "\r"], StringSplitOptions.None);
        Columns = lines[0].Split(',');
        for (var place = 0; place < Columns.Length; place++)
            Places[Columns[place]] = place;

        // Most cells are small numbers or the like, which one string says for all.
        var words = new Dictionary<string, string>();
        for (var i = 1; i < lines.Length; i++)
        {
            var cells = lines[i].Split(',');
            if (cells[0] != "")
                Rows.Add(RowOf(i, cells));
            else if (cells.Length == Columns.Length && LooksFilled(cells) && !lines[i].Contains(' '))
                Headless.Add(RowOf(i, cells));
        }

        (int, string[]) RowOf(int line, string[] cells) => (line + 1, Array.ConvertAll(cells, cell => Known(cell.Trim('"').Replace('|', ',').Trim())));

        // A remark is one cell of words.
        static bool LooksFilled(string[] cells) => cells.Where(cell => cell != "").ToList() is { Count: > 1 } or [[>= '0' and <= '9', ..]];

        string Known(string word) => words.TryAdd(word, word) ? word : words[word];
    }

    public string[] Columns { get; }

    /// <summary>Of two columns with the same name, the last one's.</summary>
    public Dictionary<string, int> Places { get; } = [];

    /// <summary>With their lines in the file, counted from 1.</summary>
    public List<(int Line, string[] Cells)> Rows { get; } = [];

    /// <summary>Lines that begin as a remark does, but are filled as a row is. Only a table that is excused has them among its rows.</summary>
    public List<(int Line, string[] Cells)> Headless { get; } = [];
}
