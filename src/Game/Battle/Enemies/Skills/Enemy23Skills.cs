using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Ember Drake: breathes on the ground under its opponent. From nightmare on, whoever it burns is also slowed.</summary>
public class Enemy23Skill0() : AimedSkillEnemy<Enemy23SkillData0>(SKILL_NAME, BulletSkillEnemy23.FlightSeconds)
{
    public BulletSkillEnemy23 breath = null!;

    protected override float Radius => breath.fire.collider.radius;

    protected override void Strike() => BulletSpawner.Take(breath, Shooter.FirePoint).Init(
        new(data.damage[Level], data.interval[Level], data.burnTime[Level], data.slowPercent[Level], data.slowTime[Level]), enemy, Place);
}

public class Enemy23SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");             // at every interval
    public readonly NumberColumn interval = new("time_per_time");   // seconds
    public readonly NumberColumn burnTime = new("time");            // seconds
    public readonly NumberColumn slowPercent = new("ratio");        // whole, as a SlowEffect takes it; with 0 there is none
    public readonly NumberColumn slowTime = new("time1");           // seconds
}
