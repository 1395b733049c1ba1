using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Hob Bailiff: knocks politely, then hits with a door. This stuns his opponent, and hurts more if their full health is higher.</summary>
public class EnemyHobgoblinSkill0() : ClipSkillEnemy<Enemy1SkillData0>(SKILL1_NAME, sound: 0)
{
    /// <summary>The radius of the warning mark, without its margin. It is small, because the skill hits only one unit.</summary>
    const float Reach = 0.15f;

    Func<BaseUnit?> Whom => field ??= () => enemy.target;

    public override void PlaySkill()
    {
        base.PlaySkill();
        Warn(Whom, Reach);
    }

    protected override void Strike()
    {
        if (enemy.target is not { isDead: false } victim || victim.IsType(UnitType.FLY))
            return;

        StunEffect.Put(victim, data.stunTime[Level]);
        var damage = data.damage[Level] + victim.maxHealth * data.healthPercent[Level];
        victim.EventGetAttacked(damage, DamageType.PHYSICS, AttackType.MELEE, enemy, victim);
    }
}

public class Enemy1SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly PercentColumn healthPercent = new("ratio");   // added to the damage, as a share of the victim's full health
    public readonly NumberColumn stunTime = new("time");          // seconds
}
