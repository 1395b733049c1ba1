using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Pit Champion: after hitting his opponent, he may bow and then strike much harder.</summary>
public class Enemy24Skill0() : ClipSkillEnemy<Enemy24SkillData0>(SKILL1_NAME, sound: 0, isReadyAtOnce: true)
{
    /// <summary>The radius of the warning mark, without its margin. It is small, because the skill hits only one unit.</summary>
    const float Reach = 0.2f;

    float _damage;

    Func<BaseUnit?> Whom => field ??= () => enemy.target;

    public override void Created() => enemy.OnAttack += HandleTriggerSkill;

    public override void SetData(SkillData data)
    {
        base.SetData(data);
        SetReady(false);
    }

    /// <summary>Plays the skill once. It has no cooldown: only another of his own hits can make it ready again.</summary>
    public override void PlaySkill()
    {
        base.PlaySkill();
        SetReady(false);
        Warn(Whom, Reach);
    }

    protected override void Strike()
    {
        if (enemy.target is not { isDead: false } victim)
            return;

        enemy.PlaySkillSound(1);
        EffectSpawner.Take<BaseEffect>(EffectIdConstants.HEAVY_BLOW).Init(victim.EffectPoint);
        enemy.EventAttack(_damage * data.ratioScaleDamage[Level], DamageType.PHYSICS, AttackType.OTHER, enemy, victim);
    }

    void HandleTriggerSkill(CombatEvent hit)
    {
        if (hit is not { Damage: > 0, AttackType: AttackType.MELEE })
            return;

        _damage = hit.Damage;
        SetReady(RandomUtils.GetBool(data.ratioActive[Level]));
    }
}

public class Enemy24SkillData0 : SkillAllLevelData
{
    public readonly PercentColumn ratioActive = new("ratio");         // chance of a heavy blow after each of his ordinary hits
    public readonly PercentColumn ratioScaleDamage = new("ratio1");   // damage of the heavy blow, as a share of the hit before it
}
