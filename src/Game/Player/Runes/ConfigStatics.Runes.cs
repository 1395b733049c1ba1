namespace Lampway;

public static partial class ConfigStatics
{
    [Kept] public const int RUNE_MAX_STAR = 5;   // from 0: 5 means six stars. Not used
    public const int RUNE_MAX_NUMBER_EQUIP = 6;
    public const int RUNE_MAX_NUMBER_COMPOSE = 3;
    [Kept] public const int RUNE_SUMMON_STAR_BONUS = 2;
    public const float RUNE_RATIO_BONUS_FAIL = 0.5f;
    public const int RUNE_FREE_OPEN_TIME = 14400;   // seconds until the small rune chest can be opened for free again
}
