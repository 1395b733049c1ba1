namespace Runtime;

/// <summary>A surface for widgets, which count in screen units.</summary>
public class Canvas : Component, ISurrounds
{
    public Camera? camera { get; set; }
    public string? sortingLayer { get; set; }
    public int? order { get; set; }
    public bool takesTaps { get; set; } = true;
    public bool inWorld { get; set; }

    /// <summary>Figures and particles below it run on real time.</summary>
    public bool realTime { get; set; }

    /// <summary>The seconds that this tick brings to a figure or to particles on that object.</summary>
    internal static float DeltaFor(Node node) => RunsOnRealTime(node) ? node.World.Clock.RealDelta : node.World.Clock.Delta;

    internal static bool RunsOnRealTime(Node? node) => node?.GetAbove<Canvas>() is { } canvas && (canvas.realTime || RunsOnRealTime(canvas.Node.Parent));

    bool ISurrounds.Surround(ref Surroundings below) => throw new NotImplementedException();
}
