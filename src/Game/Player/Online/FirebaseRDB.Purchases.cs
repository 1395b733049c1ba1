using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Lampway;

// What was bought for money, for whoever helps a player that misses something he has paid for.
public partial class FirebaseRDB
{
    public const string PurchaseLog = "users-log";

    /// <summary>An entry needs its order, so a purchase with a receipt in which none is found isn't noted.</summary>
    public void LogIAPTransaction(StorePurchase purchase, ShopItemData offer, StoreProduct product)
    {
        if (GameClient.Instance.isFakeUser || LockScene.Instance.IsIgnoreTracking())
        {
            Log.Warning("[Analytics] Ignore log transaction");
            return;
        }
        if (OrderOf(purchase) is not { } order)
            return;

        var entry = $"{PurchaseLog}/{Database.NewKey()}";
        Database.Update(new Dictionary<string, string?>
        {
            [$"{entry}/create-time"] = FirebaseFunc.Instance.TimeServerString,
            [$"{entry}/uid"] = UserId != "" ? UserId : World.Host.Device.Name,
            [$"{entry}/data/transaction_id"] = purchase.Id,
            [$"{entry}/data/receipt"] = purchase.Receipt,
            [$"{entry}/data/version"] = LockScene.Instance.VersionLabel,
            [$"{entry}/data/product_definition"] = RecordJson.Write(new { id = purchase.ProductId, consumable = offer.IsConsumable }),
            [$"{entry}/data/product_metadata"] = RecordJson.Write(product),
            [$"{entry}/orderId"] = order,
        }, isWritten => Log.Info($"[IAP] {purchase.ProductId} stands in the log of purchases: {isWritten}"));
    }

    /// <summary>It stands in the receipt, two texts deep. A store that gives none knows the purchase by its own id.</summary>
    static string? OrderOf(StorePurchase purchase)
    {
        if (purchase.Receipt == "")
            return purchase.Id;

        try
        {
            return (string?)Inside(Inside(JObject.Parse(purchase.Receipt), "Payload"), "json")["orderId"];
        }
        catch (Exception error) when (error is JsonException or ArgumentException)
        {
            return null;
        }

        static JObject Inside(JObject text, string name) => JObject.Parse((string)text[name]!);
    }
}
