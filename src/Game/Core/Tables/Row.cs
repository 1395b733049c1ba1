using System.Globalization;

namespace Lampway;

/// <summary>
/// One line of a design table. A cell mustn't be empty, unless it holds a list or the caller says with <c>or:</c> what to use instead. A missing or
/// wrong cell throws a <see cref="ContentException"/> that names file, line and column, unless <see cref="BadCells"/> replaces it.
/// </summary>
public sealed partial class Row
{
    const char ListSeparator = ParseDataKeyConstant.SPLIT_LIST_CHAR;

    readonly string[] _cells;

    internal Row(Table table, int line, string[] cells)
    {
        Table = table;
        Line = line;
        _cells = cells;
    }

    public Table Table { get; }

    /// <summary>The line in the table's file, counted from 1.</summary>
    public int Line { get; }

    /// <summary>True if the cell in this column isn't empty.</summary>
    public bool Has(string column) => Cell(column) != "";

    /// <summary>The cell's text. A semicolon in it becomes a comma.</summary>
    /// <param name="or">The result for an empty cell; null if the cell mustn't be empty.</param>
    public string Text(string column, string? or = null) => or != null && !Has(column) ? or : Read(column, static (_, _, text) => text.Replace(';', ','), otherwise: "");

    public int Int(string column, int? or = null) => Value(column, or, ToInt);

    /// <summary>A whole number that can't be below 0, such as that of a group or a step.</summary>
    /// <param name="or">The result for an empty cell; null if the cell mustn't be empty.</param>
    public int Place(string column, int? or = null) => Value(column, or, ToPlace);

    public long Long(string column, long? or = null) => Value(column, or, ToLong);

    public float Float(string column, float? or = null) => Value(column, or, ToFloat);

    /// <summary>A percentage as a share: 25 in the table gives 0.25.</summary>
    /// <param name="or">The result for an empty cell, also as a share; null if the cell mustn't be empty.</param>
    public float Percent(string column, float? or = null) => Value(column, or, ToFraction);

    public bool Bool(string column, bool? or = null) => Value(column, or, ToBool);

    /// <summary>A value of an enum, written in the table as its name or its number.</summary>
    /// <param name="or">The result for an empty cell; null if the cell mustn't be empty.</param>
    public T Enum<T>(string column, T? or = null) where T : struct, Enum => Value(column, or, ToEnum<T>);

    /// <summary>A list like <c>1@2@3</c>. Empty if the cell is empty, as with all lists.</summary>
    public List<int> Ints(string column, char separator = ListSeparator, StringSplitOptions gaps = StringSplitOptions.None) => List(column, separator, ToInt, gaps);

    public List<float> Floats(string column) => List(column, ListSeparator, ToFloat);

    public List<T> Enums<T>(string column, char separator = ListSeparator) where T : struct, Enum => List(column, separator, ToEnum<T>);

    /// <summary>One item, written as id, quantity and type: <c>0@50@Ruby</c>.</summary>
    public RewardItemData Item(string column) => Read(column, static (row, column, text) => row.ToItem(column, text, ListSeparator), otherwise: new(0, 0, ItemType.None));

    /// <summary>Several items, each written as id, quantity and type: <c>0_50_Ruby@2_1_Power</c>.</summary>
    public List<BaseItem> Items(string column) =>
        List(column, ListSeparator, static (row, column, text) => new BaseItem(row.ToItem(column, text, ParseDataKeyConstant.SPLIT_ITEM)));

    /// <summary>A kind and a number: <c>HP@0.1</c>.</summary>
    public (T Kind, float Value) Pair<T>(string column) where T : struct, Enum => Read(column, ToPair<T>, otherwise: default);

    /// <summary>Makes an error about a cell of this row: <c>throw row.Mistake("code", "'de' stands here twice")</c>.</summary>
    public ContentException Mistake(string column, string what) => new(Table.Path, Line, $"{column}: {what}");

    string Cell(string column) => Table.PlaceOf(column) is >= 0 and var place && place < _cells.Length ? _cells[place] : "";

    string Required(string column) => Has(column) ? Cell(column) : throw Missing(column);

    ContentException Missing(string column) =>
        Table.Has(column) ? Mistake(column, "the cell is empty") : Table.Mistake($"no column '{column}'{Spelling.Hint(column, Table.Columns)}");

    T Value<T>(string column, T? or, Func<Row, string, string, T> parse) where T : struct =>
        or != null && !Has(column) ? or.Value : Read(column, parse, otherwise: or ?? default);

    List<T> List<T>(string column, char separator, Func<Row, string, string, T> parse, StringSplitOptions gaps = StringSplitOptions.None) =>
        Has(column) ? Read<List<T>>(column, (row, column, text) => [.. text.Split(separator, gaps).Select(piece => parse(row, column, piece))], otherwise: []) : [];

    // Static, because passing a method of this row would make a new object for every cell.
    static int ToInt(Row row, string column, string text) => int.TryParse(text, out var value) ? value : throw row.Mistake(column, $"'{text}' is no whole number");

    static int ToPlace(Row row, string column, string text) => ToInt(row, column, text) is >= 0 and var place ? place : throw row.Mistake(column, "it can't be below 0");

    static long ToLong(Row row, string column, string text) => long.TryParse(text, out var value) ? value : throw row.Mistake(column, $"'{text}' is no whole number");

    // Without a number style, "1,5" would be read as 15.
    static float ToFloat(Row row, string column, string text) =>
        float.TryParse(text, NumberStyles.Float, null, out var value) && float.IsFinite(value) ? value : throw row.Mistake(column, $"'{text}' is no number");

    static float ToFraction(Row row, string column, string text) => ToFloat(row, column, text) / 100;

    static bool ToBool(Row row, string column, string text) => bool.TryParse(text, out var value) ? value : throw row.Mistake(column, $"'{text}' is neither true nor false");

    RewardItemData ToItem(string column, string text, char separator) => text.Split(separator) is [var id, var quantity, var type]
        ? new(ToInt(this, column, id), ToInt(this, column, quantity), (int)ToEnum<ItemType>(this, column, type))
        : throw Mistake(column, $"'{text}' is not id{separator}quantity{separator}type");

    static (T, float) ToPair<T>(Row row, string column, string text) where T : struct, Enum => text.Split(ListSeparator) is [var kind, var value]
        ? (ToEnum<T>(row, column, kind), ToFloat(row, column, value))
        : throw row.Mistake(column, $"'{text}' is not {typeof(T).Name}{ListSeparator}value");

    // Without the last check, "A,B" could be read as a third value, whose number combines theirs.
    static T ToEnum<T>(Row row, string column, string text) where T : struct, Enum =>
        System.Enum.TryParse<T>(text, out var value) && System.Enum.IsDefined(value) && !text.Contains(',')
            ? value
            : throw row.Mistake(column, $"'{text}' is no {typeof(T).Name}{Spelling.Hint(text, System.Enum.GetNames<T>())}");
}
