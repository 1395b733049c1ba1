namespace Lampway;

/// <summary>A volley that roots, and hurts the wounded more.</summary>
public class BlackwoodWardenSkill0Data : CooldownSkill
{
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn hpConvert = new("convert_per");     // of the health that the victim has lost
    public readonly NumberColumn timeRooting = new("time_rooting");   // seconds
    public readonly NumberColumn duration = new("duration");          // seconds that the thorns stay

    public override IReadOnlyList<SkillColumn> Shown => [damage, hpConvert, timeRooting];
}

/// <summary>An arrow that turns its victim's strength against it, and leaves a wound.</summary>
public class BlackwoodWardenSkill1Data : CooldownSkill
{
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn maxAtkConvert = new("convert_per");         // of the victim's hardest blow
    public readonly NumberColumn hpBleed = new("hp_bleed");                   // damage a second
    public readonly NumberColumn timeBleed = new("time_bleed");               // seconds
    public readonly PercentColumn reduceAtkPer = new("reduce_atk_percent");   // while it bleeds

    public override IReadOnlyList<SkillColumn> Shown => [damage, maxAtkConvert, timeBleed, hpBleed, reduceAtkPer, cooldown];
}

/// <summary>Every few hits on one enemy add damage that grows with its armour.</summary>
public class RoyalSentinelSkillData0 : BaseSkill
{
    public readonly NumberColumn bonusAttackIndex = new("bonus_attack_index");   // hits
    public readonly PercentColumn bonusDamageByArmor = new("bonus_damage_by_armor");
    public readonly DamageTypeColumn damageType = new("damage_type");

    public override IReadOnlyList<SkillColumn> Shown => [bonusAttackIndex, bonusDamageByArmor];
}

/// <summary>Each kill adds to the tower's damage for a while.</summary>
public class RoyalSentinelSkillData1 : BaseSkill
{
    public readonly PercentColumn bonusDamagePerHead = new("bonus_damage_per_head");   // of the tower's mean damage
    public readonly CountColumn maxStack = new("max_stack");
    public readonly NumberColumn duration = new("effect_duration");                    // seconds from the last kill

    public override IReadOnlyList<SkillColumn> Shown => [bonusDamagePerHead, duration, maxStack];
}

/// <summary>A rage of quick shots, some of them poisoned.</summary>
public class SilvanHunterSkillData0 : CooldownSkill
{
    public readonly NumberColumn duration = new("duration");                // seconds of rage
    public readonly PercentColumn attackSpeedBonus = new("attack_speed_bonus");
    public readonly PercentColumn poisonRate = new("poison_rate");          // the chance of each shot
    public readonly NumberColumn effectDuration = new("effect_duration");   // seconds of poison
    public readonly NumberColumn poisonousDamagePerSecond = new("poisonous_damage_per_second");

    public override IReadOnlyList<SkillColumn> Shown => [attackSpeedBonus, duration, poisonRate, effectDuration, poisonousDamagePerSecond];
}

/// <summary>Traps on the road that stun, and lay their victim open.</summary>
public class SilvanHunterSkillData1 : CooldownSkill
{
    public readonly NumberColumn effectDuration = new("effect_duration");        // seconds
    public readonly PercentColumn brokenResistance = new("broken_resistance");   // more damage taken
    public readonly CountColumn maxOfTrap = new("max_of_trap");                  // on the road at once

    public override IReadOnlyList<SkillColumn> Shown => [cooldown, effectDuration, brokenResistance, maxOfTrap];
}
