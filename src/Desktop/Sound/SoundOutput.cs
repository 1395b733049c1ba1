namespace Lampway.Desktop;

/// <summary>Plays what a world has to be heard. Without a sound device it stays silent.</summary>
sealed class SoundOutput(World world) : IDisposable
{
    /// <summary>Once a frame, after the world's step.</summary>
    public void Update() => _ = world;

    public void Dispose() { }
}
