using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>
/// Ember Drake: breathes fire at the place where its opponent stands when it begins. From nightmare difficulty on, its victims are also slowed.
/// </summary>
public class Enemy23Skill0() : ClipSkillEnemy<Enemy23SkillData0>(SKILL_NAME, sound: 0)
{
    public BulletSkillEnemy23 breath = null!;

    Vector3 _place;

    public override void PlaySkill()
    {
        base.PlaySkill();
        _place = enemy.Opponent!.Position;   // never null, because it casts only in a fight
        Warn(_place, breath.fire.collider.radius, BulletSkillEnemy23.FlightSeconds);
    }

    protected override void Strike() => BulletSpawner.Take(breath, ((BaseRangedEnemy)enemy).FirePoint).Init(
        new(data.damage[Level], data.interval[Level], data.burnTime[Level], data.slowPercent[Level], data.slowTime[Level]), enemy, _place);
}

public class Enemy23SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");             // damage of the fire, at every interval
    public readonly NumberColumn interval = new("time_per_time");   // seconds between two hits of the fire
    public readonly NumberColumn burnTime = new("time");            // seconds that a victim burns
    public readonly NumberColumn slowPercent = new("ratio");        // in whole percent, as SlowEffect expects; 0 for no slow
    public readonly NumberColumn slowTime = new("time1");           // seconds that a victim is slowed
}
