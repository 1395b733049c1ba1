namespace Runtime;

/// <summary>What there is to see in one frame, as quads from back to front.</summary>
public sealed class DrawList
{
    internal void Fill(World world) => throw new NotImplementedException();
}
