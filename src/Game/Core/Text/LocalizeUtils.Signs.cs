namespace Lampway;

// Numbers with their signs, dates, times and lists
public static partial class LocalizeUtils
{
    /// <summary>A text like "5%", in Turkish "%5". Put a plus or minus before the result, not before the number.</summary>
    public static string Percent(string number) => GetFormattedText(LocalizeKey.PERCENT, number);

    /// <summary>A text like "2 s".</summary>
    public static string Seconds(string number) => GetFormattedText(LocalizeKey.SECONDS, number);

    /// <summary>The date in the player's time zone, for a time in seconds since 1970.</summary>
    public static string Date(long seconds) => GetFormattedText(LocalizeKey.DATE, ByHisClock(seconds));

    /// <summary>The time of day in the player's time zone, like "21:40", for a time in seconds since 1970.</summary>
    public static string TimeOfDay(long seconds) => $"{ByHisClock(seconds):HH:mm}";

    static DateTime ByHisClock(long seconds) => TimeZoneInfo.ConvertTimeFromUtc(TimeManager.ToDateTimeFromSeconds(seconds), World.Current.Host.Device.TimeZone);

    /// <summary>A text like "$4.99".</summary>
    public static string Price(float dollars) => GetFormattedText(LocalizeKey.PRICE, dollars);

    /// <summary>A text like "Armour: +5".</summary>
    public static string Pair(string name, string what) => GetFormattedText(LocalizeKey.PAIR, name, what);

    /// <summary>A text like "8–10", in Japanese "8〜10". Just one number if both are the same.</summary>
    public static string Range(string least, string most) => least == most ? most : GetFormattedText(LocalizeKey.RANGE, least, most);

    /// <summary>A text like "1, 2, 3"; empty if there are no parts.</summary>
    public static string List(IEnumerable<string> parts) => parts.DefaultIfEmpty("").Aggregate((list, part) => GetFormattedText(LocalizeKey.LIST, list, part));
}
