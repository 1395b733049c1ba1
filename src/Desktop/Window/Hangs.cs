namespace Lampway.Desktop;

/// <summary>Tells which late frames the log must hear of. On a slow machine all are late, and would push everything else out of it.</summary>
sealed class Hangs
{
    const double ShortestSeconds = .05, QuietSeconds = 10, MuchWorse = 2;

    double _toldAt = double.NegativeInfinity, _told;

    public bool IsNews(double frameSeconds, double now)
    {
        if (frameSeconds <= ShortestSeconds || (now < _toldAt + QuietSeconds && frameSeconds < _told * MuchWorse))
            return false;

        _toldAt = now;
        _told = frameSeconds;
        return true;
    }
}
