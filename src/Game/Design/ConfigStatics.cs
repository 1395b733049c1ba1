namespace Lampway;

/// <summary>The rules of the game that no table changes.</summary>
public static class ConfigStatics
{
    // Maps
    public const int MapTutorialId = 0;
    public const int CAMPAIGN_MAX_NUMBER_STAR = 3;   // of one map in one difficulty
    public const int REQUIRE_OPEN_WORLD_MAP_2 = 19;
    public const int REQUIRED_MAP_TO_BACK_UP = 3;
    public const string MAP_POS_X = "map_pos_x", MAP_POS_Y = "map_pos_y", MAP_POS_Z = "map_pos_z";   // where the world map was left

    // Towers
    public const int TOWER_MAX_LEVEL = 5;
    public const int TOWER_UPGRADE_MAX_LEVEL = 3;
    public const int MAX_LEVEL_TOWER_SKILL = 3;
    public const int MAX_TOWER_SKILL_UPGRADE = 3;
    public const float RATIO_SELL_COST = 0.3f;          // of all that a tower has cost
    public const int TOWER_BRANCH_INDEX_2 = 2;          // the purple specialisation,
    public const int TOWER_PURPLE_NAME_INDEX = 5;       // its row,
    public const int OPTION_BUILD_TOWER_PURPLE = 6;     // and its button in the ring

    // Permanent upgrades
    public const int UPGRADE_MAX_NUMBER = 5;            // nodes of a tree
    public const int UPGRADE_MAX_LEVEL = 5;             // of a tree
    public const int LimitItemUpgradeLevel = 5;         // of a node
    public const int LEVEL_UPGRADE_PURPLE_2 = 2, LEVEL_UPGRADE_PURPLE_2_INDEX = 1;   // the tree level that opens a perk, and its node
    public const int LEVEL_UPGRADE_PURPLE_4 = 4, LEVEL_UPGRADE_PURPLE_4_INDEX = 3;
    public const int LEVEL_UPGRADE_PURPLE_5 = 5, LEVEL_UPGRADE_PURPLE_5_INDEX = 4;

    // Heroes
    public const int MAX_SKILL_ACTIVE = 1, MAX_SKILL_PASSIVE = 3, MAX_SKILL_HERO = 4;
    public const int HERO_MAX_LEVEL_SKILL = 5;
    public const int HERO_ID_SKIP = (int)HeroType.Asura;   // summoned only, and in no list of heroes
    public const int SELECT_HERO_TRIAL_GALE = (int)HeroType.Gale, SELECT_HERO_TRIAL_LEVEL5 = 5;
    public const int TRIALHERO_MAXDAY = 14, TRIALHERO_MAXNUMBERPLAY = 2;

    // Runes
    public const int RUNE_MAX_STAR = 5;                 // counted from 0
    public const int RUNE_MAX_NUMBER_EQUIP = 6;
    public const int RUNE_MAX_NUMBER_COMPOSE = 3;
    public const int RUNE_SUMMON_STAR_BONUS = 2;
    public const float RUNE_RATIO_BONUS_FAIL = 0.5f;
    public const int RUNE_FREE_OPEN_TIME = 14400;       // seconds between two free summons

    // Shop, gifts and quests
    public const int SALE_BUNDLE_0_REQUIRED_MAP = 5, SALE_BUNDLE_CHAMPION_REQUIRED_MAP = 5;
    public const long SALE_BUNDLE_CHAMPION_DURATION = 86400;             // seconds
    public const int DAY_REOPEN_BUNDLE_SPECIAL = 3, DAY_REOPEN_BUNDLE_PROMOTION = 7;
    public const int INVEST_MAX_NUMBER_DAY = 30;
    public const int DAILY_GIFT_PER_WEEK = 7, DAILY_GIFT_NUMBER_DAY = 28;
    public const int REWARD_VIDEO_MAX_VIEW = 3;
    public const int REWARD_VIDEO_CRYSTAL_MINE_DECREASE_TIME = 7200;     // seconds off the mine's building time
    public const int VALUE_ALL = -1;                                     // in a quest: any tower, any map

    // Tournament
    public const int TOURNAMENT_REQUIRED_MAP = 5, STAGE_UNLOCK_TOURNAMENT = 5;

    // What the player types
    public const int TOURNAMENT_NAME_MIN_LENGTH = 4, TOURNAMENT_NAME_MAX_LENGTH = 20;
    public const int GIFT_CODE_MIN_LENGTH = 4, GIFT_CODE_MAX_LENGTH = 32;
    public const int COMMENT_MIN_LENGTH = 10, COMMENT_MAX_LENGTH = 500, COMMENT_INTERVAL = 5;

    // Screens
    public const int NUMBER_TIPS_LOADING = 3;
    public const int LANGUAGE_MAX_NUMBER_PER_LINE = 3, COUNTRY_MAX_NUMBER_PER_LINE = 7;
    public const int COUNTRY_CODE_LENGTH = 2;
    public const int SKIP_TUT_ID = 1000;                // reported as the step when a tutorial is skipped

    public static IReadOnlyList<int> LIST_HERO_ID_SKIP { get; } = [HERO_ID_SKIP];

    /// <summary>Never given as a random reward.</summary>
    public static IReadOnlyList<int> HERO_ID_NOT_BUY { get; } = [(int)HeroType.Lucius, (int)HeroType.Daena];

    public static IReadOnlyList<int> listBossEnemyId { get; } = [8, 9, 16, 17, 26, 27];
    public static IReadOnlyList<int> listFlyEnemyId { get; } = [13, 23];

    /// <summary>By map: the enemies that the encyclopedia shows once the player has come that far.</summary>
    public static IReadOnlyList<IReadOnlyList<int>> ENEMY_IN_MAP { get; } =
    [
        [0, 1, 2, 4], [], [], [], [],
        [8], [5, 6, 7], [], [], [],
        [9], [10, 12], [11], [15], [13],
        [14, 16], [], [], [], [],
        [],
    ];

    /// <summary>The key of a tower among those that the player has unlocked.</summary>
    public static int GetTowerIdUnlock(int towerType, int index) => towerType * 100 + index;
}
