using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Pitch Thrower: the jar on his back spits burning pitch at his opponent. Soldiers and heroes who touch it burn for a while.</summary>
public class Enemy14Skill0() : AimedSkillEnemy<Enemy14SkillData0>(SKILL1_NAME, FlightSeconds)
{
    const float FlightSeconds = 0.3f;

    public BulletSkillEnemy14 myBulletSkill = null!;

    protected override float Radius => myBulletSkill.blast.collider.radius;

    protected override BaseUnit? Victim => Shooter.Opponent;

    protected override void Strike(BaseUnit victim) => BulletSpawner.Take(myBulletSkill, Shooter.FirePoint).Init(
        data.damage[Level], data.ratioDamagePerSecond[Level], data.duration[Level], enemy, victim, FlightSeconds);
}

public class Enemy14SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly PercentColumn ratioDamagePerSecond = new("ratio");   // damage of the fire per second, as a share of the victim's full health
    public readonly NumberColumn duration = new("time");                 // seconds that the victim burns
}
