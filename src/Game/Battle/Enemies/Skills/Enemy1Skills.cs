using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Hob Bailiff: one polite knock, and then a stunning blow with the door, harder on who has much health.</summary>
public class EnemyHobgoblinSkill0() : ClipSkillEnemy<Enemy1SkillData0>(SKILL1_NAME, sound: 0)
{
    /// <summary>It is for one alone.</summary>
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
    public readonly PercentColumn healthPercent = new("ratio");   // of the victim's full health, added to that
    public readonly NumberColumn stunTime = new("time");          // seconds
}
