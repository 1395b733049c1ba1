namespace Lampway;

/// <summary>Counts how often each of some offers was taken. Whoever keeps it begins it anew with each day, week, month or season.</summary>
public interface IPurchaseCounter
{
    int GetNumberPuchased(int key);
    void AddNumberPuchased(int key);
}

/// <summary>How often an offer can be had, and how often it still can. What covers it asks here, and so does who sells it.</summary>
public readonly record struct PurchaseLimit(ShopItemData Offer, IPurchaseCounter Counter)
{
    public int Left => Math.Max((Offer.LimitTotalNumber > 0 ? Offer.LimitTotalNumber : Offer.LimitNumberInDay) - Counter.GetNumberPuchased(OfferKind.KeyOf(Offer)), 0);

    public bool IsReached => Left == 0;

    /// <summary>"2 left today".</summary>
    public string Text => LocalizeUtils.GetFormattedText(Offer.IsLimitNumberInDay ? LocalizeKey.daily_bundle_limit : LocalizeKey.bundle_limit, Left);

    /// <summary>True as often as it can still be had: the caller then gives it, and has the counter saved.</summary>
    public bool Take()
    {
        if (IsReached)
            return false;

        Counter.AddNumberPuchased(OfferKind.KeyOf(Offer));
        return true;
    }
}
