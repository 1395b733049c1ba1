namespace Lampway;

/// <summary>Knows all that is sold for money, and how its price is written.</summary>
public sealed class IAPManager : Singleton<IAPManager>
{
    readonly Dictionary<string, ShopItemData> _products = [];

    /// <summary>By product id: the offer from which a purchase is granted.</summary>
    public IReadOnlyDictionary<string, ShopItemData> Products => _products;

    public void ClearProducts() => _products.Clear();

    /// <summary>Takes those that are sold for money. Of two with the same product the later one holds.</summary>
    public void AddProducts(IEnumerable<ShopItemData> offers)
    {
        foreach (var offer in offers.Where(it => it.CanBuyIAP()))
        {
            if (_products.ContainsKey(offer.productID))
                Log.Error($"[IAP] productId exists: {offer.productID}");
            _products[offer.productID] = offer;
        }
    }

    /// <summary>The local store has no prices of its own: it asks what the tables say, in dollars.</summary>
    public string GetPriceById(string productID, float priceLocal) => $"${Products.GetValueOrDefault(productID)?.MoneyPrice ?? priceLocal}";

    public string GetLocalPriceStringById(string productID, float priceLocal) => GetPriceById(productID, priceLocal);
}
