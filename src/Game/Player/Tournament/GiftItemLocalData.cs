namespace Lampway;

/// <summary>A gift of several items.</summary>
public class GiftItemLocalData(Row row) : BaseItemData(row)
{
    /// <summary>One for each of its rows, the first included.</summary>
    public readonly List<GiftItemLocalData> ItemsData = [];

    public override void AddData(Row row) => ItemsData.Add(new GiftItemLocalData(row));
}
