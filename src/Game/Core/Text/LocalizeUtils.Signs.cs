namespace Lampway;

// The small signs around numbers and names, which each language sets in its own way.
public static partial class LocalizeUtils
{
    /// <summary>"5%", in Turkish "%5". A sign goes before the whole.</summary>
    public static string Percent(string number) => GetFormattedText(LocalizeKey.PERCENT, number);

    /// <summary>"2 s".</summary>
    public static string Seconds(string number) => GetFormattedText(LocalizeKey.SECONDS, number);

    /// <summary>The day by the player's own calendar.</summary>
    public static string Date(long seconds) => GetFormattedText(LocalizeKey.DATE, ByHisClock(seconds));

    /// <summary>"21:40", by the player's own clock.</summary>
    public static string TimeOfDay(long seconds) => $"{ByHisClock(seconds):HH:mm}";

    static DateTime ByHisClock(long seconds) => TimeManager.ToDateTimeFromSeconds(seconds) + World.Current.Host.Device.UtcOffset;

    /// <summary>"$4.99".</summary>
    public static string Price(float dollars) => GetFormattedText(LocalizeKey.PRICE, dollars);

    /// <summary>"Armour: +5".</summary>
    public static string Pair(string name, string what) => GetFormattedText(LocalizeKey.PAIR, name, what);

    /// <summary>"8–10", in Japanese "8〜10"; one number if both are the same.</summary>
    public static string Range(string least, string most) => least == most ? most : GetFormattedText(LocalizeKey.RANGE, least, most);

    /// <summary>"1, 2, 3"; empty if there is nothing.</summary>
    public static string List(IEnumerable<string> parts) => parts.DefaultIfEmpty("").Aggregate((list, part) => GetFormattedText(LocalizeKey.LIST, list, part));
}
