namespace Lampway;

/// <summary>Always has a video to show: a short advertisement for something in the game's world.</summary>
public sealed class LocalAds(LocalBackend backend) : IAdsService
{
    /// <summary>If false, no video is offered anywhere.</summary>
    public bool HasVideos { get; set; } = backend.Settings.Switch("videos", or: true);

    /// <summary>If false, videos are offered but fail to begin.</summary>
    public bool BeginsVideos { get; set; } = backend.Settings.Switch("videosBegin", or: true);

    public bool CanShowAds(AdsPlacementType placement) => HasVideos && !BaseUser.Instance.UserInfoData.IsChin;

    public void ShowAds(AdsPlacementType placement, Action<ShowAdsResult> ended)
    {
        if (BeginsVideos && CanShowAds(placement))
            SceneManager.Instance.PopUp(SceneNameConstants.SPONSOR, ended);
        else
            backend.Later(() => ended(ShowAdsResult.FAILED));
    }
}
