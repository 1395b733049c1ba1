namespace Lampway;

/// <summary>Places in the game that can offer the player a video for a reward. Not all of them do.</summary>
public enum AdsPlacementType
{
    END_GAME = 0,
    DAILY_GIFT = 1,
    TOURNAMENT_ENERGY = 2,
    UPGRADE_MINE = 3,
    DOUBLE_REWARD_MINE = 4,
    IAP_PROMO = 5,
    OPEN_RUNE = 6,
    RETRY_RUNE_SUMMON_1 = 7,
    RETRY_RUNE_SUMMON_10 = 8,
    SPEED_UP = 9,
    SecretRewardAds = 10,
    EVENT_BUNDLE_WEEK = 11,
    CHECK_IN = 12,
    DAILY_QUEST = 13,
    WEEKLY_QUEST = 14,
    HALLOWEEN = 15,
    CHRISTMAS = 16,
    NewYear = 17,
}

/// <summary>How a request for a video ended.</summary>
public enum ShowAdsResult { FAILED, SKIPPED, FINISHED, MAX_ADS_PER_DAY, NO_INTERNET_CONNECT }

/// <summary>Shows videos for which the player gets rewards, and interstitials: advertisements without a reward.</summary>
public interface IAdsService
{
    /// <summary>True if there is a video for this place now.</summary>
    bool CanShowAds(AdsPlacementType placement);

    /// <summary>Shows a video. Calls back once, in a later tick, with how it ended.</summary>
    void ShowAds(AdsPlacementType placement, Action<ShowAdsResult> ended);

    /// <summary>Asks for an interstitial that can be shown later. If there is none, nothing happens.</summary>
    void LoadInterstitial();

    /// <summary>True if an interstitial is loaded and hasn't been shown.</summary>
    bool IsInterstitialReady { get; }

    /// <summary>Shows the loaded interstitial and uses it up. Calls back once, in a later tick, when it closes or if it doesn't begin.</summary>
    void ShowInterstitial(Action closed);
}
