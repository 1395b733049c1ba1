namespace Lampway;

/// <summary>A social network that is always there, and notes what it is told in the analytics log.</summary>
public sealed class LocalSocialNetwork(LocalBackend backend) : ISocialNetwork
{
    public bool IsReady { get; private set; }

    public void Start(Action ready) => backend.Later(() =>
    {
        IsReady = true;
        ready();
    });

    public void ReportActivation() => LogEvent("app_activated");

    public void LogEvent(string name, params IReadOnlyList<AnalyticsParameter> parameters) => backend.Get<LocalAnalytics>().Write("social", name, parameters);
}
