namespace Lampway;

public static partial class ConfigStatics
{
    static readonly PerWorld<IReadOnlyList<IReadOnlyList<int>>> FirstMet = new(() =>
    {
        HashSet<int> met = [];
        return [.. BaseData.Instance.map_data.Take(LockScene.Instance.LimitNumberMap).Select(level =>
            CSVReader.ReadColumn(level, "enemy_id").Distinct().Select(IdOf).Where(id => id >= 0 && met.Add(id)).ToList())];

        // A level that is broken is told when its battle is called off.
        static int IdOf(string cell) => int.TryParse(cell, out var id) ? id : -1;
    });

    /// <summary>By map of the campaign: the enemies whom the player meets there first. The encyclopedia shows them once he has come that far.</summary>
    public static IReadOnlyList<IReadOnlyList<int>> ENEMY_IN_MAP => FirstMet.Value;

    /// <summary>The key of a tower among those that the player has unlocked.</summary>
    public static int GetTowerIdUnlock(int towerType, int index) => towerType * 100 + index;
}
