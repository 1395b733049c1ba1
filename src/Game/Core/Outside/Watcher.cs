namespace Lampway;

/// <summary>Whoever watches a place in the database holds one, and lets go of it when he has seen enough.</summary>
public sealed class Watcher(Action stop) : IDisposable
{
    public void Dispose() => stop();
}
