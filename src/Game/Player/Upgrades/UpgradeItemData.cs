namespace Lampway;

/// <summary>How many stars each node of one tree stands for.</summary>
public class UpgradeItemData(Row row) : BaseItemData(row)
{
    public readonly IReadOnlyList<UpgradeData> list = [.. StarsIn(row).Select(star => new UpgradeData(star))];

    public UpgradeData? GetDataFromIndex(int index) => list.ElementAtOrDefault(index);

    /// <summary>0 for a node that there isn't, as after the last one.</summary>
    public int GetStarFromIndex(int index) => GetDataFromIndex(index)?.Star ?? 0;

    /// <summary>From the columns level_0 to level_4; one that is missing leaves no gap.</summary>
    public static IEnumerable<int> StarsIn(Row row) =>
        Enumerable.Range(0, ConfigStatics.UPGRADE_MAX_NUMBER).Select(node => $"level_{node}").Where(row.Has).Select(column => row.Int(column));

    public record UpgradeData(int Star);
}
