namespace Lampway;

/// <summary>A purchase from the store.</summary>
/// <param name="Id">Unique, so that each purchase is granted only once.</param>
/// <param name="Account">The buyer's account id. Empty if they weren't signed in: whoever plays on this device then gets the purchase.</param>
/// <param name="Receipt">The receipt in the store's own format. Empty if the store writes none.</param>
public sealed record StorePurchase(string Id, string ProductId, string Account, string Receipt = "");

/// <summary>A product's name and price: the store's or, if that doesn't know the product, the game's own.</summary>
/// <param name="PriceText">The price as a text, like "$4.99".</param>
/// <param name="Currency">The currency's three letters.</param>
public sealed record StoreProduct(string Title, string PriceText, decimal Price, string Currency);

/// <summary>Sells products. May deliver a purchase several times, until <see cref="Finish"/> confirms it.</summary>
public interface IStore
{
    /// <summary>False if this game sells nothing for money.</summary>
    bool IsOpen { get; }

    /// <summary>True if the player can buy, but is charged nothing.</summary>
    bool IsTest { get; }

    /// <summary>Registers the products. If that succeeds, also delivers purchases, like <see cref="Deliver"/>.</summary>
    /// <param name="products">The ids of the products, each with its price in dollars.</param>
    void Start(IReadOnlyDictionary<string, float> products, IStoreListener listener);

    /// <summary>Delivers all purchases that are paid for but not received yet, except those of other accounts.</summary>
    void Deliver();

    /// <summary>Asks the player to pay for a product. If one that is paid for is still to be delivered, delivers that instead.</summary>
    void Buy(string productId);

    /// <summary>Confirms that the player has received a purchase.</summary>
    void Finish(StorePurchase purchase);
}

/// <summary>Gets the store's answers, each in a later tick.</summary>
public interface IStoreListener
{
    /// <summary>Called when the store is ready after its start.</summary>
    /// <param name="products">What the store says about each product, by id. For those that are missing, the game shows its own price.</param>
    void OnInitialized(IReadOnlyDictionary<string, StoreProduct> products);

    void OnInitializeFailed();

    /// <summary>Called to grant a purchase that is paid for, and again at each delivery until <see cref="IStore.Finish"/> confirms it.</summary>
    void ProcessPurchase(StorePurchase purchase);

    /// <summary>Called if a purchase has failed, or the player has decided against it. They have paid nothing.</summary>
    void OnPurchaseFailed(string productId);
}
