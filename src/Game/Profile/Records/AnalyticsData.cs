using Newtonsoft.Json;

namespace Lampway;

/// <summary>How often and how long the game was played on this device.</summary>
public class AnalyticsData() : IData(PlayerPrefsConstants.ANALYTICS_DATA)
{
    [JsonProperty("10")] public float timeUserOnline;   // seconds

    double _countedSeconds;   // of this run

    [JsonProperty("12")] public long SessionNumber { get; private set; }

    public override void InsertData(IChildrenData? data)
    {
        if (data is AnalyticsData saved)
            (timeUserOnline, SessionNumber) = (saved.timeUserOnline, saved.SessionNumber);
    }

    public void AddSessionNumber(int number)
    {
        SessionNumber += number;
        AddStackSaveData();
    }

    /// <summary>Adds the time that the game has run since it was last counted.</summary>
    public void CountTimeOnline()
    {
        var now = World.Current.Clock.RealNow;
        timeUserOnline += (float)(now - _countedSeconds);
        _countedSeconds = now;
        AddStackSaveData();
    }
}
