namespace Runtime;

/// <summary>Puts a world's boxes in their places.</summary>
sealed class Layout(World world)
{
    public void Step() => _ = world;
}
