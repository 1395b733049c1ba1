using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Cinder Priest: a ring of fire that moves with him. Soldiers and heroes who touch it burn for a while.</summary>
public class Enemy11Skill0() : ClipSkillEnemy<Enemy11SkillData0>(SKILL1_NAME, sound: 0)
{
    public CinderRing ring = null!;

    Func<BaseUnit?> Whom => field ??= () => enemy;

    public override void PlaySkill()
    {
        base.PlaySkill();
        Warn(Whom, ring.collider.radius);
    }

    protected override void Strike() =>
        EffectSpawner.Take<CinderRing>(ring.id).Init(enemy, data.damage[Level], data.interval[Level], data.duration[Level]);
}

public class Enemy11SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value_per_time");   // damage of the fire, at every interval
    public readonly NumberColumn interval = new("time");           // seconds between two hits on a burning unit
    public readonly NumberColumn duration = new("time1");          // seconds, for the ring and for each burn
}
