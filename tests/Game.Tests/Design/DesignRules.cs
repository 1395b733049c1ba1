using System.Text.RegularExpressions;

namespace Lampway.Tests;

/// <summary>What must hold in the tables of one feature beyond what their records can read: ranges, lengths, and what they name in other tables.</summary>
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

    /// <summary>Has the game read what it reads only when it is first needed.</summary>
    public virtual void Load() { }

    public abstract void Check();

    /// <param name="name">Its path below <c>content/</c>, without extension.</param>
    protected Table Table(string name) => _sweep.Table($"{name}.csv");

    /// <summary>Of every feature. Asking for them doesn't count as reading one that the game forgot.</summary>
    protected List<Table> TablesRead => _sweep.TablesRead;

    /// <summary>What follows is checked also if this meets something that can't be read.</summary>
    protected void Apart(Action check) => _sweep.Try(check);

    /// <summary>Else another cell stands in for it, and what would be said of that is only noise.</summary>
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

    /// <summary>Every number in the cell; an empty one counts as 0.</summary>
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

    /// <summary>Those that the record would take for 0 without a word, separated by spaces.</summary>
    protected void Columns(Table table, string columns)
    {
        foreach (var column in columns.Split(' '))
            Need(table.Has(column), table, $"no column '{column}'");
    }

    /// <summary>Of the list in a cell.</summary>
    protected void Length(Row row, string column, int entries) =>
        Need(row.Floats(column).Count == entries, row, column, $"it has {row.Floats(column).Count} entries, not {entries}");

    protected void RowCount(Table table, int rows) => Need(table.Count == rows, table, $"it has {table.Count} rows, not {rows}");

    /// <summary>The game finds these rows by their place, so the column counts them.</summary>
    protected void Numbered(IEnumerable<Row> rows, string column, int first = 0)
    {
        foreach (var (index, row) in rows.Index())
            Need(row.Int(column) == first + index, row, column, $"{first + index} is due here");
    }

    /// <summary>The groups of a table, which stand in the order of their numbers, from 0 and without gaps.</summary>
    protected List<List<Row>> Groups(Table table, string column = CSVReader.GroupColumn)
    {
        List<List<Row>> groups = [];
        foreach (var row in table)
        {
            var number = row.Int(column);
            var last = groups.LastOrDefault()?[0].Int(column);
            if (number != last)
            {
                // A gap is told once, and not again for each group after it.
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

    /// <summary>No row has less than the one above it.</summary>
    protected void Rises(IEnumerable<Row> rows, string column)
    {
        foreach (var (above, row) in rows.Zip(rows.Skip(1)))
            Need(row.Float(column) >= above.Float(column), row, column, $"{row.Float(column)} is less than the {above.Float(column)} above it");
    }

    /// <summary>The English text that this cell leads to. The other languages follow it in the <see cref="TextSweep"/>.</summary>
    /// <param name="values">How many the game has to fill in: the text may ask for {0} up to one less.</param>
    protected void HasText(Row row, string column, string key, int values = 0)
    {
        var text = TextOf(key);
        Need(text != null, row, column, $"there is no text '{key}'");
        foreach (var place in PlaceholdersIn(text ?? ""))
            Need(place < values, row, column, $"the text '{key}' asks for {{{place}}}, which has no value");
    }

    /// <summary>
    /// A number that a text says itself ("Every 12 s") must be the same in all these rows; if a column changes, the text says its least
    /// and its most ("8–10 s"), and a 0 is what isn't there yet ("from Nightmare on"). A share may be said in percent. So nobody can
    /// change a table and leave the old number in the text.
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
