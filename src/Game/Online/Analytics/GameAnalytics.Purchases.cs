namespace Lampway;

// What the player buys for money.
public partial class GameAnalytics
{
    public void PurchaseClick(string productId) => LogEvent(AnalyticsConstants.purchase_click, productId);

    /// <param name="level">The last map that he has won.</param>
    public void LogIapPurchaseSuccess(ShopItemData offer, string name, int level) => Send(service => service.LogEvent(AnalyticsConstants.event_purchase_package,
    [
        new("level", level), new("package_id", offer.productID), new("package_name", name), new("package_price", offer.MoneyPrice), new("package_currency", "USD"),
    ]));
}
