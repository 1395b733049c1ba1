namespace Lampway;

/// <summary>Takes offers that cost nothing, or only a video.</summary>
public static class FreeOffer
{
    static BaseUser User => BaseUser.Instance;

    /// <summary>It can be taken now.</summary>
    public static bool IsDue(ShopItemData offer) => offer.CanBuyFree() && !OfferKind.IsOwned(offer) && (VideoFor(offer) is not { } video || AdsManager.Instance.CanShowRewardAds(video));

    /// <summary>What it is paid with; null if it costs money, or nothing at all.</summary>
    public static AdsPlacementType? VideoFor(ShopItemData offer) => offer.CanBuyFree() ? OfferKind.Of(offer)?.Video : null;

    /// <param name="whenTaken">Hears what he got. If a video fails or ends early, the player is told so, and nobody hears anything.</param>
    public static void Take(ShopItemData offer, Action<List<BaseItem>> whenTaken)
    {
        if (!offer.CanBuyFree() || OfferKind.IsOwned(offer))
            return;

        var midnight = TimeManager.EndTimeOfDaySeconds;
        if (VideoFor(offer) is { } video)
            AdsManager.Instance.ShowRewardAds(video, isWatched =>
            {
                if (isWatched)
                    Give(offer, whenTaken, isOfYesterday: TimeManager.EndTimeOfDaySeconds != midnight);
            });
        else
            Give(offer, whenTaken, isOfYesterday: false);
    }

    /// <param name="isOfYesterday">The video has outlasted the day. Today's is still there.</param>
    static void Give(ShopItemData offer, Action<List<BaseItem>> whenTaken, bool isOfYesterday)
    {
        var kind = OfferKind.Of(offer)!;
        if (!isOfYesterday && !new PurchaseLimit(offer, kind.Counter!()).Take())
            return;

        var goods = kind.Goods(offer);
        RewardUtils.AddData(goods, isSaveData: true, kind.FreeSource, $"{OfferKind.KeyOf(offer)}");
        User.EventData.AddStackSaveData();
        User.OfflineEventData.AddStackSaveData();
        whenTaken(goods);
    }
}
