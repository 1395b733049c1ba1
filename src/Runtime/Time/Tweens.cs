namespace Runtime;

/// <summary>Values that change smoothly over time.</summary>
public sealed class Tweens(World world)
{
    internal void Step() => _ = world;
}
