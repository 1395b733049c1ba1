namespace Runtime;

/// <summary>The time of a world in seconds: real time, and scaled time, which can pause and run faster.</summary>
public sealed class Clock
{
    /// <summary>The allowed error when comparing times, in seconds. Rounding can make sixty ticks of 1/60 s slightly less than a second.</summary>
    internal const double Slack = 1e-5;

    readonly IHost _host;

    internal Clock(IHost host) => _host = host;

    /// <summary>The length of the current tick in scaled seconds.</summary>
    public float Delta { get; private set; }
    public float RealDelta { get; private set; }
    public double Now { get; private set; }
    public double RealNow { get; private set; }
    public long Ticks { get; private set; }

    /// <summary>The speed of scaled time: 0 pauses, 2 is double speed. Counts from the next tick on.</summary>
    public float Scale
    {
        get;
        set => field = float.IsFinite(value) && value >= 0 ? value : throw new ArgumentOutOfRangeException(nameof(value), value, "Scale must be finite, and at least 0");
    } = 1;

    /// <summary>The host's clock, in seconds since 1970.</summary>
    public double Utc => _host.Utc;

    internal void Advance(float realSeconds, bool standsStill)
    {
        RealDelta = realSeconds;
        Delta = standsStill ? 0 : realSeconds * Scale;
        RealNow += RealDelta;
        Now += Delta;
        Ticks++;
    }
}
