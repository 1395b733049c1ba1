using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>The Steward: a stomp that hits all soldiers and heroes around him.</summary>
public class Enemy17Skill0() : ShockSkillEnemy<Enemy17SkillData0>(SKILL1_NAME, sound: 0)
{
    protected override void Strike(BaseUnit victim) => enemy.EventAttack(data.damage[Level], DamageType.PHYSICS, AttackType.AOE, enemy, victim);
}

/// <summary>The Steward: turns over his hourglass and attacks faster.</summary>
public class Enemy17Skill1() : ClipSkillEnemy<Enemy17SkillData1>(SKILL2_NAME, sound: 1)
{
    protected override void Strike()
    {
        var secondsSaved = StatsUtils.GetAttackSpeedIncrease(data.ratioBuffAtkSP[Level], enemy.maxAttackSpeed);
        EffectSpawner.Take<AffectStatEffect>(EffectIdConstants.BUFF_STAT_EFFECT)
            .SetAffectData(secondsSaved, isPercent: false, enemy, enemy, EFFECT_TYPE.ATTACK_SPEED, StatType.ATTACK_SPEED, isIncrease: true, data.timeBuff[Level]).Init();
    }
}

/// <summary>
/// The Steward: a rage that starts whenever its cooldown is over, whatever he is doing.
/// Meanwhile he deals more damage, and his melee hits can set their victims on fire.
/// </summary>
public class Enemy17Skill2 : BaseSkillEnemy<Enemy17SkillData2>
{
    const int FlamesTrack = 1, Sound = 2;

    /// <summary>How many rages are running: several if they last longer than the cooldown. The flames on him disappear with the last one.</summary>
    int _rages;

    Action OnCalm => field ??= CalmDown;
    Action<CombatEvent> OnBlow => field ??= SetOnFire;

    public override void SetData(SkillData data)
    {
        base.SetData(data);
        StartCooldown();
    }

    /// <summary>Starts the rage as soon as it is ready. With a cooldown of 0 there is no rage, because it would restart itself endlessly.</summary>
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

        // Whether the rage ends by time or by his death, its flames and burning hits end with it.
        rage.expireCallback = OnCalm;
        enemy.OnAttack += OnBlow;
        if (_rages++ > 0)
            return;

        enemy.SetMixAnimation(SKILL3_NAME, loop: true, FlamesTrack);
        enemy.PlaySkillSound(Sound);
    }

    /// <summary>0, because he does other things meanwhile.</summary>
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
    public readonly NumberColumn timeBuff = new("time");   // seconds that the Steward attacks faster
}

public class Enemy17SkillData2 : CooldownAllLevelData
{
    public readonly PercentColumn ratioBuffAtk = new("ratio");
    public readonly NumberColumn timeBuff = new("time");            // seconds that the Steward deals more damage and can set his victims on fire
    public readonly PercentColumn ratioBurn = new("ratio2");        // chance of each melee hit during the skill to set its victim on fire
    public readonly PercentColumn ratioBurnPerHp = new("ratio1");   // damage per second, as a share of the victim's health when it caught fire
    public readonly NumberColumn timeBurn = new("time1");           // seconds that a victim burns
}
