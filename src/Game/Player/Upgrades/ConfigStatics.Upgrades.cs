namespace Lampway;

public static partial class ConfigStatics
{
    public const int UPGRADE_MAX_NUMBER = 5;      // how many nodes an upgrade tree has
    public const int UPGRADE_MAX_LEVEL = 5;       // the highest level of an upgrade tree, at which all its nodes are open
    public const int LimitItemUpgradeLevel = 5;   // the highest level of a node in an upgrade tree

    // Not used. LEVEL_UPGRADE_PURPLE_n is the level of a tree for purple stars at which its nth node opens; _INDEX is that node's index.
    [Kept] public const int LEVEL_UPGRADE_PURPLE_2 = 2, LEVEL_UPGRADE_PURPLE_2_INDEX = 1;
    [Kept] public const int LEVEL_UPGRADE_PURPLE_4 = 4, LEVEL_UPGRADE_PURPLE_4_INDEX = 3;
    [Kept] public const int LEVEL_UPGRADE_PURPLE_5 = 5, LEVEL_UPGRADE_PURPLE_5_INDEX = 4;
}
