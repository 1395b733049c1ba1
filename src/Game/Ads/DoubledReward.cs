namespace Lampway;

/// <summary>Offers the player once more, for a video, what he has just been given. He has the first already, so nothing that happens meanwhile takes it.</summary>
public static class DoubledReward
{
    /// <param name="gifts">As they were granted.</param>
    /// <param name="day">On which that was. The video is that day's, however long he thinks about it.</param>
    /// <param name="source">For analytics: where the second ones come from, and <paramref name="sourceId"/> which gift it is there.</param>
    /// <param name="whenOnce">Shows what he got if it stays at that, which is at once without a video to watch. Doubled gifts are shown here.</param>
    public static void Offer(AdsPlacementType placement, IReadOnlyList<BaseItem> gifts, Period day, string source, string sourceId, Action whenOnce)
    {
        var ads = AdsManager.Instance;
        if (!ads.CanShowRewardAds(placement))
        {
            whenOnce();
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
                    ads.ShowRewardAds(placement, Settle, day: day);
                else
                    whenOnce();
            },
        });

        void Settle(bool isWatched)
        {
            if (!isWatched)
            {
                whenOnce();
                return;
            }
            RewardUtils.AddData(gifts, isSaveData: true, source, sourceId);
            PopUpUtils.ShowGiftPopup([.. gifts, .. gifts]);
        }
    }
}
