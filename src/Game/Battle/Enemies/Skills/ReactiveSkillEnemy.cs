namespace Lampway;

/// <summary>
/// A skill that works by itself and never replaces an attack: it reacts to events, or the enemy's shots use its numbers.
/// Subclasses add their listeners in <c>Created</c>, because <c>SetData</c> is called again whenever the enemy's object is reused.
/// </summary>
public abstract class ReactiveSkillEnemy<T> : BaseSkillEnemy<T> where T : SkillAllLevelData
{
    protected ReactiveSkillEnemy() => skillType = SKILL_TYPE.PASSIVE;
}
