namespace Lampway;

public static partial class ConfigStatics
{
    public const int DAILY_GIFT_PER_WEEK = 7, DAILY_GIFT_NUMBER_DAY = 28;
    public const int GIFT_CODE_MIN_LENGTH = 4, GIFT_CODE_MAX_LENGTH = 32;
}
