/*
 * Writes one entry per purchase under a fresh key, with its four fields in a single update, so
 * that an entry is there whole or not at all.
 */
namespace Lampway;

// What was bought for money, for whoever helps a player that misses something he has paid for.
public partial class FirebaseRDB
{
    public const string PurchaseLog = "users-log";

    public void LogIAPTransaction(StorePurchase purchase)
    {
        if (GameClient.Instance.isFakeUser || LockScene.Instance.IsIgnoreTracking())
        {
            Log.Warning("[Analytics] Ignore log transaction");
            return;
        }

        var entry = $"{PurchaseLog}/{Database.NewKey()}";
        // Without a user id the device's name stands in for it, so uid still tells where the
        // purchase was made.
        Database.Update(new Dictionary<string, string?>
        {
            [$"{entry}/create-time"] = FirebaseFunc.Instance.TimeServerString,
            [$"{entry}/uid"] = UserId != "" ? UserId : World.Host.Device.Name,
            [$"{entry}/data"] = $"{purchase.ProductId} {LockScene.Instance.VersionLabel}",
            [$"{entry}/orderId"] = purchase.Id,
        }, isWritten => Log.Info($"[IAP] {purchase.ProductId} stands in the log of purchases: {isWritten}"));
    }
}
