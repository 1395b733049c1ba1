namespace Lampway;

public static partial class ConfigStatics
{
    static readonly PerWorld<IReadOnlyList<IReadOnlyList<int>>> FirstMet = new(() =>
    {
        HashSet<int> met = [];
        return [.. BaseData.Instance.map_data.Take(LockScene.Instance.LimitNumberMap).Select(level =>
            CSVReader.ReadColumn(level, "enemy_id").Distinct().Select(IdOf).Where(id => id >= 0 && met.Add(id)).ToList())];

        // Broken ids are skipped here. They are reported when the level's battle is called off.
        static int IdOf(string cell) => int.TryParse(cell, out var id) ? id : -1;
    });

    /// <summary>For each campaign map, the ids of the enemies in its waves, except those of earlier maps.</summary>
    public static IReadOnlyList<IReadOnlyList<int>> ENEMY_IN_MAP => FirstMet.Value;

    /// <summary>The tower's key in the encyclopedia (<see cref="Guide.Towers"/>), from its family and its id there.</summary>
    public static int GetTowerIdUnlock(int towerType, int index) => towerType * 100 + index;
}
