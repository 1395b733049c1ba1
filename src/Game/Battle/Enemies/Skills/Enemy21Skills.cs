using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Hex Weaver: a burst from the ground where her target stood as she began. On the harder difficulties its threads also slow.</summary>
public class Enemy21Skill0() : AimedSkillEnemy<Enemy21SkillData0>(SKILL_NAME, BulletSkill0Enemy21.HarmlessShare * SecondsToBurst)
{
    const float SecondsToBurst = 0.5f;

    float _damage;   // stays what it was at her first

    protected override float Radius => 0.6f;

    protected override void Strike()
    {
        if (_damage <= 0)
            _damage = data.damagePercent[Level] * enemy.maxRangedDamage;
        BulletSpawner.Take<BulletSkill0Enemy21>(BulletIdConstants.BULLET_SKILL_ENEMY_21, Place).Init(_damage, SecondsToBurst, enemy, Radius, data.slowSeconds[Level]);
    }
}

public class Enemy21SkillData0 : CooldownAllLevelData
{
    public readonly PercentColumn damagePercent = new("ratio");   // of her own
    public readonly NumberColumn slowSeconds = new("time");
}
