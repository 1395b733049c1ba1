namespace Lampway;

/// <summary>
/// Reads the design tables. The first line names the columns. Every comma separates two cells, so a comma inside a cell is written as <c>|</c>.
/// Lines whose first cell is empty are gaps or remarks, except for those in <see cref="TableText.Headless"/>.
/// </summary>
public static partial class CSVReader
{
    /// <summary>The column that groups rows: where a record is made from several rows, they usually have the same number here.</summary>
    public const string GroupColumn = ParseDataKeyConstant.ITEM_ID;

    static readonly PerWorld<Action<Table>?> Announced = new(() => null);

    /// <summary>Called when <see cref="Read"/> has read a table, before records are made from it.</summary>
    public static event Action<Table> TableRead { add => Announced.Value += value; remove => Announced.Value -= value; }

    public static Table Read(TextFile file)
    {
        var table = new Table(file.Path, TextOf(file));
        Announced.Value?.Invoke(table);
        return table;
    }

    /// <summary>The cells of one column as texts. Quick enough for looking into many tables, because it makes no rows.</summary>
    public static IEnumerable<string> ReadColumn(TextFile file, string column)
    {
        var text = TextOf(file);
        return text.Places.TryGetValue(column, out var place) ? text.Rows.Select(row => row.Cells.ElementAtOrDefault(place) ?? "") : [];
    }

    static TableText TextOf(TextFile file) => file.Parsed(static file => new TableText(file.Text));

    /// <summary>The other tables in the same folder. <see cref="TableRead"/> isn't called for them, because no records are made.</summary>
    internal static IEnumerable<Table> TablesBeside(Table table)
    {
        var files = World.Current.Content.Files;
        var folder = FolderOf(table.Path);
        return files.List(folder, ".csv")
            .Where(path => path != table.Path && FolderOf(path) == folder)
            .Select(path => new Table(path, new TableText(files.Read(path) ?? "")));

        static string FolderOf(string path) => path[..(path.LastIndexOf('/') + 1)];
    }

    /// <summary>Makes one record from each row.</summary>
    public static List<T> ReadAndParseData<T>(TextFile file, Func<Row, T> parse) => [.. Read(file).Select(parse)];

    /// <summary>Reads a table of rewards, with id, quantity and type.</summary>
    public static List<BaseItem> ReadItems(TextFile file) => ReadAndParseData(file, row => new BaseItem(new BaseItemData(row)));

    /// <summary>
    /// Makes one record from each group of rows. It is made from the first row; then <see cref="BaseItemData.AddData"/> gets each row, including the
    /// first. Its id is the group's number; its type comes from the column <c>item_type</c>, if there is one. A new group is left out if there are
    /// already more records than its number.
    /// </summary>
    public static List<T> ReadItemLocalData<T>(TextFile file, Func<Row, T> parse) where T : BaseItemData => Gather(file, (row, id) =>
    {
        var record = parse(row);
        record.SetData(id, record.Quantity, (int)BadCells.Forgive(or => row.Enum<ItemType>("item_type", or), record.ItemType));
        return record;
    }, PlaceOf);

    /// <summary>
    /// Makes one record from each group of rows, like <see cref="ReadItemLocalData"/>, but a group's number is also its record's place in the list.
    /// Gaps are filled with records made from the next row, and the column <c>item_type</c> isn't read.
    /// </summary>
    /// <param name="parse">Gets the first row of a group, and the group's number. If it returns null, the row is left out.</param>
    /// <param name="continues">If true, a row without a number belongs to the group above it. If false, to group 0.</param>
    public static List<T> ReadGroups<T>(TextFile file, Func<Row, int, T?> parse, bool continues = false) where T : BaseItemData =>
        Gather(file, parse, (_, id) => id, continues);

    /// <summary>Makes one record from each group of rows, and adds each row of the group to it.</summary>
    /// <param name="placeOf">Returns the place in the list for a record with this id; -1 to leave the record out.</param>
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

    /// <summary>The place of the record with this id. Without one: the end of the list, or -1 if there are more records than the id.</summary>
    static int PlaceOf<T>(List<T> records, int id) where T : BaseItemData =>
        records.FindIndex(it => it.Id == id) is >= 0 and var place ? place : records.Count <= id ? records.Count : -1;
}
