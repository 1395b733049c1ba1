using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Marsh Lizard: a hit that leaves a bleeding wound.</summary>
public class LizardmanWarriorSkill0() : ClipSkillEnemy<Enemy3SkillData0>(SKILL_ACTIVE_NAME, sound: 0)
{
    /// <summary>The share by which a bleeding victim deals less damage.</summary>
    const float Weakness = 0.3f;

    protected override void Strike()
    {
        if (enemy.target is not { isDead: false } victim || victim.IsType(UnitType.FLY))
            return;

        victim.EventGetAttacked(data.damage[Level], DamageType.PHYSICS, AttackType.MELEE, enemy, victim);
        if (!victim.isDead)
            BleedEffect.Put(victim, enemy, data.damagePerSecond[Level], data.timeBleed[Level], Weakness);
    }
}

public class Enemy3SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly NumberColumn damagePerSecond = new("value_per_time");   // damage of the bleeding
    public readonly NumberColumn timeBleed = new("time");                   // seconds
}
