namespace Lampway;

// Replacing cells that can't be read
public sealed partial class Row
{
    /// <param name="otherwise">The result if no other row has a usable value.</param>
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
                // This cell is wrong, too.
            }
        }
        return otherwise;
    }

    /// <summary>Values of the same column to use instead: from the nearest rows, then from similar tables in the folder, such as another hero's.</summary>
    IEnumerable<string> Lent(string column)
    {
        if (BadCells.ReadAsNothing(Table, column))
            return [];

        // Ids count the rows. If there is only one row, whoever reads the table must know its id.
        if (column == ParseDataKeyConstant.id)
            return Table.Count > 1 ? [$"{Table.TakeWhile(row => row != this).Count()}"] : [];

        var others = CSVReader.TablesBeside(Table).OrderBy(it => it.Columns.Except(Table.Columns).Concat(Table.Columns.Except(it.Columns)).Count());
        return Table.OrderBy(row => Math.Abs(row.Line - Line)).Concat(others.SelectMany(it => it)).Where(row => row != this).Select(row => row.Cell(column));
    }
}
