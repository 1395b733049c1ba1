namespace Lampway;

/// <summary>Random values for what can decide the game. All come from <see cref="World.Random"/>, so the same seed gives the same values.</summary>
public static partial class RandomUtils
{
    /// <summary>A special value of <c>maxValue</c>, not a real limit: <c>Random</c> then chooses from the whole list.</summary>
    const int WholeList = -1;

    public static Random rand => World.Current.Random;

    /// <summary>A random number from the range. If the range is empty, its beginning, without using up a random number.</summary>
    public static int Range(int inclusiveMin, int exclusiveMax) => inclusiveMin < exclusiveMax ? rand.Next(inclusiveMin, exclusiveMax) : inclusiveMin;

    /// <summary>A random number below <c>inclusiveMax</c>. If the range is empty, its beginning, without using up a random number.</summary>
    public static float Range(float inclusiveMin, float inclusiveMax) =>
        inclusiveMin < inclusiveMax ? Math.Min(rand.Between(inclusiveMin, inclusiveMax), float.BitDecrement(inclusiveMax)) : inclusiveMin;

    /// <param name="rate">The chance of true, from 0 to 1.</param>
    public static bool GetBool(float rate) => rand.NextDouble() < rate;

    /// <summary>A random number from 0 to one below the limit.</summary>
    public static int Next(int maxValue) => rand.Next(maxValue);

    /// <summary>A random point on a circle round the origin, with the depth that sorts it among the units.</summary>
    [Kept]
    public static Vector3 RandomPointOnUnitCircle(float radius)
    {
        var (sin, cos) = float.SinCos(rand.NextSingle() * float.Tau);
        return new Vector3(sin * radius, cos * radius, cos * radius / 10);
    }

    /// <summary>A random item; null, or 0 for numbers, if the list is empty.</summary>
    public static T? Random<T>(IReadOnlyList<T>? list) => Random(list, WholeList);

    /// <summary>A random item of the first <paramref name="maxValue"/>; with -1, of all. Null, or 0 for numbers, if the list is empty.</summary>
    public static T? Random<T>(IReadOnlyList<T>? list, int maxValue) =>
        list is { Count: > 0 } ? list[Next(maxValue == WholeList ? list.Count : maxValue)] : default;

    /// <summary>A random value of an enum, except the ignored ones. At least one must be left.</summary>
    public static T RandomEnumValue<T>(params T[] itemIgnores) where T : struct, Enum
    {
        var kept = Enum.GetValues<T>().Except(itemIgnores).ToList();
        return kept[Range(0, kept.Count)];
    }

    /// <summary>The numbers from 0 to one below the count, in random order.</summary>
    public static List<int> GetRandomIndexList(int count)
    {
        List<int> pool = [.. Enumerable.Range(0, Math.Max(count, 0))], drawn = [];
        while (pool.Count > 0)
        {
            var place = Range(0, pool.Count);
            drawn.Add(pool[place]);
            pool.RemoveAt(place);
        }
        return drawn;
    }

    /// <summary>A copy of the list in random order.</summary>
    public static List<T> GetRandomList<T>(IReadOnlyList<T>? list) => list == null ? [] : GetRandomIndexList(list.Count).ConvertAll(index => list[index]);

    [Kept] public static float WeightSum<T>(IReadOnlyList<T> list) where T : class, IRateData => list.Sum(item => item.Weight);

    /// <summary>Sets each item's <see cref="IRateData.Rate"/> to its share of all weights.</summary>
    [Kept]
    public static void CalculateRate<T>(IReadOnlyList<T> list) where T : class, IRateData
    {
        var total = WeightSum(list);
        foreach (var item in list)
            item.Rate = item.Weight / total;
    }

    /// <summary>A random item, more likely the larger its weight; null if no item has any.</summary>
    [Kept]
    public static T? RandomRate<T>(IReadOnlyList<T> list) where T : class, IRateData
    {
        CalculateRate(list);
        var drawn = Range(0f, 1f);
        var sum = 0f;
        foreach (var item in list)
        {
            sum += item.Rate;
            if (drawn <= sum)
                return item;
        }
        return null;
    }

    /// <summary>A random item by weight, with slightly more chance for the first one, even if it has no weight, and less for the last.</summary>
    [Kept]
    public static T? RandomWeight<T>(IReadOnlyList<T> list) where T : class, IRateData
    {
        var drawn = Next((int)WeightSum(list));
        var sum = 0;
        foreach (var item in list)
        {
            sum += item.Weight;
            if (drawn <= sum)
                return item;
        }
        return null;
    }
}
