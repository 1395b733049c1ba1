namespace Lampway;

/// <summary>Knows whether a video may be offered for a reward.</summary>
public class AdsManager : Singleton<AdsManager>
{
    public bool CanShowRewardAds(AdsPlacementType placement) => GlobalFunction.IsConnect(showNotify: false) && BaseUser.Instance.AdsData.CanWatchAds(placement);
}
