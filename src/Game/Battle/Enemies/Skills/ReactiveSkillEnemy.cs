namespace Lampway;

/// <summary>What comes over an enemy by itself, or is read by his shots: it takes the place of no attack. It listens to him once, in <c>Created</c>.</summary>
public abstract class ReactiveSkillEnemy<T> : BaseSkillEnemy<T> where T : SkillAllLevelData
{
    protected ReactiveSkillEnemy() => skillType = SKILL_TYPE.PASSIVE;
}
