namespace Lampway;

/// <summary>Gives the player offers that are free, or that cost only watching a video.</summary>
public static class FreeOffer
{
    static BaseUser User => BaseUser.Instance;

    /// <summary>False if the offer isn't free or can't be had again now, or if it costs a video and none can be offered.</summary>
    public static bool IsDue(ShopItemData offer) => offer.CanBuyFree() && !OfferKind.IsOwned(offer) && (VideoFor(offer) is not { } video || AdsManager.Instance.CanShowRewardAds(video));

    /// <summary>Where the player watches the video that pays for the offer; null if it has another price, or none.</summary>
    public static AdsPlacementType? VideoFor(ShopItemData offer) =>
        offer.CanBuyFree() && OfferKind.Of(offer) is { } kind && kind.GiftWithoutVideo != offer.Id ? kind.Video : null;

    /// <param name="whenTaken">Called with what the player got. Not called if they get nothing; if a video has failed, they are told so.</param>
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

    /// <param name="period">The day, week or month of the request. If it ends during the video, the offer isn't marked as taken at all.</param>
    static void Give(ShopItemData offer, Period period, Action<List<BaseItem>> whenTaken)
    {
        var kind = OfferKind.Of(offer)!;
        if (!period.IsOver && !new PurchaseLimit(offer, kind.Counter!()).Take())
            return;

        var goods = kind.Goods(offer).ConvertAll(FeastKind.WorthNow);   // the feast may have ended during the video
        RewardUtils.AddData(goods, isSaveData: true, kind.FreeSource, $"{OfferKind.KeyOf(offer)}");
        User.EventData.AddStackSaveData();
        User.OfflineEventData.AddStackSaveData();
        whenTaken(goods);
    }
}
