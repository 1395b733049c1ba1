namespace Lampway;

/// <summary>The ordinary attack of a specialised golem tower. It hurts all enemies who are in its circle when it lands.</summary>
public abstract class GuardianImpact : AreaImpact
{
    const float ArmedSeconds = 0.1f;

    Action Land => field ??= () => ArmFor(ArmedSeconds);

    public void InitImpactNormal(float damage, BaseUnit? shooter)
    {
        Damage = damage;
        Source = new(shooter);
        Init();
        After(secondsToLand, Land);
    }

    protected override void Strike(BaseUnit unit) => Source.Attack(unit, Damage, DamageType.MAGIC, AttackType.AOE);
}

public class AbyssalGuardianImpact : GuardianImpact;

public class CelestialGuardianImpact : GuardianImpact;

public class TerrestrialGuardianImpact : GuardianImpact;

/// <summary>Glowing ground around a tower. Enemies that step on it are slowed and burn; heroes and soldiers attack faster.</summary>
public class AbyssalGuardianSkill0Impact : AreaImpact
{
    float _slowShare, _aspdBonus, _timeDebuff;

    /// <summary>Shows the glowing ground. It has no effect until <see cref="AreaImpact.ShowBoxDamage"/> is called.</summary>
    /// <param name="slowPercent">0.25 makes enemies a quarter slower.</param>
    public void InitImpactSkill0(BaseUnit shooter, float slowPercent, float hpBurn, float aspdBonus, float timeDebuff, float timeLife)
    {
        Source = new(shooter);
        _slowShare = slowPercent;
        Damage = hpBurn;
        _aspdBonus = aspdBonus;
        _timeDebuff = timeDebuff;
        SetData(timeLife, shooter.Position, isFlip: false, size: 1);
        Init();
    }

    /// <summary>Returns the most seconds by which the glowing ground shortens the time between a hero's or soldier's attacks.</summary>
    public float TotalASPDBonus(BaseUnit target) => target.maxAttackSpeed * (1 - 1 / (Math.Abs(_aspdBonus) + 1));

    protected override void Strike(BaseUnit unit)
    {
        if (unit is BaseEnemy)
            Scorch(unit);
        else if (unit is BaseHero or Soldier)
            Hasten(unit);
    }

    void Scorch(BaseUnit enemy)
    {
        SlowEffect.Put(enemy, _slowShare * 100, _timeDebuff, EffectIdConstants.ARCANE_DRUID_SKILL0_SLOW);

        BurningEffect.Put(enemy, Source.Unit, Damage, _timeDebuff);
    }

    void Hasten(BaseUnit ally)
    {
        var haste = EffectSpawner.Take<AffectStatEffect>(EffectIdConstants.BUFF_STAT_EFFECT);
        haste.SetAffectData(TotalASPDBonus(ally), isPercent: false, Source.Unit, ally, EFFECT_TYPE.ATTACK_SPEED, StatType.ATTACK_SPEED, true, _timeDebuff);
        haste.Init();
    }
}

/// <summary>A tremor that stuns. The more armour its victims have, the more it hurts.</summary>
public class AbyssalGuardianSkill1Impact : AreaImpact
{
    float _ratioConvert, _timeStun;

    /// <summary>Shows the tremor. It has no effect until <see cref="AreaImpact.ShowBoxDamage"/> is called.</summary>
    /// <param name="percentConvertArmor">Extra damage, as a share of each victim's armour.</param>
    public void InitImpact(float damage, float percentConvertArmor, float timeStun, BaseUnit? shooter)
    {
        Damage = damage;
        _ratioConvert = percentConvertArmor;
        _timeStun = timeStun;
        Source = new(shooter);
        Init();
    }

    protected override void Strike(BaseUnit unit)
    {
        Source.Attack(unit, Damage + unit.armor * _ratioConvert, DamageType.MAGIC, AttackType.AOE);
        if (unit.isDead)
            return;

        var stun = EffectSpawner.Take<StunEffect>(EffectIdConstants.SILVAN_HUNTER_TRAP_STUN_EFFECT);
        stun.SetStunData(_timeStun, unit.Position, unit.IsFlip, unit, UnitSizeConstants.GetUnitSize(unit.mySize));
        stun.Init();
    }
}
