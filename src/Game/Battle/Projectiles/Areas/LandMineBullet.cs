namespace Lampway;

/// <summary>A mine that is armed after a while, and then explodes under the first enemy that walks on it. Flying ones don't set it off.</summary>
[Kept]
public class LandMineBullet : GroundArea
{
    const float ArmingSeconds = 2, FuseSeconds = 0.2f, SecondsToStun = 0.1f;

    float _region, _stunSeconds, _takenPercentHp, _percentHpDead;

    Action Explode => field ??= DeadDamage;
    Action<BaseUnit> OnHit => field ??= TakeShare;

    /// <param name="region">The radius of the explosion.</param>
    /// <param name="range">The radius in which a unit sets off the mine.</param>
    /// <param name="time">How many seconds the explosion stuns usual enemies. A boss, half as long.</param>
    /// <param name="takenPercentHp">Extra damage to those who survive, as a share of their full health.</param>
    /// <param name="percentHpDead">Victims whom the damage leaves with a smaller share of health die at once, except bosses. Ignored if takenPercentHp is 0.</param>
    public void SetData(Vector3 position, float region, float range, float damage, DamageType damageType, float time, float takenPercentHp, float percentHpDead)
    {
        Node.WorldPosition = position;
        _region = region;
        Radius = range;
        Damage = damage;
        DamageType = damageType;
        _stunSeconds = time;
        _takenPercentHp = takenPercentHp;
        _percentHpDead = percentHpDead;
        look.Show(radius: 1, seconds: float.PositiveInfinity);
        OpenAfter(ArmingSeconds, seconds: float.PositiveInfinity);
    }

    protected override void Affect(BaseUnit unit)
    {
        if (unit.IsType(UnitType.FLY))
            return;

        myShape.enabled = false;
        look.Node.Active = false;
        ShowImpact(Node.WorldPosition, size: _region);
        PlaySound(sound);
        After(FuseSeconds, Explode);
    }

    void DeadDamage()
    {
        BulletSpawner.Take<DamageCircle>(BulletIdConstants.DAMAGE_CIRCLE).Init(Damage, _region, DamageType, AttackType.AOE, Node.WorldPosition, shooter: null, target: null,
            _takenPercentHp > 0 ? OnHit : null, timeDelay: 0, canCrit: false, onComplete: null, LayerConstants.ENEMY_ONLY, ignoreFly: false);
        BulletSpawner.Take<StunCircle>(BulletIdConstants.STUN_CIRCLE).Init(_region, _stunSeconds, Node.WorldPosition, shooter: null, target: null, SecondsToStun);
        PushBulletToPool(DamageArea.LingerSeconds);
    }

    void TakeShare(BaseUnit unit)
    {
        if (unit.isDead)
            return;

        if (unit.HealthPercent < _percentHpDead && !unit.IsBoss)
            Source.Hurt(unit, Constants.DAMAGE_KILL_KO, DamageType.KO, AttackType.AOE);
        else
            default(UnitRef).Hurt(unit, unit.maxHealth * _takenPercentHp, DamageType.MAGIC, AttackType.AOE);
    }
}
