namespace Lampway;

public static partial class ConfigStatics
{
    [Kept] public const int TOWER_MAX_LEVEL = 5;
    [Kept] public const int TOWER_UPGRADE_MAX_LEVEL = 3;
    public const int MAX_LEVEL_TOWER_SKILL = 3;
    [Kept] public const int MAX_TOWER_SKILL_UPGRADE = 3;
    public const float RATIO_SELL_COST = 0.3f;        // the fraction of a tower's cost, all levels included, that selling it returns without a perk
    public const int TOWER_BRANCH_INDEX_2 = 2;        // the index of a tower family's third specialisation, which the shop sells
    [Kept] public const int TOWER_PURPLE_NAME_INDEX = 5;     // the third specialisation's index in the tables of towers. Not used by the game
    [Kept] public const int OPTION_BUILD_TOWER_PURPLE = 6;   // not used
}
