namespace Runtime;

/// <summary>What is often drawn from <see cref="World.Random"/> and <see cref="World.Looks"/>.</summary>
public static class Chance
{
    public static float Between(this Random random, float least, float most) => least + random.NextSingle() * (most - least);

    /// <summary>A place in a list, but not the last one drawn; -1 for that allows all.</summary>
    public static int Other(this Random random, int last, int count) => last < 0 ? random.Next(count) : (last + 1 + random.Next(count - 1)) % count;
}
