namespace Lampway;

public static partial class ConfigStatics
{
    public const int SALE_BUNDLE_0_REQUIRED_MAP = 5, SALE_BUNDLE_CHAMPION_REQUIRED_MAP = 5;
    public const long SALE_BUNDLE_CHAMPION_DURATION = 86400;   // seconds
    public const int DAY_REOPEN_BUNDLE_SPECIAL = 3, DAY_REOPEN_BUNDLE_PROMOTION = 7;
    public const int INVEST_MAX_NUMBER_DAY = 30;
}
