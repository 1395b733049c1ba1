namespace Lampway;

/// <summary>The gift for reaching a league of the tournament, which consists of several items. Not used by the game.</summary>
public class GiftItemLocalData(Row row) : BaseItemData(row)
{
    /// <summary>All items of the gift: one for each of its rows in the table.</summary>
    public readonly List<GiftItemLocalData> ItemsData = [];

    public override void AddData(Row row) => ItemsData.Add(new GiftItemLocalData(row));
}
