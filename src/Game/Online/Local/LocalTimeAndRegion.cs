namespace Lampway;

/// <summary>Tells the server's time from the machine's clock, and the player's country from the system's locale.</summary>
public sealed class LocalTimeAndRegion
{
    const double LongestOffsetSeconds = 1e9;   // some thirty years
    const string CountryOfPlainLanguages = "US";

    public LocalTimeAndRegion(LocalBackend backend)
    {
        OffsetSeconds = backend.Settings.Number("clockOffsetSeconds", or: 0, least: -LongestOffsetSeconds, most: LongestOffsetSeconds);
        Country = backend.Settings.Text("country");
        City = backend.Settings.Text("city") ?? "Local";
        backend.Get<LocalFunctions>().Offer(FirebaseFunc.TimeFunction, _ => new(Tell()));
    }

    /// <summary>How far the server's clock is ahead of the machine's.</summary>
    public double OffsetSeconds { get; set; }

    /// <summary>Null for that of the locale.</summary>
    public string? Country { get; set; }

    public string City { get; set; }

    CloudMap Tell() => new()
    {
        ["datetime"] = DateTime.UnixEpoch.AddSeconds(World.Current.Clock.Utc + OffsetSeconds).ToString("O"),
        ["country"] = Country ?? CountryOf(World.Current.Host.Device.Language),
        ["city"] = City,
    };

    // A locale is only a guess at where someone is, so it never names the country in which the game would close for good.
    static string CountryOf(string locale) => locale.Split('-') is [_, .., { Length: 2 } country and not "CN"] ? country : CountryOfPlainLanguages;
}
