namespace Lampway;

/// <summary>A volley of arrows that roots enemies, and hurts them more if they have lost more health.</summary>
public class BlackwoodWardenSkill0Data : CooldownSkill
{
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn hpConvert = new("convert_per");     // share of the health that the victim has lost, added to the damage
    public readonly NumberColumn timeRooting = new("time_rooting");   // seconds
    public readonly NumberColumn duration = new("duration");          // seconds that the thorns stay

    public override IReadOnlyList<SkillColumn> Shown => [damage, hpConvert, timeRooting];
}

/// <summary>An arrow that turns its victim's strength against it, and leaves a bleeding wound.</summary>
public class BlackwoodWardenSkill1Data : CooldownSkill
{
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn maxAtkConvert = new("convert_per");         // share of the victim's highest damage, added to the arrow's
    public readonly NumberColumn hpBleed = new("hp_bleed");                   // damage per second
    public readonly NumberColumn timeBleed = new("time_bleed");               // seconds
    public readonly PercentColumn reduceAtkPer = new("reduce_atk_percent");   // how much less damage the victim deals while it bleeds

    public override IReadOnlyList<SkillColumn> Shown => [damage, maxAtkConvert, timeBleed, hpBleed, reduceAtkPer, cooldown];
}

/// <summary>Every few hits on the same enemy deal extra damage, which grows with its armour.</summary>
public class RoyalSentinelSkillData0 : BaseSkill
{
    public readonly NumberColumn bonusAttackIndex = new("bonus_attack_index");   // hits until the extra damage
    public readonly PercentColumn bonusDamageByArmor = new("bonus_damage_by_armor");
    public readonly DamageTypeColumn damageType = new("damage_type");

    public override IReadOnlyList<SkillColumn> Shown => [bonusAttackIndex, bonusDamageByArmor];
}

/// <summary>Each kill raises the tower's damage for a while.</summary>
public class RoyalSentinelSkillData1 : BaseSkill
{
    public readonly PercentColumn bonusDamagePerHead = new("bonus_damage_per_head");   // share of the tower's average damage
    public readonly CountColumn maxStack = new("max_stack");
    public readonly NumberColumn duration = new("effect_duration");                    // seconds, counted from the last kill

    public override IReadOnlyList<SkillColumn> Shown => [bonusDamagePerHead, duration, maxStack];
}

/// <summary>For a while the tower shoots faster, and some of its shots are poisoned.</summary>
public class SilvanHunterSkillData0 : CooldownSkill
{
    public readonly NumberColumn duration = new("duration");                // seconds of faster shooting
    public readonly PercentColumn attackSpeedBonus = new("attack_speed_bonus");
    public readonly PercentColumn poisonRate = new("poison_rate");          // the chance of each shot
    public readonly NumberColumn effectDuration = new("effect_duration");   // seconds of poison
    public readonly NumberColumn poisonousDamagePerSecond = new("poisonous_damage_per_second");

    public override IReadOnlyList<SkillColumn> Shown => [attackSpeedBonus, duration, poisonRate, effectDuration, poisonousDamagePerSecond];
}

/// <summary>Traps on the road that stun their victim, which then takes more damage.</summary>
public class SilvanHunterSkillData1 : CooldownSkill
{
    public readonly NumberColumn effectDuration = new("effect_duration");        // seconds
    public readonly PercentColumn brokenResistance = new("broken_resistance");   // how much more damage the victim takes
    public readonly CountColumn maxOfTrap = new("max_of_trap");                  // on the road at once

    public override IReadOnlyList<SkillColumn> Shown => [cooldown, effectDuration, brokenResistance, maxOfTrap];
}
