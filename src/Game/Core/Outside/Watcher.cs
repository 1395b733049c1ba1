namespace Lampway;

/// <summary>Returned by methods that watch data on the server. Disposing it ends the watching.</summary>
public sealed class Watcher(Action stop) : IDisposable
{
    public void Dispose() => stop();
}
