namespace Lampway;

/// <summary>Values worked out from the design data and the player's profile, and helpers for reading that data.</summary>
public static partial class DataUtils
{
    /// <summary>Reads an item from a text with its id, quantity and type. Throws if one of them is missing or no whole number.</summary>
    [Kept]
    public static BaseItem ParseSplitFromString(string text, char separator) =>
        text.Split(separator, StringSplitOptions.RemoveEmptyEntries) is [var id, var quantity, var type, ..]
            ? new BaseItem(int.Parse(id), int.Parse(quantity), int.Parse(type))
            : throw new FormatException($"'{text}' is not id{separator}quantity{separator}type");

    /// <summary>All values of an enum in rising order, except "None" and "Random".</summary>
    public static List<T> GetEnumValues<T>() where T : struct, Enum =>
        [.. Enum.GetValues<T>().Where(value => value.ToString().ToUpperInvariant() is not ("NONE" or "RANDOM")).Order()];
}
