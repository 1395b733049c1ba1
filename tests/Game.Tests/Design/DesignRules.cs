using System.Text.RegularExpressions;

namespace Lampway.Tests;

/// <summary>Checks the tables of one feature for mistakes that reading them doesn't find: ranges, lengths, and references to other tables.</summary>
public abstract partial class DesignRules
{
    DesignSweep _sweep = null!;

    protected static BaseData Data => BaseData.Instance;
    protected static LockScene Build => LockScene.Instance;

    public static DesignRules For(Type kind, DesignSweep sweep)
    {
        var rules = (DesignRules)Activator.CreateInstance(kind)!;
        rules._sweep = sweep;
        return rules;
    }

    /// <summary>Makes the game read tables that it otherwise reads only when they are needed.</summary>
    public virtual void Load() { }

    public abstract void Check();

    /// <param name="name">The table's path below <c>content/</c>, without extension.</param>
    protected Table Table(string name) => _sweep.Table($"{name}.csv");

    /// <summary>All tables that the game or a rule has read so far, of every feature.</summary>
    protected List<Table> TablesRead => _sweep.TablesRead;

    /// <summary>Runs a check on its own: if it meets a cell that can't be read, the checks after it still run.</summary>
    protected void Apart(Action check) => _sweep.Try(check);

    /// <summary>False if a cell couldn't be read. Rules should skip it, because a default value has replaced it.</summary>
    protected static bool CanBeRead(Row row, string column) => !BadCells.Told.Any(it => it.StartsWith(row.Mistake(column, "").Message));

    protected void Need(bool holds, Row row, string column, string otherwise)
    {
        if (!holds)
            _sweep.Tell(row.Mistake(column, otherwise));
    }

    protected void Need(bool holds, Table table, string otherwise)
    {
        if (!holds)
            _sweep.Tell(table.Mistake(otherwise));
    }

    /// <summary>Checks every number in a cell. An empty cell counts as 0.</summary>
    protected void Range(Row row, string column, float least, float most = float.MaxValue)
    {
        var limits = most == float.MaxValue ? $"at least {least}" : $"from {least} to {most}";
        foreach (var value in row.Floats(column).DefaultIfEmpty())
            Need(value >= least && value <= most, row, column, $"{value} should be {limits}");
    }

    protected void Range(Table table, string column, float least, float most = float.MaxValue)
    {
        foreach (var row in table)
            Range(row, column, least, most);
    }

    /// <summary>Checks that a table has these columns, separated by spaces. Without the check, a missing one would count as 0.</summary>
    protected void Columns(Table table, string columns)
    {
        foreach (var column in columns.Split(' '))
            Need(table.Has(column), table, $"no column '{column}'");
    }

    /// <summary>Checks how many entries the list in a cell has.</summary>
    protected void Length(Row row, string column, int entries) =>
        Need(row.Floats(column).Count == entries, row, column, $"it has {row.Floats(column).Count} entries, not {entries}");

    protected void RowCount(Table table, int rows) => Need(table.Count == rows, table, $"it has {table.Count} rows, not {rows}");

    /// <summary>Checks that a column numbers the rows, because the game finds them by their position.</summary>
    protected void Numbered(IEnumerable<Row> rows, string column, int first = 0)
    {
        foreach (var (index, row) in rows.Index())
            Need(row.Int(column) == first + index, row, column, $"{first + index} is due here");
    }

    /// <summary>Splits a table into its groups. Checks that they are numbered from 0, in order and without gaps.</summary>
    protected List<List<Row>> Groups(Table table, string column = CSVReader.GroupColumn)
    {
        List<List<Row>> groups = [];
        foreach (var row in table)
        {
            var number = row.Int(column);
            var last = groups.LastOrDefault()?[0].Int(column);
            if (number != last)
            {
                // Reports a gap once, and not again for each group after it.
                Need(number == groups.Count || number == last + 1, row, column, $"{groups.Count} is due here");
                groups.Add([]);
            }
            groups[^1].Add(row);
        }
        return groups;
    }

    protected void Unique(IEnumerable<Row> rows, string column)
    {
        HashSet<string> seen = [];
        foreach (var row in rows)
            Need(seen.Add(row.Text(column)), row, column, $"'{row.Text(column)}' stands twice");
    }

    /// <summary>Checks that no row has a lower value than the one above it.</summary>
    protected void Rises(IEnumerable<Row> rows, string column)
    {
        foreach (var (above, row) in rows.Zip(rows.Skip(1)))
            Need(row.Float(column) >= above.Float(column), row, column, $"{row.Float(column)} is less than the {above.Float(column)} above it");
    }

    /// <summary>Checks that the English text that belongs to a cell exists. <see cref="TextSweep"/> compares the other languages with it.</summary>
    /// <param name="values">How many values the game fills in. The text may use {0} up to one less than this.</param>
    protected void HasText(Row row, string column, string key, int values = 0)
    {
        var text = TextOf(key);
        Need(text != null, row, column, $"there is no text '{key}'");
        foreach (var place in PlaceholdersIn(text ?? ""))
            Need(place < values, row, column, $"the text '{key}' asks for {{{place}}}, which has no value");
    }

    /// <summary>
    /// Checks numbers that are written in a text ("Every 12 s"), so that nobody changes a table and forgets the text. The number must be the same in all
    /// these rows. If a column varies, the text must have its lowest and highest value ("8–10 s"), where 0 means not yet ("from Nightmare on") and is
    /// skipped. A share may be written in percent.
    /// </summary>
    protected void SaysWhatStandsIn(string key, params IEnumerable<Row>[] tables)
    {
        const int Percent = 100, Digits = 3;
        var said = TextSweep.NumbersIn(TextOf(key) ?? "").ToHashSet();
        var columns =
            from rows in tables
            let table = rows.First().Table
            from column in table.Columns.Except(table.UnreadColumns.ToList())
            where rows.All(row => row.Has(column)) && rows.First().Text(column).All(letter => char.IsDigit(letter) || letter is '.' or '@')
            let values = rows.SelectMany(row => row.Floats(column)).Where(value => value != 0).ToList()
            where values is not []
            from unit in (float[])[1, Percent]
            select (float[])[MathF.Round(values.Min() * unit, Digits), MathF.Round(values.Max() * unit, Digits)];

        var known = columns.Where(ends => ends.All(said.Contains)).SelectMany(ends => ends).ToHashSet();
        foreach (var number in said.Except(known))
            Need(false, tables[0].First().Table, $"the text '{key}' says {number}, which no column has in every row");
    }

    protected string? TextOf(string key) => TextTable.Of(_sweep.Files, Languages.English)!.Find(key);

    protected static IEnumerable<int> PlaceholdersIn(string text) => Placeholder().Matches(text).Select(it => int.Parse(it.Groups[1].Value));

    [GeneratedRegex(@"\{(\d+)[,:}]")]
    private static partial Regex Placeholder();
}
