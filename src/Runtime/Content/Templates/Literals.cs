/*
 * Turns the text of a MarkupValue into a value of the requested type. Read looks first in a table
 * of simple types, then handles enums, colours and template names, and leaves the rest to the
 * content's assets. CanRead answers for the same types without reading anything. Text that doesn't
 * fit is thrown as a mistake made by the value itself.
 */
using System.Collections.Frozen;
using System.Globalization;

namespace Runtime;

/// <summary>Reads values that don't refer to other objects: numbers, words, colours, names of pictures and the like.</summary>
static class Literals
{
    /// <summary>
    /// Looked up by the exact type. A rectangle needs exactly four numbers: fewer, more, or a null
    /// from Numbers don't match the pattern and end in the same mistake.
    /// </summary>
    static readonly FrozenDictionary<Type, Func<MarkupValue, object>> Plain = new Dictionary<Type, Func<MarkupValue, object>>
    {
        [typeof(string)] = value => value.Text,
        [typeof(bool)] = value => Bool(value),
        [typeof(int)] = value => Whole<int>(value),
        [typeof(uint)] = value => Whole<uint>(value),
        [typeof(long)] = value => Whole<long>(value),
        [typeof(float)] = value => Float(value),
        [typeof(double)] = value => Number<double>(value.Text) ?? throw value.IsNo("number"),
        [typeof(Vector2)] = value => Pair(value),
        [typeof(Vector3)] = value => Place(value),
        [typeof(Rect)] = value => Numbers(value) is [var left, var bottom, var right, var top]
            ? new Rect(left, bottom, right, top)
            : throw value.IsNo("rectangle like 0,0,4,3"),
    }.ToFrozenDictionary();

    /// <summary>
    /// Must agree with Read, which does no check of its own: a type that it doesn't recognise goes
    /// to Content.Asset.
    /// </summary>
    public static bool CanRead(Type type) => Plain.ContainsKey(type) || type.IsEnum || type == typeof(Color) || type == typeof(TemplateName) || Content.IsAsset(type);

    public static object Read(MarkupValue value, Type type, Content content)
    {
        if (Plain.TryGetValue(type, out var read))
            return read(value);
        if (type.IsEnum)
            return Choice(value, type);
        if (type == typeof(Color))
            return Colour(value, Palette.Of(content.Files));
        // Only checks that the name is known and keeps it as text, without loading the template
        // here.
        if (type == typeof(TemplateName))
            return content.TemplateNames.Contains(value.Text) ? new TemplateName(value.Text) : throw value.Mistake(content.Missing(typeof(Node), value.Text));
        return content.Asset(type, value.Text) ?? throw value.Mistake(content.Missing(type, value.Text));
    }

    public static bool Bool(MarkupValue value) => value.Text switch
    {
        "true" => true,
        "false" => false,
        _ => throw value.Mistake($"{value.Name}: '{value.Text}' is neither true nor false"),
    };

    public static float Float(MarkupValue value) => Number<float>(value.Text) ?? throw value.IsNo("number");

    /// <summary>Reads two numbers, or one that counts for both.</summary>
    public static Vector2 Pair(MarkupValue value) => Numbers(value) switch
    {
        [var both] => new Vector2(both),
        [var x, var y] => new Vector2(x, y),
        _ => throw value.IsNo("vector like 0.2,0.4"),
    };

    /// <summary>Reads three numbers, or two with a depth of 0.</summary>
    public static Vector3 Place(MarkupValue value) => Numbers(value) switch
    {
        [var x, var y] => new Vector3(x, y, 0),
        [var x, var y, var z] => new Vector3(x, y, z),
        _ => throw value.IsNo("vector like 0.2,0.4,1"),
    };

    /// <summary>Reads numbers separated by commas; null if one of them isn't a number.</summary>
    public static float[]? Numbers(MarkupValue value)
    {
        // NaN can mark a failure because Number accepts only finite values, so no text yields it.
        // In 1,,2 the empty middle word becomes NaN, and the result is null.
        var numbers = Array.ConvertAll(value.Text.Split(','), word => Number<float>(word) ?? float.NaN);
        return Array.Exists(numbers, float.IsNaN) ? null : numbers;
    }

    /// <summary>
    /// A text like 2.5, or a number outside the range of T, such as -1 for uint, doesn't parse and
    /// is a mistake.
    /// </summary>
    static T Whole<T>(MarkupValue value) where T : struct, IBinaryInteger<T> =>
        T.TryParse(value.Text, NumberStyles.Integer, null, out var number) ? number : throw value.IsNo("whole number");

    // Reads a number; null if the text isn't one. Thousands separators aren't allowed, otherwise "1,5" would be read as 15.
    static T? Number<T>(string text) where T : struct, IFloatingPoint<T> =>
        T.TryParse(text, NumberStyles.Float, null, out var number) && T.IsFinite(number) ? number : null;

    static object Choice(MarkupValue value, Type type)
    {
        // Names are compared first, and with their case, because Enum.Parse alone would also
        // accept numbers such as 7.
        var names = Enum.GetNames(type);
        // Only a flags enum may have several words, which Enum.Parse combines once they are joined
        // by commas. Each is checked separately, so the mistake comes from the wrong word.
        var words = type.IsDefined(typeof(FlagsAttribute), inherit: false) ? value.Words() : [value];
        if (words.Find(word => !names.Contains(word.Text)) is { } wrong)
            throw wrong.IsNo(type.Name + Spelling.Hint(wrong.Text, names));
        return Enum.Parse(type, string.Join(',', words.Select(word => word.Text)));
    }

    static Color Colour(MarkupValue value, Palette palette) =>
        palette.Find(value.Text) ?? throw value.IsNo("colour" + Spelling.Hint(value.Text, palette.Names));
}
