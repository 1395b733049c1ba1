namespace Lampway;

// Replacing cells that can't be read
public sealed partial class Row
{
    /// <summary>Reads a cell that mustn't be empty. Where <see cref="BadCells"/> excuses a wrong one, takes a value from elsewhere.</summary>
    /// <param name="otherwise">The result if the cell is wrong and no other value can replace it.</param>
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

    /// <summary>Texts to try in place of a wrong cell: usually those of its column in the nearest rows, then in similar tables.</summary>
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
