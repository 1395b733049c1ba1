using System.Globalization;

namespace Lampway;

/// <summary>
/// One line of a design table. A cell is required unless its reader is told what to take instead, with <c>or:</c>; one that is
/// missing or wrong throws a <see cref="ContentException"/> that names file, line and column.
/// </summary>
public sealed class Row
{
    const char ListSeparator = '@';

    readonly string _file;
    readonly int _line;
    readonly Dictionary<string, int> _columns;
    readonly string[] _cells;

    internal Row(string file, int line, Dictionary<string, int> columns, string[] cells) =>
        (_file, _line, _columns, _cells) = (file, line, columns, cells);

    /// <summary>Whether something is written in that column.</summary>
    public bool Has(string column) => Cell(column) != "";

    /// <summary>A semicolon in it stands for a comma.</summary>
    public string Text(string column, string? or = null) => or != null && !Has(column) ? or : Required(column).Replace(';', ',');

    public int Int(string column, int? or = null) => Value(column, or, ToInt);

    public long Long(string column, long? or = null) => Value(column, or, ToLong);

    public float Float(string column, float? or = null) => Value(column, or, ToFloat);

    /// <summary>Written as 25, read as 0.25; <paramref name="or"/> is such a fraction too.</summary>
    public float Percent(string column, float? or = null) => Value(column, or, ToFraction);

    public bool Bool(string column, bool? or = null) => Value(column, or, ToBool);

    /// <summary>Written as its name or its number.</summary>
    public T Enum<T>(string column, T? or = null) where T : struct, Enum => Value(column, or, ToEnum<T>);

    /// <summary>Written as <c>1@2@3</c>. Like every list, it is empty if the cell is.</summary>
    public List<int> Ints(string column, char separator = ListSeparator) => List(column, separator, ToInt);

    public List<float> Floats(string column) => List(column, ListSeparator, ToFloat);

    public List<float> Percents(string column) => List(column, ListSeparator, ToFraction);

    /// <summary>For what only a record or its loader can judge: <c>throw row.Mistake("code", "'de' stands here twice")</c>.</summary>
    public ContentException Mistake(string column, string what) => new(_file, _line, $"{column}: {what}");

    string Cell(string column) => _columns.TryGetValue(column, out var index) && index < _cells.Length ? _cells[index] : "";

    string Required(string column) => Has(column) ? Cell(column) : throw Missing(column);

    ContentException Missing(string column) =>
        _columns.ContainsKey(column) ? Mistake(column, "the cell is empty") : new(_file, 1, $"no column '{column}'{Spelling.Hint(column, _columns.Keys)}");

    T Value<T>(string column, T? or, Func<string, string, T> parse) where T : struct =>
        or != null && !Has(column) ? or.Value : parse(column, Required(column));

    List<T> List<T>(string column, char separator, Func<string, string, T> parse) =>
        Has(column) ? [.. Cell(column).Split(separator).Select(piece => parse(column, piece))] : [];

    int ToInt(string column, string text) => int.TryParse(text, out var value) ? value : throw Mistake(column, $"'{text}' is no whole number");

    long ToLong(string column, string text) => long.TryParse(text, out var value) ? value : throw Mistake(column, $"'{text}' is no whole number");

    // Without a style "1,5" would be read as 15.
    float ToFloat(string column, string text) =>
        float.TryParse(text, NumberStyles.Float, null, out var value) && float.IsFinite(value) ? value : throw Mistake(column, $"'{text}' is no number");

    float ToFraction(string column, string text) => ToFloat(column, text) / 100;

    bool ToBool(string column, string text) => bool.TryParse(text, out var value) ? value : throw Mistake(column, $"'{text}' is neither true nor false");

    // "A,B" would be read as both together.
    T ToEnum<T>(string column, string text) where T : struct, Enum =>
        System.Enum.TryParse<T>(text, out var value) && System.Enum.IsDefined(value) && !text.Contains(',')
            ? value
            : throw Mistake(column, $"'{text}' is no {typeof(T).Name}{Spelling.Hint(text, System.Enum.GetNames<T>())}");
}
