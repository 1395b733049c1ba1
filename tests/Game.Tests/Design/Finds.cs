namespace Lampway.Tests;

/// <summary>A table with a mistake, and what must be reported about it.</summary>
/// <param name="Text">The text of the whole table, with the mistake in it.</param>
/// <param name="Told">The beginning of the report that the mistake must cause.</param>
public sealed record Mistake(string Path, string Text, string Told);

/// <summary>Describes a mistake in a table that the class with this attribute must find. <see cref="DesignSweepTests"/> tries them all.</summary>
/// <param name="table">The table's path below <c>content/</c>, without extension.</param>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public abstract class FindsAttribute(string table) : Attribute
{
    protected string Path { get; } = $"{table}.csv";

    public abstract Mistake Plant(ContentFiles shipped);

    /// <param name="row">Counted from 0, as in the game.</param>
    protected (List<string> Lines, int Line) Find(ContentFiles shipped, int row)
    {
        var file = new TextFile(Path, shipped.Read(Path) ?? "");
        var table = CSVReader.Read(file);
        Assert.That(table.Count, Is.GreaterThan(row), $"{Path} has no such row to spoil");
        return ([.. file.Text.Split('\n')], table[row].Line);
    }
}

/// <summary>Replaces the text of one cell. The report must name file, line and column.</summary>
public sealed class FindsWrongCellAttribute(string table, int row, string column, string cell) : FindsAttribute(table)
{
    public override Mistake Plant(ContentFiles shipped)
    {
        var (lines, line) = Find(shipped, row);
        var columns = lines[0].Split(',').ToList();
        Assert.That(columns, Does.Contain(column), $"{Path} has no such column to spoil");
        var cells = lines[line - 1].Split(',').Concat(columns.Select(_ => "")).Take(columns.Count).ToArray();
        cells[columns.IndexOf(column)] = cell;
        lines[line - 1] = string.Join(',', cells);
        return new(Path, string.Join('\n', lines), $"{Path}({line}): {column}: ");
    }
}

/// <summary>Removes a row.</summary>
public sealed class FindsMissingRowAttribute(string table, int row) : FindsAttribute(table)
{
    public override Mistake Plant(ContentFiles shipped)
    {
        var (lines, line) = Find(shipped, row);
        lines.RemoveAt(line - 1);
        return new(Path, string.Join('\n', lines), $"{Path}(");
    }
}

/// <summary>Adds a row to a table that must not have more.</summary>
public sealed class FindsWrongNewRowAttribute(string table, string row, string told) : FindsAttribute(table)
{
    public override Mistake Plant(ContentFiles shipped)
    {
        var lines = shipped.Read(Path)!.TrimEnd().Split('\n');
        return new(Path, string.Join('\n', [.. lines, row]), $"{Path}({lines.Length + 1}): {told}");
    }
}

/// <summary>Replaces a whole table, or adds one that the game doesn't know.</summary>
public sealed class FindsWrongTableAttribute(string table, string text, string told) : FindsAttribute(table)
{
    public override Mistake Plant(ContentFiles shipped) => new(Path, text, $"{Path}(1): {told}");
}

/// <summary>Allows empty cells in some tables of <c>design</c>. All other cells must have a value.</summary>
/// <param name="tables">The beginning of the tables' paths.</param>
/// <param name="columns">The columns' names, separated by spaces, or * for all.</param>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class MayBeEmptyAttribute(string tables, string columns) : Attribute
{
    public bool Allows(string path, string column) => path.StartsWith(tables) && (columns == "*" || columns.Split(' ').Contains(column));
}
