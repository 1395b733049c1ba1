namespace Runtime;

public readonly record struct ClipEvent(string Name, float Time);

/// <summary>One motion of a rig, and the events in it in order of time.</summary>
/// <param name="Loops">It is made to go round; whoever plays it on a puppet still decides.</param>
public sealed record RigClip(string Name, float Length, bool Loops, IReadOnlyList<ClipEvent> Events)
{
    /// <summary>The figure is seen from behind.</summary>
    public bool IsBehind { get; internal init; }

    internal BoneCurve[] Curves { get; init; } = [];

    /// <summary>When its blows land, whatever their events are called.</summary>
    internal float[] Hits { get; init; } = [];

    /// <summary>Stands in for a clip that doesn't exist.</summary>
    internal static RigClip Missing(string name) => new(name, 0, false, []);
}
