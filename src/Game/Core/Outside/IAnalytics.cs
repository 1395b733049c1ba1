namespace Lampway;

/// <summary>The service that records what players do.</summary>
public interface IAnalytics
{
    /// <summary>Checks whether the backend can be used on this device, and answers in a later tick.</summary>
    void Start(Action<bool> isAvailable);

    /// <param name="parameters">Sent in this order. Names may repeat.</param>
    void LogEvent(string name, IReadOnlyList<AnalyticsParameter> parameters);

    void SetProperty(string name, string value);

    void SetUserId(string id);
}

/// <summary>The service that finds out what brings players to the game, and how far they get.</summary>
public interface IAttribution
{
    void LogEvent(string name, IReadOnlyList<AnalyticsParameter> parameters);
}

/// <summary>A named value of an event: a text, a whole number or a fraction.</summary>
public readonly record struct AnalyticsParameter
{
    public AnalyticsParameter(string name, string value)
    {
        Name = name;
        Value = value;
    }

    public AnalyticsParameter(string name, long value)
    {
        Name = name;
        Value = value;
    }

    public AnalyticsParameter(string name, double value)
    {
        Name = name;
        Value = value;
    }

    public string Name { get; }
    public object Value { get; }
}
