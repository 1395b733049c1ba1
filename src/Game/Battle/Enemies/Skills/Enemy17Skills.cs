using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>The Steward: a stomp that hits all around him.</summary>
public class Enemy17Skill0() : ShockSkillEnemy<Enemy17SkillData0>(SKILL1_NAME, sound: 0)
{
    protected override void Strike(BaseUnit victim) => enemy.EventAttack(data.damage[Level], DamageType.PHYSICS, AttackType.AOE, enemy, victim);
}

/// <summary>The Steward: he turns his glass over, and hurries.</summary>
public class Enemy17Skill1() : ClipSkillEnemy<Enemy17SkillData1>(SKILL2_NAME, sound: 1)
{
    protected override void Strike()
    {
        var secondsSaved = StatsUtils.GetAttackSpeedIncrease(data.ratioBuffAtkSP[Level], enemy.maxAttackSpeed);
        EffectSpawner.Take<AffectStatEffect>(EffectIdConstants.BUFF_STAT_EFFECT)
            .SetAffectData(secondsSaved, isPercent: false, enemy, enemy, EFFECT_TYPE.ATTACK_SPEED, StatType.ATTACK_SPEED, isIncrease: true, data.timeBuff[Level]).Init();
    }
}

/// <summary>The Steward: a rage that comes over him whenever it has cooled down, whatever he does or suffers. He hits harder, and his blows may set fire.</summary>
public class Enemy17Skill2 : BaseSkillEnemy<Enemy17SkillData2>
{
    const int FlamesTrack = 1, Sound = 2;

    /// <summary>Two may overlap. Each ends by itself, and the flames with the last.</summary>
    int _rages;

    Action OnCalm => field ??= CalmDown;
    Action<CombatEvent> OnBlow => field ??= SetOnFire;

    public override void SetData(SkillData data)
    {
        base.SetData(data);
        StartCooldown();
    }

    /// <summary>Without a cooldown there is none: it would bring back itself without end.</summary>
    public override void SetReady()
    {
        if (data.cooldown[Level] <= 0)
            return;

        base.SetReady();
        if (IsActive)
            PlaySkill();
    }

    public override void PlaySkill()
    {
        base.PlaySkill();
        var rage = EffectSpawner.Take<AffectStatEffect>(EffectIdConstants.STEWARDS_RAGE);
        rage.SetAffectData(data.ratioBuffAtk[Level], isPercent: true, enemy, enemy, EFFECT_TYPE.ATTACK_DAMAGE, StatType.DAMAGE, isIncrease: true, data.timeBuff[Level]);
        rage.Init();
        if (!rage.IsRunning)
            return;

        // However he loses it, by time or by his fall, what came with it goes too.
        rage.expireCallback = OnCalm;
        enemy.OnAttack += OnBlow;
        if (_rages++ > 0)
            return;

        enemy.SetMixAnimation(SKILL3_NAME, loop: true, FlamesTrack);
        enemy.PlaySkillSound(Sound);
    }

    /// <summary>It takes no time.</summary>
    public override float GetDurationSkill() => 0;

    void CalmDown()
    {
        enemy.OnAttack -= OnBlow;
        if (--_rages == 0)
            enemy.ClearMixAnimation(FlamesTrack);
    }

    void SetOnFire(CombatEvent hit)
    {
        if (hit is { AttackType: AttackType.MELEE, Target.IsDead: false } && RandomUtils.GetBool(data.ratioBurn[Level]))
            BurningEffect.Put(hit.Target, enemy, hit.Target.health * data.ratioBurnPerHp[Level], data.timeBurn[Level]);
    }
}

public class Enemy17SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
}

public class Enemy17SkillData1 : CooldownAllLevelData
{
    public readonly PercentColumn ratioBuffAtkSP = new("ratio");
    public readonly NumberColumn timeBuff = new("time");   // seconds
}

public class Enemy17SkillData2 : CooldownAllLevelData
{
    public readonly PercentColumn ratioBuffAtk = new("ratio");
    public readonly NumberColumn timeBuff = new("time");            // seconds
    public readonly PercentColumn ratioBurn = new("ratio2");        // the chance of each blow to burn
    public readonly PercentColumn ratioBurnPerHp = new("ratio1");   // of the victim's health a second
    public readonly NumberColumn timeBurn = new("time1");           // seconds
}
