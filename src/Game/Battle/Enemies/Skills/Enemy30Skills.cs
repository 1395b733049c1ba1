using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Night Courier: an arrow that makes its victim bleed and has twice the damage of his last melee hit.</summary>
public class Enemy30Skill0() : ClipSkillEnemy<Enemy30SkillData0>(SKILL_NAME, sound: 0)
{
    const float ArrowSeconds = 0.5f;

    protected override void Strike()
    {
        var courier = (Enemy30)enemy;
        if ((courier.rangeTarget ?? courier.target) is { isDead: false } victim)
            BulletSpawner.Take<ArrowSkillEnemy30>(BulletIdConstants.ENEMY_30_BULLET_SKILL, courier.FirePoint)
                .Init(2 * courier.damage, DamageType.DIRECT, ArrowSeconds, enemy, victim,
                    new(data.ratioCritical[Level], data.durationBleed[Level], data.damagePerSecond[Level], data.valueRatioReduceAttackSpeed[Level]));
    }
}

public class Enemy30SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damagePerSecond = new("value_per_time");      // damage of the bleeding
    public readonly NumberColumn durationBleed = new("time");                  // seconds
    public readonly NumberColumn valueRatioReduceAttackSpeed = new("value");   // share by which a bleeding victim deals less damage, despite its name
    public readonly PercentColumn ratioCritical = new("ratio");                // chance that the hit looks critical; its damage stays the same
}
