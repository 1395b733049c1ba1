namespace Lampway;

/// <summary>Tells the game its oldest version that may still be played.</summary>
public sealed class LocalVersionGate
{
    public LocalVersionGate(LocalBackend backend)
    {
        OldestVersion = (int)backend.Settings.Number("oldestVersion", or: 0, least: 0, most: int.MaxValue);
        backend.Get<LocalFunctions>().Offer(CheckForceUpdate.Function, _ => new(new CloudMap { ["version_force"] = OldestVersion }));
    }

    /// <summary>The version without its dots: 123 for 1.2.3.</summary>
    public int OldestVersion { get; set; }
}
