namespace Lampway;

/// <summary>A shot from Elduin's pistols. It flies through all enemies in line, and matches his outfit.</summary>
public abstract class ElduinShot : FlyingBullet
{
    public float speed;
    public SkinLooks skins = null!;
    public CircleShape myShape = null!;

    Vector3 _way;

    public float Reach => myShape.radius;
    public float Angle => MathUtils.AngleOf(_way.AsVector2());

    public sealed override void Touched(Shape other)
    {
        if (Sensor.UnitOf(other) is { isDead: false } enemy)
            Strike(enemy);
    }

    /// <summary>The direction in which the unit looks.</summary>
    public static Vector3 Ahead(BaseUnit caster) => new(caster.IsFlip ? 1 : -1, 0, 0);

    protected abstract void Strike(BaseUnit enemy);

    /// <summary>Sends the pistol shot towards a place and beyond it, for that many seconds. Its height above the ground stays the same.</summary>
    protected void Shoot(BaseUnit caster, Vector3 towards, float seconds)
    {
        var way = (towards - caster.Position).AsVector2();
        _way = way == Vector2.Zero ? Ahead(caster) : new(Vector2.Normalize(way), 0);
        Shooter = caster;
        Node.WorldPosition = caster.EffectPoint;
        IsFlying = true;
        skins.Node.Angle = Angle;
        skins.Node.Scale = skins.Node.Scale with { Y = float.CopySign(skins.Node.Scale.X, _way.X) };
        skins.Show((caster as BaseHero)?.SkinId ?? 0);
        PushBulletToPool(seconds);
    }

    protected sealed override void Fly(float seconds) => Node.WorldPosition += _way * (speed * seconds);
}

/// <summary>A shot of Elduin's active skill.</summary>
public class BulletSkillActiveElduin : ElduinShot
{
    /// <summary>How far the shot flies, as a multiple of the distance from which Elduin can use the skill.</summary>
    public const float Overshoot = 2;

    Action? _onEnemyDie;

    public void Init(float damage, Vector3 targetPoint, BaseUnit caster, float distance, Action? onEnemyDie)
    {
        Damage = damage;
        _onEnemyDie = onEnemyDie;
        Shoot(caster, targetPoint, Overshoot * distance / speed);
    }

    protected override void Strike(BaseUnit enemy)
    {
        SkillNumber.Hurt(Source, enemy, Damage, DamageType.PHYSICS, AttackType.MELEE);
        if (enemy.isDead)
            _onEnemyDie?.Invoke();
    }
}

/// <summary>The shot with which Elduin answers an attack. Armour doesn't stop it, but makes it hurt more.</summary>
public class BulletSkill2Elduin : ElduinShot
{
    const float FlightSeconds = 0.5f;

    public SkinImpactEffect impact = null!;

    float _armorShare;

    public void Init(float damage, float ratioConvertArmor, Vector3 targetPoint, BaseUnit caster)
    {
        Damage = damage;
        _armorShare = ratioConvertArmor;
        Shoot(caster, targetPoint, FlightSeconds);
    }

    protected override void Strike(BaseUnit enemy)
    {
        SkinImpactEffect.Put(impact, Shooter, enemy.EffectPoint, Angle);
        SkillNumber.Hurt(Source, enemy, Damage + _armorShare * enemy.armor, DamageType.DIRECT, AttackType.MELEE);
    }
}
