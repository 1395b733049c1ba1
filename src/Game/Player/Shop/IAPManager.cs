namespace Lampway;

/// <summary>Sells what costs real money through the store, and grants each purchase only once, even if the store delivers it again.</summary>
public sealed partial class IAPManager : Singleton<IAPManager>, IStoreListener
{
    const float OverlaySeconds = 30;

    /// <summary>A price that a store may return if it doesn't know the real one. It isn't shown.</summary>
    const string NoPrice = "$0.01";

    readonly Dictionary<string, ShopItemData> _products = [];

    /// <summary>The purchases for which a screen is waiting, by product, with the period in which the player ordered.</summary>
    readonly Dictionary<string, (Action<bool, List<BaseItem>> Callback, Period Period)> _asked = [];

    /// <summary>The products for whose payment the loading overlay blocks the screen. Emptied after a timeout, which hides the overlay.</summary>
    readonly HashSet<string> _blocking = [];

    IReadOnlyDictionary<string, StoreProduct> _inStore = new Dictionary<string, StoreProduct>();
    bool _isInitialized;

    public IAPManager() => EventManager.OnRestoreData += ForgetWhoWaits;

    /// <summary>The offers from which purchases are granted, by product id.</summary>
    public IReadOnlyDictionary<string, ShopItemData> Products => _products;

    static IStore Store => Backend.Get<IStore>();
    static string Account => Auth.Instance.CurrentUser?.UserId ?? "";

    public void ClearProducts() => _products.Clear();

    /// <summary>Adds the offers that are sold for money. If two have the same product id, the later one is used.</summary>
    public void AddProducts(IEnumerable<ShopItemData> offers)
    {
        foreach (var offer in offers.Where(it => it.CanBuyIAP()))
        {
            if (_products.ContainsKey(offer.productID))
                Log.Error($"[IAP] productId exists: {offer.productID}");
            _products[offer.productID] = offer;
        }
    }

    /// <summary>Opens the store, if there is one for this player, and has earlier purchases delivered. The profile must be loaded before.</summary>
    public void Init() => World.Current.Guard(this, () =>
    {
        if (_isInitialized)
            Store.Deliver();
        else if (Store.IsOpen && !BaseUser.Instance.UserInfoData.IsChin)
            Store.Start(_products.ToDictionary(it => it.Key, it => it.Value.MoneyPrice), this);
    });

    /// <summary>The price as the store writes it. If the store doesn't know it, the price in the game's tables, in dollars.</summary>
    public string GetPriceById(string productID, float priceLocal) =>
        _inStore.GetValueOrDefault(productID)?.PriceText is { } price and not ("" or NoPrice) ? price : LocalizeUtils.Price(Products.GetValueOrDefault(productID)?.MoneyPrice ?? priceLocal);

    public string GetLocalPriceStringById(string productID, float priceLocal) => GetPriceById(productID, priceLocal);

    /// <summary>
    /// False if the offer costs real money, but a purchase of its product id would now grant another record, or nothing. That happens when the tables
    /// were read again.
    /// </summary>
    public bool IsSold(ShopItemData offer) => !offer.CanBuyIAP() || Products.GetValueOrDefault(offer.productID) == offer;

    /// <summary>False, for example, if the offer is used up, or the player can't get everything in it or hasn't made all choices in it.</summary>
    public static bool CanBuy(ShopItemData offer) =>
        OfferKind.Of(offer) != null && !OfferKind.IsOwned(offer) && DataUtils.CanBuyBundle(offer, checkChoices: true) && !MapOffers.IsGone(offer);

    /// <param name="callback">Called with true if the player has paid, and with what they got.</param>
    public void Buy(string productID, Action<bool, List<BaseItem>> callback)
    {
        if (_asked.ContainsKey(productID))
        {
            TellOfLatePayment();
            callback(false, []);
            return;
        }
        if (!_isInitialized || Products.GetValueOrDefault(productID) is not { } offer || !CanBuy(offer))
        {
            Log.Warning($"[IAP] {productID} can't be bought now; nothing is charged");
            Init();   // the store may have been offline until now
            PopUpUtils.ShowNotifyError();
            callback(false, []);
            return;
        }
        if (RestoreController.Instance.AskBeforePaying(Go))
            return;   // until the player has chosen which progress to continue, nothing would be delivered

        ShowWaiting(productID);
        KeepPicks(offer);
        _asked[productID] = (callback, OfferKind.PeriodOf(offer));
        SocialManager.Instance.analytics.PurchaseClick(productID);
        AskStore(productID);

        void Go(bool playsOn)
        {
            if (playsOn)
                Buy(productID, callback);
            else
                callback(false, []);
        }
    }

    public void OnInitialized(IReadOnlyDictionary<string, StoreProduct> products)
    {
        _inStore = products;
        _isInitialized = true;
    }

    public void OnInitializeFailed() => Log.Warning("[IAP] The store doesn't open; it is asked again on the world map");

    public void OnPurchaseFailed(string productId)
    {
        Log.Info($"[IAP] {productId} was not paid for; nothing is granted");
        TakeRequest(productId)?.Invoke(false, []);
    }

    /// <summary>Blocks the screen until the store answers. If that takes too long, unblocks it and tells the player that payment is late.</summary>
    internal void ShowWaiting(string productId)
    {
        _blocking.Add(productId);
        SceneManager.Instance.ShowLoading(timeOut: OverlaySeconds, callBack: () =>
        {
            _blocking.Clear();
            TellOfLatePayment();
        });
    }

    /// <summary>Forgets which screens wait for a purchase. Called when another profile was loaded, which may be another player's.</summary>
    void ForgetWhoWaits()
    {
        _asked.Clear();
        _blocking.Clear();
        _earlier = null;
        _hasToldOfEarlier = false;
    }

    /// <summary>Starts the purchase in the store. If that fails at once, tells the player, and the screen that waits for the purchase.</summary>
    void AskStore(string productId)
    {
        try
        {
            Store.Buy(productId);
        }
        catch (Exception error)
        {
            Log.Exception(error);
            PopUpUtils.ShowNotifyError();
            OnPurchaseFailed(productId);
        }
    }

    static void TellOfLatePayment() => PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.STORE_LATE));

    /// <summary>Removes and returns the callback for this purchase, if any. Hides the loading overlay if no other purchase needs it.</summary>
    Action<bool, List<BaseItem>>? TakeRequest(string productId)
    {
        _asked.Remove(productId, out var request);
        if (_blocking.Remove(productId) && _blocking.Count == 0)
            SceneManager.Instance.HideLoading();
        return request.Callback;
    }
}
