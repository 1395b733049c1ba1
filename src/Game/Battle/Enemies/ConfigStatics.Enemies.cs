namespace Lampway;

// These lists are read from the templates, so a new enemy needs no line here. The dragon isn't among the bosses: she has no BossStay, and no wave contains her.
public static partial class ConfigStatics
{
    static readonly PerWorld<IReadOnlyList<int>> Bosses = new(() =>
        [.. EnemyIds.Where(id => Templates.TemplateNames.Contains(PrefabPathUtils.BossStay(id)))]);

    static readonly PerWorld<IReadOnlyList<int>> Flyers = new(() =>
        [.. EnemyIds.Where(id => Templates.Written(PrefabPathUtils.Enemy(id), "types") == nameof(UnitType.FLY))]);

    /// <summary>The ids of all bosses with a <see cref="BossStay"/>, which changes light, weather and music while they are on the map.</summary>
    public static IReadOnlyList<int> listBossEnemyId => Bosses.Value;

    public static IReadOnlyList<int> listFlyEnemyId => Flyers.Value;

    /// <summary>True if that kind of enemy moves fast. The speed is the same at all difficulties.</summary>
    public static bool IsFast(int enemyId) =>
        BaseData.Instance.GetLocalData<BaseEnemyData>(LocalDataType.EnemyNormal, enemyId)?.moveSpeed >= Constants.MOVE_SPEED_FAST;

    static Content Templates => World.Current.Content;

    static IEnumerable<int> EnemyIds => Enumerable.Range(0, Templates.TemplateNames.Count(name => name.StartsWith("Enemies/")));
}
