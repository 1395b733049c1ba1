namespace Lampway;

public static partial class ConfigStatics
{
    static readonly PerWorld<IReadOnlyList<IReadOnlyList<int>>> FirstMet = new(() =>
    {
        HashSet<int> met = [];
        var levels = BaseData.Instance.map_data.Take(LockScene.Instance.LimitNumberMap).Select(CSVReader.Read);
        return [.. levels.Select(level => EnemiesOf(level).Where(met.Add).ToList())];

        // A level that is broken is told when its battle is called off.
        static IEnumerable<int> EnemiesOf(Table level) => level.Has("enemy_id") ? level.Ints("enemy_id") : [];
    });

    /// <summary>By map of the campaign: the enemies whom the player meets there first. The encyclopedia shows them once he has come that far.</summary>
    public static IReadOnlyList<IReadOnlyList<int>> ENEMY_IN_MAP => FirstMet.Value;

    /// <summary>The key of a tower among those that the player has unlocked.</summary>
    public static int GetTowerIdUnlock(int towerType, int index) => towerType * 100 + index;
}
