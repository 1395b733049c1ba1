namespace Lampway;

/// <summary>The places at which the player can watch a video for a reward.</summary>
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

/// <summary>How often one place offers its video.</summary>
public class AdsLimitData(Row row)
{
    public readonly AdsPlacementType Placment = row.Enum<AdsPlacementType>("placement_id", or: AdsPlacementType.END_GAME);
    public readonly int Limit = row.Int("limit", or: 0);   // videos a day
}
