namespace Lampway;

public static partial class ConfigStatics
{
    public const int DAY_REOPEN_BUNDLE_PROMOTION = 7;
    [Kept] public const int DAY_REOPEN_BUNDLE_SPECIAL = 3;
    public const int INVEST_MAX_NUMBER_DAY = 30;
}
