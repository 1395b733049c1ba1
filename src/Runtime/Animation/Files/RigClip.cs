namespace Runtime;

public readonly record struct ClipEvent(string Name, float Time);

/// <summary>A movement of a rig, with its events in order of time.</summary>
/// <param name="Loops">True if the clip is made for repeating. Whoever plays it can still decide otherwise.</param>
public sealed record RigClip(string Name, float Length, bool Loops, IReadOnlyList<ClipEvent> Events)
{
    /// <summary>True if the figure is shown from behind.</summary>
    public bool IsBehind { get; internal init; }

    internal BoneCurve[] Curves { get; init; } = [];

    /// <summary>The seconds at which blows land, whatever their events are called.</summary>
    internal float[] Hits { get; init; } = [];

    /// <summary>An empty clip with this name, for example in place of one that doesn't exist.</summary>
    internal static RigClip Missing(string name) => new(name, 0, false, []);
}
