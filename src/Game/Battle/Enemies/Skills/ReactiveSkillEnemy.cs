namespace Lampway;

/// <summary>
/// A skill that reacts to events, or that only the enemy's shots read. It never replaces an attack.
/// Subclasses add their listeners in <c>Created</c>, so only once.
/// </summary>
public abstract class ReactiveSkillEnemy<T> : BaseSkillEnemy<T> where T : SkillAllLevelData
{
    protected ReactiveSkillEnemy() => skillType = SKILL_TYPE.PASSIVE;
}
