namespace Lampway;

/// <summary>
/// The difficulty of an enemy's numbers. The value is the row that counts in the tables of enemy skills, from 0.
/// TOURNAMENT isn't used: the enemies of tournaments have CHALLENGE.
/// </summary>
public enum EnemyDataType
{
    NORMAL = 0,
    NIGHMARE = 1,
    CHALLENGE = 2,
    TOURNAMENT = 3,
}

/// <summary>The numbers of one kind of enemy at one difficulty.</summary>
public class BaseEnemyData(Row row, EnemyDataType enemyDataType) : BaseUnitData(row)
{
    public readonly EnemyDataType enemyDataType = enemyDataType;
    public readonly int GoldDrop = row.Int("gold_drop", or: 0);
    public readonly int ExpGain = row.Int("exp", or: 0);                 // experience for each hero nearby when the enemy dies
    public readonly int Life = row.Int("life", or: 0);                   // flames (lives) that the player loses if the enemy gets through
    public readonly int GemDrop = row.Int("gem_drop", or: 0);            // about how many gems the enemy drops, if any
    public readonly int ChanceDropGem = row.Int("chance_drop", or: 0);   // chance that the enemy drops gems, in percent, in modes with gems

    List<SkillData>? _skillsCached;

    /// <summary>The enemy's skills with their numbers for all difficulties, in their order on its template.</summary>
    public IReadOnlyList<SkillAllLevelData> skills { get; private set; } = [];

    /// <summary>Sets the skills' numbers. Must be called before <see cref="GetSkills"/>, which keeps its first result.</summary>
    public void SetSkills(IReadOnlyList<SkillAllLevelData> skills) => this.skills = skills;

    /// <summary>Returns the skills' numbers at this difficulty. All enemies with this record share the list.</summary>
    public IReadOnlyList<SkillData> GetSkills() => _skillsCached ??= [.. skills.Select(skill => skill.GetSkillData((int)enemyDataType))];

    [Kept]
    public List<SkillData> GetSKillsFromIndex(int index)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(index);
        return [.. GetSkills().Skip(index)];
    }
}
