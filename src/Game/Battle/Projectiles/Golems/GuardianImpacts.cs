namespace Lampway;

/// <summary>A guardian's ordinary strike: it hurts those who stand there when it is seen to land.</summary>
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

/// <summary>Glowing ground round the tower: enemies who step on it are slowed and burn, heroes and soldiers strike faster.</summary>
public class AbyssalGuardianSkill0Impact : AreaImpact
{
    float _slowShare, _aspdBonus, _timeDebuff;

    /// <summary>It does nothing until <see cref="AreaImpact.ShowBoxDamage"/>.</summary>
    /// <param name="slowPercent">0.25 is a quarter slower.</param>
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

    /// <summary>The seconds that it takes off the time between that unit's attacks.</summary>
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

/// <summary>A tremor that stuns, and hurts the more the more armour its victim wears.</summary>
public class AbyssalGuardianSkill1Impact : AreaImpact
{
    float _ratioConvert, _timeStun;

    /// <summary>It does nothing until <see cref="AreaImpact.ShowBoxDamage"/>.</summary>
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
