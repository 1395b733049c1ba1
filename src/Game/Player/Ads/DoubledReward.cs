namespace Lampway;

/// <summary>Asks whether the player wants to watch a video to get a reward twice, before the reward is granted.</summary>
public static class DoubledReward
{
    /// <param name="grant">Gets true if the video was watched to its end, otherwise false. If no video is available, it is called at once.</param>
    public static void Ask(AdsPlacementType placement, IReadOnlyList<BaseItem> gifts, Action<bool> grant)
    {
        var ads = AdsManager.Instance;
        if (!ads.CanShowRewardAds(placement))
        {
            grant(false);
            return;
        }

        SceneManager.Instance.PopUpOnce(SceneNameConstants.REQUIRE_POPUP_ADS_IMGAME, new RequirePopupData
        {
            details = LocalizeUtils.GetText(LocalizeKey.double_reward_ads),
            btnOkName = LocalizeUtils.GetText(LocalizeKey.WATCH_VIDEO_ADS),
            btnExitName = LocalizeUtils.GetText(LocalizeKey.CLAIM),
            items = gifts,
            callback = wantsVideo =>
            {
                if (wantsVideo)
                    ads.ShowRewardAds(placement, grant);
                else
                    grant(false);
            },
        });
    }
}
