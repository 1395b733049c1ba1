namespace Lampway;

/// <summary>An offer of several things at once. Its price and limits are those of its first row.</summary>
public class SaleBundleItemData(Row row) : ShopItemData(row)
{
    /// <summary>One entry for each of its rows, the first included.</summary>
    public readonly List<ShopItemData> itemList = [];

    public void AddData(Row entry) => itemList.Add(new ShopItemData(entry));

    /// <summary>Its entries as they are written, nothing drawn or chosen yet, and the mileage that comes with them.</summary>
    public List<BaseItem> GetRawGiftsItemsData()
    {
        var gifts = itemList.ConvertAll(entry => new BaseItem(entry));
        if ((int)vipPoint > 0)
            gifts.Add(new BaseItem(0, (int)vipPoint, ItemType.Mileage));
        return gifts;
    }
}
