namespace Lampway;

/// <summary>Offers the player once more, for a video, what he has just been given. He has the first already, so nothing that happens meanwhile takes it.</summary>
public static class DoubledReward
{
    /// <param name="gifts">As they were granted.</param>
    /// <param name="source">For analytics: where the second ones come from, and <paramref name="sourceId"/> which gift it is there.</param>
    /// <param name="whenSettled">Hears, once, whether he got them twice. Without a video to watch that is at once.</param>
    public static void Offer(AdsPlacementType placement, IReadOnlyList<BaseItem> gifts, string source, string sourceId, Action<bool> whenSettled)
    {
        var ads = AdsManager.Instance;
        if (!ads.CanShowRewardAds(placement))
        {
            whenSettled(false);
            return;
        }

        SceneManager.Instance.PopUp(SceneNameConstants.REQUIRE_POPUP_ADS_IMGAME, new RequirePopupData
        {
            title = LocalizeUtils.GetText(LocalizeKey.REWARD),
            details = LocalizeUtils.GetText(LocalizeKey.double_reward_ads),
            btnOkName = LocalizeUtils.GetText(LocalizeKey.WATCH_VIDEO_ADS),
            btnExitName = LocalizeUtils.GetText(LocalizeKey.NO_NAME),
            items = gifts,
            callback = wantsVideo =>
            {
                if (wantsVideo)
                    ads.ShowRewardAds(placement, Settle);
                else
                    Settle(isWatched: false);
            },
        });

        void Settle(bool isWatched)
        {
            if (isWatched)
                RewardUtils.AddData(gifts, isSaveData: true, source, sourceId);
            whenSettled(isWatched);
        }
    }
}
