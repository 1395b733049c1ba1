namespace Lampway;

/// <summary>A purchase that the player has paid for.</summary>
/// <param name="Id">Unique, so that each purchase is granted only once.</param>
/// <param name="Account">The buyer's account id. Empty if they had none: the purchase is then granted to whoever plays on this device.</param>
/// <param name="Receipt">The receipt in the store's own format. Empty if the store writes none.</param>
public sealed record StorePurchase(string Id, string ProductId, string Account, string Receipt = "");

/// <summary>A product with the store's name and price for it in the player's country.</summary>
/// <param name="PriceText">The price as it is written in that country.</param>
/// <param name="Currency">The currency's three letters.</param>
public sealed record StoreProduct(string Title, string PriceText, decimal Price, string Currency);

/// <summary>Takes payments. Delivers each purchase only to the player who paid, again and again until <see cref="Finish"/> confirms it.</summary>
public interface IStore
{
    /// <summary>False if this build sells nothing for money.</summary>
    bool IsOpen { get; }

    /// <summary>True if the player can buy, but is charged nothing.</summary>
    bool IsTest { get; }

    /// <summary>Registers the products, and delivers purchases that are still unfinished.</summary>
    /// <param name="products">The ids of the products, each with its price in dollars.</param>
    void Start(IReadOnlyDictionary<string, float> products, IStoreListener listener);

    /// <summary>Delivers all purchases that the current player has paid for but not received yet.</summary>
    void Deliver();

    /// <summary>Asks the player to pay for a product.</summary>
    void Buy(string productId);

    /// <summary>Confirms that the player has received a purchase.</summary>
    void Finish(StorePurchase purchase);
}

/// <summary>Gets the store's answers, each in a later tick.</summary>
public interface IStoreListener
{
    /// <param name="products">By id. Those that are missing keep the name and price from the game's own tables.</param>
    void OnInitialized(IReadOnlyDictionary<string, StoreProduct> products);

    void OnInitializeFailed();

    /// <summary>Called after a purchase, and again at each delivery until it is finished.</summary>
    void ProcessPurchase(StorePurchase purchase);

    /// <summary>Called if a purchase has failed. The player has paid nothing.</summary>
    void OnPurchaseFailed(string productId);
}
