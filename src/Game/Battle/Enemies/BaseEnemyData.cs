namespace Lampway;

/// <summary>Which row of their skill tables enemies fight with.</summary>
public enum EnemyDataType
{
    NORMAL = 0,
    NIGHMARE = 1,
    CHALLENGE = 2,
    TOURNAMENT = 3,
}

/// <summary>One kind of enemy in one difficulty.</summary>
public class BaseEnemyData(Row row, EnemyDataType enemyDataType) : BaseUnitData(row)
{
    public readonly EnemyDataType enemyDataType = enemyDataType;
    public readonly int GoldDrop = row.Int("gold_drop", or: 0);
    public readonly int ExpGain = row.Int("exp", or: 0);                 // for the heroes
    public readonly int Life = row.Int("life", or: 0);                   // flames that it takes at the gate
    public readonly int GemDrop = row.Int("gem_drop", or: 0);            // about so many gems,
    public readonly int ChanceDropGem = row.Int("chance_drop", or: 0);   // in so many of 100 kills

    List<SkillData>? _skillsCached;

    /// <summary>In the order of the skills on its template, each with all its levels.</summary>
    public IReadOnlyList<SkillAllLevelData> skills { get; private set; } = [];

    /// <summary>Comes too late once <see cref="GetSkills"/> has answered.</summary>
    public void SetSkills(IReadOnlyList<SkillAllLevelData> skills) => this.skills = skills;

    /// <summary>Its skills in this difficulty: one list for all enemies that are spawned from this record.</summary>
    public IReadOnlyList<SkillData> GetSkills() => _skillsCached ??= [.. skills.Select(skill => skill.GetSkillData((int)enemyDataType))];

    [Kept]
    public List<SkillData> GetSKillsFromIndex(int index)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(index);
        return [.. GetSkills().Skip(index)];
    }
}
