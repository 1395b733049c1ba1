namespace Lampway;

/// <summary>Lets screens sell offers for money.</summary>
public sealed class ShopService : Singleton<ShopService>
{
    /// <summary>True if the offer is sold for money and this build has a store. Without a store, no screen may offer anything for money.</summary>
    public bool IsForSale(ShopItemData? offer) => Backend.Get<IStore>().IsOpen && offer?.CanBuyIAP() == true;

    /// <summary>Starts a purchase. Without a connection, the player is told so, and the callback isn't called.</summary>
    /// <param name="callback">Called with true if the player has paid, and with what they got.</param>
    public void Buy(ShopItemData offer, Action<bool, List<BaseItem>>? callback = null)
    {
        if (IsForSale(offer) && GlobalFunction.IsConnect(showNotify: true))
            IAPManager.Instance.Buy(offer.productID, (isPaid, goods) =>
            {
                callback?.Invoke(isPaid, goods);
                EventDispatcher.Instance.PostEvent(EventID.ReloadBadgeWorldmap);   // the world map may no longer offer it
            });
    }

    /// <summary>Starts a purchase like <see cref="Buy"/>, and then shows the player what they got.</summary>
    /// <param name="callback">Called with true if the player has paid. Doesn't wait until they close that popup.</param>
    /// <param name="show">Shows the goods. If null, the usual popup for gifts does.</param>
    public void BuyGifts(ShopItemData offer, Action<bool> callback, Action<List<BaseItem>>? show = null) => Buy(offer, (isPaid, goods) =>
    {
        show ??= goods => PopUpUtils.ShowGiftPopup(goods);
        if (goods.Count > 0)
            show(goods);
        callback(isPaid);
    });
}
