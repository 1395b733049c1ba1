using System.Collections;

namespace Lampway;

/// <summary>The rows of one design table, in the order of its file.</summary>
public sealed class Table : IReadOnlyList<Row>
{
    readonly TableText _text;
    readonly List<Row> _rows;
    readonly bool[] _asked;

    internal Table(string path, TableText text)
    {
        Path = path;
        _text = text;
        _asked = new bool[text.Columns.Length];
        IsExcused = BadCells.AreExcusedIn(path);
        _rows = text.Rows.ConvertAll(ToRow);
        if (IsExcused && text.Headless.Count > 0)
        {
            var headless = text.Headless.ConvertAll(ToRow);
            foreach (var row in headless)
                BadCells.Tell(row.Mistake(Columns[0], "the cell is empty"));
            _rows = [.. _rows.Concat(headless).OrderBy(row => row.Line)];
        }

        Row ToRow((int Line, string[] Cells) row) => new(this, row.Line, row.Cells);
    }

    public string Path { get; }

    /// <summary>Its <see cref="BadCells"/> are.</summary>
    internal bool IsExcused { get; }

    public IReadOnlyList<string> Columns => _text.Columns;

    /// <summary>Those that nobody has asked for: misspelt, or standing twice.</summary>
    public IEnumerable<string> UnreadColumns => Columns.Where((_, place) => !_asked[place]);

    public int Count => _rows.Count;
    public Row this[int index] => _rows[index];

    /// <summary>For a table that describes one thing.</summary>
    public Row FirstRow => Count > 0 ? _rows[0] : throw Mistake("it has no row");

    public bool Has(string column) => PlaceOf(column) >= 0;

    /// <summary>A column from top to bottom, for a table whose rows are the levels of one thing. No cell of it may be empty.</summary>
    public List<int> Ints(string column) => _rows.ConvertAll(row => row.Int(column));

    /// <summary>A mistake of the table as a whole, told at its first line.</summary>
    public ContentException Mistake(string what) => new(Path, 1, what);

    public IEnumerator<Row> GetEnumerator() => _rows.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>-1 if there is no such column.</summary>
    internal int PlaceOf(string column)
    {
        if (!_text.Places.TryGetValue(column, out var place))
            return -1;

        _asked[place] = true;
        return place;
    }
}
