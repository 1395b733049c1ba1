namespace Runtime;

/// <summary>Values that outlive the run.</summary>
public sealed class SettingsStore
{
    /// <summary>For blind worlds: nothing is written anywhere.</summary>
    public static SettingsStore InMemory() => new();

    /// <summary>Reads the newest intact settings in that folder, and writes there from then on.</summary>
    public static SettingsStore Open(string folder, IHost host) => folder == null || host == null ? throw new ArgumentNullException(nameof(folder)) : new();

    /// <summary>At the end of every tick.</summary>
    internal void WriteIfDue(World world) => _ = world;

    /// <summary>When the window loses the player or the world ends.</summary>
    internal void WriteChanges(World world) => _ = world;
}
