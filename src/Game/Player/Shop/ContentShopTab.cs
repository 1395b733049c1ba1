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

    /// <summary>Shows these offers on the shelf. Called each time the player opens it.</summary>
    public abstract void SetData(IReadOnlyList<ShopItemData> offers);

    /// <summary>The offer's name on this shelf; null if it isn't sold here, or is a rune chest.</summary>
    public virtual string? NameOf(ShopItemData offer) => null;

    /// <summary>Updates the shelf after the profile has changed.</summary>
    public abstract void ReloadData();

    /// <summary>True if the player can see the offer. What only real money buys is hidden if this build sells nothing for that.</summary>
    protected virtual bool IsOffered(ShopItemData offer) =>
        offer.Quantity > 0 && (!offer.IsOnlyForMoney || ShopService.Instance.IsForSale(offer)) && !LacksStamps(offer);

    /// <summary>True if the player has too few stamps for the offer, and this build has no store. Stamps come with purchases for money.</summary>
    static bool LacksStamps(ShopItemData offer) =>
        offer.ItemBuyType == ItemType.Mileage && !Backend.Get<IStore>().IsOpen && !BaseUser.Instance.MoneyData.CheckCanBuyItem(offer.GetSpentItem());
}
