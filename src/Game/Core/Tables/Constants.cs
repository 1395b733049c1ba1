namespace Lampway;

/// <summary>Values for battles and menus that are in no table.</summary>
public static class Constants
{
    public const float MOVE_SPEED_FAST = 1;        // world units a second from which players see a unit's speed as fast
    public const float MOVE_SPEED_MEDIUM = 0.5f;   // world units a second from which players see a unit's speed as medium; below, as slow
    public const float ATK_SPEED_FAST = 1;         // seconds between attacks below which players see a unit's attacks as fast
    public const float ATK_SPEED_MEDIUM = 2;       // seconds between attacks below which players see a unit's attacks as medium; otherwise as slow
    public const float RANGE_LONG = 3.5f;          // world units from which players see a range as long
    public const float RANGE_MEDIUM = 2.8f;        // world units from which players see a range as medium
    public const float RANGE_SHORT = 0.5f;         // world units from which players see a range as short; below, as melee

    public const int ID_SKELETON = -107;
    public const float DAMAGE_KILL_KO = 1e13f;
    [Kept] public const float TIMEOUT_SKILL_HERO = 2, TIMEOUT_SKILL_ENEMY = 3;   // limits for skills, in seconds. Not used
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
