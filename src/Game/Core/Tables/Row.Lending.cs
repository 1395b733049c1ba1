namespace Lampway;

// What stands in for a cell that can't be read.
public sealed partial class Row
{
    /// <param name="otherwise">Taken if nobody has anything to lend.</param>
    T Read<T>(string column, Func<Row, string, string, T> parse, T otherwise)
    {
        try
        {
            return parse(this, column, Required(column));
        }
        catch (ContentException mistake) when (Table.IsExcused)
        {
            BadCells.Tell(mistake);
        }

        foreach (var text in Lent(column).Where(text => text != ""))
        {
            try
            {
                return parse(this, column, text);
            }
            catch (ContentException)
            {
                // That one is bad too.
            }
        }
        return otherwise;
    }

    /// <summary>What the other rows have, the nearest first; then those of the tables beside this one, the most alike first, as another hero's.</summary>
    IEnumerable<string> Lent(string column)
    {
        if (BadCells.ReadAsNothing(Table, column))
            return [];

        // It counts the rows. What is the only one of its table is told from others by whoever reads it.
        if (column == ParseDataKeyConstant.id)
            return Table.Count > 1 ? [$"{Table.TakeWhile(row => row != this).Count()}"] : [];

        var others = CSVReader.TablesBeside(Table).OrderBy(it => it.Columns.Except(Table.Columns).Concat(Table.Columns.Except(it.Columns)).Count());
        return Table.OrderBy(row => Math.Abs(row.Line - Line)).Concat(others.SelectMany(it => it)).Where(row => row != this).Select(row => row.Cell(column));
    }
}
