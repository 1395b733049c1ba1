namespace Lampway;

/// <summary>Shows videos for a reward, as many a day as each place allows.</summary>
public class AdsManager : Singleton<AdsManager>
{
    /// <summary>Screens offer the next video that many seconds after the last.</summary>
    public const float VIEW_ADS_INTERVAL = 1;

    double _lastViewVideo = double.NegativeInfinity;
    bool _isShowing;

    static AdsData Data => BaseUser.Instance.AdsData;
    static IAdsService Service => Backend.Get<IAdsService>();
    static GameAnalytics Analytics => SocialManager.Instance.analytics;

    /// <summary>Seconds since somebody last asked for a video, and since it ended if there was one.</summary>
    public double GetRemainingTimeToViewAds() => World.Current.Clock.RealNow - _lastViewVideo;

    public bool IsCanShowAds(AdsPlacementType placement) => CanShowRewardAds(placement);

    /// <summary>Without a connection too: whoever asks for it then is told what is missing.</summary>
    public bool CanShowRewardAds(AdsPlacementType placement) => WhyNot(placement) == null;

    /// <summary>The callback hears, once, whether it was watched to its end; if not, the player is told why there is no reward.</summary>
    /// <param name="id">What the video is for, where a place has several: only for analytics.</param>
    public void ShowRewardAds(AdsPlacementType placement, Action<bool> callback, int id = 0)
    {
        var day = BaseUser.Instance.Daily.Day;   // it counts for the one on which it begins
        if (_isShowing)
        {
            callback(false);   // pressed twice
            return;
        }

        // Nobody sees it, but until the video covers the screen it keeps all taps away. Whoever draws over the game takes it down.
        _isShowing = true;
        SceneManager.Instance.ShowLoading(alpha: 0, isShowImage: false);
        Analytics.AdsClick(placement, id);
        var isOver = false;
        try
        {
            if ((GlobalFunction.IsConnect(showNotify: false) ? WhyNot(placement) : ShowAdsResult.NO_INTERNET_CONNECT) is { } reason)
                End(reason);
            else
                Service.ShowAds(placement, End);
        }
        catch (Exception error)
        {
            Log.Exception(error);
            End(ShowAdsResult.FAILED);
        }

        // However it ends. A service that has failed may still answer.
        void End(ShowAdsResult result)
        {
            if (isOver)
                return;

            isOver = true;
            _isShowing = false;
            _lastViewVideo = World.Current.Clock.RealNow;
            SceneManager.Instance.HideLoading();
            if (result == ShowAdsResult.FINISHED)
                Count(placement, id, day);
            else
                PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(NoticeFor(result)));
            callback(result == ShowAdsResult.FINISHED);
        }
    }

    /// <summary>Null if that place has a video to offer.</summary>
    static ShowAdsResult? WhyNot(AdsPlacementType placement)
    {
        if (!Data.CanWatchAds(placement))
            return ShowAdsResult.MAX_ADS_PER_DAY;

        try
        {
            return Service.CanShowAds(placement) ? null : ShowAdsResult.FAILED;
        }
        catch (Exception error)
        {
            Log.Once(Severity.Error, $"[Ads] The service can't say whether it has a video ({error.Message}); none is offered");
            return ShowAdsResult.FAILED;
        }
    }

    static string NoticeFor(ShowAdsResult result) => result switch
    {
        ShowAdsResult.SKIPPED => LocalizeKey.SKIP_VIDEO,
        ShowAdsResult.MAX_ADS_PER_DAY => LocalizeKey.MAX_ADS_PER_DAY,
        ShowAdsResult.NO_INTERNET_CONNECT => LocalizeKey.REQUIRE_INTERNET,
        _ => LocalizeKey.NO_VIDEO,
    };

    static void Count(AdsPlacementType placement, int id, Period day)
    {
        if (!day.IsOver)
        {
            Data.CountAdsInDay(placement);
            Data.AddStackSaveData();
        }
        var settings = World.Current.Settings;
        settings.Set(PlayerPrefsConstants.REWARD_VIDEO_COUNT, settings.Get(PlayerPrefsConstants.REWARD_VIDEO_COUNT, 0) + 1);
        Analytics.AdsReward(placement, id);
    }
}
