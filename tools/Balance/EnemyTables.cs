using System.Text.RegularExpressions;

namespace Lampway.Balance;

/// <summary>Computes the enemy tables of nightmare and hell from that of normal. Keeps their remarks, line ends, column order, and columns that normal lacks.</summary>
public static partial class EnemyTables
{
    /// <summary>Writes the tables. Returns 1 and changes none if one can't be read.</summary>
    public static int Write()
    {
        using var world = Startup.NewWorld(new BlindHost(), SettingsStore.InMemory(), seed: 0);
        var files = world.Content.Files;
        try
        {
            var changed = Changed(files);
            foreach (var (file, rows) in changed)
            {
                File.WriteAllText(files.OnDisk(file.Path)!, file.Text);
                rows.ForEach(Console.WriteLine);
            }
            if (changed is [])
                Console.WriteLine("Nothing to write: the enemies on nightmare and hell follow from those on normal.");
            return 0;
        }
        catch (ContentException mistake)
        {
            Console.Error.WriteLine($"{mistake.Message}\nNothing is written until that is mended. ./test shipped_tables names all such mistakes.");
            return 1;
        }
    }

    /// <summary>Returns the tables that don't match that of normal, with their new text, and a line about each changed row.</summary>
    public static List<(TextFile File, List<string> Rows)> Changed(ContentFiles files)
    {
        var normal = Read(FileOf("normal"));
        foreach (var row in normal)
            _ = new BaseEnemyData(row, EnemyDataType.NORMAL);   // throws if the game couldn't read it
        return [.. HarderEnemies.All.Select(harder => Follow(normal, harder, FileOf(harder.Name))).Where(it => it.Rows is not [])];

        TextFile FileOf(string name)
        {
            var path = $"design/enemies/enemy_{name}.csv";
            return new(path, files.Read(path) ?? throw new ContentException(path, 1, "there is no such file"));
        }
    }

    static (TextFile File, List<string> Rows) Follow(Table normal, HarderEnemies harder, TextFile file)
    {
        var table = Read(file);
        if (normal.Columns.Except(table.Columns).FirstOrDefault() is { } lacking)
            throw table.Mistake($"no column '{lacking}', which enemy_normal.csv has{Spelling.Hint(lacking, table.Columns)}");

        if (table.Skip(normal.Count).FirstOrDefault() is { } strange)
            throw strange.Mistake("id", "enemy_normal.csv has no such enemy");

        List<string> rows = [];
        var lines = LineEnd().Split(file.Text);   // each line is followed by its line end
        foreach (var (easy, hard) in normal.Zip(table))
        {
            ref var line = ref lines[2 * (hard.Line - 1)];
            var old = line.Split(',');
            var cells = Cells(easy, old);
            var written = table.Columns.Zip(cells).Where((it, place) => it.Second != old.ElementAtOrDefault(place)).ToList();
            if (written is [])
                continue;

            line = string.Join(',', cells);
            rows.Add($"{file.Path}({hard.Line}): {string.Join(", ", written.Select(it => $"{it.First} {it.Second}"))}");
        }

        var text = string.Concat(lines);
        var end = lines.ElementAtOrDefault(1) ?? "\n";
        foreach (var kind in normal.Skip(table.Count))
        {
            text = $"{text.TrimEnd()}{end}{string.Join(',', Cells(kind, []))}{end}";
            rows.Add($"{file.Path}: a row for enemy {kind.Text("id")}");
        }
        return (new(file.Path, text), rows);

        string[] Cells(Row easy, string[] old) =>
            [.. table.Columns.Select((column, place) => normal.Has(column) ? harder.Due(easy, column).Replace(',', '|') : old.ElementAtOrDefault(place) ?? "")];
    }

    /// <summary>Reads a table, and checks that its ids count the rows from 0: the same row must be the same kind of enemy in all tables.</summary>
    static Table Read(TextFile file)
    {
        var table = CSVReader.Read(file);
        foreach (var (place, row) in table.Index())
        {
            if (row.Int("id") != place)
                throw row.Mistake("id", $"{place} is due here");
        }
        return table;
    }

    [GeneratedRegex("(\r\n|\n|\r)")]
    private static partial Regex LineEnd();
}
