namespace Lampway;

/// <summary>A flash through all enemies in line.</summary>
public class LydiaSkillData0 : CooldownSkillData
{
    public readonly NumberColumn range = new("range");   // how close to the aimed point Lydia must be to use the skill
    public readonly NumberColumn damageMagic = new("damage_magic");
    public readonly PercentColumn bonusAttackPercent = new("bonus_attack_percent");             // share of the upper end of her ranged damage, added
    public readonly PercentColumn resistanceIgnorePercent = new("resistance_ignore_percent");   // share of what resistance stops, added to the damage

    public override IReadOnlyList<SkillColumn> Shown => [damageMagic, bonusAttackPercent, resistanceIgnorePercent];
}

/// <summary>By chance, one of Lydia's orbs bursts, which hurts and slows all enemies around.</summary>
public class LydiaSkillData1 : UnitSkillData
{
    public readonly PercentColumn enhancePercent = new("enhance_percent");   // chance that an attack starts fragile orbs, and that each one bursts
    public readonly NumberColumn damageMagic = new("damage_magic");
    public readonly PercentColumn bonusResistancePercent = new("bonus_resistance_percent");   // share of the hero's resistance, added to the damage
    public readonly NumberColumn region = new("region");                                      // radius in which a bursting orb hurts enemies
    public readonly NumberColumn slowPercent = new("slow_percent");                           // how much slower enemies get, in percent: 30, not 0.3
    public readonly NumberColumn slowTime = new("slow_time");                                 // seconds for which enemies are slowed (bosses: half)

    public override IReadOnlyList<SkillColumn> Shown => [enhancePercent, damageMagic, bonusResistancePercent, slowPercent];
}

/// <summary>A shield when Lydia is badly hurt. She also attacks faster for its full time, even if it breaks earlier.</summary>
public class LydiaSkillData2 : CooldownSkillData
{
    public readonly PercentColumn hpPercent = new("hp_percent");                   // share of the hero's health below which the shield appears
    public readonly NumberColumn damage = new("damage");                           // how much damage the shield can take
    public readonly PercentColumn resistancePercent = new("resistance_percent");   // share of her resistance, added to what the shield can take
    public readonly NumberColumn time = new("time");                               // seconds until the shield breaks by itself, and of faster attacks
    public readonly PercentColumn attackSpeedPercent = new("attack_speed_percent");

    public override IReadOnlyList<SkillColumn> Shown => [damage, resistancePercent, time, attackSpeedPercent];
}

/// <summary>Every few hits on one enemy stun and burn it.</summary>
public class LydiaSkillData3 : UnitSkillData
{
    public readonly CountColumn stack = new("stack");                      // hits on one enemy until it is stunned and burns
    public readonly NumberColumn time = new("time");                       // seconds of the stun (bosses: half); the fire lasts .5 s longer
    public readonly NumberColumn duration = new("duration");               // the same as `time`, for the skill's description
    public readonly PercentColumn ignitePercent = new("ignite_percent");   // share of its full health that the victim loses each second

    public override IReadOnlyList<SkillColumn> Shown => [stack, duration, time];
}
