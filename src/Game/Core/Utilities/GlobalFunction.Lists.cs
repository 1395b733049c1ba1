namespace Lampway;

// Helpers for lists
public static partial class GlobalFunction
{
    [Kept] public static List<T> ConvertToList<T>(T item) => [item];

    /// <summary>The first component of this type on these objects or on active ones below them.</summary>
    [Kept]
    public static T? GetComponentFromObjects<T>(IEnumerable<Node>? objects) where T : class =>
        objects?.Select(it => it.GetBelow<T>()).FirstOrDefault(it => it != null);

    /// <summary>Splits values into rows. Leaves out rows that begin after the first <paramref name="maxCount"/> values; a single row stays.</summary>
    public static List<List<T>> SplitList<T>(IReadOnlyCollection<T>? values, int groupSize, int maxCount = int.MaxValue)
    {
        if (values == null || groupSize <= 0)
            return [];

        var rows = values.Chunk(groupSize).Select(row => row.ToList());
        return [.. groupSize >= values.Count ? rows : rows.Where((_, index) => index * groupSize < maxCount)];
    }
}
