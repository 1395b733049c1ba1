using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Mogra: shakes a hail of ice off her back, which hurts all soldiers and heroes around her.</summary>
public class Enemy26Skill0() : ShockSkillEnemy<Enemy26SkillData0>(SKILL1_NAME, sound: 0)
{
    const float Share = 0.5f;   // the share of the table's damage that she deals

    protected override void Strike(BaseUnit victim) => enemy.EventAttack(Share * data.damage[Level], DamageType.DIRECT, AttackType.AOE, enemy, victim);
}

/// <summary>Mogra: an avalanche that stuns and hurts all soldiers and heroes around her.</summary>
public class Enemy26Skill1() : ShockSkillEnemy<Enemy26SkillData1>(SKILL2_NAME, sound: 1)
{
    protected override void Strike(BaseUnit victim)
    {
        StunEffect.Put(victim, data.stunTime[Level]);
        enemy.EventAttack(data.damage[Level], DamageType.PHYSICS, AttackType.AOE, enemy, victim);
    }
}

public class Enemy26SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
}

public class Enemy26SkillData1 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly NumberColumn stunTime = new("time");   // seconds
}
