namespace Lampway;

/// <summary>Counts how often offers were taken in the current day, week, month or season.</summary>
public interface IPurchaseCounter
{
    int GetNumberPuchased(int key);
    void AddNumberPuchased(int key);
}

/// <summary>How often an offer can still be taken.</summary>
public readonly record struct PurchaseLimit(ShopItemData Offer, IPurchaseCounter Counter)
{
    public int Left => Math.Max((Offer.LimitTotalNumber > 0 ? Offer.LimitTotalNumber : Offer.LimitNumberInDay) - Counter.GetNumberPuchased(OfferKind.KeyOf(Offer)), 0);

    public bool IsReached => Left == 0;

    /// <summary>The text for the player, such as "2 left today".</summary>
    public string Text => LocalizeUtils.GetFormattedText(Offer.IsLimitNumberInDay ? LocalizeKey.daily_bundle_limit : LocalizeKey.bundle_limit, Left);

    /// <summary>Counts the offer as taken. False if its limit was already reached. Otherwise the caller must save the counter.</summary>
    public bool Take()
    {
        if (IsReached)
            return false;

        Counter.AddNumberPuchased(OfferKind.KeyOf(Offer));
        return true;
    }
}
