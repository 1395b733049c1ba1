namespace Lampway;

/// <summary>If its target dies while marked, the mark explodes and hurts all enemies near it.</summary>
[Kept]
public class MagicMarkEffect : DynamicEffect
{
    /// <summary>How many seconds longer than usual the explosion can hurt enemies who enter it.</summary>
    const float BurstSeconds = 0.18f;

    public HeroSound explodeSound = new();

    float _damage, _region, _timeExplode;
    DamageType _damageType;
    AttackType _attackType;
    UnitRef _shooter;

    /// <param name="region">The radius of the explosion.</param>
    /// <param name="timeExplode">How long the explosion is seen, in seconds.</param>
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
