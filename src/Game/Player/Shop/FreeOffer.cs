namespace Lampway;

/// <summary>Takes offers that cost nothing, or only a video.</summary>
public static class FreeOffer
{
    static BaseUser User => BaseUser.Instance;

    /// <summary>It can be taken now.</summary>
    public static bool IsDue(ShopItemData offer) => offer.CanBuyFree() && !OfferKind.IsOwned(offer) && (OfferKind.Of(offer)?.Video is not { } video || AdsManager.Instance.CanShowRewardAds(video));

    /// <summary>What it is paid with; null if it costs money, or nothing at all.</summary>
    public static AdsPlacementType? VideoFor(ShopItemData offer) =>
        offer.CanBuyFree() && OfferKind.Of(offer) is { } kind && kind.GiftWithoutVideo != offer.Id ? kind.Video : null;

    /// <param name="whenTaken">Hears what he got. If a video fails or ends early, the player is told so, and nobody hears anything.</param>
    public static void Take(ShopItemData offer, Action<List<BaseItem>> whenTaken)
    {
        if (!offer.CanBuyFree() || OfferKind.IsOwned(offer))
            return;

        var period = OfferKind.PeriodOf(offer);
        if (VideoFor(offer) is { } video)
            AdsManager.Instance.ShowRewardAds(video, isWatched =>
            {
                if (isWatched)
                    Give(offer, period, whenTaken);
            });
        else
            Give(offer, period, whenTaken);
    }

    /// <param name="period">In which he asked for it. If the video has outlasted that, the next one's is still there.</param>
    static void Give(ShopItemData offer, Period period, Action<List<BaseItem>> whenTaken)
    {
        var kind = OfferKind.Of(offer)!;
        if (!period.IsOver && !new PurchaseLimit(offer, kind.Counter!()).Take())
            return;

        var goods = kind.Goods(offer).ConvertAll(FeastKind.WorthNow);   // it may have outlasted the feast, too
        RewardUtils.AddData(goods, isSaveData: true, kind.FreeSource, $"{OfferKind.KeyOf(offer)}");
        User.EventData.AddStackSaveData();
        User.OfflineEventData.AddStackSaveData();
        whenTaken(goods);
    }
}
