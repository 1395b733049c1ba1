namespace Lampway;

/// <summary>
/// A set of backups' ids. Backups that one run of the game makes one after the other are a series: their ids differ only in the number at the end, and
/// each contains the progress of those before it. So the latest id of a series stands for all of it.
/// </summary>
public sealed class BackupIds(IEnumerable<string> ids)
{
    const char Number = 'n';   // not among the other characters of an id
    const string First = "00000";

    readonly Dictionary<string, string> _latest = ids.GroupBy(SeriesOf).ToDictionary(series => series.Key, series => series.Max(StringComparer.Ordinal)!);

    /// <summary>The ids without those for which a later one stands.</summary>
    public IEnumerable<string> Latest => _latest.Values;

    /// <summary>True if the set has this id or a later one of its series.</summary>
    public bool Hold(string id) => _latest.TryGetValue(SeriesOf(id), out var latest) && string.CompareOrdinal(latest, id) >= 0;

    /// <summary>Makes an id that begins a series.</summary>
    public static string Begin(string key) => key + Number + First;

    /// <summary>Makes the id that follows another one in its series.</summary>
    public static string After(string id) => SeriesOf(id) + Number + (int.Parse(id[^First.Length..]) + 1).ToString(First);

    /// <summary>The part of an id before its number. Ids from older versions have none, and each is a series of its own.</summary>
    static string SeriesOf(string id) => id.Split(Number)[0];
}
