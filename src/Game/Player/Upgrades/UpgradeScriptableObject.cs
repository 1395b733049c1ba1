namespace Lampway;

/// <summary>The prices of upgrades in gems, and how many stars the player must have won for them.</summary>
public class UpgradeScriptableObject
{
    // The columns of both tables, one for each kind of star, in the order of StarType.
    static readonly ImmutableArray<string> Columns = ["towers", "powers", "purple"];

    /// <summary>The table of prices in gems. Its rows, counted from 0, are the levels to which a node is raised; level 1 opens it.</summary>
    public TextFile costs = null!;

    /// <summary>The table of stars that are needed. Row 0 is for the first node of every tree, and so on. A cell lists all levels.</summary>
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
