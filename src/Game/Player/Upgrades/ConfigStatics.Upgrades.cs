namespace Lampway;

public static partial class ConfigStatics
{
    public const int UPGRADE_MAX_NUMBER = 5;      // how many nodes a tree has
    public const int UPGRADE_MAX_LEVEL = 5;       // the highest level of a tree
    public const int LimitItemUpgradeLevel = 5;   // the highest level of a node
    [Kept] public const int LEVEL_UPGRADE_PURPLE_2 = 2, LEVEL_UPGRADE_PURPLE_2_INDEX = 1;   // the level of the tree that opens a perk, and the perk's index
    [Kept] public const int LEVEL_UPGRADE_PURPLE_4 = 4, LEVEL_UPGRADE_PURPLE_4_INDEX = 3;
    [Kept] public const int LEVEL_UPGRADE_PURPLE_5 = 5, LEVEL_UPGRADE_PURPLE_5_INDEX = 4;
}
