namespace Lampway;

/// <summary>Numbers that battle and menus share.</summary>
public static class Constants
{
    // Where the words change that describe a unit's speed and range
    public const float MOVE_SPEED_FAST = 1, MOVE_SPEED_MEDIUM = 0.5f;   // from this many units per second on
    public const float ATK_SPEED_FAST = 1, ATK_SPEED_MEDIUM = 2;        // below this many seconds between attacks
    public const float RANGE_LONG = 3.5f, RANGE_MEDIUM = 2.8f, RANGE_SHORT = 0.5f;

    public const int ID_SKELETON = -107;
    public const float DAMAGE_KILL_KO = 1e13f;
    [Kept] public const float TIMEOUT_SKILL_HERO = 2, TIMEOUT_SKILL_ENEMY = 3;   // seconds
    public const int MAX_NUMBER_ENEMY_SKILL = 11;
    public const int TOWER_LEVEL_3 = 3;
    [Kept] public const int REQUIRE_UNLOCK_MAP_FOUR_TOWER = 4;
    [Kept] public const int NUMBER_DIALOG_MAP_39 = 11;

    [Kept] public const float TIME_SECONDS_OF_DAY = TimeManager.TIME_SECONDS_OF_DAY;
    [Kept] public const int MAX_NUMBER_REWARD_QUEST = 5;
    [Kept] public const float IAP_ROUNT_TO_INT = 1000, IAP_ROUNT_TO_PERCENT = 100;
    public const int HERO_INFO_RUNE_TAB = 2;
    public const int DEFAULT_HERO_SKIN_ID = 0;

    [Kept] public static Color COLOR_WHITE => Color.White;
}
