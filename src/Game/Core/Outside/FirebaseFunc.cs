using System.Globalization;

namespace Lampway;

/// <summary>Asks the server for the time, by which it sets the game's clock, and for the player's region. Also redeems gift codes.</summary>
public partial class FirebaseFunc : RootService<FirebaseFunc>
{
    public const string TimeFunction = "commons-currtimesv", TimeFormat = "MM/dd/yyyy hh:mm:ss";

    TimeAndRegion? _answer;
    double _answeredAt;   // the clock's RealNow when the server told the time

    /// <summary>The code of the country where the server sees the player, for example "de". Empty while it isn't known.</summary>
    public string Country { get; private set; } = "";
    [Kept] public string City { get; private set; } = "";

    /// <summary>The server's time in UTC, whatever the device's clock says. Until the server has answered, the device's local time.</summary>
    public DateTime TimeServer => TimeManager.IsSyncedTimeWithServer ? TimeManager.Now : TimeManager.DeviceLocalNow;

    public string TimeServerString => TimeServer.ToString(TimeFormat, CultureInfo.InvariantCulture);

    public override void Started() => GetCurrTimeServer(null);

    /// <summary>
    /// Sets the clock by the server's time. Asks the server only if it hasn't answered before. Calls back once, in a later tick: with the answer, or
    /// null if none came in time.
    /// </summary>
    public void GetCurrTimeServer(Action<TimeAndRegion?>? callback) => Run(IEGetCurrTimeServer(callback));

    IEnumerable<Wait> IEGetCurrTimeServer(Action<TimeAndRegion?>? callback)
    {
        yield return Patience.ForBackend();
        yield return Wait.NextTick;

        if (_answer == null)
        {
            var hasReplied = false;
            Backend.Get<ICloudFunctions>().Call(TimeFunction, [], reply =>
            {
                hasReplied = true;
                Keep(reply);
            });
            yield return Patience.Until(() => hasReplied);
        }

        // An answer that came too late for an earlier request counts, too. So a successful call always means that the clock is set.
        if (_answer != null)
            Accept(_answer);
        callback?.Invoke(_answer);
    }

    void Keep(Reply<CloudMap> reply)
    {
        if (Read(reply.Value) is { } answer)
        {
            _answer = answer;
            _answeredAt = World.Clock.RealNow;
        }
        else
        {
            Log.Info($"[Time] no time from the server ({(reply.Value == null ? reply.Status : "unreadable answer")}); the clock stays as it is");
        }
    }

    static TimeAndRegion? Read(CloudMap? map) =>
        map?.Text("country") is { } country && map.Text("city") is { } city
        && DateTime.TryParse(map.Text("datetime"), null, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var time)
            ? new TimeAndRegion(time, country.ToLowerInvariant(), city)
            : null;

    void Accept(TimeAndRegion answer)
    {
        Country = answer.country;
        City = answer.city;
        TimeManager.Setup(answer.timeServer.AddSeconds(World.Clock.RealNow - _answeredAt), isSyncSuccess: true);
    }

    /// <summary>The server's time in UTC, and the country and city where it sees the player.</summary>
    public sealed record TimeAndRegion(DateTime timeServer, string country, string city, bool result = true);
}
