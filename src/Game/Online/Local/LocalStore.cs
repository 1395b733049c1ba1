namespace Lampway;

/// <summary>
/// Sells everything and charges nothing: it only asks. All else is as in a real store: what was bought stands in the database before it is
/// delivered, and is delivered at each start until the game has finished it.
/// </summary>
public sealed class LocalStore(LocalBackend backend) : IStore
{
    public const string Purchases = "purchases/";

    const string Paid = "paid ", Finished = "finished ", Refused = "refused ";   // each followed by the product

    readonly LocalDatabase _database = backend.Get<LocalDatabase>();

    IStoreListener? _listener;

    public bool IsOpen { get; set; } = backend.Settings.Switch("store", or: true);

    /// <summary>True lets every payment fail, after the player has agreed to it.</summary>
    public bool RefusesPayment { get; set; } = backend.Settings.Switch("storeRefuses", or: false);

    /// <summary>How long a payment takes.</summary>
    public float PaymentSeconds { get; set; } = (float)backend.Settings.Number("paymentSeconds", or: .5, least: 0, most: 3600);

    IEnumerable<StorePurchase> Pending =>
        from entry in _database.Below(Purchases)
        where entry.Value.StartsWith(Paid)
        select new StorePurchase(entry.Key, entry.Value[Paid.Length..]);

    public void Start(IReadOnlyDictionary<string, float> products, IStoreListener listener)
    {
        _listener = listener;

        // It writes no prices of its own, so the game writes those of its tables, in whatever language is spoken.
        backend.Answer<IReadOnlyDictionary<string, string>>(() => new(new Dictionary<string, string>()), reply =>
        {
            if (reply.Value == null)
            {
                listener.OnInitializeFailed();
                return;
            }
            listener.OnInitialized(reply.Value);
            foreach (var purchase in Pending.ToList())
                World.Current.Guard(this, () => listener.ProcessPurchase(purchase));
        });
    }

    /// <summary>Nobody pays again for what is still on its way to him.</summary>
    public void Buy(string productId)
    {
        if (Pending.FirstOrDefault(it => it.ProductId == productId) is { } pending)
            backend.Later(() => _listener?.ProcessPurchase(pending));
        else
            Ask(productId);
    }

    public void Finish(StorePurchase purchase) => Note(purchase, Finished);

    /// <summary>The game draws this question itself, so its overlay would lie over it.</summary>
    void Ask(string productId)
    {
        SceneManager.Instance.HideLoading();
        var (price, offer) = (IAPManager.Instance.GetPriceById(productId, priceLocal: 0), IAPManager.Instance.Products[productId]);
        SceneManager.Instance.PopUp(SceneNameConstants.REQUIRE_POPUP, new RequirePopupData
        {
            title = LocalizeUtils.GetText(LocalizeKey.STORE_TITLE),
            details = LocalizeUtils.GetFormattedText(LocalizeKey.STORE_QUESTION, LocalizeUtils.GetFormattedText(LocalizeKey.BUY_FOR, price)),
            items = offer is BundleItemData or PlanItemData or { gifts.Count: > 0 } ? null : [offer.GetOnceGiftBonus()],   // he has looked into it
            btnOkName = LocalizeUtils.GetText(LocalizeKey.STORE_BUY),
            callback = isSure =>
            {
                if (isSure && IAPManager.CanBuy(offer))   // the question may have stood there for days
                    Charge(productId);
                else
                    _listener?.OnPurchaseFailed(productId, isDeclined: !isSure);
            },
        });
    }

    void Charge(string productId)
    {
        var purchase = new StorePurchase(LocalDatabase.NewKey(), productId);
        IAPManager.Instance.ShowWaiting(productId);
        backend.Later(() => backend.Answer(() => RefusesPayment ? Task.FromCanceled(new(canceled: true)) : Note(purchase, Paid), isPaid =>
        {
            if (isPaid)
            {
                _listener?.ProcessPurchase(purchase);
                return;
            }
            Note(purchase, Refused);   // else the next text that the disk takes would make him a payer after all
            _listener?.OnPurchaseFailed(productId, isDeclined: false);
        }), PaymentSeconds);
    }

    Task Note(StorePurchase purchase, string state) => _database.Set(Purchases + purchase.Id, state + purchase.ProductId);
}
