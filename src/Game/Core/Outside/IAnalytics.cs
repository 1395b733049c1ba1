namespace Lampway;

/// <summary>The service that counts what players do.</summary>
public interface IAnalytics
{
    /// <summary>Checks whether the backend can be used on this device, and answers in a later tick.</summary>
    void Start(Action<bool> isAvailable);

    /// <param name="parameters">In order; names may repeat.</param>
    void LogEvent(string name, IReadOnlyList<AnalyticsParameter> parameters);

    void SetProperty(string name, string value);

    void SetUserId(string id);
}

/// <summary>The service that finds out what brings players to the game, and how far those come.</summary>
public interface IAttribution
{
    void LogEvent(string name, IReadOnlyList<AnalyticsParameter> parameters);
}

/// <summary>A named text, whole number or fraction that goes with an event.</summary>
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
