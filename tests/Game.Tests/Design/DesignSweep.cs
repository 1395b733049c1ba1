using System.Reflection;

namespace Lampway.Tests;

/// <summary>Loads all design tables as the game does, and then runs all <see cref="DesignRules"/>.</summary>
[FindsWrongCell("design/maps/energy_campaign", 0, "max_energy", "sixty")]
[FindsWrongCell("design/towers/barrack", 0, "regen_rate", "-4")]
[FindsWrongCell("design/towers/golem", 2, "damage_type", "")]
[FindsWrongCell("design/towers/archer", 1, "cost", "")]
[FindsWrongCell("design/heroes/daena_growth", 0, "attack_speed", "")]
[FindsWrongCell("design/enemies/enemy_hard", 7, "ranged_damage_type", "")]
[FindsMissingRow("design/enemies/enemy_hard", 5)]
[FindsWrongTable("design/languages", "id,code\n0,en", "no column 'language'")]
[FindsWrongTable("design/heroes/premium_gifts", "quantity,type\n1,Hero", "no column 'id'")]
[FindsWrongTable("design/languages", "idd,code,language\n0,en,English", "idd: nothing reads this column")]
[FindsWrongTable("design/forgotten", "id\n0", "nothing reads this table")]
public sealed class DesignSweep(World world, ContentFiles files)
{
    static readonly string[] Folders = ["design", "levels"];

    static readonly List<MayBeEmptyAttribute> MayBeEmpty =
        [.. typeof(DesignRules).Assembly.GetTypes().SelectMany(type => type.GetCustomAttributes<MayBeEmptyAttribute>(inherit: false))];

    // In these columns, -1 means none, any, or the dragon.
    static readonly string[] MayBeNegative = ["id", "victim", "map_unlock_id", "speaker_id"];

    readonly Dictionary<string, Table> _tables = [];
    readonly List<ContentException> _mistakes = [];

    /// <summary>True if a mistake has stopped loading or a check, so that there may be more mistakes.</summary>
    bool _isCutShort;

    public ContentFiles Files => files;

    public List<Table> TablesRead => [.. _tables.Values];

    /// <summary>Returns all mistakes, each as "file(line): column: what is wrong".</summary>
    public List<string> Run()
    {
        BadCells.ExcuseEverywhere();
        Sweep();

        // An unreadable cell is reported once, however often it was read. What rules say about the value that replaces it is left out.
        var unread = BadCells.Told.DistinctBy(PlaceOf).ToList();
        var places = unread.Select(PlaceOf).ToHashSet();
        List<string> all = [.. unread, .. _mistakes.Select(it => it.Message).Distinct().Where(it => !places.Contains(PlaceOf(it)))];

        // If a table lacks a column, all else about that table is left out, such as that nothing reads the misspelt one.
        var lacking = all.FindAll(it => it.Contains("(1): no column '"));
        var halves = lacking.Select(FileOf).ToHashSet();
        return [.. lacking, .. all.Where(it => !halves.Contains(FileOf(it)))];
    }

    static string FileOf(string mistake) => mistake.Split('(')[0];

    /// <summary>Returns a mistake's file, line and column.</summary>
    static string PlaceOf(string mistake) => string.Join(':', mistake.Split(':').Take(2));

    void Sweep()
    {
        CSVReader.TableRead += table => _tables.TryAdd(table.Path, table);
        Startup.Start(world).FirstScreen = null;
        var rules = typeof(DesignRules).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(DesignRules)) && !type.IsAbstract)
            .Select(type => DesignRules.For(type, this))
            .ToList();

        foreach (var loader in DataStorage.Instance.DataLoaders)
            Try(loader.LoadData);
        _mistakes.AddRange(((BlindHost)world.Host).Reports.Select(it => it.Error).OfType<ContentException>());
        if (_mistakes.Count == 0)
            Try(DataStorage.Instance.LoadData);
        foreach (var rule in rules.TakeWhile(_ => _mistakes.Count == 0))
            Try(rule.Load);

        // The rules don't run after a mistake while loading, because they would report half-loaded tables.
        if (_mistakes.Count > 0)
        {
            NameEmptyCells();
            return;
        }

        NameUnreadColumns();
        foreach (var rule in rules)
            Try(rule.Check);
        if (!_isCutShort)
        {
            NameUnreadColumns();
            NameUnreadFiles();
        }
        NameNegativeNumbers();
        NameEmptyCells();
    }

    public Table Table(string path) =>
        _tables.GetValueOrDefault(path) ?? CSVReader.Read(new TextFile(path, files.Read(path) ?? throw new ContentException(path, 1, "there is no such file")));

    public void Tell(ContentException mistake) => _mistakes.Add(mistake);

    /// <summary>Runs a step. A table that can't be read is reported and ends only this step.</summary>
    public void Try(Action step)
    {
        try
        {
            step();
        }
        catch (ContentException mistake)
        {
            Tell(mistake);
            _isCutShort = true;
        }
    }

    // Reports columns that nothing reads. A misspelt optional column would otherwise silently count as 0. Columns are only read if there are rows.
    void NameUnreadColumns()
    {
        foreach (var table in _tables.Values.Where(table => table.Count > 0))
        {
            foreach (var column in table.UnreadColumns)
                Tell(table.Mistake($"{column}: nothing reads this column"));
        }
    }

    // Reports empty cells. Most columns are optional, so an empty cell would otherwise silently count as 0 or as the first kind.
    void NameEmptyCells()
    {
        var empty = from table in _tables.Values
                    where table.Path.StartsWith("design/")
                    from column in table.Columns
                    where !MayBeEmpty.Exists(it => it.Allows(table.Path, column))
                    from row in table
                    where !row.Has(column)
                    select (row, column);
        foreach (var (row, column) in empty)
            Tell(row.Mistake(column, "the cell is empty"));
    }

    void NameNegativeNumbers()
    {
        var negative = from table in _tables.Values
                       from column in table.Columns.Except(MayBeNegative)
                       from row in table
                       where row.Text(column, or: "").StartsWith('-')
                       select row.Mistake(column, "no number here is negative");
        foreach (var mistake in negative)
            Tell(mistake);
    }

    void NameUnreadFiles()
    {
        foreach (var path in Folders.SelectMany(folder => files.List(folder, ".csv")).Except(_tables.Keys))
            Tell(new ContentException(path, 1, "nothing reads this table"));
    }
}
