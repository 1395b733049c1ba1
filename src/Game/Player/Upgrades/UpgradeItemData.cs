namespace Lampway;

/// <summary>How many stars each node of a tree needs.</summary>
public class UpgradeItemData(Row row) : BaseItemData(row)
{
    public readonly IReadOnlyList<UpgradeData> list = [.. StarsIn(row).Select(star => new UpgradeData(star))];

    public UpgradeData? GetDataFromIndex(int index) => list.ElementAtOrDefault(index);

    /// <summary>How many stars the node needs; 0 if there is no such node.</summary>
    public int GetStarFromIndex(int index) => GetDataFromIndex(index)?.Star ?? 0;

    /// <summary>The stars from the columns level_0 to level_4. Missing columns are skipped.</summary>
    public static IEnumerable<int> StarsIn(Row row) =>
        Enumerable.Range(0, ConfigStatics.UPGRADE_MAX_NUMBER).Select(node => $"level_{node}").Where(row.Has).Select(column => row.Int(column));

    public record UpgradeData(int Star);
}
