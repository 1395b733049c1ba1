using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>The Pale Collector: shields himself and the enemies around him.</summary>
public class Enemy27Skill0() : ClipSkillEnemy<Enemy27SkillData0>(SKILL1_NAME, sound: 0)
{
    public RangeUnit rangeUnit = null!;

    public override void SetData(SkillData data)
    {
        base.SetData(data);
        if (this.data.rangeDetect[Level] is > 0 and var radius)
            rangeUnit.SetRange(radius);
    }

    protected override void Strike()
    {
        Shield(enemy);
        foreach (var friend in rangeUnit.listUnitDetect)
        {
            if (friend != enemy && !friend.isDead)
                Shield(friend);
        }
    }

    void Shield(BaseUnit unit)
    {
        var shield = EffectSpawner.Take<Enemy27SheildEffect>(EffectIdConstants.ENEMY_27_SHIELD);
        shield.SetSheild(data.sheildPoint[Level], data.duration[Level], unit);
        shield.Init();
    }
}

/// <summary>The Pale Collector: cold fire moves with him and burns soldiers and heroes who enter it. Meanwhile, he attacks faster.</summary>
public class Enemy27Skill1() : ClipSkillEnemy<Enemy27SkillData1>(SKILL2_NAME, sound: 1)
{
    Action<BaseUnit> OnFound => field ??= HandleInMagicArea;

    protected override void Strike()
    {
        var area = EffectSpawner.Take<Enemy27Skill2Effect>(EffectIdConstants.ENEMY_27_MAGIC_AREA);
        area.InitMagicArea(enemy, data.duration[Level], OnFound);
        area.Init();

        var secondsSaved = StatsUtils.GetAttackSpeedIncrease(data.ratioApsdIncrease[Level], enemy.maxAttackSpeed);
        EffectSpawner.Take<AffectStatEffect>(EffectIdConstants.BUFF_STAT_EFFECT)
            .SetAffectData(secondsSaved, isPercent: false, enemy, enemy, EFFECT_TYPE.ATTACK_SPEED, StatType.ATTACK_SPEED, isIncrease: true, data.duration[Level]).Init();
    }

    void HandleInMagicArea(BaseUnit victim)
    {
        if (victim.isDead)
            return;

        var burn = EffectSpawner.Take<BurningEffect>(EffectIdConstants.BURNING);
        burn.SetData(data.duration[Level], victim.Position, enemy, victim, size: 1, data.damageBurn[Level], interval: 1, DamageType.MAGIC);
        burn.Init();
        AffectStatEffect.Unseen()
            .SetAffectData(data.ratioResistReduce[Level], isPercent: true, enemy, victim, EFFECT_TYPE.REDUCE_RESISTANCE, StatType.RESISTANCE, isIncrease: false, data.duration[Level])
            .Init();
    }
}

/// <summary>The Pale Collector: threads that drain his victims' health and heal him. A thread breaks when its victim leaves his reach.</summary>
public class Enemy27Skill2() : ClipSkillEnemy<Enemy27SkillData2>(SKILL3_NAME, sound: 2)
{
    public RangeUnit rangeUnit = null!;

    EffectHandle _glow;

    Node PosBlood => field ??= enemy.myAnimSkeleton!.Bone("heart");

    public override void SetData(SkillData data)
    {
        base.SetData(data);
        rangeUnit.SetRange(this.data.range[Level]);
        rangeUnit.UnitOutRange = HandleUnitOutRange;
    }

    /// <summary>Ties the threads to his victims at once. The rest of the clip shows how he pulls them in.</summary>
    public override void PlaySkill()
    {
        base.PlaySkill();
        Strike();
    }

    protected override void Strike()
    {
        var glow = EffectSpawner.Take<DynamicEffect>(EffectIdConstants.ENEMY_HEALING);
        glow.SetData(data.duration[Level], enemy.Position, enemy, UnitSizeConstants.GetUnitSize(enemy.mySize), isFlip: false);
        glow.Init();
        _glow = glow.Handle;

        var threadsLeft = data.maxTarget[Level];
        foreach (var victim in rangeUnit.listUnitDetect)
        {
            if (threadsLeft-- <= 0)
                return;
            if (!victim.isDead)
                Tie(victim);
        }
    }

    void Tie(BaseUnit victim)
    {
        var thread = EffectSpawner.Take<Enemy27LifeSteal>(EffectIdConstants.ENEMY_27_LIFE_STEAL);
        thread.SetHealingData(enemy, victim, data.hpPerSeconds[Level], data.duration[Level], data.interval[Level], PosBlood);
        thread.Init();
    }

    void HandleUnitOutRange(BaseUnit unit)
    {
        var isDrinking = false;
        foreach (var effect in enemy.myEffects)
        {
            if (effect is not Enemy27LifeSteal { hero: { } victim } thread)
                continue;

            if (victim == unit)
                thread.ForceExpire();
            else
                isDrinking = true;
        }
        if (!isDrinking)
            _glow.End();
    }
}

/// <summary>The Pale Collector: a blast that hurts all soldiers and heroes around him. He takes less damage while he casts it.</summary>
public class Enemy27Skill3() : ShockSkillEnemy<Enemy27SkillData3>(SKILL4_NAME, sound: 3)
{
    protected override float Radius => data.range[Level];

    public override void PlaySkill()
    {
        base.PlaySkill();
        var ward = EffectSpawner.Take<ReduceTakeDamageEffect>(EffectIdConstants.REDUCE_TAKE_DAMAGE_ATTACK);
        ward.SetAttackDamageChange(data.ratioReduceDamage[Level], GetDurationSkill(), enemy);
        ward.Init();
    }

    protected override void Strike(BaseUnit victim) => enemy.EventAttack(data.damage[Level], DamageType.MAGIC, AttackType.AOE, enemy, victim);
}

public class Enemy27SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn sheildPoint = new("value");
    public readonly NumberColumn duration = new("time");       // seconds that the shields on him and the enemies around him last
    public readonly NumberColumn rangeDetect = new("range");   // radius in which enemies are shielded
}

public class Enemy27SkillData1 : CooldownAllLevelData
{
    public readonly NumberColumn damageBurn = new("value");           // damage per second
    public readonly PercentColumn ratioResistReduce = new("ratio");   // share that the victims lose of their resistance
    public readonly PercentColumn ratioApsdIncrease = new("ratio1");
    public readonly NumberColumn duration = new("time");   // seconds that the circle lasts, a victim burns, and he attacks faster
}

public class Enemy27SkillData2 : CooldownAllLevelData
{
    public readonly CountColumn maxTarget = new("max_value");
    public readonly NumberColumn hpPerSeconds = new("value_per_time");   // health that a thread drains at every interval, despite the name
    public readonly NumberColumn interval = new("time1");                // seconds from one drain to the next
    public readonly NumberColumn duration = new("time");                 // the most seconds that a thread drains its victim
    public readonly NumberColumn range = new("range");                   // radius in which he reaches victims
}

public class Enemy27SkillData3 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly NumberColumn range = new("range");                // radius of the blast
    public readonly PercentColumn ratioReduceDamage = new("ratio");   // share by which he takes less damage during the skill
}
