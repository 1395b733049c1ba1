namespace Lampway;

/// <summary>Provides the server's time, from the machine's clock, and the player's country, from the settings or the system's locale.</summary>
public sealed class LocalTimeAndRegion
{
    const double LongestOffsetSeconds = 1e9;   // how far testers can move the server's clock: about thirty years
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

    /// <summary>How many seconds testers have put the server's clock forward: 86400 makes it tomorrow. Below 0, they have put it back.</summary>
    public double OffsetSeconds { get; set; }

    /// <summary>The code of the player's country; null takes it from the system's locale.</summary>
    public string? Country { get; set; }

    public string City { get; set; }

    /// <summary>The server's current time, in UTC. The game itself reads <see cref="TimeManager.Now"/>.</summary>
    public DateTime Now => DateTime.UnixEpoch.AddSeconds(HeldUtc + OffsetSeconds);

    double HeldUtc => World.Current.Clock.Utc + (_heldSeconds ??= HeldAt(World.Current.Clock.Utc));

    /// <summary>
    /// Saves the time at each midnight, for games left open. Otherwise, setting the clock back would bring that day's gifts again.
    /// </summary>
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
    /// How many seconds the server's clock is ahead because the machine's was set back. Without this, changing the date to and fro would bring new
    /// daily gifts each time. A clock that was set back by more than a week counts as corrected, and is followed.
    /// </summary>
    double HeldAt(double now) => double.TryParse(_database.Find(ToldPath), out var told) && told - now is > 0 and < Week and var held ? held : 0;

    // Empty for China, where the game isn't offered: the locale is only a guess at where the player is, and mustn't stop the game.
    static string CountryOf(string locale) => SystemLanguage.CountryOf(locale) is var country and not "CN" ? country ?? CountryOfPlainLanguages : "";
}
