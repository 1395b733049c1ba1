namespace Lampway;

/// <summary>A jar that breaks and lets lightning strike at random places round it, bolt after bolt.</summary>
public class Jupiter : BaseBullet
{
    /// <summary>The bolts strike at most this far beside, above and below the jar, in world units.</summary>
    const float Spread = 1.5f;

    /// <summary>How far from where a bolt strikes enemies are hurt, in world units.</summary>
    const float BoltRadius = 1;

    const float SecondsToBreak = .45f, SecondsBetweenBolts = .1f;

    /// <summary>Seconds from the end of the bolts until the jar's object returns to its pool.</summary>
    const float LingerSeconds = 1;

    static readonly Vector3 Jolt = new(0, .22f, 0);

    public SoundClip? breaks;

    int _boltsLeft, _kills;
    float _damageBonusPerKill, _killPercent;

    /// <summary>The greatest distance from the jar at which a bolt can strike, in world units.</summary>
    public static float Reach => Spread * MathF.Sqrt(2);

    Action NextBolt => field ??= Strike;
    Action<BaseUnit> OnHit => field ??= Hit;

    /// <param name="damageBonusPerKill">Damage points added to each hit for every enemy that this storm has already killed.</param>
    /// <param name="killPercent">The chance, from 0 to 1, that an enemy hit by a bolt dies at once, unless it is a boss.</param>
    public void Init(Vector3 position, int number, float damage, float damageBonusPerKill, DamageType damageType, float killPercent)
    {
        Node.WorldPosition = position;
        _boltsLeft = number;
        Damage = damage;
        DamageType = damageType;
        AttackType = AttackType.AOE;
        _damageBonusPerKill = damageBonusPerKill;
        _killPercent = killPercent;
        _kills = 0;
        SoundManager.Instance.PlaySound(breaks);
        After(SecondsToBreak, NextBolt);
    }

    void Strike()
    {
        if (_boltsLeft-- <= 0)
        {
            PushBulletToPool(LingerSeconds);
            return;
        }

        var place = OnGround(Node.WorldPosition + new Vector3(RandomUtils.Range(-Spread, Spread), RandomUtils.Range(-Spread, Spread), 0));
        EffectSpawner.Take<BaseEffect>(EffectIdConstants.THUNDER_BOLT).Init(place);
        BulletSpawner.Take<CircleColliderBullet>(BulletIdConstants.CIRCLE_COLLIDER)
            .Init(BoltRadius, SecondsBetweenBolts, place, OnHit, outRange: null, LayerConstants.ENEMY_ONLY, maxNumber: 0);
        CameraController.Shake(2 * SecondsBetweenBolts, Jolt);
        After(SecondsBetweenBolts, NextBolt);
    }

    void Hit(BaseUnit unit)
    {
        if (unit.isDead)
            return;

        if (!unit.IsBoss && RandomUtils.GetBool(_killPercent))
            Source.Hurt(unit, Constants.DAMAGE_KILL_KO, DamageType.KO, AttackType);
        else
            Source.Hurt(unit, Damage + _damageBonusPerKill * _kills, DamageType, AttackType);
        _kills += unit.isDead ? 1 : 0;
    }
}
