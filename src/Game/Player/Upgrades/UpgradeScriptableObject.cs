namespace Lampway;

/// <summary>What a level of an upgrade costs in gems, and how many stars the player must have won for it.</summary>
public class UpgradeScriptableObject
{
    // Each table has a column for every kind of star, in the order of StarType.
    static readonly ImmutableArray<string> Columns = ["towers", "powers", "purple"];

    /// <summary>A row for each level of a node, from 0.</summary>
    public TextFile costs = null!;

    /// <summary>A row for each node; a cell lists the stars for its levels.</summary>
    public TextFile conditions = null!;

    List<int>[] Costs => field ??= [.. Columns.Select(CSVReader.Read(costs).Ints)];
    List<List<int>[]> Conditions => field ??= CSVReader.ReadAndParseData(conditions, row => Columns.Select(column => Stars(row, column)).ToArray());

    /// <summary>The gems for raising a node to that level.</summary>
    public int GetCost(StarType starType, int level) => Enum.IsDefined(starType) ? Nearest(Costs[(int)starType], level) : 0;

    /// <summary>The stars for raising a node by one level. The player keeps them.</summary>
    /// <param name="level">The node's place in its tree.</param>
    /// <param name="itemLevel">The level that it has now.</param>
    public int GetStar(StarType starType, int level, int itemLevel) => Enum.IsDefined(starType) ? Nearest(Conditions[level][(int)starType], itemLevel) : 0;

    static List<int> Stars(Row row, string column) => row.Has(column) ? row.Ints(column) : throw row.Mistake(column, "the stars are missing");

    static int Nearest(List<int> entries, int index) => entries[Math.Clamp(index, 0, entries.Count - 1)];
}
