using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Harold: a sweep that stuns all soldiers and heroes around him, and hurts them, his opponent twice. Ready as soon as he appears.</summary>
public class HaroldSkill0() : ShockSkillEnemy<Enemy9SkillData0>(SKILL1_NAME, sound: 0, isReadyAtOnce: true)
{
    protected override float Radius => data.range[Level];

    public override bool CheckCondition() => base.CheckCondition() && enemy.target is { IsValidTarget: true };

    protected override void Strike()
    {
        if (enemy.target is { } opponent)
            Hurt(opponent);
        base.Strike();
    }

    protected override void Strike(BaseUnit victim)
    {
        Hurt(victim);
        if (!victim.isDead)
            StunEffect.Put(victim, data.stunTime[Level]);
    }

    void Hurt(BaseUnit victim) => victim.EventGetAttacked(data.damage[Level], DamageType.DIRECT, AttackType.AOE, enemy, victim);
}

/// <summary>Harold: a deadly blow to all soldiers and heroes in a circle around him.</summary>
public class HaroldSkill1() : ShockSkillEnemy<Enemy9SkillData1>(SKILL2_NAME, sound: 1, isReadyAtOnce: true)
{
    const float Deadly = 1e13f;   // more than any health and shield

    /// <summary>The smoke that rises from each soldier or hero whom he hits.</summary>
    public BaseEffect smoke = null!;

    protected override float Radius => data.range[Level];
    protected override int MarkId => EffectIdConstants.LIGHTS_OUT_MARK;

    protected override void Strike(BaseUnit victim)
    {
        EffectSpawner.Show(smoke, victim.Position);
        victim.EventGetAttacked(Deadly, DamageType.DIRECT, AttackType.AOE, enemy, victim);
    }
}

public class Enemy9SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly NumberColumn range = new("range");     // radius in which his weapon hits soldiers and heroes
    public readonly NumberColumn stunTime = new("time");   // seconds
}

public class Enemy9SkillData1 : CooldownAllLevelData
{
    public readonly NumberColumn range = new("range");   // radius of the deadly circle
}
