namespace Lampway;

/// <summary>
/// A shooter's skill, aimed at the place where its victim stands at the clip's event, or <c>secondsToSettle</c> later.
/// If there is no victim at the event, nothing happens.
/// </summary>
/// <param name="secondsToLand">Seconds between the clip's event and the hit.</param>
/// <param name="secondsToSettle">How many seconds after the clip's event the skill still follows its victim.</param>
public abstract class AimedSkillEnemy<T>(string clip, float secondsToLand, float secondsToSettle = 0) : ClipSkillEnemy<T>(clip, sound: 0) where T : SkillAllLevelData
{
    /// <summary>The radius of the hit, in world units.</summary>
    protected abstract float Radius { get; }

    /// <summary>The unit that the skill is aimed at now. Null if there is none.</summary>
    protected abstract BaseUnit? Victim { get; }

    protected BaseRangedEnemy Shooter => (BaseRangedEnemy)enemy;

    Func<BaseUnit?> Whom => field ??= () => Victim;

    public override void PlaySkill()
    {
        base.PlaySkill();
        Warn(Whom, Radius, secondsToLand, secondsToSettle);
    }

    protected sealed override void Strike()
    {
        if (Victim is { } victim)
            Strike(victim);
    }

    protected abstract void Strike(BaseUnit victim);

    protected override IEnumerable<string> Mistakes() => enemy is BaseRangedEnemy ? base.Mistakes() : [$"{GetType().Name} is only for enemies that shoot"];
}
