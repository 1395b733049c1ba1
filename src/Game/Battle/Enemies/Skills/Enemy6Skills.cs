using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Mending Clerk: heals the enemies around him and himself. Ready as soon as he appears.</summary>
public class EnemyMageSkill0() : PulseSkillEnemy<Enemy6SkillData0>(EffectIdConstants.MENDING_WAVE, SKILL_NAME, isReadyAtOnce: true)
{
    const float GlowSeconds = 1;

    protected override float Region => data.region[Level];

    protected override void Reach(BaseUnit friend)
    {
        // A heal of 0 would count as a hit and hurt the unit.
        if (friend.health >= friend.maxHealth || data.health[Level] <= 0)
            return;

        friend.EventTakeDamage(-data.health[Level], DamageType.DIRECT, AttackType.DAMAGE_OVER_TIME, attacker: null, friend);
        EffectSpawner.Take<DynamicEffect>(EffectIdConstants.ENEMY_HEALING).InitOn(friend, GlowSeconds);
    }
}

public class Enemy6SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn health = new("value");
    public readonly NumberColumn region = new("region");   // radius in which enemies are healed
}
