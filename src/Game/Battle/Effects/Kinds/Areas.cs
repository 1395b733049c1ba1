namespace Lampway;

/// <summary>Melaena's bell: when it lands, it hurts and stuns all enemies under it, and puts a <see cref="MelaenaMarkEffect"/> on each.</summary>
public class MelaenaSkillActiveEffect : BaseEffect
{
    /// <summary>How many seconds the bell takes to fall to the ground.</summary>
    public const float DELAY_IMPACT = 0.638f;

    const float ImpactSeconds = 3;

    public RangeUnit rangeUnit = null!;
    public SkinLooks skins = null!;

    float _damageMagic, _damagePhysic, _durationStun, _durationMark, _hpPercentConvertDamagePhysic;
    int _stackMark;
    BaseHero? _owner;

    Action Land => field ??= PlayImpact;
    int SkinId => _owner?.SkinId ?? 0;

    public void SetEffectData(float damage, float timeStun, int stackMark, float timeMark, float dmgPhysic, float maxHpConvert, float liveTime, Vector3 position, BaseUnit? owner)
    {
        _damageMagic = damage;
        _durationStun = timeStun;
        _stackMark = stackMark;
        _durationMark = timeMark;
        _damagePhysic = dmgPhysic;
        _hpPercentConvertDamagePhysic = maxHpConvert;
        this.liveTime = liveTime;
        _owner = owner as BaseHero;
        SetPosition(position);
        skins.Show(SkinId);
        After(DELAY_IMPACT, Land);
    }

    public void PlayImpact()
    {
        var impact = EffectSpawner.Take<MelaenaSkillActiveImpact>(EffectIdConstants.MelaenaSkillActiveImpact);
        impact.SetSkinEffect(SkinId);
        impact.SetData(ImpactSeconds, Node.WorldPosition, isFlip: false, size: 1);
        impact.Init();

        foreach (var enemy in rangeUnit.listUnitDetect)
        {
            if (!enemy.isDead)
                DealDamage(enemy);
            if (enemy.isDead)
                continue;

            StunEffect.Put(enemy, _durationStun);
            var mark = EffectSpawner.Take<MelaenaMarkEffect>(EffectIdConstants.MelaenaMark);
            mark.SetData(enemy, _owner, _damagePhysic, _hpPercentConvertDamagePhysic, _durationMark, _stackMark);
            mark.Init();
        }
    }

    public void DealDamage(BaseUnit enemy) => SkillNumber.Hurt(new(_owner), enemy, _damageMagic, DamageType.MAGIC, AttackType.AOE);
}

/// <summary>A patch of thorns that roots and hurts enemies who touch it. The more health an enemy has lost, the more it is hurt.</summary>
public class ImpactSkill0BlackwoodWardens : ImpactEffect
{
    public RangeUnit rangeUnit = null!;
    public SoundClip? audio;

    float _damage, _rootingTime, _hpConvertPer;
    UnitRef _owner;

    public override void Created()
    {
        base.Created();
        rangeUnit.UnitInRange = Prick;
    }

    public override void PoolReset()
    {
        base.PoolReset();
        rangeUnit.SetActive(false);
    }

    public void SetDataImpact(float lifeTime, BaseUnit? owner, float damage, float rootingTime, float hpConvertPer)
    {
        liveTime = lifeTime;
        _owner = new(owner);
        _damage = damage;
        _rootingTime = rootingTime;
        _hpConvertPer = hpConvertPer;
        Init();
        rangeUnit.SetActive(true);
        SoundManager.Play(audio);
    }

    /// <summary>Makes the thorns harmless while they fade.</summary>
    public override void Fade()
    {
        base.Fade();
        rangeUnit.SetActive(false);
    }

    void Prick(BaseUnit unit)
    {
        if (unit.isDead)
            return;

        unit.EventTakeDamage(_damage + (unit.maxHealth - unit.health) * _hpConvertPer, DamageType.PHYSICS, AttackType.AOE, _owner.Unit, unit);
        var root = EffectSpawner.Take<RootingEffect>(EffectIdConstants.ROOTING_EFFECT);
        root.SetData(_rootingTime, unit.Position, unit, size: 1, isFlip: false);
        root.Init();
    }
}

/// <summary>A circle that moves with the Pale Collector, and tells his skill whom it touches.</summary>
public class Enemy27Skill2Effect : DynamicEffect
{
    public RangeUnit rangeUnit = null!;

    public void InitMagicArea(BaseUnit owner, float duration, Action<BaseUnit>? onUnitInRange)
    {
        target = owner;
        liveTime = duration;
        rangeUnit.UnitInRange = onUnitInRange;
    }
}
