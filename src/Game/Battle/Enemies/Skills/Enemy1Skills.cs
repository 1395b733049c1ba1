using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>
/// Hob Bailiff: one polite knock, and then a stunning blow with the door, harder on who has much health. On the harder difficulties
/// it also strikes whoever stands close to the one that it is for.
/// </summary>
public class EnemyHobgoblinSkill0() : ClipSkillEnemy<Enemy1SkillData0>(SKILL1_NAME, sound: 0)
{
    /// <summary>Where it is for one alone.</summary>
    const float Narrow = 0.4f;

    Vector3 _place;

    bool IsForOne => data.region[Level] == 0;

    Action<BaseUnit> OnFound => field ??= Slam;

    public override void PlaySkill()
    {
        base.PlaySkill();
        _place = enemy.target!.Position;
        Warn(_place, IsForOne ? Narrow : data.region[Level]);
    }

    protected override void Strike()
    {
        if (enemy.target is not { isDead: false } victim)
            return;

        if (IsForOne)
            Slam(victim);
        else
            FindFoes(_place, data.region[Level], OnFound);
    }

    void Slam(BaseUnit victim)
    {
        if (victim.IsType(UnitType.FLY))
            return;

        StunEffect.Put(victim, data.stunTime[Level]);
        var damage = data.damage[Level] + victim.maxHealth * data.healthPercent[Level];
        victim.EventGetAttacked(damage, DamageType.PHYSICS, AttackType.MELEE, enemy, victim);
    }
}

public class Enemy1SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly PercentColumn healthPercent = new("ratio");   // of the victim's full health, added to that
    public readonly NumberColumn stunTime = new("time");          // seconds
    public readonly NumberColumn region = new("region");          // radius; 0 is for one alone
}
