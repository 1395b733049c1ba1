namespace Lampway;

// Small calculations that many parts of a battle use.
public static partial class GamePlayUtils
{
    /// <summary>The ids of the tournament's maps, in the order of their levels in MapDataLoader.tournamentMaps.</summary>
    public static IReadOnlyList<int> TournamentMaps { get; } = [0, 10, 15, 20, 25, 30];

    /// <summary>Gives a place on the map its depth, so that what is lower on the map is drawn in front.</summary>
    public static Vector3 UpdatePosition(Vector3 position) => MapController.OnMap(position.AsVector2());

    public static bool IsNormalAttack(AttackType attackType) => attackType is AttackType.MELEE or AttackType.RANGED;

    public static bool IsNormalAttackAndSkill(AttackType attackType) => IsNormalAttack(attackType) || attackType is AttackType.AOE or AttackType.OTHER;

    /// <summary>Returns the price, in gold, for reviving a dead hero at once.</summary>
    /// <param name="level">The hero's level.</param>
    /// <param name="numberBuyBack">How often the player has already bought back a hero in this battle.</param>
    /// <param name="cooldownRemain">The seconds until the hero would revive by himself.</param>
    public static float GetGoldSpentBuyBack(int level, int numberBuyBack, float cooldownRemain) => level * numberBuyBack * 50 + cooldownRemain * 100;

    /// <summary>Returns the number of the endless level for that map. Maps without one of their own get the first, which is 0.</summary>
    public static int GetMapDataTournament(int mapId) => TournamentMaps.Index().FirstOrDefault(stage => stage.Item == mapId).Index;

    public static DifficultyType NextDifficulty(DifficultyType difficulty) => difficulty is DifficultyType.NORMAL or DifficultyType.NIGHTMARE ? difficulty + 1 : difficulty;

    /// <summary>Returns which table has the enemies' stats for that difficulty. Not for the tournament, which has its own.</summary>
    public static LocalDataType GetEnemyDataType(DifficultyType difficulty) => difficulty switch
    {
        DifficultyType.HELL => LocalDataType.EnemyChallenge,
        DifficultyType.NIGHTMARE => LocalDataType.EnemyHard,
        _ => LocalDataType.EnemyNormal,
    };

    /// <summary>Returns a single number for a map and its difficulty, for analytics.</summary>
    public static int GetStageId(int world, int mapId, DifficultyType difficulty) => world * 100_000 + mapId * 1000 + (int)difficulty;

    public static bool CheckCanAutoSave(GameMode mode) => mode == GameMode.CAMPAIGN;
}
