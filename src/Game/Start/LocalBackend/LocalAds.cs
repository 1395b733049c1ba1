namespace Lampway;

/// <summary>Stands in for an advertising network: its videos are short advertisements for things in the game's world.</summary>
public sealed class LocalAds(LocalBackend backend) : IAdsService
{
    /// <summary>If false, there is no video for any place in the game.</summary>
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
