using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Barduck: a slam that hurts and stuns all soldiers and heroes around him. Ready as soon as he appears.</summary>
public class BarduckSkill0() : ShockSkillEnemy<Enemy8SkillData0>(SKILL1_NAME, sound: 0, isReadyAtOnce: true)
{
    protected override float Radius => data.region[Level];

    protected override void Strike(BaseUnit victim)
    {
        StunEffect.Put(victim, data.stunTime[Level]);
        victim.EventGetAttacked(data.damage[Level], DamageType.DIRECT, AttackType.RANGED, enemy, victim);
    }
}

public class Enemy8SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly NumberColumn region = new("region");   // radius of the slam
    public readonly NumberColumn stunTime = new("time");   // seconds
}
