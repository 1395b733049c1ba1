namespace Lampway;

/// <summary>A shooter's skill that comes down where its opponent stands as the cast begins, wherever he goes meanwhile.</summary>
/// <param name="secondsToLand">From the clip's event until it does.</param>
public abstract class AimedSkillEnemy<T>(string clip, float secondsToLand) : ClipSkillEnemy<T>(clip, sound: 0) where T : SkillAllLevelData
{
    /// <summary>World units.</summary>
    protected abstract float Radius { get; }

    protected Vector3 Place { get; private set; }

    protected BaseRangedEnemy Shooter => (BaseRangedEnemy)enemy;

    public override void PlaySkill()
    {
        base.PlaySkill();
        Place = enemy.Opponent!.Position;   // it casts only in a fight
        Warn(Place, Radius, secondsToLand);
    }

    protected override IEnumerable<string> Mistakes() => enemy is BaseRangedEnemy ? base.Mistakes() : [$"{GetType().Name} is for shooters"];
}
