namespace Lampway;

/// <summary>An offer in the shop or elsewhere: what a purchase gives, and its price in money or in a currency of the game.</summary>
public class ShopItemData(Row row) : BaseItemData(row)
{
    /// <summary>In percent: what comes on top of the quantity or, in offers with <see cref="gifts"/>, how much the player saves or gets in addition.</summary>
    public readonly float Bonus = row.Float("bonus", or: 0);
    [Kept] public readonly int quantity_previous = row.Int("quantity_previous", or: 0);              // an earlier quantity. Not used
    public readonly IReadOnlyList<BaseItem> gifts = row.Items("gifts");                       // the contents of an event's offer
    public readonly float vipPoint = row.Float("vip_point", or: 0);                           // loyalty stamps that a purchase for real money brings

    public readonly string productID = row.Text("product_id", or: "");                        // empty if the offer isn't sold for money

    /// <summary>In dollars if there is a product id, otherwise in <see cref="ItemBuyType"/>, as always for single heroes and towers.</summary>
    public readonly float price = row.Float("price", or: 0);
    public readonly float pricePrevious = row.Float("price_previous", or: 0);                 // a higher price, to show savings in percent; 0 if none
    public readonly ItemType ItemBuyType = row.Enum<ItemType>("spent_type", or: ItemType.Ruby);
    public readonly int itemBuyQuantity = row.Int("spent_quantity", or: (int)MathF.Round(row.Float("price", or: 0)));
    public readonly int unlockPrice = row.Int("unlock_price", or: 0);

    /// <summary>If false, and the shop sells the offer for real money, the player can buy it only once.</summary>
    public readonly bool IsConsumable = row.Int("consumable", or: 0) > 0;
    public readonly int LimitNumberInDay = row.Int("limit_number_in_day", or: 0);             // how often it can be had a day; 0 sets no limit
    public readonly int LimitTotalNumber = row.Int("limit_total_number", or: 0);

    /// <summary>How long the offer lasts, in days if its <see cref="BundleOffer.isInDays"/> is true, otherwise in seconds; 0 for no limit.</summary>
    public readonly long TimeResetNextBuy = row.Long("time_reset_next_buy", or: 0);
    public readonly int DayNumberReceive = row.Int("day_number_receive", or: 0);              // over how many days a savings plan pays

    public readonly int imageId = row.Int("image_id", or: 0);
    [Kept] public readonly int Order = row.Int("order", or: 0);
    [Kept] public readonly bool IsPromoIAP = row.Int("is_promo_iap", or: 0) > 0;
    public readonly bool isChampion = row.Text("champion", or: "") == "1";
    public readonly string keySave = row.Text("key_save", or: "");                            // under this name the player's choices are stored if there is no product id

    public bool IsLimitNumberInDay => LimitNumberInDay > 0;

    /// <summary>The price in dollars. Means nothing if the offer isn't sold for real money.</summary>
    public virtual float MoneyPrice => price;

    /// <summary>The offer's items without bonus, `vipPoint` and `gifts`. Bundles draw random ones anew, so call it once for each purchase.</summary>
    public virtual List<BaseItem> GetGifts() => [GetGiftItem()];

    public BaseItem GetGiftItem() => new(this);
    public RewardItemData GetOnceGiftBase() => new(this);

    // The offer's item, with the bonus added to its quantity.
    public RewardItemData GetOnceGift() => new(Id, Quantity + (int)(Bonus / 100 * Quantity), Type);
    public BaseItem GetOnceGiftBonus() => new(GetOnceGift());

    public List<BaseItem> GetGiftsConfig() => [.. gifts];
    [Kept] public BaseItem? GetFirstGiftsConfig() => gifts.Count > 0 ? gifts[0] : null;

    /// <summary>What the offer's <see cref="gifts"/> give, after random items are drawn and the player's choices are filled in.</summary>
    public List<BaseItem> CheckAndGetGiftsConfig() =>
        [.. gifts.SelectMany((gift, index) => RewardUtils.CheckGifts([gift], callback: null, DataUtils.GetKeySelected(this, index)))];

    /// <summary>The loyalty stamps that come with a purchase for real money; null if there are none.</summary>
    public BaseItem? GetVipPointItem() =>
        vipPoint > 0 ? new BaseItem(0, (int)vipPoint, ItemType.Mileage) : gifts.FirstOrDefault(gift => gift.ItemType == ItemType.Mileage);

    [Kept] public int GetVipPoint() => GetVipPointItem()?.Quantity ?? 0;

    public BaseItem GetSpentItem() => new(0, itemBuyQuantity, ItemBuyType);

    public bool CanBuyIAP() => productID != "";

    /// <summary>True if only money buys the offer. Ignores that crystals may buy outfits, too.</summary>
    public virtual bool IsOnlyForMoney => CanBuyIAP();

    public bool CanBuyFree() => !CanBuyIAP() && itemBuyQuantity < 1;

    /// <summary>True if <see cref="itemBuyQuantity"/> is above 0, which in most offers for real money is the rounded price in dollars.</summary>
    /// <param name="checkNullProduct">If true, the result is always false for offers that are sold for real money.</param>
    public bool CanBuyItem(bool checkNullProduct) => !(checkNullProduct && CanBuyIAP()) && itemBuyQuantity > 0;

    /// <summary>The offer that the player really buys: this one, or another that replaces it for some time.</summary>
    public virtual ShopItemData OnSale => this;

    public string GetPrice() => IAPManager.Instance.GetPriceById(productID, MoneyPrice);
    public string GetLocalPrice() => IAPManager.Instance.GetLocalPriceStringById(productID, MoneyPrice);
    [Kept] public string GetPreviousLocalPrice() => DataUtils.ChangeNumberInPriceLocal(this);

    /// <summary><see cref="pricePrevious"/> divided by the price; 1 if either of them is 0.</summary>
    public float GetMuriplier() => IsMarkedDown ? pricePrevious / price : 1;

    /// <summary>The offer's worth in percent of its price, from <see cref="pricePrevious"/> and <see cref="Bonus"/>; 100 if it has neither.</summary>
    public int ValuePercent => (int)MathF.Round(100 * GetMuriplier() + Bonus);

    [Kept] public int GetSaleOffPercentDisplay() => IsMarkedDown ? (int)((pricePrevious - price) * 100 / pricePrevious) : 0;

    bool IsMarkedDown => price > 0 && pricePrevious > 0;
}
