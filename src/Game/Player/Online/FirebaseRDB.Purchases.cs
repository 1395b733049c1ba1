using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Lampway;

// The log of purchases for money. It helps to find out what a player has paid for and is missing.
public partial class FirebaseRDB
{
    public const string PurchaseLog = "users-log";

    /// <summary>Adds a purchase to the log, unless its order number can't be found or the player isn't tracked.</summary>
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
        }, isWritten => Log.Info($"[IAP] {purchase.ProductId} was {(isWritten ? "" : "not ")}added to the server's log of purchases"));
    }

    /// <summary>The order number, from a JSON text within the receipt's JSON. Without a receipt, the purchase's id. Null if none is found.</summary>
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
