namespace Lampway;

public static partial class ConfigStatics
{
    public static IReadOnlyList<int> listBossEnemyId { get; } = [8, 9, 16, 17, 26, 27];
    public static IReadOnlyList<int> listFlyEnemyId { get; } = [13, 23];
}
