namespace Lampway;

/// <summary>A purchase that the player has paid for.</summary>
/// <param name="Id">No other purchase has it, so it tells whether this one has been granted.</param>
/// <param name="Account">Whose it is. Empty if the buyer had no account: then it is for whoever plays on here.</param>
public sealed record StorePurchase(string Id, string ProductId, string Account);

/// <summary>Takes the player's money. What he has paid for it delivers to him alone, and again until it hears that he has it.</summary>
public interface IStore
{
    /// <summary>False in a build that sells nothing for money.</summary>
    bool IsOpen { get; }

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
    /// <param name="prices">By product, as they are written where the player lives.</param>
    void OnInitialized(IReadOnlyDictionary<string, string> prices);

    void OnInitializeFailed();

    /// <summary>Comes after a purchase, and again with each delivery until that is finished.</summary>
    void ProcessPurchase(StorePurchase purchase);

    /// <summary>He has paid nothing.</summary>
    void OnPurchaseFailed(string productId);
}
