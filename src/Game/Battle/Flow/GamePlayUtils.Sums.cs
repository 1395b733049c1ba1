namespace Lampway;

// Small sums that many parts of a battle share.
public static partial class GamePlayUtils
{
    /// <summary>The tournament's maps, in the order of their endless levels.</summary>
    public static IReadOnlyList<int> TournamentMaps { get; } = [0, 10, 15, 20, 25, 30];

    /// <summary>That place with the depth that it has on the map.</summary>
    public static Vector3 UpdatePosition(Vector3 position) => MapController.OnMap(position.AsVector2());

    public static bool IsNormalAttack(AttackType attackType) => attackType is AttackType.MELEE or AttackType.RANGED;

    public static bool IsNormalAttackAndSkill(AttackType attackType) => IsNormalAttack(attackType) || attackType is AttackType.AOE or AttackType.OTHER;

    /// <summary>The price of having a fallen hero back at once.</summary>
    public static float GetGoldSpentBuyBack(int level, int numberBuyBack, float cooldownRemain) => level * numberBuyBack * 50 + cooldownRemain * 100;

    /// <summary>Which of the endless levels is played on that map; the first, if it has none of its own.</summary>
    public static int GetMapDataTournament(int mapId) => TournamentMaps.Index().FirstOrDefault(stage => stage.Item == mapId).Index;

    public static DifficultyType NextDifficulty(DifficultyType difficulty) => difficulty is DifficultyType.NORMAL or DifficultyType.NIGHTMARE ? difficulty + 1 : difficulty;

    /// <summary>The table that has the enemies' numbers for that difficulty.</summary>
    public static LocalDataType GetEnemyDataType(DifficultyType difficulty) => difficulty switch
    {
        DifficultyType.HELL => LocalDataType.EnemyChallenge,
        DifficultyType.NIGHTMARE => LocalDataType.EnemyHard,
        _ => LocalDataType.EnemyNormal,
    };

    /// <summary>One number for a map and its difficulty, as reports name them.</summary>
    public static int GetStageId(int world, int mapId, DifficultyType difficulty) => world * 100_000 + mapId * 1000 + (int)difficulty;

    public static bool CheckCanAutoSave(GameMode mode) => mode == GameMode.CAMPAIGN;
}
