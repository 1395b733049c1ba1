namespace Lampway.Desktop;

/// <summary>Chooses slow frames for the log: one in ten seconds, or more if they get much slower. Otherwise, slow machines would fill it.</summary>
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
