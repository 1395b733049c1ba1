namespace Lampway;

/// <summary>Offers the player once more, for a video, what he has just been given. He has the first already, so nothing that happens meanwhile takes it.</summary>
public static class DoubledReward
{
    /// <param name="gifts">As they were granted.</param>
    /// <param name="day">On which that was. The video is that day's, however long he thinks about it.</param>
    /// <param name="source">For analytics: where the second ones come from, and <paramref name="sourceId"/> which gift it is there.</param>
    /// <returns>False without a video to watch: then nothing is shown, and the caller shows what he got.</returns>
    public static bool Offer(AdsPlacementType placement, IReadOnlyList<BaseItem> gifts, Period day, string source, string sourceId)
    {
        var ads = AdsManager.Instance;
        if (!ads.CanShowRewardAds(placement))
            return false;

        PopUpUtils.ShowGiftPopup(new RewardGiftPopupData(gifts, Title: null, () => ads.ShowRewardAds(placement, Settle, day: day)));
        return true;

        void Settle(bool isWatched)
        {
            if (!isWatched)
                return;

            RewardUtils.AddData(gifts, isSaveData: true, source, sourceId);
            PopUpUtils.ShowGiftPopup([.. gifts, .. gifts]);
        }
    }
}
