namespace Lampway.Desktop;

/// <summary>Decides which slow frames are logged. On a slow machine all frames are, and would push everything else out of the log.</summary>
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
