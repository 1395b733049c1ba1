namespace Lampway;

/// <summary>
/// A store that charges nothing and only asks the player to confirm. Otherwise it works like a real one: a purchase is saved before it is delivered,
/// and delivered again until the game has granted it.
/// </summary>
public sealed class LocalStore(LocalBackend backend) : IStore
{
    public const string Purchases = "purchases/";

    /// <summary>
    /// The beginning of a purchase's text while it is paid for but not yet granted. The product follows, and the buyer's account if they had one.
    /// </summary>
    public const string Paid = "paid ";

    /// <summary>The beginning of a purchase's text once the game has granted the purchase.</summary>
    const string Finished = "finished ";

    /// <summary>The beginning of a purchase's text if the payment has failed.</summary>
    const string Refused = "refused ";

    readonly LocalDatabase _database = backend.Get<LocalDatabase>();
    readonly LocalSignIn _signIn = backend.Get<LocalSignIn>();

    IStoreListener? _listener;

    /// <summary>True if anything is sold for money. The game that players get has no store, whatever the settings say.</summary>
    public bool IsOpen { get; set; } = backend.Settings.Switch("store", or: true) && (!AppContext.TryGetSwitch("Lampway.Store", out var hasStore) || hasStore);

    public bool IsTest => IsOpen;

    /// <summary>If true, every payment fails after the player has confirmed it.</summary>
    public bool RefusesPayment { get; set; } = backend.Settings.Switch("storeRefuses", or: false);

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

        // The store returns no prices, so the game shows those of its own tables, in the player's language.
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

    /// <summary>Sells a product. If the player has already paid for it but not received it, delivers it and charges nothing.</summary>
    public void Buy(string productId)
    {
        if (Owed.Any(it => it.ProductId == productId))
            Deliver();
        else
            Ask(productId);
    }

    public void Finish(StorePurchase purchase) => Note(purchase, Finished);

    /// <summary>Asks the player to confirm the purchase. Hides the loading overlay, which would cover the question.</summary>
    void Ask(string productId)
    {
        SceneManager.Instance.HideLoading();
        var price = IAPManager.Instance.GetPriceById(productId, priceLocal: 0);
        var offer = IAPManager.Instance.Products[productId];
        SceneManager.Instance.PopUp(SceneNameConstants.REQUIRE_POPUP, new RequirePopupData
        {
            title = LocalizeUtils.GetText(LocalizeKey.STORE_TITLE),
            details = LocalizeUtils.GetFormattedText(LocalizeKey.STORE_QUESTION, LocalizeUtils.GetFormattedText(LocalizeKey.POPUP_REQUIRE_BUY_ITEM, price)),

            // The question doesn't repeat what is in a bundle: the player has just seen that.
            items = offer is BundleItemData or PlanItemData or { gifts.Count: > 0 } ? null : [offer.GetOnceGiftBonus()],
            btnOkName = LocalizeUtils.GetText(LocalizeKey.STORE_BUY),
            callback = isSure =>
            {
                if (isSure && IAPManager.CanBuy(offer))   // the question may have been open for days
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
            Note(purchase, Refused);   // otherwise the entry that the disk refused would be written later, and count as paid
            if (IsHere(purchase))
                _listener?.OnPurchaseFailed(productId);
        }), PaymentSeconds);
    }

    /// <summary>True if the purchase belongs to the signed-in player or to nobody. Others wait until their buyer signs in.</summary>
    bool IsHere(StorePurchase purchase) => purchase.Account == "" || purchase.Account == Player;

    Task Note(StorePurchase purchase, string state) => _database.Set(Purchases + purchase.Id, $"{state}{purchase.ProductId} {purchase.Account}".TrimEnd());
}
