namespace Lampway;

/// <summary>A flash through all enemies in line.</summary>
public class LydiaSkillData0 : CooldownSkillData
{
    public readonly NumberColumn range = new("range");   // the distance from which the skill can be used
    public readonly NumberColumn damageMagic = new("damage_magic");
    public readonly PercentColumn bonusAttackPercent = new("bonus_attack_percent");             // share of the hero's highest damage, added to the damage
    public readonly PercentColumn resistanceIgnorePercent = new("resistance_ignore_percent");   // share of what resistance would stop

    public override IReadOnlyList<SkillColumn> Shown => [damageMagic, bonusAttackPercent, resistanceIgnorePercent];
}

/// <summary>By chance, one of Lydia's orbs bursts.</summary>
public class LydiaSkillData1 : UnitSkillData
{
    public readonly PercentColumn enhancePercent = new("enhance_percent");   // the chance that the glass gets thin, and again that an orb bursts
    public readonly NumberColumn damageMagic = new("damage_magic");
    public readonly PercentColumn bonusResistancePercent = new("bonus_resistance_percent");   // share of the hero's resistance, added to the damage
    public readonly NumberColumn region = new("region");                                      // radius
    public readonly NumberColumn slowPercent = new("slow_percent");                           // in whole percents, as SlowEffect expects
    public readonly NumberColumn slowTime = new("slow_time");                                 // seconds

    public override IReadOnlyList<SkillColumn> Shown => [enhancePercent, damageMagic, bonusResistancePercent, slowPercent];
}

/// <summary>A shield when Lydia is badly hurt. She also attacks faster for its full time, even if it breaks earlier.</summary>
public class LydiaSkillData2 : CooldownSkillData
{
    public readonly PercentColumn hpPercent = new("hp_percent");                   // share of the hero's health below which it appears
    public readonly NumberColumn damage = new("damage");                           // how much damage it stops
    public readonly PercentColumn resistancePercent = new("resistance_percent");   // share of the hero's resistance, added to what it stops
    public readonly NumberColumn time = new("time");                               // seconds until it breaks by itself
    public readonly PercentColumn attackSpeedPercent = new("attack_speed_percent");

    public override IReadOnlyList<SkillColumn> Shown => [damage, resistancePercent, time, attackSpeedPercent];
}

/// <summary>Every few hits on one enemy stun and burn it.</summary>
public class LydiaSkillData3 : UnitSkillData
{
    public readonly CountColumn stack = new("stack");                      // hits
    public readonly NumberColumn time = new("time");                       // seconds of the stun, and of the burning
    public readonly NumberColumn duration = new("duration");               // the same value again, for the description
    public readonly PercentColumn ignitePercent = new("ignite_percent");   // share of the victim's full health per second

    public override IReadOnlyList<SkillColumn> Shown => [stack, duration, time];
}
