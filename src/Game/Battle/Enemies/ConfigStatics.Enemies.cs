namespace Lampway;

// Which enemies are bosses and which fly. Found by the templates, so a new enemy needs no line here. The dragon Embral is in neither list.
public static partial class ConfigStatics
{
    static readonly PerWorld<IReadOnlyList<int>> Bosses = new(() =>
        [.. EnemyIds.Where(id => Templates.TemplateNames.Contains(PrefabPathUtils.BossStay(id)))]);

    static readonly PerWorld<IReadOnlyList<int>> Flyers = new(() =>
        [.. EnemyIds.Where(id => Templates.Written(PrefabPathUtils.Enemy(id), "types") == nameof(UnitType.FLY))]);

    /// <summary>The ids of all enemies with a template <c>Bosses/boss_{id}</c>, which has the light, weather and music that they bring.</summary>
    public static IReadOnlyList<int> listBossEnemyId => Bosses.Value;

    public static IReadOnlyList<int> listFlyEnemyId => Flyers.Value;

    /// <summary>True if that kind of enemy moves at <see cref="Constants.MOVE_SPEED_FAST"/> or more. This is the same at all difficulties.</summary>
    public static bool IsFast(int enemyId) =>
        BaseData.Instance.GetLocalData<BaseEnemyData>(LocalDataType.EnemyNormal, enemyId)?.moveSpeed >= Constants.MOVE_SPEED_FAST;

    static Content Templates => World.Current.Content;

    static IEnumerable<int> EnemyIds => Enumerable.Range(0, Templates.TemplateNames.Count(name => name.StartsWith("Enemies/")));
}
