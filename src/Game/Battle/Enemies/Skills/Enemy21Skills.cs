using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Hex Weaver: a burst from the ground where her target has just stood. Hurts all soldiers and heroes who are there.</summary>
public class Enemy21Skill0() : AimedSkillEnemy<Enemy21SkillData0>(SKILL_NAME, BulletSkill0Enemy21.HarmlessShare * SecondsToBurst)
{
    const float SecondsToBurst = 0.5f;

    float _damage;   // damage of the skill, calculated at its first use and then kept

    protected override float Radius => 0.35f;

    protected override BaseUnit? Victim => Shooter.rangeTarget ?? enemy.target;

    protected override void Strike(BaseUnit victim)
    {
        if (_damage <= 0)
            _damage = data.damagePercent[Level] * enemy.maxRangedDamage;
        BulletSpawner.Take<BulletSkill0Enemy21>(BulletIdConstants.BULLET_SKILL_ENEMY_21, victim.Position).Init(_damage, SecondsToBurst, enemy, Radius);
    }
}

public class Enemy21SkillData0 : CooldownAllLevelData
{
    public readonly PercentColumn damagePercent = new("ratio");   // damage, as a share of her highest ranged damage
}
