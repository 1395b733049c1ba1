namespace Lampway;

/// <summary>An offer of the shop: what a purchase gives, and its price in money or in a currency of the game.</summary>
public class ShopItemData(Row row) : BaseItemData(row)
{
    public readonly float Bonus = row.Float("bonus", or: 0);                                  // in percent, added to the quantity
    [Kept] public readonly int quantity_previous = row.Int("quantity_previous", or: 0);              // an earlier quantity, shown crossed out
    public readonly IReadOnlyList<BaseItem> gifts = row.Items("gifts");                       // the contents of an event's offer
    public readonly float vipPoint = row.Float("vip_point", or: 0);                           // how many stamps come with a purchase

    public readonly string productID = row.Text("product_id", or: "");                        // empty if the offer isn't sold for money
    public readonly float price = row.Float("price", or: 0);                                  // in money if there is a product id
    public readonly float pricePrevious = row.Float("price_previous", or: 0);                 // an earlier price, shown crossed out
    public readonly ItemType ItemBuyType = row.Enum<ItemType>("spent_type", or: ItemType.Ruby);
    public readonly int itemBuyQuantity = row.Int("spent_quantity", or: (int)MathF.Round(row.Float("price", or: 0)));
    public readonly int unlockPrice = row.Int("unlock_price", or: 0);

    public readonly bool IsConsumable = row.Int("consumable", or: 0) > 0;                     // true if it can be bought again
    public readonly int LimitNumberInDay = row.Int("limit_number_in_day", or: 0);             // how often it can be bought; 0 means no limit
    public readonly int LimitTotalNumber = row.Int("limit_total_number", or: 0);
    public readonly long TimeResetNextBuy = row.Long("time_reset_next_buy", or: 0);           // how long it is offered, in days or seconds, depending on the table
    public readonly int DayNumberReceive = row.Int("day_number_receive", or: 0);              // over how many days a plan pays

    public readonly int imageId = row.Int("image_id", or: 0);
    [Kept] public readonly int Order = row.Int("order", or: 0);
    [Kept] public readonly bool IsPromoIAP = row.Int("is_promo_iap", or: 0) > 0;
    public readonly bool isChampion = row.Text("champion", or: "") == "1";
    public readonly string keySave = row.Text("key_save", or: "");                            // under this name the player's choices are stored if there is no product id

    public bool IsLimitNumberInDay => LimitNumberInDay > 0;

    /// <summary>The price of the product in money.</summary>
    public virtual float MoneyPrice => price;

    /// <summary>What a purchase gives. Bundles draw random items anew at each call, so call it once for each purchase.</summary>
    public virtual List<BaseItem> GetGifts() => [GetGiftItem()];

    public BaseItem GetGiftItem() => new(this);
    public RewardItemData GetOnceGiftBase() => new(this);

    // These two include the bonus.
    public RewardItemData GetOnceGift() => new(Id, Quantity + (int)(Bonus / 100 * Quantity), Type);
    public BaseItem GetOnceGiftBonus() => new(GetOnceGift());

    public List<BaseItem> GetGiftsConfig() => [.. gifts];
    [Kept] public BaseItem? GetFirstGiftsConfig() => gifts.Count > 0 ? gifts[0] : null;

    /// <summary>The contents of an event's offer, after random items are drawn and the player's choices are filled in.</summary>
    public List<BaseItem> CheckAndGetGiftsConfig() =>
        [.. gifts.SelectMany((gift, index) => RewardUtils.CheckGifts([gift], callback: null, DataUtils.GetKeySelected(this, index)))];

    /// <summary>The stamps that come with a purchase; null if there are none.</summary>
    public BaseItem? GetVipPointItem() =>
        vipPoint > 0 ? new BaseItem(0, (int)vipPoint, ItemType.Mileage) : gifts.FirstOrDefault(gift => gift.ItemType == ItemType.Mileage);

    [Kept] public int GetVipPoint() => GetVipPointItem()?.Quantity ?? 0;

    public BaseItem GetSpentItem() => new(0, itemBuyQuantity, ItemBuyType);

    public bool CanBuyIAP() => productID != "";

    /// <summary>True if the offer can't be bought with a currency of the game.</summary>
    public virtual bool IsOnlyForMoney => CanBuyIAP();

    public bool CanBuyFree() => !CanBuyIAP() && itemBuyQuantity < 1;

    /// <param name="checkNullProduct">If true, the result is false for offers that are sold for money.</param>
    public bool CanBuyItem(bool checkNullProduct) => !(checkNullProduct && CanBuyIAP()) && itemBuyQuantity > 0;

    /// <summary>The offer that the player really buys. Sometimes a different one replaces this.</summary>
    public virtual ShopItemData OnSale => this;

    public string GetPrice() => IAPManager.Instance.GetPriceById(productID, MoneyPrice);
    public string GetLocalPrice() => IAPManager.Instance.GetLocalPriceStringById(productID, MoneyPrice);
    [Kept] public string GetPreviousLocalPrice() => DataUtils.ChangeNumberInPriceLocal(this);

    /// <summary>How many times higher the crossed-out price is than the real one.</summary>
    public float GetMuriplier() => IsMarkedDown ? pricePrevious / price : 1;

    /// <summary>How much the offer is worth, in percent of its price.</summary>
    public int ValuePercent => (int)MathF.Round(100 * GetMuriplier() + Bonus);

    [Kept] public int GetSaleOffPercentDisplay() => IsMarkedDown ? (int)((pricePrevious - price) * 100 / pricePrevious) : 0;

    bool IsMarkedDown => price > 0 && pricePrevious > 0;
}
