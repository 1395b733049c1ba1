namespace Lampway.Tests;

/// <summary>For showing that the sweep finds a mistake.</summary>
public abstract class SweepTest : GameTest
{
    /// <summary>Writes one cell of a shipped table anew, and expects the sweep to name its file, line and column.</summary>
    /// <param name="row">Counted from 0, as the game does.</param>
    protected void ExpectNamed(string table, int row, string column, string cell)
    {
        var (path, lines, line) = Find(table, row);
        var columns = lines[0].Split(',').ToList();
        var cells = lines[line - 1].Split(',').Concat(columns.Select(_ => "")).Take(columns.Count).ToArray();
        cells[columns.IndexOf(column)] = cell;
        lines[line - 1] = string.Join(',', cells);

        Assert.That(SweepWith(path, lines), Has.Some.StartsWith($"{path}({line}): {column}: "));
    }

    /// <summary>Likewise for a row that is taken out.</summary>
    protected void ExpectMissed(string table, int row)
    {
        var (path, lines, line) = Find(table, row);
        lines.RemoveAt(line - 1);

        Assert.That(SweepWith(path, lines), Has.Some.StartsWith($"{path}("));
    }

    protected List<string> SweepWith(string path, IEnumerable<string> lines)
    {
        var files = Files.With((path, string.Join('\n', lines)));
        Restart(files);
        var mistakes = new DesignSweep(World, files).Run();
        Host.Reports.Clear();
        return mistakes;
    }

    (string Path, List<string> Lines, int Line) Find(string table, int row)
    {
        var file = World.Content.Load<TextFile>($"{table}.csv")!;
        return (file.Path, [.. file.Text.Split('\n')], CSVReader.Read(file)[row].Line);
    }
}
