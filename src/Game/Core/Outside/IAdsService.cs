namespace Lampway;

/// <summary>How a request for a video ended.</summary>
public enum ShowAdsResult { FAILED, SKIPPED, FINISHED, MAX_ADS_PER_DAY, NO_INTERNET_CONNECT }

/// <summary>Whoever has videos that pay.</summary>
public interface IAdsService
{
    /// <summary>Whether there is one for that place now.</summary>
    bool CanShowAds(AdsPlacementType placement);

    /// <summary>Shows one, and tells once how that ended, in a later tick.</summary>
    void ShowAds(AdsPlacementType placement, Action<ShowAdsResult> ended);
}
