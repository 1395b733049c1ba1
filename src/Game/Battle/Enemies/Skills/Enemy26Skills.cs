using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Mogra shakes a hail of ice off her back. In the harder difficulties it leaves all whom it hits slow.</summary>
public class Enemy26Skill0() : ShockSkillEnemy<Enemy26SkillData0>(SKILL1_NAME, sound: 0)
{
    const float Share = 0.5f;   // of the damage in the table

    protected override void Strike(BaseUnit victim)
    {
        enemy.EventAttack(Share * data.damage[Level], DamageType.DIRECT, AttackType.AOE, enemy, victim);
        if (data.slowPercent[Level] > 0 && !victim.isDead)
            SlowEffect.Put(victim, data.slowPercent[Level], data.slowTime[Level]);
    }
}

/// <summary>Mogra jumps, and an avalanche buries all around her.</summary>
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
    public readonly NumberColumn slowPercent = new("ratio");   // whole, as a SlowEffect takes it; 0 for none
    public readonly NumberColumn slowTime = new("time");       // seconds
}

public class Enemy26SkillData1 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly NumberColumn stunTime = new("time");   // seconds
}
