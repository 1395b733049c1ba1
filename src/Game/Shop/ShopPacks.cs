namespace Lampway;

// Offers of one thing. The shop's rows and the purchase tell them apart by their class.

public class ShopGemItemData(Row row) : ShopItemData(row);

public class ShopGoldItemData(Row row) : ShopItemData(row);

public class ShopStaminaItemData(Row row) : ShopItemData(row);

public class ShopMileageItemData(Row row) : ShopItemData(row);

/// <summary>One tier of an event's offers.</summary>
public class ListShopItemData
{
    public readonly List<ShopItemData> items = [];
}
