namespace Lampway;

public static partial class ConfigStatics
{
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
