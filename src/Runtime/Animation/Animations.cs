namespace Runtime;

/// <summary>Moves a world's figures, animators and cutscenes on.</summary>
sealed class Animations(World world)
{
    public void Step() => _ = world;
}
