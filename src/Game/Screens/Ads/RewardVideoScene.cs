namespace Lampway;

/// <summary>Three videos a day, each with its own gifts. Players with a membership get the gifts without watching.</summary>
public class RewardVideoScene : SceneController
{
    const AdsPlacementType Placement = AdsPlacementType.DAILY_GIFT;
    const string Source = "video_reward";

    /// <summary>The day's videos, in the order in which they can be watched.</summary>
    public List<RewardVideoItemUI> videos = null!;
    public Text refreshIn = null!;

    long _shownSecond;

    static BaseUser User => BaseUser.Instance;
    static DailyAds Today => User.Daily.Ads;
    static AdsRewardVideoData Pending => User.AdsData.RewardVideo;
    static bool IsMember => User.ShopData.MemebershipData.CheckMembershipOpen();

    static int Watched => ConfigStatics.REWARD_VIDEO_MAX_VIEW - Today.NumberRewardVideo;

    public override void OnSet(object? data) => LoadUI();

    /// <summary>Updates the screen once a second: no text changes more often, and a new day shows at once.</summary>
    public override void Step()
    {
        if (TimeManager.NowInSeconds != _shownSecond)
            LoadUI();
    }

    /// <summary>Called when the player clicks a video. Plays it if it is next. If gifts for an earlier one are owed, gives these instead.</summary>
    public void HandleOnClick(int index)
    {
        if (Pending.IsCanReceive)
            UpdateReceivedData();
        else if (!IsMember && IsNext(index))
            TimeManager.ExecuteIfSyncedTime(() => Watch(index));
    }

    public void HandleFreeOnClick(int index)
    {
        if (Pending.IsCanReceive)
            UpdateReceivedData();
        else if (IsMember && IsNext(index))
            HandleRewardVideo(index, isEarned: true, User.Daily.Day);
    }

    void LoadUI()
    {
        _shownSecond = TimeManager.NowInSeconds;
        var isReady = AdsManager.Instance.IsCanShowAds(Placement);
        for (var i = 0; i < videos.Count; i++)
            videos[i].SetData(GiftsOf(RewardVideoType.WorldMapReward0 + i), isReceived: i < Watched, isNext: IsNext(i), isReady, IsMember);
        refreshIn.text = LocalizeUtils.GetFormattedText(LocalizeKey.REFRESH_IN,
            TimeManager.FormatSecondsToHHMMSS(Math.Max(TimeManager.EndTimeOfDaySeconds - _shownSecond, 0)));
    }

    void Watch(int index)
    {
        var day = User.Daily.Day;
        if (AdsManager.Instance.GetRemainingTimeToViewAds() <= AdsManager.VIEW_ADS_INTERVAL)
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.NO_VIDEO));
        else
            AdsManager.Instance.ShowRewardAds(Placement, isWatched => HandleRewardVideo(index, isWatched, day), index);
    }

    /// <summary>Gives the gifts of a video if they are earned. One that began before midnight doesn't use up a video of the new day.</summary>
    void HandleRewardVideo(int index, bool isEarned, Period day)
    {
        if (!isEarned)
            return;

        var earned = RewardVideoType.WorldMapReward0 + index;
        SocialManager.Instance.analytics.RewardVideo(earned);
        Pending.SetCanReceive(true, (int)earned);
        if (!day.IsOver)
            Today.SetNumberRewardVideo(1);
        User.Daily.AddStackSaveData();
        UpdateReceivedData();
    }

    void UpdateReceivedData()
    {
        var earned = Pending.ReceiveType;
        Pending.SetCanReceive(false, (int)RewardVideoType.None);
        User.AdsData.AddStackSaveData();
        LoadUI();
        if (GiftsOf(earned) is not [_, ..] gifts)
        {
            Log.Error($"[Ads] The table of video rewards has no gifts for {earned}; the player gets nothing for it");
            return;
        }

        RewardUtils.AddData(gifts, isSaveData: true, Source, $"{(int)earned}");
        this.PostEvent(EventID.RewardVideo, earned);
        PopUpUtils.ShowGiftPopup(gifts);
    }

    /// <summary>True if this video is the next one, and the player may still watch one today.</summary>
    static bool IsNext(int index) => Today.IsCanReward && index == Watched;

    static List<BaseItem> GiftsOf(RewardVideoType video) =>
        BaseData.Instance.RowsOf<RewardVideoData>(LocalDataType.AdsRewardVideo).FirstOrDefault(row => row.rewardId == video)?.Gifts.ConvertAll(gift => new BaseItem(gift)) ?? [];
}
