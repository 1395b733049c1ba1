namespace Lampway;

/// <summary>The prices of upgrades in gems, and how many stars the player must have won for them.</summary>
public class UpgradeScriptableObject
{
    // Each table has one column for each kind of star, in the order of StarType.
    static readonly ImmutableArray<string> Columns = ["towers", "powers", "purple"];

    /// <summary>The prices. Each row is a level of a node, from 0.</summary>
    public TextFile costs = null!;

    /// <summary>The stars. Each row is a node, and its cells list the stars for all levels.</summary>
    public TextFile conditions = null!;

    List<int>[] Costs => field ??= [.. Columns.Select(CSVReader.Read(costs).Ints)];
    List<List<int>[]> Conditions => field ??= CSVReader.ReadAndParseData(conditions, row => Columns.Select(column => Stars(row, column)).ToArray());

    /// <summary>The price in gems for raising a node to that level.</summary>
    public int GetCost(StarType starType, int level) => Enum.IsDefined(starType) ? Nearest(Costs[(int)starType], level) : 0;

    /// <summary>How many stars the player must have won to raise a node by one level. They aren't spent.</summary>
    /// <param name="level">The node's index in its tree.</param>
    /// <param name="itemLevel">The node's present level.</param>
    public int GetStar(StarType starType, int level, int itemLevel) => Enum.IsDefined(starType) ? Nearest(Conditions[level][(int)starType], itemLevel) : 0;

    static List<int> Stars(Row row, string column) => row.Has(column) ? row.Ints(column) : throw row.Mistake(column, "the stars are missing");

    static int Nearest(List<int> entries, int index) => entries[Math.Clamp(index, 0, entries.Count - 1)];
}
