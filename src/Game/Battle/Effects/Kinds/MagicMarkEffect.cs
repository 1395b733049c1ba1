namespace Lampway;

/// <summary>If its target dies while it lasts, the magic in it bursts, and hurts all enemies around.</summary>
[Kept]
public class MagicMarkEffect : DynamicEffect
{
    /// <summary>For so long more than a moment the burst hurts whoever comes.</summary>
    const float BurstSeconds = 0.18f;

    public HeroSound explodeSound = new();

    float _damage, _region, _timeExplode;
    DamageType _damageType;
    AttackType _attackType;
    UnitRef _shooter;

    /// <param name="region">The radius of its burst.</param>
    /// <param name="timeExplode">The seconds for which the burst is seen.</param>
    public void SetData(float damage, float region, float time, float timeExplode, DamageType damageType, AttackType attackType, BaseUnit? shooter, BaseUnit enemy)
    {
        _damage = damage;
        _region = region;
        _timeExplode = timeExplode;
        _damageType = damageType;
        _attackType = attackType;
        _shooter = new(shooter);
        liveTime = time;
        target = enemy;
    }

    protected override void HandleOnGetKilled(CombatEvent hit)
    {
        var burst = BulletSpawner.Take<DamageCircle>(BulletIdConstants.DAMAGE_CIRCLE);
        burst.Init(_damage, _region, _damageType, _attackType, hit.Target.Position, _shooter.Unit, hit.Target,
            callback: null, BurstSeconds, canCrit: false, onComplete: null, LayerConstants.ENEMY_ONLY, ignoreFly: false);
        burst.InitExplodeEffect(_timeExplode, _region, hit.Target);
        SoundManager.Play(explodeSound.GetClip(-1));
        base.HandleOnGetKilled(hit);
    }
}
