namespace Runtime;

/// <summary>What is often drawn from <see cref="World.Random"/> and <see cref="World.Looks"/>.</summary>
public static class Chance
{
    public static float Between(this Random random, float least, float most) => least + random.NextSingle() * (most - least);
}
