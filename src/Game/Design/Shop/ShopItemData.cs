namespace Lampway;

/// <summary>An offer of the store.</summary>
public class ShopItemData(Row row) : BaseItemData(row)
{
    public readonly int imageId = row.Int("image_id", or: 0);
    public readonly float vipPoint = row.Float("vip_point", or: 0);   // mileage that comes with a purchase
}
