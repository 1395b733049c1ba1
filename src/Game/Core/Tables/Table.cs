using System.Collections;

namespace Lampway;

/// <summary>The rows of one table, in the order of its file.</summary>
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

    /// <summary>True if wrong cells of this table are replaced, see <see cref="BadCells"/>.</summary>
    internal bool IsExcused { get; }

    public IReadOnlyList<string> Columns => _text.Columns;

    /// <summary>Columns that nothing has asked for yet, for example because their names are misspelt.</summary>
    public IEnumerable<string> UnreadColumns => Columns.Where((_, place) => !_asked[place]);

    public int Count => _rows.Count;
    public Row this[int index] => _rows[index];

    /// <summary>
    /// The first row: the only one if the table describes a single thing; in a level's table, the one that also has the values for the whole level.
    /// Throws a <see cref="ContentException"/> if there is no row.
    /// </summary>
    public Row FirstRow => Count > 0 ? _rows[0] : throw Mistake("it has no row");

    public bool Has(string column) => PlaceOf(column) >= 0;

    /// <summary>All values of a column, for a table whose rows are the levels of one thing. No cell may be empty.</summary>
    public List<int> Ints(string column) => _rows.ConvertAll(row => row.Int(column));

    /// <summary>Makes an error about the whole table, with line 1 as its place in the file.</summary>
    public ContentException Mistake(string what) => new(Path, 1, what);

    public IEnumerator<Row> GetEnumerator() => _rows.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>The column's index; -1 if there is none.</summary>
    internal int PlaceOf(string column)
    {
        if (!_text.Places.TryGetValue(column, out var place))
            return -1;

        _asked[place] = true;
        return place;
    }
}
