using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Barduck: a slam that stuns all around him. He opens the fight with it.</summary>
public class BarduckSkill0() : ClipSkillEnemy<Enemy8SkillData0>(SKILL1_NAME, sound: 0, isReadyAtOnce: true)
{
    Action<BaseUnit> OnFound => field ??= Slam;

    public override void PlaySkill()
    {
        base.PlaySkill();
        Warn(enemy.Position, data.region[Level]);
    }

    protected override void Strike() => FindFoes(enemy.Position, data.region[Level], OnFound);

    void Slam(BaseUnit victim)
    {
        StunEffect.Put(victim, data.stunTime[Level]);
        victim.EventGetAttacked(data.damage[Level], DamageType.DIRECT, AttackType.RANGED, enemy, victim);
    }
}

public class Enemy8SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly NumberColumn region = new("region");   // radius
    public readonly NumberColumn stunTime = new("time");   // seconds
}
