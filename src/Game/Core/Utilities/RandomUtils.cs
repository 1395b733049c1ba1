namespace Lampway;

/// <summary>The game's dice. All draws come from the world's one source, so the same seed gives the same game.</summary>
public static partial class RandomUtils
{
    /// <summary>As a limit of <see cref="Random{T}(IReadOnlyList{T}, int)"/>: all of the list.</summary>
    const int WholeList = -1;

    public static Random rand => World.Current.Random;

    /// <summary>An empty range gives its beginning, without a draw.</summary>
    public static int Range(int inclusiveMin, int exclusiveMax) => inclusiveMin < exclusiveMax ? rand.Next(inclusiveMin, exclusiveMax) : inclusiveMin;

    /// <summary>Stays below the end, also where rounding would reach it. An empty range gives its beginning, without a draw.</summary>
    public static float Range(float inclusiveMin, float inclusiveMax) =>
        inclusiveMin < inclusiveMax ? Math.Min(rand.Between(inclusiveMin, inclusiveMax), float.BitDecrement(inclusiveMax)) : inclusiveMin;

    /// <param name="rate">The chance of true, from 0 to 1.</param>
    public static bool GetBool(float rate) => rand.NextDouble() < rate;

    /// <summary>From 0 to one below the limit.</summary>
    public static int Next(int maxValue) => rand.Next(maxValue);

    /// <summary>A point on a circle round the origin, at the depth that sorts it among the units.</summary>
    [Kept]
    public static Vector3 RandomPointOnUnitCircle(float radius)
    {
        var (sin, cos) = float.SinCos(rand.NextSingle() * float.Tau);
        return new Vector3(sin * radius, cos * radius, cos * radius / 10);
    }

    /// <summary>Any item; nothing if there is none.</summary>
    public static T? Random<T>(IReadOnlyList<T>? list) => Random(list, WholeList);

    /// <summary>One of the first <paramref name="maxValue"/> items, with -1 of all; nothing if there is none.</summary>
    public static T? Random<T>(IReadOnlyList<T>? list, int maxValue) =>
        list is { Count: > 0 } ? list[Next(maxValue == WholeList ? list.Count : maxValue)] : default;

    /// <summary>Any value but the ignored ones, which must leave one.</summary>
    public static T RandomEnumValue<T>(params T[] itemIgnores) where T : struct, Enum
    {
        var kept = Enum.GetValues<T>().Except(itemIgnores).ToList();
        return kept[Range(0, kept.Count)];
    }

    /// <summary>The numbers from 0 to one below the count, shuffled.</summary>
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

    /// <summary>A shuffled copy.</summary>
    public static List<T> GetRandomList<T>(IReadOnlyList<T>? list) => list == null ? [] : GetRandomIndexList(list.Count).ConvertAll(index => list[index]);

    [Kept] public static float WeightSum<T>(IReadOnlyList<T> list) where T : class, IRateData => list.Sum(item => item.Weight);

    /// <summary>Tells each item its share of all weights.</summary>
    [Kept]
    public static void CalculateRate<T>(IReadOnlyList<T> list) where T : class, IRateData
    {
        var total = WeightSum(list);
        foreach (var item in list)
            item.Rate = item.Weight / total;
    }

    /// <summary>An item, as likely as its share of all weights; nothing if none has weight.</summary>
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

    /// <summary>An item by its weight, but the first has one lot more and the last one fewer: so the first may come with no weight at all.</summary>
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
