namespace Lampway;

/// <summary>Offers the player to watch a video and get a reward twice, before he has it.</summary>
public static class DoubledReward
{
    /// <param name="grant">Hears, once, whether he has watched it to its end. Without a video to watch he isn't asked.</param>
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
