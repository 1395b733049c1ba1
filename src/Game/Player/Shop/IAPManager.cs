namespace Lampway;

/// <summary>Knows all that is sold for money, sells it through the store, and grants what the store delivers: each purchase once, whatever happens in between.</summary>
public sealed partial class IAPManager : Singleton<IAPManager>, IStoreListener
{
    const float OverlaySeconds = 30;

    /// <summary>What a store answers that knows no price.</summary>
    const string NoPrice = "$0.01";

    readonly Dictionary<string, ShopItemData> _products = [];

    /// <summary>Who waits for a purchase of this run, by product, and in which period he asked for it. One whose payment takes long may be outlived by others.</summary>
    readonly Dictionary<string, (Action<bool, List<BaseItem>> Callback, Period Period)> _asked = [];

    /// <summary>Those for which the overlay is up. It isn't for one that takes long.</summary>
    readonly HashSet<string> _blocking = [];

    IReadOnlyDictionary<string, StoreProduct> _inStore = new Dictionary<string, StoreProduct>();
    bool _isInitialized;

    public IAPManager() => EventManager.OnRestoreData += ForgetWhoWaits;

    /// <summary>By product id: the offer from which a purchase is granted.</summary>
    public IReadOnlyDictionary<string, ShopItemData> Products => _products;

    static IStore Store => Backend.Get<IStore>();
    static string Account => Auth.Instance.CurrentUser?.UserId ?? "";

    public void ClearProducts() => _products.Clear();

    /// <summary>Takes those that are sold for money. Of two with the same product the later one holds.</summary>
    public void AddProducts(IEnumerable<ShopItemData> offers)
    {
        foreach (var offer in offers.Where(it => it.CanBuyIAP()))
        {
            if (_products.ContainsKey(offer.productID))
                Log.Error($"[IAP] productId exists: {offer.productID}");
            _products[offer.productID] = offer;
        }
    }

    /// <summary>Opens the store, if there is one here, and has it bring what was paid for earlier. The profile must be loaded: it comes at once.</summary>
    public void Init() => World.Current.Guard(this, () =>
    {
        if (_isInitialized)
            Store.Deliver();
        else if (Store.IsOpen && !BaseUser.Instance.UserInfoData.IsChin)
            Store.Start(_products.ToDictionary(it => it.Key, it => it.Value.MoneyPrice), this);
    });

    /// <summary>As the store writes it, else in dollars.</summary>
    public string GetPriceById(string productID, float priceLocal) =>
        _inStore.GetValueOrDefault(productID)?.PriceText is { } price and not ("" or NoPrice) ? price : LocalizeUtils.Price(Products.GetValueOrDefault(productID)?.MoneyPrice ?? priceLocal);

    public string GetLocalPriceStringById(string productID, float priceLocal) => GetPriceById(productID, priceLocal);

    /// <summary>False for a row whose table the remote settings have replaced meanwhile: a purchase would bring what the new one says.</summary>
    public bool IsSold(ShopItemData offer) => !offer.CanBuyIAP() || Products.GetValueOrDefault(offer.productID) == offer;

    /// <summary>Whether the player would get something for his money.</summary>
    public static bool CanBuy(ShopItemData offer) =>
        OfferKind.Of(offer) != null && !OfferKind.IsOwned(offer) && DataUtils.CanBuyBundle(offer, checkChoices: true) && !MapOffers.IsGone(offer);

    /// <param name="callback">Hears whether he has paid, and what he has been granted for it.</param>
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
            Init();   // it may have been offline until now
            PopUpUtils.ShowNotifyError();
            callback(false, []);
            return;
        }
        if (RestoreController.Instance.AskBeforePaying(Go))
            return;   // until he has answered, nothing would be delivered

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
        Log.Info($"[IAP] {productId} was not paid for");
        TakeRequest(productId)?.Invoke(false, []);
    }

    /// <summary>Until the store has answered, or the player has waited long enough.</summary>
    internal void ShowWaiting(string productId)
    {
        _blocking.Add(productId);
        SceneManager.Instance.ShowLoading(timeOut: OverlaySeconds, callBack: () =>
        {
            _blocking.Clear();
            TellOfLatePayment();
        });
    }

    /// <summary>Another profile has come: the screens that asked have closed, and somebody else may be playing.</summary>
    void ForgetWhoWaits()
    {
        _asked.Clear();
        _blocking.Clear();
        _earlier = null;
        _hasToldOfEarlier = false;
    }

    /// <summary>If it fails at that, nobody goes on waiting for it.</summary>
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

    /// <summary>Ends the waiting, unless it is for another purchase. Null if this one was made in an earlier run.</summary>
    Action<bool, List<BaseItem>>? TakeRequest(string productId)
    {
        _asked.Remove(productId, out var request);
        if (_blocking.Remove(productId) && _blocking.Count == 0)
            SceneManager.Instance.HideLoading();
        return request.Callback;
    }
}
