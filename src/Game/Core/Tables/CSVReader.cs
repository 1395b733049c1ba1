namespace Lampway;

/// <summary>
/// Reads the design tables. The first line names the columns; every comma parts two cells, so a comma inside a cell is written as
/// <c>|</c>. A line whose first cell is empty is a gap or a remark.
/// </summary>
public static partial class CSVReader
{
    /// <summary>Rows that have the same number in this column make one record.</summary>
    public const string GroupColumn = ParseDataKeyConstant.ITEM_ID;

    static readonly PerWorld<Action<Table>?> Announced = new(() => null);

    /// <summary>Tells of every table before its records are made.</summary>
    public static event Action<Table> TableRead { add => Announced.Value += value; remove => Announced.Value -= value; }

    public static Table Read(TextFile file)
    {
        var table = new Table(file.Path, TextOf(file));
        Announced.Value?.Invoke(table);
        return table;
    }

    /// <summary>The cells of one column as they are written: for a glance at many tables, since it makes no rows.</summary>
    public static IEnumerable<string> ReadColumn(TextFile file, string column)
    {
        var text = TextOf(file);
        return text.Places.TryGetValue(column, out var place) ? text.Rows.Select(row => row.Cells[place]) : [];
    }

    static TableText TextOf(TextFile file) => file.Parsed(static file => new TableText(file.Text));

    /// <summary>Those in the same folder. Nobody is told, since no record comes of them.</summary>
    internal static IEnumerable<Table> TablesBeside(Table table)
    {
        var files = World.Current.Content.Files;
        var folder = FolderOf(table.Path);
        return files.List(folder, ".csv")
            .Where(path => path != table.Path && FolderOf(path) == folder)
            .Select(path => new Table(path, new TableText(files.Read(path) ?? "")));

        static string FolderOf(string path) => path[..(path.LastIndexOf('/') + 1)];
    }

    /// <summary>One record for each row.</summary>
    public static List<T> ReadAndParseData<T>(TextFile file, Func<Row, T> parse) => [.. Read(file).Select(parse)];

    /// <summary>A table of plain rewards: id, quantity and type.</summary>
    public static List<BaseItem> ReadItems(TextFile file) => ReadAndParseData(file, row => new BaseItem(new BaseItemData(row)));

    /// <summary>
    /// One record for each group of rows: made from the first, and given all of them, that one included. Its id is the group's
    /// number, its type that of the column <c>item_type</c> if there is one. A group whose place in the list is taken is left out.
    /// </summary>
    public static List<T> ReadItemLocalData<T>(TextFile file, Func<Row, T> parse) where T : BaseItemData => Gather(file, (row, id) =>
    {
        var record = parse(row);
        record.SetData(id, record.Quantity, (int)BadCells.Forgive(or => row.Enum<ItemType>("item_type", or), record.ItemType));
        return record;
    }, PlaceOf);

    /// <summary>Likewise for bundles and gifts, whose place in the list is always their id: a gap is filled from the row after it.</summary>
    /// <param name="parse">Gets the first row of a group, and its number. Null leaves that row out.</param>
    /// <param name="continues">A row without a number belongs to the group above it, and not to the first.</param>
    public static List<T> ReadGroups<T>(TextFile file, Func<Row, int, T?> parse, bool continues = false) where T : BaseItemData =>
        Gather(file, parse, (_, id) => id, continues);

    /// <param name="placeOf">Where in the list the record of that number is or will be.</param>
    static List<T> Gather<T>(TextFile file, Func<Row, int, T?> parse, Func<List<T>, int, int> placeOf, bool continues = false) where T : BaseItemData
    {
        List<T> records = [];
        var id = 0;
        foreach (var row in Read(file))
        {
            id = row.Place(GroupColumn, or: continues ? id : 0);
            var place = placeOf(records, id);
            while (records.Count <= place && parse(row, id) is { } next)
                records.Add(next);
            if (records.ElementAtOrDefault(place) is not { } record)
                continue;

            record.Id = id;
            record.AddData(row);
        }
        return records;
    }

    /// <summary>-1 if it is taken.</summary>
    static int PlaceOf<T>(List<T> records, int id) where T : BaseItemData =>
        records.FindIndex(it => it.Id == id) is >= 0 and var place ? place : records.Count <= id ? records.Count : -1;
}
