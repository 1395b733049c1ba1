namespace Lampway;

/// <summary>What follows from the design data and the player's profile together.</summary>
public static partial class DataUtils
{
    /// <summary>An item from the three numbers of its id, quantity and type. Anything else throws.</summary>
    [Kept]
    public static BaseItem ParseSplitFromString(string text, char separator) =>
        text.Split(separator, StringSplitOptions.RemoveEmptyEntries) is [var id, var quantity, var type, ..]
            ? new BaseItem(int.Parse(id), int.Parse(quantity), int.Parse(type))
            : throw new FormatException($"'{text}' is not id{separator}quantity{separator}type");

    /// <summary>The real kinds of an enumeration in rising order, without "None" and "Random".</summary>
    public static List<T> GetEnumValues<T>() where T : struct, Enum =>
        [.. Enum.GetValues<T>().Where(value => value.ToString().ToUpperInvariant() is not ("NONE" or "RANDOM")).Order()];
}
