namespace Lampway;

// Small calculations that many parts of a battle use.
public static partial class GamePlayUtils
{
    /// <summary>The tournament's maps, in the order of their endless levels.</summary>
    public static IReadOnlyList<int> TournamentMaps { get; } = [0, 10, 15, 20, 25, 30];

    /// <summary>Adds the depth to a place on the map.</summary>
    public static Vector3 UpdatePosition(Vector3 position) => MapController.OnMap(position.AsVector2());

    public static bool IsNormalAttack(AttackType attackType) => attackType is AttackType.MELEE or AttackType.RANGED;

    public static bool IsNormalAttackAndSkill(AttackType attackType) => IsNormalAttack(attackType) || attackType is AttackType.AOE or AttackType.OTHER;

    /// <summary>Returns the price for reviving a dead hero at once.</summary>
    public static float GetGoldSpentBuyBack(int level, int numberBuyBack, float cooldownRemain) => level * numberBuyBack * 50 + cooldownRemain * 100;

    /// <summary>Returns the number of the endless level for that map, or 0 if it has none of its own.</summary>
    public static int GetMapDataTournament(int mapId) => TournamentMaps.Index().FirstOrDefault(stage => stage.Item == mapId).Index;

    public static DifficultyType NextDifficulty(DifficultyType difficulty) => difficulty is DifficultyType.NORMAL or DifficultyType.NIGHTMARE ? difficulty + 1 : difficulty;

    /// <summary>Returns which table has the enemies' stats for that difficulty.</summary>
    public static LocalDataType GetEnemyDataType(DifficultyType difficulty) => difficulty switch
    {
        DifficultyType.HELL => LocalDataType.EnemyChallenge,
        DifficultyType.NIGHTMARE => LocalDataType.EnemyHard,
        _ => LocalDataType.EnemyNormal,
    };

    /// <summary>Returns a single number for a map and its difficulty, for reports.</summary>
    public static int GetStageId(int world, int mapId, DifficultyType difficulty) => world * 100_000 + mapId * 1000 + (int)difficulty;

    public static bool CheckCanAutoSave(GameMode mode) => mode == GameMode.CAMPAIGN;
}
