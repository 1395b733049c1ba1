namespace Runtime;

/// <summary>Random values that are often needed from <see cref="World.Random"/> and <see cref="World.Looks"/>.</summary>
public static class Chance
{
    public static float Between(this Random random, float least, float most) => least + random.NextSingle() * (most - least);

    /// <summary>A random index for a list, other than the one picked last time, if possible. If <paramref name="last"/> is -1, any index.</summary>
    public static int Other(this Random random, int last, int count) => last < 0 ? random.Next(count) : (last + 1 + random.Next(count - 1)) % count;
}
