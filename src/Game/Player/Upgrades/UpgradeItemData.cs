namespace Lampway;

/// <summary>
/// How many stars analytics counts as used by each open node. A node without a number can't open. What it needs is in
/// <see cref="UpgradeScriptableObject"/>.
/// </summary>
public class UpgradeItemData(Row row) : BaseItemData(row)
{
    public readonly IReadOnlyList<UpgradeData> list = [.. StarsIn(row).Select(star => new UpgradeData(star))];

    public UpgradeData? GetDataFromIndex(int index) => list.ElementAtOrDefault(index);

    /// <summary>How many stars analytics counts as used by this one node once it is open; 0 if there is no such node.</summary>
    public int GetStarFromIndex(int index) => GetDataFromIndex(index)?.Star ?? 0;

    /// <summary>The stars that analytics counts for each node of a tree, from the columns level_0 to level_4. Skips missing columns.</summary>
    public static IEnumerable<int> StarsIn(Row row) =>
        Enumerable.Range(0, ConfigStatics.UPGRADE_MAX_NUMBER).Select(node => $"level_{node}").Where(row.Has).Select(column => row.Int(column));

    public record UpgradeData(int Star);
}
