namespace Lampway;

/// <summary>Shows videos that the player watches for a reward. Each place in the game that offers them can have a daily limit.</summary>
public partial class AdsManager : Singleton<AdsManager>
{
    /// <summary>Some videos can only be started this many seconds after the last request for a video has ended.</summary>
    public const float VIEW_ADS_INTERVAL = 1;

    readonly Request<ShowAdsResult> _video = new();
    double _lastViewVideo = double.NegativeInfinity;

    static AdsData Data => BaseUser.Instance.AdsData;
    static IAdsService Service => Backend.Get<IAdsService>();
    static GameAnalytics Analytics => SocialManager.Instance.analytics;

    /// <summary>Seconds since the last request for a video ended, whether or not one was shown. Infinite before the first.</summary>
    public double GetRemainingTimeToViewAds() => World.Current.Clock.RealNow - _lastViewVideo;

    public bool IsCanShowAds(AdsPlacementType placement) => CanShowRewardAds(placement);

    /// <summary>True if a video can be offered. Doesn't check the connection: <see cref="ShowRewardAds"/> does, and tells the player.</summary>
    public bool CanShowRewardAds(AdsPlacementType placement) => WhyNot(placement) == null;

    /// <summary>Shows a video. Calls back once: true if it was watched to the end, else false. Says why not, except after a double click.</summary>
    /// <param name="id">What the video is for, if the placement has several uses. Only for analytics.</param>
    public void ShowRewardAds(AdsPlacementType placement, Action<bool> callback, int id = 0)
    {
        var day = BaseUser.Instance.Daily.Day;   // the video counts for the day on which it begins
        if (_video.IsUnderWay)
        {
            callback(false);   // the button was pressed twice
            return;
        }

        // An invisible overlay blocks taps until the video covers the screen. A video that the game draws itself must hide the overlay first.
        SceneManager.Instance.ShowLoading(alpha: 0, isShowImage: false);
        Analytics.AdsClick(placement, id);
        var end = _video.Begin(result =>
        {
            _lastViewVideo = World.Current.Clock.RealNow;
            SceneManager.Instance.HideLoading();
            if (result == ShowAdsResult.FINISHED)
                Count(placement, id, day);
            else
                PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(NoticeFor(result)));
            callback(result == ShowAdsResult.FINISHED);
        });
        try
        {
            if ((GlobalFunction.IsConnect(showNotify: false) ? WhyNot(placement) : ShowAdsResult.NO_INTERNET_CONNECT) is { } reason)
                end(reason);
            else
                Service.ShowAds(placement, end);
        }
        catch (Exception error)
        {
            Log.Exception(error);
            end(ShowAdsResult.FAILED);
        }
    }

    /// <summary>Why no video can be offered at this place in the game now; null if one can.</summary>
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
