namespace Lampway;

/// <summary>A purchase that the player has paid for.</summary>
/// <param name="Id">No other purchase has it, so it tells whether this one has been granted.</param>
/// <param name="Account">Whose it is. Empty if the buyer had no account: then it is for whoever plays on here.</param>
/// <param name="Receipt">As the store wrote it; empty if it writes none.</param>
public sealed record StorePurchase(string Id, string ProductId, string Account, string Receipt = "");

/// <summary>What is sold, as the store names it where the player lives.</summary>
/// <param name="PriceText">As it is written there.</param>
/// <param name="Currency">Its three letters.</param>
public sealed record StoreProduct(string Title, string PriceText, decimal Price, string Currency);

/// <summary>Takes the player's money. What he has paid for it delivers to him alone, and again until it hears that he has it.</summary>
public interface IStore
{
    /// <summary>False in a build that sells nothing for money.</summary>
    bool IsOpen { get; }

    /// <summary>True if it sells, but charges nothing.</summary>
    bool IsTest { get; }

    /// <summary>Registers what is sold, and delivers.</summary>
    /// <param name="products">The price of each, in dollars.</param>
    void Start(IReadOnlyDictionary<string, float> products, IStoreListener listener);

    /// <summary>Brings all that the player who is here has paid for and doesn't have yet.</summary>
    void Deliver();

    /// <summary>Asks the player for the money.</summary>
    void Buy(string productId);

    /// <summary>He has what he paid for.</summary>
    void Finish(StorePurchase purchase);
}

/// <summary>Hears what the store answers, each in a later tick.</summary>
public interface IStoreListener
{
    /// <param name="products">By their ids. What isn't among them goes by the game's own tables.</param>
    void OnInitialized(IReadOnlyDictionary<string, StoreProduct> products);

    void OnInitializeFailed();

    /// <summary>Comes after a purchase, and again with each delivery until that is finished.</summary>
    void ProcessPurchase(StorePurchase purchase);

    /// <summary>He has paid nothing.</summary>
    void OnPurchaseFailed(string productId);
}
