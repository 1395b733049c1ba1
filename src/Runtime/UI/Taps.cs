namespace Runtime;

/// <summary>Brings the player's touches to the widgets.</summary>
public sealed class Taps(World world)
{
    internal void Deliver() => _ = world;
}
