namespace Lampway;

/// <summary>Tells the server's time from the machine's clock, and the player's country from the system's locale.</summary>
public sealed class LocalTimeAndRegion
{
    const double LongestOffsetSeconds = 1e9;   // some thirty years
    const string CountryOfPlainLanguages = "US";

    const string ToldPath = "clock/told";
    const double Week = 7 * 86400;

    readonly LocalDatabase _database;
    double? _heldSeconds;

    public LocalTimeAndRegion(LocalBackend backend)
    {
        _database = backend.Get<LocalDatabase>();
        OffsetSeconds = backend.Settings.Number("clockOffsetSeconds", or: 0, least: -LongestOffsetSeconds, most: LongestOffsetSeconds);
        Country = backend.Settings.Text("country");
        City = backend.Settings.Text("city") ?? "Local";
        backend.Get<LocalFunctions>().Offer(FirebaseFunc.TimeFunction, _ => new(Tell()));
        World.Current.Run(NoteDays(), nameof(LocalTimeAndRegion));
    }

    /// <summary>How far the server's clock is ahead of the machine's.</summary>
    public double OffsetSeconds { get; set; }

    /// <summary>Null for that of the locale.</summary>
    public string? Country { get; set; }

    public string City { get; set; }

    /// <summary>What this server's clock shows.</summary>
    public DateTime Now => DateTime.UnixEpoch.AddSeconds(HeldUtc + OffsetSeconds);

    double HeldUtc => World.Current.Clock.Utc + (_heldSeconds ??= HeldAt(World.Current.Clock.Utc));

    /// <summary>Who leaves the game open over midnight asks for no time, and gets the new day's gifts all the same.</summary>
    IEnumerable<Wait> NoteDays()
    {
        while (true)
        {
            var today = Now.Date;
            yield return Wait.Until(() => Now.Date > today);
            NoteTime();
        }
    }

    void NoteTime() => _database.Set(ToldPath, $"{HeldUtc:F0}");

    CloudMap Tell()
    {
        NoteTime();
        return new()
        {
            ["datetime"] = Now.ToString("O"),
            ["country"] = Country ?? CountryOf(World.Current.Host.Device.Language),
            ["city"] = City,
        };
    }

    /// <summary>
    /// A server's clock doesn't go back with the machine's, or each turn to tomorrow and back would bring another day's gifts and videos. One
    /// that is set back by more than a week was wrong before.
    /// </summary>
    double HeldAt(double now) => double.TryParse(_database.Find(ToldPath), out var told) && told - now is > 0 and < Week and var held ? held : 0;

    // A locale is only a guess at where someone is, so it never names the country in which the game would close for good.
    static string CountryOf(string locale) => SystemLanguage.CountryOf(locale) is var country and not "CN" ? country ?? CountryOfPlainLanguages : "";
}
