namespace Lampway;

/// <summary>A shelf of the shop: what one of its sub-tabs shows.</summary>
public abstract class ContentShopTab : Component
{
    public ShopPlace place;

    /// <summary>Whose rows lie on it.</summary>
    public LocalDataType table;

    /// <summary>What it has for this player now.</summary>
    public List<ShopItemData> Offers => [.. BaseData.Instance.RowsOf<ShopItemData>(table).Where(IsOffered)];

    /// <summary>An empty shelf isn't seen.</summary>
    public virtual bool IsEmpty => Offers.Count == 0;

    /// <summary>Comes each time the sub-tab is chosen, with the rows of its table.</summary>
    public abstract void SetData(IReadOnlyList<ShopItemData> offers);

    /// <summary>What it calls that offer; null if it isn't sold here.</summary>
    public virtual string? NameOf(ShopItemData offer) => null;

    /// <summary>Shows anew what the profile has changed.</summary>
    public abstract void ReloadData();

    /// <summary>Without a store, what only money buys is left out. A row of nothing stands for offers that others make.</summary>
    protected virtual bool IsOffered(ShopItemData offer) =>
        offer.Quantity > 0 && (!offer.IsOnlyForMoney || ShopService.Instance.IsForSale(offer)) && !LacksStamps(offer);

    /// <summary>Only money brings stamps. Without a store, those that are left buy what they are enough for.</summary>
    static bool LacksStamps(ShopItemData offer) =>
        offer.ItemBuyType == ItemType.Mileage && !Backend.Get<IStore>().IsOpen && !BaseUser.Instance.MoneyData.CheckCanBuyItem(offer.GetSpentItem());
}
