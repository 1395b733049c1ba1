namespace Lampway;

/// <summary>A beam through all who stand in line.</summary>
public class LydiaSkillData0 : CooldownSkillData
{
    public readonly NumberColumn range = new("range");   // from how far she casts it
    public readonly NumberColumn damageMagic = new("damage_magic");
    public readonly PercentColumn bonusAttackPercent = new("bonus_attack_percent");             // of her attack
    public readonly PercentColumn resistanceIgnorePercent = new("resistance_ignore_percent");   // of what resistance would stop

    public override IReadOnlyList<SkillColumn> Shown => [damageMagic, bonusAttackPercent, resistanceIgnorePercent];
}

/// <summary>By chance one of her orbs bursts.</summary>
public class LydiaSkillData1 : UnitSkillData
{
    public readonly PercentColumn enhancePercent = new("enhance_percent");   // the chance to load a burst, and again to set it off
    public readonly NumberColumn damageMagic = new("damage_magic");
    public readonly PercentColumn bonusResistancePercent = new("bonus_resistance_percent");   // of her resistance
    public readonly NumberColumn region = new("region");                                      // radius
    public readonly NumberColumn slowPercent = new("slow_percent");                           // whole, as a SlowEffect takes it
    public readonly NumberColumn slowTime = new("slow_time");                                 // seconds

    public override IReadOnlyList<SkillColumn> Shown => [enhancePercent, damageMagic, bonusResistancePercent, slowPercent];
}

/// <summary>A shield when she is badly hurt, and haste for all of its time, even if it breaks sooner.</summary>
public class LydiaSkillData2 : CooldownSkillData
{
    public readonly PercentColumn hpPercent = new("hp_percent");                   // of her health, below which it closes
    public readonly NumberColumn damage = new("damage");                           // that it takes
    public readonly PercentColumn resistancePercent = new("resistance_percent");   // of her resistance, added to that
    public readonly NumberColumn time = new("time");                               // seconds at most
    public readonly PercentColumn attackSpeedPercent = new("attack_speed_percent");

    public override IReadOnlyList<SkillColumn> Shown => [damage, resistancePercent, time, attackSpeedPercent];
}

/// <summary>Every few hits on one enemy stun and burn it.</summary>
public class LydiaSkillData3 : UnitSkillData
{
    public readonly CountColumn stack = new("stack");                      // hits
    public readonly NumberColumn time = new("time");                       // seconds, of stun and burn alike
    public readonly NumberColumn duration = new("duration");               // the same again, for the text
    public readonly PercentColumn ignitePercent = new("ignite_percent");   // of the victim's health a second

    public override IReadOnlyList<SkillColumn> Shown => [stack, duration, time];
}
