namespace Lampway;

/// <summary>A shooter's skill that comes down where its victim stands as the clip strikes. If there is nobody by then, nothing comes.</summary>
/// <param name="secondsToLand">From the clip's event until it does.</param>
/// <param name="secondsToSettle">So long after the clip's event it still follows its victim.</param>
public abstract class AimedSkillEnemy<T>(string clip, float secondsToLand, float secondsToSettle = 0) : ClipSkillEnemy<T>(clip, sound: 0) where T : SkillAllLevelData
{
    /// <summary>World units.</summary>
    protected abstract float Radius { get; }

    /// <summary>Whom it is for at this moment.</summary>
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

    protected override IEnumerable<string> Mistakes() => enemy is BaseRangedEnemy ? base.Mistakes() : [$"{GetType().Name} is for shooters"];
}
