namespace Lampway;

// What stands in for a cell that can't be read.
public sealed partial class Row
{
    const string OnlyRowsAreAlike = "design/heroes/";   // each hero has tables of one row

    // Those that count the rows, or the groups of rows.
    static readonly string[] Counts = [ParseDataKeyConstant.id, CSVReader.GroupColumn];

    /// <param name="otherwise">Taken if no other row has anything to lend.</param>
    /// <param name="isLent">A text belongs to its row alone.</param>
    T Read<T>(string column, Func<Row, string, string, T> parse, T otherwise, bool isLent = true)
    {
        try
        {
            return parse(this, column, Required(column));
        }
        catch (ContentException mistake) when (Table.IsExcused)
        {
            BadCells.Tell(mistake);
            if (OutOfReach(typeof(T), column) is T nothing)
                return nothing;

            foreach (var text in isLent ? Lent(column) : [])
            {
                if (text != "" && TryParse(text, out var value))
                    return value;
            }
            return otherwise;
        }

        bool TryParse(string text, out T value)
        {
            try
            {
                value = parse(this, column, text);
                return true;
            }
            catch (ContentException)
            {
                value = otherwise;
                return false;
            }
        }
    }

    /// <summary>A price that nobody can pay, an item that is none.</summary>
    static object? OutOfReach(Type type, string column) =>
        type == typeof(ItemType) ? ItemType.None
        : column == "quantity" ? Convert.ChangeType(0, type)
        : column.EndsWith("price") && type.IsPrimitive ? Convert.ChangeType(Amounts.Most, type)
        : null;

    /// <summary>What the other rows have, the nearest first; then those of the tables beside this one, the most alike first, as another hero's.</summary>
    IEnumerable<string> Lent(string column)
    {
        if (Counts.Contains(column))
            return Table.Count > 1 ? [$"{CountOf(column)}"] : [];

        var others = Table.Path.StartsWith(OnlyRowsAreAlike) ? CSVReader.TablesBeside(Table) : [];
        others = others.OrderBy(it => it.Columns.Except(Table.Columns).Concat(Table.Columns.Except(it.Columns)).Count());
        return Table.OrderBy(row => Math.Abs(row.Line - Line)).Concat(others.SelectMany(it => it)).Where(row => row != this).Select(row => row.Cell(column));
    }

    /// <summary>Its place, if all others have theirs; else the number above, unless that would leave out one before the row below, or the last.</summary>
    int CountOf(string column)
    {
        var counts = Table.Select(row => int.TryParse(row.Cell(column), out var count) ? count : (int?)null).ToList();
        var place = Table.TakeWhile(row => row != this).Count();
        if (counts.Index().All(it => it.Item == null || it.Item == it.Index))
            return place;

        var above = counts.Take(place).LastOrDefault(count => count != null) ?? 0;
        return counts.Skip(place).FirstOrDefault(count => count != null) is { } below && below <= above + 1 ? above : above + 1;
    }
}
