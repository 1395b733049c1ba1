namespace Lampway;

/// <summary>Through it screens sell for money.</summary>
public sealed class ShopService : Singleton<ShopService>
{
    /// <summary>Without a store, no screen offers anything for money.</summary>
    public bool IsForSale(ShopItemData? offer) => Backend.Get<IStore>().IsOpen && offer?.CanBuyIAP() == true;

    /// <summary>Offline the player is told so, and nobody hears anything.</summary>
    /// <param name="callback">Hears whether he has paid, and what he has been granted for it.</param>
    public void Buy(ShopItemData offer, Action<bool, List<BaseItem>>? callback = null)
    {
        if (IsForSale(offer) && GlobalFunction.IsConnect(showNotify: true))
            IAPManager.Instance.Buy(offer.productID, (isPaid, goods) =>
            {
                callback?.Invoke(isPaid, goods);
                EventDispatcher.Instance.PostEvent(EventID.ReloadBadgeWorldmap);   // it may be no more among the offers there
            });
    }

    /// <summary>The same, and the player is shown what he gets for his money.</summary>
    public void BuyGifts(ShopItemData offer, Action<bool> callback) => Buy(offer, (isPaid, goods) =>
    {
        if (goods.Count > 0)
            PopUpUtils.ShowGiftPopup(goods);
        callback(isPaid);
    });
}
