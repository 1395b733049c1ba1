namespace Lampway;

/// <summary>Stands in for an advertising network: what it shows are short advertisements for things in the game's world.</summary>
public sealed class LocalAds(LocalBackend backend) : IAdsService
{
    /// <summary>If false, there is no video for any place in the game, and no interstitial can be loaded.</summary>
    public bool HasVideos { get; set; } = backend.Settings.Switch("videos", or: true);

    /// <summary>If false, videos are offered and interstitials loaded, but fail to begin.</summary>
    public bool BeginsVideos { get; set; } = backend.Settings.Switch("videosBegin", or: true);

    public bool IsInterstitialReady { get; private set; }

    public bool CanShowAds(AdsPlacementType placement) => HasVideos && !BaseUser.Instance.UserInfoData.IsChin;

    public void ShowAds(AdsPlacementType placement, Action<ShowAdsResult> ended)
    {
        if (BeginsVideos && CanShowAds(placement))
            SceneManager.Instance.PopUp(SceneNameConstants.SPONSOR, ended);
        else
            backend.Later(() => ended(ShowAdsResult.FAILED));
    }

    public void LoadInterstitial() => IsInterstitialReady |= HasVideos && backend.IsOnline;

    public void ShowInterstitial(Action closed)
    {
        IsInterstitialReady = false;
        if (BeginsVideos)
            SceneManager.Instance.PopUp(SceneNameConstants.SPONSOR, closed);
        else
            backend.Later(closed);
    }
}
