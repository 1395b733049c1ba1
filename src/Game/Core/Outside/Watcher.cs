namespace Lampway;

/// <summary>Watches a place in the database until it is disposed.</summary>
public sealed class Watcher(Action stop) : IDisposable
{
    public void Dispose() => stop();
}
