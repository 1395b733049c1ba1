namespace Lampway;

/// <summary>The pool of enemies. Gives them their stats for the battle.</summary>
public class EnemySpawner : Spawner<EnemySpawner, BaseEnemy>
{
    IReadOnlyList<BaseEnemyData>? _enemiesData;

    public IReadOnlyList<BaseEnemyData> EnemiesData => _enemiesData ??= ReadTable();

    /// <summary>Reads the stats again, for the currently selected mode and difficulty.</summary>
    public void SetEnemyType() => _enemiesData = ReadTable();

    public BaseEnemyData? GetEnemyData(int enemyId)
    {
        for (var i = 0; i < EnemiesData.Count; i++)
        {
            if (EnemiesData[i].Id == enemyId)
                return EnemiesData[i];
        }
        return null;
    }

    /// <summary>Loads an enemy's template in advance, so that its wave doesn't have to wait.</summary>
    public void PreLoadEnemy(int enemyId) => Peek(enemyId);

    /// <summary>Returns the template of an enemy, with the stats for this battle. Null if there is no such enemy.</summary>
    public BaseEnemy? Peek(int enemyId)
    {
        var template = World.Content.Load<BaseEnemy>(TemplateOf(enemyId));
        template?.SetData(GetEnemyData(enemyId));
        return template;
    }

    /// <summary>Takes an enemy from the pool, to be put on a lane with <see cref="BaseEnemy.Init(WayPoint)"/>. Null if its kind is missing.</summary>
    public BaseEnemy? GetEnemy(int id)
    {
        var enemy = Get(id);
        enemy?.SetData(GetEnemyData(id));
        return enemy;
    }

    public BaseEnemy? GetEnemy(int id, EnemySpawnInfo info) =>
        GetEnemy(id, info.HealthIncrease, info.DamageIncrease, info.ArmorIncrease, info.ResistanceIncrease, info.MoveSpeedIncrease);

    public BaseEnemy? GetEnemy(int id, float healthIncrease, float damageIncrease, float armorIncrease, float resistanceIncrease, float moveSpeedIncrease)
    {
        var enemy = GetEnemy(id);
        enemy?.SetUpgradeData(healthIncrease, damageIncrease, armorIncrease, resistanceIncrease, moveSpeedIncrease);
        return enemy;
    }

    public void PushEnemy(BaseEnemy enemy) => Push(enemy);

    /// <summary>Gives every enemy from this pool that is on the map a deadly hit, instead of just removing it.</summary>
    [Kept]
    public void PushAllEnemyActive()
    {
        List<BaseEnemy> enemies = [];
        Node.GetAll(enemies);
        foreach (var enemy in enemies)
            enemy.EventGetAttacked(Constants.DAMAGE_KILL_KO, DamageType.KO, AttackType.DAMAGE_OVER_TIME, enemy, enemy);
    }

    protected override string TemplateOf(int id) => PrefabPathUtils.Enemy(id);

    static List<BaseEnemyData> ReadTable() => BaseData.Instance.GetAllLocalData<BaseEnemyData>(
        StartGameData.selectedMode == GameMode.TOURNAMENT ? LocalDataType.EnemyTournament : GamePlayUtils.GetEnemyDataType(StartGameData.selectedDifficulty)) ?? [];
}
