namespace Runtime;

/// <summary>What there is to hear in a world.</summary>
public sealed class Sound(World world)
{
    internal void Step() => _ = world;
}
