namespace Lampway;

/// <summary>Shows videos for a reward, as many a day as each place allows.</summary>
public class AdsManager : Singleton<AdsManager>
{
    /// <summary>Screens offer the next video that many seconds after the last.</summary>
    public const float VIEW_ADS_INTERVAL = 1;

    double _lastViewVideo = double.NegativeInfinity;

    static AdsData Data => BaseUser.Instance.AdsData;

    /// <summary>Seconds since the last video ended, watched or not.</summary>
    public double GetRemainingTimeToViewAds() => World.Current.Clock.RealNow - _lastViewVideo;

    public bool IsCanShowAds(AdsPlacementType placement) => CanShowRewardAds(placement);

    public bool CanShowRewardAds(AdsPlacementType placement) => GlobalFunction.IsConnect(showNotify: false) && Data.CanWatchAds(placement);

    /// <summary>The callback hears whether it was watched to its end; if not, the player is told why there is no reward.</summary>
    public void ShowRewardAds(AdsPlacementType placement, Action<bool> callback)
    {
        if (CanShowRewardAds(placement))
            SceneManager.Instance.PopUpOnce(SceneNameConstants.SPONSOR, (Action<bool>)End);
        else
            Refuse(Data.CanWatchAds(placement) ? LocalizeKey.REQUIRE_INTERNET : LocalizeKey.MAX_ADS_PER_DAY);

        void End(bool isWatched)
        {
            _lastViewVideo = World.Current.Clock.RealNow;
            if (!isWatched)
            {
                Refuse(LocalizeKey.SKIP_VIDEO);
                return;
            }
            Data.CountAdsInDay(placement);
            Data.AddStackSaveData();
            callback(true);
        }

        void Refuse(string why)
        {
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(why));
            callback(false);
        }
    }
}
