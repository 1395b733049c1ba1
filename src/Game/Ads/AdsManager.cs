namespace Lampway;

/// <summary>Shows videos for a reward, as many a day as each place allows.</summary>
public class AdsManager : Singleton<AdsManager>
{
    static AdsData Data => BaseUser.Instance.AdsData;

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
