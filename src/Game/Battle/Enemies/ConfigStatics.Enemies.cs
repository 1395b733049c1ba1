namespace Lampway;

// Asked of the files, so that a new enemy needs no line here. The dragon has no stay of her own, and no wave brings her.
public static partial class ConfigStatics
{
    static readonly PerWorld<IReadOnlyList<int>> Bosses = new(() =>
        [.. EnemyIds.Where(id => Templates.TemplateNames.Contains(PrefabPathUtils.BossStay(id)))]);

    static readonly PerWorld<IReadOnlyList<int>> Flyers = new(() =>
        [.. EnemyIds.Where(id => Templates.Written(PrefabPathUtils.Enemy(id), "types") == nameof(UnitType.FLY))]);

    /// <summary>Those who have the map to themselves: see <see cref="BossStay"/>.</summary>
    public static IReadOnlyList<int> listBossEnemyId => Bosses.Value;

    public static IReadOnlyList<int> listFlyEnemyId => Flyers.Value;

    /// <summary>Whether that kind is: it is equally so on every difficulty.</summary>
    public static bool IsFast(int enemyId) =>
        BaseData.Instance.GetLocalData<BaseEnemyData>(LocalDataType.EnemyNormal, enemyId)?.moveSpeed >= Constants.MOVE_SPEED_FAST;

    static Content Templates => World.Current.Content;

    static IEnumerable<int> EnemyIds => Enumerable.Range(0, Templates.TemplateNames.Count(name => name.StartsWith("Enemies/")));
}
