namespace Lampway;

/// <summary>Rules of the game that aren't in any table. Each feature has its own in its folder; these belong to none.</summary>
public static partial class ConfigStatics
{
    public const int REQUIRED_MAP_TO_BACK_UP = 3;
    [Kept] public const int VALUE_ALL = -1;   // in a quest: any tower, any map
    [Kept] public const int COMMENT_MIN_LENGTH = 10, COMMENT_MAX_LENGTH = 500, COMMENT_INTERVAL = 5;
    public const int NUMBER_TIPS_LOADING = 3;
}
