namespace Lampway;

/// <summary>Takes the player's money, and grants what he has paid for before it answers.</summary>
public interface IStore
{
    /// <param name="callback">Hears whether he has paid.</param>
    void Buy(ShopItemData offer, Action<bool> callback);
}

/// <summary>Through it screens sell for money.</summary>
public sealed class ShopService : Singleton<ShopService>
{
    /// <summary>As long as there is none, no screen offers anything for money.</summary>
    public IStore? Store { get; set; }

    public bool IsForSale(ShopItemData? offer) => Store != null && offer?.CanBuyIAP() == true;

    /// <summary>Offline the player is told so, and nobody hears anything.</summary>
    public void Buy(ShopItemData offer, Action<bool> callback)
    {
        if (IsForSale(offer) && GlobalFunction.IsConnect(showNotify: true))
            Store!.Buy(offer, callback);
    }
}
