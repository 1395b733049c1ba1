namespace Lampway;

/// <summary>One shelf of the shop, which a sub-tab shows.</summary>
public abstract class ContentShopTab : Component
{
    public ShopPlace place;

    /// <summary>The table with the shelf's offers.</summary>
    public LocalDataType table;

    /// <summary>The offers that this player can see on the shelf now.</summary>
    public List<ShopItemData> Offers => [.. BaseData.Instance.RowsOf<ShopItemData>(table).Where(IsOffered)];

    /// <summary>If true, the shop leaves the shelf out.</summary>
    public virtual bool IsEmpty => Offers.Count == 0;

    /// <summary>Shows the rows of the shelf's table. Called each time the player opens the sub-tab.</summary>
    public abstract void SetData(IReadOnlyList<ShopItemData> offers);

    /// <summary>The offer's name on this shelf; null if it isn't sold here.</summary>
    public virtual string? NameOf(ShopItemData offer) => null;

    /// <summary>Updates the shelf after the profile has changed.</summary>
    public abstract void ReloadData();

    /// <summary>True if the player can see the offer. Without a store, things that only money buys are hidden. Rows without a quantity always are.</summary>
    protected virtual bool IsOffered(ShopItemData offer) =>
        offer.Quantity > 0 && (!offer.IsOnlyForMoney || ShopService.Instance.IsForSale(offer)) && !LacksStamps(offer);

    /// <summary>True if the player can never afford this offer. Only purchases for money bring stamps, so without a store they get no new ones.</summary>
    static bool LacksStamps(ShopItemData offer) =>
        offer.ItemBuyType == ItemType.Mileage && !Backend.Get<IStore>().IsOpen && !BaseUser.Instance.MoneyData.CheckCanBuyItem(offer.GetSpentItem());
}
