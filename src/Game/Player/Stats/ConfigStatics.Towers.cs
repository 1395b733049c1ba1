namespace Lampway;

public static partial class ConfigStatics
{
    [Kept] public const int TOWER_MAX_LEVEL = 5;
    [Kept] public const int TOWER_UPGRADE_MAX_LEVEL = 3;
    public const int MAX_LEVEL_TOWER_SKILL = 3;
    [Kept] public const int MAX_TOWER_SKILL_UPGRADE = 3;
    public const float RATIO_SELL_COST = 0.3f;        // the fraction of a tower's whole cost that selling it returns
    public const int TOWER_BRANCH_INDEX_2 = 2;        // the number of the purple specialisation
    [Kept] public const int TOWER_PURPLE_NAME_INDEX = 5;     // its row in the table
    [Kept] public const int OPTION_BUILD_TOWER_PURPLE = 6;   // its button in the ring
}
