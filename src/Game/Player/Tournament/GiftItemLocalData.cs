namespace Lampway;

/// <summary>A gift that consists of several items.</summary>
public class GiftItemLocalData(Row row) : BaseItemData(row)
{
    /// <summary>One entry for each of its rows, including the first.</summary>
    public readonly List<GiftItemLocalData> ItemsData = [];

    public override void AddData(Row row) => ItemsData.Add(new GiftItemLocalData(row));
}
