namespace Lampway;

/// <summary>Rules of the game and other constants, most of which are in no table. Many features have a part of this class with their own.</summary>
public static partial class ConfigStatics
{
    public const int REQUIRED_MAP_TO_BACK_UP = 3;
    [Kept] public const int VALUE_ALL = -1;   // in a quest: any tower, or any map. Not used
    [Kept] public const int COMMENT_MIN_LENGTH = 10, COMMENT_MAX_LENGTH = 500, COMMENT_INTERVAL = 5;
    public const int NUMBER_TIPS_LOADING = 3;
}
