namespace Lampway;

/// <summary>
/// Sells everything and charges nothing: it only asks. All else is as in a real store: what was bought stands in the database before it is
/// delivered, and is delivered to its buyer until the game has finished it.
/// </summary>
public sealed class LocalStore(LocalBackend backend) : IStore
{
    public const string Purchases = "purchases/";

    /// <summary>What is noted so is still owed.</summary>
    public const string Paid = "paid ";

    const string Finished = "finished ", Refused = "refused ";   // each followed by the product, and by the buyer's account if he had one

    readonly LocalDatabase _database = backend.Get<LocalDatabase>();
    readonly LocalSignIn _signIn = backend.Get<LocalSignIn>();

    IStoreListener? _listener;

    /// <summary>What players get is built without a store, and no setting brings it back.</summary>
    public bool IsOpen { get; set; } = backend.Settings.Switch("store", or: true) && (!AppContext.TryGetSwitch("Lampway.Store", out var hasStore) || hasStore);

    public bool IsTest => IsOpen;

    /// <summary>True lets every payment fail, after the player has agreed to it.</summary>
    public bool RefusesPayment { get; set; } = backend.Settings.Switch("storeRefuses", or: false);

    /// <summary>How long a payment takes.</summary>
    public float PaymentSeconds { get; set; } = (float)backend.Settings.Number("paymentSeconds", or: .5, least: 0, most: 3600);

    string Player => _signIn.CurrentUser?.UserId ?? "";

    IEnumerable<StorePurchase> Owed =>
        from entry in _database.Below(Purchases)
        where entry.Value.StartsWith(Paid)
        let words = entry.Value.Split(' ')
        let purchase = new StorePurchase(entry.Key, words[1], words.ElementAtOrDefault(2) ?? "")
        where IsHere(purchase)
        select purchase;

    public void Start(IReadOnlyDictionary<string, float> products, IStoreListener listener)
    {
        _listener = listener;

        // It writes no prices of its own, so the game writes those of its tables, in whatever language is spoken.
        backend.Answer<IReadOnlyDictionary<string, StoreProduct>>(() => new(new Dictionary<string, StoreProduct>()), reply =>
        {
            if (reply.Value == null)
            {
                listener.OnInitializeFailed();
                return;
            }
            listener.OnInitialized(reply.Value);
            Deliver();
        });
    }

    public void Deliver() => backend.Later(() =>
    {
        foreach (var purchase in Owed.ToList())
            World.Current.Guard(this, () => _listener?.ProcessPurchase(purchase));
    });

    /// <summary>Nobody pays again for what is still on its way to him.</summary>
    public void Buy(string productId)
    {
        if (Owed.Any(it => it.ProductId == productId))
            Deliver();
        else
            Ask(productId);
    }

    public void Finish(StorePurchase purchase) => Note(purchase, Finished);

    /// <summary>The game draws this question itself, so its overlay would lie over it.</summary>
    void Ask(string productId)
    {
        SceneManager.Instance.HideLoading();
        var price = IAPManager.Instance.GetPriceById(productId, priceLocal: 0);
        var offer = IAPManager.Instance.Products[productId];
        SceneManager.Instance.PopUp(SceneNameConstants.REQUIRE_POPUP, new RequirePopupData
        {
            title = LocalizeUtils.GetText(LocalizeKey.STORE_TITLE),
            details = LocalizeUtils.GetFormattedText(LocalizeKey.STORE_QUESTION, LocalizeUtils.GetFormattedText(LocalizeKey.POPUP_REQUIRE_BUY_ITEM, price)),
            items = offer is BundleItemData or PlanItemData or { gifts.Count: > 0 } ? null : [offer.GetOnceGiftBonus()],   // he has looked into it
            btnOkName = LocalizeUtils.GetText(LocalizeKey.STORE_BUY),
            callback = isSure =>
            {
                if (isSure && IAPManager.CanBuy(offer))   // the question may have stood there for days
                    Charge(productId);
                else
                    _listener?.OnPurchaseFailed(productId);
            },
        });
    }

    void Charge(string productId)
    {
        var purchase = new StorePurchase(LocalDatabase.NewKey(), productId, Player);
        IAPManager.Instance.ShowWaiting(productId);
        backend.Later(() => backend.Answer(() => RefusesPayment ? Task.FromCanceled(new(canceled: true)) : Note(purchase, Paid), isPaid =>
        {
            if (isPaid)
            {
                Deliver();
                return;
            }
            Note(purchase, Refused);   // else the next text that the disk takes would make him a payer after all
            if (IsHere(purchase))
                _listener?.OnPurchaseFailed(productId);
        }), PaymentSeconds);
    }

    /// <summary>What has an owner waits for him, however long others play here.</summary>
    bool IsHere(StorePurchase purchase) => purchase.Account == "" || purchase.Account == Player;

    Task Note(StorePurchase purchase, string state) => _database.Set(Purchases + purchase.Id, $"{state}{purchase.ProductId} {purchase.Account}".TrimEnd());
}
