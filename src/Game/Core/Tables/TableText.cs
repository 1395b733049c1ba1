namespace Lampway;

/// <summary>The cells of a table as texts. Running games can share them: each makes its own <see cref="Table"/> from them.</summary>
sealed class TableText
{
    public TableText(string text)
    {
        var lines = text.Split(["\r\n", "\n", "\r"], StringSplitOptions.None);
        Columns = lines[0].Split(',');
        for (var place = 0; place < Columns.Length; place++)
            Places[Columns[place]] = place;

        // Equal cells share one string, because most are small numbers or the like.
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

        // A remark of several words contains spaces. Any other remark is a single word, in a single cell.
        static bool LooksFilled(string[] cells) => cells.Where(cell => cell != "").ToList() is { Count: > 1 } or [[>= '0' and <= '9', ..]];

        string Known(string word) => words.TryAdd(word, word) ? word : words[word];
    }

    public string[] Columns { get; }

    /// <summary>The index of each column, by name. If two columns have the same name, that of the last one.</summary>
    public Dictionary<string, int> Places { get; } = [];

    /// <summary>The rows, each with its line in the file, counted from 1.</summary>
    public List<(int Line, string[] Cells)> Rows { get; } = [];

    /// <summary>Lines with an empty first cell that are otherwise filled like rows. They count as rows if wrong cells are replaced.</summary>
    public List<(int Line, string[] Cells)> Headless { get; } = [];
}
