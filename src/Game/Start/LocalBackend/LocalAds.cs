namespace Lampway;

/// <summary>Has always a video to show: a short advertisement of something on this road.</summary>
public sealed class LocalAds(LocalBackend backend) : IAdsService
{
    /// <summary>While false, no place offers one.</summary>
    public bool HasVideos { get; set; } = backend.Settings.Switch("videos", or: true);

    /// <summary>While false, each is offered, and then fails to begin.</summary>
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
