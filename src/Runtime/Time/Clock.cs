namespace Runtime;

/// <summary>A world's time in seconds: real, and scaled by pause and speed-up.</summary>
public sealed class Clock
{
    /// <summary>Ticks are counted in single precision, so sixty of 1/60 s may fall this short of a second.</summary>
    internal const double Slack = 1e-5;

    readonly IHost _host;

    internal Clock(IHost host) => _host = host;

    /// <summary>The scaled length of this tick.</summary>
    public float Delta { get; private set; }
    public float RealDelta { get; private set; }
    public double Now { get; private set; }
    public double RealNow { get; private set; }
    public long Ticks { get; private set; }

    /// <summary>0 pauses, 2 is double speed; it counts from the next tick on.</summary>
    public float Scale
    {
        get;
        set => field = float.IsFinite(value) && value >= 0 ? value : throw new ArgumentOutOfRangeException(nameof(value), value, "Time runs forwards");
    } = 1;

    /// <summary>Seconds since 1970, as the host tells them.</summary>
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
